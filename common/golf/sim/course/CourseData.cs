using System.Numerics;

namespace TeeSurge;

/// <summary>
/// One baked hole, in world metres. The shot, the picture and the small map all read these arrays,
/// so that the ball lies on what the player sees. Once made it is only read, by any thread.
/// </summary>
public sealed partial class CourseData
{
    /// <summary>Where the node of every course is placed; baked positions of nodes are relative to it.</summary>
    public static readonly Vector3 Placement = new(0, 0, 200);

    /// <summary>How far out the sand of a shore reaches, in metres from the water.</summary>
    public const float Shore = 1.6f;

    /// <summary>How far from its edge water lies over lower ground, such as the foot of a cliff. Hollows farther away are dry.</summary>
    public const float Flood = 7;

    /// <summary>Width of the fringe around a green, in metres.</summary>
    public const float FringeWidth = 1.9f;

    /// <summary>Ground steeper than this is bare rock: the least upward part of its normal.</summary>
    public const float RockNormal = 0.73f;

    static readonly string[] sTags = Enum.GetNames<CourseTag>();

    public CourseData(CourseLayers layers)
    {
        Layers = layers;
        Grid = layers.Grid;
        mHeight = layers.Height;
        mPoints = new Vector4[Grid.Count];
        mCells = new byte[Grid.Count];
        Measure();
        SortCells();
        SortObstacles();
        FindBlockTops();
    }

    public CourseLayers Layers { get; }
    public CourseGrid Grid { get; }
    public CourseLine Line => Layers.Line;

    public static string TagName(CourseTag tag) => sTags[(int)tag];
}
