/*
 * Runs the table step of the content build on small tables in a temporary folder, then checks the
 * files it puts out and the errors it gathers. Build writes one source and runs the step, and
 * Built reads a result back, so Built needs a Build before it. Mistakes inside a table come back
 * as a list, whereas a missing table makes TableStep.Complete throw.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public sealed class TableStepTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no case finds the sources or results of
    /// another.
    /// </summary>
    readonly string mFolder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(mFolder, true);

    IEnumerable<string> Build(string pFile, string pText)
    {
        var file = Path.Combine(mFolder, "assets", pFile);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, pText);
        var build = new ContentBuild(new(Path.Combine(mFolder, "assets"), Path.Combine(mFolder, "out")), [new("tables", TableStep.Jobs)]);
        build.Run();
        // Without the temporary folder an error starts with /assets/, and sorting makes the order
        // in which mistakes were found irrelevant.
        return build.Errors.Select(e => e.ToString().Replace(mFolder, "")).Order();
    }

    string Built(string pFile) => File.ReadAllText(Path.Combine(mFolder, "out", pFile));

    [Fact]
    public void WritesOneFormForAllReaders()
    {
        // The byte order mark goes, \n and lone \r become \r\n, the empty line between the two \r
        // vanishes, and quotes stay only where a comma needs them.
        Assert.Empty(Build("tables/BoxSettingTableCSV.csv", "\uFEFFKey,value,_remark\n\"a\",\"\",why\r\rb,-2,\"x,y\""));
        Assert.Equal("Key,value,_remark\r\na,,why\r\nb,-2,\"x,y\"\r\n", Built("packs/csv/csv/BoxSettingTableCSV.csv"));
        Assert.Empty(Build("texts/localizingtable_english.csv", "Key,ENG\nA,One\\nTwo"));
        Assert.Equal("Key,ENG\r\nA,One\\nTwo\r\n", Built("packs/localizing/english/localizingtable_english.csv"));
    }

    [Fact]
    public void TextsNameFiguresOfTheRules()
    {
        Assert.Empty(Build("texts/localizingtable_english.csv", "Key,ENG\nA,\"{ClanRules.cHoles} holes, {0} left\""));
        Assert.Equal($"Key,ENG\r\nA,\"{ClanRules.cHoles} holes, {{0}} left\"\r\n", Built("packs/localizing/english/localizingtable_english.csv"));
        Assert.Equal(["/assets/texts/localizingtable_english.csv(2): error : there is no figure {ClanRules.cHole}"], Build("texts/localizingtable_english.csv", "Key,ENG\nA,{ClanRules.cHole}"));
    }

    [Fact]
    public void AMissingTableIsNamed()
    {
        Assert.Empty(TableStep.Complete(new(TestTables.Assets, "")));
        // An empty file is enough for Complete to count this table as present; the errors that
        // Build returns aren't looked at.
        Build("tables/GolfTourCSV.csv", "");
        var error = Assert.Throws<SourceError>(() => TableStep.Complete(new(Path.Combine(mFolder, "assets"), "")));
        Assert.Contains(" GolfMapCSV,", error.Message);
        Assert.DoesNotContain("GolfTourCSV", error.Message);
    }

    [Fact]
    public void EventsKeepTheirQuotes()
    {
        const string columns = "event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content\n";
        Assert.Empty(Build("tables/server/event.csv", columns + "1,1,8,1,,,,,\"{\"\"asset_id\"\":1}\"\n"));
        Assert.EndsWith(",\"{\"\"asset_id\"\":1}\"\r\n", Built("server/event.csv"));
    }

    [Theory]
    [InlineData("Key,Value\na,1\n", "(1): error : column \"value\" is missing", "(1): error : unknown column \"Value\"")]
    [InlineData("Key,value\na,1.5\nb,\"2\n", "(2): error : \"1.5\" is no number for column \"value\"", "(3): error : a quote without its end, or text beside one")]
    [InlineData("Key,value\na\n", "(2): error : 1 cells under 2 headers")]
    [InlineData("Key,value\n\"a\"\"b\",1\n", "(2): error : a quote in column \"Key\"")]
    [InlineData("", "(1): error : no header")]
    public void NamesFileAndLineOfEveryMistake(string pText, params string[] pErrors) =>
        Assert.Equal(pErrors.Select(e => "/assets/tables/BoxSettingTableCSV.csv" + e), Build("tables/BoxSettingTableCSV.csv", pText));
}
