/*
 * Starts the game as its own process in situations where it can't go on, and checks what it then
 * shows. The theory serves a maintenance file, or none, from a FileServer; the fact holds a file
 * in the player's folder open, as a running game would. Both use a script that waits for Close and
 * writes the node tree to tree.txt, which is then searched for the expected words.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class RefusedStartTests
{
    [Theory]
    [InlineData("OWN,0,OWN", 26, "English", "Back soon.", "25:5")]
    [InlineData("OWN,0,OWN", 26, "Korean", "곧 돌아옵니다.", "25:5")]
    [InlineData("1.2.0,0,1.1.0", 0, "English", "There is a newer version of the game", "Update")]
    [InlineData("0.9.0,0,0.9.0", 0, "Korean", "곧 돌아옵니다.", "종료")]
    [InlineData(null, 0, "English", "[SM:DownloadFailed]", "Restart")]
    public void AStartThatCantGoOnSaysWhy(string? versions, int hoursLeft, string language, string reason, string also)
    {
        using FileServer server = new();
        var now = DateTime.UtcNow;
        // The third line is a span of time in UTC, from an hour ago to hoursLeft ahead. With 26
        // hours some seconds have passed before the tree is written, so "25:5" fits a remaining
        // time from 25:59 down to 25:50.
        string[] lines = [versions?.Replace("OWN", Host.Version) ?? "", "1", $"{now.AddHours(-1):s},{now.AddHours(hoursLeft):s}", "0", "Back soon.", "곧 돌아옵니다.", .. Enumerable.Repeat("?", 14), "0", ""];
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
        // The list must match exactly, so one more file written by the second game fails the test.
        Assert.Equal(["device", "in-use", "preferences.json", "preferences.json.last"], Directory.GetFileSystemEntries(data).Select(Path.GetFileName).Order());
    }
}
