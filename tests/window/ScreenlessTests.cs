/*
 * Runs the game in an unseen window and meanwhile gathers the names of its threads from /proc, to
 * show that none of them belongs to the software renderer's pool.
 */
namespace TeeSurge.Tests;

/// <summary>How the game runs where nobody looks.</summary>
[Trait("Category", "Window")]
public sealed class ScreenlessTests
{
    /// <summary>Threads of the software renderer now and then write to memory that it has freed.</summary>
    [Fact]
    public async Task NoOtherThreadDrawsAnUnseenWindow()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("WATCH_TESTS") != null) return;
        var mark = Guid.NewGuid().ToString();
        var run = Task.Run(() => WindowRun.ScriptWith(new() { ["MARK"] = mark }, "wait 1\npicture seen.png\nwait 60", "--layout", "popup/FreeGoldPopup"));
        HashSet<string> threads = [];
        while (!run.IsCompleted)
        {
            // Child processes inherit the mark, so the game is found even though a script launches
            // it.
            foreach (var process in Directory.EnumerateDirectories("/proc").Where(folder => Read(folder + "/environ").Contains(mark)))
                foreach (var thread in Threads(process)) threads.Add(Read(thread + "/comm").Trim());
            await Task.Delay(20);
        }
        (await run).Good();
        // Shows that the watch did reach the game; without it, an empty set would pass the next
        // check.
        Assert.Contains(".NET Finalizer", threads);
        Assert.DoesNotContain(threads, name => name.StartsWith("llvmpipe"));
    }

    static string[] Threads(string process)
    {
        try
        {
            return Directory.GetDirectories(process + "/task");
        }
        catch (IOException)
        {
            return []; // it has ended
        }
    }

    static string Read(string file)
    {
        try
        {
            return File.ReadAllText(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The process has ended or belongs to another user; empty text holds no mark, so it is
            // passed over.
            return "";
        }
    }
}
