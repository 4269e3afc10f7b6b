using System.Collections;
using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>The lobby's page of golf bags, clubs and balls.</summary>
public partial class MenuNewGolfBag : MainPage
{
    /// <summary>The first one is bag 1.</summary>
    public List<GolfBagNewSlot> vMyBag = [];
    /// <summary>Each shows the club of the type at its place in <see cref="vClubType"/>.</summary>
    public List<GolfBagItem> vMyClub = [];
    /// <summary>Behind each card; it glows when the club can grow.</summary>
    public List<Node> vMyGlow = [];
    public ECLUB_TYPE[] vClubType = [ECLUB_TYPE.WEDGE, ECLUB_TYPE.SHORT_IRON, ECLUB_TYPE.LONG_IRON, ECLUB_TYPE.DRIVER, ECLUB_TYPE.SAND_WEDGE, ECLUB_TYPE.MIDDLE_IRON, ECLUB_TYPE.WOOD];
    public GolfBagBallItem vMyBall = null!;
    public Text vBallName = null!;
    public UITooltip vLockTooltip = null!;

    float mLooked;

    public override EMainMenu aMenu => EMainMenu.EGolfBags;
    public override int aAlarmSort => 3;
    /// <summary>A club has finished its training.</summary>
    public override bool aAlarmColor => GameUserData.main.aTraining.HasState(Training.TrainingState.Complete);

    protected override void WhenCreated() => Hear(GameUserData.Changed, () =>
    {
        if (Node.ActiveInTree) ShowBag();
    });

    /// <summary>The time of a club on loan can end while one looks at it.</summary>
    protected override void EachFrame()
    {
        if ((mLooked += Clock.Delta) < 1) return;
        mLooked = 0;
        if (GolfClubExperience.TakeOutEnded()) ShowBag();
    }

    protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        ReplaceSpentBall();
        GameUserData.main.aGolfInven.SaveClubPrefs();
        ShowBag();
        AddBags();
        if (TrainingTooltip.aShowTrainingPopup) FrontPopupMgr.ShowTrainingMainPopup();
        TrainingTooltip.aShowTrainingPopup = false;
        yield break;
    }

    protected override IEnumerator Leave()
    {
        GameUserData.main.aGolfInven.SaveClubPrefs();
        yield break;
    }

    public override IEnumerator MenuReselect()
    {
        yield return null;
        ShowBag();
    }

    /// <summary>Balls of events go when the last one is played.</summary>
    static void ReplaceSpentBall()
    {
        var user = GameUserData.main;
        if (user.aSelectedBall is not { aIsEventBall: true, aBallCount: <= 0 } || user.aGolfInven.GetBall(GolfCustomBall.cDefaultBall) is not { } usual) return;
        user.SetSelectBall(usual);
        user.SetMatchBall(usual);
    }

    /// <summary>With the second and the third tour comes another bag, filled like the first one.</summary>
    void AddBags()
    {
        var user = GameUserData.main;
        if (HttpClient.main is not { } server || !user.aGolfBagDict.TryGetValue(1, out var first)) return;
        for (var number = 2; number <= Math.Min(vMyBag.Count, user.aMaxTour); number++)
        {
            if (user.aGolfBagDict.ContainsKey(number)) continue;
            var added = number;
            var clubs = first.aAllClubs.Where(club => club.rentGolfClub == null).OrderBy(club => club.aClubType).ToList();
            server.RequestAddGolfBag(number, [.. clubs.Select(club => club.aClubCode)], _ =>
            {
                GolfBags bag = new();
                foreach (var club in clubs) bag.SetClub(club);
                user.aGolfBagDict[added] = bag;
                if (this) ShowBag();
            });
        }
    }

    void ShowBag()
    {
        GolfClubExperience.TakeOutEnded();
        var user = GameUserData.main;
        for (var i = 0; i < vMyBag.Count; i++)
        {
            var isOpen = user.aGolfBagDict.ContainsKey(i + 1);
            vMyBag[i].Init(i + 1, isOpen, isOpen && user.aSelectGolfBagIdx == i + 1, OnSelectBag, OnClickLockedBag);
        }
        if (!user.aGolfBagDict.TryGetValue(user.aSelectGolfBagIdx, out var bag)) return;
        for (var i = 0; i < Math.Min(vClubType.Length, vMyClub.Count); i++)
            ShowClub(i, bag.GetClub(vClubType[i]));
        ShowBall(user.aSelectedBall);
        UpdateDots();
    }

    /// <summary>A bag without such a club has an empty place.</summary>
    void ShowClub(int pPlace, GolfCustomClub? pClub)
    {
        var inven = GameUserData.main.aGolfInven;
        var (type, card) = (vClubType[pPlace], vMyClub[pPlace]);
        card.InitClub(pClub, false, true, true, OnClickClub, GOLFBAG_CLUB_TYPE.MINE);
        if (pPlace < vMyGlow.Count) vMyGlow[pPlace].Active = pClub is { aIsEnoughCard: true };
        if (pClub == null) return;
        var hasNew = inven.GetNewClubCount(type) > 0;
        card.SetRedBadge(hasNew, false);
        if (hasNew) return;
        // A club that can grow has an arrow of its own; this one tells of others of its type.
        var growing = inven.GetUpgradableClubCount(type, false);
        card.SetGreenBadge(growing > 0 && !pClub.aIsEnoughCard, growing, inven.GetUpgradeRecommendClub(type) != null, false);
    }

    void ShowBall(GolfCustomBall? pBall)
    {
        vMyBall.InitBall(pBall, 0, OnClickBall);
        vBallName.Value = pBall?.aBallName ?? "";
    }

    void OnSelectBag(int pNumber)
    {
        GameUserData.main.SetSelecGolfBagIdx(pNumber);
        ShowBag();
    }

    void OnClickLockedBag(int pNumber)
    {
        vLockTooltip.vText!.Value = Words.Of("GolfBags_Bag_Locked", pNumber);
        vLockTooltip.Node.Active = true;
    }

    void OnClickClub(GolfCustomClub pClub) => FrontPopupMgr.Show_Popup_Club_Club(pClub.aClubType, null, ShowBag);

    void OnClickBall(GolfCustomBall pBall) => FrontPopupMgr.Show_Popup_Club_Ball(_ => ShowBag());

    public void OnClickBallRow() => vMyBall.OnClickBall();

    public void Sample() => Run(MenuEnable(default, 0, default));
}
