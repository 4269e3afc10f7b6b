namespace TeeSurge;

/// <summary>A mesh of a course with its usual material and the one for bad weather.</summary>
public sealed class MapWeatherData
{
    public MeshView? targetMesh;
    public Material? originMat, weatherMat;
}

/// <summary>Dims and recolours the light of a course in bad weather.</summary>
public sealed class StageWeatherMapControl : Component
{
    public List<MapWeatherData> weatherDatas = [];
    [Optional] public Light? directLight;

    public void SetWeather(float lightIntence, float refIntence, Color lightColor)
    {
        if (directLight is { } light && light)
        {
            light.Intensity = lightIntence;
            light.Color = lightColor;
        }
        Material.Global.Set("_ReflectionIntensity", refIntence);
        foreach (var data in weatherDatas)
            if (data.weatherMat && data.targetMesh is { } mesh && mesh) mesh.Shared = [data.weatherMat!];
    }
}
