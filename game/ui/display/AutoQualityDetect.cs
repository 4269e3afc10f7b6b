using System.Globalization;

namespace TeeSurge;

public enum QualityLevel { Low, Mid, High }

/// <summary>Rates the machine at the first start and chooses how much is drawn.</summary>
public sealed class AutoQualityDetect : Component
{
    public const string cQualityPrefKey = "KvQualityLevel";

    /// <summary>What the rating looks at; the frequency is in MHz.</summary>
    public readonly record struct Device(string GraphicsApi, int Cores, int MemoryMb, int Frequency);

    // Desktop processors are all beyond the limit that tells slow phones apart.
    static Device ThisOne => new(Host.GraphicsApi, Host.Cores, Host.MemoryMb, 3000);

    protected override void WhenStarted()
    {
        if (Preferences.Has(cQualityPrefKey)) return;
        var level = (int)GetDeviceScore();
        Preferences.Set(cQualityPrefKey, level);
        if (!Host.QualityIsGiven) Host.Quality = level;
    }

    public QualityLevel GetDeviceScore() => Rate(ThisOne);

    public static QualityLevel Rate(in Device pDevice)
    {
        var score = GraphicsVersion(pDevice.GraphicsApi) > 3.2 ? 0 : -10;
        score += pDevice.Cores switch { >= 8 => 0, >= 6 => -2, _ => -10 };
        score += pDevice.MemoryMb switch { >= 6000 => 10, >= 4000 => 7, >= 3000 => pDevice.Frequency >= 1801 ? 6 : 4, _ => 0 };
        return score switch { >= 9 => QualityLevel.High, >= 5 => QualityLevel.Mid, _ => QualityLevel.Low };
    }

    /// <summary>As a float, in which 3.2 is slightly more than 3.2.</summary>
    static float GraphicsVersion(string pApi)
    {
        if (pApi.Length < 15) return 3.2f;
        return float.TryParse(pApi[..14].Replace("OpenGL ES ", "").Replace(" ", ""), CultureInfo.InvariantCulture, out var version) ? version : 0;
    }
}
