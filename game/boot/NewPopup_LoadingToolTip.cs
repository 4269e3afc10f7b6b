/*
 * Covers the screen with a tip while one scene replaces another. StartIn runs In, which brings the
 * cover in, waits for SetStartTransition(true), waits until the load is nearly done and then
 * allows the new scene to open. The cover in the new scene can take over with Cover and leave with
 * StartOut. The tip's key is static, so both covers show the same tip, and sMain is the one
 * created last.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Tips that cover a scene change. It holds the next scene back until nobody sees it being built.</summary>
public sealed partial class NewPopup_LoadingToolTip : Component
{
    /// <summary>
    /// The number behind it picks the text and, less one, the entry in cPictures, so a new tip
    /// needs both.
    /// </summary>
    const string cTip = "Loading_ToolTip_Tip_";
    /// <summary>Beside each tip: what one meets, and what helps.</summary>
    static readonly (string What, string How)[] cPictures =
    [
        ("tap", "power"), ("wind", "aim"), ("back_spin", "hole_in"), ("ground_tee", "ground_rough"), ("eye", "hole_in"),
        ("upgrade", "arrow_speed"), ("ground_bunker", "club_sand_wedge"), ("bag_2", "clock"), ("club_putter", "hole_in"),
    ];
    const float cReady = 0.9f;

    public static NewPopup_LoadingToolTip? sMain;
    static string mLastToolTipKey = "";
    /// <summary>
    /// Static values outlive the instances, so a reset of the loop has to clear them.
    /// </summary>
    static NewPopup_LoadingToolTip() => Loop.Resetting += () => (sMain, mLastToolTipKey) = (null, "");

    static readonly Wait vYieldMoved = Wait.Seconds(0.25f), vYieldShown = Wait.Seconds(0.15f);
    bool mIsIn;
    /// <summary>It covers the screen.</summary>
    public bool aIsIn => mIsIn;

    [Optional] public Text? vToolTip;
    [Optional] public Image? vWhat, vHow;
    [Optional] public UIAnimControl? vUIAnimControl;
    [Optional] public ClipPlayer? vLoopAnimator;
    public bool vOutLoading, vHold;

    /// <summary>The next scene may appear.</summary>
    public bool aStartTransition { get; private set; }
    public bool aEndTransition { get; private set; }
    public bool aEndLoopAnim { get; private set; }
    /// <summary>Its way in or out has ended.</summary>
    public bool aEndFreeAnim { get; private set; } = true;
    public DateTime aStartTime { get; private set; }

    protected override void WhenCreated()
    {
        sMain = this;
        // A key that is already set stays, or the tip would change in the middle of a scene
        // change.
        if (mLastToolTipKey == "") SetToolTipKey();
        if (!vHold && !vUIAnimControl) Logger.LogError("vUIAnimControl is empty - " + this);
        if (!vHold && !vLoopAnimator) Logger.LogError("vLoopAnimator is empty - " + this);
        aStartTime = TimeUtil.UtcNow;
    }

    protected override void WhenStarted() => StartLogManager.instance.SetEndTime(StartLogManager.TimeType.TransitionScene);
    protected override void WhenEnabled() => ShowTip();

    /// <summary>Hidden it covers nothing, so the next change of scene must bring it in again.</summary>
    protected override void WhenDisabled() => mIsIn = false;

    protected override void WhenDestroyed()
    {
        // The next scene's cover may have registered already; the old one must not erase it.
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    public static float GetLerpValue(float pNow, float pMax, float pWeight) => Popup_LoadingToolTip.GetLerpValue(pNow, pMax, pWeight);

    /// <summary>
    /// The upper bound is exclusive: nine pictures give 1 to 9.
    /// </summary>
    public static void SetToolTipKey() => mLastToolTipKey = cTip + Random.Shared.Next(1, cPictures.Length + 1);

    public void SetToolTip()
    {
        SetToolTipKey();
        ShowTip();
        Logger.Log("SetToolTip: " + mLastToolTipKey);
    }

    void ShowTip()
    {
        if (vToolTip) vToolTip.Value = Words.Of(mLastToolTipKey);
        if (!vWhat || !vHow || !int.TryParse(mLastToolTipKey.AsSpan(cTip.Length), out var number)) return;
        (vWhat.Sprite, vHow.Sprite) = (Assets.Load<Sprite>(cPictures[number - 1].What), Assets.Load<Sprite>(cPictures[number - 1].How));
    }

    /// <summary>Who changes the scene without showing the tips first gets them now.</summary>
    public void SetStartTransition(bool pStart)
    {
        // Set before StartIn, because In waits for it. If the cover is in already, the waiting In
        // sees the flag on its next check.
        aStartTransition = pStart;
        if (pStart && !mIsIn) StartIn();
    }

    public void StartIn()
    {
        // Keeps a second In from running beside the first and handling the same load twice.
        if (mIsIn) return;
        mIsIn = true;
        Node.Active = true;
        Run(In());
    }

    /// <summary>Goes on covering what the last scene's covered.</summary>
    public void Cover()
    {
        // Marks the cover as in without running In, so there is neither a second way in nor a wait
        // for a load.
        mIsIn = true;
        if (vUIAnimControl) vUIAnimControl.SetClearAnimState(false);
    }

    public void StartOut()
    {
        // Cleared at the beginning of the way out, so a new change of scene can call StartIn
        // straight away.
        mIsIn = false;
        Run(Out());
    }

    IEnumerator Out()
    {
        (aEndLoopAnim, aEndFreeAnim) = (false, false);
        if (vUIAnimControl) vUIAnimControl.DeactivateAnim();
        yield return vYieldMoved;
        OnOutEnd();
    }

    IEnumerator In()
    {
        (aEndLoopAnim, aEndFreeAnim) = (false, false);
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
        // A fixed 0.25 seconds, whatever the animation's length; the sound follows after another
        // 0.15.
        yield return vYieldMoved;
        OnInEnd();
        yield return vYieldShown;
        Sounds.Play("FE_efx_loading");
        while (!aStartTransition) yield return null;
        // The load must have been started before SetStartTransition(true). Without one the routine
        // ends and the cover stays.
        if (GameManager.main is not { } game || game.GetAsyncSceneOperation() is not { } load)
        {
            Logger.LogError("StartOut() == lAsyncOperation empt = " + this);
            yield break;
        }
        while (load.Progress < cReady) yield return null;
        // The scene is let go first, then the manager drops its operation; the local variable
        // keeps it reachable for both steps.
        load.Allow = true;
        game.ResetAsyncSceneOperation();
    }

    public void OnInEnd() => aEndFreeAnim = true;
    public void OnOutEnd() => aEndFreeAnim = true;

    public void OnLoopEnd()
    {
        // With vOutLoading the first finished loop is enough and the animation goes on. Otherwise
        // it is stopped at the end of a loop, once aEndTransition is set.
        if (vOutLoading) aEndLoopAnim = true;
        if (aEndLoopAnim || !aEndTransition) return;
        if (vLoopAnimator) vLoopAnimator.Enabled = false;
        aEndLoopAnim = true;
    }
}
