using System.Collections;

namespace TeeSurge;

/// <summary>What the result screens of all modes share: how they open, whose holes they show, and the one way out.</summary>
public abstract class MatchResultScreen : Component, IUIMatchResultBase
{
    const float cPostAfter = 1;

    public UIAnimControl vAnimControl = null!;

    /// <summary>Everything has been told, and its buttons are there.</summary>
    protected bool aEndAnimate { get; set; }
    /// <summary>The first way out wins: whatever else is pressed or agreed later comes too late.</summary>
    protected bool aIsLeaving { get; private set; }
    protected List<GolfHole> aGolfHoles { get; } = [];
    [Living] protected ViewGolfHole? aView => aGolfTour is { } tour && tour && tour.aView is { } view && view ? view : null;

    public bool aInit { get; set; }
    public GolfTour? aGolfTour { get; set; }

    public virtual void SetActive(bool pActive)
    {
        if (pActive == GetActiveSelf()) return;
        if (pActive)
        {
            vAnimControl.SetClearAnimState(true);
            vAnimControl.ActivateAnim();
            return;
        }
        aInit = false;
        vAnimControl.DeactivateAnim();
    }

    public bool GetActiveSelf() => vAnimControl && vAnimControl.aActivate;
    public void SetInit(bool pInit) => aInit = pInit;
    public void PlaySound(bool pDraw) => Sounds.Play(pDraw ? "BE_result_draw" : "BE_result");

    public virtual void SetGolfHole(GolfHole pGolfHole)
    {
        aGolfTour = pGolfHole.aGolfTour;
        aGolfHoles.RemoveAll(h => h.aGolfTour != pGolfHole.aGolfTour || h.aGolfer.aIndex == pGolfHole.aGolfer.aIndex);
        aGolfHoles.Add(pGolfHole);
    }

    public abstract IEnumerator Init(GolfMapSpec? pMap, GolfTourSpec? pTour, ChampionShipAssetSpec? pAsset, GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo,
                                     bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage);

    public virtual IEnumerator LeavingOther() { yield break; }
    public virtual IEnumerator RecvRematch(bool pAgreed) { yield break; }
    public virtual void OnRecvEmoticon(int pIndex, int pCode) { }
    public virtual void RefuseRematch() { }

    /// <summary>The first step of every presentation. False while somebody only looks at one course after the other.</summary>
    protected bool Open()
    {
        (aInit, aEndAnimate, aIsLeaving) = (true, false, false);
        if (aView is not { vStageTester: { aViewMode: true } tester }) return true;
        tester.IncrementMap();
        return false;
    }

    /// <summary>Says why there is no staying; its button leads to the lobby.</summary>
    protected void Ask(string pTitle, string pText, string pButton)
    {
        if (!UIPopupComm.MessageBox("", pText, pOKCallback: _ => OnClickReturnToLobby(), pTitle: Words.Of(pTitle), pButtonText: Words.Of(pButton))) OnClickReturnToLobby();
    }

    protected void Post(IGolfMessage pMessage)
    {
        if (aGolfTour is { } tour && tour) tour.OnRecvMsg(pMessage);
    }

    /// <summary>Gives whoever watches a second to see what was pressed.</summary>
    protected IEnumerator SendMessage(IGolfMessage pMessage)
    {
        yield return Wait.Seconds(cPostAfter);
        Post(pMessage);
    }

    /// <summary>False when somebody is on the way already.</summary>
    protected bool BeginLeaving()
    {
        if (aIsLeaving) return false;
        aIsLeaving = true;
        if (aView is { } view) view.vUIEmoticonButton.ShowButton(false);
        return true;
    }

    /// <summary>The golfer goes to the lobby.</summary>
    protected virtual void WhenLeaving() { }

    public void OnClickReturnToLobby()
    {
        if (aIsLeaving || GameLock.Hold(Node.Name, this) == null) return;
        BeginLeaving();
        WhenLeaving();
        aView?.SetDestroyAsset();
        Run(ReturnToLobby());
    }

    IEnumerator ReturnToLobby()
    {
        yield return null;
        if (aView is { vLoadingToolTip: { } tip } && tip)
        {
            tip.Node.Active = true;
            tip.StartIn();
            yield return Wait.Until(() => !tip || tip.aEndFreeAnim);
        }
        yield return SendMessage(new ReturnToFrontMsg());
    }
}
