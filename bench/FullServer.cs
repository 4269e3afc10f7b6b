/*
 * Fills a temporary data folder with golfers and matches through one World, closes it, and puts
 * its questions to a second World that starts from the same folder. Many and Play do the filling,
 * Ask times one request, and Tell turns many such times into a line of text. The work on a world
 * runs inside world.Do and the caller waits for it, so the jobs follow one another.
 */
using System.Diagnostics;
using TeeSurge.Server;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>A server after a month of many golfers. Wanted: of its one thread the opening of a lobby takes less than 20 ms, the world ranking less than 50 ms.</summary>
public static class FullServer
{
    const int Golfers = 4000, Matches = 25_000, AtOnce = 500, Turns = 6, Tried = 300, Courses = 4, Holes = 5;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("server-bench-").FullName;
        ServerSettings settings = new() { DataFolder = folder, ContentFolder = TestTables.Content, Exhibits = false };
        using (World world = new(settings))
        {
            TestTables.Load();
            Random chance = new(1);
            Many(world, Golfers, i => Open(world, i).Accum.aTotalTrophies = chance.Next(4000));
            Many(world, Matches, _ => Play(world, chance));
        }
        using (World world = new(settings))
        {
            // Two requests make up the opening of a lobby. The login is asked first, and the sum
            // of both times counts.
            Tell("the lobby", i => Ask(world, Name(i), new HttpPacketLobbyLogin { vId = Name(i), vVersion = LocalServer.Protocol }) + Ask(world, Name(i), new HttpPacketLobbyInfo { vWantLobbyLogin = 1 }));
            Tell("the world ranking", i => Ask(world, Name(i), new HttpPacketGlobalRank()));
        }
        Directory.Delete(folder, true);
    }

    static string Name(int golfer) => $"golfer {golfer}";
    static Player Open(World world, int golfer) => world.Area<Account>().Open(Name(golfer), "");

    static void Many(World world, int count, Action<int> action)
    {
        // Up to 500 actions share a job, so 25,000 matches make 50 jobs. GetResult waits for each
        // and throws here what failed inside.
        foreach (var some in Enumerable.Range(0, count).Chunk(AtOnce)) world.Do(() => Array.ForEach(some, action)).GetAwaiter().GetResult();
    }

    static void Play(World world, Random chance)
    {
        const long first = 1_000_001;
        var (one, two, strokes) = (chance.Next(Golfers), chance.Next(Golfers), chance.Next(2, 7));
        MatchInfo match = new()
        {
            aChannel = 1 + chance.Next(Courses), aCourse = 11, aHole = 1 + chance.Next(Holes), aMatchUsers = [HouseGolfer.User(new(first + one, Name(one), "", 1, 1), 1), HouseGolfer.User(new(first + two, Name(two), "", 1, 1), 1)],
        };
        var recorder = world.Area<Recorder>();
        // In about half of the rooms the second golfer gets a negative Gsn, from -1 for golfer 0
        // down, which can't meet a number counted from first.
        RoomState room = new()
        {
            Index = recorder.NextIndex(), Match = match, Turns = [.. Enumerable.Range(0, Turns).Select(_ => new MatchReplay())],
            Golfers = [new() { Gsn = first + one, Holed = true, Score = strokes, Shots = [.. Enumerable.Range(0, strokes).Select(_ => new ShotLog())] }, new() { Gsn = chance.Next(2) == 0 ? first + two : -1 - two, Score = strokes }],
        };
        recorder.Store(room, 0, [new() { aIsWin = true }, new()]);
    }

    /// <summary>Milliseconds that the answer takes of the server's thread.</summary>
    static double Ask(World world, string golfer, HttpPacket packet)
    {
        var time = 0.0;
        world.Do(() =>
        {
            // The clock starts inside the job, so time spent waiting for a turn isn't counted, but
            // writing the answer as text is.
            var began = Stopwatch.GetTimestamp();
            var me = world.Area<Account>().Open(golfer, "");
            world.Handlers.Find(packet.GetType())!(me, packet);
            _ = Json.Text(Wire.Members(packet));
            time = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }).GetAwaiter().GetResult();
        return time;
    }

    static void Tell(string what, Func<int, double> ask)
    {
        var first = ask(0);
        // 4000 / 301 is 13, so golfers 13, 26 and so on to 3900 ask, each a different one. Of the
        // 300 sorted times, place 150 is the middle and places 297 to 299 are the slowest
        // hundredth.
        double[] times = [.. Enumerable.Range(1, Tried).Select(i => ask(i * (Golfers / (Tried + 1)))).Order()];
        Console.WriteLine($"{what} with {Matches} matches of {Golfers} golfers: first {first:0.0} ms, then half under {times[Tried / 2]:0.0} ms, the slowest hundredth from {times[Tried * 99 / 100]:0.0} ms on");
    }
}
