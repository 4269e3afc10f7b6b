/*
 * Builds the built-in meshes by calculation. Find ignores case, answers null for a path it doesn't
 * know and makes a new mesh on each call. Plane, quad, sphere and ring are each one grid from
 * Make, bent by a function that turns two numbers from 0 to 1 into a position and a normal. Box
 * and cylinder are put together from such grids by Mesh.Combine, which applies a pose to each
 * piece.
 */
using System.Numerics;

namespace Engine;

/// <summary>Simple meshes of size 1 that need no file: "shapes/plane", "shapes/quad", "shapes/box", "shapes/sphere", "shapes/cylinder" and "shapes/ring".</summary>
static class MeshShapes
{
    public static Mesh? Find(string path) => path.ToLowerInvariant() switch
    {
        "shapes/plane" => Make("plane", 1, 1, (x, y) => (new(x - 0.5f, 0, y - 0.5f), Vector3.UnitY)),
        "shapes/quad" => Make("quad", 1, 1, (x, y) => (new(x - 0.5f, y - 0.5f, 0), -Vector3.UnitZ)),
        "shapes/sphere" => Make("sphere", 32, 16, (x, y) => Ball(x * MathF.Tau, (y - 0.5f) * MathF.PI)),
        "shapes/cylinder" => Cylinder(),
        "shapes/ring" => Make("ring", 12, 48, (x, y) => Ring(y * MathF.Tau, x * MathF.Tau)),
        "shapes/box" => Mesh.Combine(Sides()),
        _ => null,
    };

    /// <summary>
    /// Gives a point at radius 0.5 and its normal of length 1. Around 0 and up 0 give (0, 0, -0.5),
    /// the front; a quarter turn around leads to +X.
    /// </summary>
    static (Vector3, Vector3) Ball(float around, float up)
    {
        // Seen from outside, "around" must grow to the right.
        var n = new Vector3(MathF.Sin(around) * MathF.Cos(up), MathF.Sin(up), -MathF.Cos(around) * MathF.Cos(up));
        return (n / 2, n);
    }

    /// <summary>Upright, so that one sees through it from the front.</summary>
    static (Vector3, Vector3) Ring(float around, float across)
    {
        // The tube's middle runs at radius 0.4, so the ring reaches from 0.3 to 0.5 and is 1 wide
        // in all.
        const float thick = 0.1f;
        var way = new Vector3(MathF.Cos(around), MathF.Sin(around), 0);
        var n = way * MathF.Cos(across) + Vector3.UnitZ * MathF.Sin(across);
        return (way * (0.5f - thick) + n * thick, n);
    }

    static Mesh Cylinder()
    {
        var side = Make("side", 32, 1, (x, y) =>
        {
            var (n, _) = Ball(x * MathF.Tau, 0);
            // Here n is Ball's position, of length 0.5, so doubling it gives the normal.
            return (n with { Y = y - 0.5f }, n * 2);
        });
        // At y = 0 this is the rim and at y = 1 every point meets in the centre, so one triangle
        // of each cell has no area.
        var lid = Make("lid", 32, 1, (x, y) => (Ball(x * MathF.Tau, 0).Item1 * (1 - y), Vector3.UnitY));
        // The left matrix works first: the lower lid is turned over about the origin and then
        // moved down. The other way round, the turn would carry it up to the top.
        return Mesh.Combine([(side, 0, Matrix4x4.Identity), (lid, 0, Matrix4x4.CreateTranslation(0, 0.5f, 0)), (lid, 0, Matrix4x4.CreateRotationX(MathF.PI) * Matrix4x4.CreateTranslation(0, -0.5f, 0))]);
    }

    static IEnumerable<(Mesh, int, Matrix4x4)> Sides()
    {
        var side = Find("shapes/quad")!;
        // The quad looks towards -Z, so it is pushed out to the front first and then turned about
        // the centre: four times around Y, then once each way around X for top and bottom.
        var back = Matrix4x4.CreateTranslation(0, 0, -0.5f);
        for (var i = 0; i < 4; i++) yield return (side, 0, back * Matrix4x4.CreateRotationY(i * MathF.PI / 2));
        yield return (side, 0, back * Matrix4x4.CreateRotationX(MathF.PI / 2));
        yield return (side, 0, back * Matrix4x4.CreateRotationX(-MathF.PI / 2));
    }

    /// <summary>A bent sheet: across and up run from 0 to 1, seen from the front to the right and upwards.</summary>
    static Mesh Make(string name, int across, int up, Func<float, float, (Vector3 Position, Vector3 Normal)> place)
    {
        List<MeshVertex> vertices = [];
        List<int> triangles = [];
        for (var y = 0; y <= up; y++)
        {
            for (var x = 0; x <= across; x++)
            {
                var (u, v) = ((float)x / across, (float)y / up);
                var (position, normal) = place(u, v);
                vertices.Add(new(position, normal, new(u, 1 - v), Vector4.One));
                if (x == across || y == up) continue;
                var at = y * (across + 1) + x;
                // A row has across + 1 vertices, and the last column and row start no cell. For a
                // quad this gives 0, 2, 3 and 3, 1, 0, clockwise from the front.
                triangles.AddRange([at, at + across + 1, at + across + 2, at + across + 2, at + 1, at]);
            }
        }
        var mesh = new Mesh { Name = name };
        mesh.SetVertices([.. vertices]);
        mesh.SetTriangles([.. triangles]);
        return mesh;
    }
}
