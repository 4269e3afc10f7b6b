namespace TeeSurge;

public sealed partial class GolfTour
{
    void ActionLongDriverStart(LongDriverStartMsg? pMessage) { }
    void ActionLongDriverReset(LongDriverResetMsg? pMessage) { }
    void ActionPuttChallengeStart(PuttChallengeStartMsg? pMessage) { }
    void ActionPuttChallengeReset(PuttChallengeResetMsg? pMessage) { }
    void PostAttempt(GolfHole pGolfHole) { }
}
