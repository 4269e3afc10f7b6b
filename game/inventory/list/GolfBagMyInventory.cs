using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>The eight clubs of a bag, under the buttons of all bags.</summary>
public sealed class GolfBagMyInventory : Component
{
    public const int cTypes = 8;

    public List<GolfBagSlotBtn> vSlots = [];
    public List<GolfBagItem> vClubs = [];

    Dictionary<int, GolfBags> mGolfBagDict = [];

    /// <param name="pIsFEInven">In the lobby, where the cards tell how far a club is from its next level.</param>
    public void Init(Dictionary<int, GolfBags> pGolfBagDict, int pCurrentSlot, bool pIsFEInven, Action<int>? pSlotAction, Action<GolfCustomClub>? pClubAction)
    {
        mGolfBagDict = pGolfBagDict;
        for (var i = 0; i < vSlots.Count; i++) vSlots[i].Init(i + 1, pGolfBagDict.Count, pSlotAction);
        SetChangeGolfBag(pCurrentSlot, pIsFEInven, pClubAction);
    }

    public void SetChangeGolfBag(int pSlotIdx, bool pIsFEInven, Action<GolfCustomClub>? pClubAction)
    {
        if (!mGolfBagDict.TryGetValue(pSlotIdx, out var bag))
        {
            Logger.LogError("GolfBag Not Found! Slots : " + pSlotIdx);
            return;
        }
        for (var i = 0; i < vClubs.Count; i++) vClubs[i].InitClub(bag.GetClub((ECLUB_TYPE)(i + 1)), false, true, pIsFEInven, pClubAction, GOLFBAG_CLUB_TYPE.MINE);
        foreach (var slot in vSlots) slot.SetSelectButton(pSlotIdx);
    }

    /// <summary>The card of that type shows its button, or hides it again.</summary>
    public void SetSelectButton(ECLUB_TYPE pType)
    {
        foreach (var club in vClubs) club.SetSelectButton(pType);
    }

    public void SetSlotClickState(bool pActive)
    {
        foreach (var slot in vSlots) slot.SetClickState(pActive);
    }
}
