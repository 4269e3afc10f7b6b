/*
 * Declares the requests for replays and for the community pages: recommendations, best lists,
 * votes and comments. The caller sets the Form members and the inherited Parse fills the Key
 * members. Single-player-turn replays go one step further, because HttpPacketReplayEventData turns
 * the received text into turn events before anyone reads them. The lists start empty, so they can
 * be looped over after a failed request, and aCode tells an empty result from a failure.
 */
namespace TeeSurge;

[Route("replaylist", Asks = true)]
public class HttpPacketReplayList : HttpPacket
{
    [Form("idx")] public long vIdx;
    [Key("matchrecords", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
}

/// <summary>
/// Inherits the index and the record list and adds whose records to fetch and how many. It must
/// carry its own Route, because routes aren't inherited.
/// </summary>
[Route("targetreplaylist", Asks = true)]
public class HttpPacketTargetReplayList : HttpPacketReplayList
{
    [Form("target")] public long vTarget;
    [Form("limit")] public long vLimit;
}

/// <summary>One recorded turn, as the server stores it and as the stage plays it.</summary>
[Route("replayeventdata", Asks = true)]
public class HttpPacketReplayEventData : HttpPacket
{
    [Form("idx")] public long vIdx;
    [Form("order")] public int vOrder;
    [Key("events", Need.Must)] public string? vEvents;
    /// <summary>
    /// The placeholder runs from first to last, so slot 0 belongs to "champshistory0" and slot 1 to
    /// "champshistory1". Changing the range means changing the length of the starting array as
    /// well.
    /// </summary>
    [Key("champshistory{0}", Need.Quiet, first: 0, last: 1)] public List<ChampsHistory>[] vChampsHistorys = [[], []];
    /// <summary>
    /// Has no Key, as it is derived from vEvents in Parse. It is an empty list until then.
    /// </summary>
    internal List<TurnEvent> Turn { get; private set; } = [];

    /// <summary>
    /// Replaces the plain filling of members so that the turn is ready by the time the waiting
    /// routine reads the packet.
    /// </summary>
    public override void Parse(JsonObj pReply)
    {
        // Must come first: it fills vEvents, which would still be null for the next step
        // otherwise.
        base.Parse(pReply);
        Turn = Recording.Read(vEvents);
    }
}

/// <summary>
/// Inherits Parse too, so Turn is filled here in the same way.
/// </summary>
[Route("targetreplayeventdata", Asks = true)]
public class HttpPacketTargetReplayEventData : HttpPacketReplayEventData
{
    [Form("target")] public long vTarget;
}

[Route("communityreplayeventdata", Asks = true)]
public class HttpPacketCommunityReplayEventData : HttpPacket
{
    [Form("idx")] public long vIdx;
    [Form("basebot")] public int vBasebot;
    [Form("playeridx")] public int vPlayerIdx;
    /// <summary>
    /// Travels as "winningshot" in spite of the member's name.
    /// </summary>
    [Form("winningshot")] public int vShootout;
    /// <summary>
    /// A list of objects here, not the text that HttpPacketReplayEventData decodes, so this class
    /// needs no Parse of its own and has no Turn.
    /// </summary>
    [Key("eventdata", Need.Quiet)] public List<CommunityReplayEventData> eventdata = [];
    [Key("champshistory{0}", Need.Quiet, first: 0, last: 1)] public List<ChampsHistory>[] vChampsHistorys = [[], []];
}

[Route("communitychampssingle", Asks = true)]
public class HttpPacketCommunityChampsSingle : HttpPacket
{
    [Form("stage_id")] public int vStageId;
    [Form("champs_round")] public int vChampsRound;
    [Form("driver")] public int vDriver;
    [Form("replay1")] public long vReplay1;
    [Form("replay2")] public long vReplay2;
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
    [Key("replay_matches", Need.Quiet)] public List<MatchRecord> vReplayMatchRecords = [];
}

[Route("communitysearch", Asks = true)]
public class HttpPacketCommunitySearch : HttpPacket
{
    [Form("course")] public int vCourse;
    [Form("hole")] public int vHole;
    [Form("score")] public int vScore;
    [Form("clubs", As.Json)] public List<int> vClubs = [];
    [Form("prev_min_match_idx")] public long vPrevMinMatchIdx;
    [Key("recommends", Need.Quiet)] public List<CommunityRecommend> vRecommends = [];
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
}

[Route("communityrecommends", Asks = true)]
public class HttpPacketCommunityRecommends : HttpPacket
{
    [Form("page")] public int vPage;
    [Key("recommends", Need.Quiet)] public List<CommunityRecommend> vRecommends = [];
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
    /// <summary>
    /// A third list beside the recommendations and their matches, and separate from vMatchRecords,
    /// so search both when looking up a record.
    /// </summary>
    [Key("basematches", Need.Quiet)] public List<MatchRecord> vBaseMatchRecords = [];
}

[Route("communitychampionshipbest", Asks = true)]
public class HttpPacketCommunityChampionshipBest : HttpPacket
{
    [Form("division")] public int vDivision;
    [Key("championshipbests", Need.Quiet)] public List<CommunityChampionshipBest> vChampionshipBests = [];
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
}

/// <summary>
/// Has no Key members, so its outcome is read from aCode.
/// </summary>
[Route("escommunity")]
public class HttpPacketESCommunity : HttpPacket
{
    [Form("type")] public int vType;
    [Form("tour")] public int vTour;
    [Form("hole")] public int vHole;
    [Form("score")] public int vScore;
    [Form("behavior")] public int vBehavior;
}

[Route("communitydailybest", Asks = true)]
public class HttpPacketCommunityDailyBest : HttpPacket
{
    /// <summary>
    /// Filled from "dailybests". The member is also called vRecommends in other packets, but the
    /// element type differs from theirs.
    /// </summary>
    [Key("dailybests", Need.Quiet)] public List<CommunityDailyBest> vRecommends = [];
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
}

[Route("communityweeklybest", Asks = true)]
public class HttpPacketCommunityWeeklyBest : HttpPacket
{
    /// <summary>
    /// Holds CommunityWeeklyBest items, so code written for the daily list doesn't fit without a
    /// change.
    /// </summary>
    [Key("weeklybests", Need.Quiet)] public List<CommunityWeeklyBest> vRecommends = [];
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
}

[Route("communityaddcomment")]
public class HttpPacketCommunityAddComment : HttpPacket
{
    [Form("match_idx")] public long vMatchIdx;
    [Form("player_gsn")] public long vPlayerGSN;
    [Form("player_index")] public int vPlayerIndex;
    [Form("comment")] public string vComment = "";
    /// <summary>
    /// The reply brings comments back, so the page can be refreshed without a separate
    /// communitygetcomment request.
    /// </summary>
    [Key("comments", Need.Quiet)] public List<CommunityComment> vComments = [];
}

[Route("communitygetcomment", Asks = true)]
public class HttpPacketCommunityGetComment : HttpPacket
{
    [Form("match_idx")] public long vMatchIdx;
    [Form("page")] public long vWantedPage;
    [Key("comments", Need.Quiet)] public List<CommunityComment> vComments = [];
    /// <summary>
    /// The page the server answered with, an int beside the long vWantedPage that was sent. Both
    /// use the wire name "page".
    /// </summary>
    [Key("page")] public int vPage;
}

[Route("communitydailybestvote")]
public class HttpPacketCommunityDailyBestVote : HttpPacket
{
    [Form("match_idx")] public int vMatchIdx;
    /// <summary>
    /// The reply's index, told apart from the sent vMatchIdx by the missing prefix alone.
    /// </summary>
    [Key("match_idx")] public int matchIdx;
    [Key("good")] public int good;
    [Key("reward_gem")] public int rewardGem;
}

/// <summary>
/// Unlike communityaddcomment it reads no comments back, so aCode is what the caller has to go by.
/// </summary>
[Route("communitycomment")]
public class HttpPacketCommunityComment : HttpPacket
{
    [Form("match_idx")] public int vMatchIdx;
    [Form("comment")] public string vComment = "";
}
