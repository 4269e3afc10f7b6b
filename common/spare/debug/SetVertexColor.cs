namespace TeeSurge;

/// <summary>Marks the vertices of a mesh for a shader.</summary>
public sealed class SetVertexColor : Component
{
    public float key;

    public void SetColor()
    {
        if (Node.Get<MeshView>() is not { Mesh: { } mesh }) return;
        var vertices = mesh.Vertices.ToArray();
        foreach (ref var v in vertices.AsSpan()) v.Color = new(key, v.Color.Y, 0, 1);
        mesh.SetVertices(vertices);
    }
}
