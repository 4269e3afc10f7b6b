/*
 * Builds a strip of triangles along the points anew on each Queue call, because its sides depend
 * on where the camera is. Each point gives two vertices, one to either side, and each point after
 * the first is joined to the one before by two triangles. The static lists are scratch space
 * shared by all lines: they are emptied at the start and copied into the line's own mesh before it
 * is queued.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A ribbon through points in the world that faces each camera. Width and colours run along its length, from 0 to 1.</summary>
public sealed class Line : Shape
{
    static readonly Material sPlain = new("line");
    static readonly List<MeshVertex> sVertices = [];
    static readonly List<int> sTriangles = [];
    readonly Mesh mMesh = new();

    public Vector3[] Points { get; set; } = [];
    public Curve Width { get; set; } = new((0, 0.1f));
    public Gradient Colors { get; set; } = new();
    public Material? Shared { get; set; }
    /// <summary>Among see-through things, higher ones lie on top.</summary>
    public int Order { get; set; }

    internal override void Queue(DrawQueue queue)
    {
        var points = Points;
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        // No points, a single point or points all in one place end here, which also keeps the
        // division by length below from dividing by zero.
        if (length <= 0) return;
        sVertices.Clear();
        sTriangles.Clear();
        var passed = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0) passed += Vector3.Distance(points[i - 1], points[i]);
            var part = passed / length;
            // The direction runs from the previous point to the next, so a corner gets the average
            // of its two segments; at the ends the clamped index leaves just the one segment.
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var toCamera = queue.View.Flat ? -queue.View.Ahead : queue.View.Eye - points[i];
            var side = Vector3.Cross(along, toCamera);
            // Where the path runs straight at the camera the cross product is nearly zero and has
            // no direction to normalize, so both vertices fall on the point.
            side = side.LengthSquared() > 1e-12f ? Vector3.Normalize(side) * (Width.At(part) / 2) : default;
            var normal = Vector3.Normalize(toCamera);
            var color = Colors.At(part).Vector;
            sVertices.Add(new(points[i] + side, normal, new(part, 0), color));
            sVertices.Add(new(points[i] - side, normal, new(part, 1), color));
            if (i == 0) continue;
            // Point i owns vertices 2i and 2i + 1. For i = 1, at is 0 and the triangles are 0, 2,
            // 1 and 1, 2, 3.
            var at = i * 2 - 2;
            CollectionsMarshal.SetCount(sTriangles, sTriangles.Count + 6);
            ReadOnlySpan<int> corners = [at, at + 2, at + 1, at + 1, at + 2, at + 3];
            corners.CopyTo(CollectionsMarshal.AsSpan(sTriangles)[^6..]);
        }
        mMesh.SetVertices(CollectionsMarshal.AsSpan(sVertices));
        mMesh.SetTriangles(CollectionsMarshal.AsSpan(sTriangles));
        // The vertices are in world space already, hence the identity pose.
        queue.Add(mMesh, 0, Shared ? Shared : sPlain, Matrix4x4.Identity, null, Order);
    }
}
