using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Backend;

/// <summary>
/// What other programs on Linux have copied. The window library waits for their answer without end, and some never give one:
/// a program that hangs, or one that must ask another machine first.
/// </summary>
static unsafe partial class XClipboard
{
    const double cPatience = 1;
    /// <summary>In bytes; no field takes as much.</summary>
    const int cMost = 1 << 20;
    const int cChanged = 28, cAnswered = 31, cChanges = 1 << 22;

    /// <summary>A program may answer after we have given up, and some end where the window that asked is gone.</summary>
    static nint sDisplay, sWindow;
    static nint sOwn;

    /// <summary>This program itself has just copied something, which the window library knows best.</summary>
    public static void Keep()
    {
        if (XDisplay.OfWindow() is var display and not 0) sOwn = GetOwner(display, GetName(display));
    }

    /// <summary>None where the window library can be asked.</summary>
    public static string? Read()
    {
        if (!OperatingSystem.IsLinux() || !Open()) return null;
        var owner = GetOwner(sDisplay, GetName(sDisplay));
        return owner == 0 ? "" : owner == sOwn ? null : ReadOthers();
    }

    /// <summary>
    /// Before the window closes. The library then hands a copied text to the desktop's own keeper of such, and waits for that one without end, too:
    /// where it hangs the text is given up.
    /// </summary>
    public static void LetGo()
    {
        if (sOwn == 0 || !Open() || GetOwner(sDisplay, GetName(sDisplay)) != sOwn) return;
        var keeper = XDisplay.GetAtom(sDisplay, "CLIPBOARD_MANAGER", 0);
        if (GetOwner(sDisplay, keeper) == 0 || Ask(keeper, XDisplay.GetAtom(sDisplay, "TARGETS", 0)) != null) return;
        SetOwner(sDisplay, GetName(sDisplay), 0, 0);
        GetOwner(sDisplay, keeper); // its answer tells that the last is done
    }

    static bool Open()
    {
        if (sDisplay != 0) return true;
        sDisplay = XDisplay.Open(0);
        if (sDisplay == 0) return false;
        sWindow = MakeWindow(sDisplay, XDisplay.GetRoot(sDisplay), 0, 0, 1, 1, 0, 0, 0);
        Listen(sDisplay, sWindow, cChanges);
        return true;
    }

    /// <summary>The answer's text, if there is any, lies at our window under the name of its kind.</summary>
    static Event? Ask(nint selection, nint kind)
    {
        // What came too late for the last question.
        while (Check(sDisplay, sWindow, cAnswered, out _) + Check(sDisplay, sWindow, cChanged, out _) != 0) { }
        Request(sDisplay, selection, kind, kind, sWindow, 0);
        return Wait(cAnswered);
    }

    internal static string ReadOthers()
    {
        foreach (var (name, letters) in (ReadOnlySpan<(string, Encoding)>)[("UTF8_STRING", Encoding.UTF8), ("STRING", Encoding.Latin1)])
        {
            var kind = XDisplay.GetAtom(sDisplay, name, 0);
            if (Ask(GetName(sDisplay), kind) is not { } answer) return "";
            if (answer.Property != 0 && Take(kind) is { Length: > 0 } text) return letters.GetString(text);
        }
        return "";
    }

    /// <summary>Of this kind only: some programs answer with their picture whatever they are asked for. A long text comes in parts, each once the last one is taken away; an empty one ends it.</summary>
    static byte[] Take(nint kind)
    {
        List<byte> text = [];
        var inParts = false;
        do
        {
            byte* values;
            if (XDisplay.GetProperty(sDisplay, sWindow, kind, 0, cMost / 4, 1, 0, out var given, out _, out var count, out _, &values) != 0) break;
            if (given == kind) text.AddRange(new ReadOnlySpan<byte>(values, (int)count));
            XDisplay.Delete(values);
            inParts |= given == XDisplay.GetAtom(sDisplay, "INCR", 0);
            if (given == kind && count == 0) break;
        }
        while (inParts && text.Count < cMost && Wait(cChanged) != null);
        return [.. text];
    }

    static Event? Wait(int kind)
    {
        for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began).TotalSeconds < cPatience; Thread.Sleep(1))
            if (Check(sDisplay, sWindow, kind, out var e) != 0) return e;
        Log.Warning("The program that keeps what was copied doesn't answer");
        return null;
    }

    static nint GetName(nint display) => XDisplay.GetAtom(display, "CLIPBOARD", 0);

    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public nint Kind, Serial, Sent, Display, Window, Selection, Target, Property;
    }

    [LibraryImport(XDisplay.Library, EntryPoint = "XGetSelectionOwner")]
    private static partial nint GetOwner(nint display, nint selection);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSetSelectionOwner")]
    internal static partial int SetOwner(nint display, nint selection, nint window, nint time);

    [LibraryImport(XDisplay.Library, EntryPoint = "XCreateSimpleWindow")]
    private static partial nint MakeWindow(nint display, nint parent, int x, int y, uint width, uint height, uint border, nint borderColor, nint color);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSelectInput")]
    private static partial int Listen(nint display, nint window, nint kinds);

    [LibraryImport(XDisplay.Library, EntryPoint = "XConvertSelection")]
    private static partial int Request(nint display, nint selection, nint kind, nint place, nint window, nint time);

    [LibraryImport(XDisplay.Library, EntryPoint = "XCheckTypedWindowEvent")]
    private static partial int Check(nint display, nint window, int kind, out Event e);
}
