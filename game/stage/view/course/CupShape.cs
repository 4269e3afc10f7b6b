/*
 * Builds a wall of 20 flat sides that faces inward and a floor disc below it, once on creation,
 * and hands the mesh to a new view on the same node.
 */
using System.Numerics;

namespace TeeSurge;

/// <summary>The white inside of the cup, which one sees through the hole that the ground leaves.</summary>
public sealed class CupShape : Component
{
    const int Sides = 20;
    const float Depth = 0.18f;

    protected override void WhenCreated()
    {
        var vertices = new List<MeshVertex>();
        var corners = new List<int>();
        for (int i = 0; i <= Sides; i++)
        {
            // Side 20 lies on side 0 again and closes the ring: it adds corners, but the break
            // below keeps it from starting triangles.
            float angle = i * MathF.Tau / Sides;
            var way = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            vertices.Add(new(way * CoursePin.CupRadius, -way, default, new(0.95f, 0.95f, 0.95f, 1)));
            vertices.Add(new(way * CoursePin.CupRadius - Vector3.UnitY * Depth, -way, default, new(0.45f, 0.47f, 0.46f, 1)));
            vertices.Add(new(way * CoursePin.CupRadius - Vector3.UnitY * Depth, Vector3.UnitY, default, new(0.12f, 0.16f, 0.12f, 1)));
            if (i == Sides) break;
            int a = i * 3;
            // Seen from inside, and its floor from above.
            corners.AddRange([a, a + 3, a + 1, a + 1, a + 3, a + 4, a + 2, a + 5, (Sides + 1) * 3]);
        }
        // The floor's middle has index 63, (Sides + 1) * 3, which the triangles above already
        // name, so it must be added right after the loop.
        vertices.Add(new(-Vector3.UnitY * Depth, Vector3.UnitY, default, new(0.12f, 0.16f, 0.12f, 1)));
        var mesh = new Mesh { Name = "Cup" };
        mesh.SetVertices([.. vertices]);
        mesh.SetTriangles([.. corners]);
        var view = Node.Add<MeshView>();
        (view.Mesh, view.Shared) = (mesh, [new Material("lit")]);
    }
}
