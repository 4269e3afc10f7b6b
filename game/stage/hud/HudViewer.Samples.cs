/*
 * Lists the states in which the HUD can be looked at, each with a name, a side of the course and
 * an action that fills the panels. MakeSamples only collects the actions; Open runs one after it
 * has created a new HUD, so an action sets what it needs and leaves no panel to tidy up. Top fills
 * the upper strip, and Sky and Shot build on it and on Wind. The two holes and the tour outlive
 * the HUD and are shared by the samples.
 */
namespace TeeSurge;

public sealed partial class HudViewer
{
    /// <summary>
    /// A name is also the picture's file name and a word of HUD_FILTER, which is split at spaces,
    /// so it must be unique and hold none. The first entry is the one that opens at the start.
    /// </summary>
    List<Sample> MakeSamples() =>
    [
        new("intro", Side.Sky, Intro, 1.2f),
        new("sky", Side.Sky, () => Sky(mOwn)),
        new("sky-other", Side.Sky, () => { Sky(mOther); Panel<UITurnMessage>().ChangeView(ToggleViewMsg.EViewType.ESky, true); }),
        new("weather", Side.Sky, () => { Sky(mOwn); Panel<UIWindArrowButton>().SetWeatherInformation(1, Club.aGolfClubSpec); }),
        new("shot", Side.Tee, Shot),
        new("last-seconds", Side.Tee, () => { Shot(); Upper.UpdateTimer(7.4f, 0.18f); }),
        new("yards", Side.Landing, Yards),
        new("putt", Side.Green, () => { Top(mOwn, 3, 6); Panel<UIEmoticonButton>().ShowButton(true); }),
        new("emoticons", Side.Sky, () => { Sky(mOwn); Panel<UIEmoticonButton>().OnClickEmoticon(); }, 1.5f),
        new("bubbles", Side.Sky, () => { Sky(mOwn); Upper.OnRecvEmoticon(0, 1003); Upper.OnRecvEmoticon(1, 2002); }, 1.2f),
        new("settings", Side.Sky, () => { Sky(mOwn); Upper.OnClickSetup(); }),
        new("forfeit", Side.Sky, () => { Sky(mOwn); Upper.vPopupForfeit.ActivePopup(); }),
        new("reconnect", Side.Sky, () => { Sky(mOwn); Panel<UINetworkReconnect>().SetText(true); Panel<UINetworkReconnect>().ActivePopup(); }),
        new("long-drive", Side.Tee, () => { mTour.aPlayMode = E_PLAY_MODE.ELONG_DRIVER; Shot(); Upper.SetLongDriver(); }),
        new("putt-challenge", Side.Green, () => { mTour.aPlayMode = E_PLAY_MODE.EPUTT_CHALLENGE; Top(mOwn, 1, 8); Upper.SetPuttChallenge(); Upper.SetPuttInfo(8, 2, true); }),
    ];

    static GolfCustomClub Club => GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec((int)GolfClubSpec.ECLUB_TYPE.DRIVER, 0))!;

    void Top(GolfHole pHole, int pTurn, int pYards)
    {
        // The hole keeps this number from sample to sample: after "putt" has left 3 in it, "sky"
        // has to set 1 again.
        pHole.SetTurnCount(pTurn);
        // Both golfers go into the strip whoever plays; pHole only decides whose turn it is.
        Upper.SetGolfHole(mOwn, 0);
        Upper.SetGolfHole(mOther, 1);
        Upper.SetSpecialMatchInfo(null, null);
        Upper.SetCurrentGolfHole(mTour.aTourInfo.aGolfMapSpec, pHole);
        Upper.SetToPin(pYards);
        Upper.PanelOnOff(true);
        Upper.UpdateTimer(28, 0.93f);
    }

    void Wind()
    {
        Panel<UIWindArrowButton>().SetWindInformation(new(0.6f, 0, 0.5f), 3.2f, mOwn.aGolfer.aGolfCustomBall);
        Panel<UIWindArrowButton>().PanelOnOff(true);
    }

    void Sky(GolfHole pHole)
    {
        Top(pHole, 1, 312);
        Wind();
        Panel<UIEmoticonButton>().ShowButton(true);
        var (club, yards) = (Panel<UIStageClubInfo>(), Panel<UIStageYardGauge>());
        club.Init(Club);
        club.SetMarkerPos(Aim);
        yards.SetYard(228);
        yards.SetGroundTypeInfo(PanelMotion.Localize("GroundName_BE_FairWay"), false);
        yards.SetGolfBallSkill(null, 0);
        yards.SetMarkerPos(Aim);
        var avatar = Panel<UIStageFieldAvatar>();
        avatar.SetProfile(pHole);
        avatar.SetMarkerPos(vCourse.vBall.Position);
        avatar.vUIAnimControl.ActivateAnim();
        // The button that toggles the view belongs to the golfer's own turn, so a turn of the
        // other one ends here.
        if (pHole != mOwn) return;
        Panel<UIToggleViewButton>().Init();
        Panel<UIToggleViewButton>().MoveButton(true);
    }

    void Shot()
    {
        HideLabels();
        Top(mOwn, 2, 312);
        Wind();
        Panel<UIEmoticonButton>().ShowButton(true);
        Panel<UIToggleViewButton>().MoveButton(true);
    }

    /// <summary>
    /// Only Sky fills these two labels; elsewhere they would show whatever their layout holds.
    /// </summary>
    void HideLabels() => Panel<UIStageClubInfo>().Node.Active = Panel<UIStageYardGauge>().Node.Active = false;

    void Intro()
    {
        HideLabels();
        var intro = Panel<UIIntro>();
        // Init is an iterator, so calling it alone does nothing until Run steps through it.
        intro.Run(intro.Init([new(PanelMotion.Localize("BE_ShootMsg_MyFirst"))], 312, 14, true, GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Rough)));
    }

    void Yards()
    {
        HideLabels();
        // The number goes in before Restart, so the entry plays with it from its beginning.
        Panel<UIStageYardMeter>().SetYard(228);
        Panel<UIStageYardMeter>().vUIAnimControl.Restart();
        Panel<UIStageYardDistance>().SetYard(84, 6, false, false);
        Panel<UIStageYardDistance>().vUIAnimControl.Restart();
    }
}
