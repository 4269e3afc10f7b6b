/*
 * Checks the life of a clan on a running server: founding, requests, ranks, leaving, the weekly
 * league, the road of rewards and the guests that the house sends. Each test has a server of its
 * own. Ask sends a packet and insists on success, while expected refusals go through the client's
 * own Ask and compare the code. Weeks pass by starting the server again with the settings from At,
 * after which the golfers log in again. Two tests change the database file themselves; they end
 * the server first and start it afterwards, so that it reads what they wrote.
 */
using Microsoft.Data.Sqlite;
using TeeSurge.Server;

namespace TeeSurge.Tests;

public sealed class ServerClanTests : IAsyncLifetime
{
    /// <summary>Everybody may found a clan.</summary>
    readonly ServerFixture mServer = new() { Settings = At(0) };

    /// <summary>
    /// Counts the hours from a Thursday, the day on which a week of the league begins here, so 7 *
    /// 24 is the beginning of the next one. The invariant culture keeps a decimal comma out of the
    /// JSON.
    /// </summary>
    static string At(double hours) => $$"""{"PairAfter":600,"Everything":true,"ClockShift":{{(ServerFixture.HoursToThursday + hours).ToString(System.Globalization.CultureInfo.InvariantCulture)}}}""";

    public Task InitializeAsync() => mServer.InitializeAsync();
    public Task DisposeAsync() => mServer.DisposeAsync();

    /// <summary>
    /// A founding that is accepted as it stands with a good name. Tests for refusals change one
    /// thing in it, so the refusal can come from nothing else.
    /// </summary>
    internal static HttpPacketCreateClan Founding(string name, Clan_Jointype join = Clan_Jointype.Confirm) =>
        new() { vName = name, vJoinType = (int)join, vMsg = "Hello", vEmblem1 = 1, vEmblem2 = 2, vEmblem3 = 3, vEmblem4 = 4 };

    /// <summary>
    /// Returns the packet that was passed in, now filled with the answer, so that a field can be
    /// read in the same expression.
    /// </summary>
    static async Task<T> Ask<T>(ServerClient who, T packet) where T : HttpPacket
    {
        Assert.Equal(ERRCODE.NONE, await who.Ask(packet));
        return packet;
    }

    [Fact]
    public async Task AClanIsFoundedJoinedAndLeft()
    {
        using var master = await mServer.Login("master");
        using var guest = await mServer.Login("guest");
        var clan = (await Ask(master, Founding("The Divots"))).vClan!.aID;

        // The tuple sends one request after the other, so the second finds the first still
        // waiting.
        Assert.Equal((ERRCODE.NONE, ERRCODE.CLANJOINRQUEST_ALREADY_EXIST), (await guest.Ask(new HttpPacketTryClanJoin { vClanId = clan }), await guest.Ask(new HttpPacketTryClanJoin { vClanId = clan })));
        // The guest can't let himself in: accepting a request takes a rank in the clan.
        Assert.Equal(ERRCODE.CLAN_INVALID, await guest.Ask(new HttpPacketAcceptClanJoin { vClanId = clan, vAllowedGSN = guest.Gsn }));
        await Ask(master, new HttpPacketAcceptClanJoin { vClanId = clan, vAllowedGSN = guest.Gsn });
        Assert.Equal(CLAN_CHANGE_REASON.JOIN_ACCEPT, (await guest.Lobby!.Next<SocketResponseClanChange>()).vChangeReason);

        // Three further answers carry the guest's membership. All have to agree on clan and
        // number, since the game may read any of them first.
        var own = await Ask(guest, new HttpPacketClanInfo());
        foreach (var detail in new[]
        {
            (await Ask(guest, new HttpPacketCheckClan())).vClanUserProfileDetail, (await Ask(guest, new HttpPacketLobbyInfo { vWantLobbyLogin = 1 })).vClanUserProfileDetail,
            own.vDetailClanUserProfiles!.Find(member => member.vProfile!.aUserInfo!.aGSN == guest.Gsn),
        }) Assert.Equal(("The Divots", guest.Gsn), (detail!.vProfile!.aClanInfo!.aClan!.aName, detail.vProfile.aClanInfo.aClanUser!.aGSN));

        for (var i = 0; i < 3; i++) await guest.Lobby.Send(new SocketRequestClanChat { aGSN = guest.Gsn, vClanId = clan, vMessage = $"line {i}" });
        // His joining is itself the first line of the chat, with type 1 and his nickname as the
        // text. "is var" gives the awaited line a name and matches whatever comes, so the default
        // branch isn't reached.
        Assert.Equal((1, "Golfer2"), await master.Lobby!.Next<SocketResponseClanChat>() is var joined ? (joined.vType, joined.vMessage) : default);
        // Index 1 went to the joining, so the first line he wrote has 2.
        for (var i = 0; i < 3; i++) Assert.Equal((i + 2L, $"line {i}"), await master.Lobby!.Next<SocketResponseClanChat>() is var line ? (line.vIDX, line.vMessage) : default);
        Assert.Equal([3L, 4L], (await Ask(master, new HttpPacketLoadClanChatList { vClanId = clan, vLastIdx = 3 })).vClanChatList!.aClanChatList.Select(line => line.aIDX));

        await Ask(master, new HttpPacketLeaveClan { vClanId = clan });
        var info = await Ask(guest, new HttpPacketClanInfo());
        // With one member left there is nobody to choose from, and the guest becomes master.
        Assert.Equal((guest.Gsn, eClanUserAuth.MASTER), (info.vClan!.aMaster, Assert.Single(info.vClanUsers!).aAuth));
        // Who still has the profile of somebody that has left is refused, and his session goes on.
        Assert.Equal((ERRCODE.DBERROR, ERRCODE.DBERROR), (await guest.Ask(new HttpPacketKickClanUser { vClanId = clan, vKickGSN = master.Gsn }), await guest.Ask(new HttpPacketChangeClanUserAuth { vClanId = clan, vTargetGSN = master.Gsn, vAuth = (int)eClanUserAuth.MANAGER })));
        // Leaving of one's own will bars the way back into the clan for a while, even for its
        // founder.
        Assert.Equal(ERRCODE.ERRCODE_CLANUSER_LEAVE_CLAN_RECENTLY, await master.Ask(new HttpPacketTryClanJoin { vClanId = clan }));
    }

    /// <summary>Some keyboards send an é in pieces.</summary>
    [Theory, InlineData("CAFÉ DU"), InlineData("Cafe\u0301 du")]
    public async Task AClanIsFoundHoweverItsAccentsAreWritten(string typed)
    {
        using var me = await mServer.Login("seeker");
        // The search ignores case, accepts the beginning of a name, and treats "e" with U+0301
        // like "é".
        Assert.Equal("Café du Green", Assert.Single((await Ask(me, new HttpPacketSearchClan { vName = typed })).vClans!).aName);
    }

    [Fact]
    public async Task ARequestReachesTheMasterWhoPromotesAndHandsOver()
    {
        using var master = await mServer.Login("founder");
        using var guest = await mServer.Login("asker");
        var clan = (await Ask(master, Founding("The Askers"))).vClan!.aID;
        await Ask(guest, new HttpPacketTryClanJoin { vClanId = clan });
        var news = await master.Lobby!.Next<SocketResponseClanChange>();
        // A request is told to the master with the asker as vGSN and the master as target. In the
        // rejection below the guest is the target, so the game has to look at the target to see
        // whom the news concerns.
        Assert.Equal((guest.Gsn, master.Gsn, CLAN_CHANGE_REASON.NONE), (news.vGSN, news.vGSNTarget, news.vChangeReason));
        await Ask(master, new HttpPacketRejectClanJoin { vClanId = clan, vRejectGSN = guest.Gsn });
        news = await guest.Lobby!.Next<SocketResponseClanChange>();
        Assert.Equal((guest.Gsn, CLAN_CHANGE_REASON.NONE), (news.vGSNTarget, news.vChangeReason));
        Assert.Equal(eClanMailState.REJECTED, Assert.Single((await Ask(guest, new HttpPacketClanMail())).vClanMails!).aState);
        // A rejection doesn't bar him: he may ask the same clan again at once.
        await Ask(guest, new HttpPacketTryClanJoin { vClanId = clan });
        var mail = Assert.Single((await Ask(master, new HttpPacketClanMail())).vClanMails!);
        // Accepting keeps the letter and changes its state, so the master's list still has one
        // entry.
        Assert.Equal(eClanMailState.ACCEPTED, Assert.Single((await Ask(master, new HttpPacketAcceptClanJoin { vClanId = clan, vAllowedGSN = mail.aGSN })).vClanMails!).aState);

        HttpPacketChangeClanUserAuth Position(ServerClient of, eClanUserAuth auth) => new() { vClanId = clan, vTargetGSN = of.Gsn, vAuth = (int)auth };
        Assert.Equal(eClanUserAuth.MANAGER, (await Ask(master, Position(guest, eClanUserAuth.MANAGER))).vClanUser_target!.aAuth);
        // A manager can't take the rank from the master.
        Assert.Equal(ERRCODE.CLAN_INVALID, await guest.Ask(Position(master, eClanUserAuth.NONE)));
        // Naming another master is an exchange in one step: the old one falls to NONE, below a
        // manager, and the answer shows both members. That is why his attempt to send the new
        // master away is refused afterwards.
        var handed = await Ask(master, Position(guest, eClanUserAuth.MASTER));
        Assert.Equal((eClanUserAuth.NONE, eClanUserAuth.MASTER), (handed.vClanUser_req!.aAuth, handed.vClanUser_target!.aAuth));
        Assert.Equal(ERRCODE.CLAN_INVALID, await master.Ask(new HttpPacketKickClanUser { vClanId = clan, vKickGSN = guest.Gsn }));
    }

    [Fact]
    public async Task AMasterWhoLeavesIsFollowedByTheManager()
    {
        using var master = await mServer.Login("founder");
        using var first = await mServer.Login("first");
        using var manager = await mServer.Login("manager");
        var clan = (await Ask(master, Founding("The Heirs", Clan_Jointype.Auto))).vClan!.aID;
        // "first" joins before the manager does, so the result shows that rank goes before length
        // of membership.
        foreach (var golfer in new[] { first, manager }) await Ask(golfer, new HttpPacketTryClanJoin { vClanId = clan });
        await Ask(master, new HttpPacketChangeClanUserAuth { vClanId = clan, vTargetGSN = manager.Gsn, vAuth = (int)eClanUserAuth.MANAGER });
        await Ask(master, new HttpPacketLeaveClan { vClanId = clan });
        Assert.Equal(manager.Gsn, (await Ask(first, new HttpPacketClanInfo())).vClan!.aMaster);
    }

    [Fact]
    public async Task NobodyJoinsWhoIsGone()
    {
        using var master = await mServer.Login("founder");
        using var ghost = await mServer.Login("ghost");
        var clan = (await Ask(master, Founding("The Living"))).vClan!.aID;
        await Ask(ghost, new HttpPacketTryClanJoin { vClanId = clan });
        await Ask(ghost, new HttpPacketAccountDeleteStart { vAccessToken = "", vAuthorizationCode = "" });
        // Deleting the account also takes back the request that was waiting. The master sees no
        // letter, and accepting by number fails instead of bringing in somebody who no longer
        // exists.
        Assert.Empty((await Ask(master, new HttpPacketClanMail())).vClanMails!);
        Assert.Equal(ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST, await master.Ask(new HttpPacketAcceptClanJoin { vClanId = clan, vAllowedGSN = ghost.Gsn }));
        Assert.Single((await Ask(master, new HttpPacketClanInfo())).vClanUsers!);
    }

    /// <summary>Whoever is faster wins; the clan has one master all the time, and nobody is half in.</summary>
    [Fact]
    public async Task MembersWhoDecideAtOnceLeaveASoundClan()
    {
        using var one = await mServer.Login("one");
        using var two = await mServer.Login("two");
        using var three = await mServer.Login("three");
        var clan = (await Ask(one, Founding("All At Once", Clan_Jointype.Auto))).vClan!.aID;
        await Ask(two, new HttpPacketTryClanJoin { vClanId = clan });
        await Ask(three, new HttpPacketTryClanJoin { vClanId = clan });
        // Stays out of it, so that the last of the others doesn't close the clan.
        using var quiet = await mServer.Login("quiet");
        await Ask(quiet, new HttpPacketTryClanJoin { vClanId = clan });
        ServerClient[] all = [one, two, three];
        for (var turn = 0; turn < 6; turn++)
        {
            // All requests of a turn are sent at once, and their codes are ignored, since whoever
            // comes too late is refused. Each golfer tries to make the next one master. In turn 3
            // each also sends away the one after that, and in turn 5 the second golfer leaves as
            // well.
            await Task.WhenAll(all.SelectMany((who, i) => new Task<ERRCODE>[]
            {
                who.Ask(new HttpPacketChangeClanUserAuth { vClanId = clan, vTargetGSN = all[(i + 1) % 3].Gsn, vAuth = (int)eClanUserAuth.MASTER }),
                turn == 3 ? who.Ask(new HttpPacketKickClanUser { vClanId = clan, vKickGSN = all[(i + 2) % 3].Gsn, vReason = 1 }) : who.Ask(new HttpPacketClanMail()),
                turn == 5 && i == 1 ? who.Ask(new HttpPacketLeaveClan { vClanId = clan }) : who.Ask(new HttpPacketCheckClan()),
            }));
            // Asked as an outsider would, because "one" may have been sent away by now and would
            // have no clan of his own to ask about.
            var info = await Ask(one, new HttpPacketOtherClanInfo { vClanId = clan });
            // The master's number in the clan and the rank in the list of members are two
            // statements of the same thing and must not drift apart.
            Assert.Equal(info.vClan!.aMaster, Assert.Single(info.vClanUsers!, member => member.aAuth == eClanUserAuth.MASTER).aGSN);
            // Each golfer's own view must agree with the clan's list, whether he is still a member
            // or not.
            foreach (var who in all)
                Assert.Equal(info.vClanUsers!.Exists(member => member.aGSN == who.Gsn), (await Ask(who, new HttpPacketCheckClan())).vClanUserProfileDetail!.vProfile!.aClanInfo!.aClan != null);
        }
    }

    [Fact]
    public async Task AnExiledGolferReadsWhyAndMayJoinTheNextClanAtOnce()
    {
        using var master = await mServer.Login("strict");
        using var guest = await mServer.Login("silent");
        var clan = (await Ask(master, Founding("The Strict", Clan_Jointype.Auto))).vClan!.aID;
        await Ask(guest, new HttpPacketTryClanJoin { vClanId = clan });
        // An ordinary member can't send the master away.
        Assert.Equal(ERRCODE.CLAN_INVALID, await guest.Ask(new HttpPacketKickClanUser { vClanId = clan, vKickGSN = master.Gsn }));
        await Ask(master, new HttpPacketKickClanUser { vClanId = clan, vKickGSN = guest.Gsn, vReason = (int)eClanUserKickReason.INACTIVE_USER });
        var mail = Assert.Single((await Ask(guest, new HttpPacketClanMail())).vClanMails!);
        Assert.Equal((eClanMailState.KICKED, eClanUserKickReason.INACTIVE_USER), (mail.aState, mail.aReason));
        Assert.Null((await Ask(guest, new HttpPacketCheckClan())).vClanUserProfileDetail!.vProfile!.aClanInfo!.aClan);

        var found = await Ask(guest, new HttpPacketRecommendClan());
        // The list holds 30 clans, and the one founded during the test stands first.
        Assert.Equal((30, "The Strict"), (found.vClans!.Count, found.vClans[0].aName));
        // A negative master marks a clan of the house. It has to take people in at once, so that
        // the next step doesn't wait for a confirmation.
        var next = found.vClans.Find(other => other.aMaster < 0 && other.aJoinType == Clan_Jointype.Auto)!;
        await Ask(guest, new HttpPacketTryClanJoin { vClanId = next.aID });
        // One more member than the list had shown: having been sent away doesn't bar him from
        // another clan.
        Assert.Equal(next.aMemNo + 1, (await Ask(guest, new HttpPacketClanInfo())).vClanUsers!.Count);
    }

    /// <summary>
    /// Each case has one fault in its name, introduction or emblem and is valid otherwise. The
    /// second name has 19 characters, one more than is allowed.
    /// </summary>
    [Theory]
    [InlineData("A", "", 1, 1), InlineData("One too long by one", "", 1, 1), InlineData("Early Birds", "", 1, 1), InlineData("Tee, Time", "", 1, 1), InlineData(" Tee", "", 1, 1)]
    [InlineData("Moderators", "", 1, 1), InlineData("Good Name", "a  b", 1, 1), InlineData("Good Name", "", 13, 1), InlineData("Good Name", "", 1, 0)]
    public async Task ABadClanIsNotFounded(string name, string text, int icon, int ground)
    {
        using var me = await mServer.Login("founder");
        // The gems are read before and after, because a founding that is refused must not cost
        // anything.
        var gems = (await Ask(me, new HttpGetUserInfo { vId = "founder" })).vUserInfo!.aGems!.aGems;
        var packet = Founding(name);
        (packet.vMsg, packet.vEmblem1, packet.vEmblem3) = (text, icon, ground);
        Assert.Equal(ERRCODE.DBERROR, await me.Ask(packet));
        Assert.Equal(gems, (await Ask(me, new HttpGetUserInfo { vId = "founder" })).vUserInfo!.aGems!.aGems);
    }

    /// <summary>Guests come to a small clan; exiled, they are free again. Three weeks later divisions have changed, and nobody is in two clans.</summary>
    [Fact]
    public async Task WeeksPass()
    {
        long clan;
        using (var me = await mServer.Login("patient"))
        {
            clan = (await Ask(me, Founding("The Patient", Clan_Jointype.Auto))).vClan!.aID;
            var before = await Clans(me);
            Assert.Equal(73, before.Count);
            // The house has 72 clans, 8 in each of nine divisions. His own makes the 73rd and is
            // left out here, since it would give its division a ninth.
            Assert.All(before.Where(other => other.Info.vClan!.aID != clan).GroupBy(other => other.Info.vClan!.aDivision), division => Assert.Equal(8, division.Count()));
            Assert.InRange(601 - before.Sum(other => other.Info.vClanUsers!.Count), 90, 120);
        }
        await mServer.Start(At(2));
        using (var me = await mServer.Login("patient"))
        {
            var info = await Ask(me, new HttpPacketClanInfo());
            // Two hours later he has three guests. They have negative numbers, and sending one
            // away leaves three members in all.
            Assert.Equal(4, info.vClanUsers!.Count);
            var guest = info.vClanUsers.Find(user => user.aGSN < 0)!.aGSN;
            Assert.Equal(3, (await Ask(me, new HttpPacketKickClanUser { vClanId = clan, vKickGSN = guest })).vClanUsers!.Count);
            // No season has ended yet, so there is no result to show; 0 says so.
            Assert.Equal(0, info.vClanleagueTallyingSeason);
        }
        // Empty in the first of the three weeks, so the moves between divisions are compared from
        // the second week on.
        Dictionary<long, eClanDivision>? last = null;
        for (var week = 1; week <= 3; week++)
        {
            await mServer.Start(At(week * 7 * 24));
            using var me = await mServer.Login("patient");
            var info = await Ask(me, new HttpPacketClanInfo());
            var rank = info.vClanLeagueRank!;
            // The first answer after a week's end names the season that was just closed and the
            // division the clan now plays in. The second answer, asked below, has 0 again, so the
            // result is shown once.
            Assert.Equal((rank.vLeagueSeason - 1, (int)info.vClan!.aDivision), (info.vClanleagueTallyingSeason, info.vClanleagueTallyingNextDivision));
            // vLeagueRanking counts from 1, hence the - 1 for the list. The clan's past seasons
            // stand with the newest first, and there is one for each week that has gone by.
            Assert.Equal((week, rank.vLeagueSeason - 1), (rank.vDetailClanInfos![rank.vLeagueRanking - 1].vClanLeague!.Count, rank.vDetailClanInfos[rank.vLeagueRanking - 1].vClanLeague![0].aSeason));
            Assert.Equal(0, (await Ask(me, new HttpPacketClanInfo())).vClanleagueTallyingSeason);

            var clans = await Clans(me);
            var members = clans.SelectMany(other => other.Info.vClanUsers!.Select(user => user.aGSN)).ToList();
            Assert.Equal(members.Count, members.Distinct().Count());
            // The clan's points are the sum over its members' league entries, also after the
            // change of week.
            Assert.All(clans, other => Assert.Equal(other.Info.vClan!.aPoint, other.Info.vClanLeagueUsers!.Sum(user => user.aPoint)));
            // Nine divisions have eight borders, and four clans cross each of them, which makes
            // the 32 that are expected to have moved.
            var now = clans.ToDictionary(other => other.Info.vClan!.aID, other => other.Info.vClan!.aDivision);
            // Two up and two down between each pair of nine divisions.
            if (last != null) Assert.Equal(32, now.Count(other => last[other.Key] != other.Value));
            last = now;
        }
    }

    /// <summary>A win brings what its tour says, a defeat one; in a higher league the first match of a week brings a bonus.</summary>
    [Fact]
    public async Task MatchesEarnPointsForTheClan()
    {
        using var first = await mServer.Login("first");
        using var second = await mServer.Login("second");
        await Ask(first, new HttpPacketTryClanJoin { vClanId = 1 });
        var higher = (await Ask(second, new HttpPacketSearchClan { vName = "Sauna & Putts" })).vClans!.Single();
        await Ask(second, new HttpPacketTryClanJoin { vClanId = higher.aID });
        // Such a clan lets him in after a moment. The test waits for the news, since a match
        // finished before it would earn nothing for the clan.
        if (higher.aJoinType == Clan_Jointype.Confirm) Assert.Equal(CLAN_CHANGE_REASON.JOIN_ACCEPT, (await second.Lobby!.Next<SocketResponseClanChange>()).vChangeReason);
        ScriptedGolfer winner = new(first, 2), loser = new(second, 4);
        // Both look for a match at the same time, so that they are paired with each other.
        await Task.WhenAll(winner.Match(1), loser.Match(1));
        await Task.WhenAll(winner.Enter(), loser.Enter());
        var results = await Task.WhenAll(winner.Play(), loser.Play());
        // Each division above 1002 adds 5, so 1004 would bring 10.
        var bonus = ((int)higher.aDivision - 1002) * 5;
        Assert.Equal((3, 1 + bonus), (results[0].vAddClanPoint, results[1].vAddClanPoint));
        // Makes sure that the clan found by its name does stand higher; with a bonus of 0 the test
        // would prove nothing about it.
        Assert.True(bonus > 0);
        Assert.Equal(1 + bonus, (await Ask(second, new HttpPacketClanInfo())).vClanQuestPoint);
    }

    /// <summary>The points of a member's running week.</summary>
    void Earn(long clan, long gsn, int points)
    {
        using SqliteConnection file = new($"Data Source={mServer.Database};Pooling=False");
        // The callers have ended the server before this, because it is started again to read the
        // changed file. Without pooling the connection lets go of the file as soon as it is
        // disposed.
        file.Open();
        var change = file.CreateCommand();
        // Replaces the clan's league entries with a single one for the running week. Its season is
        // the stored week modulo 1000, plus 1, so week 2005 would be written as season 6. An entry
        // with another season wouldn't count as this week's points.
        change.CommandText = $$"""UPDATE clan SET doc = json_set(doc, '$.league', json('[{"season":' || (json_extract(doc, '$.week') % 1000 + 1) || ',"gsn":{{gsn}},"clan_id":{{clan}},"point":{{points}},"state":1}]')) WHERE id = {{clan}}""";
        change.ExecuteNonQuery();
    }

    /// <summary>A step is given once; what was left behind lies in the inbox when the next week has begun, once, however late the golfer comes.</summary>
    [Theory]
    [InlineData(1), InlineData(17)]
    public async Task TheRoadGivesEachStepOnceAndSendsWhatWasLeft(int pWeeks)
    {
        long gsn, clan;
        using (var me = await mServer.Login("walker"))
        {
            gsn = me.Gsn;
            clan = (await Ask(me, Founding("The Walkers"))).vClan!.aID;
            // Without points the first step is refused, and with another code than a step that was
            // already taken.
            Assert.Equal(ERRCODE.ERROR_QUEST_GOODS_GAIN, await me.Ask(new HttpPacketGainClanQuestGoods { vQuestId = 1 }));
        }
        mServer.End();
        // 70 points are enough for three steps of the road. The first is taken by hand below, the
        // other two are left behind.
        Earn(clan, gsn, 70);
        await mServer.Start();
        using (var me = await mServer.Login("walker"))
        {
            var coins = (await Ask(me, new HttpPacketGainClanQuestGoods { vQuestId = 1 })).vRewardList!.aRewardList.Single();
            // The second request for the same step is refused, so its coins are given once.
            Assert.Equal((REWARD_TYPE.COIN, ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN), (coins.aRewardType, await me.Ask(new HttpPacketGainClanQuestGoods { vQuestId = 1 })));
        }
        for (var visit = 0; visit < 2; visit++)
        {
            // The server starts twice at the same moment. The first visit finds the mails for the
            // two steps left behind, the second has to find the same two and no copies, after one
            // week as well as after seventeen.
            await mServer.Start(At(pWeeks * 7 * 24));
            using var me = await mServer.Login("walker");
            var mails = (await Ask(me, new HttpPacketInbox())).vMailList!.Where(mail => mail.aTitle == MailTitle.cClanRoad).ToList();
            Assert.Equal(["GOLFBALL 3", "GEM 5"], mails.Select(mail => $"{mail.aRewardData!.aRewardType} {mail.aRewardData.aCount}"));
        }
    }

    /// <summary>The answer can be read for a while, however old the request was.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public async Task WhoAskedAClanMeanwhileReadsItsAnswer(bool pCloses)
    {
        long clan, gsn, seen;
        using (var master = await mServer.Login("slow"))
        using (var guest = await mServer.Login("patient"))
        {
            (clan, gsn) = ((await Ask(master, Founding("The Slow"))).vClan!.aID, guest.Gsn);
            await Ask(guest, new HttpPacketTryClanJoin { vClanId = clan });
            // The index of his own request is kept, to be compared with that of the answer.
            seen = Assert.Single((await Ask(guest, new HttpPacketClanMail())).vClanMails!).aIdx;
        }
        await mServer.Start(At(5 * 24));
        using (var master = await mServer.Login("slow"))
        {
            // The clan can answer in two ways: it rejects him, or its last member leaves and it
            // closes with his request still waiting.
            if (pCloses) await Ask(master, new HttpPacketLeaveClan { vClanId = clan });
            else await Ask(master, new HttpPacketRejectClanJoin { vClanId = clan, vRejectGSN = gsn });
        }
        await mServer.Start(At(6 * 24));
        using var late = await mServer.Login("patient");
        var letters = await Ask(late, new HttpPacketClanMail());
        var letter = Assert.Single(letters.vClanMails!);
        // Either way he reads a rejection that names the clan, even if the clan itself is closed
        // by now.
        Assert.Equal((eClanMailState.REJECTED, "The Slow"), (letter.aState, Assert.Single(letters.vClans!).aName));
        // Closing must give the letter a higher index than the one he had already seen; with the
        // old index nothing would tell him that there is news.
        if (pCloses) Assert.True(letter.aIdx > seen, "no badge tells of the letter");
    }

    /// <summary>He finds out months later, also when nobody is left in that clan, and what he had earned lies in his inbox once.</summary>
    [Theory]
    [InlineData(0), InlineData(29)]
    public async Task WhoWasSentAwayMeanwhileReadsItAndHasHisGifts(int pAfter)
    {
        long gsn, clan;
        using (var master = await mServer.Login("hard"))
        using (var guest = await mServer.Login("absent"))
        {
            gsn = guest.Gsn;
            clan = (await Ask(master, Founding("The Hard", Clan_Jointype.Auto))).vClan!.aID;
            await Ask(guest, new HttpPacketTryClanJoin { vClanId = clan });
        }
        mServer.End();
        // He earned these points before he was sent away. With 0 days that happens in the same
        // week, with 29 days several weeks after it, and both ways have to lead to the same mails.
        Earn(clan, gsn, 70);
        await mServer.Start(At(pAfter * 24));
        using (var master = await mServer.Login("hard"))
        {
            await Ask(master, new HttpPacketKickClanUser { vClanId = clan, vKickGSN = gsn, vReason = (int)eClanUserKickReason.INACTIVE_USER });
            // The guests of the house go first, so that the clan is empty when its master leaves.
            foreach (var member in (await Ask(master, new HttpPacketOtherClanInfo { vClanId = clan })).vClanUsers!.Where(member => member.aGSN < 0)) await Ask(master, new HttpPacketKickClanUser { vClanId = clan, vKickGSN = member.aGSN });
            await Ask(master, new HttpPacketLeaveClan { vClanId = clan });
        }
        await mServer.Start(At((pAfter + 120) * 24));
        using var late = await mServer.Login("absent");
        Assert.Equal((eClanMailState.KICKED, "The Hard"), await Letter());
        // 70 points reach three steps, and he had taken none of them himself, so all three come by
        // mail.
        Assert.Equal(3, (await Ask(late, new HttpPacketInbox())).vMailList!.Count(mail => mail.aTitle == MailTitle.cClanRoad));
        var next = (await Ask(late, new HttpPacketRecommendClan())).vClans!.Find(other => other.aJoinType == Clan_Jointype.Auto)!.aID;
        await Ask(late, new HttpPacketTryClanJoin { vClanId = next });
        await Ask(late, new HttpPacketLeaveClan { vClanId = next });
        // Joining and leaving another clan puts an end to the old letter.
        Assert.Null(await Letter());

        async Task<(eClanMailState, string?)?> Letter()
        {
            var letters = await Ask(late, new HttpPacketClanMail());
            // The pattern matches a list with exactly one letter; an empty list gives null, and so
            // would two letters. The clan's name is looked up in the answer's own list by the
            // letter's clan number.
            return letters.vClanMails is [var letter] ? (letter.aState, letters.vClans!.Find(its => its.aID == letter.aClanID)!.aName) : null;
        }
    }

    [Fact]
    public async Task ASmallClanHasAGuestWithinAMinute()
    {
        using var me = await mServer.Login("alone");
        await Ask(me, Founding("The Alone", Clan_Jointype.Auto));
        await mServer.Live(60);
        var change = await me.Lobby!.Next<SocketResponseClanChange>();
        // The newcomer has a negative number, so it is a guest of the house, and the founder hears
        // of him without asking.
        Assert.Equal((CLAN_CHANGE_REASON.JOIN_CLAN, true), (change.vChangeReason, change.vGSN < 0));
    }

    [Fact]
    public async Task HouseClansOfAnOlderGameKeepTheirPersons()
    {
        long gsn;
        using (var me = await mServer.Login("loyal"))
        {
            gsn = me.Gsn;
            await Ask(me, new HttpPacketTryClanJoin { vClanId = 1 });
        }
        mServer.End();
        using (SqliteConnection file = new($"Data Source={mServer.Database};Pooling=False"))
        {
            file.Open();
            // Builds the older state. Clan 1 keeps its members, and the others all get those of
            // clan 2, because MIN(2, id) is 2 for each of them. Clan 2 is given its own list, so
            // the order in which the rows are changed doesn't matter. The week is removed, and the
            // clans above 40 are deleted.
            var change = file.CreateCommand();
            // All have the same members, and there are fewer of them.
            change.CommandText = "UPDATE clan AS c SET doc = json_remove(json_set(doc, '$.members', json((SELECT json_extract(doc, '$.members') FROM clan WHERE id = MIN(2, c.id)))), '$.week'); DELETE FROM clan WHERE id > 40";
            change.ExecuteNonQuery();
        }
        await mServer.Start();
        using (var me = await mServer.Login("loyal"))
        {
            // The person keeps his clan through the repair.
            Assert.Equal(1, (await Ask(me, new HttpPacketClanInfo())).vClan!.aID);
            var clans = await Clans(me);
            // He is left out, so the list holds the house's golfers; none of them may be found in
            // two clans after the start.
            var members = clans.SelectMany(other => other.Info.vClanUsers!.Select(user => user.aGSN)).Where(member => member != gsn).ToList();
            // The deleted clans are back, which makes 72; he has founded none, so there is no
            // 73rd.
            Assert.Equal((72, members.Count), (clans.Count, members.Distinct().Count()));
        }
    }

    /// <summary>All clans, as the search finds them.</summary>
    static async Task<List<(Clan Found, HttpPacketOtherClanInfo Info)>> Clans(ServerClient me)
    {
        // Searches the three classes of divisions one after another and asks for each clan that
        // was found. Each pair holds the short entry from the search and the full answer, which
        // were read at slightly different moments.
        List<(Clan, HttpPacketOtherClanInfo)> clans = [];
        for (var division = 1; division <= 3; division++)
            foreach (var clan in (await Ask(me, new HttpPacketSearchClan { vDivisionClass = division })).vClans!) clans.Add((clan, await Ask(me, new HttpPacketOtherClanInfo { vClanId = clan.aID })));
        return clans;
    }
}
