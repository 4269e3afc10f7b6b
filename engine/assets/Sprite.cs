using System.Numerics;

namespace Engine;

/// <summary>A part of a texture, with nine-slice margins and bleed (left, top, right, bottom, in canvas units).</summary>
public sealed class Sprite : EngineObject
{
    readonly Func<Texture?>? mFind;
    Texture? mTexture;

    public Sprite() { }

    /// <param name="find">Gives the texture on first use: a sheet's pages are large.</param>
    internal Sprite(Func<Texture?> find) => mFind = find;

    public Texture? Texture { get => mTexture ??= mFind?.Invoke(); init => mTexture = value; }

    /// <summary>The file that names it.</summary>
    internal string Sheet { get; init; } = "";

    /// <summary>Where it lies in the texture: parts of its width and height, counted from the top left.</summary>
    public Area Uv { get; init; } = new(0, 0, 1, 1);

    /// <summary>Its size on a canvas, bleed included.</summary>
    public Vector2 Size { get; init; }
    public Vector4 Margins { get; init; }
    public Vector4 Bleed { get; init; }
    internal bool HasMargins => Margins != Vector4.Zero;

    /// <summary>Its size without the bleed.</summary>
    public Vector2 Body => Size - new Vector2(Bleed.X + Bleed.Z, Bleed.Y + Bleed.W);
}
