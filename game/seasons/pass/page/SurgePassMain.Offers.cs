/*
 * Handles what the page advertises: both passes, the secret safe, the points promotion and the
 * tooltip on the gauge. ShowHeads calls ShowOffers at each redraw, while Enter calls ShowTooltip
 * once the opening film is over. Init and Deinit switch the promotion listener on and off through
 * Listen. A tap on a gift that can't be taken yet ends in ShowGift, which may lead on to an offer.
 * After a purchase OpenLocks plays the film and then redraws the page.
 */
using System.Collections;

namespace TeeSurge;

public sealed partial class SurgePassMain : IPlayPromotionEventListener
{
    const float cPurchaseEffectDelay = 0.4f, cPurchaseEffectEnd = 0.7f;
    const int cTooltipDays = 3;
    /// <summary>
    /// Names both the stored number of days and the mark for today.
    /// </summary>
    const string cTooltipCount = "SurgePass_TooltipCount";

    /// <summary>In the heads of both passes: name, and the price of one that isn't held.</summary>
    public Text[] vPassBtnText = [], vPassPrice = [];
    public Node vSecretSafe = null!, vGaugeTooltip = null!, vPromotionObj = null!;
    public Text vGaugeTooltipText = null!, vPromnotionTierPoint = null!;
    public Countdown vPromotionTime = null!;

    /// <summary>
    /// Listen removes the page by this name, so it must stay the same while the page is registered.
    /// </summary>
    public string aListenerName => "SurgePassMain";
    public IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.PASS_POINT];

    void ShowOffers()
    {
        string[] names = [Pass.IsActiveSurgePassDouble() ? "SurgePass1_duble_Bnt_Title" : "SurgePass1_Bnt_Title", Pass.IsActiveSurgePassBDouble() ? "SurgePass2_duble_Bnt_Title" : "SurgePass2_Bnt_Title"];
        for (var i = 0; i < names.Length; i++)
        {
            // Each pass has two labels, the second set after the first: 0 and 2 for pass A, 1 and
            // 3 for pass B. The array therefore needs four entries.
            foreach (var name in (Text[])[vPassBtnText[i], vPassBtnText[i + names.Length]]) name.Value = Words.Of(names[i]);
            vPassPrice[i].Value = PassSpecTable.get.GetSpec(i == 0 ? 3 : 7)?.GetPrice() ?? "";
        }
        vSecretSafe.Active = Pass.GetSeasonId() > 1 && !Pass.IsActiveSecretSafe();
        var isHeadStart = Pass.aSurgePassAchieve.aUserType == 0 && Pass.GetActiveTierIndex() <= Pass.GetTierBuff();
        // The text is set at each redraw even while the tooltip is hidden, so OnClickGauge only
        // has to switch it on.
        vGaugeTooltipText.Value = isHeadStart ? Words.Of("SurgePass_Tier_Buff_Tooltip", Pass.GetTierBuff(), GameUserData.main.aPassTierBuffPoint) : Words.Of("SurgePass_Pass_Text_Balloon_GolfbageOpen");
    }

    /// <summary>Tells on the first days how points are won; as long as there are more of them, always.</summary>
    void ShowTooltip()
    {
        var isHeadStart = Pass.aSurgePassAchieve.aUserType == 0 && Pass.GetActiveTierIndex() <= Pass.GetTierBuff();
        var days = GolfPlayerPref.aAccount?.GetInt(cTooltipCount) ?? 0;
        // Outside the head start it shows once a day on three days: a stored 2 still shows it and
        // becomes 3, after which only a tap brings it up.
        vGaugeTooltip.Active = isHeadStart || days < cTooltipDays && !SeenToday.Is(cTooltipCount);
        // Showings during the head start aren't counted, so the three days are still left
        // afterwards.
        if (isHeadStart || !vGaugeTooltip.Active) return;
        SeenToday.Mark(cTooltipCount);
        GolfPlayerPref.aAccount?.Set(cTooltipCount, days + 1);
    }

    public void OnClickGauge() => vGaugeTooltip.Active = true;

    public void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        vPromotionObj.Active = !pIsExpired;
        if (pIsExpired) return;
        vPromnotionTierPoint.Value = Words.Of("SurgePass_Promotion", pPlayPromotionEvent.value);
        vPromotionTime.Begin(pPlayPromotionEvent.end_date);
    }

    /// <summary>
    /// Hides the promotion first in both directions; it appears only when an event that hasn't
    /// expired comes in.
    /// </summary>
    void Listen(bool pOn)
    {
        vPromotionObj.Active = false;
        if (GameManager.main is not { aGamePlayPromotionEvent: { } watcher } || !watcher) return;
        if (pOn) watcher.AddListener(this);
        else watcher.ClearListener(aListenerName);
    }

    public void OnClickPurchaseSurgePassA() => Offer(false);
    public void OnClickPurchaseSurgePassB() => Offer(true);
    static void Offer(bool pIsB) => GolfPass.WhileSeasonRuns(() => FrontPopupMgr.ShowPassPurchasePopup(pIsB)?.Init(pIsB ? 7 : 3, null));

    public void OnClickSecretSafe() => GolfPass.WhileSeasonRuns(() => FrontPopupMgr.ShowSecretSafePurchasePopup()?.Init());

    /// <summary>What a gift is that can't be taken yet. Behind a lock the pass is offered afterwards, once a day.</summary>
    void ShowGift(int pTier, int pSlot)
    {
        if (Pass.HasAcquired(pTier, pSlot) || Pass.GetGoods(pTier) is not { } tier) return;
        var isLocked = pSlot == 1 && !Pass.IsActiveSurgePass() || pSlot == 2 && !Pass.IsActiveSurgePassB();
        // Slot 0 belongs to no pass and is never locked, so no offer follows it.
        var (gift, then) = (PassGift.Of(tier, pSlot), isLocked ? () => OfferToday(pSlot == 2) : (Action?)null);
        if (gift.Bag is { } bag) FrontPopupMgr.ShowBoxInfo(bag.aID, bag.GetBoxName(), then);
        else if (gift.Type == REWARD_TYPE.GEM) FrontPopupMgr.ShowPassRewardGemPopup(gift.Amount, then);
        else if (gift.Type == REWARD_TYPE.GOLFBALL) FrontPopupMgr.ShowShopBallInfoPopup(gift.Code, then);
    }

    static void OfferToday(bool pIsB)
    {
        var key = pIsB ? "SurgePassB_LastPurchasePopupTime" : "SurgePass_LastPurchasePopupTime";
        // This runs after the info popup, when the pass page may no longer be showing. The day is
        // marked only if the offer is really made.
        if (SeenToday.Is(key) || !IsThere) return;
        SeenToday.Mark(key);
        Offer(pIsB);
    }

    static bool IsThere => GolfPass.IsPassShowing;

    /// <summary>A pass was just bought: the locks of its line spring open from top to bottom.</summary>
    public void PassPurchaseEffect(int pIndex) => Run(OpenLocks(pIndex));

    /// <summary>
    /// Called with 0 for pass A and 1 for pass B; the list counts the free line as 0, hence the 1
    /// added below.
    /// </summary>
    IEnumerator OpenLocks(int pIndex)
    {
        // Cleared before the first wait, so that Enter doesn't play the same purchase again.
        Pass.vHasPassPurchaseAnim = false;
        using (GameLock.Hold("__playPassPurchaseEffect", this))
        {
            yield return Wait.Seconds(cPurchaseEffectDelay);
            // Only the heads change now. A full redraw would end the effect early, because
            // SurgePassItem.Init hides the lock of a held pass and the opening one at once;
            // UpdateInfo therefore comes last.
            ShowHeads();
            Sounds.Play("Fe_surge_pass_unlock_01");
            yield return vRewardList.PlayPurchaseEffect(pIndex + 1);
            Sounds.Play("Fe_surge_pass_unlock_04");
            yield return Wait.Seconds(cPurchaseEffectEnd);
        }
        UpdateInfo();
    }
}
