/*
 * Turns championship records into emblems: the round and rank give a trophy type, the type gives a
 * sprite number, and the number goes into the sprite names. CustomHistoryDataList sorts the
 * records once, when it is created, and wraps each in an emblem that reads its record on demand.
 */
namespace TeeSurge;

/// <summary>
/// The order counts: aSpriteNum is the distance to OPENING_ENTER, so RANK_1 gives 5 and FINAL_ENTER
/// 1. A new or moved member shifts the sprites.
/// </summary>
public enum CHAMPS_TROPHY_TYPE { RANK_1, RANK_2, RANK_3, RANK_TOP_10, FINAL_ENTER, OPENING_ENTER }

/// <summary>The emblem of one championship that a golfer took part in.</summary>
public sealed class CustomHistoryData(ChampsHistory pHistory)
{
    const int cFinal = 3;

    public int aEventUid => pHistory.aEventUid;
    public int aId => pHistory.aId;
    public int aDivision => pHistory.aDivision;
    public int aRank => pHistory.aRank;
    public int aRound => pHistory.aRound;

    /// <summary>
    /// Rank matters only in the final: rank 7 in round 3 is RANK_TOP_10 with sprite 2, but in round
    /// 2 it is OPENING_ENTER with sprite 0.
    /// </summary>
    public CHAMPS_TROPHY_TYPE vTrophyType => aRound != cFinal ? CHAMPS_TROPHY_TYPE.OPENING_ENTER : aRank switch
    {
        <= 1 => CHAMPS_TROPHY_TYPE.RANK_1,
        2 => CHAMPS_TROPHY_TYPE.RANK_2,
        3 => CHAMPS_TROPHY_TYPE.RANK_3,
        <= 10 => CHAMPS_TROPHY_TYPE.RANK_TOP_10,
        _ => CHAMPS_TROPHY_TYPE.FINAL_ENTER,
    };

    /// <summary>The best result has the highest number; 0 has neither ring nor line.</summary>
    public int aSpriteNum => CHAMPS_TROPHY_TYPE.OPENING_ENTER - vTrophyType;

    /// <summary>
    /// Numbers are padded to two digits, so division 3 ends in "03".
    /// </summary>
    public string GetNewDivisionBGSpriteName() => $"user_slot_c_01_{aDivision:D2}";
    public string GetNewDivisionMainLineSpriteName() => $"user_slot_champ_grade{aDivision:D2}";
    public string GetNewRankInnerSpriteName() => $"user_slot_c_03_{aSpriteNum:D2}";
    public string GetNewRankOuterSpriteName() => aSpriteNum == 0 ? "" : $"user_slot_c_02_{aSpriteNum:D2}";
    public string GetNewRankLineSpriteName() => aSpriteNum == 0 ? "" : $"user_slot_c_04_{aSpriteNum:D2}";
}

/// <summary>A golfer's emblems, the newest first.</summary>
public sealed class CustomHistoryDataList(List<ChampsHistory> pHistory)
{
    public List<CustomHistoryData> vCustomHistoryList { get; } =
        [.. pHistory.OrderByDescending(h => h.aEventUid).ThenByDescending(h => h.aId).Select(h => new CustomHistoryData(h))];

    /// <summary>Made-up emblems for tests of the screens.</summary>
    public CustomHistoryDataList(int pCount) : this([.. Enumerable.Range(1, pCount).Select(i => new ChampsHistory(i, i, 1 + i % 4, i, 3))]) { }
}
