/*
 * Sends queued packets to the game server one at a time, driven by EachFrame once Init has given
 * the address and callbacks and StartNetwork has run. Request only adds to the queue; Send takes
 * the head and Post starts the transfer on a worker task. Continue looks at that task each frame
 * and passes the body to Answer, plans another try or gives up. mSending is the packet under way
 * and mReply its current attempt; a packet without an attempt is waiting for mNextTry. A code that
 * ends the session is kept in mStopped and ends what is still queued.
 */
using System.Globalization;
using System.Net;
using System.Text;

namespace TeeSurge;

/// <summary>Posts requests one after the other. Each ends exactly once, whatever the server or the network does.</summary>
public sealed class GameHttpNetwork : Component
{
    /// <summary>
    /// Error is null only for a success status; Status is 0 when no reply came at all.
    /// </summary>
    internal readonly record struct Reply(HttpStatusCode Status, string Body, string? Error);

    /// <summary>A bad line: it is given the address and what sends the request, and says what comes back.</summary>
    internal static Func<string, Func<Task<Reply>>, Task<Reply>>? Line;

    /// <summary>
    /// 16 &lt;&lt; 20 = 16,777,216 bytes.
    /// </summary>
    const int cLargestReply = 16 << 20;
    /// <summary>Seconds.</summary>
    const double cNetworkTimeOut = 10, cGiveUpAfter = 60, cLongestPause = 8, cAliveCheck = 60, cAliveAfter = 30 * 60;

    /// <summary>
    /// Redirects aren't followed, so one counts as an error status and takes the way of a failed
    /// attempt.
    /// </summary>
    static readonly System.Net.Http.HttpClient sHttp = new(new System.Net.Http.SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
    {
        Timeout = TimeSpan.FromSeconds(cNetworkTimeOut), MaxResponseContentBufferSize = cLargestReply,
    };

    /// <summary>
    /// Holds only what waits; the packet under way has left it for mSending.
    /// </summary>
    readonly List<HttpPacket> mPacketQueue = [];
    Action<ERRCODE>? mRecvErrCodeDelegate;
    Func<ERRCODE, bool> mStops = _ => false;
    string mServerUrl = "";
    bool mAllowLog, mRunning;

    HttpPacket? mSending;
    Task<Reply>? mReply;
    CancellationTokenSource? mCancel;
    /// <summary>
    /// Seconds on Clock.RealNow, except mPause, which is the length of the wait after the next
    /// failure.
    /// </summary>
    double mFirstTry, mNextTry, mPause, mLastRecv, mLastCheck;
    /// <summary>
    /// Anything but NONE means that the session is over; only StartNetwork clears it.
    /// </summary>
    ERRCODE mStopped;

    /// <summary>The number of answered requests; the server sees it as "httpseq".</summary>
    public int aHttpSeq { get; private set; }
    /// <summary>Shown while requests wait.</summary>
    public Node? aNetworkLoad { get; private set; }
    public int aWaiting => mPacketQueue.Count + (mSending == null ? 0 : 1);
    /// <summary>The server owes an answer.</summary>
    internal bool aIsOwed => mReply is { IsCompleted: false };

    /// <param name="pStops">Whether a code ends the session.</param>
    public void Init(string pServerUrl, Action<ERRCODE> pRecvErrCode, Func<ERRCODE, bool> pStops, bool pAllowLog) =>
        (mServerUrl, mRecvErrCodeDelegate, mStops, mAllowLog) = (pServerUrl, pRecvErrCode, pStops, pAllowLog);

    /// <summary>
    /// Leaves the queue as it is, so requests made before the start go out now.
    /// </summary>
    public void StartNetwork()
    {
        (aHttpSeq, mStopped, mRunning) = (0, ERRCODE.NONE, true);
        // Counts the time without an answer from the start on, so that no sign of life is due at
        // once.
        mLastRecv = mLastCheck = Clock.RealNow;
    }

    /// <summary>A request under way goes back to the head of the queue.</summary>
    public void StopNetwork()
    {
        mRunning = false;
        mCancel?.Cancel();
        // The packet keeps its finished form, so it later goes out with the same "httpseq". The
        // dropped reply is no longer looked at, even if it still arrives.
        if (mSending is { } packet) mPacketQueue.Insert(0, packet);
        (mSending, mReply) = (null, null);
    }

    public void Request(HttpPacket pPacket) => mPacketQueue.Add(pPacket);

    public void BindNetworkLoad(Node? pNetworkLoad) => aNetworkLoad = pNetworkLoad;

    public void RemoveNetworkLoad()
    {
        // Hidden first, since after the next line nothing here could switch it off.
        ShowLoad(false);
        aNetworkLoad = null;
    }

    public void Log(object pMessage)
    {
        if (mAllowLog) Engine.Log.Info($"<color=#BEEA74FF>{pMessage}</color>");
    }

    /// <summary>Every flow begins anew with the loading scene, so nobody waits for what was under way.</summary>
    protected override void WhenDestroyed()
    {
        // Puts the packet under way back into the queue, so that the loop below ends it too.
        StopNetwork();
        foreach (var packet in mPacketQueue)
        {
            packet.vResponseDelegate = null;
            packet.End(ERRCODE.NO_SERVER);
        }
        mPacketQueue.Clear();
    }

    protected override void EachFrame()
    {
        if (!mRunning) return;
        // Requests made after the end of the session get the same code in the next frame instead
        // of being sent.
        if (mStopped != ERRCODE.NONE)
        {
            EndWaiting(mStopped);
            return;
        }
        KeepAlive();
        // The queue is looked at only when nothing is under way. If the load node has just been
        // switched on, sending waits for the next frame.
        if (mSending != null)
        {
            ShowLoad(true); // the node may have come meanwhile
            Continue(mSending);
        }
        else if (mPacketQueue.Count == 0) ShowLoad(false);
        else if (!ShowLoad(true)) Send();
    }

    /// <summary>Says whether that changed anything.</summary>
    bool ShowLoad(bool pShow)
    {
        // Without a node this gives false, so a missing node doesn't hold up sending.
        if (!aNetworkLoad || aNetworkLoad.Active == pShow) return false;
        aNetworkLoad.Active = pShow;
        return true;
    }

    void KeepAlive()
    {
        // Looks once a minute. After 30 * 60 = 1800 seconds without an answer it queues a request,
        // and another at each later check until an answer comes.
        if (Clock.RealNow - mLastCheck < cAliveCheck) return;
        mLastCheck = Clock.RealNow;
        if (Clock.RealNow - mLastRecv < cAliveAfter) return;
        var user = GameUserData.main;
        Request(new HttpPacketAlive { vGSN = user.aGSN, vSessionId = user.aSessionId });
    }

    void Send()
    {
        mSending = mPacketQueue[0];
        mPacketQueue.RemoveAt(0);
        // Built only once, so each further try sends the same text and number.
        mSending.vForm ??= Form(mSending) + "&httpseq=" + aHttpSeq.ToString(CultureInfo.InvariantCulture);
        (mFirstTry, mPause) = (Clock.RealNow, 0);
        Post(mSending);
    }

    /// <summary>
    /// Gives "name=value" pairs joined by "&amp;", with both sides escaped; a null value becomes an
    /// empty text.
    /// </summary>
    static string Form(HttpPacket pPacket) => string.Join('&', Wire.Members(pPacket, typeof(FormAttribute)).Select(field =>
        $"{Uri.EscapeDataString(field.Name)}={Uri.EscapeDataString(ParseUtil.Text(field.Value) ?? "")}"));

    void Post(HttpPacket pPacket)
    {
        mCancel = new();
        // Copied here because the task runs on another thread while the fields may change.
        var (url, form, cancel) = (mServerUrl + pPacket.vUrl, pPacket.vForm!, mCancel.Token);
        Task<Reply> Ask() => Underway.Count(Task.Run(() => Post(url, form, cancel)));
        // If Line is set, it receives Ask and decides itself whether and when the request is
        // really sent.
        mReply = Line?.Invoke(pPacket.vUrl, Ask) ?? Ask();
        Log($"{pPacket.vUrl} {aHttpSeq}");
    }

    /// <summary>
    /// Turns a failure into a Reply with an Error instead of throwing, so that Continue can read
    /// the result without a catch.
    /// </summary>
    static async Task<Reply> Post(string pUrl, string pForm, CancellationToken pCancel)
    {
        try
        {
            using System.Net.Http.StringContent form = new(pForm, Encoding.UTF8, "application/x-www-form-urlencoded");
            using var reply = await sHttp.PostAsync(pUrl, form, pCancel).ConfigureAwait(false);
            var body = await reply.Content.ReadAsStringAsync(pCancel).ConfigureAwait(false);
            return new(reply.StatusCode, body, reply.IsSuccessStatusCode ? null : $"{(int)reply.StatusCode} {reply.ReasonPhrase}");
        }
        catch (Exception e)
        {
            return new(0, "", e is OperationCanceledException ? "no answer in time" : e.Message);
        }
    }

    void Continue(HttpPacket pPacket)
    {
        // No attempt is running: the packet waits until its next try is due.
        if (mReply == null)
        {
            if (Clock.RealNow >= mNextTry) Post(pPacket);
            return;
        }
        if (!mReply.IsCompleted) return;
        var reply = mReply.Result;
        // Cleared before anything else, because a missing reply is what marks the pause between
        // two tries.
        mReply = null;
        if (reply.Error == null)
        {
            Answer(pPacket, reply.Body);
            return;
        }
        Logger.LogError($"[GameHttpNetwork] _Send, lWWW.error : {reply.Error}URL : {pPacket.vUrl}");
        // An address that the server doesn't know won't be tried again.
        if (reply.Status == HttpStatusCode.NotFound) GiveUp(pPacket, ERRCODE.INVALID_PACKET);
        else if (pPacket.vErrorRetry && Clock.RealNow + mPause - mFirstTry < cGiveUpAfter)
        {
            // The waits are 0, 1, 2, 4, 8 and then 8 seconds again, as long as the next try would
            // start less than 60 seconds after the first.
            mNextTry = Clock.RealNow + mPause;
            mPause = Math.Clamp(mPause * 2, 1, cLongestPause);
        }
        else
        {
            Logger.LogError("[GameHttpNetwork] Cannot send packet : NoServer");
            GiveUp(pPacket, ERRCODE.NO_SERVER);
        }
    }

    void GiveUp(HttpPacket pPacket, ERRCODE pCode)
    {
        // Cleared before the handler runs; if that stops the network, the finished packet must not
        // go back into the queue.
        mSending = null;
        End(pPacket, pCode);
        // Routes marked Silent end with the code but don't report it to the session.
        if (!HttpPacket.Route(pPacket.GetType()).Silent) mRecvErrCodeDelegate?.Invoke(pCode);
    }

    void Answer(HttpPacket pPacket, string pBody)
    {
        mSending = null;
        // An answer that can't be read also shows that the server is there.
        mLastRecv = Clock.RealNow;
        var code = Read(pPacket, pBody);
        if (mStops(code))
        {
            // Set first, so that requests made by the handlers below are ended too. The session
            // hears of the code last, when the packets have their end.
            mStopped = code;
            End(pPacket, code);
            EndWaiting(code);
            mRecvErrCodeDelegate?.Invoke(code);
            return;
        }
        End(pPacket, code);
        // Also counts answers with an error code, but not given-up requests or the answer that
        // ended the session.
        aHttpSeq++;
    }

    static ERRCODE Read(HttpPacket pPacket, string pBody)
    {
        try
        {
            var reply = Json.Parse(pBody) as JsonObj ?? throw new FormatException("no object");
            // Without "errcode", or for a route marked Bare, the reply counts as a success.
            var code = reply.TryGetValue("errcode", out var value) && !HttpPacket.Route(pPacket.GetType()).Bare ? (ERRCODE)ParseUtil.Strict(ParseUtil.Text(value), typeof(ERRCODE))! : ERRCODE.NONE;
            if (code == ERRCODE.NONE) Stock.Read(reply, () => pPacket.Parse(reply));
            return code;
        }
        catch (Exception e)
        {
            // Whatever a reply holds, it must not stop the requests behind it.
            Logger.LogError($"[GameHttpNetwork] The answer to \"{pPacket.vUrl}\" doesn't read: {e.Message}");
            return ERRCODE.INVALID_PACKET;
        }
    }

    void EndWaiting(ERRCODE pCode)
    {
        if (mPacketQueue.Count == 0) return;
        // Copied and cleared before the handlers run, since they may queue new requests while the
        // loop goes on.
        HttpPacket[] waiting = [.. mPacketQueue];
        mPacketQueue.Clear();
        foreach (var packet in waiting) End(packet, pCode);
    }

    /// <summary>
    /// An exception in one handler is logged and goes no further, so the other packets still get
    /// their end.
    /// </summary>
    static void End(HttpPacket pPacket, ERRCODE pCode)
    {
        try
        {
            pPacket.End(pCode);
        }
        catch (Exception e)
        {
            Logger.LogError($"[GameHttpNetwork] The handler of \"{pPacket.vUrl}\" failed: {e}");
        }
    }
}
