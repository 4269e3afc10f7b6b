using System.Collections;

namespace TeeSurge;

/// <summary>The lobby: its entry, its pages, its music.</summary>
public partial class GolfFront : Component
{
    public static GolfFront? sMain;
    static GolfFront() => Loop.Resetting += () => (sMain, mGolfFrontStarted) = (null, false);

    [Optional] public MenuPlay? vMenuPlay;
    [Optional] public FETopInfo? vTopInfo;
    [Optional] public FEBottomButton? vBottomButton;
    [Optional] public UIAnimControl? vTopUIAnimControl, vBottomUIAnimControl;
    [Optional] public LobbyCamControl? vLobbyCamControl;
    [Optional] public NewPopup_LoadingToolTip? vNewPopupLoadingToolTip;
    [Optional] public TutorialMask? vTutorialMask;
    /// <summary>Covers the lobby while it is built, after a start.</summary>
    [Optional] public Node? vLaunchBG;
    /// <summary>Where balls fly to.</summary>
    [Optional] public Node? vFakeBallTargetObj;
    /// <summary>A copy of the bar of pages, which comes in for them over screens that have none.</summary>
    [Optional] public FEBottomButton? vFakeBottomButton;
    [Optional] public UIAnimControl? vFakeBottomUIAnimControl;
    /// <summary>Shown while requests wait.</summary>
    [Optional] public Node? vNetworkLoad;
    /// <summary>Shown while the game finds out which holes must be downloaded.</summary>
    [Optional] public Node? vAssetBundleLoading;

    /// <summary>The choice of a mode comes in.</summary>
    public bool vPlayMenuBlocked;
    static bool mGolfFrontStarted;

    [Living]
    public static GolfFront? GetInstance() => sMain ? sMain : null;
    /// <summary>The entry is over.</summary>
    public static bool IsStarted() => mGolfFrontStarted;
    public Node? aGolfInvenTrans => vFakeBallTargetObj;

    protected override void WhenCreated()
    {
        sMain = this;
        mGolfFrontStarted = false;
        BackButtonStackManager.instance.SetBlocked(true);
        var isLaunch = UIPrefabLoader.vLastScene == "Launch";
        vLaunchBG.Show(isLaunch);
        if (isLaunch) CommunityLogic.Forget();
        if (!isLaunch && UIPrefabLoader.vLastScene != "" && vNewPopupLoadingToolTip) vNewPopupLoadingToolTip.Cover();
        UIPrefabLoader.vLastScene = "";
        StageEntry.Leave();
        if (!GameNetworkManager.sMain && GameUserData.main.aProfile == null) GameUserData.main.CreateDummyData();
    }

    protected override void WhenStarted()
    {
        NewPopup_LoadingToolTip.SetToolTipKey();
        TutorialHooks.Do(t =>
        {
            t.SetGolfFront(this);
            t.SendTutorialEsLog();
        });
        if (vMenuPlay)
        {
            RegistMainMenu(vMenuPlay);
            vMenuPlay.Node.Active = false;
        }
        FetchPictures();
        Run(StartGolfFront());
        BackButtonStackManager.instance.SetBlocked(false);
        var times = StartLogManager.instance;
        times.SetEndTime(StartLogManager.TimeType.LobbyScene);
        times.SetEndTime(StartLogManager.TimeType.Total);
        times.SendStartLog();
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) (sMain, mGolfFrontStarted) = (null, false);
    }

    /// <summary>The pictures of the first page are read while the cover still lies over it; otherwise its first frame waits for all of them.</summary>
    void FetchPictures()
    {
        foreach (var part in (Component?[])[vMenuPlay, vTopInfo, vBottomButton])
            if (part)
                foreach (var image in part.Node.AllBelow<Image>(true))
                    if (image.Sprite) _ = image.Sprite.Texture;
    }

    public void ShowBottom(bool pShown)
    {
        if (!vBottomUIAnimControl || vBottomUIAnimControl.aActivate == pShown) return;
        if (pShown) vBottomUIAnimControl.ActivateAnim();
        else vBottomUIAnimControl.DeactivateAnim();
    }

    /// <summary>Balls fly to the bags: if their button isn't there, it comes in, and leaves with the last ball.</summary>
    internal Node? ShowWhereBallsGo(ref Action? pEndAction)
    {
        if (vBottomUIAnimControl is not { aActivate: false } || !vFakeBottomButton) return vFakeBallTargetObj;
        StartFakeBottomButton(true);
        pEndAction += () => { if (this) StartFakeBottomButton(false); };
        return vFakeBottomButton.vUnderButton[(int)EMainMenu.EGolfBags].Node;
    }

    public void StartFakeBottomButton(bool pActive)
    {
        if (!vFakeBottomButton || !vFakeBottomUIAnimControl) return;
        if (!pActive)
        {
            vFakeBottomUIAnimControl.DeactivateAnim();
            return;
        }
        vFakeBottomButton.Node.Active = true;
        vFakeBottomButton.FakeSelectMenu(EMainMenu.EGolfBags);
        if (!vFakeBottomUIAnimControl.aActivate) vFakeBottomUIAnimControl.ActivateAnim();
    }

    public void ShowTop(bool pShown)
    {
        if (!vTopUIAnimControl || vTopUIAnimControl.aActivate == pShown) return;
        if (pShown) vTopUIAnimControl.ActivateAnim();
        else vTopUIAnimControl.DeactivateAnim();
    }
}
