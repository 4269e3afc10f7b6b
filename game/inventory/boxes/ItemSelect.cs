namespace TeeSurge;

/// <summary>A choice among a box's items that was still open at login.</summary>
public partial class ItemSelect : Singleton<ItemSelect>
{
    public int aBagId { get; private set; }
    public int aPassPoint { get; private set; }
    public List<RewardData> aItemList { get; private set; } = [];

    public void SetItemSelectData(ItemSelectData pData) => (aBagId, aPassPoint, aItemList) = (pData.aBagId, pData.aPassPoint, pData.aItemList);
}
