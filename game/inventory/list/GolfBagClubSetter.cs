using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>All clubs of a type in the order of the tours, four in a row.</summary>
public sealed class GolfBagClubSetter : Component
{
    const int cInRow = 4, cTours = 10;

    public Text vClubCategory = null!, vClubSub = null!;
    /// <summary>The pattern of the others; its first child is that of the clubs.</summary>
    public Node vRow = null!;

    public void Init(ECLUB_TYPE pCategory, Action<GolfCustomClub>? pAction)
    {
        var clubs = Enumerable.Range(0, cTours).Select(tour => GolfBagClubPopup.GetOfTour(pCategory, tour)).Where(club => club.Club != null).ToList();
        vClubCategory.Value = GolfBagClubPopup.GetTitle(pCategory);
        vClubSub.Value = $"{clubs.Count(club => !club.IsLocked)}/{clubs.Count}";
        var rows = clubs.Chunk(cInRow).ToList();
        Rows.Fill(vRow, rows, (_, _) => { }); // before the pattern has cards of its own
        Rows.Fill(vRow, rows, (row, four) =>
            Rows.Fill(row.Children[0], four, (card, club) => card.Get<GolfBagItem>()!.InitClub(club.Club, club.IsLocked, false, true, pAction, GOLFBAG_CLUB_TYPE.TOUR_CLUB, true)));
    }
}
