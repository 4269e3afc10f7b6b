/*
 * Checks how TableBuilder loads, remembers and names tables. The constructor replaces the static
 * table source with one that answers from mFiles and notes each request in mAsked, so a test can
 * tell a load from a repeated call. Dispose puts the packs back for the tests that follow. Builder
 * and source are shared by the process, hence the Tables collection.
 */
using static TeeSurge.LOAD_TABLE;

namespace TeeSurge.Tests;

[Collection("Tables")]
public sealed class TableBuilderTests : IDisposable
{
    readonly Dictionary<string, string> mFiles = [];
    readonly List<string> mAsked = [];

    public TableBuilderTests()
    {
        TableBuilder.InitTable();
        TableBuilder.aSource = new(name =>
        {
            mAsked.Add(name);
            return mFiles.GetValueOrDefault(name);
        });
    }

    public void Dispose()
    {
        TableBuilder.InitTable();
        TableBuilder.aSource = TableSource.Packs;
    }

    [Theory]
    [InlineData(TABLE_BALL, "GolfBallCSV", null, "GolfBallCSV: there is no such file (Parameter 'pData')")]
    [InlineData(TABLE_CLANBATTLE_MATCH, "ClanMatchCSV", null, "ClanMatchCSV: there is no such file (Parameter 'content')")]
    [InlineData(TABLE_CONFIG, "GameConfigTableCSV", "", "GameConfigTableCSV: the table is missing or empty")]
    [InlineData(TABLE_BALL, "GolfBallCSV", "Code,Grade\n1,2\n2,99999999999999999999\n", "GolfBallCSV: Integer Overflow at row 3, column 2 (Grade)")]
    [InlineData(TABLE_GOLF_LEAGUE, "LeagueSettingCSV", "Division,Color\n1,#FF8000\n2,FF8000\n", "LeagueSettingCSV: \"FF8000\" is no colour at row 3")]
    [InlineData(TABLE_CLANBATTLE_SCOREOPEN, "ClanMatchScoreCSV", "LeagueDivision,OpenCount\n1,1\n1,1\n", "ClanMatchScoreCSV: row 3 repeats the key 101")]
    public void ABadTableIsNamedAndTriedAgain(LOAD_TABLE pTable, string pName, string? pText, string pError)
    {
        // A null text leaves the file out, which is another failure than a file that is there but
        // empty.
        if (pText != null) mFiles[pName] = pText;
        Assert.Equal(pError, Assert.Throws<InvalidDataException>(() => TableBuilder.BuildGolfTable(pTable)).Message);
        // The second try must ask for the file again: a failed load may not count as done. Rows in
        // the messages count the header, so the second line of data is row 3.
        Assert.Throws<InvalidDataException>(() => TableBuilder.BuildGolfTable(pTable));
        Assert.Equal([pName, pName], mAsked);
    }

    [Fact]
    public void ATableIsLoadedOnceUntilTheNextStart()
    {
        // The columns are found by name, whatever their order, and the first row of a repeated
        // code is kept.
        mFiles["GolfBallCSV"] = "Grade,Code\n2,7\n3,7\n";
        TableBuilder.BuildGolfTable(TABLE_BALL);
        TableBuilder.BuildGolfTable(TABLE_BALL);
        Assert.Single(mAsked);
        var before = GolfBallSpecTable.get;
        Assert.Equal(2, before.GetSpec(7)!.aGrade);

        TableBuilder.InitTable();
        TableBuilder.BuildGolfTable(TABLE_BALL);
        Assert.NotSame(before, GolfBallSpecTable.get);
    }

    /// <summary>
    /// Offers the table files as assets under TestCSV/. Read takes the bytes from TableSource.Packs
    /// by the bare file name, and gives null for a path outside that folder or a table the packs
    /// don't have.
    /// </summary>
    sealed class TestFiles : IAssetSource
    {
        const string cFolder = "TestCSV/";
        public IEnumerable<string> Files => Directory.GetFiles(Path.Combine(TestTables.Assets, "tables")).Select(f => cFolder + Path.GetFileName(f));
        public byte[]? Read(string file) => file.StartsWith(cFolder, StringComparison.OrdinalIgnoreCase) && Path.GetFileNameWithoutExtension(file) is var name
            && TableSource.Packs.LoadBytes(name) is { } table ? table : null;
    }

    [Fact]
    public void ATryTakesItsTablesFromBesideThePictures()
    {
        TestFiles files = new();
        // The folder is set first, because TestFiles.Read relies on the packs.
        TableSource.aAssetFolder = TestTables.Assets;
        Assets.AddSource(files);
        try
        {
            TableBuilder.BuildTestGolfTable();
            Assert.Equal((true, true), (GolfGroundSpecTable.get.aSpecs.Count > 0, TableBuilder.GetStageLoadCompleted()));
            // The tables came from the added assets, so the source set in the constructor was not
            // asked.
            Assert.Empty(mAsked);
        }
        finally
        {
            // The build filled shared tables, so this also runs after a failure. TestTables.Load
            // comes last, once the source is the packs again.
            Assets.RemoveSource(files);
            TableBuilder.InitTable();
            TableBuilder.aSource = TableSource.Packs;
            TestTables.Load();
        }
    }

    [Fact]
    public void ScenesAskForTheirTables()
    {
        // Range takes a start and a count, so these are 10 to 20, 31 to 42 and 44 to 56. The
        // numbers left out up to 56 are just those of the stage list below, so no table is asked
        // for by both scenes or by neither.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, .. Enumerable.Range(10, 11), 22, 23, .. Enumerable.Range(31, 12), .. Enumerable.Range(44, 13)], TableBuilder.GetLoadingSceneTable().Select(t => (int)t));
        Assert.Equal([9, 21, 24, 25, 26, 27, 28, 29, 30, 43], TableBuilder.GetStageSceneTable().Select(t => (int)t));
        Assert.Equal([TABLE_FORBIDDEN], TableBuilder.GetForbiddenSceneTable());
        // Asking for the lists loads nothing.
        Assert.False(TableBuilder.GetStageLoadCompleted());
    }
}
