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
}
