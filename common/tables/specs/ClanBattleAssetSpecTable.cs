namespace TeeSurge;

/// <summary>One round of a clan battle: its phases in minutes, its holes and the balls to win.</summary>
public sealed class ClanBattleAssetSpec(ClanBattleAssetData pRow)
{
    public int aId => pRow.aId;
    public int aRound => pRow.aRound;
    public int aBattleTime => pRow.aBattleTime;
    public int aArrangeTime => pRow.aArrangeTime;

    /// <summary>Stage ids in the order of play.</summary>
    public List<int> aStages { get; } = NumberList.Read(pRow.aStages);

    public int aWinRewardCode => pRow.aWinRewardCode;
    public int aWinRewardCount => pRow.aWinRewardCount;
    public int aAttendRewardCode => pRow.aAttendRewardCode;
    public int aAttendRewardCount => pRow.aAttendRewardCount;
    public int aKey => aRound + aId * 100;
}

public sealed class ClanBattleAssetSpecTable : CSVTableSingleton<int, ClanBattleAssetSpec, ClanBattleAssetSpecTable>
{
    readonly Dictionary<int, List<ClanBattleAssetSpec>> mSpecsByAssetId = [];

    public ClanBattleAssetSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ClanBattleAssetSpec? GetSpec(int pKey) => Find(pKey);

    /// <summary>A round of the battle that runs; none between two battles.</summary>
    public ClanBattleAssetSpec? GetRunning(int pRound) =>
        EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is GMEventClanBattle battle ? GetSpecsByAssetId(battle.aAssetId)?.Find(round => round.aRound == pRound) : null;

    /// <summary>The table's own list, the first round first.</summary>
    public List<ClanBattleAssetSpec>? GetSpecsByAssetId(int pAssetId) => mSpecsByAssetId.GetValueOrDefault(pAssetId);

    public override void Clear()
    {
        base.Clear();
        mSpecsByAssetId.Clear();
    }

    void _DeserializeSpec(byte[]? pBytes)
    {
        Fill<ClanBattleAssetData>(pBytes, r => new(r), s => s.aKey, RepeatedKey.KeepLast, s => Group(mSpecsByAssetId, s.aId, s));
        EventSpecTable.get.UpdateClanBattleSeasonSchedule();
    }
}
