using System.Numerics;

namespace Engine;

/// <summary>
/// The root of flat graphics. It stands before its camera, and one unit is the same share of the screen everywhere.
/// Below another canvas it only switches its part of the tree on and off.
/// </summary>
public sealed partial class Canvas : Component, IFrameSource
{
    const string cCameraTag = "UICam";
    const float cAhead = 10;
    static Camera? sUsual;
    static long sSearched = -1;

    Vector2 mReference = new(1080, 1920);
    float mMatchHeight;

    /// <summary>Lower ones are drawn first.</summary>
    public int Order { get; set; }

    /// <summary>The camera it stands before; without one that is the camera tagged "UICam".</summary>
    [Optional] public Camera? Camera { get; set; }

    /// <summary>The size of screen that the layout was made for.</summary>
    public Vector2 Reference { get => mReference; set { mReference = value; Resize(); } }

    /// <summary>0: a unit follows from the screen's width; 1: from its height.</summary>
    public float MatchHeight { get => mMatchHeight; set { mMatchHeight = value; Resize(); } }

    /// <summary>Points of the virtual screen for one unit.</summary>
    public float ScaleFactor { get; private set; } = 1;

    public Canvas Root => Node.mFrame?.mFrameSource as Canvas ?? this;

    internal Camera? UsedCamera => Camera ? Camera : sUsual ? sUsual : sUsual = FindUsual();

    static Camera? FindUsual()
    {
        if (sSearched == Clock.Frame) return null;
        sSearched = Clock.Frame;
        foreach (var root in SceneTree.sRoots)
            if (Look(root) is { } found) return found;
        return null;

        static Camera? Look(Node node)
        {
            if (node.Tag == cCameraTag && node.Get<Camera>() is { } camera) return camera;
            foreach (var child in node.mChildren)
                if (Look(child) is { } found) return found;
            return null;
        }
    }

    internal override void WhenAttached()
    {
        Node.Add<Rect>();
        Settle();
        Resize();
    }

    protected override void WhenParentChanged() => Settle();

    void Settle()
    {
        var below = Node.Parent is { } parent && parent.mFrame is not null;
        if (below == Node.mFrameSource is null) return;
        Node.SetFrameSource(below ? null : this);
    }

    void Resize()
    {
        if (Node is null || Node.mFrameSource == null) return;
        var screen = Host.Screen;
        float across = screen.X / MathF.Max(1, mReference.X), upwards = screen.Y / MathF.Max(1, mReference.Y);
        ScaleFactor = MathF.Pow(across, 1 - mMatchHeight) * MathF.Pow(upwards, mMatchHeight);
        var rect = Node.Rect!;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0.5f);
        rect.Size = screen / ScaleFactor;
    }

    internal Vector2 Size => Host.Screen / ScaleFactor;

    Matrix4x4 IFrameSource.ToWorld => ToWorld;

    internal Matrix4x4 ToWorld
    {
        get
        {
            var camera = UsedCamera;
            var half = !camera ? 5 : camera.Orthographic ? camera.HalfHeight : cAhead * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
            var unit = 2 * half / Host.Screen.Y * ScaleFactor;
            if (!camera) return Matrix4x4.CreateScale(unit);
            var m = Matrix4x4.CreateScale(unit) * Matrix4x4.CreateFromQuaternion(camera.Node.Rotation);
            m.Translation = camera.Node.Position + camera.Node.Forward * cAhead;
            return m;
        }
    }

    /// <summary>A point of the virtual screen as a node below a canvas sees it; none if the node has no extent or no canvas.</summary>
    public static Vector2? ToLocal(Node node, Vector2 screenPoint)
    {
        if (node.mFrame?.mFrameSource is not Canvas canvas || !Matrix4x4.Invert(Flat(node.ToFrame), out var back)) return null;
        return Vector2.Transform((screenPoint - Host.Screen / 2) / canvas.ScaleFactor, back);
    }

    /// <summary>Where a node's local point lies on the virtual screen.</summary>
    public static Vector2 ToScreen(Node node, Vector2 localPoint)
    {
        if (node.mFrame?.mFrameSource is not Canvas canvas) return Vector2.Zero;
        return Vector2.Transform(localPoint, node.ToFrame) * canvas.ScaleFactor + Host.Screen / 2;
    }

    // Depth doesn't count: a node turned around its upright axis only looks narrower.
    static Matrix4x4 Flat(Matrix4x4 m) => m with { M13 = 0, M23 = 0, M31 = 0, M32 = 0, M33 = 1, M43 = 0 };
}
