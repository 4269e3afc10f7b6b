/*
 * Holds the season, ranks, scores and waiting result of two events in plain fields. Nothing is
 * written to storage here: values last as long as the object, and each new object begins with
 * zeros and empty texts.
 */
namespace TeeSurge;

/// <summary>What the long drive remembers between runs.</summary>
public class GolfLongDriverTimerPref
{
    /// <summary>
    /// Setters replace these without comparing, so a caller must check that a best score really is
    /// better.
    /// </summary>
    int mSeason, mMyRank, mMyScore, mBestScore, mTargetRank, mTargetScore;
    string mPlayEvent = "";

    public int GetSeason() => mSeason;
    public int GetMyRank() => mMyRank;
    public int GetMyScore() => mMyScore;
    public int GetBestScore() => mBestScore;
    public int GetTargetRank() => mTargetRank;
    public int GetTargetScore() => mTargetScore;
    /// <summary>A result that hasn't reached the server yet, as JSON.</summary>
    public string GetPlayEventShot() => mPlayEvent;

    public void SetSeason(int pValue) => mSeason = pValue;
    public void SetMyRank(int pValue) => mMyRank = pValue;
    public void SetMyScore(int pValue) => mMyScore = pValue;
    public void SetBestScore(int pValue) => mBestScore = pValue;
    public void SetTargetRank(int pValue) => mTargetRank = pValue;
    public void SetTargetScore(int pValue) => mTargetScore = pValue;
    public void SetPlayEventShot(string pJson) => mPlayEvent = pJson;
}

/// <summary>
/// Keeps the putting event's season and result apart from those of the long drive.
/// </summary>
public class GolfPuttChallengeTimerPref
{
    int mSeason;
    /// <summary>
    /// Empty until a result is set; callers clear it by setting an empty text.
    /// </summary>
    string mPlayEvent = "";

    public int GetSeason() => mSeason;
    public void SetSeason(int pSeason) => mSeason = pSeason;
    public string GetPlayEventShot() => mPlayEvent;
    public void SetPlayEventShot(string pJson) => mPlayEvent = pJson;
}
