using System.Globalization;

namespace TeeSurge.Server;

/// <summary>Clans that nobody has founded, and house golfers who join those of others.</summary>
public sealed partial class Clans
{
    const int HousePerDivision = 8, FewestMembers = 5;
    /// <summary>Seconds until a house clan lets somebody in who has asked.</summary>
    const double HouseAcceptsAfter = 5;

    /// <summary>How long a new clan waits for its first guests; later ones come once a day.</summary>
    static readonly TimeSpan[] guestsAfter = [TimeSpan.FromSeconds(40), TimeSpan.FromMinutes(4), TimeSpan.FromMinutes(5), TimeSpan.FromDays(1)];

    static int HouseMembers(int level) => FewestMembers + level / 2;

    /// <summary>Founds the house clans. Those of an older game give their names and places to the new ones, and keep the persons that have joined them.</summary>
    void Found()
    {
        var old = World.Store.Rows("SELECT id FROM clan").Select(row => World.Clans.Get((long)row[0])!).Where(clan => clan.Week == 0).ToList();
        if (old.Count == 0 && World.Store.One("SELECT 1 FROM clan LIMIT 1") != null) return;
        foreach (var clan in old)
        {
            (clan.Members, clan.Requests, clan.Week, clan.League, clan.NextGuest) = (clan.Members.FindAll(member => member.aGSN > 0), [], Week, [], Now);
            (clan.Clan.aMemNo, clan.Clan.aMemMax) = (clan.Members.Count, Places(clan.Clan.aDivision));
        }
        Queue<ClanState> houses = new(old.Where(clan => clan.IsHouse));
        var next = old.Select(clan => clan.Clan.aID).DefaultIfEmpty(0).Max();
        Random draw = new(1);
        var free = World.HouseGolfers.All.ToArray();
        draw.Shuffle(free);
        var golfers = free.ToList();
        foreach (var (row, i) in World.Tables.Rows("houseclans").Select((row, i) => (row, i)))
        {
            var n = row[1..8].Select(cell => int.Parse(cell, CultureInfo.InvariantCulture)).ToArray();
            var level = i / HousePerDivision;
            // One more or less than the others, so that they differ.
            var members = golfers.OrderBy(golfer => golfer.Nation == n[0] ? 0 : 1).Take(HouseMembers(level) + i % 3 - 1).OrderByDescending(golfer => golfer.Skill).ToList();
            golfers.RemoveAll(members.Contains);
            var clan = houses.Count > 0 ? houses.Dequeue() : World.Clans.Add(++next, new() { Clan = new() { aID = next } });
            clan.Week = Week;
            clan.Clan = new()
            {
                aID = clan.Clan.aID, aName = row[0], aNation = n[0], aEmblem01 = n[1], aEmblem02 = n[2], aEmblem03 = n[3], aEmblem04 = n[4], aDivision = eClanDivision.DIVISION_1 + level,
                aMemMax = Places(eClanDivision.DIVISION_1 + level), aRegDate = Calendar.Start(WeekDays, Week), aDisbandDate = TimeUtil.InitDateTime, aMsg = row[8], aMaster = members[0].Gsn,
                aCharacter = (Clan_Tendency)n[5], aJoinType = (Clan_Jointype)n[6], aState = eClanState.CLAN_ACTIVE,
            };
            var founded = Calendar.Start(WeekDays, Week);
            clan.Members.AddRange(members.Select(golfer => new ClanUser { aGSN = golfer.Gsn, aClanID = clan.Clan.aID, aRegDate = founded, aAuth = golfer == members[0] ? eClanUserAuth.MASTER : eClanUserAuth.NONE }));
            clan.Clan.aMemNo = clan.Members.Count;
            Sign(clan);
        }
        ForgetHomes();
    }

    /// <summary>What is seen of a clan beside a golfer's name; of none the number is 0.</summary>
    public readonly record struct Badge(int Id, string Name, List<int> Emblem);

    public Badge BadgeOf(long gsn) => Of(gsn)?.Clan is { } clan ? new((int)clan.aID, clan.aName ?? "", [clan.aEmblem01, clan.aEmblem02, clan.aEmblem03, clan.aEmblem04]) : new(0, "", []);

    /// <summary>A house golfer wears his clan's badge, as persons do.</summary>
    public void Sign(UserInfo golfer)
    {
        if (golfer.aGSN >= 0) return;
        var badge = BadgeOf(golfer.aGSN);
        (golfer.aClanId, golfer.aClanName, golfer.aClanEmblemList) = (badge.Id, badge.Name, badge.Emblem);
    }

    public void Sign(MatchInfo match)
    {
        foreach (var user in match.aMatchUsers) Sign(user.aProfile!.aUserInfo!);
    }

    /// <summary>The clans of house golfers: lists of many of them are asked for often.</summary>
    Dictionary<long, long>? homes;

    Dictionary<long, long> Homes => homes ??= (from clan in All() from member in clan.Members where member.aGSN < 0 select (member.aGSN, clan.Clan.aID)).DistinctBy(home => home.aGSN).ToDictionary();

    void ForgetHomes()
    {
        homes = null;
        // They may be read within the action that fails.
        World.OnFailure(() => homes = null);
    }

    /// <summary>Accepts the request when nobody has to be asked.</summary>
    void AcceptLater(long id, long gsn) => World.Later(HouseAcceptsAfter, () =>
    {
        var clan = World.Clans.Get(id)!;
        if (!clan.IsHouse || Waiting(clan, gsn) is not { } request) return;
        if (!HasRoom(clan))
        {
            Decline(clan, request);
            return;
        }
        Join(clan, gsn, eClanUserAuth.NONE);
        Tell(clan, clan.Clan.aMaster, gsn, CLAN_CHANGE_REASON.JOIN_ACCEPT);
    });

    /// <summary>House golfers find a clan of persons that is small. Who would have come while nobody looked has come then.</summary>
    void Welcome(long id) => Welcome(id, Now);

    void Welcome(long id, DateTime until)
    {
        if (Peek(id) is { HasPerson: false } or { Clan.aState: not eClanState.CLAN_ACTIVE } || Peek(id).NextGuest > until) return;
        var clan = World.Clans.Get(id)!;
        // House clans of an older game awaited nobody.
        if (clan.NextGuest < clan.Clan.aRegDate) clan.NextGuest = until;
        clan.Requests.RemoveAll(request => request.aGSN < 0 && request.aRegDate + mailsStay < Now);
        while (clan.NextGuest <= until)
        {
            var came = clan.NextGuest;
            clan.Guests++;
            clan.NextGuest += guestsAfter[Math.Min(clan.Guests, guestsAfter.Length - 1)];
            if (clan.Members.Count >= clan.Clan.aMemMax) continue;
            if (clan.Members.Count(member => Plays(member.aGSN, came)) + clan.Requests.Count(request => request.aGSN < 0) < HouseMembers(clan.Level)) Visit(clan, came);
        }
    }

    /// <summary>A person who stays away earns nothing, and the clan would lose its place with him.</summary>
    bool Plays(long gsn, DateTime at) => gsn < 0 || World.Players.Peek(gsn)?.Info.aLoginDate > at.AddDays(-WeekDays);

    void Visit(ClanState clan, DateTime came)
    {
        var taken = All().SelectMany(other => other.Members.Select(member => member.aGSN).Concat(other.Requests.Select(request => request.aGSN))).Concat(clan.League.Select(user => user.aGSN)).ToHashSet();
        var free = World.HouseGolfers.All.Where(golfer => !taken.Contains(golfer.Gsn)).ToArray();
        new Random(unchecked((int)clan.Clan.aID * 7919 + clan.Guests)).Shuffle(free);
        if (free.OrderBy(golfer => golfer.Nation == clan.Clan.aNation ? 0 : 1).FirstOrDefault() is not { } guest) return;
        // In a house clan there is nobody who would answer a request.
        if (clan.IsHouse || clan.Clan.aJoinType == Clan_Jointype.Auto)
        {
            Join(clan, guest.Gsn, eClanUserAuth.NONE, came);
            Tell(clan, guest.Gsn, guest.Gsn, CLAN_CHANGE_REASON.JOIN_CLAN, came);
        }
        else if (came + mailsStay >= Now)
        {
            Write(clan, guest.Gsn, came, eClanMailState.REQUEST);
            Tell(clan, guest.Gsn, clan.Clan.aMaster, CLAN_CHANGE_REASON.NONE, came);
        }
    }

    /// <summary>The first guests come while the founder is still looking.</summary>
    void AwaitGuests(long id)
    {
        if (Peek(id).Guests >= guestsAfter.Length - 1) return;
        World.Later(Math.Max(1, (Peek(id).NextGuest - Now).TotalSeconds + 0.1), () =>
        {
            Welcome(id);
            AwaitGuests(id);
        });
    }
}
