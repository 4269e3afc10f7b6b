using System.Globalization;

namespace TeeSurge;

/// <summary>Knows from the content server which versions of the game may start.</summary>
public partial class MaintenanceChecker : SingletonMono<MaintenanceChecker>
{
    /// <summary>The version that is in the stores.</summary>
    public string aAppVersionStr { get; protected set; } = "";

    /// <summary>A version of three numbers as one; 0 for any other form.</summary>
    public static int GetVersion(string strVersion)
    {
        if (strVersion.Split('.') is not { Length: 3 } parts) return 0;
        var sum = 0;
        foreach (var part in parts) sum = sum * 100 + int.Parse(part, CultureInfo.InvariantCulture);
        return sum;
    }
}
