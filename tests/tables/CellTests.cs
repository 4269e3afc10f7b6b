/*
 * Pins down how the raw UTF-8 bytes of a table cell become integers, decimals and switches. Strtol
 * reads the integers, StringUtil the rest.
 */
using System.Text;

namespace TeeSurge.Tests;

public class CellTests
{
    /// <summary>
    /// Reading stops at the first character that doesn't fit, and no digits at all give 0. Base 0
    /// goes by the prefix: 017 is octal, 1 * 8 + 7 = 15.
    /// </summary>
    [Theory]
    [InlineData(" -12abc", 10, -12)]
    [InlineData("1.9", 10, 1)]
    [InlineData("", 10, 0)]
    [InlineData("+", 10, 0)]
    [InlineData("--5", 10, 0)]
    [InlineData("0x1F", 0, 31)]
    [InlineData("017", 0, 15)]
    [InlineData("0x1F", 10, 0)]
    [InlineData("9223372036854775807", 10, long.MaxValue)]
    [InlineData("-9223372036854775808", 10, long.MinValue)]
    [InlineData("000000000000000000000000012", 10, 12)]
    public void Integers(string pText, int pBase, long pExpected)
    {
        var bytes = Encoding.UTF8.GetBytes(pText);
        Assert.Equal(pExpected, Strtol.strtol(bytes, 0, bytes.Length, pBase));
        if (pBase == 10) Assert.Equal(pExpected, Strtol.Number(bytes));
    }

    /// <summary>
    /// One step past either end of long throws. Only the start of the message is compared, because
    /// the exception may append more to it.
    /// </summary>
    [Theory]
    [InlineData("9223372036854775808", "Integer Overflow")]
    [InlineData("-9223372036854775809", "Integer Underflow")]
    public void IntegersThatDontFit(string pText, string pError) =>
        Assert.StartsWith(pError, Assert.Throws<ArgumentOutOfRangeException>(() => Strtol.Number(Encoding.UTF8.GetBytes(pText))).Message);

    /// <summary>
    /// A leading space gives NaN here, though integers skip it, while a space after the minus is
    /// accepted. An exponent without digits is ignored.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("1.5kg", 1.5)]
    [InlineData("- 2.5e1", -25)]
    [InlineData("2e", 2)]
    [InlineData(".5", 0.5)]
    [InlineData("7.", 7)]
    [InlineData("-Infinity", double.NegativeInfinity)]
    [InlineData(" 1", double.NaN)]
    [InlineData("word", double.NaN)]
    [InlineData(".", double.NaN)]
    [InlineData("1e999", double.PositiveInfinity)]
    public void Decimals(string pText, double pExpected)
    {
        Assert.Equal(pExpected, StringUtil.ParseDouble(Encoding.UTF8.GetBytes(pText)));
        Assert.Equal((float)pExpected, StringUtil.ParseFloat(Encoding.UTF8.GetBytes(pText)));
    }

    [Fact]
    public void SwitchesAreWordsNotNumbers()
    {
        Assert.True(StringUtil.ParseBool("Yes"u8.ToArray()));
        Assert.False(StringUtil.ParseBool("false"u8.ToArray()));
        Assert.Throws<ArgumentException>(() => StringUtil.ParseBool("1"u8.ToArray()));
    }
}
