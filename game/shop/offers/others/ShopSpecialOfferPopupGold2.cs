namespace TeeSurge;

/// <summary>The day's coins in another look, which tells the tour that they are for and how many are left.</summary>
public sealed class ShopSpecialOfferPopupGold2 : ShopSpecialOfferPopupGold
{
    public Image aImageLogo = null!, vImageBG_01 = null!, vImageBG_02 = null!;

    protected override void Fill(Deal deal, ShopDataSpecialGold offer, ShopSpecialGoldSpec row, int limit)
    {
        var tour = GolfTourSpecTable.get.GetSpec(row.aOpenTour)?.aTourName ?? "";
        var note = $"{Words.Of("Shop_Offer_FeeMulti_Desc", Words.Of(tour))} – {Math.Max(0, limit - offer.aBuyCount)}/{limit}";
        vCard.Fill(Words.Of("Shop_SpecialOffer"), "sky", deal, deal.Gives, OnClickBuyButton, note, isAsleep: offer.aBuyCount >= limit, before: row.aBeforePrice);
        if (Assets.Load<Sprite>(row.aLogoImage) is { } logo) aImageLogo.Sprite = logo;
        if (Color.TryParse(row.aColorBg1, out var inner)) vImageBG_01.Color = inner;
        if (Color.TryParse(row.aColorBg2, out var outer)) vImageBG_02.Color = outer;
    }
}
