/*
 * Turns a place on the pad or a slider's value into a spin within what the club and the ball
 * allow, shows it on a model ball and reports it to GolfTour. InitUI or RecalcSpinValue reads the
 * limits; SetSpin and OnSlider store currentSpin and go on through ShowSpin and UpdateSpinResult
 * to Send. A received message takes another way: RPCBallSpin hands it to SyncBallSpin, which
 * stores the spin without sending, and EachFrame turns the ball towards it. Both ways share
 * currentSpin and the limits mSide, mTop and mBack.
 */
using static TeeSurge.BallSpinMsg;

namespace TeeSurge;

/// <summary>Puts spin on the ball before a shot, and at the tee another ball in its place. Whoever watches sees the same panel follow.</summary>
public sealed partial class UISetBallSpin : Component, IStagePanel
{
    public sealed class UIBallSpinSetupPanel
    {
        public UIAnimControl animControl = null!;
        public Image currentClubImage = null!;
    }

    const int cControlPosition = 470, cRemotePosition = 620, cMarkX = 172, cMarkAtTee = 697, cMark = 516;
    const float cFollow = 15;

    public BaseButton vButtonOpenSpin = null!;
    public GolfBagBallInventory vGolfBagBallInventory = null!;
    public UIBallModel uIBallModel = new();
    public UIBallSpinSetupPanel uIBallSpinSetupPanel = new();
    public Rect posBallButton = null!, posBallPanelPosMark = null!, inputArea = null!, vPopupRoot = null!;
    public UIBallSpinGauge gaugeTopSpin = new(), gaugeBackSpin = new(), gaugeSideSpinR = new(), gaugeSideSpinL = new();
    public UIAnimControl animControl = null!;
    public UIBothSlider vTopSpinSlider = null!, vSideSpinSlider = null!;
    public Node vBottomChangeBallArea = null!;
    public BallSkillRow vBallWindRes = new(), vBallSideSpin = new(), vBallPower = new(), vBallArrowSpeed = new();

    /// <summary>The names of power, wind, arrow speed and side spin.</summary>
    public Text[] vToolTipText = [];

    readonly GolfLine mLine = GolfLine.GetInstance();
    GolfTour? vGolfTour;
    ViewGolfHole? vViewGolfHole;
    GolfCustomBall? vCurrentBall;
    /// <summary>Shares of half the pad: how far to the side, forwards and backwards the spin may go.</summary>
    float mSide, mTop, mBack;
    /// <summary>
    /// currentSpin is measured in halves of the pad, unlike spinResult: with mTop 0.4, a Y of 0.2
    /// here is 0.5 there. syncRotdir holds the last received spin in the same measure; at zero
    /// EachFrame leaves the ball alone.
    /// </summary>
    Vector2 currentSpin, syncRotdir;
    bool aEnabled;

    /// <summary>The spin as shares of what is allowed.</summary>
    public Vector2 spinResult { get; set; }
    /// <summary>Catches touches beside the open panel, which would pull the ball.</summary>
    [Optional] public Node? vBeside;

    public bool aIsOpen => uIBallSpinSetupPanel.animControl is { } panel && panel && panel.aActivate;

    /// <summary>Shown where no match runs.</summary>
    internal (GolfHole Hole, GolfCustomClub Club)? mSample;

    GolfHole? CurrentHole => mSample?.Hole ?? (vViewGolfHole ? vViewGolfHole.aGolfHole : null);
    GolfCustomClub? CurrentClub => mSample?.Club ?? (vViewGolfHole ? vViewGolfHole.aCurrentClub : null);
    bool IsControl => CurrentHole is { aControlType: Golfer.ECONTROL_TYPE.CONTROL };
    /// <summary>
    /// Taken from the width and used for both axes, so the pad counts as square.
    /// </summary>
    float Half => inputArea.Whole.X / 2;

    protected override void WhenCreated()
    {
        vGolfTour = Node.FindAny<GolfTour>();
        vViewGolfHole = Node.FindAny<ViewGolfHole>();
    }

    /// <summary>The watched ball turns after what was received.</summary>
    protected override void EachFrame()
    {
        // In the sky view a touch beside the panel closes it by itself, and goes on to move the view.
        if (vBeside) vBeside.Active = aIsOpen && vViewGolfHole is { aViewType: not EViewType.ESky };
        if (!aIsOpen || IsControl || syncRotdir == Vector2.Zero) return;
        var target = Tilt(syncRotdir);
        var ball = uIBallModel.ballRotateRoot;
        // The cap at 1 keeps a long frame from turning past the target: a delta of 0.1 would give
        // 1.5.
        ball.LocalRotation = Quaternion.Lerp(ball.LocalRotation, target, Math.Min(1, cFollow * Clock.Delta));
    }

    static Quaternion Tilt(Vector2 pSpin) => Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(pSpin.X * -90), float.DegreesToRadians(pSpin.Y * 90), 0);

    public void SetButtonEnabled(bool pEnabled) => aEnabled = pEnabled;

    public void ButtonOnOff(bool pOn)
    {
        if (Node.ActiveInTree) animControl.Show(pOn);
    }

    public void InitUI(bool pAnimate)
    {
        spinResult = default;
        ReadLimits(true);
        DirectSetBallPos(false);
        if (CurrentHole is not { } hole) return;
        if (pAnimate && hole.aGolfer.aGolfCustomBall is { } ball) ShowBasket(ball);
        ShowBalls(hole.aGolfer);
        vGolfBagBallInventory.ChangeScale(0.6f);
        vGolfBagBallInventory.UpdateBEContentSize(155);
    }

    public void ShowBalls(Golfer pGolfer) => vGolfBagBallInventory.Init(pGolfer.aGolfCustomBalls, pGolfer.aCurrentBallCode, ChooseBall);

    /// <summary>
    /// pReset clears the spin, the ball and the mark; without it only the limits change, and
    /// RecalcSpinValue has to fit the old spin to them. Without a hole the former limits stay.
    /// </summary>
    void ReadLimits(bool pReset)
    {
        if (CurrentHole is not { } hole) return;
        vCurrentBall = hole.aGolfer.aGolfCustomBall;
        TakeLimits();
        if (pReset)
        {
            currentSpin = syncRotdir = default;
            uIBallModel.ballRotateRoot.LocalRotation = Quaternion.Identity;
            uIBallModel.pointerRect.Position = default;
        }
        gaugeTopSpin.rangeImg.FillAmount = mTop;
        gaugeBackSpin.rangeImg.FillAmount = mBack;
        gaugeSideSpinR.rangeImg.FillAmount = gaugeSideSpinL.rangeImg.FillAmount = mSide;
        // The callbacks read currentSpin when they run, so moving one slider keeps the value the
        // other axis has by then.
        vTopSpinSlider.InitSlider(mBack, mTop, IsControl, (user, value) => OnSlider(user, currentSpin with { Y = value }));
        vSideSpinSlider.InitSlider(mSide, mSide, IsControl, (user, value) => OnSlider(user, currentSpin with { X = value }));
        ShowSliders();
        ShowSkills();
    }

    void TakeLimits()
    {
        // The specs hold hundredths: 25 becomes 0.25 of half the pad. Without a club or a ball its
        // limits are 0, which allows no spin there.
        mTop = (CurrentClub?.aGolfClubSpec.aTopSpin ?? 0) * 0.01f;
        mBack = (CurrentClub?.aGolfClubSpec.aBackSpin ?? 0) * 0.01f;
        mSide = (vCurrentBall?.aGolfBallSpec.aSpinValue ?? 0) * 0.01f;
    }

    void OnSlider(bool pUser, Vector2 pSpin)
    {
        // ShowSliders sets the sliders too; a change that isn't the user's stops here and is not
        // sent as a new spin.
        if (!pUser) return;
        currentSpin = pSpin;
        ShowSpin();
        UpdateSpinResult(false);
    }

    void ShowSliders()
    {
        vTopSpinSlider.UpdateValue(currentSpin.Y);
        vSideSpinSlider.UpdateValue(currentSpin.X);
    }

    void ShowSkills()
    {
        if (vCurrentBall is not { } ball) return;
        var spec = ball.aGolfBallSpec;
        vBallPower.Show(spec.aPowerGrade > 0, ball.aPowerSkillSpriteName, ball.aPowerSkillName, ball.aPowerSkillValue);
        vBallWindRes.Show(spec.aWindGrade > 0, ball.aWindSkillSpriteName, ball.aWindSkillName, ball.aWindSkillValue);
        vBallArrowSpeed.Show(spec.aImpactValue > 1000, ball.aImpactSkillSpriteName, ball.aImpactSkillName, ball.aArrowSpeedSkillValue);
        vBallSideSpin.Show(spec.aSpinGrade > 0, ball.aSpinSkillSpriteName, ball.aSpinSkillName, ball.aSpinSkillValue);
    }

    /// <summary>
    /// pSkill is an index into vToolTipText and has to follow that array's order: 2 opens the
    /// tooltip for arrow speed. The text needs a UITooltip above it.
    /// </summary>
    public void OnClickSkill(int pSkill) => vToolTipText[pSkill].Node.GetAbove<UITooltip>()!.Node.Active = true;

    /// <summary>Takes a place on the pad, seen from its middle.</summary>
    public void SetSpin(Vector2 pPlace, bool pForce)
    {
        // Math.Clamp lets NaN through, and since NaN equals nothing, the test for an unchanged
        // spin would fail on every call.
        if (!float.IsFinite(pPlace.X) || !float.IsFinite(pPlace.Y)) return;
        // With Half 100, mTop 0.4 and mBack 0.2, a Y of 70 becomes 0.4 and a Y of -50 becomes
        // -0.2.
        var at = new Vector2(Math.Clamp(pPlace.X / Half, -mSide, mSide), Math.Clamp(pPlace.Y / Half, -mBack, mTop));
        var spin = mLine.FloorVector(at);
        if (spin == currentSpin) return;
        currentSpin = spin;
        ShowSpin();
        UpdateSpinResult(pForce);
        ShowSliders();
    }

    void ShowSpin()
    {
        if (currentSpin != Vector2.Zero) uIBallModel.ballRotateRoot.LocalRotation = Tilt(currentSpin);
        PlacePointer();
    }

    /// <summary>The mark stays on the ball, although both directions may be full at once.</summary>
    void PlacePointer()
    {
        // Half the mark's own width is taken off so that its edge stays inside too. With a room of
        // 90, a spin of (1, 1) would lie 127 away and is drawn at about (64, 64).
        var room = Half - uIBallModel.pointerRect.Whole.X / 2;
        var place = currentSpin * room;
        uIBallModel.pointerRect.Position = place.Length() > room ? Vector2.Normalize(place) * room : place;
    }

    void UpdateSpinResult(bool pForce)
    {
        // A limit of 0 would divide by zero; the share is 0 then.
        float Share(float pValue, float pMost) => pMost > 0 ? pValue / pMost : 0;
        // The sign picks the limit, as in SyncBallSpin on the way back: before FloorVector, -0.1
        // with mBack 0.2 gives -0.5, and there -0.5 * 0.2 is -0.1 again.
        spinResult = mLine.FloorVector(new Vector2(Share(currentSpin.X, mSide), Share(currentSpin.Y, currentSpin.Y > 0 ? mTop : mBack)));
        Send(pForce ? EAlarmType.EForce : EAlarmType.EUpdate);
    }

    void Send(EAlarmType pAlarm)
    {
        if (!IsControl || !vGolfTour) return;
        var message = new BallSpinMsg();
        message.SetSpinInfo(pAlarm, spinResult);
        vGolfTour.OnRecvMsg(message);
    }

    /// <summary>Fits the spin to another club, ball or aim.</summary>
    public void RecalcSpinValue(bool pForce)
    {
        // The place is kept before the limits change, and SetSpin then clamps it to the new ones:
        // a Y of 0.4 is cut to 0.3 when mTop falls to 0.3.
        var place = currentSpin * Half;
        ReadLimits(false);
        SetSpin(place, pForce);
    }

    public void RPCBallSpin(BallSpinMsg pMessage)
    {
        // EUpdate also opens the panel for a watcher who doesn't have it open yet, while EForce
        // changes the spin without opening it.
        if (pMessage.aAlarmType == EAlarmType.EOpen || pMessage.aAlarmType == EAlarmType.EUpdate && !aIsOpen) OpenSpinSetPanel();
        if (pMessage.aAlarmType != EAlarmType.EOpen) SyncBallSpin(pMessage.aSpinVector);
        if (pMessage.aAlarmType == EAlarmType.EClose) CloseSpinSetPanel(false, true);
    }

    /// <summary>Shows a spin that was received, without sending it on.</summary>
    public void SyncBallSpin(Vector2 pSpin)
    {
        if (CurrentHole is not { } hole || !float.IsFinite(pSpin.X) || !float.IsFinite(pSpin.Y)) return;
        vCurrentBall ??= hole.aGolfer.aGolfCustomBall;
        TakeLimits();
        // Shares lie between -1 and 1, so a received 3 counts as 1 and can't pass the limits.
        var spin = Vector2.Clamp(pSpin, -Vector2.One, Vector2.One);
        currentSpin = syncRotdir = new(spin.X * mSide, spin.Y * (spin.Y > 0 ? mTop : mBack));
        PlacePointer();
        ShowSliders();
    }

    public void BeginTurn(ViewGolfHole pHole)
    {
        ButtonOnOff(false);
        DirectSetBallPos(false);
        if (aIsOpen) uIBallSpinSetupPanel.animControl.SetClearAnimState(true);
    }

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        // On a putt a call to show changes nothing, whereas a call to hide still goes through.
        if (pShow && pHole.aPuttingShot) return;
        if (pShow)
        {
            SetButtonEnabled(IsControl);
            InitUI(false);
        }
        ButtonOnOff(pShow);
    }
}
