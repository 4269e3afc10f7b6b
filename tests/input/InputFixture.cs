/*
 * Puts a canvas on a TestDevice in place of the current display, and afterwards gives the display
 * back and resets the loop. The helpers first change what the device reports and then step frames,
 * as the change is seen when a frame runs. Loop, Display and Pointer are static, so fixtures must
 * not run side by side.
 */
namespace TeeSurge.Tests;

/// <summary>A canvas that is operated without a window.</summary>
public abstract class InputFixture : IDisposable
{
    private protected readonly TestDevice mDevice = new();
    readonly IDevice? mWindow = Display.Device;
    protected readonly Node mCanvas;

    protected InputFixture()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        Display.Device = mDevice;
        Pointer.DragThreshold = 15;
        mCanvas = new Node("Canvas");
        mCanvas.Add<Canvas>();
    }

    public virtual void Dispose()
    {
        Display.Device = mWindow;
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    /// <summary>A rectangle with its centre at a point of the screen, seen by touches.</summary>
    protected static Node Panel(string name, Node parent, float x, float y, float width, float height, bool graphic = true)
    {
        var node = new Node(name, parent);
        if (graphic) node.Add<Picture>();
        else node.Add<Rect>();
        var rect = node.Rect!;
        rect.AnchorMin = rect.AnchorMax = new(0.5f);
        rect.Size = new(width, height);
        // x and y count from the bottom left, the root from its centre: 540, 960 becomes 0, 0.
        node.Position = parent.Root.PointToWorld(new(x - 540, y - 960, 0));
        return node;
    }

    protected static void Frames(int count = 1, float length = 1 / 60f)
    {
        for (var i = 0; i < count; i++) Loop.Step(length);
    }

    protected void MoveTo(float x, float y)
    {
        mDevice.At = new(x, y);
        Frames();
    }

    protected void Press(float x, float y)
    {
        // Set before the move, so that button and place arrive in one frame.
        mDevice.Left = true;
        MoveTo(x, y);
    }

    protected void Release()
    {
        mDevice.Left = false;
        Frames();
    }

    protected void Tap(float x, float y)
    {
        Press(x, y);
        Release();
    }

    protected void Strike(Key key, params Key[] held)
    {
        mDevice.Keys.UnionWith([key, .. held]);
        Frames();
        // The second frame sees the keys up, so a key can be struck again.
        mDevice.Keys.Clear();
        Frames();
    }
}
