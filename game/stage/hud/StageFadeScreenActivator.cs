namespace TeeSurge;

/// <summary>Knows the animator of the screen that covers the stage between turns, for whoever finds this in the scene.</summary>
public sealed class StageFadeScreenActivator : Component
{
    public Animator screenAnim = null!;
}
