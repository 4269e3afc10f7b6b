/*
 * Checks the engine's world without opening a window: camera mathematics, ray casts, mesh
 * combining and materials. Each test builds its nodes or objects in code and compares numbers,
 * with Near for vectors that carry rounding errors. The loop is static, so the constructor and
 * Dispose reset it around each test, which keeps surfaces and cameras of one test out of the next.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class WorldTests : IDisposable
{
    public WorldTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
    }

    public void Dispose()
    {
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    static Camera MakeCamera(string name = "Main Camera")
    {
        var camera = new Node(name).Add<Camera>();
        camera.Node.Position = new(3, 2, -5);
        camera.Node.Angles = new(20, 35, 0);
        return camera;
    }

    static void Near(Vector3 wanted, Vector3 got, float by = 0.01f) => Assert.True(Vector3.Distance(wanted, got) < by, $"{got} is not {wanted}");

    [Theory]
    [InlineData(false, 0, 0, 1, 1)]
    [InlineData(true, 0, 0, 1, 1)]
    [InlineData(false, 0.5f, 0.25f, 0.5f, 0.5f)]
    [InlineData(true, 0, 0.5f, 1, 0.5f)]
    public void ScreenPointsAndRaysAreEachOthersInverse(bool flat, float x, float y, float width, float height)
    {
        var camera = MakeCamera();
        camera.Orthographic = flat;
        // The view is given in fractions of the screen, from its lower left corner.
        camera.View = new(x, y, width, height);
        foreach (var point in (Vector2[])[new(540, 960), new(20, 1900), new(1000, 300)])
        {
            var ray = camera.ScreenRay(point);
            var back = camera.ToScreen(ray.From + ray.Direction * 12);
            Near(new(point, 0), back with { Z = 0 }, 0.1f);
            Assert.True(back.Z > 0);
            // What is drawn lies where the ray goes.
            var clip = Vector4.Transform(new Vector4(ray.From + ray.Direction * 12, 1), camera.FromWorld * camera.Projection);
            // Turns a screen point into the view's own range of -1 to 1. With the view (0.5, 0.25,
            // 0.5, 0.5), the point (540, 960) is at (0.5, 0.5) of the screen and so at (-1, 0) of
            // the view. Points outside the view go beyond 1 and must still agree.
            var inView = (point / new Vector2(1080, 1920) - new Vector2(x, y)) / new Vector2(width, height) * 2 - Vector2.One;
            Near(new(inView, 0), new(clip.X / clip.W, clip.Y / clip.W, 0), 0.001f);
        }
        var right = camera.ToScreen(camera.Node.Position + camera.Node.Forward * 10 + camera.Node.Right);
        Assert.True(right.X > (x + width / 2) * 1080);
        // A negative Z is how callers tell that a point lies behind the camera.
        Assert.True(camera.ToScreen(camera.Node.Position - camera.Node.Forward).Z < 0);
    }

    /// <summary>
    /// An endless level plane for rays that go straight down: the hit lies right below the start,
    /// and the distance is the difference in height. Slanted rays would get a wrong point. The hit
    /// is filled in even when the answer is false.
    /// </summary>
    sealed class Floor : Surface
    {
        public float Height;
        public override bool Hit(in Ray ray, float length, out RayHit hit)
        {
            hit = new(ray.From with { Y = Height }, Vector3.UnitY, ray.From.Y - Height, Node, "Green");
            return ray.Direction.Y < 0 && hit.Distance >= 0 && hit.Distance <= length;
        }
        public override bool IsNear(Vector3 center, float radius) => MathF.Abs(center.Y - Height) < radius;
    }

    [Fact]
    public void RaysHitTheNearestSurfaceOfTheirLayers()
    {
        var low = new Node("Low") { Layer = 9 }.Add<Floor>();
        var high = new Node("High") { Layer = 20 }.Add<Floor>();
        high.Height = 3;
        // The direction is 2 long on purpose, yet distances are expected in units: from 10 down to
        // 3 makes 7.
        var down = new Ray(new(1, 10, 1), new(0, -2, 0));

        Assert.True(Rays.Cast(down, 100, 1 << 9 | 1 << 20, out var hit));
        Assert.Equal((high.Node, 7f, "Green"), (hit.Node, hit.Distance, hit.Tag));
        Assert.True(Rays.Cast(down, 100, 1 << 9, out hit));
        Assert.Equal(low.Node, hit.Node);
        // The upper floor is 7 away, so a length of 6 falls short. The mask -1 has every layer's
        // bit set.
        Assert.False(Rays.Cast(down, 6, -1, out _));
        Assert.False(Rays.Cast(down, 100, 1, out _));
        // The floor at 3 is 1 away from the centre, within the radius of 2; the one at 0 is 4
        // away.
        Assert.Equal([high], Rays.Near(new(0, 4, 0), 2, -1));

        EngineObject.Destroy(high); // seen no longer, though it is still there
        Assert.True(Rays.Cast(down, 100, -1, out hit));
        Assert.Equal(low.Node, hit.Node);
        low.Enabled = false;
        Assert.False(Rays.Cast(down, 100, -1, out _));
    }

    /// <summary>
    /// The corners run so that the cross product of the sides points to negative z, at -size *
    /// size. The test below takes that as the front.
    /// </summary>
    static Mesh Triangle(float size) => Make([new(default, Vector3.UnitZ, default, Vector4.One), new(new(0, size, 0), Vector3.UnitZ, default, Vector4.One), new(new(size, 0, 0), Vector3.UnitZ, default, Vector4.One)], [0, 1, 2]);

    static Mesh Make(MeshVertex[] vertices, int[] triangles)
    {
        var mesh = new Mesh();
        mesh.SetVertices(vertices);
        mesh.SetTriangles(triangles);
        return mesh;
    }

    [Fact]
    public void CombinedMeshesKeepTheirFrontSides()
    {
        // Mirroring x turns the second triangle's winding round, so Combine has to swap corners to
        // keep its front. The first spans x from 5 to 6, the second from -2 to 0, which gives the
        // bounds below.
        var whole = Mesh.Combine([(Triangle(1), 0, Matrix4x4.CreateTranslation(5, 0, 0)), (Triangle(2), 0, Matrix4x4.CreateScale(-1, 1, 1))]);
        Assert.Equal(6, whole.Vertices.Length);
        Assert.Equal((new Vector3(-2, 0, 0), new Vector3(6, 2, 0)), whole.Bounds);
        for (var i = 0; i < 6; i += 3)
        {
            var (a, b, c) = (Corner(i), Corner(i + 1), Corner(i + 2));
            Assert.True(Vector3.Cross(b - a, c - a).Z < 0, "turned inside out");
        }
        Vector3 Corner(int i) => whole.Vertices[whole.Triangles()[i]].Position;
    }

    [Fact]
    public void MaterialsTakeAnyNameAndFallBackToGlobalValues()
    {
        var material = new Material("") { Name = "Ball" };
        material.Set("_Power", 2);
        // A value that is not a number is ignored, and the 2 from before stays.
        material.Set("_Power", float.NaN);
        Assert.Equal(2, material.GetFloat("_Power"));
        var copy = new Material(material);
        copy.Set("_Power", 4);
        Assert.Equal(("Ball", 2f, 4f), (copy.Name, material.GetFloat("_Power"), copy.GetFloat("_Power")));

        Material.Global.Set("_Wind", new Color(1, 2, 3));
        Assert.Equal(new Color(1, 2, 3), material.GetColor("_Wind"));
        var between = new Material("");
        // A quarter of the way from 2 to 4 is 2.5.
        between.Blend(material, copy, 0.25f);
        Assert.Equal(2.5f, between.GetFloat("_Power"));
    }

    [Fact]
    public void AnOwnMaterialLeavesTheSharedOneAlone()
    {
        var shared = new Material("");
        var (a, b) = (new Node("A").Add<MeshView>(), new Node("B").Add<MeshView>());
        a.Shared = b.Shared = [shared];
        a.Own.Set("_Power", 3);
        // Own puts a separate material into a's first slot, so Shared shows the 3 there, while b
        // still reads the shared one, where an unset number is 0.
        Assert.Equal((3f, 0f), (a.Shared[0].GetFloat("_Power"), b.Shared[0].GetFloat("_Power")));
        Assert.Same(a.Own, a.Own);
    }
}
