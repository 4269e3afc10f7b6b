/*
 * Binds the putt in-app rows to the shared ShotPackSpec and ShotPackTable, adding the row type,
 * positional reader and loader.
 */
using System.Collections;

namespace TeeSurge;

public sealed class PuttInAppMetaSpec(PuttInAppMetaData pRow) : ShotPackSpec(pRow);

public sealed class PuttInAppMetaTable : ShotPackTable<PuttInAppMetaSpec, PuttInAppMetaTable>
{
    public PuttInAppMetaTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    protected override IList ReadByPosition(string? pText) => RowsByPosition<PuttInAppMetaData>(pText);

    /// <summary>
    /// Ids must be unique here, as a repeat is passed as RepeatedKey.Fail.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<PuttInAppMetaData>(pBytes, r => new(r), s => s.aID, RepeatedKey.Fail);
}
