/*
 * Builds a strip of 12 parts along Z, once on creation, from the sizes set by then; later changes
 * to them leave the mesh as it is.
 */
using System.Numerics;

namespace TeeSurge;

/// <summary>A tapered flag that hangs at this node and blows along its forward direction.</summary>
public sealed class FlagCloth : Component
{
    const int Parts = 12;

    public float Length = 1.05f, Height = 0.66f, EndHeight = 0.36f;

    protected override void WhenCreated()
    {
        var vertices = new MeshVertex[(Parts + 1) * 2];
        var corners = new List<int>();
        for (int i = 0; i <= Parts; i++)
        {
            // From 0 at the pole to 1 at the free end, where the top edge has sunk by 0.10 and the
            // bottom lies at -0.46.
            float t = i / (float)Parts;
            for (int edge = 0; edge < 2; edge++)
                vertices[i * 2 + edge] = new(new(0, -t * 0.10f - edge * float.Lerp(Height, EndHeight, t), t * Length), Vector3.UnitX, new(t, edge), Vector4.One);
            if (i < Parts) corners.AddRange([i * 2, i * 2 + 1, i * 2 + 2, i * 2 + 2, i * 2 + 1, i * 2 + 3]);
        }
        var mesh = new Mesh { Name = "Flag" };
        mesh.SetVertices(vertices);
        mesh.SetTriangles([.. corners]);
        var view = Node.Add<MeshView>();
        (view.Mesh, view.Shared) = (mesh, [new("course/cloth")]);
    }

    /// <summary>
    /// Needs the view that WhenCreated adds.
    /// </summary>
    public void Dye(Color color) => Node.Get<MeshView>()!.Own.Set("_Color", color);
}
