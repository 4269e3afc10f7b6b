namespace TeeSurge;

/// <summary>The legends of a weekend, of which the player may borrow one.</summary>
public sealed class GolfClubExperienceEventPopup : BasePopup
{
    public GolfBagItem[] vClubs = [];
    public Text vHours = null!;

    public void Init(List<RentClub> pClubs, int pLevel, int pHours)
    {
        vHours.Value = Words.Of("Rent_Legendary_Hours", pHours);
        var clubs = pClubs.OrderBy(club => club.aRentClubCode).ToList();
        for (var i = 0; i < vClubs.Length; i++)
        {
            vClubs[i].Node.Active = i < clubs.Count;
            if (i >= clubs.Count) continue;
            var rented = clubs[i];
            GolfClubExperienceTicketPopup.ShowClub(vClubs[i], rented.aRentClubCode, pLevel, false,
                _ => FrontPopupMgr.ShowGolfExperienceTicketPopup(GolfClubExperience.Status.Weekend, rented.aRentClubCode, pLevel, rented.aRentImpactLevel, pHours, this));
        }
        ActivePopup();
    }

    public void Sample() => Init([new() { aRentClubCode = 1104 }, new() { aRentClubCode = 1207 }, new() { aRentClubCode = 1303 }], 3, 24);
}
