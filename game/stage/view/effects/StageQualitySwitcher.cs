namespace TeeSurge;

/// <summary>Draws the stage as finely as the player chose.</summary>
public sealed class StageQualitySwitcher : Component
{
    static readonly int[] sLevels = [301, 401, 501];

    public static void SetStageQuality()
    {
        if (Preferences.Has("KvQualityLevel") && Preferences.GetInt("KvQualityLevel") is >= 0 and < 3 and var level) Material.ShaderLevel = sLevels[level];
    }
}
