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

    /// <summary>Replaces all counters; the first of two equal ones stays.</summary>
    public void LoadAchievement(List<SocialAchievement> pAchievements)
    {
        mCounts.Clear();
        foreach (var achievement in pAchievements) mCounts.TryAdd($"{achievement.aAchvId}_{achievement.aPlatform}", achievement.aCount);
    }
}
