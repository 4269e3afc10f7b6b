namespace TeeSurge;

/// <summary>Switches on what is heard and seen of bad weather: its sound, and on fine machines drops on the lens. It lasts until the stage is left.</summary>
public sealed class StagePostEffectControl : Component
{
    const int cFinest = 2;

    public StageCamControl camControl = null!;
    public List<WeatherDropSystem> weathers = [];
    /// <summary>Where drops appear. The last six are no place for those that run down.</summary>
    public List<RainDropArea> dropAreas = [];
    /// <summary>Heard while it is shown.</summary>
    public Node vRainSound = null!;

    public WeatherDropSystem? currentDropSystem { get; private set; }

    /// <summary>Of a hole's weather that isn't fair.</summary>
    public static WeatherDropSystem.WeatherType GetWeatherType(int pWeather) => pWeather == 1 ? WeatherDropSystem.WeatherType.Rain : WeatherDropSystem.WeatherType.Snow;

    public void ActivateWeather(WeatherDropSystem.WeatherType weatherType)
    {
        if (weatherType == WeatherDropSystem.WeatherType.Snow) return;
        vRainSound.Active = true;
        if (GameOptionManager.get.GetQualityLevel() < cFinest || weathers.Find(w => w.weatherType == weatherType) is not { } drops) return;
        currentDropSystem = drops;
        drops.Node.Active = true;
        camControl.mainCam.Finish = drops.screenBaseMat;
    }
}
