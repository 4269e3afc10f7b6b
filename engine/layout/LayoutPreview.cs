using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(Engine.LayoutPreview))]

namespace Engine;

/// <summary>Shows one layout, and again whenever its files change.</summary>
public sealed class LayoutPreview : Component
{
    /// <summary>A scene file may say what stands around the layout, which then goes into its node "Preview".</summary>
    const string cScene = "Preview";
    const float cLookEvery = 0.5f;
    static string sPath = "";
    double mNext;
    DateTime mSeen = Newest();

    internal static void Open(string path)
    {
        sPath = path;
        if (Folder is { } folder) Assets.AddSource(new EditedLayouts(folder));
        Scenes.Register(cScene, Build);
        Scenes.Load(cScene);
    }

    static void Build()
    {
        if (Layouts.Markup($"scenes/{cScene}") != null) Layouts.PrepareScene(cScene)();
        var holder = Node.Find(cScene) ?? MakeCanvas();
        holder.Add<LayoutPreview>();
        if (Layouts.Create(sPath, holder) is not { } root) return;
        root.Active = true;
        Show(root);
    }

    static Node MakeCanvas()
    {
        var camera = new Node("UICam") { Tag = "UICam", Position = new(0, 0, -10) }.Add<Camera>();
        camera.Orthographic = true;
        camera.Background = new(0.21f, 0.67f, 0.97f);
        return new Node(cScene).Add<Canvas>().Node;
    }

    /// <summary>Opens a screen as the program would: with data of its own making if it knows some, else as a popup or as any panel.</summary>
    public static void Show(Node screen)
    {
        foreach (var open in (string[])["Sample", "ActivePopup", "ActivateAnim"])
        {
            if (!screen.Components.Any(c => Calls.Find(c.GetType(), open) != null)) continue;
            screen.Send(open);
            break;
        }
    }

    /// <summary>Called by the runtime once it has taken over edited code.</summary>
    internal static void UpdateApplication(Type[]? _) => Loop.Post(() =>
    {
        if (Scenes.Active == cScene) Reopen();
    });

    static void Reopen()
    {
        Layouts.Forget();
        Scenes.Load(cScene);
    }

    protected override void EachFrame()
    {
        if (Clock.RealNow < mNext) return;
        mNext = Clock.RealNow + cLookEvery;
        if (Newest() is var newest && newest == mSeen) return;
        mSeen = newest;
        Reopen();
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
