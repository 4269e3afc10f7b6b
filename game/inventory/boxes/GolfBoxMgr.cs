using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The four places for bags on the Play page, and the free bag beside them.</summary>
public sealed partial class GolfBoxMgr : Component
{
    const float cLookEvery = 1;

    public ChestSlotItem[] vSlots = [];
    [Optional] public NewFreeChestSlotItem? vFree;
    /// <summary>Seconds between the bags that arrive together.</summary>
    public float vNewBagTerm = 0.5f;

    float mSinceLook = cLookEvery;
    /// <summary>Nothing waits to be taken, so the eye is drawn to a bag that could be started.</summary>
    bool mIsCalling;

    bool mIsSample;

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
        var isFree = GetOpeningBoxIdx() < 0;
        var isNext = isFree && CheckStateBoxIdx(BOX_STATE.COMPLETE) < 0;
        if ((mSinceLook += Clock.Delta) >= cLookEvery) (mSinceLook, mIsCalling) = (0, MenuPlay.isPlayButtonEffect);
        foreach (var slot in vSlots) slot.Show(isFree, isNext, mIsCalling);
        if (vFreeBox.vRoot || vPinBox.vRoot) ShowOld(mIsSample || GolfPassMgr.main.aSeasonType == SeasonType.Old);
    }

    /// <summary>-1 if none is.</summary>
    public int GetOpeningBoxIdx() => CheckStateBoxIdx(BOX_STATE.OPENING);
    public int CheckStateBoxIdx(BOX_STATE pState)
    {
        for (var i = 0; i < vSlots.Length; i++)
            if (vSlots[i].aBoxState == pState) return i;
        return -1;
    }

    /// <summary>The place in the line of bags that start by themselves; nothing for the one that opens.</summary>
    public string GetReserveOrderText(int pSlot) => vSlots[pSlot].aBoxState == BOX_STATE.OPENING ? "" : Words.Of("GolfBag_Reserve_Wait_Text", ReservePlace(pSlot));

    /// <summary>Counted from 1. Who doesn't stand in the line would come last.</summary>
    internal static int ReservePlace(int pSlot)
    {
        if (GameUserData.main.aGolfBox is not { } box) return 0;
        var (starts, place) = (box.aArrStartBoxTime, 1);
        var isIn = box.aArrBoxId[pSlot] != 0 && ChestSlotItem.Waits(box, pSlot);
        for (var i = 0; i < starts.Length; i++)
            if (i != pSlot && box.aArrBoxId[i] != 0 && ChestSlotItem.Waits(box, i) && (!isIn || starts[i] < starts[pSlot] || starts[i] == starts[pSlot] && i < pSlot)) place++;
        return place;
    }

    public void OnClickBoxButton(int pSlot)
    {
        if (GameLock.GetInstance().aIsLock) return;
        var slot = vSlots[pSlot];
        if (slot.aBoxState == BOX_STATE.NONE) return;
        var (code, grade) = (slot.aSpec?.aID ?? 0, slot.aBoxGrade); // with the answer the place is empty
        if (slot.aBoxState != BOX_STATE.COMPLETE) FrontPopupMgr.ShowBoxInfoPassPopup(pSlot, this);
        else HttpClient.main?.RequestReceiveBox(pSlot + 1, reply => Rewards.Show(reply, grade, GolfPass.RefreshGolfPassUserInfo, pSlot, code: code));
    }

    public void OnClickNewFreeChest()
    {
        if (GameLock.GetInstance().aIsLock || !vFree || vFree.CheckTime() == 0) return;
        HttpClient.main?.RequestFreeBox(reply => Rewards.ShowFree(reply, BagRules.FreeGrade, GolfPass.RefreshGolfPassUserInfo));
    }
}
