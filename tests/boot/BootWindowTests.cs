/*
 * Starts the game in a window by script and checks what it leaves behind: the pack files in its
 * data folder, and the tree of the screen that the script writes to tree.txt. Starts that share a
 * data folder belong to the same player, which is how a later start is compared with the first.
 */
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
            clear Match
            wait 0.5
            picture lobby.png
            expect Coins shown
            tree tree.txt
            """;
        var data = WindowRun.NewPlayer();
        string[] options = ["--data", data, "--port", "0"];
        var first = WindowRun.Script(script, options).Good();
        // The write times stand for downloads: a pack that was fetched and stored again would have
        // a new one. The comparison after the second start also fails if a file was added or
        // removed.
        var packs = Directory.GetFiles(Path.Combine(data, "packs")).ToDictionary(f => f, File.GetLastWriteTimeUtc);
        Assert.Contains(packs.Keys, f => Path.GetFileName(f).StartsWith("csv_csv."));
        var second = WindowRun.Script(script, options).Good();
        Assert.Equal(packs, Directory.GetFiles(Path.Combine(data, "packs")).ToDictionary(f => f, File.GetLastWriteTimeUtc));
        Assert.Equal(NameIn(first), NameIn(second));
    }

    /// <summary>Companies and universities set one; it can't reach the server on this machine.</summary>
    [Fact]
    public void AProxyIsNotAskedForTheOwnServer() =>
        WindowRun.ScriptWith(new() { ["http_proxy"] = "http://127.0.0.1:9", ["all_proxy"] = "http://127.0.0.1:9" }, "wait StartButton 60").Good();

    /// <summary>Whatever changes, the golfer of an earlier version is back with what he owns.</summary>
    [Fact]
    public void AnOldFolderOpens()
    {
        const string script = """
            wait GolfLoading 20
            clear Match
            wait 1
            tap Face
            wait 1
            tree tree.txt
            """;
        // The game writes into its data folder, so it gets a copy and the stored folder stays as
        // it is for other tests.
        var data = OldFolder.Copy();
        var run = WindowRun.Script(script, "--data", data, "--port", "0").Good();
        var tree = File.ReadAllText(Path.Combine(run.Folder, "tree.txt"));
        // The tree holds texts as they are shown, hence the comma in the number and the quotes
        // around each.
        Assert.All((string[])["Old friend", "22,856", "808"], text => Assert.Contains($"\"{text}\"", tree));
        Directory.Delete(data, true);
    }

    /// <summary>The player stays the same one.</summary>
    static string NameIn(WindowRun run) => File.ReadLines(Path.Combine(run.Folder, "tree.txt")).First(l => l.TrimStart().StartsWith("Name "));
}
