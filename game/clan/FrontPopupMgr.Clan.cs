/*
 * Opens the clan popups: a method typically asks Show for a prefab and hands the data over through
 * Init or Edit. Show can give nothing, so its result is tested before use. Nation, tendency and
 * join type share ShowClanChoicePopup, and EditClan leads to these or to the editors of name,
 * emblem and introduction. Choices come back through callbacks, while popups that a caller has to
 * follow are returned.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowClanProfilePopup(ClanInfoData clan, GameNetworkProtocol.ClanMail? mail, int season, int ranking, List<GameNetworkProtocol.ClanLeague>? records) =>
        Show<ClanProfilePopup>("Prefab/NewPopup/N_Popup_Clan_Profile")?.Init(clan, mail, season, ranking, records);

    /// <param name="looksOnly">Nothing can be done with it.</param>
    public static void ShowClanLeagueProfilePopup(ClanInfoData clan, int season, int ranking, List<GameNetworkProtocol.ClanLeague>? records, bool looksOnly = false)
    {
        // Passes the other method's name as the kept key, because both open the same prefab with
        // the same component.
        var popup = Show<ClanProfilePopup>("Prefab/NewPopup/N_Popup_Clan_Profile", kept: "ShowClanProfilePopup");
        if (!popup) return;
        popup.InitLeagueProfile(clan, season, ranking, records);
        // Comes after InitLeagueProfile, so that it has the last word on the buttons.
        if (looksOnly) popup.SetButtonInActive();
    }

    public static void ShowClanMemberListPopup(List<ClanUserInfoData> members, List<GameNetworkProtocol.DetailClanUserProfile> profiles, int limit) =>
        Show<ClanMemberListPopup>("Prefab/NewPopup/N_Popup_Clan_MemberList")?.Init(members, profiles, limit);

    public static void ShowClanSearchPopup(Action<ClanSearch> search) => Show<ClanSearchPopup>("Prefab/NewPopup/N_Popup_Clan_Search")?.Init(search);

    /// <param name="asks">A question follows; whoever asks it closes the choice.</param>
    public static void ShowClanChoicePopup(string title, List<int> values, int now, Func<int, string> text, Func<int, string?> icon, Action<int> chosen, bool asks = false) =>
        Show<ClanChoicePopup>("Prefab/NewPopup/N_Popup_Clan_Choice")?.Init(title, values, now, text, icon, chosen, asks);

    /// <summary>
    /// The key is the name of the method that opens the popup. Keep the two in step when renaming,
    /// or the lookup finds nothing to close.
    /// </summary>
    public static void CloseClanChoicePopup() => Kept<ClanChoicePopup>("ShowClanChoicePopup")?.OnClickClose();

    public static void ShowClanNationPopup(int now, Action<int> chosen) => ShowClanChoicePopup("Clan_Search_Nation", ClanChoices.aNations, now, ClanChoices.NationName, nation => NationSpecTable.get.GetIconName(nation), chosen);

    public static void ShowClanTendencyPopup(int now, Func<int, string> text, Action<int> chosen) =>
        ShowClanChoicePopup("Clan_Profile_Style", ClanChoices.aTendencies, now, text, ClanChoices.StyleIcon, chosen);

    public static void ShowClanJoinTypePopup(int now, Action<int> chosen) =>
        ShowClanChoicePopup("Clan_Profile_Joining", ClanChoices.aJoinTypes, now, type => new ClanJoinTypeInfo(type).GetText(), ClanChoices.JoinIcon, chosen);

    /// <summary>Opens the editor of one thing that a clan has chosen.</summary>
    /// <param name="chosen">Runs when something was confirmed, with all else as it was.</param>
    public static void EditClan(ClanSetting setting, ClanDraft draft, Action<ClanDraft> chosen)
    {
        // Name, emblem and introduction have editors that take the whole draft and the callback.
        // The other three only yield a number, so the callback is wrapped here to put that number
        // into a draft.
        switch (setting)
        {
            case ClanSetting.Name: Show<ClanCreateName>("Prefab/NewPopup/N_Popup_Clan_name", kept: "ShowClanNamePopup")?.Edit(draft, chosen); break;
            case ClanSetting.Emblem: Show<ClanCreateEmblem>("Prefab/NewPopup/N_Popup_Clan_Emblum", kept: "ShowClanEmblemPopup")?.Edit(draft, chosen); break;
            case ClanSetting.Introduce: Show<ClanCreateIntroduce>("Prefab/NewPopup/N_Popup_Clan_Info_Edit", kept: "ShowClanIntroducePopup")?.Edit(draft, chosen); break;
            // The with expression makes a copy: picking nation 7 hands on a draft with aNation 7
            // and all else equal, and the draft that was passed in stays unchanged.
            case ClanSetting.Nation: ShowClanNationPopup(draft.aNation, nation => chosen(draft with { aNation = nation })); break;
            case ClanSetting.Tendency: ShowClanTendencyPopup(draft.aTendency, style => new ClanTendencyInfo(style).GetText(), style => chosen(draft with { aTendency = style })); break;
            case ClanSetting.JoinType: ShowClanJoinTypePopup(draft.aJoinType, type => chosen(draft with { aJoinType = type })); break;
        }
    }

    public static void ShowClanCreateSuccessPopup(ClanInfoData clan, string titleKey, string descriptionKey) =>
        Show<ClanCreateSuccessPopup>("Prefab/NewPopup/N_Clan_Main_Create_Success")?.Init(clan, titleKey, descriptionKey);

    /// <summary>
    /// The caller gets whatever Show gave, also when that is nothing and Init was skipped, so it
    /// has to test the result before it follows the popup.
    /// </summary>
    [Living]
    public static BasePopup? ShowClanLeagueResultPopup(int season, List<GameNetworkProtocol.Clan> clans, List<GameNetworkProtocol.ClanLeague> leagues, long own)
    {
        var popup = Show<ClanLeagueResultPopup>("clan/league_result");
        if (popup) popup.Init(season, clans, leagues, own);
        return popup;
    }

    /// <summary>
    /// Null means either that the popup didn't come or that its Init returned false for these two
    /// divisions.
    /// </summary>
    [Living]
    public static BasePopup? ShowClanLeagueDivisionChange(int prev, int post, ClanInfoData clan)
    {
        var popup = Show<ClanLeagueDivisionChange>("clan/league_change");
        return popup && popup.Init(prev, post, clan) ? popup : null;
    }

    /// <summary>
    /// The clan is read at the moment of the call and is null while the player's profile or clan is
    /// missing, so Init receives null then.
    /// </summary>
    public static void ShowClanLeagueRewardPopup() => Show<ClanLeagueRewardPopup>("Prefab/NewPopup/N_Popup_Clan_League_info")?.Init(GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData);

    [Living]
    public static BasePopup? ShowClanGetPointPopup(ClanInfoData clan, GameNetworkProtocol.UserProfile player, int earned, long total)
    {
        var popup = Show<ClanGetPointPopup>("clan/points_gained");
        if (popup) popup.Init(clan, player, earned, total);
        return popup;
    }

    public static void ShowClanMail(ClanMailInfo mails) => Show<ClanMailPopup>("Prefab/NewPopup/N_Popup_Clan_Mail")?.Init(mails);

    /// <summary>
    /// Nothing is filled in here, unlike in ShowClanBenefitPopup, which calls Init before it
    /// returns its popup.
    /// </summary>
    public static ClanCommPopup? ShowClanCommPopup() => Show<ClanCommPopup>("Prefab/NewPopup/N_Popup_Clan_Comm");

    public static ClanBenefitPopup? ShowClanBenefitPopup()
    {
        var popup = Show<ClanBenefitPopup>("Prefab/NewPopup/N_Popup_Clan_Main_reward");
        if (popup) popup.Init();
        return popup;
    }
}
