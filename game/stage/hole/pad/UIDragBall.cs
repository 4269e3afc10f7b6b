/*
 * Turns a finger's pull on the ball into force and shot messages, and shows those that come back.
 * Init measures the pad for a turn; then Drag leads to CalDragData, which posts a ForceVectorMsg
 * to mGolfTour, and DragEnd leads to CalShotData, which posts a BallDragMsg. OnRecvMsg only
 * queues; EachFrame empties the queue into ShowDrag and ShowRelease. With mControl off the pad
 * takes no drags, and FollowRemote eases the ball towards received positions. Both ways share
 * mCurrentDist, mCurrentAngle and the measured distances, and Init does nothing before WhenCreated
 * has set mReady.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// The small ball on the screen that the golfer pulls back and lets go. It only posts what the finger does; what comes of it
/// returns as a message, like the other golfer's drag.
/// </summary>
[Order(-30)]
[CompletesItself]
public sealed partial class UIDragBall : Component, IGolfMessageProcessor, IPointerDown, IPointerUp, IDragBegin, IDrag, IDragEnd, IStagePanel
{
    const float cStartRatio = 0.28f;
    const int cLayer = 5;

    /// <summary>Takes the touches, and lies where the ball rests.</summary>
    public Node vRayCastTarget = null!;
    /// <summary>The ball that follows the finger, inside a root that stands on the course's ball.</summary>
    public Node vBall = null!, vBallRootrt = null!;
    /// <summary>The model over it, and the part of that which turns.</summary>
    public Node vBallObject = null!, vBallRotateObject = null!;
    public UIDirectionArrow vUIDirectionArrow = null!;
    public UIStageCheckAim vUIStageCheckAim = null!;
    public UIStageAimPad vUIStageAnimPad = null!;
    [Optional] public StageShotEffect? vStageShotEffect;
    [Optional] public Animator? vBallAnim;
    [Optional] public Node? vDragGuideAnim;
    public UIDragBallSetup dragBallSetup = null!;
    public Curve vPuttingDragCurve = new((0, 1));
    public Vector3 vStartBallScale = new(11), vMaxBallScale = new(18.5f);
    public float testPuttingDegreeRate = 3.65f, padDisMultiply = 1, mDragMaxWaitTime = 5;

    /// <summary>For developers: each shot goes straight ahead.</summary>
    [TestMember] public bool vTestDirectShot;

    /// <summary>
    /// Filled by OnRecvMsg and emptied in EachFrame; Init throws away what is left from the turn
    /// before.
    /// </summary>
    readonly Queue<IGolfMessage> mMessages = [];
    readonly ViewGolfBallPool mGolfBallPool = new();
    readonly GolfLine mGolfLine = GolfLine.GetInstance();
    ViewGolfHole mHole = null!;
    GolfTour mGolfTour = null!;
    Node mCanvas = null!;
    Rect mBallRect = null!;
    StageCamControl mCamera = null!;
    GolfCustomClub? mClub;
    GolfCustomBall? mBall;
    GolfGroundSpec? mGroundSpec;
    /// <summary>
    /// The last force posted, null when there was no pull since Init or CancelDrag. DragEnd shoots
    /// only if it is set.
    /// </summary>
    ForceVectorMsg? mLastForce;
    Vector3 mDestination, mStartRatioBallScale, mMaxRatioBallScale;
    /// <summary>
    /// mBallStart is the rest point on the canvas. mSyncAnchorPos is where another golfer's ball is
    /// heading, relative to rest; its default value means there is nothing to follow.
    /// </summary>
    Vector2 mBallStart, mSyncAnchorPos;
    Quaternion mStageCamRotate = Quaternion.Identity, mOriginalBallRotate = Quaternion.Identity;
    float mMinStartShot = cStartRatio, mSoundMaxDistance, mSoundMinDistance, mCurrentDist, mCurrentAngle;
    /// <summary>
    /// mControl tells that the golfer plays on this pad, mIsInput that a drag is under way, mReady
    /// that WhenCreated found what it needs.
    /// </summary>
    bool mIsPutting, mIsTeeShot, mControl, mIsInput, mTutorialDrag, mReady;

    /// <summary>Canvas units of a drag: the start of the scale, full force, and the end of what goes beyond it.</summary>
    public float aMinDistance { get; private set; }
    public float aSourceDistance { get; private set; }
    public float aMaxDistance { get; private set; }
    /// <summary>
    /// Goes off when the ball is let go, so that one pull can't shoot twice, and on again through
    /// Init, SetDrag or CancelDrag.
    /// </summary>
    public bool aDragable { get; private set; }
    public bool aInitialized { get; private set; }

    /// <summary>
    /// A pull must be longer than this share of aSourceDistance to count as a shot. Putts keep the
    /// constant; SetMinDragStartForceShot changes it for the other clubs.
    /// </summary>
    float StartRatio => mIsPutting ? cStartRatio : mMinStartShot;

    protected override void WhenCreated()
    {
        // If something is not found mReady stays off, and Init, EachFrame and CancelDrag then
        // return at once.
        if (!SceneReferences.Complete(this) || Node.FindAny<GolfTour>() is not { } tour || Node.FindAny<ViewGolfHole>() is not { } hole || Node.GetAbove<Canvas>() is not { } canvas)
        {
            Logger.LogError($"vGolfTour is empty - {this}");
            return;
        }
        (mGolfTour, mHole, mCanvas, mBallRect) = (tour, hole, canvas.Root.Node, vBall.Rect!);
        mCamera = hole.vStageCamControl;
        mGolfBallPool.Init(vBallRotateObject, cLayer);
        if (vStageShotEffect) vStageShotEffect.InitShotEffect();
        vBallObject.Active = false;
        if (vDragGuideAnim) vDragGuideAnim.Active = false;
        mReady = true;
    }

    protected override void EachFrame()
    {
        if (!mReady) return;
        // Messages come first, as they set the target that FollowRemote moves to in the same
        // frame.
        ProcessMsg();
        FollowRemote();
        CheckDragGuide();
    }

    protected override void WhenDisabled() => HideDragGuide();

    public void SetDrag(bool pOn)
    {
        Node.Active = pOn;
        aDragable = pOn;
        if (!pOn) mIsInput = false;
    }

    public void SetInitialized(bool pOn) => aInitialized = pOn;
    public void ResetAllCoroutine() => StopAll();
    public bool IsActiveBall() => vBallObject.ActiveInTree;
    public void SetTutorialDrag() => mTutorialDrag = true;
    public void ResetTutorialDrag() => mTutorialDrag = false;
    public void SetMinDragStartForceShot(float pRatio) => mMinStartShot = pRatio;
    public float GetMinDragStartForceShot() => mMinStartShot;

    public void SetActiveArrowUI(bool pOn)
    {
        vUIDirectionArrow.Node.Active = pOn && vUIDirectionArrow.mIsActiveUI;
        ShowDragLine(pOn);
    }

    public void SetActiveBall(bool pOn) => vBallObject.Active = pOn;

    public void ChangeBall(GolfCustomBall? pBall)
    {
        if (pBall == null) return;
        mBall = pBall;
        vUIDirectionArrow.SetBallSkillPercent(pBall.aGolfBallSpec.aImpactValue);
        if (mReady) mGolfBallPool.ChangeBallModel(pBall, mOriginalBallRotate);
    }

    /// <summary>Sets the pad up for a turn, on the ball as the camera now shows it.</summary>
    public void Init(int pCull, Vector3 pBallPosition, Quaternion pBallRotate, Quaternion pStageCamRotate, Vector3 pDestination, GolfCustomClub pClub, GolfCustomBall? pBall,
                     GolfGroundSpec? pGround, bool pTeeShot, bool pControl)
    {
        if (!mReady) return;
        (mDestination, mStageCamRotate, mClub, mBall, mGroundSpec) = (pDestination, pStageCamRotate, pClub, pBall, pGround);
        (mIsPutting, mIsTeeShot, mControl, aDragable, mIsInput) = (pClub.aClubType == GolfClubSpec.ECLUB_TYPE.PUTTER, pTeeShot, pControl, true, false);
        vUIStageCheckAim.aLeast = mHole.aMode.aLeastAim;
        // In ACTIVE_ANIM the hint appears at the next check that allows it, without the wait.
        StopDragGuide(mHole.aMode.aTeaches ? DRAG_GUIDE_STATE.ACTIVE_ANIM : DRAG_GUIDE_STATE.NONE);
        SetActiveArrowUI(false);
        mMessages.Clear();
        mCurrentAngle = mCurrentDist = 0;
        mTurnsView = false;

        // Comes early because ResetPositions, the hint and the drag angles all build on it.
        mBallStart = ToCanvas(pBallPosition);
        vBallRootrt.Rect!.Position = mBallStart;
        vBallObject.LocalScale = vStartBallScale;
        vBallRotateObject.LocalRotation = Quaternion.Identity;
        mOriginalBallRotate = pBallRotate;
        if (pBall != null) mGolfBallPool.ChangeBallModel(pBall, pBallRotate);
        if (vDragGuideAnim) vDragGuideAnim.Rect!.Position = mBallStart;
        // The camera's ratio is added to 1: with 0.5 a ball goes from 16.5 to 27.75 in place of 11
        // to 18.5.
        var ratio = 1 + (mIsPutting ? mCamera.aBallScalePuttingRatio : mCamera.aBallScaleRatio);
        (mStartRatioBallScale, mMaxRatioBallScale) = (vStartBallScale * ratio, vMaxBallScale * ratio);
        vUIStageAnimPad.MatchPadPosition(pBallPosition, mIsPutting);
        Measure(vUIStageAnimPad.aDistanceFromBall);
        if (Logs) Logger.LogWarning($"UIDragBall dist: {vUIStageAnimPad.aDistanceFromBall}, max dist: {aMaxDistance} min dist: {aMinDistance}");
        ResetPositions();
        mLastForce = null;
        vUIDirectionArrow.Init(pClub, pBall?.aGolfBallSpec.aImpactValue ?? 1000, pClub.GetImpactMilli(), mIsPutting, pGround?.aGroundType ?? 0, pTeeShot);
        mHole.aViewGolfBall.lineRendControl.SetLineTexture(mHole.aPlayMode);
        // Set last, since CanDrag, ShowDrag and the hint take it as a sign that the pad is
        // measured.
        aInitialized = true;
    }

    /// <summary>
    /// A third of the pad's width beyond full force is room for more. A distance of 400.6 and a
    /// width of 300 give aSourceDistance 400 and aMaxDistance 500; the putting sounds then change
    /// at 333 and 166.
    /// </summary>
    void Measure(float pDistance)
    {
        var width = vUIStageAnimPad.GetPadRect().Width;
        aSourceDistance = MathF.Floor(pDistance);
        aMaxDistance = MathF.Floor(aSourceDistance + width / 3);
        aMinDistance = MathF.Floor(vUIStageAnimPad.GetLeastPull(aSourceDistance));
        var third = aMaxDistance / 3;
        mSoundMaxDistance = MathF.Floor(aMaxDistance - third);
        mSoundMinDistance = MathF.Floor(mSoundMaxDistance - third);
    }

    void ResetPositions()
    {
        mBallRect.Position = default;
        vRayCastTarget.Rect!.Position = mBallStart;
        vBallObject.Position = vBall.Position;
        mSyncAnchorPos = default;
    }

    Vector2 ToCanvas(Vector3 pWorld)
    {
        var screen = mCamera.mainCam.ToScreen(pWorld);
        return mGolfLine.FloorVector(Canvas.ToLocal(mCanvas, new(screen.X, screen.Y)) ?? default);
    }

    public void PointerDown(PointerEvent e)
    {
        if (mReady) mHole.aEvents.PullBegun?.Invoke();
    }

    public void PointerUp(PointerEvent e)
    {
        // Whoever only taps the ball is shown again how it is pulled.
        if (mReady && !e.Dragging && !mIsInput && !mIsPutting && mHole.aMode.aTeaches) Refuse(PullEnd.TooShort);
    }

    /// <summary>Ends a pull without a shot; the lesson shows again how it is done.</summary>
    public void Refuse(PullEnd pEnd)
    {
        mHole.aEvents.PullEnded?.Invoke(pEnd);
        CancelDrag();
        if (mHole.aMode.aTeaches) StopDragGuide(DRAG_GUIDE_STATE.ACTIVE_ANIM);
    }

    bool Logs => mHole.vStageTester is { aLogger: true };
    /// <summary>
    /// The gate for own pulls: ready, set up, not yet let go, played here, and the hole accepts a
    /// shot with nothing pending.
    /// </summary>
    bool CanDrag => mReady && aInitialized && aDragable && mControl && mHole.aEnableShot && !mHole.aPending;

    public void DragBegin(PointerEvent e)
    {
        if (!CanDrag)
        {
            if (mReady && !mHole.aMode.aIsReplay) mHole.TurnAlert();
            return;
        }
        if (Logs) Logger.Log($"OnBeginDrag sp : {e.Position}");
        if (!mIsPutting) mCamera.SwarpCamDrag(true);
    }

    public void Drag(PointerEvent e)
    {
        if (!CanDrag) return;
        // Set before the force is posted, since ShowDrag drops own messages while no drag is under
        // way.
        mIsInput = true;
        CalDragData(e.Position);
    }

    public void DragEnd(PointerEvent e)
    {
        if (mHole.vStageTester is { aNoShot: true }) return;
        if (mIsPutting && mControl) mHole.aViewGolfBall.ResetLines();
        if (!CanDrag || mLastForce is not { } last)
        {
            mIsInput = false;
            return;
        }
        // Cleared first, so that force messages still in the queue can't bring the pad back after
        // the release.
        aDragable = mIsInput = false;
        // Uses the position last posted and not that of this event, so the shot agrees with the
        // last force message.
        CalShotData(last.aInputPosition, null);
        if (!mIsPutting) mCamera.SwarpCamDrag(false);
    }

    void CalDragData(Vector2 pScreen)
    {
        var position = GetAnchoredPosition(pScreen);
        // Positions are rounded to tenths, so a finger that barely moves gives the same point and
        // posts nothing.
        if (mLastForce is { } last && mGolfLine.Distance(new(last.aInputPosition, 0), new(position, 0)) <= float.Epsilon) return;
        mBallRect.Position = position;
        vBallObject.Position = vBall.Position;
        // Must be up to date before the force is worked out, as GetModifyRelativeForce reads the
        // field besides its argument.
        mCurrentDist = GetDistance(position);
        mCurrentAngle = GetDegreeRotate(position);
        TurnBall(position);
        var message = new ForceVectorMsg();
        message.SetMilliForce(GetModifyRelativeForce(ToThousandths(mCurrentDist)), 0, 0);
        message.SetAimData(mCurrentAngle);
        message.SetDistance(mCurrentDist, aSourceDistance, aMinDistance, aMaxDistance);
        message.SetInputPosition(position);
        mLastForce = message;
        mGolfTour.OnRecvMsg(message);
        CurlCamera(position);
    }

    int ToThousandths(float pDistance) => aSourceDistance > 0 ? (int)(pDistance / aSourceDistance * 1000) : 0;

    /// <summary>
    /// Half the wedge's width at depth pY: 30 degrees at -200 gives about 115.5 to each side.
    /// </summary>
    float GetWidth(float pY) => MathF.Abs(MathF.Tan(CurlAngle * MathF.PI / 180) * pY);

    /// <summary>Inside a wedge below the ball that is as wide as the club's curl allows.</summary>
    Vector2 GetAnchoredPosition(Vector2 pScreen)
    {
        var p = mGolfLine.FloorVector(Canvas.ToLocal(vBallRootrt, pScreen) ?? default);
        // A finger above the ball counts as no pull, and one too far down as aMaxDistance.
        var y = Math.Clamp(p.Y, -aMaxDistance, 0);
        var wide = GetWidth(y);
        SetCullPad(new(p.X, y), wide);
        // Sideways the finger is held at the wedge's border: x 160 at y -200 with a width of
        // 115.47 becomes 115.5.
        return new(MathF.Round(Math.Clamp(p.X, -wide, wide) * 10) / 10, MathF.Round(y * 10) / 10);
    }

    /// <summary>
    /// Without a club the angle is 0, and the wedge shrinks to a straight line.
    /// </summary>
    float CurlAngle => mClub == null ? 0 : dragBallSetup.FetchAnimCurve(mClub.aClubType).At(mClub.aGolfClubSpec.aCurl);

    /// <summary>
    /// Only the way down counts: (30, -200) is 200 long, before FloorNumber.
    /// </summary>
    public float GetDistance(Vector2 pPadPosition) => mGolfLine.FloorNumber(0 - pPadPosition.Y);

    /// <summary>Degrees between the way down from the ball and the pad position; pulled to the right it is negative.</summary>
    float GetDragAngle(Vector2 p)
    {
        // The way down is taken from mBallStart, the direction from the canvas's origin to the
        // ball. With the ball at (0, -300), a pull to (100, -100) gives -45 degrees.
        var lengths = MathF.Sqrt(mBallStart.LengthSquared() * p.LengthSquared());
        if (lengths < 1e-15f) return 0;
        // Rounding can push the cosine just past 1, where Acos gives NaN; hence the clamp.
        var angle = MathF.Acos(Math.Clamp(Vector2.Dot(mBallStart, p) / lengths, -1, 1)) * 180 / MathF.PI;
        return mBallStart.X * p.Y - mBallStart.Y * p.X >= 0 ? -angle : angle;
    }

    public float GetDegreeRotate(Vector2 pPadPosition)
    {
        var angle = GetDragAngle(pPadPosition);
        // For clubs other than the putter a quarter of the angle, so 40 degrees become 10. Putts
        // are weighted by the curve and divided by testPuttingDegreeRate; with the default fields
        // 36.5 becomes 10 as well.
        return mGolfLine.FloorNumber(mIsPutting ? vPuttingDragCurve.At(Math.Abs(angle / 58.55f)) * angle / testPuttingDegreeRate : angle * 0.25f);
    }

    /// <summary>
    /// The same limit as CanShotForce in another unit: shares here, thousandths there. A pull
    /// exactly at the limit does not count.
    /// </summary>
    public bool CanShotDrag(float pDragRate) => StartRatio < pDragRate;
    public bool CanShotForce(float pMilliForce) => StartRatio < pMilliForce / 1000;

    float MostForce => mIsPutting ? GameConfig.get.aMaxRelativeForcePutting : GameConfig.get.aDragMaxForceRate;
    float LeastForce => mIsPutting ? GameConfig.get.aMinRelativeForcePutting : GameConfig.get.aDragMinForceRate;

    /// <summary>Thousandths of the drag's length to thousandths of the force: nothing at first, then straight up to full, then on.</summary>
    float GetModifyRelativeForce(int pRate)
    {
        // pRate only picks the branch. With aSourceDistance 400, aMaxDistance 500, a pull of 450
        // and MostForce 1200, over is 0.5 and the force 1100.
        if (pRate > 1000)
        {
            var over = Math.Clamp(mGolfLine.FloorNumber(1 - (aMaxDistance - mCurrentDist) / Math.Max(1, aMaxDistance - aSourceDistance)), 0, 1);
            return mGolfLine.FloorNumber((MostForce - 1000) * over + 1000);
        }
        if (pRate / 1000f <= StartRatio) return 0;
        var start = mGolfLine.FloorNumber(StartRatio * aSourceDistance);
        // With the start at 112, aSourceDistance 400, a pull of 256 and LeastForce 200, part is
        // 144 / 288 = 0.5 and the force 600. Just past the start the force steps from 0 to about
        // LeastForce.
        var part = Math.Clamp(mGolfLine.FloorNumber((mCurrentDist - start) / Math.Max(1, aSourceDistance - start)), 0, 1);
        return mGolfLine.FloorNumber(LeastForce + (1000 - LeastForce) * part);
    }

    /// <summary>Where a finger stands that pulls straight back with this force.</summary>
    public Vector2 GetPadPosition(float pMilliForce)
    {
        // StartRatio, MostForce and LeastForce depend on the kind of shot, and Init may not have
        // set it yet; so it is fetched here.
        mIsPutting = mHole.aPuttingShot;
        if (aSourceDistance == 0) Measure(vUIStageAnimPad.GetDistanceFromBall(mIsPutting));
        var start = StartRatio * aSourceDistance;
        // GetModifyRelativeForce turned round: with the numbers given there, 1100 leads back to
        // 450 and 600 to 256.
        var distance = pMilliForce > 1000
            ? aSourceDistance + (pMilliForce - 1000) / Math.Max(1, MostForce - 1000) * (aMaxDistance - aSourceDistance)
            : start + (pMilliForce - LeastForce) / Math.Max(1, 1000 - LeastForce) * (aSourceDistance - start);
        // At least one unit past the start, or the pull would not count as a shot.
        return new(0, -Math.Clamp(distance, start + 1, aMaxDistance));
    }

    /// <summary>How far the camera has turned since the pad was set up.</summary>
    public float GetCamRotateDegree()
    {
        float now = Turn.ToAngles(mCamera.mainCam.Node.Rotation).Y, before = Turn.ToAngles(mStageCamRotate).Y, turned = now - before;
        // Mends the step between 0 and 360, only when the turn seems to go against the pull: from
        // 10 to 350 is 340, and with a negative mCurrentAngle it becomes -20.
        if (mCurrentAngle * turned < 0 && Math.Abs(turned) > 180) turned += before > now ? 360 : -360;
        return mGolfLine.FloorNumber(turned);
    }

    /// <summary>The ball is let go, here or by a golfer whose shot was received.</summary>
    void CalShotData(Vector2 pPosition, BallDragMsg? pReceived)
    {
        aDragable = false;
        if (pPosition.Length() > float.Epsilon)
        {
            mBallRect.Position = pPosition;
            vBallObject.Position = vBall.Position;
        }
        mCurrentDist = GetDistance(mBallRect.Position);
        var rate = aSourceDistance > 0 ? mGolfLine.FloorNumber(mCurrentDist / aSourceDistance) : 0;
        var force = GetModifyRelativeForce(ToThousandths(mCurrentDist));
        mCurrentAngle = GetDegreeRotate(mBallRect.Position);
        if (pReceived != null) vUIDirectionArrow.SetArrowAngle(pReceived.aArrowDegree);
        var arrow = vUIDirectionArrow.StopUpdate();
        var noArrow = mIsPutting && !vUIDirectionArrow.mIsActiveUI;
        if (noArrow) arrow = 0;
        if (Logs) Logger.LogWarning($"CalShotData(): release degree: {mCurrentAngle}, arrow : {arrow} rate : {vUIDirectionArrow.GetArrowDistRate()}");
        // For a golfer not played here nothing is posted; the method ends once the ball, the arrow
        // and the line are in place.
        if (!mControl)
        {
            if (rate > StartRatio) ShowDragLine(true);
            return;
        }
        // The pull's angle is relative to the view, so the camera's turn since Init is added.
        var release = mCurrentAngle + GetCamRotateDegree();
        if (vTestDirectShot) release = arrow = 0;
        var turned = mIsPutting ? arrow * GameConfig.get.aPuttingDegreeMul / 1000 : arrow;
        if (Logs) Logger.Log($"CalShotData(): {vBall.LocalPosition}, Release Degree: {release}, Arrow Degree:{arrow}, StageCam Init Rotate: {Turn.ToAngles(mStageCamRotate)}, last Rotate: {Turn.ToAngles(mCamera.mainCam.Node.Rotation)}, delta: {GetCamRotateDegree()}");
        var canShot = StartRatio < rate;
        var deviation = vUIDirectionArrow.GetArrowDistRate();
        if (canShot && mHole.aMode.aTeaches)
        {
            vUIStageCheckAim.SetMarkerPos(vUIDirectionArrow.GetAimTarget());
            vUIStageCheckAim.SetAimCheckText(deviation, mIsPutting, noArrow);
            // In a lesson a long enough pull must also aim well: the status has to lie between
            // aLeastAim and PERFECT, both included. Putts pass without this.
            canShot = mIsPutting || vUIStageCheckAim.mAimStatus <= CHECK_AIM_STATUS.PERFECT && vUIStageCheckAim.mAimStatus >= mHole.aMode.aLeastAim;
        }
        if (!canShot && !mIsPutting && mHole.aMode.aTeaches)
        {
            Run(RefuseShot(rate > StartRatio));
            return;
        }
        var shot = new BallDragMsg();
        // The cosine of 90 less an angle is its sine, so a straight release gives no sideways
        // part. Fractions of a degree are cut off by the casts.
        shot.SetForceInfo(mDestination, new(MathUtil.MilliCos(90 - (int)release), 0, 0), new(MathUtil.MilliCos(90 - (int)turned), 0, force), force, canShot,
                          vUIStageCheckAim.mAimStatus, deviation, mBallRect.Position);
        shot.SetArrowInfo(arrow, vUIDirectionArrow.aArrowDirecton);
        // Posted even when canShot is false; ShowRelease then gives up the pull when the message
        // comes back.
        mGolfTour.OnRecvMsg(shot);
        if (canShot) mHole.aEvents.PullEnded?.Invoke(PullEnd.Struck);
    }

    IEnumerator RefuseShot(bool pLongEnough)
    {
        if (pLongEnough) vUIStageCheckAim.ShowCheckAim();
        yield return Wait.Seconds(0.2f);
        Refuse(pLongEnough ? PullEnd.Missed : PullEnd.TooShort);
    }

    public void OnRecvMsg(IGolfMessage pMessage) => mMessages.Enqueue(pMessage);
    public IGolfMessage? PopMsg() => mMessages.TryDequeue(out var message) ? message : null;

    public void ProcessMsg()
    {
        while (PopMsg() is { } message)
        {
            switch (message)
            {
                case ForceVectorMsg force: ShowDrag(force); break;
                case BallDragMsg shot: ShowRelease(shot); break;
                case TutorialShotStartMsg: ShowTutorialStart(); break;
            }
            message.DoneMessage();
        }
    }

    void ShowDrag(ForceVectorMsg pForce)
    {
        if (!aInitialized || mControl && !mIsInput) return;
        // Kept for ShotAction, which shakes the camera by it.
        mShake = pForce.aSourceToMaxLerp;
        SetActiveBall(true);
        var pull = vUIStageAnimPad.FitPull(pForce.aInputPosition);
        // Own pulls carry their distance; another golfer's is measured after FitPull has fitted it
        // to this pad.
        var distance = mControl ? pForce.aCurrentDistance : GetDistance(pull);
        SetBallScale(distance, pForce.aPowerRate);
        if (mHole.aMode is { aIsReplay: false, aIsAttempt: false })
        {
            mHole.vUIEmoticonButton.ShowButton(false);
            mHole.vUIEmoticonButton.CloseAllPopup(true);
            if (!mIsPutting) mHole.vUISetBallSpin.ButtonOnOff(false);
        }
        vUIStageAnimPad.Node.Active = true;
        vUIStageAnimPad.ActionTweenScalePad(true);
        vUIStageAnimPad.SetAimType(mIsPutting);
        vUIStageAnimPad.SetAimUINew(pForce.aDegree, distance, aSourceDistance, aMinDistance, aMaxDistance);
        vUIStageAnimPad.KeepNumberClear(pull);
        vUIStageAnimPad.SetPerfectEffect(vBall.Position, vUIDirectionArrow.aIsV2);
        if (!mControl)
        {
            // Only sets the target; FollowRemote moves the ball there over the next frames. An own
            // pull has already placed ball and limits in CalDragData.
            mSyncAnchorPos = pull;
            SetCullPad(mSyncAnchorPos, GetWidth(mSyncAnchorPos.Y));
        }
        if (CanShotDrag(pForce.aDragRate))
        {
            ShowDragLine(true);
            PlaceDragLine();
            vUIDirectionArrow.ShowAction(pForce.aCross);
            vUIDirectionArrow.OnRecvMsg(pForce);
            if (!mIsPutting) mHole.aEvents.PullMoved?.Invoke(true);
            return;
        }
        vUIDirectionArrow.HideAction();
        // Too short for a shot, the line shows only if SetTutorialDrag asked for it.
        ShowDragLine(mTutorialDrag);
        if (!mIsPutting && !pForce.aEndDrag) mHole.aEvents.PullMoved?.Invoke(false);
    }

    void ShowTutorialStart()
    {
        vUIStageAnimPad.Node.Active = true;
        vUIStageAnimPad.SetAimUINew(0, 0, aSourceDistance, aMinDistance, aMaxDistance);
        vUIStageAnimPad.ActionTweenScalePad(true);
        mHole.aEvents.PullMoved?.Invoke(false);
    }

    void ShowRelease(BallDragMsg pShot)
    {
        vUIDirectionArrow.HideCross();
        if (!mControl)
        {
            if (pShot.aCanShot)
            {
                SetActiveArrowUI(true);
                SetActiveBall(true);
                vUIStageAnimPad.Node.Active = true;
                vUIDirectionArrow.ResumeUpdate();
            }
            CalShotData(vUIStageAnimPad.FitPull(pShot.aAnchoredInputPosition), pShot);
        }
        // For own and received shots alike; CancelDrag inside it makes the ball ready to be pulled
        // again.
        if (!pShot.aCanShot) Refuse(PullEnd.TooShort);
    }

    /// <summary>The other golfer's finger, received in jumps.</summary>
    void FollowRemote()
    {
        if (mControl || mSyncAnchorPos == default) return;
        // A Delta of 0.02 covers a fifth of the way left, and from 0.1 on the ball jumps to the
        // target.
        mBallRect.Position = Vector2.Lerp(mBallRect.Position, mSyncAnchorPos, Math.Clamp(Clock.Delta * 10, 0, 1));
        vBallObject.Position = vBall.Position;
        mCurrentDist = GetDistance(mBallRect.Position);
        mCurrentAngle = GetDegreeRotate(mBallRect.Position);
        vUIStageAnimPad.SetAimUINew(mCurrentAngle, mCurrentDist, aSourceDistance, aMinDistance, aMaxDistance);
        PlaceDragLine();
        TurnBall(mBallRect.Position);
    }

    /// <summary>Puts the ball back as if it had never been touched.</summary>
    public void CancelDrag()
    {
        if (!mReady) return;
        mLastForce = null;
        mIsInput = false;
        ResetPositions();
        vBallRotateObject.LocalRotation = Quaternion.Identity;
        aDragable = true;
        vUIDirectionArrow.HideAction();
        SetActiveArrowUI(false);
        SetActiveBall(false);
        vUIStageAnimPad.ActionTweenScalePad(false);
        vUIStageAnimPad.Node.Active = false;
        TurnViewBack();
        mCamera.SwarpCamDrag(false);
        mHole.vUIEmoticonButton.ShowButton(true);
        if (!mIsPutting && mHole.aMode.Has(mHole.vUISetBallSpin)) mHole.vUISetBallSpin.ButtonOnOff(true);
    }

    public void BeginTurn(ViewGolfHole pHole)
    {
        // Closes the pad until Init. Init does not switch the node on again; SetDrag(true) does.
        SetInitialized(false);
        SetActiveArrowUI(false);
        SetActiveBall(false);
        SetDrag(false);
        vUIDirectionArrow.InActiveUI(true);
    }

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        // Only hides; a call with pShow true changes nothing.
        if (!pShow) Node.Active = false;
    }
}
