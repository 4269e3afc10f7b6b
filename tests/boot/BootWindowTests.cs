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
            wait Match 60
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

    /// <summary>The player stays the same one.</summary>
    static string NameIn(WindowRun run) => File.ReadLines(Path.Combine(run.Folder, "tree.txt")).First(l => l.TrimStart().StartsWith("Name "));
}
