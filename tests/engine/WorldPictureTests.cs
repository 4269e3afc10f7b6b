namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")]
public sealed class WorldPictureTests : IDisposable
{
    const int Width = TestWindow.Width, Height = TestWindow.Height;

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
        Host.Quality = 2;
    }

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
        line.Points = [.. Enumerable.Range(0, 30).Select(i => new Vector3(-0.4f + i * 0.06f, 0.5f + MathF.Sin(i / 29f * MathF.PI) * 1.2f, i * 0.4f))];
        line.Width = new((0, 0.12f), (1, 0.3f));
        line.Colors = new() { Colors = [new(new(1, 0.85f, 0.2f), 0), new(new(1, 0.3f, 0.2f), 1)], Alphas = [new(0, 0), new(3, 0.4f)] };

        var pixels = new byte[32 * 32 * 4];
        for (var i = 0; i < 32 * 32; i++)
        {
            var far = Vector2.Distance(new(i % 32 + 0.5f, i / 32 + 0.5f), new(16));
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (250, (byte)(i / 32 * 7), 60, (byte)Math.Clamp((15.5f - far) * 255, 0, 255));
        }
        var sprite = new Node("Sprite").Add<SpriteView>();
        sprite.Sprite = new() { Texture = new(32, 32, TextureFormat.Rgba8, pixels), Size = new(64) };
        sprite.Node.Position = new(0.9f, 0.5f, 0.2f);
        return camera;
    }

    static Vector3 At(byte[] picture, int x, int y) => new(picture[(y * Width + x) * 4], picture[(y * Width + x) * 4 + 1], picture[(y * Width + x) * 4 + 2]);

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

        var (sky, ground, ball) = (At(live, 130, 10), At(live, camera, new(1.2f, 0, -1.5f)), At(live, camera, new(-0.4f, 0.5f, -0.5f)));
        Assert.True(sky.Z > sky.X && ground.Y > ground.X * 1.2f && ground.Y > ground.Z * 1.2f, $"sky {sky}, ground {ground}");
        Assert.True(ball.X > 150 && MathF.Abs(ball.X - ball.Z) < 40, $"ball {ball}");
        var (upper, lower) = (At(live, camera, new(0.9f, 0.72f, 0.2f)), At(live, camera, new(0.9f, 0.28f, 0.2f)));
        Assert.True(upper.X > 200 && upper.Y < lower.Y - 60, $"sprite {upper}, {lower}: its first row lies on top");

        var line = At(live, camera, new(0.47f, 1.7f, 5.8f));
        Assert.True(line.X > 200 && line.Z < 120, $"line {line}");

        var still = camera.Capture();
        Assert.Equal((Width, Height), (still.Width, still.Height));
        var copy = still.Read();
        for (var i = 0; i < copy.Length; i++) Assert.True(Math.Abs(copy[i] - live[i]) <= 1, $"pixel {i / 4 % Width}, {i / 4 / Width}");
    }
}
