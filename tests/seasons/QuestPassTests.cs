/*
 * Drives the quest pass page without a window, on the node tree that the constructor builds. A
 * test changes the pass data or opens the page, lets frames or seconds go by, and reads the
 * components. Pass data lives in shared managers, so a change there reaches the screen only after
 * a refresh call.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>The page of a season of quests, as the lobby shows it.</summary>
[Collection("Loop")]
public sealed class QuestPassTests : UiFixture
{
    public QuestPassTests()
    {
        LoadTables();
        BackButtonStackManager.Init();
        PopupLayer.Child("ScaleMatchRoot")!.Add<FrontPopupMgr>();
        GameUserData.main.CreateDummyData();
        GameUserData.main.aProfile!.UpdateUserInfo(new() { aGSN = 4711 + Random.Shared.Next(1_000_000), aNickname = "Mia", aGems = new() { aGems = 500 } });
        PassScreens.FillQuests();
        new Node("Lobby").Add<GolfFront>().vMenuPlay = new Node("Play").Add<MenuPlay>();
        // The page is made from this template, so it has to be set before a test calls
        // showGolfPassMain.
        PopupLayer.Add<GolfPass>().vGolfPassMainPrefab = Layouts.Template("seasons/quests")!;
        Frames(2);
    }

    [Fact]
    public void ItsGuideComesOnceAndItsPurchaseOnRequest()
    {
        // With 2 the purchase window opens on top of the page; with 0, further down, the page
        // comes without that request.
        GolfPass.showGolfPassMain(2);
        Seconds(2);
        var page = Node.FindAny<GolfPassMain>()!;
        Assert.True(GolfPass.IsPassShowing && !page.aGolfPassTutorial.aIsTutorialEnd);
        var sale = Node.FindAny<PassPurchasePopup>()!;
        Assert.Equal(("Club pass", true), (sale.vTitle.Value, sale.aActiveStatus));
        sale.OnClickClose();
        // The page has to be closed and opened again to show that the guide, still running the
        // first time, counts as finished on the second visit.
        page.Deinit();
        Seconds(1);
        Assert.False(GolfPass.IsPassShowing);
        GolfPass.showGolfPassMain(0);
        Seconds(1);
        Assert.True(GolfPass.IsPassShowing && page.aGolfPassTutorial.aIsTutorialEnd);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    /// <summary>Whatever changes the pass redraws its page.</summary>
    [Fact]
    public void APassThatWasBoughtOpensItsGifts()
    {
        GolfPass.showGolfPassMain(0);
        Seconds(1);
        var page = Node.FindAny<GolfPassMain>()!;
        // The same object is asked before and after the purchase, so the refresh has to update the
        // existing row; a rebuilt one would leave this reference stale.
        var gift = page.vPassRewardList.vRows.Children[0].Get<GolfPassList>()!.vRewards[2];
        Assert.False(gift.aCanReceive);
        GolfPassMgr.main.UpdateQuestAchieve(new(64, 1, 1, 0));
        GolfPass.ActivePassPurchase(2);
        GolfPass.RefreshGolfPass();
        Assert.True(gift.aCanReceive);
    }

    [Fact]
    public void ItsBenefitsAreToldWhereTheyCount()
    {
        var club = Make<GolfBagSinglePopup>("Prefab/NewPopup/N_Popup_Club_Select");
        club.Init(GolfCustomClub.GetInstance(1103, 1, 0, 0)!);
        Assert.Contains("10%", club.vPassInfo!.vMsg.Value);
        // The popup keeps its old text until UpdatePass reads the pass again. It first advertises
        // the 10%, then speaks of the golfer's own pass, and hides the line in a season of the
        // other type.
        GolfPassMgr.main.UpdateQuestAchieve(new(64, 1, 1, 0));
        club.UpdatePass();
        Assert.StartsWith("Your club pass", club.vPassInfo.vMsg.Value);
        NewGolfPassMgr.instance.setSeasonType(SeasonType.New);
        club.UpdatePass();
        Assert.False(club.vPassInfo.Node.Active);
    }
}
