namespace TeeSurge;

/// <summary>In one line: all cards of a bag, the rare, hero and legend ones of them, and the most coins.</summary>
public sealed class BagInside : Component
{
    public Text[] vCounts = [];

    public void Show(int pBag)
    {
        var box = GolfBoxSpecTable.get.GetSpec(pBag);
        Node.Active = box != null;
        if (box == null) return;
        var cards = BoxInfo.CountCards(box, false);
        int[] counts = [cards.Sum(), cards[1], cards[2], cards[3], box.aCoinMax];
        for (var i = 0; i < vCounts.Length; i++) BoxInfo.Put(vCounts[i], counts[i], i == counts.Length - 1 ? StringBuilderUtil.get.GetCoinKM(counts[i]) : $"x{counts[i]}");
    }
}
