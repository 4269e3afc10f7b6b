/*
 * Moves the lobby from page to page. Requests pass through StartMenu, which refuses pointless
 * ones, keeps one that comes during a change, and otherwise closes the Play page's screens and
 * runs _MenuChange. That coroutine moves bar and camera, lets the old page leave and the new one
 * enter, then serves the kept request, a jump or the search for news. _menuChanging and mNowMenu
 * tie these steps together. EachFrame runs beside them, sorting memory in quiet moments and
 * forcing the Play page when nothing else leads on.
 */
using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    readonly record struct Wish(EMainMenu Menu, EMainMenuEnableType Shows, EMainMenuJumpType Jump, bool Force, int Code);

    /// <summary>
    /// Keyed by the page's own aMenu. StartMenu registers the loader's pages anew on each request
    /// that gets that far, and TryAdd keeps the first entry.
    /// </summary>
    readonly Dictionary<EMainMenu, IMainMenu> mMainMenus = [];
    public EMainMenu mNowMenu = EMainMenu.ENone;
    bool _menuChanging;
    /// <summary>A page comes in.</summary>
    public bool vStartMenuBlocked => _menuChanging;
    /// <summary>
    /// A single slot: a later wish overwrites an earlier one. _MenuChange empties it when its own
    /// change is done.
    /// </summary>
    Wish? mNext;

    /// <summary>The search for a page where something waits is still to be done, once a visit.</summary>
    public bool aCheckUnderAlarmColor { get; set; } = true;

    public EMainMenu GetNowMenu() => mNowMenu;
    /// <summary>
    /// Only overwrites the record: no page leaves or enters, and neither bar nor camera moves.
    /// </summary>
    public void SetNowMenu(EMainMenu pMenu) => mNowMenu = pMenu;
    public bool MenuChanging() => _menuChanging;
    public bool IsCanClickPlay() => !_menuChanging && mNowMenu == EMainMenu.EPlay;

    /// <summary>A page counts once.</summary>
    public void RegistMainMenu(IMainMenu? pPage)
    {
        if (pPage is Component { } page && page) mMainMenus.TryAdd(pPage.aMenu, pPage);
    }

    /// <summary>A tap on the bottom bar.</summary>
    public void OnClickStartMenu(int pMenu)
    {
        if (!_menuChanging) StartMenu((EMainMenu)pMenu, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
    }

    /// <summary>
    /// Unlike OnClickStartMenu, which drops a tap during a change, this one leaves it to StartMenu
    /// to be kept as the next wish.
    /// </summary>
    public void OnClickStartMenu_NoCheckBlock(int pMenu) => StartMenu((EMainMenu)pMenu, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);

    /// <summary>Goes to a page. Whoever asks during a change gets his page after it; of several the last one.</summary>
    public void StartMenu(EMainMenu pMenu, EMainMenuEnableType pEnableType, EMainMenuJumpType pJumpType, bool pForce, int pCode)
    {
        if (_menuChanging)
        {
            mNext = new(pMenu, pEnableType, pJumpType, pForce, pCode);
            return;
        }
        // With the shop already open, the next check would swallow a request for a certain part of
        // it; forcing lets MenuEnable receive pEnableType.
        if (pMenu == EMainMenu.EShop && mNowMenu == EMainMenu.EShop && pEnableType != EMainMenuEnableType.ENone) pForce = true;
        // Play may be asked for again while the top bar leads back, so that its open screens get
        // closed below.
        if (mNowMenu != EMainMenu.ENone && pMenu == mNowMenu && !pForce && !(pMenu == EMainMenu.EPlay && FETopInfo.aLeadsBack)) return;
        if (UIPrefabLoader.instance is { } loader && loader)
        {
            RegistMainMenu(loader.Get_GolfBagUIRoot());
            RegistMainMenu(loader.Get_Social_Main());
            RegistMainMenu(loader.Get_Shop_Main());
            RegistMainMenu(loader.Get_Clan_Main());
        }
        // Checked before anything is closed, so an unknown page leaves the lobby as it was.
        if (!mMainMenus.TryGetValue(pMenu, out var page))
        {
            Logger.LogError("StartMenu() = not found menu :" + pMenu);
            return;
        }
        if (inactivePlaySub(pMenu)) FETopInfo.UpdatePrevClickDelegate(null);
        FETopInfo.LeaveScreens();
        Run(_MenuChange(mNowMenu, page, pEnableType, pJumpType, pCode));
    }

    IEnumerator _MenuChange(EMainMenu pOld, IMainMenu pPage, EMainMenuEnableType pEnableType, EMainMenuJumpType pJumpType, int pCode)
    {
        _menuChanging = true;
        using (GameLock.Hold("ChangeMenu", this))
        {
            var (menu, start, flight) = (pPage.aMenu, Clock.Now, 0f);
            // The first page and jumps skip the bar's animation and don't wait for the camera.
            var isAtOnce = pOld == EMainMenu.ENone || pJumpType != EMainMenuJumpType.ENone;
            if (pOld != menu)
            {
                if (vBottomButton && isAtOnce) vBottomButton.SelectMenu(menu);
                else if (vBottomButton)
                {
                    if (!aCheckUnderAlarmColor) vBottomButton.ResetAlarmMenu(menu);
                    vBottomButton.AnimateSelectMenu(pOld, menu);
                }
                // SetCamMove stands before the isAtOnce test, so the camera is sent off in either
                // case; only the waiting depends on it.
                if (vLobbyCamControl && vLobbyCamControl.SetCamMove(GetPosType(menu)) is var wait && !isAtOnce) flight = wait;
            }
            // On the first entry pOld is ENone; with no page registered under it, nothing has to
            // leave.
            if (mMainMenus.TryGetValue(pOld, out var old)) yield return Try(pOld.ToString(), pOld == menu ? old.MenuReselect() : old.MenuDisable(), cPagePatience);
            // Waits only for what is left of the flight: with 0.8 s of flight and a page gone
            // after 0.3 s, another 0.5 s; after 1 s, nothing.
            if (flight - (Clock.Now - start) is > 0 and var rest) yield return Wait.Seconds(rest);
            ChangeSong(true);
            mNowMenu = menu;
            yield return Try(menu.ToString(), pPage.MenuEnable(pEnableType, pCode, pJumpType), cPagePatience);
            while (vBottomButton && vBottomButton.AnimatingSelectMenu) yield return Wait.FrameEnd;
        }
        // Must be cleared before StartMenu is called below, which would otherwise just store the
        // wish again with no change left to serve it.
        _menuChanging = false;
        if (mNext is { } next)
        {
            mNext = null;
            StartMenu(next.Menu, next.Shows, next.Jump, next.Force, next.Code);
            yield break;
        }
        if (pJumpType is EMainMenuJumpType.ETour or EMainMenuJumpType.EChamps) JumpIntoPlay(pJumpType);
        else PointAtNews();
    }

    /// <summary>Seconds after which a page that hangs is left to itself.</summary>
    const float cPagePatience = 5;

    void PointAtNews()
    {
        // The flag is used up even if a tutorial then prevents the search. Among the other pages
        // with an alarm the lowest aAlarmSort wins: of 3 and 1, the page with 1.
        if (!aCheckUnderAlarmColor) return;
        aCheckUnderAlarmColor = false;
        if (TutorialHooks.IsAny || TrainingTutorialManager.instance.mIsTutorialOn || !vBottomButton) return;
        var news = mMainMenus.Values.OrderBy(page => page.aAlarmSort).FirstOrDefault(page => page.aMenu != mNowMenu && page.aAlarmColor);
        vBottomButton.AlarmMenu(news?.aMenu ?? EMainMenu.ENone);
    }

    const float cRest = 1.5f;
    float mRested;

    /// <summary>Seen least while a page has been open for a while and nobody touches it.</summary>
    void SortWhileResting()
    {
        // A touch, a lock or a page change starts the count anew. Undisturbed, the sorting repeats
        // about every 1.5 seconds.
        mRested = _menuChanging || Input.Touches.Count > 0 || GameLock.GetInstance().aIsLock ? 0 : mRested + Clock.RealDelta;
        if (mRested < cRest) return;
        mRested = 0;
        Host.SortMemory();
    }

    const float cLostPatience = 2;
    float mLost;

    /// <summary>Whatever has failed: a lobby that neither bar nor arrow leads on from goes back to its first page.</summary>
    protected override void EachFrame()
    {
        SortWhileResting();
        // All of this must hold for two seconds on end; one frame in which any part fails sets
        // mLost back to 0.
        var isLost = mGolfFrontStarted && !_menuChanging && vBottomUIAnimControl is { aActivate: false } && !FETopInfo.aLeadsBack && !GameLock.GetInstance().aIsLock
            && !MatchingFlow.aCurrent && !BoxRewardDirection.aIsOpen && !TutorialHooks.IsAny && !FrontPopupMgr.aShowsAnything;
        mLost = isLost ? mLost + Clock.Delta : 0;
        if (mLost < cLostPatience) return;
        mLost = 0;
        Logger.LogError($"Nothing leads on from the lobby's page {mNowMenu}");
        ShowTop(true);
        ShowBottom(true);
        // Forced, because mNowMenu may already be EPlay, and StartMenu would then return without
        // doing anything.
        StartMenu(EMainMenu.EPlay, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, true, 0);
    }

    public static LobbyCamMoveData.PosType GetPosType(EMainMenu pMenu) => pMenu switch
    {
        EMainMenu.EPlay => LobbyCamMoveData.PosType.Menu2,
        EMainMenu.EShop => LobbyCamMoveData.PosType.Menu1,
        EMainMenu.EGolfBags => LobbyCamMoveData.PosType.Menu3,
        EMainMenu.EClan => LobbyCamMoveData.PosType.Menu4,
        _ => LobbyCamMoveData.PosType.Menu0,
    };

    /// <summary>A screen of the Play page is open: its modes or its tours.</summary>
    public static bool isPlaySubActive() => UIPrefabLoader.instance is { } loader && loader
        && (loader.Peek_ModeSelect() is { } modes && modes && modes.Node.Active
            || loader.Peek_NewTourSelect() is { } tours && tours && tours.Node.Active
            || loader.Peek_Championship() is { IsShowing: true });

    /// <summary>Closes them; says whether one was open.</summary>
    public static bool inactivePlaySub(EMainMenu pMenu)
    {
        if (!isPlaySubActive() || UIPrefabLoader.instance is not { } loader) return false;
        if (loader.Peek_ModeSelect() is { } modes && modes) modes.InActiveSelectMode(pMenu);
        if (loader.Peek_NewTourSelect() is { } tours && tours) tours.InActiveSelectMode(pMenu);
        if (loader.Peek_Championship() is { IsShowing: true } champs) champs.GetBackToMainLobby();
        return true;
    }

    /// <summary>From the Play page into tours or championship.</summary>
    void JumpIntoPlay(EMainMenuJumpType pJumpType)
    {
        Logger.Log($"JumpIntoPlay: {pJumpType}");
        if (vMenuPlay) vMenuPlay.OpenModes(pJumpType);
    }

    public void JumpToCommunity(float pWait)
    {
        // During a change IsCanClickPlay is false, so the request becomes a wish. On this way
        // pWait isn't used.
        if (IsCanClickPlay() && !FETopInfo.aLeadsBack) Run(OpenPlays(pWait));
        else StartMenu(EMainMenu.EPlay, EMainMenuEnableType.ENone, EMainMenuJumpType.ECommunity, false, 0);
    }

    /// <summary>From the page where they lie nothing has to change first.</summary>
    IEnumerator OpenPlays(float pWait)
    {
        // The lock covers only the wait and is released before the click. The page is looked up
        // afterwards, as it may have gone meanwhile.
        using (GameLock.Hold("JumpToCommunity", this)) yield return Wait.Seconds(pWait);
        if (vMenuPlay && vMenuPlay.vCommunity) vMenuPlay.vCommunity.OnClickCommunity();
    }

    public void OnClickMenuConstruction()
    {
        if (!GameLock.GetInstance().aIsLock) UIPopupComm.MessageBox("", "Common_ComingSoon");
    }

    public void OnClickOptionButton() => FrontPopupMgr.ShowOptionPopup();
}
