/*
 * Lets the player pick one club of a bag's choice and reports the result to the opening show. Init
 * looks up the choice and starts Open, which fills the cards and then reveals them in steps. A
 * click on a card opens ItemSelectPopup; a yes there goes through ItemSelect to the server, and
 * Answer takes the reply. Only a successful reply hides the node and runs the callback.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The clubs of which the player picks one, at the end of a bag's opening.</summary>
public sealed class UIItemSelect : Component
{
    public Node vAnimRoot = null!, vTitleEffect = null!;
    public float vStartDelay = 0.3f, vStartDelay2 = 0.1f, vTitleEffectStartDelay = 0.3f;
    /// <summary>For two, three and seven clubs; each child has a card and its number.</summary>
    public Node[] vSelectType = [];

    int mBagId;
    BoxRewardDirection? mCanvas;
    Action<RewardData, FinalAfterReward?>? mCallback;
    GolfBagItemSelectSpec? mSelectSpec;

    /// <returns>False if there is nothing to choose from.</returns>
    public bool Init(int pBagId, BoxRewardDirection pCanvas, Action<RewardData, FinalAfterReward?> pCallback)
    {
        (mBagId, mCanvas, mCallback, mSelectSpec) = (pBagId, pCanvas, pCallback, GolfBagItemSelectSpecTable.GetChoice(pBagId));
        // Returns before the node is switched on and without calling back, so the caller has to
        // carry on by itself. The nested test only finds the reason for the log.
        if (mSelectSpec == null)
        {
            Logger.LogError("UIItemSelect.Init: " + (pBagId == 0 ? "mBagId = 0"
                : GolfBoxSpecTable.get.GetSpec(pBagId) is null or { aItemSelectID: 0 } ? "bagSpec = null || bagSpec.aItemSelectID == 0" : "mSelectSpec = null"));
            return false;
        }
        Node.Active = true;
        // Both are hidden before Open runs, as it switches them on one after the other.
        vTitleEffect.Active = vAnimRoot.Active = false;
        Run(Open(mSelectSpec));
        return true;
    }

    IEnumerator Open(GolfBagItemSelectSpec pChoice)
    {
        Sounds.Play("FE_efx_golfbag_open_choose");
        yield return Wait.Seconds(vStartDelay);
        var count = pChoice.GetItemCount();
        // An odd count is logged and goes without its sound, but the cards are still filled and
        // shown.
        var isKnown = count is 2 or 3 or GolfBagItemSelectSpec.cMaxItemCount;
        if (!isKnown) Logger.LogError("UIItemSelect.Init: invalid item count = " + count);
        // Done while vAnimRoot is still off, so the cards are complete when they appear.
        Fill(pChoice, count);
        yield return Wait.Seconds(vStartDelay2);
        vAnimRoot.Active = true;
        // Two digits in the name: three clubs play the sound that ends in 03.
        if (isKnown) Sounds.Play($"FE_efx_golfbag_open_choose_{count:D2}");
        yield return Wait.Seconds(vTitleEffectStartDelay);
        vTitleEffect.Active = true;
    }

    void Fill(GolfBagItemSelectSpec pChoice, int pCount)
    {
        // Takes the largest layout that the count can fill: 7 or more gives index 2, 3 to 6 index
        // 1, and less index 0. vSelectType must therefore hold its layouts in this order.
        var shown = pCount switch { >= 7 => 2, >= 3 => 1, _ => 0 };
        for (var i = 0; i < vSelectType.Length; i++) vSelectType[i].Active = i == shown;
        var slots = vSelectType[shown].Children;
        for (var i = 0; i < slots.Count; i++)
        {
            // Places beyond the count are switched off, and the test below keeps them from reading
            // past the end of the list.
            slots[i].Active = i < pCount;
            if (i >= pCount || slots[i].GetBelow<GolfBagItem>(true) is not { } card) continue;
            var item = pChoice.aSelectItemList[i];
            var owned = GameUserData.main.aGolfInven.GetClub(item.aCode);
            // Without a club of his own the player sees one of level 1 with the cards that the
            // choice would give.
            card.InitClub(owned ?? GolfCustomClub.GetInstance(item.aCode, 1, item.aCount, 0), false, true, owned != null, OnClickClub, GOLFBAG_CLUB_TYPE.TOUR_CLUB, pIsNotFound: owned == null);
            if (slots[i].Child("In/Count") is { } count && count.Get<Text>() is { } text) text.Value = Words.Of("Quest_Reward_Club", item.aCount);
        }
    }

    void OnClickClub(GolfCustomClub pClub)
    {
        // The card hands back a club, perhaps the player's own copy, so the offered item is found
        // again by its code.
        if (mSelectSpec is not { } choice || mCanvas is not { } canvas || choice.GetItem(pClub.aClubCode) is not { } item) return;
        FrontPopupMgr.ShowItemSelectPopup(pClub, item.aCount, canvas, isChosen =>
        {
            // The server wants the position in the choice, not the club's code. The lock is asked
            // for, so a second request cannot start while this one is under way.
            if (isChosen) ItemSelect.instance.SelectItem(mBagId, choice.GetIndex(pClub.aClubCode), true, (code, packet) => Answer(code, packet, item));
        });
    }

    internal void Answer(ERRCODE pCode, HttpPacketSelectItem pPacket, RewardData pItem)
    {
        // The screen may be gone when the reply comes. Since success switches the node off, a
        // further reply ends here as well.
        if (!this || !Node.Active) return;
        if (pCode != ERRCODE.NONE)
        {
            // The node stays on after an error, so the player can pick again.
            UIPopupComm.MessageBox("", "Server_ErrorMsg_ClubSelect", pParentUI: mCanvas ? mCanvas.Node : null, pPrefabPath: "Prefab/NewPopup/N_Popup_SmallBase_Comm_LeatherBag");
            return;
        }
        // Switched off before the callback, which gets the item that was clicked and the totals
        // from the reply.
        Node.Active = false;
        mCallback?.Invoke(pItem, pPacket.vFinalAfterReward);
    }
}
