namespace TeeSurge;

/// <summary>What the ground is at a point; the names are those of the ground table's tags.</summary>
public enum CourseTag : byte { Rough, Hazards, Bunker, Greens, Fringe, Rock, Fairway, HeavyRough, OB }

/// <summary>A lake or the sea: a level surface inside a box, over everything that lies lower.</summary>
public readonly record struct CourseWater(float Left, float Near, float Right, float Far, float Level)
{
    public bool Contains(double x, double z) => x >= Left && x <= Right && z >= Near && z <= Far;
}
