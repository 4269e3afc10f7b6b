/*
 * Gathers a fixed list of texts from the language tables into one CSV. Jobs makes a single job if
 * there are tables, and Text turns them into dictionaries, then writes a heading and a row for
 * each key. English fills the gaps of other languages, so it must have all the texts itself.
 */
using TeeSurge.Csv;

namespace TeeSurge.Builder;

/// <summary>Writes the texts that the game needs before any content pack is there: one column for each language, English where a text is missing.</summary>
static class NoticeStep
{
    const string cText = "localizingtable_";
    /// <summary>Players read this instead of the developers' remark on a bad maintenance file.</summary>
    const string cBadFile = "Server_ErrorMsg_NoConnServer";
    static readonly string[] sKeys =
    [
        "Common_Notice", "Common_OK_Button", "Common_RemainTime", "Common_Restart_Button", "Common_Quit_Button", "Server_ErrorMsg_NoConnServer", "Server_ErrorMsg_NewVersion",
        "Server_ErrorMsg_SessionDuplicate", "Server_ErrorMsg_PlatformServerConn", "Server_ErrorMsg_SNSServerConn",
        "NewUpdate_Msg01", "NewUpdate_Msg02", "Loading_Wait_Server", "Loading_Wait_Packs", "Loading_Wait_Files", "Loading_Wait_Tables", "Loading_Wait_Login", "Loading_Wait_Room",
        "Server_ErrorMsg_Update", "Loading_Disk_Full", "Loading_Not_Saved", "Loading_Not_Locked", "Loading_Already_Open", "Community_Needs_Internet", "Community_Incorrect_Address", "Community_Downloading_Error",
        .. Enumerable.Range(1, 9).Select(i => $"Loading_Error_{i:00}"), .. Enumerable.Range(1, 9).Select(i => $"Loading_ToolTip_Tip_{i}"),
    ];

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        var files = folders.Sources("texts", cText + "*.csv");
        if (files.Length > 0) yield return new("notices", files, to => to.Write("builtin/NoticeCSV.csv", Text(files)));
    }

    static string Text(string[] pFiles)
    {
        // The end of the file name becomes the language, as "korean" from
        // "localizingtable_korean", and must match the lower-case name looked up below. Of
        // repeated keys the first counts; without DistinctBy they would make ToDictionary throw.
        var texts = pFiles.ToDictionary(f => Path.GetFileNameWithoutExtension(f)[cText.Length..],
            f => Document.Load(File.ReadAllText(f)).Rows.Where(r => r.Cells.Count > 1).DistinctBy(r => r.Cells[0].Text).ToDictionary(r => r.Cells[0].Text, r => r.Cells[1].Text));
        var english = texts["english"];
        var languages = NoticeColumns.cLanguageColNames;
        List<string> rows = [string.Join(',', [NoticeColumns.cKey, .. languages.Values])];
        // Pairs of the key to write and the key to look up. They differ in the last row alone,
        // whose key goes through Cell to be quoted.
        foreach (var (key, source) in sKeys.Select(k => (k, k)).Append((Cell(NoticeColumns.cNoReviewLine), cBadFile)))
        {
            if (!english.TryGetValue(source, out var standard)) throw new SourceError(pFiles[0], 1, $"the text {source} is missing");
            rows.Add(string.Join(',', [key, .. languages.Keys.Select(l => Cell(texts.GetValueOrDefault(l.ToString().ToLowerInvariant())?.GetValueOrDefault(source) ?? standard))]));
        }
        return string.Concat(rows.Select(r => r + "\n"));
    }

    /// <summary>
    /// Quotes inside are doubled, as CSV asks: a "b" becomes "a ""b""".
    /// </summary>
    static string Cell(string pText) => $"\"{pText.Replace("\"", "\"\"")}\"";
}
