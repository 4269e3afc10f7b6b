/*
 * Packs per-point numbers of a course, and colour ramps of its theme, into the channels of
 * textures. Distances and Slopes go through Halves, one texel for each grid point in half floats;
 * Light uses the finer detail grid in bytes. Those and Ramps make a new texture at each call,
 * which the caller must own and destroy. Shared is different: it keeps its pictures in a static
 * dictionary across courses, so a single view must not destroy them.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace TeeSurge;

/// <summary>Turns the layers and the palette of a course into pictures for its shaders.</summary>
static class CourseTextures
{
    const int RampWidth = 64;

    /// <summary>Metres inside fairway, green, bunker and water.</summary>
    public static Texture Distances(CourseData course)
    {
        var layers = course.Layers;
        return Halves(course.Grid, k => new(layers.Fairway[k], layers.Green[k], layers.Bunker[k], layers.Water[k]));
    }

    /// <summary>The light doesn't jump when the step of a chunk changes, since it doesn't come from vertices.</summary>
    public static Texture Slopes(CourseData course) => Halves(course.Grid, k => new(course.Slope(k), 0, 0));

    /// <summary>
    /// Rows are filled in parallel, so value is called from several threads at once and may only
    /// read. Each row writes its own stretch of pixels, hence no lock.
    /// </summary>
    static Texture Halves(CourseGrid grid, Func<int, Vector4> value)
    {
        var pixels = new Half[grid.Count * 4];
        Parallel.For(0, grid.Rows, j =>
        {
            for (int k = j * grid.Columns; k < (j + 1) * grid.Columns; k++)
            {
                var v = value(k);
                // Values are cut off at 100 either way, so a shader can't tell 100 m from anything
                // farther.
                for (int i = 0; i < 4; i++) pixels[k * 4 + i] = (Half)Math.Clamp(v[i], -100, 100);
            }
        });
        return new(grid.Columns, grid.Rows, TextureFormat.Rgba16F, MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray());
    }

    public static Texture Light(CourseData course)
    {
        var layers = course.Layers;
        var pixels = new byte[course.Grid.DetailCount * 4];
        for (int i = 0; i < course.Grid.DetailCount; i++)
        {
            pixels[i * 4] = layers.Shadow[i];
            pixels[i * 4 + 1] = layers.Hollow[i];
            pixels[i * 4 + 2] = layers.Path[i];
            pixels[i * 4 + 3] = layers.TallGrass[i];
        }
        return new(course.Grid.DetailColumns, course.Grid.DetailRows, TextureFormat.Rgba8, pixels, mipmaps: true);
    }

    public static Texture Ramps(CourseTheme theme)
    {
        // One row for each material, placed by its enum value, so PropBuilder.Rows must exceed the
        // highest value of PropMaterial. Rows without a ramp stay zero, alpha included.
        var pixels = new byte[RampWidth * PropBuilder.Rows * 4];
        foreach (var material in Enum.GetValues<PropMaterial>())
        {
            var name = material.ToString();
            // Themes name ramps with a small first letter: Signal is looked up as "signal".
            if (!theme.Ramps.TryGetValue(char.ToLowerInvariant(name[0]) + name[1..], out var colors))
            {
                if (material != PropMaterial.Signal) continue;
                colors = sSignal;
            }
            for (int i = 0; i < RampWidth; i++)
            {
                float at = i / (RampWidth - 1f) * (colors.Length - 1);
                // With three colours, pixel 42 gives at = 1.33: a third of the way from the second
                // to the third. The last pixel gives at = 2, and Min holds from at 1, so that from
                // + 1 stays inside the array. A ramp therefore needs at least two colours.
                int from = Math.Min((int)at, colors.Length - 2), pixel = ((int)material * RampWidth + i) * 4;
                var color = Vector3.Lerp(CourseTheme.Rgb(colors[from]), CourseTheme.Rgb(colors[from + 1]), at - from) * 255;
                (pixels[pixel], pixels[pixel + 1], pixels[pixel + 2], pixels[pixel + 3]) = ((byte)(color.X + 0.5f), (byte)(color.Y + 0.5f), (byte)(color.Z + 0.5f), 255);
            }
        }
        return new(RampWidth, PropBuilder.Rows, TextureFormat.Rgba8, pixels);
    }

    /// <summary>What must be found is red on every course.</summary>
    static readonly string[] sSignal = ["8E1420", "E0242C", "FF5240"];

    static readonly Dictionary<string, Texture> sShared = [];

    /// <summary>One of the pictures that all courses share.</summary>
    public static Texture? Shared(string name, bool repeat)
    {
        // An entry whose texture tests false is not handed out but read again and replaced below.
        if (sShared.TryGetValue(name, out var known) && known) return known;
        if (Assets.Bytes($"course/{name}{TextureFile.Ending}") is not { } bytes)
        {
            Logger.LogError($"CourseView: there is no picture course/{name}");
            return null;
        }
        var file = TextureFile.Read(bytes);
        return sShared[name] = new(file.Width, file.Height, file.Format, file.Pixels, mipmaps: true, repeat: repeat) { Name = name };
    }
}
