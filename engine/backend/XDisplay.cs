using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>The system's window library on Linux, for what ours leaves out.</summary>
static unsafe partial class XDisplay
{
    const string cLibrary = "libX11.so.6";

    /// <summary>When the display goes, the system's library ends the program: there is only time for a last word.</summary>
    public static void WatchEnd()
    {
        if (OperatingSystem.IsLinux()) SetLastWord(&Leave);
    }

    [UnmanagedCallersOnly]
    static int Leave(nint display)
    {
        Log.Error("The game ends: the display is gone, as after a logout");
        Preferences.Save();
        return 0;
    }

    [LibraryImport(cLibrary, EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetLastWord(delegate* unmanaged<nint, int> handler);

    [LibraryImport(cLibrary, EntryPoint = "XOpenDisplay")]
    public static partial nint Open(nint name);

    [LibraryImport(cLibrary, EntryPoint = "XDefaultRootWindow")]
    public static partial nint GetRoot(nint display);

    [LibraryImport(cLibrary, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint GetAtom(nint display, string name, int onlyKnown);

    [LibraryImport(cLibrary, EntryPoint = "XGetWindowProperty")]
    public static partial int GetProperty(nint display, nint window, nint property, nint from, nint length, int delete, nint wanted, out nint kind, out int format, out nint count, out nint left, void* values);

    [LibraryImport(cLibrary, EntryPoint = "XFree")]
    public static partial int Delete(void* values);
}
