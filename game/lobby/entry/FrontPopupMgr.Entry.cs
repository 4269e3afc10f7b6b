/*
 * Opens popups with a long drive result, a news event or free gold by prefab path, and returns
 * them so that the caller can follow them. Init runs only if Show gave a popup; otherwise the
 * caller gets that empty result and has to check it.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    [Living]
    public static LongDriverRankResultPopup? ShowLongDriverRankResultPopup(LongDriverRewardRankSpec pRewards, LongDriverAssetSpec pAsset, List<LDRankerProfile> pRankers, long pUserGSN)
    {
        var popup = Show<LongDriverRankResultPopup>("Prefab/NewPopup/N_Popup_LongDriver_Ranking");
        if (popup) popup.Init(pRewards, pAsset, pRankers, pUserGSN);
        return popup;
    }

    [Living]
    public static SocialNewsEventPopup? ShowNewsEventPopup(int pId, Action pFinish)
    {
        var popup = Show<SocialNewsEventPopup>("Prefab/NewPopup/N_Popup_NewsEvent");
        if (popup) popup.Init(pId, pFinish);
        return popup;
    }

    [Living]
    public static FreeGoldPopup? Show_FreeGold_Popup(Action pCallback)
    {
        var popup = Show<FreeGoldPopup>("popup/FreeGoldPopup");
        if (popup) popup.Init(pCallback);
        return popup;
    }
}
