/*
 * Binds the long drive in-app rows to the shared ShotPackSpec and ShotPackTable, supplying only
 * the row type, the positional reader and the loader.
 */
using System.Collections;

namespace TeeSurge;

public sealed class LongDriverInAppMetaSpec(LongDriverInAppMetaData pRow) : ShotPackSpec(pRow);

public sealed class LongDriverInAppMetaTable : ShotPackTable<LongDriverInAppMetaSpec, LongDriverInAppMetaTable>
{
    public LongDriverInAppMetaTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    protected override IList ReadByPosition(string? pText) => RowsByPosition<LongDriverInAppMetaData>(pText);

    /// <summary>
    /// A repeated aID is passed as RepeatedKey.Fail, unlike the long drive asset table, which uses
    /// KeepLast.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<LongDriverInAppMetaData>(pBytes, r => new(r), s => s.aID, RepeatedKey.Fail);
}
