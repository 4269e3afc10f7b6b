/*
 * Keeps values in Preferences without regard to who is signed in, so they can be read before any
 * account is known. GolfAccountPref maps each property to one key. GolfBundleLogPref stores up to
 * four texts per numbered log, together with an index that tells ClearLog how many logs to remove.
 * Callers choose the numbers and advance the index themselves, since writing a log doesn't change
 * it.
 */
namespace TeeSurge;

/// <summary>The accounts that this device signs in with.</summary>
public class GolfAccountPref
{
    /// <summary>0 guest, 1 social network, 2 and 3 the accounts of the phone platforms.</summary>
    public int aPrefMemberShipType => Preferences.GetInt("membership_t");
    public string aPrefGuestMemberID => Preferences.GetString("guest_membership");
    public string aPrefFaceBookMemberID => Preferences.GetString("facebook_membership");
    public string aPrefAppleMemberID => Preferences.GetString("apple_membership");
    public string PrefGoogleMemberId => Preferences.GetString("google_membership");
    public string aPrefProviderID => Preferences.GetString("provider_key");
    public int aPrefChangeNickname => Preferences.GetInt("change_nickname");

    /// <summary>
    /// The only setter here that also writes to the log; the ids are stored without a line.
    /// </summary>
    public void SetMemberShipType(int pType)
    {
        Logger.Log(" SetMemberShipType: " + pType);
        Preferences.Set("membership_t", pType);
    }

    public void SetGuestMemberID(string pId) => Preferences.Set("guest_membership", pId);
    public void SetFaceBookMemberID(string pId) => Preferences.Set("facebook_membership", pId);
    public void SetAppleMemberID(string pId) => Preferences.Set("apple_membership", pId);
    public void SetGoogleMemberId(string pId) => Preferences.Set("google_membership", pId);
    public void SetProviderId(string pId) => Preferences.Set("provider_key", pId);
    public void SetChangeNickname(int pValue) => Preferences.Set("change_nickname", pValue);
}

/// <summary>When downloads of content began, paused and ended, until a log with it was sent.</summary>
public class GolfBundleLogPref
{
    public const string cBundleLog = "Bundle_Log";
    const string cIndex = cBundleLog + "_LogIndex";
    /// <summary>
    /// A key is the common prefix, the kind and the number: the start of log 2 is at
    /// "Bundle_Log_LogStart_2". Get, Set and ClearLog must build it alike.
    /// </summary>
    const string cStart = "_LogStart_", cEnd = "_LogEnd_", cPauseStart = "_LogPauseStart_", cPauseEnd = "_LogPauseEnd_";

    public int GetLogIndex() => Preferences.GetInt(cIndex);
    /// <summary>
    /// ClearLog deletes the numbers below this index, so it must be one more than the highest
    /// number in use.
    /// </summary>
    public void SetLogIndex(int pIndex) => Preferences.Set(cIndex, pIndex);
    public string GetStartLog(int pIndex) => Get(cStart, pIndex);
    public void SetStartLog(int pIndex, string pLog) => Set(cStart, pIndex, pLog);
    public string GetEndLog(int pIndex) => Get(cEnd, pIndex);
    public void SetEndLog(int pIndex, string pLog) => Set(cEnd, pIndex, pLog);
    public string GetPauseStartLog(int pIndex) => Get(cPauseStart, pIndex);
    public void SetPauseStartLog(int pIndex, string pLog) => Set(cPauseStart, pIndex, pLog);
    public string GetPauseEndLog(int pIndex) => Get(cPauseEnd, pIndex);
    public void SetPauseEndLog(int pIndex, string pLog) => Set(cPauseEnd, pIndex, pLog);

    public void ClearLog()
    {
        // The index is read again on each pass and must therefore be deleted last. With an index
        // of 2, the four kinds of logs 0 and 1 go, eight keys in all; a log numbered 2 would stay.
        for (var i = 0; i < GetLogIndex(); i++)
            foreach (var kind in (ReadOnlySpan<string>)[cStart, cEnd, cPauseStart, cPauseEnd]) Preferences.Delete(cBundleLog + kind + i);
        Preferences.Delete(cIndex);
    }

    static string Get(string pKind, int pIndex) => Preferences.GetString(cBundleLog + pKind + pIndex);
    static void Set(string pKind, int pIndex, string pLog) => Preferences.Set(cBundleLog + pKind + pIndex, pLog);
}
