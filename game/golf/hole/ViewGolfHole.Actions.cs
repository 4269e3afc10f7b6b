/*
 * Gives the hole do-nothing virtual handlers for messages that arrive during play, so a subclass
 * overrides those it reacts to and the others pass without effect. The parameters can be null, so
 * an override has to test its message before reading it. The handlers neither call one another nor
 * touch the state of the hole.
 */
namespace TeeSurge;

/// <summary>Handlers of the in-play messages; one that isn't of its class arrives as none.</summary>
public partial class ViewGolfHole
{
    public virtual void ActionBallDrag(BallDragMsg? pMessage) { }
    public virtual void ActionGolfBall(GolfBallChangeMsg? pMessage) { }
    public virtual void ActionGolfBag(GolfBagChangeMsg? pMessage) { }
    public virtual void ActionForceVector(ForceVectorMsg? pMessage) { }
    public virtual void ActionCamSync(CamSyncMsg? pMessage) { }
    public virtual void ActionAimMarker(AimMarkerMsg? pMessage) { }
    public virtual void ActionBallSpin(BallSpinMsg? pMessage) { }
    public virtual void ActionAlive(AliveMsg? pMessage) { }
    public virtual void ActionToggleView(ToggleViewMsg? pMessage) { }
    public virtual void ActionLongDriverStart(LongDriverStartMsg? pMessage) { }
    public virtual void ActionLongDriverReset(LongDriverResetMsg? pMessage) { }
    public virtual void ActionTutorialShotStart(TutorialShotStartMsg? pMessage) { }
    public virtual void ActionPuttChallengeStart(PuttChallengeStartMsg? pMessage) { }
    public virtual void ActionPuttChallengeReset(PuttChallengeResetMsg? pMessage) { }
    public virtual void ActionShotGuide(ShotGuideMsg? pMessage) { }
}
