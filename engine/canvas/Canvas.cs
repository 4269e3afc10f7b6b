using System.Numerics;

namespace Engine;

/// <summary>The root of flat graphics. It stands before its camera, and one unit is the same share of the screen everywhere.</summary>
public sealed class Canvas : Component, IFrameSource
{
    public int Order;
    public Camera? Camera;
    public Vector2 Reference = new(1080, 1920);
    public float MatchHeight;
    public float ScaleFactor = 1;
    public Canvas Root => this;

    /// <summary>Raised once a frame, after layouts are arranged and before changed graphics are rebuilt.</summary>
    public static event Action? BeforeDraw;

    /// <summary>Arranges layouts at once.</summary>
    public static void RebuildNow() { }

    internal override void WhenAttached() => Node.SetFrameSource(this);
    internal static void Prepare() => BeforeDraw?.Invoke();

    /// <summary>Draws all of this canvas to the present target.</summary>
    internal void Draw(IGraphics graphics) { }

    Matrix4x4 IFrameSource.ToWorld => Matrix4x4.Identity;
    void IFrameSource.Moved(Node node) { }
    void IFrameSource.TreeChanged(Node node) { }
}
