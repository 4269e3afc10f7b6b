/*
 * Opens and closes the popups of the clan battle. Each Show method names a layout and its class,
 * then passes its arguments to the popup's Init; when Show yields no popup, Init is skipped. The
 * season methods also hand the popup back to the caller, and the Close methods reach a popup
 * through Kept.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public partial class FrontPopupMgr
{
    /// <summary>
    /// The player's own round comes first: the popup draws the first as "mine" and takes title,
    /// crown and reward from it.
    /// </summary>
    public static void ShowClanRoundResult(ClanBattleRound mine, ClanBattleRound other, Clan? clan) => Show<ClanMatchRoundResultPopup>("Prefab/NewPopup/N_Popup_Clan_Round_Result")?.Init(mine, other, clan);
    /// <summary>
    /// This card hides itself after its vDuration, so no Close method goes with it here.
    /// </summary>
    public static void ShowClanVersus(Clan? other, int season, int round) => Show<ClanMatchRoundMatch>("Prefab/NewPopup/N_Popup_Clan_Versus")?.Init(other, season, round);
    public static void ShowClanScoreOpen(int round, int hole, Action<ERRCODE> done) => Show<ClanMatchScoreConfirmPopup>("Prefab/NewPopup/N_Popup_Clan_Score_Open")?.Init(round, hole, done);
    public static void ShowClanHoleRanking(int season, int round, int hole) => Show<ClanMatchHighScorePopup>("Prefab/NewPopup/N_Popup_Clan_Hole_Ranking")?.Init(season, round, hole);
    public static void ShowClanMatchRules() => Show<ClanMatchRoundTutorial>("Prefab/NewPopup/N_Popup_Clan_Battle_Rules")?.Init();
    public static void ShowClanMatchHoleRules() => Show<ClanMatchHoleTutorial>("Prefab/NewPopup/N_Popup_Clan_Hole_Rules")?.Init();

    public static void ShowClanBattleRewards() => Show<ClanBattleRewardPopup>("Prefab/NewPopup/N_Popup_Clan_Battle_Rewards")?.Init();
    public static void ShowClanBattleRanking() => Show<ClanBattleRankingPopup>("Prefab/NewPopup/N_Popup_Clan_Battle_Ranking")?.Init();

    public static BasePopup? ShowClanBattleSeason(ClanBattleSeasonResult end, ClanInfoData clan)
    {
        var popup = Show<ClanBattleSeasonResultScorePopup>("Prefab/NewPopup/N_Popup_Clan_Battle_Season");
        if (popup) popup.Init(end, clan);
        return popup;
    }

    /// <summary>
    /// Same layout and class as ShowClanBattleRanking, but Init gets the season's result. The
    /// return value is null when no popup came up, so callers have to check it.
    /// </summary>
    public static BasePopup? ShowClanBattleSeasonRanking(ClanBattleSeasonResult end)
    {
        var popup = Show<ClanBattleRankingPopup>("Prefab/NewPopup/N_Popup_Clan_Battle_Ranking");
        if (popup) popup.Init(end);
        return popup;
    }

    /// <summary>A round has ended under them.</summary>
    public static void CloseClanRound() => Kept<ClanMatchRoundResultPopup>("ShowClanRoundResult")?.OnClickClose();
    /// <summary>
    /// The text spells the name of the Show method above. It is a plain string, so renaming that
    /// method does not change it along.
    /// </summary>
    public static void CloseClanScoreOpen() => Kept<ClanMatchScoreConfirmPopup>("ShowClanScoreOpen")?.OnClickClose();
}
