namespace TeeSurge;

/// <summary>One counter of an achievement on a platform.</summary>
public class SocialAchievement
{
    const string cNoCode = "0";

    [Key("achv_id")] public string? aAchvId { get; set; }
    [Key("platform")] public string? aPlatform { get; set; }
    [Key("count")] public int aCount { get; set; }

    /// <summary>Whether this goal of the trophy road counts as one.</summary>
    public static bool IsGoal(QuestSpec pQuest) => pQuest.aAOSCode is not ("" or cNoCode);

    public string GetKey() => $"{aAchvId}_{aPlatform}";
    public JsonObj ToJSON(string pPlayerId) => new() { ["sns_id"] = pPlayerId, ["achv_id"] = aAchvId, ["platform"] = aPlatform, ["count"] = aCount };
}
