/*
 * Typed access to the values that are stored for the signed-in account. Every getter and setter
 * asks for GolfPlayerPref.aAccount anew, so a change of account takes effect at the next call.
 * Without an account, getters return a fixed default and setters do nothing and report nothing.
 * The classes hold no copies; only WindTutorialData also has two flags that live in the object.
 * The key texts are the link to values already stored, so renaming one loses sight of them.
 */
using System.Globalization;
using static TeeSurge.GolfPlayerPref;

namespace TeeSurge;

/// <summary>The player's options.</summary>
public class GolfOptionPref
{
    /// <summary>
    /// Emoticons count as enabled (1) until something else is stored, and also while nobody is
    /// signed in.
    /// </summary>
    public int aPrefEmoticonEnabled => GolfPlayerPref.aAccount?.GetInt("emoticon_enable", 1) ?? 1;
    public void SetEnabled(int pEnabled) => GolfPlayerPref.aAccount?.Set("emoticon_enable", pEnabled);
}

/// <summary>Which tours the player has seen open.</summary>
public class GolfTourPref
{
    /// <summary>Counted from zero.</summary>
    public int GetTourOpenedIdx() => GolfPlayerPref.aAccount?.GetInt("Tour_Opened") ?? 0;
    /// <summary>
    /// Stores whatever index it is given, even one lower than before; a caller that wants the
    /// highest must compare first.
    /// </summary>
    public void SetTourOpenedIdx(int pIndex) => GolfPlayerPref.aAccount?.Set("Tour_Opened", pIndex);
    /// <summary>
    /// Each tour has a key of its own: tour 3 uses "Tour_Unlock_3". Without an account the result
    /// is 0.
    /// </summary>
    public int GetUnlockedTour(int pTour) => GolfPlayerPref.aAccount?.GetInt("Tour_Unlock_" + pTour) ?? 0;
    public void SetUnlockedTour(int pTour, int pValue) => GolfPlayerPref.aAccount?.Set("Tour_Unlock_" + pTour, pValue);
    /// <summary>
    /// Kept apart from the unlock value, under "Tour_Attention_" and the tour's number.
    /// </summary>
    public int GetTourAttention(int pTour) => GolfPlayerPref.aAccount?.GetInt("Tour_Attention_" + pTour) ?? 0;
    public void SetTourAttention(int pTour, int pValue) => GolfPlayerPref.aAccount?.Set("Tour_Attention_" + pTour, pValue);
}

/// <summary>The clan points that the player last saw.</summary>
public class GolfClanPointPref
{
    /// <summary>
    /// The id is a long and is stored as text. Missing or unreadable text fails to parse and gives
    /// 0, so 0 means that no clan is known.
    /// </summary>
    public long aPrefClanId => long.TryParse(GolfPlayerPref.aAccount?.GetText("clanpoint_clan_id"), CultureInfo.InvariantCulture, out var clan) ? clan : 0;
    public int aPrefMyClanPoint => GolfPlayerPref.aAccount?.GetInt("clanpoint_my_point") ?? 0;
    public int aPrefKeepPoint => GolfPlayerPref.aAccount?.GetInt("clanpoint_keep_point") ?? 0;

    /// <summary>
    /// Both setters go through Set and write the same clan id, but each writes only its own number
    /// and leaves the other as it was.
    /// </summary>
    public void SetClanPointInfo(long pClanId, int pPoint) => Set(pClanId, "clanpoint_my_point", pPoint);
    public void SetKeepPoint(long pClanId, int pPoint) => Set(pClanId, "clanpoint_keep_point", pPoint);

    static void Set(long pClanId, string pKey, int pPoint)
    {
        // Written in the invariant culture, the same one in which aPrefClanId parses it.
        GolfPlayerPref.aAccount?.Set("clanpoint_clan_id", pClanId.ToString(CultureInfo.InvariantCulture));
        GolfPlayerPref.aAccount?.Set(pKey, pPoint);
    }
}

/// <summary>What the long drive remembers between runs.</summary>
public class GolfLongDriverTimerPref
{
    /// <summary>
    /// A result of 0 can also mean that nobody is signed in, as Get falls back to it.
    /// </summary>
    public int GetSeason() => Get("ld_season");
    public int GetMyRank() => Get("ld_my_rank");
    public int GetMyScore() => Get("ld_my_score");
    public int GetBestScore() => Get("ld_best_score");
    public int GetTargetRank() => Get("ld_target_rank");
    public int GetTargetScore() => Get("ld_target_score");
    /// <summary>A result that hasn't reached the server yet, as JSON.</summary>
    public string GetPlayEventShot() => GolfPlayerPref.aAccount?.GetText("ld_play_event") ?? "";

    public void SetSeason(int pValue) => GolfPlayerPref.aAccount?.Set("ld_season", pValue);
    public void SetMyRank(int pValue) => GolfPlayerPref.aAccount?.Set("ld_my_rank", pValue);
    public void SetMyScore(int pValue) => GolfPlayerPref.aAccount?.Set("ld_my_score", pValue);
    public void SetBestScore(int pValue) => GolfPlayerPref.aAccount?.Set("ld_best_score", pValue);
    public void SetTargetRank(int pValue) => GolfPlayerPref.aAccount?.Set("ld_target_rank", pValue);
    public void SetTargetScore(int pValue) => GolfPlayerPref.aAccount?.Set("ld_target_score", pValue);
    /// <summary>
    /// An empty text is also what the getter returns without an account, so storing one makes the
    /// result read as none.
    /// </summary>
    public void SetPlayEventShot(string pJson) => GolfPlayerPref.aAccount?.Set("ld_play_event", pJson);

    static int Get(string pKey) => GolfPlayerPref.aAccount?.GetInt(pKey) ?? 0;
}

/// <summary>What the putting event remembers between runs.</summary>
public class GolfPuttChallengeTimerPref
{
    /// <summary>
    /// Has its own "putt_" keys, so the season and the waiting result don't mix with those of the
    /// long drive.
    /// </summary>
    public int GetSeason() => GolfPlayerPref.aAccount?.GetInt("putt_season") ?? 0;
    public void SetSeason(int pSeason) => GolfPlayerPref.aAccount?.Set("putt_season", pSeason);
    public string GetPlayEventShot() => GolfPlayerPref.aAccount?.GetText("putt_play_event") ?? "";
    public void SetPlayEventShot(string pJson) => GolfPlayerPref.aAccount?.Set("putt_play_event", pJson);
}

/// <summary>How far the player came with the wind tutorial.</summary>
public class WindTutorialData
{
    /// <summary>The tutorial is offered.</summary>
    public bool mIsOnOff { get; set; }
    /// <summary>The reward was shown in this run.</summary>
    public bool mIsDoneRewardPopup { get; set; }

    /// <summary>
    /// The steps are stored as numbers per account, unlike the two flags above, which begin as
    /// false in each new object.
    /// </summary>
    public int GetIsDoneFirstOffer() => GolfPlayerPref.aAccount?.GetInt("wind_first_offer") ?? 0;
    public void SetIsDoneFirstOffer(int pValue) => GolfPlayerPref.aAccount?.Set("wind_first_offer", pValue);
    public int GetIsDoneWindTutorial() => GolfPlayerPref.aAccount?.GetInt("wind_done") ?? 0;
    public void SetIsDoneWindTutorial(int pValue) => GolfPlayerPref.aAccount?.Set("wind_done", pValue);
}
