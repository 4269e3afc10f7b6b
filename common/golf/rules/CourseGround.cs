namespace TeeSurge;

/// <summary>A loaded course with the ground rows of the match's weather.</summary>
public sealed class CourseGround : IGround
{
    readonly CourseData mCourse;
    readonly GroundRow[] mRows;

    /// <param name="pWeather">None: the one that the table is set to.</param>
    public CourseGround(CourseData pCourse, int? pWeather = null)
    {
        mCourse = pCourse;
        mRows = [.. Enum.GetValues<CourseTag>().Select(tag => Row(CourseData.TagName(tag), pWeather))];
    }

    static GroundRow Row(string pTag, int? pWeather)
    {
        var table = GolfGroundSpecTable.get;
        var spec = (table.GetSpec(GolfGroundSpec.GetType(pTag)) ?? table.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.OB))!;
        return ShotData.Ground(pWeather is { } weather ? spec.In(weather) : spec);
    }

    public bool Ground(double x, double z, out double height, out V3 normal, out GroundRow row)
    {
        var there = mCourse.Ground(x, z, out height, out var up, out var tag);
        normal = up;
        row = mRows[(int)tag];
        return there;
    }

    public bool Hit(V3 from, V3 to, out double part, out V3 normal, out string tag)
    {
        var hit = mCourse.HitObstacle((Vector3)from, (Vector3)to, out var at, out var outward, out tag);
        part = at;
        normal = outward;
        return hit;
    }
}

/// <summary>Stands in for a course that failed to load: every ball is out of bounds, and the turn goes on.</summary>
public sealed class NoCourse : IGround
{
    public static readonly NoCourse Instance = new();

    public bool Ground(double x, double z, out double height, out V3 normal, out GroundRow row)
    {
        (height, normal, row) = (0, V3.Up, null!);
        return false;
    }

    public bool Hit(V3 from, V3 to, out double part, out V3 normal, out string tag)
    {
        (part, normal, tag) = (0, V3.Up, "");
        return false;
    }
}
