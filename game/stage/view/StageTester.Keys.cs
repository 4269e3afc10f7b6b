/*
 * Turns pressed keys into messages for the tour and calls on the input receiver, so that a hole
 * can be played from the keyboard. EachFrame works only in the test environment and acts on one
 * key a frame at most, in the order of its tests. An open panel blocks every key but F6. Play then
 * sorts the rest by the state of the view.
 */
namespace TeeSurge;

/// <summary>Keys that play a hole without a finger, and F6 for the panel with all switches.</summary>
public partial class StageTester
{
    [Optional] public ViewGolfHole? vView;
    [Optional] public GolfTour? vGolfTour;
    Node? mPanel;

    /// <summary>
    /// Steps on the screen, where up is positive y.
    /// </summary>
    static readonly (Key, Vector2)[] sWays = [(Key.Left, -Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Right, Vector2.UnitX), (Key.Down, -Vector2.UnitY)];

    protected override void EachFrame()
    {
        if (!aIsTestEnv) return;
        // Looked for again in each frame as long as it is missing, so the keys start to work once
        // a stage is there.
        if (!vView) vView = Node.FindAny<ViewGolfHole>();
        if (!vGolfTour) vGolfTour = Node.FindAny<GolfTour>();
        if (Input.Down(Key.F6)) ShowPanel();
        else if (mPanel is { Active: true }) return;
        else if (Input.Down(Key.Q)) ReloadMap();
        else if (Input.Down(Key.A))
        {
            TableBuilder.InitTable();
            TableBuilder.BuildGolfTable();
        }
        else if (Input.Down(Key.L)) SetLogFilter();
        else if (vView && vGolfTour && vView.aGolfHole != null) Play(vView, vGolfTour);
    }

    void ShowPanel()
    {
        // The first press builds the panel; later ones only show or hide it, so its rows are kept.
        if (mPanel) mPanel.Active = !mPanel.Active;
        else mPanel = Layouts.Create("stage/developer", Node.Child("Screen"));
    }

    void Play(ViewGolfHole view, GolfTour tour)
    {
        // Stands before the putting test, so a turn can be ended during a putt too, while the
        // other keys are blocked then.
        if (Input.Down(Key.Tab)) EndTurn(view, tour);
        else if (view.aPuttingShot) return;
        else if (Input.Down(Key.Space))
        {
            var toggle = new ToggleViewMsg();
            toggle.SetViewType(view.aViewType != EViewType.EShot ? EViewType.EShot : EViewType.ESky);
            tour.OnRecvMsg(toggle);
        }
        else if (Input.Down(Key.LeftControl)) Shoot(view, tour);
        else if (view.aViewType == EViewType.ESky) Look(view);
    }

    void EndTurn(ViewGolfHole view, GolfTour tour)
    {
        // The tester's arrow values are written into the tables before the end message goes out,
        // so they are in place when the tour handles it.
        ArrowBalanceSpecTable.get.SetBalance(aArrowBalance);
        if (view.aTourInfo?.aGolfTourSpec is { } rule) rule.aRuleArrowSpeed = ruleArrowSpeed;
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.ETimeOver);
        end.SetBallPosition(view.aGolfHole!.aBallPosition);
        end.SetBallQuaternion(view.aGolfHole.aBallQuaternion);
        end.SetHoleSeq(view.aHoleSequence);
        tour.OnRecvMsg(end);
    }

    void Shoot(ViewGolfHole view, GolfTour tour)
    {
        // The same number goes into the shot twice, as the z of the force vector and as the force
        // itself.
        var force = vTestMaxPower ? GameConfig.get.aDragMaxForceRate : 1000;
        var shot = new BallDragMsg();
        shot.SetForceInfo(view.vUIStageAimMarker.moveRoot.Position, default, new(0, 0, force), force, true, CHECK_AIM_STATUS.PERFECT, 0, default);
        tour.OnRecvMsg(shot);
    }

    void Look(ViewGolfHole view)
    {
        var touch = view.uIStageInputReceiver;
        var aim = view.vUIStageAimMarker.moveRoot.Position;
        // The aim's place is turned into screen coordinates, moved by vAimMoveDelta and handed on
        // like a touch. The first pressed arrow ends the method, so two arrows don't add up, and
        // zoom and rotation wait for a frame without one.
        foreach (var (key, way) in sWays)
        {
            if (!Input.Down(key)) continue;
            var seen = view.vStageCamControl.mainCam.ToScreen(aim);
            touch.EditMovePosAimMarker(new Vector2(seen.X, seen.Y) + way * vAimMoveDelta);
            return;
        }
        if (Input.Down(Key.Home)) touch.EditCamAltitude(vCamZoomDelta * 1000, aim);
        else if (Input.Down(Key.End)) touch.EditCamAltitude(-vCamZoomDelta * 1000, aim);
        else if (Input.Down(Key.Delete)) touch.EditCalcCamRotation(vCamRotateDelta, aim);
        else if (Input.Down(Key.PageDown)) touch.EditCalcCamRotation(-vCamRotateDelta, aim);
    }
}
