/*
 * Times one message to a region's server and back. Measure sets the deadline and opens the line,
 * the open response sends the present time, and OnPing subtracts it from the time of the echo.
 * Answer and deadline both end in Next, which closes the line before the network manager goes on.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Measures how fast one region of game servers answers, and goes on to the next.</summary>
public sealed class GamePingSocketIOClient : SocketIOClient
{
    /// <summary>Seconds for a region that doesn't answer.</summary>
    const double cPatience = 3;

    double mUntil = double.PositiveInfinity;

    public override EType eType => EType.GamePing;
    public string aRegion { get; set; } = "";

    static double Now => (TimeUtil.UtcNow - TimeUtil.InitDateTime).TotalMilliseconds;

    private protected override void BindSocketResponse()
    {
        Bind<SocketResponseOpen>(_ => Request(new SocketRequestPing { vSendDateTime = Now.ToString("G15", CultureInfo.InvariantCulture) }));
        Bind<SocketResponsePing>(OnPing);
    }

    public void Measure(string pRegion)
    {
        (aRegion, mUntil) = (pRegion, Clock.RealNow + cPatience);
        StartNetwork();
    }

    public override void StopNetwork(bool pReconnect)
    {
        // A final stop clears the deadline, or EachFrame would call Next again. A reconnect keeps
        // it, so retries share the same 3 seconds.
        if (!pReconnect) mUntil = double.PositiveInfinity;
        base.StopNetwork(pReconnect);
    }

    void OnPing(SocketResponsePing pResponse)
    {
        // Sent at 1000 and back at 1045 gives 45 milliseconds; fractions are cut off.
        pResponse.vPing = (int)(Now - double.Parse(pResponse.vSendDateTime ?? "", CultureInfo.InvariantCulture));
        foreach (var server in GameUserData.main.aGameServerPingInfos ?? [])
            if (server.aRegion == aRegion) server.aPingMs = pResponse.vPing;
        Next();
    }

    protected override void EachFrame()
    {
        if (Clock.RealNow >= mUntil) Next();
    }

    void Next()
    {
        StopNetwork(false);
        mNetworkManager.SendGamePingSocketIO();
    }
}
