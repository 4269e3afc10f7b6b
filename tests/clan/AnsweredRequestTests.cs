/*
 * Plays a golfer whose join request was settled elsewhere before he pressed the button. Each test
 * brings the lobby to rest, opens a card or mail list that still shows the request, lets the
 * server's state or its answer disagree with it, and then presses. Both expect the text
 * Clan_Mailbox_Exception_Desc_5 in the open box and the stale card or row gone. mGate.Answers is
 * the hook for the server's side: it gets the path of a request and returns a scripted answer, or
 * null to script none.
 */
namespace TeeSurge.Tests;

/// <summary>Somebody else was faster with a request to join a clan.</summary>
[Collection("Loop")]
public sealed class AnsweredRequestTests : VisitFixture
{
    /// <summary>The clan may have taken him, and the news got lost: his page finds out.</summary>
    [Fact]
    public void WhoWithdrawsARequestThatIsGoneReadsSo()
    {
        EnterLobby();
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.EClan);
        // Four things must be over: the way to the page, its animation, the input lock and the
        // requests under way. Otherwise the page's own loading would mix with the requests below.
        Await(() => GolfFront.sMain.mNowMenu == EMainMenu.EClan && !GolfFront.sMain.MenuChanging() && !GameLock.GetInstance().aIsLock && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
        var server = HttpClient.main!;
        var clans = server.RequestRecommendClan();
        Await(() => clans.aEnded);
        // Only a clan that confirms its members and still has room leaves a request pending. First
        // throws if the server recommends none.
        var clan = clans.vClans!.First(clan => clan.aJoinType == Clan_Jointype.Confirm && clan.aMemNo < clan.aMemMax);
        var join = server.RequestJoinClan(clan.aID);
        Await(() => join.aEnded);
        FrontPopupMgr.ShowClanProfilePopup(new(clan), join.vClanMail, 1, 1, null);
        // The request is withdrawn past the card, which was opened with the mail and so still
        // offers its button.
        var gone = server.RequestCancelJoinClan(clan.aID);
        Await(() => gone.aEnded);
        Pass(0.5f);
        var (card, asked) = (Node.FindAny<ClanProfilePopup>()!, 0);
        // Counting starts after the card has opened, so only a checkclan caused by the press
        // counts.
        mGate.Answers = path =>
        {
            if (path.EndsWith("checkclan")) asked++;
            return null;
        };
        Assert.True(card.vJoinCancelBtn.ActiveInTree);
        card.OnClickJoinCancel();
        Await(() => !card.aActiveStatus && asked > 0, 5);
        Assert.Equal(Words.Of("Clan_Mailbox_Exception_Desc_5"), UIPopupComm.aOpenBox?.vText!.Value);
    }

    /// <summary>A mate has decided, or the golfer has withdrawn: the row goes, and with it the question.</summary>
    [Fact]
    public void WhoAcceptsARequestThatIsGoneSeesTheListAsItIs()
    {
        JoinClan();
        var known = GameUserData.main.aIsInClan;
        GameUserData.main.RequestClanInfo(() => known = true);
        Await(() => known && GameUserData.main.aIsInClan && !GameLock.GetInstance().aIsLock && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
        FrontPopupMgr.ShowClanMail(new([new() { aIdx = 1, aGSN = -5, aState = eClanMailState.REQUEST }], [], [new() { aGSN = -5, aNickname = "Lila", aCurrentLeague = "1,1003,1" }]));
        Pass(0.5f);
        var popup = Node.FindAny<ClanMailPopup>()!;
        // A function, so that each call reads the list afresh; a row that is merely hidden counts
        // as gone.
        ClanMailListItem[] Rows() => [.. popup.vRequests.vRows.AllBelow<ClanMailListItem>().Where(row => row.Node.ActiveInTree)];
        var row = Assert.Single(Rows());
        // Only the accepting call is scripted to fail.
        mGate.Answers = path => path.EndsWith("acceptclanjoin") ? $$"""{"errcode":{{(int)ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST}}}""" : null;
        popup.Answer(row, row.aMail!, true);
        Await(() => Rows().Length == 0, 5);
        Assert.Equal(Words.Of("Clan_Mailbox_Exception_Desc_5"), UIPopupComm.aOpenBox?.vText!.Value);
    }
}
