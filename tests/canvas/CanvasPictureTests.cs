/*
 * Draws canvases in a real window and checks the colours of single points. The constructor clears
 * the loop, opens the window and makes a root canvas; a test hangs images below it, takes a
 * picture with TestWindow.Frame and reads it through At. The loop and the display are static and
 * shared with other tests, which is why these belong to the Loop collection and put back what they
 * change.
 */
namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")]
public sealed class CanvasPictureTests : IDisposable
{
    readonly Node mRoot;

    public CanvasPictureTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        TestWindow.Open();
        mRoot = new Node("Canvas");
        mRoot.Add<Canvas>();
    }

    public void Dispose()
    {
        // The switch is static and would stay on for the tests that follow.
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    /// <summary>
    /// Both anchors lie in the middle of the parent, so x and y count from there, with y upwards.
    /// An image made later lies over its earlier siblings.
    /// </summary>
    static Image Make(Node parent, Color color, float width, float height, float x = 0, float y = 0)
    {
        var image = new Node("Image", parent).Add<Image>();
        var rect = image.Node.Rect!;
        rect.AnchorMin = rect.AnchorMax = new(0.5f);
        (rect.Size, rect.Position, image.Color) = (new(width, height), new(x, y), color);
        return image;
    }

    /// <summary>The colour at a point of the canvas.</summary>
    static Color At(byte[] picture, float x, float y)
    {
        // The canvas has 1080 by 1920 units with zero in its middle; the picture has a pixel for
        // every four units and begins at the top. The point 0, 0 is column 135 of row 240.
        var place = ((int)((960 - y) / 4) * TestWindow.Width + (int)((540 + x) / 4)) * 4;
        return new ByteColor(picture[place], picture[place + 1], picture[place + 2], 255);
    }

    /// <summary>
    /// Allows about 7 of 255 steps in one channel, for rounding and blending.
    /// </summary>
    static void Same(Color wanted, Color found) => Assert.True((wanted.Vector - found.Vector).Length() < 0.03f, $"{found} in place of {wanted}");

    static Sprite Disc()
    {
        var pixels = new byte[64 * 64 * 4];
        // Only alpha is set, so the disc is black. The white that is expected within it shows that
        // a mask's own image isn't drawn.
        for (var i = 0; i < 64 * 64; i++) pixels[i * 4 + 3] = Vector2.Distance(new(i % 64 + 0.5f, i / 64 + 0.5f), new(32)) < 32 ? (byte)255 : (byte)0;
        return new() { Texture = new(64, 64, TextureFormat.Rgba8, pixels), Size = new(64) };
    }

    [Fact]
    public void MasksAndClipsCutWhatIsBelow()
    {
        var red = new Color(1, 0, 0);
        Make(mRoot, Color.White, 1080, 1920);
        var outer = Make(mRoot, Color.White, 400, 400);
        outer.Sprite = Disc();
        outer.Node.Add<Mask>();
        // Two discs of radius 200, the second 200 further right, overlap from x = 0 to 200, and
        // red may show only there.
        var inner = Make(outer.Node, Color.White, 400, 400, 200);
        inner.Sprite = Disc();
        inner.Node.Add<Mask>();
        Make(inner.Node, red, 1000, 1000);
        // The clip spans x from -100 to 100 and y from 550 to 650; the points below lie just
        // inside and just outside.
        var clip = Make(mRoot, Color.Clear, 200, 100, 0, 600);
        clip.Node.Add<ClipArea>();
        var clipped = Make(clip.Node, new(0, 0, 1), 1000, 1000);

        var picture = TestWindow.Frame();
        TestWindow.Save("canvas_masks");
        Same(red, At(picture, 100, 0)); // in both discs
        Same(Color.White, At(picture, -100, 0)); // only in the outer one
        Same(Color.White, At(picture, 300, 0)); // only in the inner one
        Same(new(0, 0, 1), At(picture, 90, 640));
        Same(Color.White, At(picture, 110, 600));
        Same(Color.White, At(picture, 0, 540));

        // What moves takes its mask along; what comes between stays in order.
        outer.Node.Rect!.Position = new(-100, 0);
        clipped.Color = new(0, 1, 0);
        picture = TestWindow.Frame();
        // The inner disc went along as a child, so the overlap now runs from -100 to 100, and 130
        // lies in the inner disc alone.
        Same(red, At(picture, 0, 0));
        Same(Color.White, At(picture, 130, 0));
        Same(new(0, 1, 0), At(picture, 0, 600));
    }

    [Fact]
    public void ShapesLieAtTheirPlaceInTheTree()
    {
        Make(mRoot, new(0, 0, 1), 1080, 1920);
        var ball = new Node("Ball", mRoot);
        ball.Add<Rect>();
        ball.LocalScale = new(400, 400, 400);
        // The ball leaves the plane of the images, yet the green bar, which comes later in the
        // tree, must still cover it.
        ball.LocalPosition = new(0, 0, -280);
        ball.Add<MeshView>().Mesh = Assets.Load<Mesh>("shapes/sphere");
        Make(mRoot, new(0, 1, 0), 1080, 100);
        var picture = TestWindow.Frame();
        TestWindow.Save("canvas_shape");
        Same(new(0, 1, 0), At(picture, 0, 0));
        Same(new(0, 0, 1), At(picture, 0, 300));
        // Above the bar, which ends at y = 50, the ball shows: bright in red and green, unlike
        // both the blue ground and the bar.
        Assert.True(At(picture, -40, 100) is { R: > 0.5f, G: > 0.5f });
    }

    [Fact]
    public void AllShadersOfGraphicsCompile()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Repository.Top, "assets", "shaders"), "canvas*.glsl"))
            Assert.True(Shader.Get(Path.GetFileNameWithoutExtension(file)).Program(Display.Graphics!, false).CanvasPlaces[0] >= 0, file);
    }

    [Fact]
    public void TinyWindowsAndGrayMaterialsWork()
    {
        var image = Make(mRoot, new(1, 0, 0), 1080, 1920);
        image.Material = new("canvas_gray");
        image.Material.Set("_DesaturateValue", 1f);
        var picture = TestWindow.Frame();
        // Pure red counts for about .3 of the brightness, so it turns to that gray.
        Same(new(0.3f, 0.3f, 0.3f), At(picture, 0, 0));
        // The device is static, so it is put back even if the frame fails; later tests draw to the
        // real one.
        var device = Display.Device;
        Display.Device = new TinyDevice();
        try { Assert.NotEmpty(TestWindow.Frame()); }
        finally { Display.Device = device; }
    }

    /// <summary>
    /// A window of a single pixel that has no input and shows nothing.
    /// </summary>
    sealed class TinyDevice : IDevice
    {
        public int Width => 1;
        public int Height => 1;
        public bool Focused => true;
        public bool CloseWanted => false;
        public Vector2 Mouse => default;
        public float Wheel => 0;
        public bool Button(int button) => false;
        public bool Key(Key key) => false;
        public int NextCharacter() => 0;
        public int TouchCount => 0;
        public (int Id, Vector2 Position) Touch(int index) => default;
        public string Clipboard { get; set; } = "";
        public void Present() { }
        public void SetTitle(string title) { }
    }
}
