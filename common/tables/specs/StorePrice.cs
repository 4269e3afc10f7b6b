using System.Globalization;

namespace TeeSurge;

static class StorePrice
{
    /// <summary>For goods that have no price in won and yen: the store's own text, else the price in dollars.</summary>
    public static string InDollars(string pProductId, double pPrice) =>
        StringBuilderUtil.aStorePrice?.Invoke(pProductId) is { Length: > 0 } text ? text : "USD " + pPrice.ToString("N2", CultureInfo.InvariantCulture);

    /// <summary>The product ids of everything that has a price.</summary>
    public static List<string> PricedIds<Obj>(IEnumerable<Obj> pSpecs, Func<Obj, (double Price, string Id)[]> pPacks) =>
        [.. pSpecs.SelectMany(pPacks).Where(p => p.Price > 0).Select(p => p.Id)];
}
