/*
 * Prepares what a course draws in two steps. The constructor computes vertex data, ground and
 * props on several threads; Upload then turns it into meshes and drops the data, and Free destroys
 * them. Until Upload the mesh properties are null. The quality picks a Level, which sets how far
 * detailed trees and fine ground reach and how many trees stand on the hills. Props are grouped by
 * squares, and each group becomes one or more Pieces with a near and a far mesh.
 */
using System.Numerics;

namespace TeeSurge;

/// <summary>All meshes of a course, built for one quality.</summary>
sealed class CourseMeshes
{
    const float PropSquare = 64, HillSquare = 260;
    /// <summary>
    /// Checked before each prop on the near mesh alone, so a piece may exceed it by its last prop.
    /// </summary>
    const int MostVertices = 60_000, FallingThings = 1500;

    /// <summary>Metres within which trees are drawn in full and the ground in its finest step; trees on the hills.</summary>
    readonly record struct Level(float NearTrees, float FinestGround, int HillTrees);

    /// <summary>
    /// The lowest quality has float.MinValue, not 0, because Piece.Distance falls below 0 when the
    /// eye is within a piece's reach; so no distance is ever near, and Upload skips the near
    /// meshes. The second number scales the steps in Detail: with 45 they change at 45, 99 and 225
    /// m.
    /// </summary>
    static readonly Level[] sLevels = [new(float.MinValue, 25, 600), new(35, 45, 1200), new(75, 70, 2600)];

    public sealed class Piece(MeshData near, MeshData? far, Vector3 middle, float reach)
    {
        MeshData? mNear = near, mFar = far;

        public Mesh? Near { get; private set; }
        public Mesh? Far { get; private set; }
        /// <summary>Ground without sand or shore.</summary>
        public bool IsGrass { get; init; }
        /// <summary>
        /// Answers only before Upload, which sets the data to null and so makes this false. The
        /// constructor filters the props in time.
        /// </summary>
        public bool IsEmpty => mNear is { Vertices.Length: 0 };
        public float Distance(Vector3 eye) => Vector3.Distance(middle, eye) - reach;

        /// <summary>Whether one of these circles, x, z and radius, may reach it.</summary>
        public bool Touches(ReadOnlySpan<Vector3> circles)
        {
            foreach (var c in circles)
                if (Vector2.Distance(new(middle.X, middle.Z), new(c.X, c.Y)) < reach + c.Z) return true;
            return false;
        }

        /// <summary>
        /// Works once: the data is gone afterwards, and a second call would set Far to null.
        /// Without withNear the near data is dropped unused.
        /// </summary>
        public void Upload(bool withNear)
        {
            if (withNear) Near = mNear?.Upload("Near");
            Far = mFar?.Upload("Far");
            (mNear, mFar) = (null, null);
        }

        public void Free()
        {
            EngineObject.Destroy(Near);
            EngineObject.Destroy(Far);
        }
    }

    readonly Level mLevel;
    MeshData? mHills, mWater, mFall;

    public CourseMeshes(CourseData course, int quality)
    {
        mLevel = sLevels[Math.Clamp(quality, 0, 2)];
        var squares = GroundMesher.Squares(course).ToArray();
        Ground = new GroundSquare[squares.Length];
        // Each round writes only its own slot of Ground, so no lock is needed and the order of the
        // squares is kept.
        Parallel.For(0, squares.Length, i =>
        {
            var chunks = Array.ConvertAll(squares[i], at => GroundMesher.MakeChunk(course, at.Column, at.Row));
            Ground[i] = new([.. chunks.Select((c, k) => MakePiece(c, null, GroundMesher.IsGrass(course, squares[i][k].Column, squares[i][k].Row)))], GroundMesher.Join(chunks));
        });
        Props = MakeProps(course, quality == 0).Where(p => !p.IsEmpty).ToArray();
        (mHills, mWater, mFall) = (GroundMesher.Hills(course), GroundMesher.Water(course), MakeFall());
    }

    public GroundSquare[] Ground { get; }
    public Piece[] Props { get; }
    public Mesh? Hills { get; private set; }
    public Mesh? Water { get; private set; }
    public Mesh? Fall { get; private set; }
    public float NearTrees => mLevel.NearTrees;

    /// <summary>The part of a ground mesh for a distance: cells of 1, 2, 4 or 8 m.</summary>
    public int Detail(float distance) => distance < mLevel.FinestGround ? 0 : distance < mLevel.FinestGround * 2.2f ? 1 : distance < mLevel.FinestGround * 5 ? 2 : 3;

    public void Upload()
    {
        foreach (var square in Ground) square.Upload();
        foreach (var piece in Props) piece.Upload(NearTrees > 0);
        (Hills, Water, Fall) = (mHills?.Upload("Hills"), mWater?.Upload("Water"), mFall?.Upload("Fall"));
        (mHills, mWater, mFall) = (null, null, null);
        // It is wrapped around the camera by its shader.
        if (Fall is { } fall) fall.Bounds = (new(-1e5f), new(1e5f));
    }

    public void Free()
    {
        foreach (var square in Ground) square.Free();
        foreach (var piece in Props) piece.Free();
        EngineObject.Destroy(Hills);
        EngineObject.Destroy(Water);
        EngineObject.Destroy(Fall);
    }

    /// <summary>
    /// The sphere around the box of the near vertices: a box of 64 by 10 by 64 m gives a reach of
    /// about 45.5. Without vertices the reach would be infinite; such props are left out through
    /// IsEmpty.
    /// </summary>
    static Piece MakePiece(MeshData near, MeshData? far, bool isGrass = false)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var v in near.Vertices.AsSpan()) (low, high) = (Vector3.Min(low, v.Position), Vector3.Max(high, v.Position));
        return new(near, far, (low + high) / 2, (high - low).Length() / 2) { IsGrass = isGrass };
    }

    /// <summary>All props of a square are one mesh, in full and simplified.</summary>
    Piece[] MakeProps(CourseData course, bool simple)
    {
        int hillTrees = 0;
        // The counter rises only for props on hills and keeps the first ones in list order. As the
        // filter changes it, the query may run only once, which ToArray ensures.
        var squares = course.Layers.Props.Where(p => !p.OnHills || hillTrees++ < mLevel.HillTrees)
            .GroupBy(p => (p.OnHills, Square(p.Place.X, p), Square(p.Place.Z, p))).Select(g => g.ToArray()).ToArray();
        var toSun = course.Layers.Theme.SunDirection;
        return squares.AsParallel().AsOrdered().SelectMany(square => MakeSquare(square, toSun, simple)).ToArray();

        static int Square(float at, in CourseProp prop) => (int)MathF.Floor(at / (prop.OnHills ? HillSquare : PropSquare));
    }

    static IEnumerable<Piece> MakeSquare(CourseProp[] props, Vector3 toSun, bool simple)
    {
        // The inner loop moves next on. New builders start empty, so each round takes at least one
        // prop and the loop ends. Near and far get the same props, so one can stand in for the
        // other.
        for (int next = 0; next < props.Length;)
        {
            PropBuilder near = new(toSun), far = new(toSun);
            PropMesher nearMesher = new(near, false, simple), farMesher = new(far, true, simple);
            for (; next < props.Length && near.Count < MostVertices; next++)
            {
                nearMesher.Add(props[next]);
                farMesher.Add(props[next]);
            }
            yield return MakePiece(near.Finish(), far.Finish());
        }
    }

    /// <summary>
    /// All four corners of a thing share one random place; only their second value, from (-1, -1)
    /// to (1, 1), tells them apart, so the shader has to spread them. Six indices make two
    /// triangles of each: 6,000 vertices and 9,000 indices in all.
    /// </summary>
    static MeshData MakeFall()
    {
        var random = new CourseRandom(4);
        var vertices = new MeshVertex[FallingThings * 4];
        var corners = new int[FallingThings * 6];
        for (int i = 0; i < FallingThings; i++)
        {
            var place = new Vector3(random.Next(), random.Next(), random.Next());
            for (int k = 0; k < 4; k++) vertices[i * 4 + k] = new(place, default, new(k is 1 or 2 ? 1 : -1, k > 1 ? 1 : -1), default);
            int a = i * 4;
            ((int[])[a, a + 1, a + 2, a, a + 2, a + 3]).CopyTo(corners, i * 6);
        }
        return new(vertices, corners);
    }
}
