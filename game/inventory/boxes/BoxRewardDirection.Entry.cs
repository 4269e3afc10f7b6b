namespace TeeSurge;

public partial class BoxRewardDirection
{
    const string cFolder = "bagdirection/", cLayout = "Prefab/LeatherBags/Canvas", cFreeBag = "Leatherbag_Mesh_Free";

    static BoxRewardDirection? sCanvas;

    /// <summary>A bag is being opened.</summary>
    public static bool aIsOpen => sCanvas && sCanvas.Node.ActiveInTree;

    static BoxRewardDirection() => Loop.Resetting += () => sCanvas = null;

    /// <summary>Everybody else calls <see cref="Rewards"/>.</summary>
    /// <param name="pStartPos">The slot that the bag lies in, 0 to 3; 1.5 for any other place.</param>
    public static void ShowBoxReward(GolfRewardList? pList, FinalAfterReward? pFinal, int pBoxGrade, Action? pAction, float pStartPos, bool pIsPinBag, bool pIsAlreadyAdded, int pGemCost, int pGoldCost, int pCode = 0) =>
        Begin(new(pList, pFinal, pBoxGrade, pAction) { Start = pStartPos, IsPinBag = pIsPinBag, IsAlreadyAdded = pIsAlreadyAdded, GemCost = pGemCost, GoldCost = pGoldCost, Code = pCode });

    public static void ShowBoxRewardFreeBag(GolfRewardList? pList, FinalAfterReward? pFinal, int pBoxGrade, Action? pAction, float pStartPos) =>
        Begin(new(pList, pFinal, pBoxGrade, pAction) { Start = pStartPos, Bag = cFreeBag });

    /// <summary>The long drive's bags say "no coins" and "no gems" with a zero, and then their totals say nothing either.</summary>
    public static void ShowBoxRewardHackLongDriveBag(GolfRewardList? pList, FinalAfterReward? pFinal, int pBoxGrade, Action? pAction, float pStartPos, bool pIsPinBag)
    {
        if (pList != null && pFinal != null)
        {
            var purse = GameUserData.main.aProfile?.aUserInfo;
            bool Holds(REWARD_TYPE type)
            {
                if (pList.aRewardList.FindIndex(r => r.aRewardType == type && r.aCount == 0) is >= 0 and var empty) pList.aRewardList.RemoveAt(empty);
                return pList.aRewardList.Exists(r => r.aRewardType == type);
            }
            if (!Holds(REWARD_TYPE.COIN)) pFinal.aCoins = purse?.aCoins;
            if (!Holds(REWARD_TYPE.GEM)) pFinal.aGems = purse?.aGems;
        }
        ShowBoxReward(pList, pFinal, pBoxGrade, pAction, pStartPos, pIsPinBag, false, 0, 0);
    }

    /// <summary>The points of the season pass as the first row of a show, which has a place of its own for them.</summary>
    public static RewardData GetPassPointData(int pPoint, int pEventPoint) => new(REWARD_TYPE.PASS_POINT, pPoint, pEventPoint);

    static void Begin(Opening pOpening)
    {
        if (GetCanvas() is { } show) show.Run(pOpening);
        else Finish(pOpening, null);
    }

    /// <summary>Made at the first use and kept; a scene without a place for it shows it over its popups.</summary>
    [Living]
    static BoxRewardDirection? GetCanvas()
    {
        if (sCanvas) return sCanvas;
        if (UIPrefabLoader.instance is { } loader && loader) return loader.Get_Leather_bag_Canvas();
        if (FrontPopupMgr.aLayer is not { } layer) return null;
        return Layouts.Template(cLayout) is { } template ? Clone(template, layer).Get<BoxRewardDirection>() : null;
    }
}
