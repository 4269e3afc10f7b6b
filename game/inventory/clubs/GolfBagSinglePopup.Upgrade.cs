/*
 * Takes an upgrade from the tap to the show of the raised club. RequestUpgradeClub checks cards,
 * price and the pause, and may ask the player first; requestUpgradeClub then pays through Pay,
 * which sends the request and answers in Done. mBlockUpgrade keeps a second request from starting
 * while one is under way.
 */
namespace TeeSurge;

public partial class GolfBagSinglePopup
{
    const float cRest = 0.3f;

    /// <summary>From the request to shortly after its answer, whatever that is.</summary>
    bool mBlockUpgrade;
    /// <summary>
    /// So far back that the very first upgrade never falls into the pause.
    /// </summary>
    float mUpgraded = float.MinValue;

    /// <param name="pCoinOrGem">0 pays with coins, 1 with gems.</param>
    public void OnClickMyUpgrade(int pCoinOrGem) => RequestUpgradeClub(mMyClub, pCoinOrGem);

    protected void RequestUpgradeClub(GolfCustomClub? pTargetClub, int pCoinOrGem)
    {
        if (mBlockUpgrade || Clock.Now - mUpgraded < cRest) return;
        if (pTargetClub == null)
        {
            Logger.LogError("pTargetClub is NULL!");
            return;
        }
        // The popup may still hold a club object that has since been replaced, with old card
        // counts and levels.
        pTargetClub = Current(pTargetClub);
        if (pTargetClub.aNextSpec is not { } next)
        {
            Logger.LogError("lNextClubSpec is NULL!");
            return;
        }
        if (pCoinOrGem != 0)
        {
            var gems = CoinExchangeSpecTable.get.GetExchangeGem(User.aMaxTour, next.aCoinCost);
            if (gems < 1) return;
            if (User.CanPay(gems, GameUserData.PAY_TYPE.GEM) && !pTargetClub.aIsEnoughCard) Logger.LogError($"Can't Upgrade! : aCardCost : {next.aCardCost}, aCardCount : {pTargetClub.aCardCount}");
            else requestUpgradeClub(pTargetClub, pCoinOrGem, gems);
            return;
        }
        // Too few coins skip the checks and go on to Pay, which gets LeaveForShop as its last
        // argument.
        if (User.CanPay(next.aCoinCost, GameUserData.PAY_TYPE.COIN))
        {
            if (!pTargetClub.aCanUpgrade)
            {
                Logger.LogError($"Can't Upgrade! : TotalCoin : {User.aTotalCoins}, Cost : {next.aCoinCost}, aCardCost : {next.aCardCost}, aCardCount : {pTargetClub.aCardCount}");
                return;
            }
            if (GolfTourSpecTable.get.GetSpec(User.aMaxTour) is not { } tour) return;
            // Asks first if the rest wouldn't cover the entry fee of the highest tour: 1000 coins,
            // a cost of 900 and a fee of 200 give 1000 < 1100.
            if (User.aTotalCoins < next.aCoinCost + tour.aEntryFee)
            {
                UIPopupComm.MessageBox(Words.Of("GolfBags_Popup_CoinUpgrade", User.aMaxTour), pTitle: Words.Of("Common_Notice"), pOKCallback: _ =>
                {
                    requestUpgradeClub(pTargetClub, pCoinOrGem, next.aCoinCost);
                    OnClickClose();
                });
                return;
            }
        }
        requestUpgradeClub(pTargetClub, pCoinOrGem, next.aCoinCost);
    }

    void requestUpgradeClub(GolfCustomClub pTargetClub, int pCoinOrGem, long pPrice)
    {
        // Checked again, as the message box may be confirmed much later.
        if (mBlockUpgrade || HttpClient.main is not { } server) return;
        mBlockUpgrade = true;
        HttpPacketUpgradeGolfClub Send() => server.RequestUpgradeGolfClub(pTargetClub.aClubCode, pCoinOrGem);
        void Done(PayResult pResult, HttpPacketUpgradeGolfClub? pReply)
        {
            // Freed on failure too, so that the player can try again; only a success starts the
            // pause.
            mBlockUpgrade = false;
            if (pResult != PayResult.Done) return;
            mUpgraded = Clock.Now;
            FrontPopupMgr.Show_GolfBagClubUpgrade(Current(pTargetClub), () =>
            {
                if (this) Refresh();
            });
            mUpdateCallback?.Invoke(false);
        }
        if (pCoinOrGem == 0) Pay.Coins(pPrice, Send, Done, LeaveForShop);
        else Pay.Gems(pPrice, Send, Done, LeaveForShop);
    }

    void LeaveForShop()
    {
        mUpdateCallback?.Invoke(true);
        OnClickClose();
    }
}
