/*
 * Turns the numbers of a clan's settings into words and names of pictures. ClanChoices lists the
 * nations, play styles and join types that can be picked, while the three Info classes each hold
 * one chosen value and give its text. Their setters take any number without a check; the check
 * comes when a text or picture is asked for, and an unknown value then gives an empty string.
 */
namespace TeeSurge;

/// <summary>Names and pictures of what a clan can choose, for editors and searches.</summary>
public static class ClanChoices
{
    /// <summary>The whole world first, then by name.</summary>
    public static List<int> aNations => [.. NationSpecTable.get.aSpecs.Keys.Where(nation => nation != 0).OrderBy(NationName, StringComparer.CurrentCultureIgnoreCase).Prepend(0)];
    /// <summary>
    /// Built once and handed to every caller, so a change to the list would show everywhere. The
    /// nations are listed anew at each read.
    /// </summary>
    public static List<int> aTendencies { get; } = [(int)Clan_Tendency.All, (int)Clan_Tendency.High, (int)Clan_Tendency.Middle, (int)Clan_Tendency.Low];
    public static List<int> aJoinTypes { get; } = [(int)Clan_Jointype.Auto, (int)Clan_Jointype.Confirm];

    /// <summary>
    /// Also the sort key of aNations, so the order follows the translated names.
    /// </summary>
    public static string NationName(int nation) => Words.Of(NationSpecTable.get.GetNationKey(nation));

    /// <summary>A face for each way to play.</summary>
    public static string StyleIcon(int style) => (Clan_Tendency)style switch { Clan_Tendency.High => "face_cool", Clan_Tendency.Middle => "face_smile", Clan_Tendency.Low => "face_sleepy", _ => "face_love" };

    /// <summary>
    /// Everything but Confirm gets the open door, None included, although ClanJoinTypeInfo has no
    /// text for None.
    /// </summary>
    public static string JoinIcon(int joinType) => (Clan_Jointype)joinType == Clan_Jointype.Confirm ? "door_ask" : "door_open";
}

/// <summary>How ambitious a clan plays.</summary>
public sealed class ClanTendencyInfo(Clan_Tendency pTendency = Clan_Tendency.All)
{
    public Clan_Tendency aSelectTendency { get; private set; } = pTendency;

    public ClanTendencyInfo(int pTendency) : this((Clan_Tendency)pTendency) { }

    public void SetTendency(int pTendency) => SetTendency((Clan_Tendency)pTendency);
    public void SetTendency(Clan_Tendency pTendency) => aSelectTendency = pTendency;
    public int GetValue() => (int)aSelectTendency;
    /// <summary>
    /// The keys count one higher than the values: within the range, 1 asks for
    /// Clan_PlayStyle_2_Btn.
    /// </summary>
    public string GetText() => aSelectTendency is >= Clan_Tendency.All and <= Clan_Tendency.Low ? Words.Of($"Clan_PlayStyle_{GetValue() + 1}_Btn") : "";
}

/// <summary>Who may join a clan.</summary>
public sealed class ClanJoinTypeInfo(Clan_Jointype pJoinType = Clan_Jointype.None)
{
    public Clan_Jointype aSelectJoinType { get; private set; } = pJoinType;

    public ClanJoinTypeInfo(int pJoinType) : this((Clan_Jointype)pJoinType) { }

    public void SetJoinType(int pJoinType) => SetJoinType((Clan_Jointype)pJoinType);
    public void SetJoinType(Clan_Jointype pJoinType) => aSelectJoinType = pJoinType;
    public int GetValue() => (int)aSelectJoinType;

    public string GetText() => aSelectJoinType switch
    {
        Clan_Jointype.Confirm => Words.Of("Clan_SignUp_Accept_Btn"),
        Clan_Jointype.Auto => Words.Of("Clan_SignUp_Free_Btn"),
        _ => "",
    };
}

/// <summary>A division of the clan league.</summary>
public sealed class ClanMinimumLeagueInfo(int pDivision = (int)eClanDivision.DIVISION_1)
{
    const int cDivisions = 9;

    public eClanDivision aSelectClanLeague { get; private set; } = (eClanDivision)pDivision;

    /// <summary>
    /// Holds for the nine divisions from DIVISION_1 on, that is for the indexes 0 to 8.
    /// </summary>
    bool IsDivision => GetIdx() is >= 0 and < cDivisions;

    public void SetLeague(int pDivision) => aSelectClanLeague = (eClanDivision)pDivision;
    public int GetValue() => (int)aSelectClanLeague;
    public int GetIdx() => GetValue() - (int)eClanDivision.DIVISION_1;
    /// <summary>
    /// The key uses the division's value, whereas the sprite below uses the index.
    /// </summary>
    public string GetText() => IsDivision ? Words.Of($"Division_{GetValue()}") : "";
    /// <summary>
    /// Two digits, counted from 1: index 0 gives clan_league_icon_01, index 8 gives
    /// clan_league_icon_09.
    /// </summary>
    public string GetSpriteName() => IsDivision ? $"clan_league_icon_{GetIdx() + 1:00}" : "";
}
