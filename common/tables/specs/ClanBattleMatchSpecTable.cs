/*
 * Loads a two-column CSV of names and whole numbers row by row into the shared map, from which
 * GetValue looks a number up by name.
 */
using TeeSurge.Csv;

namespace TeeSurge;

/// <summary>Named numbers of the clan battle.</summary>
public sealed class ClanBattleMatchSpecTable : CSVTableSingleton<string, int, ClanBattleMatchSpecTable>
{
    public static readonly string cCSVTablePath = "ClanMatchCSV";

    public ClanBattleMatchSpecTable() => aCSVReaderDelegate = _LoadSpec;

    public int GetValue(string pName) => Find(pName);

    void _LoadSpec(Row pCSVRow, int pRowIdx) => aSpecs.Add(pCSVRow.GetStringValue(0, ""), pCSVRow.GetIntValue(1, 0));
}
