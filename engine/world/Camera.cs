using System.Numerics;

namespace Engine;

/// <summary>
/// Sees along its node's forward direction. Screen points are those of the virtual screen, from its bottom left. The world is
/// left-handed: x to the right, y up, z ahead.
/// </summary>
public sealed partial class Camera : Component
{
    /// <summary>Lower depths first, then those that were enabled earlier.</summary>
    internal static readonly List<Camera> sLive = [];

    float mDepth;

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public float HalfHeight { get; set; } = 5;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 1000;

    /// <summary>Lower ones draw first.</summary>
    public float Depth
    {
        get => mDepth;
        set
        {
            if (mDepth == value) return;
            mDepth = value;
            if (IsLive && sLive.Remove(this)) Line();
        }
    }

    public bool Orthographic { get; set; }
    /// <summary>The part of the screen it fills, 0 to 1.</summary>
    public Area View { get; set; } = new(0, 0, 1, 1);
    /// <summary>One bit for each layer.</summary>
    public int Layers { get; set; } = -1;
    /// <summary>What it draws to in place of the screen.</summary>
    [Optional] public Texture? Target { get; set; }
    /// <summary>What stands behind everything; unless it is opaque, earlier cameras show through.</summary>
    public Color Background { get; set; } = Color.Clear;
    /// <summary>Colours of 16-bit floats in place of bytes, for light above 1 and fine gradients.</summary>
    public bool Precise { get; set; }

    /// <summary>Brings its picture to the screen in place of the shader "finish", and takes the same values.</summary>
    [Optional] public Material? Finish { get; set; }

    /// <summary>The enabled camera on the node "Main Camera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in sLive)
                if (!camera.mDoomed && camera.Node.Name == "Main Camera") return camera;
            return null;
        }
    }

    /// <summary>Raised for each camera before it looks for what to draw.</summary>
    public static event Action<Camera>? BeforeDraw;

    internal override void LiveChanged()
    {
        if (IsLive) Line();
        else sLive.Remove(this);
    }

    void Line()
    {
        var place = sLive.Count;
        while (place > 0 && sLive[place - 1].mDepth > mDepth) place--;
        sLive.Insert(place, this);
    }

    public float Aspect
    {
        get
        {
            var size = Target ? new(Target.Width, Target.Height) : Host.Screen;
            return size.X * View.Width / (size.Y * View.Height);
        }
    }

    /// <summary>World to camera: x to the right, y up, z ahead.</summary>
    internal Matrix4x4 FromWorld
    {
        get
        {
            var turn = Matrix4x4.Transpose(Matrix4x4.CreateFromQuaternion(Node.Rotation));
            turn.Translation = Vector3.TransformNormal(-Node.Position, turn);
            return turn;
        }
    }

    /// <summary>Camera to clip space, where z is -1 at the near plane and 1 at the far one.</summary>
    internal Matrix4x4 Projection
    {
        get
        {
            var depth = Far - Near;
            if (Orthographic) return new(1 / (HalfHeight * Aspect), 0, 0, 0, 0, 1 / HalfHeight, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(Far + Near) / depth, 1);
            var focus = 1 / HalfTangent;
            return new(focus / Aspect, 0, 0, 0, 0, focus, 0, 0, 0, 0, (Far + Near) / depth, 1, 0, 0, -2 * Far * Near / depth, 0);
        }
    }

    float HalfTangent => MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <summary>The ray through a screen point, from the camera on.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        var part = point / Host.Screen;
        var x = ((part.X - View.X) / View.Width * 2 - 1) * Aspect;
        var y = (part.Y - View.Y) / View.Height * 2 - 1;
        var turn = Node.Rotation;
        if (Orthographic) return new(Node.Position + Vector3.Transform(new Vector3(x, y, 0) * HalfHeight, turn), Vector3.Transform(Vector3.UnitZ, turn));
        return new(Node.Position, Vector3.Normalize(Vector3.Transform(new(x * HalfTangent, y * HalfTangent, 1), turn)));
    }

    /// <summary>Screen point and distance ahead; what lies behind has a negative one.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, FromWorld);
        var half = Orthographic ? HalfHeight : HalfTangent * (MathF.Abs(seen.Z) < 1e-5f ? 1e-5f : seen.Z);
        var part = new Vector2(seen.X / (half * Aspect), seen.Y / half) / 2 + new Vector2(0.5f);
        return new((part * View.Size + new Vector2(View.X, View.Y)) * Host.Screen, seen.Z);
    }
}
