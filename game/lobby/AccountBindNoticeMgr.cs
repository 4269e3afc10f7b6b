using System.Globalization;

namespace TeeSurge;

/// <summary>Reminds guests who play well to link their account, at most once a day.</summary>
public sealed class AccountBindNoticeMgr : MonoSingleton<AccountBindNoticeMgr>
{
    const int LIMIT_WIN_STREAK_COUNT = 2, LIMIT_MAX_TOUR = 3;
    const string LAST_POPUP_TIME = "AccountBindLastPopupTime", LAST_CUR_WIN_STREAK = "AccountBindLastCurWinStreak", LAST_INIT_WIN_STREAK_TIME = "AccountBindLastInitWinStreakTime";

    /// <summary>Something was bought since the last reminder.</summary>
    public bool Consumed { get; set; }
    /// <summary>A gift of the season pass was taken since then.</summary>
    public bool SurgePassIndex { get; set; }

    /// <summary>Also begins the day's count of wins.</summary>
    public bool IsStandbyShow()
    {
        if (!IsToday(LAST_INIT_WIN_STREAK_TIME))
        {
            SaveWinStreak(0);
            SaveNow(LAST_INIT_WIN_STREAK_TIME);
        }
        if (GameUserData.main.aMaxTour < LIMIT_MAX_TOUR || GameUserData.main.aGolfAccountPref.aPrefMemberShipType != 0 || Scenes.Active == "Stage" || IsToday(LAST_POPUP_TIME)) return false;
        return Consumed || SurgePassIndex || LoadWinStreak() >= LIMIT_WIN_STREAK_COUNT;
    }

    public void Show()
    {
        FrontPopupMgr.ShowAccountBindNotice();
        SaveNow(LAST_POPUP_TIME);
        Consumed = SurgePassIndex = false;
    }

    public void AddWinStreak() => SaveWinStreak(LoadWinStreak() + 1);
    public void ClearWinStreak() => SaveWinStreak(0);
    public static int LoadWinStreak() => Preferences.GetInt(LAST_CUR_WIN_STREAK);

    /// <summary>On the test server it may come again after each visit to the shop.</summary>
    public void ClearLastOpenTime() => Preferences.Delete(LAST_POPUP_TIME);

    static void SaveWinStreak(int pCount)
    {
        Preferences.Set(LAST_CUR_WIN_STREAK, pCount);
        Preferences.Save();
    }

    /// <summary>Days change at midnight of the universal time.</summary>
    static bool IsToday(string pKey) => long.TryParse(Preferences.GetString(pKey), CultureInfo.InvariantCulture, out var ticks) && ticks / TimeSpan.TicksPerDay == TimeUtil.ServerUtcNow.Ticks / TimeSpan.TicksPerDay;

    static void SaveNow(string pKey)
    {
        Preferences.Set(pKey, TimeUtil.ServerUtcNow.Ticks.ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }
}
