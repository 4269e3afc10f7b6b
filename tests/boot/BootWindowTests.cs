namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class BootWindowTests
{
    [Fact]
    public void AFirstAndALaterStartReachTheLobby()
    {
        const string script = """
            wait GolfLoading 20
            expect Percent shown
            wait GolfFront 60
            wait 0.5
            picture lobby.png
            expect Coins shown
            tree tree.txt
            """;
        var data = WindowRun.NewPlayer();
        string[] options = ["--data", data, "--port", TeeSurge.Server.LocalServer.FreePort().ToString()];
        var first = WindowRun.Script(script, options).Good();
        var packs = Directory.GetFiles(Path.Combine(data, "packs")).ToDictionary(f => f, File.GetLastWriteTimeUtc);
        Assert.Contains(packs.Keys, f => Path.GetFileName(f).StartsWith("csv_csv."));
        var second = WindowRun.Script(script, options).Good();
        Assert.Equal(packs, Directory.GetFiles(Path.Combine(data, "packs")).ToDictionary(f => f, File.GetLastWriteTimeUtc));
        Assert.Equal(NameIn(first), NameIn(second));
    }

    [Fact]
    public void ANewPlayerComesToTheFirstTee() =>
        Assert.Contains(" From: ELoading To: EStage", WindowRun.Script("wait 25", "--port", TeeSurge.Server.LocalServer.FreePort().ToString()).Good().Output, StringComparison.OrdinalIgnoreCase);

    [Fact]
    public void AnInterruptedMatchGoesOnAfterANewStart()
    {
        var data = WindowRun.NewPlayer();
        string[] options = ["--data", data, "--port", TeeSurge.Server.LocalServer.FreePort().ToString()];
        Assert.Contains(" From: EFront To: EStage", WindowRun.Script("wait Match 60\nwait 0.5\ntap Match\nwait 30", options).Good().Output, StringComparison.OrdinalIgnoreCase);
        Assert.Contains(" From: ELoading To: EStage", WindowRun.Script("wait 25", options).Good().Output, StringComparison.OrdinalIgnoreCase);
    }

    [Theory]
    [InlineData("1.0.0,0,1.0.0", 26, "English", "Back soon.", "25:5")]
    [InlineData("1.0.0,0,1.0.0", 26, "Korean", "곧 돌아옵니다.", "25:5")]
    [InlineData("1.2.0,0,1.1.0", 0, "English", "There is a newer version of the game", "Update")]
    [InlineData("0.9.0,0,0.9.0", 0, "Korean", "곧 돌아옵니다.", "종료")]
    [InlineData(null, 0, "English", "[SM:DownloadFailed]", "Restart")]
    public void AStartThatCantGoOnSaysWhy(string? versions, int hoursLeft, string language, string reason, string also)
    {
        using FileServer server = new();
        var now = DateTime.UtcNow;
        string[] lines = [versions ?? "", "1", $"{now.AddHours(-1):s},{now.AddHours(hoursLeft):s}", "0", "Back soon.", "곧 돌아옵니다.", .. Enumerable.Repeat("?", 14), "0", ""];
        if (hoursLeft == 0) lines[2] = "2020-01-01T00:00:00,2020-01-01T00:00:01";
        if (versions != null) server.Files["cdn/maintenance.txt"] = System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines));
        var data = WindowRun.NewPlayer();
        File.WriteAllText(Path.Combine(data, "preferences.json"), $$"""{"KvTutorialType":"7","LocalizingLanguage":"{{language}}"}""");
        var run = WindowRun.Script("wait Close 30\nwait 1\ntree tree.txt", "--data", data, "--server", server.Address).Good();
        var tree = File.ReadAllText(Path.Combine(run.Folder, "tree.txt"));
        Assert.Contains(reason, tree);
        Assert.Contains(also, tree);
    }

    [Fact]
    public void ASecondGameLeavesThePlayersFolderAlone()
    {
        var data = WindowRun.NewPlayer();
        using (new FileStream(Path.Combine(data, "in-use"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
            Assert.Contains("already open", File.ReadAllText(Path.Combine(WindowRun.Script("wait Close 30\nwait 1\ntree tree.txt", "--data", data).Good().Folder, "tree.txt")));
        Assert.Equal(["device", "in-use", "preferences.json"], Directory.GetFileSystemEntries(data).Select(Path.GetFileName).Order());
    }

    /// <summary>The player stays the same one.</summary>
    static string NameIn(WindowRun run) => File.ReadLines(Path.Combine(run.Folder, "tree.txt")).First(l => l.TrimStart().StartsWith("Name "));
}
