/*
 * Sends bag requests into a local world and checks that the client's four slots show the state the
 * server has stored. A test changes the player inside Do, sends packets with Ask, and then reads
 * States, which hands the player's box to the client and builds the slots anew. Time moves only
 * where a test sets mNow, so a bag ends exactly when the test wants it to.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Four bags and their clock. What the page shows is what the server does.</summary>
public sealed class BagPlaceTests : LocalWorld
{
    readonly GolfBoxMgr mBags;

    public BagPlaceTests()
    {
        Begin(0);
        mBags = new Node("Bags").Add<GolfBoxMgr>();
        // Packets number the bags from 1, while vSlots and the time arrays count from 0: vBoxId 2
        // is vSlots[1].
        mBags.vSlots = [.. Enumerable.Range(1, 4).Select(i => new Node("Slot" + i, mBags.Node).Add<ChestSlotItem>())];
    }

    string States()
    {
        // Init reads the slots from the client's user data, so the box has to be put there first.
        GameUserData.main.SetGolfBox(Me.Box);
        mBags.Init();
        return string.Join(' ', mBags.vSlots.Select(slot => slot.aBoxState));
    }

    [Fact]
    public void BagsStandInLineForWhoHoldsThePass()
    {
        int Bag(int grade) => GolfBoxSpecTable.get.GetSpecByRating(grade)!.aID;
        Do(() => (Me.Matches, Me.HasFirstBag, Me.Box.aArrBoxId) = (5, true, [Bag(1), Bag(2), Bag(3), 0]));
        Assert.Equal("NOT_OPEN NOT_OPEN NOT_OPEN NONE", States());
        Ask(new HttpPacketStartBox { vBoxId = 2 });
        Assert.Equal("NOT_OPEN OPENING NOT_OPEN NONE", States());
        // Null is the refusal: bag 2 is opening, and without the pass a second one can't be
        // started.
        Assert.Null(Ask(new HttpPacketStartBox { vBoxId = 1 }));

        Do(() => Assert.True(mWorld.Area<Passes>().Deliver(Me, "pass_a", "", new())));
        NewGolfPassMgr.instance.UpdateData(Ask(new HttpPacketSurgePass())!);
        Do(() => mWorld.Area<Boxes>().Queue(Me));
        Assert.Equal("AUTO_OPEN OPENING AUTO_OPEN NONE", States());
        Assert.Equal((Words.Of("GolfBag_Reserve_Wait_Text", 1), "", Words.Of("GolfBag_Reserve_Wait_Text", 2)), (mBags.GetReserveOrderText(0), mBags.GetReserveOrderText(1), mBags.GetReserveOrderText(2)));

        // The one that opens costs what its button says, and the line moves up.
        var (gems, price) = (Me.Info.aGems!.aTotal, Costs.SkipBox((int)mBags.vSlots[1].aTotalSeconds));
        var reply = Ask(new HttpPacketImmediatelyBox { vBoxId = 2 })!;
        // The bag may hold gems itself, so they are added back: 500 gems, a price of 20 and 3 gems
        // inside leave 483.
        Assert.Equal(gems - price + reply.vRewardList!.aRewardList.Where(r => r.aRewardType == REWARD_TYPE.GEM).Sum(r => r.aCount), Me.Info.aGems.aTotal);
        Assert.Equal("OPENING NONE AUTO_OPEN NONE", States());
        // The line is kept as times: bag 1 starts now, and bag 3 starts at the moment bag 1 ends.
        // That is why moving the clock below turns bag 3 to OPENING without a request.
        Assert.Equal((mNow, Me.Box.aArrEndBoxTime[0]), (Me.Box.aArrStartBoxTime[0], Me.Box.aArrStartBoxTime[2]));

        mNow = Me.Box.aArrEndBoxTime[0].AddSeconds(1);
        Assert.Equal("COMPLETE NONE OPENING NONE", States());
        Assert.NotNull(Ask(new HttpPacketReceiveBox { vBoxId = 1 }));
        Assert.Null(Ask(new HttpPacketReceiveBox { vBoxId = 3 }));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void ABagThatWasStartedJustNowOpensAlsoForALateClock(int secondsLate)
    {
        GameUserData.main.SetServerDateTime(mNow.AddSeconds(-secondsLate), 0.5);
        Do(() => (Me.Matches, Me.Box.aArrBoxId) = (1, [Waits.cFirstBox, 0, 0, 0]));
        Ask(new HttpPacketStartBox { vBoxId = 1 });
        // Holds for 0 seconds as well: to the client the start still lies ahead, and the slot must
        // show OPENING all the same.
        Assert.True(TimeUtil.ServerUtcNow < Me.Box.aArrStartBoxTime[0]);
        Assert.Equal("OPENING NONE NONE NONE", States());
        Assert.Equal(3, mBags.vSlots[0].aTotalSeconds);
    }

    [Fact]
    public void TheFirstBagIsEnoughForAnUpgrade()
    {
        Do(() => (Me.Matches, Me.Box.aArrBoxId) = (1, [Waits.cFirstBox, 0, 0, 0]));
        Ask(new HttpPacketStartBox { vBoxId = 1 });
        mNow = mNow.AddSeconds(4);
        var first = Ask(new HttpPacketReceiveBox { vBoxId = 1 })!.vRewardList!.aRewardList.Where(reward => reward.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GOLFCLUB).Select(reward => (reward.aCode, reward.aCount));
        Assert.Equal([(0, 80), (1101, 2), (1301, 3), (1201, 1)], first);
        // The first card of a new club is the club itself.
        Assert.Equal([2, 2, 0], new[] { 1101, 1301, 1201 }.Select(code => Me.Clubs.aClubDic[code].aCards));
    }
}
