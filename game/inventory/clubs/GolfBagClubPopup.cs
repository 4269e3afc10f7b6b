using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>All clubs of one type, from the starter to that of the last tour.</summary>
public sealed class GolfBagClubPopup : BasePopup
{
    static readonly string[] sTitles = ["Driver", "Wood", "LongIron", "MiddleIron", "ShortIron", "Wedge", "SandWedge", "Putter"];

    public Text vTitle = null!, vFound = null!;
    public Slider vFoundBar = null!;
    /// <summary>One for each tour, the starter first.</summary>
    public List<GolfBagItem> vClubs = [];

    ECLUB_TYPE mClubType = ECLUB_TYPE.DRIVER;
    Action? mStartCallback, mEndCallback;
    GolfCustomClub? mRecommendClub;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Hear(GameUserData.Changed, () =>
        {
            if (Node.ActiveInTree && aActiveStatus) initClubList();
        });
    }

    public void Init(ECLUB_TYPE pClubType, Action? pStartCallback, Action? pEndCallback)
    {
        (mClubType, mStartCallback, mEndCallback) = (pClubType, pStartCallback, pEndCallback);
        vTitle.Value = GetTitle(pClubType);
        initClubList();
        ActivePopup();
        mStartCallback?.Invoke();
    }

    internal static string GetTitle(ECLUB_TYPE pType) => Words.Of("ClubName_" + sTitles[(int)pType - 1]);

    /// <summary>The player's own, or how it would begin.</summary>
    internal static (GolfCustomClub? Club, bool IsLocked) GetOfTour(ECLUB_TYPE pType, int pTour)
    {
        if (GolfClubSpecTable.get.GetTourDefaultSpec((int)pType, pTour) is not { } spec) return default;
        var own = GameUserData.main.aGolfInven.GetClub(pType, spec.aCode);
        return (own ?? GolfCustomClub.GetInstance(spec.aCode, 1, 0, 0), own == null);
    }

    void initClubList()
    {
        var user = GameUserData.main;
        mRecommendClub = user.aGolfInven.GetUpgradeRecommendClub(mClubType);
        if (user.aGolfInven.GetClubDic(mClubType) == null) return;
        int all = 0, found = 0;
        for (var tour = 0; tour < vClubs.Count; tour++)
        {
            var (club, isLocked) = GetOfTour(mClubType, tour);
            vClubs[tour].Node.Active = club != null;
            if (club == null) continue;
            all++;
            if (!isLocked) found++;
            ShowClub(vClubs[tour], club, isLocked);
        }
        vFound.Value = $"{found}/{all}";
        vFoundBar.Value = (float)found / Math.Max(1, all);
    }

    void ShowClub(GolfBagItem pCard, GolfCustomClub pClub, bool pIsLocked)
    {
        var user = GameUserData.main;
        pCard.InitClub(pClub, pIsLocked, false, true, OnClickClub, GOLFBAG_CLUB_TYPE.TOUR_CLUB, true);
        var isInBag = user.HasCurrentGolfBagClub(mClubType, pClub.aClubCode);
        var isNew = !pIsLocked && user.aGolfInven.IsNewClubPref(pClub.aClubCode);
        var isRecommended = !isInBag && !isNew && mRecommendClub?.aClubCode == pClub.aClubCode;
        pCard.SetRedBadge(false, false);
        pCard.SetGreenBadge(isRecommended, 0, isRecommended, isRecommended);
        pCard.SetRedBadge(isNew && !isInBag, true);
    }

    void OnClickClub(GolfCustomClub pClub) => ClubPopups.Open(pClub, false, pClose =>
    {
        if (pClose) OnClickClose();
        else initClubList();
    }, recommended: mRecommendClub);

    public override void OnClickClose()
    {
        if (!Node.Active || !aActiveStatus) return;
        GameUserData.main.aGolfInven.ClearBadges(mClubType);
        mEndCallback?.Invoke();
        base.OnClickClose();
    }
}
