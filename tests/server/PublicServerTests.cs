/*
 * Runs a real server behind a small TCP proxy and checks what callers from outside may see and do.
 * The constructor gives the server the proxy's address as its public one, so the proxy must
 * already listen; Serve needs the server's port, so it begins only once the server is up. Clients
 * from Login go through the proxy, those from server.Login straight to the server. Proxy.Die makes
 * the line fall silent, and Live lets the server's time run ahead for limits and waits.
 */
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>A server that golfers on other machines reach by another name, through a proxy.</summary>
public sealed class PublicServerTests : IAsyncLifetime
{
    /// <summary>Passes everything on, until a line dies: then nothing comes through, and neither end is told.</summary>
    sealed class Proxy : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system choose a free one, which Address reads back after Start.
        /// </summary>
        readonly TcpListener listener = new(IPAddress.Loopback, 0);
        readonly CancellationTokenSource ending = new();
        /// <summary>
        /// Null while the line is alive. Later it holds a task that nothing completes, so whoever
        /// awaits it hangs until Dispose cancels it.
        /// </summary>
        volatile TaskCompletionSource? dead;

        public Proxy() => listener.Start();

        public Uri Address => new($"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/");

        public async Task Serve(Uri server)
        {
            while (!ending.IsCancellationRequested)
            {
                var caller = await listener.AcceptTcpClientAsync(ending.Token);
                TcpClient called = new();
                await called.ConnectAsync(IPAddress.Loopback, server.Port);
                // Not awaited, so that the next caller can be accepted while this pair of
                // connections is in use.
                _ = Task.WhenAll(Pass(caller, called), Pass(called, caller));
            }
        }

        async Task Pass(TcpClient from, TcpClient to)
        {
            var bytes = new byte[1 << 16];
            try
            {
                while (await from.GetStream().ReadAsync(bytes, ending.Token) is > 0 and var count)
                {
                    // Asked after the read, so bytes that arrive after Die are swallowed. Both
                    // sockets stay open, and that is why neither end notices anything.
                    if (dead is { } silence) await silence.Task;
                    await to.GetStream().WriteAsync(bytes.AsMemory(0, count), ending.Token);
                }
            }
            catch (Exception e) when (e is IOException or OperationCanceledException or ObjectDisposedException)
            {
                // Whoever is left learns it now.
            }
            // Either direction closes both sockets. The other direction's read or write then
            // fails, and it ends too.
            from.Dispose();
            to.Dispose();
        }

        public void Die() => dead = new();

        public void Dispose()
        {
            // Ends pending reads and the accept; the silent copies wait on dead instead and need
            // the cancellation of their own.
            ending.Cancel();
            dead?.TrySetCanceled();
            listener.Dispose();
        }
    }

    readonly Proxy proxy = new();
    readonly ServerFixture server;

    public PublicServerTests() => server = new() { Public = proxy.Address };

    public async Task InitializeAsync()
    {
        // Serve takes the port from server.Address, which needs a started server.
        await server.InitializeAsync();
        _ = proxy.Serve(server.Address);
    }

    public async Task DisposeAsync()
    {
        proxy.Dispose();
        await server.DisposeAsync();
    }

    Task<ServerClient> Login(string id) => new ServerClient(proxy.Address).Login(id);

    [Fact]
    public async Task TwoGolfersPlayAMatchThroughTheProxy()
    {
        // The numbers decide the match: 2 against 4, so the first golfer wins with the shot count
        // of 2 that both results must show.
        using var one = await Login("near");
        using var two = await Login("far");
        ScriptedGolfer winner = new(one, 2), loser = new(two, 4);
        await Task.WhenAll(winner.Match(1), loser.Match(1));
        await Task.WhenAll(winner.Enter(), loser.Enter());
        Assert.Equal(new Uri(proxy.Address, "room/").AbsoluteUri, winner.RoomUrl);

        // No answer leads past the proxy: not the login's, which names the room and the regions, nor what the gate reads.
        var login = await two.Post("lobbylogin", two.Form(new HttpPacketLobbyLogin { vId = "far", vVersion = LocalServer.Protocol }));
        // JSON may write a slash as \/, so both answers are brought to plain slashes before the
        // search.
        Assert.Contains($"{proxy.Address}room/", login.Replace("\\/", "/"));
        Assert.Contains($"{proxy.Address}ping/", login.Replace("\\/", "/"));
        Assert.DoesNotContain($":{server.Address.Port}", login);
        // The second golfer logs in anew in the middle of the match, and Return takes him back
        // into it; the match must still end as planned.
        await two.Login("far");
        await loser.Return(two);

        var results = await Task.WhenAll(winner.Play(), loser.Play());
        Assert.All(results, result => Assert.Equal((one.Gsn, 2), (result.vWinnerGSN, result.vMatchRewards[0].aShotCount)));
    }

    [Theory]
    [InlineData("Host", "{public}", HttpStatusCode.OK)]
    [InlineData("Host", "golf.example.org", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "http://{public}", HttpStatusCode.Forbidden)]
    public async Task OnlyItsOwnNameLeadsToIt(string header, string value, HttpStatusCode answer)
    {
        using System.Net.Http.HttpClient http = new();
        using HttpRequestMessage request = new(HttpMethod.Get, new Uri(proxy.Address, "cdn/maintenance.txt"));
        // The proxy's port is known only at run time, hence the placeholder. In the Origin case
        // the Host stays the right one, so the refusal is due to Origin alone, though it names the
        // server's own address.
        request.Headers.TryAddWithoutValidation(header, value.Replace("{public}", proxy.Address.Authority));
        using var reply = await http.SendAsync(request);
        // The gate lets in who has the same build.
        Assert.Equal((answer, answer == HttpStatusCode.OK ? $"{Host.Version},0,{Host.Version}" : "This server answers only to its own name, and to no web page."),
            (reply.StatusCode, (await reply.Content.ReadAsStringAsync()).Split('\n')[0]));
    }

    [Fact]
    public async Task AConnectionHasOneGolfer()
    {
        using var me = await Login("first");
        // This line already belongs to "first". The second login must fail and also leave no
        // golfer behind, which the GSN of 0 shows.
        await me.Lobby!.Send(new SocketRequestLogin { vId = "second" });
        Assert.Equal(ERRCODE.SESSION_DUPLICATED, (await me.Lobby.Next<SocketResponseErrMsg>()).vErrCode);
        HttpGetUserInfo look = new() { vId = "second" };
        // Ask writes its answer into look, so it has to stand before the reading of vUserInfo in
        // the tuple.
        Assert.Equal((ERRCODE.NONE, 0), (await me.Ask(look), look.vUserInfo!.aGSN));
    }

    /// <summary>One caller after the other, each with so many new golfers; what he writes before his proxy's word counts for nothing.</summary>
    [Fact]
    public async Task ACallerMakesSixtyGolfersAndThenTwentyAMinute()
    {
        const int most = 60, aMinute = 20;
        var number = 0;
        // The running number gives each try an id not used before. Answers of 503 and those with
        // an error code count as not made.
        async Task<int> Made(string caller, int tries = most + 2)
        {
            using System.Net.Http.HttpClient http = new() { BaseAddress = server.Address };
            // The test speaks to the server directly and plays the proxy, whose word is the last
            // address in this header.
            http.DefaultRequestHeaders.Add("X-Forwarded-For", caller);
            var made = 0;
            for (var i = 0; i < tries; i++)
            {
                using System.Net.Http.FormUrlEncodedContent form = new(new Dictionary<string, string> { ["id"] = $"stranger {number++}", ["version"] = $"{LocalServer.Protocol}" });
                using var reply = await http.PostAsync("api/lobbylogin", form);
                if (reply.StatusCode != HttpStatusCode.ServiceUnavailable) made += (await reply.Content.ReadAsStringAsync()).StartsWith("{\"errcode\":0") ? 1 : 0;
            }
            return made;
        }
        List<int> all = [];
        // The second caller ends in the same address as the first and finds its 60 used up,
        // whatever stands before it. The last two share 2001:db8:1 and differ only after that, so
        // they count as one caller too.
        foreach (var caller in (string[])["203.0.113.1", "198.51.100.7, 203.0.113.1", "203.0.113.2", "2001:db8:1:2::1", "2001:db8:1:3::4"]) all.Add(await Made(caller));
        Assert.Equal([most, 0, most, most, 0], all);
        // Whoever has a golfer comes in.
        number = 0;
        // The ids 0 to 59 were made by the first caller, so these are logins of golfers who exist,
        // and the used-up limit doesn't touch them.
        Assert.Equal(most, await Made("203.0.113.1", most));
        // Beyond the 310 ids used above, so each is new again. After 61 seconds 20 of the 22 tries
        // succeed.
        number = 1000;
        await server.Live(61);
        Assert.Equal(aMinute, await Made("203.0.113.1", aMinute + 2));
    }

    [Fact]
    public async Task TheLobbyOpensOnlyForGolfersWhoExist()
    {
        // A bare line without the login by form, which is what makes a golfer. The lobby must
        // refuse the unknown id and not create it.
        using var line = await ServerClient.Line.Connect(new Uri(proxy.Address, "lobby/").ToString());
        await line.Send(new SocketRequestLogin { vId = "nobody" });
        Assert.Equal(ERRCODE.DBERROR, (await line.Next<SocketResponseErrMsg>()).vErrCode);
        using var me = await Login("somebody");
        HttpGetUserInfo look = new() { vId = "nobody" };
        Assert.Equal((ERRCODE.NONE, 0), (await me.Ask(look), look.vUserInfo!.aGSN));
    }

    /// <summary>Two who want to meet press the same button some seconds apart.</summary>
    [Fact]
    public async Task AHouseGolferComesLaterWhileAFriendIsFree()
    {
        // A server of its own, because PairAfter 0 would change the other tests. With it the whole
        // wait seen here comes from the other free golfer.
        await using ServerFixture friends = new() { Public = proxy.Address, Settings = """{"PairAfter":0}""" };
        await friends.InitializeAsync();
        using var one = await friends.Login("early");
        using var two = await friends.Login("late");
        async Task<bool> Meets(ServerClient golfer, double seconds)
        {
            await friends.Live(seconds);
            await golfer.Lobby!.Send(new SocketRequestAliveAck { aGSN = golfer.Gsn });
            // Whichever message comes first decides: a match that was found by then is told before
            // the answer to this question. So a "no" needs no timeout.
            return await golfer.Lobby.Next(typeof(SocketResponsePreMatchInfo), typeof(SocketResponseAliveAck)) is SocketResponsePreMatchInfo;
        }
        async Task Ask(ServerClient golfer)
        {
            await golfer.Lobby!.Send(new SocketRequestEnterChannel { aGSN = golfer.Gsn, vGameMode = GAMEMODE.TOUR, vChannel = 1, vBagId = 1, vGolfBallCode = 2001 });
            await golfer.Lobby.Next<SocketResponseEnterChannel>();
        }
        await Ask(one);
        Assert.False(await Meets(one, 14));
        // 14 + 12 = 26 seconds after asking the match is there. The second golfer needs only 2,
        // since the first is no longer free.
        Assert.True(await Meets(one, 12));
        // Now nobody else could come.
        await Ask(two);
        Assert.True(await Meets(two, 2));
    }

    /// <summary>Nothing tells the server that a cable was pulled.</summary>
    [Fact, Trait("Category", "Slow")]
    public async Task NobodyWaitsLongForADeadLine()
    {
        // Only the second golfer goes through the proxy, so Die cuts him off and leaves this one's
        // line whole.
        using var one = await server.Login("patient");
        using var two = await Login("cut off");
        ScriptedGolfer patient = new(one, 2), lost = new(two, 2);
        await Task.WhenAll(patient.Match(1), lost.Match(1));
        await Task.WhenAll(patient.Enter(), lost.Enter());
        await Task.WhenAll(patient.Turns(1), lost.Turns(1));
        TaskCompletionSource told = new();
        // Set before the line dies, so that the message can't be missed.
        patient.Hears = message =>
        {
            if (message is SocketResponsePlayerConnectState { vConnState: PLAYER_CONN_STATE.DISCONNECTED }) told.TrySetResult();
        };
        // Not awaited yet: the match can't end before the server gives up the lost golfer.
        var result = patient.Play();
        proxy.Die();
        // Real time in milliseconds, as nothing calls Live until the message has come.
        var begin = Environment.TickCount64;
        await told.Task;
        // A minute is the limit of a lobby's line.
        Assert.InRange(Environment.TickCount64 - begin, 20_000, 50_000);
        while (!result.IsCompleted) await server.Live(1);
        Assert.Equal(one.Gsn, (await result).vWinnerGSN);
    }
}
