using System.Collections;

namespace TeeSurge;

/// <summary>The golfers with the most trophies, and those around the player. Asked for at most once a minute.</summary>
public sealed class Ranking_GlobalList : Component
{
    public RankingList vList = null!;

    DateTime mLastPacketTime;
    bool mWaitingPacket;

    /// <summary>With the page the wait for an answer ends.</summary>
    protected override void WhenDisabled() => mWaitingPacket = false;

    public void Open()
    {
        if (mWaitingPacket) return;
        if (HttpClient.main != null && TimeUtil.UtcNow - mLastPacketTime > Ranking_MyLeague.sFresh) Run(Ask());
        else vList.FocusMyRank();
    }

    IEnumerator Ask()
    {
        if (HttpClient.main is not { } server) yield break;
        mWaitingPacket = true;
        if (vList.aIsEmpty) vList.vState.Load();
        var reply = server.RequestGlobalRank();
        yield return reply;
        (mLastPacketTime, mWaitingPacket) = (TimeUtil.UtcNow, false);
        if (reply.aCode == ERRCODE.NONE) Build(reply.vRankers);
        else if (vList.aIsEmpty) vList.vState.Show(false, false, true);
    }

    public void Build(List<GlobalRankerProfile> pRankers) => vList.InitGlobal(pRankers, golfer => PlayerProfilePopupMgr.AskFor(this, golfer));
}
