/*
 * Draws what a pull looks like and plays the swing that follows. The input half of the class calls
 * the line, dot, ball and camera methods for each new pull position; they read the measured
 * distances and mCurrentDist, so the pad must be measured first. CheckDragGuide runs each frame
 * and steps a small state machine that shows a hint when nobody pulls for a while. ShotAction is a
 * coroutine that takes the ball from the pulled position back to rest, starts the effects and then
 * hides ball and line.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>What the pad shows while the ball is pulled, and the swing that sends it off.</summary>
public sealed partial class UIDragBall
{
    /// <summary>
    /// The hint goes from NONE to WAIT_COROUTINE_START while the wait runs, to ACTIVE_ANIM when it
    /// is due, and to ACTIVATING_ANIM once shown. Setting ACTIVE_ANIM directly skips the wait, as
    /// Init does for a teaching mode.
    /// </summary>
    public enum DRAG_GUIDE_STATE { NONE, WAIT_COROUTINE_START, ACTIVE_ANIM, ACTIVATING_ANIM }

    const float cSwing = 0.197f, cPadStart = 0.96f, cPadEnd = 0.05f;

    /// <summary>Stretched from where the ball rests to the finger.</summary>
    [Optional] public Node? vDragLine;
    /// <summary>Colours of that line, from the shortest pull to the longest.</summary>
    public Gradient vPowerGaugeGradient = new();
    public Curve vScaleCurve = new((0, 0), (1, 1));
    /// <summary>How far aside the ball may go: a line at each end, and a row of dots between them.</summary>
    [Optional] public Node? vLeftCullLine, vRightCullLine, vDotRoot, vDotObj;
    /// <summary>The dot straight behind the ball, and those beside it.</summary>
    [Optional] public Sprite? vDotCenterSprite, vDotSideSprite;
    public float vDotDistance = 50, vCullScaleMin = 1, vCullScaleMax = 2, vLineLerpMin = 101, vLineLerpMax = 150;

    DRAG_GUIDE_STATE mGuideState;
    /// <summary>
    /// Grows when a wider row is needed and is then reused; spare dots are only switched off. Index
    /// 0 is the middle dot.
    /// </summary>
    readonly List<Node> mDotList = [];
    Routine? mGuideWait;
    float mShake;
    bool mTurnsView;

    void ShowDragLine(bool pOn)
    {
        if (vDragLine) vDragLine.Active = pOn;
        if (vDotRoot) vDotRoot.Active = pOn && !mIsPutting;
    }

    /// <summary>
    /// pWide is half the width the ball may use at this depth. Of pPosition only Y is read, so
    /// lines and dots stay centred while the finger moves sideways.
    /// </summary>
    void SetCullPad(Vector2 pPosition, float pWide)
    {
        if (mIsPutting || vDotRoot is not { } root || !root || vDotObj is not { } template || !template) return;
        var pulled = Math.Clamp(vScaleCurve.At(1 - (aMaxDistance - mCurrentDist) / Math.Max(1, aMaxDistance - aMinDistance)), 0, 1);
        var edge = pWide + float.Lerp(vLineLerpMin, vLineLerpMax, pulled);
        var size = float.Lerp(vCullScaleMin, vCullScaleMax, Math.Min(Math.Abs(pPosition.Y / Math.Max(1, aMaxDistance)), 1));
        Put(vLeftCullLine, -edge);
        Put(vRightCullLine, edge);
        var half = template.Rect!.Size.X / 2;
        var aside = (int)(edge / vDotDistance);
        // The outermost pair is dropped when half a dot would reach the end line. With edge 201,
        // spacing 50 and half 10, four would fit, but 4 * 50 + 10 = 210, so three a side remain
        // and seven dots in all.
        if (aside * vDotDistance + half >= edge) aside = Math.Max(aside - 1, 0);
        while (mDotList.Count < 2 * aside + 1) AddDot(root, template);
        for (var i = 0; i < mDotList.Count; i++)
        {
            mDotList[i].Active = i <= 2 * aside;
            // Odd indexes go left and even ones right: 0, -50, 50, -100, 100 for a spacing of 50.
            if (mDotList[i].Active) Put(mDotList[i], (i + 1) / 2 * vDotDistance * (i % 2 == 0 ? 1 : -1));
        }

        void Put(Node? pNode, float pX)
        {
            if (!pNode) return;
            pNode.Rect!.Position = new(pX, pPosition.Y);
            pNode.LocalScale = new(size, size, 1);
        }
    }

    void AddDot(Node pRoot, Node pTemplate)
    {
        var dot = ObjectUtil.AddChild(pRoot, pTemplate)!;
        if ((mDotList.Count == 0 ? vDotCenterSprite : vDotSideSprite) is { } sprite && dot.Get<Image>() is { } image && image) image.Sprite = sprite;
        mDotList.Add(dot);
    }

    void PlaceDragLine()
    {
        if (vDragLine is not { } line || !line) return;
        var pull = mBallRect.Position;
        line.Rect!.Position = mBallStart;
        line.Rect.Size = line.Rect.Size with { Y = pull.Length() };
        // The ball's position is relative to its rest, so it is the pull itself. Straight down (0,
        // -100) gives 0 degrees and (100, -100) gives 45.
        line.LocalAngles = new(0, 0, MathF.Atan2(pull.X, -pull.Y) * 180 / MathF.PI);
    }

    void TurnBall(Vector2 pPosition)
    {
        float pulled = aSourceDistance > 0 ? mGolfLine.FloorNumber(GetDistance(pPosition) / aSourceDistance) : 0, aim = GetDegreeRotate(pPosition);
        vBallRotateObject.LocalAngles = new(pulled * 40, aim * 2, -aim * 0.4f);
    }

    void SetBallScale(float pDistance, float pPowerRate)
    {
        // Runs from 0 at aMinDistance to 1 at aMaxDistance before the curve: with 100 and 500, a
        // pull of 300 gives 1 - 200 / 400 = 0.5. The divisor is at least 1, so equal distances
        // can't divide by zero.
        var grown = Math.Clamp(vScaleCurve.At(1 - (aMaxDistance - pDistance) / Math.Max(1, aMaxDistance - aMinDistance)), 0, 1);
        vBallObject.LocalScale = Vector3.Lerp(mStartRatioBallScale, mMaxRatioBallScale, grown);
        if (vDragLine && vDragLine.Get<Image>() is { } line && line) line.Color = vPowerGaugeGradient.At(Math.Clamp((pDistance - aMinDistance) / Math.Max(1, aMaxDistance - aMinDistance), 0, 1));
        if (!vBallAnim) return;
        // Putts count the way past aSourceDistance, other clubs the force past full. Below full
        // both are negative and the clamp makes them 0; a rate of 1.1 with a most force of 1200
        // gives 0.5.
        var over = mIsPutting ? 1 - (aMaxDistance - pDistance) / Math.Max(1, aMaxDistance - aSourceDistance) : GetOverPower(pPowerRate);
        vBallAnim.Set("OverPower", Math.Clamp(over, 0, 1));
    }

    /// <summary>How much of what is possible beyond the club's reach.</summary>
    internal static float GetOverPower(float pPowerRate) => (pPowerRate - 1) / Math.Max(0.01f, GameConfig.get.aDragMaxForceRate * 0.001f - 1);

    /// <summary>A drag pulled far aside turns the view, and the gauge makes room for the finger.</summary>
    void CurlCamera(Vector2 pPosition)
    {
        if (mIsPutting || mClub == null || !vUIDirectionArrow.Node.ActiveInTree) return;
        var curl = CurlAngle;
        if (curl < dragBallSetup.cullRotationLimit) return;
        float angle = GetDragAngle(pPosition), dead = curl * dragBallSetup.rotStartCurve.At(mClub.aGolfClubSpec.aCurl) * 0.01f;
        // The dead zone is taken off, so that the turn starts from 0 at its border and does not
        // jump. With dead 5, an angle of 3 gives 0, 12 gives 7 and -12 gives -7.
        var beyond = dead > Math.Abs(angle) ? 0 : angle > 0 ? angle - dead : angle + dead;
        var pulled = Math.Clamp(mCurrentDist / Math.Max(1, aMaxDistance), 0, 1);
        vUIStageAnimPad.vMoveAbleRectTr.Rect!.Position = new(beyond * padDisMultiply * pulled, 0);
        if (mHole.aMode.aTeaches) return;
        var more = dragBallSetup.rotVelocityCurve.At(Math.Abs(beyond) / dragBallSetup.rotVelocityLimit);
        mTurnsView = true;
        mCamera.CullRotation(pulled * beyond * (1 + more));
    }

    /// <summary>A pull that is given up leaves the view as it was.</summary>
    void TurnViewBack()
    {
        if (mTurnsView && mCamera.currentState == StageCamControl.CamState.Aim) mCamera.CullRotation(0);
        mTurnsView = false;
    }

    /// <summary>While something is open before the ball it can't be pulled.</summary>
    bool IsCovered => mHole.vUISetBallSpin.aIsOpen || mHole.vUIChangeClub.vUIGolfBag.vUIAnimControl.aActivate || mHole.vUIEmoticonButton.vEmoticonSub.aIsPop
        || mHole.vUIPanelUpper.vPopupSetting.aActiveStatus || mHole.vUIPanelUpper.vPopupForfeit.aActiveStatus;

    void CheckDragGuide()
    {
        if (mIsInput || !aInitialized || !mControl || mHole.aViewType == EViewType.ESky || mHole.aIsShot || !mHole.aEnableShot || IsCovered)
        {
            // Hiding also stops the wait, so each interruption makes it start again from zero.
            HideDragGuide();
            return;
        }
        switch (mGuideState)
        {
            case DRAG_GUIDE_STATE.ACTIVE_ANIM:
                mGuideState = DRAG_GUIDE_STATE.ACTIVATING_ANIM;
                if (vDragGuideAnim) vDragGuideAnim.Active = true;
                break;
            case DRAG_GUIDE_STATE.NONE:
                mGuideState = DRAG_GUIDE_STATE.WAIT_COROUTINE_START;
                mGuideWait = Run(WaitForDrag());
                break;
        }
    }

    IEnumerator WaitForDrag()
    {
        yield return Wait.Seconds(mDragMaxWaitTime);
        // Only marks the hint as due; the next CheckDragGuide tests the conditions again before
        // showing it.
        mGuideState = DRAG_GUIDE_STATE.ACTIVE_ANIM;
    }

    void HideDragGuide()
    {
        if (mGuideState != DRAG_GUIDE_STATE.NONE) StopDragGuide(DRAG_GUIDE_STATE.NONE);
    }

    void StopDragGuide(DRAG_GUIDE_STATE pNext)
    {
        // A wait left running would later write ACTIVE_ANIM over pNext.
        Stop(mGuideWait);
        mGuideWait = null;
        mGuideState = pNext;
        if (vDragGuideAnim) vDragGuideAnim.Active = false;
    }

    /// <summary>The ball snaps back and strikes. Whoever starts this waits for its end.</summary>
    public IEnumerator ShotAction()
    {
        var strong = ToThousandths(mCurrentDist) > 1000;
        vUIDirectionArrow.StopShake();
        mHole.vUIEmoticonButton.ShowButton(true);
        // To a newcomer a straight putt that misses is not perfect.
        if (!mIsPutting || !mHole.aMode.aTeaches || mHole.aSplineInfo is { aHoleIn.aHoleIn: true }) vUIStageCheckAim.ShowCheckAim();
        Sounds.Play(GetShotSound());
        var from = mBallRect.Position;
        // Without a target FollowRemote stands still; otherwise it would pull another golfer's
        // ball back to the finger during the swing.
        mSyncAnchorPos = default;
        for (float began = Clock.Now, time = 0; time < cSwing; time = Clock.Now - began)
        {
            // Slow at first and then fast: half the time gives 0.13 of the way, and the pad is
            // hidden at about 0.87 of the time, where half the way is done. The loop condition
            // keeps the root's argument above zero.
            var back = 1 - MathF.Sqrt(1 - time / cSwing * (time / cSwing));
            mBallRect.Position = from * (1 - back);
            vBallObject.Position = vBall.Position;
            SetBallScale(-mBallRect.Position.Y, 0);
            PlaceDragLine();
            vUIStageAnimPad.padRoot.LocalScale = new(new Vector2(cPadStart + (cPadEnd - cPadStart) * back), 1);
            if (back >= 0.5f) vUIStageAnimPad.Node.Active = false;
            yield return Wait.Step;
        }
        if (vStageShotEffect) ShowEffects(vStageShotEffect, mHole.GetBallPosition(), strong);
        if (mIsTeeShot) Sounds.Play("BE_shot_fly");
        vUIStageAnimPad.padRoot.LocalScale = new(cPadStart, cPadStart, 1);
        mCamera.ShakeCam(Math.Clamp(mShake, 0, 1));
        SetActiveBall(false);
        ShowDragLine(false);
    }

    void ShowEffects(StageShotEffect pEffects, Vector3 pBall, bool pStrong)
    {
        if (mClub is not { aClubType: var type }) return;
        pEffects.InitShotEffect(); // after a filmed shot they still stand there, and would not begin again
        if (mIsTeeShot) pEffects.ActiveTeeShotEffect(pBall, pStrong, type);
        else if (type is GolfClubSpec.ECLUB_TYPE.WOOD or GolfClubSpec.ECLUB_TYPE.LONG_IRON)
            pEffects.ActiveShotDirEffect(pBall, type == GolfClubSpec.ECLUB_TYPE.WOOD ? StageShotEffect.EFFECT_DIR_TYPE.LONG : StageShotEffect.EFFECT_DIR_TYPE.SHORT);
        pEffects.ActiveShotUIEffect(type);
        pEffects.ActiveShotGroundEffect(pBall, (GolfGroundSpec.EGROUND_TYPE)(mGroundSpec?.aGroundType ?? 0));
    }

    /// <summary>
    /// The last arm takes the putter and a missing club, and picks by pull length against the
    /// thirds set in Measure.
    /// </summary>
    string GetShotSound() => mClub?.aClubType switch
    {
        GolfClubSpec.ECLUB_TYPE.DRIVER => "BE_shot_driver",
        GolfClubSpec.ECLUB_TYPE.WOOD => "BE_shot_wood",
        GolfClubSpec.ECLUB_TYPE.LONG_IRON or GolfClubSpec.ECLUB_TYPE.MIDDLE_IRON => "BE_shot_iron_long",
        GolfClubSpec.ECLUB_TYPE.SHORT_IRON => "BE_shot_iron_short",
        GolfClubSpec.ECLUB_TYPE.WEDGE => $"BE_shot_wedge_0{mHole.CheckDistance(2)}",
        GolfClubSpec.ECLUB_TYPE.SAND_WEDGE => $"BE_shot_bunker_0{mHole.CheckDistance(3)}",
        _ => mCurrentDist > mSoundMaxDistance ? "BE_shot_putting_01" : mCurrentDist < mSoundMinDistance ? "BE_shot_putting_03" : "BE_shot_putting_02",
    };
}
