using System.Numerics;
using Engine;

namespace TeeSurge.Builder;

/// <summary>The hollows of a golf ball, as the directions that its surface faces: red, green and blue for x, y and z from -1 to 1.</summary>
static class Dimples
{
    const int cSplit = 6; // each edge of an icosahedron
    const float cRadius = .083f, cDepth = .42f;

    public static TextureFile Draw(int width, int height)
    {
        var centers = Centers();
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var n = BallStep.Direction((x + .5f) / width, (y + .5f) / height);
                var nearest = centers.MaxBy(c => Vector3.Dot(c, n));
                var away = n - nearest;
                var distance = away.Length() / cRadius;
                // Steepest near the rim, which itself is round.
                if (distance is > 0 and < 1) n = Vector3.Normalize(n - Vector3.Normalize(away) * cDepth * distance * Math.Min(1, (1 - distance) * 5));
                var at = (y * width + x) * 4;
                for (var i = 0; i < 3; i++) pixels[at + i] = (byte)MathF.Round(127.5f + n[i] * 127.5f);
                pixels[at + 3] = 255;
            }
        });
        return new(width, height, TextureFormat.Rgba8, pixels);
    }

    // The corners of an icosahedron whose triangles are split into smaller ones.
    static Vector3[] Centers()
    {
        const float g = 1.618034f;
        Vector3[] corners = [new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g), new(0, -1, -g), new(0, 1, -g), new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1)];
        var found = new List<Vector3>();
        for (var a = 0; a < 12; a++)
            for (var b = a + 1; b < 12; b++)
                for (var c = b + 1; c < 12; c++)
                {
                    if (!Near(a, b) || !Near(b, c) || !Near(a, c)) continue;
                    for (var i = 0; i <= cSplit; i++)
                        for (var j = 0; i + j <= cSplit; j++)
                        {
                            var p = Vector3.Normalize(corners[a] * i + corners[b] * j + corners[c] * (cSplit - i - j));
                            if (!found.Any(f => Vector3.DistanceSquared(f, p) < 1e-4f)) found.Add(p);
                        }
                }
        return [.. found];

        bool Near(int a, int b) => Vector3.Distance(corners[a], corners[b]) < 2.1f;
    }
}
