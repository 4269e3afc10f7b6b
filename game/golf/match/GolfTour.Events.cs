namespace TeeSurge;

/// <summary>What the event modes are played with, and the messages between their panels and them.</summary>
public sealed partial class GolfTour
{
    public LongDriverInfo? aLongDriverInfo { get; set; }
    public PuttChallengeInfo? aPuttChallengeInfo { get; set; }
    public SpecialShotInfo? aSpecialShotInfo { get; set; }

    void StartAttempt(AttemptStartMsg? pMessage)
    {
        if (pMessage != null) aMode.StartAttempt(pMessage);
    }

    void ResetAttempt(AttemptResetMsg? pMessage)
    {
        if (pMessage == null) return;
        if (aMode.aIsAttempt && aCurrentGolfHole is { } hole)
        {
            aRecvMatchResult = false;
            aMode.Renew(hole);
        }
        aView.OnRecvMsg(pMessage);
    }
}
