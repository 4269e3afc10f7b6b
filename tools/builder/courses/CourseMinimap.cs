/*
 * Renders a hole as a PNG seen from above, turned so that the line from start to end points
 * upwards. Draw first fits the hole into the picture, which sets the scale in metres per pixel and
 * the centre. Painter then colours the ground pixel by pixel in parallel, Crown blends the props
 * over it one by one, and Encode packs the colours into bytes. All of them work on one array of
 * colours, row by row from the top.
 */
using System.Numerics;
using SkiaSharp;

namespace TeeSurge.Builder;

/// <summary>The small map of a hole, tee at the bottom: the colours and light of the course without its grain.</summary>
static class CourseMinimap
{
    const int Width = 400, Height = 640, Margin = 62;

    /// <summary>
    /// Indexed by the number of the PropKind, so the order must follow that enum and a new kind
    /// needs an entry.
    /// </summary>
    static readonly string[] sRamps = ["broad", "slender", "conifer", "blossom", "bush", "palm", "rock", "yellow", "white", "broad", "conifer"];

    public static byte[] Draw(CourseData course)
    {
        var line = course.Line;
        var up = Vector2.Normalize(line.End - line.Start);
        // A hole 418 metres long gives (418 + 62) / 640 = 0.75 metres per pixel.
        float scale = (Vector2.Distance(line.Start, line.End) + Margin) / Height;
        // A bent hole needs the room of its bend, too.
        var right = CourseLine.Right(up);
        float low = line.Points.Min(p => Vector2.Dot(p - line.Start, right)), high = line.Points.Max(p => Vector2.Dot(p - line.Start, right));
        // The larger scale wins, so that both length and bend fit: a bend 338 metres wide raises
        // 0.75 to 1.
        scale = MathF.Max(scale, (high - low + Margin) / Width);
        var middle = (line.Start + line.End) / 2 + right * (low + high) / 2 + up * 2;
        var colors = new Vector3[Width * Height];
        Parallel.For(0, Height, y =>
        {
            // Half a pixel is added to sample at pixel centres; y is subtracted because rows run
            // downwards.
            for (int x = 0; x < Width; x++)
                colors[y * Width + x] = new Painter(course, scale).Ground(middle + right * (x + 0.5f - Width / 2f) * scale + up * (Height / 2f - y - 0.5f) * scale);
        });
        // Sorted by height, so that higher props cover lower ones. Crowns blend into what is
        // already there, so this loop can't run in parallel like the ground.
        foreach (var prop in course.Layers.Props.Where(p => !p.OnHills && p.Kind is not (PropKind.Flowers or PropKind.Stake)).OrderBy(p => p.Place.Y))
        {
            var offset = new Vector2(prop.Place.X, prop.Place.Z) - middle;
            Crown(colors, course.Layers.Theme, prop, new(Width / 2f + Vector2.Dot(offset, right) / scale, Height / 2f - Vector2.Dot(offset, up) / scale), scale, right, up);
        }
        return Encode(colors);
    }

    sealed class Painter(CourseData course, float scale)
    {
        readonly CourseTheme mTheme = course.Layers.Theme;

        /// <summary>
        /// Layers go on from the bottom up and each covers those before it, so moving a line
        /// changes what wins where they overlap.
        /// </summary>
        public Vector3 Ground(Vector2 p)
        {
            var (layers, grid) = (course.Layers, course.Grid);
            float At(float[] plane) => grid.Sample(plane, p.X, p.Y);
            float fairway = At(layers.Fairway), green = At(layers.Green), water = At(layers.Water);
            course.Ground(p.X, p.Y, out _, out var normal, out _);

            var color = Mix(mTheme.Rough[0], mTheme.Rough[1], Smooth(0.3f, 0.7f, Fractal(p.X / 26, p.Y / 26, 5, 3)));
            color = Vector3.Lerp(color, CourseTheme.Rgb(mTheme.TallGrass), Edge(grid.SampleDetailMetres(layers.TallGrass, p.X, p.Y)) * mTheme.TallGrassShare);
            color = Vector3.Lerp(color, Mix(mTheme.Rough[1], mTheme.Fairway[0], 0.42f), Edge(fairway + 2.3f) * 0.85f);
            float beside = course.Line.Follow(p).Y / 13;
            // Mowing stripes: of every 13 metres, the half between 3.25 and 9.75 is dark.
            bool dark = MathF.Abs(beside - MathF.Floor(beside) - 0.5f) < 0.25f;
            color = Vector3.Lerp(color, Mix(mTheme.Fairway[0], mTheme.Fairway[1], dark ? 0.8f : 0), Edge(fairway));
            color = Vector3.Lerp(color, CourseTheme.Rgb(mTheme.Sand[1]) * 0.93f, Edge(grid.SampleDetailMetres(layers.Path, p.X, p.Y)) * (1 - Edge(fairway)));
            color = Vector3.Lerp(color, CourseTheme.Rgb(mTheme.Green[1]), Edge(green + CourseData.FringeWidth));
            color = Vector3.Lerp(color, CourseTheme.Rgb(mTheme.Green[0]) * 1.08f, Edge(green));
            // The limits run downwards, as a steeper slope has a smaller normal.Y: rock begins
            // below 0.80 and is full at 0.66, but greens stay free of it.
            color = Vector3.Lerp(color, CourseTheme.Rgb(mTheme.Rock[0]), Smooth(0.80f, 0.66f, normal.Y) * (1 - Edge(green)));
            var sand = CourseTheme.Rgb(mTheme.Sand[0]);
            if (normal.Y > CourseData.RockNormal) color = Vector3.Lerp(color, sand, Edge(water + CourseData.Shore));
            color = Vector3.Lerp(color, sand, Edge(At(layers.Bunker)));
            float shadow = Smooth(0.3f, 0.7f, grid.SampleDetail(layers.Shadow, p.X, p.Y));
            // Light ranges from 0.62 to 1.12. Full shadow leaves a quarter of the sun's part, at
            // most 0.745 in all. Water is laid on afterwards and isn't shaded.
            color *= 0.62f + 0.50f * Saturate(Vector3.Dot(normal, mTheme.SunDirection) * 1.28f) * (1 - 0.75f * shadow);
            // The deep colour gains 63 percent at a water value of 4.5, or of 11 where some water
            // lies at level -9 or lower.
            float deep = 1 - MathF.Exp(-MathF.Max(0, water) / (layers.Waters.Any(w => w.Level <= -9) ? 11 : 4.5f));
            return Vector3.Lerp(color, Mix(mTheme.Water[0], mTheme.Water[1], deep), Edge(water));
        }

        /// <summary>
        /// Gives 0.5 on an outline and blends over about 1.7 pixels at any scale: at 0.75 metres
        /// per pixel it is full 0.625 metres inside.
        /// </summary>
        float Edge(float metres) => Saturate(metres * 0.6f / scale + 0.5f);
        static Vector3 Mix(string a, string b, float t) => Vector3.Lerp(CourseTheme.Rgb(a), CourseTheme.Rgb(b), t);
    }

    /// <summary>A scalloped disc, lit from the sun's side.</summary>
    static void Crown(Vector3[] colors, CourseTheme theme, in CourseProp prop, Vector2 at, float scale, Vector2 right, Vector2 up)
    {
        float radius = PropShape.Of(prop.Kind).Crown.X * prop.Scale / scale;
        var sun = theme.SunDirection;
        // The second part is negated because picture rows run against "up".
        var light = new Vector2(Vector2.Dot(new(sun.X, sun.Z), right), -Vector2.Dot(new(sun.X, sun.Z), up));
        var ramp = Array.ConvertAll(theme.Ramps[sRamps[(int)prop.Kind]], CourseTheme.Rgb);
        for (int y = Math.Max(0, (int)(at.Y - radius - 1)); y < Math.Min(Height, at.Y + radius + 2); y++)
            for (int x = Math.Max(0, (int)(at.X - radius - 1)); x < Math.Min(Width, at.X + radius + 2); x++)
            {
                var offset = (new Vector2(x + 0.5f, y + 0.5f) - at) / radius;
                // The sine makes seven lobes around the rim, and the seed turns them so that
                // neighbours differ.
                float away = offset.Length() * (1 + 0.16f * MathF.Sin(MathF.Atan2(offset.Y, offset.X) * 7 + prop.Seed));
                float cover = Saturate((1 - away) * radius + 0.5f);
                if (cover <= 0) continue;
                // Taking off 1.01 instead of 1 keeps the index step + 1 inside the ramp: with four
                // colours, step ends at 2.99 and blends entries 2 and 3.
                float step = Saturate(0.55f + 0.5f * Vector2.Dot(offset, light) + 0.1f * (1 - away)) * (ramp.Length - 1.01f);
                ref var color = ref colors[y * Width + x];
                color = Vector3.Lerp(color, Vector3.Lerp(ramp[(int)step], ramp[(int)step + 1], step - (int)step), cover);
            }
    }

    static byte[] Encode(Vector3[] colors)
    {
        using var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var pixels = bitmap.GetPixelSpan();
        for (int i = 0; i < colors.Length; i++)
        {
            pixels[i * 4] = Byte(colors[i].X);
            pixels[i * 4 + 1] = Byte(colors[i].Y);
            pixels[i * 4 + 2] = Byte(colors[i].Z);
            pixels[i * 4 + 3] = 255;
        }
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();

        static byte Byte(float value) => (byte)Math.Clamp(value * 255 + 0.5f, 0, 255);
    }
}
