/*
 * Declares the requests for rankings, a ranked player's profile, the league result and the
 * mailbox. Most of them only carry data from the reply. Opening a mail is the exception: it names
 * one mail and gets its content through HttpPacketReward.
 */
namespace TeeSurge;

[Route("globalrank", Asks = true)]
public class HttpPacketGlobalRank : HttpPacket
{
    /// <summary>
    /// Starts as an empty list, while the league's rankers start as null.
    /// </summary>
    [Key("rankers", Need.Quiet)] public List<GlobalRankerProfile> vRankers = [];
}

[Route("leaguerank", Asks = true)]
public class HttpPacketLeagueRank : HttpPacket
{
    [Key("leagueidstr")] public string? vLeagueIdStr;
    [Key("rankers", Need.Quiet)] public List<RankerProfile>? vRankers;
}

[Route("leaguerankerprofile", Asks = true)]
public class HttpPacketLeagueRankerProfile : HttpPacket
{
    /// <summary>
    /// Sent along with the target, so the player is looked up within a league.
    /// </summary>
    [Form("leagueidstr")] public string mLeagueIDStr = "";
    [Form("target")] public long vTarget;
    [Key("profile", Need.Must)] public UserProfile? vProfile;
}

[Route("leagueresult")]
public class HttpPacketLeagueResult : HttpPacket
{
    [Key("current_league")] public string? vCurrentLeagueIdStr;
    [Key("last_league")] public string? vLastLeaugeIdStr;
    [Key("league", Need.Must)] public UserLeague? vLeague;
    /// <summary>
    /// Null is a valid answer.
    /// </summary>
    [Key("quest_daily", Need.MustOrNull)] public QuestDaily? vQuestDaily;
}

[Route("inbox", Asks = true)]
public class HttpPacketInbox : HttpPacket
{
    [Key("inbox", Need.Quiet)] public List<Mail>? vMailList;
}

[Route("openmail")]
public class HttpPacketOpenMail : HttpPacketReward
{
    [Form("idx")] public long vMailIdx;
}
