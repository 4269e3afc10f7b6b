/*
 * Lays out the clubs on sale and takes gems for a card or for a new set. The cards live in the
 * session, so Fill reads them again after each completed payment. Buying and renewing both go
 * through Spend, whose flag lets only one payment of this section run at a time.
 */
namespace TeeSurge;

/// <summary>Six clubs whose cards are sold one by one. They change at midnight, or at once for gems.</summary>
public sealed class ShopGolfClubCardSetter : ShopSection
{
    public Countdown vTime = null!;
    public Text vRenewal = null!;

    bool mIsPaying;

    static ShopDataClubCardData? Cards => GameUserData.main.aShopData.aShopClubCardData;

    public override eShopPos aPos => eShopPos.SP;
    public override bool aIsPresent => Cards is { aClubCards.Count: > 0 };

    public override void Fill()
    {
        if (Cards is not { } cards) return;
        // The deal is put together only for display; Buy sends the card itself. A card with 0 left
        // is marked as sold out.
        Lay(cards.aClubCards, (slot, card) => slot.Fill(new(DealKind.DailyClub, 0, card.aPrice, "", 0, [new(REWARD_TYPE.GOLFCLUB, card.aCode, 1)]), _ => Buy(card), card.aRemainBuyCount <= 0));
        vRenewal.Value = Words.Of(cards.GetRenewalPrice());
        // Counts to the next midnight in UTC by the server's clock: at 23:00 one hour is left.
        vTime.Begin(TimeUtil.ServerUtcNow.Date.AddDays(1), () => aRefresh?.Invoke(false));
    }

    void Buy(ShopDataClubCard pCard) => Spend(pCard.aPrice, server => server.RequestBuyShopClubCard(pCard), () => Sounds.Play("FE_buy_clubcard"));

    public void OnClickRenewalBtn()
    {
        if (Cards?.GetRenewalPrice() is { } price) Spend(price, server => server.RequestRenewalShopClubCards(price), null);
    }

    void Spend<T>(int pPrice, Func<HttpClient, T> pRequest, Action? pDone) where T : HttpPacket
    {
        if (mIsPaying || HttpClient.main is not { } server) return;
        mIsPaying = true;
        Pay.Gems(pPrice, () => pRequest(server), (result, _) =>
        {
            // Freed before the result is checked, so a failed payment doesn't block the next one.
            mIsPaying = false;
            if (result != PayResult.Done) return;
            pDone?.Invoke();
            // The section may have been destroyed while the server answered.
            if (this) Fill();
        });
    }

    public void Sample()
    {
        var day = TimeUtil.ServerUtcNow.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
        (int Code, int Price, int Left)[] cards = [(1101, 6, 10), (1301, 6, 0), (1501, 6, 4), (1201, 20, 6), (1601, 20, 6), (1401, 80, 3)];
        // The second card has none left, so the sold-out look appears too.
        GameUserData.main.SetShopClubCardData(new([.. cards.Select(card => new ShopDataClubCard(0, card.Code, day, 0, 0, card.Price, card.Left))], 1));
        Fill();
        Enter(true);
    }
}

/// <summary>Two clubs side by side, without anything to buy.</summary>
public sealed class ShopClubCardDoublePopup : BasePopup;
