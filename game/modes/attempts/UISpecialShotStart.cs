/*
 * Supplies the shared start panel with the special shot's counts, texts, offers and requests, and
 * fills two pages, the rings and the bags that points buy. Init draws both pages at once, so
 * ChangeMenuTab only has to switch between them. The rings' specs come from the tour, the points
 * and the bags taken from the user. When a bag is bought, its row calls Refresh, which draws both
 * pages and the shots again.
 */
using Receipt = TeeSurge.PurchaseManager.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Before a special shot: the rings with their bags, or the bags that points buy.</summary>
public sealed class UISpecialShotStart : AttemptStartPanel
{
    public TabStrip vTabs = null!;
    public Node vInfo = null!, vReward = null!, vRing = null!, vItem = null!;
    public Text vPoints = null!, vNext = null!;
    /// <summary>Of the rings, from the cup outwards.</summary>
    public List<Color> vColors = [];

    static GameUserData User => GameUserData.main;
    SpecialShotInfo? Info => aTour.aSpecialShotInfo;
    SpecialShotAssetSpec? Asset => Info?.aSpecialShotAssetSpec;
    /// <summary>
    /// Null while a free shot is left or data is missing. A comparison with null is false, so
    /// aFreeShot then gives the stored number, or 0. With a cooltime of 3600 the next one is due an
    /// hour after aFreeShotDate.
    /// </summary>
    DateTime? NextFree => User.aUserSpecialShot is { aFreeShot: < 1 } mine && Asset is { } asset ? mine.aFreeShotDate.AddSeconds(asset.aFreeShotCooltime) : null;

    protected override string aPopupSound => "FE_popup";
    protected override DateTime? aEndDate => Info?.aGMEventSpecialShot?.aEndDate;
    protected override bool aIsComplete => Asset is { } asset && SpecialRings.IsOver(asset, User.aUserSpecialShot);
    /// <summary>The server gives it when it is asked for.</summary>
    protected override int aFreeShot => NextFree <= TimeUtil.ServerUtcNow ? 1 : User.aUserSpecialShot?.aFreeShot ?? 0;
    protected override int aPayShot => User.aUserSpecialShot?.aPayShot ?? 0;
    protected override string aTimeDoneKey => "Common_Event_End_Msg";
    protected override string aNeedShotKey => aIsComplete ? "SpecialShot_Complete" : "Special_Shot_BE_Invalid_Shot_Count";
    protected override string aOfferKey => "Special_Shot_BE_InApp_Shot_Count";
    protected override (Deal.Game Game, int Row)? aOffers => Info?.aSpecialShotInAppMetaSpec is { } row ? (Deal.Game.SpecialShot, row.aID) : null;
    protected override string aGuidePref => "sp_tutorial";
    protected override IReadOnlyList<AttemptGuide.Line> GetGuide() => [new(vInfo, "Attempt_Guide_Rings")];
    protected override AttemptStartMsg NewStart() => new SpecialShotStartMsg();
    protected override HttpPacket Buy(HttpClient server, int row, int type, Receipt receipt) => server.RequestBuySpecialShotCashPayShot(row, type, receipt);

    public override void Init(bool pReset)
    {
        base.Init(pReset);
        ShowInfo();
        ShowReward();
        vTabs.Choose(0, true);
    }

    public void ChangeMenuTab(int pTab) => (vInfo.Active, vReward.Active) = (pTab == 0, pTab == 1);

    void ShowInfo()
    {
        if (Info is not { aSpecialShotAssetSpec: { } asset, aSpecialShotStageSpec: { } stage, aSpecialShotRewardSpec: { } reward }) return;
        // Ring 0 is the cup and has no radius, so ring 1 takes aAimRadius[0] and so on. Colours
        // and bags are indexed by the ring itself and must reach up to cNone - 1. The outermost
        // ring has stamp place 0 and the cup the last.
        Rows.Fill(vRing, Enumerable.Range(0, SpecialRings.cNone), (row, ring) => row.Get<RingRow>()!.Init(vColors[ring], ring == 0 ? Words.Of("SpecialShot_Cup") : Words.Of(SpecialRings.Yards(stage.aAimRadius[ring - 1])), ring == 0 ? "" : "yd",
            reward.aItemBoxID[ring], SpecialShotAssetSpecTable.GetComplete(ring, asset, User.aUserSpecialShot), SpecialRings.cNone - 1 - ring));
    }

    void ShowReward()
    {
        if (Info is not { aSpecialShotAssetSpec: { } asset, aSpecialShotRewardSpec: { } reward }) return;
        var points = User.aUserSpecialShot?.aSP ?? 0;
        // The ring doubles as the index that the row later sends to the server.
        Rows.Fill(vItem, Enumerable.Range(0, SpecialRings.cNone), (row, ring) => row.Get<UISpecialShotRewardItem>()!.Init(asset.aGetItemBoxCostPoint[ring], reward.aItemBoxID[ring], asset.aGetItemBoxMaxCount[ring], ring, Refresh));
        vPoints.Value = Words.Of("SpecialShot_Points", points);
        // What the cheapest open bag still costs: with 120 points and prices of 150 and 300 it is
        // 30. A price of 100 would give -20, which reads as enough. Completed rings don't count,
        // and if none is open the result is 0.
        var next = Enumerable.Range(0, SpecialRings.cNone).Where(ring => !SpecialShotAssetSpecTable.GetComplete(ring, asset, User.aUserSpecialShot)).Select(ring => asset.aGetItemBoxCostPoint[ring] - points).DefaultIfEmpty().Min();
        vNext.Value = aIsComplete ? "" : next > 0 ? Words.Of("SpecialShot_Next", next) : Words.Of("SpecialShot_Enough");
    }

    /// <summary>A bag was taken.</summary>
    void Refresh()
    {
        ShowInfo();
        ShowReward();
        ShowShots();
    }
}
