/*
 * Ties the types of message a hole view acts on to its methods, one AddAction per message type.
 * All binding happens in the constructor, so a new kind of message needs its handler on
 * ViewGolfHole and a line here. GetInstance builds a fresh table at each call, bound to the one
 * view it was given.
 */
namespace TeeSurge;

/// <summary>The hole view's handlers by type of message.</summary>
public sealed class ViewGolfHoleAction : GolfMessageAction
{
    ViewGolfHoleAction(ViewGolfHole pView) : base(nameof(ViewGolfHoleAction))
    {
        AddAction<BallDragMsg>(pView.ActionBallDrag);
        AddAction<GolfBallChangeMsg>(pView.ActionGolfBall);
        AddAction<GolfBagChangeMsg>(pView.ActionGolfBag);
        AddAction<ForceVectorMsg>(pView.ActionForceVector);
        AddAction<CamSyncMsg>(pView.ActionCamSync);
        AddAction<AimMarkerMsg>(pView.ActionAimMarker);
        AddAction<BallSpinMsg>(pView.ActionBallSpin);
        AddAction<AliveMsg>(pView.ActionAlive);
        AddAction<ToggleViewMsg>(pView.ActionToggleView);
        AddAction<LongDriverStartMsg>(pView.ActionLongDriverStart);
        AddAction<LongDriverResetMsg>(pView.ActionLongDriverReset);
        AddAction<TutorialShotStartMsg>(pView.ActionTutorialShotStart);
        AddAction<PuttChallengeStartMsg>(pView.ActionPuttChallengeStart);
        AddAction<PuttChallengeResetMsg>(pView.ActionPuttChallengeReset);
        AddAction<SpecialShotStartMsg>(pView.ActionSpecialShotStart);
        AddAction<SpecialShotResetMsg>(pView.ActionSpecialShotReset);
        AddAction<ShotGuideMsg>(pView.ActionShotGuide);
    }

    /// <summary>
    /// The processor has to be a ViewGolfHole: the cast throws on another kind.
    /// </summary>
    public static ViewGolfHoleAction GetInstance(IGolfMessageProcessor pProcessor) => new((ViewGolfHole)pProcessor);
}
