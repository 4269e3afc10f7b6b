/*
 * Turns a released back key into a click on one button. BackButtonManager components join a list
 * through PushMgr and leave it through PopMgr; EachFrame looks for the key, and peekTop picks
 * among the listed ones that are visible. Nothing is closed here directly: that is up to the
 * handler of the clicked button.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The back key closes the top popup, leaves a screen, or asks whether to quit.</summary>
public sealed class BackButtonStackManager : MonoSingleton<BackButtonStackManager>
{
    const string cTag = "!!! BackButtonStackManager";
    const int cLayer = 100;
    const float cNoScale = 1e-10f;

    /// <summary>Keeps the key from doing anything until it is disposed of, or its owner has gone.</summary>
    sealed class Block(List<Block> pAll, Component pOwner) : IDisposable
    {
        public void Dispose()
        {
            pOwner.Forget(this);
            pAll.Remove(this);
        }
    }

    readonly List<BackButtonManager> mMgrList = [];
    readonly List<Block> mBlocks = [];
    bool mBlocked;

    public static void Init()
    {
        _ = instance;
        Logger.Log($"{cTag} init");
    }

    /// <summary>For scenes, which follow one another. What comes up within them holds a block of its own.</summary>
    public void SetBlocked(bool pBlocked) => mBlocked = pBlocked;
    internal bool aIsBlocked => mBlocked || mBlocks.Count > 0;

    public IDisposable Hold(Component pOwner)
    {
        Block block = new(mBlocks, pOwner);
        mBlocks.Add(block);
        pOwner.Keep(block);
        return block;
    }

    public void PushMgr(BackButtonManager pMgr)
    {
        // Without a button there is nothing for Click to raise, so such a manager would only cover
        // the ones beneath it.
        if (!pMgr.Node.Get<BaseButton>() && !pMgr.Node.Get<Button>()) return;
        // A manager pushed again moves to the end and counts as the newest. Listed twice, it would
        // also count twice in countMgr, and the quit question would not come.
        mMgrList.RemoveAll(m => ReferenceEquals(m, pMgr));
        mMgrList.Add(pMgr);
        Logger.Log($"{cTag} push: name = {pMgr.Node.Name}");
    }

    public void PopMgr(BackButtonManager pMgr)
    {
        if (mMgrList.RemoveAll(m => ReferenceEquals(m, pMgr)) > 0) Logger.Log($"{cTag} pop: name = {pMgr.Node.Name}");
    }

    internal bool HasMgr(BackButtonManager pMgr) => mMgrList.Contains(pMgr);

    /// <summary>
    /// The whole chain of parents counts: an inactive node, a disabled canvas or a scale shorter
    /// than 0.00001 (1e-10 squared) hides the button, though it is still on the list.
    /// </summary>
    static bool isVisible(BackButtonManager pMgr)
    {
        if (!pMgr) return false;
        for (var node = pMgr.Node; node is not null; node = node.Parent)
            if (!node.Active || node.LocalScale.LengthSquared() < cNoScale || node.Get<Canvas>() is { Enabled: false }) return false;
        return true;
    }

    public int countMgr() => mMgrList.Count(isVisible);

    /// <summary>
    /// Popups go before everything else, by list index plus 100 times vPopupSort: index 2 with sort
    /// 1 gives 102 and beats index 7 with sort 0. On a tie the later one wins. With no visible
    /// popup it is the last visible manager, or null.
    /// </summary>
    BackButtonManager? peekTop()
    {
        BackButtonManager? top = null, last = null;
        for (var i = 0; i < mMgrList.Count; i++)
        {
            var mgr = mMgrList[i];
            if (!isVisible(mgr)) continue;
            last = mgr;
            if (!mgr.vPopup) continue;
            mgr.vStackIndex = i + mgr.vPopupSort * cLayer;
            if (top is null || mgr.vStackIndex >= top.vStackIndex) top = mgr;
        }
        return top ? top : last;
    }

    protected override void EachFrame()
    {
        if (!Input.Up(Key.Escape) || aIsBlocked || GuideMask.aIsOpen || GameLock.GetInstance().aIsLock) return;
        var top = peekTop();
        if (TutorialHooks.TakesKeys && top is not { vInLessons: true }) return;
        if (top is null)
        {
            Logger.Log($"{cTag} has nothing to peek");
            return;
        }
        if (top is { vPopup: true, aIsSeen: false }) return;
        Logger.Log($"{cTag}: object name = {PathOf(top.Node)}");
        // The root asks only while it is the one visible manager; with others on the list, or on
        // another page, its button is clicked as usual.
        if (top.vQuitCheck && countMgr() == 1 && IsPlayPage())
        {
            UIPopupComm.AskToQuit(() => GameManager.main!.QuitApp());
            return;
        }
        Click(top, true);
    }

    static bool IsPlayPage() => MemPlayerPrefs.instance.GetString(GameSceneManager.cCurrentScene) == "Lobby"
        && GolfFront.sMain is { mNowMenu: EMainMenu.EPlay };

    static string PathOf(Node pNode) => pNode.Parent is { } parent ? $"{pNode.Name}/{PathOf(parent)}" : pNode.Name;

    static void Click(BackButtonManager pTop, bool pIsLogged)
    {
        var (kind, click) = pTop.Node.Get<BaseButton>() is { } own ? ("BaseButton", own.onClickEvent)
            : pTop.Node.Get<Button>() is { } plain ? ("Button", plain.Clicked) : ("no", null);
        if (pIsLogged) Logger.Log($"{cTag} has {kind} component: name = {pTop.Node.Name}");
        if (click == null) return;
        click.Raise();
        if (pIsLogged) Logger.Log($"{cTag} {kind}.{(kind == "Button" ? "onClick" : "onClickEvent")}.Invoke() called: name = {pTop.Node.Name}");
    }

    /// <summary>Closes one thing after the other, down to the screen.</summary>
    public void AllClose() => Run(Closing());

    IEnumerator Closing()
    {
        // The top is looked up afresh a frame after each click, when the handler has had its turn.
        // Blocks and aIsSeen don't count here; the walk ends at a vQuitCheck manager or when
        // nothing is visible.
        while (peekTop() is { vQuitCheck: false } top)
        {
            Click(top, false);
            yield return null;
        }
    }
}
