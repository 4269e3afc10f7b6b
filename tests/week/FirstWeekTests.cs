/*
 * Plays one golfer's days in order, each through a script in the game's window, and checks the
 * outcome over a second connection. The Golfer fixture holds the server and the device's data
 * folder for all tests of the class, so a day finds what the days before it left; ByDay keeps them
 * in that order. A day usually starts the server at its date, calls Visit, then Login, and
 * compares the purse, trophies or items with the server's figures. Meet and Win supply opponents
 * without a window: Meet plays against the visiting golfer, Win plays whole matches between two
 * clients.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace TeeSurge.Tests;

/// <summary>
/// A golfer's first week, through the real screens and against the real server. Each visit goes on where the one before it ended.
/// The pictures are left in out/tests/week.
/// </summary>
[Trait("Category", "Window"), Trait("Category", "Slow"), TestCaseOrderer("TeeSurge.Tests.FirstWeekTests+ByDay", "Tests")]
public sealed partial class FirstWeekTests(FirstWeekTests.Golfer golfer) : IClassFixture<FirstWeekTests.Golfer>
{
    /// <summary>
    /// Keys into the golfer's club and ball dictionaries.
    /// </summary>
    const int cDriver = 1101, cCalmBall = 2002;

    /// <summary>
    /// Group 1 is the number alone: "Day11ANewDevice" gives 11.
    /// </summary>
    [GeneratedRegex(@"^Day(\d+)")]
    private static partial Regex Day();

    public sealed class ByDay : ITestCaseOrderer
    {
        /// <summary>
        /// Sorts by number, since as text Day10 would come before Day2. A test whose name lacks the
        /// number makes the parse throw.
        /// </summary>
        public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> cases) where T : ITestCase => cases.OrderBy(one => int.Parse(Day().Match(one.TestMethod.Method.Name).Groups[1].Value, CultureInfo.InvariantCulture));
    }

    /// <summary>His server and his device.</summary>
    public sealed class Golfer : IAsyncLifetime
    {
        /// <summary>
        /// Begins at day 0, which is why Day1 starts no server of its own. The later days pass
        /// their number less one to At.
        /// </summary>
        public ServerFixture Server { get; } = new() { Settings = At(0) };
        public string Data { get; } = Directory.CreateTempSubdirectory("first-week-").FullName;

        public Task InitializeAsync() => Server.InitializeAsync();

        public async Task DisposeAsync()
        {
            await Server.DisposeAsync();
            Directory.Delete(Data, true);
        }

        /// <summary>Opens the game, does what the script says, and closes it. Another device knows the same accounts.</summary>
        public async Task<WindowRun> Visit(string script, string? device = null, [CallerFilePath] string path = "")
        {
            // The script lies beside the source file of the caller. {data} stands for the first
            // device's folder even when another device plays, so both windows can reach the same
            // files.
            var lines = File.ReadAllText(Path.Combine(Path.GetDirectoryName(path)!, script)).Replace("{data}", Data);
            string[] options = ["--data", device ?? Data, "--server", Server.Address.ToString()];
            // WindowRun blocks until the game ends, so it runs on another thread and two visits
            // can overlap. Another device goes through Beside, which takes no room, because the
            // first window still holds its own while it waits. It is pointed at the first device's
            // platform.json.
            var run = await Task.Run(() => device == null ? WindowRun.Script(lines, options) : WindowRun.Beside(new() { ["TEESURGE_PLATFORM_FILE"] = Path.Combine(Data, "platform.json") }, lines, options));
            var pictures = Directory.CreateDirectory(Path.Combine(TestWindow.Root, "out", "tests", "week")).FullName;
            // The pictures are copied before Good checks the exit code, so a failed visit leaves
            // them too. Pictures of the same name are replaced.
            foreach (var file in Directory.GetFiles(run.Folder, "*.png")) File.Copy(file, Path.Combine(pictures, Path.GetFileName(file)), true);
            return run.Good();
        }

        /// <summary>The same golfer over the wire.</summary>
        public async Task<ServerClient> Login()
        {
            // Needs a visit on the first device to have written the preferences. The secret's key
            // ends in the membership: for "abc" it is "login_secret_abc".
            using var kept = JsonDocument.Parse(File.ReadAllText(Path.Combine(Data, "preferences.json")));
            string Kept(string key) => kept.RootElement.GetProperty(key).ToString();
            return await Server.Login(Kept("guest_membership"), Kept("login_secret_" + Kept("guest_membership")));
        }

        /// <summary>What the server keeps of a golfer.</summary>
        public object? Stored(string sql)
        {
            using SqliteConnection database = new($"Data Source={Server.Database};Pooling=false");
            // Without pooling the file is closed when the connection is disposed, not kept open
            // for reuse.
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = sql;
            // Null if there is no row; whole numbers come back as long.
            return command.ExecuteScalar();
        }

        /// <summary>Somebody looks for a match, and gives it up after so many turns.</summary>
        public async Task Meet(string rival, int tour, int turns)
        {
            using var client = await Server.Login(rival);
            ScriptedGolfer other = new(client, 9);
            for (var found = false; !found;)
            {
                try
                {
                    // Throws while nobody is there to be matched, and the loop then searches
                    // again. It sets no limit of its own, so a window that never looks for a match
                    // keeps it going.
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
            // The client must stay connected until the result is in, as it is disposed on return.
            await client.Lobby!.Next<SocketResponseMatchResult>();
        }
    }

    /// <summary>So many days after a Monday on which all events begin anew. Nobody is hurried.</summary>
    static string At(int day) => ServerEventTests.At(day).Replace("\"PairAfter\":600", "\"PairAfter\":600,\"TurnTime\":600");

    /// <summary>Matches that nobody needs to watch.</summary>
    static async Task Win(ServerClient winner, ServerClient loser, int count, int tour = 1)
    {
        for (var i = 0; i < count; i++)
        {
            ScriptedGolfer one = new(winner, 9), two = new(loser, 9);
            // Both search at the same time, because each is to be the other's opponent.
            await Task.WhenAll(one.Match(tour), two.Match(tour));
            await Task.WhenAll(one.Enter(), two.Enter());
            await two.Turns(1);
            await two.Say(new SocketRequestGiveup());
            // Both have the result before either leaves, so the next match begins only when this
            // one is over.
            await Task.WhenAll(winner.Lobby!.Next<SocketResponseMatchResult>(), loser.Lobby!.Next<SocketResponseMatchResult>());
            one.Leave();
            two.Leave();
        }
    }

    /// <summary>What the bar showed at the end is what the server has.</summary>
    static void SamePurse(WindowRun run, ServerClient me)
    {
        var tree = File.ReadAllText(Path.Combine(run.Folder, "end.txt"));
        // Finds the button's line in the tree and takes the quoted number two lines below it. If
        // nothing matches, the text is empty and the comparison fails, as the server's side has at
        // least one digit.
        string Shown(string what) => Regex.Match(tree, $@"\n +{what}  .*NewUIButton\n.*\n +Value .*""([\d,]+)""").Groups[1].Value;
        var info = me.Data!.aUserInfo;
        // The bar writes thousands with commas, so 12345 is compared as "12,345".
        Assert.Equal((info.aCoins!.aTotal.ToString("N0", CultureInfo.InvariantCulture), info.aGems!.aTotal.ToString("N0", CultureInfo.InvariantCulture)), (Shown("Coins"), Shown("Gems")));
    }

    [Fact]
    public async Task Day1AGameAMatchAndABag()
    {
        // Starts before the window opens and keeps searching until the script looks for a match.
        // Awaiting it after the visit brings out its failures.
        var rival = golfer.Meet("generous", 1, 3);
        var run = await golfer.Visit("1.txt");
        await rival;
        using var me = await golfer.Login();
        SamePurse(run, me);
        Assert.Equal((20, 1), (me.Data!.aAccumRecord.aTotalTrophies, me.Data.aGolfClubDic.aClubDic[cDriver].aLevel));
    }

    [Fact]
    public async Task Day2ABetterClubAndAGift()
    {
        await golfer.Server.Start(At(1));
        var run = await golfer.Visit("2.txt");
        using var me = await golfer.Login();
        SamePurse(run, me);
        // SQLite's whole number arrives as a long inside an object, hence 1L.
        Assert.Equal((2, 1L), (me.Data!.aGolfClubDic.aClubDic[cDriver].aLevel, golfer.Stored($"SELECT json_array_length(doc, '$.pass_taken') FROM player WHERE gsn = {me.Gsn}")));
    }

    [Fact]
    public async Task Day3AFilmTheShopAndAClan()
    {
        await golfer.Server.Start(At(2));
        // Somebody comes first, and house golfers play their best for him.
        using (var early = await golfer.Server.Login("generous"))
        {
            HttpPacketCommunityRecommends plays = new();
            // Asks every half second, at most 120 times or about a minute, and stops at the first
            // recommendation.
            for (var i = 0; i < 120 && plays.vRecommends.Count == 0; i++)
            {
                await Task.Delay(500);
                Assert.Equal(ERRCODE.NONE, await early.Ask(plays = new()));
            }
        }
        var run = await golfer.Visit("3.txt");
        using var me = await golfer.Login();
        SamePurse(run, me);
        HttpPacketClanInfo clan = new();
        Assert.Equal((ERRCODE.NONE, 9), (await me.Ask(clan), me.Data!.aGolfBallDic.aBallDic[cCalmBall].aCount));
        Assert.Contains(clan.vClanLeagueUsers!, user => user.aGSN == me.Gsn);
        using ServerClient meek = await golfer.Server.Login("meek"), modest = await golfer.Server.Login("modest"), generous = await golfer.Server.Login("generous");
        // One pair after the other: whoever looks for a match at the same time may get anybody.
        await Win(me, meek, 7);
        await Win(generous, modest, 3);
    }

    [Fact]
    public async Task Day4TheSecondTour()
    {
        await golfer.Server.Start(At(3));
        var rival = golfer.Meet("generous", 2, 3);
        await golfer.Visit("4.txt");
        await rival;
        using var me = await golfer.Login();
        Assert.Equal(182, me.Data!.aAccumRecord.aTotalTrophies);
    }

    [Fact]
    public async Task Day9TheLeagueHasEndedAndACupBegins()
    {
        await golfer.Server.Start(At(8));
        var run = await golfer.Visit("9.txt");
        using var me = await golfer.Login();
        SamePurse(run, me);
        // The same 410 trophies as on day 5: neither the visits since then nor the league's end
        // may change them.
        Assert.Equal((410, 1002), (me.Data!.aAccumRecord.aTotalTrophies, new LeagueId(me.Data.aUserInfo.aCurrentLeague).aDivision));
    }
}
