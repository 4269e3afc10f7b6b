namespace Engine;

/// <summary>Light, fog and sky around everything; each scene begins afresh.</summary>
public static class Surroundings
{
    public static Color Ambient { get; set; }
    public static Color Fog { get; set; }
    public static float FogStart { get; set; }
    public static float FogEnd { get; set; }

    /// <summary>Fills what the main camera sees behind everything; its shader gets the corners of the screen, 0 to 1, at location 0.</summary>
    public static Material? Sky { get; set; }

    /// <summary>What shiny things show: all directions in one picture, as _Reflection in every shader.</summary>
    public static Texture? Reflection { get; set => Material.Global.Set("_Reflection", field = value); }

    static Surroundings() => Reset();

    internal static void Reset()
    {
        Ambient = new(0.5f, 0.5f, 0.5f);
        Fog = Color.White;
        FogStart = 200;
        FogEnd = 2000;
        Sky = null;
        Reflection = null;
    }
}
