/*
 * Sends one address, with its body and headers, through CurlPump.main, using a fresh CurlTransfer
 * for each attempt. SendWebRequest goes through Send and Start; when the network fails, SendLater
 * waits and sends again until isDone is set. The properties read whichever transfer curl holds at
 * the moment, so their values start over with a retry. Start and Finish let another owner drive
 * the request without the retries. Headers, timeouts and content type must be set before sending,
 * because Start copies them into the transfer.
 */
using System.Collections;
using System.Text;

namespace TeeSurge;

/// <summary>A request for one address, sent alone or as part of a <see cref="CurlMultiWebRequest"/>.</summary>
public sealed class CurlWebRequest : IDisposable
{
    const float cRetryPause = 1;
    static readonly int[] sGood = [200, 203, 204];

    readonly Dictionary<string, string> mHeaders = new(StringComparer.OrdinalIgnoreCase);
    readonly string mUrl;
    /// <summary>
    /// Replaced by each Start. The constructor's one is never started and only gives the properties
    /// something to read.
    /// </summary>
    CurlTransfer curl;

    CurlWebRequest(string pUrl, byte[]? pData)
    {
        (mUrl, outData) = (pUrl, pData);
        curl = new(pUrl);
    }

    public object? userData { get; set; }
    /// <summary>Milliseconds; 0 sets no limit.</summary>
    public int timeout { get; set; }
    public int connectionTimeout { get; set; } = 5000;
    /// <summary>How often it is sent again when the network fails.</summary>
    public int retryCount { get; set; } = 5;
    public string contentType { get; set; } = "application/text";
    public string method => outData == null ? "GET" : "POST";
    public byte[]? outData { get; }
    public byte[] inData => curl.Body.ToArray();
    /// <summary>
    /// The buffer may be longer than what was written, so the body's length bounds the decoding.
    /// </summary>
    public string Text => Encoding.UTF8.GetString(curl.Body.GetBuffer(), 0, (int)curl.Body.Length);
    public bool isDone { get; private set; }

    /// <summary>
    /// Takes the last status line, since the headers of one transfer may hold several; "HTTP/1.1
    /// 200 OK" gives "HTTP/1.1".
    /// </summary>
    public string httpVersion => curl.Headers.LastOrDefault(line => line.StartsWith("HTTP/"), "").Split(' ')[0];
    public int status => curl.Status;
    /// <summary>-1 until the answer announces it.</summary>
    public long inDataLength => curl.Length;
    public long recievedDataLength => curl.Received;
    /// <summary>
    /// 50 of 200 bytes give 0.25. An unknown or zero length gives 1, even before anything has
    /// arrived.
    /// </summary>
    public float progress => curl.Length > 0 && curl.Received <= curl.Length ? (float)curl.Received / curl.Length : 1;

    public bool isNetworkError => curl.Result > 0;
    public bool isHttpError => !sGood.Contains(curl.Status);
    public string? error => isNetworkError ? Curl.NameOf(curl.Result) : null;
    public bool isGood => isDone && !isNetworkError && !isHttpError;

    public static CurlWebRequest Get(string pUrl) => new(pUrl, null);
    public static CurlWebRequest Post(string pUrl, byte[] pData) => new(pUrl, pData);
    public static CurlWebRequest Post(string pUrl, string pData) => new(pUrl, Encoding.UTF8.GetBytes(pData));

    public void SetRequestHeader(string pName, string pValue) => mHeaders[pName] = pValue;

    public string? GetResponseHeader(string pName) => GetResponseHeaders().GetValueOrDefault(pName);

    public Dictionary<string, string> GetResponseHeaders()
    {
        Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
        // Lines without a colon, such as the status line, are skipped, and a repeated name keeps
        // its last value.
        foreach (var line in curl.Headers)
            if (line.IndexOf(':') is > 0 and var colon) headers[line[..colon]] = line[(colon + 1)..].Trim();
        return headers;
    }

    /// <summary>Tries again after a while when the network fails. A routine waits with the result.</summary>
    public Wait SendWebRequest()
    {
        Send(retryCount);
        return Wait.Until(() => isDone);
    }

    /// <summary>
    /// A retryCount of 5 allows six attempts. An answer with a bad status is no network failure, so
    /// it ends the request at once.
    /// </summary>
    void Send(int pRetries) => Start(() =>
    {
        if (!isNetworkError || curl.Result == Curl.cAborted || pRetries == 0) isDone = true;
        else Routine.RunGlobal(SendLater(pRetries - 1));
    });

    IEnumerator SendLater(int pRetries)
    {
        yield return Wait.RealSeconds(cRetryPause);
        if (!isDone) Send(pRetries); // disposed meanwhile
    }

    internal void Start(Action pDone)
    {
        var transfer = curl = new(mUrl) { OutData = outData, Timeout = timeout, ConnectTimeout = connectionTimeout, Done = pDone };
        foreach (var (name, value) in mHeaders) transfer.RequestHeaders.Add($"{name}: {value}");
        if (outData != null) transfer.RequestHeaders.Add("Content-Type: " + contentType);
        CurlPump.main.Start(transfer);
    }

    internal void Finish() => isDone = true;

    public void Abort() => CurlPump.main.Abort(curl);

    public void Dispose()
    {
        userData = null;
        if (isDone) return;
        // The pump looks at Done only when the posted end runs, so clearing it keeps a late end
        // from starting a retry.
        curl.Done = null;
        isDone = true;
        CurlPump.main.Abort(curl);
    }
}
