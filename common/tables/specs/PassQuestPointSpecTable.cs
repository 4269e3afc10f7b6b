/*
 * Stores pass missions twice: by id for GetSpec, and grouped by mission type for GetTypeSpecList.
 * One Fill call feeds both, with Group as its callback for a spec.
 */
namespace TeeSurge;

/// <summary>The pass points of one mission.</summary>
public sealed class PassQuestPointSpec(PassMissionData pRow)
{
    public int aID => pRow.aID;
    public int aMissionType => pRow.aMissionType;
    public int aCondition1 => pRow.aCondition1;
    public int aCompleteNeedCount => pRow.aCompleteNeedCount;
    public int aGetPoint => pRow.aGetPoint;
}

public sealed class PassQuestPointSpecTable : CSVTableSingleton<int, PassQuestPointSpec, PassQuestPointSpecTable>
{
    /// <summary>
    /// Numbering runs on from 1, so OPEN_GOLFBAG is 2 and PLAY_LONGDRIVER is 7. A member inserted
    /// in the middle would shift the later numbers.
    /// </summary>
    public enum PASS_MISSION_TYPE { DAILY_LOGIN = 1, OPEN_GOLFBAG, REACH_LEAGUE, LEAGUE_WIN, CHAMPS_RANK, CHAMPS_WIN, PLAY_LONGDRIVER }

    public static readonly string cCSVTablePath = "PassMissionCSV";

    readonly Dictionary<int, List<PassQuestPointSpec>> aDictSpec = [];

    public PassQuestPointSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public PassQuestPointSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// Null when no mission has the type. Otherwise this is the stored list itself, so changing it
    /// changes the table.
    /// </summary>
    public List<PassQuestPointSpec>? GetTypeSpecList(int pMissionType) => aDictSpec.GetValueOrDefault(pMissionType);

    void _DeserializeSpec(byte[]? pBytes) => Fill<PassMissionData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst, s => Group(aDictSpec, s.aMissionType, s));
}
