/*
 * Draws the contents of one bag and the row of tabs that choose between bags. Init stores the bags
 * and hands each tab its number and the action to call; SetChangeGolfBag then draws the bag for a
 * number. A tap doesn't redraw by itself: OnClickBagSlot calls the action, and whoever gave it has
 * to call SetChangeGolfBag.
 */
namespace TeeSurge;

/// <summary>The clubs of one bag, the ball, and a tab for each bag.</summary>
public sealed class UIGolfBagInventory : Component
{
    public List<UIGolfBagSlotBtn> vInventorySlotBtn = [];
    /// <summary>The driver first, the putter last.</summary>
    public List<GolfBagItem> vMySlotClub = [];
    public GolfBagBallItem vMySlotBall = null!;

    Dictionary<int, GolfBags> mGolfBagDict = [];
    GolfCustomBall? mGolfCustomBall;

    public void Init(Dictionary<int, GolfBags> pGolfBagDict, int pCurrentSlot, GolfCustomBall? pGolfCustomBall, Action<int> pSlotAction)
    {
        (mGolfBagDict, mGolfCustomBall) = (pGolfBagDict, pGolfCustomBall);
        for (var i = 0; i < vInventorySlotBtn.Count; i++) vInventorySlotBtn[i].Init(i + 1, pGolfBagDict.Count, pSlotAction);
        SetChangeGolfBag(pCurrentSlot);
    }

    public void SetChangeGolfBag(int pSlotIdx)
    {
        // An unknown number leaves the last bag and its marked tab as they were.
        if (!mGolfBagDict.TryGetValue(pSlotIdx, out var bag))
        {
            Logger.LogError("GolfBag Not Found! Slots : " + pSlotIdx);
            return;
        }
        for (var i = 0; i < vMySlotClub.Count; i++)
        {
            // The first item asks for type 1, so the list has to keep the order of ECLUB_TYPE. A
            // missing club is logged and still passed on as null.
            var club = bag.GetClub((GolfClubSpec.ECLUB_TYPE)(i + 1));
            if (club == null) Logger.LogError("MyInventory GolfCustomClub is NULL!");
            vMySlotClub[i].InitClub(club, false, true, false, null, GOLFBAG_CLUB_TYPE.MINE);
        }
        vMySlotBall.InitBall(mGolfCustomBall, 0, null);
        vMySlotBall.SetGolfBagUICategory(true);
        foreach (var button in vInventorySlotBtn) button.SetSelectButton(pSlotIdx);
    }
}

/// <summary>The tab of one bag.</summary>
public sealed class UIGolfBagSlotBtn : Component
{
    public Text vBagNum = null!;
    public Node vIconLock = null!;
    public Image vSlotBg = null!;
    public BaseButton vSlotButton = null!;
    Action<int>? mSlotClickAction;
    int mNum;

    public void Init(int pNum, int pSlotCount, Action<int> pAction)
    {
        (mNum, mSlotClickAction) = (pNum, pAction);
        vBagNum.Value = pNum.ToString();
        // Numbers start at 1: with three bags, tab 3 can be tapped and tab 4 shows the lock.
        vSlotButton.Node.Active = pNum <= pSlotCount;
        vIconLock.Active = pNum > pSlotCount;
    }

    public void SetSelectButton(int pSelectIdx) => vSlotBg.Sprite = Assets.Load<Sprite>(pSelectIdx == mNum ? "stage_mybag_btn_se" : "stage_mybag_btn_no");
    public void OnClickBagSlot() => mSlotClickAction?.Invoke(mNum);
}
