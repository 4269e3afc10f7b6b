namespace TeeSurge;

public enum EMainMenu { EPlay, EShop, ESocialHub, EGolfBags, EClan }

/// <summary>The lobby screen.</summary>
public partial class GolfFront : Component
{
    public static GolfFront? sMain;
    public EMainMenu mNowMenu;
    /// <summary>A page comes in, or the choice of a mode.</summary>
    public bool vStartMenuBlocked, vPlayMenuBlocked;
    [Optional] public FETopInfo? vTopInfo;
    [Optional] public LobbyCamControl? vLobbyCamControl;
    [Optional] public Node? vFakeBallTargetObj;
    /// <summary>Shown while the game finds out which holes must be downloaded.</summary>
    [Optional] public Node? vAssetBundleLoading;
    [Optional] public TutorialMask? vTutorialMask;
    [Optional] public TutorialPrompts? vPrompts;
    static GolfFront() => Loop.Resetting += () => sMain = null;

    protected override void WhenCreated() => sMain = this;

    protected override void WhenStarted()
    {
        var times = StartLogManager.instance;
        times.SetEndTime(StartLogManager.TimeType.LobbyScene);
        times.SetEndTime(StartLogManager.TimeType.Total);
        times.SendStartLog();
        UIPrefabLoader.vLastScene = "";
        StageEntry.Leave();
        TutorialHooks.Do(t =>
        {
            t.SetGolfFront(this);
            t.SendTutorialEsLog();
        });
        LocalNotificationMgr.instance.SetNotification();
        Run(CheckUnfinishedPurchase());
        if (SoundManager.main is not { } sound) return;
        sound.LoadFEBgm();
        sound.PlayFEBgm(true);
    }

    /// <summary>A hole without an opponent.</summary>
    public void OnClickPractice()
    {
        if (!GameLock.GetInstance().aIsLock) StageSettings.GetEntry().Open();
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }
}
