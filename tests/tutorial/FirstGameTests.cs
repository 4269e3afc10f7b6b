using static TeeSurge.TutorialManager;

namespace TeeSurge.Tests;

[Collection("Loop")]
public class FirstGameTests
{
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

    /// <summary>After an account was deleted the first game begins without the loading screen, which makes them ready else.</summary>
    [Fact]
    public void VideosAreReadyAfterADeletedAccount()
    {
        var manager = Started();
        GameAdMobMgr.instance.ReleaseAds();
        Assert.True(manager.StartGame());
        Assert.True(GameAdMobMgr.instance.IsLoadedVideo());
        manager.EndGame();
        Preferences.Set("KvTutorialType", 0);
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

    /// <summary>The first game is repeated until it was finished, and so is the guide to the first bag; whoever restarts in between has seen enough.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterARestartOnlyTheFirstBagIsLeft(bool isMatchOver)
    {
        var before = (GameConfig.get.aOnline, GameConfig.get.aGolferCount);
        var manager = Started();
        Assert.True(manager.IsFirstTutorial() && manager.IsTutorialOn(eTutorialType.Game, false));
        manager.EndGame();
        Assert.True(manager.IsTutorialOn(eTutorialType.PVP, true) && !manager.IsFirstTutorial());
        Assert.Equal((1, 2), (GameConfig.get.aOnline, GameConfig.get.aGolferCount));

        if (isMatchOver) manager.EndPVP();
        EngineObject.DestroyNow(manager.Node);
        manager = new Node("TutorialManager").Add<TutorialManager>();
        Loop.Step(0.02f);
        Assert.Equal((isMatchOver, isMatchOver), (manager.IsTutorialOn(), manager.IsTutorialOn(eTutorialType.Lobby, true)));
        Preferences.Set("KvTutorialType", 0);
        (GameConfig.get.aOnline, GameConfig.get.aGolferCount) = before;
        Loop.Reset();
    }
}
