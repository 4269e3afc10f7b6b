using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>An older page of the bags: the clubs of one, and below them all clubs there are, type by type. Balls lie behind a tab.</summary>
public sealed class MenuGolfBag : Component
{
    public GolfBagMyInventory vGolfBagMyInven = null!;
    /// <summary>The pattern of the others.</summary>
    public Node vClubSetter = null!;
    public TabStrip vTabs = null!;
    public ScrollView vScroll = null!;
    public Node vClubPage = null!, vBallPage = null!;
    public GolfBagBallInventory vBallInventory = null!;

    static GameUserData User => GameUserData.main;

    protected override void WhenCreated() => vTabs.Chosen.Add(tab =>
    {
        if (tab == 0) OnInitClubList();
        else OnInitBallList();
    });

    public void OnInitClubList()
    {
        (vClubPage.Active, vBallPage.Active) = (true, false);
        vGolfBagMyInven.Init(User.aGolfBagDict, User.aSelectGolfBagIdx, true, ChangeGolfBagIndex, ShowClubInfoPopup);
        var types = Enumerable.Range((int)ECLUB_TYPE.DRIVER, GolfBagMyInventory.cTypes).Cast<ECLUB_TYPE>().ToList();
        Rows.Fill(vClubSetter, types, (_, _) => { }); // before the pattern has rows of its own
        Rows.Fill(vClubSetter, types, (setter, type) => setter.Get<GolfBagClubSetter>()!.Init(type, ShowClubInfoPopup));
        vScroll.Normalized = Vector2.UnitY;
    }

    public void OnInitBallList()
    {
        (vClubPage.Active, vBallPage.Active) = (false, true);
        vBallInventory.Init(User.aGolfInven.mBalls, User.aSelectedBall?.aBallCode ?? GolfCustomBall.cDefaultBall, ball =>
        {
            User.SetSelectBall(ball);
            vBallInventory.RefreshSelect(ball.aBallCode);
        });
    }

    void ChangeGolfBagIndex(int pNumber)
    {
        User.SetSelecGolfBagIdx(pNumber);
        OnInitClubList();
    }

    /// <summary>In the bag the club tells of itself, else it is held beside the bag's.</summary>
    void ShowClubInfoPopup(GolfCustomClub pClub) => ClubPopups.Open(pClub, false, _ => OnInitClubList());

    public void Sample() => vTabs.Choose(0, true);
}
