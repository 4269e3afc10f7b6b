using System.Collections;

namespace TeeSurge;

/// <summary>A division of the players' league. Its zones are the last ranks that are promoted, stay and go down.</summary>
public sealed class GolfLeagueSpec(GolfLeagueData pRow)
{
    public int aDivision => pRow.aDivision;
    public int aPromotion => pRow.aPromotion;
    public int aKeep => pRow.aPromotion + pRow.aKeep;
    public int aRelegation => aKeep + pRow.aRelegation;
    public int aAddClubCard => pRow.aAdd_ClubCard;
    public string aNameKey => pRow.aKey;
    public Color aNameColor { get; } = ReadColor(pRow.aColor);
    /// <summary>The same for white letters: the ground carries the colour, where coloured letters would drown.</summary>
    public string aRibbon => aDivision switch
    {
        >= (int)GolfLeagueSpecTable.EDivision.MASTER_1 => "ribbon_gold", >= (int)GolfLeagueSpecTable.EDivision.EXPERT_1 => "ribbon_violet",
        >= (int)GolfLeagueSpecTable.EDivision.PRO_1 => "ribbon_sky", >= (int)GolfLeagueSpecTable.EDivision.ROOKIE_1 => "ribbon_leaf", _ => "ribbon_steel",
    };
    /// <summary>As it can be read on blue and navy grounds, where most names stand.</summary>
    public Color aLightColor => Color.Lerp(aNameColor, Color.White, 0.55f);

    /// <summary>The box of each rank, the first rank first.</summary>
    public List<int> aRewards { get; } =
    [
        pRow.aRanking_1, pRow.aRanking_2, pRow.aRanking_3, pRow.aRanking_4, pRow.aRanking_5,
        pRow.aRanking_6, pRow.aRanking_7, pRow.aRanking_8, pRow.aRanking_9, pRow.aRanking_10,
        pRow.aRanking_11, pRow.aRanking_12, pRow.aRanking_13, pRow.aRanking_14, pRow.aRanking_15,
        pRow.aRanking_16, pRow.aRanking_17, pRow.aRanking_18, pRow.aRanking_19, pRow.aRanking_20,
    ];

    public string aIconName => pRow.aDivision_Icon;
    public int aLock => pRow.aIsLockImage;
    public int aDivisionGem => pRow.aDivisionGem;
    public int aAchieveDivisionGem => pRow.aAchieveDivisionGem;

    static Color ReadColor(string pText) =>
        pText.StartsWith('#') && Color.TryParse(pText, out var color) ? color : throw new FormatException($"\"{pText}\" is no colour");
}

public sealed class GolfLeagueSpecTable : CSVTableSingleton<int, GolfLeagueSpec, GolfLeagueSpecTable>
{
    /// <summary>The lowest division of each level.</summary>
    public enum EDivision { NONE, ROOKIE_1 = 1002, PRO_1 = 1005, EXPERT_1 = 1008, MASTER_1 = 1011 }

    public static readonly string cCSVTablePath = "LeagueSettingCSV";

    public GolfLeagueSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public int aLastDivision { get; private set; }

    public GolfLeagueSpec? GetSpec(int pDivision) => Find(pDivision);

    protected override IList ReadByPosition(string? pText) => RowsByPosition<GolfLeagueData>(pText,
        "Division,Key,Color,Ranking_1,Ranking_2,Ranking_3,Ranking_4,Ranking_5,Ranking_6,Ranking_7,Ranking_8,Ranking_9,Ranking_10," +
        "Ranking_11,Ranking_12,Ranking_13,Ranking_14,Ranking_15,Ranking_16,Ranking_17,Ranking_18,Ranking_19,Ranking_20,Promotion," +
        "Keep,Relegation,Add_ClubCard,Division_Icon,IsLockImage");

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfLeagueData>(pBytes, r => new(r), s => s.aDivision, RepeatedKey.KeepFirst,
        s => aLastDivision = Math.Max(aLastDivision, s.aDivision));
}
