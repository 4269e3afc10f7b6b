using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>On Linux the display's library ends a program whose request was refused, such as a letter to another one that has just closed.</summary>
static unsafe partial class DisplayErrors
{
    /// <summary>The window must be open: its library sets a reader of its own meanwhile.</summary>
    public static void Survive()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetReader(&Read);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Info($"What the display refuses ends the game: {e.Message.Split('\n')[0]}");
        }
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

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetReader(delegate* unmanaged<nint, Refusal*, int> reader);
}
