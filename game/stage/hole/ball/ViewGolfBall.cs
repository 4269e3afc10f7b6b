/*
 * Carries the golf ball through a shot and keeps the state that belongs to it. ReadyShot puts the
 * ball at its start and aims it, Init takes a finished path and sets aUpdatable, and while that is
 * set EachFrame moves and turns the ball before it updates projection, camera and trail. Wait,
 * ReadyShot and StopTutorialChipIn clear aUpdatable and so halt the ball where it is. The
 * component serves one shot after another, so a field that describes a single shot has to be set
 * back in Init.
 */
namespace TeeSurge;

/// <summary>Moves the ball along its path. It is the clock of a shot: camera and trail move when the ball has moved.</summary>
[Order(-10)]
[CompletesItself]
public sealed partial class ViewGolfBall : Component
{
    public enum CLAP_SOUND_STATE { NONE, WAIT, CLAP }

    const int cLayer = 10;

    [Optional] public Node? vGoalPos;
    public UITextEffectSwitch vInfoTextEffect = null!, vResultTextEffect = null!;
    public Text vInfoText = null!, vResultText = null!;
    [Optional] public Node? vTimeOverObj, vEffectWater;
    public UIStageYardMeter vUIStageYardMeter = null!;
    public UIStageYardDistance vUIStageYardDistance = null!;
    /// <summary>For a par or worse, an eagle or birdie, and better.</summary>
    public List<Node> vHoleInEffect = [];
    public Animator vFadeScreen = null!;
    public StageFlag vStageFlag = null!;
    public StageCamControl vStageCamControl = null!;
    public StageLineRendControl lineRendControl = null!;
    [Optional] public StageProjectionControl? projectionControl;
    [Optional] public StageTester? vStageTester;
    [Optional] public Animator? trailAnim, vChipInAnimator;
    /// <summary>Turned to where the ball goes; below it the root that spins.</summary>
    public Node ballRocalRoot = null!, rotateRoot = null!;

    // Seconds of the presentation after a shot.
    public float vPhaseOne = 1.7f, vPhaseTwo = 2, vPhaseThree = 1, vPhaseFour = 1, vFlagDownTime = 4;
    /// <summary>After a newcomer's first shot, who waits to go on.</summary>
    public float vFirstPhaseOne = 0.8f, vFirstPhaseTwo = 1.4f;
    public Curve vSlowCurve = new((0, 0.3f), (1, 1)), vReleaseCamCurve = new((0, 1));
    public bool vCamZoom = true;
    public float vChipinMinDelta = 0.3f, vChipinLerpWeight = 15, vChipinStartWeight = 5, vHoleInChipinstartWeight = 5, vReleaseChipInScaleWeight = 0.05f,
        vChipInAngleWeight = 1.5f, vChipInCheckWeight = 1, vChipInCamLimit = 1000, vTimeWeight = 1;

    readonly ViewGolfBallPool mGolfBallPool = new();
    readonly GolfLine mGolfLine = GolfLine.GetInstance();
    /// <summary>
    /// Empty lists stand here until Init puts the path's own lists in their place, so a test of
    /// Count also works before the first shot.
    /// </summary>
    List<Vector3> aPoints = [], aHoleInPoints = [];
    /// <summary>It went under where it lies.</summary>
    public bool aSank => mOutOfBounds && isEndMove && mGroundSpec?.aGroundType == (int)GolfGroundSpec.EGROUND_TYPE.Hazards && aPoints.Count > 0 && Vector3.Distance(Node.Position, aPoints[^1]) < 0.1f;
    List<int> aHitPointIndex = [];
    ViewGolfHole mHole = null!;
    GolfTour mGolfTour = null!;
    GolfGroundSpec? mGroundSpec;
    Vector3 mGoal, mStart, mCurrentPoint, mPrePosition;
    int mCurrentIndex, mHoleSeq;
    float mLerpTime, mCurrentLerpTime, mDistance, mRemainDistance, mRotByUnit, mTutorialStop;
    bool mOutOfBounds, mTeeShot, mPuttingShot, mTutorialChipInShot, mHoleIn, mSlowPoints, mStartSlow, mWaitStop, mFinishAnimated, isStartHoleInAction;
    Routine? mAnimate, mSendTurn;

    /// <summary>The path's point that the ball has reached.</summary>
    public int currentPos { get; internal set; }
    /// <summary>
    /// While this is false EachFrame leaves the ball alone, but still updates camera and trail.
    /// </summary>
    public bool aUpdatable { get; private set; }
    /// <summary>The ball has come to rest.</summary>
    public bool isEndMove { get; private set; }
    public bool aIsRoll { get; private set; }
    /// <summary>By how much the camera is slower than the ball, after a chip-in was shown slowly.</summary>
    public float aCurrentChipInLerpTime { get; private set; } = 1;
    /// <summary>
    /// The camera gets this time instead of Clock.Delta while the ball moves, so both keep the same
    /// pace when the ball's time differs from the frame's.
    /// </summary>
    public float aDeltaTime { get; private set; }
    public CLAP_SOUND_STATE aClapState { get; set; }
    /// <summary>How far the ball has rolled when the crowd claps, from 0 to 1.</summary>
    public float aConvValue { get; set; }
    public Node? vBallModel => mGolfBallPool.vBallModel;
    public StageBallRendControl? ballRendControl { get; private set; }

    // How the course lights a ball.
    public Texture? vCubeTexture { get; private set; }
    public Color vBallAmbientColor { get; private set; } = Color.White;
    public float vBallLightMulti { get; private set; } = 1;

    protected override void WhenCreated()
    {
        // If the references are incomplete, or the scene has no tour or hole, the component
        // switches itself off here, before the pool has a parent for its models.
        if (!SceneReferences.Complete(this) || Node.FindAny<GolfTour>() is not { } tour || Node.FindAny<ViewGolfHole>() is not { } hole)
        {
            Enabled = false;
            return;
        }
        // A goal set in the scene wins; otherwise the first node with the tag is taken, and with
        // none the field stays null.
        if (!vGoalPos) vGoalPos = Node.FindTagged("GoalPos").FirstOrDefault();
        (mGolfTour, mHole) = (tour, hole);
        // Fewer than three effects are only logged, and the setup goes on.
        if (vHoleInEffect.Count < 3) Logger.LogError($"vHoleInEffect is empty - {this}");
        // The models hang below rotateRoot, so they spin with it while ballRocalRoot above keeps
        // the heading.
        mGolfBallPool.Init(rotateRoot, cLayer);
        // The circumference of the ball, the way it rolls in one full turn: a radius of 0.02 gives
        // about 0.126.
        mRotByUnit = 2 * MathF.PI * mGolfLine.GetBallRadius();
        vUIStageYardDistance.Node.Active = false;
        ActiveHoleInEffect(false);
        ClearText();
    }

    protected override void EachFrame()
    {
        if (aUpdatable)
        {
            if (vStageCamControl.isCaptured) vStageCamControl.SwarpCamDrag(false);
            FixedTranslateBall();
            UpdateBallRotate();
            if (projectionControl) projectionControl.TrackProjectionMesh();
            if (IsLongDrive) UpdateLongDriveProgress();
        }
        // In the tutorial's chip-in shot the camera is not moved from here at all.
        if (!mTutorialChipInShot) vStageCamControl.UpdateCamPos(aUpdatable ? aDeltaTime : Clock.Delta);
        // Outside the test of aUpdatable, so the trail is still updated after the ball has
        // stopped.
        if (lineRendControl.advanceTrailTend is { } trail && trail) trail.UpdateTrail();
    }

    /// <summary>Puts the ball where the turn begins.</summary>
    public void ReadyShot(Vector3 pStartPos, Vector3 pLookPos, Quaternion pRotate, GolfCustomBall? pGolfCustomBall)
    {
        if (projectionControl) projectionControl.Node.Active = true;
        // Cleared first, so that the next frame does not carry the ball on along the former path.
        aUpdatable = false;
        ResetLines();
        // The trail is switched off before the ball jumps to its new start, and Init switches it
        // on again.
        lineRendControl.TrailOnOff(false);
        mStart = mCurrentPoint = pStartPos;
        Node.Position = pStartPos;
        // The target gets the height of the ball, so the ball turns level and does not tilt
        // towards a higher or lower goal. The position must already be set, because the direction
        // is taken from it.
        LookAtObject(pLookPos with { Y = pStartPos.Y });
        ballRocalRoot.LocalRotation = Quaternion.Identity;
        rotateRoot.LocalRotation = Quaternion.Identity;
        // Done after both roots are turned back, because a later turn of a parent would carry the
        // model away from pRotate. Without a ball the present model stays.
        if (pGolfCustomBall != null) ChangeBallModel(pGolfCustomBall, pRotate);
        if (projectionControl) projectionControl.TrackProjectionMesh();
    }

    public void ResetLines()
    {
        if (lineRendControl.advanceLineRend is { } line && line) line.RestLineRend();
        if (lineRendControl.shotGuideLineRend is { } guide && guide) guide.RestLineRend();
    }

    public void LookAtObject(Vector3 pPoint)
    {
        // A point within 0.0001 of the ball gives no usable direction, so the ball keeps its
        // heading. The limit is squared, to match DistanceSquared.
        if (Vector3.DistanceSquared(pPoint, Node.Position) > 1e-8f) Node.LookAt(pPoint);
    }

    public void SetDistance(float pDistance, float pRemainDistance) => (mDistance, mRemainDistance) = (pDistance, pRemainDistance);

    /// <summary>Sends the ball along a path, whose lists it uses up.</summary>
    public void Init(SplineInfo pPath, Vector3 pGoalPos, bool pTeeShot, bool pPuttingShot, bool pTutorialChipInShot, int pHoleSeq)
    {
        // Routines of the last shot must end before the fields are set anew, or they would go on
        // with the values of this one.
        StopCoroutine();
        ShowRain(false);
        (currentPos, mCurrentIndex, mHoleSeq) = (0, 0, pHoleSeq);
        // Seconds of one movement step, rounded to whole milliseconds: 60 per second gives 16.67,
        // then 17, so 0.017. A rate of zero or less counts as 1 and cannot divide by zero.
        mLerpTime = MathF.Round(1000f / Math.Max(1, GameConfig.get.aBallFPS)) / 1000;
        mCurrentLerpTime = mUnspent = aDeltaTime = mTutorialStop = aConvValue = 0;
        ResetChipIn();
        ResetLongDrive();
        ClearText();
        (mStart, mGoal) = (Node.Position, pGoalPos);
        (aPoints, aHoleInPoints, aHitPointIndex) = (pPath.aPoints, pPath.aHoleIn.aPoints, pPath.aHitPointIndex);
        (mGroundSpec, mOutOfBounds, mHoleIn) = (pPath.aGroundSpec, pPath.aOutOfBounds, pPath.aHoleIn.aHoleIn);
        (mTeeShot, mPuttingShot, mTutorialChipInShot) = (pTeeShot, pPuttingShot, pTutorialChipInShot);
        // Slow points need a path with hole-in points, and a putt never gets them.
        mSlowPoints = !pPuttingShot && aHoleInPoints.Count > 0;
        mStartSlow = mWaitStop = mFinishAnimated = aIsRoll = isEndMove = isStartHoleInAction = false;
        aClapState = CLAP_SOUND_STATE.NONE;
        ResetLines();
        lineRendControl.StopGuide();
        lineRendControl.TrailOnOff(true);
        // With an empty path the ball stays where it lies and mCurrentIndex stays 0.
        mCurrentPoint = Node.Position;
        if (aPoints.Count > 0)
        {
            mCurrentPoint = aPoints[0];
            // The ball is put on point 0 just below, so the index starts at the point after it.
            mCurrentIndex = 1;
        }
        Node.Position = mCurrentPoint;
        mPrePosition = default;
        aUpdatable = true;
    }

    /// <summary>Clears what was shown about the last shot.</summary>
    public void Wait()
    {
        StopCoroutine();
        aUpdatable = false;
        // A recording can be left in the middle of them.
        EndChipIn();
        ActiveHoleInEffect(false);
        HideYards();
        ClearText();
    }

    /// <summary>
    /// Ends the two routines kept in fields and forgets them. Init and Wait both rely on it to
    /// silence the last shot.
    /// </summary>
    public void StopCoroutine()
    {
        Stop(mAnimate);
        Stop(mSendTurn);
        mAnimate = mSendTurn = null;
    }

    /// <summary>
    /// Halts the ball in mid-path: isEndMove is not set here, so the ball does not count as come to
    /// rest.
    /// </summary>
    public void StopTutorialChipIn()
    {
        StopAll();
        aUpdatable = false;
    }

    public void ChangeBallModel(GolfCustomBall pGolfCustomBall, Quaternion pRotate)
    {
        mGolfBallPool.ChangeBallModel(pGolfCustomBall, pRotate);
        // Read back from the pool, which keeps the former model when the new one can't be loaded.
        // With no model at all the control becomes null.
        ballRendControl = vBallModel is { } model && model ? model.GetBelow<StageBallRendControl>() : null;
        if (ballRendControl) ballRendControl.OverDrawOnOFf(true);
    }

    public void SetBallEnvData(Texture? cubeTex, Color envColor, float lightMulti)
    {
        // Without a texture the last reflection stays in use, while colour and strength are
        // replaced in either case.
        if (cubeTex) Surroundings.Reflection = vCubeTexture = cubeTex;
        (vBallAmbientColor, vBallLightMulti) = (envColor, lightMulti);
        // SetCubeNMats gets no arguments, so the new values have to be stored before this call.
        if (Node.GetBelow<StageBallRendControl>() is { } look && look) look.SetCubeNMats();
    }

    /// <summary>Level distance in yards; the rounding says how many parts of a metre count.</summary>
    public float GetYards(Vector3 pOrigin, Vector3 pLast, float pRound) =>
        mGolfLine.MeterToYard(MathF.Round(mGolfLine.Distance(mGolfLine.ProjectionVector(pOrigin), mGolfLine.ProjectionVector(pLast)) * pRound) / pRound);

    /// <summary>
    /// The sign is dropped, so a rise and a drop of 1 metre, about 3.28 feet, both give 3. Who
    /// needs the direction must compare the heights.
    /// </summary>
    public int GetHeightFeets(Vector3 pOrigin, Vector3 pLast) => (int)MathF.Floor(mGolfLine.MeterToFeet(Math.Abs(pOrigin.Y - pLast.Y)));

    /// <summary>Points by which one sees whether something hides the ball.</summary>
    public List<Vector3> GetRayCheckPos()
    {
        Vector3 ball = Node.Position, eye = vStageCamControl.camMoveRoot.Position, way = ball - eye;
        // A vector across the line of sight, 0.3 long when the view is level and shorter the
        // steeper it is. If the eye is at the ball it is zero, because normalizing a way without
        // length would give no valid numbers.
        var side = way.Length() < 1e-5f ? default : Vector3.Cross(Vector3.Normalize(way), Vector3.UnitY) * 0.3f;
        // Four points at the ball come first, and the eye is the last entry.
        return [ball + new Vector3(0, 0.3f, 0), ball, ball + side, ball - side, eye];
    }
}
