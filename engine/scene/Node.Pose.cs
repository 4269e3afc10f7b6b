/*
 * Holds a node's local pose and works out its world pose on demand. ToFrame caches the matrix up
 * to the nearest frame source, or up to the world without one, and ToWorld multiplies it by the
 * source's current matrix, so a moving source leaves the caches below it valid. Local setters
 * refuse values that aren't finite, then call MarkMoved, which tells the source and makes the
 * caches below stale. World setters convert through the parent and end in the local ones.
 */
using System.Numerics;

namespace Engine;

/// <summary>A node whose pose comes from elsewhere, as a canvas' does from its camera. Told of everything that changes below.</summary>
interface IFrameSource
{
    Matrix4x4 ToWorld { get; }
    void Moved(Node node);
    void TreeChanged(Node node);
}

public sealed partial class Node
{
    Vector3 mPosition, mScale = Vector3.One;
    Quaternion mRotation = Quaternion.Identity;
    Matrix4x4 mToFrame = Matrix4x4.Identity;
    bool mMoved = true;

    /// <summary>The nearest node here or above with a <see cref="IFrameSource"/>; its canvas, that is.</summary>
    internal Node? mFrame;
    internal IFrameSource? mFrameSource;
    internal Rect? mRect;

    public Rect? Rect => mRect;

    /// <summary>Local position; on a canvas it follows from the anchors.</summary>
    public Vector3 LocalPosition
    {
        // With a Rect, X and Y come from its Place, and mPosition supplies just the depth.
        get => mRect is { } r ? new(r.Place, mPosition.Z) : mPosition;
        set
        {
            if (!Check(value)) return;
            if (mRect is { } r) r.Place = new(value.X, value.Y);
            mPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => mRotation;
        set
        {
            if (!Check(new(value.X, value.Y, value.Z)) || !float.IsFinite(value.W)) return;
            mRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => mScale;
        set
        {
            // An unchanged scale returns early and so leaves the caches below valid.
            if (mScale == value || !Check(value)) return;
            mScale = value;
            MarkMoved();
        }
    }

    /// <summary>Pitch, yaw and roll in degrees, read back as 0 to 360.</summary>
    public Vector3 LocalAngles { get => Turn.ToAngles(LocalRotation); set => LocalRotation = Turn.FromAngles(value); }
    public Vector3 Angles { get => Turn.ToAngles(Rotation); set => Rotation = Turn.FromAngles(value); }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set
        {
            if (!Check(value)) return;
            // A parent scaled to 0 on an axis has no inverse; the value is then taken as the local
            // position.
            LocalPosition = mParent is { } p && Matrix4x4.Invert(p.ToWorld, out var back) ? Vector3.Transform(value, back) : value;
        }
    }

    public Quaternion Rotation
    {
        // With quaternions the parent stands on the left, with the matrices in ToFrame on the
        // right; both apply the node's own turn first.
        get => mParent is { } p ? p.Rotation * mRotation : mFrameSource is { } f ? Quaternion.CreateFromRotationMatrix(Turn.WithoutScale(f.ToWorld)) : mRotation;
        // Normalizing keeps rounding errors from building up in the stored rotation.
        set => LocalRotation = mParent is { } p ? Quaternion.Normalize(Quaternion.Inverse(p.Rotation) * value) : value;
    }

    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Turn.Towards(value, Vector3.UnitY); }
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public void LookAt(Vector3 point) => Forward = point - Position;

    /// <summary>
    /// A source node is its own mFrame and has the identity as ToFrame, so this gives exactly its
    /// source's matrix.
    /// </summary>
    public Matrix4x4 ToWorld => mFrame is { mFrameSource: { } source } ? ToFrame * source.ToWorld : ToFrame;

    /// <summary>The pose within the canvas, or within the world off the canvas.</summary>
    internal Matrix4x4 ToFrame
    {
        get
        {
            if (!mMoved) return mToFrame;
            if (mFrameSource != null) mToFrame = Matrix4x4.Identity;
            else
            {
                var local = Matrix4x4.CreateScale(mScale) * Matrix4x4.CreateFromQuaternion(mRotation);
                // Set after the product, so the offset is neither scaled nor turned by the node
                // itself. LocalPosition, not mPosition, brings in the place of a Rect.
                local.Translation = LocalPosition;
                mToFrame = mParent is { } p ? local * p.ToFrame : local;
            }
            mMoved = false;
            return mToFrame;
        }
    }

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, ToWorld);
    public Vector3 PointFromWorld(Vector3 point) => Matrix4x4.Invert(ToWorld, out var back) ? Vector3.Transform(point, back) : point;
    public Vector3 WorldScale
    {
        get
        {
            var m = ToWorld;
            // Row lengths are the scales of the axes. They have no sign, so a scale of -2 reads as
            // 2.
            return new(new Vector3(m.M11, m.M12, m.M13).Length(), new Vector3(m.M21, m.M22, m.M23).Length(), new Vector3(m.M31, m.M32, m.M33).Length());
        }
    }

    internal void MarkMoved()
    {
        // The source is told at each call, even when this node is already stale and Spread does
        // nothing.
        if (mFrame is { mFrameSource: { } source }) source.Moved(this);
        Spread(this);

        static void Spread(Node node)
        {
            // Reading a node's matrix refreshes its parents up to the source as well, so below a
            // stale node the caches that depend on it are stale too and the walk can stop.
            if (node.mMoved) return;
            node.mMoved = true;
            foreach (var child in node.mChildren) Spread(child);
        }
    }

    internal void SetFrameSource(IFrameSource? source)
    {
        mFrameSource = source;
        // A node that loses its source falls back to its parent's frame. MarkMoved comes
        // afterwards, so that it reports to the new frame.
        SetFrame(source != null ? this : mParent?.mFrame);
        MarkMoved();
    }

    void SetFrame(Node? frame)
    {
        if (ReferenceEquals(mFrame, frame)) return;
        mFrame = frame;
        // mFrame is already the new one when the hooks run, and the index tolerates hooks that
        // change the component list.
        for (var i = 0; i < mComponents.Count; i++) mComponents[i].Call(Hook.CanvasChanged);
        foreach (var child in mChildren)
            if (child.mFrameSource == null) child.SetFrame(frame);
    }

    void TakeRect(Rect rect)
    {
        mRect = rect;
        MarkMoved();
    }

    (Vector3, Quaternion, Vector3) WorldParts() => (Position, Rotation, WorldScale);

    void TakeWorldParts(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Rotation = rotation;
        var above = mParent is { } p ? p.WorldScale : Vector3.One;
        // Divides out the parent's scale: a whole of 2 under a parent of 4 gives 0.5. Under a
        // parent of 0 the whole is kept, which avoids dividing by zero.
        LocalScale = new(Part(scale.X, above.X), Part(scale.Y, above.Y), Part(scale.Z, above.Z));
        Position = position;
        static float Part(float whole, float of) => of == 0 ? whole : whole / of;
    }

    /// <summary>
    /// One NaN would pass through the matrices to every node below, so the setters keep the old
    /// pose when this gives false.
    /// </summary>
    bool Check(Vector3 v)
    {
        if (float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z)) return true;
        Log.Error($"{this}: refused a pose that is not finite");
        return false;
    }
}
