/*
 * Plays the days listed in LAB_DAYS and keeps a copy of the device's and the server's folders
 * after each. LAB_FROM names a kept day to go on from, so that the days before it need not be
 * played again.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Lab")]
public sealed class WeekLab
{
    const string cKept = "/tmp/clan-lab/kept";

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var folder in Directory.GetDirectories(from, "*", SearchOption.AllDirectories)) Directory.CreateDirectory(folder.Replace(from, to));
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories)) File.Copy(file, file.Replace(from, to), true);
    }

    [Fact]
    public async Task Days()
    {
        FirstWeekTests.Golfer golfer = new();
        var from = Environment.GetEnvironmentVariable("LAB_FROM");
        await golfer.InitializeAsync();
        if (from != null)
        {
            // The server must stand still while its folder is overwritten, and then starts on the
            // copied database.
            golfer.Server.End();
            Copy($"{cKept}/{from}/data", golfer.Data);
            Copy($"{cKept}/{from}/server", Path.GetDirectoryName(golfer.Server.Database)!);
            await golfer.Server.Start();
        }
        try
        {
            FirstWeekTests week = new(golfer);
            foreach (var day in Environment.GetEnvironmentVariable("LAB_DAYS")!.Split(','))
            {
                // The character after the number must not be a digit: for "1", Day10 has '0' there
                // and drops out, while Day1AGameAMatchAndABag has 'A'.
                var method = typeof(FirstWeekTests).GetMethods().Single(m => m.Name.StartsWith($"Day{day}", StringComparison.Ordinal) && !char.IsDigit(m.Name[3 + day.Length]));
                await (Task)method.Invoke(week, null)!;
                golfer.Server.End();
                Copy(golfer.Data, $"{cKept}/{day}/data");
                Copy(Path.GetDirectoryName(golfer.Server.Database)!, $"{cKept}/{day}/server");
            }
        }
        finally
        {
            await golfer.DisposeAsync();
        }
    }
}
