/*
 * Checks the step of the content build that turns SVG pictures into a sprite sheet. The
 * constructor writes a small set of sources, with a palette, a table of names and one picture,
 * into a temporary folder. Build runs ArtStep over it and returns the errors; the tests then read
 * the sheet and its page of pixels, or spoil one source first and look for the error that names
 * it.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public sealed class ArtTests : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("art");
    string Assets => Path.Combine(root.FullName, "assets");
    string Output => Path.Combine(root.FullName, "out");

    public ArtTests()
    {
        // The colours of coral are all the same red, so a recoloured pixel is plain red wherever
        // it lies.
        Write("palette.txt", "coral #ff0000 #ff0000:.5 #ff0000\n");
        // The sprites share one picture: "sign" takes it unchanged, two are recoloured, and
        // "lit_dot" keeps only the group with the id "light".
        Write("names.csv", "sprite,picture,change\nsign,dot,\nred_dot,dot,coral\ngray_dot,dot,gray\nlit_dot,dot,only=light\n");
        // A disc of the accent colour that reaches the lower edge of a box whose corner isn't the origin.
        Write("kit/dot.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="10 20 40 30" data-slice="4 5 6 7" data-bleed="1 2 3 4" data-scale="1.5">
              <defs><linearGradient id="accent"><stop stop-color="#0000ff"/><stop offset="1" stop-color="#0000ff"/></linearGradient></defs>
              <g id="body"><circle cx="30" cy="45" r="12" fill="url(#accent)"/></g>
              <g id="light"><circle cx="30" cy="45" r="2" fill="#ffffff"/></g>
            </svg>
            """);
    }
    public void Dispose() => root.Delete(true);

    void Write(string path, string text)
    {
        var file = Path.Combine(Assets, "art", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
    IReadOnlyCollection<Exception> Build()
    {
        var build = new ContentBuild(new(Assets, Output), [new("art", ArtStep.Jobs)]);
        build.Run();
        return build.Errors;
    }

    [Fact]
    public void Pictures_become_sprites_with_their_margins_and_changes()
    {
        Assert.Empty(Build());
        var sheet = SpriteSheetFile.Read(File.ReadAllText(Path.Combine(Output, "builtin/ui.sheet")));
        var page = TextureFile.Read(File.ReadAllBytes(Path.Combine(Output, "builtin", sheet.Pages[0].File)));
        Assert.Equal((page.Width, page.Height), (sheet.Pages[0].Width, sheet.Pages[0].Height));

        var sprites = sheet.Sprites.ToDictionary(s => s.Name);
        var dot = sprites["dot"];
        // The box of 40 by 30 is drawn at a scale of 1.5, which gives 60 by 45 pixels, while Size
        // stays in the units of the picture.
        Assert.Equal((60, 45, new Vector2(40, 30)), (dot.PixelWidth, dot.PixelHeight, dot.Size));
        Assert.Equal((new Vector4(4, 5, 6, 7), new Vector4(1, 2, 3, 4)), (dot.Slice, dot.Bleed));
        // An unchanged sprite has the same place on the page as its picture and differs only in
        // name.
        Assert.Equal(dot with { Name = "sign" }, sprites["sign"]);

        // Takes the four bytes of one pixel, counted from the sprite's corner; it may reach past
        // the sprite's edge, which the checks of the border need.
        int[] Pixel(SpriteEntry s, int x, int y) => [.. page.Pixels.AsSpan(((s.Y + y) * page.Width + s.X + x) * 4, 4).ToArray().Select(b => (int)b)];
        // Pixel (36, 37) lies at 10 + 36 / 1.5 = 34 and 20 + 37 / 1.5 = 44.7 in the picture: 4
        // from the centre, so inside the disc of 12 and outside the light of 2.
        Assert.Equal([0, 0, 255, 255], Pixel(dot, 36, 37));
        Assert.Equal([255, 0, 0, 255], Pixel(sprites["red_dot"], 36, 37));
        var gray = Pixel(sprites["gray_dot"], 36, 37);
        // At x = 30 the pixel is in the middle of the light and opaque; at 36 only the disc was,
        // which is left out here.
        Assert.Equal((255, 0), (Pixel(sprites["lit_dot"], 30, 37)[3], Pixel(sprites["lit_dot"], 36, 37)[3]));
        Assert.InRange(gray.Take(3).Max() - gray.Take(3).Min(), 0, 30);
        // Beyond the cut edge the picture goes on for a little; beside the disc its colour does, unseen.
        Assert.Equal([0, 0, 255, 255], Pixel(dot, 30, 46));
        // Pixel 10 lies at 16.7 in the picture, just left of the disc's edge at 18: blue but
        // transparent, so that smoothing at the edge brings in no black.
        Assert.Equal([0, 0, 255, 0], Pixel(dot, 30 - 20, 37));
        Assert.Equal([0, 0, 0, 0], Pixel(dot, 2, 2));
    }

    /// <summary>
    /// Each case adds or replaces one source beside those of the constructor. The new icon clashes
    /// with kit/dot.svg because both are called "dot"; where a number is expected, it is the line
    /// of the mistake.
    /// </summary>
    [Theory]
    [InlineData("kit/bad.svg", "<svg viewBox='0 0 9 9'>\n<g>\n</svg>", "bad.svg(3)")]
    [InlineData("kit/bad.svg", "<svg/>", "viewBox")]
    [InlineData("icons/dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 9 9'/>", "another picture")]
    [InlineData("names.csv", "sprite,picture,change\nsign,dot,\nsign,dot,\n", "names.csv(3)")]
    [InlineData("names.csv", "sprite,picture,change\nsign,dott,\n", "names.csv(2)")]
    [InlineData("names.csv", "sprite,picture,change\nsign,dot,purpel\n", "names.csv(2): error : there is no colour \"purpel\"")]
    [InlineData("names.csv", "sprite,picture,change\nsign,dot,only=shade\n", "shade")]
    public void Mistakes_are_named(string file, string text, string part)
    {
        Write(file, text);
        // One mistake must give exactly one error, not a chain of them.
        Assert.Contains(part, Assert.IsType<SourceError>(Assert.Single(Build())).ToString());
    }
}
