using System.Globalization;

namespace TeeSurge;

/// <summary>Ready, but called by nothing: defeats in a row for whoever wants to see the great clubs offered at the next entry.</summary>
public partial class MenuShop
{
    public void OnTestLoseClear()
    {
        MarkOffer(1, 0, 0);
        MarkOffer(2, 0, 0);
    }

    public void OnTestLose3() => Lose(1, 3, 0, 0);
    public void OnTestLose3Yesterday() => Lose(1, 3, 1, 1);
    public void OnTestLose5() => Lose(2, 5, 0, 0);
    public void OnTestLose5Yesterday() => Lose(2, 5, 1, 1);

    static void Lose(int pRule, int pDefeats, int pDaysAgo, int pShown)
    {
        MarkOffer(pRule, pDaysAgo, pShown);
        GameUserData.main.ClearShopLegendClubLoseCount();
        for (var i = 0; i < pDefeats; i++) GameUserData.main.AddShopLegendClubLoseCount();
    }

    /// <summary>So often the offer was shown on that day.</summary>
    static void MarkOffer(int pRule, int pDaysAgo, int pShown) =>
        GolfPlayerPref.SetGlobalPrefStrVal($"ShopLegendClubSelect_{pRule}", string.Create(CultureInfo.InvariantCulture, $"{TimeUtil.ServerUtcNow.AddDays(-pDaysAgo).Ticks}_{pShown}"));
}
