namespace TeeSurge;

/// <summary>Hops while something is on its way. One is enough: the lobby's own ball gives way to that of a list, and with its word to a message box.</summary>
public sealed class BusyBall : Component
{
    static readonly List<BusyBall> sShown = [];

    public Node vBall = null!;
    [Optional] public Node? vWord;
    public bool vGivesWay;

    protected override void WhenEnabled() => sShown.Add(this);
    protected override void WhenDisabled() => sShown.Remove(this);

    protected override void EachFrame()
    {
        if (!vGivesWay) return;
        var isFree = !UIPopupComm.aOpenBox;
        vBall.Active = isFree && !sShown.Exists(static other => !other.vGivesWay);
        vWord.Show(isFree);
    }
}
