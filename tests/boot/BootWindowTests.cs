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

    /// <summary>The player stays the same one.</summary>
    static string NameIn(WindowRun run) => File.ReadLines(Path.Combine(run.Folder, "tree.txt")).First(l => l.TrimStart().StartsWith("Name "));
}
