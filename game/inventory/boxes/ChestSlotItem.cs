using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public enum BOX_STATE { NONE, NOT_OPEN, OPENING, COMPLETE, AUTO_OPEN }

/// <summary>One of the four places for bags on the Play page. All it shows follows from the player's record and the server's clock.</summary>
public partial class ChestSlotItem : Component
{
    [Optional] public ChestSlotLook? vLook;

    GolfBoxMgr? mMgr;
    Action<int>? mAction;
    int mIdx;

    public BOX_STATE aBoxState { get; protected set; }
    /// <summary>What is left while it opens.</summary>
    public float aTotalSeconds { get; protected set; }
    public GolfBoxSpec? aSpec { get; private set; }
    public int aBoxGrade => aSpec?.aBoxRating ?? 0;

    /// <param name="pWait">Seconds until a new bag arrives.</param>
    public void Init(GolfBoxMgr pMgr, int pIdx, Action<int> pAction, bool pNewBox, float pWait)
    {
        (mMgr, mIdx, mAction) = (pMgr, pIdx, pAction);
        CheckTime();
        if (pNewBox && vLook) vLook.Arrive(pWait);
    }

    public void OnClickGolfBox() => mAction?.Invoke(mIdx);

    public void CheckTime()
    {
        if (!mMgr || GameUserData.main.aGolfBox is not { } box) return;
        var id = box.aArrBoxId[mIdx];
        if (id == 0)
        {
            (aSpec, aBoxState) = (null, BOX_STATE.NONE);
            return;
        }
        if (aSpec?.aID != id) aSpec = GolfBoxSpecTable.get.GetSpec(id);
        if (aSpec == null) return;
        var (now, start, end) = (TimeUtil.ServerUtcNow, box.aArrStartBoxTime[mIdx], box.aArrEndBoxTime[mIdx]);
        aBoxState = start == TimeUtil.InitDateTime ? BOX_STATE.NOT_OPEN
            : Waits(box, mIdx) ? NewGolfPassMgr.instance.IsActiveSurgePass() ? BOX_STATE.AUTO_OPEN : BOX_STATE.NOT_OPEN
            : now > end ? BOX_STATE.COMPLETE : BOX_STATE.OPENING;
        if (aBoxState == BOX_STATE.OPENING) aTotalSeconds = (float)(end - (start > now ? start : now)).TotalSeconds;
    }

    /// <summary>
    /// A bag waits for the one before it. Alone it opens from the moment at which it was started, even if the server's clock is ahead;
    /// by up to two round trips it always is.
    /// </summary>
    internal static bool Waits(GolfBox pBox, int pSlot)
    {
        var (start, now) = (pBox.aArrStartBoxTime[pSlot], TimeUtil.ServerUtcNow);
        if (start <= now.AddSeconds(GameUserData.main.aServerClientPacketDelay * 2)) return false;
        for (var i = 0; i < pBox.aArrBoxId.Length; i++)
            if (i != pSlot && pBox.aArrBoxId[i] != 0 && pBox.aArrEndBoxTime[i] > now && pBox.aArrEndBoxTime[i] <= start) return true;
        return false;
    }

    /// <param name="pIsFree">No bag opens, so that another one can be started.</param>
    /// <param name="pIsNext">Nor is one ready.</param>
    /// <param name="pIsCalling">Whoever can be started shines.</param>
    public void Show(bool pIsFree, bool pIsNext, bool pIsCalling)
    {
        if (mMgr && vLook) vLook.Show(this, pIsFree, pIsNext, pIsCalling, aBoxState == BOX_STATE.AUTO_OPEN ? GolfBoxMgr.ReservePlace(mIdx) : 0);
    }
}
