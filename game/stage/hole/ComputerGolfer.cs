/*
 * Update runs the turn: its first call picks an aim and a time to think, later calls count that
 * time down, and the one that reaches zero sends the shot. Aim, pan and shot all go through the
 * match's OnRecvMsg. Putts are searched for by simulation and then blurred; other shots get a
 * random arrow error. mThinks and mThink keep the turn's state between calls.
 */
namespace TeeSurge;

/// <summary>Plays the opponent of an offline match. Its moves are messages like any other golfer's.</summary>
public sealed class ComputerGolfer(GolfTour pGolfTour)
{
    const double cShortestThought = 2000, cLongestThought = 4000;
    /// <summary>
    /// The spreads are standard deviations for Spread; cArrowMost is the limit on either side for
    /// the arrow's rate.
    /// </summary>
    const double cArrowSpread = 0.3, cArrowMost = 1.2, cForceSpread = 0.02, cPuttAngleSpread = 0.5, cPuttForceSpread = 0.03;
    const float cDegreesPerRate = 10, cPan = 0.6f;

    readonly Random mRandom = new();
    /// <summary>
    /// Milliseconds left. At zero or below, this turn's shot has been sent.
    /// </summary>
    double mThink;
    Vector3 mAim;
    bool mThinks;

    ViewGolfHole View => pGolfTour.aHoleView!;

    public void Update(double pMilliseconds)
    {
        // Once the hole isn't the computer's or can't be acted on, the state is reset, so that the
        // next turn thinks anew.
        if (pGolfTour.aCurrentGolfHole is not { aControlType: Golfer.ECONTROL_TYPE.BOT, CanChangeView: true } hole)
        {
            mThinks = false;
            return;
        }
        if (!mThinks)
        {
            mThinks = true;
            mThink = cShortestThought + mRandom.NextDouble() * (cLongestThought - cShortestThought);
            mAim = GetAim();
            if (!View.aPuttingShot) ShowAim();
            return;
        }
        // The first test keeps later calls from sending a second shot while the same turn is still
        // open.
        if (mThink <= 0 || (mThink -= pMilliseconds) > 0) return;
        pGolfTour.OnRecvMsg(View.aPuttingShot ? Putt() : Shoot());
    }

    /// <summary>With the cup in reach, short of it by as much as the ball will run.</summary>
    Vector3 GetAim()
    {
        var view = View;
        if (view.mTargetInfo is not { } target) return view.aCupPosition;
        V3 ball = view.GetBallPosition(), cup = view.aCupPosition, way = cup - ball;
        var distance = way.Flat;
        // With no club that reaches the cup, or on a putt, the target's own aim is kept.
        if (target.aClubs.FindLast(c => c.aGolfClubSpec.aPower >= distance) is not { } club || view.aPuttingShot) return target.aSimulationTargetPos;
        var drag = new ViewGolfHole.DragInfo();
        drag.Init((Vector3)cup, (Vector3)cup, default, default, 1000);
        var path = view.Simulate(drag, club, target.aCurrentBall, target.aMinDistanceMilli, 0, true, false, false, true);
        // The run is measured on a simulated shot straight at the cup, from its first hit point to
        // its end. A run of 8 over 100 puts the aim at 92; the cap of half the way keeps it from
        // falling back further than 50.
        var run = Math.Min(distance / 2, ((V3)path.aPoints[^1] - path.aHitPoints[0]).Flat);
        return (Vector3)(cup - way * (run / Math.Max(0.01, distance)));
    }

    /// <summary>
    /// One trial for PuttSearch: the aim is turned by the degrees about the ball, and a force of 1
    /// becomes 1000.
    /// </summary>
    SplineInfo TryPutt(double pDegrees, double pForce)
    {
        var view = View;
        var target = view.mTargetInfo!;
        var aim = GolfLine.GetInstance().GetDirectionRotateVector(view.GetBallPosition(), target.aSimulationTargetPos, (float)pDegrees);
        var drag = new ViewGolfHole.DragInfo();
        drag.Init(aim, aim, default, default, (float)pForce * 1000);
        return view.SimulatePutting(drag, target.aCurrentClub!, false, false, true);
    }

    void ShowAim()
    {
        // The pan is measured from the target's present aim, so it goes out before the marker
        // message passes mAim on.
        ShowPan();
        var marker = new AimMarkerMsg();
        marker.SetUpdateInfo(default, mAim, true);
        pGolfTour.OnRecvMsg(marker);
    }

    /// <summary>Draws the course along with the aim, which would otherwise slip under the panels.</summary>
    void ShowPan()
    {
        var view = View;
        if (view.mTargetInfo is not { } target || view.vStageCamControl is not { } camera || !camera) return;
        // The camera follows 0.6 of the way, level: an aim moved by 50 pans by 30. Shifts under 1
        // send nothing.
        var way = (mAim - target.aSimulationTargetPos) with { Y = 0 } * cPan;
        if (way.Length() < 1) return;
        var pose = camera.GetCamSyncData();
        var pan = new CamSyncMsg();
        pan.SetSyncInfo(pose.syncMoveRootPos + way, pose.syncMoveRootRot, pose.syncPitchRootRot, true);
        pGolfTour.OnRecvMsg(pan);
    }

    BallDragMsg Shoot()
    {
        // One number serves arrow, angle and grade, so they agree: a rate of 0.3 turns the shot by
        // 3 degrees, and the limit of 1.2 by 12.
        var rate = Math.Clamp(Spread(cArrowSpread), -cArrowMost, cArrowMost);
        return Strike((float)rate, (float)rate * cDegreesPerRate, 1000 * (float)(1 + Spread(cForceSpread)), AimGrade.Of((float)rate, false));
    }

    BallDragMsg Putt()
    {
        var (degrees, force) = PuttSearch.Find(View.aCupPosition, TryPutt);
        // The angle's error is added in degrees, while the force's is a share of it: 0.8 with an
        // error of 0.03 becomes 824.
        return Strike(0, (float)(degrees + Spread(cPuttAngleSpread)), 1000 * (float)(force * (1 + Spread(cPuttForceSpread))), CHECK_AIM_STATUS.PUTTING);
    }

    /// <summary>
    /// The force comes in thousandths already, unlike that of TryPutt.
    /// </summary>
    BallDragMsg Strike(float pRate, float pDegrees, float pForce, CHECK_AIM_STATUS pStatus)
    {
        var shot = new BallDragMsg();
        shot.SetForceInfo(mAim, default, new Vector3(0, 0, 1000), pForce, true, pStatus, pRate, View.GetPadPosition(pForce));
        shot.SetArrowInfo(pDegrees, 1);
        var view = View;
        view.SetShotCommandInfo(view.aPuttingShot, shot, view.mDragInfo);
        return view.SetSimulateInfo(shot);
    }

    /// <summary>A normally distributed error.</summary>
    double Spread(double pDeviation) => pDeviation * Math.Sqrt(-2 * Math.Log(1 - mRandom.NextDouble())) * Math.Cos(2 * Math.PI * mRandom.NextDouble());
}
