namespace Engine;

public sealed class Light : Component
{
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
}

/// <summary>Light, fog and sky around everything.</summary>
public static class Surroundings
{
    public static Color Ambient { get; set; } = new(0.5f, 0.5f, 0.5f);
    public static Color Fog { get; set; } = Color.White;
    public static float FogStart { get; set; } = 200;
    public static float FogEnd { get; set; } = 2000;
    public static Material? Sky { get; set; }
    public static Texture? Reflection { get; set; }
}
