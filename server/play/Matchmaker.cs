namespace TeeSurge.Server;

/// <summary>Brings golfers together who want the same, or a house golfer to whoever waits alone.</summary>
public sealed class Matchmaker : Area
{
    const double AgainEvery = 2, ShortestWait = 0.6, LongestWait = 1.5, WithOthers = 2.5;
    /// <summary>Seconds that two friends have to ask for the same tour. A game asks for 40.</summary>
    const double ShortestForFriends = 15, LongestForFriends = 25;
    const int AlikeGolfers = 20, LargestSeed = 1000, WinningShots = 3, BadWeatherPercent = 20;

    sealed record Waiting(long Gsn, int Channel, int Bag, int Ball, object Ticket);

    readonly List<Waiting> queue = [];
    /// <summary>Who still has to be told of which match.</summary>
    readonly Dictionary<long, string> untold = [];

    public override void Register()
    {
        On<SocketRequestEnterChannel>(Enter);
        On<SocketRequestQuitChannel>((me, message) =>
        {
            if (message.vRematch == true) World.Area<Rooms>().CallOff(me);
            var left = queue.RemoveAll(one => one.Gsn == me.Gsn) > 0 || me.Room == null;
            World.Tell(me.Gsn, new SocketResponseQuitChannel { vResult = left, vCoins = message.vRematch == true ? me.Info.aCoins : null });
        });
        On<SocketRequestGameSvrConnect>((me, _) =>
        {
            untold.Remove(me.Gsn);
            if (me.Room == null || World.Rooms.Get(me.Room) is not { } room) throw new GameError(ERRCODE.INVALID_ROOM);
            World.Tell(me.Gsn, new SocketResponseGameSvrConnect { vUrl = World.Url("room"), vMatchId = room.Id, vSecret = room.SecretOf(me.Gsn) });
        });
    }

    /// <summary>He has found his room.</summary>
    public void Told(long gsn, string room)
    {
        if (untold.GetValueOrDefault(gsn) == room) untold.Remove(gsn);
    }

    public bool IsWaiting(long gsn) => queue.Exists(one => one.Gsn == gsn) || untold.ContainsKey(gsn);

    TourPrice Price(Player me, GolfTourSpec tour) => TourPrice.Of(tour, World.Area<Promotions>().List(me).aUserEventList, Now);

    void Enter(Player me, SocketRequestEnterChannel wish)
    {
        if (wish.vGameMode != GAMEMODE.TOUR)
        {
            World.Area<SoloMatches>().Enter(me, wish);
            return;
        }
        if (GolfTourSpecTable.get.GetSpec(wish.vChannel) is not { aCourses.Count: > 0 } tour || wish.vChannel >= GolfTourSpecTable.cChampionShipChannelStart
            || !TourPrice.IsOpen(tour, me.Accum.aTotalTrophies, me.Tours.aUserTourTotalGameDic.ContainsKey(tour.aTour))
            || !me.Bags.aBagDic.ContainsKey(wish.vBagId) || !me.HasBall(wish.vGolfBallCode)) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        if (!IsFree(me, match => match.aChannel == wish.vChannel)) return;
        if (!me.Info.aCoins!.CanPay(Price(me, tour).Fee))
        {
            World.Tell(me.Gsn, new SocketResponseErrMsg { vErrCode = ERRCODE.LACK_COINS });
            return;
        }
        // Asked again after a reconnect, it stays one entry.
        queue.RemoveAll(one => one.Gsn == me.Gsn);
        var mine = Wait(new(me.Gsn, wish.vChannel, wish.vBagId, wish.vGolfBallCode, new()));
        if (OtherFor(mine) is { } other) Pair(other, mine);
    }

    /// <summary>He begins anew, perhaps on another computer, where nobody waits for an opponent.</summary>
    public void EndSearch(long gsn) => queue.RemoveAll(one => one.Gsn == gsn);

    /// <summary>The account is gone.</summary>
    public void Forget(Player me)
    {
        queue.RemoveAll(one => one.Gsn == me.Gsn);
        untold.Remove(me.Gsn);
        if (me.Room is { } id && World.Rooms.Get(id) is { IsOver: false } room) World.Area<Rooms>().Drop(room, me.Gsn);
    }

    /// <summary>Ends what the golfer still plays. False if the match that he wants is made already and only the answer got lost: he is told again.</summary>
    public bool IsFree(Player me, Func<MatchInfo, bool> isWanted)
    {
        World.Tell(me.Gsn, new SocketResponseEnterChannel { vResult = true });
        if (me.Room is { } id && World.Rooms.Get(id) is { IsOver: false } old)
        {
            if (old.State == ROOM_FSM_STATE.READY && isWanted(old.Match))
            {
                Announce(me.Gsn, id);
                return false;
            }
            World.Area<Rooms>().Drop(old, me.Gsn);
        }
        me.Room = null;
        return true;
    }

    Waiting? OtherFor(Waiting mine) => queue.Find(one => one.Gsn != mine.Gsn && one.Channel == mine.Channel && World.Sessions.IsOnline(one.Gsn));

    /// <summary>Until somebody comes who wants the same, or for so long that a house golfer does.</summary>
    Waiting Wait(Waiting who)
    {
        var mine = who with { Ticket = new() };
        queue.Add(mine);
        var patience = World.Settings.PairAfter * (World.Sessions.IsAnybodyElseOnline(mine.Gsn) ? WithOthers : 1) * Between(ShortestWait, LongestWait);
        AwaitHouseGolfer(mine, patience, World.Settings.Public == null ? 0 : Between(ShortestForFriends, LongestForFriends) - patience);
        return mine;
    }

    /// <summary>They wait no longer, unless nothing comes of it: what can't be stored is told to nobody.</summary>
    void Take(IEnumerable<long> golfers)
    {
        var taken = queue.FindAll(one => golfers.Contains(one.Gsn));
        queue.RemoveAll(taken.Contains);
        World.OnFailure(() => taken.ForEach(one => Wait(one)));
    }

    static double Between(double least, double most) => least + Random.Shared.NextDouble() * (most - least);

    /// <param name="forFriends">Seconds that follow as long as somebody is free who may come to play, too.</param>
    void AwaitHouseGolfer(Waiting mine, double seconds, double forFriends) => World.Later(seconds, () =>
    {
        const double again = 1;
        if (!queue.Contains(mine)) return;
        // Who came while the disk was full waits beside him.
        var other = OtherFor(mine);
        if (other == null && forFriends > 0 && World.Sessions.Online.Any(gsn => gsn != mine.Gsn && World.Players.Peek(gsn) is { Room: null })) AwaitHouseGolfer(mine, Math.Min(again, forFriends), forFriends - again);
        else Pair(mine, other);
    });

    void Pair(Waiting one, Waiting? two)
    {
        // The coins may have gone elsewhere in the meantime.
        Waiting?[] both = [one, two];
        if (Array.Find(both, golfer => golfer != null && !CanPay(World.Players.Peek(golfer.Gsn)!, golfer.Channel)) is { } poor)
        {
            Take([poor.Gsn]);
            World.Tell(poor.Gsn, new SocketResponseErrMsg { vErrCode = ERRCODE.LACK_COINS });
            return;
        }
        List<RoomGolfer> golfers = [Golfer(one), two != null ? Golfer(two) : HouseGolferFor(World.Players.Get(one.Gsn)!)];
        Make(golfers, one.Channel);
    }

    /// <summary>One of those who are about as good as the player, never the same twice in a row, and nobody with the player's own face.</summary>
    internal RoomGolfer HouseGolferFor(Player me)
    {
        var face = Portraits.Face(me.Gsn, me.Photo);
        var alike = World.HouseGolfers.All.OrderBy(golfer => Math.Abs(golfer.Trophies - me.Accum.aTotalTrophies))
            .Where(golfer => golfer.Gsn != me.LastHouseGolfer && Portraits.Face(golfer.Gsn, golfer.Picture) != face).Take(AlikeGolfers).ToList();
        me.LastHouseGolfer = alike[Random.Shared.Next(alike.Count)].Gsn;
        return new() { Gsn = me.LastHouseGolfer, Ready = true, Bag = 1 };
    }

    /// <summary>How good a house golfer is against a player: a beginner wins early, later the tour decides, and nobody loses for ever.</summary>
    public static int FormAgainst(Player player)
    {
        const int welcome = 3, learning = 30, patience = 3;
        var played = player.Accum.aWin + player.Accum.aLose;
        if (played < welcome) return 0;
        if (played < learning) return player.HouseForm;
        return player.LostInRow > patience ? 0 : player.LostInRow == patience ? 1 : HouseGolfer.Best;
    }

    bool CanPay(Player player, int channel) => player.Info.aCoins!.CanPay(Price(player, GolfTourSpecTable.get.GetSpec(channel)!).Fee);

    /// <summary>Whether a golfer is free and can pay for another match.</summary>
    public bool CanMeet(RoomGolfer golfer, int channel) => golfer.IsHouse || World.Players.Peek(golfer.Gsn) is { Room: null } player && CanPay(player, channel);

    static RoomGolfer Golfer(Waiting one) => new() { Gsn = one.Gsn, Bag = one.Bag, BallCode = one.Ball };

    /// <summary>Takes the fees and opens a room.</summary>
    public void Make(List<RoomGolfer> golfers, int channel)
    {
        // Who gets a rematch may have looked for another match meanwhile.
        Take([.. golfers.Select(golfer => golfer.Gsn)]);
        var tour = GolfTourSpecTable.get.GetSpec(channel)!;
        foreach (var golfer in golfers.Where(golfer => !golfer.IsHouse))
        {
            var player = World.Players.Get(golfer.Gsn)!;
            // Before a rematch the last one may have been played.
            if (!player.HasBall(golfer.BallCode)) golfer.BallCode = Account.PlainBall;
            // What counts now is kept: the promotion may end during the hole.
            var price = Price(player, tour);
            (golfer.Fee, golfer.Prize, golfer.Promotion) = (price.Fee, price.Prize, price.Promotion);
            player.PayCoins(golfer.Fee);
            if (golfer.Promotion != null) World.Area<Promotions>().Use(player, golfer.Promotion);
        }
        if (golfers.Find(golfer => golfer.IsHouse) is { } house)
        {
            // Nobody needs to wait for a house golfer's first stroke.
            golfers = [golfers.Find(golfer => !golfer.IsHouse)!, house];
            house.Form = FormAgainst(World.Players.Peek(golfers[0].Gsn)!);
        }
        else if (Random.Shared.Next(2) == 0) golfers.Reverse();
        var hole = Draw(tour, golfers);
        Open(new()
        {
            aChannel = channel, aCourse = hole.aCourse, aHole = hole.aHole, aWeatherType = Random.Shared.Next(100) < BadWeatherPercent ? BadWeather(hole) : 0,
            aWinningShotID = Random.Shared.Next(1, WinningShots + 1), aRandomSeed = Random.Shared.Next(LargestSeed),
        }, golfers);
    }

    /// <summary>One of the tour's courses, then one of its holes; none that either golfer has just played, as long as there is another.</summary>
    GolfMapSpec Draw(GolfTourSpec tour, List<RoomGolfer> golfers)
    {
        var played = golfers.Where(golfer => !golfer.IsHouse).Select(golfer => World.Players.Peek(golfer.Gsn)!.LastHole).ToHashSet();
        var courses = tour.aCourses!.Select(course => GolfMapSpecTable.get.GetTourGroup(course) ?? []).ToList();
        var fresh = courses.ConvertAll(holes => holes.FindAll(hole => !played.Contains(GolfMapSpec.GetKey(hole.aCourse, hole.aHole))));
        var open = (fresh.Exists(holes => holes.Count > 0) ? fresh : courses).FindAll(holes => holes.Count > 0);
        var drawn = open[Random.Shared.Next(open.Count)];
        return drawn[Random.Shared.Next(drawn.Count)];
    }

    int BadWeather(GolfMapSpec hole)
    {
        var course = HoleCourse.Get(World.Settings.ContentFolder, GolfMapSpec.GetKey(hole.aCourse, hole.aHole));
        Task.WaitAny(course);
        return course.IsFaulted ? 1 : course.Result.BadWeather;
    }

    public void Open(MatchInfo match, List<RoomGolfer> golfers)
    {
        var id = Secret.New();
        (match.aId, match.aRegion, match.aUrl) = (id, Account.Region, World.Url("room"));
        match.aStatistics = World.Area<Recorder>().Statistics(match.aCourse, match.aHole);
        match.aMatchUsers = golfers.ConvertAll(golfer => golfer.IsHouse ? HouseGolfer.User(World.HouseGolfers.Get(golfer.Gsn), match.aChannel) : User(golfer));
        World.Area<Clans>().Sign(match);
        var champs = match.aChampStageID > 0 ? World.Players.Peek(golfers[0].Gsn)?.Champs : null;
        World.Rooms.Add(id, new()
        {
            Id = id, Index = World.Area<Recorder>().NextIndex(), Match = match, Golfers = golfers, Made = Now, ChampsRound = champs?.Stage.Round ?? 0, ChampsSession = champs?.Stage.Session ?? 0,
            ChampsScores = [.. champs?.Scores ?? []], ChampsHoles = champs?.Stage.Holes ?? 0,
        });
        foreach (var golfer in golfers.Where(golfer => !golfer.IsHouse))
        {
            var player = World.Players.Get(golfer.Gsn)!;
            (player.Room, player.LastHole) = (id, GolfMapSpec.GetKey(match.aCourse, match.aHole));
            Announce(golfer.Gsn, id);
        }
        World.Area<Rooms>().Await(id);
    }

    MatchUser User(RoomGolfer golfer)
    {
        var player = World.Players.Peek(golfer.Gsn)!;
        return new()
        {
            aGolfClubDic = World.Area<Clubs>().InMatch(player), aProfile = player.Profile(true), aGolfBagId = golfer.Bag, aGolfBallCode = golfer.BallCode, aGolfBallDic = player.Balls, aGolfBagDic = player.Bags,
            aGolfShotGuide = player.Guide, aUserGameEventList = new() { aUserEventList = golfer.Promotion is { } promotion ? [promotion] : [] },
        };
    }

    /// <summary>Repeated until the player asks for the room: his matching screen may open late.</summary>
    void Announce(long gsn, string room)
    {
        var repeats = untold.TryGetValue(gsn, out var told) && told == room;
        untold[gsn] = room;
        Tell();

        void Tell()
        {
            if (untold.GetValueOrDefault(gsn) != room) return;
            if (World.Rooms.Peek(room) is not { IsOver: false } state || World.Players.Peek(gsn)?.Room != room)
            {
                untold.Remove(gsn);
                return;
            }
            World.Tell(gsn, new SocketResponsePreMatchInfo { vPreMatchInfo = new(state.Match) });
            // With the address at hand he needn't ask for it once the opponent has been shown.
            World.Tell(gsn, new SocketResponseGameSvrConnect { vUrl = World.Url("room"), vMatchId = state.Id, vSecret = state.SecretOf(gsn) });
            if (!repeats) World.Later(AgainEvery, Tell);
        }
    }
}
