/*
 * Lets Image build its mesh, then rewrites it vertex by vertex: position first, then texture
 * coordinates, then either the gradient's colour or the extra shader streams. Corners are told
 * apart by vertex index, in the order lower left, upper left, upper right, lower right. Touches
 * take a separate path: Hit maps the point back into the sprite's picture and reads the alpha
 * there, ignoring any deformation.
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

    /// <summary>Points of the picture with less alpha let touches through.</summary>
    public float alphaHitTestMinimumThreshold;
    /// <summary>
    /// Kept between touches and rebuilt when another sprite is shown.
    /// </summary>
    SpriteAlpha? mAlpha;

    protected override void Fill(CanvasMesh mesh)
    {
        base.Fill(mesh);
        // Without a sprite the base's mesh stays as it is, with no gradient or deformation.
        if (Shown is not { } sprite) return;
        var filled = ShownKind == ImageKind.Filled;
        // A sliced sprite without margins has no borders to keep, so it is treated as simple here
        // and in PlaceInPicture.
        var simple = ShownKind == ImageKind.Simple || ShownKind == ImageKind.Sliced && sprite.Margins == Vector4.Zero;
        for (var i = 0; i < mesh.Count; i++)
        {
            var v = mesh[i];
            // useScale has no effect by itself, because AddDefomation is called just for bending
            // or skewing.
            if (!filled && (useDeformation || useSkew)) v.Position = AddDefomation(v.Position);
            if (simple && useUVDeform) v.Uv0 = Shift(v.Uv0, sprite.Uv, i);
            // Runs after the deformation, so a global gradient follows the moved vertices. A
            // gradient also rules out the extra streams.
            if (useGradient) v.Color = CalcGradColor(i, v.Position);
            else if (!filled) TakeStream(ref v, i % 4, simple);
            mesh[i] = v;
        }
    }

    /// <summary>The gradient's colour for one vertex; the graphic's own colour doesn't count.</summary>
    public Color CalcGradColor(int index, Vector3 position)
    {
        // Global spans the rectangle by position; local starts afresh for each group of four
        // vertices.
        var place = gradientMod == GradientMode.Global ? GetLocalPos(position) : UIGradientUtils.VerticePositions[index % 4];
        return Color.Lerp(gradientColorFrom, gradientColorTo, UIGradientUtils.Along(place, gradientAngle));
    }

    public Vector2 GetLocalPos(Vector3 position) => UIGradientUtils.PlaceIn(Node.Rect!.Local, position);

    /// <summary>
    /// The order matters: the skew works on the bent position, and the scale multiplies the result
    /// about the node's local origin.
    /// </summary>
    public Vector3 AddDefomation(Vector3 position)
    {
        var area = Node.Rect!.Local;
        if (useDeformation) position = UIGradientUtils.Bend(position, area, targetVert, targetPointRatioX, targetPointRatioY);
        if (useSkew) position = UIGradientUtils.Skew(position, area, skewX, skewY);
        return useScale ? position * new Vector3(areaXMultiX, areaXMultiY, 1) : position;
    }

    /// <summary>The undeformed rectangle counts.</summary>
    public override bool Hit(Vector2 screenPoint)
    {
        if (!base.Hit(screenPoint) || alphaHitTestMinimumThreshold > 1) return false;
        // With no threshold, no sprite or no local point, the rectangle's own hit stands.
        if (alphaHitTestMinimumThreshold <= 0 || Shown is not { } sprite || Canvas.ToLocal(Node, screenPoint) is not { } point) return true;
        if (mAlpha?.Of != sprite) mAlpha = new(sprite);
        return mAlpha.At(PlaceInPicture(sprite, point)) >= alphaHitTestMinimumThreshold;
    }

    /// <summary>Where a point of the rectangle lies in the sprite's picture, as shares from its lower left.</summary>
    Vector2 PlaceInPicture(Sprite sprite, Vector2 point)
    {
        var kind = ShownKind == ImageKind.Sliced && sprite.Margins == Vector4.Zero ? ImageKind.Simple : ShownKind;
        if (kind is ImageKind.Simple or ImageKind.Filled) return UIGradientUtils.PlaceIn(PictureArea(sprite, PreserveAspect), new(point, 0));
        var body = Node.Rect!.Local;
        var (bleed, margins) = (sprite.Bleed * Scale, sprite.Margins);
        // The remainder is the place within one tile, counted from the left and from the top. With
        // tiles 100 wide, 250 gives 0.5; 30 below the top of a tile 100 high gives 0.7.
        if (kind == ImageKind.Tiled) return new((point.X - body.X) / (sprite.Size.X * Scale) % 1, 1 - (body.Top - point.Y) / (sprite.Size.Y * Scale) % 1);
        return new(Slice(point.X - body.X + bleed.X, body.Width + bleed.X + bleed.Z, sprite.Size.X, margins.X, margins.Z),
            Slice(point.Y - body.Y + bleed.W, body.Height + bleed.Y + bleed.W, sprite.Size.Y, margins.W, margins.Y));

        // Borders keep their scaled size while the middle stretches. For size 100, borders of 20,
        // scale 1 and a whole of 200, 10 gives 0.1, 60 gives (20 + 40 / 160 * 60) / 100 = 0.35,
        // and 190 gives 0.9.
        float Slice(float at, float whole, float size, float low, float high)
        {
            if (at <= low * Scale) return at / Scale / size;
            if (whole - at <= high * Scale) return 1 - (whole - at) / Scale / size;
            return (low + (at - low * Scale) / (whole - (low + high) * Scale) * (size - low - high)) / size;
        }
    }

    Vector4 Shift(Vector4 uv, Area whole, int corner)
    {
        // A positive scale draws the left and right corners together: 0.2 moves each by a tenth of
        // the sprite's width in the texture. The corner here is the plain vertex index, so it has
        // to be 0 to 3.
        uv.X += whole.Width * (uvOffset.X + (corner < 2 ? uvScaleX : -uvScaleX) / 2);
        uv.Y -= whole.Height * (uvOffset.Y + (corner is 0 or 3 ? uvScaleY : -uvScaleY) / 2);
        return uv;
    }

    /// <summary>
    /// The first matching mode wins: useUV1 for both shapes, then particles for simple pictures,
    /// then useUv1ForEffect for the others.
    /// </summary>
    void TakeStream(ref CanvasVertex v, int corner, bool simple)
    {
        if (useUV1)
        {
            var place = GetLocalPos(v.Position);
            // Fixed corners replace the measured place, so bending doesn't change a simple
            // picture's range.
            if (simple) place = new(corner < 2 ? 0 : 1, corner is 0 or 3 ? 0 : 1);
            v.Uv1 = new(float.Lerp(uv1XMinMax.X, uv1XMinMax.Y, UIGradientUtils.Share(place.X)), float.Lerp(uv1YMinMax.X, uv1YMinMax.Y, UIGradientUtils.Share(place.Y)), 0, 0);
            (v.Normal, v.Tangent) = (default, default);
        }
        else if (simple && useParticleMod)
        {
            var scale = Node.WorldScale;
            v.Uv0 = v.Uv0 with { X = corner < 2 ? 0 : 1, Y = corner is 0 or 3 ? 0 : 1 };
            // Two numbers share one channel: index 3 with 4 flips gives 3.04. A count of 100 or
            // more would run into the index. The world scale is the one at the time of filling.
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
