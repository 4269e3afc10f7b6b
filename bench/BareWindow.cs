using Engine.Backend;

namespace TeeSurge.Bench;

/// <summary>Opens a window, draws one empty picture, saves it and ends: what no start can do without.</summary>
public static class BareWindow
{
    public static void Run()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is null or "") return;
        using var device = new RaylibDevice("Bare", 540, 960);
        (Display.Device, Display.Graphics) = (device, new RaylibGraphics());
        Display.Draw();
        device.Present();
        if (Environment.GetEnvironmentVariable("BARE_PICTURE") is not { } file) return;
        Display.SavePicture(file);
        Thread.Sleep(300); // whoever waits for the picture looks now and then
    }
}
