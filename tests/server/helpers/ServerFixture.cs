using System.Text.Json.Nodes;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>A server with an empty folder of its own. It can be killed and started again on what it left behind.</summary>
public sealed class ServerFixture : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("server-test").FullName;
    ServerCopy? server;

    public Uri Address => server!.Address;
    public string Database => Path.Combine(folder, "server.db");
    /// <summary>Players to begin with.</summary>
    public string? From { get; init; }
    /// <summary>What "server.json" says. Two who look for each other never meet a house golfer, however late one of them comes.</summary>
    public string Settings { get; init; } = """{"PairAfter":600}""";

    /// <summary>By which name golfers come, if not by its own.</summary>
    public Uri? Public { get; init; }

    /// <summary>House golfers play what is worth watching.</summary>
    public bool Exhibits { get; init; }

    /// <summary>
    /// On this day in summer all events begin anew. Servers of tests live in its week, which knows no promotion, holiday or turn of the year
    /// but what a test goes to look for: no run depends on its own day.
    /// </summary>
    public static DateTime Monday { get; } = new EventCalendar().Start(84, 55);

    /// <summary>To the noon of a day without promotions for tours and championships.</summary>
    public static double HoursToThursday { get; } = HoursTo(Monday.AddDays(3.5));

    public static double HoursTo(DateTime time) => (time - DateTime.UtcNow).TotalHours;

    public Task InitializeAsync()
    {
        if (From != null) File.Copy(From, Database);
        return Start();
    }

    public async Task Start(string? settings = null)
    {
        var file = JsonNode.Parse(settings ?? Settings)!.AsObject();
        file[nameof(ServerSettings.Exhibits)] = Exhibits;
        file.TryAdd(nameof(ServerSettings.ClockShift), HoursToThursday);
        await File.WriteAllTextAsync(Path.Combine(folder, "server.json"), file.ToJsonString());
        End();
        server = new(new() { DataFolder = folder, Port = 0, Public = Public, Developer = true, FollowsGames = true });
        await server.Ready();
    }

    /// <summary>As when the game closes.</summary>
    public void End()
    {
        server?.Dispose();
        server = null;
    }

    public void Kill() => server!.Kill();

    /// <summary>Time passes for the server and all games on it, as fast as it can do what is due.</summary>
    /// <param name="game">Passes for this one alone, and then stands still until nobody has heard of it for some seconds.</param>
    public async Task Live(double seconds, string? game = null)
    {
        using System.Net.Http.HttpClient http = new() { Timeout = TimeSpan.FromMinutes(10) }; // a whole day of the server's has thousands of moments
        using var reply = await http.PostAsync(new Uri(Address, $"clock/{seconds.ToString(System.Globalization.CultureInfo.InvariantCulture)}/{game}"), null);
        reply.EnsureSuccessStatusCode();
    }

    /// <summary>Time passes until somebody has done his part. Give him long turns: he takes real time.</summary>
    public async Task<T> Live<T>(Task<T> work)
    {
        while (!work.IsCompleted) await Live(0.5);
        return await work;
    }

    public Task<ServerClient> Login(string id, string secret = "") => new ServerClient(Address).Login(id, secret);

    public Task DisposeAsync()
    {
        End();
        Directory.Delete(folder, true);
        return Task.CompletedTask;
    }
}
