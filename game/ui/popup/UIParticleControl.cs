namespace TeeSurge;

/// <summary>Holds the particles of a panel, which go when it is hidden.</summary>
public partial class UIParticleControl : Component
{
    protected override void WhenCreated() => Register();

    /// <summary>Joins all panels above, and rests until somebody shows it.</summary>
    public void AddToAnimCtr()
    {
        Register();
        Node.Active = false;
    }

    void Register()
    {
        for (var node = Node; node; node = node.Parent)
            if (node.Get<UIAnimControl>() is { isHoldAnimStat: false } panel && !panel.subParticles.Contains(this)) panel.subParticles.Add(this);
    }
}
