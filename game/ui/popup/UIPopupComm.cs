/*
 * Builds, fills and closes message boxes. MessageBox closes the box that sInst points to, clones a
 * layout through Make, hands over the callbacks and lets Init open the box and fill its texts. The
 * click methods end in Answer, which lets go of sInst, starts the closing and only then calls
 * back; DeActive finishes the closing a moment later. mOpened and mIsClosing decide whether an
 * answer counts.
 */
using System.Collections;

namespace TeeSurge;

public enum UIPopupState { OK, CANCEL, THIRD, END }
public delegate void onClickCallback(UIPopupState pState);

/// <summary>The message box: every question, notice and error. One is open at a time, and each gives one answer.</summary>
public partial class UIPopupComm : Component
{
    const string cTemplate = "Prefab/NewPopup/N_Popup_SmallBase_Comm";
    const string cTitle = "AnimRoot/BG/TOP/Text_Notices", cButton = "AnimRoot/BG/N_Popup_Btn_Blue/AnimRoot/Text",
        cThirdButton = "AnimRoot/BG/N_Popup_Btn_Red/AnimRoot/Text", cCaution = "AnimRoot/BG/Icon_Notices";
    const float cDepth = -280, cCloseDelay = 0.1f, cOpening = 0.25f;
    const int cMostTitle = 40, cMostButton = 20, cMostMessage = 500;

    [Optional] public Text? vText, vCenterText;
    [State] public bool vAutoDestroy;
    [Optional] public UIAnimControl? vUIAnimControl;
    [Optional] public Text? vTitle, vButtonText, vThirdButtonText;
    [Optional] public Image? vCautionIcon;
    public onClickCallback? okCallbackButton, cancelCallbackButton, thirdCallbackButton;

    static UIPopupComm? sInst;
    bool mIsClosing;
    /// <summary>
    /// The time from which cOpening is counted. It is double.MaxValue while the box is being built,
    /// so its age is far below zero and taps are dropped.
    /// </summary>
    double mOpened;

    static UIPopupComm() => Loop.Resetting += () => sInst = null;

    public Animator? aAnimator { get; private set; }
    public static UIPopupComm? aOpenBox => sInst;

    /// <param name="pKey">A text key that takes the place of the message.</param>
    /// <param name="pSilentClosePrevPopup">An open box closes without giving its answer.</param>
    public static UIPopupComm? MessageBox(string pMessage, string? pKey = null, UIPopupState pState = UIPopupState.OK, Node? pParentUI = null,
        onClickCallback? pOKCallback = null, onClickCallback? pCancelCallback = null, onClickCallback? pThirdCallback = null,
        string pTitle = "", string pButtonText = "", bool pSilentClosePrevPopup = false, string pPrefabPath = "", string pThirdButtonText = "")
    {
        // The second test is for a box that was destroyed while the field still pointed to it.
        if (sInst is { } open && open)
        {
            if (pSilentClosePrevPopup) open.ClosePopupWithoutCallback();
            else
            {
                // With 0 the box's age is the whole reading of the clock, so a box opened 0.1
                // seconds ago still takes this cancel. Otherwise Answer would ignore it, and it
                // would stay open beside the new one.
                open.mOpened = 0;
                open.OnClickClose();
            }
        }
        // The previous box has been told to close by now, so null means that no new question was
        // put and none of the callbacks passed in will run.
        if (Make(pPrefabPath == "" ? cTemplate : pPrefabPath, pParentUI) is not { } box) return null;
        sInst = box;
        box.SetDelegateFunction(pOKCallback, pCancelCallback, pThirdCallback);
        box.Init(pKey != null ? Words.Of(pKey) : pMessage, pTitle, pButtonText, pThirdButtonText);
        return box;
    }

    /// <summary>A box that is neither filled nor the open one yet.</summary>
    protected static UIPopupComm? Make(string pLayout, Node? pParentUI = null)
    {
        if (Layouts.Template(pLayout) is not { } template)
        {
            Logger.LogError("common popup resource is null!");
            return null;
        }
        var node = Clone(template, pParentUI ? pParentUI : FrontPopupMgr.aLayer);
        (node.LocalScale, node.LocalRotation) = (Vector3.One, Quaternion.Identity);
        node.LocalPosition = new(0, 0, cDepth);
        if (node.Get<UIPopupComm>() is not { } box)
        {
            Logger.LogError("common popup GetComponent is null!");
            // The clone is in the tree already and would stay there with no box to close it.
            Destroy(node);
            return null;
        }
        box.vAutoDestroy = true;
        return box;
    }

    protected override void WhenCreated()
    {
        aAnimator = Node.Get<Animator>();
        if (!vText) Logger.LogError("vText is empty - " + this);
        vTitle = Find<Text>(cTitle, false);
        vButtonText = Find<Text>(cButton, true);
        vThirdButtonText = Find<Text>(cThirdButton, false);
        vCautionIcon = Find<Image>(cCaution, true);
        if (!vTitle) Logger.LogError("UIPopupComm vTitle NULL");
        if (!vButtonText) Logger.LogError("UIPopupComm vButtonText NULL");
        if (!vCautionIcon) Logger.LogError("UIPopupComm vCautionIcon NULL");
    }

    /// <summary>
    /// Gives null for a missing node as well as for a missing component; pIsNeeded only decides
    /// whether that is logged.
    /// </summary>
    T? Find<T>(string pPath, bool pIsNeeded) where T : Component
    {
        if (Node.Child(pPath) is { } node && node.Get<T>() is { } found) return found;
        if (pIsNeeded) Logger.LogError($"cannot find {pPath}, {this}");
        return null;
    }

    protected override void WhenStarted()
    {
        Sounds.Play("FE_popup");
    }

    public virtual void Init(string pMessage, string pTitle, string pButtonText, string pThirdButtonText)
    {
        // The frame that builds it may take long.
        mOpened = double.MaxValue;
        Loop.Post(() => mOpened = Clock.RealNow);
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
        foreach (var back in Node.AllBelow<BackButtonManager>()) back.OnActivate();
        // An empty message leaves the texts as the layout has them, but by now the box has opened
        // and its back buttons are activated.
        if (string.IsNullOrEmpty(pMessage)) return;
        SetupText(pMessage);
        if (vCenterText) vCenterText.Node.Active = false;
        Label(vButtonText, pButtonText, "Common_OK_Button", cMostButton);
        Label(vThirdButtonText, pThirdButtonText, "Common_Cancel_Button", cMostButton);
        Label(vTitle, pTitle, "Common_Notice", cMostTitle);
    }

    public void Sample() => Init(Words.Of("Popup_QuitMsg"), "", "", "");

    static void Label(Text? pLabel, string pText, string pKey, int pMost) => Put(pLabel, string.IsNullOrEmpty(pText) ? Words.Of(pKey) : pText, pMost);

    /// <summary>What would not fit at any size is cut.</summary>
    static void Put(Text? pLabel, string pText, int pMost)
    {
        if (!pLabel) return;
        // The ellipsis counts too: a title of 45 characters exceeds 40, so it is cut at 39 to
        // leave room for it.
        if (pText.Length > pMost) pText = Letters.Cut(pText, pMost - 1).TrimEnd() + "…";
        pLabel.Value = pText;
    }

    /// <summary>Refills an open box.</summary>
    public void Setup(string pTitle, string pMessage, string pButtonText, bool pIsCaution, string pThirdButtonText = "")
    {
        // All three texts must be there, or nothing in the box changes; an empty third button text
        // only leaves that label as it is.
        if (string.IsNullOrEmpty(pTitle) || string.IsNullOrEmpty(pMessage) || string.IsNullOrEmpty(pButtonText)) return;
        SetupText(pMessage);
        SetupTitle(pTitle);
        Put(vButtonText, pButtonText, cMostButton);
        if (pThirdButtonText != "") Put(vThirdButtonText, pThirdButtonText, cMostButton);
        if (vText) vText.Align = pIsCaution ? Align.UpperCenter : Align.MiddleCenter;
        if (vCautionIcon) vCautionIcon.Node.Active = pIsCaution;
        // A layout with a centre text swaps the two: vText with a caution, vCenterText without.
        // One that lacks it keeps vText for both, and only alignment and icon differ.
        if (!vCenterText) return;
        if (vText) vText.Node.Active = pIsCaution;
        vCenterText.Node.Active = !pIsCaution;
    }

    public void SetupTitle(string pTitle)
    {
        if (!string.IsNullOrEmpty(pTitle)) Put(vTitle, pTitle, cMostTitle);
    }

    /// <summary>
    /// Fills both places, shown or not, so that Setup can switch between them.
    /// </summary>
    public void SetupText(string pMessage)
    {
        if (string.IsNullOrEmpty(pMessage)) return;
        Put(vText, pMessage, cMostMessage);
        Put(vCenterText, pMessage, cMostMessage);
    }

    /// <summary>Without a third answer its button isn't there, and the first one stands in the middle.</summary>
    public void SetDelegateFunction(onClickCallback? pOK, onClickCallback? pCancel, onClickCallback? pThird)
    {
        (okCallbackButton, cancelCallbackButton, thirdCallbackButton) = (pOK, pCancel, pThird);
        // The label sits at N_Popup_Btn_Blue/AnimRoot/Text, so its parent's parent is the whole
        // first button. A layout without the red button or that label keeps its arrangement; the
        // callbacks are set all the same.
        if (Node.Child("AnimRoot/BG/N_Popup_Btn_Red") is not { } third || vButtonText is not { Node.Parent.Parent.Rect: { } first }) return;
        third.Active = pThird != null;
        if (pThird == null) first.Position = first.Position with { X = 0 };
    }

    public virtual void OnClickOk() => Answer(okCallbackButton, UIPopupState.OK);
    public virtual void OnClickClose() => Answer(cancelCallbackButton, UIPopupState.CANCEL);
    public virtual void OnClickThird() => Answer(thirdCallbackButton, UIPopupState.THIRD);
    /// <summary>
    /// END passes the check on the opening time, so a box that has only just opened closes too.
    /// </summary>
    public void ClosePopupWithoutCallback() => Answer(null, UIPopupState.END);

    /// <summary>Closes first, so that an answer that opens another box doesn't meet this one again.</summary>
    void Answer(onClickCallback? pCallback, UIPopupState pState)
    {
        // The second tap of two was not meant for a box that the first one opened.
        if (mIsClosing || pState != UIPopupState.END && Clock.RealNow - mOpened < cOpening) return;
        // Set before the callback runs, so that neither a further tap nor a call from the callback
        // gets a second answer out of a closing box.
        mIsClosing = true;
        // A box from Make alone has not taken the field, and must not clear it for the one that is
        // open.
        if (ReferenceEquals(sInst, this)) sInst = null;
        // The next back key already means what lies below.
        foreach (var back in Node.AllBelow<BackButtonManager>()) back.OnDeactivate();
        if (vUIAnimControl) vUIAnimControl.DeactivateAnim();
        else if (aAnimator) aAnimator.Set("IsActivePopUp", false);
        Routine.RunGlobal(DeActive());
        pCallback?.Invoke(pState);
    }

    IEnumerator DeActive()
    {
        yield return Wait.Seconds(cCloseDelay);
        if (!this) yield break;
        // A box that isn't destroyed can be answered again when it is next opened.
        mIsClosing = false;
        if (vAutoDestroy) Destroy(Node);
    }

    /// <summary>
    /// The third callback does nothing but must be given: with null, SetDelegateFunction would hide
    /// the stay button. Cancel has none, so a question that is closed or replaced doesn't quit.
    /// </summary>
    public static void AskToQuit(Action pQuit) => MessageBox("", "Popup_QuitMsg", pOKCallback: _ => pQuit(), pThirdCallback: _ => { }, pTitle: Words.Of("Popup_QuitTitle"),
        pButtonText: Words.Of("Common_Quit_Button"), pThirdButtonText: Words.Of("Common_Stay_Button"), pPrefabPath: "popup/quit");

    public static void UnderContruction()
    {
        if (!GameLock.GetInstance().aIsLock) MessageBox("", "Common_ComingSoon");
    }

    /// <summary>A message after which there is only the way back to the loading screen.</summary>
    public static void MessageBoxGoToLoading(string pMessage, Action? pAction = null)
    {
        // While the lock is held the back key does nothing, and this box needs an answer.
        GameLock.GetInstance().ReleaseLock();
        // Cancel leads on as well, so a box closed or replaced by an ordinary one still goes to
        // the loading screen. A silent close runs neither pAction nor the scene change.
        MessageBox(pMessage, pOKCallback: Go, pCancelCallback: Go);

        void Go(UIPopupState pState)
        {
            pAction?.Invoke();
            if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
        }
    }
}
