using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>By what to look for a clan. All but the name stays for the next time.</summary>
public sealed class ClanSearchPopup : BasePopup
{
    const int cClasses = 4, cStyles = 4, cWithPlaces = 1;

    public InputField vName = null!;
    public NationFlag vFlag = null!;
    public Text vNation = null!, vTendency = null!, vLeagueMin = null!;
    public SpriteAtlas vLeagueAtlas = new("Clan");
    public Image vLeagueIcon = null!, vStyleIcon = null!;
    public ToggleLists vJoinTypeToggleList = null!;

    Action<ClanSearch>? mSearchAction;
    int mNation, mJoinType = cWithPlaces;

    public ClanTendencyInfo aTendencyInfo { get; } = new();
    public ClanSearchLeagueInfo aMinimumLeagueInfo { get; } = new();

    public void Init(Action<ClanSearch>? search)
    {
        mSearchAction = search;
        vName.Value = "";
        ShowChoices();
        vJoinTypeToggleList.Select(mJoinType);
        ActivePopup();
    }

    void ShowChoices()
    {
        vFlag.SetFlag(NationSpecTable.get.GetIconName(mNation));
        vNation.Value = NationName(mNation);
        vStyleIcon.Sprite = Assets.Load<Sprite>(StyleIcon(aTendencyInfo.GetValue()));
        vTendency.Value = aTendencyInfo.GetText();
        vLeagueMin.Value = aMinimumLeagueInfo.GetText();
        ClanEmblemIcon.Draw(vLeagueIcon, vLeagueAtlas.GetSprite(aMinimumLeagueInfo.GetSpriteName()));
    }

    /// <summary>A face for each way to play.</summary>
    public static string StyleIcon(int style) => (Clan_Tendency)style switch { Clan_Tendency.High => "face_cool", Clan_Tendency.Middle => "face_smile", Clan_Tendency.Low => "face_sleepy", _ => "face_love" };

    static string NationName(int nation) => Words.Of(NationSpecTable.get.GetNationKey(nation));

    public void OnClickNation() =>
        Choose("Clan_Search_Nation", [.. NationSpecTable.get.aSpecs.Keys.Where(nation => nation != 0).OrderBy(NationName, StringComparer.CurrentCultureIgnoreCase).Prepend(0)], mNation,
               NationName, nation => NationSpecTable.get.GetIconName(nation), nation => mNation = nation);

    public void OnClickTendency() =>
        Choose("Clan_Profile_Style", [.. Enumerable.Range(0, cStyles)], aTendencyInfo.GetValue(), style => new ClanTendencyInfo(style).GetText(), StyleIcon, aTendencyInfo.SetTendency);

    public void OnClickMinimumLeague() =>
        Choose("Clan_Search_League", [.. Enumerable.Range(0, cClasses)], aMinimumLeagueInfo.GetValue(), league => new ClanSearchLeagueInfo(league).GetText(), league => new ClanSearchLeagueInfo(league).GetSpriteName(), aMinimumLeagueInfo.SetLeague);

    void Choose(string title, List<int> values, int now, Func<int, string> text, Func<int, string?> icon, Action<int> chosen) =>
        FrontPopupMgr.ShowClanChoicePopup(title, values, now, text, icon, value =>
        {
            chosen(value);
            ShowChoices();
        });

    public void OnToggleSearchResult(int index) => mJoinType = index;

    public void OnClickSearch()
    {
        OnClickClose();
        mSearchAction?.Invoke(new(vName.Value.Trim(), mNation, aTendencyInfo.GetValue(), aMinimumLeagueInfo.GetValue(), mJoinType));
    }

    public void Sample() => Init(null);
}
