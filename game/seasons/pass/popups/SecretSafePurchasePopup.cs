/*
 * Offers the gem package and settles its purchase. Init opens the popup only if the deal exists,
 * and UpdateInfo shows it locked or open by whether the season pass is held. From the locked state
 * OnClickPass leads to the pass popup; from the open one OnClickPurchase has the receipt sent to
 * the server and applies the reply.
 */
namespace TeeSurge;

/// <summary>A heap of gems, sold once a season to who holds the season pass.</summary>
public sealed class SecretSafePurchasePopup : BasePopup
{
    const int cSafe = 1;

    public Node vLocked = null!, vOpen = null!;
    public Text vAmount = null!, vPrice = null!, vLockText = null!;
    public Countdown vRemainTime = null!;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;
    static Deal? Safe => Deal.Of(DealKind.Package, cSafe);

    public void Init()
    {
        if (Safe == null) return;
        UpdateInfo();
        ActivePopup();
    }

    void UpdateInfo()
    {
        if (Safe is not { } safe) return;
        var isHeld = Pass.IsActiveSurgePass();
        (vLocked.Active, vLockText.Node.Active, vOpen.Active) = (!isHeld, !isHeld, isHeld);
        vAmount.Value = Words.Of(safe.Gives.Sum(gift => gift.aCount));
        vPrice.Value = safe.aPriceText;
        vLockText.Value = Words.Of(Pass.IsDoublePassVisible() ? "Offer_SurgePackage_Limit_Desc_04" : "Offer_SurgePackage_Limit_Desc_01");
        vRemainTime.Begin(Pass.GetPassEndTime().AddMinutes(-GameUserData.main.aTimeZoneOffset), OnClickClose);
    }

    public void OnClickPass() => Pass.CheckSeasonOver(true, isOver =>
    {
        if (!isOver)
        {
            // UpdateInfo goes along as the callback, so a pass bought there unlocks this popup
            // while it is still open.
            FrontPopupMgr.ShowPassPurchasePopup(false)?.Init(3, UpdateInfo);
            return;
        }
        OnClickClose();
        GolfPass.RefreshGolfPass();
        FETopInfo.ForceClickPrev();
    });

    /// <summary>Bought or not, the popup closes.</summary>
    public void OnClickPurchase()
    {
        if (Pass.GetSeasonId() <= 1 || !Pass.IsActiveSurgePass() || Safe is not { } safe || HttpClient.main is not { } server) return;
        // Taken before the store is asked, so the receipt is sent for the season in which the
        // purchase began.
        var season = Pass.GetSeasonId();
        Store.Buy(safe, cSafe.ToString(), receipt => server.RequestBuySurgePass2(season, receipt), (result, reply) =>
        {
            // NotSent leaves the popup open; the other results close it, and only Done goes on to
            // the gems.
            if (result == PayResult.NotSent) return;
            if (this && aActiveStatus) OnClickClose();
            if (result != PayResult.Done) return;
            if (reply == null)
            {
                // Paid, but with no reply to apply, so the state is requested anew before the pass
                // is refreshed.
                Pass.RequestRefresh(_ => GolfPass.RefreshGolfPass());
                return;
            }
            Pass.UpdateData(reply);
            if (reply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
            foreach (var gift in safe.Gives) Rewards.Fly(gift.aRewardType, gift.aCount);
            GolfPass.RefreshGolfPass();
        });
    }

    public void Sample()
    {
        PassScreens.Fill(124, true);
        Init();
    }
}
