using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>What plays on a Linux desktop, where it is restarted now and then, or pauses. The sound library would wait for it without end, so it is asked here first.</summary>
static partial class SoundServer
{
    const string cLibrary = "libpulse.so.0";
    static readonly TimeSpan sPatience = TimeSpan.FromSeconds(1);

    /// <summary>Whether there is anybody to ask. Where the home folder can't be written the library complains each time.</summary>
    public static bool IsExpected => Environment.GetEnvironmentVariable("PULSE_SERVER") is { Length: > 0 }
        || Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists(Path.Combine(folder, "pulse", "native"));

    /// <summary>No where there is none; neither yes nor no from one that takes the call and stays silent, as while it starts or pauses.</summary>
    public static bool? Answers()
    {
        const int startsNone = 1, ready = 4;
        if (!NativeLibrary.TryLoad(cLibrary, out _)) return false;
        var loop = NewLoop();
        var context = NewContext(ApiOf(loop), Host.Title);
        try
        {
            if (Connect(context, null, startsNone, 0) < 0) return false;
            for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < sPatience;)
            {
                if (Prepare(loop, 20_000) < 0 || Poll(loop) < 0 || Dispatch(loop) < 0) return false;
                if (StateOf(context) is >= ready and var state) return state == ready;
            }
            return null;
        }
        finally
        {
            Disconnect(context);
            Release(context);
            Free(loop);
        }
    }

    [LibraryImport(cLibrary, EntryPoint = "pa_mainloop_new")]
    private static partial nint NewLoop();

    [LibraryImport(cLibrary, EntryPoint = "pa_mainloop_get_api")]
    private static partial nint ApiOf(nint loop);

    [LibraryImport(cLibrary, EntryPoint = "pa_mainloop_prepare")]
    private static partial int Prepare(nint loop, int microseconds);

    [LibraryImport(cLibrary, EntryPoint = "pa_mainloop_poll")]
    private static partial int Poll(nint loop);

    [LibraryImport(cLibrary, EntryPoint = "pa_mainloop_dispatch")]
    private static partial int Dispatch(nint loop);

    [LibraryImport(cLibrary, EntryPoint = "pa_mainloop_free")]
    private static partial void Free(nint loop);

    [LibraryImport(cLibrary, EntryPoint = "pa_context_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewContext(nint api, string name);

    [LibraryImport(cLibrary, EntryPoint = "pa_context_connect", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Connect(nint context, string? server, int flags, nint spawning);

    [LibraryImport(cLibrary, EntryPoint = "pa_context_get_state")]
    private static partial int StateOf(nint context);

    [LibraryImport(cLibrary, EntryPoint = "pa_context_disconnect")]
    private static partial void Disconnect(nint context);

    [LibraryImport(cLibrary, EntryPoint = "pa_context_unref")]
    private static partial void Release(nint context);
}
