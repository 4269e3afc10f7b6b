/*
 * Drives the clan screens as a player would and reads back what they show: rows, buttons, texts,
 * chosen tabs. Rules that need no screen, such as the buttons of a profile or the order of
 * members, are called directly with tables of cases. The other tests build a layout with Make,
 * fill it with sample records, let time pass with Frames or Seconds, and then compare. Tests that
 * need a player call Samples.Player first and then change the shared GameUserData.main. The "Loop"
 * collection keeps xUnit from running these tests beside others that use the same loop.
 */
namespace TeeSurge.Tests;

/// <summary>Lists of clans to join, and what a player can do with one.</summary>
[Collection("Loop")]
public sealed class ClanJoinTests : UiFixture
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the tables are loaded again before each
    /// InlineData row.
    /// </summary>
    public ClanJoinTests() => LoadTables();

    /// <summary>
    /// Without a clan, the state of the player's own request decides. With one, it has no say: the
    /// fifth row has a REQUEST running and still gets Confirm alone. Being master or alone counts
    /// only in one's own clan, as that same row shows. In his own clan a plain member may leave, a
    /// master with others gets neither Leave nor Dismantle, and a master who is alone may
    /// dismantle.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, false, eClanMailState.NONE, ClanProfileButtons.Join)]
    [InlineData(false, false, false, false, eClanMailState.REJECTED, ClanProfileButtons.Join)]
    [InlineData(false, false, false, false, eClanMailState.REQUEST, ClanProfileButtons.JoinCancel)]
    [InlineData(false, false, false, false, eClanMailState.ACCEPTED, ClanProfileButtons.Joined)]
    [InlineData(true, false, true, true, eClanMailState.REQUEST, ClanProfileButtons.Confirm)]
    [InlineData(true, true, false, false, eClanMailState.NONE, ClanProfileButtons.Confirm | ClanProfileButtons.Leave)]
    [InlineData(true, true, true, false, eClanMailState.NONE, ClanProfileButtons.Confirm)]
    [InlineData(true, true, true, true, eClanMailState.NONE, ClanProfileButtons.Confirm | ClanProfileButtons.Dismantle)]
    public void WhoLooksDecidesTheButtons(bool hasClan, bool isOwn, bool isMaster, bool isAlone, eClanMailState request, ClanProfileButtons buttons) =>
        Assert.Equal(buttons, ClanProfilePopup.ButtonsFor(hasClan, isOwn, isMaster, isAlone, request));

    /// <summary>
    /// A page holds 20 rows and the page after the last is the first again: 45 clans give 20, 20, 5
    /// and then 20. With exactly 20 a refresh must not bring an empty second page.
    /// </summary>
    [Theory]
    [InlineData(45, new[] { 20, 20, 5, 20 }), InlineData(20, new[] { 20, 20 }), InlineData(0, new[] { 0, 0 })]
    public void FoundClansComePageByPage(int count, int[] pages)
    {
        var found = Make<ClanSearchResult>("clan/search_result");
        found.Show(Enumerable.Range(0, count).Select(ClanScreens.Record).ToList(), []);
        foreach (var rows in pages)
        {
            // Comes before the refresh, so the first number belongs to the page that Show brings
            // by itself. Only rows active in the tree count, since a short page may leave others
            // switched off. The sign for an empty list must show for 0 clans and stay away
            // otherwise.
            Assert.Equal((rows, count == 0), (found.vList.Node.AllBelow<ClanListItem>().Count(row => row.Node.ActiveInTree), found.vList.vEmpty.Active));
            found.OnClickRefreshBtn();
        }
    }

    [Fact]
    public void ARequestMarksItsClanUntilItIsWithdrawn()
    {
        var home = Make<ClanMainNonMember>("clan/non_member");
        home.Show(Enumerable.Range(0, 3).Select(ClanScreens.Record).ToList(), []);
        // Looks the rows up anew at each call, so the same function serves before and after a
        // change. "2" therefore means that clan 2 carries the mark and no other row does.
        string Waiting() => string.Join(',', home.vList.Node.AllBelow<ClanListItem>().Where(row => row.vJoinWait.Active).Select(row => row.aClan!.aClanID));
        ClanMail mail = new() { aClanID = 2, aState = eClanMailState.REQUEST };
        home.UpdateResult(mail);
        Assert.Equal("2", Waiting());
        // The same mail takes the mark away again, so the row must be found by what the mail
        // holds, without a new Show.
        home.DeleteResult(mail);
        Assert.Equal("", Waiting());
    }

    /// <summary>A slip of the finger must not change what a whole clan sees.</summary>
    [Theory, InlineData(false, 2, 2), InlineData(false, 1, 1), InlineData(true, 2, 2), InlineData(true, 1, null)]
    public void AChoiceIsTakenByItsButtonAlone(bool asks, int tapped, int? expected)
    {
        // Null stands for no answer, which keeps a callback that never came apart from a choice of
        // 1.
        int? taken = null;
        var popup = Make<ClanChoicePopup>("Prefab/NewPopup/N_Popup_Clan_Choice");
        // The popup starts from choice 1. When asks is false, OK reports even an unchanged 1; when
        // it is true, tapping 1 and then OK reports nothing, while 2 is reported as usual.
        popup.Init("Clan_Profile_Style", ClanChoices.aTendencies, 1, style => $"{style}", _ => null, style => taken = style, asks);
        Seconds(1);
        // The label is the bare number, so a row can be found by its text. Single fails if no row
        // or more than one shows it.
        popup.vList.Node.AllBelow<ClanChoiceRow>().Single(row => row.vText.Value == $"{tapped}").OnClickItem();
        // The tap on a row may only mark it. The callback has to wait for the OK button below.
        Assert.Null(taken);
        Tap(popup.vOKButton.Node);
        Assert.Equal(expected, taken);
    }

    [Fact]
    public void MembersStandByPointsThenByTheirLastVisit()
    {
        // Taken once, so that the visits lie whole days apart and the order can't hang on how fast
        // the members are made.
        var today = TimeUtil.UtcNow;
        // A negative number of days gives a member without login data, which is the null case that
        // the sorting must bear.
        ClanUserInfoData Member(long gsn, long points, int days) => new(new() { aGSN = gsn }, days < 0 ? null : new() { aGSN = gsn, aLoginDate = today.AddDays(-days) }, [new() { aGSN = gsn, aPoint = points }]);
        List<ClanUserInfoData> members = [Member(1, 500, 1), Member(2, 900, 3), Member(3, 500, 0), Member(4, 999, -1)];
        ClanInnerMember.Sort(members);
        // Member 2 leads with 900. Members 3 and 1 both have 500, and 3 was here today, 1
        // yesterday. Member 4 has 999, the highest, but no login data, and so comes last.
        Assert.Equal([2L, 3, 1, 4], members.Select(member => member.aGSN));
    }

    /// <summary>Above the list, which takes what nobody else does.</summary>
    [Theory, InlineData("Text"), InlineData("Face")]
    public void AFaceInTheChatAnswersATap(string kind)
    {
        var line = Make<ClanChatSystem.ClanChatItem>("clan/chat_line").Node.Child(kind)!;
        line.Active = true;
        Frames(2);
        var face = line.Child("Golfer/Face/Face")!;
        var area = face.Rect!.Local;
        // Aims at the middle of the face and asks what a finger would meet there. A miss and a hit
        // on something without a button both end as null, so either one fails the test.
        Assert.NotNull(HitTest.At(Canvas.ToScreen(face, new(area.X + area.Width / 2, area.Y + area.Height / 2)))?.Get<BaseButton>());
    }

    /// <summary>The first row's picture fades in while the others are copied from it.</summary>
    [Fact]
    public void AFaceWithoutAPhotoKeepsItsPortrait()
    {
        var first = Make<CommonUserSlot>("slot/face");
        first.vOtherDefaultImg!.Node.Active = true;
        // Sets the fades going on the original. No frame passes before the clone is made, so the
        // copy is taken while they are under way.
        foreach (var picture in new[] { first.vMyDefaultImg!, first.vOtherDefaultImg })
            if (picture.Node.Get<TweenAlpha>() is { } fade) fade.PlayForward();
        var copy = EngineObject.Clone(first.Node, first.Node.Parent).Get<CommonUserSlot>()!;
        copy.Init(new UserProfile { aUserInfo = new() { aGSN = 5 } }, false);
        // Gives a fade that came along with the copy time to raise the alpha. Both default
        // pictures must still be at 0 afterwards.
        Seconds(1);
        Assert.Equal((0f, 0f), (copy.vMyDefaultImg!.Color.A, copy.vOtherDefaultImg!.Color.A));
    }

    [Fact]
    public void AGolfersProfileShowsHisClan()
    {
        var popup = Make<PlayerProfilePopup>("popup/profile");
        // The clan is handed over beside the user's data, in aClanInfo, and the popup has to bring
        // it into its profile part itself.
        popup.Init(new UserProfile { aUserInfo = new() { aGSN = 5, aNickname = "Mia" }, aClanInfo = new() { aClan = ClanScreens.Record(1) } });
        Assert.Equal((true, "Silver Eagles", "emblem_icon_2_body"), (popup.vClan.ActiveInTree, popup.vProfileInfo.vClanName!.Value, popup.vProfileInfo.vClanEmblemIcon!.vIcon.Sprite!.Name));
    }

    /// <summary>
    /// Ranks in several lists appear once: in the third case 1 and 2 are also near, and 4 is both
    /// near and in the relegation list. The promotion line follows the last promoted rank and the
    /// relegation line precedes the first relegated one. A jump without a line becomes a gap that
    /// bears the rank before it, as gap3 between 3 and 6. No line is drawn for an empty list.
    /// </summary>
    [Theory]
    [InlineData("1,2,3", "", "6,7,8", "", "1 2 3 gap3 6 7 8")]
    [InlineData("1,2,3", "4,5", "9,10,11", "20,21", "1 2 3 4 5 up 9 10 11 down 20 21")]
    [InlineData("", "1,2", "1,2,3,4", "4", "1 2 up 3 down 4")]
    [InlineData("", "1,2", "1,2", "", "1 2 up")]
    [InlineData("", "", "", "", "")]
    public void ATableHasLinesAndGaps(string top, string up, string near, string down, string shown)
    {
        // Dropping empty entries turns "" into an empty list, where int.Parse would otherwise
        // throw.
        static List<int> Places(string text) => [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        // 21 is the highest place used in the cases. Each clan's ID equals its final rank, so a
        // number in the expected text names both.
        var all = Enumerable.Range(1, 21).ToList();
        var rows = ClanInnerLeagueData.Sort(new()
        {
            vTopRank = Places(top), vPromotionRank = Places(up), vNearRank = Places(near), vRelegationRank = Places(down),
            vClanLeagues = all.ConvertAll(i => new ClanLeague { aClanID = i, aFinalRank = i }), vClans = all.ConvertAll(i => new Clan { aID = i }),
        });
        Assert.Equal(shown, string.Join(' ', rows.Select(row => row.aType switch
        {
            ClanInnerLeagueData.Kind.Promotion => "up", ClanInnerLeagueData.Kind.Relegation => "down", ClanInnerLeagueData.Kind.Gap => $"gap{row.aRank}", _ => row.aRank.ToString(),
        })));
    }

    /// <summary>
    /// The first row passes and each other row breaks one condition: the same day as the last time,
    /// five invitations already counted, or division 1001.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 4, 1002, true), InlineData(3, 3, 0, 1002, false), InlineData(4, 3, 5, 1002, false), InlineData(4, 3, 0, 1001, false)]
    public void GolfersAreInvitedOnceADayOnFiveDays(int today, int last, int count, int division, bool invited) => Assert.Equal(invited, ClanTooltip.MayInvite(today, last, count, division));

    /// <summary>The server would refuse him, but only after six questions.</summary>
    [Theory, InlineData(59, false), InlineData(61, true)]
    public void WhoHasJustLeftAClanHearsAtOnceThatHeMustWait(int minutes, bool founds)
    {
        Samples.Player();
        // Set alike for both cases, so that only the minutes since leaving decide. The wait ends
        // between 59 and 61 minutes.
        GameUserData.main.aProfile!.aUserInfo!.aMaxDivision = 1002;
        GameUserData.main.aLeftClan = TimeUtil.UtcNow.AddMinutes(-minutes);
        var page = Make<MenuClan>("Prefab/MenuClan");
        page.OnClickCreateClan();
        // Exactly one of the two may happen: the page for founding opens, or a box tells him to
        // wait. The box is also tested as a bool, since one that has been closed counts as false.
        Assert.Equal((founds, !founds), (page.vCreate.Node.Active, UIPopupComm.aOpenBox is { } box && box && box.vText!.Value == Words.Of("Clan_Member_Secession_Desc_5")));
        // The player data are shared, so the time of leaving is cleared lest a later test finds
        // him still waiting.
        GameUserData.main.aLeftClan = default;
    }

    /// <summary>
    /// IntroductionFault returns null for a text without fault, so the greetings offered at the
    /// start have to pass the same check as typed ones.
    /// </summary>
    [Fact]
    public void TheGreetingsThatStandThereAreAllowed() =>
        Assert.All(Enumerable.Range(1, 3), number => Assert.Null(ClanRules.IntroductionFault(ClanDraft.First(number).aIntroduce, out _)));

    /// <summary>Nobody answers. Who doesn't want to wait is back where he was, and may come again.</summary>
    [Fact]
    public void AChatThatDoesNotComeGivesItsTabBack()
    {
        const int members = 1, chat = 3;
        Samples.Player();
        // The member page starts inactive, so the search has to include inactive nodes, and the
        // page and its parent are then switched on by hand.
        var home = Make<MenuClan>("Prefab/MenuClan").Node.GetBelow<ClanMainMember>(true)!;
        home.Node.Active = home.Node.Parent!.Active = true;
        // The second round shows that giving up left nothing behind that would keep the chat from
        // being asked for again.
        for (var time = 0; time < 2; time++)
        {
            // Gives the chat tab a place to go back to. Closing the box must choose this tab again
            // and end the loading.
            home.vTabs.Choose(members);
            home.vTabs.Choose(chat);
            Seconds(4);
            Assert.Equal((chat, true), (home.vTabs.aChosen, ClanChatNetwork.instance.aIsLoading));
            UIPopupComm.aOpenBox!.OnClickClose();
            Seconds(0.5f);
            Assert.Equal((members, false), (home.vTabs.aChosen, ClanChatNetwork.instance.aIsLoading));
        }
    }
}
