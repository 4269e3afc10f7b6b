using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using static TeeSurge.TutorialManager;

namespace TeeSurge.Tests;

[Collection("Loop")]
public class FirstGameTests
{
    internal static string Script(string name, [CallerFilePath] string path = "") => File.ReadAllText(Path.Combine(Path.GetDirectoryName(path)!, name));

    [Fact, Trait("Category", "Window"), Trait("Category", "Slow")]
    public void ANewPlayerGetsToTheCupInSpiteOfMisses() => WindowRun.Script(Script("first_game.txt"), "--tutorial", "--seed", "1").Good();

    [Fact, Trait("Category", "Window"), Trait("Category", "Slow")]
    public void TheWindLessonForgivesABadAimAPullAndARelease() => WindowRun.Script(Script("wind_lesson.txt"), "--tutorial", "wind", "--seed", "1").Good();

    /// <summary>What a new player does until the window is closed, step after step.</summary>
    static readonly string[] sSteps =
    [
        "wait StartButton 60\nwait 1",
        "tap StartButton\nwait TutorialStartButton",
        "tap TutorialStartButton\nwait 2.5\nexpect Text text \"Drag the white ring into the golden one.\"",
        "drag 623,1161 758,1255 0.6\nwait 1\nexpect Text text \"Great aim! Now tap Take shot.\"",
        "tap 540,110\nwait 1.2\nexpect Text text \"Press the ball and pull it down.\"",
        "drag 540,730 540,40 1.2\nwait 2",
        "wait 10.5\nexpect Text text \"On the green! Pull until the line reaches the cup.\"",
        "drag 540,730 540,120 2\nwait 4\nexpect Text text \"In the hole! You're ready for a real match.\"",
    ];

    /// <summary>Each start begins the lesson again until the ball was holed; all of them are the same player's.</summary>
    [Fact, Trait("Category", "Window"), Trait("Category", "Slow")]
    public void TheWindowMayBeClosedAtEveryStep()
    {
        var data = Directory.CreateTempSubdirectory("tee-surge-window-").FullName;
        string[] options = ["--data", data, "--port", TeeSurge.Server.LocalServer.FreePort().ToString()];
        for (var steps = 1; steps <= sSteps.Length; steps++) WindowRun.Script(string.Join('\n', sSteps.Take(steps)), options).Good();
        WindowRun.Script("wait GolfFront 60\nwait 1\nexpect Coins shown", options).Good();
        using (SqliteConnection database = new($"Data Source={Path.Combine(data, "server.db")};Mode=ReadOnly;Pooling=false"))
        {
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = "SELECT count(*) FROM player";
            Assert.Equal(1L, command.ExecuteScalar());
        }
        Directory.Delete(data, true);
    }

    static TutorialManager Started()
    {
        Loop.Reset();
        Preferences.Set("KvTutorialType", 0);
        var manager = new Node("TutorialManager").Add<TutorialManager>();
        Loop.Step(0.02f);
        return manager;
    }

    [Fact]
    public void TheLastRequestOfAFrameCountsAndNoneOnlyCallsItOff()
    {
        var manager = Started();
        manager.TutorialPhase(eTutorialPhase.Shot01, null);
        manager.TutorialPhase(eTutorialPhase.Shot02, null);
        Loop.Step(0.02f);
        Assert.True(manager.IsTutorialPhase(eTutorialPhase.Shot02));

        manager.TutorialManulStartPhase(eTutorialPhase.Shot01, 0.2f, null);
        Loop.Step(0.02f);
        manager.TutorialPhase(eTutorialPhase.None, null);
        for (var i = 0; i < 20; i++) Loop.Step(0.02f);
        Assert.True(manager.IsTutorialPhase(eTutorialPhase.Shot02));
        Loop.Reset();
    }

    /// <summary>A lobby that has no bag to point at lets the player go.</summary>
    [Fact]
    public void AfterTheFirstMatchTheLobbyEndsTheChain()
    {
        var before = (GameConfig.get.aOnline, GameConfig.get.aGolferCount);
        var manager = Started();
        manager.EndPVP(); // a match before its turn changes nothing
        manager.EndGame();
        manager.StartLobby();
        Assert.True(manager.IsTutorialOn(eTutorialType.PVP, true));
        manager.EndPVP();
        Assert.True(manager.IsTutorialOn(eTutorialType.Lobby, true));
        manager.StartLobby();
        Assert.False(manager.IsTutorialOn());

        manager.AgainGameTutorial();
        Assert.True(manager.IsTutorialOn(eTutorialType.Game, false) && !manager.IsFirstTutorial());
        manager.EndGame();
        Assert.False(manager.IsTutorialOn()); // a replay never begins the chain again
        Preferences.Set("KvTutorialType", 0);
        (GameConfig.get.aOnline, GameConfig.get.aGolferCount) = before;
        Loop.Reset();
    }

    /// <summary>The first game is repeated until it was finished; whoever restarts later has seen enough.</summary>
    [Fact]
    public void TheChainSurvivesNoRestart()
    {
        var before = (GameConfig.get.aOnline, GameConfig.get.aGolferCount);
        var manager = Started();
        Assert.True(manager.IsFirstTutorial() && manager.IsTutorialOn(eTutorialType.Game, false));
        manager.EndGame();
        Assert.True(manager.IsTutorialOn(eTutorialType.PVP, true) && !manager.IsFirstTutorial());
        Assert.Equal((1, 2), (GameConfig.get.aOnline, GameConfig.get.aGolferCount));

        EngineObject.DestroyNow(manager.Node);
        manager = new Node("TutorialManager").Add<TutorialManager>();
        Loop.Step(0.02f);
        Assert.False(manager.IsTutorialOn());
        Preferences.Set("KvTutorialType", 0);
        (GameConfig.get.aOnline, GameConfig.get.aGolferCount) = before;
        Loop.Reset();
    }
}
