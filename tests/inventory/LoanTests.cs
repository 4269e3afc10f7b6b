/*
 * Checks club loans and the open choice of a bag against a server world that the test holds
 * itself. Do changes or reads the server's state directly, Ask sends a request as the client would
 * and gives null where the server refuses, and mNow is the clock that a test moves by hand. Offer
 * shows what the lobby tells about loans, and InHand what a new match would really give the
 * golfer, so a loan is judged by its effect and not by its record.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Clubs on loan, and the choice that a bag leaves open.</summary>
public sealed class LoanTests : LocalWorld
{
    const int cChoiceBag = 13500001;

    public LoanTests()
    {
        Begin();
        // It must not be a weekend: the weekly offer is expected to be closed until a test moves
        // the clock to Saturday.
        mNow = new(2030, 5, 8, 12, 0, 0, DateTimeKind.Utc); // a Wednesday
    }

    ClubRentInfo Offer()
    {
        HttpPacketLobbyInfo news = new();
        Do(() => mWorld.Area<Clubs>().Lobby(Me, news));
        return news.vClubRentalInfo!;
    }

    static int TypeOf(int code) => GolfClubSpecTable.get.GetSpec(code, 1)!.aClubType;

    /// <summary>The club that the golfer has in his next match for a type, and its level, as both golfers read it.</summary>
    (int Code, int Level) InHand(int type)
    {
        JsonObj record = new();
        Do(() =>
        {
            // A test calls this more than once, so the golfer first leaves the room of the match
            // before, and gets coins for the next one.
            Me.Room = null;
            Me.Info.aCoins!.aCoins += 1000;
            var house = mWorld.HouseGolfers.All[0].Gsn;
            mWorld.Area<Matchmaker>().Make([new() { Gsn = Me.Gsn, Ready = true, Bag = 1, BallCode = 2001 }, new() { Gsn = house, Ready = true, Bag = 1, BallCode = 2001 }], 1);
            mWorld.Rooms.Peek(Me.Room!)!.Match.aMatchUsers.Find(user => user.aProfile!.aUserInfo!.aGSN == Me.Gsn)!.ToMatchRecord(record, 0);
        });
        // The club is read back from the written record and not from the server's own object, so
        // its code and level must also survive that trip.
        MatchUser read = new();
        read.ParseFromMatchRecord(record, 0);
        var code = read.aGolfBagDic.aBagDic[1].aClubs[type];
        return (code, read.aGolfClubDic.aClubDic[code].aLevel);
    }

    [Fact]
    public void ALegendIsInHandForADayAndThenGoesBack()
    {
        Assert.False(Offer().aCanTourRent);
        // Before this entry for tour 4 there is nothing to rent; with it, exactly one club of that
        // tour is offered.
        Do(() => Me.Tours.aUserTourDic[4] = 0);
        var offer = Offer();
        var code = Assert.Single(offer.aRentClubs).aRentClubCode;
        Assert.Equal((true, 4), (offer.aCanTourRent, GolfClubSpecTable.get.GetSpec(code, 1)!.aTour));
        // This isn't the club on offer, so it is refused, and the refusal must not use up the
        // offer that the next line takes.
        Assert.Null(Ask(new HttpPacketRentClub { vCode = 1708 }));
        Assert.NotNull(Ask(new HttpPacketRentClub { vCode = code }));
        var type = TypeOf(code);
        var own = InHand(type);
        Assert.NotNull(Ask(new HttpPacketChangeGolfBag { vBagId = 1, vClubType = type, vCode = code }));
        Assert.Equal((code, 3), InHand(type));
        Assert.False(Offer().aCanTourRent);

        // After exactly 24 hours the match already gives the own club again, before any request.
        // The lobby goes on naming the ended loan until the client closes it, and then the code is
        // 0.
        mNow = mNow.AddHours(24);
        Assert.Equal(own, InHand(type));
        Assert.Equal(code, Offer().aCloseClubCode);
        Assert.Equal(code, Ask(new HttpPacketCloseRentClub { vClubCode = code })!.vCode);
        Assert.Equal((0, false), (Offer().aCloseClubCode, Offer().aCanTourRent));
    }

    [Fact]
    public void OneOfThreeEachWeekend()
    {
        Do(() => Me.Accum.aTotalGames = 5);
        int Offered() => Offer() is { aCanWeekRent: true } offer ? offer.aRentClubs.Count : 0;
        Assert.Equal(0, Offered());
        mNow = new(2030, 5, 11, 1, 0, 0, DateTimeKind.Utc);
        Assert.Equal(3, Offered());
        var code = Offer().aRentClubs[1].aRentClubCode;
        Assert.NotNull(Ask(new HttpPacketRentClub { vCode = code }));
        // Thirty hours after Saturday 01:00 is Sunday 07:00. It is still the weekend, so the
        // missing offer comes from the loan already taken and not from the day.
        mNow = mNow.AddHours(30);
        Ask(new HttpPacketCloseRentClub { vClubCode = code });
        Assert.Equal(0, Offered());
        mNow = mNow.AddDays(6);
        Assert.Equal(3, Offered());
    }

    [Fact]
    public void AnOwnCopyEndsTheLoan()
    {
        Do(() => Me.Tours.aUserTourDic[4] = 0);
        var code = Offer().aRentClubs[0].aRentClubCode;
        Ask(new HttpPacketRentClub { vCode = code });
        var own = InHand(TypeOf(code));
        Ask(new HttpPacketChangeGolfBag { vBagId = 1, vClubType = TypeOf(code), vCode = code });
        // The golfer now owns the club that he had on loan. The loan disappears, and the bag goes
        // back to the club that it held before.
        Do(() => mWorld.Grants.Give(Me, new RewardData(REWARD_TYPE.GOLFCLUB, code, 1)));
        Assert.Equal(own, InHand(TypeOf(code)));
        Assert.Empty(Me.Rented.aClubDic);
    }

    /// <summary>The choice is still there after a restart, with what the bag held; its answer covers both.</summary>
    [Fact]
    public void AnOpenChoiceWaitsForItsGolfer()
    {
        Grants.Given bag = new();
        Do(() => bag = mWorld.Grants.Open(Me, cChoiceBag));
        var login = Me.Choice!;
        Assert.Equal(bag.Rewards.aRewardList.Select(reward => (reward.aCode, reward.aCount)), login.aItemList.Select(reward => (reward.aCode, reward.aCount)));
        var legends = GolfBagItemSelectSpecTable.GetChoice(cChoiceBag)!;
        // Indexes run from 0 to the count less one, so the count itself is the first one outside.
        // The refusal leaves the choice open for the next request.
        Assert.Null(Ask(new HttpPacketSelectItem { vSelectIndex = legends.GetItemCount() }));
        var final = Ask(new HttpPacketSelectItem { vSelectIndex = 2 })!.vFinalAfterReward!;
        Assert.Equal(Me.Info.aCoins!.aTotal, final.aCoins!.aTotal);
        Assert.Contains(legends.aSelectItemList[2].aCode, final.aGolfClubDic!.aClubDic.Keys);
        Assert.All(bag.Rewards.aRewardList.Where(reward => reward.aRewardType == REWARD_TYPE.GOLFCLUB), reward => Assert.Contains(reward.aCode, final.aGolfClubDic!.aClubDic.Keys));
        Assert.Null(Ask(new HttpPacketSelectItem { vSelectIndex = 2 }));
    }

    [Fact]
    public void ASecondChoiceSendsTheFirstOneByMail()
    {
        var legends = GolfBagItemSelectSpecTable.GetChoice(cChoiceBag)!.aSelectItemList;
        // With the first legend already owned, the mail has to skip it and bring the first one
        // that the golfer lacks.
        Do(() => mWorld.Grants.Give(Me, legends[0]));
        Do(() => mWorld.Grants.Open(Me, cChoiceBag));
        Assert.Empty(Me.Mails);
        // Only one choice can be open. The second bag settles the first choice by mail and leaves
        // its own open; the mailed club isn't in the inventory yet, so the search below still
        // finds it.
        Do(() => mWorld.Grants.Open(Me, cChoiceBag));
        Assert.Equal(legends.First(legend => !Me.Clubs.aClubDic.ContainsKey(legend.aCode)).aCode, Assert.Single(Me.Mails).aRewardData.aCode);
        Assert.NotNull(Me.Choice);
    }
}
