/*
 * Makes the database refuse writes for a while and checks how matchmaking, rooms and recordings
 * come out of it. Visitor opens an account with a lobby, and Search or Meet then brings it towards
 * a match; CanStore turns writing off and on, and Pass lets time go by. Requests go straight to
 * the handlers and rooms, so a failed write reaches the test as an exception.
 */
using System.Net.WebSockets;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>The disk is full for a while: what can't be stored hasn't happened, and nobody waits for it for ever.</summary>
public sealed class UnstoredTests : LocalWorld
{
    const int cTour = 1;

    /// <summary>
    /// Runs over an empty stream with no client behind it, so the tests judge by the state of the
    /// world and not by messages.
    /// </summary>
    static Connection Line() => new(WebSocket.CreateFromStream(new MemoryStream(), new()), default, 60);

    /// <summary>Somebody with an open lobby.</summary>
    long Visitor(string name)
    {
        Begin(name: name);
        // Begin has just made the new account Me. After a second visitor Me is that one, so the
        // first can be reached only by the id returned here.
        var gsn = Me.Gsn;
        Do(() => mWorld.Sessions.Join(gsn, Line()));
        return gsn;
    }

    /// <summary>
    /// With query_only on, SQLite refuses writes but still answers reads.
    /// </summary>
    void CanStore(bool can) => Do(() => mWorld.Store.One($"PRAGMA query_only = {!can}"));

    void Pass(double seconds) => mWorld.Follow(null, seconds).GetAwaiter().GetResult();

    string? RoomOf(long gsn) => mWorld.Players.Peek(gsn)!.Room;

    void Search(long gsn) => Do(() => mWorld.Handlers.Find(typeof(SocketRequestEnterChannel))!(mWorld.Players.Get(gsn),
        new SocketRequestEnterChannel { vGameMode = GAMEMODE.TOUR, vChannel = cTour, vBagId = 1, vGolfBallCode = Account.PlainBall }));

    [Fact]
    public void TwoWhoHaveFoundEachOtherMeetLater()
    {
        var (one, two) = (Visitor("one"), Visitor("two"));
        Search(one);
        CanStore(false);
        // The second search completes the pair, which can't be stored. Neither searches again, so
        // the later meeting must come from the server's own new attempt.
        Assert.ThrowsAny<Exception>(() => Search(two));
        Pass(20);
        Assert.Null(RoomOf(one));
        CanStore(true);
        Pass(7);
        Assert.NotNull(RoomOf(one));
        Assert.Equal(RoomOf(one), RoomOf(two));
    }

    /// <summary>Finds a house golfer and enters the room.</summary>
    /// <returns>Its id, and what says something there.</returns>
    (string Id, Action<SocketRequestRoomMsg> Say) Meet(long gsn)
    {
        Search(gsn);
        Pass(3);
        var (id, line) = (RoomOf(gsn)!, Line());
        void Say(SocketRequestRoomMsg message)
        {
            (message.aGSN, message.vMatchId) = (gsn, id);
            Do(() => mWorld.Area<Rooms>().Take(line, message));
        }
        // The secret is taken from the room itself; a client over the network gets it in the reply
        // to its connect request.
        Say(new SocketRequestRoomEnter { vSecret = mWorld.Rooms.Peek(id)!.SecretOf(gsn) });
        return (id, Say);
    }

    [Fact]
    public void AMatchBeginsLaterOrItsFeeComesBack()
    {
        var gsn = Visitor("one");
        var before = Me.Info.aCoins!.aTotal;
        // The first round never begins and must give the fee back, so the second starts with the
        // same coins and can be measured against the same amount.
        foreach (var begins in (bool[])[false, true])
        {
            var (id, say) = Meet(gsn);
            Assert.True(Me.Info.aCoins.aTotal < before);
            CanStore(false);
            Assert.ThrowsAny<Exception>(() => say(new SocketRequestRoomReady()));
            // Past the time that it waits for its golfers.
            Pass(100);
            CanStore(true);
            // Neither begun nor ended, though its time is over: with writing possible again, both
            // ways are still open.
            Assert.Equal(ROOM_FSM_STATE.READY, mWorld.Rooms.Peek(id)!.State);
            if (begins) say(new SocketRequestRoomReady());
            else Pass(100);
            Assert.Equal(begins ? ROOM_FSM_STATE.SHOT : ROOM_FSM_STATE.END, mWorld.Rooms.Peek(id)!.State);
            if (!begins) Assert.Equal((null, before), (RoomOf(gsn), Me.Info.aCoins!.aTotal));
        }
    }

    [Fact]
    public void ATurnIsRecordedWholeThoughItsEndWasStoredLater()
    {
        var gsn = Visitor("one");
        var (id, say) = Meet(gsn);
        say(new SocketRequestRoomReady());
        Do(() =>
        {
            var room = mWorld.Rooms.Get(id)!;
            // Gives him the turn whoever was to begin, so that the emoticon falls into his own
            // turn.
            room.Turn = room.Golfers.FindIndex(golfer => golfer.Gsn == gsn);
        });
        say(new SocketRequestPlayEvent { vPlayEventData = new PlayEventEmoticon { aEmoticon = 7 } });
        CanStore(false);
        Pass(60); // past the end of his turn
        CanStore(true);
        Pass(60);
        var events = "";
        Do(() => events = (string)mWorld.Store.One("SELECT events FROM turn ORDER BY idx DESC, ord LIMIT 1")!);
        // Exactly one event: the emoticon was neither lost when the turn couldn't be stored nor
        // written twice afterwards.
        Assert.Single(Recording.Read(events));
    }

    /// <summary>He has asked for a rematch and looks for somebody else meanwhile.</summary>
    [Fact]
    public void NobodyPlaysTwoMatchesAtOnce()
    {
        var gsn = Visitor("one");
        Search(gsn);
        // Makes the match directly while his search is still running. The 7 seconds below are more
        // than the 3 in which Meet finds a house golfer, so a search left running would have given
        // him another room.
        Do(() => mWorld.Area<Matchmaker>().Make([new() { Gsn = gsn, Bag = 1, BallCode = Account.PlainBall }, new() { Gsn = -1, Ready = true, Bag = 1 }], cTour));
        var room = RoomOf(gsn);
        Pass(7);
        Assert.Equal(room, RoomOf(gsn));
    }
}
