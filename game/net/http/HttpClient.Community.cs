/*
 * Asks the server for recorded plays, the community's lists, comments and votes, and logs what is
 * watched. A request method fills a packet from its arguments, passes it to Send with a rule and
 * returns the packet that Send gives back. Apart from the watch log, the rules come from Recorded,
 * which has one callback for success and another for an error code. Nothing is written into User
 * here, so whoever asks must take what it needs from the packet in its callback. The search copies
 * pClubs into a collection of its own, so that array must not be null.
 */
namespace TeeSurge;

/// <summary>Recorded plays of the player and of others. A caller that holds the lock frees it after a success.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// Success gets the packet and Failed only the code, unlike the Plain rules of the event
    /// requests, whose single callback takes both. Either may be null. The rule has no Done step,
    /// and Free keeps its default unless a caller changes it using "with".
    /// </summary>
    static Rule<T> Recorded<T>(Action<T>? pCallback, Action<ERRCODE>? pFailed) where T : HttpPacket => new() { Success = pCallback, Failed = pFailed };

    /// <summary>
    /// The "with" makes a copy of the Recorded rule in which only Free differs; both callbacks stay
    /// as they were given. Free.Never leaves this list out of the rule that a caller holding the
    /// lock frees it after a success.
    /// </summary>
    public HttpPacketReplayList RequestReplayList(long pIdx, Action<HttpPacketReplayList>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketReplayList { vIdx = pIdx }, Recorded(pCallback, pFailed) with { Free = Free.Never });

    /// <summary>
    /// Like RequestReplayList, but for the player in pTarget, and Free.Never applies for the same
    /// reason. pLimit goes out as given, so a sensible count is up to the caller.
    /// </summary>
    public HttpPacketTargetReplayList RequestTargetReplayList(long pIdx, long pTarget, long pLimit, Action<HttpPacketTargetReplayList>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTargetReplayList { vIdx = pIdx, vTarget = pTarget, vLimit = pLimit }, Recorded(pCallback, pFailed) with { Free = Free.Never });

    /// <summary>
    /// Keeps the default Free, unlike the two list requests above: here the summary's rule on the
    /// lock holds. pOrder is sent next to pIdx, so both are needed to name the data that is wanted.
    /// </summary>
    public HttpPacketReplayEventData RequestReplayEventData(long pIdx, int pOrder, Action<HttpPacketReplayEventData>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketReplayEventData { vIdx = pIdx, vOrder = pOrder }, Recorded(pCallback, pFailed));

    /// <summary>
    /// The same request as RequestReplayEventData with the owner added; pTarget comes third here
    /// but second in RequestTargetReplayList, and both pIdx and pTarget are long, so a mix-up would
    /// compile.
    /// </summary>
    public HttpPacketTargetReplayEventData RequestTargetReplayEventData(long pIdx, int pOrder, long pTarget, Action<HttpPacketTargetReplayEventData>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTargetReplayEventData { vIdx = pIdx, vOrder = pOrder, vTarget = pTarget }, Recorded(pCallback, pFailed));

    /// <summary>
    /// pCallback has no default here, so a caller that wants no answer must write null itself.
    /// </summary>
    public HttpPacketCommunityReplayEventData RequestCommunityReplayEventData(long pIdx, int pBasebot, int pPlayeridx, int pShootout, Action<HttpPacketCommunityReplayEventData>? pCallback,
                                                                              Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityReplayEventData { vIdx = pIdx, vBasebot = pBasebot, vPlayerIdx = pPlayeridx, vShootout = pShootout }, Recorded(pCallback, pFailed));

    /// <summary>
    /// Both replays travel in one packet, so there is a single answer and a single callback for the
    /// pair. The order of pReplay1 and pReplay2 is kept on the way out, and swapping them still
    /// compiles.
    /// </summary>
    public HttpPacketCommunityChampsSingle RequestCommunityChampsSingle(int pStageId, int pChampsRound, int pDriver, long pReplay1, long pReplay2, Action<HttpPacketCommunityChampsSingle>? pCallback,
                                                                        Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityChampsSingle { vStageId = pStageId, vChampsRound = pChampsRound, vDriver = pDriver, vReplay1 = pReplay1, vReplay2 = pReplay2 }, Recorded(pCallback, pFailed));

    /// <param name="pPrevMinMatchIdx">The smallest match index shown so far, 0 for the first page.</param>
    public HttpPacketCommunitySearch RequestCommunitySearch(int pCourse, int pHole, int pScore, int[] pClubs, long pPrevMinMatchIdx, Action<HttpPacketCommunitySearch>? pCallback,
                                                            Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunitySearch { vCourse = pCourse, vHole = pHole, vScore = pScore, vClubs = [.. pClubs], vPrevMinMatchIdx = pPrevMinMatchIdx }, Recorded(pCallback, pFailed));

    /// <summary>
    /// The text goes out as it was typed, with no cut in length such as RequestAbuseReport makes. A
    /// success changes no list on the device; a screen that shows comments has to add the new one
    /// itself or ask again through RequestCommunityGetComment.
    /// </summary>
    public HttpPacketCommunityAddComment RequestCommunityAddComment(long pMatchIdx, long pPlayerGSN, int pPlayerIndex, string pComment, Action<HttpPacketCommunityAddComment>? pCallback,
                                                                    Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityAddComment { vMatchIdx = pMatchIdx, vPlayerGSN = pPlayerGSN, vPlayerIndex = pPlayerIndex, vComment = pComment }, Recorded(pCallback, pFailed));

    /// <summary>
    /// The page is a long sent as vWantedPage, while RequestCommunityRecommends takes an int and
    /// sends it as vPage.
    /// </summary>
    public HttpPacketCommunityGetComment RequestCommunityGetComment(long pMatchIdx, long pPage, Action<HttpPacketCommunityGetComment>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityGetComment { vMatchIdx = pMatchIdx, vWantedPage = pPage }, Recorded(pCallback, pFailed));

    public HttpPacketCommunityRecommends RequestCommunityRecommends(int pPage, Action<HttpPacketCommunityRecommends>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityRecommends { vPage = pPage }, Recorded(pCallback, pFailed));

    public HttpPacketCommunityChampionshipBest RequestCommunityChampionshipBest(int pDivision, Action<HttpPacketCommunityChampionshipBest>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityChampionshipBest { vDivision = pDivision }, Recorded(pCallback, pFailed));

    public HttpPacketCommunityDailyBest RequestCommunityDailyBest(int pDivision, Action<HttpPacketCommunityDailyBest>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityDailyBest(), Recorded(pCallback, pFailed));

    public HttpPacketCommunityWeeklyBest RequestCommunityWeeklyBest(int pDivision, Action<HttpPacketCommunityWeeklyBest>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityWeeklyBest(), Recorded(pCallback, pFailed));

    /// <summary>
    /// The match index is an int here but a long in the comment requests, so a caller that holds a
    /// long must narrow it and make sure that it fits.
    /// </summary>
    public HttpPacketCommunityDailyBestVote RequestCommunityDailyBestVote(int pMatchIdx, Action<HttpPacketCommunityDailyBestVote>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCommunityDailyBestVote { vMatchIdx = pMatchIdx }, Recorded(pCallback, pFailed));

    /// <summary>A log of what is watched; nobody waits for it.</summary>
    public HttpPacketESCommunity RequestESCommunity(int pType, int pTour, int pHole, int pScore, int pBehavior, Action? pCallback = null) =>
        Send(new HttpPacketESCommunity { vType = pType, vTour = pTour, vHole = pHole, vScore = pScore, vBehavior = pBehavior }, new() { Free = Free.Never });
}
