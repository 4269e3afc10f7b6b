namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static ClanCommPopup? ShowClanCommPopup() => Show<ClanCommPopup>("Prefab/NewPopup/N_Popup_Clan_Comm");

    public static ClanBenefitPopup? ShowClanBenefitPopup()
    {
        var popup = Show<ClanBenefitPopup>("Prefab/NewPopup/N_Popup_Clan_Main_reward");
        if (popup) popup.Init();
        return popup;
    }
}
