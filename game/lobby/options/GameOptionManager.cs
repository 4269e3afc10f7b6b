namespace TeeSurge;

/// <summary>The player's choices on the options screen.</summary>
public partial class GameOptionManager
{
    const string cQualityLevel = "KvQualityLevel", cAlwaysLow = "AlwaysLow", cVoiceType = "KvVoiceType";

    static GameOptionManager? sInstance;
    static GameOptionManager() => Loop.Resetting += () => sInstance = null;
    public static GameOptionManager get => sInstance ??= new();

    int _voiceType = -1;

    /// <summary>0 to 2. What is drawn now, also when another choice was given for this run.</summary>
    public int GetQualityLevel() => Host.Quality;
    public void SaveQualityLevel(int pLevel) => Preferences.Set(cQualityLevel, pLevel);
    public bool IsQualityLevel_AlwaysLow() => Preferences.Has(cAlwaysLow);

    public void OnChangeQuality(int pLevel)
    {
        SaveQualityLevel(pLevel);
        Host.Quality = pLevel;
    }

    /// <summary>0 male, 1 female.</summary>
    public int GetVoiceType() => _voiceType is 0 or 1 ? _voiceType : _voiceType = Preferences.GetInt(cVoiceType);

    public void SaveVoiceType(int pType)
    {
        Preferences.Set(cVoiceType, pType);
        _voiceType = pType;
    }

    public void OnChangeVoice(int pType) => SaveVoiceType(pType);
}
