using System.Numerics;

namespace TeeSurge;

/// <summary>The cup in the green, where the ground leaves a hole, and how high the pole in it stands.</summary>
public sealed class CoursePin : Component
{
    public const float CupRadius = 0.11f;

    /// <summary>0 when the flag is taken out: its shadow goes with it.</summary>
    public float PoleHeight = 2.5f;

    /// <summary>The node along whose forward direction the cloth blows.</summary>
    [Optional] public FlagCloth? vCloth;

    /// <summary>How far the cloth stands out in the wind: so does its shadow.</summary>
    internal float Spread = 1;

    internal static CoursePin? Current { get; private set; }

    internal Vector2 Cloth
    {
        get
        {
            if (vCloth is not { } cloth || !cloth) return default;
            var way = cloth.Node.Forward * cloth.Length * Spread;
            return new(way.X, way.Z);
        }
    }

    protected override void WhenEnabled() => Current = this;

    protected override void WhenDisabled()
    {
        if (ReferenceEquals(Current, this)) Current = null;
    }
}
