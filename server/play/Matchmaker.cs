namespace TeeSurge.Server;

/// <summary>Brings golfers together who want the same, or a house golfer to whoever waits alone.</summary>
public sealed class Matchmaker : Area
{
    const double AgainEvery = 2;
    const int Again = 10, LargestSeed = 1000, WinningShots = 3, BadWeatherPercent = 20;

    sealed record Waiting(long Gsn, int Channel, int Bag, int Ball, object Ticket);

    readonly List<Waiting> queue = [];
    /// <summary>Who still has to be told of his match.</summary>
    readonly HashSet<long> untold = [];

    public override void Register()
    {
        On<SocketRequestEnterChannel>(Enter);
        On<SocketRequestQuitChannel>((me, _) => World.Tell(me.Gsn, new SocketResponseQuitChannel { vResult = queue.RemoveAll(one => one.Gsn == me.Gsn) > 0 || me.Room == null }));
        On<SocketRequestGameSvrConnect>((me, _) =>
        {
            untold.Remove(me.Gsn);
            if (me.Room == null || World.Rooms.Get(me.Room) is not { } room) throw new GameError(ERRCODE.INVALID_ROOM);
            World.Tell(me.Gsn, new SocketResponseGameSvrConnect { vUrl = World.Url("room"), vMatchId = room.Id, vSecret = room.SecretOf(me.Gsn) });
        });
    }

    public bool IsWaiting(long gsn) => queue.Exists(one => one.Gsn == gsn) || untold.Contains(gsn);

    void Enter(Player me, SocketRequestEnterChannel wish)
    {
        if (wish.vGameMode != GAMEMODE.TOUR)
        {
            World.Area<SoloMatches>().Enter(me, wish);
            return;
        }
        if (GolfTourSpecTable.get.GetSpec(wish.vChannel) is not { aCourses.Count: > 0 } tour || wish.vChannel >= GolfTourSpecTable.cChampionShipChannelStart || tour.aTourOpenTrophy > me.Info.aMaxTrophies
            || !me.Bags.aBagDic.ContainsKey(wish.vBagId) || !me.Balls.aBallDic.ContainsKey(wish.vGolfBallCode)) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        if (!me.Info.aCoins!.CanPay(tour.aEntryFee)) throw new GameError(ERRCODE.LACK_COINS);
        World.Tell(me.Gsn, new SocketResponseEnterChannel { vResult = true });
        if (me.Room is { } room)
        {
            var old = World.Rooms.Get(room);
            // The match is already made; only the answer got lost.
            if (old is { State: ROOM_FSM_STATE.READY }) return;
            if (old is { IsOver: false }) World.Area<Rooms>().GiveUp(old, me.Gsn);
            me.Room = null;
        }
        // Asked again after a reconnect, it stays one entry.
        queue.RemoveAll(one => one.Gsn == me.Gsn);
        Wait(new(me.Gsn, wish.vChannel, wish.vBagId, wish.vGolfBallCode, new()));
    }

    void Wait(Waiting mine)
    {
        if (queue.Find(one => one.Channel == mine.Channel && World.Sessions.IsOnline(one.Gsn)) is { } other)
        {
            queue.Remove(other);
            Pair(other, mine);
            return;
        }
        queue.Add(mine);
        World.Later(World.Settings.PairAfter, () =>
        {
            if (queue.Remove(mine)) Pair(mine, null);
        });
    }

    void Pair(Waiting one, Waiting? two)
    {
        // The coins may have gone elsewhere in the meantime.
        var fee = GolfTourSpecTable.get.GetSpec(one.Channel)!.aEntryFee;
        Waiting?[] both = [one, two];
        if (Array.Find(both, golfer => golfer != null && !World.Players.Peek(golfer.Gsn)!.Info.aCoins!.CanPay(fee)) is { } poor)
        {
            World.Tell(poor.Gsn, new SocketResponseErrMsg { vErrCode = ERRCODE.LACK_COINS });
            if (Array.Find(both, golfer => golfer != poor) is { } left) Wait(left);
            return;
        }
        List<RoomGolfer> golfers = [Golfer(one), two != null ? Golfer(two) : new() { Gsn = World.HouseGolfers.All[Random.Shared.Next(World.HouseGolfers.All.Count)].Gsn, Ready = true, Bag = 1 }];
        Make(golfers, one.Channel);
    }

    /// <summary>Whether a golfer is free and can pay for another match.</summary>
    public bool CanMeet(RoomGolfer golfer, int channel) =>
        golfer.IsHouse || World.Players.Peek(golfer.Gsn) is { Room: null } player && player.Info.aCoins!.CanPay(GolfTourSpecTable.get.GetSpec(channel)!.aEntryFee);

    static RoomGolfer Golfer(Waiting one) => new() { Gsn = one.Gsn, Bag = one.Bag, BallCode = one.Ball };

    /// <summary>Takes the fees and opens a room.</summary>
    public void Make(List<RoomGolfer> golfers, int channel)
    {
        var tour = GolfTourSpecTable.get.GetSpec(channel)!;
        foreach (var golfer in golfers.Where(golfer => !golfer.IsHouse)) World.Players.Get(golfer.Gsn)!.PayCoins(golfer.Fee = tour.aEntryFee);
        if (Random.Shared.Next(2) == 0) golfers.Reverse();
        var courses = tour.aCourses!.FindAll(course => GolfMapSpecTable.get.GetTourGroup(course) is { Count: > 0 });
        var holes = GolfMapSpecTable.get.GetTourGroup(courses[Random.Shared.Next(courses.Count)])!;
        var hole = holes[Random.Shared.Next(holes.Count)];
        Open(new()
        {
            aChannel = channel, aCourse = hole.aCourse, aHole = hole.aHole, aWeatherType = Random.Shared.Next(100) < BadWeatherPercent ? 1 : 0,
            aWinningShotID = Random.Shared.Next(1, WinningShots + 1), aRandomSeed = Random.Shared.Next(LargestSeed),
        }, golfers);
    }

    public void Open(MatchInfo match, List<RoomGolfer> golfers)
    {
        var id = Secret.New();
        (match.aId, match.aRegion, match.aUrl) = (id, Account.Region, World.Url("room"));
        match.aStatistics = World.Area<Recorder>().Statistics(match.aCourse, match.aHole);
        match.aMatchUsers = golfers.ConvertAll(golfer => golfer.IsHouse ? HouseGolfer.User(World.HouseGolfers.Get(golfer.Gsn), match.aChannel) : User(golfer));
        World.Rooms.Add(id, new() { Id = id, Index = World.Area<Recorder>().NextIndex(), Match = match, Golfers = golfers, Made = Now });
        foreach (var golfer in golfers.Where(golfer => !golfer.IsHouse))
        {
            World.Players.Get(golfer.Gsn)!.Room = id;
            Announce(golfer.Gsn, id, Again);
        }
        World.Area<Rooms>().Await(id);
    }

    MatchUser User(RoomGolfer golfer)
    {
        var player = World.Players.Peek(golfer.Gsn)!;
        return new()
        {
            aProfile = player.Profile(true), aGolfBagId = golfer.Bag, aGolfBallCode = golfer.BallCode, aGolfBallDic = player.Balls, aGolfBagDic = player.Bags,
            aGolfClubDic = player.Clubs, aGolfShotGuide = player.Guide,
        };
    }

    /// <summary>Repeated until the player asks for the room: the first one may come before his matching screen.</summary>
    void Announce(long gsn, string room, int times)
    {
        untold.Add(gsn);
        Tell();

        void Tell()
        {
            if (!untold.Contains(gsn) || World.Rooms.Peek(room) is not { IsOver: false } state || World.Players.Peek(gsn)?.Room != room) return;
            World.Tell(gsn, new SocketResponsePreMatchInfo { vPreMatchInfo = new(state.Match) });
            if (--times > 0) World.Later(AgainEvery, Tell);
            else untold.Remove(gsn);
        }
    }
}
