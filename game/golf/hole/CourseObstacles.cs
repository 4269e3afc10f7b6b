using System.Numerics;

namespace TeeSurge;

/// <summary>Trees and rocks of the course above it, for rays.</summary>
public sealed class CourseObstacles : Surface
{
    // No ray looks farther for a tree; endless ones must still end somewhere.
    const float Farthest = 3000;

    public override bool Hit(in Ray ray, float length, out RayHit hit)
    {
        hit = default;
        float far = Math.Min(length, Farthest);
        var view = Node.GetAbove<CourseView>();
        if (view is null || view.Course is not { } course || !course.HitObstacle(ray.From, ray.From + ray.Direction * far, out float part, out var normal, out string tag)) return false;
        hit = new(ray.From + ray.Direction * far * part, normal, far * part, Node, tag);
        return true;
    }

    public override bool IsNear(Vector3 center, float radius) => Node.GetAbove<CourseView>() is { Course: { } course } && course.IsNearObstacle(center, radius);
}
