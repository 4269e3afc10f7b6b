/*
 * Runs each case twice, once with CurlPump told to use the library and once not, and expects the
 * same result code, status, headers and body from both. Serve plays a one-connection server on a
 * free loopback port and returns the request it read, while Carry drives one transfer through a
 * pump and waits for its end. The flag byLibrary stands in the compared tuples so that a failure
 * shows which way broke.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace TeeSurge.Tests;

/// <summary>Transfers end the same way whether the system's library carries them or the runtime does.</summary>
public sealed class CurlPumpTests
{
    const string cGood = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\nX-One: a\r\nX-One: b\r\n\r\nhello";

    /// <summary>
    /// Columns are a label, the raw answer, the expected result code, the status and the body. An
    /// empty answer closes the connection without a byte, while null keeps it open and silent until
    /// the client's timeout. "half" promises 50 bytes and sends 5, so it ends with 18 but keeps
    /// "hello"; "too large" is refused by its announced length, so its body stays empty.
    /// </summary>
    public static TheoryData<string, string?, int, int, string> Answers => new()
    {
        { "good", cGood, 0, 200, "hello" },
        { "without a length", "HTTP/1.1 200 OK\r\nConnection: close\r\n\r\nhello", 0, 200, "hello" },
        { "in chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n5\r\nhello\r\n0\r\n\r\n", 0, 200, "hello" },
        { "missing", "HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\nno", 0, 404, "no" },
        { "moved", "HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1:1/\r\nContent-Length: 0\r\n\r\n", 0, 302, "" },
        { "half", "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\nhello", 18, 200, "hello" },
        { "nothing", "", 52, 0, "" },
        { "too large", "HTTP/1.1 200 OK\r\nContent-Length: 300000000\r\n\r\nhello", 63, 200, "" },
        { "late", null, 28, 0, "" },
    };

    [Theory, MemberData(nameof(Answers))]
    public async Task EachAnswerHasItsResult(string _, string? answer, int result, int status, string body)
    {
        foreach (var byLibrary in (bool[])[true, false])
        {
            using TcpListener server = new(IPAddress.Loopback, 0);
            // The endpoint names the port the system picked only once the listener has started, so
            // the address is built after this.
            server.Start();
            var serving = Serve(server, answer);
            CurlTransfer transfer = new($"http://{server.LocalEndpoint}/file") { OutData = "a=1"u8.ToArray(), Timeout = answer == null ? 500 : 20000 };
            transfer.RequestHeaders.Add("Content-Type: text/strange");
            transfer.RequestHeaders.Add("X-Mine: 7");
            await Carry(transfer, byLibrary);
            Assert.Equal((byLibrary, result, status, body), (byLibrary, transfer.Result, transfer.Status, Encoding.UTF8.GetString(transfer.Body.ToArray())));
            // Sorting makes the order of arrival irrelevant: the status line comes first, the
            // blank line last, and the rest stands in string order between them.
            if (answer == cGood) Assert.Equal(["HTTP/1.1 200 OK", "Content-Length: 5", "X-One: a", "X-One: b", ""], transfer.Headers.Order().OrderBy(l => l == "").ThenBy(l => !l.StartsWith("HTTP")));
            var request = await serving;
            Assert.StartsWith("POST /file HTTP/1.1\r\n", request);
            Assert.Contains("Content-Type: text/strange\r\n", request);
            Assert.Contains("X-Mine: 7\r\n", request);
            // Serve sends nothing before it has the whole body, so a client that asked for leave
            // first would be kept waiting.
            Assert.DoesNotContain("Expect", request);
        }
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/", 7)]
    [InlineData("ftp://127.0.0.1/", 1)]
    [InlineData("http://no-such-host.invalid/", 6)]
    public async Task AnAddressWithoutAServerHasItsResult(string url, int result)
    {
        foreach (var byLibrary in (bool[])[true, false])
        {
            CurlTransfer transfer = new(url);
            await Carry(transfer, byLibrary);
            Assert.Equal((byLibrary, result), (byLibrary, transfer.Result));
        }
    }

    [Fact]
    public async Task AStoppedPumpEndsWhatItWasJustGiven()
    {
        using TcpListener server = new(IPAddress.Loopback, 0);
        server.Start(); // never answers
        // The pump is disposed right after Start, and many rounds give the two a chance to meet at
        // different moments. Over has to complete each time, or the wait runs out.
        for (var i = 0; i < 100; i++)
        {
            CurlTransfer transfer = new($"http://{server.LocalEndpoint}/file");
            using (CurlPump pump = new(action => action(), true)) pump.Start(transfer);
            await transfer.Over.Task.WaitAsync(TimeSpan.FromSeconds(60));
            Assert.Equal(Curl.cAborted, transfer.Result);
        }
    }

    static async Task Carry(CurlTransfer transfer, bool byLibrary)
    {
        // Done is set before Start so that a quick end isn't missed. Continuations run elsewhere,
        // so the pump isn't disposed from inside its own callback.
        TaskCompletionSource done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        transfer.Done = done.SetResult;
        using CurlPump pump = new(action => action(), byLibrary);
        pump.Start(transfer);
        await done.Task.WaitAsync(TimeSpan.FromSeconds(60));
    }

    static async Task<string> Serve(TcpListener server, string? answer)
    {
        // Leaving the method closes the client, which is what ends the answers that have no length
        // or too few bytes.
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var buffer = new byte[4096];
        var request = "";
        while (!request.EndsWith("a=1")) request += Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        if (answer == null) _ = await stream.ReadAsync(buffer); // until the other end gives up
        else await stream.WriteAsync(Encoding.UTF8.GetBytes(answer));
        return request;
    }
}
