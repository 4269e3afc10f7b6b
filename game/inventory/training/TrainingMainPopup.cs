namespace TeeSurge;

/// <summary>The training ground with its three places.</summary>
public sealed class TrainingMainPopup : BasePopup
{
    /// <summary>By number of the place.</summary>
    public TrainingMainSlot[] vSlot = [];
    public TrainingEventInfo vEvent = null!;

    Action? mStartCallback, mEndCallback;

    public void Init(Action? pStartCallback = null, Action? pEndCallback = null)
    {
        (mStartCallback, mEndCallback) = (pStartCallback, pEndCallback);
        ActivePopup();
        for (var i = 0; i < vSlot.Length; i++) vSlot[i].Init(i, this);
        vEvent.Init("trainingEvent_Text01");
        mStartCallback?.Invoke();
    }

    /// <summary>A club that now trains elsewhere can't be chosen any more.</summary>
    public void ClearSelectedClubs(int pCode)
    {
        foreach (var slot in vSlot) slot.ClearSelectedClub(pCode);
    }

    public override void OnClickOK()
    {
        mEndCallback?.Invoke();
        base.OnClickOK();
    }

    public override void OnClickClose()
    {
        if (!Node.Active || !aActiveStatus) return;
        mEndCallback?.Invoke();
        base.OnClickClose();
    }
}
