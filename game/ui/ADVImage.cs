/*
 * Rewrites the mesh that the base image has built, vertex by vertex: Fill moves the position,
 * shifts the texture coordinates, then sets either a gradient colour or the extra shader values.
 * Corners are told by vertex index, four to a quad: 0 lower left, 1 upper left, 2 upper right, 3
 * lower right. A change to that order in the base mesh would break the corner tests here. Without
 * a sprite the base mesh stays as it is.
 */
namespace TeeSurge;

/// <summary>
/// An image with a gradient, bent or skewed corners, and further values for shaders. The added fields don't notify:
/// code that changes one calls <see cref="Graphic.MarkChanged"/>.
/// </summary>
public class ADVImage : Image
{
    public enum GradientMode { Local, Global }
    public enum AlignType { RightUp, RightDown, LeftUp, LerftDown }

    // The corners that a local gradient counts, which begin at the upper left although quads begin at the lower left.
    static readonly Vector2[] sCorners = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)];

    public GradientMode gradientMod;
    public bool useGradient;
    public Color gradientColorFrom = Color.White, gradientColorTo = Color.Black;
    public float gradientAngle;

    public bool useDeformation;
    public AlignType targetVert;
    public float targetPointRatioX = 1, targetPointRatioY = 1;
    public bool useScale;
    public float areaXMultiX = 1, areaXMultiY = 1;
    public bool useSkew;
    public float skewX, skewY;

    public bool useUVDeform;
    public Vector2 uvOffset;
    public float uvScaleX, uvScaleY;
    public bool useUV1;
    public Vector2 uv1XMinMax, uv1YMinMax;
    public bool useParticleMod;
    public float atlasIndex, flipCount;
    public bool useUv1ForEffect;

    protected override void Fill(CanvasMesh mesh)
    {
        base.Fill(mesh);
        if (Shown is not { } sprite) return;
        var filled = ShownKind == ImageKind.Filled;
        // A sliced sprite without margins is treated like a simple one, so its vertices can be
        // told apart by corner alone.
        var simple = ShownKind == ImageKind.Simple || ShownKind == ImageKind.Sliced && sprite.Margins == Vector4.Zero;
        for (var i = 0; i < mesh.Count; i++)
        {
            var v = mesh[i];
            // Comes before the colour because a global gradient and the second texture coordinates
            // read the moved position.
            if (!filled && (useDeformation || useSkew)) v.Position = AddDefomation(v.Position);
            if (simple && useUVDeform) v.Uv0 = Shift(v.Uv0, sprite.Uv, i);
            // A gradient replaces the vertex colour and leaves the extra shader values unset,
            // whatever their switches say.
            if (useGradient) v.Color = CalcGradColor(i, v.Position);
            else if (!filled) TakeStream(ref v, i % 4, simple);
            mesh[i] = v;
        }
    }

    /// <summary>The gradient's colour for one vertex; the graphic's own colour doesn't count.</summary>
    public Color CalcGradColor(int index, Vector3 position)
    {
        // A local gradient starts again in each quad. At 90 degrees index 0 is the point (0, 1)
        // and gets gradientColorFrom, index 1 is (1, 1) and gets gradientColorTo.
        var place = gradientMod == GradientMode.Global ? GetLocalPos(position) : sCorners[index % 4];
        return Color.Lerp(gradientColorFrom, gradientColorTo, UIGradient.Along(place, gradientAngle));
    }

    /// <summary>A position as shares of the rectangle, from its lower left corner.</summary>
    public Vector2 GetLocalPos(Vector3 position)
    {
        var area = Node.Rect!.Local;
        return new((position.X - area.X) / area.Width, (position.Y - area.Y) / area.Height);
    }

    public Vector3 AddDefomation(Vector3 position)
    {
        var area = Node.Rect!.Local;
        var (x, y) = (position.X, position.Y);
        if (useDeformation)
        {
            // Just the half on the target's side bends, and more so away from the origin. With
            // height 100, y = 50 and a ratio of 0.5, x is multiplied by 1 - 0.5 * 0.5 = 0.75.
            if (targetVert is AlignType.RightUp or AlignType.LeftUp ? y >= 0 : y <= 0) x *= 1 + (targetPointRatioX - 1) * Share(MathF.Abs(y) / area.Height);
            if (targetVert is AlignType.RightUp or AlignType.RightDown ? x >= 0 : x <= 0) y *= 1 + (targetPointRatioY - 1) * Share(MathF.Abs(x) / area.Width);
        }
        // The lower and left edges stay in place. A skewX of 45 moves the upper edge right by the
        // full height, as the tangent is 1. Both sums read the old x and y, since the tuple is
        // assigned at once.
        if (useSkew)
        {
            (x, y) = (x + area.Height * MathF.Tan(skewX * MathF.PI / 180) * Share((y - area.Y) / area.Height),
                y + area.Width * MathF.Tan(skewY * MathF.PI / 180) * Share((x - area.X) / area.Width));
        }
        // Fill calls this method for a deformation or a skew, so useScale has no effect there by
        // itself.
        return useScale ? new(x * areaXMultiX, y * areaXMultiY, position.Z) : new(x, y, position.Z);
    }

    static float Share(float value) => Math.Clamp(value, 0, 1);

    Vector4 Shift(Vector4 uv, Area whole, int corner)
    {
        // A positive scale draws the corners together: with a width of 0.25 and uvScaleX 0.2 the
        // left edge gains 0.025 and the right loses 0.025, which leaves 0.2.
        uv.X += whole.Width * (uvOffset.X + (corner < 2 ? uvScaleX : -uvScaleX) / 2);
        uv.Y -= whole.Height * (uvOffset.Y + (corner is 0 or 3 ? uvScaleY : -uvScaleY) / 2);
        return uv;
    }

    void TakeStream(ref CanvasVertex v, int corner, bool simple)
    {
        if (useUV1)
        {
            var place = GetLocalPos(v.Position);
            // Fixed corners keep the full range on a single quad even when its positions were bent
            // or skewed.
            if (simple) place = new(corner < 2 ? 0 : 1, corner is 0 or 3 ? 0 : 1);
            v.Uv1 = new(float.Lerp(uv1XMinMax.X, uv1XMinMax.Y, Share(place.X)), float.Lerp(uv1YMinMax.X, uv1YMinMax.Y, Share(place.Y)), 0, 0);
            (v.Normal, v.Tangent) = (default, default);
        }
        else if (simple && useParticleMod)
        {
            var scale = Node.WorldScale;
            v.Uv0 = v.Uv0 with { X = corner < 2 ? 0 : 1, Y = corner is 0 or 3 ? 0 : 1 };
            // Packs two numbers into one: index 3 with count 8 gives 3.08. A count of 100 or more
            // would run into the index.
            v.Uv1 = new(atlasIndex + flipCount * 0.01f, (scale.X + scale.Y) / 2, 0, 0);
            v.Normal = new(corner < 2 ? 0.5f : -0.5f, corner is 0 or 3 ? 0.5f : -0.5f, 1);
            v.Tangent = new(1, 1, 1, 0.5f);
        }
        else if (!simple && useUv1ForEffect)
        {
            v.Uv1 = new(GetLocalPos(v.Position), 0, 0);
            (v.Normal, v.Tangent) = (default, default);
        }
    }
}
