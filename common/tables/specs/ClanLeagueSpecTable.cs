/*
 * Gives each clan league its promotion, keep and relegation zones and its rewards, loaded from CSV
 * and looked up by league id.
 */
namespace TeeSurge;

/// <summary>A league of clans. Its zones are sizes, not the summed limits of the players' league.</summary>
public sealed class ClanLeagueSpec(ClanLeagueData pRow)
{
    public int aLeagueID => pRow.aLeagueID;
    public int aPromotion => pRow.aPromotion;
    public int aKeep => pRow.aKeep;
    public int aRelegation => pRow.aRelegation;
    public int aRewardType_1 => pRow.aRewardType_1;
    /// <summary>
    /// The count column of the first reward serves as the member limit, and that of the second as
    /// clan points, so an edit to those reward columns changes these two values.
    /// </summary>
    public int aMaxClanMember => pRow.aRewardCount_1;
    public int aRewardType_2 => pRow.aRewardType_2;
    public int aAddClanPoint => pRow.aRewardCount_2;
    public int aLockImage => pRow.aLockImage;
    public string aDivisionIcon => pRow.aDivisionIcon;
}

public sealed class ClanLeagueSpecTable : CSVTableSingleton<int, ClanLeagueSpec, ClanLeagueSpecTable>
{
    public static readonly string cCSVTablePath = "ClanLeagueCSV";

    public ClanLeagueSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ClanLeagueSpec? GetSpec(int pLeagueId) => Find(pLeagueId);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ClanLeagueData>(pBytes, r => new(r), s => s.aLeagueID, RepeatedKey.KeepFirst);
}
