/*
 * Turns CSV text into rows whose cells can be read by column name or by position. LoadCSV has
 * CSVReader cut the text into a grid, maps the header names to columns and copies the data rows
 * into CSVRow objects. GetRow and enumeration serve those copies, while Get reads the grid. With a
 * negative header row only the grid is filled, so cells can then be read by position only.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// A text as rows of named cells. The last column and the last row of the grid are never read: they are
/// what the carriage returns and the last line end leave behind.
/// </summary>
public sealed class CSVObject : IEnumerable<CSVRow>
{
    string?[,]? _grid;
    readonly Dictionary<string, int> _headerIndex = [];
    CSVRow[] _rowSet = [];
    int _dataStartRow;

    public string[]? header { get; private set; }
    public string?[,]? DataSet => _grid;
    /// <summary>
    /// A header line of "Key,Value" with a carriage return makes three fields, so ColNum is 2.
    /// Without a grid it is -1.
    /// </summary>
    public int ColNum => (_grid?.GetLength(0) ?? 0) - 1;
    public int RowNum => (_grid?.GetLength(1) ?? 0) - 1;
    public bool HaveHader => _dataStartRow > 0;

    public bool LoadCSV(string csvText, int headerRow)
    {
        header = null;
        _headerIndex.Clear();
        _rowSet = [];
        if (headerRow < 0)
        {
            _grid = CSVReader.SplitCsvGrid(csvText);
            return true;
        }
        _grid = CSVReader.SplitCsvGrid(csvText, headerRow, out var names);
        header = names;
        _dataStartRow = headerRow + 1;
        for (var i = 0; i < ColNum; i++)
        {
            // A name that occurs twice keeps its last column. A column beyond the header is logged
            // and can be reached by number only.
            if (i < names.Length) _headerIndex[names[i]] = i;
            else Logger.Log("CSVObject.cs : header error");
        }
        // RowNum is -1 when the header is the last line, hence the floor at 0.
        _rowSet = new CSVRow[Math.Max(0, RowNum)];
        for (var r = 0; r < _rowSet.Length; r++)
        {
            _rowSet[r] = new();
            foreach (var (name, column) in _headerIndex) _rowSet[r].aValueDictionary[name] = _grid[column, r];
        }
        return true;
    }

    public void UnloadCSV()
    {
        _grid = null;
        _headerIndex.Clear();
        _dataStartRow = 0;
    }

    public string GetHeader(int column) => header![column];
    public CSVRow GetRow(int row) => _rowSet[row];
    public string? Get(int row, string fieldname) => _grid![_headerIndex[fieldname], row];
    public string? Get(int row, int column) => _grid![column, row];

    public CSVEnumerator GetEnumerator() => new(_rowSet);
    IEnumerator<CSVRow> IEnumerable<CSVRow>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public sealed class CSVEnumerator(CSVRow[] _elements) : IEnumerator<CSVRow>
{
    /// <summary>
    /// Starts before the first row, so Current may be read only after MoveNext has returned true.
    /// </summary>
    int position = -1;

    public CSVRow Current => _elements[position];
    object IEnumerator.Current => Current;
    public bool MoveNext() => ++position < _elements.Length;
    public void Reset() => position = -1;
    public void Dispose() { }
}
