/*
 * Fills the slot from the bag's row in GolfBoxSpecTable; without a row it logs an error and leaves
 * the slot as it was.
 */
namespace TeeSurge;

/// <summary>Shows a reward bag.</summary>
public sealed class CommonBagSlot : Component
{
    public Image vIcon = null!;
    public Text vName = null!, vTourDesc = null!;

    public void Init(int pBoxId)
    {
        if (GolfBoxSpecTable.get.GetSpec(pBoxId) is not { } box)
        {
            Logger.LogError("CommonBagSlot, Cannot get box spec : " + pBoxId);
            return;
        }
        // Without a picture the former icon stays.
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } sprite) vIcon.Sprite = sprite;
        vName.Value = box.GetBoxName();
        vTourDesc.Value = box.GetTourName();
    }
}
