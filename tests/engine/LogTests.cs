/*
 * Checks that logging survives a console that can't be written to, and that the log file holds
 * what a quiet console leaves out. Both tests swap a console stream that the whole process shares,
 * so each puts it back in a finally block.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public class LogTests
{
    [Fact]
    public void ALogOnAFullDiskEndsNothing()
    {
        if (!File.Exists("/dev/full")) return;
        List<string> heard = [];
        void Listen(LogLevel level, string text) => heard.Add(text);
        var before = Console.Out;
        // A buffer size of 0 and AutoFlush make the write fail at once, inside WriteLine, and not
        // later when the stream is closed.
        using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0);
        var writer = new StreamWriter(full) { AutoFlush = true };
        Log.Written += Listen;
        Console.SetOut(writer);
        try
        {
            Assert.Throws<IOException>(() => Console.WriteLine("lost"));
            Log.Info("heard");
        }
        finally
        {
            Console.SetOut(before);
            Log.Written -= Listen;
        }
        Assert.Contains("heard", heard);
    }

    /// <summary>Whoever plays is told what he can do something about; everything is in the file.</summary>
    [Fact]
    public void AQuietConsoleNamesTheFileThatHasTheRest()
    {
        var folder = Directory.CreateTempSubdirectory("tee-surge-test-").FullName;
        string file = Path.Combine(folder, LogFile.cName), last = Path.Combine(folder, LogFile.cBefore);
        var before = Console.Error;
        using var console = new StringWriter();
        Console.SetError(console);
        try
        {
            Log.Open(folder, true);
            Log.Error("a joint is loose");
            Log.Tell("the disk is full");
            // Another game with the same folder leaves this one's file alone.
            Assert.Null(LogFile.Open(folder));
            Log.Close();
            // Only what went through Tell is shown; the error written before it is in the file
            // alone.
            Assert.Equal($"error: the disk is full\nMore in {file}\n", console.ToString().ReplaceLineEndings("\n"));
            // Drops what stands before the first space of each line, which differs from run to
            // run.
            Assert.Equal(["error: a joint is loose", "error: the disk is full"], File.ReadLines(file).Select(line => line[(line.IndexOf(' ') + 1)..]));
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

            // Opening again after Close moves the earlier log to the second name and begins a new
            // file.
            using var next = LogFile.Open(folder)!;
            Assert.Contains("the disk is full", File.ReadAllText(last));
            var line = new string('x', 1000);
            // Writes about twice the limit, so older lines have to go: the file must end between
            // half the limit and the limit, with the newest line kept.
            for (var i = 0; i < 2 * LogFile.cMost / line.Length; i++) next.Write(line);
            next.Write("the end");
            next.Dispose();
            Assert.InRange(new FileInfo(file).Length, LogFile.cMost / 2, LogFile.cMost);
            Assert.EndsWith("the end\n", File.ReadAllText(file));
        }
        finally
        {
            Log.Close();
            Console.SetError(before);
            Directory.Delete(folder, true);
        }
    }
}
