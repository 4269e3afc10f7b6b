using System.Collections;
using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>The clubs of a bag, or all that there are, to choose one for training or only to look at them.</summary>
public sealed class TrainingClubSelectPopup : BasePopup
{
    public enum TabType { Bag, All }

    const int cClubs = 8;
    static readonly ECLUB_TYPE[] cTypeOrder = [ECLUB_TYPE.PUTTER, ECLUB_TYPE.DRIVER, ECLUB_TYPE.WOOD, ECLUB_TYPE.LONG_IRON, ECLUB_TYPE.MIDDLE_IRON, ECLUB_TYPE.SHORT_IRON, ECLUB_TYPE.WEDGE, ECLUB_TYPE.SAND_WEDGE];

    public Text vTitle = null!;
    public TabStrip vTabs = null!;
    public GolfBagNewSlot[] vBags = [];
    public ScrollView vScroll = null!;
    /// <summary>The pattern of all lines.</summary>
    public TrainingClubSelectGroup vGroup = null!;
    public Rect vFrame = null!;

    float mTallest;
    bool mIsJustForShow;
    int mBagIdx = 1, mClubCode;
    Action<TrainingClubSelectPopup, GolfCustomClub>? mSelectCallback;

    static GameUserData User => GameUserData.main;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        mTallest = vFrame.Size.Y;
        vTabs.Chosen.Add(_ => initClubs());
    }

    /// <param name="pClubCode">The list begins with it; 0 for none.</param>
    /// <param name="pSelect">Gets a club that can be trained. Whoever takes it closes the list.</param>
    public void Init(int pClubCode, int pTabIndex, bool pIsJustForShow, Action<TrainingClubSelectPopup, GolfCustomClub>? pSelect)
    {
        (mClubCode, mIsJustForShow, mSelectCallback, mBagIdx) = (pClubCode, pIsJustForShow, pSelect, User.aSelectGolfBagIdx);
        vTitle.Value = Words.Of(pIsJustForShow ? "GolfBags_Tab_Clubs" : "Training_ClubSelect_Title");
        ActivePopup();
        vTabs.Choose(pTabIndex, true);
    }

    public void OnSelectBag(int pBagIdx)
    {
        mBagIdx = pBagIdx;
        initClubs();
    }

    void initClubs()
    {
        var isBag = (TabType)vTabs.aChosen == TabType.Bag;
        for (var i = 0; i < vBags.Length; i++) vBags[i].Init(i + 1, isBag && User.aGolfBagDict.ContainsKey(i + 1), i + 1 == mBagIdx, OnSelectBag);
        List<(ECLUB_TYPE? Type, (GolfCustomClub, bool)[] Clubs)> lines = [];
        void Add(ECLUB_TYPE? type, IEnumerable<(GolfCustomClub, bool)> clubs)
        {
            foreach (var line in clubs.Chunk(TrainingClubSelectGroup.cAcross))
            {
                lines.Add((type, line));
                type = null;
            }
        }
        if (isBag) Add(null, Enumerable.Range(1, cClubs).Select(type => User.aGolfBagDict.GetValueOrDefault(mBagIdx)?.GetClub((ECLUB_TYPE)type)).OfType<GolfCustomClub>().Select(club => (club, false)));
        else foreach (var type in cTypeOrder) Add(type, getAllTourClubs(type, type != ECLUB_TYPE.PUTTER));
        Rows.Fill(vGroup.Node, lines, (row, line) => row.Get<TrainingClubSelectGroup>()!.Init(line.Type, line.Clubs, mIsJustForShow, onClickItem));
        vScroll.Normalized = new(0, 1);
        Run(FitCards());
        if (mClubCode != 0 && !isBag) Run(FocusClub(mClubCode));
    }

    /// <summary>The frame ends below its last cards. Its top stays, so that no tab moves under the finger.</summary>
    IEnumerator FitCards()
    {
        yield return Wait.FrameEnd;
        if (vScroll.Content is not { } cards || vScroll.Viewport is not { } view) yield break;
        var height = Math.Min(mTallest, vFrame.Whole.Y - view.Whole.Y + cards.Whole.Y);
        vFrame.Size = vFrame.Size with { Y = height };
        vFrame.Position = new(0, (mTallest - height) / 2);
    }

    /// <summary>How long the list is counts from the next frame on.</summary>
    IEnumerator FocusClub(int pCode)
    {
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        if (GetCard(pCode) is not { Parent: { Parent: { Rect: { } line } } } || vScroll.Content is not { } all || vScroll.Viewport is not { } view) yield break;
        var top = -line.Node.LocalPosition.Y - line.Whole.Y / 2;
        var room = all.Whole.Y - view.Whole.Y;
        if (room > 0) vScroll.Normalized = new(0, Math.Clamp(1 - top / room, 0, 1));
    }

    /// <summary>None while the club isn't listed.</summary>
    [Living]
    public Node? GetCard(int pCode) => vGroup.Node.Parent!.AllBelow<TrainingClub>().Find(card => card.GetClub()?.aClubCode == pCode) is { } found ? found.Node : null;

    /// <summary>As if its card was tapped.</summary>
    public void Choose(int pCode)
    {
        if (User.aGolfInven.GetClub(pCode) is { } club) onClickItem(club);
    }

    /// <summary>One of each tour, with whether the player lacks it.</summary>
    public static List<(GolfCustomClub Club, bool IsLocked)> getAllTourClubs(ECLUB_TYPE pType, bool pWithoutStarter)
    {
        List<(GolfCustomClub, bool)> clubs = [];
        for (var tour = pWithoutStarter ? 1 : 0; tour <= GolfClubSpecTable.get.GetMaxTour((int)pType); tour++)
        {
            if (GolfClubSpecTable.get.GetTourDefaultSpec((int)pType, tour) is not { } spec) continue;
            var own = User.aGolfInven.GetClub(pType, spec.aCode);
            if ((own ?? GolfCustomClub.GetInstance(spec.aCode, 1, 0, 0)) is { } club) clubs.Add((club, own == null));
        }
        return clubs;
    }

    /// <summary>Why a club can't be trained; none if it can.</summary>
    public static string? GetWarning(GolfCustomClub pClub) =>
        pClub.aIsDefaultClub && (pClub.aClubType != ECLUB_TYPE.PUTTER || TrainingClubSpecTable.get.GetMaxLevel(pClub.aClubCode) == 0) ? "Training_Popup_Warning_01"
        : pClub.aIsMaxImpactLevel ? "Training_Popup_Warning_02"
        : User.aTraining.GetSlotByClubCode(pClub.aClubCode) >= 0 ? "Training_Popup_Warning_03"
        : pClub.rentGolfClub != null ? "Rent_Legendary_Traning_Error" : null;

    void onClickItem(GolfCustomClub pClub)
    {
        if (mIsJustForShow) ClubPopups.Open(pClub, true);
        else if (GetWarning(pClub) is { } warning) UIPopupComm.MessageBox("", warning);
        else mSelectCallback?.Invoke(this, pClub);
    }

    public void Sample() => Init(0, 0, false, null);
}

/// <summary>A line of clubs; the first one of a type has its name above it.</summary>
public sealed class TrainingClubSelectGroup : Component
{
    public const int cAcross = 4;
    static readonly (string Name, string Use)[] sTypes =
    [
        ("Driver", "TeeShotOnly"), ("Wood", "TeeFairWay"), ("LongIron", "TeeFairWay"), ("RoughIron", "OutOftheRough"),
        ("ShortIron", "TeeFairWay"), ("Wedge", "FairWay"), ("SandWedge", "OutOftheSand"), ("Putter", "OntheGreen"),
    ];

    public Node vHead = null!;
    public Text vName = null!, vUse = null!;
    public TrainingClub[] vClubs = [];

    /// <summary>Where clubs of a type are played.</summary>
    public static string UseOf(ECLUB_TYPE pType) => Words.Of("GolfBags_Setter_Sub_" + sTypes[(int)pType - 1].Use);

    /// <param name="pIsJustForShow">A club that the player lacks can be looked at, too.</param>
    public void Init(ECLUB_TYPE? pType, (GolfCustomClub Club, bool IsLocked)[] pClubs, bool pIsJustForShow, Action<GolfCustomClub> pClick)
    {
        vHead.Active = pType != null;
        if (pType is { } type)
        {
            vName.Value = Words.Of("ClubName_" + sTypes[(int)type - 1].Name);
            vUse.Value = UseOf(type);
        }
        for (var i = 0; i < vClubs.Length; i++)
        {
            if (i < pClubs.Length) vClubs[i].UpdateClubForSelectPopup(pClubs[i].Club, pClubs[i].IsLocked, pClubs[i].IsLocked && !pIsJustForShow ? null : pClick);
            else vClubs[i].SetEmpty();
        }
    }
}
