namespace TeeSurge;

/// <summary>What the event modes are played with, and the messages between their panels and them.</summary>
public sealed partial class GolfTour
{
    public LongDriverInfo? aLongDriverInfo { get; set; }
    public PuttChallengeInfo? aPuttChallengeInfo { get; set; }
    public SpecialShotInfo? aSpecialShotInfo { get; set; }

    void ActionLongDriverStart(LongDriverStartMsg? pMessage)
    {
        if (pMessage != null && aMode is LongDriveMode mode) mode.Start(pMessage);
    }

    void ActionPuttChallengeStart(PuttChallengeStartMsg? pMessage)
    {
        if (pMessage != null && aMode is PuttChallengeMode mode) mode.Start(pMessage);
    }

    void ActionLongDriverReset(LongDriverResetMsg? pMessage)
    {
        if (Reset(pMessage) is { } hole) aView.SetLongDriverCurrentHole(hole);
        if (pMessage != null) aView.OnRecvMsg(pMessage);
    }

    void ActionPuttChallengeReset(PuttChallengeResetMsg? pMessage)
    {
        if (Reset(pMessage) is { } hole) aView.SetPuttChallengeCurrentHole(hole);
        if (pMessage != null) aView.OnRecvMsg(pMessage);
    }

    void ActionSpecialShotStart(SpecialShotStartMsg? pMessage)
    {
        if (pMessage != null && aMode is SpecialShotMode mode) mode.Start(pMessage);
    }

    void ActionSpecialShotReset(SpecialShotResetMsg? pMessage)
    {
        if (Reset(pMessage) is { } hole) aView.SetSpecialShotCurrentHole(hole);
        if (pMessage != null) aView.OnRecvMsg(pMessage);
    }

    GolfHole? Reset(AttemptResetMsg? pMessage)
    {
        if (pMessage == null || aCurrentGolfHole is not { } hole || aMode is not AttemptMode mode) return null;
        aRecvMatchResult = false;
        mode.Renew(hole);
        return hole;
    }
}
