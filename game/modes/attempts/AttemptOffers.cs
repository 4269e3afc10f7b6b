namespace TeeSurge;

/// <summary>Stands where the button was once no attempt is left: one more, or a set of them.</summary>
public sealed class AttemptOffers : Component
{
    /// <summary>Why none is left; it lies over the sheet when there is something to buy below.</summary>
    public Text vNone = null!, vEmpty = null!;
    public List<Node> vDeals = [];

    IReadOnlyList<Deal> mDeals = [];
    Action<Deal, int>? mBuy;

    /// <param name="buy">With the kind of offer: 1 for a single attempt, 2 for the set.</param>
    public void Show(string why, string amountKey, IReadOnlyList<Deal> deals, Action<Deal, int> buy)
    {
        (mDeals, mBuy) = (deals, buy);
        var sells = deals.Count > 0;
        (vNone.Value, vEmpty.Value) = (why, why);
        vNone.Node.Active = !sells;
        vEmpty.Node.Parent.Show(sells);
        for (var i = 0; i < vDeals.Count; i++)
        {
            vDeals[i].Active = i < deals.Count;
            if (i >= deals.Count) continue;
            vDeals[i].Child("Amount")!.Get<Text>()!.Value = Words.Of(amountKey, deals[i].Attempts.Count);
            vDeals[i].Child("Price")!.Get<Text>()!.Value = deals[i].aPriceText;
        }
    }

    public void OnClickBuy(int offer) => mBuy?.Invoke(mDeals[offer], offer + 1);
}
