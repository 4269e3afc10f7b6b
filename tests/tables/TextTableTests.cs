/*
 * Pins down how table text becomes values, from splitting lines to typed cells and the game's
 * configuration. Document.Load and CSVReader.SplitCsvLine are tried alone, typed cells mostly
 * through a CSVTable of one row, and GameConfig with its text reader replaced. GameConfig is a
 * singleton, so what a test loads into it stays until Dispose.
 */
using TeeSurge.Csv;

namespace TeeSurge.Tests;

[Collection("Tables")]
public sealed class TextTableTests : IDisposable
{
    // Others find the shipped configuration again.
    public void Dispose() => TableBuilder.InitTable();

    /// <summary>
    /// Rows are joined by | and cells by a semicolon. A final line end leaves an empty last row,
    /// \r\r\n counts as two ends, and text after a closing quote still belongs to the cell.
    /// </summary>
    [Theory]
    [InlineData("a,b\n1,2\n", "a;b|1;2|")]
    [InlineData("a,b\r\n1,2", "a;b|1;2")]
    [InlineData("a\r\r\nb", "a||b")]
    [InlineData("\"x,\ny\",\"a\"\"b\"c", "x,\ny;a\"bc")]
    [InlineData("", "")]
    public void Documents(string pText, string pExpected) =>
        Assert.Equal(pExpected, string.Join('|', Document.Load(pText).Rows.Select(r => string.Join(';', r.Cells.Select(c => c.Text)))));

    /// <summary>
    /// An empty cell after the last comma is dropped, while a trailing \r adds one. An empty quoted
    /// cell after a comma comes out as its two quotes.
    /// </summary>
    [Theory]
    [InlineData("a,b\r", "a;b;")]
    [InlineData("a,", "a")]
    [InlineData(",,a", ";;a")]
    [InlineData("\"1,5\",b", "1,5;b")]
    [InlineData("\"a\"\"b\",\"\"", "a\"\"b;\"\"")]
    [InlineData("\"a\"\"", "a;\"")]
    [InlineData("", "")]
    public void Lines(string pLine, string pExpected) => Assert.Equal(pExpected, string.Join(';', CSVReader.SplitCsvLine(pLine)));

    static CSVTable Load(string pCell)
    {
        var table = new CSVTable();
        table.Load($"Name,Value0\r\nA1,{pCell}\r\n", "Name");
        return table;
    }

    /// <summary>
    /// The cell is scaled by 1000 before it is rounded: 0.0035 gives 3.5, then 4. 1e30 doesn't fit
    /// an int and becomes int.MinValue; neither it nor a word throws.
    /// </summary>
    [Theory]
    [InlineData("0.0025", 2)] // halves go to the even neighbour
    [InlineData("0.0035", 4)]
    [InlineData("-0.0025", -2)]
    [InlineData("1e30", int.MinValue)]
    [InlineData("word", 0)]
    public void Thousandths(string pCell, int pExpected) => Assert.Equal(pExpected, Load(pCell).GetMilliIntValue("A1", "Value0"));

    [Fact]
    public void CellsThatCantBeReadAreReplaced()
    {
        // The comma is no decimal point here but is dropped, so 1,5 is fifteen.
        Assert.Equal(15, Load("\"1,5\"").GetFloatValue("A1", "Value0"));
        Assert.Equal("", Load("\"\"").GetStringValue("A1", "Value0"));
        Assert.Equal(7, Load("\"\"").TryGetIntValue("A1", "Value0", 7));
        Assert.Equal(7, Load("1.5").TryGetIntValue("A1", "Value0", 7));
        Assert.Equal(7, Load("1").TryGetIntValue("B1", "Value0", 7));
        Assert.Throws<ArgumentException>(() => new CSVTable().Load("Name,Value0\r\nA1,1\r\nA1,2\r\n", "Name"));
    }

    [Fact]
    public void PlacesAndColours()
    {
        Assert.Equal(new CoordXZ(1, 5), Load("\"1,5\"").GetRow("A1")!.GetCoordValue("Value0"));
        // Each part is scaled by 1000 and cut toward zero: -0.0019 gives -1.9, then -1, where
        // GetMilliIntValue would round to -2.
        Assert.Equal(new CoordXZ(-1, 500), Load("\"-0.0019,.5\"").GetRow("A1")!.GetCoordValue("Value0", new(1000, 0, 1000)));
        Assert.Equal(new Color(1, 128 / 255f, 0, 1), Load("255^128^0").GetColorValue("A1", "Value0"));
        Assert.Equal(Color.White, Load("255^128").GetColorValue("A1", "Value0"));
        var table = Load("1|2");
        Assert.Equal(["1", "2"], table.GetStringSplitValue(table.GetRow("A1")!, "Value0")!);
    }

    static GameConfig LoadConfig(string pRows)
    {
        var config = GameConfig.CreateSingleton();
        config.aFuncLoadCSVText = _ => "Name,Value0,Value1\r\n" + pRows;
        config.Load();
        return config;
    }

    [Fact]
    public void ConfigurationReadsEachKindOfValue()
    {
        // The list 24|12||x|3 ends at its empty part, so even the 3 is left out. MaxBoundCount
        // pairs Value0 with Value1 by position. The row name HookMaximulRateMilli must keep this
        // spelling, though the field's differs.
        var config = LoadConfig("BallFPS,60,\r\nPassEndTimePush,24|12||x|3,\r\nMaxBoundCount,200000|100000,3|2\r\nHookMaximulRateMilli,5,\r\nRollLimit,On,\r\nJumpHeightScale,1.2345,\r\nImpactPerSpeed,0.5,\r\n");
        Assert.Equal((60, 5, "on", 1234, 0.5f), (config.aBallFPS, config.aHookMaximumRateMilli, config.aRollLimit, config.aJumpHeightScale, config.aImpactPerSpeed));
        Assert.Equal([24, 12], config.aPassEndTimePush);
        Assert.Equal([new(200000, 3), new(100000, 2)], config.aMaxBoundCount!);
        Assert.Null(config.aTrainingPushTime);
        // The 60 loaded above doesn't carry over: LoadConfig starts from CreateSingleton, and an
        // absent row leaves 0.
        Assert.Equal(0, LoadConfig("GolferCount,2,\r\n").aBallFPS);
    }

    [Fact]
    public void AMissingConfigurationFails()
    {
        var config = GameConfig.CreateSingleton();
        config.aFuncLoadCSVText = _ => null;
        Assert.Throws<InvalidDataException>(config.Load);
    }
}
