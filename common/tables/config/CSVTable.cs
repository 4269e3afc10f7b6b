/*
 * Finds the rows of a CSV text by key and reads their cells by column name. Load parses the text
 * with CSVObject, takes the first line as the header and files the rows under the text of the key
 * column. Methods that read a cell by row key log a missing row and return a fixed value if they
 * begin with Get, or quietly return the caller's default if they begin with TryGet. The overloads
 * that take a CSVRow skip the lookup. Until Load has run, the table is empty.
 */
namespace TeeSurge;

/// <summary>Rows by the text of one column.</summary>
public sealed class CSVTable
{
    CSVObject? mCSVObject;
    Dictionary<string, CSVRow> mCSVRowDictionary = [];

    public void Load(string pCSVText, string pKeyColumnName)
    {
        mCSVObject = new();
        mCSVObject.LoadCSV(pCSVText, 0);
        mCSVRowDictionary = [];
        foreach (var row in mCSVObject)
        {
            // Keys shorter than two characters are skipped, which also drops the lone quote that
            // an empty quoted cell leaves. If the header lacks the key column, no row passes and
            // the table stays empty without a log entry.
            if (row.aValueDictionary.GetValueOrDefault(pKeyColumnName) is not { Length: > 1 } key) continue;
            // Keys are compared with case, so "Speed" and "speed" are two rows. A repeated key is
            // logged and ends the load with an exception.
            if (mCSVRowDictionary.TryAdd(key, row)) continue;
            Logger.LogError("duplicate row key:" + key);
            throw new ArgumentException("duplicate row key:" + key);
        }
    }

    public int aCount => mCSVRowDictionary.Count;
    public CSVRow? GetRow(string pRowKey) => mCSVRowDictionary.GetValueOrDefault(pRowKey);

    /// <summary>
    /// The value after ?? serves a missing row only; for a missing or unreadable cell the row
    /// itself has already supplied the fallback.
    /// </summary>
    public string GetStringValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetStringValue(pColumn) ?? "";
    public bool GetBoolValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetBoolValue(pColumn) ?? false;
    public float GetFloatValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetFloatValue(pColumn) ?? 0;
    public int GetIntValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetIntValue(pColumn) ?? 0;
    public int GetCentiIntValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetCentiIntValue(pColumn) ?? 0;
    public int GetMilliIntValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetMilliIntValue(pColumn) ?? 0;
    public int GetPercentIntValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetPercentIntValue(pColumn) ?? 0;

    public Color GetColorValue(string pRowKey, string pColumn) => Find(pRowKey)?.GetColorValue(pColumn) ?? Color.White;

    /// <summary>
    /// A missing row is silent here, but a missing cell in a row that exists is still logged by
    /// CSVRow, except in the int form.
    /// </summary>
    public string TryGetStringValue(string pRowKey, string pColumn, string pDefault) => GetRow(pRowKey)?.TryGetStringValue(pColumn, pDefault) ?? pDefault;
    public bool TryGetBoolValue(string pRowKey, string pColumn, bool pDefault) => GetRow(pRowKey)?.TryGetBoolValue(pColumn, pDefault) ?? pDefault;
    public float TryGetFloatValue(string pRowKey, string pColumn, float pDefault) => GetRow(pRowKey)?.TryGetFloatValue(pColumn, pDefault) ?? pDefault;
    public int TryGetIntValue(string pRowKey, string pColumn, int pDefault) => GetRow(pRowKey)?.TryGetIntValue(pColumn, pDefault) ?? pDefault;
    public int TryGetCentiIntValue(string pRowKey, string pColumn, int pDefault) => GetRow(pRowKey)?.TryGetCentiIntValue(pColumn, pDefault) ?? pDefault;
    public int TryGetMilliIntValue(string pRowKey, string pColumn, int pDefault) => GetRow(pRowKey)?.TryGetMilliIntValue(pColumn, pDefault) ?? pDefault;
    public int TryGetPercentIntValue(string pRowKey, string pColumn, int pDefault) => GetRow(pRowKey)?.TryGetPercentIntValue(pColumn, pDefault) ?? pDefault;

    /// <summary>
    /// The four levels count for a missing row only. In a row that exists, a missing or unreadable
    /// cell comes back as white from GetColorValue.
    /// </summary>
    public Color TryGetColorValue(string pRowKey, string pColumn, float r, float g, float b, float a) => GetRow(pRowKey)?.GetColorValue(pColumn) ?? new(r, g, b, a);

    /// <summary>
    /// From here on the row is passed in, for instance one from GetRow, so it must not be null and
    /// nothing depends on what this table has loaded.
    /// </summary>
    public string GetStringValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetStringValue(pColumn);
    public string TryGetStringValue(CSVRow pCSVRow, string pColumn, string pDefault) => pCSVRow.TryGetStringValue(pColumn, pDefault);
    public bool GetBoolValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetBoolValue(pColumn);
    public bool TryGetBoolValue(CSVRow pCSVRow, string pColumn, bool pDefault) => pCSVRow.TryGetBoolValue(pColumn, pDefault);
    public float GetFloatValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetFloatValue(pColumn);
    public int GetIntValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetIntValue(pColumn);
    public int GetCentiIntValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetCentiIntValue(pColumn);
    public int GetMilliIntValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetMilliIntValue(pColumn);
    public int GetPercentIntValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetPercentIntValue(pColumn);
    public Color GetColorValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetColorValue(pColumn);
    public string[]? GetStringSplitValue(CSVRow pCSVRow, string pColumn) => pCSVRow.GetStringSplitValue(pColumn);

    CSVRow? Find(string pRowKey)
    {
        var row = GetRow(pRowKey);
        if (row == null) Logger.LogError("can't find row key:" + pRowKey);
        return row;
    }
}
