using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using static TeeSurge.Curl;

namespace TeeSurge;

/// <summary>
/// Runs all transfers on a thread of its own, the only one that touches the library. Others queue orders and wake it.
/// Where there is no library the runtime carries them.
/// </summary>
sealed unsafe class CurlPump : IDisposable
{
    /// <summary>Bytes per second and seconds below which a transfer counts as dead.</summary>
    internal const int cLowSpeed = 2048, cLowSpeedTime = 30;
    internal const long cLargestBody = 256L << 20;
    /// <summary>The library takes up to a hundred buffers at once before it looks at the speed.</summary>
    const int cSlowBuffer = 1024;

    static readonly bool sHasLibrary;
    static CurlPump? sMain;

    readonly ConcurrentQueue<Action> mOrders = new();
    readonly Dictionary<nint, CurlTransfer> mRunning = [];
    readonly Action<Action> mPost;
    readonly WebTransfers? mWeb;
    readonly nint mMulti;
    readonly Thread? mThread;
    volatile bool mStop;

    static CurlPump()
    {
        sHasLibrary = FindLibrary();
        if (sHasLibrary)
        {
            // Both use OpenSSL, and whoever is first says whether it is cleaned up at the program's end. The runtime forbids it: a thread that still draws random numbers would crash.
            RandomNumberGenerator.GetBytes(1);
            GlobalInit(new(3)); // everything
        }
        Loop.Resetting += () =>
        {
            sMain?.Dispose();
            sMain = null;
        };
    }

    internal CurlPump(Action<Action> pPost, bool pByLibrary)
    {
        mPost = pPost;
        if (!pByLibrary)
        {
            mWeb = new(pPost);
            return;
        }
        mMulti = MultiInit();
        MultiSet(mMulti, 3, new(2)); // share connections where HTTP/2 allows
        (mThread = new(Work) { IsBackground = true, Name = "downloads" }).Start();
    }

    public static CurlPump main => sMain ??= new(Loop.Post, sHasLibrary);

    public void Start(CurlTransfer pTransfer)
    {
        Underway.Count(pTransfer.Over.Task);
        if (mWeb != null) mWeb.Start(pTransfer);
        else Order(() => Begin(pTransfer));
    }

    public void Abort(CurlTransfer pTransfer)
    {
        if (mWeb != null) mWeb.Abort(pTransfer);
        else Order(() =>
        {
            if (pTransfer.Easy != 0) End(pTransfer, cAborted);
        });
    }

    public void Dispose()
    {
        if (mStop) return;
        mStop = true;
        mWeb?.Dispose();
        if (mThread == null) return;
        Wakeup(mMulti);
        mThread.Join();
        MultiCleanup(mMulti); // not by the thread itself, which may be gone before it is woken
    }

    void Order(Action pOrder)
    {
        mOrders.Enqueue(pOrder);
        Wakeup(mMulti);
    }

    void Work()
    {
        while (!mStop)
        {
            while (mOrders.TryDequeue(out var order)) order();
            Perform(mMulti, out _);
            for (Message* message; (message = Read(mMulti, out _)) != null;)
                if (message->Kind == 1) End(mRunning[message->Easy], message->Result);
            Poll(mMulti, 0, 0, 1000, out _);
        }
        while (mOrders.TryDequeue(out var order)) order(); // whoever waits for these hears of their end, too
        foreach (var transfer in mRunning.Values.ToArray()) End(transfer, cAborted);
    }

    void Begin(CurlTransfer t)
    {
        var easy = t.Easy = Init();
        t.Self = GCHandle.Alloc(t);
        foreach (var line in t.RequestHeaders) t.List = Append(t.List, line);
        Set(easy, Option.Url, t.Url);
        Set(easy, Option.Protocols, "http,https");
        Set(easy, Option.HttpHeader, t.List);
        Set(easy, Option.NoProxy, LocalProxy.cOwn);
        Set(easy, Option.NoSignal, new CLong(1));
        Set(easy, Option.HttpVersion, new CLong(4)); // 2 over TLS, else 1.1
        // Over plain HTTP the first transfers would run one after the other.
        Set(easy, Option.PipeWait, new CLong(t.Url.StartsWith("https:") ? 1 : 0));
        Set(easy, Option.TimeoutMs, new CLong(t.Timeout));
        Set(easy, Option.ConnectTimeoutMs, new CLong(t.ConnectTimeout));
        Set(easy, Option.LowSpeedLimit, new CLong(cLowSpeed));
        Set(easy, Option.LowSpeedTime, new CLong(cLowSpeedTime));
        Set(easy, Option.MaxFileSize, cLargestBody);
        if (CurlBundleOptions.aMaxReceiveSpeed > 0)
        {
            Set(easy, Option.MaxReceiveSpeed, (long)CurlBundleOptions.aMaxReceiveSpeed);
            Set(easy, Option.BufferSize, new CLong(cSlowBuffer));
        }
        if (t.OutData is { } data)
        {
            Set(easy, Option.Post, new CLong(1));
            Set(easy, Option.PostFieldSize, (long)data.Length);
            fixed (byte* start = data) Set(easy, Option.CopyPostFields, (nint)start);
        }
        Set(easy, Option.WriteFunction, (nint)(delegate* unmanaged[Cdecl]<byte*, nuint, nuint, nint, nuint>)&OnBody);
        Set(easy, Option.HeaderFunction, (nint)(delegate* unmanaged[Cdecl]<byte*, nuint, nuint, nint, nuint>)&OnHeader);
        Set(easy, Option.ProgressFunction, (nint)(delegate* unmanaged[Cdecl]<nint, long, long, long, long, int>)&OnProgress);
        foreach (var option in (Option[])[Option.WriteData, Option.HeaderData, Option.ProgressData]) Set(easy, option, GCHandle.ToIntPtr(t.Self));
        Set(easy, Option.NoProgress, new CLong(0));
        mRunning.Add(easy, t);
        Add(mMulti, easy);
    }

    void End(CurlTransfer t, int pResult)
    {
        Get(t.Easy, Info.ResponseCode, out CLong status);
        (t.Result, t.Status) = (pResult, (int)status.Value);
        if (pResult == 0) Volatile.Write(ref t.length, t.received); // also when none was announced
        mRunning.Remove(t.Easy);
        Remove(mMulti, t.Easy);
        Cleanup(t.Easy);
        FreeList(t.List);
        t.Self.Free();
        t.Easy = 0;
        mPost(() => t.Done?.Invoke());
        t.Over.TrySetResult();
    }

    static CurlTransfer Of(nint pSelf) => (CurlTransfer)GCHandle.FromIntPtr(pSelf).Target!;

    // No exception may leave these: they are called from C.

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nuint OnBody(byte* data, nuint size, nuint count, nint self)
    {
        try
        {
            var transfer = Of(self);
            // The announced length is checked by the library, an unannounced one here.
            if (transfer.Body.Length + (long)(size * count) > cLargestBody) return 0;
            transfer.Body.Write(new ReadOnlySpan<byte>(data, (int)(size * count)));
            Volatile.Write(ref transfer.received, transfer.Body.Length);
            return size * count;
        }
        catch
        {
            return 0; // less than given ends the transfer
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nuint OnHeader(byte* data, nuint size, nuint count, nint self)
    {
        try
        {
            Of(self).Headers.Add(Encoding.UTF8.GetString(data, (int)(size * count)).TrimEnd());
            return size * count;
        }
        catch
        {
            return 0;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnProgress(nint self, long total, long now, long upTotal, long up)
    {
        if (total > 0) Volatile.Write(ref Of(self).length, total);
        return 0;
    }
}
