/*
 * Loads an SVG file, applies a change to its XML tree and draws the result into a Bitmap. The
 * constructor does all the changing: it reads the measures from the root's attributes, then
 * removes groups or swaps gradient colours in place. Draw turns the tree as it then stands back
 * into text for Svg.Skia. "gray" is the exception, as it leaves the tree alone and works as a
 * colour filter while drawing. Mistakes in the file come out as SourceError.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace TeeSurge.Builder;

/// <summary>
/// One drawing of the art kit, perhaps changed: "gray", the name of a palette colour that its accent takes,
/// pairs such as "sky=leaf" that give its gradients other colours, or "only=body", which leaves that one of its top groups.
/// </summary>
sealed class Picture
{
    // Drawn larger than on the canvas, since the game also shows them enlarged.
    const string ScaleAttribute = "data-scale";

    /// <summary>
    /// Changed in place, so each changed version of a picture needs a tree of its own.
    /// </summary>
    readonly XElement root;
    readonly string file;
    /// <summary>
    /// In units of the viewBox, as are Width and Height; the scale only enters when Draw picks its
    /// pixel size.
    /// </summary>
    readonly SKRect box;
    readonly float scale;
    readonly bool gray;

    public float[] Slice { get; }
    public float[] Bleed { get; }
    public float Width => box.Width;
    public float Height => box.Height;

    public Picture(string file, string change, Palette palette) : this(file, Load(file))
    {
        // Gray counts only as the whole change; among other words it would be looked up as a
        // palette colour.
        gray = change == "gray";
        if (gray) return;
        foreach (var word in change.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var pair = word.Split('=');
            // "sky=leaf" gives the gradient "sky" the stops of "leaf"; a lone "leaf" has one part,
            // which is the colour, and goes to "accent".
            if (pair is ["only", var group]) Keep(group);
            else Recolour(pair.Length == 2 ? pair[0] : "accent", palette.Stops(pair[^1]));
        }
    }

    /// <summary>The palette's colours that a change names.</summary>
    public static IEnumerable<string> Wanted(string change) =>
        change == "gray" ? [] : change.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(word => !word.StartsWith("only=")).Select(word => word.Split('=')[^1]);

    /// <param name="file">Named in errors.</param>
    public Picture(string file, XElement root)
    {
        (this.file, this.root) = (file, root);
        if (Numbers("viewBox", 4) is not { } b) throw new SourceError(file, 1, "a picture needs a viewBox");
        box = SKRect.Create(b[0], b[1], b[2], b[3]);
        Slice = Numbers("data-slice", 4) ?? new float[4];
        Bleed = Numbers("data-bleed", 4) ?? new float[4];
        scale = Numbers(ScaleAttribute, 1)?[0] ?? 1;
    }

    static XElement Load(string file)
    {
        // Broken XML is reported at the line where the parser gave up.
        try { return XDocument.Load(file, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException e) { throw new SourceError(file, e.LineNumber, e.Message); }
    }

    /// <summary>
    /// Null means that the attribute is missing, which lets the caller choose a default or refuse.
    /// One that is there but has a wrong count or a word that is no number always throws.
    /// </summary>
    float[]? Numbers(string attribute, int count)
    {
        if (root.Attribute(attribute) is not { } a) return null;
        var words = a.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        // Parsed without regard to the machine's language, so "0.5" reads the same everywhere.
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i])) throw new SourceError(file, 1, $"{attribute}: \"{words[i]}\" is no number");
        return words.Length == count ? numbers : throw new SourceError(file, 1, $"{attribute} needs {count} numbers");
    }

    void Keep(string group)
    {
        // Only groups directly below the root are candidates. Other top elements, such as the
        // definitions with the gradients, stay, so the kept group still finds its colours. The
        // array is filled first because removing changes the tree.
        XElement[] groups = [.. root.Elements().Where(e => e.Name.LocalName == "g")];
        if (!groups.Any(g => (string?)g.Attribute("id") == group)) throw new SourceError(file, 1, $"has no top group \"{group}\" to keep");
        foreach (var other in groups.Where(g => (string?)g.Attribute("id") != group)) other.Remove();
    }

    void Recolour(string name, string[] stops)
    {
        var gradient = Gradients.FirstOrDefault(e => (string?)e.Attribute("id") == name) ?? throw new SourceError(file, 1, $"has no gradient \"{name}\" to change");
        // Pairs run to the end of the shorter list: with three colours, a fourth stop keeps its
        // own.
        foreach (var (stop, colour) in gradient.Elements().Zip(stops)) stop.SetAttributeValue("stop-color", colour);
    }

    /// <summary>The names of its gradients.</summary>
    public IEnumerable<string> Colours => Gradients.Select(g => (string?)g.Attribute("id") ?? "");
    /// <summary>
    /// The ending catches linear and radial gradients alike, at any depth.
    /// </summary>
    IEnumerable<XElement> Gradients => root.Descendants().Where(e => e.Name.LocalName.EndsWith("Gradient"));

    /// <summary>
    /// A viewBox of 100x50 with a scale of 1.5 gives 150x75 pixels.
    /// </summary>
    public Bitmap Draw() => Draw((int)MathF.Round(box.Width * scale), (int)MathF.Round(box.Height * scale));

    public Bitmap Draw(int width, int height)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(root.ToString()) ?? throw new SourceError(file, 1, "cannot be drawn");
        // Drawing blends in premultiplied colours; ReadPixels below converts them to the plain
        // ones that Bitmap holds.
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        var canvas = surface.Canvas;
        canvas.Clear();
        using var paint = new SKPaint();
        if (gray)
        {
            // Each row weighs red, green, blue, alpha and a constant into one channel. The weights
            // of red and green sum to 1, so white stays white; blue gets slightly more, which
            // tints the gray a little cold. Alpha passes unchanged.
            paint.ColorFilter = SKColorFilter.CreateColorMatrix([.36f, .55f, .09f, 0, 0, .3f, .6f, .1f, 0, 0, .3f, .55f, .17f, 0, .02f, 0, 0, 0, 1, 0]);
            // The filter works on the layer as a whole when Restore puts it onto the canvas, so
            // that call must come before the snapshot.
            canvas.SaveLayer(paint);
        }
        // Width and height scale separately: a size of other proportions stretches the picture.
        canvas.Scale(width / box.Width, height / box.Height);
        canvas.DrawPicture(picture); // its origin is the corner of the view box
        if (gray) canvas.Restore();

        var result = new Bitmap(width, height);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        unsafe
        {
            fixed (uint* to = result.Pixels)
                pixels.ReadPixels(info.WithAlphaType(SKAlphaType.Unpremul), (nint)to, width * 4);
        }
        return result;
    }
}
