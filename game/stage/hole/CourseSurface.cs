using System.Numerics;

namespace TeeSurge;

/// <summary>The ground of the course above it, for rays. It carries all kinds of surfaces by its hits' tags.</summary>
public sealed class CourseSurface : Surface
{
    public override bool Hit(in Ray ray, float length, out RayHit hit)
    {
        hit = default;
        if (Course is not { } course || !course.Cast(ray.From, ray.Direction, length, out var point, out var normal, out var tag)) return false;
        // A vertical ray is a question for the ground's height: it is answered from below and from any distance, too.
        hit = new(point, normal, Math.Min(length, Vector3.Distance(ray.From, point)), Node, CourseData.TagName(tag));
        return true;
    }

    public override bool IsNear(Vector3 center, float radius) =>
        Course is { } course && course.Ground(center.X, center.Z, out double height, out _, out _) && Math.Abs(height - center.Y) <= radius;

    CourseData? Course => Node.GetAbove<CourseView>() is { } view ? view.Course : null;
}
