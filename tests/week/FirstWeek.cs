using System.Globalization;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>
/// A golfer's first week, through the real screens and against the real server. Each day begins with the golfer as the day before left him,
/// so that all can be played at once, and most go on into the next morning without a new start.
/// The pictures are left in out/tests/week, beside what can begin the next day: golfers/DAY.zip.
/// </summary>
[Trait("Category", "Window"), Trait("Category", "Slow")]
public abstract class FirstWeek(int day) : IAsyncLifetime
{
    protected const int cDriver = 1101, cCalmBall = 2002;

    static readonly string sPictures = Path.Combine(Repository.Top, "out", "tests", "week");

    protected ServerFixture Server { get; } = new() { Settings = At(day) };
    protected string Data { get; } = Directory.CreateTempSubdirectory("first-week-").FullName;

    static string Folder([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;

    /// <summary>Half an hour after midnight. Nobody is hurried.</summary>
    static string At(int day) => string.Create(CultureInfo.InvariantCulture,
        $$"""{"ClockShift":{{ServerFixture.HoursTo(ServerFixture.Monday.AddDays(day - 1).AddHours(0.5))}},"PairAfter":600,"TurnTime":600}""");

    public async Task InitializeAsync()
    {
        if (day > 1)
        {
            ZipFile.ExtractToDirectory(Path.Combine(Folder(), "golfers", $"{day}.zip"), Data);
            File.Move(Path.Combine(Data, "server.db"), Server.Database);
        }
        await Server.InitializeAsync();
    }

    public async Task DisposeAsync()
    {
        Server.End();
        Directory.CreateDirectory(sPictures);
        var left = Path.Combine(sPictures, $"{day}.zip");
        File.Delete(left);
        using (var zip = ZipFile.Open(left, ZipArchiveMode.Create))
            foreach (var file in (string[])[Server.Database, .. new[] { "device", "platform.json", "preferences.json" }.Select(name => Path.Combine(Data, name))])
                if (File.Exists(file)) zip.CreateEntryFromFile(file, Path.GetFileName(file));
        await Server.DisposeAsync();
        Directory.Delete(Data, true);
    }

    /// <summary>Opens the game, does what the script says, and closes it. Another device knows the same accounts.</summary>
    /// <remarks>Where a script says {night} the game stays open until the next morning.</remarks>
    protected async Task<WindowRun> Visit(string script, string? device = null)
    {
        string Read(string name) => File.ReadAllText(Path.Combine(Folder(), name));
        var evening = Path.Combine(Data, "evening.txt");
        var lines = Read(script).Replace("{monday}", Read("1.txt")).Replace("{night}", Read("night.txt")).Replace("{data}", Data);
        string[] options = ["--data", device ?? Data, "--server", Server.Address.ToString()];
        var playing = Task.Run(() => device == null ? WindowRun.Script(lines, options) : WindowRun.Beside(new() { ["TEESURGE_PLATFORM_FILE"] = Path.Combine(Data, "platform.json") }, lines, options));
        while (!playing.IsCompleted && !File.Exists(evening)) await Task.WhenAny(playing, Task.Delay(20));
        if (!playing.IsCompleted) await Server.Live(TimeSpan.FromHours(23.6).TotalSeconds);
        var run = await playing;
        Directory.CreateDirectory(sPictures);
        foreach (var file in Directory.GetFiles(run.Folder, "*.png")) File.Copy(file, Path.Combine(sPictures, Path.GetFileName(file)), true);
        File.WriteAllText(Path.Combine(sPictures, $"{day}.log"), run.Output);
        return run.Good();
    }

    /// <summary>The same golfer over the wire.</summary>
    protected async Task<ServerClient> Login()
    {
        using var kept = JsonDocument.Parse(File.ReadAllText(Path.Combine(Data, "preferences.json")));
        string Kept(string key) => kept.RootElement.GetProperty(key).ToString();
        return await Server.Login(Kept("guest_membership"), Kept("login_secret_" + Kept("guest_membership")));
    }

    /// <summary>What the server keeps of a golfer.</summary>
    protected object? Stored(string sql)
    {
        using SqliteConnection database = new($"Data Source={Server.Database};Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    /// <summary>Somebody looks for a match, and gives it up after so many turns.</summary>
    protected async Task Meet(string rival, int tour, int turns)
    {
        using var client = await Server.Login(rival);
        ScriptedGolfer other = new(client, 9);
        for (var found = false; !found;)
        {
            try
            {
                await other.Match(tour);
                found = true;
            }
            catch (OperationCanceledException)
            {
                // The window isn't there yet.
            }
        }
        await other.Enter();
        await other.Turns(turns);
        await other.Say(new SocketRequestGiveup());
        await client.Lobby!.Next<SocketResponseMatchResult>();
    }

    /// <summary>Matches that nobody needs to watch.</summary>
    protected static async Task Win(ServerClient winner, ServerClient loser, int count, int tour = 1)
    {
        for (var i = 0; i < count; i++)
        {
            ScriptedGolfer one = new(winner, 9), two = new(loser, 9);
            await Task.WhenAll(one.Match(tour), two.Match(tour));
            await Task.WhenAll(one.Enter(), two.Enter());
            await two.Turns(1);
            await two.Say(new SocketRequestGiveup());
            await Task.WhenAll(winner.Lobby!.Next<SocketResponseMatchResult>(), loser.Lobby!.Next<SocketResponseMatchResult>());
            one.Leave();
            two.Leave();
        }
    }

    /// <summary>What the bar showed at the end is what the server has.</summary>
    protected static void SamePurse(WindowRun run, ServerClient me)
    {
        var tree = File.ReadAllText(Path.Combine(run.Folder, "end.txt"));
        string Shown(string what) => Regex.Match(tree, $@"\n +{what}  .*NewUIButton\n.*\n +Value .*""([\d,]+)""").Groups[1].Value;
        var info = me.Data!.aUserInfo;
        Assert.Equal((info.aCoins!.aTotal.ToString("N0", CultureInfo.InvariantCulture), info.aGems!.aTotal.ToString("N0", CultureInfo.InvariantCulture)), (Shown("Coins"), Shown("Gems")));
    }
}
