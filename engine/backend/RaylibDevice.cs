using System.Numerics;
using Raylib_cs;

namespace Engine.Backend;

sealed unsafe class RaylibDevice : IDevice, IDisposable
{
    public RaylibDevice(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened. Is there a display, and does it know OpenGL 3.3?");
        Raylib.SetExitKey(KeyboardKey.Null);
    }

    public int Width => Raylib.GetRenderWidth();
    public int Height => Raylib.GetRenderHeight();
    public bool Focused => Raylib.IsWindowFocused();
    public bool CloseWanted => Raylib.WindowShouldClose();
    public Vector2 Mouse => Raylib.GetMousePosition() * Raylib.GetWindowScaleDPI();
    public float Wheel => Raylib.GetMouseWheelMove();
    public bool Button(int button) => Raylib.IsMouseButtonDown((MouseButton)button);
    public bool Key(Key key) => Raylib.IsKeyDown((KeyboardKey)(int)key);
    public int NextCharacter() => Raylib.GetCharPressed();
    public int TouchCount => Raylib.GetTouchPointCount();
    public (int, Vector2) Touch(int index) => (Raylib.GetTouchPointId(index), Raylib.GetTouchPosition(index) * Raylib.GetWindowScaleDPI());
    public string Clipboard { get => Raylib.GetClipboardText_(); set => Raylib.SetClipboardText(value); }
    public void SetTitle(string title) => Raylib.SetWindowTitle(title);

    public void Present()
    {
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    public void Dispose() => Raylib.CloseWindow();
}
