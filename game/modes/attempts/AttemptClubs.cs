namespace TeeSurge;

/// <summary>What an event is played with. Clubs and ball are lent, so there is nothing to choose.</summary>
public sealed class AttemptClubs : BasePopup
{
    const int cInRow = 4;

    /// <summary>Each with a card as pattern.</summary>
    public List<Node> vRows = [];
    public Image vBall = null!;

    public void Init(IReadOnlyList<GolfCustomClub> pClubs, GolfCustomBall? pBall)
    {
        ActivePopup();
        for (var i = 0; i < vRows.Count; i++)
        {
            var clubs = pClubs.Skip(i * cInRow).Take(cInRow).ToList();
            vRows[i].Active = clubs.Count > 0;
            Rows.Fill(vRows[i].Children[0], clubs, (card, club) => card.Get<GolfBagItem>()!.InitClub(club, false, true, false, null, GOLFBAG_CLUB_TYPE.MINE));
        }
        vBall.Node.Parent.Show(pBall != null);
        if (pBall != null) vBall.Sprite = Assets.Load<Sprite>(pBall.aBallCode.ToString());
    }

    public void Sample() => Init([.. Enumerable.Range(1, 8).Select(type => GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec(type, 0))).OfType<GolfCustomClub>()], GolfCustomBall.GetInstance(GolfCustomBall.cDefaultBall));
}
