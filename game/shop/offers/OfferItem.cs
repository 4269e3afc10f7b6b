namespace TeeSurge;

/// <summary>One of the goods in a package. A tap tells more about it.</summary>
public sealed class OfferItem : Component
{
    public Image vIcon = null!;
    public Text vAmount = null!;

    Action<RewardData>? mTap;

    public RewardData aGoods { get; private set; } = new();

    /// <param name="tap">Something else than to tell about it.</param>
    public void Init(RewardData goods, Action<RewardData>? tap = null)
    {
        (aGoods, mTap) = (goods, tap);
        vIcon.Sprite = Assets.Load<Sprite>(ShopGoods.Picture(goods));
        vAmount.Value = ShopGoods.Amount(goods);
    }

    public void OnClick() => (mTap ?? ShopGoods.Explain)(aGoods);
}
