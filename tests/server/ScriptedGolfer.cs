using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>Plays matches by rule: so many metres nearer with each stroke, and into the cup with the given one.</summary>
public sealed class ScriptedGolfer(ServerClient client, int holesWith)
{
    ServerClient.Line? room;
    string match = "";
    int me;

    /// <summary>After this stroke the connection breaks off and comes back; 0 for never.</summary>
    public int CutAfter { get; set; }
    public int Strokes { get; private set; }

    public async Task Match(int channel)
    {
        await client.Lobby!.Send(new SocketRequestEnterChannel { aGSN = client.Gsn, vChannel = channel, vBagId = 1, vGolfBallCode = 2001 });
        Assert.True((await client.Lobby.Next<SocketResponseEnterChannel>()).vResult);
        await client.Lobby.Next<SocketResponsePreMatchInfo>();
    }

    public async Task Enter()
    {
        await client.Lobby!.Send(new SocketRequestGameSvrConnect { aGSN = client.Gsn });
        var there = await client.Lobby.Next<SocketResponseGameSvrConnect>();
        (match, Strokes) = (there.vMatchId!, 0);
        await Enter(there.vUrl!);
    }

    async Task Enter(string url)
    {
        room = await ServerClient.Line.Connect(url);
        await Say(new SocketRequestRoomEnter());
        var summary = await room.Next<SocketResponsePlaySummary>();
        me = summary.vMatchInfo.aMatchUsers.FindIndex(user => user.aProfile!.aUserInfo!.aGSN == client.Gsn);
        await Say(new SocketRequestRoomReady());
    }

    Task Say(SocketRequestRoomMsg message)
    {
        (message.aGSN, message.vMatchId) = (client.Gsn, match);
        return room!.Send(message);
    }

    /// <summary>Plays on until the result comes.</summary>
    public async Task<SocketResponseMatchResult> Play(string roomUrl)
    {
        var result = client.Lobby!.Next<SocketResponseMatchResult>();
        while (true)
        {
            var next = room!.Next(typeof(SocketResponseTurnStart), typeof(SocketResponsePlayEvent), typeof(SocketResponseWinningShot));
            if (await Task.WhenAny(next, result) == result) return await result;
            switch (await next)
            {
                case SocketResponseTurnStart turn when turn.vPlayerIdx == me:
                    await Strike(turn.vBallPosList[me]);
                    if (Strokes != CutAfter) break;
                    CutAfter = 0;
                    room.Dispose();
                    await Enter(roomUrl);
                    break;
                case SocketResponsePlayEvent { vPlayEventData: PlayEventShot }: await Say(new SocketRequestShotPlayEnd()); break;
                case SocketResponseWinningShot: await Say(new SocketRequestWinningShotReady()); break;
            }
        }
    }

    async Task Strike(Vector3 ball)
    {
        Strokes++;
        var holed = Strokes >= holesWith;
        Vector3 to = ball + new Vector3(0, 0, 50);
        PlayEventShot shot = new()
        {
            aCanShot = true, aBallPos = to, aGroundType = 2, aHoleIn = holed, aDistance = 50, aRemainDistance = holed ? 0 : 100 - 10 * Strokes, aTeeShot = Strokes == 1,
            aPoints = [ball, to], aHitPoints = [to], aHitPointIndex = [1], aPlayEventLog = new() { aClubCode = 1100, aElapsedTimeMilli = 3000 },
        };
        await Say(new SocketRequestPlayEvent { vPlayEventData = shot });
        await Say(new SocketRequestShotPlayEnd());
    }

    public void Leave() => room?.Dispose();
}
