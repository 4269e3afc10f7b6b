/*
 * Lists the samples and brings the HUD into the state that each one shows. Most actions begin with
 * Sky or Shot, which both build on Top, and then change a panel or two; results and attempts
 * create a layout of their own below the HUD. The actions run from Open, once the HUD exists and
 * the mode is a plain match. They write to the shared tour and golfers, so a base state has to set
 * again whatever another sample may have changed.
 */
namespace TeeSurge;

public sealed partial class HudViewer
{
    /// <summary>
    /// HudScreens calls this on a viewer made with a plain new, to get names and waits, and uses
    /// the position in the list as the index for Open. So the list must have the same order each
    /// time, and holes, tour and panels may be touched only inside the actions, not while the list
    /// is built.
    /// </summary>
    internal List<Sample> MakeSamples() =>
    [
        new("intro", Side.Sky, Intro, 1.2f),
        new("sky", Side.Sky, () => Sky(mOwn)),
        new("sky-other", Side.Sky, () => { Sky(mOther); Panel<UITurnMessage>().ChangeView(EViewType.ESky, true); }),
        new("weather", Side.Sky, () => { Sky(mOwn); Panel<UIWindArrowButton>().SetWeatherInformation(1, Club.aGolfClubSpec); }),
        new("out", Side.Sky, () =>
        {
            // Sky has to run first: it writes the fairway text and clears the ball skill, and
            // would undo the two calls below.
            Sky(mOwn);
            Panel<UIStageYardGauge>().SetGroundTypeInfo(Words.Of("GroundName_BE_OB"), true);
            Panel<UIStageYardGauge>().SetGolfBallSkill("power_icon", 12);
        }),
        new("shot", Side.Tee, Shot),
        new("last-seconds", Side.Tee, () => { Shot(); Upper.UpdateTimer(7.4f, 0.18f); }),
        new("yards", Side.Landing, Yards),
        new("putt", Side.Green, () => { Top(mOwn, 3, 6); Panel<UIEmoticonButton>().ShowButton(true); }),
        new("emoticons", Side.Sky, () => { Sky(mOwn); Panel<UIEmoticonButton>().OnClickEmoticon(); }, 1.5f),
        new("bubbles", Side.Sky, () => { Sky(mOwn); Upper.OnRecvEmoticon(0, 1003); Upper.OnRecvEmoticon(1, 2002); }, 1.2f),
        new("settings", Side.Sky, () => { Sky(mOwn); Upper.OnClickSetup(); }),
        new("forfeit", Side.Sky, () => { Sky(mOwn); Upper.vPopupForfeit.ActivePopup(); }),
        new("bag", Side.Sky, () => { Sky(mOwn); ShowBag(); }),
        new("change-ball", Side.Sky, () => { Sky(mOwn); var panel = Panel<UIChangeBall>(); panel.vAnimControl.Restart(); panel.Show(mOwn.aGolfer); }),
        new("spin", Side.Sky, () => { Sky(mOwn); ShowSpin(true, new(90, -150)); }, 1.5f),
        new("spin-shot", Side.Tee, () => { Shot(); ShowSpin(false, new(-60, 80)); }, 1.5f),
        new("ball-basket", Side.Sky, () => { mOwn.aGolfer.SetBallCode(GolfCustomBall.cDefaultBall); Sky(mOwn); Panel<UISetBallSpin>().InitUI(true); }, 0.6f),
        new("pad-corners", Side.Tee, () => { Shot(); Corners(300); }),
        new("pad-corners-over", Side.Tee, () => { Shot(); Corners(520); }),
        new("pad-corners-plain", Side.Tee, () => { Shot(); Corners(300, PAD_TYPE.V1); }),
        new("birdie", Side.Green, () => HoleResult("HoleInType_Birdie", GolfRule.EHOLEIN_TYPE.Birdie), 1.1f),
        new("eagle", Side.Green, () => HoleResult("HoleInType_Eagle", GolfRule.EHOLEIN_TYPE.Eagle), 1.1f),
        new("birdie-other", Side.Green, () => HoleResult("HoleInType_Birdie", GolfRule.EHOLEIN_TYPE.Birdie, "Bruno"), 1.1f),
        new("par", Side.Green, () => HoleResult("HoleInType_Par", GolfRule.EHOLEIN_TYPE.Par)),
        new("bogey", Side.Green, () => HoleResult("HoleInType_Bogey", GolfRule.EHOLEIN_TYPE.Bogey)),
        new("time-over", Side.Green, () => HoleResult("Stage_TimeOver_Msg", GolfRule.EHOLEIN_TYPE.None)),
        new("guide", Side.Sky, () => { Sky(mOwn); Panel<UIShotGuideButton>().SetOff(); Panel<UIShotGuideButton>().ShowShotGuideMsg("shot_guide_be_Info_text02"); }),
        new("replay", Side.Sky, () => { Sky(mOther); Upper.CheckTimer(false); Panel<UIEmoticonButton>().ShowButton(false); Panel<CommunityReplayButtonMgr>().SetActive(true); }),
        new("reconnect", Side.Sky, () => { Sky(mOwn); Panel<UINetworkReconnect>().SetText(true); Panel<UINetworkReconnect>().ActivePopup(); }),
        new("long-drive", Side.Tee, () => { mTour.aMode = new LongDriveMode(); Shot(); Upper.SetLongDriver(); }),
        new("putt-challenge", Side.Green, () => { mTour.aMode = new PuttChallengeMode(); Top(mOwn, 1, 8); Upper.SetPuttChallenge(); Upper.SetPuttInfo(8, 2, true); }),
        .. MakeAttempts(),
    ];

    /// <summary>
    /// Needs Sky or Shot before it, since Wind gives the spin panel its golfer and club. The
    /// neighbouring buttons are put away after the panel is open, undoing what those base states
    /// showed.
    /// </summary>
    void ShowSpin(bool pWithBalls, Vector2 pPlace)
    {
        var spin = Panel<UISetBallSpin>();
        spin.ShowPanel(pWithBalls);
        spin.SetSpin(pPlace, false);
        Panel<UIToggleViewButton>().MoveButton(false);
        Panel<UIEmoticonButton>().ShowButton(false);
        Panel<UIWindArrowButton>().PanelOnOff(false);
        Panel<UIChangeClub>().animControl.Show(false);
    }

    /// <summary>A pull of so many canvas units.</summary>
    void Corners(float pPulled, PAD_TYPE pLook = PAD_TYPE.V2)
    {
        // The pad is no part of the HUD layout, so it is created here below mHud and goes when the
        // HUD is destroyed.
        var pad = Layouts.Create("stage/pad", mHud)!.Get<UIStageAimPad>()!;
        pad.padRoot.Rect!.Position = new(0, -500);
        pad.vPadType = pLook;
        pad.SetAimUI(4, pPulled, 460, 103, 560);
    }

    /// <summary>
    /// Shows the words of pKey with the effect that belongs to pType. A null pOther stands for the
    /// own golfer's result, a name for that of the other one.
    /// </summary>
    void HoleResult(string pKey, GolfRule.EHOLEIN_TYPE pType, string? pOther = null)
    {
        ShowLabels(false);
        var result = Layouts.Create("stage/hud/hole_result", mHud)!.Get<UIHoleResult>()!;
        result.vText.Value = Words.Of(pKey);
        // None picks effect 5. Other types use their own number up to 4, and higher ones share 4.
        result.Node.Get<UITextEffectSwitch>()!.SetEffectData(pType == GolfRule.EHOLEIN_TYPE.None ? 5 : Math.Min((int)pType, 4));
        result.Node.Get<UIAnimControl>().Restart();
        // Written once more after the effect data and the restart, so these words stand whatever
        // those steps did to the text.
        result.vText.Value = Words.Of(pKey);
        result.Show(pType, 3, pOther);
    }

    /// <summary>
    /// The bag's content comes from mOwn, for which MakeHole has filled slots 1 and 2.
    /// </summary>
    void ShowBag()
    {
        var bag = Panel<UIGolfBag>();
        bag.Node.Active = true;
        bag.vUIAnimControl.Restart();
        bag.Init(mOwn, true);
    }

    /// <summary>
    /// Looked up anew at each use from the default driver. The golf tables must be built by then,
    /// which WhenCreated does first.
    /// </summary>
    static GolfCustomClub Club => GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec((int)GolfClubSpec.ECLUB_TYPE.DRIVER, 0))!;

    /// <summary>
    /// The state all play samples share. Both plates are filled whichever hole is given; pHole
    /// decides only whose turn is shown. The labels over the course are hidden here, and Sky brings
    /// them back.
    /// </summary>
    void Top(GolfHole pHole, int pTurn, int pYards)
    {
        ShowLabels(false);
        // The count must be on the hole before the panel gets it, because the stroke marks are
        // drawn from it. It stays there until the next call.
        pHole.SetTurnCount(pTurn);
        Upper.SetGolfHole(mOwn, 0);
        Upper.SetGolfHole(mOther, 1);
        Upper.SetSpecialMatchInfo(null, null);
        Upper.SetCurrentGolfHole(mTour.aTourInfo.aGolfMapSpec, pHole);
        // Comes after the current hole is set, because UpdateMainInfo empties the distance text
        // when it redraws the marks.
        Upper.SetToPin(pYards);
        Upper.PanelOnOff(true);
        Upper.UpdateTimer(28, 0.93f);
    }

    void Wind()
    {
        Panel<UIWindArrowButton>().SetWindInformation(new(0.6f, 0, 0.5f), 3.2f, mOwn.aGolfer.aGolfCustomBall);
        Panel<UIWindArrowButton>().PanelOnOff(true);
        var spin = Panel<UISetBallSpin>();
        // Given before InitUI, so that the spin panel has a golfer and club to work with although
        // no match is running.
        spin.mSample = (mOwn, Club);
        spin.SetButtonEnabled(true);
        spin.InitUI(false);
        spin.ButtonOnOff(true);
    }

    /// <summary>
    /// The view before a shot, with labels and avatar over the course. For the own golfer it adds
    /// the controls; for the other one it stops after the avatar.
    /// </summary>
    void Sky(GolfHole pHole)
    {
        Top(pHole, 1, 312);
        Wind();
        Panel<UIEmoticonButton>().ShowButton(true);
        ShowLabels(true);
        var (club, yards) = (Panel<UIStageClubInfo>(), Panel<UIStageYardGauge>());
        club.Init(Club);
        club.SetMarkerPos(Aim);
        yards.SetYard(228);
        yards.SetGroundTypeInfo(Words.Of("GroundName_BE_FairWay"), false);
        yards.SetGolfBallSkill(null, 0);
        yards.SetMarkerPos(Aim);
        var avatar = Panel<UIStageFieldAvatar>();
        avatar.SetProfile(pHole);
        avatar.SetMarkerPos(vCourse.vBall.Position);
        avatar.vUIAnimControl.ActivateAnim();
        // What follows are controls of the golfer at this device, so the other golfer's turn goes
        // without them.
        if (pHole != mOwn) return;
        Panel<UIChangeClub>().vTextSlot.Value = "1";
        Panel<UIChangeClub>().animControl.ActivateAnim();
        // Put into the shared user data before the guide button is set up, as no server has sent
        // it. It stays there for later samples.
        GameUserData.main.aServerCommonSpecDict["shot_guide_max_use_count"] = 3;
        var guide = Panel<UIShotGuideButton>();
        guide.UpdateTicket(0);
        guide.SetOn();
        guide.MoveButton(true);
        Panel<UIToggleViewButton>().Init();
        Panel<UIToggleViewButton>().MoveButton(true);
    }

    void Shot()
    {
        Top(mOwn, 2, 312);
        Wind();
        Panel<UIEmoticonButton>().ShowButton(true);
        // Sky sets this button up with Init; here the view type is set directly, before the button
        // moves in.
        Panel<UIToggleViewButton>().aViewType = EViewType.EShot;
        Panel<UIToggleViewButton>().MoveButton(true);
    }

    /// <summary>
    /// Club and yard labels are switched as a pair. Only Sky turns them on; the other states turn
    /// them off.
    /// </summary>
    void ShowLabels(bool pShow) => Panel<UIStageClubInfo>().Node.Active = Panel<UIStageYardGauge>().Node.Active = pShow;

    void Intro()
    {
        ShowLabels(false);
        var intro = Panel<UIIntro>();
        // The inner Init runs first and prepares the texts; what it returns is the sequence that
        // Run plays.
        intro.Run(intro.Init([new(Words.Of("BE_ShootMsg_MyFirst"))], 312, 14, true, GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Rough)));
    }

    /// <summary>
    /// Each meter gets its numbers before its animation restarts, so the animation plays over the
    /// new values.
    /// </summary>
    void Yards()
    {
        ShowLabels(false);
        Panel<UIStageYardMeter>().SetYard(228);
        Panel<UIStageYardMeter>().vUIAnimControl.Restart();
        Panel<UIStageYardDistance>().SetYard(84, 6, false, false);
        Panel<UIStageYardDistance>().vUIAnimControl.Restart();
    }
}
