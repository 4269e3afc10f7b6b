/*
 * Lets the player put together a search condition from three drop-down fields and the club choice
 * in CommunityClubData. Init restores the last condition, and picking a course fills the holes
 * again. OnSearch closes the popup, stores the new condition as the last one and hands it to the
 * caller. The fields open and close their lists through SetInputMask, which shuts the others.
 */
namespace TeeSurge;

/// <summary>Asks what to look for: a course, one of its holes, a result, and clubs.</summary>
public sealed class CommunitySearchPopup : BasePopup
{
    /// <summary>
    /// The place in this list is the score in the condition, so another order would change what is
    /// searched for; 0 stands for all results.
    /// </summary>
    static readonly (string Key, string Icon)[] sResults =
    [
        ("Community_All_Records", "search"), ("HoleInType_HoleInOne", "crown"), ("HoleInType_Albatross", "score_albatross"), ("HoleInType_Eagle", "score_eagle"), ("HoleInType_Birdie", "score_birdie"),
    ];

    /// <summary>
    /// Places in vDropDownList, which has to hold its fields in this order.
    /// </summary>
    const int cCourse = 0, cHole = 1, cResult = 2;

    public CommunityDropDown[] vDropDownList = [];
    /// <summary>Lies between the open list and the rest.</summary>
    public Node vInputMask = null!, vAllClubs = null!;
    /// <summary>The first of the chosen clubs.</summary>
    public CommunityGolfBagItem[] vClubs = [];
    public Text vMoreClubs = null!;

    Action<CommunitySearch.SearchCondition>? mSelectCallback;

    /// <summary>
    /// A score outside the list takes the nearest end: 9 becomes 4, the birdie.
    /// </summary>
    public static string ResultName(int pScore) => Words.Of(sResults[Math.Clamp(pScore, 0, sResults.Length - 1)].Key).TrimEnd('!');

    public void Init(Action<CommunitySearch.SearchCondition>? pSelect)
    {
        ActivePopup();
        mSelectCallback = pSelect;
        // Builds the entries with nothing ticked, so it has to come before SetSelectedClubList,
        // which ticks among them.
        CommunityClubData.Init();
        var last = CommunityLogic.vLastSearchCond;
        var courses = GolfTourSpecTable.get.GetAllSpec().OrderBy(tour => tour.aTour).SelectMany(tour => tour.aCourses ?? []).Where(course => course != 0).Distinct();
        vDropDownList[cCourse].Init(this, [.. courses.Select(course => new CommunityDropDown.DropDownInfo(CourseName(course), course, $"tour_{TourOf(course):D2}"))], _ => FillHoles(0));
        // This doesn't call back, so the holes are filled explicitly next, for the course set
        // here. A course that isn't listed, such as 0, selects the first.
        vDropDownList[cCourse].SetSelectedValue(last.vCourse);
        FillHoles(last.vHole);
        vDropDownList[cResult].Init(this, [.. sResults.Select((result, score) => new CommunityDropDown.DropDownInfo(ResultName(score), score, result.Icon))], null);
        vDropDownList[cResult].SetSelectedValue(last.vScore);
        CommunityClubData.SetSelectedClubList(last.vClubs);
        OnSelectClub();
        SetInputMask(null);
    }

    public static string CourseName(int pCourse) => GolfMapSpecTable.get.GetTourGroup(pCourse) is [var first, ..] ? Words.Of(first.aMapNameKey) : "";
    static int TourOf(int pCourse) => GolfTourSpecTable.get.GetAllSpec().Find(tour => tour.aCourses?.Contains(pCourse) == true)?.aTour ?? 1;

    void FillHoles(int pHole)
    {
        // Shoot-out maps are left out, and a course without maps offers only the entry for all
        // holes.
        var holes = GolfMapSpecTable.get.GetTourGroup(vDropDownList[cCourse].GetSelectedValue())?.FindAll(map => map.aIsShootOut == 0) ?? [];
        vDropDownList[cHole].Init(this,
            [new(Words.Of("Community_All_Holes"), 0, "flag"), .. holes.Select(map => new CommunityDropDown.DropDownInfo($"{Words.Of("Common_Hole")} {map.aHole}", map.aHole, "flag"))], null);
        // A hole that the course lacks falls back to the first entry, all holes.
        vDropDownList[cHole].SetSelectedValue(pHole);
    }

    /// <summary>Only one list is open; a tap beside it or the back key closes it.</summary>
    public void SetInputMask(CommunityDropDown? pOpen)
    {
        vInputMask.Active = pOpen != null;
        foreach (var list in vDropDownList)
            if (list != pOpen) list.Close();
        if (pOpen == null) return;
        // The mask goes to the end first and the open field after it; the other way round the mask
        // would cover the list.
        vInputMask.Place = int.MaxValue;
        pOpen.Node.Place = int.MaxValue;
    }

    public void OnInputMask() => SetInputMask(null);

    public void OnClickClubSelect() => FrontPopupMgr.ShowCommunityClubSelectPopup(OnSelectClub);

    void OnSelectClub()
    {
        var chosen = CommunityClubData.GetSelectedClubList();
        // Each card gets the tap handler, so one without a club opens the choice, too.
        for (var i = 0; i < vClubs.Length; i++) vClubs[i].InitClub(i < chosen.Count && GolfClubSpecTable.get.GetSpec(chosen[i], 1) is { } spec ? GolfCustomClub.GetInstance(spec) : null, OnClickClubSelect);
        vAllClubs.Show(chosen.Count == 0);
        // With 5 cards and 8 chosen clubs this reads +3.
        vMoreClubs.Value = chosen.Count > vClubs.Length ? $"+{chosen.Count - vClubs.Length}" : "";
    }

    public void OnSearch()
    {
        OnClickClose();
        CommunitySearch.SearchCondition condition = new()
        {
            vCourse = vDropDownList[cCourse].GetSelectedValue(), vHole = vDropDownList[cHole].GetSelectedValue(), vScore = vDropDownList[cResult].GetSelectedValue(), vClubs = CommunityClubData.GetSelectedClubList(),
        };
        // Stored before the callback, since CommunitySearch asks for further plays with it.
        CommunityLogic.vLastSearchCond = condition;
        mSelectCallback?.Invoke(condition);
    }
}
