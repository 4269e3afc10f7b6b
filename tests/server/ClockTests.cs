namespace TeeSurge.Tests;

/// <summary>The server's clock is that of the machine, and anybody can set it.</summary>
public sealed class ClockTests : LocalWorld
{
    /// <summary>All that a day gives for nothing, taken as often as the server lets somebody.</summary>
    int TakeAll()
    {
        var taken = 0;
        void Try(object? reply) => taken += reply == null ? 0 : 1;
        HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
        Do(() => mWorld.Area<Server.Account>().LoginData(Me));
        Ask(lobby);
        for (var i = 0; i < 12; i++)
        {
            Try(Ask(new HttpPacketRewardedVideoFree()));
            Try(Ask(new HttpPacketAddQuestDailyPoint()));
            Try(Ask(new HttpPacketWelcomeReward()));
            Try(Ask(new HttpPacketAdPassPoint()));
            Ask(new HttpPacketFeedReward());
        }
        foreach (var slot in Ask(new HttpPacketShopData())!.vShopData!.aShopSPData!.aSPs.Where(slot => slot.aDeal!.IsFree))
            Try(slot.aDeal!.Gives[0].aRewardType == REWARD_TYPE.GEM ? Ask(new HttpPacketBuyShopSPCash { vSpId = slot.aID }) : Ask(new HttpPacketBuyShopSPGolfBag { vSpId = slot.aID }));
        return taken + Me.Mails.Count;
    }

    /// <summary>Fifteen seconds over midnight and back, again and again: nothing comes a second time, nor when the day really comes.</summary>
    [Fact]
    public void GiftsComeOnceHoweverTheClockIsSet()
    {
        Begin();
        mNow = new(2030, 5, 3, 23, 50, 0, DateTimeKind.Utc);
        Assert.True(TakeAll() > 5);
        mNow = mNow.AddMinutes(11);
        var mails = Me.Mails.Count;
        Assert.True(TakeAll() > mails);
        mails = Me.Mails.Count;
        foreach (var minutes in (int[])[-11, 11, -11, 11, 60])
        {
            mNow = mNow.AddMinutes(minutes);
            Assert.Equal(mails, TakeAll());
            // Goods of another day would be asked for again and again.
            Assert.False(Ask(new HttpPacketShopData())!.vShopData!.NeedNewShopData());
        }
        mNow = mNow.AddDays(1);
        Assert.True(TakeAll() > mails);
    }

    /// <summary>In Seoul the day ends at three in the afternoon by the server's clock.</summary>
    [Fact]
    public void VideosBeginAnewAtThePlayersMidnight()
    {
        Begin(540);
        mNow = new(2030, 5, 3, 13, 0, 0, DateTimeKind.Utc);
        int Watch() => Ask(new HttpPacketRewardedVideoFree())?.vWatchCnt ?? 0;
        Assert.Equal([1, 2, 0], [Watch(), Watch(), Watch()]);
        mNow = mNow.AddHours(2.5);
        Assert.Equal([1, 2], [Watch(), Watch()]);
        mNow = mNow.AddHours(9); // the server's midnight
        Assert.Equal(3, Watch());
    }

    /// <summary>A day that was kept months ahead doesn't stop the gifts until then.</summary>
    [Fact]
    public void AWrongClockOfOnceStopsNothing()
    {
        Begin();
        mNow = mNow.AddDays(200);
        TakeAll();
        mNow = mNow.AddDays(-199);
        var mails = Me.Mails.Count;
        Assert.True(TakeAll() > mails);
        mNow = mNow.AddDays(1);
        mails = Me.Mails.Count;
        Assert.True(TakeAll() > mails + 1);
    }

    /// <summary>A week, a training and a free bag that began months ahead.</summary>
    [Fact]
    public void WhatBeganByAWrongClockGoesOnNow()
    {
        Begin();
        void Login() => Do(() => mWorld.Area<Server.Account>().LoginData(Me));
        mNow = mNow.AddDays(200);
        Login();
        Assert.NotNull(Ask(new HttpPacketFreeBox()));
        Do(() => Me.Training.aTrainingClubs[0] = new() { aCode = 1101, aStartDate = mNow, aEndDate = mNow.AddHours(1) });
        mNow = mNow.AddDays(-199);
        Login();
        Assert.Equal((Server.Leagues.SeasonAt(mNow), mNow.AddHours(1)), (new LeagueId(Me.Info.aCurrentLeague).aSeason, Me.Training.aTrainingClubs[0]!.aEndDate));
        mNow = mNow.AddDays(1);
        Assert.NotNull(Ask(new HttpPacketFreeBox()));
    }
}
