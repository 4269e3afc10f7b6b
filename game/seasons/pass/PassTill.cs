namespace TeeSurge;

/// <summary>Buys a pass for money. It outlives the popup; what was paid and didn't arrive comes with the next visit to the lobby, and until then the pass isn't sold again.</summary>
static class PassTill
{
    const int cPassA = 3, cPassADouble = 5, cPassB = 7, cPassBDouble = 9;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <param name="pBought">The pass is there.</param>
    /// <param name="pFailed">The player has been told why.</param>
    public static void Buy(int pPassID, Action pBought, Action pFailed)
    {
        if (HttpClient.main is not { } server || Deal.Of(DealKind.Pass, pPassID) is not { } deal) return;
        var (season, isDouble) = (Pass.GetSeasonId(), pPassID is cPassADouble or cPassBDouble ? 1 : 0);
        if (pPassID < cPassA) Buy(deal, receipt => server.RequestBuyQuestPass(pPassID, receipt), pBought, pFailed);
        else if (pPassID >= cPassB) Buy(deal, receipt => server.RequestBuySurgePassB(season, isDouble, receipt), pBought, pFailed);
        else Buy(deal, receipt => server.RequestBuySurgePass(season, isDouble, receipt), pBought, pFailed);
    }

    static void Buy<T>(Deal pDeal, Func<PurchaseResultInfo, T> pRequest, Action pBought, Action pFailed) where T : HttpPacket =>
        Store.Buy(pDeal, pDeal.Id.ToString(), receipt =>
        {
            Pass.SavePurchasePass(pDeal.Id, pDeal.Id);
            return pRequest(receipt);
        }, (result, reply) =>
        {
            if (result != PayResult.Done)
            {
                if (result == PayResult.Working) Pass.SavePurchasePass(pDeal.Id, pDeal.Id);
                if (result != PayResult.NotSent) pFailed();
                return;
            }
            Pass.SavePurchasePass(pDeal.Id, -1);
            (Pass.vHasPassPurchaseAnim, Pass.vPassPurchaseID) = (true, pDeal.Id);
            if (reply != null)
            {
                if (reply is HttpPacketPassNumbers tiers) Pass.UpdateData(tiers);
                pBought();
            }
            else Pass.RequestRefresh(_ => pBought());
        }, Pass.GetSaleEnd().AddMinutes(-GameUserData.main.aTimeZoneOffset));
}
