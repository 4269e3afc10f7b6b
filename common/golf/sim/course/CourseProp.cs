using System.Numerics;

namespace TeeSurge;

public enum PropKind : byte { Broad, Slender, Conifer, Blossom, Bush, Palm, Rock, Flowers, Stake, HillTree, HillConifer }

/// <summary>Something that stands on a course. The seed decides its exact look.</summary>
public readonly record struct CourseProp(PropKind Kind, Vector3 Place, float Scale, int Seed)
{
    /// <summary>The seed's rest by this number is the colour of flowers.</summary>
    public const int FlowerColors = 3;

    public bool OnHills => Kind >= PropKind.HillTree;
}

/// <summary>The measures of a prop that its drawing, its shadow and its obstacles share, at scale 1 from its foot up.</summary>
public readonly record struct PropShape(float Height, float CrownHeight, Vector3 Crown, float Trunk, float TrunkHeight)
{
    static readonly PropShape[] sShapes =
    [
        new(10.5f, 6.5f, new(3.9f, 3.6f, 3.9f), 0.30f, 4.4f),
        new(13, 7.5f, new(2.1f, 5.2f, 2.1f), 0.20f, 6.5f),
        new(12, 5.5f, new(2.2f, 5, 2.2f), 0.24f, 10.8f),
        new(7.5f, 4.8f, new(3.3f, 2.6f, 3.3f), 0.24f, 3.75f),
        new(1.5f, 0.55f, new(1.5f, 1, 1.5f), 0, 0),
        new(9.5f, 9, new(3, 0.8f, 3), 0.25f, 9.5f),
        new(1.1f, 0.25f, new(1.2f, 0.85f, 1), 0, 0),
        new(0.5f, 0.3f, new(1.1f, 0.5f, 1.1f), 0, 0),
        new(1.1f, 0, Vector3.Zero, 0, 0),
        new(9, 4.5f, new(4.6f, 4.2f, 4.6f), 0, 0),
        new(12, 5, new(3.4f, 5, 3.4f), 0, 0),
    ];

    /// <summary>Crowns are drawn with loose leaves around them; a ball only meets what lies inside.</summary>
    public const float SolidPart = 0.85f;

    public static PropShape Of(PropKind kind) => sShapes[(int)kind];

    /// <summary>How far the top of a palm leans from its foot, in metres.</summary>
    public static Vector3 Lean(in CourseProp prop)
    {
        if (prop.Kind != PropKind.Palm) return Vector3.Zero;
        float angle = CourseMath.Random(prop.Seed, 1, 3) * MathF.Tau, far = 1 + CourseMath.Random(prop.Seed, 2, 3);
        return new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * far * prop.Scale;
    }
}
