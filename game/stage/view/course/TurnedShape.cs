using System.Numerics;

namespace TeeSurge;

/// <summary>
/// A thing as a lathe makes it, such as a tee or a cup: the profile gives its radius by its height.
/// Seen from inside it is hollow, with a dark floor at its lowest point.
/// </summary>
public sealed class TurnedShape : Component
{
    static readonly Vector4 sShade = new(0.55f, 0.57f, 0.56f, 1), sFloor = new(0.12f, 0.16f, 0.12f, 1);

    public Curve Profile = new();
    public float[] Heights = [];
    public bool Inside;
    public int Sides = 20;
    public Material? Material;
    /// <summary>Of the line around it, if it has one.</summary>
    [Optional] public Material? Edge;

    protected override void WhenCreated()
    {
        var vertices = new List<MeshVertex>();
        var corners = new List<int>();
        int rows = Heights.Length;
        for (int i = 0; i <= Sides; i++)
        {
            float angle = i * MathF.Tau / Sides;
            var way = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            for (int j = 0; j < rows; j++)
            {
                vertices.Add(new(way * Profile.At(Heights[j]) + Vector3.UnitY * Heights[j], Inside ? -way : Lean(way, j), default, Inside && j == 0 ? sShade : Vector4.One));
                if (i == Sides || j == rows - 1) continue;
                int a = i * rows + j, b = a + rows;
                corners.AddRange(Inside ? [a, b, a + 1, a + 1, b, b + 1] : [a, a + 1, b, b, a + 1, b + 1]);
            }
        }
        if (Inside) AddFloor(vertices, corners, rows);
        var mesh = new Mesh { Name = Node.Name };
        mesh.SetVertices([.. vertices]);
        mesh.SetTriangles([.. corners]);
        var view = Node.Add<MeshView>();
        (view.Mesh, view.Shared) = (mesh, [Material ? Material : new("lit")]);
        if (!Edge) return;
        var line = Node.Add<MeshView>();
        (line.Mesh, line.Shared) = (mesh, [Edge]);
    }

    /// <summary>Where the outside faces at a height: up where it narrows, down where it widens.</summary>
    Vector3 Lean(Vector3 way, int at)
    {
        float low = Heights[Math.Max(0, at - 1)], high = Heights[Math.Min(Heights.Length - 1, at + 1)];
        return Vector3.Normalize(way * (high - low) + Vector3.UnitY * (Profile.At(low) - Profile.At(high)));
    }

    void AddFloor(List<MeshVertex> vertices, List<int> corners, int rows)
    {
        int middle = vertices.Count;
        vertices.Add(new(Vector3.UnitY * Heights[0], Vector3.UnitY, default, sFloor));
        for (int i = 0; i <= Sides; i++)
        {
            vertices.Add(vertices[i * rows] with { Normal = Vector3.UnitY, Color = sFloor });
            if (i < Sides) corners.AddRange([middle, middle + 2 + i, middle + 1 + i]);
        }
    }
}
