/*
 * Builds the ribbon's mesh anew for each camera, because width and facing depend on the eye.
 * UpdateTrailMesh hangs on Camera.BeforeDraw while the component is enabled and starts the work:
 * UpdateSegmentMesh copies and smooths the points, PlaceEdges finds colours and edges, and
 * FillMesh makes vertices and triangles of them. The edges travel in sampledPosR and sampledPosL,
 * which share their index with the copied points, so that order must not change between the steps.
 */
using System.Runtime.InteropServices;

namespace TeeSurge;

public partial class AdvanceTrailRenderer
{
    void UpdateTrailMesh(Camera camera)
    {
        if ((camera.Layers >> Node.Layer & 1) == 0 || points.Count < 2) return;
        // Half the height seen at one metre, divided by the screen's height. At 60 degrees and a
        // height of 1000, a width of 2 gives 2 * 0.577 / 1000 for each metre, so a half width of
        // about 0.115 m at 100 m.
        var unit = MathF.Tan(camera.FieldOfView * MathF.PI / 360) / Host.Screen.Y;
        UpdateSegmentMesh(camera.Node.Position, leastWidth * unit, mostWidth * unit);
        mMesh.SetVertices(CollectionsMarshal.AsSpan(mVertices));
        mMesh.SetTriangles(CollectionsMarshal.AsSpan(mTriangles));
        if (material is { } with && with) Draw.Mesh(mMesh, with, Matrix4x4.Identity, Node.Layer, camera);
    }

    /// <param name="least">Least half width for each metre from the eye.</param>
    /// <param name="most">The greatest one.</param>
    void UpdateSegmentMesh(Vector3 eye, float least, float most)
    {
        var trail = drawMode == DrawMode.TrailRenderer;
        renderablePoints.Clear();
        renderablePoints.AddRange(points);
        // New points are added at the end, so a trail is turned round: index 0 is then at the
        // ball, where the curves over length begin.
        if (trail) renderablePoints.Reverse();
        var all = CollectionsMarshal.AsSpan(renderablePoints);
        var last = all.Length - 1;
        // The averages read position, not samplePos, so nothing is smoothed twice. The first point
        // and the last two stay in place.
        for (var i = 0; i <= last; i++) all[i].samplePos = i > 0 && i < last - 1 ? (all[i - 1].position + all[i].position + all[i + 1].position) / 3 : all[i].position;
        // Starts above zero, since PlaceEdges and FillMesh divide by it even if all points
        // coincide.
        var length = 1e-5f;
        for (var i = 0; i < last; i++) length += all[i].sectionLength = Vector3.Distance(all[i].samplePos, all[i + 1].samplePos);
        PlaceEdges(all, eye, least, most, length, trail);
        for (var pass = 0; pass < resampleCount; pass++)
            for (var i = 1; i < last - 1; i++)
            {
                sampledPosR[i] = (sampledPosR[i - 1] + sampledPosR[i + 1]) / 2;
                sampledPosL[i] = (sampledPosL[i - 1] + sampledPosL[i + 1]) / 2;
            }
        FillMesh(all, length, trail);
    }

    void PlaceEdges(Span<ADVRenderPoints> all, Vector3 eye, float least, float most, float length, bool trail)
    {
        var last = all.Length - 1;
        if (sampledPosR.Length < all.Length)
        {
            Array.Resize(ref sampledPosR, all.Length * 2);
            Array.Resize(ref sampledPosL, all.Length * 2);
        }
        var colors = usePuttChallengeMod ? colorPuttChallenge : colorOverLenght;
        var passed = 0f;
        var toBall = Math.Max(Vector3.Distance(eye, all[0].samplePos), 1e-3f);
        for (var i = 0; i <= last; i++)
        {
            ref var point = ref all[i];
            var place = point.samplePos;
            var along = (Unit(all[Math.Max(i - 1, 0)].samplePos - place) + Unit(place - all[Math.Min(i + 1, last)].samplePos)) / 2;
            var facing = Unit(Vector3.UnitY + (eye - place - Vector3.UnitY) * Math.Clamp(alignCamLerp, 0, 1));
            point.biTangent = Unit(Vector3.Cross(along, facing));
            // Because length is a little more than the sum of the sections, a trail's end is set
            // to exactly 0.
            var left = trail && i == last ? 0 : Math.Clamp((length - passed) / length, 0, 1);
            passed += point.sectionLength;
            var color = colors.At(1 - left).Vector;
            color.W *= Math.Clamp(alphaMulti, 0, 1);
            // Here passed already includes this point's own section: with 0.2 m to fade and a
            // first section of 0.1 m, the first factor is 0.5 * 3 = 1.5.
            if (trail) color.W *= Math.Clamp(passed / Math.Max(ballFadeOutDist, 1e-3f), 0, 1) * cTrailGain;
            point.vColor = color;
            var far = Vector3.Distance(eye, place);
            var half = Math.Min(Math.Max(thickness * thicknessMulty, least * far), most * far) * thicknessOverTime.At(Math.Clamp(point.life / time, 0, 1)) * thicknessOverLenght.At(1 - left);
            if (trail)
            {
                // The factor is 0.55 up to 25 m, 0.775 at 37.5 m and 1 from 50 m on.
                half *= float.Lerp(cSlim, 1, Math.Clamp((far - cSlimTo) / cSlimTo, 0, 1));
                // What lies between the eye and the ball is faint, or it would be a pole through the picture.
                var near = Math.Min(far / toBall, 1);
                point.vColor.W *= near * near;
            }
            sampledPosR[i] = place + point.biTangent * half;
            sampledPosL[i] = place - point.biTangent * half;
        }
    }

    void FillMesh(Span<ADVRenderPoints> all, float length, bool trail)
    {
        mVertices.Clear();
        mTriangles.Clear();
        var tiled = textureMode == TextureMode.Tile;
        var u = tiled ? uvOffset : uvOffset + 1;
        for (var i = 0; i < all.Length; i++)
        {
            ref readonly var point = ref all[i];
            var color = trail && u < -1 ? point.vColor with { W = 0 } : point.vColor;
            Vector3 right = sampledPosR[i], left = sampledPosL[i];
            mVertices.Add(new(right, Vector3.UnitY, new(u, 0), color));
            mVertices.Add(new((right + left) / 2, Vector3.UnitY, new(u, uvWidthFactor / 2), color));
            mVertices.Add(new(left, Vector3.UnitY, new(u, uvWidthFactor), color));
            // Stretched, u falls by uvFactor * (1 - uvOffset) over the whole ribbon, from 1 to 0
            // with the default values; tiled, it falls by uvFactor for each metre.
            u -= tiled ? point.sectionLength * uvFactor : point.sectionLength / length * uvFactor * (1 - uvOffset);
            if (i == 0) continue;
            var b = i * 3;
            CollectionsMarshal.SetCount(mTriangles, mTriangles.Count + 12);
            // Vertices b - 3 to b - 1 are the row before, b to b + 2 this one, each from right to
            // left: two quads of two triangles.
            ReadOnlySpan<int> corners = [b - 3, b - 2, b, b - 2, b + 1, b, b - 2, b - 1, b + 1, b - 1, b + 2, b + 1];
            corners.CopyTo(CollectionsMarshal.AsSpan(mTriangles)[^12..]);
        }
    }

    /// <summary>
    /// A vector too short to have a direction gives zero instead of NaN; the edges then meet in the
    /// point.
    /// </summary>
    static Vector3 Unit(Vector3 v) => v.Length() is > 1e-5f and var length ? v / length : default;
}
