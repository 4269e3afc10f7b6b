/*
 * Keeps the one choice of a club that is still open, and sends the player's pick to the server.
 * SetItemSelectData stores what is open, HasLoginSelectItem tells whether it can still be
 * answered, and SelectItem clears it once the server agrees. AddItemSelect puts the choice into a
 * reward list as a row of its own.
 */
namespace TeeSurge;

/// <summary>A bag from which the player picks one club. A choice that was still open comes back at login.</summary>
public partial class ItemSelect : Singleton<ItemSelect>
{
    const string cLock = "ItemSelect_RequestItemSelect";

    public int aBagId { get; private set; }
    public int aPassPoint { get; private set; }
    public List<RewardData> aItemList { get; private set; } = [];

    public void SetItemSelectData(ItemSelectData pData) => (aBagId, aPassPoint, aItemList) = (pData.aBagId, pData.aPassPoint, pData.aItemList);

    public bool HasLoginSelectItem() => CanSelectItem(aBagId);
    public static bool CanSelectItem(int pBagId) => GolfBagItemSelectSpecTable.GetChoice(pBagId) != null;

    /// <summary>The choice is the last thing in its bag.</summary>
    public static void AddItemSelect(List<RewardData>? pList, FinalAfterReward? pFinal)
    {
        // The row carries the bag's id as its code, not a club's. Without a list, totals or a
        // choice for that bag, nothing is added.
        if (pList != null && pFinal != null && CanSelectItem(pFinal.aBagID)) pList.Add(new(REWARD_TYPE.ITEM_SELECT, pFinal.aBagID, 0));
    }

    public void SelectItem(int pBagId, int pSelectIndex, bool pNeedLock, Action<ERRCODE, HttpPacketSelectItem> pCallback)
    {
        var bag = GolfBoxSpecTable.get.GetSpec(pBagId);
        // The first fault found is the one logged, so the later checks can rely on the earlier
        // ones. The index counts from 0 and must be below cMaxItemCount.
        var fault = pBagId == 0 ? "bagId = 0"
            : bag is null or { aItemSelectID: 0 } ? "bagSpec == null || bagSpec.aItemSelectID == 0"
            : GolfBagItemSelectSpecTable.GetChoice(pBagId) == null ? "selectSpec == null"
            : pSelectIndex is < 0 or >= GolfBagItemSelectSpec.cMaxItemCount ? "invalid pSelectIndex = " + pSelectIndex : null;
        if (fault != null)
        {
            Logger.LogError("SelectItem: " + fault);
            // pCallback is not called on this path, nor when the server or the lock cannot be had.
            return;
        }
        // The lock is tried last, so it is not taken when there is no server to release it through
        // a reply.
        if (HttpClient.main is not { } server || pNeedLock && !GameLock.GetInstance().GetLock(cLock)) return;
        // Only the index is sent; the bag's id serves the checks above.
        server.RequestItemSelect(pSelectIndex, (code, packet) =>
        {
            // Released before pCallback, so that the callback may take the lock itself. After an
            // error the stored choice stays as it was.
            if (pNeedLock) GameLock.GetInstance().ReleaseLock(cLock);
            if (code == ERRCODE.NONE) SetItemSelectData(new()); // or the next visit to the lobby would ask again
            pCallback(code, packet);
        });
    }
}
