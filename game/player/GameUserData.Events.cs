namespace TeeSurge;

public sealed partial class GameUserData
{
    public enum SPECIALSHOT_DIFFICULT { NORMAL = 1, HARD }

    /// <summary>The season of the long drive, and the reward of the last one when there is any.</summary>
    public sealed class LongDriverEventInfo
    {
        public int vSeason { get; init; }
        public int vNo { get; init; }
        /// <summary>0 for none.</summary>
        public int vRewadBoxId { get; init; }
        public GolfRewardList? vRewardList { get; init; }
        public FinalAfterReward? vFinalAfterReward { get; init; }
        /// <summary>The result was told before, but never shown: then the player already has what was in the bag.</summary>
        public bool vIsOwned => vFinalAfterReward?.aCoins is { } coins && coins.aTotal <= main.aTotalCoins;
        public int vTallying { get; init; }
        public int vGroupCount { get; init; }
    }

    const int cRankingsHeld = 10, cLastTargetRank = 10, cNoRank = 100;

    public LDUser? aUserLongDriver { get; private set; }
    /// <summary>The last rankings, newest last.</summary>
    public List<List<LDRankerProfile>> aLongDriverRankers { get; } = [];
    public LongDriverEventInfo? aLongDriverEventInfo { get; private set; }
    /// <summary>An attempt that was interrupted.</summary>
    public LongDriverRecover? aLongDriverRecover { get; private set; }
    /// <inheritdoc cref="aLongDriverRecover"/>
    public PuttRecover? aPuttRecover { get; private set; }
    /// <inheritdoc cref="aLongDriverRecover"/>
    public SpecialShotRecover? aSpecialShotRecover { get; set; }
    public Putt? putt { get; private set; }
    public PuttUser? puttUser { get; private set; }
    public int aPuttChallengeSeason { get; private set; }
    public UserSpecialShot? aUserSpecialShot { get; set; }
    public SPECIALSHOT_DIFFICULT aSpecialShotDifficult { get; set; } = SPECIALSHOT_DIFFICULT.NORMAL;

    public void SetLDInfo(LDUser? pUser, List<LDRankerProfile>? pRankers)
    {
        aUserLongDriver = pUser;
        if (pRankers == null) return;
        SortUtil.SortList(pRankers, (a, b) => a.aRank.CompareTo(b.aRank));
        if (aLongDriverRankers.Count > cRankingsHeld) aLongDriverRankers.RemoveAt(0);
        aLongDriverRankers.Add(pRankers);
    }

    public void SetLDEventInfo(int pSeason, int pNo, int pBoxId, GolfRewardList? pRewards, FinalAfterReward? pFinal, int pTallying, int pGroupCount) =>
        aLongDriverEventInfo = new()
        {
            vSeason = pSeason, vNo = pNo, vRewadBoxId = pBoxId, vRewardList = pRewards, vFinalAfterReward = pFinal, vTallying = pTallying, vGroupCount = pGroupCount,
        };

    public List<LDRankerProfile> GetLastRankers() => aLongDriverRankers.Count > 0 ? aLongDriverRankers[^1] : [];
    public List<LDRankerProfile> GetPrevRankers() => aLongDriverRankers.Count > 1 ? aLongDriverRankers[^2] : [];
    public int GetLongDriverBestScore() => GetLastRankers().FirstOrDefault()?.aScore ?? 0;
    public int GetLongDriverScore(long pGSN) => Own(GetLastRankers(), pGSN)?.aScore ?? 0;
    public int GetLongDriverRank(long pGSN) => Own(GetLastRankers(), pGSN)?.aRank ?? cNoRank;
    public int GetPrevLongDriverRank(long pGSN) => Own(GetPrevRankers(), pGSN)?.aRank ?? 0;
    public int GetLongDriverGroupCount() => aLongDriverEventInfo?.vGroupCount ?? 0;

    /// <summary>Whom the player is to beat next: the one ahead, at worst the tenth.</summary>
    public LDRankerProfile? GetTargetLDRanker(long pGSN)
    {
        var rank = GetLongDriverRank(pGSN);
        var target = rank > cLastTargetRank ? cLastTargetRank : rank - 1;
        return target < 1 ? null : GetLastRankers().Find(ranker => ranker.aRank == target);
    }

    /// <summary>The rewards for distances in the event's order; 0 for one not yet given.</summary>
    public List<int> GetLongDriverRewardState(long pGSN) => Own(GetLastRankers(), pGSN) is { } own
        ? [own.aDistanceReward1, own.aDistanceReward2, own.aDistanceReward3, own.aDistanceReward4, own.aDistanceReward5] : [];

    // Computer golfers may have the number of an account.
    static LDRankerProfile? Own(List<LDRankerProfile> pRankers, long pGSN) => pRankers.Find(ranker => ranker.aGSN == pGSN && ranker.aRankerType <= 0);

    public void SetLongDriverRecover(LongDriverRecover? pRecover) => aLongDriverRecover = pRecover;
    public void SetPuttRecover(PuttRecover? pRecover) => aPuttRecover = pRecover;
    public void SetPuttChallengeInfo(PuttUser? pUser, Putt? pPutt) => (puttUser, putt) = (pUser, pPutt);
    public void SetPuttChallengeSeason(int pSeason) => aPuttChallengeSeason = pSeason;
}
