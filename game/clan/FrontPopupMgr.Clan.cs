namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowClanProfilePopup(ClanInfoData clan, GameNetworkProtocol.ClanMail? mail, int season, int ranking, List<GameNetworkProtocol.ClanLeague>? records) =>
        Show<ClanProfilePopup>("Prefab/NewPopup/N_Popup_Clan_Profile")?.Init(clan, mail, season, ranking, records);

    public static void ShowClanMemberListPopup(List<ClanUserInfoData> members, List<GameNetworkProtocol.DetailClanUserProfile> profiles, int limit) =>
        Show<ClanMemberListPopup>("Prefab/NewPopup/N_Popup_Clan_MemberList")?.Init(members, profiles, limit);

    public static void ShowClanSearchPopup(Action<ClanSearch> search) => Show<ClanSearchPopup>("Prefab/NewPopup/N_Popup_Clan_Search")?.Init(search);

    public static void ShowClanChoicePopup(string title, List<int> values, int now, Func<int, string> text, Func<int, string?> icon, Action<int> chosen) =>
        Show<ClanChoicePopup>("Prefab/NewPopup/N_Popup_Clan_Choice")?.Init(title, values, now, text, icon, chosen);

    public static ClanCommPopup? ShowClanCommPopup() => Show<ClanCommPopup>("Prefab/NewPopup/N_Popup_Clan_Comm");

    public static ClanBenefitPopup? ShowClanBenefitPopup()
    {
        var popup = Show<ClanBenefitPopup>("Prefab/NewPopup/N_Popup_Clan_Main_reward");
        if (popup) popup.Init();
        return popup;
    }
}
