/*
 * Feeds UTF-8 bytes to CsvSerializer.Parser and checks the values, row ends and errors it reports.
 * Parse turns the callbacks into one text, in the order they come, so a case can state its whole
 * result as a string.
 */
using System.Text;

namespace TeeSurge.Tests;

public class CsvParserTests
{
    [Theory]
    [InlineData("a,b\r\n1,2\r\n", "a b | 1 2 |")]
    [InlineData("a,b\r\n1,2", "a b | 1 2 |")]
    [InlineData("a,b\n1,2\r3,4\n", "a b | 1 2 | 3 4 |")]
    [InlineData("x\ny", "x |")] // one value without a line end isn't told from no line at all
    [InlineData("x\n\ny\n", "x | _ | y |")]
    [InlineData(",", "_ _ |")]
    [InlineData("\"a,\r\nb\",c\n", "a,\r\nb c |")]
    [InlineData("\"x\"\"y\"\n", "x\"\"y |")]
    [InlineData("\"\"\"y\"\n", "\"y |")]
    [InlineData("\"\",1,\"2\"", "_ 1 2 |")]
    [InlineData("Zürich,고양\n", "Zürich 고양 |")]
    public void CutsValuesAndRows(string pText, string pExpected) => Assert.Equal(pExpected, Parse(Encoding.UTF8.GetBytes(pText)));

    /// <summary>
    /// The place counts rows and values from 1, not characters: text after the closing quote of the
    /// second value is column 2.
    /// </summary>
    [Theory]
    [InlineData("a,b\nab\"c\n", "CSVError: Illegal state [row:2, col:1]")]
    [InlineData("a,\"ab\"c\n", "CSVError: Illegal state [row:1, col:2]")]
    public void RefusesStrayQuotes(string pText, string pError) =>
        Assert.Equal(pError, Assert.Throws<FormatException>(() => Parse(Encoding.UTF8.GetBytes(pText))).Message);

    [Fact]
    public void RefusesBytesThatBeginNoCharacter() =>
        Assert.Equal("Invalid character [row:1, col:2]", Assert.Throws<FormatException>(() => Parse([(byte)'a', (byte)',', 0x80])).Message);

    static string Parse(byte[] pBytes)
    {
        var seen = new List<string>();
        // An empty value is written as _, or it would vanish among the blanks that join the words.
        var parser = new CsvSerializer.Parser
        {
            OnValueEnd = (value, _, _) => seen.Add(StringUtil.MakeString(value) is { Length: > 0 } text ? text : "_"),
            OnEntryEnd = _ => seen.Add("|"),
        };
        parser.Parse(pBytes, 0, pBytes.Length);
        return string.Join(' ', seen);
    }
}
