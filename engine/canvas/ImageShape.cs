/*
 * Builds the vertices of images as quads in a CanvasMesh. Quad makes one rectangle, and Slices and
 * Tiles split theirs into many calls of it. Part cuts bands out as single quads and leaves radial
 * fills to Sector, which walks around the border with NextCorner and Border. Since places and
 * texture places run in opposite vertical directions, the lower edge of a rectangle goes with the
 * Top of its texture area throughout.
 */
using System.Numerics;

namespace Engine;

/// <summary>The quads of images. Places run upwards from the lower left, texture places downwards from the upper left.</summary>
static class ImageShape
{
    const int cMostTiles = 16000;

    /// <summary>
    /// The kind goes into the third part of Uv0, which tells picture from plain colour.
    /// </summary>
    public static CanvasVertex Corner(float x, float y, float u, float v, ByteColor color, float kind = CanvasMesh.cPicture) => new()
    {
        Position = new(x, y, 0),
        Normal = -Vector3.UnitZ,
        Tangent = new(1, 0, 0, -1),
        Color = color,
        Uv0 = new(u, v, kind, 0),
    };

    /// <param name="uv">None for a plain colour.</param>
    public static void Quad(CanvasMesh mesh, in Area to, Area? uv, ByteColor color)
    {
        // Without a texture area the texture places are all zero and unused, as the plain kind
        // shows the colour alone.
        var from = uv ?? default;
        var kind = uv == null ? CanvasMesh.cPlain : CanvasMesh.cPicture;
        // Clockwise from the lower left; mesh.Quad joins the four corners added last, so nothing
        // may come between.
        mesh.Add(Corner(to.X, to.Y, from.X, from.Top, color, kind));
        mesh.Add(Corner(to.X, to.Top, from.X, from.Y, color, kind));
        mesh.Add(Corner(to.Right, to.Top, from.Right, from.Y, color, kind));
        mesh.Add(Corner(to.Right, to.Y, from.Right, from.Top, color, kind));
        mesh.Quad();
    }

    /// <summary>A sprite's picture on a rectangle, which its bleed leaves.</summary>
    public static Area WithBleed(in Area body, Sprite sprite)
    {
        // At least 1, so an empty body doesn't divide by zero. A body 100 wide shown at 200 gives
        // a factor of 2, and a left bleed of 5 starts the picture 10 further left.
        var size = Vector2.Max(sprite.Body, Vector2.One);
        float across = body.Width / size.X, upwards = body.Height / size.Y;
        return new(body.X - sprite.Bleed.X * across, body.Y - sprite.Bleed.W * upwards, sprite.Size.X * across, sprite.Size.Y * upwards);
    }

    public static void Slices(CanvasMesh mesh, in Area body, Sprite sprite, float scale, bool center, ByteColor color)
    {
        Vector4 bleed = sprite.Bleed * scale, margins = sprite.Margins;
        var to = new Area(body.X - bleed.X, body.Y - bleed.W, body.Width + bleed.X + bleed.Z, body.Height + bleed.Y + bleed.W);
        // Margins that don't fit shrink together.
        var across = scale * MathF.Min(1, to.Width / MathF.Max(1e-3f, (margins.X + margins.Z) * scale));
        // Margins of 30 and 30 in a height of 40 get 40 / 60 of their size, so each takes 20 and
        // the middle row vanishes. The lower bound keeps missing margins from dividing by zero.
        var upwards = scale * MathF.Min(1, to.Height / MathF.Max(1e-3f, (margins.Y + margins.W) * scale));
        var uv = sprite.Uv;
        // The part of the texture that one unit of the sprite takes; the margins are cut there at
        // full size even if they shrink on screen.
        float unitU = uv.Width / MathF.Max(1, sprite.Size.X), unitV = uv.Height / MathF.Max(1, sprite.Size.Y);
        ReadOnlySpan<float> xs = [to.X, to.X + margins.X * across, to.Right - margins.Z * across, to.Right];
        ReadOnlySpan<float> ys = [to.Y, to.Y + margins.W * upwards, to.Top - margins.Y * upwards, to.Top];
        ReadOnlySpan<float> us = [uv.X, uv.X + margins.X * unitU, uv.Right - margins.Z * unitU, uv.Right];
        // Falls while ys rises, so the rows match from the bottom up.
        ReadOnlySpan<float> vs = [uv.Top, uv.Top - margins.W * unitV, uv.Y + margins.Y * unitV, uv.Y];
        for (var i = 0; i < 3; i++)
        {
            for (var j = 0; j < 3; j++)
            {
                // Columns and rows without extent are left out, such as those of a missing margin.
                if (i == 1 && j == 1 && !center || xs[i + 1] - xs[i] < 1e-3f || ys[j + 1] - ys[j] < 1e-3f) continue;
                Quad(mesh, new(xs[i], ys[j], xs[i + 1] - xs[i], ys[j + 1] - ys[j]), new(us[i], vs[j + 1], us[i + 1] - us[i], vs[j] - vs[j + 1]), color);
            }
        }
    }

    public static void Tiles(CanvasMesh mesh, in Area body, Sprite sprite, float scale, ByteColor color)
    {
        // Tiles are at least one unit large and then double until no more than cMostTiles are
        // needed: 1000 x 1000 with tiles of 1 goes over 2 and 4 to 8, where 125 * 125 = 15625 fit.
        var tile = Vector2.Max(sprite.Size * scale, Vector2.One);
        while (MathF.Ceiling(body.Width / tile.X) * MathF.Ceiling(body.Height / tile.Y) > cMostTiles) tile *= 2;
        var uv = sprite.Uv;
        // From the upper left, as patterns are drawn.
        for (var y = body.Top; y > body.Y; y -= tile.Y)
        {
            for (var x = body.X; x < body.Right; x += tile.X)
            {
                // Tiles at the right and lower border are cut, and their texture area with them:
                // at a width of 250 the third tile of 100 is 50 wide and shows the left half.
                float width = MathF.Min(tile.X, body.Right - x), height = MathF.Min(tile.Y, y - body.Y);
                Quad(mesh, new(x, y - height, width, height), new(uv.X, uv.Y, uv.Width * width / tile.X, uv.Height * height / tile.Y), color);
            }
        }
    }

    /// <summary>A part of a picture: a band, or a sector that grows around a corner, an edge's middle or the centre.</summary>
    public static void Part(CanvasMesh mesh, in Area to, in Area uv, FillKind kind, int origin, float amount, bool clockwise, ByteColor color)
    {
        if (amount < 0.001f) return;
        if (amount >= 1)
        {
            Quad(mesh, to, uv, color);
            return;
        }
        if (kind == FillKind.Horizontal)
        {
            // Origin 1 fills from the right: an amount of 0.25 shifts by 0.75 and leaves the last
            // quarter.
            var shift = origin == 1 ? 1 - amount : 0;
            Quad(mesh, to with { X = to.X + to.Width * shift, Width = to.Width * amount }, uv with { X = uv.X + uv.Width * shift, Width = uv.Width * amount }, color);
            return;
        }
        if (kind == FillKind.Vertical)
        {
            var shift = origin == 1 ? 1 - amount : 0;
            // The texture runs downwards, so the lowest quarter of the rectangle starts at 0.75 of
            // the texture's height.
            Quad(mesh, to with { Y = to.Y + to.Height * shift, Height = to.Height * amount }, uv with { Y = uv.Y + uv.Height * (1 - shift - amount), Height = uv.Height * amount }, color);
            return;
        }
        var (center, start, whole) = kind switch
        {
            // The corner it turns around, where a clockwise sweep begins (degrees, clockwise from the top), and how far it goes.
            FillKind.Radial90 => (new Vector2(origin is 2 or 3 ? 1 : 0, origin is 1 or 2 ? 1 : 0), origin * 90f, 90f),
            FillKind.Radial180 => (origin switch { 0 => new Vector2(0.5f, 0), 1 => new(0, 0.5f), 2 => new(0.5f, 1), _ => new(1, 0.5f) }, origin * 90f - 90, 180f),
            _ => (new Vector2(0.5f), origin switch { 0 => 180f, 1 => 90f, 2 => 0f, _ => 270f }, 360f),
        };
        var sweep = whole * amount;
        // The other direction fills the end of the range first: a third of a 90 degree sweep from
        // 0 covers 60 to 90.
        if (!clockwise) start += whole - sweep;
        Sector(mesh, to, uv, center, start, sweep, color);
    }

    /// <summary>Quads from the centre to the border; one ends at each of the rectangle's corners.</summary>
    static void Sector(CanvasMesh mesh, in Area to, in Area uv, Vector2 center, float start, float sweep, ByteColor color)
    {
        // The small margin keeps rounding from adding a last sliver.
        for (var at = start; at < start + sweep - 1e-3f;)
        {
            var end = MathF.Min(start + sweep, NextCorner(center, at));
            Vector2 a = Border(center, at), b = Border(center, end);
            // With the centre on the border, rays that point out of the square end at the centre
            // itself; two of them would make an empty quad.
            if ((a - center).LengthSquared() > 1e-9f || (b - center).LengthSquared() > 1e-9f)
            {
                Add(mesh, to, uv, center, color);
                Add(mesh, to, uv, a, color);
                // No corner lies between a and b, so their middle is on the same edge. It only
                // supplies the fourth vertex of a quad.
                Add(mesh, to, uv, (a + b) / 2, color);
                Add(mesh, to, uv, b, color);
                mesh.Quad();
            }
            at = end;
        }

        static void Add(CanvasMesh mesh, in Area to, in Area uv, Vector2 p, ByteColor color) =>
            mesh.Add(Corner(to.X + to.Width * p.X, to.Y + to.Height * p.Y, uv.X + uv.Width * p.X, uv.Top - uv.Height * p.Y, color));
    }

    /// <summary>
    /// The angle of the first corner after the given one, possibly above 360: seen from the middle,
    /// 0 gives 45 and 45 gives 135.
    /// </summary>
    static float NextCorner(Vector2 center, float at)
    {
        var next = 360f;
        for (var i = 0; i < 4; i++)
        {
            // The two bits of i name the corners (0, 0), (1, 0), (0, 1) and (1, 1); one that is
            // the centre itself has no direction.
            var to = new Vector2(i & 1, i >> 1) - center;
            if (to == Vector2.Zero) continue;
            // With x before y the angle counts clockwise from the top, as in Part.
            var ahead = (MathF.Atan2(to.X, to.Y) * 180 / MathF.PI - at) % 360;
            if (ahead < 0) ahead += 360;
            // The corner that was just reached doesn't count, or Sector would not get ahead.
            if (ahead > 1e-2f) next = MathF.Min(next, ahead);
        }
        return at + next;
    }

    /// <summary>Where a ray from the centre leaves the unit square.</summary>
    static Vector2 Border(Vector2 from, float degrees)
    {
        var (sine, cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        // The way along the ray to the left or right side; a ray almost parallel to them never
        // gets there, so the other distance decides.
        var x = MathF.Abs(sine) < 1e-5f ? float.MaxValue : (sine > 0 ? 1 - from.X : -from.X) / sine;
        var y = MathF.Abs(cosine) < 1e-5f ? float.MaxValue : (cosine > 0 ? 1 - from.Y : -from.Y) / cosine;
        // The nearer side ends the ray, and the clamp takes off rounding errors. From the middle
        // at 0 degrees this gives (0.5, 1).
        return Vector2.Clamp(from + new Vector2(sine, cosine) * MathF.Min(x, y), Vector2.Zero, Vector2.One);
    }
}
