namespace TeeSurge;

/// <summary>The pin with its flag, and the ring that shows the cup.</summary>
public partial class StageFlag : Component
{
    public void FlagPickUp(bool pUp) { }
    public void HoleEffect(bool pOn) { }
    public void HitFlag(float pDirection, float pPower) { }
    public void FlagHide() { }
    public void FlagReset() { }
    public void FlagMarkOnOff(bool pOn) { }
}
