namespace TeeSurge;

/// <summary>The games service of the device. It knows the player by the device, and shows what he reached on a page of its own.</summary>
public static class SocialManager
{
    public static void GetGooglePlayId(Action<string> pCallback) => pCallback(Host.DeviceId);

    /// <summary>Answers when the page is closed: whether it was shown, and whether the player signed out there.</summary>
    public static void ShowAchievement(Action<bool, bool> pCallback)
    {
        if (FrontPopupMgr.ShowAchievements(() => pCallback(true, false)) is not { } page || !page) pCallback(false, false);
    }

    /// <param name="pPercent">100 for one that is reached.</param>
    public static void SubmitAchievement(string pId, double pPercent, Action<bool> pCallback) => pCallback(Host.DeviceId != "" && pId != "" && pPercent > 0);
}

/// <summary>Tells the games service which trophy goals the player reached, each once.</summary>
public sealed class AchievementManager : MonoSingleton<AchievementManager>
{
    const string cReportAchievement = "cReportAchievement", cAchievementAuthenticationFail = "cAchievementAuthenticationFail", cAchievementAuthenticationLoggedOut = "cAchievementAuthenticationLoggedOut", cSocialId = "cSocialId";
    const string cPlatform = "android";
    const int cWhole = 100;

    readonly Dictionary<string, int> mAchvDic = [];

    /// <summary>Reports what the player reached, once he has opened the page himself.</summary>
    public void ReportMine(GameNetworkProtocol.UserInfo pUser)
    {
        int report = Preferences.GetInt(cReportAchievement), failed = Preferences.GetInt(cAchievementAuthenticationFail), loggedOut = Preferences.GetInt(cAchievementAuthenticationLoggedOut);
        Logger.Log($"... report = {report}, authFail = {failed}, loggedOut = {loggedOut}");
        if (report == 1 && failed != 1 && loggedOut != 1) SignIn(pUser, false);
    }

    /// <summary>From the options: signs in, shows the page and reports all that is reached.</summary>
    public void Open(GameNetworkProtocol.UserInfo pUser)
    {
        Preferences.Set(cReportAchievement, 1);
        SignIn(pUser, true);
    }

    void SignIn(GameNetworkProtocol.UserInfo pUser, bool pIsAsked) => Authenticate(id =>
    {
        Preferences.Set(cAchievementAuthenticationFail, string.IsNullOrEmpty(id) ? 1 : 0);
        if (!string.IsNullOrEmpty(id)) Preferences.Set(cSocialId, id);
        Preferences.Save();
        if (string.IsNullOrEmpty(id)) return;
        if (pIsAsked) ShowAchievement();
        ReportAchievement(id, pUser.aMaxTrophies, pUser.aQuestVersion, pIsAsked);
    });

    /// <summary>Asks the platform who plays; an empty id when it doesn't know.</summary>
    public void Authenticate(Action<string?> pCallback) => SocialManager.GetGooglePlayId(pCallback);

    public void ShowAchievement() => SocialManager.ShowAchievement((success, loggedOut) =>
    {
        Logger.Log($"AchievementManager::ShowAchievement: success = {success}, loggedOut = {loggedOut}");
        if (!success) return;
        Preferences.Set(cAchievementAuthenticationLoggedOut, loggedOut ? 1 : 0);
        Preferences.Save();
    });

    /// <param name="pForce">Also those that were reported before.</param>
    public void ReportAchievement(string pSocialId, int pMaxTrophies, int pQuestVersion, bool pForce)
    {
        foreach (var quest in QuestSpecTable.get.GetQuestSpecSortedList(pQuestVersion)?.aList ?? [])
        {
            if (!SocialAchievement.IsGoal(quest) || quest.aTrophyCount > pMaxTrophies) continue;
            SocialAchievement reached = new() { aAchvId = quest.aAOSCode, aPlatform = cPlatform, aCount = cWhole };
            if (!pForce && mAchvDic.ContainsKey(reached.GetKey())) continue;
            Logger.Log($"ReportAchievement: questId = {quest.aQuestId}, trophyCount = {quest.aTrophyCount}");
            // Known only once the service has taken it.
            SocialManager.SubmitAchievement(quest.aAOSCode, cWhole, taken =>
            {
                if (!taken) return;
                mAchvDic.TryAdd(reached.GetKey(), cWhole);
                if (GameNetworkManager.sMain is { } network && network) network.vCenterIOClient.OnRequestWriteSocialAchv([reached.ToJSON(pSocialId)]);
            });
        }
    }

    /// <summary>Replaces all counters; the first of two equal ones stays.</summary>
    public void LoadAchievement(List<SocialAchievement> pAchievements)
    {
        mAchvDic.Clear();
        foreach (var achievement in pAchievements) mAchvDic.TryAdd(achievement.GetKey(), achievement.aCount);
    }
}
