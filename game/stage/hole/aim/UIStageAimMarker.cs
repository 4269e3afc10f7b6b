/*
 * Places, sizes and fades the aim circle, the arrow to the finger and the two marks of reach,
 * mostly by handing positions and alphas to matControl. MoveMarkerPosition takes a new aim,
 * measures how far the finger asks and lets SetBeyond show or hide the marks; while mBeyond holds,
 * ShowArrow redraws them after each frame. AimMarkerOnOff, AligneMarkerPos and SetAimArrowScale
 * start routines that fade the marker or move and scale the arrow. The lesson methods measure how
 * near the marker is to a ring, so that it can snap there.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// The circle on the ground where a shot is aimed. Its node stands at the ball; the ground's shader draws the circle, the
/// arrow to where the finger asks, and the marks of the club's reach.
/// </summary>
[CompletesItself]
public sealed partial class UIStageAimMarker : Component
{
    const float cArrowLift = 1, cArrowGrown = 2, cFarthestArrow = 100, cLeastOffset = 40, cLimitOffset = 56, cLimitSize = 44, cArrowSize = 28, cUnit = 0.0006f,
        cTremble = 0.15f, cTrembleSpeed = 45;

    public AimMarkerMatControl matControl = null!;
    /// <summary>The aim point.</summary>
    public Node moveRoot = null!;
    /// <summary>Points at the marker and carries the marks of plain and full reach.</summary>
    public Node distMarker = null!, distMaxPrj = null!, distMinPrj = null!;
    public Node arrowAim = null!;
    /// <summary>The arrow to where the finger asks, and the marks of plain and full reach.</summary>
    public SpriteView arrowMeshRend = null!, limitMeshRendMin = null!, limitMeshRendMax = null!;
    [Optional] public Node? tutorialMoveRoot, tutoArrow;
    /// <summary>A preview of the marker, and where it shows.</summary>
    [Optional] public Node? preAim, rangeAim;
    [Optional] public Animator? shakeAnim, tutoAimAnimGuide, tutoAimAnimFx;
    public Curve rangeProjectorHideCurve = new((0, 0), (1, 1));

    readonly GolfLine mGolfLine = GolfLine.GetInstance();
    ViewGolfHole? mHole;
    /// <summary>
    /// mOppAimPos is where a synced aim glides to; mSnapStart stays zero until InitSnapStartPos
    /// sets it.
    /// </summary>
    Vector3 mOppAimPos, mSnapStart;
    Node? mTutorialDestination;
    /// <summary>
    /// mReach is the plain reach along the slope, mReachGap the stretch from there to full reach,
    /// and mAsked the distance from ball to finger.
    /// </summary>
    float mReach, mReachGap, mAsked, mArrowScale = 1;
    bool mIsSync, mIsTutorialAim, mBeyond, mStrongest;
    /// <summary>
    /// Null until the first call of SetTutoAimFxAnimOnOff, so that call takes effect whether it
    /// asks for on or off.
    /// </summary>
    bool? mEffectOn;
    Routine? mFade, mSwitch, mAlign;

    ViewGolfHole? Hole
    {
        get
        {
            if (!mHole) mHole = Node.FindAny<ViewGolfHole>();
            return mHole;
        }
    }

    protected override void WhenCreated()
    {
        SceneReferences.Complete(this);
        InitMats();
    }

    protected override void EachFrame()
    {
        if (Hole is not { } hole || hole.aCurrentClub == null) return;
        // The radius depends on how far the marker is from the ball, so it is set again as the
        // marker moves.
        SetMarkerScale();
        // A synced aim glides towards mOppAimPos. At 60 frames a second each step covers half of
        // what is left (30/60); a frame of 1/30 second or longer lands on it.
        if (!mIsSync) return;
        // Another golfer's aim arrives in jumps.
        moveRoot.Position = Vector3.Lerp(moveRoot.Position, mOppAimPos, Math.Min(30 * Clock.Delta, 1));
        matControl.SetMarkerPos(moveRoot.Position);
    }

    protected override void AfterFrame() => ShowArrow();

    /// <summary>Where no club reaches, the marker stays behind and an arrow points on to the finger.</summary>
    void ShowArrow()
    {
        if (Camera.Main is not { } camera || !mBeyond)
        {
            arrowMeshRend.Node.Active = false;
            return;
        }
        var tremble = cTremble * MathF.Sin(Clock.Now * cTrembleSpeed); // the finger asks for too much
        // The drawn circle trembles but moveRoot stays still, so distances measured from it don't
        // shake. HideLimits puts the circle back.
        matControl.SetMarkerPos(moveRoot.Position + camera.Node.Right * (tremble * GetCurrentAimRadius()));
        Face(camera, limitMeshRendMax, distMaxPrj.Position, tremble, cLimitOffset, cLimitSize);
        // Half a turn more than the other mark. Face shifts a picture along its own up, so this
        // one moves to the opposite side of its point.
        Face(camera, limitMeshRendMin, distMinPrj.Position, MathF.PI + tremble, cLimitOffset, cLimitSize);
        Vector3 from = camera.ToScreen(moveRoot.Position), to = camera.ToScreen(arrowAim.Position);
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        // A point behind the camera has no direction to draw. The length is compared as on a
        // screen 1080 wide: on one of 1440 the arrow needs more than 53 pixels.
        arrowMeshRend.Node.Active = from.Z > 0 && to.Z > 0 && way.Length() * 1080 > cLeastOffset * Host.Screen.X;
        // At roll 0 the picture points up the screen: a way straight up has an angle of π/2, which
        // the subtraction brings to 0.
        if (arrowMeshRend.Node.Active) Face(camera, arrowMeshRend, arrowAim.Position, MathF.Atan2(way.Y, way.X) - MathF.PI / 2, 0, cArrowSize * mArrowScale);
    }

    /// <summary>Keeps a picture turned to the camera and of one size on the screen.</summary>
    static void Face(Camera pCamera, SpriteView pPicture, Vector3 pPoint, float pRoll, float pAhead, float pSize)
    {
        var node = pPicture.Node;
        // Growing with depth cancels perspective. At depth 10 the unit is 0.006, so a mark of size
        // 44 gets a scale of 0.264.
        var unit = pCamera.ToScreen(pPoint).Z * cUnit;
        node.Rotation = pCamera.Node.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, pRoll);
        // Up is read after the rotation is set, so the shift follows the roll.
        node.Position = pPoint + node.Up * (pAhead * unit);
        node.LocalScale = new(unit * pSize);
    }

    public void InitMats()
    {
        matControl.SetAlphaTutoOut(0);
        SetAlpha(0);
        HideLimits();
        matControl.SetAimMarkerOnOB(false);
    }

    void SetAlpha(float pAlpha) => matControl.SetMarkerAlpha(pAlpha);

    void HideLimits()
    {
        limitMeshRendMin.Node.Active = limitMeshRendMax.Node.Active = false;
        // Must run before mBeyond is cleared: the tremble may have left the drawn circle beside
        // moveRoot.
        if (mBeyond) matControl.SetMarkerPos(moveRoot.Position);
        matControl.SetAlphaLimitUp(0);
        matControl.SetAlphaLimitDown(0);
        mBeyond = false;
    }

    public void MoveMarker(Vector3 pPoint, bool syncMod, bool pIsOB)
    {
        StandAtBall();
        mIsSync = syncMod;
        mOppAimPos = pPoint;
        // Placed at once even for a synced aim, so EachFrame has no gap left to close until the
        // target changes.
        Place(pPoint);
        matControl.SetAimMarkerOnOB(pIsOB);
    }

    void StandAtBall()
    {
        if (Hole is { } hole && hole.vBall) Node.Position = hole.vBall.Position;
    }

    void Place(Vector3 pPoint)
    {
        moveRoot.Position = pPoint;
        // The arrow's tip starts on the marker, at no length; MoveMarkerPosition then draws it out
        // towards the finger.
        arrowAim.Position = pPoint;
        matControl.SetMarkerPos(pPoint);
        matControl.SetArrowPos(pPoint);
    }

    /// <summary>
    /// The radius is doubled and widened by a fifth: 5 gives 12.
    /// </summary>
    public void SetMarkerScale() => matControl.SetMarkerScale(GetCurrentAimRadius() * 1.2f * 2);

    public float GetCurrentAimRadius() =>
        Hole is { } hole && hole.vBall ? (float)GolfSim.AimRadius(mGolfLine.Distance(hole.vBall.Position, moveRoot.Position), ShotData.Config) : 0;

    GolfCustomClub? CurrentClub => Hole is { } hole ? hole.aCurrentClub : null;

    public void MoveMarkerPosition(Vector3 inputPos, float pRate, int pBallPower, bool isLastOne, Vector3 clampInputPos, Vector3 rayInputPos, bool syncMod, bool pIsOB)
    {
        if (Hole is not { aCurrentClub: { } club } hole) return;
        (mIsSync, mStrongest) = (syncMod, isLastOne);
        // A synced aim sets the target and leaves the way there to EachFrame.
        if (syncMod) mOppAimPos = inputPos;
        else Place(inputPos);
        var ball = hole.GetBallPosition();
        // Looking at a point in the same place gives no direction, so the turn is skipped within
        // 0.1 of the ball. Taking the node's own height keeps it level.
        if (Vector3.DistanceSquared(ball, inputPos) > 0.01f) distMarker.LookAt(inputPos with { Y = distMarker.Position.Y });
        mAsked = Vector3.Distance(ball, rayInputPos);
        if (isLastOne)
        {
            // The arrow reaches further the more is asked. With the finger 50 past the marker the
            // part is 0.5 and the tip stands 25 out; from 100 on it stands at the finger.
            var part = Math.Min(Vector3.Distance(inputPos, rayInputPos) / cFarthestArrow, 1);
            arrowAim.Position = Vector3.Lerp(inputPos, rayInputPos, part);
            matControl.SetArrowPos(arrowAim.Position);
        }
        // The rate is in thousandths on top of plain reach: a plain 200 with a rate of 100 gives
        // 200 * 1100 / 1000 = 220.
        float plain = pBallPower + club.aGolfClubSpec.aPower, full = plain * (club.aGolfClubSpec.aMaxPowerRate + 1000) / 1000;
        // The marks stand where such a shot would come down, up or down the slope.
        var slope = Vector3.Distance(ball, inputPos) / Math.Max(1, Math.Min(mAsked, full));
        // pRate moves the point where the marks appear, not the marks themselves. With the marker
        // 190 from the ball and full reach 200 asked for, slope is 0.95 and both marks draw in by
        // that factor. The floor of 1 in the divisor keeps a finger on the ball from dividing by
        // zero.
        SetBeyond(mAsked > plain * pRate, plain * slope, full * slope);
        var lines = hole.aViewGolfBall.lineRendControl;
        lines.SetGuideWidthCurve(0, false, hole.aSplineInfo, LINE_RENDERER_TYPE.NORMAL);
        if (hole.vUIShotGuideButton.aIsUseTIcket) lines.SetGuideWidthCurve(0, false, hole.aTestSplineInfo, LINE_RENDERER_TYPE.SHOT_GUIDE);
        matControl.SetAimMarkerOnOB(pIsOB);
    }

    /// <summary>The finger asks for more than the club's plain reach.</summary>
    void SetBeyond(bool pOn, float pPlain, float pFull)
    {
        if (shakeAnim) shakeAnim.Set("DoShake", pOn);
        if (!pOn)
        {
            // Full alpha is restored on leaving the over-reach and not at every move, so an
            // ordinary drag doesn't override a running fade. HideLimits clears mBeyond and so has
            // to come second.
            if (mBeyond) ShowFully();
            HideLimits();
            return;
        }
        mBeyond = true;
        (mReach, mReachGap) = (pPlain, Math.Max(0.1f, pFull - pPlain));
        distMinPrj.LocalPosition = new(0, 0, pPlain);
        distMaxPrj.LocalPosition = new(0, 0, pFull);
        // The local positions set both marks out along distMarker's forward; this changes their
        // height alone, to that of the marker.
        foreach (var mark in (ReadOnlySpan<Node>)[distMinPrj, distMaxPrj]) mark.Position = mark.Position with { Y = moveRoot.Position.Y };
        var way = distMarker.Forward;
        // Measured from the Z axis: a way along +Z gives 0, one along +X gives -90.
        var angle = MathF.Atan2(way.Z, way.X) * 180 / MathF.PI - 90;
        matControl.ActivateLimitDown(distMinPrj.Position, angle);
        matControl.ActivateLimitUp(distMaxPrj.Position, angle);
        SetAlphaByReach();
    }

    void SetAlphaByReach()
    {
        // Runs from 0 at plain reach to 1 at full. With a reach of 200, a gap of 20 and 210 asked
        // for, it is 0.5. SetBeyond keeps the gap at 0.1 or more, so the division holds.
        var over = Math.Clamp((mAsked - mReach) / mReachGap, 0, 1);
        matControl.SetAlphaLimitUp(mStrongest ? 0 : over);
        matControl.SetAlphaLimitDown(1 - (mStrongest ? 0 : over));
        // Ground marks and pictures fade in opposite ways: at 0.25 over, the upper mark has alpha
        // 0.25 and its picture 0.75. With mStrongest they are held at their values for 0 over.
        ShowLimit(limitMeshRendMin, mStrongest ? 0 : over);
        ShowLimit(limitMeshRendMax, mStrongest ? 1 : 1 - over);
        // Falls from 1 to -1. Up to half way the circle fades out, at 0.25 over to alpha 0.5; past
        // half way rangeProjectorHideCurve sets it, at 0.75 over by its value at 0.5.
        var middle = Math.Clamp(1 - 2 * over, -1, 1);
        ShowAll(mStrongest ? 1 : middle >= 0 ? middle : rangeProjectorHideCurve.At(-middle), Math.Clamp(1 - over, 0.5f, 1));
    }

    void ShowLimit(SpriteView pMark, float pAlpha)
    {
        pMark.Node.Active = pAlpha > 0;
        pMark.Color = Color.White.WithAlpha(pAlpha);
    }

    void ShowFully() => ShowAll(1, 1);

    void ShowAll(float pAlpha, float pLabel)
    {
        // Set before the hole is looked for, so the circle fades even without one; the guide line
        // and club label need the hole.
        SetAlpha(pAlpha);
        if (Hole is not { } hole) return;
        hole.aViewGolfBall.lineRendControl.SetAlphaByValue(pAlpha);
        hole.vUIStageClubInfo.SetCanvasAlpha(pLabel);
    }

    /// <summary>Fades in, or out and away.</summary>
    public void AimMarkerOnOff(bool pOn)
    {
        // Switch ends by turning the node off, so a caller must turn it on again before asking for
        // a fade in.
        if (!Node.ActiveInTree) return;
        Stop(mSwitch);
        // FadeIn writes the same alpha as Switch and would fight it.
        Stop(mFade);
        mSwitch = Run(Switch(pOn));
    }

    IEnumerator Switch(bool pOn)
    {
        if (pOn) matControl.rendBlock = false;
        HideLimits();
        matControl.SetAimMarkerOnOB(false);
        var from = pOn ? 0 : 1;
        SetAlpha(from);
        yield return null;
        for (float part = 0; part < 1;)
        {
            // Fading in takes half a second, fading out a sixteenth. The formula below gives part
            // on the way in and 1 - part on the way out.
            part = Math.Min(part + (pOn ? 2 : 16) * Clock.Delta, 1);
            SetAlpha(from + (1 - 2 * from) * part);
            if (mIsTutorialAim) matControl.SetAlphaTutoOut(from + (1 - 2 * from) * part);
            if (part < 1) yield return null;
        }
        if (pOn) yield break;
        matControl.rendBlock = true;
        Node.Active = false;
    }

    public void AligneMarkerPos()
    {
        if (!Node.ActiveInTree) return;
        Stop(mAlign);
        mAlign = Run(AligneMarker());
    }

    IEnumerator AligneMarker()
    {
        if (shakeAnim) shakeAnim.Set("DoShake", false);
        HideLimits();
        if (Hole is { } hole) hole.vUIStageClubInfo.SetCanvasAlpha(1);
        Stop(mFade);
        mFade = Run(FadeIn());
        // Taken before the loop changes the scale: from 2 it passes 1.5 half way and ends at
        // exactly 1, which SetAimArrowScale tests for.
        var grown = Math.Max(1, mArrowScale);
        yield return null;
        for (float part = 0; part < 1;)
        {
            part = Math.Min(part + 8 * Clock.Delta, 1);
            arrowAim.Position = Vector3.Lerp(arrowAim.Position, moveRoot.Position, part);
            mArrowScale = grown + (1 - grown) * part;
            matControl.SetArrowPos(arrowAim.Position);
            if (part < 1) yield return null;
        }
    }

    IEnumerator FadeIn()
    {
        // Starting from the present alpha avoids a jump: from 0.4 it passes 0.7 half way.
        var from = matControl.currentMainAlpha;
        for (float part = 0; part < 1;)
        {
            part = Math.Min(part + 2 * Clock.Delta, 1);
            ShowAll(from + (1 - from) * part, 1);
            if (part < 1) yield return null;
        }
    }

    /// <summary>The arrow grows under the finger.</summary>
    public void SetAimArrowScale(bool isPress)
    {
        if (Hole is not { aIsControl: true } || !Node.ActiveInTree) return;
        // Growth starts from rest alone, so a press on an arrow already grown adds no second
        // routine.
        if (!isPress) AligneMarkerPos();
        else if (mArrowScale == 1) Run(GrowArrow());
    }

    IEnumerator GrowArrow()
    {
        for (float part = 0; part < 1;)
        {
            part = Math.Min(part + 24 * Clock.Delta, 1);
            mArrowScale = 1 + (cArrowGrown - 1) * part;
            if (part < 1) yield return null;
        }
    }

    public void PreMarkerOnOff(bool pOn)
    {
        if (!preAim) return;
        if (pOn && rangeAim) preAim.Position = rangeAim.Position;
        preAim.Active = pOn;
    }

    // The first lessons let the marker snap onto a ring.
    public void TutorialInit(float initSize, bool pIsWindTutorial)
    {
        if (!tutorialMoveRoot) return;
        tutorialMoveRoot.Active = true;
        mIsTutorialAim = !pIsWindTutorial;
        // Found by its name in the scene, so renaming those nodes leaves the ring unplaced and the
        // lesson's arrow without an end point.
        mTutorialDestination = Node.Find(pIsWindTutorial ? "WindTutorialAimEnd" : "TutorialAimDestination");
        matControl.InitTuto();
        matControl.SetScaleTutoOut(2 * initSize);
        matControl.SetScaleTutoVfx(2 * initSize);
        if (!mTutorialDestination) return;
        tutorialMoveRoot.Position = mTutorialDestination.Position;
        matControl.SetPosTutoOut(tutorialMoveRoot.Position);
    }

    /// <summary>Lies on the ground between marker and ring, its back to the marker.</summary>
    public void TutorialArrowOnOff(bool pOn, Vector3 pScale)
    {
        if (!tutoArrow) return;
        tutoArrow.Active = pOn;
        tutoArrow.LocalScale = pScale;
        if (!pOn || !mTutorialDestination) return;
        tutoArrow.Position = Vector3.Lerp(moveRoot.Position, mTutorialDestination.Position, 0.5f) + new Vector3(0, cArrowLift, 0);
        tutoArrow.LookAt(moveRoot.Position with { Y = tutoArrow.Position.Y });
    }

    public void SetTutoAimFxAnimOnOff(bool pOn)
    {
        if (mEffectOn == pOn) return;
        mEffectOn = pOn;
        if (tutoAimAnimFx) tutoAimAnimFx.Set("IsActive", pOn);
        if (tutoAimAnimGuide) tutoAimAnimGuide.Set("IsActive", !pOn);
        if (pOn) Run(FlashRing());
    }

    /// <summary>The ring bursts when the marker meets it.</summary>
    IEnumerator FlashRing()
    {
        var size = matControl.GetTutoOutSize();
        for (float part = 0; part < 1;)
        {
            part = Math.Min(part + 2 * Clock.Delta, 1);
            // In half a second the ring's effect grows to twice its size while its alpha falls to
            // 0.
            matControl.SetScaleTutoVfx(size * (1 + part));
            matControl.SetAlphaTutoVfx(1 - part);
            yield return null;
        }
    }

    /// <summary>
    /// Heights are ignored. Without a ring the distance is the largest float, so nothing snaps.
    /// </summary>
    float FlatToTarget(Vector3 pFrom) =>
        tutorialMoveRoot ? Vector2.Distance(new(pFrom.X, pFrom.Z), new(tutorialMoveRoot.Position.X, tutorialMoveRoot.Position.Z)) : float.MaxValue;

    /// <summary>
    /// For a ring of size 10 this is 5 in the aim lesson and about 0.53 in the wind lesson.
    /// </summary>
    float SnapDistance => matControl.GetTutoOutSize() / (mIsTutorialAim ? 2 : 19);

    public bool NeedAimSnap()
    {
        if (FlatToTarget(moveRoot.Position) >= SnapDistance) return false;
        // Asking has an effect: a yes also hides the marks of reach.
        HideLimits();
        return true;
    }

    /// <summary>0 where the marker began, 1 where it snaps.</summary>
    public float GetSnapGuageValue()
    {
        float start = FlatToTarget(mSnapStart), snap = SnapDistance;
        // A start within snapping range counts as done, which also avoids dividing by zero.
        // Starting 20 away with a snap at 5, a marker 12.5 away gives 1 - 7.5 / 15 = 0.5.
        return start <= snap ? 1 : 1 - (Math.Clamp(FlatToTarget(moveRoot.Position), snap, start) - snap) / (start - snap);
    }

    public void InitSnapStartPos()
    {
        // A zero vector counts as unset, so later calls keep the first start.
        if (mSnapStart == default) mSnapStart = moveRoot.Position;
    }

    public Vector3 GetAimSnapPos() => Camera.Main is { } camera && tutorialMoveRoot ? camera.ToScreen(tutorialMoveRoot.Position) : default;
}
