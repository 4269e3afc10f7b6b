using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge;

/// <summary>An event's banner with the ball that stands for it.</summary>
public sealed class ShopBannerEvent2 : ShopBanner2
{
    protected override void Decorate(eOfferType type, int id)
    {
        if (int.TryParse(ShopSpecialOffersSpecTable.get.GetSpec(id)?.aGolfBallBgImage, out var ball)) ShowBall(ball);
    }
}

/// <summary>With the ball of its package.</summary>
public sealed class ShopBannerRound2 : ShopBanner2
{
    protected override void Decorate(eOfferType type, int id)
    {
        if (ShopSpecialOffersSpecTable.get.GetSpec(id) is { aItemType2: (int)REWARD_TYPE.GOLFBALL } offer) ShowBall(offer.aItemId2);
    }
}

/// <summary>The day's coins with their price in gems.</summary>
public sealed class ShopBannerGold2 : ShopBanner2
{
    public Text aTextPrice = null!;

    protected override void Decorate(eOfferType type, int id) => aTextPrice.Value = $"{ShopDataSpecialGoldData.GetSpec(id)?.aGetPrice}";
}

/// <summary>Coins for money, with how many there are.</summary>
public sealed class ShopBannerGoldOffer : ShopBanner2
{
    public Text aTextPrice = null!;

    protected override void Decorate(eOfferType type, int id) => aTextPrice.Value = StringBuilderUtil.get.GetCoinKM(ShopDataSpecialGoldOfferData.GetSpec(id)?.aGetGold ?? 0);
}

/// <summary>One of the two passes of a quest season.</summary>
public sealed class NShopBannerPass : ShopBanner2
{
    public Node pass1 = null!, pass2 = null!;

    protected override void Decorate(eOfferType type, int id)
    {
        if (id is 1 or 2) (pass1.Active, pass2.Active) = (id == 1, id == 2);
    }
}
