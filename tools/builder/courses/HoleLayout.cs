/*
 * Writes a hole as nested text nodes: first the fixed ones for view, weather, sun, ground and
 * obstacles, then one for each mark. Marks carry world places, while nodes want places relative to
 * their parent, so the recursive Write passes each mark's world place down as the origin of its
 * children.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace TeeSurge.Builder;

/// <summary>Writes the scene object of a hole: its named points, light, sounds and the components that answer for it.</summary>
static class HoleLayout
{
    public static string Write(HoleDescription hole, string data, CourseData course, IEnumerable<HoleMark> marks)
    {
        var theme = course.Layers.Theme;
        var text = new StringBuilder();
        text.AppendLine($"<node name=\"map_{hole.Map}\">");
        text.AppendLine($"  <CourseView File=\"{data}\" Map=\"{hole.Map}\"/>");
        text.AppendLine("  <StageWeatherMapControl directLight=\"Sun\"/>");
        // Turns the heading by half a circle and brings it into 0 to 360; the added 360 keeps the
        // remainder positive for negative headings. -30 gives 510 % 360 = 150.
        text.AppendLine(Invariant($"  <node name=\"Sun\" rotation=\"{theme.Sun[1]:0.##},{(theme.Sun[0] + 360 + 180) % 360:0.##},0\"><Light Color=\"#{theme.SunColor.ToLowerInvariant()}\" Intensity=\"1\"/></node>"));
        text.AppendLine("  <node name=\"Ground\" layer=\"9\"><CourseSurface/></node>");
        text.AppendLine("  <node name=\"Obstacles\" layer=\"11\"><CourseObstacles/></node>");
        foreach (var mark in marks) Write(text, mark, course, CourseData.Placement, "  ");
        return text.AppendLine("</node>").ToString();
    }

    /// <summary>
    /// The world place. A fixed mark brings its own world height; others add theirs to the ground
    /// below Above, or below themselves without it. A camera 2.6 m up over ground at 3 m stands at
    /// 5.6.
    /// </summary>
    public static Vector3 Place(HoleMark mark, CourseData course) =>
        new(mark.Place.X, mark.Height + (mark.Fixed ? 0 : (float)GroundHeight(course, mark.Above ?? mark.Place)), mark.Place.Y);

    static double GroundHeight(CourseData course, Vector2 p) => course.Ground(p.X, p.Y, out double height, out _, out _) ? height : 0;

    static void Write(StringBuilder text, HoleMark mark, CourseData course, Vector3 origin, string indent)
    {
        var place = Place(mark, course);
        // Only the parent's place is taken off, not its rotation, so a mark with children should
        // have no pitch or yaw.
        var p = place - origin;
        text.Append(Invariant($"{indent}<node name=\"{mark.Name}\" position=\"{p.X:0.###},{p.Y:0.###},{p.Z:0.###}\""));
        if (mark.Tag.Length > 0) text.Append($" tag=\"{mark.Tag}\"");
        if (mark.Pitch != 0 || mark.Yaw != 0) text.Append(Invariant($" rotation=\"{mark.Pitch:0.##},{mark.Yaw:0.##},0\""));
        if (mark.Children.Length == 0 && mark.Components.Length == 0)
        {
            text.AppendLine("/>");
            return;
        }
        text.Append('>').Append(mark.Components);
        if (mark.Children.Length > 0) text.AppendLine();
        foreach (var child in mark.Children) Write(text, child, course, place, indent + "  ");
        // With children the closing tag stands on a line of its own and needs the indent;
        // otherwise it follows the components directly.
        text.Append(mark.Children.Length > 0 ? indent : "").AppendLine("</node>");
    }

    /// <summary>
    /// Commas separate the numbers, so a culture with decimal commas would break them. The
    /// parameter type keeps the text unformatted until the culture is given.
    /// </summary>
    static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
