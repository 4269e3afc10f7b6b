using System.Numerics;

namespace Engine;

public struct MeshVertex
{
    public Vector3 Position, Normal;
    public Vector2 Uv;
    public Vector4 Color;
}

public sealed class Mesh : EngineObject
{
    public void SetVertices(MeshVertex[] v) { }
    public void SetTriangles(int[] t, int part = 0) { }
    public static Mesh Combine(IEnumerable<(Mesh mesh, int part, Matrix4x4 pose)> pieces) => new();
}

public sealed class MeshView : Component
{
    public Mesh? Mesh { get; set; }
    public Material[] Shared { get; set; } = [];
    /// <summary>A private copy of the first material, made on first use.</summary>
    [State] public Material Own { get; set; } = null!;
}

public sealed class SpriteView : Component
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;
    public Material? Shared { get; set; }
}

public sealed class Line : Component
{
    public Vector3[] Points { get; set; } = [];
    public Curve Width { get; set; } = new();
    public Gradient Colors { get; set; } = new();
    public Material? Shared { get; set; }
}
