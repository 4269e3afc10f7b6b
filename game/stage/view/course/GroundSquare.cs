using System.Numerics;

namespace TeeSurge;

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

    /// <param name="bare">For where none of the marks, x, z and radius, lies.</param>
    public void Draw(CourseMeshes meshes, Material material, Material bare, ReadOnlySpan<Vector3> marks, int layer, Camera camera)
    {
        var eye = camera.Node.Position;
        for (int i = 0; i < chunks.Length;)
        {
            int first = i++, detail = meshes.Detail(chunks[first].Distance(eye));
            bool marked = chunks[first].Touches(marks);
            var with = marked ? material : bare;
            if (detail < GroundMesher.FarStep)
            {
                Engine.Draw.Mesh(chunks[first].Near!, with, Matrix4x4.Identity, layer, camera, detail);
                continue;
            }
            while (i < chunks.Length && meshes.Detail(chunks[i].Distance(eye)) == detail && chunks[i].Touches(marks) == marked) i++;
            Engine.Draw.Mesh(mFar!, with, Matrix4x4.Identity, layer, camera, (detail - GroundMesher.FarStep) * chunks.Length + first, i - first);
        }
    }

    public void Free()
    {
        foreach (var chunk in chunks) chunk.Free();
        EngineObject.Destroy(mFar);
    }
}
