/*
 * Answers the clan pages, search, ranking and chat, credits match points to clans and fills an
 * empty clan table with house clans. Code that just shows a clan looks it up with Peek, while chat
 * and match points, which change it, use World.Clans.Get. League, Rank, Detail and Requests build
 * the parts that several replies share. Weekly state has no timer: the stored season is compared
 * with Leagues.SeasonAt(Now), and MatchEnded clears the clan's points and Road the player's
 * collected steps when it differs.
 */
namespace TeeSurge.Server;

/// <summary>Clans with their members, requests and chat.</summary>
public sealed partial class Clans : Area
{
    const int HouseClans = 40, HouseMembers = 12, MostMembers = 30, Price = 100, LowestDivision = 1002, ShownClans = 20, ChatPage = 100, FirstEmoticon = 100, LongestLine = 200, PointsPerWin = 3, PointsPerDefeat = 1;
    const double HouseAcceptsAfter = 5;

    /// <summary>
    /// Eight first words times five last words give exactly the 40 names that HouseClans needs. A
    /// higher HouseClans would index past the end of lastWords.
    /// </summary>
    static readonly string[] firstWords = ["Green", "Early", "Windy", "Silver", "Happy", "Lucky", "Quiet", "Golden"], lastWords = ["Fairways", "Eagles", "Putters", "Bunkers", "Swingers"];

    public override void Register()
    {
        // One row is enough to show that clans exist, so the house clans are founded just for an
        // empty table.
        if (World.Store.One("SELECT 1 FROM clan LIMIT 1") == null) World.Post(Found);
        RegisterMembers();
        Reads<HttpPacketClanInfo>((me, packet) =>
        {
            if (me.Info.aClanId == 0) throw new GameError(ERRCODE.CLAN_INVALID);
            var clan = Peek(me.Info.aClanId);
            (packet.vClan, packet.vClanUsers, packet.vClanUserProfiles, packet.vDetailClanUserProfiles) = (clan.Clan, clan.Members, Profiles(clan), Details(clan));
            (packet.vClanChatLastIdx, packet.vClanMails, packet.vMailClans) = (clan.LastChat, clan.Requests, [clan.Clan]);
            // The users stand in the same order as the requests in vClanMails.
            packet.vClanMailUsers = clan.Requests.ConvertAll(request => MailUser(request.aGSN));
            (packet.vClanLeague, packet.vClanLeagueUsers, packet.vClanLeagueRank) = (League(clan), clan.League, Rank(clan));
            (packet.vClanQuestRewards, packet.vClanQuestPoint) = (Road(me), Points(me));
        });
        Reads<HttpPacketOtherClanInfo>((_, packet) =>
        {
            var clan = Peek(packet.vClanId);
            (packet.vClan, packet.vClanUsers, packet.vClanUserProfiles, packet.vDetailClanUserProfiles) = (clan.Clan, clan.Members, Profiles(clan), Details(clan));
            (packet.vClanLeague, packet.vClanLeagueUsers) = (League(clan), clan.League);
        });
        Reads<HttpPacketClanDetailInfo>((_, packet) =>
        {
            var clan = Peek(packet.vClanId);
            (packet.vClan, packet.vLeagueSeason, packet.vLeagueRanking, packet.vClanLeague) = (clan.Clan, Leagues.SeasonAt(Now), Rank(clan).vLeagueRanking, [League(clan)]);
        });
        Reads<HttpPacketClanLeagueInfo>((_, packet) => (packet.vClanLeague, packet.vClanLeagueUsers) = (League(Peek(packet.vClanId)), Peek(packet.vClanId).League));
        Reads<HttpPacketClanLeagueRank>((me, packet) =>
        {
            var rank = Rank(Peek(me.Info.aClanId));
            (packet.vClanId, packet.vLeagueSeason, packet.vDivision) = (rank.vClanId, rank.vLeagueSeason, rank.vDivision);
            (packet.vLeagueRanking, packet.vClanLeagues, packet.vClans) = (rank.vLeagueRanking, rank.vClanLeagues, rank.vClans);
        });
        Reads<HttpPacketCheckClan>((me, packet) => (packet.vHasClan, packet.vClanUserProfileDetail) = (me.Info.aClanId != 0, Detail(me.Gsn)));
        Reads<HttpPacketRecommendClan>((me, packet) =>
        {
            if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_MEMBER);
            // Full clans are dropped before the shuffle, so up to 20 clans with room come back, in
            // a different order from call to call. Clans that confirm their members are among
            // them.
            packet.vClans = [.. All().Where(clan => clan.Members.Count < clan.Clan.aMemMax).OrderBy(_ => Random.Shared.Next()).Take(ShownClans).Select(clan => clan.Clan)];
            (packet.vClanMails, packet.vMailClans) = Requests(me);
        });
        Reads<HttpPacketSearchClan>((me, packet) =>
        {
            // A zero for nation, character or joinable switches that filter off; any other
            // vJoinable leaves out full clans. Names match on any part, whatever the case.
            packet.vClans = [.. All().Where(clan => (packet.vName == "" || clan.Clan.aName!.Contains(packet.vName, StringComparison.OrdinalIgnoreCase)) && (packet.vNation == 0 || clan.Clan.aNation == packet.vNation)
                && (packet.vCharacter == 0 || (int)clan.Clan.aCharacter == packet.vCharacter) && (packet.vJoinable == 0 || clan.Members.Count < clan.Clan.aMemMax)).Take(ShownClans).Select(clan => clan.Clan)];
            packet.vClanMails = Requests(me).Mails;
        });
        Reads<HttpPacketCheckClanName>((_, packet) => packet.vClanExist = Exists(packet.vClanName));
        Reads<HttpPacketLoadClanChatList>((me, packet) =>
        {
            if (me.Info.aClanId == 0) throw new GameError(ERRCODE.CLAN_INVALID);
            // Descending order with the limit picks the newest lines: with 250 unread ones the
            // latest 100 come back. Reverse then puts them in reading order.
            var rows = World.Store.Rows("SELECT doc FROM chat WHERE clan = @0 AND idx > @1 ORDER BY idx DESC LIMIT @2", me.Info.aClanId, packet.vLastIdx, ChatPage);
            rows.Reverse();
            packet.vClanChatList = new() { aClanChatList = rows.ConvertAll(row => Wire.Read<ClanChatInfo>(Json.Parse((string)row[0]))) };
            // Writers who have left are missing from the member list, so their names and pictures
            // are sent apart. Distinct is needed because ToDictionary throws on a repeated key.
            var gone = packet.vClanChatList.aClanChatList.Select(line => line.aGSN).Distinct().Where(gsn => Peek(me.Info.aClanId).Member(gsn) == null);
            packet.vLeaveProfileList = gone.ToDictionary(gsn => gsn, gsn => new ClanChatLeaveUserInfo { aGSN = gsn, aNickname = Public(gsn).aNickname, aProfileImageUrl = Public(gsn).aProfileImageUrl });
        });
        Reads<SocketRequestClanChat>((me, message) =>
        {
            // A line for a clan that is not the sender's own is dropped without an error.
            if (me.Info.aClanId == 0 || message.vClanId != me.Info.aClanId) return;
            var text = message.vMessage.Length > LongestLine ? message.vMessage[..LongestLine] : message.vMessage;
            // Emoticon 3 is sent as type 103; an icon of zero or below makes type 0, a plain line.
            Say(World.Clans.Get(me.Info.aClanId)!, me, message.vIcon > 0 ? FirstEmoticon + message.vIcon : 0, text);
        });
        On<SocketRequestClanChatState>((me, message) => World.Tell(me.Gsn, new SocketResponseClanChatState { vChatState = message.vChatState }));
        On<HttpPacketGainClanQuestGoods>((me, packet) =>
        {
            // Road clears the collected steps of an earlier season first, so aItemGet in the found
            // step holds for the current one.
            var step = Road(me).Find(step => step.aID == packet.vQuestId) ?? throw new GameError(ERRCODE.ERROR_QUEST_INVALID_SPEC);
            if (step.aItemGet != 0) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
            // Points counts what the player himself has won in the league, not the sum of his
            // clan.
            if (step.aClanPoint > Points(me)) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_GAIN);
            // Noting the step makes Road report it as collected, which stops a second claim within
            // the season.
            me.ClanRoad.Add(step.aID);
            packet.vClanQuestId = step.aID;
            Fill(packet, me, Grants.Give(me, step.aReward));
        });
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        // Set before the return below, because a player without a clan needs his profile in the
        // lobby too.
        to.vClanUserProfileDetail = Detail(me.Gsn);
        if (me.Info.aClanId == 0) return;
        var clan = Peek(me.Info.aClanId);
        (to.vClan, to.vClanUser, to.vClanChatLastIdx) = (clan.Clan, clan.Member(me.Gsn) ?? new(), clan.LastChat);
        // A member who has not earned points yet has no league entry. He gets an empty one for the
        // reply, which is not added to the clan.
        to.vClanLeagueUser = clan.League.Find(user => user.aGSN == me.Gsn) ?? new() { aGSN = me.Gsn, aClanID = clan.Clan.aID, aSeason = Leagues.SeasonAt(Now) };
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (me.Info.aClanId == 0 || report.IsSolo) return;
        var clan = World.Clans.Get(me.Info.aClanId)!;
        // The first counted match of a new season empties the table and the clan's points. This
        // has to happen before the entry is looked up, or the new points would go to last season's
        // entry.
        if (clan.Season != Leagues.SeasonAt(Now)) (clan.Season, clan.League, clan.Clan.aPoint) = (Leagues.SeasonAt(Now), [], 0);
        // When no entry is found, the assignment inside Add both stores the new one and sets mine,
        // so the lines below work on the stored object.
        if (clan.League.Find(user => user.aGSN == me.Gsn) is not { } mine) clan.League.Add(mine = new() { aSeason = clan.Season, aGSN = me.Gsn, aClanID = clan.Clan.aID, aState = eClanLeagueUserState.IN });
        // Anything but a win earns the lower value. The same number goes to the player and to the
        // clan, so one win and two defeats add 5 to each.
        var points = report.Won ? PointsPerWin : PointsPerDefeat;
        mine.aPoint += points;
        clan.Clan.aPoint += points;
        report.ClanPoints = points;
    }

    /// <summary>
    /// Gives 0 without a clan or without a league entry, where Peek of this class would throw.
    /// </summary>
    int Points(Player me) => (int)(World.Clans.Peek(me.Info.aClanId)?.League.Find(user => user.aGSN == me.Gsn)?.aPoint ?? 0);

    /// <summary>What the points of a week unlock.</summary>
    List<ClanQuestReward> Road(Player me)
    {
        // A new season forgets the collected steps, so the whole road can be collected again.
        if (me.ClanRoadSeason != Leagues.SeasonAt(Now)) (me.ClanRoadSeason, me.ClanRoad) = (Leagues.SeasonAt(Now), []);
        // The columns are id, points needed, reward type, reward code and count. Each cell is
        // parsed as a whole number, so other text in the table throws here.
        return [.. World.Tables.Rows("clanroad").Select(row => Array.ConvertAll(row, cell => int.Parse(cell, System.Globalization.CultureInfo.InvariantCulture)))
            .Select(n => new ClanQuestReward { aID = n[0], aClanPoint = n[1], aReward = new((REWARD_TYPE)n[2], n[3], n[4]), aItemGet = me.ClanRoad.Contains(n[0]) ? 1 : 0 })];
    }

    ClanState Peek(long id) => World.Clans.Peek(id) ?? throw new GameError(ERRCODE.CLAN_NOT_EXIST);
    /// <summary>
    /// Clans are peeked one by one while the result is walked, so a caller that changes them
    /// meanwhile should make a list first, as Ask does. Disbanded clans stay in the table and are
    /// filtered out here.
    /// </summary>
    IEnumerable<ClanState> All() => World.Store.Rows("SELECT id FROM clan").Select(row => Peek((long)row[0])).Where(clan => clan.Clan.aState == eClanState.CLAN_ACTIVE);
    /// <summary>
    /// Upper and lower case count as the same name, and disbanded clans do not block theirs.
    /// </summary>
    bool Exists(string name) => All().Any(clan => string.Equals(clan.Clan.aName, name, StringComparison.OrdinalIgnoreCase));
    UserInfo Public(long gsn) => World.Area<Account>().ProfileOf(gsn).aUserInfo!;
    List<ClanUserProfile> Profiles(ClanState clan) => clan.Members.ConvertAll(member => new ClanUserProfile(World.Area<Account>().ProfileOf(member.aGSN)));

    List<DetailClanUserProfile> Details(ClanState clan) => clan.Members.ConvertAll(member => Detail(member.aGSN));
    /// <summary>A golfer with his clan; one without a clan has a profile all the same.</summary>
    DetailClanUserProfile Detail(long gsn) => new() { vProfile = World.Area<Account>().ProfileOf(gsn) };

    /// <summary>The clan of a golfer as his profile shows it.</summary>
    public ClanInfo InfoOf(long gsn)
    {
        if (Of(gsn) is not { } clan) return new();
        return new() { aClan = clan.Clan, aClanUser = clan.Member(gsn), aClanLeague = League(clan), aClanLeagueUsers = clan.League.FindAll(user => user.aGSN == gsn) };
    }

    /// <summary>
    /// A negative GSN, as house golfers have, is found by searching the members of all active
    /// clans. For others the clan id in the player's own data leads there directly.
    /// </summary>
    ClanState? Of(long gsn) => gsn < 0 ? All().FirstOrDefault(clan => clan.Member(gsn) != null) : World.Players.Peek(gsn) is { Info.aClanId: not 0 } player ? Peek(player.Info.aClanId) : null;

    ClanMailUser MailUser(long gsn)
    {
        var profile = World.Area<Account>().ProfileOf(gsn);
        return new()
        {
            aGSN = gsn, aNickname = profile.aUserInfo!.aNickname, aProfileImageUrl = profile.aUserInfo.aProfileImageUrl, aCurrentLeague = profile.aUserInfo.aCurrentLeague,
            aTrophy = profile.aAccumRecord!.aTotalTrophies,
        };
    }

    /// <summary>A house clan's points grow with the week.</summary>
    ClanLeague League(ClanState clan) => new()
    {
        aSeason = Leagues.SeasonAt(Now), aClanID = clan.Clan.aID, aDivision = clan.Clan.aDivision, aNextDivision = clan.Clan.aDivision, aState = eClanLeagueState.IN,
        aPoint = clan.IsHouse ? (long)((Now - new DateTime(2024, 1, 1)).TotalDays % 7 * (5 + clan.Clan.aID % 17)) : clan.Clan.aPoint,
    };

    ClanLeagueRank Rank(ClanState clan)
    {
        // Sorting goes by the points League reports, because those of house clans are calculated
        // and not stored. House clan 20 gains 5 + 20 % 17 = 8 points a day, so two and a half days
        // into the week it stands at 20.
        var group = All().Where(other => other.Clan.aDivision == clan.Clan.aDivision).Select(other => (other.Clan, League: League(other))).OrderByDescending(other => other.League.aPoint).Take(ShownClans).ToList();
        // FindIndex gives -1 for a clan outside the first 20, which makes its rank 0; the leader
        // has rank 1.
        return new()
        {
            vClanId = (int)clan.Clan.aID, vLeagueSeason = Leagues.SeasonAt(Now), vDivision = (int)clan.Clan.aDivision, vLeagueRanking = group.FindIndex(other => other.Clan.aID == clan.Clan.aID) + 1,
            vClanLeagues = group.ConvertAll(other => other.League), vClans = group.ConvertAll(other => other.Clan),
        };
    }

    (List<ClanMail> Mails, List<Clan> Clans) Requests(Player me)
    {
        // Made a list once, because both results are drawn from it and should agree.
        var asked = All().Where(clan => clan.Requests.Exists(request => request.aGSN == me.Gsn)).ToList();
        return ([.. asked.SelectMany(clan => clan.Requests.Where(request => request.aGSN == me.Gsn))], asked.ConvertAll(clan => clan.Clan));
    }

    /// <summary>Chat lines are numbered without gaps.</summary>
    void Say(ClanState clan, Player me, int type, string text)
    {
        // The counter is raised before use, so aIDX equals LastChat afterwards and the clients can
        // compare the two.
        ClanChatInfo line = new() { aGSN = me.Gsn, aIDX = ++clan.LastChat, aType = type, aMessage = text, aDate = Now };
        // The line is kept as JSON text, which the chat list handler reads back with Wire.Read.
        World.Write("INSERT INTO chat VALUES(@0, @1, @2)", clan.Clan.aID, line.aIDX, Json.Text(Wire.Out(line)));
        // The sender is a member himself and so gets his own line back this way. Members with a
        // GSN of zero or below are passed over.
        foreach (var member in clan.Members.Where(member => member.aGSN > 0))
            World.Tell(member.aGSN, new SocketResponseClanChat { vIDX = line.aIDX, vGSN = me.Gsn, vNickName = me.Info.aNickname, vAuth = (int)(clan.Member(me.Gsn)?.aAuth ?? 0), vType = type, vMessage = text, vDate = Now });
    }

    /// <summary>The clans of the house golfers.</summary>
    void Found()
    {
        // The fixed seed makes the draws repeat, so a new database gets the same emblems as long
        // as the order of draws stays.
        Random draw = new(1);
        for (var i = 0; i < HouseClans; i++)
        {
            // The first of the group becomes the master and gives the clan its nation.
            var members = World.HouseGolfers.Group(draw, HouseMembers).ToList();
            // For i = 9 this founds clan 10, named Early Eagles (9 % 8 = 1, 9 / 8 = 1), in
            // division 1002 + 9 % 3 = 1002, with join type Confirm because 9 is odd.
            World.Clans.Add(i + 1, new()
            {
                Clan = new()
                {
                    aID = i + 1, aName = $"{firstWords[i % firstWords.Length]} {lastWords[i / firstWords.Length]}", aNation = members[0].Nation, aEmblem01 = 1 + draw.Next(5), aEmblem02 = 1 + draw.Next(5),
                    aEmblem03 = 1 + draw.Next(5), aEmblem04 = 1 + draw.Next(5), aDivision = (eClanDivision)(LowestDivision + i % 3), aMemNo = members.Count, aMemMax = MostMembers, aRegDate = Now,
                    aDisbandDate = TimeUtil.InitDateTime, aMsg = "", aMaster = members[0].Gsn,
                    aCharacter = (Clan_Tendency)(1 + i % 3), aJoinType = i % 2 == 0 ? Clan_Jointype.Auto : Clan_Jointype.Confirm, aState = eClanState.CLAN_ACTIVE,
                },
                Members = members.ConvertAll(golfer => new ClanUser { aGSN = golfer.Gsn, aClanID = i + 1, aRegDate = Now, aAuth = golfer == members[0] ? eClanUserAuth.MASTER : eClanUserAuth.NONE }),
            });
        }
    }
}
