using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>The system's window library on Linux, for what ours leaves out.</summary>
static unsafe partial class XDisplay
{
    public const string Library = "libX11.so.6";

    /// <summary>The window's own connection; 0 on other systems.</summary>
    public static nint OfWindow() => OperatingSystem.IsLinux() ? GetCurrent() : 0;

    /// <summary>
    /// The library ends a program whose request was refused, such as a letter to another one that has just closed: from now on that is only said.
    /// When the display itself goes, there is time for a last word. The window must be open, since ours has readers of its own until then.
    /// </summary>
    public static void Watch()
    {
        if (!OperatingSystem.IsLinux()) return;
        SetReader(&Read);
        SetLastWord(&Leave);
    }

    [UnmanagedCallersOnly]
    static int Read(nint display, Refusal* refusal)
    {
        Log.Warning($"The display refused request {refusal->Request} with error {refusal->Code}");
        return 0;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct Refusal
    {
        [FieldOffset(32)] public byte Code;
        [FieldOffset(33)] public byte Request;
    }

    [UnmanagedCallersOnly]
    static int Leave(nint display)
    {
        Log.Error("The game ends: the display is gone, as after a logout");
        Preferences.Save();
        return 0;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetCurrent();

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetReader(delegate* unmanaged<nint, Refusal*, int> reader);

    [LibraryImport(Library, EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetLastWord(delegate* unmanaged<nint, int> handler);

    [LibraryImport(Library, EntryPoint = "XOpenDisplay")]
    public static partial nint Open(nint name);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    public static partial nint GetRoot(nint display);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint GetAtom(nint display, string name, int onlyKnown);

    [LibraryImport(Library, EntryPoint = "XGetWindowProperty")]
    public static partial int GetProperty(nint display, nint window, nint property, nint from, nint length, int delete, nint wanted, out nint kind, out int format, out nint count, out nint left, void* values);

    [LibraryImport(Library, EntryPoint = "XFree")]
    public static partial int Delete(void* values);
}
