/*
 * Draws the guide ribbons over the course from lists of points, and feeds animated values to the
 * ball's trail. DrawLine sends the points to the aim's ribbon, the shot guide's or the test line,
 * while the other setters shape colour, alpha and width. SetGuideColor only stores its colours,
 * and they reach the ribbon with the next SetGuideAlphaPosition. That call replaces the whole
 * gradient, so SetObstacleGuideColor has to come after it. Two routines run over several frames:
 * one fades both guides, the other reveals the shot guide.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The guide lines over the course and the trail behind the ball.</summary>
public partial class StageLineRendControl : Component
{
    /// <summary>
    /// With five colours kept and up to three keys added in SetObstacleGuideColor, that gradient
    /// has at most eight colour keys.
    /// </summary>
    const int cTipKeys = 10, cColorsBeforeRed = 5;
    const float cLowered = 0.03f, cFadeSpeed = 2;

    /// <summary>The aim's guide, the one of a ticket, and the flight's trail.</summary>
    public AdvanceTrailRenderer advanceLineRend = null!, shotGuideLineRend = null!, advanceTrailTend = null!;
    /// <summary>For developers: where the wind carries the ball.</summary>
    [Optional] public Line? testLineRenderer;
    /// <summary>An animation moves it; its place and scale are the trail's alpha, thickness, time, and the texture's factor and offset.</summary>
    [Optional] public Node? animValueTarget;
    /// <summary>
    /// guideCurve is the even width of putts, guideTipCurve narrows the end of other lines, and
    /// shotGuideAnimCurve paces the reveal.
    /// </summary>
    public Curve guideCurve = new((0, 1)), guideTipCurve = new((0, 1), (1, 0)), shotGuideAnimCurve = new((0, 0), (1, 1));
    /// <summary>Metres of the tapered tip.</summary>
    public float guidLastPosClamp = 10;
    public float shotGuideShowAnimTime = 1.5f;
    /// <summary>For developers: two seconds to look at the ball before the ticket's guide grows.</summary>
    [TestMember] public bool shotGuideTestDelay;
    [Optional] public ViewGolfHole? viewGolfHole;

    readonly List<Vector3> mDrawn = [];
    /// <summary>
    /// The gradient last asked for, by which SetGuideColor skips repeats.
    /// </summary>
    UIUtil.E_GRADIENT aGuideGradient = UIUtil.E_GRADIENT.E_NONE;
    Gradient mGuideColors = new();
    Routine? mFade, mReveal;
    /// <summary>
    /// Null until the first LineRendOnOff, so that the first call takes effect whether it turns the
    /// guides on or off.
    /// </summary>
    bool? mShown;
    /// <summary>
    /// SetGuideWidthCurve reads this to scale the tip, so a new size changes the tip only when the
    /// curve is set again.
    /// </summary>
    float mWidth = 1;

    protected override void WhenStarted()
    {
        if (!viewGolfHole) viewGolfHole = Node.FindAny<ViewGolfHole>();
    }

    protected override void EachFrame()
    {
        if (!animValueTarget) return;
        Vector3 place = animValueTarget.LocalPosition, scale = animValueTarget.LocalScale;
        var trail = advanceTrailTend;
        (trail.animValueAlphaMulti, trail.animValueThickness, trail.animValueTimeMulti) = (place.X, place.Y, place.Z);
        (trail.animValueUvFactor, trail.animValueUvOffset) = (scale.X, scale.Y);
    }

    AdvanceTrailRenderer Ribbon(LINE_RENDERER_TYPE type) => type == LINE_RENDERER_TYPE.SHOT_GUIDE ? shotGuideLineRend : advanceLineRend;

    /// <summary>Putts are smoothed, since their points follow every bump.</summary>
    public void DrawLine(List<Vector3> pPoints, bool pSample, LINE_RENDERER_TYPE pType, bool pPutting)
    {
        // Works on a copy, so smoothing and lowering leave the caller's points as they were.
        mDrawn.Clear();
        mDrawn.AddRange(pPoints);
        if (pSample && mDrawn.Count > 2)
        {
            // Reads the untouched input, so each inner point becomes the middle of its original
            // neighbours. Heights 0, 4, 0, 4, 0 become 0, 0, 4, 0, 0. The two ends stay in place.
            for (var i = 1; i < pPoints.Count - 1; i++) mDrawn[i] = (pPoints[i - 1] + pPoints[i + 1]) / 2;
            // These passes work in place, so each point already uses its smoothed predecessor: 0,
            // 0, 4, 0, 0 becomes 0, 2, 1, 0.5, 0 after the first.
            for (var pass = 0; pass < 2; pass++)
                for (var i = 1; i < mDrawn.Count - 1; i++) mDrawn[i] = (mDrawn[i - 1] + mDrawn[i + 1]) / 2;
        }
        if (pSample)
            for (var i = 0; i < mDrawn.Count; i++) mDrawn[i] -= new Vector3(0, cLowered, 0);
        // The test line takes the points after smoothing, but returns before any ribbon is
        // touched.
        if (pType == LINE_RENDERER_TYPE.TEST)
        {
            if (testLineRenderer) testLineRenderer.Points = [.. mDrawn];
            return;
        }
        advanceLineRend.alignCamLerp = pPutting ? 0.3f : 1;
        if (!pPutting) shotGuideLineRend.alignCamLerp = 1;
        Ribbon(pType).DrawLineRender(mDrawn);
    }

    /// <summary>Fades the guide in behind the ball and out before its end, as the tables say for its length.</summary>
    public void SetGuideAlphaPosition(float pDistance, bool pPutting, bool pTestLine)
    {
        // With an empty table or no row for the key, the ribbon keeps the gradient it had.
        if (GetAlphas(pDistance, pPutting) is not { } alphas) return;
        var colors = pTestLine && testLineRenderer ? testLineRenderer.Colors : mGuideColors;
        advanceLineRend.colorOverLenght = new() { Colors = colors.Colors, Alphas = alphas };
        advanceLineRend.usePuttChallengeMod = !pTestLine && viewGolfHole && viewGolfHole.aMode.aReadsGreen;
    }

    public void SetShotGuideAlphaPosition(float pDistance)
    {
        if (GetAlphas(pDistance, false) is { } alphas)
            shotGuideLineRend.colorOverLenght = new() { Colors = UIUtil.sGetGradient(UIUtil.E_GRADIENT.E_SHOT_GUIDE)?.Colors ?? [], Alphas = alphas };
    }

    /// <summary>
    /// Takes the first key that isn't below the distance, which relies on keys in ascending order.
    /// With keys 50, 100 and 200, a distance of 120 uses 200, and so does 250, since the last key
    /// serves everything beyond it.
    /// </summary>
    static AlphaKey[]? GetAlphas(float distance, bool putting)
    {
        var keys = putting ? GolfPuttingGuideSpecTable.get.GetSortKey() : GolfGuideSpecTable.get.GetSortKey();
        if (keys.Count == 0) return null;
        var key = keys[^1];
        foreach (var k in keys)
        {
            if (distance > k) continue;
            key = k;
            break;
        }
        var row = putting ? GolfPuttingGuideSpecTable.get.GetSpec(key) : GolfGuideSpecTable.get.GetSpec(key);
        // The row's values are thousandths of the line's length: 100 and 800 give full alpha from
        // 10% to 80%, fading to nothing at both ends. The shot guide's reveal relies on there
        // being four keys.
        return row == null ? null : [new(0, 0), new(1, row.aAlphOne / 1000f), new(1, row.aAlphaTwo / 1000f), new(0, 1)];
    }

    public void SetGuideWidthCurve(float pLength, bool pPutting, SplineInfo? pPath, LINE_RENDERER_TYPE pType)
    {
        if (pPath is not { aPoints.Count: > 0 }) return;
        if (pPutting)
        {
            advanceLineRend.thicknessOverLenght = guideCurve;
            return;
        }
        // The lower limit keeps the division below from dividing by zero on a path without length.
        var whole = Math.Max(pPath.aTotalDistance, 1e-3f);
        // Where the tip begins, as a part of the length. At width 0.7 and a clamp of 10, a path of
        // 200 gives 0.95; a path of 12 would give 0.17 and is raised to 0.4. The upper limit
        // leaves room for the tip's keys before 1.
        var tip = Math.Min(Math.Max((whole - guidLastPosClamp * mWidth / 0.7f) / whole, 0.4f), 0.999f);
        var curve = new Curve((0, 1), (tip, 1));
        // The first of these nine keys reads the tip curve at 0 and the last at 0.8, so the
        // narrowing starts one step after the tip and the key at 1 closes it.
        for (var k = 1; k < cTipKeys; k++) curve.AddKey(tip + k * (1 - tip) / cTipKeys, guideTipCurve.At((k - 1f) / cTipKeys));
        curve.AddKey(1, 0);
        for (var k = 0; k < curve.Count; k++) curve.Smooth(k);
        Ribbon(pType).SetLineRendCurve(curve);
    }

    /// <summary>Red from where the ball would meet an obstacle, as a part of the line.</summary>
    public void SetObstacleGuideColor(float pFraction)
    {
        var colors = advanceLineRend.colorOverLenght;
        List<ColorKey> keys = [.. colors.Colors.Where(k => k.Time < pFraction).Take(cColorsBeforeRed)];
        // Repeats the last colour just before the obstacle, so the blend into red is short: for
        // 0.5 the old colour holds until 0.49. Without an earlier key the whole line is red.
        if (keys.Count > 0) keys.Add(new(keys[^1].Color, pFraction * 0.98f));
        keys.Add(new(new(1, 0, 0), pFraction));
        keys.Add(new(new(1, 0, 0), 1));
        advanceLineRend.colorOverLenght = new() { Colors = [.. keys], Alphas = colors.Alphas };
        // Forgets the stored gradient, or SetGuideColor would take the same colour for a repeat
        // and return false.
        aGuideGradient = UIUtil.E_GRADIENT.E_NONE;
    }

    /// <summary>False when the guide has this colour already.</summary>
    public bool SetGuideColor(UIUtil.E_GRADIENT pGradient)
    {
        if (aGuideGradient == pGradient) return false;
        aGuideGradient = pGradient;
        // A gradient that isn't found leaves the earlier colours, though the method still returns
        // true.
        if (UIUtil.sGetGradient(pGradient) is { } colors) mGuideColors = colors;
        return true;
    }

    public void SetTestGuideColor(UIUtil.E_GRADIENT pGradient)
    {
        if (testLineRenderer && UIUtil.sGetGradient(pGradient) is { } colors) testLineRenderer.Colors = colors;
    }

    public void StopGuide()
    {
        advanceLineRend.RestLineRend();
        shotGuideLineRend.RestLineRend();
        if (testLineRenderer) testLineRenderer.Points = [];
    }

    /// <summary>Within half a second.</summary>
    public void LineRendOnOff(bool pOn)
    {
        if (mShown == pOn) return;
        mShown = pOn;
        // Two fades at once would both write the alpha.
        Stop(mFade);
        mFade = Run(Fade());

        IEnumerator Fade()
        {
            for (var t = 0f; t < 1;)
            {
                t = Math.Min(1, t + cFadeSpeed * Clock.Delta);
                SetAlphaByValue(pOn ? t : 1 - t);
                // The last step doesn't wait, so a faded-out guide is cleared in the same frame
                // and not while it can still be seen.
                if (t < 1) yield return null;
            }
            if (!pOn) StopGuide();
        }
    }

    public void SetGuideSize(float pWidth)
    {
        mWidth = pWidth;
        advanceLineRend.thicknessMulty = shotGuideLineRend.thicknessMulty = pWidth;
        if (testLineRenderer) testLineRenderer.Width = new((0, pWidth * advanceLineRend.thickness));
    }

    public void SetAlphaByValue(float pAlpha) => advanceLineRend.alphaMulti = shotGuideLineRend.alphaMulti = pAlpha;

    /// <summary>Putts show a finer pattern.</summary>
    public void SetGuidMaterial(bool pPutting) => advanceLineRend.uvFactor = pPutting ? 3 : 0.2f;

    /// <summary>How fast light runs along the guides: slower where a green is read.</summary>
    public void SetLineTexture(E_PLAY_MODE pPlayMode)
    {
        if (advanceLineRend.material is { } line) line.Set("_XScrollMain", pPlayMode == E_PLAY_MODE.EPUTT_CHALLENGE ? 4f : 10f);
    }

    public void TrailOnOff(bool pOn) => advanceTrailTend.Enabled = pOn;

    /// <summary>Lets the ticket's guide grow from the ball to its end.</summary>
    public void ShotGuideAnimLine()
    {
        Stop(mReveal);
        mReveal = Run(Reveal());

        IEnumerator Reveal()
        {
            var line = shotGuideLineRend;
            if (shotGuideTestDelay) yield return Wait.Seconds(2);
            // Hidden until the loop has set its first shortened alphas, else the whole line would
            // flash up before it grows.
            line.Node.Active = false;
            yield return null;
            if (viewGolfHole) viewGolfHole.ActiveShotGuide();
            var colors = line.colorOverLenght;
            var alphas = colors.Alphas;
            if (alphas.Length != 4)
            {
                Logger.LogError("lAlphaKeys wrong length");
                yield break;
            }
            // Moves the last two alpha keys outwards. At 0.75 of 1.5 seconds the curve is read at
            // 0.49 and 0.5. Both stay just behind the second key, so the order of the keys holds
            // while the line is still short.
            for (var passed = 0f; passed < shotGuideShowAnimTime; passed += Clock.Delta)
            {
                var part = passed / shotGuideShowAnimTime;
                line.colorOverLenght = new()
                {
                    Colors = colors.Colors,
                    Alphas = [alphas[0], alphas[1],
                        alphas[2] with { Time = Math.Max(alphas[1].Time + 0.001f, shotGuideAnimCurve.At(Math.Clamp(0.98f * part, 0, 1))) },
                        alphas[3] with { Time = Math.Max(alphas[1].Time + 0.002f, shotGuideAnimCurve.At(Math.Clamp(part, 0, 1))) }],
                };
                yield return null;
                line.Node.Active = true;
            }
            // Puts back the gradient from before the reveal, with the end fade where the table has
            // it.
            line.colorOverLenght = colors;
        }
    }
}
