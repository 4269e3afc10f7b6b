/*
 * Tests the clan chat at two levels. ClanChatTests feeds packets and socket lines into a store of
 * its own and reads back order, marker and positions, with no connection. ClanWritingTests logs in
 * to a server, opens the chat tab and writes through the keyboard bar, so its lines end up in the
 * shared ClanChatStore.get. There the bar is blocked while a line is under way, and the tests must
 * wait for it to be free before they start something new.
 */
using TeeSurge.ClanChatSystem;

namespace TeeSurge.Tests;

/// <summary>Lines in, positions out.</summary>
[Collection("Loop")]
public sealed class ClanChatTests
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test, so every test begins with an empty
    /// store.
    /// </summary>
    readonly ClanChatSystem.ClanChatStore mChat = new();

    public ClanChatTests() => GameUserData.main.CreateDummyData();

    static HttpPacketLoadClanChatList Packet(params IEnumerable<long> lines) => new()
    {
        vClanChatList = new() { aClanChatList = [.. lines.Select(i => new GameNetworkProtocol.ClanChatInfo { aIDX = i, aGSN = 7, aMessage = $"{i}", aDate = TimeUtil.UtcNow })] },
    };

    /// <summary>
    /// The marker of unread lines appears as "new", other entries as their index.
    /// </summary>
    string Shown => string.Join(' ', mChat.vUICurrentChatItemList.Select(line => line.vType == UIChatType.Bookmark ? "new" : $"{line.vIdx}"));

    [Fact]
    public void ALostLineIsAskedForAndTakesItsPlace()
    {
        mChat.InitChatListFromPacket(Packet(12, 10, 11));
        var shows = 0;
        // The last line is 12, so 14 leaves a hole: the store returns 13, the index to ask for,
        // keeps 14 out and doesn't call back. -1 means that nothing is missing; the second 15 also
        // gets -1 but is neither added nor reported again.
        Assert.Equal(13, mChat.AddChatItemFromSocket(new() { vIDX = 14, vGSN = 7, vMessage = "14" }, () => shows++));
        Assert.Equal((0, "new 10 11 12"), (shows, Shown));
        mChat.AddChatListFromPacket(Packet(13, 14), false);
        Assert.Equal(-1, mChat.AddChatItemFromSocket(new() { vIDX = 15, vGSN = 7 }, () => shows++));
        Assert.Equal(-1, mChat.AddChatItemFromSocket(new() { vIDX = 15, vGSN = 7 }, () => shows++));
        Assert.Equal((1, "10 11 12 13 14 15"), (shows, Shown));
    }

    /// <summary>The clan no longer knows him, and later answers don't name him.</summary>
    [Fact]
    public void WhoHasLeftKeepsHisNameWhenMoreLinesCome()
    {
        var first = Packet(1);
        first.vLeaveProfileList[8] = new() { aNickname = "bert" };
        mChat.InitChatListFromPacket(first);
        // This packet names nobody who left, so the store must add to the names it knows and not
        // replace them.
        mChat.AddChatListFromPacket(Packet(2), false);
        Assert.Equal("bert", mChat.GetLeaveUser(8)?.aNickname);
    }

    [Fact]
    public void TheMarkerStandsWhereReadingEnded()
    {
        mChat.InitChatListFromPacket(Packet(Enumerable.Range(1, 130).Select(i => (long)i)));
        Assert.Equal((100, 51, 81), (mChat.vUIChatItemList.Count, mChat.vUICurrentChatItemList.Count, mChat.vUICurrentChatItemList[1].vIdx));
        mChat.IsShowingClanChat = true;
        mChat.UpdateBookmark();
        Assert.Equal(130, mChat.GetBookmark);
        mChat.IsShowingClanChat = false;
        // These two arrive while the chat is hidden, so reading ended at 130 and the marker goes
        // between 130 and 131. A line that comes while the chat is shown doesn't move it, and the
        // next update finds everything read and takes it away.
        mChat.AddChatItemFromSocket(new() { vIDX = 131, vGSN = 7 }, null);
        mChat.AddChatItemFromSocket(new() { vIDX = 132, vGSN = 7 }, null);
        mChat.IsShowingClanChat = true;
        mChat.UpdateChatListToAddBookmark();
        Assert.EndsWith("129 130 new 131 132", Shown);
        mChat.AddChatItemFromSocket(new() { vIDX = 133, vGSN = 7 }, null);
        Assert.EndsWith("130 new 131 132 133", Shown);
        mChat.UpdateChatListToAddBookmark();
        Assert.DoesNotContain("new", Shown);
    }

    [Fact]
    public void LinesLieAtTheFootOfTheView()
    {
        ItemPositionSetter places = new();
        UIChatItem[] lines = [new() { vIdx = 1 }, new() { vIdx = 2 }, new() { vIdx = 3 }];
        // The heights are 100, 110 and 120, in all 330. With 30 left free at the foot the first
        // line starts at 1000 - 360 = 640 below the top. With the 20 as well it makes 380, less
        // than the view of 1000, so nothing scrolls.
        places.InitPosList(lines, i => 100 + i * 10, 1000, 20, 30);
        Assert.Equal((1000, false, "-640 -740 -850"), (places.TotalHeight, places.CanScroll, string.Join(' ', places.aPlaces.Select(place => place.vPos))));
        places.InitPosList(lines, i => 500, 1000, 0, 0);
        Assert.Equal((1500, 500, "0 -500 -1000"), (places.TotalHeight, places.GetLowestPosition, string.Join(' ', places.aPlaces.Select(place => place.vPos))));
        Assert.Equal((true, true, false), (places.IsLive(0, 0, 0), places.IsLive(1, 0, 0), places.IsLive(0, 501, 0)));
        Assert.Equal((0, 250, 500), (places.Focus(0, false), places.Focus(1, false), places.Focus(2, false)));
        // Over a keyboard the line that ended the view stands at the top.
        Assert.Equal((2, 2, 500, 1000), (places.GetBottomItemIdx(500), places.GetBottomItemIdx(400), places.ToTop(2), places.ToTop(-1)));
    }

    /// <summary>
    /// In the second case a and two marks make 1 + 2 + 2 = 5, so b no longer fits. The face takes
    /// two chars: after 2 + 1 = 3 it would reach 5, over the limit of 4, and is dropped whole, not
    /// split.
    /// </summary>
    [Theory]
    [InlineData("abcd", 3, "abc")]
    [InlineData("a\"\"b", 5, "a\"\"")]
    [InlineData("a\"b", 2, "a")]
    [InlineData("\"a😀", 4, "\"a")]
    public void AQuotationMarkCountsTwice(string text, int limit, string sent) => Assert.Equal(sent, ClanChatKeyboard.Cut(text, limit));
}

/// <summary>Somebody writes faster than the chat takes his lines.</summary>
[Collection("Loop")]
public sealed class ClanWritingTests : VisitFixture
{
    void OpenChat()
    {
        JoinClan();
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.EClan);
        Await(() => GameUserData.main.aIsInClan && Node.FindAny<ClanMainMember>() is { Node.ActiveInTree: true, vTabs: { } });
        Node.FindAny<ClanMainMember>()!.vTabs.Choose(3);
        Await(() => Node.FindAny<ClanChatKeyboard>() is { Node.ActiveInTree: true });
    }

    /// <summary>
    /// Task.Run takes the work off the test's thread, so blocking on Result can't hold up a
    /// continuation that needs that thread. The caller owns the client and disposes it.
    /// </summary>
    ServerClient Join(string name, long clan) => Task.Run(async () =>
    {
        var golfer = await mServer.Login(name);
        await golfer.Ask(new HttpPacketTryClanJoin { vClanId = clan });
        return golfer;
    }).Result;

    static void Say(ServerClient golfer, long clan, string text) =>
        Task.Run(() => golfer.Lobby!.Send(new SocketRequestClanChat { aGSN = golfer.Gsn, vClanId = clan, vMessage = text })).Wait();

    [Fact]
    public void WhatOthersWriteWhileTheConnectionIsAwayAppears()
    {
        OpenChat();
        var clan = GameUserData.main.aMyDetailClanUserProfile!.aClanInfoData!.aClanID;
        using var bert = Join("bert", clan);
        Pass(1);
        // The socket is closed before bert writes, so his line can't come in over that connection
        // and must be fetched later.
        GameNetworkManager.main!.StopCenterSocketIO(true);
        Say(bert, clan, "meanwhile");
        Await(() => ClanChatStore.get.vUIChatItemList.Exists(line => line.vMessage == "meanwhile"), 10);
    }

    /// <summary>A router has cut the connection without a word.</summary>
    [Fact]
    public void ALineThatNobodyHeardStandsInItsFieldAgain()
    {
        OpenChat();
        var bar = Node.FindAny<ClanChatKeyboard>()!;
        Write("heard");
        // The bar must be free again, or "unheard" would wait behind the first line and not be
        // under way.
        Await(() => ClanChatStore.get.vUIChatItemList.Exists(line => line.vMessage == "heard") && !bar.aIsBlocked);
        Write("unheard");
        // Empties the queue before the line has left. The field is already blank by then; only the
        // loss of the connection brings the text back.
        GameNetworkManager.main!.vCenterIOClient.Node.Get<GameSocketNetwork>()!.ClearSendQueue();
        Assert.Equal("", bar.vInput.Value);
        GameNetworkManager.main.StopCenterSocketIO(true);
        Pass(0.1f);
        Assert.Equal("unheard", bar.vInput.Value);

        void Write(string line)
        {
            bar.vInput.Focus();
            bar.vInput.Value = line;
            bar.vInput.End(true);
        }
    }

    [Fact]
    public void NothingIsLostThatIsWrittenBetweenTwoLines()
    {
        OpenChat();
        var bar = Node.FindAny<ClanChatKeyboard>()!;
        // Takes only the golfer's own three lines, in the order of the store, so other talk in the
        // clan can't disturb the count.
        string[] Sent() => [.. ClanChatStore.get.vUIChatItemList.Where(line => line.vGSN == GameUserData.main.aGSN && line.vMessage is "one" or "two" or "three").Select(line => line.vMessage)];

        Write("one");
        Await(() => Sent().Length == 1);
        Assert.Equal((true, true), (bar.aIsBlocked, InputField.Focused == bar.vInput));
        // The bar is still blocked by "one", so these two have to queue. After 0.3 seconds neither
        // is out; later both follow in order, and the "fo" typed meanwhile stays in the field.
        Write("two");
        Write("three");
        bar.vInput.Value = "fo";
        Pass(0.3f);
        Assert.Equal(["one"], Sent());
        Await(() => Sent().Length == 3);
        Assert.Equal(["one", "two", "three"], Sent());
        Assert.Equal(("fo", bar.vInput), (bar.vInput.Value, InputField.Focused));

        // A face doesn't take the line that was begun.
        Await(() => !bar.aIsBlocked);
        bar.vInput.Value = "half a li";
        // Sending a face blocks the bar as a line does, but must leave the text in the field
        // alone.
        bar.OnClickEmotButton();
        bar.vEmotPopup.OnClickEmoticon(0);
        Assert.Equal((true, "half a li"), (bar.aIsBlocked, bar.vInput.Value));

        void Write(string line)
        {
            bar.vInput.Focus();
            bar.vInput.Value = line;
            bar.vInput.End(true);
        }
    }
}
