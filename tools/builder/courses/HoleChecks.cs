using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>Says what would spoil a hole, or nothing. The hole is the one that was stored and read back.</summary>
static class HoleChecks
{
    const float SteepestGreen = 0.045f, TeeReach = 230, NextReach = 200, LeastStep = 30;

    /// <summary>What can be seen before anything has grown.</summary>
    public static string? FindEarly(HoleDescription hole)
    {
        var shapes = new HoleShapes(hole, CourseLine.Through(hole.Line.Select(HoleDescription.Point).ToArray()));
        float water = Enumerable.Range(0, hole.Lakes.Length).Select(i => shapes.Lake(i, hole.Cup)).Append(shapes.Sea(hole.Cup)).Max();
        if (water > 0) return "the cup lies in the water";
        return shapes.Green(hole.Cup) < 3 ? "the cup lies outside the green or at its edge" : null;
    }

    public static string? Find(HoleDescription hole, CourseData course, IReadOnlyList<HoleMark> marks)
    {
        var grid = course.Grid;
        var cup = hole.Cup;
        if (grid.Sample(course.Layers.Green, cup.X, cup.Y) < 4) return "the cup lies less than 4 m inside the green";
        foreach (var mark in marks)
            if (mark.On != null && !mark.On.Contains(course.Tag(mark.Place.X, mark.Place.Y)))
                return $"\"{mark.Name}\" lies on {course.Tag(mark.Place.X, mark.Place.Y)} at ({mark.Place.X:0.0}, {mark.Place.Y:0.0})";
        for (int k = 0; k < grid.Count; k++)
            if (course.Layers.Green[k] > 0 && course.Slope(k).Length() is > SteepestGreen and var slope)
                return $"the green slopes by {slope * 100:0.0} % at ({grid.Left + k % grid.Columns}, {grid.Near + k / grid.Columns})";
        if (!marks.Any(m => m.Tag == "Waypoint")) return "there is no way point";
        return CountShots(hole, course, marks) > hole.Par - 2 ? $"the green is out of reach in {hole.Par - 2} shots" : null;
    }

    /// <summary>
    /// Shots to the green with starter clubs, each to the farthest way point in reach, as the game aims by itself;
    /// 99 when there is no way.
    /// </summary>
    public static int CountShots(HoleDescription hole, CourseData course, IReadOnlyList<HoleMark> marks)
    {
        var cup = hole.Cup;
        var points = marks.Where(m => m.Tag == "Waypoint").Select(m => m.Place).ToArray();
        var ball = course.Line.Start;
        for (int shot = 1; shot < 8; shot++)
        {
            float reach = shot == 1 ? TeeReach : NextReach, left = Vector2.Distance(ball, cup);
            if (left <= reach) return shot;
            var next = points.Where(p => Vector2.Distance(p, cup) < left && Vector2.Distance(p, ball) is var d && d >= LeastStep && d <= reach)
                .OrderByDescending(p => Vector2.Distance(p, ball)).Select(p => (Vector2?)p).FirstOrDefault();
            if (next is not { } place || course.Tag(place.X, place.Y) is CourseTag.Hazards or CourseTag.OB) return 99;
            ball = place;
        }
        return 99;
    }
}
