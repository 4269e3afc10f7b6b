using System.Numerics;

namespace TeeSurge;

/// <summary>A round soft shadow that the ground shows under this node; the ground takes the first four.</summary>
public sealed class GroundShadow : Component
{
    // Above this height a shadow is gone.
    const float Highest = 60;

    static readonly List<GroundShadow> sAll = [];

    public float Radius = 0.085f, Strength = 0.55f;

    /// <summary>Grass grows around the ball.</summary>
    public bool IsBall;

    internal static IReadOnlyList<GroundShadow> All => sAll;
    internal static GroundShadow? Ball => sAll.Find(s => s.IsBall);

    protected override void WhenEnabled() => sAll.Insert(IsBall ? 0 : sAll.Count, this);
    protected override void WhenDisabled() => sAll.Remove(this);

    /// <summary>Falls away from the sun, and grows softer with the height.</summary>
    internal Vector4 Blob(CourseData course)
    {
        var place = Node.Position;
        float height = Math.Max(0, place.Y - (float)course.Height(place.X, place.Z)), lost = Math.Clamp(height / Highest, 0, 1);
        var sun = course.Layers.Theme.SunDirection;
        var foot = new Vector2(place.X, place.Z) - new Vector2(sun.X, sun.Z) / sun.Y * height * 0.5f;
        return new(foot, Radius * (1 + 2 * lost), Strength * (1 - lost));
    }
}
