namespace TeeSurge;

/// <summary>Wind and weather.</summary>
public partial class UIWindArrowButton : Component
{
    public void SetWindInformation(Vector3 pDirection, float pForce, GolfCustomBall? pBall) { }
    public void SetWeatherInformation(int pWeatherType, GolfClubSpec? pClubSpec) { }
    public void PanelOnOff(bool pOnOff) { }
}
