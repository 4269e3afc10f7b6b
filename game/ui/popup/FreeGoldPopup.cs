/*
 * Shows an amount of coins and, on request, asks the server for them. Claim closes the popup once
 * the request has ended, marks the offer as used if the server answered or refused, and then shows
 * the coins or an error. The callback given to Init waits for OnDeactiveEnd.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Offers some coins for nothing.</summary>
public sealed class FreeGoldPopup : BasePopup
{
    public Text vDesc = null!, vCoin = null!;
    public int vTemp = FreeCoins.Amount;
    Action? callbackAction;

    const string cGiven = "FreeGold";

    public static bool aIsReady => !SeenToday.Is(cGiven, TimeSpan.FromHours(FreeCoins.Hours));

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
        // It is disposed of when the routine ends, which the last loop puts off until the popup is
        // no longer active.
        using var ask = this.Ask(server => server.RequestFreeGameFee());
        if (!ask.aIsSent) yield break;
        yield return ask;
        OnClickClose();
        // What the server never heard can be asked for again.
        if (ask.aReply != null || ask.aIsRefused) SeenToday.Mark(cGiven);
        if (ask.aReply is { } reply) Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.COIN, reply.vAddCoin);
        else if (ask.aIsRefused) UIPopupComm.MessageBox("", "Common_Request_Failed");
        while (aActiveStatus) yield return null;
    }

    /// <summary>Also runs when the popup is made, before it was ever shown.</summary>
    public void OnDeactiveEnd()
    {
        // Cleared before the call, so that it runs once and a callback that calls Init again keeps
        // the new one.
        var done = callbackAction;
        callbackAction = null;
        done?.Invoke();
    }
}
