using System.Collections;

namespace TeeSurge;

/// <summary>The championship's page: who may enter chooses his division, who is in sees where he stands. It leads back where it was opened.</summary>
public partial class ChampionShipMain : Component, IPlayPromotionEventListener
{
    const string cBack = "GotoMenu", cClickPlay = "ChampsProgressRank_ClickPlay";

    public UIAnimControl vUIAnimControl = null!;
    /// <summary>Active while the screen is shown.</summary>
    public Node vContent = null!;
    public ChampionShipBG vBG = null!;
    public ChampionShipEntry vEntry = null!;
    public ChampionShipProgress vProgress = null!;
    [Optional] public Image? vIcon;
    [Optional] public Text? vName;

    Action? mBack;
    bool mIsShowing, mClosingChamps;

    /// <summary>The rules were shown.</summary>
    internal bool mShowTutorial { get; set; }

    static GameChampsData Champs => GameUserData.main.aChampsData;

    public string aListenerName => "ChampionShipMain";
    public IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.CHAMS_FEE];
    public bool IsShowing => mIsShowing && vContent.Active;

    /// <summary>The player was on his way to the next hole when he left: the choice of modes leads him back here once.</summary>
    public static bool TakeReturn()
    {
        var store = MemPlayerPrefs.instance;
        var isDue = store.GetInt64(cClickPlay) is not 0 and var golfer && golfer == GameUserData.main.aGSN;
        store.SetInt64(cClickPlay, 0);
        return isDue;
    }

    protected override void WhenStarted()
    {
        vProgress.vContentRank.aPlayDelegate = OnPlayChampionShip;
        Hear(ChampsManager.instance.Changed, Refresh);
    }

    /// <param name="pJumpToChamps">From a best play: the hole's popup opens again.</param>
    /// <param name="pBack">Runs when the page is left.</param>
    public void PlayAnim(bool pJumpToChamps, Action pBack)
    {
        (mBack, mClosingChamps, mIsShowing) = (pBack, false, true);
        Node.Active = vContent.Active = true;
        if (GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.AddListener(this);
        vUIAnimControl.ActivateAnim();
        FETopInfo.UpdatePrevClickDelegate(OnClickBackBtn);
        Init();
        if (pJumpToChamps) Run(vProgress.vContentRank.ShowChampsPlayPopup());
    }

    void Refresh()
    {
        if (IsShowing && !mClosingChamps) Init();
    }

    /// <summary>Fills the page with what is true now.</summary>
    public void Init()
    {
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        current.CalculateRoundSession();
        if (ChampionShipAssetSpecTable.get.GetSpec(current.aId) is { } asset)
        {
            if (vIcon && AssetBundleMgr.get.LoadImg(asset.aTitle, AssetBundleMgr.IMG_CATEGORY.CHAMPS) is { } title) vIcon.Sprite = title;
            if (vName) vName.Value = Words.Of(asset.aChampsName);
        }
        SetChampionshipEnter(MayEnter(current));
        if (Champs.aDivision != 0 || current.aRound != ChampsClock.cQualifying || mShowTutorial) return;
        mShowTutorial = true;
        FrontPopupMgr.ShowChampsTutorialPopup();
    }

    /// <summary>Who has lost a qualifying session may try the next one.</summary>
    internal static bool MayEnter(GMEventChampionShip pEvent) =>
        pEvent.aRound == ChampsClock.cQualifying && (Champs.aDivision == 0 || Champs.aCalResult == (int)CHAMPS_RESULT.FAIL);

    public void SetChampionshipEnter(bool pActiveEntry)
    {
        vEntry.Node.Active = pActiveEntry;
        vProgress.Node.Active = !pActiveEntry;
        if (pActiveEntry) vEntry.InitEntry();
        else
        {
            vBG.ChangeBG(Math.Max(1, Champs.aDivision));
            vProgress.Init();
        }
    }

    /// <summary>A hole that opens at the end of its round isn't interrupted.</summary>
    protected override void EachFrame()
    {
        if (!IsShowing || mClosingChamps || MatchingFlow.aCurrent) return;
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current || current.aRound != 0 && current.GetRoundRemainTime() <= 0) SetReturnTourMode();
    }

    /// <summary>The stage is over while somebody looks at it.</summary>
    public void SetReturnTourMode()
    {
        if (!IsShowing) return;
        mClosingChamps = true;
        Champs.mServerOpen = Champs.mEventActive = false;
        CloseAllPopups();
        if (!UIPopupComm.MessageBox("", "Championship_RoundOver_PopupMsg", pOKCallback: _ => GotoSelectTour(), pCancelCallback: _ => GotoSelectTour())) GotoSelectTour();
    }

    public void GotoSelectTour()
    {
        if (!IsShowing) return;
        CloseAllPopups();
        Leave();
    }

    public void OnClickBackBtn()
    {
        using var hold = GameLock.Hold(cBack, this);
        if (hold == null) return;
        hold.Dispose();
        GotoSelectTour();
    }

    void Leave()
    {
        Close();
        var back = mBack;
        mBack = null;
        back?.Invoke();
    }

    /// <summary>Another page of the lobby comes.</summary>
    public void GetBackToMainLobby()
    {
        if (!IsShowing) return;
        CloseAllPopups();
        Close();
        mBack = null;
        FETopInfo.UpdatePrevClickDelegate(null);
        if (GolfFront.sMain is { } front && front) front.ShowBottom(true);
    }

    void Close()
    {
        if (GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.ClearListener(aListenerName);
        vUIAnimControl.DeactivateAnim();
        (mIsShowing, mClosingChamps) = (false, false);
        Run(SwitchOff());
    }

    IEnumerator SwitchOff()
    {
        yield return Wait.Seconds(vUIAnimControl.deactivateDuration + 0.1f);
        if (!mIsShowing) vContent.Active = false;
    }

    public void CloseAllPopups()
    {
        if (!IsShowing) return;
        vProgress.vContentRank.ClosePopupPlayHole();
        FrontPopupMgr.CloseChampsPopups();
    }

    /// <summary>Finds the way onto the hole that its popup has shown.</summary>
    public void OnPlayChampionShip()
    {
        // So close to the end of a round the server begins no hole.
        if (EventSpecTable.get.GetActiveChampionShipEvent() is { } current && ChampsClock.IsCounting(current, TimeUtil.UtcNow))
        {
            FrontPopupMgr.PeekChampsPlayPopup()?.TryAgain();
            UIPopupComm.MessageBox("", "Championship_Popup_CalMsg");
            return;
        }
        if (UIPrefabLoader.instance is not { } loader || !loader || loader.Get_SilentMatching() is not { } matching) return;
        MemPlayerPrefs.instance.SetInt64(cClickPlay, GameUserData.main.aGSN); // another one may play here next
        if (GameManager.main is { } game && game) game.SetChampsSingleFlag(true);
        matching.ActiveMatching(() =>
        {
            MemPlayerPrefs.instance.SetInt64(cClickPlay, 0);
            if (GameManager.main is { } manager && manager) manager.SetChampsSingleFlag(false);
            FrontPopupMgr.PeekChampsPlayPopup()?.TryAgain();
        });
    }

    public void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        if (vEntry.Node.ActiveInTree) vEntry.ShowFee();
    }

    public void OnClickHelp() => FrontPopupMgr.ShowChampsTutorialPopup();

    /// <summary>Other golfers' pictures have come.</summary>
    public void UpdateProfileImages() => vProgress.vContentRank.vRankList.UpdateList();
}

/// <summary>The page's ground, in the colours of a division.</summary>
public sealed class ChampionShipBG : Component
{
    /// <summary>One for each division.</summary>
    public List<Node> vGrounds = [];

    public void ChangeBG(int pDivision)
    {
        for (var i = 0; i < vGrounds.Count; i++) vGrounds[i].Active = i == pDivision - 1;
    }
}

/// <summary>A division's emblem and its cup.</summary>
public sealed class ChampionShipIcon : Component
{
    [Optional] public Image? vIcon, vCup;
    [Optional] public Text? vDivision;

    public void Init(int pDivision)
    {
        if (vIcon) vIcon.Sprite = Assets.Load<Sprite>($"championship_icon_{pDivision:D2}");
        if (vCup) vCup.Sprite = Assets.Load<Sprite>($"cup_{pDivision}");
        if (!vDivision) return;
        if (LeagueOf(pDivision) is { } league) GolfRanking.SetDivisionName(vDivision, league);
        vDivision.Value = Words.Of(GetKey(pDivision));
    }

    /// <summary>The league on the same level, whose colour the division's name has.</summary>
    public static GolfLeagueSpec? LeagueOf(int pDivision) => GolfLeagueSpecTable.get.GetSpec((int)ChampionShipAssetSpecTable.ConvertDivision((ChampionShipAssetSpecTable.EDivision)pDivision));

    /// <summary>The key of a division's name.</summary>
    public static string GetKey(int pDivision) => "Championship_Division_" + pDivision switch { 2 => "Pro", 3 => "Expert", 4 => "Master", _ => "Rookie" };
}
