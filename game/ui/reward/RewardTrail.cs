/*
 * Keeps the last seven positions of the flying icon and draws them as a strip that narrows and
 * fades toward the oldest. AfterFrame puts the newest point on the icon, shifts the points back by
 * one at intervals, and calls MarkChanged so that Fill builds the mesh from them. Enabling sets
 * mCount to zero, which makes the next AfterFrame start the way anew.
 */
namespace TeeSurge;

/// <summary>A fading ribbon along the way that a flying icon came. It shares the pictures' texture, so that many are drawn at once.</summary>
public sealed class RewardTrail : Graphic
{
    const int cPoints = 7;

    public Sprite Sprite = null!;
    public float Width = 3, Time = 0.16f;
    readonly Vector3[] mWay = new Vector3[cPoints];
    float mMarked;
    int mCount;
    Node mIcon = null!;

    public override Texture? MainTexture => Sprite ? Sprite.Texture : null;

    protected override void WhenCreated() => mIcon = Node.GetAbove<RewardEffectItem>() is { } item ? item.Node : Node;
    protected override void WhenEnabled() => mCount = 0;

    protected override void AfterFrame()
    {
        var now = mIcon.LocalPosition;
        // All points start on the icon, otherwise a reused one would drag a ribbon from where it
        // last flew.
        if (mCount == 0) Array.Fill(mWay, now);
        mCount = 1;
        mMarked += Clock.Delta;
        if (mMarked >= Time / (cPoints - 1))
        {
            mMarked = 0;
            Array.Copy(mWay, 0, mWay, 1, cPoints - 1);
        }
        if (mWay[0] == now && mWay[^1] == now) return;
        mWay[0] = now;
        MarkChanged();
    }

    protected override void Fill(CanvasMesh mesh)
    {
        if (mCount == 0 || !Sprite) return;
        var middle = new Vector4(Sprite.Uv.X + Sprite.Uv.Width / 2, Sprite.Uv.Y + Sprite.Uv.Height / 2, 0, 0);
        for (var i = 0; i < cPoints; i++)
        {
            var way = mWay[Math.Max(0, i - 1)] - mWay[Math.Min(cPoints - 1, i + 1)];
            // Coinciding points give no direction to normalize, so a fixed side stands in for it.
            var side = way.LengthSquared() > 1e-6f ? Vector3.Normalize(new(-way.Y, way.X, 0)) : Vector3.UnitX;
            // Point 3 of 0 to 6 gives 0.5, so half the width and opacity; point 6 gives 0.
            var left = 1 - i / (cPoints - 1f);
            var place = mWay[i] - mWay[0];
            var color = Color.WithAlpha(Color.A * left);
            mesh.Add(new() { Position = place + side * (Width / 2 * left), Normal = -Vector3.UnitZ, Color = color, Uv0 = middle });
            mesh.Add(new() { Position = place - side * (Width / 2 * left), Normal = -Vector3.UnitZ, Color = color, Uv0 = middle });
            if (i == 0) continue;
            var at = i * 2;
            mesh.Triangle(at - 2, at - 1, at);
            mesh.Triangle(at, at - 1, at + 1);
        }
    }
}
