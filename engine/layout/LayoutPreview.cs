namespace Engine;

/// <summary>Shows one layout on an empty canvas, and again whenever its files change.</summary>
sealed class LayoutPreview : Component
{
    const float cLookEvery = 0.5f;
    static string sPath = "";
    double mNext;
    DateTime mSeen = Newest();

    public static void Open(string path)
    {
        sPath = path;
        if (Folder is { } folder) Assets.AddSource(new EditedLayouts(folder));
        Scenes.Register("Preview", Build);
        Scenes.Load("Preview");
    }

    static void Build()
    {
        var camera = new Node("UICam") { Tag = "UICam", Position = new(0, 0, -10) }.Add<Camera>();
        camera.Orthographic = true;
        camera.Background = new(0.21f, 0.67f, 0.97f);
        new Node("Preview").Add<LayoutPreview>();
        var canvas = new Node("Canvas").Add<Canvas>();
        if (Layouts.Create(sPath, canvas.Node) is not { } root) return;
        root.Active = true;
        // What opens a popup, else what opens any panel.
        foreach (var open in (string[])["ActivePopup", "ActivateAnim"])
        {
            if (!root.Components.Any(c => Calls.Find(c.GetType(), open) != null)) continue;
            root.Send(open);
            break;
        }
    }

    protected override void EachFrame()
    {
        if (Clock.RealNow < mNext) return;
        mNext = Clock.RealNow + cLookEvery;
        if (Newest() is var newest && newest == mSeen) return;
        mSeen = newest;
        Layouts.Forget();
        Scenes.Load("Preview");
    }

    /// <summary>Where layouts are written, if the program runs beside its sources: changes there show at once, without a build.</summary>
    static string? Folder { get; } = FindFolder();

    static string? FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "assets", "layouts"))) return Path.Combine(at.FullName, "assets", "layouts");
        return null;
    }

    static DateTime Newest() => Folder == null ? default
        : Directory.EnumerateFiles(Folder, "*.xml", SearchOption.AllDirectories).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max();

    sealed class EditedLayouts(string folder) : IAssetSource
    {
        readonly FolderSource mFolder = new(folder);
        public IEnumerable<string> Files => mFolder.Files.Select(f => Layouts.cFolder + f);
        public byte[]? Read(string file) => mFolder.Read(file[Layouts.cFolder.Length..]);
    }
}
