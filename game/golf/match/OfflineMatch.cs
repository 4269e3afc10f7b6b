namespace TeeSurge;

/// <summary>The referee of a match without a server: says whose turn it is and who has won.</summary>
public sealed class OfflineMatch(TourInfo pTourInfo, int pGolferCount, bool pLimited, int pWinningShotId, StageTester? pTester = null)
{
    readonly Standing[] mStandings = new Standing[pGolferCount];
    readonly Vector3[] mBallPos = new Vector3[pGolferCount];
    readonly int[] mGroundType = new int[pGolferCount];

    /// <summary>Rounds of the shoot-out played or under way.</summary>
    public int aShootOut { get; private set; }
    /// <summary>Which of the three places the shoot-out is played from, counted from 1.</summary>
    public int aWinningShotId { get; private set; } = pWinningShotId;

    public TurnStartMsg FirstTurn()
    {
        for (var i = 0; i < mStandings.Length; i++)
        {
            mStandings[i] = new Standing(0, false, double.PositiveInfinity);
            (mBallPos[i], mGroundType[i]) = (default, (int)GolfGroundSpec.EGROUND_TYPE.Tee);
        }
        return Turn(0);
    }

    /// <summary>The first turn of a shoot-out, each from the next place.</summary>
    public TurnStartMsg NextShootOut()
    {
        if (aShootOut++ > 0) aWinningShotId = aWinningShotId % 3 + 1;
        return FirstTurn();
    }

    /// <summary>Counts a finished turn; gives the next one or the result.</summary>
    public IGolfMessage TurnEnded(GolfHole pGolfHole)
    {
        var i = pGolfHole.aGolfer.aIndex;
        var struck = pGolfHole.aStruck || double.IsFinite(mStandings[i].Remain);
        mStandings[i] = new Standing(mStandings[i].Strokes + 1, pGolfHole.aHoleIn, struck ? pGolfHole.aRemainDistance : double.PositiveInfinity, pGolfHole.aElasedTime);
        (mBallPos[i], mGroundType[i]) = (pGolfHole.aBallPosition, pGolfHole.aGroundType);
        return Judge();
    }

    public IGolfMessage Forfeit(int pGolfer)
    {
        mStandings[pGolfer] = mStandings[pGolfer] with { Forfeited = true };
        return Judge();
    }

    IGolfMessage Judge()
    {
        var (step, golfer) = aShootOut > 0 ? MatchRules.NextShootOut(mStandings, aShootOut) : MatchRules.Next(mStandings, pLimited);
        return step == MatchRules.Step.Play ? Turn(golfer) : Result(step == MatchRules.Step.Draw ? -1 : golfer);
    }

    TurnStartMsg Turn(int pGolfer) => new()
    {
        aServerUtc = TimeUtil.UtcNow, aPlayerIdx = pGolfer, aShots = [.. mStandings.Select(s => s.Strokes)], aBallPos = [.. mBallPos],
        aGroundType = [.. mGroundType],
    };

    MatchResultMsg Result(int pWinner)
    {
        var tour = pTourInfo.aGolfTourSpec;
        var (tier, trophy, clan) = pTester ? (pTester.aAddTierPoint, pTester.aAddClanTrophy, pTester.aAddClanPoint) : default;
        var rewards = new Dictionary<int, MatchResultMsg.UserRewardInfo>();
        for (var i = 0; i < mStandings.Length; i++)
        {
            // A lone golfer who never holes out has given up as well.
            var givesUp = mStandings[i].Forfeited || mStandings.Length == 1 && !mStandings[i].Holed;
            var wins = i == pWinner && !givesUp;
            rewards[i] = new MatchResultMsg.UserRewardInfo
            {
                vIndex = i, vIsWin = wins, vIsGiveup = givesUp, vCoins = wins ? tour?.aPrize ?? 0 : 0,
                vTrohpies = pWinner < 0 ? 0 : wins ? tour?.aWinningTrophy ?? 0 : -(tour?.aLosingTrophy ?? 0),
                vContainRemainDistance = double.IsFinite(mStandings[i].Remain), vRemainDistance = double.IsFinite(mStandings[i].Remain) ? (float)mStandings[i].Remain : 0,
                vContainShotCount = true, vShotCount = mStandings[i].Strokes, vClanAdditionalTrophies = trophy, vClanPoint = clan,
            };
        }
        return new MatchResultMsg { aRewardInfo = rewards, aIsDraw = pWinner < 0, aAddTierPoint = tier };
    }
}
