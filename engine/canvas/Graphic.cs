using System.Numerics;

namespace Engine;

/// <summary>Something flat that a canvas draws.</summary>
public abstract class Graphic : Component
{
    Color mColor = Color.White;
    Material? mMaterial;
    bool mChanged = true;

    public Color Color
    {
        get => mColor;
        set
        {
            if (mColor == value) return;
            mColor = value;
            MarkChanged();
        }
    }

    public virtual Material? Material
    {
        get => mMaterial;
        set
        {
            if (ReferenceEquals(mMaterial, value)) return;
            mMaterial = value;
            MarkChanged();
        }
    }

    /// <summary>Whether touches find it; also while it is fully transparent.</summary>
    public virtual bool HitTarget { get; set; } = true;
    public virtual Texture? MainTexture => null;

    /// <summary>The distance fields of its glyphs, if it has some.</summary>
    internal virtual Texture? GlyphTexture => null;

    /// <summary>The vertices as they were last made, seen from the node.</summary>
    internal CanvasMesh Mesh { get; } = new();
    internal int MeshVersion { get; private set; }
    /// <summary>What the vertices cover.</summary>
    internal Area Extent { get; private set; }

    /// <summary>Asks for new vertices before the next picture.</summary>
    public void MarkChanged()
    {
        mChanged = true;
        Canvas.MarkChanged(Node);
    }

    protected abstract void Fill(CanvasMesh mesh);

    /// <summary>The size that the content would like to have.</summary>
    internal virtual Vector2 Preferred(float width) => Vector2.Zero;

    internal void Rebuild()
    {
        if (!mChanged) return;
        mChanged = false;
        MeshVersion++;
        Mesh.Clear();
        try
        {
            Fill(Mesh);
            foreach (var c in Node.mComponents)
                if (c is MeshEffect { IsLive: true } effect) effect.ModifyMesh(Mesh);
            Finish(Mesh);
        }
        catch (Exception e)
        {
            Mesh.Clear();
            Loop.Report(ToString(), e);
        }
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var v in Mesh.Vertices) (low, high) = (Vector3.Min(low, v.Position), Vector3.Max(high, v.Position));
        Extent = Mesh.Count == 0 ? default : new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>What follows the effects.</summary>
    internal virtual void Finish(CanvasMesh mesh) { }

    /// <summary>Whether a point of the virtual screen lies on it; by default its rectangle decides.</summary>
    public virtual bool Hit(Vector2 screenPoint) => Node.Rect is { } rect && Canvas.ToLocal(Node, screenPoint) is { } p && rect.Local.Contains(p);

    internal override void WhenAttached()
    {
        if (Node.Rect == null) Node.Add<Rect>();
    }

    internal override void LiveChanged() => Canvas.MarkChanged(Node);
}

/// <summary>Changes the vertices of the graphic on the same node; several run in their order on the node.</summary>
public abstract class MeshEffect : Component
{
    protected Graphic Target => Node.Get<Graphic>()!;
    public abstract void ModifyMesh(CanvasMesh mesh);
    internal override void LiveChanged() => MarkTarget();

    /// <summary>Lets the graphic be built again with the effect's new values.</summary>
    protected void MarkTarget()
    {
        if (Node && Node.Get<Graphic>() is { } target) target.MarkChanged();
    }
}
