using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Backend;

/// <summary>
/// The program with which Koreans and others put their letters together from several keys. The window library has a way to it, too,
/// but there a tap on a button loses the syllable in the making, and on Linux the key that takes back a part of it also deletes the one before.
/// </summary>
static unsafe partial class InputMethod
{
    const string cVariable = "XMODIFIERS", cNone = "@im=none";
    const int cPress = 2, cRelease = 3, cTooLong = -1;
    const nint cEnter = 0xff0d;
    // Milliseconds to wait for the first letter, and for more: on a busy machine it may be slow.
    const int cLongest = 500, cQuiet = 100;
    /// <summary>Milliseconds for it to answer when somebody begins to type.</summary>
    const int cPatience = 2000;
    // It shows the syllable at the caret, or else below the window.
    const nint cAtCaret = 0x404, cBelow = 0x408;

    /// <summary>Keys that it may need for itself, by the system's numbers for what they do.</summary>
    static readonly Dictionary<nint, Key> sKeys = new()
    {
        [0xff08] = Key.Backspace, [0xff09] = Key.Tab, [cEnter] = Key.Enter, [0xff8d] = Key.Enter, [0xff1b] = Key.Escape, [0xff63] = Key.Insert, [0xffff] = Key.Delete,
        [0xff50] = Key.Home, [0xff51] = Key.Left, [0xff52] = Key.Up, [0xff53] = Key.Right, [0xff54] = Key.Down, [0xff55] = Key.PageUp, [0xff56] = Key.PageDown, [0xff57] = Key.End,
    };

    /// <summary>Those that it has left to the field, by the numbers of their places.</summary>
    static readonly Dictionary<uint, Key> sLeft = [];
    static readonly Queue<KeyEvent> sRaw = [];
    static Queue<int> sCharacters = [];
    static Stroke[] sStrokes = [];
    static delegate* unmanaged<nint, KeyEvent*, byte*, int> sPress, sRelease;
    static string? sName;
    // A connection of its own, whose events nobody else takes.
    static nint sLink, sMethod, sContext, sFonts;
    /// <summary>As long as it runs, that connection and all that was opened on it are its alone.</summary>
    static Thread? sAsking;
    static Callback* sGone;
    /// <summary>It has kept the last key for itself.</summary>
    static bool sMakes;
    static KeyEvent sLast;
    /// <summary>The key that the game has pressed, until it comes back.</summary>
    static uint sPressed;

    /// <summary>Letters, and what the keys named above do, come from it and not from the window.</summary>
    public static bool Types { get; private set; }

    public static bool Judges(Key key) => Types && key is >= Key.Escape and <= Key.End;

    /// <summary>Before the window opens: its library shall do without.</summary>
    public static void Hide()
    {
        sName = OperatingSystem.IsLinux() ? Environment.GetEnvironmentVariable(cVariable) : null;
        if (sName is null or "" or cNone or "@im=" or "@im=local") sName = null;
        else NativeEnvironment.Set(cVariable, cNone);
    }

    /// <param name="characters">Take what it writes.</param>
    /// <param name="strokes">Take the keys that it leaves to the field.</param>
    public static void Watch(Queue<int> characters, Stroke[] strokes)
    {
        if (sName == null) return;
        NativeEnvironment.Set(cVariable, sName);
        if (XDisplay.OfWindow() is not (not 0 and var display)) return;
        (sCharacters, sStrokes) = (characters, strokes);
        sPress = SetReader(display, cPress, &Press);
        sRelease = SetReader(display, cRelease, &Release);
    }

    /// <summary>Where letters go, in pixels of the window; none once nobody types, which writes what is in the making.</summary>
    public static void TypeAt(Vector2? place)
    {
        if (OperatingSystem.IsWindows()) TellWindows(place);
        if (sPress == null) return;
        if (place is { } at)
        {
            if (sAsking is not { IsAlive: true }) Begin(at);
            return;
        }
        Listen();
        if (!Types) return;
        if (sMakes) Complete();
        if (Types) LeaveContext(sContext);
        Types = false;
    }

    /// <summary>
    /// Presses Enter for the player, which writes the syllable everywhere; not all such programs do so when they are left.
    /// To wait for an answer of another kind would change the order of letters that are on their way.
    /// </summary>
    static void Complete()
    {
        var enter = sLast;
        (enter.Code, enter.State) = (GetKey(sLink, cEnter), 0);
        if (FilterEvent(&enter, 0) == 0) return;
        sPressed = enter.Code;
        var until = Environment.TickCount64 + cLongest;
        while (Types && sPressed != 0 && Environment.TickCount64 < until)
        {
            var before = sCharacters.Count;
            TakeAnswers();
            if (sCharacters.Count > before) until = Environment.TickCount64 + cQuiet;
            Thread.Sleep(1);
        }
        sPressed = 0;
    }

    /// <summary>Hands over what was pressed since the last time, and takes what has become of it.</summary>
    public static void Listen()
    {
        if (!Types) return;
        TakeAnswers();
        while (Types && sRaw.TryDequeue(out var pressed))
        {
            pressed.Display = sLink;
            if (pressed.Kind == cPress) (sMakes, sLast) = (true, pressed);
            if (FilterEvent(&pressed, 0) == 0) Take(&pressed);
            // One that came back would be mistaken for the next.
            TakeAnswers();
        }
    }

    static void TakeAnswers()
    {
        KeyEvent e;
        while (CountEvents(sLink) > 0)
        {
            NextEvent(sLink, &e);
            if (FilterEvent(&e, 0) == 0) Take(&e);
        }
    }

    /// <summary>The library waits for each answer without end. A program that hangs is left alone, and letters come from the window.</summary>
    static void Begin(Vector2 at)
    {
        sRaw.Clear();
        sAsking = new(() => Ask(at)) { IsBackground = true, Name = "Input method" };
        sAsking.Start();
        if (!sAsking.Join(cPatience)) Log.Warning("The input method doesn't answer");
        else if (sContext != 0)
        {
            EnterContext(sContext);
            Types = true;
        }
    }

    /// <summary>The place stays until the typing ends: to tell another one waits for an answer, and letters that come meanwhile change their order.</summary>
    static void Ask(Vector2 at)
    {
        // Perhaps it has ended meanwhile.
        if (sContext != 0) TakeAnswers();
        if (sContext == 0) Open();
        if (sContext == 0) return;
        var spot = stackalloc short[] { (short)at.X, (short)at.Y };
        var place = CreateList(0, Name("spotLocation"u8), (nint)spot, null, 0, 0);
        SetContext(sContext, Name("preeditAttributes"u8), place, 0);
        XDisplay.Delete((void*)place);
    }

    static void Open()
    {
        if (sLink == 0) sLink = XDisplay.Open(0);
        if (sLink == 0) return;
        SetModifiers("");
        // None while the program doesn't run; it is asked for again when somebody types the next time.
        sMethod = OpenMethod(sLink, 0, 0, 0);
        if (sMethod == 0) return;
        GetFocus(sLink, out var window, out _);
        if (sGone == null)
        {
            sGone = (Callback*)NativeMemory.AllocZeroed((nuint)sizeof(Callback));
            sGone->Call = &Gone;
        }
        SetMethod(sMethod, Name("destroyCallback"u8), (nint)sGone, 0);
        if (sFonts == 0) sFonts = CreateFonts(sLink, "fixed,*", out var missing, out _, out _);
        short* spot = stackalloc short[2];
        var place = CreateList(0, Name("spotLocation"u8), (nint)spot, Name("fontSet"u8), sFonts, 0);
        byte* style = Name("inputStyle"u8), client = Name("clientWindow"u8), focus = Name("focusWindow"u8);
        if (sFonts != 0) sContext = CreateContext(sMethod, style, cAtCaret, client, window, focus, window, Name("preeditAttributes"u8), place, 0);
        if (sContext == 0) sContext = CreateContext(sMethod, style, cBelow, client, window, focus, window, null, 0, 0);
        XDisplay.Delete((void*)place);
    }

    /// <summary>The library keeps names beyond a call; such literals never move.</summary>
    static byte* Name(ReadOnlySpan<byte> literal) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(literal));

    static void Take(KeyEvent* e)
    {
        if (!Types) return;
        if (e->Kind == cRelease && sLeft.Remove(e->Code, out var released)) sStrokes[(int)released].Turn(false);
        if (e->Kind != cPress) return;
        if (e->Code != 0 && e->Code == sPressed)
        {
            sPressed = 0;
            return;
        }
        sMakes &= e->Code == 0;
        var text = new byte[256];
        nint meaning = 0;
        int length, status;
        fixed (byte* buffer = text) length = Look(sContext, e, buffer, text.Length, &meaning, &status);
        if (status == cTooLong)
        {
            text = new byte[length];
            fixed (byte* buffer = text) length = Look(sContext, e, buffer, length, &meaning, &status);
        }
        if (status is 2 or 4) Write(Encoding.UTF8.GetString(text, 0, length));
        if (status is 3 or 4 && sKeys.TryGetValue(meaning, out var key)) sStrokes[(int)(sLeft[e->Code] = key)].Turn(true);
    }

    static void Write(string text)
    {
        foreach (var letter in text.EnumerateRunes()) sCharacters.Enqueue(letter.Value);
    }

    [UnmanagedCallersOnly]
    static int Press(nint display, KeyEvent* result, byte* wire) => Keep(sPress(display, result, wire), result);

    [UnmanagedCallersOnly]
    static int Release(nint display, KeyEvent* result, byte* wire) => Keep(sRelease(display, result, wire), result);

    static int Keep(int answer, KeyEvent* read)
    {
        if (Types) sRaw.Enqueue(*read);
        return answer;
    }

    /// <summary>The program has ended, and all that was opened with it.</summary>
    [UnmanagedCallersOnly]
    static void Gone(nint method, nint data, nint more)
    {
        sMethod = sContext = 0;
        Types = false;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(24)] public nint Display;
        [FieldOffset(80)] public uint State;
        /// <summary>Of the key; 0 if the program wrote something by itself.</summary>
        [FieldOffset(84)] public uint Code;
    }

    struct Callback
    {
        public nint Data;
        public delegate* unmanaged<nint, nint, nint, void> Call;
    }

    [LibraryImport(XDisplay.Library, EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged<nint, KeyEvent*, byte*, int> SetReader(nint display, int kind, delegate* unmanaged<nint, KeyEvent*, byte*, int> reader);

    [LibraryImport(XDisplay.Library, EntryPoint = "XGetInputFocus")]
    private static partial int GetFocus(nint display, out nint window, out int back);

    [LibraryImport(XDisplay.Library, EntryPoint = "XPending")]
    private static partial int CountEvents(nint display);

    [LibraryImport(XDisplay.Library, EntryPoint = "XNextEvent")]
    private static partial int NextEvent(nint display, KeyEvent* e);

    [LibraryImport(XDisplay.Library, EntryPoint = "XFilterEvent")]
    private static partial int FilterEvent(KeyEvent* e, nint window);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSetLocaleModifiers", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetModifiers(string modifiers);

    [LibraryImport(XDisplay.Library, EntryPoint = "XOpenIM")]
    private static partial nint OpenMethod(nint display, nint resources, nint name, nint kind);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSetIMValues")]
    private static partial nint SetMethod(nint method, byte* name, nint value, nint end);

    [LibraryImport(XDisplay.Library, EntryPoint = "XCreateFontSet", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CreateFonts(nint display, string names, out nint missing, out int count, out nint instead);

    [LibraryImport(XDisplay.Library, EntryPoint = "XVaCreateNestedList")]
    private static partial nint CreateList(int unused, byte* first, nint value, byte* second, nint other, nint end);

    [LibraryImport(XDisplay.Library, EntryPoint = "XCreateIC")]
    private static partial nint CreateContext(nint method, byte* first, nint style, byte* second, nint client, byte* third, nint focus, byte* fourth, nint place, nint end);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSetICValues")]
    private static partial nint SetContext(nint context, byte* name, nint value, nint end);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSetICFocus")]
    private static partial void EnterContext(nint context);

    [LibraryImport(XDisplay.Library, EntryPoint = "XUnsetICFocus")]
    private static partial void LeaveContext(nint context);

    [LibraryImport(XDisplay.Library, EntryPoint = "XKeysymToKeycode")]
    private static partial byte GetKey(nint display, nint meaning);

    [LibraryImport(XDisplay.Library, EntryPoint = "Xutf8LookupString")]
    private static partial int Look(nint context, KeyEvent* e, byte* text, int size, nint* meaning, int* status);
}
