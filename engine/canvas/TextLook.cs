using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A named style of texts. Its parts are written as in a layout file: colours, widths and offsets with blanks between.</summary>
public sealed class TextLook : EngineObject
{
    public int Size = 40;
    /// <summary>The name of a font's weight.</summary>
    public string Weight = "Bold";
    /// <summary>Thickens the glyphs on each side by this part of the size.</summary>
    public float Heft;
    /// <summary>Degrees by which glyphs lean to the right.</summary>
    public float Slant;
    /// <summary>Shows small letters as capitals; the text stays as it is.</summary>
    public bool Capitals;
    /// <summary>One colour, or several from the height of capitals down to the baseline.</summary>
    public string Fill = "#ffffff";
    /// <summary>Width and colour.</summary>
    public string Outline = "";
    /// <summary>Offset to the right and upwards, and colour.</summary>
    public string Shadow = "";

    Parts? mParts;

    /// <summary>The texts above, understood.</summary>
    internal Parts Read() => mParts ??= new(this);

    internal sealed class Parts
    {
        public readonly Color[] Fill;
        public readonly float OutlineWidth;
        public readonly Vector2 ShadowOffset;
        public readonly Color OutlineColor, ShadowColor;
        public readonly bool HasShadow;
        public readonly float Lean;

        public Parts(TextLook look)
        {
            Fill = [.. look.Fill.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadColor)];
            if (Fill.Length == 0) Fill = [Color.White];
            var outline = look.Outline.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (outline.Length == 2) (OutlineWidth, OutlineColor) = (Number(outline[0]), ReadColor(outline[1]));
            var shadow = look.Shadow.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (shadow.Length == 2 && shadow[0].Split(',') is [var x, var y]) (HasShadow, ShadowOffset, ShadowColor) = (true, new(Number(x), Number(y)), ReadColor(shadow[1]));
            Lean = MathF.Tan(Math.Clamp(look.Slant, -60, 60) * MathF.PI / 180);

            Color ReadColor(string text)
            {
                if (!Color.TryParse(text, out var color)) Log.Error($"{look}: {text} is no colour");
                return color;
            }
            float Number(string text)
            {
                if (!float.TryParse(text, CultureInfo.InvariantCulture, out var n)) Log.Error($"{look}: {text} is no number");
                return n;
            }
        }
    }
}
