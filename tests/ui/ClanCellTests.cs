/*
 * Checks the texts and sprite names that clan data turns into, first on the data classes and then
 * on the cells made from layouts. The constructor loads the tables and the English texts, since
 * the expected strings come from them. A test fills a record, hands it to a data class or to the
 * Init of a cell, and compares what can be read or seen. Bad input is expected to be logged or
 * shown as empty, so some tests read Logged as well.
 */
namespace TeeSurge.Tests;

/// <summary>What clan screens share: how records read, and the cells that show them.</summary>
[Collection("Loop")]
public sealed class ClanCellTests : UiFixture
{
    public ClanCellTests()
    {
        TestTables.Load();
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        // Has to be set before Reload, which reads the texts through it; a missing text counts as
        // empty.
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
    }

    /// <summary>
    /// A disabled image reads as a dash, so the expected strings also tell what is hidden.
    /// </summary>
    static string Name(Image image) => image.Enabled ? image.Sprite!.Name : "-";

    /// <summary>
    /// The icon's number is the division less 1001: 1002 gives 01 and 1010 gives 09. The divisions
    /// 1001, 1011 and 0 lie outside and read as empty.
    /// </summary>
    [Theory]
    [InlineData(0, 30, "1/30", 1002, "Rookies III", "clan_league_icon_01")]
    [InlineData(7, 12, "7/12", 1010, "Experts I", "clan_league_icon_09")]
    [InlineData(1, 12, "1/12", 1001, "", "")]
    [InlineData(1, 12, "1/12", 1011, "", "")]
    [InlineData(1, 12, "1/12", 0, "", "")]
    public void AClanReads(int members, int most, string count, int division, string league, string icon)
    {
        Clan record = new() { aName = "Old", aMemNo = members, aMemMax = most, aDivision = (eClanDivision)division, aPoint = 12345, aNation = 7, aCharacter = Clan_Tendency.Low };
        ClanInfoData clan = new(record);
        // What an editor may change is a copy.
        (record.aName, record.aCharacter) = ("New", Clan_Tendency.High);
        Assert.Equal((count, league, icon), (clan.aClanMemberCountText, clan.aClanLeague.GetText(), clan.aClanLeague.GetSpriteName()));
        // The name is read from the record and follows the change, while the tendency was taken
        // over when clan was made and stays Low. One member makes the last one; none does not.
        Assert.Equal(("New", Clan_Tendency.Low, "12,345", "flag_kr", members == 1), (clan.aClanName, clan.aTendency.aSelectTendency, clan.aPointText, clan.aNationIconName, clan.aIsLastOne));
        Assert.Equal(("", ""), (new ClanTendencyInfo(4).GetText(), new ClanJoinTypeInfo(0).GetText()));
    }

    [Fact]
    public void AMemberReads()
    {
        // The points come from the league entry with the member's own aGSN, so they are 1234 and
        // not the 9 of the first entry.
        ClanUserInfoData member = new(new() { aGSN = 5, aAuth = eClanUserAuth.MANAGER }, null, [new() { aGSN = 4, aPoint = 9 }, new() { aGSN = 5, aPoint = 1234 }]);
        Assert.Equal(("1,234", "clan_user_grade_manager", "Manager"), (member.aPointText, member.aAuthIconName, member.aClanUserAuthText));
        member.aLeagueUserList = [];
        member.UpdateClanUser(new() { aGSN = 5 });
        Assert.Equal(("0", "clan_user_grade_user"), (member.aPointText, member.aAuthIconName));
        Logged.Clear();
        // Two objects are made here, so the message is logged twice.
        Assert.Equal((eClanUserAuth.NONE, ""), (new ClanUserInfoData(null).aAuth, new ClanUserInfoData(null).aAuthIconName));
        Assert.Equal(["ClanUserInfoData - mClanUser is null!", "ClanUserInfoData - mClanUser is null!"], Logged);
    }

    [Fact]
    public void AnEmblemIsDrawnFromFourNumbers()
    {
        var emblem = Make<ClanEmblemIcon>("look/emblem");
        string Shown() => $"{Name(emblem.vIcon)} {Name(emblem.vIconFix)} {Name(emblem.vBG)} {Name(emblem.vBGFix)}";
        // The first and third number choose the shapes, here 2 and 5, and the other two the
        // colours. Body and line of a shape share its number.
        emblem.Init([2, 3, 5, 1]);
        Assert.Equal("emblem_icon_2_body emblem_icon_2_line emblem_ground_5_body emblem_ground_5_line", Shown());
        Assert.True(Color.TryParse("ffcb2e", out var gold) && Color.TryParse("2f9bef", out var sky) && (gold, sky) == (emblem.vIcon.Color, emblem.vBG.Color));
        // Three numbers are too few: this is logged, and the emblem drawn before stays.
        emblem.Init([1, 2, 3]);
        Assert.Contains("pArrEmblem is null!", Logged);
        Assert.StartsWith("emblem_icon_2_body", Shown());

        // The server knows how many choices there are; the drawings must be as many.
        var data = emblem.vEmblemData;
        Assert.Equal(ClanRules.aEmblemChoices, [data.aEmblemNameListCount, data.aIconListCount, data.aEmblemBGNameListCount, data.aBGListCount]);
        // Choices count from 1, because 0 stands for nothing: the zeros below switch off all four
        // images and set the colours back to white.
        for (var icon = 1; icon <= data.aEmblemNameListCount; icon++) Assert.True(data.GetEmblemIconSprite(icon) != null && data.GetEmblemIconFixSprite(icon) != null);
        for (var ground = 1; ground <= data.aEmblemBGNameListCount; ground++) Assert.True(data.GetEmblemBGSprite(ground) != null && data.GetEmblemBGFixSprite(ground) != null);

        emblem.Init(0, 0, 0, 0);
        Assert.Equal(("- - - -", Color.White, Color.White), (Shown(), emblem.vIcon.Color, emblem.vBG.Color));
    }

    [Fact]
    public void ColoursAreChosenOnTheShape()
    {
        var editor = PopupLayer.Add<ClanCreateEmblem>();
        editor.vEmblemResult = Make<ClanEmblemIcon>("look/emblem");
        editor.vEmblemResult.Init(1, 1, 1, 1);
        var piece = Make<ClanEmblemPiece>("clan/piece");
        List<(int, int)> chosen = [];
        piece.Init(editor, 1, 5, (row, value) => chosen.Add((row, value)));
        // The piece was made while the emblem had shape 1; SetPieceInfo must take the shape from
        // the editor anew and show 2.
        editor.vEmblemResult.Init(2, 1, 1, 1);
        piece.SetPieceInfo();
        Assert.Equal("emblem_icon_2_body", Name(piece.vColor));
        // 5 is the piece's own value, so it becomes the selected one.
        piece.SetSelect(5);
        Assert.True(piece.vSelect.Active && piece.vColor.Node.Active && !piece.vEmblemIcon.Node.Active);
        Frames();
        Tap(piece.Node);
        Assert.Equal([(1, 5)], chosen);
        // There is no row 5: the piece logs this and keeps its drawing.
        piece.Init(editor, 5, 1, (_, _) => { });
        Assert.Contains("?", Logged);
        Assert.Equal("emblem_icon_2_body", Name(piece.vColor));
    }

    [Theory]
    [InlineData(2, "medal_2", ""), InlineData(4, "-", "4"), InlineData(0, "-", "-")]
    public void ARowHidesWhatItsListHasNoUseFor(int place, string medal, string number)
    {
        var row = Make<ClanRow>("clan/row");
        row.Init(ClanScreens.Clan(1), place, place == 0 ? "" : "1,240", true);
        // Place 2 has a medal instead of a number, place 4 a number instead of a medal, and place
        // 0 hides both together with the value.
        Assert.Equal((medal, number), (row.vMedal.Node.ActiveInTree ? Name(row.vMedal) : "-", row.vPlace.Node.ActiveInTree ? row.vPlace.Value : "-"));
        Assert.Equal((place != 0, "row_own", "6/12"), (row.vValue.Node.ActiveInTree, Name(row.vGround), row.vMembers.Value));
    }

    /// <summary>
    /// The largest unit that fits is shown, rounded down: 2890 minutes are 2 days and 10 minutes
    /// and read 2d. A time still to come reads 0m.
    /// </summary>
    [Theory]
    [InlineData(2 * 1440 + 10, "2d ago"), InlineData(185, "3h ago"), InlineData(40, "40m ago"), InlineData(-3, "0m ago")]
    public void MembersWereHereSomeTimeAgo(int minutes, string text)
    {
        var last = Make<ClanLastConnect>("clan/last_connect");
        last.Init(TimeUtil.UtcNow.AddMinutes(-minutes).AddSeconds(-1), true);
        Assert.Equal((text, true, false), (last.vLastTime.Value, last.vNowConnect.Active, last.vLastConnect.Active));
    }

    [Fact]
    public void TheRunningSeasonIsNoHistory()
    {
        var now = TimeUtil.UtcNow;
        // Both rows run from yesterday to tomorrow with 8 as event_idx, so season 8 is the running
        // one on whatever day the test runs.
        string Row(int uid, int type) => $"{uid},8,{type},1,{now.AddDays(-1):yyyy-MM-ddTHH:mm:ss.fff}Z,{now.AddDays(1):yyyy-MM-ddTHH:mm:ss.fff}Z,{now.AddDays(-1):yyyy-MM-ddTHH:mm:ss.fff}Z,{now.AddDays(1):yyyy-MM-ddTHH:mm:ss.fff}Z,1\n";
        // The table is shared, so rows loaded earlier must go first or they could name another
        // season.
        EventSpecTable.get.Clear();
        EventSpecTable.get.DeserializeServerCSV("event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content\n" + Row(71, 7) + Row(81, 8));
        var record = Make<ClanLeagueRecordItem>("clan/record");
        record.Init(new() { aSeason = 8 });
        Assert.Equal((false, false), (record.Node.Active, record.aIsCorrect));
        record.Init(new() { aSeason = 7, aDivision = eClanDivision.DIVISION_2, aFinalRank = 3 });
        Assert.Equal((true, true, "clan_league_icon_02", "3rd"), (record.Node.Active, record.aIsCorrect, Name(record.vClanLeagueIcon), record.vCenter.Value));

        var battle = Make<PlayerProfileClanMatchItem>("clan/season_holes");
        // Without a record the cell stands for the running season: its number comes from the
        // table, and there are no results to show.
        battle.Init(null, -1);
        Assert.Equal(("Now: season 8", "-", false, false), (battle.vSeason.Value, battle.vPar.Value, battle.aIsCorrect, battle.vBG!.Enabled));
        battle.Init(new() { aSeason = 7, aEagles = 2, aBirdies = 5, aPars = 12 }, 0);
        Assert.Equal(("Season 7", "Eagle : 2", "Par : 12", true, true), (battle.vSeason.Value, battle.vEagle.Value, battle.vPar.Value, battle.aIsCorrect, battle.vBG.Enabled));
    }
}
