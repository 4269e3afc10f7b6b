/*
 * Checks how game records turn into JSON and back through Wire and Json, and how shots are packed
 * into event forms and recordings. Most tests write a record, read it again and compare values or
 * text; others feed hand-written JSON to pin down what is tolerated and what raises WireException.
 * Nothing here touches the network or the main loop.
 */
namespace TeeSurge.Tests;

public sealed class WireTests
{
    /// <summary>
    /// The record passes through real JSON text, not just the object tree, so number formats and
    /// escaping are covered as well.
    /// </summary>
    static T ThereAndBack<T>(T record) => Wire.Read<T>(Json.Parse(Json.Text(Wire.Out(record))));

    /// <summary>Whatever a server sends without having filled it must read.</summary>
    [Fact]
    public void EveryEmptyRecordReadsAgain()
    {
        // Reflection picks the public nested classes that can be built without arguments, so a new
        // record type is covered as soon as it is added. The event types skipped below are left
        // out of this round trip.
        foreach (var type in typeof(GameNetworkProtocol).GetNestedTypes().Where(t => t is { IsClass: true, IsAbstract: false } && t.GetConstructor([]) != null))
        {
            if (type == typeof(CommunityReplayEventData) || type.IsSubclassOf(typeof(TurnEvent))) continue;
            var text = Json.Text(Wire.Out(Activator.CreateInstance(type)));
            try
            {
                var read = typeof(Wire).GetMethod(nameof(Wire.Read))!.MakeGenericMethod(type).Invoke(null, [Json.Parse(text)]);
                var again = Json.Text(Wire.Out(read));
                // The second writing is compared with the third, not with the first, because
                // reading may fill in defaults. From then on the text has to stay stable.
                Assert.Equal(again, Json.Text(Wire.Out(typeof(Wire).GetMethod(nameof(Wire.Read))!.MakeGenericMethod(type).Invoke(null, [Json.Parse(again)]))));
            }
            catch (System.Reflection.TargetInvocationException e)
            {
                // Invoke wraps what it catches, so the useful message is in the inner exception.
                // The type name and text tell which record failed.
                Assert.Fail($"{type.Name}: {text}: {e.InnerException!.Message}");
            }
        }
    }

    [Fact]
    public void AnInventoryGoesThereAndBack()
    {
        LoginServerData login = new()
        {
            aUserInfo = new() { aGSN = 1000001, aNickname = "Golfer", aProfileImageUrl = "http://a/ü.png", aClanId = 3, aClanName = "C", aClanEmblemList = [1, 2, 3, 4], aCoins = new() { aCoins = 5, aPayCoins = 6 }, aConnected = true, aWinStreak = 7 },
            aGolfBagDic = new() { aBagDic = { [1] = new() { aBagId = 1, aClubs = { [1] = 1001, [8] = 8001 } } } },
            aGolfClubDic = new() { aClubDic = { [1001] = new(1001, 2, 3) } },
            aGolfBox = new() { aArrBoxId = [11, 0, 0, 12] },
            aMailList = [new() { aIdx = 9, aRewardData = new(REWARD_TYPE.GEM, 1, 2) }],
            aPuttRecover = new() { aSeason = 4 }, putt = new() { aPlayCount = 3 }, puttUser = new() { aPayShot = 1 },
            aItemSelect = new(7, 1, [new(REWARD_TYPE.GOLFCLUB, 101, 1)]),
        };
        login.aUserTourDic.aUserTourDic[2] = 30;
        login.aTrainingClubs.aTrainingClubs[2] = new() { aCode = 1001, aSlot = 2 };
        var read = ThereAndBack(login);
        // Comparing the whole text covers the fields that are not named below; the lines after it
        // check single values and what reading derives, such as the total of 5 + 6 = 11 coins.
        Assert.Equal(Json.Text(Wire.Out(login)), Json.Text(Wire.Out(read)));
        Assert.Equal(("http://a/ü.png", 11L, true, 7), (read.aUserInfo.aProfileImageUrl, read.aUserInfo.aCoins!.aTotal, read.aUserInfo.aConnected, read.aUserInfo.aWinStreak));
        // A bag comes back with all eight places. Those that were never filled, 2 to 7, hold 0.
        Assert.Equal([1001, 0, 0, 0, 0, 0, 0, 8001], read.aGolfBagDic.aBagDic[1].aClubs.Values);
        Assert.Equal((2, 30, 2, 12), (read.aMailList[0].aRewardData.aCount, read.aUserTourDic.aUserTourDic[2], read.aTrainingClubs.aTrainingClubs[2]!.aSlot, read.aGolfBox.aArrBoxId[3]));
        Assert.Equal((3, 101), (read.putt!.aPlayCount, read.aItemSelect.aItemList[0].aCode));
    }

    [Theory]
    [InlineData("""{"gsn":7,"clan_id":0,"clan_name":"x","clan_emblem_list":"1,2"}""", true, "")]
    [InlineData("""{"gsn":7,"clan_id":3,"clan_name":"x","clan_emblem_list":"1,b"}""", false, "")]
    [InlineData("""{"gsn":"7","clan_id":3,"clan_name":"x","clan_emblem_list":""}""", true, "x")]
    public void ClanPartsOfAUser(string json, bool reads, string clan)
    {
        if (!reads)
        {
            Assert.Throws<WireException>(() => Wire.Read<UserInfo>(Json.Parse(json)));
            return;
        }
        var user = Wire.Read<UserInfo>(Json.Parse(json));
        Assert.Equal((7L, clan, 0), (user.aGSN, user.aClanName, user.aClanEmblemList.Count));
        // A part that is absent stays null here, unlike the parts of UserLeague below, whose
        // absence is an error.
        Assert.Null(user.aCoins);
    }

    [Theory]
    [InlineData("""{"last":[]}""")]
    [InlineData("""{"reward":{"boxid":1}}""")]
    public void AMissingPartIsMalformed(string league) => Assert.Throws<WireException>(() => Wire.Read<UserLeague>(Json.Parse(league)));

    [Fact]
    public void NoObjectAndAnEmptyOneDiffer()
    {
        // No object at all keeps the values a new record starts with, 1 and 2. An empty object
        // counts as sent, and its missing numbers become 0.
        Assert.Equal((1, 0), (Wire.Read<LDUser>(null).aFreeShot, Wire.Read<LDUser>(Json.Parse("{}")).aFreeShot));
        Assert.Equal((2, 0), (Wire.Read<UserWelcome>(null).aReward1Status, Wire.Read<UserWelcome>(Json.Parse("{}")).aReward1Status));
    }

    [Fact]
    public void AShotKeepsItsPathAsEventAndInARecording()
    {
        PlayEventShot shot = new()
        {
            aCanShot = true, aArrowDegree = -12.3456f, aRelativeMilliForce = 734.9f, aPoints = [new(1.5f, -0.25f, 276.4f), new(1e-5f, 0, 1)], aHitPoints = [new(1, 2, 3)],
            aHitPointIndex = [1], aBallPos = new(1, 2, 3), aPlayEventLog = new() { aClubCode = 5 },
        };
        var form = ThereAndBack(shot.ToForm(true));
        // The same shot is read from both its forms, the event that passed through JSON and the
        // text split at colons. Both must give equal results.
        foreach (var read in new[] { (PlayEventShot)PlayEventData.GetInstance(form)!, (PlayEventShot)PlayEventData.GetInstance(shot.ToText().Split(':'))! })
        {
            Assert.Equal(shot.aPoints, read.aPoints);
            Assert.Equal([1], read.aHitPointIndex);
            // Points return unchanged, but the other numbers lose precision: the arrow is rounded
            // to three decimals, -12.3456 to -12.346, and the force is cut to a whole number,
            // 734.9 to 734, not 735.
            Assert.Equal((-12.346f, 734f, shot.aBallPos, true), (read.aArrowDegree, read.aRelativeMilliForce, read.aBallPos, read.aCanShot));
        }
        // The text starts with the kind of event, then player index and frame, then the event's
        // own values. A kind that is not known, like 9, gives null instead of an exception.
        Assert.Equal("4:1:20:0~2", new PlayEventGolfBag { aGolfBagId = 2, aPlayerIdx = 1, aFrame = 20 }.ToText());
        Assert.Equal("8:0:0:3", new PlayEventShotGuide { aShotGuideUseCount = 3 }.ToText());
        Assert.Null(PlayEventData.GetInstance(new EventForm { What = 9 }));
    }

    [Fact]
    public void ABombIsNotInflated()
    {
        // 3 << 20 is 3145728 equal characters, which pack into less than 20000. Unpacking has to
        // stop with an exception rather than build the whole text, while an empty text still gives
        // an empty list.
        var bomb = Packed.Pack(new string('1', 3 << 20));
        Assert.True(bomb.Length < 20000);
        Assert.Throws<InvalidDataException>(() => PlayEventShot.ToVector3List(bomb));
        Assert.Empty(PlayEventShot.ToVector3List(Packed.Pack("")));
    }

    [Fact]
    public void AMatchRecordNamesItsGolfersByIndex()
    {
        MatchUser User(long account) => new()
        {
            aProfile = new() { aUserInfo = new() { aGSN = account, aNickname = $"P{account}", aProfileImageUrl = "pic", aCurrentLeague = "3,1005,2", aClanId = 4, aClanName = "C", aClanEmblemList = [1, 2, 3, 4] } },
            aGolfBagId = 1, aGolfBallCode = 2001, aGolfClubDic = new() { aClubDic = { [1001] = new(1001, 4, 2) } },
            aGolfBagDic = new() { aBagDic = { [1] = new() { aClubs = { [1] = 1001 } } } },
        };
        MatchRecord record = new() { aIdx = 5, aVersion = 1, aMatchInfo = new() { aChannel = 2, aCourse = 11, aHole = 3, aMatchUsers = [User(7), User(-8)] }, aShotLogs = [new() { aClubCode = 1001 }] };
        var read = ThereAndBack(record);
        var users = read.aMatchInfo.aMatchUsers;
        // Of the league text only the middle number survives: "3,1005,2" returns as "0,1005,0".
        // Whoever reads a record must not rely on the other two.
        Assert.Equal((7L, "P7", "pic", "0,1005,0", "C"), (users[0].aProfile!.aUserInfo!.aGSN, users[0].aProfile!.aUserInfo!.aNickname, users[0].aProfile!.aUserInfo!.aProfileImageUrl, users[0].aProfile!.aUserInfo!.aCurrentLeague, users[0].aProfile!.aUserInfo!.aClanName));
        // The second golfer has a negative account and still gets clubs and bag back. One shot log
        // was written, yet eight are read.
        Assert.Equal((4, 2, 1001, 3, 8, 1001), (users[1].aGolfClubDic.aClubDic[1001].aLevel, users[1].aGolfClubDic.aClubDic[1001].aImpactLevel, users[1].aGolfBagDic.aBagDic[1].aClubs[1], read.aMatchInfo.aHole, read.aShotLogs!.Count, read.aShotLogs[0].aClubCode));
    }

    [Theory]
    [InlineData(70, 5, 72, 0, ClanBattleRound.RESULT.WIN, ClanBattleRound.RESULT.ABSTAIN)]
    [InlineData(72, 0, 70, 3, ClanBattleRound.RESULT.ABSTAIN, ClanBattleRound.RESULT.WIN)]
    [InlineData(0, 0, 0, 0, ClanBattleRound.RESULT.ABSTAIN, ClanBattleRound.RESULT.ABSTAIN)]
    [InlineData(70, 2, 70, 4, ClanBattleRound.RESULT.DRAW, ClanBattleRound.RESULT.DRAW)]
    public void RoundsOfTheClanBattle(int mine, int plays, int other, int otherPlays, ClanBattleRound.RESULT result, ClanBattleRound.RESULT otherResult)
    {
        new ClanBattleRound { aTotalScore = mine, aPlayCount = plays }.GetRoundResult(new() { aTotalScore = other, aPlayCount = otherPlays }, out var a, out var b);
        Assert.Equal((result, otherResult), (a, b));
    }
}
