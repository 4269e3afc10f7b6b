/*
 * RunAnim is the way in: depending on runType it plays a phase from animPhases, which writes
 * shader values, or passes the name to NewRunAnim, which sets or blends the image's colour. Both
 * ways call StopAll before they start something, so that two routines don't write the same values.
 * The shader values go to this component's own copy of srcMat, which EnsureMaterial makes at the
 * first need.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One value of a shader that a phase moves.</summary>
public sealed class UIImgAnimSrc
{
    public string key = "";
    public float startValue, endValue;
    public Curve animCurv = new((0, 0), (1, 1));
}

public sealed class UIImgAnimPhase
{
    public string key = "";
    public float fullDuration;
    public WiredEvent activateStartEvent = new(), activateEndEvent = new();
    public List<UIImgAnimSrc> srcList = [];
}

/// <summary>
/// The two colours of one grade; grade 1 is the first entry of the list.
/// </summary>
public sealed class ChestSlotColors { public Color vObjColor0 = Color.White, vObjColor1 = Color.White; }

/// <summary>
/// Moves the values of an image's shader by named phases. The newer way hands the state of a reward box to its shader in the
/// image's colour: red counts the states in quarters, green marks the empty one.
/// </summary>
public sealed class UIImgAnimCtr : Component
{
    public enum RunType { Old, New }

    public RunType runType;
    public List<UIImgAnimPhase> animPhases = [];
    public Image images = null!;
    public Material srcMat = null!;
    public List<ChestSlotColors> vChestSlotColorList = [];
    public List<Color> newRectColor = [];
    Material? targetMat;

    public UIImgAnimPhase? currentPhase { get; private set; }

    protected override void WhenStarted() => EnsureMaterial();

    /// <summary>
    /// Callers can come before WhenStarted, so whoever needs the material first makes the copy, and
    /// later calls get the same one.
    /// </summary>
    Material EnsureMaterial()
    {
        if (targetMat) return targetMat;
        return images.Material = targetMat = new(srcMat);
    }

    /// <summary>
    /// An unknown key keeps the earlier phase, which RunAnim then plays again. Before the first
    /// match there is none, and RunAnim does nothing.
    /// </summary>
    public void FetchCurrentPhase(string pKey) => currentPhase = animPhases.Find(p => p.key == pKey) ?? currentPhase;

    public void RunAnim(string pKey)
    {
        if (runType == RunType.New)
        {
            NewRunAnim(pKey);
            return;
        }
        FetchCurrentPhase(pKey);
        if (currentPhase is not { } phase) return;
        StopAll();
        // On an inactive node the old routine is stopped but the phase isn't played: no event is
        // raised and no value moves.
        if (Node.ActiveInTree) Run(Play(phase));
    }

    /// <summary>
    /// A StopAll in the middle leaves the values where they are, and the end event doesn't come.
    /// </summary>
    IEnumerator Play(UIImgAnimPhase pPhase)
    {
        pPhase.activateStartEvent.Raise();
        for (var passed = 0f; ;)
        {
            yield return null;
            passed += Clock.Delta;
            // A duration of zero or less finishes in one step after one frame; otherwise 0.5
            // seconds of 2 gives 0.25.
            var part = pPhase.fullDuration > 0 ? UIGradientUtils.Share(passed / pPhase.fullDuration) : 1;
            foreach (var source in pPhase.srcList)
                EnsureMaterial().Set(source.key, float.Lerp(source.startValue, source.endValue, UIGradientUtils.Share(source.animCurv.At(part))));
            // Tested after the values are written, so that the last step, with a part of 1, still
            // reaches the shader.
            if (part >= 1) break;
        }
        pPhase.activateEndEvent.Raise();
    }

    public void NewRunAnim(string pAction)
    {
        // A name without a case changes nothing and doesn't stop a running blend.
        switch (pAction)
        {
            case "InitNull": SetState(0, 1); break;
            case "InitBagLock": SetState(62, 0); break;
            case "InitBagUnLock": SetState(127, 0); break;
            case "InitBagOpen": SetState(255, 0); break;
            case "GetNewBag": Move(63, 0.25f); break;
            case "UnlockBag": Move(127, 0.5f); break;
            case "OpenBag": Move(255, 0.5f); break;
        }
    }

    void SetState(int pRed, float pGreen)
    {
        StopAll();
        // Red is given in 256ths: 127 becomes about 0.496, just under the half. Blue is kept.
        images.Color = new(pRed / 256f, pGreen, images.Color.B);
    }

    void Move(int pRed, float pTime)
    {
        StopAll();
        // The blend starts from the colour shown now, so a move that interrupts another goes on
        // without a jump. Green, blue and alpha run to 0.
        if (Node.ActiveInTree) Run(Blend(images.Color, new(pRed / 256f, 0, 0, 0), pTime));
    }

    IEnumerator Blend(Color pFrom, Color pTo, float pTime)
    {
        // From red 63 to 127 in 0.5 seconds, the image is at 95 after 0.25. With no time the loop
        // is never entered and the colour stays.
        for (var passed = 0f; passed < pTime;)
        {
            yield return null;
            passed += Clock.Delta;
            images.Color = Color.Lerp(pFrom, pTo, passed / pTime);
        }
    }

    /// <param name="pGrade">0 for an empty slot, else 1 to 4.</param>
    public void SetChestSlotColor(int pGrade)
    {
        var material = EnsureMaterial();
        var isGrade = pGrade is >= 1 and <= 4;
        if (runType == RunType.New)
        {
            if (pGrade == 0) images.Color = images.Color with { R = 0, A = 1 };
            if (isGrade) material.Set("_BagIndex", pGrade - 1f);
            // An empty slot, or a grade out of range, takes the first rectangle colour, the same
            // as grade 1.
            var place = isGrade ? pGrade - 1 : 0;
            if (place < newRectColor.Count) material.Set("_RectColor", newRectColor[place]);
            return;
        }
        // One component per grade: 3 gives (0, 0, 1, 0), and an empty slot gives all zeros.
        material.Set("_RotOBjIndexColor", new Vector4(pGrade == 1 ? 1 : 0, pGrade == 2 ? 1 : 0, pGrade == 3 ? 1 : 0, pGrade == 4 ? 1 : 0));
        // Without an entry for the grade, the texture offset and both colours keep their earlier
        // values.
        if (pGrade < 1 || pGrade > vChestSlotColorList.Count) return;
        material.Set("_MainTexUVOffset", (float)pGrade);
        material.Set("_RotObj0Color", vChestSlotColorList[pGrade - 1].vObjColor0);
        material.Set("_RotObj1Color", vChestSlotColorList[pGrade - 1].vObjColor1);
    }

    public void TestGet() => RunAnim("GetNewBag");
    public void TestAnim() => RunAnim("GetNewBag");
    public void TestAnim2() => RunAnim("BagLight");
    public void TestAnim3() => RunAnim("UnlockBag");
    public void TestAnim4() => RunAnim("OpenBag");
    public void TestAnim5() => RunAnim("InitBagLock");
    public void TestAnim6() => RunAnim("InitBagUnLock");
    public void TestAnim7() => RunAnim("InitBagOpen");
    public void TestAnim8() => RunAnim("InitNull");
}
