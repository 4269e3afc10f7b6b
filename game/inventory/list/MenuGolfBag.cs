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
    List<(GolfBagClubSetter Setter, ECLUB_TYPE Type)> mSetters = [];

    static GameUserData User => GameUserData.main;

    protected override void WhenCreated() => vTabs.Chosen.Add(tab =>
    {
        if (tab == 0) OnInitClubList();
        else OnInitBallList();
    });

    public void OnInitClubList()
    {
        (vClubPage.Active, vBallPage.Active) = (true, false);
        vGolfBagMyInven.Init(User.aGolfBagDict, User.aSelectGolfBagIdx, true, ChangeGolfBagIndex, OnClickMyClub);
        var types = Enumerable.Range((int)ECLUB_TYPE.DRIVER, GolfBagMyInventory.cTypes).Cast<ECLUB_TYPE>().ToList();
        foreach (var (setter, _) in mSetters) setter.Node.Place = int.MaxValue; // in their own order again
        Rows.Fill(vClubSetter, types, (_, _) => { }); // before the pattern has rows of its own
        mSetters = [];
        Rows.Fill(vClubSetter, types, (setter, type) => mSetters.Add((setter.Get<GolfBagClubSetter>()!, type)));
        Stop(mFilling);
        mFilling = Run(FillClubs(mSetters));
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

    /// <summary>All clubs of its type come first below the bag.</summary>
    void OnClickMyClub(GolfCustomClub pClub)
    {
        vGolfBagMyInven.SetSelectButton(pClub.aClubType);
        if (mSetters.Find(known => known.Type == pClub.aClubType).Setter is { } setter) setter.Node.Place = vGolfBagMyInven.Node.Place + 1;
    }

    /// <summary>In the bag the club tells of itself, else it is held beside the bag's.</summary>
    public void ShowClubInfoPopup(GolfCustomClub pClub) => ClubPopups.Open(pClub, false, _ => OnInitClubList());

    public void Sample() => vTabs.Choose(0, true);
}
