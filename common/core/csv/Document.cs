/*
 * Holds a comma-separated text as rows of string cells that are read by index. Load walks the text
 * once, collecting characters until a comma or line end closes the cell, and leaves quoted
 * stretches to ReadQuoted. Unlike CsvSerializer it knows no header or row types; callers convert
 * cells through the getters of Row.
 */
using System.Globalization;
using System.Text;

namespace TeeSurge.Csv;

/// <summary>Both numbers count from 1.</summary>
public readonly record struct Address(int Column, int Row);

public sealed class Cell(Address pAddress, object? pValue)
{
    public Address Address { get; } = pAddress;
    public object? Value { get; } = pValue;
    public bool IsSpan { get; init; }
    public string Text => Value?.ToString() ?? "";

    /// <summary>
    /// Throws for a null or non-string value, where Text would give an empty or converted text.
    /// </summary>
    public static implicit operator string(Cell pCell) => pCell.Value as string ?? throw new InvalidCastException();
}

public sealed class Row(IReadOnlyList<Cell> pCells)
{
    static readonly NumberFormatInfo sFormat = CultureInfo.InvariantCulture.NumberFormat;

    public IReadOnlyList<Cell> Cells { get; } = pCells;

    public string GetStringValue(int index, string defaultString) => TextAt(index) ?? defaultString;
    /// <summary>
    /// The default stands in only for an index outside the row. An empty cell is still parsed, and
    /// throws a FormatException.
    /// </summary>
    public int GetIntValue(int index, int defaultValue) => TextAt(index) is { } text ? int.Parse(text, CultureInfo.CurrentCulture) : defaultValue;
    public float GetFloatValue(int index, float defaultValue) => TextAt(index) is { } text ? float.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, sFormat) : defaultValue;
    public double GetDoubleValue(int index, double defaultValue) => TextAt(index) is { } text ? double.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, sFormat) : defaultValue;

    /// <summary>
    /// Indexes count from 0, while the column in a cell's Address counts from 1.
    /// </summary>
    string? TextAt(int pIndex) => pIndex >= 0 && pIndex < Cells.Count ? Cells[pIndex].Text : null;
}

public class Table(IReadOnlyList<Row> pRows)
{
    public IReadOnlyList<Row> Rows { get; } = pRows;
}

/// <summary>
/// A text cut into rows of cells. Every line end and the end of the text add a row, so a text that ends
/// with a line end has a last row with one empty cell.
/// </summary>
public sealed class Document(IReadOnlyList<Row> pRows) : Table(pRows)
{
    public static readonly char Delimiter = ',';
    public static readonly char Enclose = '"';

    public static Document Load(string? content)
    {
        if (content == null) throw new ArgumentNullException(nameof(content), "there is no such file");
        var rows = new List<Row>();
        var cells = new List<Cell>();
        var text = new StringBuilder();

        void EndCell()
        {
            // Both counts are taken before the cell and its row are added, hence the 1 on top.
            cells.Add(new(new(cells.Count + 1, rows.Count + 1), text.ToString()));
            text.Clear();
        }

        void EndRow()
        {
            EndCell();
            rows.Add(new(cells));
            // The finished Row keeps the old list, so a new one is needed; clearing it would empty
            // that row.
            cells = [];
        }

        for (var i = 0; i < content.Length; i++)
        {
            var c = content[i];
            // Quotes may open anywhere in a cell and only switch the commas and line ends off:
            // ab"c,d"e gives the single cell abc,de.
            if (c == Delimiter) EndCell();
            else if (c == Enclose) i = ReadQuoted(content, i + 1, text);
            else if (c is '\r' or '\n')
            {
                // A return followed by a line feed counts as one line end, not two rows.
                if (c == '\r' && i + 1 < content.Length && content[i + 1] == '\n') i++;
                EndRow();
            }
            else text.Append(c);
        }
        EndRow();
        return new(rows);
    }

    /// <summary>Answers the place of the closing quote.</summary>
    static int ReadQuoted(string pContent, int pFrom, StringBuilder pText)
    {
        // A doubled quote stands for one: "a""b" gives a"b.
        for (var i = pFrom; i < pContent.Length; i++)
        {
            if (pContent[i] != Enclose) pText.Append(pContent[i]);
            else if (i + 1 < pContent.Length && pContent[i + 1] == Enclose)
            {
                pText.Append(Enclose);
                i++;
            }
            else return i;
        }
        // An unclosed quote takes the rest of the text; the loop in Load then ends and the last
        // row is still added.
        return pContent.Length;
    }
}
