using System.Collections;

namespace TeeSurge;

/// <summary>Offers some coins for nothing.</summary>
public sealed class FreeGoldPopup : BasePopup
{
    public Text vDesc = null!, vCoin = null!;
    public int vTemp = 100;
    Action? callbackAction;

    const string cGiven = "FreeGold";

    /// <summary>The server gives some once an hour.</summary>
    public static bool aIsReady => !SeenToday.Is(cGiven, TimeSpan.FromHours(1));

    public void Init(Action? pCallback)
    {
        ActivePopup();
        vDesc.Value = Words.Of("Free_Gems_Desc", vTemp);
        vCoin.Value = vTemp.ToString();
        callbackAction = pCallback;
    }

    public void Sample() => Init(null);

    public void OnRequestFreeGold() => Run(Claim());

    IEnumerator Claim()
    {
        if (HttpClient.main is not { } server) yield break;
        using var hold = GameLock.Hold("OnRequestFreeGold", this);
        if (hold == null) yield break;
        var reply = server.RequestFreeGameFee();
        yield return reply;
        OnClickClose();
        SeenToday.Mark(cGiven);
        if (reply.aCode == ERRCODE.NONE) Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.COIN, reply.vAddCoin);
        else UIPopupComm.MessageBox("", "Common_Request_Failed");
        while (aActiveStatus) yield return null;
    }

    /// <summary>Also runs when the popup is made, before it was ever shown.</summary>
    public void OnDeactiveEnd()
    {
        var done = callbackAction;
        callbackAction = null;
        done?.Invoke();
    }
}
