namespace TeeSurge;

public partial class AchievementManager : MonoSingleton<AchievementManager>
{
    /// <summary>One counter of an achievement on a platform.</summary>
    public class SocialAchievement
    {
        [Key("achv_id")] public string? aAchvId { get; set; }
        [Key("platform")] public string? aPlatform { get; set; }
        [Key("count")] public int aCount { get; set; }
    }

    readonly Dictionary<string, int> mCounts = [];

    /// <summary>Reports what the player reached, if he allowed that and the platform knows him.</summary>
    public void ReportMine(GameNetworkProtocol.UserInfo pUser)
    {
        int report = Preferences.GetInt("cReportAchievement"), failed = Preferences.GetInt("cAchievementAuthenticationFail"), loggedOut = Preferences.GetInt("cAchievementAuthenticationLoggedOut");
        Logger.Log($"... report = {report}, authFail = {failed}, loggedOut = {loggedOut}");
        if (report == 0 || failed != 0 || loggedOut != 0) return;
        Authenticate(id =>
        {
            if (string.IsNullOrEmpty(id))
            {
                Preferences.Set("cAchievementAuthenticationFail", 1);
                return;
            }
            Preferences.Set("cSocialId", id);
            ReportAchievement(id, pUser.aMaxTrophies, pUser.aQuestVersion, false);
            Preferences.Save();
        });
    }

    /// <summary>Asks the platform who plays; an empty id when it doesn't know.</summary>
    public void Authenticate(Action<string?> pCallback) => pCallback("");
    public void ReportAchievement(string pSocialId, int pMaxTrophies, int pQuestVersion, bool pForce) { }

    /// <summary>Replaces all counters; the first of two equal ones stays.</summary>
    public void LoadAchievement(List<SocialAchievement> pAchievements)
    {
        mCounts.Clear();
        foreach (var achievement in pAchievements) mCounts.TryAdd($"{achievement.aAchvId}_{achievement.aPlatform}", achievement.aCount);
    }
}
