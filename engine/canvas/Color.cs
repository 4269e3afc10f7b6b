/*
 * Keeps colours as four floats for calculating and as four bytes for vertices, and converts
 * implicitly between the two. Values outside 0 to 1 survive in the floats and are cut off only on
 * the way to bytes.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour of four floats, 0 to 1 unless more is wanted.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    public readonly Vector4 Vector => new(R, G, B, A);
    public readonly Color WithAlpha(float a) => this with { A = a };
    public static Color From(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
    public static Color Lerp(Color a, Color b, float t) => From(Vector4.Lerp(a.Vector, b.Vector, Math.Clamp(t, 0, 1)));
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float f) => From(a.Vector * f);

    /// <summary>Reads rrggbb or rrggbbaa, with or without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        if (text.StartsWith("#")) text = text[1..];
        color = White;
        // On failure the result stays white. The length is checked first, because the parser would
        // also take shorter numbers.
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)) return false;
        // Six digits get full alpha in the lowest byte: ff8000 becomes ff8000ff.
        if (text.Length == 6) v = v << 8 | 255;
        color = new((v >> 24) / 255f, (v >> 16 & 255) / 255f, (v >> 8 & 255) / 255f, (v & 255) / 255f);
        return true;
    }

    public static implicit operator ByteColor(Color c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));
    /// <summary>
    /// Adding a half before the cut rounds to the nearest step: 0.5 gives 127.5 + 0.5 = 128.
    /// </summary>
    static byte Byte(float v) => (byte)Math.Clamp(v * 255 + 0.5f, 0, 255);
}

public record struct ByteColor(byte R, byte G, byte B, byte A)
{
    public static implicit operator Color(ByteColor c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);
}
