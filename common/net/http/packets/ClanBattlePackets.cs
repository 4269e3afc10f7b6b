/*
 * Declares the requests for clan leagues, clan chat and clan battles. The classes hold data
 * without methods of their own: the caller sets the Form members, waits for the packet and then
 * reads what Parse has filled. The clan league lists are null until a successful reply is read,
 * while the clan battle lists start empty, so the two groups need different checks.
 */
namespace TeeSurge;

[Route("clanleagueinfo", Asks = true)]
public class HttpPacketClanLeagueInfo : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    /// <summary>
    /// A single league here, while HttpPacketClanLeagueRank reads a list under the same wire name.
    /// </summary>
    [Key("clanleague", Need.Quiet)] public ClanLeague? vClanLeague;
    [Key("clanleagueusers", Need.Quiet)] public List<ClanLeagueUser>? vClanLeagueUsers;
}

[Route("getclanleaguerank", Asks = true)]
public class HttpPacketClanLeagueRank : HttpPacket
{
    [Key("clan_id", Need.Quiet)] public int vClanId;
    [Key("season", Need.Quiet)] public int vLeagueSeason;
    [Key("division", Need.Quiet)] public int vDivision;
    [Key("clan_ranking", Need.Quiet)] public int vLeagueRanking;
    [Key("top_rank", Need.Quiet)] public List<int>? vTopRank;
    [Key("promotion_rank", Need.Quiet)] public List<int>? vPromotionRank;
    [Key("near_rank", Need.Quiet)] public List<int>? vNearRank;
    [Key("relegation_rank", Need.Quiet)] public List<int>? vRelegationRank;
    [Key("clanleague", Need.Quiet)] public List<ClanLeague>? vClanLeagues;
    /// <summary>
    /// A list, although other requests use the name "clan" for a single object. The type of this
    /// member has to follow this route's reply.
    /// </summary>
    [Key("clan", Need.Quiet)] public List<Clan>? vClans;
}

/// <summary>The newest lines for index 0, else those after it.</summary>
[Route("loadclanchatlist", Asks = true)]
public class HttpPacketLoadClanChatList : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Form("last_idx")] public long vLastIdx;
    [Key("clanchatlist", Need.Must)] public ClanChatList? vClanChatList;
    /// <summary>
    /// Starts as an empty dictionary, so it can be searched even when the request failed and
    /// nothing was parsed.
    /// </summary>
    [Key("leaveuserlist", Need.Must)] public Dictionary<long, ClanChatLeaveUserInfo> vLeaveProfileList = [];
}

[Route("clanbattlemaininfo", Asks = true)]
public class HttpPacketClanBattleMainInfo : HttpPacket
{
    [Key("season")] public int vSeason;
    [Key("round")] public int vRound;
    /// <summary>
    /// Nullable and marked MustOrNull, as is vUserSeason, so test both for null even after a
    /// successful reply.
    /// </summary>
    [Key("seasoninfo", Need.MustOrNull)] public ClanBattleSeason? vSeasonInfo;
    [Key("roundinfos", Need.Quiet)] public List<ClanBattleRound> vRoundInfos = [];
    [Key("holetopscores", Need.Quiet)] public List<ClanBattleHoleScoreRanker> vHoleTopScores = [];
    [Key("targetroundinfos", Need.Quiet)] public List<ClanBattleRound> vTargetRoundInfos = [];
    [Key("targetclaninfos", Need.Quiet)] public List<Clan> vTargetClanInfos = [];
    [Key("scoreopenholes", Need.Quiet)] public List<int> vScoreOpenHoles = [];
    [Key("ranking")] public int vRanking;
    [Key("userseason", Need.MustOrNull)] public ClanBattleUserSeason? vUserSeason;
    [Key("userroundholes", Need.Quiet)] public List<ClanBattleUserRoundHole> vUserRoundHoles = [];
}

[Route("clanbattlerank", Asks = true)]
public class HttpPacketClanBattleRank : HttpPacket
{
    [Key("season")] public int vSeason;
    [Key("max_ranking")] public int vMaxRanking;
    [Key("rankers", Need.Quiet)] public List<ClanBattleRanker> vRankers = [];
}

[Route("clanbattlescoreopen", Asks = true)]
public class HttpPacketClanBattleScoreOpen : HttpPacket
{
    [Form("round")] public int vRound;
    [Form("hole")] public int vHole;
    [Form("opencount")] public int vOpenCount;
    /// <summary>
    /// A plain number that is 0 before the reply is read, so check aCode before taking 0 as the
    /// server's answer.
    /// </summary>
    [Key("state")] public int vState;
    [Key("coins", Need.Quiet)] public UserInfo.Coins? vCoins;
    [Key("scoreopenholes", Need.Quiet)] public List<int> vScoreOpenHoles = [];
    [Key("myclanbattleround", Need.Quiet)] public ClanBattleRound? vMyClanBattleRound;
    [Key("targetclanbattleround", Need.Quiet)] public ClanBattleRound? vTargetClanBattleRound;
}

[Route("clanbattleholescorerank", Asks = true)]
public class HttpPacketClanBattleHoleScoreRank : HttpPacket
{
    /// <summary>
    /// Hole, season and round start at 0, so set the three of them before the packet is yielded.
    /// </summary>
    [Form("hole")] public int vHole;
    [Form("season")] public int vSeason;
    [Form("round")] public int vRound;
    /// <summary>
    /// Not the same element type as vRankers in HttpPacketClanBattleRank, though both the member
    /// and the wire name match.
    /// </summary>
    [Key("rankers", Need.Quiet)] public List<ClanBattleHoleScoreRanker> vRankers = [];
}
