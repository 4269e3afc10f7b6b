/*
 * Adds to the shop's bag popup a list of the clubs in the rate table for the deal's first item,
 * best grade first.
 */
namespace TeeSurge;

/// <summary>The day's bag with all clubs that may be in it.</summary>
public sealed class GolfBoxSPPopup : ShopBagPopup
{
    public GolfBagItem vClubTemplate = null!;
    public ScrollView vClubs = null!;

    public override void Init(Deal deal, int lockedUntil = 0)
    {
        base.Init(deal, lockedUntil);
        var inven = GameUserData.main.aGolfInven;
        // The player's own club is preferred; otherwise one of level 1 without cards stands in.
        // Codes that give no club are dropped by OfType, and a bag without a rate list leaves the
        // list empty.
        var clubs = (GolfBagRateSpecTable.get.GetRateClubs(deal.Gives[0].aCode) ?? []).Select(code => inven.GetClub(code) ?? GolfCustomClub.GetInstance(code, 1, 0, 0)).OfType<GolfCustomClub>().OrderByDescending(club => club.GetGrade());
        Rows.Fill(vClubTemplate.Node, clubs, (node, club) =>
        {
            var card = node.Get<GolfBagItem>()!;
            card.InitClub(club, false, true, false, shown => ClubPopups.Open(shown), GOLFBAG_CLUB_TYPE.TOUR_CLUB);
            // The level group is shown only for clubs that are not in the inventory.
            if (card.vSlider) card.vSlider.vLevelGroup.Show(!club.aIsInvenClub);
        });
        vClubs.Normalized = Vector2.Zero;
    }
}
