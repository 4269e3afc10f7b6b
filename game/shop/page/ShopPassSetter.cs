/*
 * Lays out a slot for each quest pass not yet owned; without pass data there are none, and the
 * section is absent.
 */
namespace TeeSurge;

/// <summary>The two passes of a quest season, as far as the player lacks them.</summary>
public sealed class ShopPassSetter : ShopSection
{
    public override eShopPos aPos => eShopPos.Pass;
    static List<int> Offers => GolfPassMgr.main.aPassData is { } own ? [.. own.aPass1 == 0 ? [1] : (int[])[], .. own.aPass2 == 0 ? [2] : (int[])[]] : [];
    public override bool aIsPresent => Offers.Count > 0;

    public override void Fill() => Lay([.. Offers.Select(pass => Deal.Of(DealKind.Pass, pass)).OfType<Deal>()], (slot, deal) =>
    {
        slot.Fill(deal, Buy);
        slot.vAmount.Value = PassPurchasePopup.NameOf(deal.Id);
        slot.vPicture.Sprite = Assets.Load<Sprite>("pass_point");
    });

    /// <summary>
    /// Hides the Buy of ShopSection, so the slots open the pass popup instead. Its callback lays
    /// the shelf again, since the owned pass must go.
    /// </summary>
    new void Buy(Deal pPass) => FrontPopupMgr.ShowPassPurchasePopup(false)?.Init(pPass.Id, () =>
    {
        if (this) Fill();
    });

    public void Sample()
    {
        GolfPassMgr.main.UpdateQuestAchieve(new());
        Fill();
        Enter(true);
    }
}
