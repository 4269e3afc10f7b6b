/*
 * Sets up the static state that the UI tests share and puts it back in Dispose. The constructor
 * needs its order: types and content must be registered before the canvases are created from a
 * layout. Derived tests then build widgets with Make, pass time with Seconds and read logged
 * errors from Logged.
 */
namespace TeeSurge.Tests;

/// <summary>The game's own layouts and managers on canvases that are operated without a window.</summary>
public abstract class UiFixture : InputFixture
{
    static readonly FolderSource sContent = new(Path.Combine((string)AppContext.GetData("ContentRoot")!, "builtin"));
    /// <summary>
    /// Read before the constructor body replaces the registry, so Dispose can restore it.
    /// </summary>
    readonly TypeRegistry mBefore = TypeRegistry.Current;
    protected List<string> Logged { get; } = [];
    protected Node PopupLayer { get; }

    protected UiFixture()
    {
        Layouts.Forget();
        TypeRegistry.Current = new();
        GameStart.AddTypes(TypeRegistry.Current);
        Assets.AddSource(sContent);
        Log.Written += Listen;
        PopupLayer = Layouts.Create("Prefab/Canvases")!.Child("Canvas_03_00(PopupLayer)")!;
    }

    void Listen(LogLevel level, string text)
    {
        // Errors only; a test that cares about warnings has to listen for itself.
        if (level == LogLevel.Error) Logged.Add(text);
    }

    public override void Dispose()
    {
        Log.Written -= Listen;
        base.Dispose();
        Assets.RemoveSource(sContent);
        TypeRegistry.Current = mBefore;
        Layouts.Forget();
    }

    /// <summary>All tables and the English texts, whatever earlier tests left of them.</summary>
    protected static void LoadTables()
    {
        TableSource.aAssetFolder = TestTables.Assets;
        GameStart.LoadTables();
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        // Must be set before Reload, which reads the texts through it. A missing text counts as
        // empty.
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
    }

    protected T Make<T>(string layout, Node? parent = null) where T : Component =>
        EngineObject.Clone(Layouts.Template(layout)!, parent ? parent : PopupLayer).Get<T>()!;

    /// <summary>
    /// Sixty frames make a second, rounded up: 0.26 gives 15.6 and so 16 frames.
    /// </summary>
    protected static void Seconds(float time) => Frames((int)MathF.Ceiling(time * 60));

    /// <summary>Taps the middle of a node.</summary>
    protected void Tap(Node node)
    {
        // The middle comes from the local area, as a node's origin need not be its centre: x -50
        // with width 100 gives 0.
        var at = Canvas.ToScreen(node, node.Rect!.Local is var area ? new(area.X + area.Width / 2, area.Y + area.Height / 2) : default);
        Tap(at.X, at.Y);
    }
}
