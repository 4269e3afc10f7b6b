using System.Diagnostics;
using System.Globalization;
using System.Net.Http;

namespace TeeSurge;

/// <summary>
/// The time that a game with frames of a fixed length shares with its server: the server goes on as far as the frames, and they wait for it.
/// The game's clock moves with each of its answers, so that the two never differ.
/// </summary>
public sealed class SharedTime
{
    const int cRate = 60, cFrames = 6;
    /// <summary>A server that isn't there is asked less often.</summary>
    const int cFramesWithout = 60;
    /// <summary>After a frame that took so long the server may have gone on by itself.</summary>
    const double cLongFrame = 1;

    static readonly System.Net.Http.HttpClient sHttp = new(new SocketsHttpHandler { UseCookies = false }) { Timeout = TimeSpan.FromSeconds(10) };

    DateTime mNow = DateTime.UtcNow;
    double? mPassed;
    int mFrames;
    long mTold;

    /// <summary>Before each frame; gives the time of day.</summary>
    public DateTime Next()
    {
        TimeUtil.aDeviceUtcNow = () => mNow;
        if (++mFrames < (mPassed == null ? cFramesWithout : cFrames) && Stopwatch.GetElapsedTime(mTold).TotalSeconds < cLongFrame) return mNow;
        var seconds = (double)mFrames / cRate;
        var passed = Tell(seconds).GetAwaiter().GetResult();
        mNow = mNow.AddSeconds(mPassed is { } last && passed >= last ? passed.Value - last : seconds);
        (mPassed, mFrames, mTold) = (passed, 0, Stopwatch.GetTimestamp());
        return mNow;
    }

    /// <summary>The seconds since the server's start; none without a server.</summary>
    static async Task<double?> Tell(double pSeconds)
    {
        try
        {
            var url = string.Create(CultureInfo.InvariantCulture, $"{GameNetworkManager.ServerAddress}clock/{pSeconds}/{Environment.ProcessId}");
            using var reply = await sHttp.PostAsync(url, null).ConfigureAwait(false);
            return reply.IsSuccessStatusCode ? double.Parse(await reply.Content.ReadAsStringAsync().ConfigureAwait(false), CultureInfo.InvariantCulture) : null;
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            return null;
        }
    }
}
