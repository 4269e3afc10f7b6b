/*
 * Drapes a mesh over the ground beneath the ball. At start it swaps in its own copy of the mesh
 * and keeps the vertices in a list; each call of TrackProjectionMesh moves the node under the
 * ball, then drops the vertices one by one and uploads them. Without a ball or a mesh the call
 * does nothing.
 */
namespace TeeSurge;

/// <summary>A flat mesh that lies on the ground under the ball, whatever the ground's shape.</summary>
public partial class StageProjectionControl : Component
{
    const float cAbove = 100;

    [Optional] public ViewGolfBall? viewGolfBall;
    public MeshView meshFilter = null!;
    public Vector3 baseOffset = new(0, 0.1f, 0);
    public int layerMask = StageLayers.Aim;

    readonly List<MeshVertex> verts = [];
    Mesh? getMesh;

    protected override void WhenStarted()
    {
        if (!viewGolfBall) viewGolfBall = Node.FindAny<ViewGolfBall>();
        if (!meshFilter || meshFilter.Mesh is not { } mesh || !mesh) return;
        meshFilter.Mesh = getMesh = Clone(mesh);
        verts.AddRange(getMesh.Vertices);
    }

    public void TrackProjectionMesh()
    {
        if (!viewGolfBall || !getMesh) return;
        Node.Position = Drop(viewGolfBall.Node.Position);
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(verts))
        {
            // The result is written back and is the next call's input, so only the height may
            // change here: an X or Z in baseOffset would add up call by call.
            var place = Node.PointToWorld(vertex.Position);
            vertex.Position = Node.PointFromWorld(Drop(place) + baseOffset);
        }
        getMesh.SetVertices(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(verts));
    }

    /// <summary>
    /// The ray starts 100 above the place, so ground higher than the place is found too; on a miss
    /// the place stays as it was.
    /// </summary>
    Vector3 Drop(Vector3 place) => Rays.Cast(new(place with { Y = place.Y + cAbove }, -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit) ? hit.Point : place;
}
