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

    // For buttons of a developer's panel, to see what each part costs.
    public void TestWaether() => ActivateWeather(WeatherDropSystem.WeatherType.Rain);

    public void PerfTestScreenOnOff()
    {
        if (currentDropSystem is { } drops) camControl.mainCam.Finish = camControl.mainCam.Finish ? null : drops.screenBaseMat;
    }

    public void PerfTestRainDropOnOff() => Toggle(RainObject.RainObjectType.simpleDrop);
    public void PerfTestRainTrailOnOff() => Toggle(RainObject.RainObjectType.DropTrail);

    void Toggle(RainObject.RainObjectType type)
    {
        if (currentDropSystem is { } drops) drops.Toggle(type);
    }

    public void PerfTestRainEffect()
    {
        if (CourseView.Current is { } course) course.IsFalling = !course.IsFalling;
    }
}
