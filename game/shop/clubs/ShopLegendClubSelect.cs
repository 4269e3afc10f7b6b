using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>One of the great clubs for money: all that can be chosen, and the price. It lies on the shop's page, and opens in the lobby after some defeats in a row.</summary>
public sealed class ShopLegendClubSelect : BasePopup
{
    const int cPackage = 3;
    const string cPref1 = "ShopLegendClubSelect_1", cPref2 = "ShopLegendClubSelect_2";

    public Text vPrice = null!;
    public GolfBagItem[] vClubs = [];

    Action<bool>? _refreshShopOffer;
    Action? mOnFinish;
    bool mUseOnShop;

    static GameUserData User => GameUserData.main;
    public static Deal? aDeal => Deal.Of(DealKind.Package, cPackage);

    /// <param name="refresh">After a purchase the shop asks what there is now.</param>
    /// <param name="useOnShop">It lies on the shop's page, and stays.</param>
    /// <param name="finish">When it has closed.</param>
    public void Init(Action<bool>? refresh, bool useOnShop, Action? finish)
    {
        (_refreshShopOffer, mUseOnShop, mOnFinish) = (refresh, useOnShop, finish);
        if (aDeal is not { } deal) return;
        vPrice.Value = deal.aPriceText;
        var codes = GolfBagItemSelectSpecTable.GetChoice(deal.Gives[0].aCode)?.aSelectItemList.Where(choice => choice.aRewardType == REWARD_TYPE.GOLFCLUB).Select(choice => choice.aCode).ToList() ?? [];
        for (var i = 0; i < vClubs.Length; i++)
        {
            var club = i < codes.Count ? GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(codes[i], 1)) : null;
            vClubs[i].Node.Active = club != null;
            if (club == null) continue;
            vClubs[i].InitClub(club, false, true, false, _ => FrontPopupMgr.Show_Popup_Shop_LegendClub_Select(club), GOLFBAG_CLUB_TYPE.MINE);
            if (vClubs[i].vBottomText is not { } name) continue;
            name.Node.Active = true;
            name.Value = club.aClubName;
        }
        if (useOnShop) Node.Active = true;
        else ActivePopup();
    }

    public void OnClickBuyButton()
    {
        if (aDeal is not { } deal || HttpClient.main is not { } server) return;
        var refresh = _refreshShopOffer;
        Store.Buy(deal, cPackage.ToString(CultureInfo.InvariantCulture), receipt => server.RequestBuyShopCashPackage(cPackage, receipt), (result, _) =>
        {
            if (result != PayResult.Done) return;
            refresh?.Invoke(false);
            if (this && !mUseOnShop) OnClickClose();
        });
    }

    /// <summary>One showing has been counted for each rule that opened it.</summary>
    public override void OnClickClose()
    {
        if (mUseOnShop) return;
        Count(1, cPref1);
        Count(2, cPref2);
        var finish = mOnFinish;
        mOnFinish = null;
        base.OnClickClose();
        finish?.Invoke();
    }

    static (int Defeats, int Limit) Rule(int pRule) => (Value($"Continued_defeat_Count{pRule}"), Value($"Continued_defeat_DailyLimit{pRule}"));
    static int Value(string pKey) => User.aServerCommonSpecDict.TryGetValue(pKey, out var value) ? value : 0;

    /// <summary>So many defeats in a row, and not shown too often today.</summary>
    public static bool IsDue => aDeal != null && (IsRuleDue(1, cPref1) || IsRuleDue(2, cPref2));
    static bool IsRuleDue(int pRule, string pKey) => Rule(pRule) is { Defeats: > 0 } rule && User.IsShopLegendClubActive(rule.Defeats, rule.Limit, pKey);

    /// <summary>In the lobby, until it has closed.</summary>
    public static IEnumerator Offer()
    {
        var isOver = false;
        if (!IsDue || FrontPopupMgr.ShowLegendClubSelectPopup() is not { } popup) yield break;
        popup.Init(null, false, () => isOver = true);
        while (!isOver && popup && popup.aActiveStatus) yield return null;
    }

    static void Count(int pRule, string pKey)
    {
        if (!IsRuleDue(pRule, pKey) || GolfPlayerPref.GetGlobalPrefStrfVal(pKey, "").Split('_') is not [var since, var shown]) return;
        var now = TimeUtil.ServerUtcNow.Ticks;
        var count = now - long.Parse(since, CultureInfo.InvariantCulture) >= TimeSpan.TicksPerDay ? 0 : int.Parse(shown, CultureInfo.InvariantCulture);
        GolfPlayerPref.SetGlobalPrefStrVal(pKey, string.Create(CultureInfo.InvariantCulture, $"{now}_{count + 1}"));
    }

    public void Sample() => Init(null, false, null);
}

/// <summary>The same on the shop's page.</summary>
public sealed class ShopLegendClubSelectSetter : ShopSection
{
    public ShopLegendClubSelect offerLegendClubSelect = null!;

    public override eShopPos aPos => eShopPos.LegendClubSelect;
    public override bool aIsPresent => ShopLegendClubSelect.aDeal != null;
    public override void Fill() => offerLegendClubSelect.Init(aRefresh, true, null);
}
