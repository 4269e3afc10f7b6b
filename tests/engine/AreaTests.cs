/*
 * Checks that areas lying apart meet in zero width, without the second's corner.
 */
namespace TeeSurge.Tests;

public class AreaTests
{
    [Fact]
    public void IntersectionOfDistantAreasIsEmpty()
    {
        var cut = new Area(0, 0, 10, 10).Intersect(new Area(20, 5, 10, 10));
        Assert.Equal(0, cut.Width);
        Assert.False(cut.Contains(new(20, 5)));
    }
}
