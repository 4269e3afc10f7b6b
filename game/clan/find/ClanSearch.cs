/*
 * Carries the terms of a clan search from the popup that collects them to the page that sends
 * them. ClanSearchLeagueInfo turns the class among them into a text and an icon name.
 */
namespace TeeSurge;

/// <summary>What clans are searched by; 0 and an empty name stand for any.</summary>
public readonly record struct ClanSearch(string aName, int aNation, int aTendency, int aClass, int aJoinable);

/// <summary>Three divisions each, or all.</summary>
public sealed class ClanSearchLeagueInfo(int pClass = 0)
{
    /// <summary>
    /// Both arrays are read with the same index and must stay equally long: 2 gives
    /// Clan_Division_Pro and clan_league_icon_04.
    /// </summary>
    static readonly string[] mClanLeagueString = ["Clan_Division_All", "Clan_Division_Ama", "Clan_Division_Pro", "Clan_Division_Legend"];
    static readonly string[] mClanLeagueSpriteName = ["clan_league_icon_00", "clan_league_icon_01", "clan_league_icon_04", "clan_league_icon_07"];

    public int aSelectClanLeague { get; private set; } = pClass;

    /// <summary>
    /// Numbers outside 0 to 3 give empty strings instead of an exception.
    /// </summary>
    bool IsClass => aSelectClanLeague >= 0 && aSelectClanLeague < mClanLeagueString.Length;

    public string GetText() => IsClass ? Words.Of(mClanLeagueString[aSelectClanLeague]) : "";
    public string GetSpriteName() => IsClass ? mClanLeagueSpriteName[aSelectClanLeague] : "";
    public int GetIdx() => aSelectClanLeague;
    public int GetValue() => aSelectClanLeague;
    public void SetLeague(int pValue) => aSelectClanLeague = pValue;
}
