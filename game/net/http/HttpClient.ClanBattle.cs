/*
 * Fetches clan league tables, clan battle results and older chat lines, and opens hidden hole
 * scores. None of these requests stores its answer: the packet goes to the callback, and the
 * caller keeps what it needs. The league requests use OfClan, which splits success from failure,
 * while the others use Plain, whose single callback gets both and must check the code.
 */
namespace TeeSurge;

/// <summary>Clan league, clan battle and the history of the clan chat.</summary>
public sealed partial class HttpClient
{
    /// <summary>Takes no lock and leaves everything to the caller.</summary>
    static Rule<T> Plain<T>(Action<ERRCODE, T>? pCallback) where T : HttpPacket => new() { Free = Free.Never, Always = pCallback };

    public HttpPacketClanLeagueInfo RequestClanLeagueInfo(long pClanID, Action<ERRCODE, HttpPacketClanLeagueInfo>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketClanLeagueInfo { vClanId = pClanID }, OfClan("RequestClanLeagueInfo", pCallback, pFailed));

    public HttpPacketClanLeagueRank RequestClanLeagueRank(Action<ERRCODE, HttpPacketClanLeagueRank>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketClanLeagueRank(), OfClan("RequestClanLeagueRank", pCallback, pFailed));

    /// <summary>
    /// The caller pages through the history by giving pLastIdx; no position is remembered here.
    /// </summary>
    public HttpPacketLoadClanChatList RequestLoadClanChatList(long pClanID, long pLastIdx, Action<ERRCODE, HttpPacketLoadClanChatList>? pCallback = null) =>
        Send(new HttpPacketLoadClanChatList { vClanId = pClanID, vLastIdx = pLastIdx }, Plain(pCallback));

    public HttpPacketClanBattleRank RequestClanBattleRank(Action<ERRCODE, HttpPacketClanBattleRank>? pCallback = null) => Send(new HttpPacketClanBattleRank(), Plain(pCallback));

    /// <summary>The count tells the price: the first openings are free, so it may be 0 or negative.</summary>
    public HttpPacketClanBattleScoreOpen RequestClanBattleScoreOpen(int pRound, int pHole, Action<ERRCODE, HttpPacketClanBattleScoreOpen>? pCallback = null)
    {
        var opened = ClanMatchData.main.aClanBattleMainInfo?.vScoreOpenHoles;
        // With 3 free openings, none opened yet gives 0 - 3 + 1 = -2, two opened give 0 for the
        // last free one, and three give 1 for the first paid one. Without battle info the count is
        // 1, as for that first paid one.
        var count = opened == null ? 1 : opened.Count - ClanBattleMatchSpecTable.get.GetValue("ScoreOpenCount") + 1;
        return Send(new HttpPacketClanBattleScoreOpen { vRound = pRound, vHole = pHole, vOpenCount = count }, Plain(pCallback));
    }

    public HttpPacketClanBattleHoleScoreRank RequestClanBattleHoleScoreRank(int pHole, int pSeason, int pRound, Action<ERRCODE, HttpPacketClanBattleHoleScoreRank>? pCallback = null) =>
        Send(new HttpPacketClanBattleHoleScoreRank { vHole = pHole, vSeason = pSeason, vRound = pRound }, Plain(pCallback));

    public HttpPacketClanBattleMainInfo RequestClanBattleMainInfo(Action<ERRCODE, HttpPacketClanBattleMainInfo>? pCallback = null) => Send(new HttpPacketClanBattleMainInfo(), Plain(pCallback));
}
