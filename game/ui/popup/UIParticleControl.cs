namespace TeeSurge;

/// <summary>Holds the particles of a panel, which go when it is hidden.</summary>
public partial class UIParticleControl : Component
{
    protected override void WhenCreated()
    {
        if (Node.GetAbove<UIAnimControl>() is { } panel && !panel.subParticles.Contains(this)) panel.subParticles.Add(this);
    }
}
