namespace TeeSurge;

public sealed class PuttInAppMetaSpec(PuttInAppMetaData pRow) : ShotPackSpec(pRow);

public sealed class PuttInAppMetaTable : ShotPackTable<PuttInAppMetaSpec, PuttInAppMetaTable>
{
    public PuttInAppMetaTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    void _DeserializeSpec(byte[]? pBytes) => Fill<PuttInAppMetaData>(pBytes, r => new(r), s => s.aID, RepeatedKey.Fail);
}
