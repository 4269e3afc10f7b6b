using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

sealed unsafe partial class RaylibDevice : IDevice, IDisposable
{
    public const int LeastWidth = 270, LeastHeight = 480;
    const int cBetweenLooks = 1000;
    const string cNoWindow = "No window could be opened. Is there a display, and does it know OpenGL 3.3?";
    const string cNoGraphics = "The game needs OpenGL 3.3, which the graphics driver of this computer doesn't offer. A newer driver may help; a remote desktop often has none.";
    const string cOnlyWayland = "The game finds no X display. On a Wayland desktop it needs Xwayland.";

    /// <summary>What the window library says where there is no OpenGL, an older one, or none that fits; and on some systems only the last.</summary>
    static readonly string[] sNoGraphics = ["Error: 65542", "Error: 65543", "Error: 65545", "Failed to create"];

    static readonly Key[] sKeys = [.. Enum.GetValues<Key>().Where(k => k != Engine.Key.None)];

    readonly Stroke[] mStrokes = new Stroke[(int)sKeys[^1] + 1];
    readonly Queue<int> mCharacters = [];
    readonly bool mHasEvents, mKeepsPlace;
    float mWheelSum;
    long mNextLook;
    bool mWasFocused = true;

    /// <summary>Without a size the window lies where the player left it.</summary>
    public RaylibDevice(string title, int width = 0, int height = 0, bool isNotice = false)
    {
        var isPlaced = width == 0;
        mKeepsPlace = isPlaced && !isNotice;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | (isPlaced ? ConfigFlags.HiddenWindow : 0));
        // Where it finds no display the library goes on and crashes.
        Raylib.SetTraceLogCallback(&WatchStart);
        InputMethod.Hide();
        Raylib.InitWindow(isPlaced ? LeastWidth : width, isPlaced ? LeastHeight : height, title);
        Raylib.SetTraceLogCallback(null);
        if (!Raylib.IsWindowReady()) GiveUp();
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        Raylib.SetExitKey(KeyboardKey.Null);
        mHasEvents = MouseEvents.Watch();
        if (mHasEvents)
        {
            XDisplay.Watch();
            InputMethod.Watch(mCharacters, mStrokes);
        }
        WindowIcon.Show();
        if (isPlaced) WindowPlace.Restore(isNotice);
    }

    public int Width => Raylib.GetRenderWidth();
    public int Height => Raylib.GetRenderHeight();
    public bool Focused => Raylib.IsWindowFocused();
    public bool CloseWanted => Raylib.WindowShouldClose();
    public bool Minimized => Raylib.IsWindowMinimized();
    public Vector2 Mouse => ToPixels(MouseEvents.PressPlace ?? Raylib.GetMousePosition());
    public float Wheel { get; private set; }
    public bool Button(int button) => MouseEvents.Held(button);
    public bool Key(Key key) => mStrokes[(int)key].Held;
    public Key KeyOf(Key letter) => KeyLetters.Find(letter);
    public int NextCharacter() => mCharacters.TryDequeue(out var c) ? c : 0;
    public void TypeAt(Vector2? place) => InputMethod.TypeAt(place);
    public int TouchCount => Raylib.GetTouchPointCount();
    public (int, Vector2) Touch(int index) => (Raylib.GetTouchPointId(index), ToPixels(Raylib.GetTouchPosition(index)));
    public string Clipboard
    {
        // The library gives none for a picture or a file.
        get => (mHasEvents ? XClipboard.Read() : null) ?? Raylib.GetClipboardText_() ?? "";
        set
        {
            Raylib.SetClipboardText(value);
            if (mHasEvents) XClipboard.Keep();
        }
    }

    public void SetTitle(string title) => Raylib.SetWindowTitle(title);

    /// <summary>The screen's pictures a second. Where all screens are off the library would complain at each frame.</summary>
    public int Rate => Raylib.GetMonitorCount() > 0 && Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is var rate and >= 30 ? rate : 60;

    /// <summary>Only some systems count the pointer in other units than the picture, and the screen's scale doesn't tell which.</summary>
    static Vector2 ToPixels(Vector2 point) => point * new Vector2(
        (float)Raylib.GetRenderWidth() / Math.Max(1, Raylib.GetScreenWidth()), (float)Raylib.GetRenderHeight() / Math.Max(1, Raylib.GetScreenHeight()));

    public void Present()
    {
        Raylib.SwapScreenBuffer();
        Listen();
    }

    /// <summary>As if somebody pulled at its edge.</summary>
    internal void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    /// <summary>Takes what came since the last time, which the library forgets at the next.</summary>
    public void Listen()
    {
        Raylib.PollInputEvents();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            var meant = key == (int)KeyboardKey.KpEnter ? Engine.Key.Enter : (Key)key;
            if ((int)meant < mStrokes.Length && !InputMethod.Judges(meant)) mStrokes[(int)meant].Press();
        }
        for (var c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed())
            if (!InputMethod.Types) mCharacters.Enqueue(c);
        InputMethod.Listen();
        if (mHasEvents) return;
        mWheelSum += Raylib.GetMouseWheelMove();
        for (var i = 0; i < 2; i++) MouseEvents.Turn(i, Raylib.IsMouseButtonDown((MouseButton)i));
    }

    /// <summary>Begins a frame, which sees all that was heard since the last one.</summary>
    public void Next()
    {
        foreach (var key in sKeys)
        {
            ref var stroke = ref mStrokes[(int)key];
            var down = Raylib.IsKeyDown((KeyboardKey)(int)key) || key == Engine.Key.Enter && Raylib.IsKeyDown(KeyboardKey.KpEnter);
            if (!down || !InputMethod.Judges(key)) stroke.Turn(down);
            stroke.Next();
        }
        if (mWasFocused && !Focused) MouseEvents.LetGo();
        mWasFocused = Focused;
        Wheel = MouseEvents.Next() + mWheelSum;
        mWheelSum = 0;
        if (!mKeepsPlace || Environment.TickCount64 < mNextLook) return;
        mNextLook = Environment.TickCount64 + cBetweenLooks;
        WindowPlace.Follow();
    }

    public void KeepPlace()
    {
        if (mKeepsPlace) WindowPlace.Keep();
    }

    public void Dispose()
    {
        MouseEvents.End();
        XClipboard.LetGo();
        Raylib.CloseWindow();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void WatchStart(int level, sbyte* text, sbyte* arguments)
    {
        if (level < (int)TraceLogLevel.Warning) return;
        var line = Logging.GetLogMessage((nint)text, (nint)arguments);
        Log.Warning(line);
        if (Array.Exists(sNoGraphics, line.Contains)) GiveUp(cNoGraphics);
        if (line.Contains("DISPLAY environment variable is missing")) GiveUp(cOnlyWayland);
        if (line.Contains("Failed to initialize")) GiveUp();
    }

    static void GiveUp(string why = cNoWindow)
    {
        Log.Tell(why);
        if (OperatingSystem.IsWindows()) Host.ShowBox(0, why, Host.Title, 0x10);
        Environment.Exit(1);
    }
}
