/*
 * Takes the game from launch to a stage whose course file is cut short or absent, and checks that
 * it returns to the lobby with no lesson running. The class is its own asset source: the
 * constructor resets the loop before it registers source, listener and scenes, and Dispose takes
 * them back. What is logged gathers in mLog, where file and reason must both appear.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class BrokenCourseTests : IDisposable, IAssetSource
{
    readonly List<string> mLog = [];
    readonly Action<LogLevel, string> mListener;

    public BrokenCourseTests()
    {
        Loop.Reset();
        mListener = (_, text) => mLog.Add(text);
        Log.Written += mListener;
        Assets.AddSource(this);
        foreach (var scene in (string[])["Launch", "Lobby", "Stage"]) Scenes.Register(scene, () => _ = new Node(scene + " content"));
        Scenes.Opening += _ => { if (!GameManager.main) new Node("GameManager").Add<GameManager>(); };
    }

    public void Dispose()
    {
        Log.Written -= mListener;
        Assets.RemoveSource(this);
        Loop.Reset();
    }

    IEnumerable<string> IAssetSource.Files => ["broken.course"];
    /// <summary>
    /// A real course broken off after 20,000 bytes, so it begins as a good file does. The slice
    /// throws if the file is shorter.
    /// </summary>
    byte[] IAssetSource.Read(string file) => File.ReadAllBytes(ShippedHolesTests.Files().First())[..20_000];

    /// <summary>A lesson on it is over, too.</summary>
    [Theory, InlineData("broken.course", "can't be opened", false), InlineData("missing.course", "there is no course file", true)]
    public void The_player_is_taken_back_to_the_lobby(string file, string reason, bool isLesson)
    {
        Preferences.KeepInMemory();
        Scenes.Load("Launch");
        Frames();
        GameManager.main!.ChangeScene(SceneEState.EStage);
        Frames();
        Assert.Equal("Stage", Scenes.Active);

        if (isLesson) new Node("TutorialManager").Add<TutorialManager>().Begin(TutorialManager.eTutorialType.Wind);
        // Stays inactive until File is set, since activation sets off the view's hooks. The checks
        // after it run before another frame.
        var node = new Node("map_999") { Active = false };
        var view = node.Add<CourseView>();
        new Node("Ground", node) { Layer = 9 }.Add<CourseSurface>();
        view.File = file;
        node.Active = true;
        Assert.Null(view.Course);
        Assert.False(Rays.Cast(new(new(0, 500, 200), -Vector3.UnitY), 1000, 1 << 9, out _));
        Assert.Contains(mLog, l => l.Contains(file) && l.Contains(reason));

        Frames();
        if (UIPopupComm.aOpenBox is { } box && box) box.OnClickOk();
        Frames();
        Assert.Equal(("Lobby", false), (Scenes.Active, TutorialManager._instance is { } tutorial && tutorial.IsTutorialOn()));
    }

    static void Frames()
    {
        for (int i = 0; i < 5; i++) Loop.Step(1 / 60f);
    }
}
