/*
 * Checks the mesh and the touch test of ADVImage. Build puts a picture of 200 x 100 on a new
 * canvas, applies a change, steps the loop so that the mesh is made and returns its vertices. An
 * unsliced picture has four, in the order bottom left, top left, top right, bottom right, which
 * the expected values follow. The loop is shared and so is reset before and after each test.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ADVImageTests : IDisposable
{
    public ADVImageTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    static CanvasVertex[] Build(Action<ADVImage> change, Vector4 margins = default)
    {
        var canvas = new Node("Canvas").Add<Canvas>();
        var image = new Node("Image", canvas.Node).Add<ADVImage>();
        (image.Node.Rect!.AnchorMin, image.Node.Rect.AnchorMax, image.Node.Rect.Size) = (new(0.5f), new(0.5f), new(200, 100));
        image.Sprite = new() { Size = new(40, 40), Margins = margins };
        change(image);
        image.MarkChanged();
        Loop.Step(0.01f);
        return [.. Enumerable.Range(0, image.Mesh.Count).Select(i => image.Mesh[i])];
    }

    static string Grays(CanvasVertex[] vertices) => string.Join(' ', vertices.Select(v => v.Color.R));

    /// <summary>
    /// The picture's own red of 0.5 would show as a value near 128, but the gradient leaves only 0
    /// and 255. At angle 0 Global has 255 at the bottom, Local at the top.
    /// </summary>
    [Theory]
    [InlineData(ADVImage.GradientMode.Global, 0, "255 0 0 255")]
    [InlineData(ADVImage.GradientMode.Local, 0, "0 0 255 255")]
    [InlineData(ADVImage.GradientMode.Global, 90, "255 255 0 0")]
    public void AGradientReplacesTheColour(ADVImage.GradientMode mode, float angle, string grays) =>
        Assert.Equal(grays, Grays(Build(i => (i.useGradient, i.gradientMod, i.gradientAngle, i.Color, i.useUV1) = (true, mode, angle, new(0.5f, 0, 0), true))));

    [Fact]
    public void EachPieceOfASlicedImageHasAWholeLocalGradient()
    {
        // Margins of 10 cut the picture into 3 x 3 pieces of 4 vertices, 36 in all.
        var local = Build(i => i.useGradient = true, new(10));
        Assert.Equal(36, local.Length);
        Assert.All(local.Chunk(4), piece => Assert.Equal("0 0 255 255", Grays(piece)));
        var whole = Build(i => (i.useGradient, i.gradientMod) = (true, ADVImage.GradientMode.Global), new(10));
        // Global runs over the whole height of 100, so the cuts 10 from either end get 229.5 and
        // 25.5, rounded to 230 and 26.
        Assert.Equal([255, 230, 26, 0], whole.Select(v => (int)v.Color.R).Distinct().Order().Reverse());
    }

    [Fact]
    public void CornersBendAndSkew()
    {
        var bent = Build(i => (i.useDeformation, i.targetVert, i.targetPointRatioX, i.useScale, i.areaXMultiY) = (true, ADVImage.AlignType.RightUp, 2, true, 3));
        // The factor 3 takes y from 50 to 150 on both sides; the bend moves only the upper
        // corners, from x 100 to 150.
        Assert.Equal([new(-100, -150, 0), new(-150, 150, 0), new(150, 150, 0), new(100, -150, 0)], bent.Select(v => v.Position));
        var skewed = Build(i => (i.useSkew, i.skewX) = (true, 45));
        // At 45 degrees the top moves right by the height of 100, so -100 and 100 become 0 and
        // 200.
        Assert.Equal([-100, 0, 200, 100], skewed.Select(v => MathF.Round(v.Position.X)));
        Assert.Equal(100, Build(i => (i.useScale, i.areaXMultiX) = (true, 5))[3].Position.X);
    }

    [Fact]
    public void TextureShiftAndSecondPlaces()
    {
        var shifted = Build(i => (i.useUVDeform, i.uvOffset, i.uvScaleX) = (true, new(0.25f, 0.5f), 0.5f));
        // Half the scale about the middle takes u from 0 and 1 to 0.25 and 0.75, and the offset
        // adds 0.25.
        Assert.Equal([new(0.5f, 0.5f), new(0.5f, -0.5f), new(1, -0.5f), new(1, 0.5f)], shifted.Select(v => new Vector2(v.Uv0.X, v.Uv0.Y)));
        var second = Build(i => (i.useUV1, i.uv1XMinMax, i.uv1YMinMax, i.useParticleMod) = (true, new(1, 2), new(3, 4), true));
        Assert.Equal([new(1, 3, 0, 0), new(1, 4, 0, 0), new(2, 4, 0, 0), new(2, 3, 0, 0)], second.Select(v => v.Uv1));
    }

    [Theory]
    [InlineData(0, 0, true), InlineData(0.5f, 0, true), InlineData(0.5f, 10, true), InlineData(1.1f, 0, false)]
    public void TouchesPassThroughWhatIsTransparent(float threshold, float margin, bool right)
    {
        // The left half of the picture is clear.
        var pixels = Enumerable.Range(0, 40 * 40).SelectMany(i => (byte[])[255, 255, 255, (byte)(i % 40 < 20 ? 0 : 255)]).ToArray();
        var canvas = new Node("Canvas").Add<Canvas>();
        var image = new Node("Image", canvas.Node).Add<ADVImage>();
        (image.Node.Rect!.AnchorMin, image.Node.Rect.AnchorMax, image.Node.Rect.Size) = (new(0.5f), new(0.5f), new(200, 100));
        image.Sprite = new() { Size = new(40, 40), Margins = new(margin), Texture = new(40, 40, TextureFormat.Rgba8, pixels) };
        image.alphaHitTestMinimumThreshold = threshold;
        // The points lie in the clear half, in the opaque half and outside. Threshold 0 lets clear
        // pixels be hit too, while 1.1 is more than full alpha, so nothing is hit.
        Assert.Equal((threshold == 0, right, false), (image.Hit(new(500, 960)), image.Hit(new(580, 960)), image.Hit(new(700, 960))));
    }
}
