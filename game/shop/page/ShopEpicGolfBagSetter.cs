/*
 * Shows one bag, picked by mEpicShopGolfBagID, and hands it to the caller's action when tapped.
 * Init must find the shop row first; without it, it logs an error and OnClickBuy stays without
 * effect.
 */
namespace TeeSurge;

/// <summary>One great bag for money, with the cards that it holds.</summary>
public sealed class ShopEpicGolfBagSetter : Component
{
    public int mEpicShopGolfBagID = 50107;
    public Text vCardCount = null!, vRareCount = null!, vEpicCount = null!, vPrice = null!;
    public Image vPicture = null!;

    ShopGolfBagSpec? mShopGolfBag;
    Action<ShopGolfBagSpec>? mClick;

    public void Init(Action<ShopGolfBagSpec>? pClick)
    {
        (mClick, mShopGolfBag) = (pClick, ShopGolfBagSpecTable.get.GetSpec(mEpicShopGolfBagID));
        if (mShopGolfBag == null)
        {
            Logger.LogError("mShopGolfBag is empty - " + Node.Name);
            return;
        }
        if (GolfBoxSpecTable.get.GetSpec(mShopGolfBag.aItemBoxID) is { } box)
        {
            int Sure(CLUB_GRADE grade) => box.GetGuaranteedClubCardCount(grade);
            // Guaranteed cards come on top of the drawn ones: 20 drawn with 3, 2 and 1 guaranteed
            // reads x26. The rare and epic lines add only their own grade.
            vCardCount.Value = $"x{box.aTotalCardCount + Sure(CLUB_GRADE.NORMAL) + Sure(CLUB_GRADE.RARE) + Sure(CLUB_GRADE.HERO)}";
            vRareCount.Value = $"x{box.aRareCard + Sure(CLUB_GRADE.RARE)}";
            vEpicCount.Value = $"x{box.aHeroCard + Sure(CLUB_GRADE.HERO)}";
            // A rating of 6 loads bag_4 and 0 loads bag_1; if the sprite is missing, the present
            // picture stays.
            if (Assets.Load<Sprite>($"bag_{Math.Clamp(mShopGolfBag.aBoxRating, 1, 4)}") is { } picture) vPicture.Sprite = picture;
        }
        vPrice.Value = mShopGolfBag.GetPrice();
    }

    public void OnClickBuy()
    {
        if (mShopGolfBag != null) mClick?.Invoke(mShopGolfBag);
    }

    public void Sample() => Init(bag => FrontPopupMgr.ShowShopBuyPopup(Deal.Of(DealKind.Bag, bag.aShopBoxID)!));
}
