using System.Collections;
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

    Routine? mFilling;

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
        List<(GolfBagClubSetter Setter, ECLUB_TYPE Type)> setters = [];
        Rows.Fill(vClubSetter, types, (setter, type) => setters.Add((setter.Get<GolfBagClubSetter>()!, type)));
        Stop(mFilling);
        mFilling = Run(FillClubs(setters));
        vScroll.Normalized = Vector2.UnitY;
    }

    /// <summary>Eighty cards at once would hold the game up; those below the view can come a moment later.</summary>
    IEnumerator FillClubs(List<(GolfBagClubSetter Setter, ECLUB_TYPE Type)> setters)
    {
        foreach (var (setter, type) in setters)
        {
            setter.Init(type, ShowClubInfoPopup);
            yield return null;
        }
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
