/*
 * Plays whole visits to the lobby in which the server has results, gifts and offers ready from the
 * start. Each round of a test calls Answer, which closes or advances one thing that is open, and
 * then Pass, which lets the game go on to the next. See writes the names into mSeen, and the tests
 * read from it both the order of the popups and the moment at which to step in: for gems, or by
 * closing the gate to the server.
 */
namespace TeeSurge.Tests;

/// <summary>Whatever can come up by itself does so in one visit.</summary>
[Collection("Loop")]
public sealed class EverythingDueTests() : VisitFixture(ServerEventTests.At(0, true))
{
    const string cBag = "a bag opens";

    readonly List<string> mSeen = [];

    /// <summary>Closes what is open as a player would; says whether there was something.</summary>
    bool Answer()
    {
        // Without a living popup layer nothing can be open yet, so the round counts as idle.
        if (FrontPopupMgr.aLayer is not { } layer || !layer) return false;
        // A message box is answered before the popups are looked at; they stay as they are for
        // this round.
        if (UIPopupComm.aOpenBox is { } box && box)
        {
            See("box");
            box.OnClickOk();
        }
        else if (layer.AllBelow<BasePopup>().Find(popup => popup.aActiveStatus && popup.Node.Parent?.GetAbove<BasePopup>() == null) is { } popup)
        {
            // Find skips a popup that lies inside another one, so the name noted is the outermost
            // popup's.
            See(popup.GetType().Name);
            popup.OnClickClose();
        }
        else if (Node.FindAny<ChampionShipTrophyEffect>() is { vTap.Active: true } trophy && trophy) trophy.OnClickClose();
        else if (Node.FindAny<BoxRewardDirection>() is { } show && show && BoxRewardDirection.aIsOpen)
        {
            See(cBag);
            // The opening of a bag stops at different places: a choice wants its selection, a row
            // of clubs a tap on one of them, and the rest a tap to go on.
            if (Node.FindAny<ItemSelectPopup>() is { aActiveStatus: true } choice && choice) choice.OnClickSelect();
            else if (show.vItemSelect.vAnimRoot is { ActiveInTree: true } clubs) clubs.AllBelow<GolfBagItem>()[0].OnClickAction();
            else show.OnClickNext();
        }
        else return false;
        return true;
    }

    void See(string pWhat)
    {
        // A thing that needs several rounds is noted once, as a name is dropped when it equals the
        // last one. It may return after another name, which is how cBag comes to stand in the
        // expected list four times.
        if (mSeen.LastOrDefault() != pWhat) mSeen.Add(pWhat);
    }

    [Fact]
    public void PopupsComeInTheirOrderAndEndOnThePlayPage()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => Scenes.Active == "Lobby");
        for (var i = 0; i < 300 && !GolfFront.IsStarted(); i++)
        {
            Answer();
            Pass(0.5f);
        }
        Assert.Equal([
            nameof(ChampionShipResultPopup), cBag, nameof(RankingResultPopup), nameof(RankingResultDivision), cBag, nameof(LongDriverRankResultPopup), cBag,
            nameof(StartPackagePopup), nameof(ShopSpecialOffersPopupHot), nameof(ShopSpecialOffersPopupLimited), nameof(SocialNewsEventPopup), cBag], mSeen);
        // Here rest counts the idle rounds in a row. One thing closed sets it back to 0, and six
        // idle rounds end the loop, so a late popup can't spoil the two checks below.
        for (int i = 0, rest = 0; i < 100 && rest < 6; i++, rest = Answer() ? 0 : rest + 1) Pass(0.5f);
        Assert.True(GolfFront.sMain!.IsCanClickPlay());
        Assert.False(GameLock.GetInstance().aIsLock);

        // After a match there may be one more.
        List<int> offered = [];
        for (var defeats = 1; defeats < 8; defeats++)
        {
            GameUserData.main.AddShopLegendClubLoseCount();
            if (ShopLegendClubSelect.IsDue) offered.Add(defeats);
        }
        // Seven defeats are counted without a win between them, and the offer is due right after
        // the third and the fifth.
        Assert.Equal([3, 5], offered);
    }

    /// <summary>An offer comes up for which the gems don't suffice: what else is due is shown, and then the way leads to more of them.</summary>
    [Fact]
    public void WhoGoesForGemsBetweenTwoPopupsGetsThere()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => Scenes.Active == "Lobby");
        // Ends in the round that has noted and closed the start package, so the call for gems
        // falls between two popups.
        for (var i = 0; i < 300 && !mSeen.Contains(nameof(StartPackagePopup)); i++)
        {
            Answer();
            Pass(0.5f);
        }
        Pay.TellLow(GameUserData.PAY_TYPE.GEM, 1_000_000);
        Pass(0.5f);
        // If the lobby had already started, the wish for gems would not have come between two
        // popups, and the test would prove nothing.
        Assert.False(GolfFront.IsStarted());
        for (var i = 0; i < 300 && !GolfFront.IsStarted(); i++)
        {
            Answer();
            Pass(0.5f);
        }
        Pass(3);
        Assert.Equal(EMainMenu.EShop, GolfFront.sMain!.mNowMenu);
    }

    /// <summary>The player gets into the lobby, or is led back to it once there is a server again.</summary>
    [Fact]
    public void TheServerEndsBetweenTwoPopups()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => Scenes.Active == "Lobby");
        // Kept for the last check: after the break it has to be the same golfer, not a newly made
        // one.
        var gsn = GameUserData.main.aGSN;
        for (var i = 0; i < 100 && mSeen.Count < 2; i++) Step();
        mGate.IsClosed = true;
        // Two ends are allowed: the popups run out and the page can be played, or the game has
        // left the lobby.
        for (var i = 0; i < 300 && !IsPlayable && Scenes.Active == "Lobby"; i++) Step();
        Assert.True(IsPlayable || Scenes.Active == "Launch", string.Join('\n', mSeen.TakeLast(20).Concat(Logged.TakeLast(20))));
        mGate.IsClosed = false;
        for (var i = 0; i < 300 && !IsPlayable; i++) Step();
        Assert.True(IsPlayable, string.Join('\n', mSeen.TakeLast(20).Concat(Logged.TakeLast(20))));
        Assert.Equal(gsn, GameUserData.main.aGSN);

        void Step()
        {
            Answer();
            Pass(0.5f);
        }
    }

    /// <summary>
    /// The order matters: sMain is touched after IsStarted has held. A lock that was left behind
    /// counts as not playable.
    /// </summary>
    static bool IsPlayable => Scenes.Active == "Lobby" && GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay() && !GameLock.GetInstance().aIsLock;
}
