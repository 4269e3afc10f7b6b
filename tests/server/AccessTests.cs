/*
 * Tests the local server from outside: who gets into an account, which web requests are refused,
 * which language its pages speak, and how it bears a flooded log or a damaged database. The access
 * and page tests share one server per class, so the access tests use login names of their own. The
 * file tests need more control: they start the program as a separate process, or stop and restart
 * a server on the same database.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Http;
using System.Net.WebSockets;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>What strangers on the same machine, and pages in its browser, can reach.</summary>
public sealed class ServerAccessTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task AnAccountNumberOpensNothing()
    {
        using var victim = await server.Login("known", "his own");
        using var stranger = await server.Login("unknown", "another");
        // No token, a nonsense one, and one that is valid but belongs to another account.
        foreach (var token in (string[])["", "x", stranger.Token])
        {
            using var lobby = await ServerClient.Line.Connect(new Uri(server.Address, "lobby/").ToString());
            // The server gives a session id to whoever connects, before any login, so the id alone
            // must prove nothing.
            var session = (await lobby.Next<SocketResponseOpen>()).vSessionId!;
            await lobby.Send(new SocketRequestRefreshLogin { aGSN = victim.Gsn, vGSN = victim.Gsn, vToken = token });
            Assert.True((await lobby.Next<SocketResponseRefreshLogin>()).vIsRestartLogin);
            // The refused refresh must not have tied this session to the victim's account.
            Assert.Equal(ERRCODE.SESSION_EXPIRED, await stranger.Ask(new HttpPacketInbox { vGSN = victim.Gsn, vSessionId = session }));
        }
        // The failed attempts must not have ended the victim's own session either.
        Assert.Equal(ERRCODE.NONE, await victim.Ask(new HttpPacketInbox()));
    }

    [Fact]
    public async Task ALoginIdOpensOnlyWithItsSecret()
    {
        using (await server.Login("member")) { }
        // Whoever has none yet keeps the first that comes.
        using var me = await server.Login("member", "first");
        foreach (var secret in (string[])["", "second"])
        {
            // A wrong secret is tried on both ways in, the HTTP login here and the lobby socket
            // below, since either could let it through alone.
            Assert.Equal(ERRCODE.SESSION_DUPLICATED, await me.Ask(new HttpPacketLobbyLogin { vId = "member", vSecret = secret, vVersion = LocalServer.Protocol }));
            using var lobby = await ServerClient.Line.Connect(new Uri(server.Address, "lobby/").ToString());
            await lobby.Send(new SocketRequestLogin { vId = "member", vSecret = secret });
            Assert.Equal(ERRCODE.SESSION_DUPLICATED, (await lobby.Next<SocketResponseErrMsg>()).vErrCode);
        }
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketInbox()));
        // The right secret has to lead back to the same account and not to a new one.
        using var again = await server.Login("member", "first");
        Assert.Equal(me.Gsn, again.Gsn);
    }

    /// <summary>Both are stored for ever.</summary>
    [Theory, InlineData(500, ERRCODE.NONE), InlineData(501, ERRCODE.DBERROR)]
    public async Task DevicesAndReceiptsHaveShortNumbers(int letters, ERRCODE code)
    {
        // 500 characters are the longest number accepted. The same length is tried as a receipt
        // and then as a device id, and both must give the same code.
        string number = new('7', letters);
        using var me = await server.Login("collector");
        Assert.Equal(code, await me.Ask(new HttpPacketBuyShopCash { vShopCashId = 60002, vPurchase = new() { vTransactionId = number, vPurchaseToken = "gem_0:1", vPayId = "1" } }));
        using ServerClient other = new(server.Address);
        Assert.Equal(code, await other.Ask(new HttpPacketLobbyLogin { vId = number, vVersion = LocalServer.Protocol }));
    }

    /// <summary>
    /// A Host header has to name the local machine together with the port. An Origin header is
    /// refused whatever it holds, even the server's own address, because browsers add it and the
    /// game doesn't need it.
    /// </summary>
    [Theory]
    [InlineData("Host", "127.0.0.1:{port}", true)]
    [InlineData("Host", "localhost:{port}", true)]
    [InlineData("Host", "127.0.0.1", false)]
    [InlineData("Host", "attacker.example:{port}", false)]
    [InlineData("Origin", "http://attacker.example", false)]
    [InlineData("Origin", "http://127.0.0.1:{port}", false)]
    [InlineData("Origin", "null", false)]
    public async Task WebPagesAreRefused(string header, string value, bool passes)
    {
        // Attribute values must be constants, but the port is known only once the server runs, so
        // it is filled in here.
        value = value.Replace("{port}", $"{server.Address.Port}");
        using System.Net.Http.HttpClient http = new() { BaseAddress = server.Address };
        foreach (var (method, path) in new[] { (HttpMethod.Get, "hello"), (HttpMethod.Post, "api/region"), (HttpMethod.Get, "cdn/maintenance.txt") })
        {
            using HttpRequestMessage request = new(method, path);
            // Sends the value as written, without the client's check of its form.
            request.Headers.TryAddWithoutValidation(header, value);
            using var reply = await http.SendAsync(request);
            // Only 403 counts as refused. A request that passes may still get another status.
            Assert.Equal(!passes, reply.StatusCode == HttpStatusCode.Forbidden);
        }
        using ClientWebSocket socket = new();
        socket.Options.SetRequestHeader(header, value);
        // The task is started without awaiting it, so that one connection attempt can be judged
        // either way: it opens, or the failed handshake throws.
        var connecting = socket.ConnectAsync(new($"ws://127.0.0.1:{server.Address.Port}/lobby/socket.io/"), default);
        if (passes) await connecting;
        else await Assert.ThrowsAsync<WebSocketException>(() => connecting);
    }
}

/// <summary>The texts behind the game's links.</summary>
public sealed class ServerPageTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Theory]
    [InlineData("terms", "Terms of service", "이용약관")]
    [InlineData("privacy", "Privacy", "개인정보")]
    [InlineData("withdrawal", "within 7 days", "7일 이내")]
    [InlineData("odds", "Of the first ten bags", "처음 얻는 가방 10개")]
    public async Task APageSpeaksThePlayersLanguage(string name, string english, string korean)
    {
        using System.Net.Http.HttpClient http = new() { BaseAddress = server.Address };
        // The path stays the same and nation_cd alone chooses the language.
        Assert.Contains(english, await http.GetStringAsync($"pages/{name}?nation_cd=EN"));
        Assert.Contains(korean, await http.GetStringAsync($"pages/{name}?nation_cd=KR"));
    }
}

/// <summary>What the server's own files may do to it.</summary>
public sealed class ServerFileTests
{
    /// <summary>Its output goes to a file, so that it can't say where it listens.</summary>
    static async Task<(Process Server, Uri Address)> Start(string folder, string log)
    {
        using System.Net.Http.HttpClient http = new();
        // A free port can be taken by another program before the server binds it. The process then
        // exits, and another port is tried, up to five times.
        for (var left = 5; ; left--)
        {
            Uri address = new($"http://127.0.0.1:{LocalListener.FreePort()}/");
            ProcessStartInfo start = new("/bin/sh") { RedirectStandardInput = true, WorkingDirectory = folder };
            // The shell is there only to redirect the output. The word sh after the script becomes
            // $0 and the rest "$@"; exec then replaces the shell, so that the process id and
            // standard input belong to the server itself. A relative log name lands in the working
            // directory.
            foreach (var argument in (string[])["-c", $"exec \"$@\" >{log} 2>&1", "sh", Path.Combine(AppContext.BaseDirectory, "TeeSurge"), "--serve", "--beside", "--developer", "--port", $"{address.Port}", "--data", folder])
                start.ArgumentList.Add(argument);
            var process = Process.Start(start)!;
            while (!process.HasExited)
            {
                // The continuation turns a refused connection into false, so that polling goes on
                // every 100 ms while the process lives.
                if (await http.GetStringAsync(new Uri(address, "hello")).ContinueWith(hello => hello.IsCompletedSuccessfully)) return (process, address);
                await Task.Delay(100);
            }
            process.Dispose();
            Assert.True(left > 1, "It doesn't start"); // somebody else may have taken the port
        }
    }

    /// <summary>The system has few for all programs of a person. Once they were used up, a server that wants one wouldn't start.</summary>
    [Fact]
    public async Task ItWatchesNoFiles()
    {
        if (!OperatingSystem.IsLinux()) return;
        var folder = Directory.CreateTempSubdirectory("server-log-").FullName;
        var (process, _) = await Start(folder, "log.txt");
        using (process)
        {
            // On Linux each open descriptor is a link in this folder, and a file watcher shows up
            // as anon_inode:inotify. The look has to come while the server still runs.
            Assert.DoesNotContain("anon_inode:inotify", Directory.GetFiles($"/proc/{process.Id}/fd").Select(file => new FileInfo(file).LinkTarget));
            // Closing its standard input is what tells the server to stop.
            process.StandardInput.Close();
            await process.WaitForExitAsync();
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Everything goes to one file, or to a disk without room.</summary>
    [Theory]
    [InlineData("log.txt")]
    [InlineData("/dev/full")]
    public async Task TheLogIsNoDanger(string log)
    {
        // Writing to /dev/full fails as on a full disk. Systems without that device skip the case.
        if (log[0] == '/' && !File.Exists(log)) return;
        var folder = Directory.CreateTempSubdirectory("server-log-").FullName;
        var (process, address) = await Start(folder, log);
        using var _ = process;
        using (var me = await new ServerClient(address).Login("me"))
        {
            Assert.Equal("""{"errcode":1}""", await me.Post("startbox", "gsn=" + new string('x', 50_000)));
            await me.Lobby!.Send(new SocketRequestTesterReward { aGSN = me.Gsn, vRewardType = (REWARD_TYPE)9999 });
            // The answer to this shows that the lobby line survived the impossible reward before
            // it.
            await me.Lobby.Send(new SocketRequestAliveAck { aGSN = me.Gsn });
            await me.Lobby.Next<SocketResponseAliveAck>();
            Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketAlive()));
            // Whoever goes on like this fills no disk.
            for (var i = 0; i < 500; i++)
            {
                await me.Lobby.Send("42[broken");
                await me.Post("startbox", "gsn=x");
            }
        }
        process.StandardInput.Close();
        await process.WaitForExitAsync();
        if (log[0] != '/')
        {
            // The server has exited by now, so the log is complete. The other case isn't read
            // back, since /dev/full yields zeros without end.
            var text = await File.ReadAllTextAsync(Path.Combine(folder, log));
            Assert.Contains("xxx", text);
            Assert.Contains("There is no way to give", text);
            // One bad request alone carried 50,000 characters and a thousand more messages
            // followed, so entries must be both shortened and limited.
            Assert.InRange(text.Length, 0, 20_000);
        }
        Directory.Delete(folder, true);
    }

    /// <summary>The golfer of an earlier version, now and after his file was damaged.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(OldFolder.Harm.Missing)]
    [InlineData(OldFolder.Harm.Empty)]
    [InlineData(OldFolder.Harm.Half)]
    [InlineData(OldFolder.Harm.Noise)]
    public async Task AGolferKeepsHisPurseAndClubs(OldFolder.Harm? harm)
    {
        await using ServerFixture server = new() { From = OldFolder.File("server.db") };
        await server.InitializeAsync();
        // The first round reads the old file as it came; the second reads it after a restart, with
        // the damage done in between. Both must find the same golfer.
        for (var start = 0; start < 2; start++)
        {
            using var me = await server.Login(OldFolder.Member, "secret");
            var user = me.Data!.aUserInfo;
            Assert.Equal((1000001, "Old friend", 22856, 358, 450), (me.Gsn, user.aNickname, user.aCoins!.aTotal, user.aGems!.aGems, user.aGems.aPayGems));
            Assert.Equal((20, 9), (me.Data.aGolfClubDic.aClubDic.Count, me.Data.aGolfClubDic.aClubDic[1401].aCards));
            if (start > 0)
            {
                // The golfer is told of the damage in the lobby, although his values are intact.
                if (harm != null) Assert.Contains("damaged", (await me.Lobby!.Next<SocketResponseInlineNotice>()).vNoticeDic["english"]);
                return;
            }
            // The server is stopped before the file is harmed, so that the damage is met at the
            // next start and not overwritten by a running server.
            server.End();
            if (harm != null) OldFolder.Damage(server.Database, harm.Value);
            await server.Start();
        }
    }
}
