namespace TeeSurge.Tests;

/// <summary>A lobby behind which one service after the other says nothing.</summary>
[Collection("Loop")]
public sealed class SilentServiceTests : VisitFixture
{
    const string cStore = "store", cAds = "ads";

    /// <summary>A store that never answers.</summary>
    sealed class DeafPlatform : QJFacade
    {
        public override object? Call(string pMethod, params object?[] pArgs) => pMethod is "retryUnfinishedPurchase" or "getPriceLocalization" ? null : base.Call(pMethod, pArgs);
    }

    static bool IsLocked => GameLock.GetInstance().aIsLock;

    void Free()
    {
        for (var end = Clock.RealNow + 6; IsLocked && Clock.RealNow < end;) Frame();
        Assert.False(IsLocked, $"{GameLock.GetInstance().aHost} keeps the lock");
    }

    /// <summary>Bars and pages can be used, and where something is missing a line says so.</summary>
    [Theory]
    [InlineData("/api/lobbyinfo"), InlineData("/api/getshopdata"), InlineData("/api/c", "clan"), InlineData("/api/league"), InlineData("/api/getnewpass"), InlineData("/api/")]
    [InlineData("/lobby/"), InlineData("/cdn/"), InlineData(cStore), InlineData(cAds)]
    public void TheLobbyCanBeUsedAllTheSame(string service, string part = "")
    {
        Loop.ThrowErrors = false;
        if (service == cStore) QJPlugController.qjFacade = new DeafPlatform();
        Scenes.Load("Launch");
        Await(() => Node.FindAny<GolfLoading>() is { aState: GolfLoadingEState.EFrontScene });
        mGate.Holds = path => path.Contains(service) && path.Contains(part);
        if (service == cAds) GameAdMobMgr.instance.ReleaseAds();
        // The lobby itself waits ten seconds for its news; on a busy machine the rest takes some more.
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay() && !IsLocked, 25);
        Pass(2);
        if (GameUserData.main.aShopData.aShopSPData?.GetAny() is { } slot) slot.aOfferDate = slot.aOfferDate.AddDays(-1); // the shop is that of yesterday
        foreach (var popup in FrontPopupMgr.aLayer!.AllBelow<BasePopup>()) popup.OnClickClose();
        foreach (var (menu, page) in ((EMainMenu, string)[])[(EMainMenu.EShop, "Shop"), (EMainMenu.ESocialHub, "Social"), (EMainMenu.EGolfBags, "GolfBags"), (EMainMenu.EClan, "Clan"), (EMainMenu.EPlay, "Play")])
        {
            Free();
            GolfFront.sMain!.OnClickStartMenu((int)menu);
            Await(() => GolfFront.sMain.mNowMenu == menu && !GolfFront.sMain.MenuChanging(), 4);
            Pass(2.5f);
            Assert.Contains(Node.Find("Pages")!.Child(page)!.AllBelow<Text>(), text => text.Node.ActiveInTree && text.Value != "");
        }
        NewGolfPassMgr.instance.mLastUpdateDate = default; // and so is the pass
        GolfPass.ShowGolfPassMain();
        Pass(6);
        Free();
        if (GolfPass.IsPassShowing) FETopInfo.ForceClickPrev();
        Pass(1);
        GolfRanking.ShowRanking();
        Pass(6);
        Free();
        Assert.Equal(mGate.Held.Exists(path => path.StartsWith("/api/")), Node.Find("NetworkLoad/Late") is { ActiveInTree: true });
    }

    /// <summary>What the server says at last still finds its place on the open page.</summary>
    [Fact]
    public void NewsThatComeLateAppear()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => Node.FindAny<GolfLoading>() is { aState: GolfLoadingEState.EFrontScene });
        mGate.Holds = path => path == "/api/lobbyinfo";
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay());
        var pass = Node.FindAny<NewPassLobbyInfo>()!;
        Assert.Equal("-", pass.vTier!.Value);
        mGate.Holds = _ => false;
        Until(() => pass.vTier.Value != "-", 0.001f); // in real time: the client waits ten seconds for an answer
        Assert.False(IsLocked);
    }
}
