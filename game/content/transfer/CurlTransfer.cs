using System.Runtime.InteropServices;

namespace TeeSurge;

/// <summary>One transfer of the pump. Result, status, headers and body are read only after <see cref="Done"/>.</summary>
sealed class CurlTransfer(string pUrl)
{
    public readonly string Url = pUrl;
    /// <summary>A header without a value is left out of the request.</summary>
    public readonly List<string> RequestHeaders = ["Expect:"], Headers = [];
    public readonly MemoryStream Body = new();
    public byte[]? OutData;
    /// <summary>Milliseconds; 0 sets no limit.</summary>
    public int Timeout, ConnectTimeout = 30000;
    public int Result = -1, Status;
    public Action? Done;

    internal long received, length = -1;
    internal nint Easy, List;
    internal GCHandle Self;
    internal readonly CancellationTokenSource Ending = new();
    /// <summary>Ended, though nobody may have heard of it yet.</summary>
    internal readonly TaskCompletionSource Over = new();

    public long Received => Volatile.Read(ref received);
    /// <summary>-1 until the answer announced it.</summary>
    public long Length => Volatile.Read(ref length);
}
