namespace TeeSurge;

/// <summary>
/// Everything that is stored of a hole. Distances are metres to the edge of a surface, positive inside;
/// the four bytes layers are fine pictures of two by two texels a cell.
/// </summary>
public sealed class CourseLayers
{
    public required CourseGrid Grid { get; init; }
    public required CourseLine Line { get; init; }
    public required CourseOuterGround Outer { get; init; }
    public required CourseTheme Theme { get; init; }

    /// <summary>Metres from the line to out of bounds.</summary>
    public required float Bounds { get; init; }

    public required float[] Height { get; init; }
    public required float[] Fairway { get; init; }
    public required float[] Green { get; init; }
    public required float[] Bunker { get; init; }
    public required float[] Water { get; init; }

    public required byte[] Shadow { get; init; }
    public required byte[] Hollow { get; init; }
    public required byte[] Path { get; init; }
    public required byte[] TallGrass { get; init; }

    public required CourseWater[] Waters { get; init; }
    public required CourseProp[] Props { get; init; }
}
