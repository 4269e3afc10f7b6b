using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public sealed partial class GameUserData
{
    public sealed class LongDriverEventInfo
    {
        public int vSeason { get; set; }
    }

    public LongDriverEventInfo? aLongDriverEventInfo { get; set; }
    public LDUser? aUserLongDriver { get; set; }
    public List<List<LDRankerProfile>> aLongDriverRankers { get; } = [];
    public Putt? putt { get; set; }
    public PuttUser? puttUser { get; set; }

    public void SetLDInfo(LDUser pUser, List<LDRankerProfile>? pRankers)
    {
        aUserLongDriver = pUser;
        if (pRankers != null) aLongDriverRankers.Add(pRankers);
    }

    public void SetLDEventInfo(int pSeason, int pNo, int pBoxId, GolfRewardList? pRewards, FinalAfterReward? pFinal, int pTallying, int pGroupCount) =>
        aLongDriverEventInfo = new() { vSeason = pSeason };

    public void SetPuttChallengeInfo(PuttUser pUser, Putt pPutt) => (puttUser, putt) = (pUser, pPutt);
}

public partial class GameChampsData
{
    public bool mServerOpen { get; set; }
    public bool mEventActive { get; set; }
}
