/*
 * Runs each transfer as a task of its own and turns its outcome into the numbers that
 * CurlTransfer.Result carries. Start awaits Carry, which sends the request, notes status and
 * headers in the transfer and lets Read fill the body, while Code translates network exceptions.
 * Start then posts Done through pPost and completes Over. Transfers with the same connect timeout
 * share a client, and all of them listen to mStop, which Dispose cancels.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Security.Authentication;

namespace TeeSurge;

/// <summary>Carries transfers by the runtime's own means, with the limits and results of the library.</summary>
sealed class WebTransfers(Action<Action> pPost) : IDisposable
{
    /// <summary>
    /// These must be the library's own numbers, because CurlWebRequest hands Result to Curl.NameOf
    /// without knowing who carried the transfer.
    /// </summary>
    const int cUnsupported = 1, cMalformed = 3, cNoHost = 6, cNoConnection = 7, cWeird = 8, cPartial = 18, cWriteError = 23, cTimedOut = 28, cNoSecurity = 35,
        cNothing = 52, cReceiveError = 56, cUntrusted = 60, cTooLarge = 63, cStreamError = 92;

    /// <summary>By the milliseconds that they take to connect.</summary>
    readonly ConcurrentDictionary<int, HttpMessageInvoker> mClients = [];
    readonly CancellationTokenSource mStop = new();

    public void Start(CurlTransfer pTransfer) => _ = Task.Run(async () =>
    {
        // Result has to stand before Done is posted, since its receivers read it. Over may
        // complete before Done has run.
        pTransfer.Result = await Carry(pTransfer);
        if (pTransfer.Result == 0) Volatile.Write(ref pTransfer.length, pTransfer.received); // also when none was announced
        pPost(() => pTransfer.Done?.Invoke());
        pTransfer.Over.TrySetResult();
    });

    /// <summary>
    /// Only signals; the transfer still ends by way of Start, with its Done and Over.
    /// </summary>
    public void Abort(CurlTransfer pTransfer) => pTransfer.Ending.Cancel();

    public void Dispose()
    {
        // Cancelled before the clients go, so that Carry finds aborted set and reports a broken
        // connection as cAborted.
        mStop.Cancel();
        foreach (var client in mClients.Values) client.Dispose();
    }

    async Task<int> Carry(CurlTransfer t)
    {
        if (!Uri.TryCreate(t.Url, UriKind.Absolute, out var address)) return cMalformed;
        if (address.Scheme is not ("http" or "https")) return cUnsupported;
        // The three sources are chained, so a cancel passes from aborted to late to slow but never
        // back. Everything waits on slow, and afterwards aborted alone tells the cause: with a
        // Timeout of 10000, late fires after ten seconds, aborted stays unset and the result is
        // cTimedOut.
        using var aborted = CancellationTokenSource.CreateLinkedTokenSource(t.Ending.Token, mStop.Token);
        using var late = CancellationTokenSource.CreateLinkedTokenSource(aborted.Token);
        using var slow = CancellationTokenSource.CreateLinkedTokenSource(late.Token);
        if (t.Timeout > 0) late.CancelAfter(t.Timeout);
        // This first patience also covers connecting and waiting for the answer; only Read renews
        // it.
        slow.CancelAfter(CurlPump.cLowSpeedTime * 1000);
        try
        {
            using var request = Request(t, address);
            using var response = await Client(t.ConnectTimeout).SendAsync(request, slow.Token);
            t.Status = (int)response.StatusCode;
            // Built in the form of a status line because CurlWebRequest.httpVersion searches the
            // headers for "HTTP/".
            t.Headers.Add($"HTTP/{response.Version} {t.Status} {response.ReasonPhrase}");
            Note(t, response.Headers.NonValidated);
            Note(t, response.Content.Headers.NonValidated);
            t.Headers.Add("");
            if (response.Content.Headers.ContentLength is { } length)
            {
                // Refuses an announced length before any of the body is read; Read checks the
                // bytes that really come.
                if (length > CurlPump.cLargestBody) return cTooLarge;
                Volatile.Write(ref t.length, length);
            }
            using var body = await response.Content.ReadAsStreamAsync(slow.Token);
            return await Read(t, body, slow);
        }
        catch (OperationCanceledException)
        {
            return aborted.IsCancellationRequested ? Curl.cAborted : cTimedOut;
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            // A status other than 0 means that the answer had begun, which decides between
            // cPartial and cNothing.
            return aborted.IsCancellationRequested ? Curl.cAborted : Code(e, t.Status != 0);
        }
        catch (Exception e)
        {
            // Caught here so that Start still goes on to post Done and complete Over.
            Logger.LogException(e);
            return cReceiveError;
        }
    }

    static async Task<int> Read(CurlTransfer t, Stream body, CancellationTokenSource slow)
    {
        var most = CurlBundleOptions.aMaxReceiveSpeed;
        // With a speed limit, a read takes at most a twentieth of a second's worth, so the pauses
        // stay short: 100000 bytes per second give 5000 at a time.
        var buffer = new byte[most > 0 ? Math.Clamp(most / 20, 1, 1 << 16) : 1 << 16];
        // The stretch being measured starts at second with before bytes received. If it lasted 1.5
        // seconds, it needs 3072 bytes to renew the patience.
        var (began, second, before) = (Stopwatch.GetTimestamp(), Stopwatch.GetTimestamp(), 0L);
        for (int read; (read = await body.ReadAsync(buffer, slow.Token)) > 0;)
        {
            if (t.Body.Length + read > CurlPump.cLargestBody) return cWriteError;
            t.Body.Write(buffer, 0, read);
            Volatile.Write(ref t.received, t.Body.Length);
            if (Stopwatch.GetElapsedTime(second).TotalSeconds is > 1 and var passed)
            {
                // A second that was fast enough begins the patience anew.
                if (t.received - before >= CurlPump.cLowSpeed * passed) slow.CancelAfter(CurlPump.cLowSpeedTime * 1000);
                (second, before) = (Stopwatch.GetTimestamp(), t.received);
            }
            // Waits for as long as the bytes are ahead of the limit: 50000 received at 100000 per
            // second should take 0.5 seconds, so after 0.3 it pauses for 0.2.
            if (most > 0 && (double)t.received / most - Stopwatch.GetElapsedTime(began).TotalSeconds is > 0 and var ahead) await Task.Delay(TimeSpan.FromSeconds(ahead), slow.Token);
        }
        return 0;
    }

    static HttpRequestMessage Request(CurlTransfer t, Uri address)
    {
        HttpRequestMessage request = new(t.OutData == null ? HttpMethod.Get : HttpMethod.Post, address)
        {
            Version = address.Scheme == "https" ? HttpVersion.Version20 : HttpVersion.Version11,
            Content = t.OutData is { } data ? new ByteArrayContent(data) : null,
        };
        request.Headers.TryAddWithoutValidation("Accept", "*/*");
        foreach (var line in t.RequestHeaders)
        {
            var colon = line.IndexOf(':');
            // Cut at the first colon, so a value may hold more of them; a line without one would
            // throw.
            var (name, value) = (line[..colon], line[(colon + 1)..].Trim());
            if (value != "" && !request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    static void Note(CurlTransfer t, HttpHeadersNonValidated headers)
    {
        foreach (var (name, values) in headers)
            foreach (var value in values) t.Headers.Add($"{name}: {value}");
    }

    /// <summary>
    /// The connect timeout belongs to the handler, not to the request, hence one client for each
    /// value. Redirects are not followed: a 301 arrives as the status.
    /// </summary>
    HttpMessageInvoker Client(int connectTimeout) => mClients.GetOrAdd(connectTimeout, static time => new(new SocketsHttpHandler
    {
        ConnectTimeout = time > 0 ? TimeSpan.FromMilliseconds(time) : Timeout.InfiniteTimeSpan,
        AllowAutoRedirect = false, UseCookies = false, AutomaticDecompression = DecompressionMethods.None,
    }));

    static int Code(Exception e, bool answered)
    {
        // Asked first, because a refused certificate would otherwise count as the more general
        // cNoSecurity.
        if (e.InnerException is AuthenticationException) return cUntrusted;
        // The reason may sit in the exception itself or in the one it wraps; without any, the
        // result is cReceiveError.
        var error = (e as HttpRequestException)?.HttpRequestError ?? (e as HttpIOException)?.HttpRequestError ?? (e.InnerException as HttpIOException)?.HttpRequestError;
        return error switch
        {
            HttpRequestError.NameResolutionError => cNoHost,
            HttpRequestError.ConnectionError or HttpRequestError.ProxyTunnelError => cNoConnection,
            HttpRequestError.SecureConnectionError => cNoSecurity,
            HttpRequestError.ResponseEnded => answered ? cPartial : cNothing,
            HttpRequestError.InvalidResponse => cWeird,
            HttpRequestError.HttpProtocolError => cStreamError,
            _ => cReceiveError,
        };
    }
}
