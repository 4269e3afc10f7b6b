/*
 * Holds fixed texts for a table of notices: the heading of its key column, a message about a
 * missing last line in maintenance.txt, and the heading of the text column for each language.
 */
namespace TeeSurge;

/// <summary>The table of texts that must be there before anything is loaded. The builder writes it.</summary>
public static class NoticeColumns
{
    public const string cKey = "Key";
    public const string cNoReviewLine = "maintenance.txt 마지막 줄 앱리뷰용 값 설정 안됨.\n0:일반 유저 라이브 서버로\n1:애플 리뷰용";

    /// <summary>
    /// The value is the whole heading, label and all, as in "[de]DE (German)", not just the code in
    /// brackets. The indexer throws for a language without an entry.
    /// </summary>
    public static readonly IReadOnlyDictionary<LocalizingLanguage, string> cLanguageColNames = new Dictionary<LocalizingLanguage, string>
    {
        [LocalizingLanguage.English] = "[en]ENG", [LocalizingLanguage.Korean] = "[kr]KOR", [LocalizingLanguage.Japanese] = "[jp]JP", [LocalizingLanguage.French] = "[fr]FR",
        [LocalizingLanguage.German] = "[de]DE (German)", [LocalizingLanguage.Italian] = "[it]IT", [LocalizingLanguage.Spanish] = "[es]ES (Latin America)",
        [LocalizingLanguage.Portuguese] = "[pt]PT (BR)", [LocalizingLanguage.ChineseSimplified] = "[tw]중국어간체", [LocalizingLanguage.ChineseTraditional] = "[cn]중국어번체",
        [LocalizingLanguage.Russian] = "[ru]RU", [LocalizingLanguage.Indonesian] = "[id]IND", [LocalizingLanguage.Vietnamese] = "[vt]VIETNAM",
        [LocalizingLanguage.Turkish] = "[tr]TURKEY", [LocalizingLanguage.Thai] = "[th]THAI", [LocalizingLanguage.Hindi] = "[hi]HINDI",
    };
}
