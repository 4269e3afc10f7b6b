using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

/// <summary>The shipped tables, as any test needs them.</summary>
public static class TestTables
{
    public static readonly string Folder = Path.GetFullPath(Path.Combine(Here(), "../../../assets/tables"));

    public static void Load()
    {
        TableSource.aFolder = Folder;
        TableBuilder.BuildGolfTable();
    }

    static string Here([CallerFilePath] string path = "") => path;
}
