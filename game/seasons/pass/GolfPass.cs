namespace TeeSurge;

/// <summary>Shows the season pass over the lobby's Play page, or that of quests. Both are made at the first visit, and kept.</summary>
public sealed class GolfPass : Component
{
    /// <summary>Texts, from ERROR_QUEST_INVALID_SPEC on.</summary>
    static readonly string[] sQuestErrors =
    [
        "ERRCODE.ERROR_QUEST_INVALID_SPEC", "ERROR_QUEST_DAILY_POINT_ALREAY_GET", "ERROR_QUEST_DAILY_BAG_POINT_ALREAY_GET", "ERROR_QUEST_DAILY_LESS_BAG_UNLOCK_COUNT",
        "ERROR_QUEST_CREATE_ERROR", "ERROR_QUEST_GOODS_GAIN", "ERROR_QUEST_GOODS_ALREAY_GAIN",
    ];

    public Node vSurgePassMainNewPrefab = null!, vGolfPassMainPrefab = null!;

    SurgePassMain? mSurgePassMain;
    string mPage = "";
    GolfPassMain? mGolfPassMain;

    static GolfPass() => Loop.Resetting += () => sMain = null;
    public static GolfPass? sMain { get; private set; }

    public static bool IsPassShowing => IsTierPassShowing || IsQuestPassShowing;
    static bool IsTierPassShowing => sMain && sMain.mSurgePassMain is { } page && page && page.Node.ActiveInTree && page.vUIAnimControl.aActivate;
    static bool IsQuestPassShowing => sMain && sMain.mGolfPassMain is { } page && page && page.Node.ActiveInTree && page.vUIAnimControl.aActivate;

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
        if (!sMain || IsPassShowing) return;
        sMain.MakePage();
        if (sMain.mSurgePassMain is { } page && page && Enter(page.Deinit)) page.Init();
    }

    /// <summary>A season with two lines of gifts has a page of its own, and another one where no secret safe is for sale.</summary>
    void MakePage()
    {
        var pass = NewGolfPassMgr.instance;
        var wanted = pass.IsNewPassType ? "" : pass.GetSeasonId() < 2 || pass.IsActiveSecretSafe() ? "seasons/pass_first" : "seasons/pass_two";
        if (mSurgePassMain && wanted == mPage) return;
        if (mSurgePassMain) Destroy(mSurgePassMain.Node);
        mPage = wanted;
        if ((wanted == "" ? vSurgePassMainNewPrefab : Layouts.Template(wanted)) is { } template) mSurgePassMain = Clone(template, Node).Get<SurgePassMain>();
    }

    /// <summary>The page of a season of quests.</summary>
    /// <param name="pShortcut">1 or 2 opens the purchase of that pass.</param>
    public static void showGolfPassMain(int pShortcut)
    {
        if (!sMain || IsPassShowing) return;
        if (!sMain.mGolfPassMain) sMain.mGolfPassMain = Clone(sMain.vGolfPassMainPrefab, sMain.Node).Get<GolfPassMain>();
        if (sMain.mGolfPassMain is { } page && page && Enter(page.Deinit)) page.Init(pShortcut);
    }

    /// <summary>The Play page goes until the top bar leads back.</summary>
    static bool Enter(Action pLeave)
    {
        if (GolfFront.sMain is not { } front || !front || front.vMenuPlay is not { } play || !play) return false;
        return play.EnterSub(() =>
        {
            pLeave();
            play.LeaveSub();
            RefreshGolfPassUserInfo();
        });
    }

    /// <summary>A pass was bought: its page celebrates, now or when it is opened next.</summary>
    public static void ActivePassPurchase(int pPassID)
    {
        if (pPassID > 2 && IsTierPassShowing) sMain!.mSurgePassMain!.PassPurchaseEffect(pPassID > 6 ? 1 : 0);
        RefreshGolfPassUserInfo();
    }

    /// <summary>After the pass has changed: whatever shows it.</summary>
    public static void RefreshGolfPass()
    {
        if (IsTierPassShowing) sMain!.mSurgePassMain!.UpdateInfo();
        else if (IsQuestPassShowing) sMain!.mGolfPassMain!.UpdateInfo();
        RefreshGolfPassUserInfo();
    }

    public static void RefreshGolfPassUserInfo()
    {
        if (GolfFront.sMain is { } front && front && front.vMenuPlay is { } play && play && play.vUserInfo is { } panels && panels) panels.Init(false);
    }

    /// <summary>Says what was wrong with a request for the quest pass.</summary>
    public static void ShowMessageBox(ERRCODE pErrCode)
    {
        if (sQuestErrors.ElementAtOrDefault(pErrCode - ERRCODE.ERROR_QUEST_INVALID_SPEC) is { } key) UIPopupComm.MessageBox("", key);
    }
}
