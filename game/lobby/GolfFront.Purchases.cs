using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    /// <summary>1 from when open purchases were found until the lobby's news tell of their goods.</summary>
    int mConsumed;

    /// <summary>Delivers what was paid in the store before the game closed.</summary>
    IEnumerator CheckUnfinishedPurchase()
    {
        mConsumed = 0;
        var (store, count) = (PurchaseManager.instance, 0);
        yield return store.WaitForUnfinishedPurchase(open => count = open);
        if (count == 0 || GameNetworkManager.sMain is not { } network || !network) yield break;
        mConsumed = 1;
        // News that were fetched early know nothing of the goods.
        var client = network.vHttpClient;
        while (client.GetStatusRecvLobbyInfo() == (int)HttpClient.EASYNC_STATUS.E_AWAIT) yield return null;
        client.SetStatusRecvLobbyInfo((int)HttpClient.EASYNC_STATUS.ENONE);
        yield return store.ConsumeUnfinishedPurchase();
        client.RequestLobbyInfo(1, GameUserData.main.aChampsData.CheckPrevData() ? 1 : 0, LocalizingTable.get.aLanguage, mConsumed, (_, _) => mConsumed = 0);
        client.RequestUserInfo(GameUserData.main.aLoginId, _ =>
        {
            if (vTopInfo) vTopInfo.UpdateUserInfo();
        });
    }
}
