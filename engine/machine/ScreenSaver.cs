using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Whoever reads a slope or waits for his turn moves no mouse, and the screen mustn't go dark meanwhile.</summary>
static partial class ScreenSaver
{
    const uint cStays = 0x80000000, cSystem = 1, cScreen = 2;
    static nint sDisplay;

    /// <summary>Until the game ends; where the system has no such call nothing happens.</summary>
    public static void Prevent()
    {
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(cStays | cSystem | cScreen);
        else if (OperatingSystem.IsLinux() && sDisplay == 0) Suspend();
    }

    /// <summary>It lasts as long as the connection, which therefore stays open.</summary>
    static void Suspend()
    {
        try
        {
            sDisplay = Backend.XDisplay.Open(0);
            if (sDisplay == 0) return;
            XScreenSaverSuspend(sDisplay, 1);
            XFlush(sDisplay);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Info($"The screen may fall asleep: {e.Message.Split('\n')[0]}");
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport(Backend.XDisplay.Library)]
    private static partial int XFlush(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int suspend);
}
