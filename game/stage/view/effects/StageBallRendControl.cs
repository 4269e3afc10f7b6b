namespace TeeSurge;

/// <summary>Draws a ball model, also through what hides it.</summary>
public partial class StageBallRendControl : Component
{
    public void SetCubeNMats() { }
    public void OverDrawOnOFf(bool pOn) { }
}
