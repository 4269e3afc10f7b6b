/*
 * Pins literal results of the whole-number maths helpers and of the grid coordinate types,
 * including inputs with no natural answer such as a zero vector, a zero divisor or a negative
 * root.
 */
namespace TeeSurge.Tests;

public class MathUtilTests
{
    /// <summary>
    /// Arguments come as y, x, degrees. Fractions are cut, so (1, 2), really 26.57, gives 26.
    /// Negative y with positive x stays below zero (-26), while the third quadrant counts on to 225
    /// and straight down is 270.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 45), InlineData(-1, -1, 225), InlineData(0, 0, 0), InlineData(0, 5, 0), InlineData(5, 0, 90), InlineData(0, -5, 180)]
    [InlineData(-5, 0, 270), InlineData(1, 2, 26), InlineData(-1, 2, -26), InlineData(1, -2, 153), InlineData(3, 4, 36)]
    public void RoughAngles(int y, int x, int degrees) => Assert.Equal(degrees, MathUtil.RoughAtan2(y, x));

    [Fact]
    public void WholeNumberHelpers()
    {
        Assert.Equal([-500, 499, 0], [MathUtil.MilliSin(-30), MathUtil.MilliSin(30), MathUtil.MilliSin(-360)]);
        Assert.Equal(MathUtil.MilliSin(5), MathUtil.MilliSin(725));
        Assert.Equal(int.MinValue, MathUtil.MilliTan(270));
        Assert.Equal([46340, 0, 3], [MathUtil.RoughSqrt(int.MaxValue), MathUtil.RoughSqrt(-4), MathUtil.RoughSqrt(15)]);
        // 16384 is one half with 15 fraction bits. An exact half goes down (0.5 to 0, 1.5 to 1);
        // anything above it goes up, as 16385 shows.
        Assert.Equal([0, 1, 1], [MathUtil.q15_mul(1, 16384), MathUtil.q15_mul(3, 16384), MathUtil.q15_mul(1, 16385)]);
        Assert.Equal([-20, 20, -180], [MathUtil.DegreeVector(10, 350), MathUtil.DegreeVector(350, 10), MathUtil.DegreeVector(0, 180)]);
        Assert.Equal([-20f, 20f, -180f], [MathUtil.DegreeVector(10f, 350f), MathUtil.DegreeVector(350f, 10f), MathUtil.DegreeVector(0f, 180f)]);
        Assert.Equal(0, MathUtil.q15_div(4, 0));
        Assert.Equal(int.MinValue, NumberUtil.ToInt(3e9f));
        Assert.Equal(1, MathUtil.GetDirectionIndex8(2, 2));
    }

    [Fact]
    public void GridCoordinatesCutTowardsZeroAndCompareByValue()
    {
        Assert.Equal(new RowCol(-1, 123), RowCol.ToRowCol(new(1.234f, 0, -0.019f)));
        Assert.Equal(new CoordXZ(1234, -1), CoordXZ.ToCoord(new(1.2345f, 0, -0.0019f)));
        // These two unequal coordinates share a hash code, so equality has to compare the fields
        // themselves.
        Assert.Equal(new CoordXZ(4, -1).GetHashCode(), new CoordXZ(1, 1).GetHashCode());
        Assert.NotEqual(new CoordXZ(4, -1), new CoordXZ(1, 1));
        Assert.Equal(new CoordXZ(12, -5), CoordXZ.NewParse("(12,-5)"));
        Assert.Equal(new CoordXZ(5, -5), CoordXZ.Lerp(CoordXZ.zero, new(10, -10), 0.55f));
    }
}
