namespace TeeSurge;

/// <summary>Shows the season pass over the lobby's Play page. Made at the first visit, and kept.</summary>
public sealed class GolfPass : Component
{
    public Node vSurgePassMainNewPrefab = null!;

    SurgePassMain? mSurgePassMain;

    static GolfPass() => Loop.Resetting += () => sMain = null;
    public static GolfPass? sMain { get; private set; }

    public static bool IsPassShowing => sMain && sMain.mSurgePassMain is { } page && page && page.Node.ActiveInTree && page.vUIAnimControl.aActivate;

    protected override void WhenCreated() => sMain = this;

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    /// <summary>On a new day the pass is asked for first, as other tiers are open.</summary>
    public static void ShowGolfPassMain() => WhileSeasonRuns(() =>
    {
        var pass = NewGolfPassMgr.instance;
        if (!pass.IsDayOver()) showSurgePassMain();
        else pass.RequestRefresh(isDone =>
        {
            if (isDone) showSurgePassMain();
        });
    });

    /// <summary>Goes on, unless the season has ended: then the player is told, and finds the next one.</summary>
    public static void WhileSeasonRuns(Action pGo) => NewGolfPassMgr.instance.CheckSeasonOver(true, isOver =>
    {
        if (!isOver)
        {
            pGo();
            return;
        }
        if (IsPassShowing) FETopInfo.ForceClickPrev();
        RefreshGolfPass();
    });

    public static void showSurgePassMain()
    {
        if (!sMain || IsPassShowing || GolfFront.sMain is not { } front || !front || front.vMenuPlay is not { } play || !play) return;
        if (!sMain.mSurgePassMain) sMain.mSurgePassMain = Clone(sMain.vSurgePassMainNewPrefab, sMain.Node).Get<SurgePassMain>();
        if (sMain.mSurgePassMain is not { } page || !page) return;
        play.SetActiveBanner(false);
        play.EnterSub(() =>
        {
            page.Deinit();
            play.LeaveSub();
            play.SetActiveBanner(true);
            RefreshGolfPassUserInfo();
        });
        page.Init();
    }

    /// <summary>A pass was bought: its page celebrates, now or when it is opened next.</summary>
    public static void ActivePassPurchase(int pPassID)
    {
        if (IsPassShowing) sMain!.mSurgePassMain!.PassPurchaseEffect(pPassID > 6 ? 1 : 0);
        RefreshGolfPassUserInfo();
    }

    /// <summary>After the pass has changed: whatever shows it.</summary>
    public static void RefreshGolfPass()
    {
        if (IsPassShowing) sMain!.mSurgePassMain!.UpdateInfo();
        RefreshGolfPassUserInfo();
    }

    public static void RefreshGolfPassUserInfo()
    {
        if (GolfFront.sMain is { } front && front && front.vMenuPlay is { } play && play && play.vUserInfo is { } panels && panels) panels.Init(false);
    }
}
