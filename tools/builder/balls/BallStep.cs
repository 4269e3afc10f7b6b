using System.Numerics;
using System.Runtime.InteropServices;
using System.Xml.Linq;
using Engine;

namespace TeeSurge.Builder;

/// <summary>
/// Makes the ball models out of the balls' pictures: what is painted on a picture's front goes around a sphere, once on each side.
/// All balls share the dimples.
/// </summary>
static class BallStep
{
    const string cPictures = "art/ballatlas/balls";
    const int cWidth = 512, cHeight = 256;
    const float cBallSize = .086f; // metres, twice the radius that the game rolls it with

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        var balls = folders.Sources(cPictures, "*.svg");
        if (balls.Length == 0) yield break;
        foreach (var file in balls)
            yield return new(Path.GetFileNameWithoutExtension(file), [file], to => to.Write($"builtin/balls/{Path.GetFileNameWithoutExtension(file)}{TextureFile.Ending}", Wrap(file).Write()));
        yield return new("dimples", [], to => to.Write("builtin/balls/dimples" + TextureFile.Ending, Dimples.Draw(2 * cWidth, 2 * cHeight).Write()));
        var codes = balls.Select(Path.GetFileNameWithoutExtension).ToArray();
        yield return new("models", [], to => WriteModels(codes!, to), string.Join(' ', codes));
    }

    static void WriteModels(string[] codes, BuildOutput to)
    {
        to.Write("builtin/layouts/Balls/materials.xml", new XElement("assets", codes.Select(c =>
            new XElement("material", new XAttribute("name", "balls/" + c), new XAttribute("shader", "ball"), new XAttribute("_MainTex", "balls/" + c), new XAttribute("_BumpTex", "balls/dimples")))).ToString());
        foreach (var code in codes)
            foreach (var name in new[] { code, "Lobby_" + code })
                to.Write($"builtin/layouts/Balls/{name}.xml", new XElement("node", new XAttribute("name", name),
                    new XElement("node", new XAttribute("name", "Model"), new XAttribute("scale", cBallSize),
                        new XElement("MeshView", new XAttribute("Mesh", "shapes/sphere"), new XAttribute("Shared", "balls/" + code))),
                    // On the course a ball shows through what hides it.
                    name == code ? new object[] { new XElement("StageBallRendControl", new XAttribute("ghostRend", "Ghost")), new XElement("node", new XAttribute("use", "stage/view/ball_ghost")) } : null).ToString());
    }

    static TextureFile Wrap(string file)
    {
        var flat = Flat(file);
        var pixels = new byte[cWidth * cHeight * 4];
        var to = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (var y = 0; y < cHeight; y++)
            for (var x = 0; x < cWidth; x++)
            {
                var n = Direction((x + .5f) / cWidth, (y + .5f) / cHeight);
                // The back is the front's mirror image, so that bands meet. Equal areas: the paint is not drawn out towards the rim.
                var across = new Vector2(n.X, -n.Y);
                var distance = MathF.Sin(MathF.Acos(Math.Abs(n.Z)) / 2) * MathF.Sqrt(2);
                var at = across.Length() < 1e-5f ? default : Vector2.Normalize(across) * distance;
                to[y * cWidth + x] = flat.Pixels[Pixel(at.Y, flat.Height) * flat.Width + Pixel(at.X, flat.Width)];
            }
        return new(cWidth, cHeight, TextureFormat.Rgba8, pixels);

        static int Pixel(float at, int size) => Math.Clamp((int)((at * .5f + .5f) * size), 0, size - 1);
    }

    /// <summary>The direction of a point of the sphere's texture.</summary>
    public static Vector3 Direction(float u, float v)
    {
        float around = u * MathF.Tau, up = (.5f - v) * MathF.PI;
        return new(MathF.Sin(around) * MathF.Cos(up), MathF.Sin(up), -MathF.Cos(around) * MathF.Cos(up));
    }

    // The picture without outline, dimples and light: the ball's colour, and the group "pattern" on it.
    static Bitmap Flat(string file)
    {
        var root = XDocument.Load(file).Root!;
        var space = root.Name.Namespace;
        XElement Find(string id) => root.Descendants().FirstOrDefault(e => (string?)e.Attribute("id") == id) ?? throw new SourceError(file, 1, $"a ball needs a part with the id \"{id}\"");
        var ball = Find("b").Elements().First();
        var fill = ((string?)ball.Attribute("fill") ?? "").Replace("url(#", "").TrimEnd(')');
        var colour = (string)Find(fill).Elements().ElementAt(1).Attribute("stop-color")!;
        float Measure(string name) => float.Parse((string)ball.Attribute(name)!, System.Globalization.CultureInfo.InvariantCulture);
        float x = Measure("cx"), y = Measure("cy"), r = Measure("r");
        var pattern = Find("pattern");
        pattern.SetAttributeValue("clip-path", null);
        foreach (var other in root.Elements().Where(e => e != pattern && e.Name.LocalName != "defs").ToArray()) other.Remove();
        pattern.AddBeforeSelf(new XElement(space + "path", new XAttribute("d", "M0 0h128v128H0z"), new XAttribute("fill", colour)));
        root.SetAttributeValue("viewBox", FormattableString.Invariant($"{x - r} {y - r} {2 * r} {2 * r}"));
        root.SetAttributeValue("data-scale", "6");
        return new Picture(file, root).Draw();
    }
}
