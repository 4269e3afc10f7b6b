namespace TeeSurge;

/// <summary>The player's choices on the options screen.</summary>
public partial class GameOptionManager
{
    static GameOptionManager? sInstance;
    static GameOptionManager() => Loop.Resetting += () => sInstance = null;
    public static GameOptionManager get => sInstance ??= new();

    int? mVoiceType;

    /// <summary>0 male, 1 female.</summary>
    public int GetVoiceType() => mVoiceType ??= Preferences.GetInt("KvVoiceType");
    public int GetQualityLevel() => Host.Quality;
}
