/*
 * Checks that socket messages survive the way to text and back. Wire turns the members of a
 * message into JSON, SocketFrame puts the event's name and an id around them, and the tests read
 * the result into a new object or compare the text itself. Texts that are no proper event must be
 * refused in a known way.
 */
namespace TeeSurge.Tests;

public sealed class MessageTests
{
    /// <summary>
    /// The id 7 is arbitrary and only has to come back. The name comes from the type's
    /// EventAttribute on both sides, so a message without a usable one fails here before its
    /// members are compared.
    /// </summary>
    static T ThereAndBack<T>(T message) where T : new()
    {
        var frame = SocketFrame.Read(SocketFrame.Event(EventAttribute.Of(typeof(T)).Name, Wire.Members(message!), 7));
        Assert.Equal((SocketFrame.Kind.Event, 7, EventAttribute.Of(typeof(T)).Name), (frame.What, frame.Id, frame.Name));
        var read = new T();
        Wire.Fill(read, (JsonObj)frame.Data!);
        return read;
    }

    /// <summary>What a server sends without having filled it must read; the two play events need an event.</summary>
    [Fact]
    public void EveryEmptyMessageReads()
    {
        // The types are found by reflection, so a new message is tested without being listed here.
        // It needs a constructor without parameters, or CreateInstance throws.
        foreach (var type in typeof(SocketResponse).Assembly.GetTypes().Where(t => (t.IsSubclassOf(typeof(SocketResponse)) || t.IsSubclassOf(typeof(SocketRequest))) && !t.IsAbstract))
        {
            var message = Activator.CreateInstance(type)!;
            if (message is SocketResponseMatchResult result) result.vUser = new();
            if (message is SocketResponsePlayEvent play) play.vPlayEventData = new PlayEventEmoticon();
            if (message is SocketResponseCamera camera) camera.vCamEventData = new CamEventToggle();
            var text = Json.Text(Wire.Members(message));
            Wire.Fill(Activator.CreateInstance(type)!, (JsonObj)Json.Parse(text)!);
        }
    }

    [Fact]
    public void RoomMessagesCarryTheirKindAndTheEvent()
    {
        // 16777217 is 2^24 + 1, which a float would round to 16777216, so the exact text also
        // shows that the account keeps its last digit.
        var text = Json.Text(Wire.Members(new SocketRequestPlayEvent { aGSN = 16777217, vMatchId = "m", vAppVer = 3, vPlayEventData = new PlayEventGolfBag { aGolfBagId = 2 } }));
        Assert.Equal("""{"gsn":16777217,"matchid":"m","msg":"playevent","appver":3,"what":4,"how":{"bag_id":2,"opentype":0}}""", text);
        var read = ThereAndBack(new SocketRequestPlayEvent { vPlayEventData = new PlayEventGolfBag { aGolfBagId = 2 } });
        Assert.Equal(2, Assert.IsType<PlayEventGolfBag>(read.vPlayEventData).aGolfBagId);
        var relayed = ThereAndBack(new SocketResponsePlayEvent { vPlayEventData = new PlayEventGolfBag { aGolfBagId = 2, aPlayerIdx = 1, aFrame = 30 } });
        Assert.Equal((1, 30), (relayed.vPlayEventData!.aPlayerIdx, relayed.vPlayEventData.aFrame));
    }

    /// <summary>
    /// The same name stands there once as a number and once as a string, which a dictionary could
    /// not hold; the members have to stay a list.
    /// </summary>
    [Fact]
    public void ARefreshedLoginHasTheAccountTwice() =>
        Assert.StartsWith("""{"gsn":42,"gsn":"42",""", Json.Text(Wire.Members(new SocketRequestRefreshLogin { aGSN = 42, vGSN = 42 })));

    [Fact]
    public void ATurnNamesBothGolfers()
    {
        var turn = ThereAndBack(new SocketResponseTurnStart { vPlayerIdx = 1, vPlayerShots = [2, 3], vBallPosList = [new(1, 2, 3), new(4, 5, 6)], vGroundTypeList = [7, 8] });
        Assert.Equal((3, new Vector3(4, 5, 6), 8), (turn.vPlayerShots[1], turn.vBallPosList[1], turn.vGroundTypeList[1]));
    }

    [Theory]
    [InlineData(""), InlineData("4"), InlineData("42"), InlineData("42{}"), InlineData("42[1]"), InlineData("42[\"a\",1,2]"), InlineData("0"), InlineData("42["), InlineData("42999999999999[\"a\"]")]
    public void GarbageIsNoEvent(string text)
    {
        // Another kind of frame and three kinds of exception are equally good. If the assertion
        // inside fails, its own exception lands in the catch, is none of the three, and fails the
        // test there.
        try
        {
            Assert.NotEqual(SocketFrame.Kind.Event, SocketFrame.Read(text).What);
        }
        catch (Exception e)
        {
            Assert.True(e is FormatException or System.Text.Json.JsonException or OverflowException, e.ToString());
        }
    }
}
