namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Text with a font, or with a named look.</summary>
public class Text : Graphic
{
    public string Value { get; set; } = "";
    public Font? Font { get; set; }
    /// <summary>A named style: weight, fill, outline and shadow.</summary>
    public string Look { get; set; } = "";
    public int Size { get; set; }
    public bool BestFit { get; set; }
    public int BestFitMin { get; set; } = 10;
    public int BestFitMax { get; set; }
    public bool Wrap { get; set; } = true;
    public float LineSpacing { get; set; } = 1;
    public Align Align { get; set; } = Align.Center;

    /// <summary>The size that best fit chose.</summary>
    public int UsedSize => Size;
    /// <summary>The left edge of each character, and the right edge of the last, in local units.</summary>
    public float[] CharacterX => [];
    public int LineCount => 1;
    public float PreferredWidth => 0;
    public float PreferredHeight(float width) => 0;
    protected override void Fill(CanvasMesh mesh) { }
}
