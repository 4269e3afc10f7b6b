namespace TeeSurge;

/// <summary>Tuning of the stage camera.</summary>
public sealed partial class StageCamControlSetup
{
    public float aimDuration = 0.4f, specialAimToSKyDuration = 2;
}
