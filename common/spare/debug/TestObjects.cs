/*
 * Gathers small helpers for trying things out: saving a screen picture, swinging an aim value
 * through shader properties, and drawing a predicted path over the ground. TestPathDraw.DrawPath
 * works stepwise: it advances a point, lets Drop put it on the ground, and uses SlopeOf on the
 * hit's normal to bend the following step.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Saves numbered pictures of the screen.</summary>
public sealed class Capture : Component
{
    public int id;

    protected override void WhenCreated() => Node.Keep(Node);
    /// <summary>
    /// The parameter hides the field id: the number passed in names the file, so 3 gives
    /// Capture3.png.
    /// </summary>
    public void CaptureImmage(int id) => Host.SavePicture($"Capture{id}.png");
}

/// <summary>Swings the aim gauge's shader to and fro.</summary>
public sealed class TestPad : Component
{
    public float aimRange = 0.5f, speed = 1;
    [Optional] public Curve? curv;
    [Optional] public Material? mat, arrowMat;

    protected override void WhenEnabled() => Run(Swing());

    IEnumerator Swing()
    {
        float value = -aimRange, direction = 1;
        while (!Input.Down(Key.A))
        {
            value += Clock.Delta * speed * direction;
            // Puts the value back on the limit and turns round: 0.52 with a range of 0.5 becomes
            // 0.5 with direction -1.
            if (MathF.Abs(value) >= aimRange) (value, direction) = (MathF.CopySign(aimRange, value), -MathF.Sign(value));
            foreach (var material in (Material?[])[mat, arrowMat])
            {
                if (!material) continue;
                material.Set("_ArrowPos", value);
                material.Set("_ArrowDir", direction);
                material.Set("_RangeDiv", 2 * aimRange);
            }
            yield return null;
        }
        Logger.Log(value);
    }
}

public sealed record RayHitInfo(Vector3 hitPos, Vector3 hitNormal, float hitGroundFriction);

/// <summary>Draws where a ball might roll over the ground.</summary>
public sealed class TestPathDraw : Component
{
    const float cAbove = 200, cOverGround = 0.06f;

    public Line lineRenderer = null!;
    public Node aimPointer = null!;
    [Optional] public Node? directionArrow;
    public int layerMask = -1, currentCount = 100;
    public float currentPow = 1, gyrobasicMulty = 0.5f;
    public Curve velocityCurve = new();

    public void DrawPath()
    {
        if (directionArrow) aimPointer.LocalRotation = directionArrow.LocalRotation;
        var points = new Vector3[currentCount = 100];
        points[0] = Node.Position;
        var (bend, slope) = (Vector3.Zero, Vector3.Zero);
        for (var i = 1; i < points.Length; i++)
        {
            var part = velocityCurve.At(i / 100f);
            // The share of the power spent between two curve samples. The bend adds up over the
            // steps, and as slope starts at zero the first step runs straight.
            var step = currentPow * (part - velocityCurve.At((i - 1) / 100f));
            bend += slope * (gyrobasicMulty * step * (1 - part));
            var hit = Drop(points[i - 1] - aimPointer.Forward * step + bend);
            points[i] = hit.hitPos;
            slope = SlopeOf(hit.hitNormal);
        }
        lineRenderer.Points = points;
    }

    /// <summary>
    /// Starts 200 above the point and reaches 200 below it. The hit is raised by cOverGround to
    /// keep the line off the surface; a miss returns a zero normal.
    /// </summary>
    RayHitInfo Drop(Vector3 pPoint) => Rays.Cast(new(pPoint with { Y = pPoint.Y + cAbove }, -Vector3.UnitY), 2 * cAbove, layerMask, out var hit)
        ? new(hit.Point with { Y = hit.Point.Y + cOverGround }, hit.Normal, 0)
        : new(default, default, 0);

    static Vector3 SlopeOf(Vector3 pNormal)
    {
        // A zero normal marks a miss and counts as level ground.
        if (pNormal == default) return default;
        static float Tilt(float side, float up) => MathF.Atan2(MathF.Abs(side), up) / (MathF.PI / 2);
        // Tilt maps 0 to 90 degrees onto 0 to 1, so a normal leaning 45 degrees along X gives e =
        // 0.5.
        float e = Tilt(pNormal.X, pNormal.Y), m = Tilt(pNormal.Z, pNormal.Y);
        return new(pNormal.X < 0 ? -2 * e : 2 * e, 2 * m, e + m);
    }
}

public sealed class PathDraw : Component
{
    [Optional] public Line? lineRenderer;
}
