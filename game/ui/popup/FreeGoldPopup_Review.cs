namespace TeeSurge;

/// <summary>Thanks for a review. The server has granted the coins already; they are shown once.</summary>
public sealed class FreeGoldPopup_Review : BasePopup
{
    [Optional] public Text? vDesc;
    public Text vCoin = null!;
    public int vTemp = FreeCoins.ForReview;

    public void Init()
    {
        ActivePopup();
        vCoin.Value = vTemp.ToString();
    }

    public void Sample() => Init();

    protected override void WhenStarted()
    {
        if (ReviewManager.instance.aRecvPacket is not { } packet) return;
        ReviewManager.instance.aRecvPacket = null;
        GameUserData.main.UpdateCoins(packet.vCoins);
        Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.COIN, packet.vAddCoins);
    }
}
