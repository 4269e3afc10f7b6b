using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

/// <summary>The shipped tables, as any test needs them.</summary>
public static class TestTables
{
    public static readonly string Assets = Path.GetFullPath(Path.Combine(Here(), "../../../assets"));

    /// <summary>What the game loads, as it was built.</summary>
    public static readonly string Content = Path.GetFullPath(Path.Combine(Assets, "../out/content"));

    static readonly Lazy<bool> sShared = new(() =>
    {
        Load();
        LoadSold();
        return true;
    });

    /// <summary>For tests that only read the tables: they run side by side, before all that load or change some.</summary>
    public static void Share() => _ = sShared.Value;

    public static void Load()
    {
        TableSource.aAssetFolder = Assets;
        TableBuilder.BuildGolfTable();
    }

    /// <summary>What is sold by tables that the server sends.</summary>
    public static void LoadSold()
    {
        foreach (var (type, key) in GolfServerSpecPref.cSpecTypes)
            if (key.StartsWith("shop") || key.EndsWith("inappmeta") || key == "dailyrewardasset") TableBuilder.LoadServerTable(type, File.ReadAllText(Path.Combine(Assets, $"tables/server/{key}.csv")));
    }

    static string Here([CallerFilePath] string path = "") => path;
}
