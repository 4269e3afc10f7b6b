using System.Numerics;

namespace Engine;

public record struct Ray(Vector3 From, Vector3 Direction);

/// <summary>The tag may differ from the node's: one ground carries all its kinds.</summary>
public record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Node Node, string Tag);

/// <summary>Something that rays hit; it answers from the call that enabled it.</summary>
public abstract class Surface : Component
{
    internal static readonly List<Surface> sLive = [];

    /// <summary>The nearest hit within the length; the ray's direction is as long as one unit of distance.</summary>
    public abstract bool Hit(in Ray ray, float length, out RayHit hit);
    /// <summary>Whether any of it lies within a sphere.</summary>
    public virtual bool IsNear(Vector3 center, float radius) => false;

    internal sealed override void LiveChanged()
    {
        if (IsLive) sLive.Add(this);
        else sLive.Remove(this);
    }

    internal bool IsOn(int layers) => !mDoomed && (layers >> Node.Layer & 1) != 0;
}

public static class Rays
{
    /// <summary>The nearest hit on the layers of a bit mask.</summary>
    public static bool Cast(in Ray ray, float length, int layers, out RayHit hit)
    {
        hit = default;
        var found = false;
        var straight = ray with { Direction = Vector3.Normalize(ray.Direction) };
        if (!float.IsFinite(straight.Direction.X)) return false;
        for (var i = 0; i < Surface.sLive.Count; i++)
        {
            var surface = Surface.sLive[i];
            if (!surface.IsOn(layers) || !surface.Hit(straight, length, out var one) || one.Distance > length) continue;
            (hit, length, found) = (one, one.Distance, true);
        }
        return found;
    }

    public static List<Surface> Near(Vector3 center, float radius, int layers) =>
        Surface.sLive.FindAll(s => s.IsOn(layers) && s.IsNear(center, radius));
}
