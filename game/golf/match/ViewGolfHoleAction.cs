/*
 * Ties message numbers to the methods of one ViewGolfHole, so that a message sent to the hole view
 * ends in the matching Action method. GetInstance builds the table and the constructor fills it.
 */
namespace TeeSurge;

/// <summary>The hole view's handlers by type of message.</summary>
public sealed class ViewGolfHoleAction : GolfMessageAction
{
    ViewGolfHoleAction(ViewGolfHole pView) : base(nameof(ViewGolfHoleAction))
    {
        // The number has to equal the one the message class hands to GolfMessage, as 1003 does in
        // BallDragMsg; change both together.
        AddAction<BallDragMsg>(1003, pView.ActionBallDrag);
        AddAction<GolfBallChangeMsg>(1008, pView.ActionGolfBall);
        AddAction<GolfBagChangeMsg>(1007, pView.ActionGolfBag);
        AddAction<ForceVectorMsg>(101, pView.ActionForceVector);
        AddAction<CamSyncMsg>(1006, pView.ActionCamSync);
        AddAction<AimMarkerMsg>(1005, pView.ActionAimMarker);
        AddAction<BallSpinMsg>(1004, pView.ActionBallSpin);
        AddAction<AliveMsg>(3001, pView.ActionAlive);
        AddAction<ToggleViewMsg>(8001, pView.ActionToggleView);
        AddAction<LongDriverStartMsg>(1203, pView.ActionLongDriverStart);
        AddAction<LongDriverResetMsg>(1204, pView.ActionLongDriverReset);
        AddAction<TutorialShotStartMsg>(1301, pView.ActionTutorialShotStart);
        AddAction<PuttChallengeStartMsg>(1205, pView.ActionPuttChallengeStart);
        AddAction<PuttChallengeResetMsg>(1206, pView.ActionPuttChallengeReset);
        AddAction<ShotGuideMsg>(1400, pView.ActionShotGuide);
    }

    /// <summary>
    /// Makes a new table on each call, bound to the given view; a processor of another class fails
    /// at the cast.
    /// </summary>
    public static ViewGolfHoleAction GetInstance(IGolfMessageProcessor pProcessor) => new((ViewGolfHole)pProcessor);
}
