using System.Globalization;
using System.Net.WebSockets;
using System.Text;
using System.Text.RegularExpressions;
using TeeSurge.Server;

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

    /// <summary>Who was out of coins, or left his clan, by a wrong clock.</summary>
    [Fact]
    public void AFeeAndAClanAreThereAgainOnceTheClockIsRight()
    {
        Begin();
        Do(() => Me.Info.aCoins!.aCoins = 0);
        Do(() => mWorld.Clans.Get(1)!.Clan.aJoinType = Clan_Jointype.Auto);
        mNow = mNow.AddDays(200);
        Assert.NotNull(Ask(new HttpPacketFreeGameFee()));
        Assert.NotNull(Ask(new HttpPacketTryClanJoin { vClanId = 1 }));
        Assert.NotNull(Ask(new HttpPacketLeaveClan { vClanId = 1 }));
        mNow = mNow.AddDays(-198);
        Do(() => mWorld.Area<Server.Account>().LoginData(Me));
        Do(() => Me.Info.aCoins!.aCoins = 0);
        Assert.Equal("fee clan", $"{(Ask(new HttpPacketFreeGameFee()) == null ? "" : "fee")} {(Ask(new HttpPacketTryClanJoin { vClanId = 1 }) == null ? "" : "clan")}");
    }

    void Login() => Do(() => mWorld.Area<Server.Account>().LoginData(Me));

    /// <summary>A mail, a season and a loan that were over by then aren't over.</summary>
    [Fact]
    public void WhatAWrongClockEndedGoesOn()
    {
        Begin();
        HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
        void Look()
        {
            Login();
            Assert.NotNull(Ask(lobby));
        }
        Look();
        Do(() =>
        {
            Me.Send(new() { aTitle = "KEY", aMessage = "kept", aRewardData = new(REWARD_TYPE.GEM, 0, 5) }, mNow);
            mWorld.Area<Passes>().Deliver(Me, "pass_a", "", new());
            mWorld.Area<Passes>().AddPoints(Me, 25, new());
            Me.Rented.aClubDic[1104] = new(1104, 3, 0, mNow.AddHours(20));
            Me.FreePackage = new() { max_trophy = 20, event_end_date = mNow.Date.AddDays(10), available_reward_end_date = mNow.Date.AddDays(14) };
            Me.Packages.Add(new() { aAssetId = (int)eStartPackageType.eEvent, aLoginDay = 1 });
        });
        var (season, points) = (Me.Pass!.aSeason, Me.Pass.aTierPoint);
        bool HasMail() => Me.Mails.Exists(mail => mail.aMessage == "kept");
        mNow = mNow.AddDays(200);
        Look();
        Assert.Equal((false, season + 1, 2, 0), (HasMail(), Me.Pass.aSeason, Me.Rented.aClubDic[1104].aState, Ask(lobby)!.vUserDailyReward!.Count));
        int Gifts() => Me.Mails.Count(mail => mail.aTitle == MailTitle.Of(MailTitle.cLeftBehind));
        Assert.True(Gifts() > 1);
        mNow = mNow.AddDays(-200).AddHours(1);
        Look();
        var gifts = Gifts();
        Assert.Equal((true, season, points, 0, 1), (HasMail(), Me.Pass.aSeason, Me.Pass.aTierPoint, Me.Rented.aClubDic[1104].aState, Ask(lobby)!.vUserDailyReward!.Count));
        Assert.True(Passes.HasA(Me));
        // What he had reached came by mail, and doesn't come again.
        Assert.Null(Ask(new HttpPacketGainSurgePassGoods { vTier = 1 }));
        mNow = mNow.AddDays(28);
        Look();
        Assert.Equal((season + 1, gifts), (Me.Pass.aSeason, Gifts()));
    }

    /// <summary>Between the time zones of a device lie two dates. On a season's last day that would end it again and again.</summary>
    [Fact]
    public void ASeasonEndsOnceInAllTimeZones()
    {
        Begin();
        HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
        Ask(lobby);
        mNow = Me.Pass!.aEndDate.AddHours(-13);
        foreach (var hours in (int[])[14, -14, 14, -14])
        {
            Do(() => Me.Info.aTimeZoneOffset = hours * 60);
            Ask(lobby);
        }
        Assert.Single(Me.Mails, mail => mail.aTitle == MailTitle.Of(MailTitle.cLeftBehind));
    }

    /// <summary>With the pass they open one after the other. Started months ahead, they would wait until then.</summary>
    [Fact]
    public void BagsOfAWrongClockOpenInTime()
    {
        Begin();
        Do(() =>
        {
            mWorld.Area<Passes>().Deliver(Me, "pass_a", "", new());
            Me.Box.aArrBoxId[0] = Me.Box.aArrBoxId[2] = 11100101;
        });
        mNow = mNow.AddDays(20);
        Assert.NotNull(Ask(new HttpPacketStartBox { vBoxId = 3 }));
        DateTime Ends(int slot) => Me.Box.aArrEndBoxTime[slot];
        var (first, both) = (Ends(2) - mNow, Ends(0) - mNow);
        Assert.True(both > first && first > TimeSpan.Zero);
        mNow = mNow.AddDays(-19);
        Login();
        Assert.Equal((first, both), (Ends(2) - mNow, Ends(0) - mNow));
        mNow = mNow.AddSeconds(1);
        Login();
        Assert.Equal(first, Ends(2) - mNow + TimeSpan.FromSeconds(1));
    }

    /// <summary>Events follow the clock, also back.</summary>
    [Fact]
    public void TheEventsAreThoseOfToday()
    {
        Begin();
        foreach (var days in (int[])[0, 200, -199, -1])
        {
            mNow = mNow.AddDays(days);
            Login();
            Assert.Equal((true, false), (EventSpecTable.get.GetActiveEvent(GMEVENT.LONGDRIVER) != null, EventSpecTable.get.aIsOutdated));
        }
        // A game that has read those of another time.
        mNow = mNow.AddDays(-30);
        Assert.True(EventSpecTable.get.aIsOutdated);
    }

    /// <summary>Who joins by a wrong clock, or founds a clan, plays for it at once.</summary>
    [Fact]
    public void AClanThatWasFoundedTooLateHasItsBattle()
    {
        Begin();
        mNow = mNow.AddDays(200);
        Do(() => (Me.Info.aCoins!.aCoins, Me.Accum.aTotalTrophies) = (1_000_000, 5000));
        Do(() => mWorld.Clans.Get(1)!.Clan.aJoinType = Clan_Jointype.Auto);
        Assert.NotNull(Ask(new HttpPacketTryClanJoin { vClanId = 1 }));
        Do(() => mWorld.Clans.Get(1)!.Clan.aRegDate = mNow);
        mNow = mNow.AddDays(-200);
        Do(mWorld.Area<Clans>().Settle);
        var clan = mWorld.Clans.Peek(1)!;
        Assert.Equal((mNow, mNow), (clan.Clan.aRegDate, clan.Member(Me.Gsn)!.aRegDate));
        Assert.True(clan.NextGuest <= mNow.AddDays(1));
    }

    /// <summary>Nobody drives in a second, but a clock may be put back while the ball flies.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(8, false)]
    [InlineData(-3592, false)]
    public void OnlyAStrokeWithoutTimeIsRefused(int seconds, bool isRefused) => Assert.Equal(isRefused, EventStroke.IsTooQuick(mNow, mNow.AddSeconds(seconds), EventStroke.DriveTime));

    /// <summary>His turn is as long as before, however far the clock has gone meanwhile, and ends when its rest is over.</summary>
    [Theory]
    [InlineData(72)]
    [InlineData(-1)]
    public async Task WhoWakesInHisTurnHasItsRest(int hours)
    {
        Begin();
        var gsn = Me.Gsn;
        Do(() => mWorld.Area<Matchmaker>().Make([new() { Gsn = gsn, Bag = 1, BallCode = Account.PlainBall }, new() { Gsn = -1, Bag = 1, Ready = true }], 1));
        using MemoryStream heard = new();
        Connection line = new(WebSocket.CreateFromStream(heard, new() { IsServer = true }), default, 60);
        void Say(SocketRequestRoomMsg message)
        {
            (message.aGSN, message.vMatchId) = (gsn, Me.Room);
            Do(() => mWorld.Area<Rooms>().Take(line, message));
        }
        await mWorld.Follow("game", 0);
        Say(new SocketRequestRoomEnter { vSecret = mWorld.Rooms.Peek(Me.Room!)!.SecretOf(gsn) });
        Say(new SocketRequestRoomReady());
        await mWorld.Follow("game", 10);
        Say(new SocketRequestRoomAlive());
        mNow = mNow.AddHours(hours);
        Say(new SocketRequestRoomAlive());
        var room = mWorld.Rooms.Peek(Me.Room!)!;
        Assert.Equal((0, 0), (room.Turn, room.Strokes[0]));
        await mWorld.Follow("game", 40);
        Assert.Equal(1, room.Strokes[0]);

        await line.Run((_, _) => Task.CompletedTask);
        var left = Regex.Matches(Encoding.UTF8.GetString(heard.ToArray()), "\"alive\".*?\"shot_timeout\":(\\d+)").Select(told => int.Parse(told.Groups[1].ValueSpan, CultureInfo.InvariantCulture)).ToList();
        Assert.Equal([left[0], left[0]], left);
        Assert.InRange(left[0], 1, 40_000);
    }

    /// <summary>The wait for the next events went on for days less than the clock.</summary>
    [Fact]
    public void WhoLogsInAfterAHolidayFindsTheEventsOfToday()
    {
        Begin();
        mNow = mNow.AddDays(10);
        Do(() => mWorld.Handlers.Find(typeof(HttpPacketLobbyLogin))!(null, new HttpPacketLobbyLogin { vId = "golfer", vVersion = LocalServer.Protocol }));
        Assert.False(EventSpecTable.get.aIsOutdated);
    }
}
