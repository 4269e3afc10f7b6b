using System.Numerics;

namespace TeeSurge;

/// <summary>
/// Behind a ball at the foot of a cliff the camera stands within that, and its picture begins just before the ball. Ground has no inside:
/// without a face where it is cut one would look under the course, at sky and sea.
/// </summary>
public sealed partial class CourseView
{
    // Metres: nearer pictures begin at the lens; the face stands so far behind the picture's beginning; its edge is that of the ground at the ball, and a little higher, or light shines through between.
    const float Lens = 0.1f, BehindCut = 0.001f, CutToBall = 0.12f, CutOverlap = 0.012f;
    const int CutColumns = 33, Halvings = 14;
    // Of its height, the part in which it grows darker, and how dark it is below that.
    const float CutShade = 0.35f, CutDepth = 0.55f;

    readonly MeshVertex[] mCutCorners = new MeshVertex[CutColumns * 3];
    readonly Material mCutMaterial = new("lit");
    Mesh? mCut;

    void DrawCut(Camera camera)
    {
        if (camera.Near <= Lens || camera.Orthographic || !TraceCut(camera)) return;
        if (mCut == null)
        {
            mCut = new() { Name = "Cut" };
            List<int> corners = [];
            for (int i = 0; i < CutColumns - 1; i++)
                for (int row = 0; row < 2; row++)
                {
                    int a = i * 3 + row, b = a + 3;
                    corners.AddRange([a, b, a + 1, a + 1, b, b + 1]);
                }
            mCut.SetVertices(mCutCorners);
            mCut.SetTriangles([.. corners]);
        }
        else mCut.SetVertices(mCutCorners);
        Engine.Draw.Mesh(mCut, mCutMaterial, Matrix4x4.Identity, StageLayers.Ground, camera);
    }

    /// <summary>Follows the ground across the picture's beginning; false when all of that is in the air.</summary>
    bool TraceCut(Camera camera)
    {
        var (eye, course) = (camera.Node, mCourse!);
        float high = camera.Near * MathF.Tan(camera.FieldOfView * MathF.PI / 360) * 1.1f, wide = high * camera.Aspect;
        Vector3 middle = eye.Position + eye.Forward * (camera.Near + BehindCut), ahead = eye.Forward * CutToBall;
        var rock = CourseTheme.Rgb(course.Layers.Theme.Rock[0]);
        bool cuts = false;
        for (int i = 0; i < CutColumns; i++)
        {
            var column = middle + eye.Right * (wide * (2f * i / (CutColumns - 1) - 1));
            float low = -high, top = high;
            if (!IsInGround(column + eye.Up * low + ahead)) top = low;
            else if (IsInGround(column + eye.Up * top + ahead)) low = top;
            for (int n = 0; n < Halvings && low < top; n++)
            {
                float half = (low + top) / 2;
                if (IsInGround(column + eye.Up * half + ahead)) low = half;
                else top = half;
            }
            cuts |= low > -high;
            if (low > -high) low += CutOverlap;
            Set(i * 3, low, 1);
            Set(i * 3 + 1, Math.Max(-high, low - high * CutShade), CutDepth);
            Set(i * 3 + 2, -high, CutDepth);

            void Set(int corner, float up, float light) => mCutCorners[corner] = new(column + eye.Up * up, Vector3.UnitY, default, new(rock * light, 1));
        }
        return cuts;

        bool IsInGround(Vector3 place) => place.Y < course.Height(place.X, place.Z);
    }
}
