/*
 * Gives the screens over the Play page a common way in and out. A subclass calls ComeIn to show
 * itself and GoOut to leave; in between it is registered for promotions under aListenerName and
 * its OnClickBackBtn serves the top bar. Leaving plays an animation first and switches the node
 * off a moment later, so the two methods share mHide.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A screen over the Play page. The lobby's camera flies on behind it, and it hears of promotions while it is there.</summary>
public abstract class PlaySub : Component, IPlayPromotionEventListener
{
    const float cFade = 0.12f;

    public UIAnimControl vUIAnimControl = null!;
    public DownloadCompleteNotice vDownloadNotice = null!;

    Routine? mHide;

    public MenuPlay? vMenuPlay { get; protected set; }
    public bool aIsActive => vUIAnimControl.aActivate;

    public abstract string aListenerName { get; }
    public abstract IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; }
    public abstract void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired);
    public abstract void OnClickBackBtn();

    protected void ComeIn()
    {
        // A switch-off still pending from GoOut would otherwise hide the screen within 0.12
        // seconds of its return.
        Stop(mHide);
        Node.Active = true;
        vUIAnimControl.ActivateAnim();
        FETopInfo.UpdatePrevClickDelegate(OnClickBackBtn);
        if (GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.AddListener(this);
        vDownloadNotice.CheckDownloadNotice(aListenerName);
    }

    protected void GoOut()
    {
        if (GameManager.main is { aGamePlayPromotionEvent: { } watcher } && watcher) watcher.ClearListener(aListenerName);
        vUIAnimControl.DeactivateAnim();
        Stop(mHide);
        // The node stays on for the fade, since switching it off at once would cut the animation
        // short.
        mHide = Run(SwitchOff());
    }

    IEnumerator SwitchOff()
    {
        yield return Wait.Seconds(cFade);
        Node.Active = false;
    }

    protected static void Fly(LobbyCamMoveData.PosType pPlace)
    {
        if (GolfFront.sMain is { vLobbyCamControl: { } camera } && camera) camera.SetCamMove(pPlace);
    }

    /// <summary>A page of the bottom bar comes.</summary>
    public void InActiveSelectMode(EMainMenu pMenu)
    {
        if (!aIsActive) return;
        GoOut();
        if (pMenu == EMainMenu.EPlay) Fly(LobbyCamMoveData.PosType.Menu2);
        if (GolfFront.sMain is { } front && front) front.ShowBottom(true);
    }

    /// <summary>A card's course has come. The next tap on it leads there.</summary>
    public void DownloadCompleteAction()
    {
        vDownloadNotice.Init(aListenerName);
        // A hidden screen only records the notice; ComeIn checks it at the next showing.
        if (aIsActive) vDownloadNotice.CheckDownloadNotice(aListenerName);
    }
}
