using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Engine;

public enum NetworkKind { None, Mobile, Local }

/// <summary>Facts about the machine and the program.</summary>
public static partial class Host
{
    /// <summary>What the window is called, and whatever else speaks for the game.</summary>
    public static string Title { get; private set; } = "";
    /// <summary>Of the game, its server and its content alike.</summary>
    public static string Version { get; set; } = typeof(Host).Assembly.GetName().Version!.ToString(3);
    public static string Platform => "Android";

    /// <summary>The machine's language, by its English name.</summary>
    public static string Language { get; set; } = SystemLanguage.Find();

    /// <summary>Made once for each data folder.</summary>
    public static string DeviceId { get; set; } = "";
    public static string GraphicsApi { get; internal set; } = "OpenGL ES 3.2";
    public static int Cores => Math.Max(8, Environment.ProcessorCount);
    public static int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    const int cLargeGaps = 32 << 20;

    /// <summary>
    /// Lets the collector sort what was just loaded, so that it passes it over while the game is played. It stops everything
    /// for some hundredths of a second: call it while nothing is seen to move.
    /// </summary>
    public static void TidyMemory()
    {
        GC.Collect(1);
        GC.Collect();
        // Loading leaves large gaps, which nothing fills again.
        if (GC.GetGCMemoryInfo(GCKind.FullBlocking).FragmentedBytes >= cLargeGaps)
        {
            GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
        }
        if (OperatingSystem.IsLinux()) Trim();
        var memory = GC.GetGCMemoryInfo(GCKind.Any);
        Log.Info($"Memory is tidy: {memory.HeapSizeBytes >> 20} MB of objects in {memory.TotalCommittedBytes >> 20} MB, the game has {Environment.WorkingSet >> 20} MB");
    }

    /// <summary>The collector stops everything after each six megabytes or so by itself; a page makes one to five.</summary>
    const long cMuch = 1 << 20;
    static long sSorted;

    /// <summary>
    /// Lets the collector sort what the last pages left, so that it doesn't while the next one opens. Call it while a page rests:
    /// it takes some milliseconds, or none if there is little to sort.
    /// </summary>
    public static void SortMemory()
    {
        if (GC.GetTotalAllocatedBytes() - sSorted < cMuch) return;
        GC.Collect(1);
        sSorted = GC.GetTotalAllocatedBytes();
    }

    /// <summary>Native libraries free much after loading, which this one keeps for them.</summary>
    static void Trim()
    {
        try
        {
            TrimHeap(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Not every Linux has this one.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nint left);

    /// <summary>Whether there is a window; the loop also runs without one.</summary>
    public static bool IsSeen => Display.Graphics != null;
    /// <summary>The window was put away; the game runs on, slowly.</summary>
    public static bool IsMinimized => Display.Device is { Minimized: true };

    /// <summary>Off: frames are only drawn for pictures that are saved, which is much faster.</summary>
    public static bool DrawsFrames { get; set; } = true;

    /// <summary>0 to 2; shaders take it as a definition.</summary>
    public static int Quality { get; set; } = 2;

    /// <summary>The virtual screen, whatever the window's size.</summary>
    public static Vector2 Screen => new(1080, 1920);
    public static float Dpi => 400;
    public static Area SafeArea => new(0, 0, 1080, 1920);
    public static NetworkKind Network => NetworkKind.Local;

    /// <summary>Where preferences and caches lie.</summary>
    public static string DataFolder { get; internal set; } = "";

    /// <summary>The screen stays on until the game ends.</summary>
    public static void KeepScreenOn()
    {
        if (Display.Device != null) ScreenSaver.Prevent();
    }

    /// <summary>Shows a page in the browser. Addresses come from outside, and other kinds than these could start a program.</summary>
    public static void OpenAddress(string url)
    {
        if (WebAddress(url) is not { } address)
        {
            Log.Warning($"Only web pages are opened, not {url}");
            return;
        }
        if (Player != null)
        {
            Log.Info($"OPENS {address}");
            return;
        }
        try
        {
            if (OperatingSystem.IsWindows()) Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
            else Process.Start(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]);
        }
        catch (Exception e) when (e is Win32Exception or FileNotFoundException)
        {
            Log.Warning($"There is no browser for {address}: {e.Message}");
        }
    }

    internal static string? WebAddress(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" ? uri.AbsoluteUri : null;

    /// <summary>Says before there is a window why none will come. Whoever starts a program for Windows by a double click sees no console.</summary>
    public static void Refuse(string why)
    {
        JoinConsole();
        Console.Error.WriteLine(why);
        if (OperatingSystem.IsWindows() && GetConsole() == 0) ShowBox(0, why, Path.GetFileNameWithoutExtension(Environment.ProcessPath) ?? "", 0x10);
    }

    /// <summary>
    /// For what is to be read where the program's name was typed. Windows gives a program with windows no part of that console by itself,
    /// and whoever closes it ends all that have one; so the game does without.
    /// </summary>
    public static void JoinConsole()
    {
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null && Attach(cParent) != 0) Console.Error.WriteLine(); // behind the next prompt
    }

    const uint cParent = uint.MaxValue;

    [LibraryImport("kernel32", EntryPoint = "AttachConsole")]
    private static partial int Attach(uint process);

    [LibraryImport("kernel32", EntryPoint = "GetConsoleWindow")]
    private static partial nint GetConsole();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    internal static partial int ShowBox(nint owner, string text, string title, uint kind);

    /// <summary>Saves the last picture that was drawn.</summary>
    public static void SavePicture(string file) => Display.SavePicture(file);

    /// <summary>Ends the loop after this frame.</summary>
    public static void Quit() => Loop.Quitting = true;
}
