/*
 * Gives developers a logged check, short texts for vectors and shapes drawn in the world, and
 * reads typed attributes from XML. The axis, plane and circle methods only work out corner points;
 * DrawLines turns these into a Line on a new node and schedules its removal. The XML getters go
 * through Value, so a missing attribute fails in the same way for them. Numbers are written and
 * parsed with the invariant culture, so results don't change with the device's language.
 */
using System.Globalization;
using System.Xml.Linq;

namespace TeeSurge;

/// <summary>Aids for developers: checks, texts of vectors, and lines in the world that last for a while.</summary>
public static class DebugUtil
{
    /// <summary>
    /// Only logs: execution goes on after a failed check, so callers can't rely on the condition
    /// afterwards.
    /// </summary>
    public static void Assert(bool pCondition, string pMessage)
    {
        if (!pCondition) Log.Error("Assert: " + pMessage);
    }

    /// <summary>
    /// Keeps at most two decimals and drops trailing zeros: (1.234, 5) becomes "(1.23,5)".
    /// </summary>
    public static string LogVector(Vector2 pV) => string.Create(CultureInfo.InvariantCulture, $"({pV.X:0.##},{pV.Y:0.##})");
    public static string LogVector(Vector3 pV) => string.Create(CultureInfo.InvariantCulture, $"({pV.X:0.##},{pV.Y:0.##},{pV.Z:0.##})");

    public static void DrawAxis(Vector3 pOrigin, Quaternion pRotation, float pScale, float pDuration, bool pDepthTest)
    {
        // Colours X red, Y green and Z blue. Each unit axis is rotated first and then scaled, so
        // pScale is the length of the drawn arms.
        foreach (var (axis, color) in ((Vector3, Color)[])[(Vector3.UnitX, new(1, 0, 0)), (Vector3.UnitY, new(0, 1, 0)), (Vector3.UnitZ, new(0, 0, 1))])
            DrawLines(color, pDuration, pOrigin, pOrigin + Vector3.Transform(axis, pRotation) * pScale);
    }

    public static void DrawAxis(float pScale, float pDuration, bool pDepthTest) => DrawAxis(default, Quaternion.Identity, pScale, pDuration, pDepthTest);

    /// <summary>
    /// Five points for four corners: the first is repeated to close the outline. The area's Y runs
    /// along world Z.
    /// </summary>
    public static void DrawPlaneY(Area pArea, float pY, Color pColor, float pDuration, bool pDepthTest) => DrawLines(pColor, pDuration,
        new(pArea.X, pY, pArea.Y), new(pArea.Right, pY, pArea.Y), new(pArea.Right, pY, pArea.Top), new(pArea.X, pY, pArea.Top), new(pArea.X, pY, pArea.Y));

    /// <summary>
    /// 37 points in steps of 10 degrees (pi / 18): point 0 lies at +Z, point 9 at +X, and point 36
    /// falls on point 0 again to close the circle.
    /// </summary>
    public static void DrawCircleY(Vector3 pCentre, float pRadius, Color pColor, float pDuration, bool pDepthTest) => DrawLines(pColor, pDuration,
        [.. Enumerable.Range(0, 37).Select(i => pCentre + new Vector3(MathF.Sin(i * MathF.PI / 18), 0, MathF.Cos(i * MathF.PI / 18)) * pRadius)]);

    /// <summary>
    /// No removal is scheduled, unlike for the lines, so the caller has to destroy the returned
    /// node.
    /// </summary>
    public static Node CreateSphere(Vector3 pCentre, float pScale = 1)
    {
        var sphere = new Node("Sphere") { Position = pCentre, LocalScale = new(pScale) };
        var view = sphere.Add<MeshView>();
        view.Mesh = Assets.Load<Mesh>("shapes/sphere");
        return sphere;
    }

    static void DrawLines(Color pColor, float pDuration, params Vector3[] pPoints)
    {
        var line = new Node("Debug line").Add<Line>();
        line.Points = pPoints;
        line.Width = new((0, 0.05f));
        line.Colors = new() { Colors = [new(pColor, 0)], Alphas = [new(1, 0)] };
        // A duration of 0 or less is raised to Clock.StepTime, so a line asked for without a
        // duration still lasts one step.
        EngineObject.Destroy(line.Node, Math.Max(pDuration, Clock.StepTime));
    }
}

/// <summary>Attributes of an XML element.</summary>
public static class XmlUtil
{
    static string Value(XElement pElement, string pName) =>
        pElement.Attribute(pName)?.Value ?? throw new FormatException($"<{pElement.Name}> has no attribute {pName}");

    /// <summary>
    /// Throws FormatException when the attribute is missing or isn't a number, and
    /// OverflowException when it doesn't fit an int. Use HasAttribute first for an optional one.
    /// </summary>
    public static int GetIntAttribute(XElement pElement, string pName) => int.Parse(Value(pElement, pName), CultureInfo.InvariantCulture);
    public static float GetFloatAttribute(XElement pElement, string pName) => float.Parse(Value(pElement, pName), CultureInfo.InvariantCulture);
    public static string GetStringAttribute(XElement pElement, string pName) => Value(pElement, pName);
    public static Vector2 GetVector2Attributes(XElement pElement, string pX, string pY) => new(GetFloatAttribute(pElement, pX), GetFloatAttribute(pElement, pY));
    public static bool HasAttribute(XElement pElement, string pName) => pElement.Attribute(pName) != null;
}
