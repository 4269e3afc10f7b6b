/*
 * Runs the game manager through scene changes by stepping the loop by hand, and checks which scene
 * is active and whether the global lock has been let go. Three small scenes are registered for
 * each test, and a handler on Scenes.Opening creates the manager when there is none yet. A change
 * takes several frames, so each assertion follows a fixed number of steps. Loop, log and scenes
 * are static, hence the clean-up in Dispose.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class SceneSwitchTests : IDisposable
{
    readonly List<string> mLog = [];
    readonly Action<LogLevel, string> mListener;

    public SceneSwitchTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        mListener = (_, text) => mLog.Add(text);
        Log.Written += mListener;
        foreach (var scene in (string[])["Launch", "Lobby", "Stage"])
            Scenes.Register(scene, () => new Node(scene + " content").Add<GolfLoading>());
    }

    public void Dispose()
    {
        Log.Written -= mListener;
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Loop.Step(1 / 60f);
    }

    [Fact]
    public void TheLockIsFreeAfterEverySwitch()
    {
        Scenes.Opening += _ => { if (!GameManager.main) new Node("GameManager").Add<GameManager>(); };
        Scenes.Load("Launch");
        Frames(3);
        var game = GameManager.main!;
        Assert.Equal(SceneEState.ELoading, game.aSceneManager.aCurrentState!.aState);
        // The list names the front and loading states twice running, because changing to the scene
        // that is already active must release the lock as well.
        foreach (var (target, scene) in ((SceneEState, string)[])
            [
                (SceneEState.EFront, "Lobby"), (SceneEState.EStage, "Stage"), (SceneEState.EFront, "Lobby"),
                (SceneEState.EFront, "Lobby"), (SceneEState.ELoading, "Launch"), (SceneEState.ELoading, "Launch"),
            ])
        {
            game.ChangeScene(target);
            // The lock is taken within the call, before a frame has run; only the frames after it
            // set it free.
            Assert.True(GameLock.GetInstance().aIsLock);
            Frames(4);
            Assert.Equal(scene, Scenes.Active);
            Assert.False(GameLock.GetInstance().aIsLock);
            // The manager has to outlive the scenes: a second one made on opening would fail here.
            Assert.Same(game, GameManager.main);
        }
        // This state leaves the active scene as it is, yet the lock must still come free.
        game.ChangeScene(SceneEState.EMatching);
        Frames(2);
        Assert.False(GameLock.GetInstance().aIsLock);
        Assert.Equal("Launch", Scenes.Active);

        // Two in one frame follow each other.
        game.ChangeScene(SceneEState.EFront);
        // The first change still holds the lock, so this one logs a failed attempt but is not
        // lost. It runs afterwards, which PREV_SCENE shows by naming Lobby and not Launch.
        game.ChangeScene(SceneEState.EStage);
        Frames(5);
        Assert.Equal("Stage", Scenes.Active);
        Assert.Contains(mLog, l => l.Contains("GetLock Failed: current lock: GameManager"));
        Assert.Equal("Lobby", MemPlayerPrefs.instance.GetString("PREV_SCENE"));
    }

    [Fact]
    public void AnEarlyLoadServesOnlyItsOwnScene()
    {
        Scenes.Opening += _ => { if (!GameManager.main) new Node("GameManager").Add<GameManager>(); };
        Scenes.Load("Launch");
        Frames(3);
        var game = GameManager.main!;
        // Loading ahead must not open the stage by itself, nor may the change to the front below
        // pick up what was loaded for the stage.
        game.PreLoadScene(SceneEState.EStage);
        Frames(3);
        Assert.Equal("Launch", Scenes.Active);
        game.ChangeScene(SceneEState.EFront);
        Frames(4);
        Assert.Equal("Lobby", Scenes.Active);
    }

    /// <summary>
    /// Dots are removed without padding, so 2.10.5 becomes 2105. Text that is no number gives a
    /// fixed fallback.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", 123), InlineData("2.10.5", 2105), InlineData("beta", 2017041200)]
    public void VersionsLoseTheirDots(string version, int number)
    {
        var before = Host.Version;
        Host.Version = version;
        Assert.Equal(number, GameManager.aApplicationVersion);
        Host.Version = before;
    }
}
