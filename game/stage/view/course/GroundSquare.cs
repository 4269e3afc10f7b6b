using System.Numerics;

namespace TeeSurge;

/// <summary>What a piece of ground is drawn with: where marker or rings lie, where only shadows and the cup do, and where nothing does. Both are circles: x, z, radius.</summary>
readonly ref struct GroundLook(Material aimed, ReadOnlySpan<Vector3> aims, Material marked, ReadOnlySpan<Vector3> marks, Material bare)
{
    readonly ReadOnlySpan<Vector3> mAims = aims, mMarks = marks;

    public Material For(CourseMeshes.Piece piece) => piece.Touches(mAims) ? aimed : piece.Touches(mMarks) ? marked : bare;
}

/// <summary>Neighbouring chunks of the ground. Far ones of the same detail are drawn in one go, or a wide view takes a hundred calls.</summary>
sealed class GroundSquare(CourseMeshes.Piece[] chunks, MeshData far)
{
    MeshData? mMade = far;
    Mesh? mFar;

    public void Upload()
    {
        foreach (var chunk in chunks) chunk.Upload(true);
        (mFar, mMade) = (mMade?.Upload("Far"), null);
    }

    public void Draw(CourseMeshes meshes, in GroundLook look, int layer, Camera camera)
    {
        var eye = camera.Node.Position;
        for (int i = 0; i < chunks.Length;)
        {
            int first = i++, detail = meshes.Detail(chunks[first].Distance(eye));
            var with = look.For(chunks[first]);
            if (detail < GroundMesher.FarStep)
            {
                Engine.Draw.Mesh(chunks[first].Near!, with, Matrix4x4.Identity, layer, camera, detail);
                continue;
            }
            while (i < chunks.Length && meshes.Detail(chunks[i].Distance(eye)) == detail && ReferenceEquals(look.For(chunks[i]), with)) i++;
            Engine.Draw.Mesh(mFar!, with, Matrix4x4.Identity, layer, camera, (detail - GroundMesher.FarStep) * chunks.Length + first, i - first);
        }
    }

    public void Free()
    {
        foreach (var chunk in chunks) chunk.Free();
        EngineObject.Destroy(mFar);
    }
}
