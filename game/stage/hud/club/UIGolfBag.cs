/*
 * Fills the inventory with a hole's bags and routes a choice of bag: OnChangeClub has UIChangeClub
 * post it before the inventory redraws, while OnRecvChangeClub, for a choice made elsewhere, only
 * redraws.
 */
namespace TeeSurge;

/// <summary>The golfer's bags, one of them open.</summary>
public sealed class UIGolfBag : Component
{
    public UIGolfBagInventory vGolfBagInventory = null!;
    public UIChangeClub vUIChangeClub = null!;
    public UIAnimControl vUIAnimControl = null!;

    public GolfHole? aGolfHole { get; private set; }

    public void Init(GolfHole pGolfHole, bool pIsControl)
    {
        aGolfHole = pGolfHole;
        var golfer = pGolfHole.aGolfer;
        vGolfBagInventory.Init(golfer.aGolfBagDict, golfer.aCurrentBagSlot, golfer.aGolfCustomBall, OnChangeClub);
    }

    public void OnChangeClub(int pSlot)
    {
        // Also true before Init, when there is no hole yet: the tap then only alerts.
        if (aGolfHole is not { aControlType: Golfer.ECONTROL_TYPE.CONTROL })
        {
            vUIChangeClub.Alert();
            return;
        }
        vUIChangeClub.OnChangeClub(pSlot);
        vGolfBagInventory.SetChangeGolfBag(pSlot);
    }

    public void OnRecvChangeClub(int pSlot) => vGolfBagInventory.SetChangeGolfBag(pSlot);
    public void OnClickClose() { }
}
