using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    public enum Winnings { Keep, Forget, Show }

    /// <summary>What the lobby opens with. No page: another one is asked for already.</summary>
    public readonly record struct FirstPage(EMainMenu Menu, EMainMenuJumpType Jump, Winnings Winnings, bool HasMessage);

    /// <summary>Seconds for all services together, for the store among them, for the course, and for a flow of which nothing is seen.</summary>
    const float cServicePatience = 10, cStorePatience = 4, cFlowPatience = 5, cCoursePatience = 1;
    const float cBeforeShop = 1;

    const string cGotoGemShop = "GotoGemShop";

    /// <summary>Runs a step of the entry. It may fail or fall silent: the lobby opens all the same.</summary>
    /// <param name="pCut">What is given up ends; otherwise it goes on by itself.</param>
    IEnumerator Try(string pName, IEnumerator pSteps, Func<bool> pGiveUp, bool pCut = false)
    {
        var step = Run(pSteps);
        while (!step.Ended && !pGiveUp()) yield return null;
        if (step.Ended) yield break;
        Logger.LogError($"The lobby goes on without {pName}");
        if (pCut) step.Stop();
    }

    IEnumerator Try(string pName, IEnumerator pSteps, float pPatience)
    {
        var end = Clock.SteadyNow + pPatience;
        return Try(pName, pSteps, () => Clock.SteadyNow > end);
    }

    /// <summary>A flow is given up when nothing of it has been on the screen for a while.</summary>
    IEnumerator TryFlow(string pName, IEnumerator pFlow)
    {
        var seen = Clock.SteadyNow;
        return Try(pName, pFlow, () =>
        {
            if (FrontPopupMgr.aShowsAnything || BoxRewardDirection.aIsOpen || UIPopupComm.aOpenBox || GameLock.GetInstance().aIsLock) seen = Clock.SteadyNow;
            return Clock.SteadyNow - seen > cFlowPatience;
        }, true);
    }

    public IEnumerator StartGolfFront()
    {
        LoadBGM();
        var services = Clock.SteadyNow + cServicePatience;
        var store = Clock.SteadyNow + cStorePatience;
        bool IsLate() => Clock.SteadyNow > services;
        // Between two who want another match nothing else comes first. The versus page opens under the cover.
        var isRematch = GameManager.main is { aPlayMode: E_PLAY_MODE.EREMATCH };
        if (!isRematch) yield return Try("open purchases", CheckUnfinishedPurchase(), () => IsLate() || mConsumed == 0 && Clock.SteadyNow > store);
        yield return Try("its news", ProcessLobbyInfo(), IsLate);
        if (!isRematch) yield return Try("missed video rewards", CheckRewardedViedeo(), IsLate);
        GameUserData.main.aClanMatchPlayHole = 0;
        if (!isRematch) yield return Try("its flows", CheckFrontFlow(), IsLate);
        if (isRematch) OpenFirstPage();
        else if (LobbyCourse.sMain is { } course && course) yield return Try("its course", course.WaitForCourse(), cCoursePatience);
        if (UIPrefabLoader.instance is { } all && all) MakeScreens(all);
        // Nothing is seen yet; from a match a whole course was left behind.
        if (IsFromStage) Host.TidyMemory();
        else Host.SortMemory();
        yield return Try("its intro", playIntro(), cPagePatience);
        Hear(Quiet.Changed, HearQuiet);
        // Nothing covers the message that says so.
        if (GameNetworkManager.sMain is { aIsReplaced: true }) yield break;
        yield return ShowFlows();
        if (!isRematch) ShowTop(true);
        if (!isRematch) ShowBottom(true);
        if (vBottomButton) vBottomButton.UpdateDot();
        if (GameManager.main is { } game && game) game.SetInteruptedPlay(false);
        if (SoundManager.main is { } sound) sound.PlayOnlyOne_Login();
        if (!isRematch) OpenFirstPage();
        if (GameNetworkManager.sMain is { } network && network) network.vHttpClient.BindNetworkLoad(vNetworkLoad);
        LocalNotificationMgr.instance.SetNotification();
        mGolfFrontStarted = true;
        if (!isRematch) TellOfLastSeason();
        Run(PrepareShop());
    }

    /// <summary>Behind the cover, since each of them would hold the picture up when it opens.</summary>
    static void MakeScreens(UIPrefabLoader pAll)
    {
        pAll.Get_Social_Main();
        pAll.Get_Shop_Main();
        if (pAll.Get_Clan_Main() is { } clan && GameUserData.main.aIsInClan && EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) != null) clan.PrepareBattle();
        if (pAll.Get_Community_Main() is { } plays) plays.vCommRecommendList.Prepare();
        if (EventSpecTable.get.GetActiveChampionShipEvent() != null) pAll.Get_Championship();
    }

    /// <summary>The shop fills itself while the first page rests, so that neither of them waits for the other.</summary>
    IEnumerator PrepareShop()
    {
        while (MenuChanging()) yield return null;
        yield return Wait.Seconds(cBeforeShop);
        if (UIPrefabLoader.instance is { } loader && loader && loader.Get_Shop_Main() is { } shop && shop) yield return shop.ColdInit();
    }

    /// <summary>The cover goes, and the camera flies down to the tee.</summary>
    IEnumerator playIntro()
    {
        yield return Wait.Step;
        if (vLaunchBG && vLaunchBG.Active) Sounds.Play("FE_efx_intro");
        if (vLobbyCamControl && vLobbyCamControl.Node.Active) vLobbyCamControl.SetCamMove(LobbyCamMoveData.PosType.Menu2);
        vLaunchBG.Show(false);
        if (vNewPopupLoadingToolTip is { } cover && cover && cover.aIsIn)
        {
            cover.StartOut();
            yield return Wait.Step;
            while (cover && !cover.aEndFreeAnim) yield return null;
        }
        Logger.LogWithRealTime("The lobby is uncovered");
        if (MatchingFlow.aCurrent != null) yield break;
        StartMainBGM();
        StartFrontAMB();
    }

    static bool IsFromStage => MemPlayerPrefs.instance.GetString(GameSceneManager.cPrevScene) == "Stage";

    void OpenFirstPage()
    {
        if (!vMenuPlay) return;
        var store = MemPlayerPrefs.instance;
        var toGems = store.GetInt(cGotoGemShop) != 0;
        store.SetInt(cGotoGemShop, 0);
        var (mode, isReplay, replay) = GameManager.main is { } game && game
            ? (game.aPlayMode, game.aPlayType == E_PLAY_TYPE.ERECORD_PLAY || CommunityPlayMgr.instance.vLastPlayType == E_PLAY_TYPE.ERECORD_PLAY, game.aReplayType)
            : (E_PLAY_MODE.ENORMAL, false, E_REPLAY_TYPE.ESOCIALHUB);
        var first = ChooseFirst(IsFromStage, mode, isReplay, replay, CommunityLogic.NeedToJumpToCommunity(), !TutorialHooks.IsAny && ModeSelectTour.aHasNewTour, toGems);
        TakeWinnings(first.Winnings);
        if (first.Jump != EMainMenuJumpType.ECommunity) CommunityLogic.ClearRecommendReason();
        if (first.Jump == EMainMenuJumpType.ENone) CommunityLogic.vTourOpenMsg.Clear();
        if (first.Menu != EMainMenu.ENone) StartMenu(first.Menu, EMainMenuEnableType.ENone, first.Jump, false, 0);
        if (toGems && first.Jump != EMainMenuJumpType.ETour) StartMenu(EMainMenu.EShop, EMainMenuEnableType.EShopMenuGems, EMainMenuJumpType.ENone, false, 0);
    }

    /// <param name="pFromStage">The player comes from a hole.</param>
    /// <param name="pIsReplay">It was a recorded play.</param>
    /// <param name="pWantsCommunity">The match's result led there.</param>
    /// <param name="pHasNewTour">The match opened a tour.</param>
    public static FirstPage ChooseFirst(bool pFromStage, E_PLAY_MODE pMode, bool pIsReplay, E_REPLAY_TYPE pReplay, bool pWantsCommunity, bool pHasNewTour, bool pToGems)
    {
        var isRematch = pMode == E_PLAY_MODE.EREMATCH;
        if (!pFromStage || isRematch) return new(pToGems ? EMainMenu.ENone : EMainMenu.EPlay, EMainMenuJumpType.ENone, Winnings.Keep, !isRematch);
        var wasReplay = pMode == E_PLAY_MODE.ENORMAL && pIsReplay;
        if (pWantsCommunity || wasReplay && pReplay == E_REPLAY_TYPE.ECOMMUNITY) return new(EMainMenu.EPlay, EMainMenuJumpType.ECommunity, Winnings.Forget, false);
        if (wasReplay && pReplay == E_REPLAY_TYPE.ECHAMPS) return new(EMainMenu.EPlay, EMainMenuJumpType.EChamps, Winnings.Forget, false);
        if (pHasNewTour) return new(EMainMenu.EPlay, EMainMenuJumpType.ETour, Winnings.Forget, false);
        return new(EMainMenu.EPlay, EMainMenuJumpType.ENone, Winnings.Show, true);
    }

    /// <summary>What the last match brought goes into the purse, seen or unseen.</summary>
    internal static void TakeWinnings(Winnings pHow)
    {
        if (pHow == Winnings.Show) ShowWinnings();
        if (pHow != Winnings.Keep) ForgetWinnings();
    }

    static void ShowWinnings()
    {
        var user = GameUserData.main;
        Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.COIN, (int)user.aTempCoin);
        Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.GEM, (int)user.aTempGem);
        if (user.aTempBall is { Code: > 0, Count: > 0 } ball) Rewards.FlyBalls(ball.Count, ball.Code);
    }

    static void ForgetWinnings()
    {
        var user = GameUserData.main;
        user.ResetTempCoin();
        user.ResetTempGem();
        user.ResetTempBall();
        FETopInfo.UpdateUserInfo();
    }
}
