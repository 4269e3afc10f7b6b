/*
 * Describes boxes that let the player pick one of up to seven rewards. A box points here through
 * its aItemSelectID, which GetChoice follows from the box table into this one, so both must be
 * loaded before it is called. Within a spec, seven groups of columns become one array, which the
 * other methods measure or search by code.
 */
namespace TeeSurge;

/// <summary>Rewards of which the player picks one when a box opens.</summary>
public sealed class GolfBagItemSelectSpec(GolfBagItemSelectData pRow)
{
    /// <summary>
    /// Must equal the number of entries in aSelectItemList, because GetItemCount returns it when no
    /// entry is empty.
    /// </summary>
    public const int cMaxItemCount = 7;

    public int aID => pRow.aID;

    public RewardData[] aSelectItemList { get; } =
    [
        new((REWARD_TYPE)pRow.aItem1Type, pRow.aItem1Id, pRow.aItem1Count),
        new((REWARD_TYPE)pRow.aItem2Type, pRow.aItem2Id, pRow.aItem2Count),
        new((REWARD_TYPE)pRow.aItem3Type, pRow.aItem3Id, pRow.aItem3Count),
        new((REWARD_TYPE)pRow.aItem4Type, pRow.aItem4Id, pRow.aItem4Count),
        new((REWARD_TYPE)pRow.aItem5Type, pRow.aItem5Id, pRow.aItem5Count),
        new((REWARD_TYPE)pRow.aItem6Type, pRow.aItem6Id, pRow.aItem6Count),
        new((REWARD_TYPE)pRow.aItem7Type, pRow.aItem7Id, pRow.aItem7Count),
    ];

    /// <summary>Choices behind an empty one don't count.</summary>
    public int GetItemCount()
    {
        // The index of the first empty choice is also the number of filled ones before it: with
        // NONE in third place the index is 2, and so is the count.
        var empty = Array.FindIndex(aSelectItemList, i => i.aRewardType == REWARD_TYPE.NONE);
        return empty < 0 ? cMaxItemCount : empty;
    }

    /// <summary>
    /// Searches all seven places, even those that GetItemCount leaves out, and gives -1 for a code
    /// that isn't there.
    /// </summary>
    public int GetIndex(int pClubCode) => Array.FindIndex(aSelectItemList, i => i.aCode == pClubCode);
    public RewardData? GetItem(int pClubCode) => Array.Find(aSelectItemList, i => i.aCode == pClubCode);
}

public sealed class GolfBagItemSelectSpecTable : CSVTableSingleton<int, GolfBagItemSelectSpec, GolfBagItemSelectSpecTable>
{
    public static readonly string cCSVTablePath = "GolfBagItemSelectCSV";

    public GolfBagItemSelectSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfBagItemSelectSpec? GetSpec(int pId) => Find(pId);

    /// <summary>What the player may choose from in a bag; none in most of them.</summary>
    public static GolfBagItemSelectSpec? GetChoice(int pBagId) =>
        pBagId != 0 && GolfBoxSpecTable.get.GetSpec(pBagId) is { aItemSelectID: not 0 and var id } ? get.GetSpec(id) : null;

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfBagItemSelectData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
