using System.Collections;

namespace TeeSurge;

/// <summary>On entering the lobby: the next step of a new player, or the reward for the lesson on wind, or its offer.</summary>
public sealed class TutorialPrompts : Component
{
    const float cDelay = 0.5f;
    const int cFirstTour = 1;

    public MenuPlay vPlay = null!;
    public Node vFirstMatch = null!;
    /// <summary>What a new player can't use yet.</summary>
    [Optional] public List<Node> vRest = [];
    bool mPrompts;

    bool mIsEntered;

    /// <summary>Once in each visit.</summary>
    public void Enter()
    {
        if (mIsEntered) return;
        mIsEntered = true;
        Run(Begin());
    }

    IEnumerator Begin()
    {
        var newcomer = TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.PVP, true) ? tutorial : null;
        if (newcomer)
        {
            vFirstMatch.Active = true;
            foreach (var node in vRest) node.Active = false;
        }
        yield return Wait.Seconds(cDelay);
        while (GameLock.GetInstance().aIsLock) yield return null;
        if (newcomer)
        {
            FirstMatch(newcomer);
            yield break;
        }
        TutorialHooks.Do(t => t.StartLobby());
        if (!TutorialHooks.IsAny) StartMenuPlayFlow();
    }

    /// <summary>Who has just learned to play meets an opponent at once. If none comes, the player is free.</summary>
    void FirstMatch(TutorialManager pTutorial)
    {
        pTutorial.OnStartPvP();
        pTutorial.TutorialPhase(TutorialManager.eTutorialPhase.PVPMatching, null);
        if (!vPlay.StartMatch(cFirstTour, Skip)) Skip();

        void Skip()
        {
            if (pTutorial) pTutorial.SkipAllTutorials(true);
        }
    }

    /// <summary>Once in each visit.</summary>
    public void StartMenuPlayFlow()
    {
        if (mPrompts) return;
        mPrompts = true;
        Run(Prompt());
    }

    /// <summary>Who has played a match finds the day's welcome gift without looking for it.</summary>
    static IEnumerator Welcome()
    {
        var user = GameUserData.main;
        if (TutorialHooks.IsAny || !user.IsOpenWelcomeEventPopup() || user.aProfile?.aAccumRecord is not { aTotalGames: > 0 }) yield break;
        while (GameLock.GetInstance().aIsLock || UIPopupComm.aOpenBox is { } box && box) yield return null;
        // He may have gone to play or to another page meanwhile.
        if (GolfFront.sMain is not { } front || !front || !front.IsCanClickPlay() || GolfQuest.IsTropyQuestShowing() || FrontPopupMgr.aIsOpen) yield break;
        var isClosed = false;
        var popup = FrontPopupMgr.ShowWelcomeEventPopup(() => isClosed = true);
        while (popup && !isClosed) yield return null;
    }

    static IEnumerator Prompt()
    {
        yield return Welcome();
        if (TutorialHooks.IsAny || GameUserData.main.aProfile?.aUserInfo is not { aTutorialReward: < 1 } user) yield break;
        // The size of the reward comes with the lobby's news.
        if (GameUserData.main.aTutorialRewardAmount == 0 && GameNetworkManager.sMain is { } network && network)
        {
            var told = false;
            network.vHttpClient.RequestLobbyInfo(1, 0, LocalizingTable.get.aLanguage, 0, (_, _) => told = true);
            while (!told) yield return null;
        }
        while (GameLock.GetInstance().aIsLock || UIPopupComm.aOpenBox is { } box && box) yield return null;
        var wind = GameUserData.main.aWindTutorialData;
        wind.mIsOnOff = SubMenuCheck.ContentCheck(ContentControlSpec.E_CONTENT.WIND_TUTORIAL);
        if (wind.GetIsDoneWindTutorial() >= 1)
        {
            if (wind.mIsDoneRewardPopup) yield break;
            wind.mIsDoneRewardPopup = true;
            FrontPopupMgr.ShowTutorialWindRewardPopup();
        }
        else if (wind.mIsOnOff && wind.GetIsDoneFirstOffer() < 1) FrontPopupMgr.ShowTutorialWindPopup();
    }

    /// <summary>The lobby's way to the lessons.</summary>
    public void OnClickLessons() => FrontPopupMgr.ShowOptionTutorialPopup(null);
}
