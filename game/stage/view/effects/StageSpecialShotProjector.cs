using System.Collections;

namespace TeeSurge;

/// <summary>The rings of the special shot around the pin. The ground draws them.</summary>
public sealed class StageSpecialShotProjector : Component
{
    const int cRings = 5, cNoScore = 999;
    /// <summary>Metres around the cup that are its own.</summary>
    const float cCup = 0.7f;
    /// <summary>Units of the screen that a band must be wide for its label.</summary>
    const float cLeastBand = 60;
    const float cFadeAfter = 2.5f, cCupLight = 0.4f, cLit = 0.85f;

    static readonly Material sGround = Material.Global;

    /// <summary>From the cup outwards.</summary>
    public List<Color> vColors = [];
    public float vFill = 0.45f, animDuration = 0.9f, vfxFadeOutDuration = 2;
    /// <summary>How far they have opened over that time; a little beyond, then back.</summary>
    public Curve activeMotionCurve = new((0, 0), (0.6f, 1.12f), (1, 1));
    public Curve vfxFadeOutCurv = new((0, 0), (1, 1));
    /// <summary>The radius on each ring but the cup; they slide out of the pin as the rings open.</summary>
    [Optional] public List<Text> posMarker = [];

    readonly float[] mRadius = new float[cRings];
    int preScore = cNoScore;
    bool isActiveVfx;
    Routine? mOpening, mFading;
    float mOpen;

    public Vector3 aHolePos { get; private set; }

    // The values outlive the scene.
    protected override void WhenDestroyed() => sGround.Set("_CircleMasterAlpha", 0f);

    public void SetHolePos(Vector3 pHole) => aHolePos = pHole;

    /// <param name="pRadii">Metres, the innermost ring first; the cup is no part of them.</param>
    /// <param name="pOpen">The ring that counts where a ball lies in this one.</param>
    public void ActiveProjector(IReadOnlyList<float> pRadii, Func<int, int> pOpen)
    {
        DeactiveVfxPrj();
        sGround.Set("_CircleStartPosX", aHolePos.X);
        sGround.Set("_CircleStartPosZ", aHolePos.Z);
        for (var i = 0; i < cRings; i++)
        {
            mRadius[i] = i == 0 ? cCup : pRadii.ElementAtOrDefault(i - 1);
            sGround.Set($"_innerCircleR{i}Alpha", 1f);
            sGround.Set("_gradMulty" + i, 0f);
            // What lies beyond a line belongs to the next ring.
            var band = i + 1 < cRings ? pOpen(i + 1) : cRings;
            sGround.Set("_CircleColor" + i, band < cRings ? vColors[band].WithAlpha(vFill) : default);
            sGround.Set("_LineColor" + i, pOpen(i) == i ? Color.Lerp(vColors[i], Color.White, 0.55f) : default);
        }
        for (var i = 0; i < posMarker.Count; i++)
        {
            posMarker[i].Node.Active = i < pRadii.Count && pOpen(i + 1) == i + 1;
            if (i < pRadii.Count) posMarker[i].Value = $"{SpecialRings.Yards((int)pRadii[i])}yd";
        }
        Stop(mOpening);
        mOpening = Run(Open());
        sGround.Set("_CircleMasterAlpha", 1f);
    }

    /// <summary>Until the rings are laid out again.</summary>
    public void HideMarkers() => posMarker.ForEach(marker => marker.Node.Active = false);

    IEnumerator Open()
    {
        for (var passed = 0f; ; passed += Clock.Delta)
        {
            var part = activeMotionCurve.At(Math.Clamp(passed / animDuration, 0, 1));
            for (var i = 0; i < cRings; i++) sGround.Set("_innerCircleR" + i, mRadius[i] * part);
            mOpen = Math.Clamp(part, 0, 1);
            if (passed >= animDuration) yield break;
            yield return null;
        }
    }

    /// <summary>In the middle of their bands, to the left of the pin from wherever one looks. Too far off to tell them apart, they leave the rings alone.</summary>
    protected override void AfterFrame()
    {
        if (posMarker.Count == 0 || mOpen == 0 || Camera.Main is not { } camera || !camera) return;
        var side = Vector3.Cross(camera.Node.Position - aHolePos, Vector3.UnitY);
        side = side.LengthSquared() > 1e-10f ? Vector3.Normalize(side) : default;
        AimMarkerMatControl.BeginLabels();
        for (var i = 0; i < Math.Min(posMarker.Count, cRings - 1); i++)
        {
            float inner = i == 0 ? 0 : mRadius[i], outer = mRadius[i + 1];
            if (camera.ToScreen(aHolePos - side * inner).X - camera.ToScreen(aHolePos - side * outer).X < cLeastBand) posMarker[i].Enabled = false;
            else AimMarkerMatControl.PlaceLabel(posMarker[i], AimMarkerMatControl.OnGround(aHolePos - side * ((inner + outer) / 2 * mOpen)), camera, 1);
        }
    }

    /// <summary>Lights up the ring that was reached.</summary>
    public void ActiveVfxPrj(int pScore)
    {
        if (pScore == preScore || pScore >= cRings) return;
        Stop(mFading);
        Light(0);
        (preScore, isActiveVfx) = (pScore, true);
        Light(1);
        FadeOutVfxPrj();
    }

    public void DeactiveVfxPrj()
    {
        Stop(mFading);
        if (isActiveVfx) Light(0);
        // Also after it has faded, or the same ring would light up only once.
        (preScore, isActiveVfx) = (cNoScore, false);
    }

    public void FadeOutVfxPrj() => mFading = Run(FadeOut());

    IEnumerator FadeOut()
    {
        yield return Wait.Seconds(cFadeAfter);
        for (var passed = 0f; passed < vfxFadeOutDuration; passed += Clock.Delta)
        {
            Light(1 - Math.Clamp(vfxFadeOutCurv.At(passed / vfxFadeOutDuration), 0, 1));
            yield return null;
        }
        Light(0);
        isActiveVfx = false;
    }

    /// <summary>The cup has no band, only its own line.</summary>
    void Light(float pStrength)
    {
        if (preScore == 0) sGround.Set("_RingFlash0", pStrength * cCupLight);
        else if (preScore < cRings) sGround.Set("_CircleColor" + (preScore - 1), vColors[preScore].WithAlpha(float.Lerp(vFill, cLit, pStrength)));
    }
}
