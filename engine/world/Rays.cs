using System.Numerics;

namespace Engine;

public record struct Ray(Vector3 From, Vector3 Direction);
public record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Node Node, string Tag);

/// <summary>Something that rays hit; it answers from the call that enabled it.</summary>
public abstract class Surface : Component
{
    public abstract bool Hit(in Ray ray, float length, out RayHit hit);
    /// <summary>Whether any of it lies within a sphere.</summary>
    public virtual bool IsNear(Vector3 center, float radius) => false;
}

public static class Rays
{
    /// <summary>The nearest hit on the layers of a bit mask.</summary>
    public static bool Cast(in Ray ray, float length, int layers, out RayHit hit)
    {
        hit = default;
        return false;
    }

    public static List<Surface> Near(Vector3 center, float radius, int layers) => [];
}
