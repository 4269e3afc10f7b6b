/*
 * Declares a scene component whose Init has an empty body.
 */
namespace TeeSurge;

public partial class UIWeatherMessage : Component
{
    public void Init() { }
}
