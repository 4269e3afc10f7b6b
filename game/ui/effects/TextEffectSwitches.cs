/*
 * Changes how a label looks in three independent ways. UITextEffectSwitch copies a preset into the
 * label and its effect at once. UITextGradientSwitch fades a copy of a material in and out while a
 * second routine scales a node, both timed by the same three durations. TextEffectColorChange
 * looks at vActive in each frame and starts or undoes a blend of the outline's and shadow's
 * colour, with flags that keep one switching on from starting more than one blend.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One set of colours for a label.</summary>
public sealed class UITextEffectData
{
    [Optional] public Material? srcMat;
    /// <summary>A whole other style; none keeps the label's own.</summary>
    public string vLook = "";
    public Color gradStartColor = Color.White, gradEndColor = Color.White, OutlineColor = Color.Black, ShadowColor = Color.Black;
}

/// <summary>Changes a label between sets of colours.</summary>
public sealed class UITextEffectSwitch : Component
{
    [Optional] public Text? targetText;
    [Optional] public UITextEffect? textEffect;
    public List<UITextEffectData> effectDatas = [];

    /// <summary>Beyond the last set, the last one.</summary>
    public void SetEffectData(int pIndex)
    {
        // A negative index gives the first set; an empty list or an empty entry changes nothing.
        if (effectDatas.Count == 0 || effectDatas[Math.Clamp(pIndex, 0, effectDatas.Count - 1)] is not { } preset) return;
        if (targetText && preset.srcMat) targetText.Material = preset.srcMat;
        if (targetText && preset.vLook != "") targetText.Look = preset.vLook;
        if (!textEffect) return;
        // A preset only recolours the parts that the effect already uses; it switches none of them
        // on.
        if (textEffect.useGradient) (textEffect.gradientColorFrom, textEffect.gradientColorTo) = (preset.gradStartColor, preset.gradEndColor);
        if (textEffect.useOutLine) textEffect.outlineColor = preset.OutlineColor;
        if (textEffect.useShadow) textEffect.shadowColor = preset.ShadowColor;
        // The colours are plain fields, so the change has to be announced after they are set.
        textEffect.Refresh();
    }
}

/// <summary>Shows the text of a shot's result: it fades in and out with the material of that result and grows along a curve.</summary>
public sealed class UITextGradientSwitch : Component
{
    const string cOutline = "_OutLineColor", cShadow = "_ShadowColor", cMain = "_MainAlpha";

    public Text targetText = null!;
    public List<Material> shotResultMats = [];
    public float textActiveDuration, holdDuration, textFadeOutDuration;
    /// <summary>The part of outline and shadow that is gone while the letters fade out.</summary>
    public float textFadeOutSecDuration;
    [Optional] public Animator? anim;
    public string animActionKey = "";
    public bool isScaleAction;
    public List<Curve> scaleCurve = [];
    [Optional] public Node? scaleTarget;

    public void TextAnimAction(int pIndex)
    {
        if (shotResultMats.Count == 0) return;
        Run(TextAnim(Math.Clamp(pIndex, 0, shotResultMats.Count - 1)));
        // The curve's index is clamped by itself, so there may be fewer curves than materials:
        // with one curve, every result grows along it.
        if (isScaleAction && scaleTarget && scaleCurve.Count > 0) Run(ScaleAction(scaleTarget, scaleCurve[Math.Clamp(pIndex, 0, scaleCurve.Count - 1)]));
    }

    IEnumerator TextAnim(int pIndex)
    {
        // The fades write into a copy, because the material in the list must keep its full colours
        // for the next run.
        var material = new Material(shotResultMats[pIndex]);
        targetText.Material = material;
        targetText.Node.Active = true;
        if (anim) anim.Trigger(animActionKey);
        // Read before the first Show, which overwrites both alphas; every later step scales these
        // values.
        Color outline = material.GetColor(cOutline), shadow = material.GetColor(cShadow);
        Show(0, 0);
        yield return null;
        float time = 0, t;
        // The test comes after Show, so the state at t = 1 is reached whatever the frame rate. A
        // duration of 0 gets there in the first pass.
        do
        {
            time += Clock.Delta;
            t = Part(time, textActiveDuration);
            Show(t, t);
            if (t < 1) yield return null;
        }
        while (t < 1);
        yield return Wait.Seconds(holdDuration);
        time = 0;
        yield return null;
        do
        {
            time += Clock.Delta;
            t = Part(time, textFadeOutDuration);
            // textFadeOutSecDuration is a share here, not seconds: at 0.3, outline and shadow stay
            // at 0.7 of their alpha during the whole fade while the letters go from 1 to 0.
            Show(1 - t, 1 - UIGradientUtils.Share(textFadeOutSecDuration));
            if (t < 1) yield return null;
        }
        while (t < 1);
        // Takes away what the fade left of outline and shadow. The node itself stays active.
        Show(0, 0);

        void Show(float pMain, float pBehind)
        {
            material.Set(cOutline, outline.WithAlpha(outline.A * pBehind));
            material.Set(cShadow, shadow.WithAlpha(shadow.A * pBehind));
            material.Set(cMain, pMain);
        }
    }

    IEnumerator ScaleAction(Node pTarget, Curve pCurve)
    {
        // The curve spans all three phases: with 0.2, 1 and 0.3 seconds it is read at 0.5 after
        // 0.75 seconds.
        var whole = textActiveDuration + holdDuration + textFadeOutDuration;
        for (float time = 0, t = 0; t < 1;)
        {
            yield return null;
            time += Clock.Delta;
            t = Part(time, whole);
            // Since t is clamped, the last value set is the one at the curve's end, and the node
            // keeps it.
            pTarget.LocalScale = new(pCurve.At(t));
        }
    }

    /// <summary>
    /// A length of 0 or less counts as already over, which also avoids dividing by zero.
    /// </summary>
    static float Part(float pTime, float pWhole) => pWhole > 0 ? UIGradientUtils.Share(pTime / pWhole) : 1;
}

/// <summary>Blends the colour of a label's outline and shadow while it is switched on, usually by a clip.</summary>
public sealed class TextEffectColorChange : Component
{
    [Optional] public Text? vText;
    public float vTargetTime = 1;
    public Color vStartColor = Color.White, vEndColor = Color.White;
    public bool vActive, vReverse;
    /// <summary>
    /// mActive lasts from the start until ResetColor, mExcuting only while the routine runs. After
    /// a finished blend mActive stays true, so EachFrame doesn't start it again.
    /// </summary>
    bool mActive, mExcuting;
    Shadow? mTargetShadow, mTargetOutLine;
    Routine? mBlending;

    protected override void WhenCreated()
    {
        // The effects are looked up only here; without a label both stay null and Show does
        // nothing.
        if (!vText) return;
        mTargetOutLine = FindComponentOutLine();
        mTargetShadow = FindComponentShadow();
    }

    public Outline? FindComponentOutLine() => vText ? vText.Node.Get<Outline>() : null;
    /// <summary>
    /// An Outline passes as a Shadow too, so it is ruled out, as are shadows on other nodes.
    /// </summary>
    public Shadow? FindComponentShadow() => vText ? vText.Node.AllBelow<Shadow>(true).Find(s => s is not Outline && s.Node == vText.Node) : null;

    protected override void EachFrame()
    {
        if (vActive) StartChangeColor();
        else ResetColor();
    }

    protected override void WhenDisabled() => ResetColor();

    /// <summary>Once for each time that it is switched on.</summary>
    public void StartChangeColor()
    {
        if (mActive || mExcuting) return;
        mActive = true;
        mBlending = Run(Blend());
    }

    public void ResetColor()
    {
        if (!mActive) return;
        // A stopped Blend never reaches its last line, so mExcuting is cleared here; otherwise
        // StartChangeColor would refuse for good.
        mActive = mExcuting = false;
        Stop(mBlending);
        // The colour left behind is vStartColor, even when vReverse made the blend run towards it.
        Show(vStartColor);
    }

    IEnumerator Blend()
    {
        mExcuting = true;
        var start = Clock.Now;
        var (from, to) = vReverse ? (vEndColor, vStartColor) : (vStartColor, vEndColor);
        // The test sees the time of the pass before, so the loop ends only after one beyond
        // vTargetTime was shown: for 0.1 seconds at 0.04 a frame, the passes are at 0, 0.04, 0.08
        // and 0.12.
        for (var passed = 0f; passed <= vTargetTime;)
        {
            passed = Clock.Now - start;
            Show(Color.Lerp(from, to, vTargetTime > 0 ? passed / vTargetTime : 1));
            yield return null;
        }
        mExcuting = false;
    }

    void Show(Color pColor)
    {
        if (mTargetOutLine) mTargetOutLine.EffectColor = pColor;
        if (mTargetShadow) mTargetShadow.EffectColor = pColor;
    }
}
