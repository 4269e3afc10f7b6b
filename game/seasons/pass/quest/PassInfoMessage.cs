namespace TeeSurge;

/// <summary>In the popup of a club, while a quest pass runs: what the club pass takes off upgrades, and the way to buy it.</summary>
public sealed class PassInfoMessage : Component
{
    const int cClubPass = 2;

    public Text vMsg = null!;
    /// <summary>Beside the text while the pass isn't held.</summary>
    public Node vButtonDisabled = null!;

    Action<bool>? mCallback;
    bool mIsActive;

    static GolfPassMgr Pass => GolfPassMgr.main;

    /// <param name="pCallback">After a tap, whether the pass is held.</param>
    public void Init(Action<bool>? pCallback)
    {
        mCallback = pCallback;
        Node.Active = true;
        UpdatePass();
    }

    public void UpdatePass()
    {
        if (Pass.aSeasonType != SeasonType.Old)
        {
            Node.Active = false;
            return;
        }
        mIsActive = Pass.IsActivePass2();
        vButtonDisabled.Active = !mIsActive;
        vMsg.Value = PassSpecTable.get.GetSpec(cClubPass) is { } pass
            ? Words.Of(mIsActive ? "Pass_ClubUpgrade_Popup" : "Pass_Purchase_Popup_Pass2_ClubUpgrade", pass.GetBuffValue((int)ePASSBUFFTYPE.CLUB_UPGRADE_DISCOUNT)) : "";
    }

    public void OnClickPass()
    {
        if (mIsActive || !GameLock.GetInstance().aIsLock) mCallback?.Invoke(mIsActive);
    }
}
