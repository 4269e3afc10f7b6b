namespace TeeSurge.Tests;

/// <summary>A computer that slept for weeks wakes with the game still open.</summary>
[Collection("Loop")]
public sealed class LongVisitTests : VisitFixture
{
    /// <summary>The game knows the events of some weeks only. It says that it loads new ones, and waits until that was read.</summary>
    [Theory, InlineData(10, false, "ModeSelect_Restart"), InlineData(25, true, "Clan_Restart_Popup_Desc")]
    public void WhereEventsAreMissingItLoadsThemAnew(int days, bool onTheClansPage, string told)
    {
        JoinClan();
        Sleep(days * 86_400.0);
        Pass(1);
        var front = GolfFront.sMain!;
        if (onTheClansPage) front.OnClickStartMenu((int)EMainMenu.EClan);
        else Node.FindAny<MenuPlay>()!.OpenModes(EMainMenuJumpType.ENone);
        Await(() => UIPopupComm.aOpenBox);
        Pass(2);
        Assert.Equal(("Lobby", Words.Of(told)), (Scenes.Active, UIPopupComm.aOpenBox!.vText!.Value));
        UIPopupComm.aOpenBox.OnClickOk();
        Await(() => !front && GolfFront.sMain);
        Assert.False(EventSpecTable.get.aIsOutdated);
    }

    /// <summary>Whoever is in the middle of something ends it first.</summary>
    [Theory, InlineData(20, true), InlineData(0.01, false)]
    public void AfterANightTheGameStartsWithTheNewDay(double hours, bool starts)
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => GolfFront.IsStarted() && MenuPlay.IsHere);
        var front = GolfFront.sMain!;
        UIPopupComm.MessageBox("", "ModeSelect_Restart");
        Pass(1);
        Sleep(hours * 3600);
        Loop.Tell(Hook.Paused, true);
        Loop.Tell(Hook.Paused, false);
        Pass(5);
        Assert.True(front);
        UIPopupComm.aOpenBox!.OnClickOk();
        Pass(5);
        Assert.Equal(starts, !front);
        if (starts) Await(() => GolfFront.IsStarted() && MenuPlay.IsHere);
    }

    /// <summary>The guide to the training comes only once.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void TheNewDayWaitsForAGuideAndForTheOpenProfile(bool isGuide)
    {
        EnterLobby();
        var front = GolfFront.sMain!;
        if (isGuide)
        {
            GameUserData.main.aUserTourDic[2] = 0;
            Assert.True(TrainingTutorialManager.instance.CheckTutorialStart());
        }
        else PlayerProfilePopupMgr.ShowPlayerProfile(GameUserData.main.aProfile);
        Pass(1);
        Sleep(20 * 3600);
        Loop.Tell(Hook.Paused, true);
        Loop.Tell(Hook.Paused, false);
        Pass(5);
        Assert.True(front);
        if (isGuide) Node.FindAny<UITrainingTutorial>()!.End();
        else PlayerProfilePopupMgr.PopupClose();
        Await(() => !front && GolfFront.IsStarted() && MenuPlay.IsHere);
    }

    /// <summary>Hints and arrows wait for its end.</summary>
    [Fact]
    public void AGuideEndsWithItsLobby()
    {
        EnterLobby();
        var front = GolfFront.sMain!;
        GameUserData.main.aUserTourDic[2] = 0;
        Assert.True(TrainingTutorialManager.instance.CheckTutorialStart());
        HttpClient.ReturnToLoading();
        Await(() => !front);
        Assert.False(TrainingTutorialManager.instance.mIsTutorialOn);
    }
}
