using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The four places for bags on the Play page, and the free bag beside them.</summary>
public sealed class GolfBoxMgr : Component
{
    const int cFreeGrade = 1;

    public ChestSlotItem[] vSlots = [];
    [Optional] public NewFreeChestSlotItem? vFree;
    /// <summary>Seconds between the bags that arrive together.</summary>
    public float vNewBagTerm = 0.5f;

    /// <summary>Bags that were won since the last time fall into their places.</summary>
    public void Init()
    {
        var user = GameUserData.main;
        var wait = 0f;
        for (var i = 0; i < vSlots.Length; i++)
        {
            var isNew = (user.aTempGetBoxSlot >> i & 1) != 0;
            if (isNew) wait += vNewBagTerm;
            vSlots[i].Init(this, i, OnClickBoxButton, isNew, wait);
        }
        user.ResetTempGetBoxSlot();
        if (vFree) vFree.Init(OnClickNewFreeChest);
    }

    /// <summary>First what each one holds, then how it looks, since that depends on the others.</summary>
    protected override void EachFrame()
    {
        foreach (var slot in vSlots) slot.CheckTime();
        foreach (var slot in vSlots) slot.Show();
    }

    /// <summary>-1 if none is.</summary>
    public int GetOpeningBoxIdx() => CheckStateBoxIdx(BOX_STATE.OPENING);
    public int CheckStateBoxIdx(BOX_STATE pState) => Array.FindIndex(vSlots, slot => slot.aBoxState == pState);

    /// <summary>The place in the line of bags that start by themselves; nothing for the one that opens.</summary>
    public string GetReserveOrderText(int pSlot)
    {
        if (vSlots[pSlot].aBoxState == BOX_STATE.OPENING || GameUserData.main.aGolfBox is not { } box) return "";
        var line = Enumerable.Range(0, vSlots.Length).Where(i => box.aArrBoxId[i] != 0 && box.aArrStartBoxTime[i] > TimeUtil.ServerUtcNow).OrderBy(i => box.aArrStartBoxTime[i]).ToList();
        var place = line.IndexOf(pSlot);
        return Words.Of("GolfBag_Reserve_Wait_Text", (place < 0 ? line.Count : place) + 1);
    }

    public void OnClickBoxButton(int pSlot)
    {
        if (GameLock.GetInstance().aIsLock) return;
        var slot = vSlots[pSlot];
        if (slot.aBoxState == BOX_STATE.NONE) return;
        if (slot.aBoxState != BOX_STATE.COMPLETE) FrontPopupMgr.ShowBoxInfoPassPopup(pSlot, this);
        else HttpClient.main?.RequestReceiveBox(pSlot + 1, reply => Rewards.Show(reply, slot.aBoxGrade, start: pSlot));
    }

    public void OnClickNewFreeChest()
    {
        if (GameLock.GetInstance().aIsLock || !vFree || vFree.CheckTime() == 0) return;
        HttpClient.main?.RequestFreeBox(reply => Rewards.ShowFree(reply, cFreeGrade));
    }
}
