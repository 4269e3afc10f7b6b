/*
 * Lists sample screens of the shop, each with a name, a layout and, for many, a setup step that
 * brings the layout into one particular state. A step usually writes sample data into the session,
 * GameUserData.main, then gets the popup's component from the node and calls its Init. The order
 * matters, because the component is filled from what lies in the session at that moment. The
 * session is shared by all steps and they do not put it back themselves. The helpers below the
 * list build entries, or do the setup that several entries have in common.
 */
namespace TeeSurge;

/// <summary>
/// The list is an argument of the base constructor, so the helpers it uses have to be static.
/// Stall, CoinDeal, Other and Ball run while the list is built and only return an entry; the
/// session is first touched when an entry's step runs.
/// </summary>
sealed class ShopScreens() : ScreenList("Shop",
[
    new("Till", "platform/sheet", node => node.Get<PlatformSheet>()!.SampleOfStore(false)) { Stays = true },
    new("Till for testers", "platform/sheet", node => node.Get<PlatformSheet>()!.SampleOfStore(true)) { Stays = true },
    new("Page", "Prefab/N_Shop_Main", ShowPage) { Stays = true },
    new("Page, notice for Japan", "Prefab/N_Shop_Main", node =>
    {
        ShowPage(node);
        // First throws when the page holds no UIWithdrawal, so the layout has to keep one. The
        // node is switched on after ShowPage, whatever state that left it in.
        node.AllBelow<UIWithdrawal>(true).First().Node.Active = true;
        node.AllBelow<UIWithdrawal>(true).First().Init(LocalizingLanguage.Japanese);
    }) { Stays = true },
    Stall("Page, specials of a newcomer", eShopPos.SP, 1), Stall("Page, season pass", eShopPos.SurgePass, 5), Stall("Page, bags", eShopPos.Bag, 5), Stall("Page, gems", eShopPos.Gem, 5), Stall("Page, coins", eShopPos.Coin, 5),
    new("Buy coins", "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy", node => Buy(node, DealKind.Coins, 3)),
    new("Buy gems", "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy", node => Buy(node, DealKind.Gems, 60004)),
    new("Coins of a later tour", "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy", node => node.Get<ShopGoldGemBuyPopup>()!.Init(Deal.Of(DealKind.Daily, 105), 2)),
    new("Balls of a later tour", "Prefab/NewPopup/N_Popup_Club_Ball_Buy", node => node.Get<GolfBagBallBuyInfoPopup>()!.Init(GolfCustomBall.GetInstance(2004)!, Deal.Of(DealKind.Daily, 106), false, 2)),
    new("Buy a bag", "Prefab/NewPopup/N_Popup_Box_Info"),
    new("Buy a bag for money", "Prefab/NewPopup/N_Popup_Box_Info", node => node.Get<ShopBagPopup>()!.Init(Deal.Of(DealKind.Bag, 50107)!)),
    new("Buy balls", "Prefab/NewPopup/N_Popup_Club_Ball_Buy"),
    new("Buy the ball of one's list", "Prefab/NewPopup/N_Popup_Club_Ball_Buy", node => node.Get<GolfBagBallBuyInfoPopup>()!.Init(GolfCustomBall.GetInstance(2003)!, null, true)),
    new("An offer with the ball", "Prefab/NewPopup/N_Popup_Club_Ball_Buy", node =>
    {
        // The call is the same as for the ball of one's list; only the ball's code and the sample
        // offers filled beforehand differ.
        OfferSamples.Fill();
        node.Get<GolfBagBallBuyInfoPopup>()!.Init(GolfCustomBall.GetInstance(2006)!, null, true);
    }),
    new("A ball", "Prefab/NewPopup/N_Popup_Club_Ball_Info_none_btn"), Ball("A winter ball", 7001), Ball("A winter's best ball", 7002),
    new("Offers of the day", "Prefab/NewPopup/N_Popup_SpecialOffers", node => Offers(node, 1205)),
    new("Hot clubs", "Prefab/NewPopup/N_Popup_SpecialOffers_hot", node => Offers(node, 102)),
    new("Hot club", "Prefab/NewPopup/N_Popup_SpecialOffers_hot", node => Offers(node, 404)),
    new("Weekend", "Prefab/NewPopup/N_Popup_SpecialOffers_Limited", node => Offers(node, 1)),
    new("Choice of seven", "Prefab/NewPopup/N_Popup_SpecialOffers_Limited", node => Offers(node, 2)),
    new("New tour", "Prefab/NewPopup/N_Popup_SpecialOffers_tour", node => Offers(node, 3005)),
    new("Start package", "Prefab/NewPopup/N_Popup_StartPackage"),
    new("Start package, day 4", "Prefab/NewPopup/N_Popup_StartPackage", node =>
    {
        var popup = node.Get<StartPackagePopup>()!;
        // Sample sets the day and its state before Init, an order that all steps for the start and
        // free packages keep.
        popup.Sample(4, DayPackagePopup.cTakenToday);
        popup.Init(null);
    }),
    new("Free package", "Prefab/NewPopup/N_Popup_StartPackage_Event"),
    new("Free package, too early", "Prefab/NewPopup/N_Popup_StartPackage_Event", node =>
    {
        var popup = node.Get<StartPackageEventPopup>()!;
        popup.Sample(1, 0);
        // The goal is put 20 above the player's own trophies, so it is missed whatever the session
        // holds: 300 trophies give a goal of 320. It is set before Init and before the click.
        GameUserData.main.SetDailyRewardEvent(new() { max_trophy = GameUserData.main.GetTotalTrophyCount() + 20, event_end_date = TimeUtil.ServerUtcNow.AddDays(9.3) });
        popup.Init(null);
        // The step presses the button itself, so the screen shows the popup after a click made
        // with too few trophies.
        popup.OnClickStartPackagePurchase();
    }) { Time = 1.5f },
    new("Start package, just bought", "Prefab/NewPopup/N_Popup_StartPackage", node =>
    {
        var popup = node.Get<StartPackagePopup>()!;
        popup.Sample(1, DayPackagePopup.cTakenToday);
        popup.Init(null);
        // The state after a purchase is asked for directly on the filled popup; the step itself
        // starts no payment.
        popup.ShowBought();
    }) { Stays = true, Time = 1 },
    new("Free package, day 3", "Prefab/NewPopup/N_Popup_StartPackage_Event", node =>
    {
        var popup = node.Get<StartPackageEventPopup>()!;
        popup.Sample(3, DayPackagePopup.cReady);
        popup.Init(null);
    }),
    CoinDeal("Coin deal", 5), CoinDeal("Coin deal of the first tours", 2), CoinDeal("Coin deal of the last tour", 9),
    Other("Offer by itself", "offer", 1202), Other("Event by itself", "offerEvent2", 1205), Other("Round by itself", "offerRound2", 1202),
    new("Coins and balls", "shop/others/coins"),
    new("Coin deal, another look", "shop/others/gold2", node =>
    {
        OfferSamples.Fill();
        // The gold deal is taken from the session, so the samples must be filled first; both
        // lookups are used without a check for null.
        node.Get<ShopSpecialOfferPopupGold>()!.Init(GameUserData.main.aShopData.aShopSpecialGoldData!.GetSpecialGold(false)!, null, false, null, null);
    }),
    new("Other banners", "shop/others/banners", Banners) { Stays = true },
    new("Great bag", "shop/others/epic_bag") { Stays = true },
    new("Bubble at a club", "shop/others/card_tooltip", node => node.Get<ShopNewClubCardToolTip>()!.vText.Value = Words.Of("ShopClubCardText")) { Stays = true },
    new("Balls won", "Prefab/NewPopup/N_Popup_Quest_reward_ball"),
    new("Club cards one by one", "shop/others/cards") { Stays = true },
    new("Quest passes", "shop/others/passes") { Stays = true },
    new("Tour with its clubs", "shop/others/tour") { Stays = true }, new("Tour with its balls", "shop/others/tour", node => node.Get<ShopSpecialOfferTourSetter>()!.Sample(3009)) { Stays = true },
    new("Chosen club", "Prefab/NewPopup/N_Popup_LimitedTimeOffer_Buy", node =>
    {
        OfferSamples.Fill();
        node.Get<ShopLimitedTimeOfferBuyPopup>()!.Init(2, 24, null);
    }),
    new("Shot guides", "Prefab/NewPopup/N_Popup_Shop_Shot_Buy"),
    new("Too few gems", "shop/low", node => Low(node, "Gems")),
    new("Too few coins", "shop/low_coins", node => Low(node, "Coins")),
])
{
    /// <summary>The day's slots in all their states.</summary>
    static void ShowPage(Node node)
    {
        // The server's date without the time, shared by all the slots below.
        var day = TimeUtil.ServerUtcNow.Date;
        (int Id, ShopDataSP.eSSPTYPE Type, int Bought)[] specials = [(101, ShopDataSP.eSSPTYPE.BOX, 0), (102, ShopDataSP.eSSPTYPE.GEM, 1), (104, ShopDataSP.eSSPTYPE.BOX, 0), (105, ShopDataSP.eSSPTYPE.COIN, 0), (106, ShopDataSP.eSSPTYPE.BALL, 0), (1, ShopDataSP.eSSPTYPE.SPCLUB, 0)];
        // Replaces the session's slots as a whole. The place in the list becomes aSlot, so the
        // order counts: 101 lies in slot 0, and 102, the one already bought, in slot 1.
        GameUserData.main.aShopData.aShopSPData = new() { aSPs = [.. specials.Select((special, slot) => new ShopDataSP { aSlot = slot, aID = special.Id, aType = (int)special.Type, aBuyCount = special.Bought, aOfferDate = day })] };
        OfferSamples.Fill();
        // Comes last, when slots and offers are already in the session.
        node.Get<MenuShop>()!.Sample();
    }

    // GetInstance has to know the code, as its result goes to Init without a check.
    static ScreenEntry Ball(string name, int code) => new(name, "Prefab/NewPopup/N_Popup_Club_Ball_Info_none_btn", node => node.Get<GolfBagBallBuyInfoPopup>()!.Init(GolfCustomBall.GetInstance(code)!, null, false));

    static ScreenEntry CoinDeal(string name, int tour) => new(name, "Prefab/NewPopup/N_Popup_Offer_gold", node =>
    {
        OfferSamples.Fill();
        // Takes the first row that opens at exactly this tour and throws if there is none, so the
        // table needs rows for 2, 5 and 9.
        var deal = ShopSpecialGoldSpecTable.get.aSpecs.Values.First(row => row.aOpenTour == tour);
        // Made by hand from the row's id and today's date, so the popup can show any tour's deal
        // and not just the one in the session.
        node.Get<ShopSpecialOfferPopupGold>()!.Init(new() { aSpecialGoldId = deal.aSpecialGoldID, aOfferDate = TimeUtil.ServerUtcNow.Date }, null, false, null, null);
    });

    static ScreenEntry Stall(string name, eShopPos stall, int tour) => new(name, "Prefab/N_Shop_Main", node =>
    {
        // The player's tours are built anew from 1 up to the given number: 5 leaves the keys 1 to
        // 5, and 1 leaves a newcomer. Without clearing, higher tours set by another screen would
        // remain.
        GameUserData.main.aUserTourDic.Clear();
        for (var number = 1; number <= tour; number++) GameUserData.main.aUserTourDic[number] = 0;
        // Only this stall gets pass data, and it gets it before the page is filled.
        if (stall == eShopPos.SurgePass) PassScreens.Fill(124, false);
        ShowPage(node);
        var page = node.Get<MenuShop>()!;
        // Started after ShowPage, so that the page already has its content when it is brought to
        // the stall.
        page.Run(page.SampleOf(stall));
    }) { Stays = true, Time = 2 };

    // Serves four different layouts, all of which carry an OffersPopup; the number tells the popup
    // which offer to select.
    static void Offers(Node node, int select)
    {
        OfferSamples.Fill();
        node.Get<OffersPopup>()!.Init(select, null);
    }

    // The layout is only the end of the path: "offer" becomes "shop/others/offer". The offer's id
    // must be among the samples, because the result of the lookup is not checked. 1202 appears in
    // two layouts.
    static ScreenEntry Other(string name, string layout, int offer) => new(name, "shop/others/" + layout, node =>
    {
        OfferSamples.Fill();
        node.Get<ShopSpecialOfferPopup>()!.Init(GameUserData.main.aShopData.aShopSpecialOffersData!.GetSpecialOffer(offer)!, null, false, null);
    });

    static void Banners(Node node)
    {
        OfferSamples.Fill();
        PassScreens.FillQuests();
        // Gives the fourth pair below, the gold offer with id 5, an entry in the session. It is
        // set after OfferSamples.Fill, so this list is the one that stays.
        GameUserData.main.aShopData.aShopSpecialGoldOfferData = new() { aShopSpecialGoldOffers = [new() { aSpecialGoldId = 5, aOfferDate = TimeUtil.ServerUtcNow.AddHours(-3), aState = 2 }] };
        (ShopBannerData2.eOfferType Type, int Id)[] offers =
        [
            (ShopBannerData2.eOfferType.SpecialOfferEvent, 1205), (ShopBannerData2.eOfferType.SpecialOfferRound, 1202), (ShopBannerData2.eOfferType.SpecialOfferGold, 5),
            (ShopBannerData2.eOfferType.SpecialOfferGoldOffer, 5), (ShopBannerData2.eOfferType.Pass, 1), (ShopBannerData2.eOfferType.Pass, 2),
        ];
        // Banners and offers are paired by their place, and Zip stops at the shorter list: a
        // seventh banner in the layout would stay without Init, and with four banners the two
        // passes would not be shown.
        foreach (var (banner, offer) in node.AllBelow<ShopBanner2>(true).Zip(offers)) banner.Init(offer.Type, offer.Id, () => { });
    }

    // Kind and id name a deal together, so an id has to come from the table of its kind.
    static void Buy(Node node, DealKind kind, int id) => node.Get<ShopGoldGemBuyPopup>()!.Init(Deal.Of(kind, id));

    static void Low(Node node, string purse)
    {
        // The purse is part of the keys: "Gems" asks for LowOnGems_Text, LowOnGems_Title and
        // LowOnGems_Button. A new purse needs all three words.
        node.Get<UIPopupComm>()!.Init(Words.Of($"LowOn{purse}_Text"), Words.Of($"LowOn{purse}_Title"), Words.Of($"LowOn{purse}_Button"), "");
        // Both components sit on the same node; this one adds the amounts to the popup filled
        // above.
        node.Get<LowPurse>()!.Init(42, 60);
    }
}
