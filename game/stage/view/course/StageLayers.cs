namespace TeeSurge;

/// <summary>What is drawn and hit by rays together.</summary>
public static class StageLayers
{
    public const int Ground = 9, Props = 11;
    /// <summary>For rays, which take any number of layers. A marker stands on what lies on the ground, too.</summary>
    public const int OnGround = 1 << Ground, OnProps = 1 << Props, Aim = OnGround | 1 << 20;
}
