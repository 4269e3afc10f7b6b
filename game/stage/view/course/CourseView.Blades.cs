using System.Numerics;

namespace TeeSurge;

public sealed partial class CourseView
{
    // Metres: blades end here; they are hidden from higher up; a ball that has moved so far gets new ones.
    const float BladeReach = 26, HighestView = 14, Moved = 2;

    Mesh[] mBlades = [];
    Task<MeshData[]>? mGrowing;
    Vector3 mBladesAround = new(float.MaxValue);
    Vector3 mBallBefore;

    /// <summary>Grass grows around the ball whenever it has come to rest elsewhere.</summary>
    void GrowBlades()
    {
        if (mGrowing is { IsCompleted: true } grown)
        {
            mGrowing = null;
            DropBlades();
            if (grown.IsCompletedSuccessfully) mBlades = [.. grown.Result.Select(patch => patch.Upload("Blades")!)];
        }
        if (Host.Quality < 2 || GroundShadow.Ball is not { } ball || mGrowing != null) return;
        var place = ball.Node.Position;
        bool rests = Vector3.DistanceSquared(place, mBallBefore) < 1e-6f;
        mBallBefore = place;
        if (!rests || Vector3.Distance(place, mBladesAround) < Moved) return;
        mBladesAround = place;
        var course = mCourse!;
        mGrowing = Task.Run(() => BladeMesher.Grow(course, new(place.X, place.Z), BladeReach));
    }

    void DropBlades()
    {
        foreach (var patch in mBlades) Destroy(patch);
        mBlades = [];
    }
}
