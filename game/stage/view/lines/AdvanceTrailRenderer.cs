using System.Runtime.InteropServices;

namespace TeeSurge;

/// <summary>A ribbon that faces each camera: behind what moves, or through given points.</summary>
public partial class AdvanceTrailRenderer : Component
{
    public enum DrawMode { LineRenderer, TrailRenderer }
    public enum TextureMode { Stretch, Tile }

    // Brighter than full: the shader cuts it at 1, which makes soft edges solid.
    const float cTrailGain = 3;
    /// <summary>Seen from right behind, a trail would be a pole through the picture: its share of the width, and up to how many metres.</summary>
    const float cSlim = 0.55f, cSlimTo = 25;

    public DrawMode drawMode = DrawMode.TrailRenderer;
    /// <summary>Half the ribbon's width.</summary>
    public float thickness = 0.1f;
    /// <summary>Units of the canvas; from afar the ribbon is drawn at least that wide.</summary>
    public float leastWidth;
    /// <summary>The same for a ribbon that passes close to the camera.</summary>
    public float mostWidth = float.PositiveInfinity;
    public float minDistance = 0.025f, time = 2, timeMulti = 1, pointDivDist = 4, thicknessMulty = 1;
    /// <summary>0: lies flat; 1: faces the camera.</summary>
    public float alignCamLerp = 1;
    public Curve thicknessOverLenght = new((0, 1)), thicknessOverTime = new((0, 1));
    /// <summary>How often the edges are smoothed.</summary>
    public int resampleCount;
    /// <summary>Points put in behind a corner sharper than the angle, in degrees.</summary>
    public int connerDivStep;
    public float connerDivAngle = 90;
    public float uvOffset, uvFactor = 1, uvWidthFactor = 1, alphaMulti = 1;
    public TextureMode textureMode;
    /// <summary>A trail begins this far behind the ball.</summary>
    public float ballFadeOutDist = 0.2f;
    public Gradient colorOverLenght = new(), colorPuttChallenge = new();
    public bool usePuttChallengeMod;
    public Material? material;

    /// <summary>Copied in each frame, since an animation moves them.</summary>
    public float animValueAlphaMulti = 1, animValueThickness = 1, animValueTimeMulti = 1, animValueUvFactor = 1, animValueUvOffset;

    readonly List<ADVRenderPoints> points = [], renderablePoints = [];
    readonly Mesh mMesh = new();
    readonly List<MeshVertex> mVertices = [];
    readonly List<int> mTriangles = [];
    Vector3[] sampledPosR = new Vector3[100], sampledPosL = new Vector3[100];

    protected override void WhenEnabled()
    {
        Camera.BeforeDraw += UpdateTrailMesh;
        if (drawMode == DrawMode.TrailRenderer) EmitPoint(Node.Position);
    }

    protected override void WhenDisabled()
    {
        Camera.BeforeDraw -= UpdateTrailMesh;
        RestLineRend();
    }

    protected override void WhenDestroyed() => Destroy(mMesh);

    public void RestLineRend() => points.Clear();

    public void SetLineRendCurve(Curve pCurve) => thicknessOverLenght = pCurve;

    public void SetGradient(Gradient? pColors)
    {
        if (pColors != null) colorOverLenght = pColors;
    }

    /// <summary>One step of a trail, after what it follows has moved.</summary>
    public void UpdateTrail()
    {
        if (!IsLive) return;
        var place = Node.Position;
        if (points.Count == 0 || Vector3.Distance(points[^1].position, place) >= minDistance) EmitPoint(place);
        CollectionsMarshal.AsSpan(points)[^1].position = place;
        if (drawMode == DrawMode.TrailRenderer) UpdatePointsLifecycle();
        SyncAnimValue();
    }

    public void SyncAnimValue() =>
        (alphaMulti, thicknessMulty, timeMulti, uvFactor, uvOffset) = (animValueAlphaMulti, animValueThickness, animValueTimeMulti, animValueUvFactor, animValueUvOffset);

    void EmitPoint(Vector3 place)
    {
        if (points.Count >= 3 && Vector3.Distance(points[^1].position, place) is var far && far > pointDivDist)
        {
            var from = points[^1];
            var steps = (int)MathF.Round(far / pointDivDist);
            for (var k = 1; k <= steps; k++)
            {
                var t = k / (float)steps;
                points.Add(new() { position = Vector3.Lerp(from.position, place, t), life = float.Lerp(from.life, time, t) });
            }
        }
        points.Add(new() { position = place, life = time });
    }

    void UpdatePointsLifecycle()
    {
        var passed = Clock.Delta / Math.Max(timeMulti, 1e-3f);
        var kept = 0;
        var all = CollectionsMarshal.AsSpan(points);
        for (var i = 0; i < all.Length; i++)
        {
            all[i].life -= passed;
            if (all[i].life > 0 || i == all.Length - 1) all[kept++] = all[i];
        }
        CollectionsMarshal.SetCount(points, kept);
    }

    /// <summary>Replaces everything by a line through these places.</summary>
    public void DrawLineRender(List<Vector3> posList)
    {
        points.Clear();
        for (var i = 0; i < posList.Count; i++)
        {
            var place = posList[i];
            points.Add(new() { position = place });
            if (i == 0 || i == posList.Count - 1 || connerDivStep <= 0) continue;
            Vector3 before = posList[i - 1], after = posList[i + 1];
            if (GetBetweenInnerAngle(before, after, place) >= connerDivAngle || Vector3.Distance(before, place) >= pointDivDist || Vector3.Distance(place, after) <= pointDivDist) continue;
            for (var k = 0; k < connerDivStep; k++) points.Add(new() { position = Vector3.Lerp(place, after, (k + 1f) / (connerDivStep + 2)) });
        }
    }

    static float GetAngleXZ360(Vector3 from, Vector3 to)
    {
        var way = new Vector2(from.X - to.X, from.Z - to.Z);
        return way.Length() <= 1e-5f ? 180 : float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 180;
    }

    static float GetBetweenInnerAngle(Vector3 from, Vector3 to, Vector3 pivot)
    {
        var angle = MathF.Abs(GetAngleXZ360(pivot, from) - GetAngleXZ360(pivot, to));
        return Math.Min(angle, 360 - angle);
    }
}
