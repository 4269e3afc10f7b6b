using System.Collections;

namespace TeeSurge;

/// <summary>Pays from the purse: the balance, the request, and one answer.</summary>
public static class Pay
{
    /// <param name="price">As the button shows it.</param>
    /// <param name="request">Sends the purchase. What its reply brings is in the session when the answer comes, but goods that open in a show: those "Rewards.Show" books.</param>
    /// <param name="leave">Runs when the player goes for more gems, so that the popup can close.</param>
    public static Payment<T> Gems<T>(long price, Func<T> request, Action<PayResult, T?>? done = null, Action? leave = null) where T : HttpPacket =>
        From(GameUserData.PAY_TYPE.GEM, price, request, done, leave);

    /// <inheritdoc cref="Gems"/>
    public static Payment<T> Coins<T>(long price, Func<T> request, Action<PayResult, T?>? done = null, Action? leave = null) where T : HttpPacket =>
        From(GameUserData.PAY_TYPE.COIN, price, request, done, leave);

    static Payment<T> From<T>(GameUserData.PAY_TYPE purse, long price, Func<T> request, Action<PayResult, T?>? done, Action? leave) where T : HttpPacket
    {
        Payment<T> payment = new(done);
        if (price > 0 && !GameUserData.main.CanPay(price, purse))
        {
            TellLow(purse, price, leave);
            payment.End(PayResult.LowGems);
        }
        else Routine.RunGlobal(Send(payment, request));
        return payment;
    }

    static IEnumerator Send<T>(Payment<T> payment, Func<T> request) where T : HttpPacket
    {
        var reply = request();
        yield return reply;
        if (reply.aCode == ERRCODE.NONE)
        {
            payment.End(PayResult.Done, reply);
            yield break;
        }
        // Without a server the player reads so anyway.
        if (reply.aCode is not (ERRCODE.NOT_SENT or ERRCODE.NO_SERVER)) UIPopupComm.MessageBox("", "Shop_BuyFail");
        payment.End(reply.aCode == ERRCODE.NOT_SENT ? PayResult.NotSent : PayResult.Refused);
    }

    /// <summary>For an entry fee: while the day's coin deal can be bought, it opens over the page in place of the shop.</summary>
    public static void TellLowFee(long fee) => TellLow(GameUserData.PAY_TYPE.COIN, fee,
        instead: GameUserData.main.aShopData.aShopSpecialGoldData?.GetSpecialGold(true) is { } deal ? () => FrontPopupMgr.ShowOfferPopupGold(deal.aSpecialGoldId, null, null) : null);

    /// <summary>The box of a purse that is too small; its button leads to the shop's section.</summary>
    public static void TellLow(GameUserData.PAY_TYPE purse, long price, Action? leave = null, Action? instead = null)
    {
        var user = GameUserData.main;
        var (name, section, layout, has) = purse == GameUserData.PAY_TYPE.GEM ? ("Gems", EMainMenuEnableType.EShopMenuGems, "shop/low", user.aTotalGems)
            : ("Coins", EMainMenuEnableType.EShopMenuCoins, "shop/low_coins", user.aTotalCoins);
        var box = UIPopupComm.MessageBox("", $"LowOn{name}_Text", pPrefabPath: layout, pTitle: Words.Of($"LowOn{name}_Title"), pButtonText: Words.Of($"LowOn{name}_Button"), pOKCallback: _ =>
        {
            if (instead != null)
            {
                instead();
                return;
            }
            if (GolfFront.GetInstance() is null) return;
            FrontPopupMgr.GoToShop(section);
            leave?.Invoke();
            FrontPopupMgr.CloseAll();
        });
        if (box && box.Node.Get<LowPurse>() is { } gauge) gauge.Init(has, price);
    }
}
