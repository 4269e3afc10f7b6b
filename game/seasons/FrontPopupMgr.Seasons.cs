/*
 * Opens the popups for passes, rankings and the welcome event. Each method names a layout, passes
 * it to Show and goes on only if a popup came back, so a failed Show ends the call quietly.
 * Methods that return their popup let the caller start it or wait for it, as GolfRanking does
 * through Closed. The purchase popups for the pass and the secret safe ask NewGolfPassMgr first
 * and can return null without opening their layout.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowSurgePassUnlockPopup(int pTierNum, int pGemCost, Action<bool> pCallback) => Show<SurgePassUnlockPopup>("Prefab/NewPopup/N_Popup_PassSurge_notice")?.Init(pTierNum, pGemCost, pCallback);

    /// <summary>The purchase popup that fits what the golfer holds; the caller calls its Init. None while a purchase of the same pass is under way.</summary>
    [Living]
    public static PassPurchasePopup? ShowPassPurchasePopup(bool pIsSurgePassB)
    {
        var pass = NewGolfPassMgr.instance;
        // This comes before the season check, so the message can appear even where no offer would
        // have followed.
        if (pass.GetPurchasePass(pIsSurgePassB) is 3 or 5 or 7 or 9)
        {
            UIPopupComm.MessageBox("", "Pass_ReBuy_Msg01");
            return null;
        }
        var isOld = pass.aSeasonType == SeasonType.Old;
        // As && binds tighter than ||, these are two refusals: a season that is neither Old nor
        // New, and the B pass in an Old season or without the new pass type. Past this line, B
        // implies a New season.
        if (!isOld && pass.aSeasonType != SeasonType.New || pIsSurgePassB && (isOld || !pass.IsNewPassType)) return null;
        var (isHeld, isHeldTwice) = pIsSurgePassB ? (pass.IsActiveSurgePassB(), pass.IsActiveSurgePassBDouble()) : (pass.IsActiveSurgePass(), pass.IsActiveSurgePassDouble());
        // Hidden doubles are tested first, so even a pass held twice then gets the single layout.
        // With doubles visible, held once gives the single layout, held twice
        // N_Popup_Doublepass_surge, and not held N_Popup_DoublePass.
        var kind = !pass.IsDoublePassVisible() || isHeld && !isHeldTwice ? "N_Popup_pass_surge" : isHeldTwice ? "N_Popup_Doublepass_surge" : "N_Popup_DoublePass";
        // An Old season overrides the kind. A B pass not yet held, with doubles visible, ends as
        // N_Popup_DoublePass_2.
        var layout = isOld ? "N_Popup_pass" : pIsSurgePassB ? kind + "_2" : kind;
        var popup = Show<PassPurchasePopup>("Prefab/NewPopup/" + layout, kept: layout);
        if (popup) popup.SetSurgePassB(pIsSurgePassB);
        return popup;
    }

    /// <summary>None in a golfer's first season.</summary>
    [Living]
    public static SecretSafePurchasePopup? ShowSecretSafePurchasePopup() => NewGolfPassMgr.instance.GetSeasonId() < 2 ? null : Show<SecretSafePurchasePopup>("Prefab/NewPopup/N_Popup_Secret_Were");

    public static void ShowPassPointPopup() => Show<PassPointPopup>("Prefab/NewPopup/N_Popup_pass_getpoint")?.Init();

    public static void ShowPassRewardGemPopup(int pValue, Action? pAction)
    {
        if (Show<PassRewardGemPopup>("Prefab/NewPopup/N_Popup_pass_gem_info") is not { } popup) return;
        popup.Init(pValue);
        popup.SetAction(pAction);
    }

    public static void ShowSurgePassBenefitPopup(int pPassID) => Show<SurgePassBenefitPopup>("Prefab/NewPopup/N_Popup_DoublePass_Benefit")?.Init(pPassID);
    public static void ShowSurgePass2BenefitPopup(int pPassID) => Show<SurgePassBenefitPopup>("Prefab/NewPopup/N_Popup_DoublePass_Benefit_2")?.Init(pPassID);

    public static void ShowRankingInfo(string? pLeagueIdStr, int pMaxDivision) => Show<RankingInfoPopup>("Prefab/NewPopup/N_Popup_Ranking_info")?.Init(pLeagueIdStr, pMaxDivision);
    public static void ShowRanking() => Show<RankingPopup>("Prefab/NewPopup/N_Popup_Ranking")?.Init();

    [Living]
    public static UIPopupWelcomeEvent? ShowWelcomeEventPopup(Action? pClosed)
    {
        var popup = Show<UIPopupWelcomeEvent>("seasons/welcome");
        if (popup) popup.Init(pClosed);
        return popup;
    }

    [Living]
    public static TrophyQuestPopup? ShowTrophyRoad(Node pParent) => Show<TrophyQuestPopup>("seasons/road", pParent);

    /// <summary>
    /// GolfRanking.ShowRankUp waits for this popup to close before it saves the latest rank; a null
    /// ends that wait at once.
    /// </summary>
    [Living]
    public static RankingUpPopup? ShowRankingRankUp(string pLeagueId, List<RankerProfile> pRankers, int pPrevRank, int pPostRank)
    {
        var popup = Show<RankingUpPopup>("Prefab/NewPopup/N_Popup_Ranking_Up");
        if (popup) popup.InitRankUp(pLeagueId, pRankers, pPrevRank, pPostRank);
        return popup;
    }

    [Living]
    public static RankingResultPopup? ShowRankingSeasonResult(string pLeagueId, List<RankerProfile> pRankers)
    {
        var popup = Show<RankingResultPopup>("Prefab/NewPopup/N_Popup_Ranking_Result");
        if (popup) popup.InitResult(pLeagueId, pRankers);
        return popup;
    }

    [Living]
    public static RankingResultDivision? ShowRankingResultDivision(int pPrevDivision, int pPostDivision, int pMaxDivision, int pDivisionGem, int pGemType, long pGemsInBag)
    {
        var popup = Show<RankingResultDivision>("Prefab/N_Ranking_League_Change");
        if (popup) popup.Init(pPrevDivision, pPostDivision, pMaxDivision, pDivisionGem, pGemType, pGemsInBag);
        return popup;
    }
}
