using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Plays matches by rule: a little nearer with each stroke, and into the cup with the given one.</summary>
public sealed class ScriptedGolfer(ServerClient client, int holesWith)
{
    const int cShowsDraw = 300;

    ServerClient me = client;
    ServerClient.Line? room;
    string match = "";
    string? secret;
    int index, strokes;
    MatchInfo? info;
    HoleCourse? course;
    bool shootOut;
    Task<SocketResponse>? coming;

    /// <summary>After this stroke the connection breaks off and comes back; 0 for never.</summary>
    public int CutAfter { get; set; }

    /// <summary>How often each shot is sent.</summary>
    public int Repeats { get; set; } = 1;
    /// <summary>Changes a shot before it goes out.</summary>
    public Action<PlayEventShot>? Forge { get; set; }
    public int GivesUpAt { get; set; }
    /// <summary>Shots of the opponent, as they came.</summary>
    public List<PlayEventShot> Seen { get; } = [];
    /// <summary>In the shoot-out.</summary>
    public bool LosesBall { get; set; }
    public int Ball { get; init; } = 2001;
    /// <summary>Takes this ball on the tee, and then the connection breaks off and comes back.</summary>
    public int? ChangesTo { get; set; }
    /// <summary>Before he answers to a draw the connection breaks off and comes back.</summary>
    public bool CutAtDraw { get; set; }
    /// <summary>The same once he has answered.</summary>
    public bool CutAfterDraw { get; set; }
    /// <summary>Told of all that the room says, before he does anything.</summary>
    public Action<SocketResponse> Hears { get; set; } = _ => { };
    /// <summary>What each message about a draw said of both golfers' strokes.</summary>
    public List<string> Draws { get; } = [];
    public int Par => course!.Map!.aPar;

    /// <summary>Where the server says that it is.</summary>
    public string? RoomUrl { get; private set; }
    public string MatchId => match;
    public string? Secret => secret;

    /// <summary>Asks for a match until there is an opponent.</summary>
    public async Task Match(int channel, GAMEMODE mode = GAMEMODE.TOUR)
    {
        await me.Lobby!.Send(new SocketRequestEnterChannel { aGSN = me.Gsn, vGameMode = mode, vChannel = channel, vBagId = 1, vGolfBallCode = Ball });
        await me.Lobby.Next<SocketResponseEnterChannel>();
        await me.Lobby.Next<SocketResponsePreMatchInfo>();
    }

    public async Task Enter()
    {
        await me.Lobby!.Send(new SocketRequestGameSvrConnect { aGSN = me.Gsn });
        var connect = await me.Lobby.Next<SocketResponseGameSvrConnect>();
        (RoomUrl, match, secret) = (connect.vUrl, connect.vMatchId!, connect.vSecret);
        await Open();
    }

    /// <summary>Takes up the match after a new login.</summary>
    public async Task Return(ServerClient client)
    {
        (me, match, secret) = (client, client.Room!.aId!, client.Room.aSecret);
        await Open();
    }

    public async Task Open()
    {
        room?.Dispose();
        room = await ServerClient.Line.Connect(me.RoomAddress);
        await Say(new SocketRequestRoomEnter { vSecret = secret });
        var summary = await room.Next<SocketResponsePlaySummary>();
        (info, shootOut) = (summary.vMatchInfo, summary.vShootout > 0);
        course = await TrueShots.Course(GolfMapSpec.GetKey(summary.vCourse, summary.vHole));
        index = summary.vMatchInfo.aMatchUsers.FindIndex(user => user.aProfile!.aUserInfo!.aGSN == me.Gsn);
        await Say(new SocketRequestRoomReady());
    }

    public void Leave() => room!.Dispose();
    public async Task<T> Next<T>() where T : SocketResponse => (T)await room!.Next(typeof(T));
    public async Task<bool> IsOnTurn() => (await Next<SocketResponseTurnStart>()).vPlayerIdx == index;

    public Task Say(SocketRequestRoomMsg message)
    {
        (message.aGSN, message.vMatchId) = (me.Gsn, match);
        return room!.Send(message);
    }

    /// <summary>Plays on until the result comes.</summary>
    public async Task<SocketResponseMatchResult> Play()
    {
        var result = me.Lobby!.Next<SocketResponseMatchResult>();
        while (true)
        {
            coming = room!.Next(typeof(SocketResponseTurnStart), typeof(SocketResponsePlayEvent), typeof(SocketResponseWinningShot), typeof(SocketResponseRematch), typeof(SocketResponseErrMsg), typeof(SocketResponsePlayerConnectState));
            if (await Task.WhenAny(coming, result) == result) return await result;
            await Take(await coming);
            if (strokes != CutAfter || CutAfter == 0) continue;
            CutAfter = 0;
            await Open();
        }
    }

    /// <summary>What the room says after the result.</summary>
    public async Task<T> Hear<T>() where T : SocketResponse
    {
        var message = await coming!;
        coming = room!.Next(typeof(SocketResponseRematch), typeof(SocketResponseErrMsg), typeof(SocketResponsePlayerConnectState));
        return message as T ?? await Hear<T>();
    }

    /// <summary>Plays or watches until so many turns have begun.</summary>
    public async Task Turns(int count)
    {
        while (count > 0)
        {
            var next = await room!.Next(typeof(SocketResponseTurnStart), typeof(SocketResponsePlayEvent));
            if (next is SocketResponseTurnStart) count--;
            await Take(next);
        }
    }

    async Task Take(SocketResponse message)
    {
        Hears(message);
        switch (message)
        {
            case SocketResponseTurnStart turn when turn.vPlayerIdx == index: await Strike(turn); break;
            case SocketResponsePlayEvent { vPlayEventData: PlayEventShot shot }:
                Seen.Add(shot);
                await Say(new SocketRequestShotPlayEnd());
                break;
            case SocketResponseWinningShot draw:
                (info!.aWinningShotID, shootOut) = (draw.vWinningShotID, true);
                Draws.Add(string.Join(':', draw.vWinningShotResults.Select(result => result.aShotCount)));
                if (CutAtDraw)
                {
                    CutAtDraw = false;
                    await Open();
                    break;
                }
                // A device shows it for some seconds, and takes no turn meanwhile.
                await Task.Delay(cShowsDraw);
                room!.Miss();
                await Say(new SocketRequestWinningShotReady());
                if (!CutAfterDraw) break;
                CutAfterDraw = false;
                await Open();
                break;
        }
    }

    async Task Strike(SocketResponseTurnStart turn)
    {
        strokes = turn.vPlayerShots[index] + 1;
        if (ChangesTo is { } ball)
        {
            ChangesTo = null;
            await Say(new SocketRequestPlayEvent { vPlayEventData = new PlayEventGolfBall { aGolfBallCode = ball } });
            await Say(new SocketRequestRoomAlive());
            await room!.Next<SocketResponseAlive>();
            await Open();
            return;
        }
        Lie lie = new(course!, info!, shootOut, index, turn.vBallPosList[index], turn.vGroundTypeList[index], info!.aMatchUsers[index].aGolfBallCode, turn.vWindDirection, turn.vWindForce);
        if (strokes == GivesUpAt)
        {
            await Say(new SocketRequestGiveup());
            return;
        }
        var shot = TrueShots.Find(lie, strokes, shootOut && LosesBall ? TrueShots.Wish.Lost : strokes >= holesWith ? TrueShots.Wish.Holed : TrueShots.Wish.Near);
        Forge?.Invoke(shot);
        for (var i = 0; i < Repeats; i++) await Say(new SocketRequestPlayEvent { vPlayEventData = shot });
        await Say(new SocketRequestShotPlayEnd());
        if (Repeats == 1) return;
        // The device hears of the next turn a moment later than the room begins it.
        await Say(new SocketRequestPlayEvent { vPlayEventData = new PlayEventGolfBall { aGolfBallCode = info.aMatchUsers[index].aGolfBallCode } });
        await Say(new SocketRequestPlayEvent { vPlayEventData = shot });
    }
}
