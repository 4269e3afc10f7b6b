using System.Numerics;

namespace TeeSurge;

/// <summary>What a piece of ground is drawn with: where marker or rings lie, where only shadows and the cup do, and where nothing does. Both are circles: x, z, radius.</summary>
/// <param name="grass">In place of the last two for pieces of grass alone.</param>
readonly ref struct GroundLook(Material aimed, ReadOnlySpan<Vector3> aims, Material marked, ReadOnlySpan<Vector3> marks, Material bare, (Material Marked, Material Bare)? grass)
{
    readonly ReadOnlySpan<Vector3> mAims = aims, mMarks = marks;

    public Material For(CourseMeshes.Piece piece, bool isGrass) =>
        piece.Touches(mAims) ? aimed : piece.Touches(mMarks) ? isGrass && grass is { } some ? some.Marked : marked : isGrass && grass is { } all ? all.Bare : bare;
}

/// <summary>Neighbouring chunks of the ground. Far ones of the same detail are drawn in one go, or a wide view takes a hundred calls.</summary>
sealed class GroundSquare(CourseMeshes.Piece[] chunks, MeshData far)
{
    // Far chunks share their calls, which a look for each of them would part.
    readonly bool mIsGrass = Array.TrueForAll(chunks, c => c.IsGrass);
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
            bool isNear = detail < GroundMesher.FarStep;
            var with = look.For(chunks[first], isNear ? chunks[first].IsGrass : mIsGrass);
            if (isNear)
            {
                Engine.Draw.Mesh(chunks[first].Near!, with, Matrix4x4.Identity, layer, camera, detail);
                continue;
            }
            while (i < chunks.Length && meshes.Detail(chunks[i].Distance(eye)) == detail && ReferenceEquals(look.For(chunks[i], mIsGrass), with)) i++;
            Engine.Draw.Mesh(mFar!, with, Matrix4x4.Identity, layer, camera, (detail - GroundMesher.FarStep) * chunks.Length + first, i - first);
        }
    }

    public void Free()
    {
        foreach (var chunk in chunks) chunk.Free();
        EngineObject.Destroy(mFar);
    }
}
