using System.Collections;

namespace TeeSurge;

/// <summary>The targets of one hole in one round. Two trophy bounds part the players into three groups.</summary>
public sealed class ChampionShipDefaultSpec(ChampionshipDefaultData pRow)
{
    public int aStageID => pRow.aStageID;
    public int aRound => pRow.aRound;
    public List<int> aTrophy { get; } = [pRow.aUser1_Trophy, pRow.aUser2_Trophy];

    /// <summary>Two scores to reach, by group.</summary>
    public List<List<int>> aRecord { get; } =
    [
        [pRow.aUser1_Record_1, pRow.aUser1_Record_2], [pRow.aUser2_Record_1, pRow.aUser2_Record_2], [pRow.aUser3_Record_1, pRow.aUser3_Record_2],
    ];

    /// <summary>The type of bag for each of the scores.</summary>
    public List<List<int>> aReward { get; } =
    [
        [pRow.aUser1_Reward_1, pRow.aUser1_Reward_2], [pRow.aUser2_Reward_1, pRow.aUser2_Reward_2], [pRow.aUser3_Reward_1, pRow.aUser3_Reward_2],
    ];

    public List<long> aReplay { get; } = [pRow.aReplay_1, pRow.aReplay_2];
}

public sealed class ChampionShipDefaultSpecTable : CSVTableSingleton<(int, int), ChampionShipDefaultSpec, ChampionShipDefaultSpecTable>
{
    public ChampionShipDefaultSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ChampionShipDefaultSpec? GetSpec(int pStageID, int pRound) => Find((pStageID, pRound));

    protected override IList ReadByPosition(string? pText) => RowsByPosition<ChampionshipDefaultData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ChampionshipDefaultData>(pBytes, r => new(r), s => (s.aStageID, s.aRound), RepeatedKey.KeepLast);
}
