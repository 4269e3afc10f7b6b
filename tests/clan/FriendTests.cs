namespace TeeSurge.Tests;

/// <summary>What a golfer sees when a friend was faster.</summary>
[Collection("Loop")]
public sealed class FriendTests : UiFixture
{
    readonly StandInServer mServer = new();

    public FriendTests()
    {
        LoadTables();
        Samples.Player();
        // Set before the manager is added, so that the address is there when it starts; the two
        // frames give it time to do so.
        GameNetworkManager.ServerAddress = mServer.Address;
        new Node("Network").Add<GameNetworkManager>();
        Frames(2);
    }

    public override void Dispose()
    {
        // The scene goes first, so that nothing in it is still asking when the server closes.
        base.Dispose();
        mServer.Dispose();
    }

    /// <summary>
    /// asks picks the side: true asks to join clan 9, false accepts golfer 71 into it. Each error
    /// code must bring its own text.
    /// </summary>
    [Theory]
    [InlineData(true, ERRCODE.ERRCODE_CLAN_DISBAND, "Clan_Already_Disband"), InlineData(false, ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST, "Clan_Mailbox_Exception_Desc_5")]
    public void NoAnswerOfAClanIsSilence(bool asks, ERRCODE code, string text)
    {
        mServer.Answer = (_, _) => (200, $$"""{"errcode":{{(int)code}}}""");
        HttpPacket reply = asks ? HttpClient.main!.RequestJoinClan(9) : HttpClient.main!.RequestAcceptClanJoin(9, 71);
        Until(() => reply.aEnded);
        Assert.Equal((code, Words.Of(text)), (reply.aCode, UIPopupComm.aOpenBox?.vText!.Value));
    }

    /// <summary>A list that didn't come isn't empty: on a hole that has a result nobody reads that it is free.</summary>
    [Fact]
    public void WithoutAnAnswerNobodyIsSaidToBeMissing()
    {
        mServer.Answer = (_, _) => (200, $$"""{"errcode":{{(int)ERRCODE.DBERROR}}}""");
        var places = Make<ClanBattleRankingPopup>("Prefab/NewPopup/N_Popup_Clan_Battle_Ranking");
        var best = Make<ClanMatchHighScorePopup>("Prefab/NewPopup/N_Popup_Clan_Hole_Ranking");
        places.Init();
        best.Init(1, 1, 1);
        // Both loading signs must be gone first: while they turn, the empty signs would be off
        // anyway and the check would prove nothing.
        Until(() => !places.vRankingList.vList.vLoading.Active && !best.vList.vLoading.Active);
        Assert.Equal((false, false), (places.vRankingList.vList.vEmpty.Active, best.vList.vEmpty.Active));
    }

    /// <summary>What he earned there before he left still counts, but it isn't new.</summary>
    [Fact]
    public void WhoComesBackToHisClanHasSeenHisPoints()
    {
        const long mine = 9;
        var seen = GameUserData.main.aGolfClanPointPref;
        // 50 points are on record for this clan before he joins. Joining the same clan again must
        // leave both values as they are; a reset would make the old points look new.
        seen.SetClanPointInfo(mine, 50);
        // The JSON ends in two closing braces, so the string takes three dollar signs and three
        // braces for a value.
        mServer.Answer = (_, _) => (200, $$$"""{"errcode":0,"join_clan":{"id":{{{mine}}},"name":"The Divots"}}""");
        var isIn = false;
        var card = Make<ClanProfilePopup>("Prefab/NewPopup/N_Popup_Clan_Profile");
        card.Run(ClanMembership.Join(card, new(new Clan { aID = mine }), () => isIn = true));
        Until(() => isIn);
        Assert.Equal((mine, 50), (seen.aPrefClanId, seen.aPrefMyClanPoint));
    }

    /// <summary>The captain hands over and leaves while the new one has the clan's card open.</summary>
    [Fact]
    public void TheOpenCardOfTheOwnClanKnowsWhoLeadsIt()
    {
        const long mine = 9;
        var user = GameUserData.main;
        // Replaces the user's own record in the clan; only his rank and the number of members
        // vary.
        void Be(eClanUserAuth auth, int members) => user.UpdateMyClanInfo([new()
        {
            vProfile = new() { aUserInfo = new() { aGSN = user.aGSN }, aClanInfo = new() { aClan = new() { aID = mine, aName = "The Divots", aMemNo = members, aMemMax = 12 }, aClanUser = new() { aAuth = auth } } },
        }]);
        Be(eClanUserAuth.NONE, 2);
        var card = Make<ClanProfilePopup>("Prefab/NewPopup/N_Popup_Clan_Profile");
        // The card is set up just once. Later changes reach it only through UpdateMyClanInfo, and
        // no frame passes before they are read.
        card.Init(user.aMyDetailClanUserProfile!.aClanInfoData!, null, 1, 1, null);
        Frames(2);
        (bool, bool, bool, string) Seen() => (card.vLeaveBtn.Active, card.vDismantBtn.Active, card.vEdits[0].Active, card.vMemberCount.Value);
        // A plain member may leave. A captain with a mate may edit but neither leave nor disband;
        // once alone, with 1/12, he may disband.
        Assert.Equal((true, false, false, "2/12"), Seen());
        Be(eClanUserAuth.MASTER, 2);
        Assert.Equal((false, false, true, "2/12"), Seen());
        Be(eClanUserAuth.MASTER, 1);
        Assert.Equal((false, true, true, "1/12"), Seen());
    }
}
