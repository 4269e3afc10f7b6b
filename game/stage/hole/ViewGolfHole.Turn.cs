/*
 * Takes a hole from the end of one turn to the moment the golfer can act. StartGame covers the
 * picture and SetUpAgain leaves it open, but both run ClearTurn, PlaceTurn and ShowTurn in that
 * order: the first resets what the last turn left, the second settles wind, tee, ball and target,
 * the third shows them. PlaceTurn must succeed before ShowTurn, which relies on a target.
 * StartPlay then opens the turn as a putt or a full shot, releases the game lock and tells the
 * listeners.
 */
namespace TeeSurge;

/// <summary>Sets up every turn and opens it.</summary>
public partial class ViewGolfHole
{
    const string cAir = "BE_amb_wind";
    const float cTeeLift = 0.045f;
    const int cWinningPlaces = 3;
    internal const int cPuttPlaces = 5;

    /// <summary>
    /// Looked up in the map by SetTeeHolePos at each turn; a place that the map lacks is null.
    /// </summary>
    Node? vMapRegularTee, vMapLadyTee, vMapChampionTee, vMapHole, vPuttingTest;
    readonly Node?[] vWinningPos = new Node?[cWinningPlaces], vPuttPos = new Node?[cPuttPlaces], vPuttCamRoot = new Node?[cPuttPlaces];

    /// <summary>
    /// Holds for one turn: StartPlay clears it once the turn is open.
    /// </summary>
    bool mStaysOpen;

    /// <summary>Nothing covers the picture until the next shot: the camera goes on from where it is.</summary>
    public bool aStaysOpen => mStaysOpen || aMode.aStaysOpen;

    /// <summary>Who plays a hole alone goes on to the ball as it lies. Between golfers, holes and places the picture is covered.</summary>
    internal void StayOpen(bool pLiesThere) =>
        mStaysOpen = pLiesThere && aMode is { aTeaches: false, aIsReplay: false, aPlayMode: E_PLAY_MODE.ENORMAL or E_PLAY_MODE.EREMATCH, aTour.aGolfHoles.Count: 1 };

    /// <summary>Covers the picture, puts ball and golfer in their places and begins the intro.</summary>
    public virtual void StartGame(TourInfo pTourInfo, GolfHole pCurrentGolfHole, bool pIsNewTurn, DateTime pServerUTC, Vector3 pWindDirection, float pWindForce,
                                  bool pInterUseShotGuide)
    {
        NewPopup_LoadingToolTip.SetToolTipKey();
        // The cover comes before anything is moved, so that ball, golfer and flag are not seen
        // jumping.
        SetFade(true);
        StopRoutines();
        if (Logs) Logger.Log($"StartGame() = new turn: {pIsNewTurn}, holes within: {GameConfig.get.aHoleInMilli}");
        ClearTurn(pTourInfo, pCurrentGolfHole);
        // On failure the intro does not start and the cover set above is not lifted here.
        if (!PlaceTurn(pCurrentGolfHole, pIsNewTurn, pServerUTC, pWindDirection, pWindForce)) return;
        ShowTurn(pCurrentGolfHole, pInterUseShotGuide);
        // The clamp keeps rounding just past 1 from giving NaN. The angle is measured from the x
        // axis without a side: wind along +z and along -z both log 90.
        if (Logs) Logger.Log($"WIND DIR (angle): {MathF.Acos(Math.Clamp(aWindDirection.X, -1, 1)) * 180 / MathF.PI}");
        Run(StartIntro());
    }

    /// <summary>The same again on an open picture, for the next attempt.</summary>
    internal bool SetUpAgain(GolfHole pHole)
    {
        // Needs the tour of an earlier StartGame.
        ClearTurn(aTourInfo!, pHole);
        // The wind goes on from what the hole has stored, although the attempt counts as a new
        // turn.
        if (!PlaceTurn(pHole, true, TimeUtil.ServerUtcNow, pHole.aWindDirection, pHole.aWindForce)) return false;
        ShowTurn(pHole, false);
        // No intro runs on this way, so marker, line, stance and sound are set here directly.
        vUIStageAimMarker.InitMats();
        DrawLine(false);
        aViewGolfBall.lineRendControl.StopGuide();
        // Looking at a point of its own height keeps the tee from tilting.
        vStartPos.LookAt(mTargetInfo!.aSimulationTargetPos with { Y = vStartPos.Position.Y });
        if (SoundManager.main is { } sound) sound.PlayBgm(cAir);
        return true;
    }

    /// <summary>Nothing of the last turn stays.</summary>
    void ClearTurn(TourInfo pTourInfo, GolfHole pCurrentGolfHole)
    {
        // Stays false until StartPlay has opened the turn.
        aTurnIntro = false;
        vUIDragBall.ResetAllCoroutine();
        var lines = aViewGolfBall.lineRendControl;
        lines.SetGuideColor(UIUtil.E_GRADIENT.E_BLUE);
        aViewGolfBall.ResetLines();
        lines.SetAlphaByValue(1); // the last turn may have ended while the aim lay beyond reach
        lines.LineRendOnOff(true);
        aViewGolfBall.Wait();
        // Input stays off while the turn is built; ShowTurn or StartFullShot switches it on again.
        uIStageInputReceiver.InputOnOff(false);

        (aTourInfo, aGolfHole) = (pTourInfo, pCurrentGolfHole);
        FlushMsg();
        aForceBallChange = false;
        mHitMapInfos.Clear();
        aViewType = EViewType.ESky;
        aUIMatchResult?.SetActive(false);
        ClearPanels();
    }

    /// <summary>Settles wind, ball and target; false when there is nothing to play.</summary>
    bool PlaceTurn(GolfHole pCurrentGolfHole, bool pIsNewTurn, DateTime pServerUTC, Vector3 pWindDirection, float pWindForce)
    {
        // A ball position of zero means that the hole has not been started. It must be read before
        // PlaceBall, which writes a position into the hole.
        aTeeShot = pCurrentGolfHole.aBallPosition == default;
        pCurrentGolfHole.SetServerTimeUTC(pServerUTC);
        if (aMode.aBagSlot > 0) pCurrentGolfHole.aGolfer.SetSlot(aMode.aBagSlot);
        SetWind(pCurrentGolfHole, pIsNewTurn, pWindDirection, pWindForce);
        mBallSpinInfo = new BallSpinInfo(default);
        // The tee has to stand in its place before the ball is put down, because PlaceBall
        // measures from it whether this is a tee shot.
        if (!SetTeeHolePos(pCurrentGolfHole.aGolfRule.aTeeType)) return false;
        PlaceBall(pCurrentGolfHole);
        // GetTargetInfo falls back to the earlier aim when it finds none, so this is null only if
        // no aim has been kept at all.
        if (mTargetInfo is not { } target)
        {
            Logger.LogError($"StartGame() = no target {this}");
            return false;
        }
        aAimHitPoint = lastHitPoint = target.aSimulationTargetPos;
        return true;
    }

    /// <summary>Puts ball, flag and panels where the turn finds them.</summary>
    void ShowTurn(GolfHole pCurrentGolfHole, bool pInterUseShotGuide)
    {
        // Not null here, because PlaceTurn returned true.
        var target = mTargetInfo!;
        ShowAvatars(false, true);
        vStageFlag.FlagPickUp(false);
        Run(HoleEffect(false));

        var rotation = pCurrentGolfHole.aBallQuaternion;
        // From the tee the ball faces the aim; elsewhere it keeps the rotation stored with the
        // hole, and input is opened already.
        if (aTeeShot) rotation = GetTeeRotation(aAimHitPoint - GetTeeBall());
        else uIStageInputReceiver.InputOnOff(true);
        aViewGolfBall.ReadyShot(target.aStartPos, target.aSimulationTargetPos, rotation, HeldBall);
        // The cup is taken at the height of the ball, so that the look stays level on a slope.
        if (aPuttingShot) aViewGolfBall.LookAtObject(aCupPosition with { Y = GetBallPosition().Y });

        vUIPanelUpper.SetCurrentGolfHole(aGolfMapSpec, pCurrentGolfHole);
        vUIShotGuideButton.SetInterUseTicketThisTurn(pInterUseShotGuide);
        if (!aPuttingShot && aMode.Has(vUIShotGuideButton)) vUIShotGuideButton.Init();
        ShowWind(HeldBall);
        if (aCurrentClub is { } club) vUIStageClubInfo.Init(club); // the pictures of the clubs are read while the screen is covered

        // Counted up before the message below is sent, so that it carries the number of the new
        // turn.
        aHoleSequence++;
        if (aIsControl) InitRecord();
        (aTutorialChipInShot, aEndTutorialChipInShot) = (false, true);
        SendTurn(pCurrentGolfHole, TurnMsg.ETurnState.EIntro);
    }

    void StopRoutines()
    {
        StopAll();
        // The references are dropped along with the routines, so that nobody takes a stopped one
        // for a running one.
        mChangeViewRoutine = mMarkerRoutine = null;
        aIsMovingMark = false;
    }

    void SendTurn(GolfHole pHole, TurnMsg.ETurnState pState)
    {
        var turn = new TurnMsg();
        turn.SetTurnType(TurnMsg.ETurnType.EStart);
        turn.SetTurnState(pState);
        turn.SetHoleSeq(aHoleSequence);
        // The message is handed straight to the hole, as if it had been received.
        pHole.OnRecvMsg(turn);
    }

    void SetWind(GolfHole pHole, bool pIsNewTurn, Vector3 pWindDirection, float pWindForce)
    {
        var (direction, force) = aMode.GetWind(pHole, pIsNewTurn, pWindDirection, pWindForce);
        aWindDirection = direction;
        // The mode decides the wind, then the ball's skill alters its force. The hole stores the
        // altered force, the same that the shots are played with.
        aWindForce = aGolfLine.aGolfBallSkill.GetWindForce(force);
        pHole.SetWindDirection(aWindDirection);
        pHole.SetWindForce(aWindForce);
    }

    /// <summary>The wind that a developer has set.</summary>
    public (Vector3 Direction, float Force)? aManualWind
    {
        get
        {
            if (!vStageTester || !vStageTester.aManualWind) return null;
            // Degrees turn from +x towards +z in the level plane: 0 gives (1, 0, 0) and 90 gives
            // (0, 0, 1).
            var (sin, cos) = MathF.SinCos(vStageTester.vWindDegree * MathF.PI / 180);
            return (new Vector3(cos, 0, sin), vStageTester.vWindForce);
        }
    }

    /// <summary>The ball lies within a metre of the tee.</summary>
    public bool IsAtTee(GolfHole pHole) => Math.Floor(Vector3.Distance(pHole.aBallPosition, vStartPos.Position)) < 1;

    /// <summary>Where a shoot-out is played from, counted from 1.</summary>
    public Vector3? GetWinningPlace(int pId) => OnGround(vWinningPos[Math.Clamp(pId - 1, 0, cWinningPlaces - 1)]);

    /// <summary>From where the camera shows that putt.</summary>
    public Node GetPuttCamera(int pSuccesses) => vPuttCamRoot[Math.Max(0, pSuccesses) % cPuttPlaces] is { } root && root ? root : vGoalPos!;

    /// <summary>Where the putt after so many successes is played from.</summary>
    public Vector3? GetPuttPlace(int pSuccesses) => OnGround(vPuttPos[Math.Max(0, pSuccesses) % cPuttPlaces]);

    /// <summary>
    /// Null only without a place; where no ground is hit the place's own position counts.
    /// </summary>
    Vector3? OnGround(Node? pPlace) => pPlace ? Below(pPlace.Position)?.aPoint ?? pPlace.Position : null;

    void PlaceBall(GolfHole pHole)
    {
        // A start given by the mode comes first, then the tester's putting place on the first
        // turn, then the ball as it lies.
        var start = aMode.GetStart(pHole);
        if (start == null && vStageTester && vStageTester.aPuttingTest && !aMode.aIsAttempt && pHole.aTurnCount <= 1) start = OnGround(vPuttingTest);
        if (start is { } place) pHole.SetBallPosition(place);
        // A given start rules out a tee shot, even close to the tee. Otherwise it is one if the
        // ball had no position or lies at the tee.
        aTeeShot = start == null && (aTeeShot || IsAtTee(pHole));
        if (aTeeShot)
        {
            SetTeeShotStatus();
            return;
        }
        var ball = GetSinkingPoint(pHole.aBallPosition);
        var ground = GetCurrentGroundSpec(ball);
        // In online play the ground stored with the hole goes before the one found below the ball,
        // unless the start was set just now. A type that the table lacks leaves the found ground.
        if (GameConfig.get.aOnline > 0 && start == null && pHole.aGroundType > 0)
            ground = GolfGroundSpecTable.get.GetSpec(pHole.aGroundType) ?? ground;
        // An unknown ground counts as no green, so the turn is not a putt.
        aPuttingShot = ground is { aGroundType: (int)GolfGroundSpec.EGROUND_TYPE.Green };
        mTargetInfo = GetTargetInfo(ball, aGolfLine.FloorVector(aCupPosition), ground, aPuttingShot, aTeeShot, true);
    }

    /// <summary>
    /// Without a peg the tee's own position stands in.
    /// </summary>
    public Vector3 GetTeeBall() => GetTeePos() is { } place && place ? place.Position : vStartPos.Position;
    /// <summary>
    /// The way is turned into angles so that the stance's own offset can be added to them.
    /// </summary>
    Quaternion GetTeeRotation(Vector3 pWay) => Turn.FromAngles(Turn.ToAngles(Turn.Towards(aGolfLine.FloorVector(pWay), Vector3.UnitY)) + vTeeShotEuler);

    /// <summary>The ball's place on the peg.</summary>
    Node? GetTeePos() => vStartPos.Child("TeeOffset/BallPos");

    void SetTeeShotStatus()
    {
        aPuttingShot = false;
        if (!GetTeePos()) Logger.LogError("SetTeeShotStatus() = not found tee shot ball pos");
        var ball = aGolfLine.FloorVector(GetTeeBall());
        // From here the hole has a ball position, and the next turn no longer takes it for a hole
        // not yet started.
        aGolfHole!.SetBallPosition(ball);
        // The lie is the table's tee row and is not looked up below the ball, which stands raised
        // on its peg.
        mTargetInfo = GetTargetInfo(ball, aGolfLine.FloorVector(aCupPosition), GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Tee), false, true, true);
    }

    /// <summary>Finds the course's places and puts tee and cup on theirs; false when there is no course to play.</summary>
    bool SetTeeHolePos(GolfRule.ETEE_TYPE pTeeType)
    {
        // A course that is already there is kept; the places below are still looked up again, so
        // they belong to the current map.
        if (!vGolfMap)
        {
            if (aTourInfo is not { aMapNo: > 0 } tour)
            {
                // Without a map number there is nothing to load, so the game goes back to the
                // loading scene and the turn ends here.
                if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
                return false;
            }
            LoadMap(tour.aMapNo);
            if (!vGolfMap) return false;
        }
        // The tour has mostly loaded the course before.
        aGolfMapSpec?.SetChamsStageId(aTourInfo?.aChampsStageId ?? 0);
        if (aTourInfo?.aMatchClanBattle is { } battle) aGolfMapSpec?.SetClanMatchHole(battle.aHole);
        // Order matters: the tees are dropped onto the ground before one of them gives the start
        // its position.
        vMapRegularTee = Dropped("Regular_Tee");
        vMapLadyTee = Dropped("Lady_Tee");
        vMapChampionTee = Dropped("Champion_Tee");
        vMapHole = Place("Pos_Hole");
        vPuttingTest = Place("Pos_DevPutting");
        if (vMapHole && vGoalPos) vGoalPos.Position = vMapHole.Position;
        var tee = pTeeType switch
        {
            GolfRule.ETEE_TYPE.Lady => vMapLadyTee,
            GolfRule.ETEE_TYPE.Regular => vMapRegularTee,
            GolfRule.ETEE_TYPE.Champion => vMapChampionTee,
            _ => null,
        };
        // A tee type outside the three, or a tee that the map lacks, leaves the start where it
        // was. The small lift keeps it just above the ground.
        if (tee) vStartPos.Position = tee.Position + new Vector3(0, cTeeLift, 0);
        // The names count from 01, the array from 0. A missing place falls back to the putting
        // test place, which may itself be null.
        for (var i = 0; i < cWinningPlaces; i++) vWinningPos[i] = Place($"Pos_Winning_{i + 1:D2}") is { } place && place ? place : vPuttingTest;
        for (var i = 0; i < cPuttPlaces; i++)
        {
            // Looked up without Place, so a map without these putts logs no errors. A missing
            // camera stays null, and GetPuttCamera then gives the goal.
            vPuttPos[i] = vGolfMap!.Child($"Pos_Putt_{i + 1:D2}") is { } place && place ? place : vPuttingTest;
            vPuttCamRoot[i] = vGolfMap!.Child($"Pos_PuttingCh_Root_{i + 1:D2}");
        }
        if (vStartPos.Get<ViewStartPos>() is { } start && start) start.Show(aMode is LongDriveMode);
        else Logger.LogError("StartGame() = not found tee shot ball pos lViewStartPos");
        return true;
    }

    Node? Place(string pName)
    {
        // The second test asks the node itself, since a reference that is not null can still count
        // as false.
        if (vGolfMap!.Child(pName) is { } place && place) return place;
        Logger.LogError($"{pName} is empty - map {aGolfMapSpec?.aResourceName} - {this}");
        return null;
    }

    Node? Dropped(string pName)
    {
        if (Place(pName) is not { } place) return null;
        // Moves the map's own node, so later readers find it on the ground. Without a hit it stays
        // where the map has it.
        if (Below(place.Position) is { } hit) place.Position = hit.aPoint;
        else Logger.LogError($"{pName} has no ground - {this}");
        return place;
    }

    void InitRecord()
    {
        // A replay must not start a new record of the hole it is showing.
        if (!aMode.aIsReplay) aGolfHole?.InitRecord();
    }

    /// <summary>Opens the turn: from here the golfer can act.</summary>
    public void StartPlay()
    {
        // A hole that is over, or no hole at all, leaves everything as it is, the game lock
        // included.
        if (IsOver || aGolfHole is not { } hole) return;
        StopRoutines();
        if (aIsControl) uIStageInputReceiver.SetUIPopupRayCast(false);
        ShowPanels(true);
        if (aPuttingShot) StartPutt();
        else StartFullShot(hole);
        if (aMode.aIsReplay) ShowReplayButtons(true);
        ShowTurnMessage();
        if (GameManager.main is { aIsInteruptedPlay: true } game)
        {
            // The mark is cleared before the sync starts, so that the next turn does not sync once
            // more.
            game.SetInteruptedPlay(false);
            hole.StartInteruptedSync();
        }
        SendTurn(hole, TurnMsg.ETurnState.EPlaying);
        (aEnableShot, aTurnIntro, aIsShot) = (true, true, false);
        // Clubs can be changed from the tee only; on other full shots the button is switched off.
        if (!aPuttingShot) SetUIChangeClub(aTeeShot);
        if (Logs && mTargetInfo is { } to) Logger.Log($"StartPlay() = ball: {GetBallPosition()}, cup: {aCupPosition}, away: {Flat(GetBallPosition(), aCupPosition)}, target: {to.aSimulationTargetPos}, lands: {aSplineInfo?.aHitPoints.FirstOrDefault()}");
        // Logged before the release, while the lock still shows who holds it.
        Logger.Log($"StartPlay() = GameLock: {GameLock.GetInstance().aIsLock} {GameLock.GetInstance().aHost}");
        GameLock.GetInstance().ReleaseLock();
        mStaysOpen = false;
        // Comes last, so that listeners find the shot enabled and the lock released.
        aEvents.TurnOpened?.Invoke(hole);
    }

    void StartPutt()
    {
        vUIStageAimMarker.Node.Active = false;
        // The mode may turn the camera for the putt before the view changes to it.
        aMode.AimPutt(vStageCamControl);
        ShowAvatars(false, true);
        StartChangeView(EViewType.EPutting);
    }

    void StartFullShot(GolfHole pHole)
    {
        // A ball of which none is left cannot be teed up, so the golfer who has control must pick
        // another. The default ball is exempt, whatever its count.
        if (aTeeShot && aIsControl && HeldBall is { aBallCount: < 1, aIsDefaultBall: false })
        {
            aForceBallChange = true;
            vUIChangeBall.Node.Active = true;
            vUIChangeBall.Init();
        }
        vUIStageAimMarker.Node.Active = true;
        vUIStageAimMarker.AimMarkerOnOff(true);
        ShowWeather();
        ShowAvatars(true, true);
        // The mode's spin is set before the guide is simulated, because Simulate reads it from
        // mBallSpinInfo.
        if (aMode.aSpin is var spin && spin != default)
        {
            vUISetBallSpin.spinResult = spin;
            vUISetBallSpin.SyncBallSpin(spin);
            mBallSpinInfo.UpdateSpin(spin);
        }
        if (mTargetInfo is { } target) SimulationGuide(target.aSimulationTargetPos, true);
        // The guide has to be simulated first: the marker goes to the aim point of its path, or to
        // the turn's first aim if there is no path.
        PutMarker(aSplineInfo?.aAimPoint ?? aAimHitPoint);
        UpdateClubInfo();
        vStageCamControl.inputDisable = false;
        uIStageInputReceiver.InputOnOff(true);
        // When the fly camera already shows the sky view, nothing has to change.
        if (aViewType == EViewType.ESky && vStageCamControl.currentState is StageCamControl.CamState.FlyCam or StageCamControl.CamState.FlyCamSync) return;
        Logger.Log($"StartPlay() = conflict, cam state: {vStageCamControl.currentState}");
        // Set to another view first, so that the change to the sky view starts from one that
        // differs.
        aViewType = EViewType.EShot;
        StartChangeView(EViewType.ESky);
    }

    void PutMarker(Vector3 pAim)
    {
        vUIStageAimMarker.MoveMarker(pAim, !aIsControl, IsOutOfBounds(pAim));
        vUIStageAimMarker.SetMarkerScale();
    }

    /// <summary>
    /// Asks the aim layers and not the ground alone. A point with nothing below it is not out of
    /// bounds here, unlike in AimInBounds.
    /// </summary>
    bool IsOutOfBounds(Vector3 pPoint) => RayToMap(pPoint + sDrop, -Vector3.UnitY, float.PositiveInfinity, StageLayers.Aim) is { aOutOfBounds: true };

    void SetUIChangeClub(bool pEnable)
    {
        // Showing needs a mode that has the button; hiding works in any mode.
        if (pEnable && !aMode.Has(vUIChangeClub)) return;
        vUIChangeClub.Node.Active = pEnable;
        vUIChangeClub.ShowButton(pEnable, false);
    }
}
