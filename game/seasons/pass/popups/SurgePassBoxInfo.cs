namespace TeeSurge;

/// <summary>Says below a wait how much shorter a pass would make it, and leads there.</summary>
public sealed class SurgePassBoxInfo : Component
{
    const int cPassA = 3, cPassB = 7;

    public Text vReduceText = null!;

    GolfBoxPopup? mPopup;
    bool mFromTraining;
    Action? mCallback;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <param name="pPopup">Closes when the season turns out to be over; none for a training.</param>
    /// <param name="pCallback">After a purchase that began here.</param>
    public void Init(GolfBoxPopup? pPopup, bool pFromTraining, Action? pCallback)
    {
        (mPopup, mFromTraining, mCallback) = (pPopup, pFromTraining, pCallback);
        Node.Active = pFromTraining ? Pass.CanBuySurgePassB() : Pass.CanBuySurgePassA();
        if (!Node.Active) return;
        var pass = PassSpecTable.get.GetSpec(pFromTraining ? cPassB : cPassA);
        if (PassBuffSpecTable.get.GetSpec((pFromTraining ? pass?.aPassBuffID2 : pass?.aPassBuffID1) ?? 0) is { } buff)
            vReduceText.Value = Words.Of(pFromTraining ? "SurgePass2_Benefit_Training_Time_decrease" : "SurgePass_Unlock_Popup", buff.aValue);
    }

    public void OnClickSurgePass()
    {
        if (GameLock.GetInstance().aIsLock) return;
        Pass.CheckSeasonOver(true, isOver =>
        {
            if (isOver)
            {
                GolfPass.RefreshGolfPass();
                if (mPopup) mPopup.OnClickClose();
            }
            else FrontPopupMgr.ShowPassPurchasePopup(mFromTraining)?.Init(mFromTraining ? cPassB : cPassA, () =>
            {
                if (this) Init(mPopup, mFromTraining, mCallback);
                mCallback?.Invoke();
            });
        });
    }
}
