using System.Numerics;

namespace Engine;

/// <summary>Something flat that a canvas draws.</summary>
public abstract class Graphic : Component
{
    Color mColor = Color.White;
    Material? mMaterial;

    public Color Color { get => mColor; set { mColor = value; MarkChanged(); } }
    public Material? Material { get => mMaterial; set { mMaterial = value; MarkChanged(); } }

    /// <summary>Whether touches find it; also while it is fully transparent.</summary>
    public bool HitTarget { get; set; } = true;
    public virtual Texture? MainTexture => null;

    /// <summary>Asks for new vertices before the next picture.</summary>
    public void MarkChanged() { }
    protected abstract void Fill(CanvasMesh mesh);
    public virtual bool Hit(Vector2 screenPoint) => true;
}

/// <summary>Changes the vertices of the graphic on the same node; several run in their order on the node.</summary>
public abstract class MeshEffect : Component
{
    protected Graphic Target => Node.Get<Graphic>()!;
    public abstract void ModifyMesh(CanvasMesh mesh);
}
