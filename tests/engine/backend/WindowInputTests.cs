/*
 * Sends made-up X11 events to the real test window and checks that the device loses none of them,
 * however many arrive between two frames. Send finds the window by its title and delivers one
 * event; NextFrame lets the device collect the events and then moves on by a frame. Tests read
 * buttons, mouse, wheel and keys from the device after each frame.
 */
using System.Runtime.InteropServices;
using Engine.Backend;

namespace TeeSurge.Tests;

/// <summary>What the system tells a real window while no frame looks.</summary>
[Collection("Loop"), Trait("Category", "Window")]
public sealed unsafe partial class WindowInputTests
{
    /// <summary>
    /// The event numbers of the X11 protocol. Send relies on both key events being below cPress.
    /// </summary>
    const int cKeyPress = 2, cKeyRelease = 3, cPress = 4, cRelease = 5, cMove = 6;

    readonly RaylibDevice mDevice = TestWindow.Open();

    [Fact]
    public void TenClicksWithinAMomentAreTenClicks()
    {
        var clicks = 0;
        var before = false;
        for (var i = 0; i < 10; i++)
        {
            // Press and release both arrive before a frame looks. The device must still show the
            // button down in one frame and up in the next, or the ten rising edges wouldn't be
            // seen.
            Send(cPress, 1, 135, 240);
            Send(cRelease, 1, 135, 240);
            for (var frame = 0; frame < 2; frame++)
            {
                NextFrame();
                if (mDevice.Button(0) && !before) clicks++;
                before = mDevice.Button(0);
            }
        }
        Assert.Equal(10, clicks);
    }

    /// <summary>Where frames come slowly a quick hand has left the ball before one of them sees the press.</summary>
    [Fact]
    public void AQuickPullBeginsWhereItWasPressed()
    {
        Send(cMove, 0, 135, 240);
        Send(cPress, 1, 135, 240);
        Send(cMove, 0, 140, 400);
        NextFrame();
        // The first frame shows the place of the press though the mouse has already moved on; the
        // second catches up with the move.
        Assert.Equal((true, new Vector2(135, 240)), (mDevice.Button(0), mDevice.Mouse));
        NextFrame();
        Assert.Equal((true, new Vector2(140, 400)), (mDevice.Button(0), mDevice.Mouse));
        Send(cRelease, 1, 140, 400);
        NextFrame();
        Assert.False(mDevice.Button(0));
    }

    [Fact]
    public void EachNotchOfTheWheelCounts()
    {
        for (var i = 0; i < 12; i++)
        {
            // X11 reports the wheel as buttons: 4 for a notch up, 5 for one down. Ten up and two
            // down add up to 8, and the next frame starts from 0.
            Send(cPress, i < 10 ? 4 : 5, 135, 240);
            Send(cRelease, i < 10 ? 4 : 5, 135, 240);
        }
        NextFrame();
        Assert.Equal(8, mDevice.Wheel);
        NextFrame();
        Assert.Equal(0, mDevice.Wheel);
    }

    [Fact]
    public void AKeyThatIsAlreadyUpAgainWasStruck()
    {
        // The symbol for Escape has to be turned into the code of the current keyboard, as key
        // events carry codes.
        var code = CodeOf(XDisplay.OfWindow(), 0xFF1B);
        Send(cKeyPress, code, 0, 0);
        Send(cKeyRelease, code, 0, 0);
        mDevice.Listen();
        NextFrame(); // the library has heard two more rounds by now
        Assert.True(mDevice.Key(Key.Escape));
        NextFrame();
        Assert.False(mDevice.Key(Key.Escape));
    }

    /// <summary>
    /// The order matters: Next makes visible what Listen has collected, so the other way round
    /// events would show up a frame late.
    /// </summary>
    void NextFrame()
    {
        mDevice.Listen();
        mDevice.Next();
    }

    void Send(int kind, int which, int x, int y)
    {
        var display = XDisplay.OfWindow();
        var root = XDisplay.GetRoot(display);
        var window = Find(display, root);
        // Without this a missing window would look like lost input.
        Assert.NotEqual(0, window);
        ButtonEvent e = new() { Kind = kind, Display = display, Window = window, Root = root, X = x, Y = y, Which = which, SameScreen = 1, Time = Environment.TickCount };
        // The mask chooses which listeners receive the event, not its kind: 1 reaches those who
        // want key presses, 4 those who want button presses. Releases and moves go out under the
        // same masks.
        SendEvent(display, window, 0, kind < cPress ? 1 : 4, &e);
        // Waits until the server has handled the event, so the next Listen can find it; the 0
        // keeps waiting events in the queue.
        Synchronize(display, 0);
    }

    /// <summary>
    /// Searches the tree in depth, since a window manager may wrap the window in one of its own.
    /// Returns 0 when no title matches.
    /// </summary>
    static nint Find(nint display, nint window)
    {
        byte* name;
        if (GetName(display, window, &name) != 0 && Marshal.PtrToStringUTF8((nint)name) == TestWindow.Title) return window;
        nint* children;
        if (GetChildren(display, window, out _, out _, &children, out var count) == 0) return 0;
        for (var i = 0; i < count; i++)
            if (Find(display, children[i]) is var found and not 0) return found;
        return 0;
    }

    /// <summary>
    /// Laid out like Xlib's button event, whose fields the key event shares: Which is the button or
    /// the key code. The size is that of the whole event union on 64-bit systems, as Xlib may read
    /// all of it.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct ButtonEvent
    {
        public int Kind;
        public nint Serial;
        public int Sent;
        public nint Display, Window, Root, Child, Time;
        public int X, Y, RootX, RootY, State, Which, SameScreen;
    }

    [LibraryImport(XDisplay.Library, EntryPoint = "XFetchName")]
    private static partial int GetName(nint display, nint window, byte** name);

    [LibraryImport(XDisplay.Library, EntryPoint = "XQueryTree")]
    private static partial int GetChildren(nint display, nint window, out nint root, out nint parent, nint** children, out int count);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSendEvent")]
    private static partial int SendEvent(nint display, nint window, int spread, nint mask, ButtonEvent* e);

    [LibraryImport(XDisplay.Library, EntryPoint = "XSync")]
    private static partial int Synchronize(nint display, int discard);

    [LibraryImport(XDisplay.Library, EntryPoint = "XKeysymToKeycode")]
    private static partial byte CodeOf(nint display, nint symbol);
}
