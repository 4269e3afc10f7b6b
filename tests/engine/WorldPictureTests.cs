/*
 * Draws small scenes in the shared test window and checks single pixels of the pictures, from
 * plain meshes to canvases, skies and broken shaders. A test builds nodes, lets TestWindow.Frame
 * or Display.Draw render them, and looks up colours through At, which can ask the camera where a
 * point of the world lies. Loop, Host, Log and Surroundings are static, so the constructor and
 * Dispose reset the loop around each test, and sources and log listeners are removed in finally
 * blocks.
 */
using System.Text;

namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")]
public sealed class WorldPictureTests : IDisposable
{
    const int Width = TestWindow.Width, Height = TestWindow.Height;

    /// <summary>
    /// The test framework makes a new instance for each test, so every one begins with an empty
    /// loop. ThrowErrors lets an error inside the loop fail the test.
    /// </summary>
    public WorldPictureTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        TestWindow.Open();
    }

    public void Dispose()
    {
        Loop.ThrowErrors = false;
        Loop.Reset();
        // The tests that take a quality change this static value, so it goes back to 2 for whoever
        // comes next.
        Host.Quality = 2;
    }

    /// <summary>
    /// The places and colours here are tied to the points that the first test samples; whoever
    /// moves a thing must move its sample too.
    /// </summary>
    static Camera MakeScene()
    {
        var camera = new Node("Main Camera").Add<Camera>();
        camera.Node.Position = new(0, 1.6f, -5);
        camera.Node.LookAt(new(0, 0.6f, 0));
        camera.Background = new(0.55f, 0.8f, 0.95f);
        var sun = new Node("Sun").Add<Light>();
        sun.Color = new(0.72f, 0.65f, 0.48f);
        sun.Node.Forward = new(0.6f, -0.9f, 0.5f);
        Surroundings.Ambient = new(0.42f, 0.51f, 0.6f);

        var ground = new Node("Ground").Add<MeshView>();
        ground.Mesh = Assets.Load<Mesh>("shapes/plane");
        ground.Node.LocalScale = new(40, 1, 40);
        ground.Own.Set("_Color", new Color(0.52f, 0.8f, 0.3f));

        var ball = new Node("Ball").Add<MeshView>();
        ball.Mesh = Assets.Load<Mesh>("shapes/sphere");
        ball.Node.Position = new(-0.4f, 0.5f, 0);
        ball.Own.Set("_Shine", 0.5f);

        var line = new Node("Line").Add<Line>();
        // An arc that runs away from the camera: x goes from -0.4 to 1.34, z from 0 to 11.6, and y
        // rises from 0.5 to 1.7 halfway. The middle, between points 14 and 15, is (0.47, 1.7,
        // 5.8).
        line.Points = [.. Enumerable.Range(0, 30).Select(i => new Vector3(-0.4f + i * 0.06f, 0.5f + MathF.Sin(i / 29f * MathF.PI) * 1.2f, i * 0.4f))];
        line.Width = new((0, 0.12f), (1, 0.3f));
        // The line starts invisible and fades in up to the key at 0.4, so its middle is past the
        // fade.
        line.Colors = new() { Colors = [new(new(1, 0.85f, 0.2f), 0), new(new(1, 0.3f, 0.2f), 1)], Alphas = [new(0, 0), new(3, 0.4f)] };

        var pixels = new byte[32 * 32 * 4];
        for (var i = 0; i < 32 * 32; i++)
        {
            // Distance from the pixel's centre to the middle of the picture. It makes a disc that
            // is opaque up to 14.5, clear from 15.5 on and soft between. Green grows by 7 a row,
            // from 0 in the first to 217 in the last, which tells top from bottom.
            var far = Vector2.Distance(new(i % 32 + 0.5f, i / 32 + 0.5f), new(16));
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (250, (byte)(i / 32 * 7), 60, (byte)Math.Clamp((15.5f - far) * 255, 0, 255));
        }
        var sprite = new Node("Sprite").Add<SpriteView>();
        sprite.Sprite = new() { Texture = new(32, 32, TextureFormat.Rgba8, pixels), Size = new(64) };
        sprite.Node.Position = new(0.9f, 0.5f, 0.2f);
        return camera;
    }

    /// <summary>
    /// Four bytes make a pixel and rows follow each other from the top, so pixel (2, 1) starts at
    /// byte (270 + 2) * 4 = 1088. Alpha is left out.
    /// </summary>
    static Vector3 At(byte[] picture, int x, int y) => new(picture[(y * Width + x) * 4], picture[(y * Width + x) * 4 + 1], picture[(y * Width + x) * 4 + 2]);

    /// <summary>
    /// ToScreen counts in 1080 by 1920 units from the bottom, four to a pixel of this window, while
    /// the picture starts at the top. Screen point (540, 960) becomes (135, 240) and so row 480 - 1
    /// - 240 = 239. A point outside the view would read a wrong pixel or none.
    /// </summary>
    static Vector3 At(byte[] picture, Camera camera, Vector3 point)
    {
        var p = camera.ToScreen(point) / 4;
        return At(picture, (int)p.X, Height - 1 - (int)p.Y);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void AScenesThingsLieWhereTheCameraSaysAndAStillIsTheSame(int quality)
    {
        Host.Quality = quality;
        var camera = MakeScene();
        var live = TestWindow.Frame();
        TestWindow.Save($"world-{quality}");

        // The ball is sampled half a unit before its centre, on the side of the camera, and the
        // ground beside it.
        var (sky, ground, ball) = (At(live, 130, 10), At(live, camera, new(1.2f, 0, -1.5f)), At(live, camera, new(-0.4f, 0.5f, -0.5f)));
        Assert.True(sky.Z > sky.X && ground.Y > ground.X * 1.2f && ground.Y > ground.Z * 1.2f, $"sky {sky}, ground {ground}");
        // The ball got no colour of its own, so red and blue must stay close together.
        Assert.True(ball.X > 150 && MathF.Abs(ball.X - ball.Z) < 40, $"ball {ball}");
        // These lie 0.22 above and below the sprite's centre. Red is 250 in every row, so only
        // green can tell them apart.
        var (upper, lower) = (At(live, camera, new(0.9f, 0.72f, 0.2f)), At(live, camera, new(0.9f, 0.28f, 0.2f)));
        Assert.True(upper.X > 200 && upper.Y < lower.Y - 60, $"sprite {upper}, {lower}: its first row lies on top");

        // The middle of the arc, whose colour lies between yellow and red: much red, little blue.
        var line = At(live, camera, new(0.47f, 1.7f, 5.8f));
        Assert.True(line.X > 200 && line.Z < 120, $"line {line}");

        var still = camera.Capture();
        Assert.Equal((Width, Height), (still.Width, still.Height));
        var copy = still.Read();
        // One step of difference is allowed for rounding; a shift, a flip or a missing thing would
        // show far more.
        for (var i = 0; i < copy.Length; i++) Assert.True(Math.Abs(copy[i] - live[i]) <= 1, $"pixel {i / 4 % Width}, {i / 4 / Width}");
    }

    /// <summary>
    /// Serves texts as if they were files. An unknown name gives null, since FirstOrDefault finds
    /// nothing.
    /// </summary>
    sealed class Files(params (string Name, string Text)[] files) : IAssetSource
    {
        IEnumerable<string> IAssetSource.Files => files.Select(f => f.Name);
        public byte[]? Read(string file) => files.Where(f => f.Name == file).Select(f => Encoding.UTF8.GetBytes(f.Text)).FirstOrDefault();
    }

    [Fact]
    public void ABrokenShaderNamesFileAndLineAndAPlainOneStandsIn()
    {
        List<string> lines = [];
        void Take(LogLevel level, string text) => lines.Add(text);
        var source = new Files(
            ("shaders/half_sound.glsl", "#include \"broken_part\"\n#vertex\nlayout(location=0) in vec3 p;\nvoid main() { gl_Position = vec4(p, 1.0); }\n#fragment\nout vec4 c;\nvoid main() { c = vec4(part()); }\n"),
            ("shaders/broken_part.glsl", "// one\nfloat part() {\n  return missing;\n}\n"),
            ("shaders/broken.glsl", "#vertex\nvoid main() { gl_Position = vec4(0.0); }\n#include \"half_sound\"\n#fragment\nout vec4 c;\nvoid main() {\n  c = wrong;\n}\n"));
        Assets.AddSource(source);
        Log.Written += Take;
        try
        {
            var camera = MakeScene();
            foreach (var name in (string[])["half_sound", "broken"])
            {
                lines.Clear();
                camera.Node.Root.Active = true;
                Node.Find("Ball")!.Get<MeshView>()!.Shared = [new(name)];
                var picture = TestWindow.Frame();
                Assert.Contains(lines, l => l.Contains(name == "broken" ? "shaders/broken.glsl line 7" : "shaders/broken_part.glsl line 3"));
                var ball = At(picture, camera, new(-0.4f, 0.5f, -0.5f));
                Assert.True(ball.X > 200 && ball.Y < 60 && ball.Z > 200, $"ball {ball}");
                lines.Clear();
                TestWindow.Frame();
                Assert.Empty(lines); // told once
            }
        }
        finally
        {
            // The log outlives the test, so a listener left behind would go on collecting lines
            // from later ones.
            Log.Written -= Take;
            Assets.RemoveSource(source);
        }
    }

    [Fact]
    public void LargeMeshesOwnFormatsAndManyPosesAreDrawn()
    {
        // Passes the vertex colour through unlit, so that pixels can be compared with plain
        // numbers. Locations 0 and 5 must match the layouts given to SetVertices below, and
        // without culling the winding of the triangles doesn't matter.
        var source = new Files(("shaders/flat_test.glsl", """
            #state cull=none
            #vertex
            layout(location=0) in vec3 position;
            layout(location=5) in vec4 tint;
            out vec4 passed;
            void main() { passed = tint; gl_Position = toClip*(toWorld*vec4(position, 1.0)); }
            #fragment
            in vec4 passed;
            out vec4 color;
            void main() { color = passed; }
            """));
        Assets.AddSource(source);
        try
        {
            // The view is 20 units high on 480 rows, so a unit takes 24 pixels and the samples
            // below keep a few pixels away from edges.
            var camera = new Node("Main Camera").Add<Camera>();
            (camera.Orthographic, camera.HalfHeight) = (true, 10);
            // 70,000 vertices: more than 16-bit indices reach; only the last ones are used.
            var vertices = new (Vector3 Position, ByteColor Color)[70000];
            // The corners of a unit square in the order (0, 0), (1, 0), (0, 1), (1, 1). The other
            // vertices stay zero; an index cut to 16 bits would land among them, as 69996 would
            // become 4460, and nothing would show.
            for (var i = 0; i < 4; i++) vertices[69996 + i] = (new(i % 2, i / 2, 5), new(0, 200, 0, 255));
            var large = new Mesh();
            // A vertex has 16 bytes: three floats for location 0 at offset 0, then four colour
            // bytes for location 5 at offset 12, which reach the shader as 0 to 1.
            large.SetVertices<(Vector3, ByteColor)>(vertices, [new(0, 3, 0), new(5, 4, 12, true)]);
            // The upper left half of the square; the second part holds the lower right half.
            large.SetTriangles([69996, 69998, 69999]);
            large.SetTriangles([69996, 69999, 69997], 1);
            var small = new Mesh();
            small.SetVertices<(Vector3, ByteColor)>([(new(0, 0, 5), new(200, 0, 0, 255)), (new(0, 2, 5), new(200, 0, 0, 255)), (new(2, 0, 5), new(200, 0, 0, 255))], [new(0, 3, 0), new(5, 4, 12, true)]);
            small.SetTriangles([0, 1, 2]);
            var material = new Material("flat_test");
            Loop.Advance(0.02f);
            // Without a part given, both halves are drawn, here as a square from 0 to 2.
            Draw.Mesh(large, material, Matrix4x4.CreateScale(2, 2, 1), 0);
            // Only part 1: the sample at (-3.2, 5.2) falls into the lower right half, while (-3.8,
            // 5.8) lies in the missing one and stays black.
            Draw.Mesh(large, material, Matrix4x4.CreateTranslation(-4, 5, 0), 0, null, 1);
            Draw.Instances(small, material, [Matrix4x4.CreateTranslation(-4, 0, 0), Matrix4x4.CreateTranslation(2, -6, 0)], 0);
            Display.Draw();
            var picture = Display.Read();
            foreach (var (x, y, wanted) in ((float, float, Vector3)[])[
                (0.5f, 1.5f, new(0, 200, 0)), (1.5f, 0.5f, new(0, 200, 0)), (-3.2f, 5.2f, new(0, 200, 0)), (-3.8f, 5.8f, default),
                (-3.5f, 0.5f, new(200, 0, 0)), (2.5f, -5.5f, new(200, 0, 0)), (-0.5f, 0.5f, default)])
                Assert.True(Vector3.Distance(wanted, At(picture, camera, new(x, y, 5))) < 12, $"{x}, {y}: {At(picture, camera, new(x, y, 5))}");
            // Nothing was handed to Draw since the last picture, so red and green must be gone
            // from every pixel.
            Display.Draw();
            Assert.All(Display.Read().Chunk(4), p => Assert.Equal(0, p[0] + p[1])); // for one frame only
        }
        finally
        {
            Assets.RemoveSource(source);
        }
    }

    [Fact]
    public void ShapesBelowACanvasAreDrawnAtTheirPlaceByItAlone()
    {
        // A layer mask of 0 keeps this camera from drawing any layer by itself; what it shows
        // comes from the canvas. Its greater depth puts it over the main camera's blue.
        var camera = new Node("UI Camera") { Tag = "UICam" }.Add<Camera>();
        (camera.Orthographic, camera.Layers) = (true, 0);
        new Node("Main Camera").Add<Camera>().Background = new(0, 0, 1);
        camera.Depth = 1;
        var canvas = new Node("Canvas").Add<Canvas>();
        Picture Sheet(string name, Color color, float width)
        {
            var sheet = new Node(name, canvas.Node).Add<Picture>();
            sheet.Color = color;
            var rect = sheet.Node.Rect!;
            (rect.AnchorMin, rect.AnchorMax, rect.Size) = (new(0.5f), new(0.5f), new(width, 400));
            return sheet;
        }
        // The order of creation counts: the sheet Under, then the ball, then Over. The ball is
        // moved forward in z, yet the later sheet must still cover it.
        Sheet("Under", new(0, 0.5f, 0), 800);
        var ball = new Node("Ball", canvas.Node).Add<MeshView>();
        ball.Mesh = Assets.Load<Mesh>("shapes/sphere");
        ball.Node.LocalScale = new(400);
        ball.Node.LocalPosition = new(0, 0, -280);
        Sheet("Over", new(0.5f, 0, 0), 100);
        var picture = TestWindow.Frame();
        TestWindow.Save("canvas-ball");
        // Going from the left to the middle, the samples meet the wide green sheet, the ball
        // beside the narrow sheet, and the narrow red sheet.
        Vector3 under = At(picture, Width / 2 - 90, Height / 2), white = At(picture, Width / 2 - 30, Height / 2 - 10), over = At(picture, Width / 2, Height / 2);
        Assert.True(under.Y > 100 && under.X < 20, $"under {under}");
        Assert.True(white.X > 120 && MathF.Abs(white.X - white.Y) < 20, $"ball {white}");
        Assert.True(over.X > 100 && over.Y < 20, $"over {over}");
    }

    [Fact]
    public void SteadyFramesAllocateNothing()
    {
        MakeScene();
        (new Node("UI Camera") { Tag = "UICam" }.Add<Camera>().Orthographic, Surroundings.Fog) = (true, Color.White);
        var canvas = new Node("Canvas").Add<Canvas>();
        new Node("Text", canvas.Node).Add<Text>().Value = "Steady";
        var ball = new Node("Ball", canvas.Node).Add<MeshView>();
        ball.Mesh = Assets.Load<Mesh>("shapes/sphere");
        ball.Node.LocalScale = new(200);
        var quad = Assets.Load<Mesh>("shapes/quad")!;
        var material = new Material("lit");
        void DrawMore(Camera camera) => Draw.Mesh(quad, material, Matrix4x4.Identity, 0, camera);
        Camera.BeforeDraw += DrawMore;
        // The first frames may compile code, fill caches and let buffers grow, so they run before
        // counting starts.
        for (var i = 0; i < 60; i++) Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++) Frame();
        // Whole bytes per frame: fewer than 800 over the 50 frames pass. Only this thread is
        // counted.
        var each = (GC.GetAllocatedBytesForCurrentThread() - before) / 50;
        Camera.BeforeDraw -= DrawMore;
        Assert.True(each < 16, $"{each} bytes a frame");

        // TestWindow.Frame won't do here, since the picture it returns would itself be counted,
        // 270 * 480 * 4 = 518,400 bytes each time.
        static void Frame()
        {
            Loop.Advance(0.02f);
            Display.Draw();
            Loop.Finish();
        }
    }

    /// <summary>Red grows to the right and green upwards, over the whole view, behind everything; blue where the camera looks ahead.</summary>
    const string cSky = """
        #state depth=read
        #vertex
        layout(location=0) in vec2 corner;
        out vec2 at;
        void main() { at = corner; gl_Position = vec4(corner*2.0 - 1.0, 0.999999, 1.0); }
        #fragment
        uniform mat4 fromClip;
        uniform vec3 eye;
        in vec2 at;
        out vec4 color;
        void main() {
          vec4 far = fromClip*vec4(at*2.0 - 1.0, 1.0, 1.0);
          vec3 towards = normalize(far.xyz/far.w - eye);
          color = vec4(at*0.8, step(0.99, towards.z), 1.0);
        }
        """;

    [Fact]
    public void TheSkyLiesBehindAndPicturesOfOtherCamerasStandUpright()
    {
        var source = new Files(("shaders/sky_test.glsl", cSky));
        Assets.AddSource(source);
        try
        {
            var main = new Node("Main Camera").Add<Camera>();
            Surroundings.Sky = new("sky_test");
            main.Target = new(90, 160);
            TestWindow.Frame();
            var seen = main.Target.Read();
            // Upper right against lower left. Red should be near 158 against 45 and green near 178
            // against 25, so a picture that is mirrored or upside down fails.
            var (upper, lower) = (Pixel(70, 20), Pixel(20, 140));
            Assert.True(upper.X > lower.X + 80 && upper.Y > lower.Y + 80, $"{upper}, {lower}: the first row lies on top");
            // The shader gives blue only where the direction is nearly straight ahead, so this
            // fails if fromClip or eye are wrong.
            Assert.True(Pixel(45, 80).Z > 200 && lower.Z < 50, $"{Pixel(45, 80)}, {lower}");

            // The same picture on a plane before another camera, and no sky for that one.
            var panel = new Node("Panel") { Layer = 3 }.Add<MeshView>();
            panel.Mesh = Assets.Load<Mesh>("shapes/quad");
            panel.Shared = [new("sprite")];
            panel.Own.Set("_MainTex", main.Target);
            panel.Node.Position = new(0, 0, 5);
            panel.Node.LocalScale = new(4);
            // The mask leaves only layer 0, so the main camera doesn't draw the panel in layer 3,
            // which shows that camera's own target.
            main.Layers = 1;
            var second = new Node("Second").Add<Camera>();
            (second.Orthographic, second.HalfHeight) = (true, 5);
            // Fog that starts this far off can't tint the panel, which lies at 5.
            Surroundings.FogStart = 1000;
            var picture = TestWindow.Frame();
            TestWindow.Save("panel");
            // The panel reaches from -2 to 2, so both points lie well inside it.
            Vector3 topRight = At(picture, second, new(1.6f, 1.6f, 5)), bottomLeft = At(picture, second, new(-1.6f, -1.6f, 5));
            Assert.True(topRight.X > bottomLeft.X + 80 && topRight.Y > bottomLeft.Y + 80, $"{topRight}, {bottomLeft}");
            // The corner lies outside the panel and must be black; the sky would have left green
            // there.
            Assert.Equal(default, At(picture, 5, 5));

            Vector3 Pixel(int x, int y) => new(seen[(y * 90 + x) * 4], seen[(y * 90 + x) * 4 + 1], seen[(y * 90 + x) * 4 + 2]);
        }
        finally
        {
            Assets.RemoveSource(source);
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void AllShadersOfTheGameCompile(int quality)
    {
        Host.Quality = quality;
        List<string> errors = [];
        // Takes lines of every level, so a mere warning from a shader fails the test too.
        void Take(LogLevel level, string text) => errors.Add(text);
        var count = 0;
        Log.Written += Take;
        try
        {
            foreach (var file in Assets.List("shaders/"))
            {
                if (file.Contains("/include/") || !Encoding.UTF8.GetString(Assets.Bytes(file)!).Contains("#vertex")) continue; // only included by others
                // Cuts the folder and the ending off, so "shaders/lit.glsl" is asked for as "lit".
                Shader.Get(file["shaders/".Length..^".glsl".Length]).Program(Display.Graphics!, false);
                count++;
            }
        }
        finally
        {
            Log.Written -= Take;
        }
        Assert.Empty(errors);
        // Without this, an empty list of files would pass as free of errors.
        Assert.True(count > 5);
    }
}
