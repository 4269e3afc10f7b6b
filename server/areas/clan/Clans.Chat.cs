/*
 * Stores each clan's chat as numbered lines and sends every new one to the persons among its
 * members. Say is the one way in: the players' messages, the notices from Tell and the words of
 * house golfers all pass through it. House golfers' sentences are stored as a row number with a
 * value, and In turns them into the reader's language when they are sent or loaded. What they say
 * later runs through World.Later and SayAsMember, which looks again whether it still fits.
 */
using System.Globalization;

namespace TeeSurge.Server;

/// <summary>The clans' chat: lines without gaps in their numbers, notices of what happens, and house golfers who now and then say something.</summary>
public sealed partial class Clans
{
    /// <summary>A notice about a person comes with his name.</summary>
    enum Notice { Joined = 1, Left, Exiled, Leads, Promoted, SetBack, Up, Down, RoundBegins, RoundWon, Coins, Gift = 13 }

    /// <summary>
    /// Type 0 is text, and for a golfer any other type is an emoticon, whose row is 900 higher:
    /// type 101 is row 1001. For lines of golfer 0 the type is the Notice.
    /// </summary>
    const int ChatPage = 100, FirstEmoticon = 101, EmoticonRows = 900, Picture = 1, LeastCoinsToTell = 1000;
    const int MostAnswers = 2, PercentAnswered = 60;
    /// <summary>Before the number of a line that house golfers know in each language.</summary>
    const char Known = '\u0001';

    /// <summary>
    /// The first is how far back AnswerLater looks, the second the age at which events of a battle
    /// are no longer told.
    /// </summary>
    static readonly TimeSpan talk = TimeSpan.FromMinutes(5), oldNews = TimeSpan.FromDays(1);

    /// <summary>
    /// Read once. Stored chat lines refer to a position in this list, so a row put in between would
    /// change what old lines say.
    /// </summary>
    List<(string Occasion, string English, string Korean)>? lines;
    List<(string Occasion, string English, string Korean)> Lines => lines ??= [.. World.Tables.Rows("housetalk").Select(row => (row[0], row[1], row[2]))];

    /// <summary>Clans in which a house golfer is about to answer.</summary>
    readonly HashSet<long> answering = [];

    void RegisterChat()
    {
        Reads<HttpPacketLoadClanChatList>((me, packet) =>
        {
            if (me.Info.aClanId == 0) throw new GameError(ERRCODE.CLAN_INVALID);
            var found = Last(me.Info.aClanId, packet.vLastIdx);
            // Last has just read these objects from the store, so translating them doesn't alter
            // the stored text.
            foreach (var line in found) line.aMessage = In(me, line.aGSN, line.aMessage);
            packet.vClanChatList = new() { aClanChatList = found };
            // Golfers who have left are missing from the member list, so their names and pictures
            // go along. Number 0 is a notice and has no profile.
            var gone = found.Select(line => line.aGSN).Distinct().Where(gsn => gsn != 0 && Peek(me.Info.aClanId).Member(gsn) == null);
            packet.vLeaveProfileList = gone.ToDictionary(gsn => gsn, gsn => new ClanChatLeaveUserInfo { aGSN = gsn, aNickname = Public(gsn).aNickname, aProfileImageUrl = Public(gsn).aProfileImageUrl });
        });
        On<SocketRequestClanChat>((me, message) =>
        {
            // A message meant for a clan the player is no longer in is dropped without an answer.
            if (me.Info.aClanId == 0 || message.vClanId != me.Info.aClanId) return;
            var clan = World.Clans.Get(me.Info.aClanId)!;
            if (EmoticonSpecTable.get.GetSpec(message.vIcon + EmoticonRows) is { aType: Picture }) Say(clan, me.Gsn, message.vIcon, "");
            else
            {
                // Removing control characters also keeps Known out of what persons write. Trimming
                // comes last, as the cut can leave a space at the end.
                var text = Engine.Letters.Cut(Engine.Letters.Compose(string.Concat(message.vMessage.Where(letter => !char.IsControl(letter)))), ClanRules.cLongestLine).Trim();
                if (text == "" || ForbiddenSpecTable.get.HasForbiddenText(text)) return;
                Say(clan, me.Gsn, 0, text);
            }
            AnswerLater(clan);
        });
        On<SocketRequestClanChatState>((me, message) => World.Tell(me.Gsn, new SocketResponseClanChatState { vChatState = message.vChatState }));
    }

    /// <summary>The newest lines, from a number on.</summary>
    List<ClanChatInfo> Last(long clan, long from = 0, int most = ChatPage)
    {
        // Descending order makes the limit keep the newest lines; reversing puts them back in
        // reading order. Of 250 lines from number 1 on, 151 to 250 are returned.
        var rows = World.Store.Rows("SELECT doc FROM chat WHERE clan = @0 AND idx >= @1 ORDER BY idx DESC LIMIT @2", clan, from, most);
        rows.Reverse();
        return rows.ConvertAll(row => Wire.Read<ClanChatInfo>(Json.Parse((string)row[0])));
    }

    void Say(ClanState clan, long gsn, int type, string text, DateTime? at = null)
    {
        // Numbers stay without gaps because each line takes the next one here. This changes the
        // clan.
        ClanChatInfo line = new() { aGSN = gsn, aIDX = ++clan.LastChat, aType = type, aMessage = text, aDate = at ?? Now };
        World.Write("INSERT INTO chat VALUES(@0, @1, @2)", clan.Clan.aID, line.aIDX, Json.Text(Wire.Out(line)));
        foreach (var member in clan.Members.Where(member => member.aGSN > 0))
            World.Tell(member.aGSN, new SocketResponseClanChat
            {
                vIDX = line.aIDX, vGSN = gsn, vNickName = gsn == 0 ? "" : Public(gsn).aNickname, vAuth = (int)(clan.Member(gsn)?.aAuth ?? 0), vType = type,
                vMessage = World.Players.Peek(member.aGSN) is { } reader ? In(reader, gsn, text) : text, vDate = line.aDate,
            });
    }

    /// <summary>What a house golfer says is read in each member's language.</summary>
    string In(Player reader, long gsn, string? text)
    {
        // Only a house golfer's line with the mark is translated; all others are returned as they
        // are, null as empty text.
        if (gsn >= 0 || text is not [Known, ..]) return text ?? "";
        var parts = text[1..].Split(',');
        // After the mark, "12,7" means row 12 with 7 in place of {0}. A row that doesn't exist
        // gives an empty line.
        if (!int.TryParse(parts[0], CultureInfo.InvariantCulture, out var number) || number >= Lines.Count) return "";
        var (_, english, korean) = Lines[number];
        return (reader.Language == (int)LocalizingLanguage.Korean ? korean : english).Replace("{0}", parts.ElementAtOrDefault(1) ?? "");
    }

    string Line(string occasion, object? value = null)
    {
        // The table needs at least one row for each occasion used, or the choice below fails.
        var fitting = Lines.Index().Where(line => line.Item.Occasion == occasion).ToList();
        return $"{Known}{fitting[Random.Shared.Next(fitting.Count)].Index},{value}";
    }

    void Tell(ClanState clan, Notice notice, string values = "", DateTime? at = null) => Say(clan, 0, (int)notice, values, at);

    /// <summary>What everybody hears when somebody comes, goes or gets another position.</summary>
    void Write(ClanState clan, long who, long target, CLAN_CHANGE_REASON reason, DateTime? at)
    {
        // The position is read from the clan, so it must have been changed before this call. A
        // change that somebody makes to himself gives no notice.
        Notice? notice = reason switch
        {
            CLAN_CHANGE_REASON.JOIN_CLAN or CLAN_CHANGE_REASON.JOIN_ACCEPT => Notice.Joined,
            CLAN_CHANGE_REASON.LEAVE_CLAN => Notice.Left,
            CLAN_CHANGE_REASON.KICK_USER or CLAN_CHANGE_REASON.SYSTEM_KICK => Notice.Exiled,
            CLAN_CHANGE_REASON.AUTH_CHANGE when who != target => clan.Member(target)?.aAuth switch { eClanUserAuth.MASTER => Notice.Leads, eClanUserAuth.MANAGER => Notice.Promoted, _ => Notice.SetBack },
            _ => null,
        };
        if (notice is not { } known || clan.Clan.aState != eClanState.CLAN_ACTIVE) return;
        Tell(clan, known, Name(target), at);
        if (known == Notice.Joined && target > 0) Greet(clan.Clan.aID);
    }

    /// <summary>Commas part the values of a notice.</summary>
    string Name(long gsn) => Public(gsn).aNickname?.Replace(',', ' ') ?? "";

    void Greet(long id)
    {
        // Of two house golfers the first writes and the second sends an emoticon, each after 10 to
        // 59 seconds.
        foreach (var (i, golfer) in Houses(Peek(id)).Take(2).Index())
            World.Later(Random.Shared.Next(10, 60), () => SayAsMember(id, golfer, i == 1 ? FirstEmoticon : 0, i == 1 ? "" : Line("join")));
    }

    void SayAsMember(long id, long golfer, int type, string text)
    {
        // During the wait the golfer may have left, or the last person. Then nothing is said.
        if (World.Clans.Get(id) is { HasPerson: true } clan && clan.Member(golfer) != null) Say(clan, golfer, type, text);
    }

    /// <summary>In another order each time.</summary>
    static long[] Houses(ClanState clan)
    {
        long[] golfers = [.. clan.Members.Select(member => member.aGSN).Where(gsn => gsn < 0)];
        Random.Shared.Shuffle(golfers);
        return golfers;
    }

    /// <summary>Who is alone gets an answer now and then. Nobody talks into the talk of two persons.</summary>
    void AnswerLater(ClanState clan)
    {
        // One answer at a time: further messages don't start another while one is pending.
        if (answering.Contains(clan.Clan.aID)) return;
        var recent = Last(clan.Clan.aID, Math.Max(1, clan.LastChat - ChatPage)).FindAll(line => line.aDate > Now - talk && !IsAhead(line.aDate));
        if (recent.Where(line => line.aGSN > 0).Append(null).Select(line => line?.aGSN ?? 0).Where(gsn => gsn > 0).Distinct().Count() > 1) return;
        // Emoticons don't count towards the two answers within five minutes. Of the draws 0 to 99,
        // those below 60 lead to an answer.
        if (recent.Count(line => line.aGSN < 0 && line.aType == 0) >= MostAnswers || Random.Shared.Next(100) >= PercentAnswered || Houses(clan) is not [var golfer, ..]) return;
        var id = clan.Clan.aID;
        answering.Add(id);
        World.Later(Random.Shared.Next(6, 30), () =>
        {
            // Removed before speaking, so the clan can get answers again even if this one isn't
            // said.
            answering.Remove(id);
            SayAsMember(id, golfer, 0, Line("answer"));
        });
    }

    /// <summary>A round of the battle has begun. Somebody names a hole that is free.</summary>
    public void RoundBegins(ClanState clan, DateTime at, int freeHole)
    {
        // The event may be noticed only later. Its lines carry the time it happened, though they
        // get the next numbers.
        if (!IsNews(clan, at)) return;
        Tell(clan, Notice.RoundBegins, "", at);
        if (freeHole > 0 && Houses(clan) is [var golfer, ..]) Say(clan, golfer, 0, Line("round", freeHole), at);
    }

    public void TakesLead(ClanState clan, DateTime at, long golfer, int hole)
    {
        if (IsNews(clan, at) && clan.Member(golfer) != null) Say(clan, golfer, 0, Line("lead", hole), at);
    }

    public void RoundEnds(ClanState clan, DateTime at, ClanBattleRound.RESULT result)
    {
        if (!IsNews(clan, at)) return;
        if (result == ClanBattleRound.RESULT.WIN) Tell(clan, Notice.RoundWon, "", at);
        // A lost round has no notice, only the words of a house golfer; any other result passes in
        // silence.
        if (result is ClanBattleRound.RESULT.WIN or ClanBattleRound.RESULT.LOSE && Houses(clan) is [var golfer, ..]) Say(clan, golfer, 0, Line(result == ClanBattleRound.RESULT.WIN ? "won" : "lost"), at);
    }

    /// <summary>Somebody was there to care, and it isn't long ago.</summary>
    bool IsNews(ClanState clan, DateTime at) => Now - at < oldNews && clan.Members.Exists(member => member.aGSN > 0 && member.aRegDate <= at);

    void TellDivision(ClanState clan, bool up)
    {
        if (clan.HasPerson) Tell(clan, up ? Notice.Up : Notice.Down);
    }

    /// <summary>Once a day for each person.</summary>
    void TellCoins(Player me, int coins)
    {
        // Smaller sums don't use up the day's notice, as the date is set only when something is
        // told.
        if (coins < LeastCoinsToTell || me.CoinsTold == Now.Date) return;
        me.CoinsTold = Now.Date;
        Tell(World.Clans.Get(me.Info.aClanId)!, Notice.Coins, string.Create(CultureInfo.InvariantCulture, $"{Name(me.Gsn)},{coins}"));
    }
}
