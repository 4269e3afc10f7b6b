namespace TeeSurge;

/// <summary>Hops while something is on its way. One is enough: the lobby's own ball gives way to that of a list.</summary>
public sealed class BusyBall : Component
{
    static readonly List<BusyBall> sShown = [];

    public Node vBall = null!;
    public bool vGivesWay;

    protected override void WhenEnabled() => sShown.Add(this);
    protected override void WhenDisabled() => sShown.Remove(this);

    protected override void EachFrame()
    {
        if (vGivesWay) vBall.Active = !sShown.Exists(static other => !other.vGivesWay);
    }
}
