namespace Engine;

/// <summary>A picture on the graphics card; without one it only knows its size.</summary>
public class Texture : EngineObject
{
    public int Width { get; protected set; }
    public int Height { get; protected set; }
}

/// <summary>A part of a texture, with nine-slice margins and bleed (left, top, right, bottom, in pixels).</summary>
public sealed class Sprite : EngineObject
{
    public Texture? Texture { get; init; }
    /// <summary>Pixels in the texture, counted from its top left.</summary>
    public Area Area { get; init; }
    public System.Numerics.Vector4 Margins { get; init; }
    public System.Numerics.Vector4 Bleed { get; init; }
    /// <summary>Pixels of the texture for one canvas unit.</summary>
    public float Density { get; init; } = 1;
}

public sealed class Font : EngineObject;
