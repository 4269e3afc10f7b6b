using System.Globalization;
using Microsoft.Data.Sqlite;

namespace TeeSurge.Tests;

/// <summary>Two people at one machine, each in a window of his own.</summary>
[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class DuelWindowTests
{
    const int cTrees = 140;
    const float cFlight = 4, cSamePlace = 0.1f;

    [Fact]
    public async Task TwoWindowsMeetAndSeeEachOthersShots()
    {
        await using ServerFixture server = new();
        await server.InitializeAsync();
        // Whose turn it is has the button. The first one goes on to watch the second one's shot.
        var script = $"""
            wait Match 60
            wait 0.5
            {Ways.Search}
            wait UIToggleViewButton 60
            wait 0.5
            tap UIToggleViewButton
            wait 1.5
            drag 540,730 540,270 0.6
            {string.Join('\n', Enumerable.Range(0, cTrees).Select(i => $"wait 0.5\ntree {i}.txt"))}
            """;
        var runs = await Task.WhenAll(await WindowRun.Together(script, Window(), Window()));
        var rests = runs.Select(run => Rests(run.Good())).OrderByDescending(places => places.Count).ToArray();
        Assert.Equal([2, 1], rests.Select(places => places.Count));
        Assert.True(Vector3.Distance(rests[0][1], rests[1][0]) < cSamePlace, $"{rests[0][1]} isn't {rests[1][0]}");

        // The server has played the shots again, and ends them where the windows did.
        using SqliteConnection database = new($"Data Source={server.Database};Mode=ReadOnly;Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "SELECT group_concat(json_extract(doc, '$.invalid')) FROM room";
        Assert.Equal("0", command.ExecuteScalar()?.ToString());

        string[] Window() => ["--data", WindowRun.NewPlayer(), "--server", server.Address.ToString()];
    }

    /// <summary>Where the ball lay still after each flight that the window showed.</summary>
    static List<Vector3> Rests(WindowRun run)
    {
        var balls = Enumerable.Range(0, cTrees).Select(i => Ball(Path.Combine(run.Folder, $"{i}.txt"))).ToArray();
        List<Vector3> rests = [];
        var flies = false;
        for (var i = 1; i < balls.Length; i++)
        {
            if (balls[i].Y > balls[0].Y + cFlight) flies = true;
            if (!flies || balls[i] != balls[i - 1]) continue;
            rests.Add(balls[i]);
            flies = false;
        }
        return rests;
    }

    static Vector3 Ball(string tree)
    {
        var place = File.ReadLines(tree).First(l => l.Contains("  ViewGolfBall")).Split(' ', StringSplitOptions.RemoveEmptyEntries)[1];
        var numbers = Array.ConvertAll(place.Split(','), n => float.Parse(n, CultureInfo.InvariantCulture));
        return new(numbers[0], numbers[1], numbers[2]);
    }
}
