/*
 * Serves the welcome rewards by index; the constructor registers _DeserializeSpec, and GetSpec
 * reads the specs it fills in.
 */
namespace TeeSurge;

public sealed class WelcomeRewardSpec(WelcomeRewardSpecData pRow)
{
    public int aIdx => pRow.aIdx;
    public int aItemType => pRow.aItemType;
    public int aItemCode => pRow.aItemCode;
    public int aItemCount => pRow.aItemCount;
}

public sealed class WelcomeRewardSpecTable : CSVTableSingleton<int, WelcomeRewardSpec, WelcomeRewardSpecTable>
{
    public static readonly string cCSVTablePath = "WelcomeRewardCSV";

    public WelcomeRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public WelcomeRewardSpec? GetSpec(int pIdx) => Find(pIdx);

    /// <summary>
    /// The key comes from the finished spec, and a repeated index is handled as KeepFirst.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<WelcomeRewardSpecData>(pBytes, r => new(r), s => s.aIdx, RepeatedKey.KeepFirst);
}
