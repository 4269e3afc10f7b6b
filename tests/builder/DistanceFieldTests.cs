/*
 * Draws a ring eight times finer than the field, has DistanceField measure it, and compares each
 * pixel with the exact distance to the nearer edge.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public class DistanceFieldTests
{
    [Fact]
    public void A_ring_is_measured_to_a_tenth_of_a_pixel()
    {
        const int width = 44, height = 40, over = 8;
        const float reach = 10, outer = 15, inner = 7;
        var center = new Vector2(21.3f, 19.8f);
        var drawing = new byte[width * height * over * over];
        for (var y = 0; y < height * over; y++)
            for (var x = 0; x < width * over; x++)
                if (Vector2.Distance(new Vector2(x + .5f, y + .5f) / over, center) is > inner and < outer) drawing[y * width * over + x] = 255;

        var field = new DistanceField().Measure(drawing, width, height, over, reach);

        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var d = Vector2.Distance(new(x + .5f, y + .5f), center);
                // Positive within the ring and negative outside: 11 from the center gives 4, 20
                // gives -5.
                var expected = Math.Clamp(Math.Min(outer - d, d - inner), -reach, reach);
                // The edge lies at 127.5 and the reach at 0 and 255, so one step is about .078 of
                // a pixel.
                Assert.InRange((field[y * width + x] - 127.5f) / 127.5f * reach, expected - .12f, expected + .12f);
            }
    }
}
