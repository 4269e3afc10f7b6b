/*
 * Swings an arrow from side to side over a golf ball and gives the angle at which it was stopped.
 * Init derives width and pace of the swing from club, skills and ground, ShowAction makes the
 * arrow visible, and each frame ProcessMsg adapts both to the newest ForceVectorMsg before Swing
 * moves mAngle. StopUpdate then freezes the swing and returns the angle, after which ShotAction or
 * HideAction takes the arrow away. Without Init, a force message and ShowAction there is no swing.
 * All looks share one angle, and Look picks the one that shows it.
 */
namespace TeeSurge;

/// <summary>The arrow that swings at the ball while it is pulled back. Where it is stopped decides how straight the shot goes.</summary>
[Order(-20)]
public sealed class UIDirectionArrow : Component, IGolfMessageProcessor
{
    /// <summary>The pad's mask: how far it moves, and the swing that takes it there, in degrees.</summary>
    const float MatRotRange = 0.16f, cMaskSwing = 41;

    /// <summary>Stands at the ball and faces like the camera.</summary>
    public Node transRoot = null!;
    public UIArrowInfoNewVer2 vShotNewUI = new(), vPuttingNewUI = new();
    /// <summary>The first generation, shown while the setting "StageArrowMode" is 0; of its looks the ones with these numbers.</summary>
    public List<UIArrowInfoNew> vShotUIs = [], vPuttingUIs = [];
    /// <summary>
    /// The shot number is lowered to the last entry if it is too high. The putting number is used
    /// as it is, so vPuttingUIs must have an entry for it when the flat looks are in use.
    /// </summary>
    public int vShotUIType, vPuttingUIType;
    [Optional] public Node? vOverPowerCross;
    /// <summary>By club type; a factor on the speed over the swing.</summary>
    public List<Curve> vArrowSpeedCurve = [];
    /// <summary>
    /// From how far the pull goes beyond full force, 0 to 1, to the share of the extra speed.
    /// </summary>
    public Curve vArrowMaxSpeedCurve = new((0, 0), (1, 1));
    /// <summary>
    /// Not only for tests: the units by which mTime grows in a second, so it sets the pace of every
    /// swing.
    /// </summary>
    public float fTestDeltaTime = 55;

    // For developers: an arrow that stands still, one that always ends at the same place, and what the swing does.
    [TestMember] public bool bTestSetArrow, bTestDegreeShot, ArrowSpeedLog;
    [TestMember] public float fTestDegree, fTestDegreeShot;
    /// <summary>Of the club whose picture the arrow tries on.</summary>
    [TestMember] public int vTEST_Club_Code = 1101;

    readonly GolfLine mGolfLine = GolfLine.GetInstance();
    ViewGolfHole? mHole;
    ForceVectorMsg? mForce;
    GolfCustomClub? mClub;
    Vector3 mOriginalPos;
    /// <summary>
    /// Angles and ranges are degrees to one side of the middle. mTime and mPeriod count in units of
    /// fTestDeltaTime, not in seconds.
    /// </summary>
    float mOriginalDegree, mMaxAddDegree, mRange = 1, mPeriod = 50, mArrowSpeed, mClubSkill = 1000, mTime, mPassed, mSpeedUp = 1, mAngle, mPrevious, preLerp;
    int mBallSkill = 1000;
    /// <summary>
    /// Real time of the last turn, read only by the log of the swing.
    /// </summary>
    double mTurned;
    bool mIsFlat, mIsPutting, mInitialized, mShakes;

    public bool aUpdatable { get; private set; }
    /// <summary>Of the second look, which the arrow over the ground always has.</summary>
    public bool aIsV2 => vShotUIType == 1;
    /// <summary>The arrow is shown.</summary>
    public bool mIsActiveUI { get; private set; }
    /// <summary>1 while it swings from left to right, else -1.</summary>
    public int aArrowDirecton { get; private set; } = 1;
    /// <summary>Seconds of half a swing.</summary>
    public float aHalfSwing => mPeriod / Math.Max(1, fTestDeltaTime);

    /// <summary>
    /// Worked out anew at each use, so it follows mIsFlat and mIsPutting as soon as Init changes
    /// them.
    /// </summary>
    UIArrowLook Look => LookOf(mIsPutting);
    UIArrowLook LookOf(bool pPutting) => (mIsFlat, pPutting) switch
    {
        (true, false) => vShotUIs[Math.Min(vShotUIType, vShotUIs.Count - 1)],
        (true, true) => vPuttingUIs[vPuttingUIType],
        (_, false) => vShotNewUI,
        _ => vPuttingNewUI,
    };

    /// <summary>
    /// A flat look with a cross of its own uses that one; the others share the cross of this
    /// component.
    /// </summary>
    Node? Cross => Look is UIArrowInfoNew { vOverPowerCross: { } cross } ? cross : vOverPowerCross;

    protected override void WhenCreated() => mOriginalPos = Node.LocalPosition;

    protected override void WhenEnabled()
    {
        if (!mHole) mHole = Node.FindAny<ViewGolfHole>();
        if (mHole) FaceCamera(mHole);
        aUpdatable = true;
    }

    /// <summary>
    /// Switching the node off also puts the swing back to its left end, so the angle must be read
    /// before that.
    /// </summary>
    protected override void WhenDisabled() => ResetArrowPosition();

    void FaceCamera(ViewGolfHole pHole)
    {
        if (pHole.vBall) transRoot.Position = pHole.vBall.Position;
        // Heading and pitch of the camera are taken over, its roll is not. This happens only on
        // enabling, so the root does not follow a camera that turns later.
        transRoot.Rotation = Turn.FromAngles(Turn.ToAngles(pHole.vStageCamControl.mainCam.Node.Rotation) with { Z = 0 });
    }

    public void Init(GolfCustomClub pClub, int pBallSkill, float pClubSkill, bool pPutting, int pGroundType, bool pTeeShot)
    {
        if (!mHole) mHole = Node.FindAny<ViewGolfHole>();
        (mClub, mIsPutting, mBallSkill, mClubSkill, mForce) = (pClub, pPutting, pBallSkill, pClubSkill, null);
        (aUpdatable, mSpeedUp, mShakes, mIsFlat) = (true, 1, false, GameConfig.get.aStageArrowMode == 0 && vShotUIs.Count > 0);
        // Without a hole the first table index applies, with no reduction.
        var (index, rule) = (mHole ? mHole.aMode.GetArrow() : (1, 0));
        var table = ArrowBalanceSpecTable.get;
        // A tee shot takes the row for the tee whatever ground is passed. A missing row falls back
        // to index 1 on the tee, which the table must therefore contain.
        var row = table.GetSpec(index, pTeeShot ? (int)GolfGroundSpec.EGROUND_TYPE.Tee : pGroundType) ?? table.GetSpec(1, (int)GolfGroundSpec.EGROUND_TYPE.Tee)!;
        (mOriginalDegree, mMaxAddDegree) = (row.aMaxDegree, row.aAddDegree);
        mRange = mOriginalDegree;
        mArrowSpeed = mGolfLine.FloorNumber(row.GetArrowSpeed((int)pClub.aClubType));
        // The mode takes off a percentage: 60 with a rule of 20 becomes 48. As the value is a
        // duration, the arrow gets faster.
        mArrowSpeed = mGolfLine.FloorNumber(mArrowSpeed - mArrowSpeed * rule / 100);
        // Needs the final mArrowSpeed and mClubSkill, so it must come after both.
        SetBallSkillPercent(pBallSkill);
        ResetArrowPosition();
        HideCross();
        InitNewUI();
        mInitialized = true;
    }

    void InitNewUI()
    {
        // Leaves just the look in use visible, so this must run again whenever the choice of look
        // changes.
        foreach (var look in (IEnumerable<UIArrowLook>)[vShotNewUI, vPuttingNewUI, .. vShotUIs, .. vPuttingUIs]) look.SetActiveUI(look == Look);
        if (Look == vShotNewUI && mClub != null) vShotNewUI.SetArrowClub(mClub);
    }

    /// <summary>0 is the first look, 1 the second.</summary>
    [TestMember]
    public void ChangeShotUIType(int pType)
    {
        // Before Init only the number is kept, and Init then shows the look.
        vShotUIType = Math.Clamp(pType, 0, 1);
        if (mInitialized) InitNewUI();
    }

    [TestMember]
    public void TestChangeClubIcon()
    {
        if (GolfCustomClub.GetInstance(vTEST_Club_Code, 1, 0, 0) is { } club) vShotNewUI.SetArrowClub(club);
    }

    [TestMember]
    public void GetTestAngle() => Logger.Log($"GetTestAngle : {GetArrowDegree()}");

    /// <summary>
    /// The value counts in thousandths, so 1000 leaves the duration unchanged. A higher skill gives
    /// a longer, slower pass: speed 60 with both skills at 1000 gives a period of 60, and a ball
    /// skill of 1100 gives 66. The period stays at least 1, as Swing divides by it.
    /// </summary>
    public void SetBallSkillPercent(int pPercent)
    {
        mBallSkill = pPercent;
        mPeriod = Math.Max(1, mGolfLine.FloorNumber(mBallSkill / 1000f * (mArrowSpeed * mClubSkill / 1000)));
    }

    /// <summary>
    /// Starts the next swing at the left end, moving right. Both looks are told to hide, because
    /// Init may have changed between shot and putt since one was shown.
    /// </summary>
    void ResetArrowPosition()
    {
        mAngle = mPrevious = -mOriginalDegree;
        aArrowDirecton = 1;
        mTime = 0;
        LookOf(false).Show(false);
        LookOf(true).Show(false);
        mIsActiveUI = false;
    }

    public void OnRecvMsg(IGolfMessage pMessage)
    {
        if (pMessage is ForceVectorMsg force) mForce = force;
    }

    /// <summary>
    /// The message stays stored, so repeated calls return the same one.
    /// </summary>
    public IGolfMessage? PopMsg() => mForce;

    protected override void EachFrame()
    {
        // The test angle goes before everything else and also works when no swing is running.
        if (bTestSetArrow) SetArrowAngle(fTestDegree);
        else if (aUpdatable && mInitialized && mIsActiveUI) ProcessMsg();
    }

    /// <summary>One step of the swing.</summary>
    public void ProcessMsg()
    {
        // Init clears the message, so a new turn does not swing until the pad has sent its first
        // force.
        if (mForce is not { } force) return;
        var config = GameConfig.get;
        // The part of the pull beyond 1000, as a share of what is allowed beyond it. With a limit
        // of 1200 a force of 1100 gives 0.5, for a putt as for a shot.
        float most = Math.Max(1, config.aDragMaxForceRate - 1000), beyond = mIsPutting ? force.aMilliForce.X > 1000 ? 1 - Math.Max(0, config.aDragMaxForceRate - force.aMilliForce.X) / most : 0
            : force.aPowerRate > 1 ? (force.aMilliForce.X - 1000) / most : 0;
        // At a multiplier of 150 and a curve value of 0.5 the swing runs at 1 + 0.5 * 0.5 = 1.25
        // times its pace. The clamp keeps the curve from exceeding the configured multiplier.
        mSpeedUp = 1 + Math.Clamp(beyond > 0 ? vArrowMaxSpeedCurve.At(beyond) : 0, 0, 1) * (config.aShotArrowMaxSpeedMultiply / 100f - 1);
        var over = mIsPutting ? force.aCurrentDistance > force.aSourceDistance : force.aPowerRate > 1;
        // Too much force widens the swing: 10 degrees with 4 to add and a lerp of 0.5 gives 12.
        mRange = over ? mGolfLine.FloorNumber(mOriginalDegree + mMaxAddDegree * Math.Clamp(force.aSourceToMaxLerp, 0, 1)) : mOriginalDegree;
        if (over) ShakeEffect(force);
        else StopShake();
        Swing();
        // Without a hole the pattern fails, and the cross stays hidden.
        if (Cross is { } cross && cross) cross.Active = mIsPutting && force is { aCross: true, aOverPower: true } && mHole is { aMode.aReadsGreen: false };
        var turned = !mIsPutting && mHole ? mHole.vUIDragBall.GetCamRotateDegree() : 0;
        // The half turn makes the arrow point opposite to the angle of the force: 180 becomes 0.
        Node.LocalAngles = new(0, turned + force.aDegree - 180, 0);
        // The flat scale of a putt lies on the line to the cup, however the finger pulls.
        if (mIsFlat && mIsPutting) Look.vUIRoot.LocalAngles = new(0, -force.aDegree, 0);
    }

    void Swing()
    {
        // 0 in the middle and 1 at either end, the same for both directions.
        var place = Math.Clamp(Math.Abs(mAngle / Math.Max(0.01f, mRange)), 0, 1);
        // Club type 1 takes the first curve. No club counts as a driver, and a type beyond the
        // list swings at factor 1.
        var type = (int)(mClub?.aClubType ?? GolfClubSpec.ECLUB_TYPE.DRIVER) - 1;
        var speed = type < vArrowSpeedCurve.Count ? vArrowSpeedCurve[type].At(place) : 1;
        // At 55 units a second and factors of 1, a frame of 0.02 seconds adds 1.1, so a period of
        // 55 takes one second from end to end.
        mTime += fTestDeltaTime * speed * Clock.Delta * mSpeedUp;
        var part = Math.Clamp(mTime / mPeriod, 0, 1);
        if (ArrowSpeedLog) Logger.LogWarning($"TestTime : {mTime}  Lerp : {part} RealTime : {Clock.RealNow - mTurned}");
        // With a range of 10, a part of 0.25 gives -5 on the way right and 5 on the way left. The
        // angle scales with mRange, so it shifts at once when the force widens the range.
        mAngle = mRange * (2 * part - 1) * aArrowDirecton;
        if (mIsFlat) SetPadMatLerp(mAngle / Math.Max(0.01f, mRange));
        if (ArrowSpeedLog && mPrevious * aArrowDirecton <= 0 && mAngle * aArrowDirecton > 0)
        {
            Logger.LogWarning($"prevTime : {mPassed}, nowTime : {Clock.Now}, resultTime : {Clock.Now - mPassed}");
            mPassed = Clock.Now;
        }
        if (part >= 1)
        {
            if (ArrowSpeedLog) Logger.LogWarning($"Turns at {mAngle} of {-mRange} to {mRange}");
            // Part 1 in one direction and part 0 in the other are the same angle, so the arrow
            // turns without a jump. Time beyond the period is dropped, and TurnLook below already
            // gets the new direction.
            aArrowDirecton = -aArrowDirecton;
            (mTime, mTurned) = (0, Clock.RealNow);
        }
        TurnLook();
        ShowPerfectEffect();
        // Stored last, because the log and the ring compare the new angle with the one of the step
        // before.
        mPrevious = mAngle;
    }

    /// <summary>Tells the shader of the flat scale how the light behind its arrow moves.</summary>
    void SetPadMatLerp(float pPlace)
    {
        Material.Global.Set("_MaskPos", MatRotRange * pPlace * mRange / cMaskSwing);
        // The change since the last step, whose sign tells the direction: from 0.10 to 0.15 gives
        // 5.
        Material.Global.Set("_DirMask", (pPlace - preLerp) * 100);
        Material.Global.Set("_MoveRange", mRange / cMaskSwing);
        preLerp = pPlace;
    }

    void TurnLook() => Look.Turn(mAngle, mRange, aArrowDirecton);

    void ShowPerfectEffect()
    {
        if (Look.vPerfectEffect_Obj is not { } ring || !ring) return;
        // The ring shows only while the arrow moves away from the middle, and is hidden on the way
        // back.
        var outward = mAngle < 0 && mAngle < mPrevious || mAngle > 0 && mAngle > mPrevious;
        ring.Active = outward && mIsActiveUI;
        if (!outward) return;
        var part = Math.Min(1, Math.Abs(mAngle / mRange));
        // Halfway to the end the default scales give 2.5 and the ring is half transparent; at the
        // end it has faded out.
        ring.LocalScale = Vector3.Lerp(Look.vPerfectEffectStartScale, Look.vPerfectEffectEndScale, part);
        if (ring.Get<SpriteView>() is { } view && view) view.Color = view.Color with { A = 1 - part };
    }

    public float GetArrowDegree() => mGolfLine.FloorNumber(mAngle);

    /// <summary>The error of the shot: 1 at the rim of the aim marker.</summary>
    public float GetArrowDistRate() => GetArrowDegree() * UIArrowInfoNew.cPerDegree / Look.vTestGood;

    public Vector3 GetAimTarget() => Look.vCheckAim_Obj.Position;

    /// <summary>
    /// Changes neither mTime nor the direction, so the next step of the swing overwrites this
    /// angle.
    /// </summary>
    public void SetArrowAngle(float pDegree)
    {
        mAngle = pDegree;
        TurnLook();
    }

    /// <summary>
    /// Freezes the arrow but leaves it visible. A test angle is set before the result is read, so
    /// the shot takes it as if the player had stopped there.
    /// </summary>
    public float StopUpdate()
    {
        aUpdatable = false;
        if (bTestDegreeShot) SetArrowAngle(fTestDegreeShot);
        return GetArrowDegree();
    }

    /// <summary>
    /// Time and direction were kept, so the swing goes on from where it stopped.
    /// </summary>
    public void ResumeUpdate() => aUpdatable = true;

    /// <summary>On a putt the arrow shows only while the ball would pass over the cup.</summary>
    public void ShowAction(bool pCross)
    {
        var challenge = mHole is { aMode.aReadsGreen: true };
        // A shot always qualifies; a putt needs the crossing or a mode that reads the green. An
        // arrow already shown is left alone, so repeated calls do not restart it.
        if (!mIsActiveUI && (!mIsPutting || pCross || challenge))
        {
            Node.Active = true;
            Look.Show(true);
            mIsActiveUI = true;
        }
        if (!pCross && mIsPutting && !challenge) HideAction();
    }

    public void HideAction()
    {
        // The reset below clears mIsActiveUI, so a second call ends here.
        if (!mIsActiveUI) return;
        ResetArrowPosition();
        InActiveUI(true);
        Node.Active = false;
    }

    public void HideCross()
    {
        if (Cross is { } cross && cross) cross.Active = false;
    }

    /// <summary>
    /// Clears the rings of both shot and putting look, whichever is in use.
    /// </summary>
    public void InActiveUI(bool pAll)
    {
        foreach (var ring in (ReadOnlySpan<Node?>)[LookOf(false).vPerfectEffect_Obj, LookOf(true).vPerfectEffect_Obj])
            if (ring) ring.Active = false;
        HideCross();
    }

    /// <summary>The arrow flies off with the ball.</summary>
    public void ShotAction()
    {
        if (!mIsActiveUI) return;
        Look.Show(false);
        // Stops the swing but keeps mAngle. Without an animator the node goes off at once, and
        // WhenDisabled then resets the angle.
        mIsActiveUI = false;
        if (Look.vAnim) Look.vAnim.Trigger("ShotAction");
        else Node.Active = false;
    }

    void ShakeEffect(ForceVectorMsg pForce)
    {
        mShakes = true;
        if (Look.vAnim) Look.vAnim.Set("OverPower", Math.Clamp(mIsPutting ? pForce.aSourceToMaxLerp : UIDragBall.GetOverPower(pForce.aPowerRate), 0, 1));
    }

    public void StopShake()
    {
        // ProcessMsg calls this in each step without excess force, so the flag limits the work to
        // the first one.
        if (!mShakes) return;
        mShakes = false;
        if (Look.vAnim) Look.vAnim.Set("OverPower", 0f);
        Node.LocalPosition = mOriginalPos;
    }
}
