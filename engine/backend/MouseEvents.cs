using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>
/// Buttons and wheel from the system's own events. The window library keeps only their last state, and a tap on a touch screen
/// or a tapped touchpad is pressed and let go at the same moment.
/// </summary>
static unsafe partial class MouseEvents
{
    const int cPress = 4, cRelease = 5; // X11
    const int cMessages = 3, cRemoved = 1, cNotch = 120; // Windows

    static readonly Stroke[] sButtons = new Stroke[2];
    static delegate* unmanaged<nint, nint, byte*, int> sPress, sRelease;
    static nint sHook;
    static float sWheel;
    static Vector2? sPressed;

    /// <summary>Whether this system tells; the window must be open.</summary>
    public static bool Watch()
    {
        try
        {
            if (XDisplay.OfWindow() is var display and not 0)
            {
                // The library's connection turns each event into its own form by these.
                sPress = SetReader(display, cPress, &Press);
                sRelease = SetReader(display, cRelease, &Release);
                return true;
            }
            return OperatingSystem.IsWindows() && (sHook = SetHook(cMessages, &Message, 0, GetThread())) != 0;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
    }

    public static void End()
    {
        if (sHook != 0) RemoveHook(sHook);
        sHook = 0;
    }

    public static bool Held(int button) => sButtons[button].Held;

    /// <summary>Where the left button went down, in the frame that sees it: whoever pulls at once is elsewhere by then.</summary>
    public static Vector2? PressPlace { get; private set; }

    /// <summary>For systems that don't tell by themselves.</summary>
    public static void Turn(int button, bool down) => sButtons[button].Turn(down);

    /// <summary>Goes on to the next frame; gives the notches of the wheel since the last one.</summary>
    public static float Next()
    {
        var held = Held(0);
        for (var i = 0; i < sButtons.Length; i++) sButtons[i].Next();
        PressPlace = Held(0) && !held ? sPressed : null;
        var wheel = sWheel;
        sWheel = 0;
        return wheel;
    }

    /// <summary>A window without the focus hears nothing of a button that is let go.</summary>
    public static void LetGo()
    {
        for (var i = 0; i < sButtons.Length; i++) sButtons[i].Release();
    }

    static void Press(int x, int y)
    {
        sButtons[0].Press();
        sPressed = new(x, y);
    }

    [UnmanagedCallersOnly]
    static int Press(nint display, nint result, byte* wire)
    {
        switch (wire[1])
        {
            case 1: Press(*(short*)(wire + 24), *(short*)(wire + 26)); break;
            case 3: sButtons[1].Press(); break;
            case 4: sWheel++; break;
            case 5: sWheel--; break;
        }
        return sPress(display, result, wire);
    }

    [UnmanagedCallersOnly]
    static int Release(nint display, nint result, byte* wire)
    {
        if (wire[1] is 1 or 3) sButtons[wire[1] / 2].Release();
        return sRelease(display, result, wire);
    }

    [UnmanagedCallersOnly]
    static nint Message(int code, nint removed, WindowMessage* message)
    {
        if (code >= 0 && removed == cRemoved)
            switch (message->Kind)
            {
                case 0x201: Press((short)message->Place, (short)(message->Place >> 16)); break;
                case 0x202: sButtons[0].Release(); break;
                case 0x204: sButtons[1].Press(); break;
                case 0x205: sButtons[1].Release(); break;
                case 0x20A: sWheel += (short)(message->Value >> 16) / (float)cNotch; break;
            }
        return NextHook(0, code, removed, message);
    }

    [StructLayout(LayoutKind.Sequential)]
    struct WindowMessage
    {
        public nint Window;
        public uint Kind;
        public nint Value, Place;
    }

    [LibraryImport(XDisplay.Library, EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged<nint, nint, byte*, int> SetReader(nint display, int kind, delegate* unmanaged<nint, nint, byte*, int> reader);

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    private static partial nint SetHook(int kind, delegate* unmanaged<int, nint, WindowMessage*, nint> hook, nint module, uint thread);

    [LibraryImport("user32", EntryPoint = "UnhookWindowsHookEx")]
    private static partial int RemoveHook(nint hook);

    [LibraryImport("user32", EntryPoint = "CallNextHookEx")]
    private static partial nint NextHook(nint hook, int code, nint removed, WindowMessage* message);

    [LibraryImport("kernel32", EntryPoint = "GetCurrentThreadId")]
    private static partial uint GetThread();
}
