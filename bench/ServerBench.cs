/*
 * Measures the server's side in two independent parts. Login needs no server: it builds a very
 * full account in memory and times how long its reply takes from text to session. Run then starts
 * a server on a temporary folder, where Load logs in 200 clients, has them send requests at a
 * steady rate, and lets the same clients play matches.
 */
using System.Diagnostics;
using TeeSurge.Server;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>
/// The local server. Wanted: the login reply of a player who has everything is in the session in under 5 ms;
/// 2000 requests a second from 200 players, the slowest hundredth under 50 ms; 100 matches side by side.
/// </summary>
public static class ServerBench
{
    const int Players = 200, PerSecond = 2000, Seconds = 5, Matches = 100;

    public static void Run()
    {
        Login();
        var folder = Directory.CreateTempSubdirectory("server-bench-").FullName;
        // Port 0 leaves the choice of a free port to the system, so the address is asked of the
        // server once it is ready. The block ends the server before its folder is deleted.
        using (ServerCopy server = new(new() { DataFolder = folder, Port = 0 }))
        {
            server.Ready().GetAwaiter().GetResult();
            Load(server.Address).GetAwaiter().GetResult();
        }
        Directory.Delete(folder, true);
    }

    static void Login()
    {
        LoginServerData everything = new() { aItemSelect = null!, aUserInfo = new() { aGSN = 1_000_001, aNickname = "Everything", aCoins = new(), aGems = new() } };
        // This makes 80 clubs whose code holds type and tour: type 3 of tour 4 is 1304.
        for (var type = 1; type <= 8; type++)
            for (var tour = 0; tour <= 9; tour++) everything.aGolfClubDic.aClubDic[1000 + type * 100 + tour] = new(1000 + type * 100 + tour, 10, 3);
        for (var ball = 2001; ball < 2040; ball++) everything.aGolfBallDic.aBallDic[ball] = new(ball) { aCount = 99 };
        for (short bag = 1; bag <= 5; bag++) everything.aGolfBagDic.aBagDic[bag] = new() { aBagId = bag, aClubs = Codes(), aRentalClubs = Codes() };
        for (var i = 0; i < 100; i++) everything.aMailList.Add(new() { aIdx = i, aTitle = "Title", aMessage = "Message", aRewardData = new(REWARD_TYPE.COIN, 0, 100) });
        everything.aLeague.aCurrentSeasonRank = [.. Enumerable.Range(1, 20).Select(i => new RankerProfile { aGSN = i, aNickname = "Ranker" })];
        HttpPacketLobbyLogin reply = new() { vRegion = "local", vLoginServerData = everything };
        // The text is made once and outside the clock, so only reading it and filling the session
        // are timed.
        var text = Json.Text(Wire.Members(reply));
        List<double> times = [];
        for (var i = 0; i < 200; i++)
        {
            var began = Stopwatch.GetTimestamp();
            HttpPacketLobbyLogin read = new();
            read.Parse((JsonObj)Json.Parse(text)!);
            GameUserData.main.SetServerData(read.vLoginServerData!);
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        // The first 50 rounds still carry compiling and other first-time work. They must go before
        // the sorting, while the list is in order of time; 150 remain.
        times.RemoveRange(0, 50);
        times.Sort();
        Console.WriteLine($"login reply of {text.Length / 1024} KB in the session after {times[times.Count / 2]:0.00} ms, at worst {times[^1]:0.00} ms");

        static Dictionary<int, int> Codes() => Enumerable.Range(1, 8).ToDictionary(type => type, type => 1000 + type * 100);
    }

    static async Task Load(Uri address)
    {
        var clients = await Task.WhenAll(Enumerable.Range(0, Players).Select(i => new ServerClient(address).Login($"bench-{i}")));
        // One second of requests whose times are thrown away, to warm up both sides.
        await Requests(clients, 1);
        var (times, took) = await Requests(clients, Seconds);
        times.Sort();
        // With 10,000 times the index is 9900, where the slowest hundred begin.
        Console.WriteLine($"{times.Count / took:0} requests a second from {Players} players: half under {times[times.Count / 2]:0.0} ms, the slowest hundredth from {times[times.Count * 99 / 100]:0.0} ms on");

        var began = Stopwatch.GetTimestamp();
        // Two golfers to a match need 200 clients. Take would quietly give fewer if Players were
        // smaller, and the line below would still say 100 matches.
        await Task.WhenAll(clients.Take(Matches * 2).Select(async client =>
        {
            ScriptedGolfer golfer = new(client, 4);
            await golfer.Match(1);
            await golfer.Enter();
            await golfer.Play();
        }));
        Console.WriteLine($"{Matches} matches side by side ended after {Stopwatch.GetElapsedTime(began).TotalSeconds:0.0} s");
        foreach (var client in clients) client.Dispose();
    }

    /// <summary>Each player asks at his own steady pace: for lists, his box, and things that change him.</summary>
    static async Task<(List<double> Times, double Took)> Requests(ServerClient[] clients, int seconds)
    {
        // 200 players at 2000 a second leave each one 0.1 s between requests.
        var pause = TimeSpan.FromSeconds((double)Players / PerSecond);
        var began = Stopwatch.GetTimestamp();
        var times = await Task.WhenAll(clients.Select(async (client, number) =>
        {
            List<double> own = [];
            // Spreads the starts over one pause, so that the requests don't arrive in bursts:
            // player 100 begins after 50 ms.
            await Task.Delay(pause * number / Players);
            using PeriodicTimer timer = new(pause);
            // Each player sends 10 requests a second, one at a time. Ticks missed during a slow
            // reply aren't made up for one by one, so a slow server shows as a lower rate too.
            for (var i = 0; i < seconds * PerSecond / Players; i++)
            {
                HttpPacket packet = (i % 4) switch
                {
                    0 => new HttpPacketInbox(),
                    1 => new HttpPacketProfile { vTarget = client.Gsn },
                    2 => new HttpPacketChangeNickname { vNewNickname = $"Golfer {i}" },
                    _ => new HttpPacketAlive(),
                };
                var sent = Stopwatch.GetTimestamp();
                await client.Ask(packet);
                own.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
                await timer.WaitForNextTickAsync();
            }
            return own;
        }));
        // The time includes the staggered start and the last wait, so even a server that keeps up
        // comes out a little under the goal: 10,000 requests in about 5.1 s are some 1960 a
        // second.
        return ([.. times.SelectMany(own => own)], Stopwatch.GetElapsedTime(began).TotalSeconds);
    }
}
