/*
 * Sells coins with balls for money, and shows the ball in a component of its own. Init fills the
 * card, the ball and the countdown. The offer leaves the session when the clock runs out or when
 * the server confirms the purchase with ERRCODE.NONE.
 */
namespace TeeSurge;

/// <summary>Coins with some balls, for money.</summary>
public sealed class ShopSpecialOfferPopupGoldOffer : OfferView
{
    [Optional] public ShopSpecialGoldOfferBall? vBall1;

    ShopDataSpecialGoldOffer? _specialOffer;

    public void Init(ShopDataSpecialGoldOffer specialOffer, Action<bool>? refreshShopOffer, bool useOnShop)
    {
        _specialOffer = specialOffer;
        Open(refreshShopOffer, useOnShop);
        // The popup is already open here; without a deal or a spec it gets neither content nor
        // clock.
        if (Deal.Of(DealKind.CoinOffer, specialOffer.aSpecialGoldId) is not { } deal || ShopDataSpecialGoldOfferData.GetSpec(specialOffer.aSpecialGoldId) is not { } spec) return;
        vCard.Fill(Words.Of("Offer_Coins"), "sky", deal, deal.Gives, OnClickBuyButton, Words.Of("Shop_Offer_OneTimeBuy"));
        if (vBall1) vBall1.Init(spec.aItemID, spec.aItemCount);
        // The end is worked out from the control table: a value of 24 would end the offer a day
        // after aOfferDate.
        Count(specialOffer.aOfferDate.AddHours(ShopControlSpecTable.get.GetValue("SpecialGoldTime")));
    }

    protected override void Remove() => GameUserData.main.aShopData.aShopSpecialGoldOfferData?.Remove(_specialOffer!.aSpecialGoldId);

    public override void OnClickBuyButton()
    {
        if (_specialOffer is not { } offer || HttpClient.main is not { } server || Deal.Of(DealKind.CoinOffer, offer.aSpecialGoldId) is not { } deal) return;
        Buy(deal, $"{offer.aSpecialGoldId},0,0", receipt => server.RequestBuyShopSpecialGoldOffer(offer.aSpecialGoldId, receipt, (code, _) =>
        {
            // Uses the offer of the tap rather than the field, which another Init may have
            // replaced by the time the answer arrives.
            if (code == ERRCODE.NONE) GameUserData.main.aShopData.aShopSpecialGoldOfferData?.Remove(offer.aSpecialGoldId);
        }));
    }

    public void Sample()
    {
        OfferSamples.Fill();
        // Comes after OfferSamples.Fill, which loads empty tables. With no refresh and useOnShop
        // false, it opens as a popup that closes itself after a purchase.
        Init(new() { aSpecialGoldId = 5, aOfferDate = TimeUtil.ServerUtcNow.AddHours(-3), aState = 2 }, null, false);
    }
}

/// <summary>A ball that turns, with its name and how many there are.</summary>
public sealed class ShopSpecialGoldOfferBall : Component
{
    public Text vBallName = null!, vBallCount = null!;
    public TurningBall vBallRect = null!;

    int vBallCode;

    public void Init(int ballCode, int count)
    {
        vBallCode = ballCode;
        vBallName.Value = Words.Of($"BallName_{ballCode}");
        vBallCount.Value = $"X{count}";
        vBallRect.Show(ballCode);
    }

    public void OnClick()
    {
        // While the game is locked a tap does nothing, so no info popup opens over what is going
        // on.
        if (!GameLock.GetInstance().aIsLock) FrontPopupMgr.ShowShopBallInfoPopup(vBallCode, null);
    }
}
