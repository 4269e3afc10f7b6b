/*
 * Collects a name, nation, style, lowest league and join type, and hands them over as one
 * ClanSearch. Nation, style and league are each picked in a further popup, whose answer is stored
 * here and drawn by ShowChoices. Nothing is searched until OnClickSearch, which passes the lot to
 * the action given to Init.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>By what to look for a clan. All but the name stays for the next time.</summary>
public sealed class ClanSearchPopup : BasePopup
{
    /// <summary>
    /// cClasses must match the number of entries in ClanSearchLeagueInfo, for the choices offered
    /// are 0 to cClasses - 1.
    /// </summary>
    const int cClasses = 4, cWithPlaces = 1;

    public InputField vName = null!;
    public NationFlag vFlag = null!;
    public Text vNation = null!, vTendency = null!, vLeagueMin = null!;
    public SpriteAtlas vLeagueAtlas = new("Clan");
    public Image vLeagueIcon = null!, vStyleIcon = null!;
    public ToggleLists vJoinTypeToggleList = null!;

    Action<ClanSearch>? mSearchAction;
    /// <summary>
    /// Init doesn't reset these, so they last as long as this object does.
    /// </summary>
    int mNation, mJoinType = cWithPlaces;

    public ClanTendencyInfo aTendencyInfo { get; } = new();
    public ClanSearchLeagueInfo aMinimumLeagueInfo { get; } = new();

    public void Init(Action<ClanSearch>? search)
    {
        mSearchAction = search;
        vName.Limit = ClanRules.cLongestName;
        vName.Value = "";
        ShowChoices();
        vJoinTypeToggleList.Select(mJoinType);
        ActivePopup();
    }

    /// <summary>
    /// Draws from the stored values alone, so it has to be called after each change to one of them.
    /// </summary>
    void ShowChoices()
    {
        vFlag.SetFlag(NationSpecTable.get.GetIconName(mNation));
        vNation.Value = ClanChoices.NationName(mNation);
        vStyleIcon.Sprite = Assets.Load<Sprite>(ClanChoices.StyleIcon(aTendencyInfo.GetValue()));
        vTendency.Value = StyleText(aTendencyInfo.GetValue());
        vLeagueMin.Value = aMinimumLeagueInfo.GetText();
        ClanEmblemIcon.Draw(vLeagueIcon, vLeagueAtlas.GetSprite(aMinimumLeagueInfo.GetSpriteName()));
    }

    public void OnClickNation() => FrontPopupMgr.ShowClanNationPopup(mNation, nation =>
    {
        mNation = nation;
        ShowChoices();
    });

    /// <summary>The style that clans give themselves when they welcome everybody finds clans of each.</summary>
    static string StyleText(int style) => style == (int)Clan_Tendency.All ? Words.Of("Clan_Search_Style") : new ClanTendencyInfo(style).GetText();

    /// <summary>
    /// The picker gets StyleText too, so its rows and the field here name a style in the same way.
    /// </summary>
    public void OnClickTendency() => FrontPopupMgr.ShowClanTendencyPopup(aTendencyInfo.GetValue(), StyleText, style =>
    {
        aTendencyInfo.SetTendency(style);
        ShowChoices();
    });

    public void OnClickMinimumLeague() =>
        FrontPopupMgr.ShowClanChoicePopup("Clan_Search_League", [.. Enumerable.Range(0, cClasses)], aMinimumLeagueInfo.GetValue(),
            league => new ClanSearchLeagueInfo(league).GetText(), league => new ClanSearchLeagueInfo(league).GetSpriteName(), league =>
            {
                aMinimumLeagueInfo.SetLeague(league);
                ShowChoices();
            });

    /// <summary>
    /// The toggle's index goes into the search unchanged as aJoinable, so the order of the toggles
    /// matters.
    /// </summary>
    public void OnToggleSearchResult(int index) => mJoinType = index;

    public void OnClickSearch()
    {
        // Closes first, so the action runs with this popup already dismissed. A name of nothing
        // but spaces is trimmed to an empty one and doesn't narrow the search.
        OnClickClose();
        mSearchAction?.Invoke(new(vName.Value.Trim(), mNation, aTendencyInfo.GetValue(), aMinimumLeagueInfo.GetValue(), mJoinType));
    }

    public void Sample() => Init(null);
}
