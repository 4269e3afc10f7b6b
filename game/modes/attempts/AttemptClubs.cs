namespace TeeSurge;

/// <summary>What an event is played with. Clubs and ball are lent, so there is nothing to choose.</summary>
public sealed class AttemptClubs : BasePopup
{
    const int cInRow = 4;
    /// <summary>A club that is alone has room.</summary>
    const float cAlone = 1.7f;

    /// <summary>Each with a card as pattern.</summary>
    public List<Node> vRows = [];
    public Image vBall = null!;
    public BaseButton vBallButton = null!;

    int mBall;

    static string aKind => Words.Of("GolfBags_Club_SpecialClub");

    /// <param name="pTellsMore">A tap on a club or the ball shows all that it can do.</param>
    public void Init(IReadOnlyList<GolfCustomClub> pClubs, GolfCustomBall? pBall, bool pTellsMore)
    {
        ActivePopup();
        for (var i = 0; i < vRows.Count; i++)
        {
            var clubs = pClubs.Skip(i * cInRow).Take(cInRow).ToList();
            vRows[i].Active = clubs.Count > 0;
            vRows[i].LocalScale = new(pClubs.Count == 1 ? cAlone : 1);
            Rows.Fill(vRows[i].Children[0], clubs, (row, club) =>
            {
                var card = row.Get<GolfBagItem>()!;
                card.InitClub(club, false, true, false, pTellsMore ? FrontPopupMgr.ShowAttemptClub : null, GOLFBAG_CLUB_TYPE.MINE);
                card.vBottomText!.Value = aKind;
            });
        }
        vBall.Node.Parent.Show(pBall != null);
        vBallButton.Enabled = pTellsMore;
        if (pBall == null) return;
        mBall = pBall.aBallCode;
        vBall.Sprite = Assets.Load<Sprite>(mBall.ToString());
    }

    /// <summary>A club that is lent can't be changed.</summary>
    internal static void Tell(GolfBagSinglePopup pPopup, GolfCustomClub pClub)
    {
        pPopup.Init(pClub, pIsLongDriver: true);
        pPopup.vInfo.vTour!.Value = pPopup.vInfo.vClub.vBottomText!.Value = aKind;
    }

    public void OnClickBall() => FrontPopupMgr.ShowShopBallInfoPopup(mBall, null);

    public void Sample() => Init([.. Enumerable.Range(1, 8).Select(type => GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec(type, 0))).OfType<GolfCustomClub>()], GolfCustomBall.GetInstance(GolfCustomBall.cDefaultBall), true);
}
