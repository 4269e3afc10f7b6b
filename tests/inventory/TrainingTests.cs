/*
 * Compares the client's view of training with the server's rules under a clock set by hand.
 * Me.Training is the server's side and Ground the client's; they meet only through replies that
 * are passed to Ground.UpdateFromPacket, so a test that leaves this out sees an old client. Times,
 * gem costs, video pauses and pass discounts are worked out on both sides and must agree to the
 * second.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>What the training ground shows is what the server does.</summary>
public sealed class TrainingTests : LocalWorld
{
    const int cDriver = 1101, cWood = 1201;

    static Training Ground => GameUserData.main.aTraining;

    public TrainingTests()
    {
        // The player's clock is 540 minutes, or nine hours, ahead of UTC, so 03:00 is noon for
        // him.
        Begin(540);
        mNow = new(2030, 5, 6, 3, 0, 0, DateTimeKind.Utc); // a Monday, at noon for the player
        Do(() =>
        {
            foreach (var code in (int[])[cDriver, cWood]) Me.Clubs.aClubDic[code] = new(code, 1, 0);
        });
        Ground.Init(new());
    }

    /// <summary>
    /// The client learns of a start only when the server accepts it; null means a refusal and
    /// leaves Ground as it was.
    /// </summary>
    HttpPacketTrainingStart? Start(int slot, int code)
    {
        var reply = Ask(new HttpPacketTrainingStart { vTrainSlot = slot, vTrainCode = code });
        if (reply != null) Ground.UpdateFromPacket(reply);
        return reply;
    }

    int LevelOf(int code) => Me.Clubs.aClubDic[code].aImpactLevel;

    /// <summary>
    /// The full training time in seconds to reach this level, before any discount.
    /// </summary>
    static int Whole(int code, int level) => TrainingClubSpecTable.get.GetSpec(code, level)!.aTimeS;

    [Fact]
    public void AClubTrainsOverVideosAndGoesOnToItsNextLevel()
    {
        Do(() => Me.Clubs.aClubDic[cDriver].aImpactLevel = 4);
        Start(0, cDriver);
        // The place is taken, so a second club is refused.
        Assert.Null(Start(0, cWood));
        var slot = Ground.vTrainingSlot[0]!;
        Assert.Equal((Training.TrainingState.Training, Whole(cDriver, 5)), (slot.vState, (int)slot.aLeft.TotalSeconds));
        Assert.Null(Ask(new HttpPacketTrainingLevelUp()));

        // Two videos, a pause of four hours, six in a day. The button knows when the server says no.
        AdWatchList.AdWatchData? watched = null;
        var saved = 0;
        // These 24 half hours run from noon to midnight for the player, so the daily count of
        // videos never starts again on the way.
        for (var hour = 0; hour < 12 * 2; hour++, mNow = mNow.AddMinutes(30))
        {
            // Both sides get the same end, a day ahead. The training can't finish during the loop,
            // even with the three hours that six videos save.
            Do(() => Me.Training.aTrainingClubs[0]!.aEndDate = slot.vEndDate = mNow.AddDays(1));
            for (var video = 0; video < 3; video++)
            {
                // The button's state is read before the request, from the last accepted video
                // alone, and has to foretell the answer.
                var state = TrainingMainSlot.GetAdState(watched).State;
                var reply = Ask(new HttpPacketAdTraining());
                Assert.True(state == TrainingMainSlot.AdTrainingState.Watchable == (reply != null), $"after {hour * 30} minutes, video {video}: the button says {state}");
                if (reply == null) continue;
                watched = reply.vAdWatchData;
                Ground.UpdateFromPacket(reply.vSlot, reply.vDecreaseTimeMin);
                // The total grows only here, after an accepted video, as refusals have left the
                // loop body already.
                Assert.Equal(saved += 30, slot.vDecreaseTimeMin);
            }
        }
        Assert.Equal(6 * 30, saved);

        // vEndDate doesn't include the saved minutes, so they are taken off here. One second
        // before that moment the rest still costs a gem; at the moment itself it is complete and
        // free.
        mNow = slot.vEndDate.AddMinutes(-saved).AddSeconds(-1);
        Ground.UpdateTrainingState();
        Assert.Equal((Training.TrainingState.Training, 1), (slot.vState, slot.GetGemCost()));
        mNow = mNow.AddSeconds(1);
        Ground.UpdateTrainingState();
        Assert.Equal((Training.TrainingState.Complete, 0), (slot.vState, slot.GetGemCost()));
        Ground.UpdateFromPacket(Ask(new HttpPacketTrainingLevelUp())!);
        Assert.True(slot.IsEmpty);
        Assert.Equal(5, LevelOf(cDriver));
        Assert.Equal(6, Start(0, cDriver)!.vEndLevel);
    }

    /// <summary>The time on the start button is that of the server, whatever makes it shorter.</summary>
    [Theory]
    [InlineData(0, false, 100)]
    [InlineData(1, true, 80)]
    [InlineData(2, false, 50)]
    [InlineData(2, true, 40)]
    public void TheButtonShowsTheTimeThatTheServerTakes(int slot, bool hasPass, int percent)
    {
        Do(() =>
        {
            // The places 1 and 2 have to be bought, or the server would refuse to train there.
            Me.TrainingSlots.endDate = Me.TrainingSlots.endDate2 = mNow.AddDays(9);
            if (hasPass) Assert.True(mWorld.Area<Passes>().Deliver(Me, "pass_b", "", new()));
        });
        // The client must know of the pass as well, as the start button's time is worked out on
        // its side.
        NewGolfPassMgr.instance.UpdateData(Ask(new HttpPacketSurgePass())!);
        var reply = Start(slot, cDriver)!;
        Assert.Equal(TrainingStartPopup.GetTime(slot, Whole(cDriver, 1)), (int)(reply.vEndDate - reply.vStartDate).TotalSeconds);
        // The discounts multiply: the third place takes 50%, and with the pass 80% of that, which
        // is 40%.
        Assert.Equal(Whole(cDriver, 1) * percent / 100, (int)(reply.vEndDate - reply.vStartDate).TotalSeconds);
    }

    [Fact]
    public void APassBoughtMeanwhileShortensWhatIsLeft()
    {
        Start(0, cDriver);
        mNow = mNow.AddSeconds(Whole(cDriver, 1) - 500);
        Do(() => Assert.True(mWorld.Area<Passes>().Deliver(Me, "pass_b", "", new())));
        Do(() => Assert.True(mWorld.Area<Passes>().Deliver(Me, "pass_b_double", "", new())));
        // 500 seconds were left, and a pass takes a fifth off, which makes 400. The second pass
        // must not shorten it again, or 320 would be left.
        Assert.Equal(400, (int)Math.Round((Me.Training.aTrainingClubs[0]!.aEndDate - mNow).TotalSeconds));
    }

    /// <summary>On Saturdays a training gives two levels, but never more than there are.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(-1, 0)]
    public void SaturdaysGiveTwoLevels(int fromLast, int expected)
    {
        var most = TrainingClubSpecTable.get.GetMaxLevel(cDriver);
        // A negative row starts one below the highest level, where two more would go past the end;
        // its expected level comes from the table.
        Do(() => Me.Clubs.aClubDic[cDriver].aImpactLevel = fromLast < 0 ? most - 1 : 0);
        Start(0, cDriver);
        // The training began on a Monday and is collected on a Saturday, so the day of collecting
        // decides.
        mNow = new(2030, 5, 11, 12, 0, 0, DateTimeKind.Utc);
        var reply = Ask(new HttpPacketTrainingLevelUp())!;
        Assert.Equal(fromLast < 0 ? most : expected, reply.vEndLevel);
        Assert.Equal(reply.vEndLevel, LevelOf(cDriver));
    }
}
