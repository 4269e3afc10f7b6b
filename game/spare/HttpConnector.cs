/*
 * Posts a form and hands the reply to a callback as a JSON object or an error code. Request is a
 * coroutine that builds the body, lets Post do the sending on another thread, and looks each frame
 * whether it is done. Cookie and sequence number are kept per connector and change only in the
 * coroutine, after a reply has come.
 */
using System.Collections;
using System.Globalization;
using System.IO.Compression;
using System.Net;
using System.Text;

namespace TeeSurge;

/// <summary>Posts single forms to any server, apart from the queue of the game server's requests.</summary>
public sealed class HttpConnector : Component
{
    public enum ErrorCode { None, NoServer, NetworkTimeOut, NoResponse }
    public delegate void OnResponseDelegate(JsonObj? pReply, ErrorCode pCode);

    readonly record struct Reply(string Body, string? Cookie, string? Error);

    const double cNetworkTimeOut = 10;
    /// <summary>
    /// 16 MiB, or 16777216 bytes; it bounds the body as received and, in Unzip, the unpacked one.
    /// </summary>
    const int cLargest = 16 << 20;

    /// <summary>
    /// Shared by all connectors, so the handler must not keep cookies; each connector sends its own
    /// by hand. Unpacking is switched off here too and done in Post.
    /// </summary>
    static readonly System.Net.Http.HttpClient sHttp = new(new System.Net.Http.SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false, AutomaticDecompression = DecompressionMethods.None })
    {
        Timeout = TimeSpan.FromSeconds(cNetworkTimeOut), MaxResponseContentBufferSize = cLargest,
    };

    string? mCookie;

    public string aUrl { get; set; } = "";
    public int aHttpSeq { get; private set; }
    /// <summary>Asks for compressed replies.</summary>
    public bool vCompressMode { get; set; }

    /// <summary>For a component of the caller to run.</summary>
    public IEnumerator Request(IEnumerable<(string Name, string Value)> pForm, string pRoute, OnResponseDelegate? pCallback)
    {
        var fields = pForm.Append(("httpseq", aHttpSeq.ToString(CultureInfo.InvariantCulture)));
        // Names and values are escaped so that they can't break the form: "a b" with "1&2" becomes
        // a%20b=1%262.
        var body = string.Join('&', fields.Select(field => $"{Uri.EscapeDataString(field.Item1)}={Uri.EscapeDataString(field.Item2)}"));
        // Copied before the task starts, so a later change to the properties does not affect a
        // request under way.
        var (url, cookie, compress, began) = (aUrl + pRoute, mCookie, vCompressMode, Clock.RealNow);
        var sending = Underway.Count(Task.Run(() => Post(url, body, cookie, compress)));
        while (!sending.IsCompleted && Clock.RealNow - began < cNetworkTimeOut) yield return null;
        // The post is not cancelled here; its late result is dropped, and neither the cookie nor
        // the number changes.
        if (!sending.IsCompleted)
        {
            Logger.LogError("network time out");
            pCallback?.Invoke(null, ErrorCode.NetworkTimeOut);
            yield break;
        }
        // Doesn't block, as the task is complete, and Post turns its exceptions into the Error
        // text.
        var reply = sending.Result;
        if (reply.Error != null)
        {
            Logger.LogError("lWWW.error :" + reply.Error);
            pCallback?.Invoke(null, ErrorCode.NoServer);
            yield break;
        }
        mCookie = reply.Cookie ?? mCookie;
        // Counts replies that arrived, even if the body then turns out not to be a JSON object.
        aHttpSeq++;
        var read = Read(reply.Body);
        pCallback?.Invoke(read, read == null ? ErrorCode.NoResponse : ErrorCode.None);
    }

    static JsonObj? Read(string pBody)
    {
        try
        {
            // Valid JSON of another kind, such as a list, also gives null and so NoResponse.
            return Json.Parse(pBody) as JsonObj;
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    static async Task<Reply> Post(string pUrl, string pForm, string? pCookie, bool pCompress)
    {
        try
        {
            using System.Net.Http.HttpRequestMessage request = new(System.Net.Http.HttpMethod.Post, pUrl);
            request.Content = new System.Net.Http.StringContent(pForm, Encoding.UTF8, "application/x-www-form-urlencoded");
            if (pCompress) request.Headers.TryAddWithoutValidation("accept-encoding", "gzip");
            if (pCookie != null) request.Headers.TryAddWithoutValidation("Cookie", pCookie);
            using var reply = await sHttp.SendAsync(request).ConfigureAwait(false);
            reply.EnsureSuccessStatusCode();
            var bytes = await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
            // Only the first cookie is kept, without its attributes: "sid=1; Path=/" becomes
            // "sid=1".
            var cookie = reply.Headers.TryGetValues("Set-Cookie", out var cookies) ? cookies.First().Split(';')[0] : null;
            return new(Encoding.UTF8.GetString(reply.Content.Headers.ContentEncoding.Contains("gzip") ? Unzip(bytes) : bytes), cookie, null);
        }
        catch (Exception e)
        {
            return new("", null, e.Message);
        }
    }

    static byte[] Unzip(byte[] pPacked)
    {
        using GZipStream stream = new(new MemoryStream(pPacked), CompressionMode.Decompress);
        using MemoryStream plain = new();
        var block = new byte[4096];
        for (int count; (count = stream.Read(block)) > 0;)
        {
            // Checked before each block is written, since a small packed body can unpack to a very
            // large one.
            if (plain.Length + count > cLargest) throw new InvalidDataException($"more than {cLargest} bytes");
            plain.Write(block, 0, count);
        }
        return plain.ToArray();
    }
}
