/*
 * Drives one client through a match over two connections: the lobby line, which finds the opponent
 * and later brings the result, and a room line, which carries the turns. Match comes first, then
 * Enter, which learns the match id and secret that the room messages need; Return takes both from
 * a new login instead. Both end in Open, which must have run before Play or Turns. Those two read
 * the room line and hand each message to Take, which answers it or lets Strike play.
 */
namespace TeeSurge.Tests;

/// <summary>Plays matches by rule: a little nearer with each stroke, and into the cup with the given one.</summary>
public sealed class ScriptedGolfer(ServerClient client, int holesWith)
{
    ServerClient me = client;
    ServerClient.Line? room;
    string match = "";
    string? secret;
    /// <summary>
    /// Open sets index, this golfer's place in the match's list of users; Strike sets strokes, the
    /// number of his latest stroke.
    /// </summary>
    int index, strokes;

    /// <summary>After this stroke the connection breaks off and comes back; 0 for never.</summary>
    public int CutAfter { get; set; }

    public string MatchId => match;
    public string? Secret => secret;

    /// <summary>Asks for a match until there is an opponent.</summary>
    public async Task Match(int channel, GAMEMODE mode = GAMEMODE.TOUR)
    {
        await me.Lobby!.Send(new SocketRequestEnterChannel { aGSN = me.Gsn, vGameMode = mode, vChannel = channel, vBagId = 1, vGolfBallCode = 2001 });
        await me.Lobby.Next<SocketResponseEnterChannel>();
        await me.Lobby.Next<SocketResponsePreMatchInfo>();
    }

    public async Task Enter()
    {
        await me.Lobby!.Send(new SocketRequestGameSvrConnect { aGSN = me.Gsn });
        var connect = await me.Lobby.Next<SocketResponseGameSvrConnect>();
        (match, secret) = (connect.vMatchId!, connect.vSecret);
        await Open();
    }

    /// <summary>Takes up the match after a new login.</summary>
    public async Task Return(ServerClient client)
    {
        (me, match, secret) = (client, client.Room!.aId!, client.Room.aSecret);
        await Open();
    }

    /// <summary>
    /// Also used to come back: the old line is closed, and the same secret is shown on a new one.
    /// The index is looked up afresh, since turns name their player by position and not by id.
    /// </summary>
    async Task Open()
    {
        room?.Dispose();
        room = await ServerClient.Line.Connect(me.RoomAddress);
        await Say(new SocketRequestRoomEnter { vSecret = secret });
        var summary = await room.Next<SocketResponsePlaySummary>();
        index = summary.vMatchInfo.aMatchUsers.FindIndex(user => user.aProfile!.aUserInfo!.aGSN == me.Gsn);
        await Say(new SocketRequestRoomReady());
    }

    Task Say(SocketRequestRoomMsg message)
    {
        (message.aGSN, message.vMatchId) = (me.Gsn, match);
        return room!.Send(message);
    }

    /// <summary>Plays on until the result comes.</summary>
    public async Task<SocketResponseMatchResult> Play()
    {
        // One task serves all rounds of the loop, because the result comes over the lobby line
        // while the turns come over the room line.
        var result = me.Lobby!.Next<SocketResponseMatchResult>();
        while (true)
        {
            var next = room!.Next(typeof(SocketResponseTurnStart), typeof(SocketResponsePlayEvent), typeof(SocketResponseWinningShot));
            if (await Task.WhenAny(next, result) == result) return await result;
            await Take(await next);
            // With CutAfter 2 the line is reopened once, after the second stroke has gone out.
            // Zero is tested apart because strokes is also 0 before his first turn.
            if (strokes != CutAfter || CutAfter == 0) continue;
            CutAfter = 0;
            await Open();
        }
    }

    /// <summary>Plays or watches until so many turns have begun.</summary>
    public async Task Turns(int count)
    {
        while (count > 0)
        {
            var next = await room!.Next(typeof(SocketResponseTurnStart), typeof(SocketResponsePlayEvent));
            // Turns of both golfers count. The last one is still handled before this returns, so
            // if it is his own, his stroke has been sent.
            if (next is SocketResponseTurnStart) count--;
            await Take(next);
        }
    }

    async Task Take(SocketResponse message)
    {
        switch (message)
        {
            case SocketResponseTurnStart turn when turn.vPlayerIdx == index: await Strike(turn); break;
            case SocketResponsePlayEvent { vPlayEventData: PlayEventShot }: await Say(new SocketRequestShotPlayEnd()); break;
            case SocketResponseWinningShot: await Say(new SocketRequestWinningShotReady()); break;
        }
    }

    async Task Strike(SocketResponseTurnStart turn)
    {
        // With two shots on record this is stroke 3. If holesWith is 3 it goes in and leaves 0;
        // otherwise it would leave 70.
        strokes = turn.vPlayerShots[index] + 1;
        var holed = strokes >= holesWith;
        Vector3 ball = turn.vBallPosList[index], to = ball + new Vector3(0, 0, 50);
        await Say(new SocketRequestPlayEvent
        {
            vPlayEventData = new PlayEventShot
            {
                aCanShot = true, aBallPos = to, aGroundType = 2, aHoleIn = holed, aDistance = 50, aRemainDistance = holed ? 0 : 100 - 10 * strokes, aTeeShot = strokes == 1,
                aPoints = [ball, to], aHitPoints = [to], aHitPointIndex = [1], aPlayEventLog = new() { aClubCode = 1100, aElapsedTimeMilli = 3000 },
            },
        });
        await Say(new SocketRequestShotPlayEnd());
    }
}
