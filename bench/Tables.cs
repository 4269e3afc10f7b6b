using System.Runtime.CompilerServices;

namespace TeeSurge.Bench;

static class Tables
{
    /// <summary>Reads the authored tables of this source tree.</summary>
    public static void Load([CallerFilePath] string path = "")
    {
        TableSource.aAssetFolder = Path.GetFullPath(Path.Combine(path, "../../assets"));
        TableBuilder.BuildGolfTable();
    }
}
