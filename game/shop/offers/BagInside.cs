namespace TeeSurge;

/// <summary>In one line: all cards of a bag, the rare, hero and legend ones of them, and its coins.</summary>
public sealed class BagInside : Component
{
    public Text[] vCounts = [];

    /// <param name="pIsSure">What it holds in any case: promised cards, too, and the fewest coins. Otherwise the most.</param>
    public void Show(int pBag, bool pIsSure = false)
    {
        var box = GolfBoxSpecTable.get.GetSpec(pBag);
        Node.Active = box != null;
        if (box == null) return;
        var cards = BoxInfo.CountCards(box, pIsSure);
        int[] counts = [cards.Sum(), cards[1], cards[2], cards[3], !pIsSure ? box.aCoinMax : box.aCoinMin > 0 ? box.aCoinMin : box.aJamMin];
        for (var i = 0; i < vCounts.Length; i++) BoxInfo.Put(vCounts[i], counts[i], i == counts.Length - 1 ? StringBuilderUtil.get.GetCoinKM(counts[i]) : $"x{counts[i]}");
    }
}
