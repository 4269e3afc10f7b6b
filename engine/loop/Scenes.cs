namespace Engine;

/// <summary>Scene changes. They take effect in the next frame.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> sBuilders = [];
    static readonly List<SceneLoad> sAhead = [];
    static string? sWanted;

    public static string Active { get; private set; } = "";

    /// <summary>A scene is being built, which nobody sees.</summary>
    internal static bool IsOpening { get; private set; }

    /// <summary>Raised before a scene's nodes are built; what listeners make becomes part of it.</summary>
    public static event Action<string>? Opening;

    /// <summary>Raised after everything woke, before anything started.</summary>
    public static event Action<string>? Loaded;

    /// <summary>A scene made by code, for tests and tools; all others are layout files.</summary>
    public static void Register(string name, Action build) => sBuilders[name] = build;

    public static void Load(string name)
    {
        foreach (var load in sAhead) load.Dropped = true;
        sAhead.Clear();
        sWanted = name;
    }

    /// <summary>Reads a scene off the main loop; it opens once <see cref="SceneLoad.Allow"/> is set.</summary>
    public static SceneLoad LoadAhead(string name)
    {
        var load = new SceneLoad(name);
        sAhead.Add(load);
        load.Read(sBuilders.GetValueOrDefault(name));
        return load;
    }

    internal static void Change()
    {
        if (sWanted is { } name)
        {
            sWanted = null;
            Open(name, sBuilders.GetValueOrDefault(name) ?? Layouts.PrepareScene(name));
            return;
        }
        for (var i = 0; i < sAhead.Count; i++)
        {
            var load = sAhead[i];
            if (!load.Allow || load.Build is not { } build) continue;
            sAhead.RemoveAt(i);
            Open(load.Scene, build);
            load.Done = true;
            return;
        }
    }

    static void Open(string name, Action build)
    {
        Graveyard.Empty();
        SceneTree.Clear(false);
        Surroundings.Reset();
        if (Active != "") CardObject.Sweep();
        Clock.SceneLoaded();
        Active = name;
        IsOpening = true;
        Raise(Opening, name);
        Loop.Guard(build);
        IsOpening = false;
        Raise(Loaded, name);
    }

    static void Raise(Action<string>? e, string name)
    {
        if (e == null) return;
        foreach (var listener in e.GetInvocationList()) Loop.Guard((Action<string>)listener, name);
    }

    internal static void Drop(SceneLoad load) => sAhead.Remove(load);

    internal static void Reset()
    {
        Material.Global.Clear();
        Surroundings.Reset();
        sAhead.Clear();
        sBuilders.Clear();
        sWanted = null;
        Active = "";
        Opening = Loaded = null;
    }
}

/// <summary>A scene that is being read; its progress stands at 0.9 until it may open.</summary>
public sealed class SceneLoad
{
    volatile Action? mBuild;

    internal SceneLoad(string scene) => Scene = scene;

    public string Scene { get; }
    public bool Allow { get; set; } = true;
    public bool Done { get; internal set; }
    public float Progress => Done ? 1 : mBuild != null ? 0.9f : 0.3f;
    internal bool Dropped { get; set; }
    internal Action? Build => mBuild;

    public void Drop()
    {
        Dropped = true;
        Scenes.Drop(this);
    }

    internal void Read(Action? known)
    {
        if (known != null) mBuild = known;
        else Underway.Count(Task.Run(() => mBuild = Layouts.PrepareScene(Scene)));
    }
}
