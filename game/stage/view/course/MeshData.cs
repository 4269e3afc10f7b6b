using System.Numerics;

namespace TeeSurge;

/// <summary>A mesh as plain arrays, so that it can be built on any thread. Parts share the vertices.</summary>
sealed record MeshData(MeshVertex[] Vertices, params int[][] Parts)
{
    /// <summary>Belongs on the main loop.</summary>
    public Mesh? Upload(string name)
    {
        if (Vertices.Length == 0) return null;
        var mesh = new Mesh { Name = name, IsFinal = true };
        mesh.SetVertices(Vertices);
        for (int i = 0; i < Parts.Length; i++) mesh.SetTriangles(Parts[i], i);
        return mesh;
    }
}
