namespace TeeSurge;

/// <summary>Words that no name and no message may contain.</summary>
public sealed class ForbiddenSpecTable : CSVTableSingleton<string, string, ForbiddenSpecTable>
{
    public static readonly string cCSVTablePath = "ForbiddenCSV";

    readonly List<string> mForbiddenTextList = [];

    public ForbiddenSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public bool HasForbiddenText(string pText) => HasForbiddenText(pText, out _);

    public bool HasForbiddenText(string pText, out string pResult)
    {
        pResult = mForbiddenTextList.Find(word => pText.Contains(word, StringComparison.Ordinal)) ?? "";
        return pResult != "";
    }

    // An empty word would be part of every text.
    void _DeserializeSpec(byte[]? pBytes) =>
        mForbiddenTextList.AddRange(new CsvSerializer().Deserialize<ForbiddenData>(pBytes).Select(r => r.aForbidden).Where(w => w != ""));
}
