using System.Diagnostics;
using Engine.Backend;

namespace TeeSurge.Tests;

/// <summary>
/// One small window inside the test process, for tests that look at pixels. It lies on a screen that nobody sees, unless somebody wants to watch:
/// on a desktop some window managers give each window the size that they like.
/// It stays open, since what lies on the graphics card doesn't outlive its window. Tests that use it carry [Trait("Category", "Window")].
/// </summary>
static class TestWindow
{
    public const int Width = 270, Height = 480;
    public const string Title = "Tests";
    static RaylibDevice? sDevice;

    public static RaylibDevice Open()
    {
        if (sDevice != null) return sDevice;
        var isWatched = Environment.GetEnvironmentVariable("WATCH_TESTS") != null && Environment.GetEnvironmentVariable("DISPLAY") is not (null or "");
        if (OperatingSystem.IsLinux() && !isWatched) MakeScreen();
        sDevice = new(Title, Width, Height);
        Display.Device = sDevice;
        Display.Graphics = new RaylibGraphics();
        Assets.AddSource(new ShaderSource(new(Path.Combine(Repository.Top, "assets"))));
        Shader.ForgetAll();
        return sDevice;
    }

    /// <summary>No more than that, since it stays when the tests that follow bring their own layouts.</summary>
    sealed class ShaderSource(FolderSource assets) : IAssetSource
    {
        public IEnumerable<string> Files => assets.Files.Where(f => f.StartsWith("shaders/"));
        public byte[]? Read(string file) => assets.Read(file);
    }

    static void MakeScreen()
    {
        // It ends by itself once our window is gone.
        var server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x1280x24 -nolisten tcp -terminate") { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var number = server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start: " + server.StandardError.ReadToEnd());
        NativeEnvironment.Set("DISPLAY", ":" + number);
        NativeEnvironment.Set("LP_NUM_THREADS", "0"); // tools/screenless.sh tells why
    }

    /// <summary>A frame as the running game has it; gives its picture as RGBA, top row first.</summary>
    public static byte[] Frame(float seconds = 0.02f)
    {
        Loop.Advance(seconds);
        Display.Draw();
        Loop.Finish();
        return Display.Read();
    }

    /// <summary>Keeps the last picture for a person to look at.</summary>
    public static void Save(string name) => Display.SavePicture(Path.Combine(Repository.Top, "out", "tests", name + ".png"));
}
