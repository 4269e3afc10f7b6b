using System.Runtime.CompilerServices;

namespace TeeSurge.Bench;

static class Tables
{
    /// <summary>Reads the authored tables of this source tree.</summary>
    public static void Load([CallerFilePath] string path = "")
    {
        TableSource.aFolder = Path.GetFullPath(Path.Combine(path, "../../assets/tables"));
        TableBuilder.BuildGolfTable();
    }
}
