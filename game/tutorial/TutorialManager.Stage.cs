/*
 * Runs the first game and the wind lesson as a chain of steps on the hole's view. StartGame,
 * AgainGameTutorial or WindTutorial clears the state and opens the stage, and StartIntro asks for
 * the first step. From there doNextTutorialPhase calls ShowOnStage when a step is entered, while
 * OnStageCamEnd, OnPhaseEnd and the drag and pull handlers ask for the next one. Some steps show
 * their text only when the camera rests, so their entry and the camera's end belong together.
 * EndGame puts the drag limit back and leaves the stage.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Leads through the first game and the lesson on wind, which are both played on the stage.</summary>
public partial class TutorialManager
{
    const float cMinDrag = 0.9f, cZoomOutPause = 0.5f, cNothingSaved = -1;
    static readonly Vector3 sArrowScale = new(0.3f);

    /// <summary>The tee shot was taken.</summary>
    public bool _bShotEnd { get; private set; }
    /// <summary>The putt was taken.</summary>
    public bool _bPuttingEnd { get; private set; }
    Vector3 _greenPos;
    /// <summary>
    /// _flightEnded notes a camera that rested before any step showed. _showAimArrow is only a
    /// wish, which FollowStage grants in an aiming step. _dragsMarker holds from OnBeginDrag to
    /// OnEndDrag, so that an end without a beginning is ignored.
    /// </summary>
    bool _lowPower, _flightEnded, _showAimArrow, _dragsMarker;
    float _prevMinDragStartForceShot = cNothingSaved;
    TutorialDescPanel? _panel;

    bool IsStage => IsTutorialOn(eTutorialType.Game, true);
    bool IsWind => _tutorialType == eTutorialType.Wind;
    ViewGolfHole? Hole => _viewGolfHole is { } hole && hole ? hole : null;

    /// <summary>The panel comes with the first tutorial on a stage, so that other matches don't carry it.</summary>
    TutorialDescPanel? Panel
    {
        get
        {
            if (!_panel && Hole && Layouts.Create("tutorial/panel") is { } node) _panel = node.Get<TutorialDescPanel>();
            return _panel;
        }
    }

    /// <summary>The panel waits for a tap.</summary>
    public bool IsTab => _panel && _panel.IsTab;
    public bool IsShotEnd() => _bShotEnd;
    public bool IsPuttingEnd() => _bPuttingEnd;
    /// <summary>Where the tee shot came to rest.</summary>
    public Vector3 GetGreenPos() => _greenPos;
    public void SetPuttingInfo(bool lowPower) => _lowPower = lowPower;
    public int GetTutorialMapNo() => StageDataBridge.cTutorialMap;
    public int GetTutorialTourNo() => StageDataBridge.cTutorialTour;

    /// <summary>
    /// Forgets the saved drag limit without putting it back, so RestoreMinDrag has to come first
    /// wherever the limit may still be raised.
    /// </summary>
    void ClearGame()
    {
        _loginStarted = _bShotEnd = _bPuttingEnd = _showAimArrow = _flightEnded = _introStarted = _skipTutorial = false;
        (_greenPos, _missed, _prevMinDragStartForceShot) = (default, eTutorialPhase.None, cNothingSaved);
        (_nextPahse, _nextAction, _tutorialPhase) = (eTutorialPhase.None, null, eTutorialPhase.None);
    }

    /// <summary>Begins the first game, if it is due.</summary>
    public bool StartGame()
    {
        if (!IsStage) return false;
        saveTutorialEs("");
        saveTutorialType();
        ClearGame();
        loginSuccess = bundleComplete = false;
        // After an account was deleted the way here leads past the loading screen, which gets the videos ready.
        if (GameAdMobMgr.aExists) GameAdMobMgr.instance.Init(0);
        NewPopup_LoadingToolTip.SetToolTipKey();
        StartLogManager.instance.SetStartTime(StartLogManager.TimeType.TutorialScene);
        OpenStage();
        return true;
    }

    /// <summary>Plays the first game once more.</summary>
    public void AgainGameTutorial() => StartFromLobby(eTutorialType.Game);
    public void WindTutorial() => StartFromLobby(eTutorialType.Wind);

    void StartFromLobby(eTutorialType pType)
    {
        saveTutorialEs("");
        InitTutorialDesc();
        // With Done noted before the replay, IsFirstTutorial is false, so EndGame leaves through
        // the hole's view whatever loginSuccess and bundleComplete say. If the app is closed
        // halfway, Done is still what is stored.
        Preferences.Set(cTypeKey, (int)eTutorialType.Done);
        ClearGame();
        _tutorialType = pType;
        NewPopup_LoadingToolTip.SetToolTipKey();
        OpenStage();
    }

    void OpenStage() => GolfFront.ToStage(new(new LessonMode(IsWind), GetTutorialMapNo(), 1, false));

    /// <summary>The picture is there: the first step begins.</summary>
    public void StartIntro()
    {
        // TurnOpened may come more than once; _introStarted lets only the first one begin the
        // intro until it is reset.
        if (!IsStage || _introStarted) return;
        _introStarted = true;
        StartBundleDownload();
        TutorialPhase(IsWind ? eTutorialPhase.WindIntro01 : eTutorialPhase.Intro01, null);
    }

    /// <summary>
    /// Runs when _tutorialPhase already holds pPhase; pBefore tells a first entry from a return.
    /// Without a hole or a panel the step still counts as current, but nothing of it is shown.
    /// </summary>
    void ShowOnStage(eTutorialPhase pPhase, eTutorialPhase pBefore)
    {
        if (Hole is not { } hole || Panel is not { } panel) return;
        // The camera moves first; its end brings the text.
        var silent = pPhase is eTutorialPhase.Aim01 or eTutorialPhase.WindAim03
                     || (pPhase, pBefore) is (eTutorialPhase.Shot01, eTutorialPhase.Aim03) or (eTutorialPhase.WindShot01, eTutorialPhase.WindAim03);
        panel.TutorialPhase(silent ? eTutorialPhase.None : pPhase);
        switch (pPhase)
        {
            // WindIntro01 has no text of its own and goes on when the camera rests. If the camera
            // rested before this step came, that event is past, and _flightEnded makes up for it;
            // otherwise CameraRested calls OnStageCamEnd later.
            case eTutorialPhase.Intro01 or eTutorialPhase.WindIntro01:
                // The terms can be read, and answered, while the camera still comes down.
                if (_flightEnded || pPhase == eTutorialPhase.Intro01) OnStageCamEnd();
                break;
            case eTutorialPhase.Intro02 or eTutorialPhase.WindShot04:
                panel.TabControl(true);
                break;
            case eTutorialPhase.Aim01:
                panel.HideTutorialStartButton();
                hole.TutorialShowAimMarker();
                // A tap on the hint of Aim02 comes back here with the camera already sent off
                // once. Stopping now spares a second start, and the text stays away while the
                // player aims again.
                if (pBefore == eTutorialPhase.Aim02) break;
                // From behind the ball the line of the flight would stand before everything.
                hole.TutorialShowLine(false);
                // Whoever taps fast has cut the flight short that begins it.
                StartServerLogin();
                hole.vStageCamControl.TutorialSetSky();
                break;
            case eTutorialPhase.Aim02:
                panel.ShowDragHand();
                writeEsStamp(1, 0);
                esStamp(1);
                break;
            case eTutorialPhase.Aim03:
                panel.TabControl(true);
                hole.vUIToggleViewButton.MoveButton(true);
                writeEsStamp(1, 1);
                break;
            case eTutorialPhase.Shot01 or eTutorialPhase.WindShot01:
                RaiseMinDrag(hole);
                break;
            case eTutorialPhase.Shot04:
                writeEsStamp(2, 0);
                esStamp(2);
                break;
            case eTutorialPhase.ShotEnd or eTutorialPhase.WindShotEnd:
                EndTeeShot(hole, panel);
                break;
            case eTutorialPhase.Putting01:
                panel.ShowSkip(true);
                _bPuttingEnd = false;
                break;
            case eTutorialPhase.Putting02:
                panel.ShowSkip(true);
                _missed = eTutorialPhase.None;
                break;
            case eTutorialPhase.Putting03 or eTutorialPhase.Putting04 or eTutorialPhase.Putting05:
                _bPuttingEnd = false;
                panel.TabControl(true);
                writeEsStamp(3, 0);
                break;
            case eTutorialPhase.ShotPutting:
                // From here OnPullMoved asks for nothing more. _missed is emptied now and filled
                // again by SoundPuttingFail if the ball rests outside the cup, which gives the
                // next Putting01 its words.
                _bPuttingEnd = true;
                _missed = eTutorialPhase.None;
                panel.HideToolTip();
                panel.ShowSkip(false);
                Report("af_Tutorial_1_2");
                esStampPuttingEnd();
                break;
            case eTutorialPhase.GameEnd:
                panel.TabControl(true);
                // Noted before the closing words are tapped away: if the app ends now, ReadType
                // returns at least PVP and the first game is not begun again.
                Preferences.Set(cHoledKey, 1);
                writeEsStamp(3, 1);
                saveTutorialEs(_es.ToJsonString());
                break;
            case eTutorialPhase.WindDesc03:
                hole.vUIStageAimMarker.InitSnapStartPos();
                break;
            case eTutorialPhase.WindAim02:
                hole.TutorialShowAimMarker();
                break;
            case eTutorialPhase.WindAim03:
                panel.HideWindGuide();
                hole.TutorialShowLine(true);
                GameUserData.main.aWindTutorialData.SetIsDoneWindTutorial(1);
                // The panel is still empty here; the end of this camera move brings the text and
                // the button.
                Run(coTutorialZoomOut(hole));
                break;
            case eTutorialPhase.WindGameEnd:
                panel.TabControl(true);
                break;
        }
    }

    static IEnumerator coTutorialZoomOut(ViewGolfHole pHole)
    {
        yield return Wait.Seconds(cZoomOutPause);
        if (pHole) pHole.vStageCamControl.TutorialZoomOut();
    }

    /// <summary>The first shot counts only with a long pull.</summary>
    void RaiseMinDrag(ViewGolfHole pHole)
    {
        // Shot01 is entered again after Shot04 or a pull broken off. Saving twice would take the
        // raised limit for the normal one: if the normal limit were 0.2, the first entry saves 0.2
        // and sets 0.9, while a second would save 0.9, and RestoreMinDrag would then leave 0.9 in
        // place.
        if (_prevMinDragStartForceShot >= 0) return;
        _prevMinDragStartForceShot = pHole.vUIDragBall.GetMinDragStartForceShot();
        pHole.vUIDragBall.SetTutorialDrag();
        pHole.vUIDragBall.SetMinDragStartForceShot(cMinDrag);
    }

    void RestoreMinDrag()
    {
        // EndTeeShot and EndGame both come here; the second finds nothing saved and changes
        // nothing. Without a hole the value stays saved for a later call.
        if (_prevMinDragStartForceShot < 0 || Hole is not { } hole) return;
        hole.vUIDragBall.ResetTutorialDrag();
        hole.vUIDragBall.SetMinDragStartForceShot(_prevMinDragStartForceShot);
        _prevMinDragStartForceShot = cNothingSaved;
    }

    void EndTeeShot(ViewGolfHole pHole, TutorialDescPanel pPanel)
    {
        RestoreMinDrag();
        // From now on doNextTutorialPhase drops each step up to ShotEnd, or WindShotEnd in the
        // wind lesson, so a late request for a pull text cannot come back. It compares enum
        // values, so the order of eTutorialPhase matters.
        _bShotEnd = true;
        pPanel.HideToolTip();
        Report("af_Tutorial_1_1");
        if (IsWind) pPanel.ShowSkip(false);
        else writeEsStamp(2, 1);
        Logger.Log("*********** TutorialManager TeeShot()");
    }

    /// <summary>
    /// Called by EachFrame ahead of the waiting step, so it still sees the step of the frame
    /// before. The tooltip is placed anew each frame while its step lasts, with false for the tee
    /// shot and true for the putt.
    /// </summary>
    void FollowStage()
    {
        if (!IsStage || !_panel) return;
        if (_tutorialPhase is eTutorialPhase.Shot03 or eTutorialPhase.WindShot03 && !_bShotEnd) _panel.SetToolTipPos(false);
        else if (_tutorialPhase == eTutorialPhase.Putting02) _panel.SetToolTipPos(true);
        // The wish stays open until Aim01 or Aim02 is current; then it is used up and the arrow is
        // switched on once.
        if (!_showAimArrow || _tutorialPhase is not (eTutorialPhase.Aim01 or eTutorialPhase.Aim02)) return;
        _showAimArrow = false;
        if (Hole is { } hole) hole.vUIStageAimMarker.TutorialArrowOnOff(true, sArrowScale);
    }

    void ShowAimArrow(bool pOn)
    {
        _showAimArrow = pOn;
        if (!pOn && Hole is { } hole) hole.vUIStageAimMarker.TutorialArrowOnOff(false, sArrowScale);
    }

    /// <summary>A flight of the camera has ended.</summary>
    public void OnStageCamEnd()
    {
        if (!IsStage || Panel is not { } panel) return;
        // True only if no step was current yet; ShowOnStage reads it when WindIntro01 arrives.
        _flightEnded = _tutorialPhase == eTutorialPhase.None;
        switch (_tutorialPhase)
        {
            case eTutorialPhase.Intro01:
                panel.TabControl(true);
                break;
            case eTutorialPhase.Aim01:
                if (Hole is { } aimed) aimed.TutorialShowLine(true);
                panel.TutorialPhase(eTutorialPhase.Aim01);
                panel.ShowDragHand();
                ShowAimArrow(true);
                esStamp(1);
                break;
            case eTutorialPhase.Shot01:
                panel.TutorialPhase(eTutorialPhase.Shot01);
                esStamp(2);
                break;
            case eTutorialPhase.WindIntro01 or eTutorialPhase.WindDesc01 or eTutorialPhase.WindDesc02:
                // WindIntro01 leads to WindDesc01. After that a tap starts each zoom and its end
                // adds one: WindDesc01 to WindDesc02, WindDesc02 to WindDesc03. These steps must
                // stay neighbours in the enum.
                TutorialPhase(_tutorialPhase == eTutorialPhase.WindIntro01 ? eTutorialPhase.WindDesc01 : _tutorialPhase + 1, null);
                break;
            case eTutorialPhase.WindAim03:
                panel.TutorialPhase(eTutorialPhase.WindAim03);
                panel.TabControl(true);
                if (Hole is { } hole) hole.vUIToggleViewButton.MoveButton(true);
                break;
            case eTutorialPhase.WindShot01:
                panel.TutorialPhase(eTutorialPhase.WindShot01);
                break;
        }
    }

    /// <summary>The player has answered the panel.</summary>
    public void OnPhaseEnd()
    {
        if (Hole is not { } hole || !_panel) return;
        switch (_tutorialPhase)
        {
            case eTutorialPhase.Intro01: TutorialPhase(eTutorialPhase.Intro02, null); break;
            case eTutorialPhase.Intro02 or eTutorialPhase.Aim02: TutorialPhase(eTutorialPhase.Aim01, null); break;
            case eTutorialPhase.Shot04: TutorialPhase(eTutorialPhase.Shot01, null); break;
            // Only the text goes; the step stays current until the view button brings
            // OnClickTakeShotButton.
            case eTutorialPhase.Aim03 or eTutorialPhase.WindAim03: _panel.TutorialPhase(eTutorialPhase.None); break;
            case eTutorialPhase.Putting03 or eTutorialPhase.Putting04 or eTutorialPhase.Putting05:
                // The action runs before the waiting request is cleared, so a step it asks for
                // through TutorialPhase is called off again. _tutorialPhase itself keeps its
                // value, as a request for None is not applied.
                _action?.Invoke();
                _panel.TutorialPhase(eTutorialPhase.None);
                TutorialPhase(eTutorialPhase.None, null);
                break;
            case eTutorialPhase.GameEnd or eTutorialPhase.WindGameEnd: EndGame(); break;
            case eTutorialPhase.WindDesc01:
                hole.TutorialShowAimMarker();
                hole.vStageCamControl.TutorialZoomIn();
                break;
            case eTutorialPhase.WindDesc02: hole.vStageCamControl.TutorialZoomInSec(); break;
            case eTutorialPhase.WindDesc03 or eTutorialPhase.WindAim01: TutorialPhase(_tutorialPhase + 1, null); break;
            case eTutorialPhase.WindShot04: TutorialPhase(eTutorialPhase.WindShot01, null); break;
        }
    }

    public void OnBeginDrag()
    {
        if (!IsStage || !_panel) return;
        _dragsMarker = true;
        ShowAimArrow(false);
        if (IsWind) _panel.ShowWindGuide(3);
        _panel.HideDragHand();
    }

    public void OnEndDrag()
    {
        // A finger that only brushed the course has not aimed.
        if (!_dragsMarker) return;
        _dragsMarker = false;
        if (!IsStage || _tutorialPhase is not (eTutorialPhase.Aim01 or eTutorialPhase.Aim02 or eTutorialPhase.WindAim01 or eTutorialPhase.WindAim02)) return;
        if (NeedAimSnap()) TutorialPhase(IsWind ? eTutorialPhase.WindAim03 : eTutorialPhase.Aim03, null);
        else
        {
            // Aim02 and WindAim02 are the two steps that doNextTutorialPhase enters again while
            // they are current, so a further miss brings the hint anew.
            TutorialPhase(IsWind ? eTutorialPhase.WindAim02 : eTutorialPhase.Aim02, null);
            if (!IsWind) ShowAimArrow(true);
        }
    }

    /// <summary>This step is about aiming.</summary>
    public bool aMayAim => _tutorialPhase is eTutorialPhase.Aim01 or eTutorialPhase.Aim02 or eTutorialPhase.WindAim02 || _tutorialPhase == eTutorialPhase.WindAim01 && !IsTab;

    /// <summary>The marker was let go close enough to its target.</summary>
    public bool NeedAimSnap() =>
        IsStage && _tutorialPhase is eTutorialPhase.Aim01 or eTutorialPhase.Aim02 or eTutorialPhase.WindAim01 or eTutorialPhase.WindAim02
        && Hole is { } hole && hole.vUIStageAimMarker.NeedAimSnap();

    public Vector3 GetAimSnapPos() => Hole is { } hole ? hole.vUIStageAimMarker.GetAimSnapPos() : default;
    public float GetSnapGuageValue() => Hole is { } hole ? hole.vUIStageAimMarker.GetSnapGuageValue() : 0;

    public void ShowAimSnapEffect()
    {
        if (Hole is not { } hole) return;
        hole.vUIStageAimMarker.SetTutoAimFxAnimOnOff(true);
        Sounds.Play("BE_tutorial_wind_efx_target_set");
    }

    public void OnClickTakeShotButton()
    {
        if (!IsStage || Hole is not { } hole) return;
        TutorialPhase(IsWind ? eTutorialPhase.WindShot01 : eTutorialPhase.Shot01, null);
        hole.vUIToggleViewButton.MoveButton(false);
        hole.vUIToggleViewButton.Free();
    }

    public Vector2? GetShotButtonPos() => Hole is { } hole ? Canvas.ToScreen(hole.vUIToggleViewButton.Node, default) : null;

    /// <summary>Only the tee shot's end is kept: a missed putt is played again from there.</summary>
    public void OnShot(Vector3 greenPos)
    {
        if (IsStage && _greenPos == default) _greenPos = greenPos;
    }

    public eTutorialPhase GetPuttingPhase() => Hole is { aSplineInfo.aHoleIn.aHoleIn: true } ? eTutorialPhase.GameEnd : eTutorialPhase.None;

    public void SoundPuttingFail()
    {
        if (_tutorialType != eTutorialType.Game) return;
        // Too much power is tested first, then _lowPower, which OnBallStruck must have set before.
        // What is left is Putting03, such as a ball that ended 6 units away with the cup at 5 and
        // aOverPower unset.
        _missed = Hole is { aSplineInfo.aHoleIn.aOverPower: true } ? eTutorialPhase.Putting05 : _lowPower ? eTutorialPhase.Putting04 : eTutorialPhase.Putting03;
        // The voice is played at once, and GetTutorialDesc leaves it out of the next Putting01.
        // The lookup throws if InitTutorialDesc has not filled the table.
        PlayVoxSound(_tutorialDesc[_missed]._voxSoundNumber);
        writeEsStamp(3, 0);
    }

    public void OnClickSkipTutorial()
    {
        _skipTutorial = true;
        EndGame();
    }

    /// <summary>Leaves the tutorial's game: a new player goes on to the lobby, or to the loading screen when it has not been prepared.</summary>
    public void EndGame()
    {
        if (!IsStage) return;
        GameLock.GetInstance().ReleaseLock();
        RestoreMinDrag();
        if (Hole is { } hole) hole.SetTutorialEnd();
        // Read before Advance is given PVP, since the stored type decides the answer, which is
        // needed below for the way out.
        var first = IsFirstTutorial();
        // Matches from now on are chosen in the lobby.
        StageSettings.aTutorial = false;
        StageEntry.Leave();
        (_tutorialPhase, _nextPahse) = (eTutorialPhase.None, eTutorialPhase.None);
        Advance(eTutorialType.PVP);
        if (_panel) _panel.TutorialPhase(eTutorialPhase.None);
        EndBackground();
        // Whoever has finished the first game before leaves through the hole's view. A new player
        // does so only if both login and bundle are complete; with one of them missing he goes to
        // the loading scene.
        if (!first || loginSuccess && bundleComplete)
        {
            TableBuilder.BuildAllServerSpecTable();
            if (Hole is { } left) left.OnClickReplayExit();
        }
        else if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
    }
}
