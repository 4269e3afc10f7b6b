namespace TeeSurge;

/// <summary>Offers some coins for nothing.</summary>
public sealed class FreeGoldPopup : BasePopup
{
    const string cLock = "OnRequestFreeGold";

    public Text vDesc = null!, vCoin = null!;
    public int vTemp = 100;
    Action? callbackAction;
    bool mHoldsLock;

    public void Init(Action? pCallback)
    {
        ActivePopup();
        vDesc.Value = string.Format(LocalizingTable.get.GetLocalizingText("Free_Gems_Desc"), vTemp);
        vCoin.Value = vTemp.ToString();
        callbackAction = pCallback;
    }

    public void Sample() => Init(null);

    public void OnRequestFreeGold()
    {
        if (!GameNetworkManager.sMain || !GameLock.GetInstance().GetLock(cLock)) return;
        mHoldsLock = true;
        GameNetworkManager.sMain.vHttpClient.RequestFreeGameFee(OnReply);
    }

    void OnReply(ERRCODE pCode, HttpPacketFreeGameFee? pPacket)
    {
        if (!this)
        {
            FreeLock();
            return;
        }
        OnClickClose();
        if (pCode != ERRCODE.NONE || pPacket == null) UIPopupComm.MessageBox("", "Common_Request_Failed");
        else if (RewardEffectMgr.instance is { } rewards) rewards.ShowRewardEffectDefault(pPacket.vAddCoin, GameNetworkProtocol.REWARD_TYPE.COIN);
    }

    /// <summary>Also runs when the popup is made, before it was ever shown.</summary>
    public void OnDeactiveEnd()
    {
        FreeLock();
        var done = callbackAction;
        callbackAction = null;
        done?.Invoke();
    }

    protected override void WhenDestroyed() => FreeLock();

    void FreeLock()
    {
        if (!mHoldsLock) return;
        mHoldsLock = false;
        GameLock.GetInstance().ReleaseLock();
    }
}
