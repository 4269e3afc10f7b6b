using System.Globalization;

namespace TeeSurge;

/// <summary>An event that is played attempt by attempt.</summary>
public abstract class AttemptInfo
{
    /// <summary>The server's key for this attempt.</summary>
    public int aPublicKey { get; set; }
    /// <summary>The attempt goes on after an interruption, and is paid for.</summary>
    public bool aRecover { get; private set; }
    public void SetRecover(bool pRecover) => aRecover = pRecover;

    /// <summary>Goes on with what the last run of the game left open, if it was of this season.</summary>
    public void Resume(int? pSeason, int pLeftSeason, string? pPublicKey)
    {
        if (pSeason != pLeftSeason || !int.TryParse(pPublicKey, NumberStyles.Integer, CultureInfo.InvariantCulture, out var key) || key == 0) return;
        (aPublicKey, aRecover) = (key, true);
    }
}

/// <summary>The long drive that is played on the stage.</summary>
public sealed class LongDriverInfo : AttemptInfo
{
    static GolfLongDriverTimerPref Pref => GameUserData.main.aGolfLongDriverTimerPref;

    public GMEventLongDriver? aGMEventLongDriver { get; init; }
    public LongDriverAssetSpec? aLongDriverAssetSpec { get; init; }
    public LongDriverRewardSpec? aLongDriverRewardSpec { get; init; }
    public LongDriverRewardRankSpec? aLongDriverRewardRankSpec { get; init; }
    public LongDriverInAppMetaSpec? aLongDriverInAppMetaSpec { get; init; }

    public void SetMyScore(int pScore) => Pref.SetMyScore(pScore);
    public void SetBestScore(int pScore) => Pref.SetBestScore(pScore);
    public void SetMyRank(int pRank) => Pref.SetMyRank(pRank);
    public void SetTargetRank(int pRank) => Pref.SetTargetRank(pRank);
    public void SetTargetScore(int pScore) => Pref.SetTargetScore(pScore);
    public void SetSeason(int pSeason) => Pref.SetSeason(pSeason);

    /// <summary>Thousandths of a yard, like the other scores.</summary>
    public int GetMyScore() => Or(Pref.GetMyScore(), GameUserData.main.GetLongDriverScore(GameUserData.main.aGSN));
    public int GetBestScore() => Or(Pref.GetBestScore(), GameUserData.main.GetLongDriverBestScore());
    public int GetMyRank() => Or(Pref.GetMyRank(), GameUserData.main.GetLongDriverRank(GameUserData.main.aGSN));
    public int GetTargetRank() => Or(Pref.GetTargetRank(), GameUserData.main.GetTargetLDRanker(GameUserData.main.aGSN)?.aRank ?? 0);
    public int GetTargetScore() => Or(Pref.GetTargetScore(), GameUserData.main.GetTargetLDRanker(GameUserData.main.aGSN)?.aScore ?? 0);

    static int Or(int pStored, int pRanking) => pStored != 0 ? pStored : pRanking;
}

/// <summary>The putt challenge that is played on the stage.</summary>
public sealed class PuttChallengeInfo : AttemptInfo
{
    /// <summary>Places whose putt didn't drop, though the next one came all the same.</summary>
    public HashSet<int> aMissed { get; } = [];
    public GMEventPuttChallenge? aGMEventPuttChallenge { get; init; }
    public PuttAssetSpec? aPuttAssetSpec { get; init; }
    public PuttInAppMetaSpec? aPuttInAppMetaSpec { get; init; }

    public void SetSeason(int pSeason) => GameUserData.main.aGolfPuttChallengeTimerPref.SetSeason(pSeason);
}

/// <summary>The special shot that is played on the stage.</summary>
public sealed class SpecialShotInfo : AttemptInfo
{
    public GMEventSpecialShot? aGMEventSpecialShot { get; init; }
    public SpecialShotAssetSpec? aSpecialShotAssetSpec { get; init; }
    public SpecialShotInAppMetaSpec? aSpecialShotInAppMetaSpec { get; init; }
    public SpecialShotStageSpec? aSpecialShotStageSpec { get; init; }
    public SpecialShotRewardSpec? aSpecialShotRewardSpec { get; init; }
}
