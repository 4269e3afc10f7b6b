/*
 * Lays out the clubs on offer in the group of cards made for their number, and opens the ticket
 * popup for the one tapped.
 */
namespace TeeSurge;

/// <summary>The legends of a weekend, of which the player may borrow one.</summary>
public sealed class GolfClubExperienceEventPopup : BasePopup
{
    /// <summary>For two clubs, for three.</summary>
    public Node[] vGroups = [];
    public Text vHours = null!;

    const int cFewest = 2;

    public void Init(List<RentClub> pClubs, int pLevel, int pHours)
    {
        vHours.Value = Words.Of("Rent_Legendary_Hours", pHours);
        var clubs = pClubs.OrderBy(club => club.aRentClubCode).ToList();
        // Two clubs take group 0, three take group 1; a count without a group leaves them all
        // hidden.
        for (var i = 0; i < vGroups.Length; i++) vGroups[i].Active = i == clubs.Count - cFewest;
        // Cards and clubs are paired in order, lowest code first. This popup goes along as the
        // caller, so that the ticket can close it.
        if (vGroups.ElementAtOrDefault(clubs.Count - cFewest) is { } group)
            foreach (var (card, rented) in group.AllBelow<GolfBagItem>(true).Zip(clubs))
                GolfClubExperienceTicketPopup.ShowClub(card, rented.aRentClubCode, pLevel, false,
                    _ => FrontPopupMgr.ShowGolfExperienceTicketPopup(GolfClubExperience.Status.Weekend, rented.aRentClubCode, pLevel, rented.aRentImpactLevel, pHours, this));
        ActivePopup();
    }

    public void Sample() => Init([new() { aRentClubCode = 1104 }, new() { aRentClubCode = 1207 }, new() { aRentClubCode = 1303 }], 3, 24);
}
