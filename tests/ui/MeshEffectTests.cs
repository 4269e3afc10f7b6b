/*
 * Checks what the mesh effects make of a plain white square: the copies they lay behind it and the
 * gradients they run across it. Build puts an image with one effect on a canvas, sets the effect
 * up and steps the loop so that the mesh is made. Copies then reads a mesh in groups of six
 * vertices, one group for each copy. The loop is shared and therefore reset before and after each
 * test.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class MeshEffectTests : IDisposable
{
    public MeshEffectTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    /// <summary>A white square of 100 x 100.</summary>
    static CanvasMesh Build<T>(Action<T> change) where T : MeshEffect, new()
    {
        var image = new Node("Image", new Node("Canvas").Add<Canvas>().Node).Add<Image>();
        (image.Node.Rect!.AnchorMin, image.Node.Rect.AnchorMax, image.Node.Rect.Size) = (new(0.5f), new(0.5f), new(100));
        change(image.Node.Add<T>());
        // The effect's fields are set directly, so the image has to be marked before the step for
        // the mesh to be built with them.
        image.MarkChanged();
        Loop.Step(0.01f);
        return image.Mesh;
    }

    /// <summary>Colour and shift of each copy, the lowest first.</summary>
    static List<(ByteColor, float, float)> Copies(CanvasMesh mesh) =>
        [.. Enumerable.Range(0, mesh.Count / 6).Select(i => (mesh[i * 6].Color, mesh[i * 6].Position.X + 50, mesh[i * 6].Position.Y + 50))];

    /// <summary>
    /// Kept as bytes, as in the mesh, so that colours compare exactly.
    /// </summary>
    static readonly ByteColor sWhite = Color.White, sGreen = new Color(0, 1, 0), sBlue = new Color(0, 0, 1), sBlack = Color.Black;

    [Fact]
    public void CopiesLieBehindTheGraphic()
    {
        // Shifts are measured at the first vertex, which lies at (-50, -50) in the plain square. A
        // shadow distance of (5, 5) goes right and down, to (5, -5), and the outline's 2 is added
        // for the next copy: (7, -7). The graphic itself comes last and so lies on top.
        var soft = Copies(Build<VQTextEffect>(e => (e.useOutLine, e.useShadow, e.useADVShadow, e.m_OutlineDist, e.m_ShadowDist) = (true, true, true, new(2, 2), new(5, 5))));
        Assert.Equal(18, soft.Count);
        Assert.Equal([(sBlue, 5, -5), (sBlue, 7, -7)], soft[..2]);
        Assert.Equal([(sGreen, 2, 2), (sGreen, 2, -2)], soft[9..11]);
        Assert.Equal((sWhite, 0, 0), soft[^1]);
        // Counts vertices, not copies. The 4 are those of the untouched square, so useShadow alone
        // adds nothing here.
        Assert.Equal(4, Build<VQTextEffect>(e => e.useShadow = true).Count);

        // The distance is cut off at 600: 1000 ends as -600, while 3 stays as it is.
        Assert.Equal([(sBlack, 3, -600), (sWhite, 0, 0)], Copies(Build<UITextEffect>(e => (e.useShadow, e.shadowDistance) = (true, new(3, 1000)))));
        Assert.Equal(9, Copies(Build<UIEffect>(e => (e.useOutLine, e.useComplex) = (true, true))).Count);
        UITextEffect? made = null;
        // The effect is kept in made, because the build is also expected to change its own
        // outlineColor to transparent, not just the copy.
        Assert.Equal(0, Copies(Build<UITextEffect>(e => (made, e.useOutLine, e.useMatGradient) = (e, true, true)))[0].Item1.A);
        Assert.Equal(0, made!.outlineColor.A);
    }

    [Fact]
    public void GradientsRunFromTheLowestToTheHighestVertex()
    {
        // Vertices on the same edge share a colour. Here 1 and 2 have the bright end; at 90
        // degrees below it is 0 and 1, as the run has turned by a quarter. Both ends reach the
        // full 0 and 255.
        var mesh = Build<Gradient2_check1>(_ => { });
        Assert.Equal([0, 255, 255, 0], Enumerable.Range(0, 4).Select(i => (int)mesh[i].Color.R));
        mesh = Build<UIEffect>(e => (e.useGradient, e.gradientMod, e.gradientAngle) = (true, ADVImage.GradientMode.Global, 90));
        Assert.Equal([255, 255, 0, 0], Enumerable.Range(0, 4).Select(i => (int)mesh[i].Color.R));
    }
}
