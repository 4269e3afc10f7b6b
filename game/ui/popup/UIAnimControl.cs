using System.Collections;

namespace TeeSurge;

/// <summary>A change of one animator parameter.</summary>
public sealed class UIEventType
{
    public UIAnimControl.AnimEvntType evntType;
    public string key = "";
    public int valueInt;
    public float valueFloat;
    public bool valueBool;

    public void Apply(Animator pAnim)
    {
        switch (evntType)
        {
            case UIAnimControl.AnimEvntType.Trigger: pAnim.Trigger(key); break;
            case UIAnimControl.AnimEvntType.Bool: pAnim.Set(key, valueBool); break;
            case UIAnimControl.AnimEvntType.Setfloat: pAnim.Set(key, valueFloat); break;
            case UIAnimControl.AnimEvntType.SetInt: pAnim.Set(key, valueInt); break;
        }
    }
}

/// <summary>Marks what a <see cref="UIAnimControl"/> switches, so that others leave it alone.</summary>
public sealed class UIAnimCtrTag : Component;

/// <summary>
/// Shows and hides a panel by its clips. A hidden panel stays active: only its pose hides it and lets input
/// through, and whatever moves inside it rests.
/// </summary>
public class UIAnimControl : Component
{
    public enum AnimEvntType { None, Trigger, Bool, Setfloat, SetInt }

    const float cRest = 0.1f;

    [State] public List<Animator> subAnim = [];
    [State] public List<UIParticleControl> subParticles = [];
    [State] public List<Mask> subMask = [];
    [State] public List<ClipArea> subRect2D = [];
    [State] public List<Tween> subTween = [];
    public UIEventType activeEvent = new(), deactiveEvent = new();
    public Animator anim = null!;
    [Optional] public Controller? activeController, deactiveController;
    public float activateDuration = 0.1f, deactivateDuration = 0.1f;
    public bool isHoldAnimStat, animSwitchOff, isPassThru, useTimeTrigger, autoPlayOnce;
    public float timeTriggerDelay;
    public WiredEvent activateStartEvent = new(), activateEndEvent = new(), deactivateStartEvent = new(), deactivateEndEvent = new(),
        timeTriggerEvent = new(), animCallbackEvent = new();

    [State] public bool aActivate { get; set; }
    public PanelGroup? animRootCanvasGroup { get; private set; }
    bool mIsRootKnown;

    protected override void WhenBuilt() => CollectSubAnim();

    protected override void WhenCreated()
    {
        // A copy starts without the lists, which belong to its template.
        if (subAnim.Count + subMask.Count + subRect2D.Count + subTween.Count == 0) CollectSubAnim();
        deactivateEndEvent.Raise();
        SubAnimOnOff(false);
        SubDataOnOff(false);
    }

    protected override void WhenStarted() => InitAnimRootCanvasGroup();

    void InitAnimRootCanvasGroup()
    {
        if (mIsRootKnown) return;
        mIsRootKnown = true;
        if (!Node.Get<BaseButton>() && Node.Child("AnimRoot") is { } root) animRootCanvasGroup = root.Get<PanelGroup>();
    }

    protected override void WhenEnabled()
    {
        if (!autoPlayOnce) return;
        Install(activeController, true);
        Run(AnimDisable(false));
    }

    void Install(Controller? pController, bool pRebind)
    {
        anim.Controller = pController;
        if (pRebind) anim.Rebind();
        anim.Enabled = true;
    }

    public void ActivateAnim()
    {
        if (!Node.Active) return;
        if (!isHoldAnimStat)
        {
            SubAnimOnOff(true);
            SubDataOnOff(true);
        }
        StopAll();
        if (useTimeTrigger) Run(TimeTrigger());
        Install(activeController, !isHoldAnimStat);
        activeEvent.Apply(anim);
        anim.WriteFirst(); // it covers what lies below from now on, not from the next frame
        aActivate = true;
        BlocksRaycasts(true); // while it opens, taps must not reach the screen behind it
        if (!isHoldAnimStat) Run(AnimDisable(false));
    }

    public void DeactivateAnim()
    {
        StopAll();
        if (!Node.Active) return;
        SubParticleOnOff(false);
        Install(deactiveController, false);
        aActivate = false;
        deactiveEvent.Apply(anim);
        if (Node.ActiveInTree) Run(AnimDisable(true));
    }

    IEnumerator TimeTrigger()
    {
        yield return Wait.Seconds(timeTriggerDelay);
        timeTriggerEvent.Raise();
    }

    /// <summary>Waits for a direction to end, then freezes the panel in its last pose.</summary>
    IEnumerator AnimDisable(bool isDeactive)
    {
        anim.Enabled = true;
        (isDeactive ? deactivateStartEvent : activateStartEvent).Raise();
        yield return Wait.Seconds(isDeactive ? deactivateDuration : activateDuration);
        if (anim.NormalizedTime < 1) yield return Wait.Seconds(1 - anim.NormalizedTime + cRest);
        if (!isPassThru || isDeactive) Finish(isDeactive);
        else
        {
            DeactivateAnim();
            yield break;
        }
        if (!isHoldAnimStat && isDeactive)
        {
            SubDataOnOff(false);
            SubAnimOnOff(false);
        }
        BlocksRaycasts(!isDeactive);
    }

    /// <summary>Takes the end state of a direction at once.</summary>
    public void SetClearAnimState(bool isDeactive)
    {
        if (!Node.Active) return;
        StopAll();
        Finish(isDeactive);
        BlocksRaycasts(!isDeactive);
        Install(isDeactive ? deactiveController : activeController, false);
        anim.NormalizedTime = 1;
        if (Node.ActiveInTree) Run(Rest());
    }

    /// <summary>The animator writes its pose at the end of this frame.</summary>
    IEnumerator Rest()
    {
        yield return null;
        if (!animSwitchOff) anim.Enabled = false;
    }

    void Finish(bool isDeactive)
    {
        if (!Node.Active) return;
        if (!animSwitchOff) anim.Enabled = false;
        aActivate = !isDeactive;
        (isDeactive ? deactivateEndEvent : activateEndEvent).Raise();
        if (isDeactive) SubParticleOnOff(false);
    }

    public void BlocksRaycasts(bool pBlocks)
    {
        InitAnimRootCanvasGroup();
        if (animRootCanvasGroup) animRootCanvasGroup.BlocksInput = pBlocks;
    }

    public void SubAnimOnOff(bool pOn)
    {
        foreach (var sub in subAnim)
            if (sub && sub.Node.ActiveInTree) sub.Enabled = pOn;
    }

    public void SubDataOnOff(bool pOn)
    {
        foreach (var mask in subMask)
            if (mask && (pOn || !IsShownInside(mask))) mask.Enabled = pOn;
        foreach (var clip in subRect2D)
            if (clip && (pOn || !IsShownInside(clip))) clip.Enabled = pOn;
        foreach (var tween in subTween)
            if (tween && tween.Style != TweenStyle.Once) tween.Frozen = !pOn;
    }

    /// <summary>A page that makes way for a screen of its own must not take that screen's masks away.</summary>
    bool IsShownInside(Component pPart)
    {
        for (var node = pPart.Node; node && node != Node; node = node.Parent)
            if (node.Get<UIAnimControl>() is { aActivate: true }) return true;
        return false;
    }

    public void SubParticleOnOff(bool pOn)
    {
        foreach (var particles in subParticles)
            if (particles) particles.Node.Active = pOn;
    }

    /// <summary>Finds what moves and masks inside this panel. The animators of panels inside begin switched off.</summary>
    public void CollectSubAnim()
    {
        subAnim.Clear();
        foreach (var animator in Node.AllBelow<Animator>(true))
        {
            if (animator.Node.Get<UIAnimControl>()) animator.Enabled = false;
            else subAnim.Add(animator);
            Mark(animator);
        }
        Collect(subMask);
        Collect(subRect2D);
        Collect(subTween);
    }

    void Collect<T>(List<T> pList) where T : Component
    {
        pList.Clear();
        pList.AddRange(Node.AllBelow<T>(true));
        foreach (var found in pList) Mark(found);
    }

    static void Mark(Component pFound)
    {
        if (!pFound.Node.Get<UIAnimCtrTag>()) pFound.Node.Add<UIAnimCtrTag>();
    }

    public void EventCallback() => animCallbackEvent.Raise();
    public void TestCallBackStart() => Log.Info("Start");
    public void TestCallBackEnd() => Log.Info("End");
    public void SetDefault() { }
}
