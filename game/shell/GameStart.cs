using System.Reflection;

namespace TeeSurge;

/// <summary>What must be there before the first scene.</summary>
public static class GameStart
{
    static readonly Assembly[] sAssemblies = [typeof(Logger).Assembly, typeof(GameStart).Assembly];
    static bool sCompiles;
    static readonly string[] sGameScenes = ["Lobby", "Stage", "MapDownload", "Preview", "Screens"];

    public static void Prepare()
    {
        AddTypes(TypeRegistry.Current);
        Scenes.Opening += BringManagers;
        Scenes.Opening += CompileAhead;
    }

    /// <summary>The classes that layouts name.</summary>
    internal static void AddTypes(TypeRegistry pRegistry)
    {
        foreach (var assembly in sAssemblies) pRegistry.Add(assembly, nameof(TeeSurge));
        pRegistry.Add(typeof(GameStart).Assembly, $"{nameof(TeeSurge)}.{nameof(ClanChatSystem)}");
    }

    /// <summary>While the hole loads and is introduced, or its first turn would jerk.</summary>
    static void CompileAhead(string pScene)
    {
        if (pScene != "Stage" || sCompiles) return;
        sCompiles = true;
        Ahead.Compile([typeof(Loop).Assembly, .. sAssemblies]);
    }

    /// <summary>The loading screen brings the managers along; a scene that is opened past it lacks them.</summary>
    static void BringManagers(string pScene)
    {
        if (!sGameScenes.Contains(pScene) || GameManager.main) return;
        LoadTables();
        Layouts.Create("Prefab/Managers");
        if (pScene == "Preview")
        {
            Samples.Player();
            Samples.HolePictures();
        }
        if (StageSettings.aTutorial) new Node("TutorialManager").Add<TutorialManager>();
    }

    /// <summary>An event without a server is played by the rows that it would send.</summary>
    internal static void LoadServerTables(string pAssets)
    {
        foreach (var (type, key) in GolfServerSpecPref.cSpecTypes)
            if (type != GolfServerSpecPref.SpecType.EVENT && Path.Combine(pAssets, "tables/server", key + ".csv") is var file && File.Exists(file))
                TableBuilder.LoadServerTable(type, File.ReadAllText(file));
    }

    /// <summary>What the boot would have loaded: the languages that there are, then all tables and texts.</summary>
    internal static void LoadTables()
    {
        const string texts = "localizingtable_";
        if (TableSource.aAssetFolder is { } folder)
            foreach (var file in Directory.EnumerateFiles(Path.Combine(folder, "texts"), texts + "*.csv"))
                LocalizingTable.AddAssetLanguage(Path.GetFileNameWithoutExtension(file)[texts.Length..]);
        TableBuilder.BuildGolfTable();
        if (StageEntry.aCurrent is { aMode: AttemptMode, aOnline: false } && TableSource.aAssetFolder is { } assets) LoadServerTables(assets);
    }
}
