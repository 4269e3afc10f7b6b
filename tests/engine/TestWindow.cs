using Engine.Backend;

namespace TeeSurge.Tests;

/// <summary>One small window for all tests that need to draw: what lies on the graphics card doesn't outlive its window.</summary>
static class TestWindow
{
    static RaylibDevice? sDevice;

    public static void Open()
    {
        if (sDevice == null)
        {
            sDevice = new("Tests", 270, 480);
            Display.Device = sDevice;
            Display.Graphics = new RaylibGraphics();
            Assets.AddSource(new FolderSource(Path.Combine(Root, "assets")));
        }
        Shader.ForgetAll();
    }

    /// <summary>The folder of the whole repository.</summary>
    public static string Root
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Directory.Build.props"))) folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    /// <summary>A frame as the running game has it; gives its picture as RGBA, top row first.</summary>
    public static byte[] Frame(float seconds = 0.02f)
    {
        Loop.Advance(seconds);
        Display.Draw();
        Loop.Finish();
        return Display.Read();
    }
}
