using Engine;

namespace TeeSurge.Server;

/// <summary>The matches under way: passes on what the golfers do, says whose turn it is and who has won.</summary>
public sealed class Rooms : Area
{
    /// <summary>Seconds.</summary>
    const double ReadyWithin = 90, WatchedAfterFirst = 10, WatchedAfterShot = 60, BackWithin = 30, RematchWithin = 60;

    /// <summary>What of a room lasts only as long as the server runs.</summary>
    sealed class Link(int golfers, Task<HoleCourse> course)
    {
        /// <summary>Read while the golfers come in.</summary>
        public readonly Task<HoleCourse> Course = course;
        public readonly Connection?[] Lines = new Connection?[golfers];
        /// <summary>Since when each golfer is away.</summary>
        public readonly DateTime[] Away = new DateTime[golfers];
        /// <summary>Of the present turn, for the recording.</summary>
        public List<TurnEvent> Events = [];
        /// <summary>When the present turn began, by the time that also ends it.</summary>
        public TimeSpan Begun;
        /// <summary>Since when the present turn's time stands still.</summary>
        public TimeSpan? Held;
        /// <summary>Rises with every change of phase; a timer of an earlier one does nothing.</summary>
        public int Phase;
    }

    readonly Dictionary<string, Link> links = [];

    double TurnTime => (World.Settings.TurnTime > 0 ? World.Settings.TurnTime : GameConfig.get.aTurnTimeOverSec) + Waits.cTurnMargin;

    public override void Register()
    {
        On<SocketRequestMatchResultCache>((me, message) =>
        {
            if (World.Rooms.Peek(message.vMatchId)?.Golfers.Find(golfer => golfer.Gsn == me.Gsn)?.Result is { } frame) World.Afterwards(() => World.Sessions.Find(me.Gsn)?.Lobby?.Send(frame));
        });
    }

    /// <summary>Until the result the game reckons with the shot guides that he had before the match, and takes off itself what he has used.</summary>
    public override void Login(Player me, LoginServerData to)
    {
        if (me.Room is { } id && World.Rooms.Peek(id) is { IsOver: false } room && room.Golfers.Find(golfer => golfer.Gsn == me.Gsn) is { Guides: > 0 } golfer)
            to.aGoldShotGuide = new(me.Guide.aCount + golfer.Guides, me.Guide.aPayCount);
    }

    Link LinkOf(RoomState room)
    {
        if (links.TryGetValue(room.Id, out var link)) return link;
        link = Open(room);
        if (!room.IsOver) World.Post(() => Resume(room.Id));
        return link;
    }

    Link Open(RoomState room) => links[room.Id] = new(room.Golfers.Count, HoleCourse.Get(World.Settings.ContentFolder, GolfMapSpec.GetKey(room.Match.aCourse, room.Match.aHole)));

    /// <summary>The server was away: everybody has his time to come back, and the turn its full time.</summary>
    void Resume(string id)
    {
        if (World.Rooms.Get(id) is not { IsOver: false } room) return;
        LinkOf(room).Phase++;
        for (var i = 0; i < room.Golfers.Count; i++) WaitFor(id, i);
        (LinkOf(room).Begun, LinkOf(room).Held) = (World.Passed, null);
        switch (room.State)
        {
            case ROOM_FSM_STATE.READY: After(room, ReadyWithin, Cancel); break;
            case ROOM_FSM_STATE.SHOT_PLAY: After(room, WatchedAfterShot, Judge); break;
            case ROOM_FSM_STATE.SHOOTOUT_READY: After(room, ReadyWithin, late => StartTurn(late, 0)); break;
            case ROOM_FSM_STATE.SHOT:
                After(room, TurnTime, TimeOver);
                Hold(room);
                if (room.Current.IsHouse) PlayHouse(room);
                break;
        }
    }

    /// <summary>A new room waits for its golfers.</summary>
    public void Await(string id)
    {
        var room = World.Rooms.Get(id)!;
        Open(room);
        After(room, ReadyWithin, Cancel);
        Miss(room, []);
    }

    /// <summary>Who closes the game before the match has begun keeps the other one waiting no longer than in the middle of it.</summary>
    /// <param name="gone">Who was away the last time.</param>
    void Miss(RoomState room, List<long> gone) => After(room, BackWithin / 2, now =>
    {
        var lines = LinkOf(now).Lines;
        var away = now.Golfers.Where((golfer, i) => !golfer.IsHouse && lines[i] == null && !World.Sessions.IsOnline(golfer.Gsn)).Select(golfer => golfer.Gsn).ToList();
        if (away.Exists(gone.Contains)) Cancel(now);
        else Miss(now, away);
    });

    void After(RoomState room, double seconds, Action<RoomState> action)
    {
        var (id, link) = (room.Id, LinkOf(room));
        var phase = link.Phase;
        // What was stored last goes on; its own timer no longer counts.
        World.OnFailure(() => World.Later(1, () => Resume(id)));
        World.Later(seconds, () =>
        {
            if (link.Phase == phase && World.Rooms.Get(id) is { } now) action(now);
        });
    }

    public void Take(Connection line, SocketRequestRoomMsg message)
    {
        if (message is SocketRequestRoomEnter enter)
        {
            Enter(line, enter);
            return;
        }
        // A forgotten room has no link, and nobody reads it again for a late message.
        var who = links.TryGetValue(message.vMatchId ?? "", out var link) ? Array.IndexOf(link.Lines, line) : -1;
        if (who < 0 || message.aGSN != line.Gsn || World.Rooms.Peek(message.vMatchId!) is not { } peeked) return;
        switch (message)
        {
            case SocketRequestRoomAlive:
                var left = peeked.State == ROOM_FSM_STATE.SHOT ? TurnTime - Spent(peeked).TotalSeconds : 0;
                Tell(peeked, who, new SocketResponseAlive { vShotTimeout = (int)(Math.Max(0, left) * 1000), vState = peeked.State });
                return;
            // In the other golfer's turn it would turn his view while he aims.
            case SocketRequestCamera { vCamEventData: { } camera }:
                if (peeked.Turn == who) Pass(peeked, who, camera, new SocketResponseCamera { vCamEventData = camera });
                return;
            case SocketRequestPlayEvent { vPlayEventData: { } play }:
                Play(peeked, who, play);
                return;
            case SocketRequestRoomSync sync:
                Others(peeked, who, new SocketResponseRoomSync { vReq = sync.vReq, vViewType = sync.vViewType, vBallSpin = sync.vBallSpin, vAimPoint = sync.vAimPoint });
                return;
        }
        var room = World.Rooms.Get(peeked.Id)!;
        switch (message)
        {
            case SocketRequestRoomReady: Ready(room, who); break;
            case SocketRequestShotPlayEnd: Watched(room, who); break;
            case SocketRequestGiveup: GiveUp(room, line.Gsn); break;
            case SocketRequestWinningShotReady: ShootOutReady(room, who); break;
            case SocketRequestRematch: Rematch(room, who); break;
        }
    }

    void Enter(Connection line, SocketRequestRoomEnter message)
    {
        var room = World.Rooms.Get(message.vMatchId ?? "");
        var who = room?.Golfers.FindIndex(golfer => golfer.Gsn == message.aGSN && Secret.Is(golfer.Secret, message.vSecret)) ?? -1;
        if (room == null || who < 0 || room.IsOver)
        {
            line.Send(Messages.Frame(new SocketResponseErrMsg { vErrCode = who < 0 ? ERRCODE.INVALID_ROOM : ERRCODE.GAMEROOM_MATCH_FINISHED }));
            return;
        }
        World.Area<Matchmaker>().Told(message.aGSN, room.Id);
        var link = LinkOf(room);
        if (link.Lines[who] is { } old && old != line) old.Close();
        link.Lines[who] = line;
        GoOn(room);
        line.Belong(message.aGSN);
        var other = room.IsSolo ? null : room.Golfers[1 - who];
        var played = room.State != ROOM_FSM_STATE.READY;
        Tell(room, who, new SocketResponsePlaySummary
        {
            vServerUtc = Now, vMatchInfo = room.Match, vRoomFSMState = room.State, vCourse = room.Match.aCourse, vHole = room.Match.aHole, vWeatherType = room.Match.aWeatherType,
            vWinningShotID = room.Match.aWinningShotID, vShootout = room.ShootOut, vShotTimeout = (int)(TurnTime * 1000), vShotGuideCount = room.Golfers[who].Guides,
            vOppPlayerConnectState = other == null ? PLAYER_CONN_STATE.DISCONNECTED : other.IsHouse || link.Lines[1 - who] != null ? PLAYER_CONN_STATE.CONNECTED : PLAYER_CONN_STATE.TRY,
            vBallPosList = Balls(room), vGroundTypeList = Grounds(room), vMatchReplay = played && room.Turns.Count > 0 ? room.Turns[^1] : null,
        });
        Others(room, who, new SocketResponsePlayerConnectState { vPlayerIdx = who, vConnState = PLAYER_CONN_STATE.CONNECTED });
    }

    /// <summary>The connection has ended.</summary>
    public void Leave(Connection line)
    {
        foreach (var (id, link) in links)
        {
            var who = Array.IndexOf(link.Lines, line);
            if (who < 0) continue;
            link.Lines[who] = null;
            if (World.Rooms.Peek(id) is not { } room) return;
            Left(room, who);
            Hold(room);
            if (!room.IsOver) WaitFor(id, who);
            else if (Array.TrueForAll(link.Lines, there => there == null)) Forget(World.Rooms.Get(id)!);
            else World.Rooms.Get(id)!.Golfers[who].Rematch = false;
            return;
        }
    }

    /// <summary>After the result, too: the other one may wait for a rematch.</summary>
    void Left(RoomState room, int who) => Others(room, who, new SocketResponsePlayerConnectState { vPlayerIdx = who, vConnState = PLAYER_CONN_STATE.DISCONNECTED });

    /// <summary>Who stays away for too long has given up.</summary>
    void WaitFor(string id, int who)
    {
        if (!links.TryGetValue(id, out var link)) return;
        var since = link.Away[who] = Now;
        World.Later(BackWithin, () =>
        {
            if (link.Lines[who] != null || link.Away[who] != since || World.Rooms.Get(id) is not { IsOver: false } room) return;
            // The match may still begin without him, and then somebody waits for him.
            if (room.State == ROOM_FSM_STATE.READY) WaitFor(id, who);
            else if (!room.Golfers[who].IsHouse) GiveUp(room, room.Golfers[who].Gsn, lost: true);
        });
    }

    /// <summary>While the other golfer's line is lost, the device lets nobody strike: that costs no time of the turn.</summary>
    void Hold(RoomState room)
    {
        var link = LinkOf(room);
        if (room.State != ROOM_FSM_STATE.SHOT || room.IsSolo || room.Golfers.Exists(golfer => golfer.IsHouse) || link.Lines[1 - room.Turn] != null || link.Held != null) return;
        link.Held = World.Passed;
        link.Phase++;
    }

    void GoOn(RoomState room)
    {
        var link = LinkOf(room);
        if (link.Held is not { } since || link.Lines[1 - room.Turn] == null) return;
        link.Begun += World.Passed - since;
        link.Held = null;
        After(room, TurnTime - Spent(room).TotalSeconds, TimeOver);
    }

    void Ready(RoomState room, int who)
    {
        // Who comes back to a draw is shown it again, and takes no turn until he says that he has seen it.
        room.Golfers[who].Ready = room.State != ROOM_FSM_STATE.SHOOTOUT_READY;
        switch (room.State)
        {
            case ROOM_FSM_STATE.READY when room.Golfers.TrueForAll(golfer => golfer.Ready): StartTurn(room, 0); break;
            case ROOM_FSM_STATE.SHOT: Tell(room, who, TurnOf(room)); break;
            // He has missed the shot; the next turn shows where the ball is.
            case ROOM_FSM_STATE.SHOT_PLAY: Watched(room, who); break;
            case ROOM_FSM_STATE.SHOOTOUT_READY: Tell(room, who, WinningShot(room)); break;
        }
    }

    void StartTurn(RoomState room, int who)
    {
        var link = LinkOf(room);
        room.Begin(who, Random.Shared);
        (room.State, link.Begun, link.Held) = (ROOM_FSM_STATE.SHOT, World.Passed, null);
        foreach (var golfer in room.Golfers) golfer.Watched = golfer.IsHouse;
        var last = link.Events;
        link.Events = [];
        World.OnFailure(() => link.Events = last);
        link.Phase++;
        All(room, TurnOf(room));
        After(room, TurnTime, TimeOver);
        Hold(room);
        if (room.Current.IsHouse) PlayHouse(room);
    }

    void PlayHouse(RoomState room)
    {
        var (link, who) = (LinkOf(room), room.Turn);
        var (id, phase, state) = (room.Id, link.Phase, HouseGolfer.Look(room));
        Underway.Count(Task.Run(() => HouseGolfer.Play(World.Settings.ContentFolder, state, (played, after) => World.Later(after, () =>
        {
            if (link.Phase != phase || World.Rooms.Peek(id) is not { } now) return;
            if (played is CamEventData camera) Pass(now, who, camera, new SocketResponseCamera { vCamEventData = camera });
            else Play(now, who, (PlayEventData)played);
        }))));
    }

    SocketResponseTurnStart TurnOf(RoomState room) => new()
    {
        vServerUtc = Now - Spent(room), vPlayerIdx = room.Turn, vPlayerShots = room.Strokes, vBallPosList = Balls(room), vGroundTypeList = Grounds(room),
        vWindDirection = room.WindDirection, vWindForce = room.WindForce,
    };

    /// <summary>Of the present turn.</summary>
    TimeSpan Spent(RoomState room) => (LinkOf(room).Held ?? World.Passed) - LinkOf(room).Begun;

    static List<Vector3> Balls(RoomState room) => Pair(room, golfer => golfer.Ball);
    static List<int> Grounds(RoomState room) => Pair(room, golfer => golfer.Ground);
    static List<T> Pair<T>(RoomState room, Func<RoomGolfer, T> of) => [of(room.Golfers[0]), room.IsSolo ? default! : of(room.Golfers[1])];

    void Play(RoomState peeked, int who, PlayEventData play)
    {
        var mine = peeked.Turn == who && peeked.State == ROOM_FSM_STATE.SHOT;
        // A device repeats its ball with the shot until it hears of the next turn. By then that ball would be the other golfer's.
        if (!mine && play is not PlayEventEmoticon) return;
        if (play is PlayEventShot { aCanShot: true } struck)
        {
            // The device repeats the shot until it hears of the next turn.
            if (struck.aStroke != peeked.Current.Strokes + 1) return;
            if (!Check(peeked, struck)) World.Rooms.Get(peeked.Id)!.Invalid = true;
        }
        Pass(peeked, who, play, new SocketResponsePlayEvent { vServerUtc = Now, vPlayEventData = play });
        if (!mine) return;
        if (play is not (PlayEventShot or PlayEventShotGuide or PlayEventGolfBall or PlayEventGolfBag)) return;
        var room = World.Rooms.Get(peeked.Id)!;
        switch (play)
        {
            case PlayEventShot { aCanShot: true } shot: Strike(room, shot); break;
            // Who comes back after a lost connection goes on with what he has chosen since.
            case PlayEventGolfBall ball when World.Players.Peek(room.Current.Gsn)?.HasBall(ball.aGolfBallCode) == true: room.Match.aMatchUsers[who].aGolfBallCode = room.Current.BallCode = ball.aGolfBallCode; break;
            case PlayEventGolfBag bag when room.Match.aMatchUsers[who].aGolfBagDic.aBagDic.ContainsKey(bag.aGolfBagId): room.Match.aMatchUsers[who].aGolfBagId = room.Current.Bag = bag.aGolfBagId; break;
            case PlayEventShotGuide when room.Current is { IsHouse: false } golfer:
                var guide = World.Players.Get(golfer.Gsn)!.Guide;
                golfer.Guides++;
                room.Turns[^1].aShotGuide = 1;
                if (guide.aCount > 0) guide.aCount--;
                else if (guide.aPayCount > 0) guide.aPayCount--;
                break;
        }
    }

    /// <summary>Sends an event to the other golfer and into the recording.</summary>
    void Pass(RoomState room, int who, TurnEvent what, SocketResponse message)
    {
        (what.aPlayerIdx, what.aFrame) = (who, (int)Spent(room).TotalMilliseconds);
        if (room.Turn == who && room.State == ROOM_FSM_STATE.SHOT)
        {
            var events = LinkOf(room).Events;
            events.Add(what);
            World.OnFailure(() => events.Remove(what));
        }
        Others(room, who, message);
    }

    void Strike(RoomState room, PlayEventShot shot)
    {
        room.Strike(shot, (int)Spent(room).TotalMilliseconds);
        LinkOf(room).Phase++;
        LinkOf(room).Held = null;
        room.State = ROOM_FSM_STATE.SHOT_PLAY;
        After(room, WatchedAfterShot, Judge);
    }

    /// <summary>Plays the shot again from what the golfer chose. If it went otherwise than his device says, it goes on as it went; false then.</summary>
    bool Check(RoomState room, PlayEventShot shot)
    {
        var golfer = room.Current;
        if (golfer.IsHouse) return true;
        if (LinkOf(room).Course is { IsFaulted: true, Exception: var error })
        {
            ServerLog.Write($"Shots of match {room.Id} can't be checked: {error!.InnerException!.Message}");
            return false;
        }
        Lie lie = new(LinkOf(room).Course.Result, room.Match, room.ShootOut > 0, room.Turn, golfer.Ball, golfer.Ground, golfer.BallCode, room.WindDirection, room.WindForce);
        var path = lie.Judge(shot, out var isTrue);
        // The other golfer sees the way that was reckoned here, whatever points came with the shot.
        if (isTrue) lie.TellWay(path, shot);
        else lie.Tell(path, shot);
        return isTrue;
    }

    void Watched(RoomState room, int who)
    {
        if (room.State != ROOM_FSM_STATE.SHOT_PLAY) return;
        var first = !room.Golfers.Exists(golfer => golfer is { Watched: true, IsHouse: false });
        room.Golfers[who].Watched = true;
        if (room.Golfers.TrueForAll(golfer => golfer.Watched)) Judge(room);
        else if (first) After(room, WatchedAfterFirst, Judge);
    }

    void TimeOver(RoomState room)
    {
        if (room.State != ROOM_FSM_STATE.SHOT) return;
        room.Current.Strokes++;
        (room.Current.Time, room.Current.LastClub) = ((int)(TurnTime * 1000), 0);
        room.Log(0);
        All(room, new SocketResponseTurnTimeOver());
        Judge(room);
    }

    void Judge(RoomState room)
    {
        if (room.State is not (ROOM_FSM_STATE.SHOT or ROOM_FSM_STATE.SHOT_PLAY)) return;
        var link = LinkOf(room);
        link.Phase++;
        World.Area<Recorder>().Keep(room, link.Events);
        List<Standing> standings = room.Golfers.ConvertAll(golfer => golfer.Standing);
        var (step, who) = room.ShootOut > 0 ? MatchRules.NextShootOut(standings, room.ShootOut) : MatchRules.Next(standings);
        switch (step)
        {
            case MatchRules.Step.Play: StartTurn(room, who); break;
            case MatchRules.Step.Draw: Draw(room); break;
            default: End(room, who); break;
        }
    }

    void Draw(RoomState room)
    {
        if (room.ShootOut++ > 0) room.Match.aWinningShotID = room.Match.aWinningShotID % 3 + 1;
        else
            foreach (var golfer in room.Golfers) golfer.Score = golfer.Strokes;
        room.State = ROOM_FSM_STATE.SHOOTOUT_READY;
        room.Draw = room.Golfers.ConvertAll(golfer => new SimpleUserMatchResult
        {
            aContainRemainDistance = double.IsFinite(golfer.Remain), aRemainDistance = double.IsFinite(golfer.Remain) ? (float)golfer.Remain : 0, aContainShotCount = true, aShotCount = golfer.Strokes,
        });
        All(room, WinningShot(room));
        foreach (var golfer in room.Golfers)
        {
            (golfer.Strokes, golfer.Holed, golfer.Remain, golfer.Ball, golfer.Ground) = (0, false, double.PositiveInfinity, default, 1);
            golfer.Ready = golfer.IsHouse;
        }
        After(room, ReadyWithin, late => StartTurn(late, 0));
    }

    static SocketResponseWinningShot WinningShot(RoomState room) => new()
    {
        vCourse = room.Match.aCourse, vHole = room.Match.aHole, vWinningShotID = room.Match.aWinningShotID,
        vWinningShotResults = room.Draw,
    };

    void ShootOutReady(RoomState room, int who)
    {
        if (room.State != ROOM_FSM_STATE.SHOOTOUT_READY)
        {
            // It has begun without him, and a device that shows the draw misses the turn.
            Ready(room, who);
            return;
        }
        room.Golfers[who].Ready = true;
        if (room.Golfers.TrueForAll(golfer => golfer.Ready)) StartTurn(room, 0);
    }

    public void GiveUp(RoomState room, long gsn, bool lost = false)
    {
        if (room.IsOver) return;
        if (room.State == ROOM_FSM_STATE.READY)
        {
            Cancel(room);
            return;
        }
        var who = room.Golfers.FindIndex(golfer => golfer.Gsn == gsn);
        (room.Golfers[who].Forfeited, room.Golfers[who].Lost) = (true, lost);
        All(room, new SocketResponseGiveup { vPlayerIdx = who });
        World.Area<Recorder>().Keep(room, LinkOf(room).Events);
        End(room, room.IsSolo ? 0 : 1 - who);
    }

    /// <summary>Ends a match for somebody who wants another one. Its end is no news to him.</summary>
    public void Drop(RoomState room, long gsn)
    {
        if (room.State == ROOM_FSM_STATE.READY) Cancel(room, gsn);
        else GiveUp(room, gsn);
    }

    /// <summary>Somebody who has asked for a rematch leaves: it isn't made any more, and one that is made already costs nobody anything.</summary>
    public void CallOff(Player me)
    {
        if (me.Room is { } made && World.Rooms.Get(made) is { State: ROOM_FSM_STATE.READY } room) Cancel(room, me.Gsn);
        foreach (var (id, link) in links)
            if (Array.Find(link.Lines, line => line?.Gsn == me.Gsn) is { } last && World.Rooms.Peek(id) is { IsOver: true })
            {
                Leave(last);
                return;
            }
    }

    /// <summary>One that never began waits no longer, though the server was away, and a newer game may no longer have the hole.</summary>
    public bool CanGoOn(RoomState room) => (room.State != ROOM_FSM_STATE.READY || room.Made.AddSeconds(ReadyWithin) > Now)
        && GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(room.Match.aCourse, room.Match.aHole)) != null;

    /// <summary>Not everybody has come.</summary>
    void Cancel(RoomState room)
    {
        if (room.State == ROOM_FSM_STATE.READY) Cancel(room, 0);
    }

    /// <summary>A match that can't be played costs nobody anything: what was taken goes back.</summary>
    /// <param name="by">Who needn't be told.</param>
    public void Cancel(RoomState room, long by)
    {
        room.State = ROOM_FSM_STATE.END;
        foreach (var golfer in room.Golfers.Where(golfer => !golfer.IsHouse))
        {
            var player = World.Players.Get(golfer.Gsn)!;
            player.Info.aCoins!.aCoins += golfer.Fee;
            if (golfer.Promotion != null) World.Area<Promotions>().Use(player, golfer.Promotion, -1);
            if (room.Match.aMatchClanBattle is { } battle) World.Area<ClanBattles>().TakeBack(player, battle, golfer.Gems);
            if (player.Room == room.Id) player.Room = null;
            if (golfer.Gsn != by) World.Tell(golfer.Gsn, new SocketResponseMatchResult { vMatchEndType = 1 });
        }
        Forget(room);
    }

    void End(RoomState room, int winner)
    {
        LinkOf(room).Phase++;
        if (room.ShootOut == 0)
            foreach (var golfer in room.Golfers) golfer.Score = golfer.Strokes;
        World.Area<Results>().Book(room, winner);
        room.State = ROOM_FSM_STATE.RESULT;
        AwaitRematch(room);
        if (room.Golfers.FindIndex(golfer => golfer.IsHouse) is var house and >= 0) AwaitHouse(room, house, beaten: winner != house);
    }

    /// <summary>Two who stay beside each other may ask later, too, and go on with their emoticons.</summary>
    void AwaitRematch(RoomState room) => After(room, RematchWithin, late =>
    {
        if (!late.IsSolo && Array.TrueForAll(LinkOf(late).Lines, line => line != null))
        {
            AwaitRematch(late);
            return;
        }
        for (var i = 0; i < late.Golfers.Count; i++) Left(late, i);
        Forget(late);
    });

    /// <summary>A beaten house golfer asks for a rematch by himself, one who has won waits to be asked; unanswered he leaves.</summary>
    void AwaitHouse(RoomState room, int house, bool beaten)
    {
        if (beaten) After(room, Between(4, 7), now => Rematch(now, house));
        After(room, Between(30, 45), now =>
        {
            Left(now, house);
            Forget(now);
        });
    }

    static double Between(double least, double most) => least + Random.Shared.NextDouble() * (most - least);

    void Rematch(RoomState room, int who)
    {
        if (room.State is not (ROOM_FSM_STATE.RESULT or ROOM_FSM_STATE.REMATCH) || room.IsSolo) return;
        room.State = ROOM_FSM_STATE.REMATCH;
        room.Golfers[who].Rematch = true;
        // Who can't pay, perhaps since he asked, counts as not asking.
        var asked = room.Golfers.FindAll(golfer => golfer.Rematch);
        var refused = asked.FindAll(golfer => !World.Area<Matchmaker>().CanMeet(golfer, room.Match.aChannel));
        foreach (var golfer in refused) golfer.Rematch = false;
        All(room, new SocketResponseRematch { mResult = room.Golfers.ConvertAll(golfer => golfer.Rematch) });
        if (refused.Count > 0)
            foreach (var golfer in asked) Tell(room, room.Golfers.IndexOf(golfer), new SocketResponseErrMsg { vErrCode = ERRCODE.LACK_COINS });
        if (!room.Golfers.TrueForAll(golfer => golfer.Rematch))
        {
            if (room.Golfers.FindIndex(golfer => golfer is { IsHouse: true, Rematch: false }) is var house and >= 0 && refused.Count == 0) After(room, Between(1, 2.5), now => Rematch(now, house));
            return;
        }
        Forget(room);
        World.Area<Matchmaker>().Make(room.Golfers.ConvertAll(golfer => new RoomGolfer { Gsn = golfer.Gsn, Bag = golfer.Bag, BallCode = golfer.BallCode, Ready = golfer.IsHouse }), room.Match.aChannel);
    }

    void Forget(RoomState room)
    {
        var (id, link) = (room.Id, LinkOf(room));
        room.State = ROOM_FSM_STATE.END;
        link.Phase++;
        links.Remove(id);
        World.OnFailure(() =>
        {
            links[id] = link;
            World.Later(1, () => Resume(id));
        });
    }

    void Tell(RoomState room, int who, SocketResponse message) => Tell(room, who, Messages.Frame(message));

    void Tell(RoomState room, int who, string frame)
    {
        if (LinkOf(room).Lines[who] is { } line) World.Afterwards(() => line.Send(frame));
    }

    void Others(RoomState room, int who, SocketResponse message)
    {
        if (!room.IsSolo && !room.Golfers[1 - who].IsHouse) Tell(room, 1 - who, message);
    }

    void All(RoomState room, SocketResponse message)
    {
        var frame = Messages.Frame(message);
        for (var i = 0; i < room.Golfers.Count; i++) Tell(room, i, frame);
    }
}
