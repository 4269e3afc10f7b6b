namespace TeeSurge;

sealed class ShopScreens() : ScreenList("Shop",
[
    new("Till", "platform/sheet", node => node.Get<PlatformSheet>()!.SampleOfStore(false)) { Stays = true },
    new("Till for testers", "platform/sheet", node => node.Get<PlatformSheet>()!.SampleOfStore(true)) { Stays = true },
    new("Page", "Prefab/N_Shop_Main", ShowPage) { Stays = true },
    new("Buy coins", "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy", node => Buy(node, DealKind.Coins, 3)),
    new("Buy gems", "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy", node => Buy(node, DealKind.Gems, 3)),
    new("Buy a bag", "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy", node => Buy(node, DealKind.Bag, 102)),
    new("Shot guides", "Prefab/NewPopup/N_Popup_Shop_Shot_Buy"),
    new("Too few gems", "shop/low", node => Low(node, "Gems")),
    new("Too few coins", "shop/low_coins", node => Low(node, "Coins")),
])
{
    /// <summary>The day's slots in all their states.</summary>
    static void ShowPage(Node node)
    {
        var day = TimeUtil.ServerUtcNow.Date;
        (int Id, ShopDataSP.eSSPTYPE Type, int Bought)[] specials = [(101, ShopDataSP.eSSPTYPE.BOX, 0), (102, ShopDataSP.eSSPTYPE.GEM, 1), (104, ShopDataSP.eSSPTYPE.BOX, 0), (105, ShopDataSP.eSSPTYPE.COIN, 0), (106, ShopDataSP.eSSPTYPE.BALL, 0), (1, ShopDataSP.eSSPTYPE.SPCLUB, 0)];
        GameUserData.main.aShopData.aShopSPData = new() { aSPs = [.. specials.Select((special, slot) => new ShopDataSP { aSlot = slot, aID = special.Id, aType = (int)special.Type, aBuyCount = special.Bought, aOfferDate = day })] };
        node.Get<MenuShop>()!.Sample();
    }

    static void Buy(Node node, DealKind kind, int id) => node.Get<ShopGoldGemBuyPopup>()!.Init(Deal.Of(kind, id));

    static void Low(Node node, string purse)
    {
        node.Get<UIPopupComm>()!.Init(Words.Of($"LowOn{purse}_Text"), Words.Of($"LowOn{purse}_Title"), Words.Of($"LowOn{purse}_Button"), "");
        node.Get<LowPurse>()!.Init(42, 60);
    }
}
