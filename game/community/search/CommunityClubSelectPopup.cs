/*
 * Holds which golf clubs a search is limited to and lets the player tick them. CommunityClubData
 * keeps the choice in static state: Init builds unticked entries by type, and the popup and its
 * rows change these same entries directly. A tap on a card therefore counts at once, and closing
 * only tells the caller, which reads the choice through GetSelectedClubList.
 */
namespace TeeSurge;

/// <summary>The clubs that plays can be searched for: of each type the first one of each tour.</summary>
public static class CommunityClubData
{
    public sealed class CommunityGolfClubSpec(GolfClubSpec pSpec)
    {
        public GolfClubSpec vSpec => pSpec;
        public bool vIsSelected { get; set; }
    }

    /// <summary>
    /// Init replaces the whole list, so entries held from before no longer count.
    /// </summary>
    public static List<List<CommunityGolfClubSpec>> vSpecGroupList { get; private set; } = [];

    static CommunityClubData() => Loop.Resetting += () => vSpecGroupList = [];

    static IEnumerable<CommunityGolfClubSpec> All => vSpecGroupList.SelectMany(group => group);
    /// <summary>
    /// Also true while the list is empty, as it is before the first Init.
    /// </summary>
    public static bool vAllSelected => All.All(entry => entry.vIsSelected);

    /// <summary>Nothing is chosen.</summary>
    public static void Init() =>
        vSpecGroupList = [.. GolfClubSpecTable.get.aDefaultSpec.OrderBy(type => type.Key).Select(type => type.Value.OrderBy(club => club.Key).Select(club => new CommunityGolfClubSpec(club.Value)).ToList())];

    /// <summary>All is as good as none: any club will do.</summary>
    public static List<int> GetSelectedClubList() => vAllSelected ? [] : [.. All.Where(entry => entry.vIsSelected).Select(entry => entry.vSpec.aCode)];

    /// <summary>
    /// Codes without an entry are passed over. An empty list unticks all, so a full choice saved by
    /// GetSelectedClubList comes back with nothing ticked, which means the same to a search.
    /// </summary>
    public static void SetSelectedClubList(List<int> pClubs)
    {
        foreach (var entry in All) entry.vIsSelected = pClubs.Contains(entry.vSpec.aCode);
    }

    public static void SelectAll(bool pOn)
    {
        foreach (var entry in All) entry.vIsSelected = pOn;
    }
}

/// <summary>Chooses among them.</summary>
public sealed class CommunityClubSelectPopup : BasePopup
{
    public ListState vGroups = null!;
    public UICheckBox vToggleSelectAll = null!;

    Action? mSelected;

    public void Init(Action? pSelected)
    {
        ActivePopup();
        mSelected = pSelected;
        vToggleSelectAll.Init(_ => OnToggleSelectAll(), 0);
        Fill();
    }

    void Fill()
    {
        vToggleSelectAll.SetCheckBox(CommunityClubData.vAllSelected);
        // Each type is cut into lines of five and starts a new line: 12 clubs give 5, 5 and 2, and
        // only the first of these carries the name.
        var lines = CommunityClubData.vSpecGroupList.SelectMany(group => group.Chunk(CommunityClubSelectGroup.cAcross).Select((clubs, line) => (IsFirst: line == 0, Clubs: clubs))).ToList();
        // A tapped card redraws itself, so only the box for all has to follow here.
        vGroups.Fill(lines, (row, line) => row.Get<CommunityClubSelectGroup>()!.Init(line.IsFirst, line.Clubs, () => vToggleSelectAll.SetCheckBox(CommunityClubData.vAllSelected)));
    }

    public void OnToggleSelectAll()
    {
        CommunityClubData.SelectAll(vToggleSelectAll.aIsSelect);
        // The entries changed behind the cards, so the rows are filled again.
        Fill();
    }

    /// <summary>However it closes, the choice stays.</summary>
    public override void OnClickClose()
    {
        mSelected?.Invoke();
        base.OnClickClose();
    }
}

/// <summary>A line of clubs; the first one of a type has its name above it.</summary>
public sealed class CommunityClubSelectGroup : Component
{
    /// <summary>
    /// vCards needs at least as many cards, or the clubs beyond them are not shown.
    /// </summary>
    public const int cAcross = 5;

    public Text vClubCategoryText = null!, vClubSubText = null!;
    public CommunityGolfBagItem[] vCards = [];

    public void Init(bool pIsFirst, CommunityClubData.CommunityGolfClubSpec[] pClubs, Action pOnClickItem)
    {
        vClubCategoryText.Node.Active = pIsFirst;
        // Needs at least one club in the line, which Chunk guarantees.
        vClubCategoryText.Value = GolfCustomClub.GetInstance(pClubs[0].vSpec)?.aCategoryName ?? "";
        vClubSubText.Value = TrainingClubSelectGroup.UseOf((GolfClubSpec.ECLUB_TYPE)pClubs[0].vSpec.aClubType);
        for (var i = 0; i < vCards.Length; i++)
        {
            // Runs over the cards, not the clubs, so the cards left over in a short line get null.
            // Both variables belong to one pass of the loop, so each tap handler keeps its own
            // card and entry.
            var (card, entry) = (vCards[i], i < pClubs.Length ? pClubs[i] : null);
            card.InitClub(entry != null ? GolfCustomClub.GetInstance(entry.vSpec) : null, () =>
            {
                card.SelectItem(entry!.vIsSelected = !entry.vIsSelected);
                pOnClickItem();
            }, entry is { vIsSelected: true });
        }
    }
}
