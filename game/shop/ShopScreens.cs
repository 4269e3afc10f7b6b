namespace TeeSurge;

sealed class ShopScreens() : ScreenList("Shop",
[
    new("Till", "platform/sheet", node => node.Get<PlatformSheet>()!.SampleOfStore(false)) { Stays = true },
    new("Till for testers", "platform/sheet", node => node.Get<PlatformSheet>()!.SampleOfStore(true)) { Stays = true },
    new("Too few gems", "Prefab/NewPopup/N_Popup_SmallBase_Comm", node => Low(node, "Gems")),
    new("Too few coins", "Prefab/NewPopup/N_Popup_SmallBase_Comm", node => Low(node, "Coins")),
])
{
    static void Low(Node node, string purse)
    {
        var box = node.Get<UIPopupComm>()!;
        box.Sample();
        box.Setup(Words.Of($"LowOn{purse}_Title"), Words.Of($"LowOn{purse}_Text"), Words.Of($"LowOn{purse}_Button"), false);
    }
}
