using System.Numerics;

namespace Engine;

public partial class Text
{
    /// <summary>Pixels of the distance field beyond an edge, for its smoothing.</summary>
    const float cSmooth = 3;
    /// <summary>The part of a look's heft that dense syllables bear.</summary>
    const float cDense = .4f;
    static readonly CanvasMesh sBody = new(), sUntouched = new();

    const int cBody = 0, cOutline = 1, cShadow = 2;

    ByteColor mFill;

    /// <summary>Whether outline and shadow come from the look. Effects then set their colours instead of adding copies.</summary>
    public bool HasLook => mLook;

    /// <summary>For effects on a text with a look, while they change its mesh.</summary>
    [State] public Color OutlineColor { get; set; }
    /// <summary>For effects on a text with a look, while they change its mesh.</summary>
    [State] public Color ShadowColor { get; set; }

    /// <summary>One drawing of all glyphs.</summary>
    /// <param name="Heft">Moves the outline outwards by this part of the text size.</param>
    /// <param name="Width">Moves it further, in units.</param>
    readonly record struct Pass(ByteColor Color, float Heft = 0, float Width = 0, Vector2 Shift = default, float Lean = 0, int Kind = cBody);

    protected override void Fill(CanvasMesh mesh)
    {
        if (mValue.Length == 0 || Node.Rect == null) return;
        Arrange();
        Add(mesh, BodyPass());
    }

    /// <summary>What the letters are drawn with.</summary>
    internal Color Ink => BodyPass().Color;

    Pass BodyPass()
    {
        if (!mLook) return new(Color);
        var look = mLook.Read();
        var plain = Color is { R: 1, G: 1, B: 1 };
        mFill = plain ? (look.Fill.Length > 1 ? Color.White : look.Fill[0]) * new Color(1, 1, 1, Color.A) : Color;
        (OutlineColor, ShadowColor) = (look.OutlineColor, look.ShadowColor);
        return new(mFill, mLook.Heft, 0, default, look.Lean);
    }

    void Add(CanvasMesh mesh, in Pass pass)
    {
        var font = UsedFont;
        var area = Node.Rect!.Local;
        var pitch = font.LineHeight * mLineSpacing;
        var top = area.Y + area.Height * mAlign.Upwards() + mLines.Height(mLineSpacing) * (1 - mAlign.Upwards());
        foreach (var line in mLines.Lines)
        {
            var left = Left(line);
            var baseline = top - line.Size * (pitch + font.CapHeight) / 2; // capitals stand in the middle of the line
            top -= line.Size * pitch;
            for (var i = line.First; i < line.End; i++)
            {
                var glyph = mLines.Glyph(i);
                if (glyph.Width == 0) continue;
                var color = pass.Kind == cBody && mLines.Tint(i) is { } tint ? tint * new Color(1, 1, 1, Color.A) : (Color)pass.Color;
                var own = TextLines.IsDense(mLines.Code(i)) ? pass with { Heft = pass.Heft * cDense } : pass;
                Add(mesh, font, glyph, new Vector2(left + mLines.X(i), baseline) + pass.Shift, mLines.Size(i), own, color);
            }
        }
    }

    static void Add(CanvasMesh mesh, Font font, in FontGlyph glyph, Vector2 pen, float size, in Pass pass, ByteColor color)
    {
        var grow = MathF.Min(pass.Heft + glyph.Heft + pass.Width / size, font.Reach - 1 / font.Em);
        // The page keeps room for the widest outline; less is drawn where less is needed.
        var trim = MathF.Max(0, font.Room - cSmooth - grow * font.Em);
        var unit = size / font.Em;
        float x = pen.X + glyph.Left * size + trim * unit, right = x + (glyph.Width - 2 * trim) * unit;
        float top = glyph.Top * size - trim * unit, low = top - (glyph.Height - 2 * trim) * unit;
        float u = (glyph.X + trim) / font.PageSize.X, lastU = (glyph.X + glyph.Width - trim) / font.PageSize.X;
        float v = (glyph.Y + trim) / font.PageSize.Y, lastV = (glyph.Y + glyph.Height - trim) / font.PageSize.Y;
        float lean = top * pass.Lean, lowLean = low * pass.Lean;
        var capitals = font.CapHeight * size;
        var kind = pass.Kind;
        mesh.Add(Corner(x + lean, top, u, v));
        mesh.Add(Corner(right + lean, top, lastU, v));
        mesh.Add(Corner(right + lowLean, low, lastU, lastV));
        mesh.Add(Corner(x + lowLean, low, u, lastV));
        mesh.Quad();

        CanvasVertex Corner(float x, float y, float u, float v)
        {
            var corner = ImageShape.Corner(x, pen.Y + y, u, v, color, CanvasMesh.cGlyph);
            corner.Uv0.W = grow;
            corner.Uv1 = new(1 - y / capitals, kind, 0, 0); // from 0 at the height of capitals to 1 at the baseline
            return corner;
        }
    }

    /// <summary>Lays shadow and outline of the look behind the glyphs, and colours these from top to bottom.</summary>
    internal override void Finish(CanvasMesh mesh)
    {
        if (!mLook || mesh.Count == 0) return;
        var look = mLook.Read();
        var (outline, shadow) = (OutlineColor, ShadowColor);
        sUntouched.Clear();
        Add(sUntouched, BodyPass());
        if (sUntouched.Count != mesh.Count) return; // an effect has rebuilt it
        sBody.Clear();
        foreach (ref readonly var v in mesh.Vertices) sBody.Add(v);
        mesh.Clear();
        // What best fit made smaller also gets a thinner outline.
        var shrunk = mBestFit ? MathF.Min(1, (float)mUsedSize / OwnSize) : 1;
        var alpha = new Color(1, 1, 1, Color.A);
        var width = look.OutlineWidth * shrunk;
        if (look.HasShadow) AddBehind(mesh, new(shadow * alpha, mLook.Heft, width, look.ShadowOffset * shrunk, look.Lean, cShadow));
        if (width > 0) AddBehind(mesh, new(outline * alpha, mLook.Heft, width, default, look.Lean, cOutline));
        var body = sBody.Vertices;
        for (var i = 0; i < body.Length; i += 4)
        {
            if (look.Fill.Length > 1 && body[i].Color == mFill && Color is { R: 1, G: 1, B: 1 }) AddBands(mesh, body.Slice(i, 4), look.Fill);
            else
            {
                for (var k = 0; k < 4; k++) mesh.Add(body[i + k]);
                mesh.Quad();
            }
        }
    }

    /// <summary>Follows effects that have moved the glyphs.</summary>
    void AddBehind(CanvasMesh mesh, in Pass pass)
    {
        var first = mesh.Count;
        Add(mesh, pass);
        var added = mesh.Vertices[first..];
        ReadOnlySpan<CanvasVertex> moved = sBody.Vertices, untouched = sUntouched.Vertices;
        for (var i = 0; i < added.Length; i++) added[i].Position += moved[i].Position - untouched[i].Position;
    }

    void AddBands(CanvasMesh mesh, ReadOnlySpan<CanvasVertex> quad, Color[] fill)
    {
        float from = quad[0].Uv1.X, to = quad[3].Uv1.X, at = from;
        for (var stop = 0; stop <= fill.Length; stop++)
        {
            var next = stop == fill.Length ? to : MathF.Min(to, (float)stop / (fill.Length - 1));
            if (next <= at + 1e-4f) continue;
            ByteColor upper = Shade(fill, at), lower = Shade(fill, next);
            float upperPart = (at - from) / (to - from), lowerPart = (next - from) / (to - from);
            mesh.Add(Between(quad[0], quad[3], upperPart, upper));
            mesh.Add(Between(quad[1], quad[2], upperPart, upper));
            mesh.Add(Between(quad[1], quad[2], lowerPart, lower));
            mesh.Add(Between(quad[0], quad[3], lowerPart, lower));
            mesh.Quad();
            at = next;
        }
    }

    Color Shade(Color[] fill, float height)
    {
        var place = height * (fill.Length - 1);
        var index = Math.Clamp((int)place, 0, fill.Length - 2);
        return Color.Lerp(fill[index], fill[index + 1], place - index) * new Color(1, 1, 1, Color.A);
    }

    static CanvasVertex Between(in CanvasVertex upper, in CanvasVertex lower, float part, ByteColor color) => upper with
    {
        Position = Vector3.Lerp(upper.Position, lower.Position, part),
        Uv0 = Vector4.Lerp(upper.Uv0, lower.Uv0, part),
        Uv1 = Vector4.Lerp(upper.Uv1, lower.Uv1, part),
        Color = color,
    };
}
