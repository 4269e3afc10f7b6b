using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace TeeSurge;

/// <summary>
/// Brings an authored table into the one form that every reader of tables understands alike: no byte-order
/// mark, a carriage return and a line feed after every line, no blank lines, and quotes only where a comma
/// or a quote needs them.
/// </summary>
public static partial class TableText
{
    public readonly record struct Error(int Line, string Text);

    readonly record struct Column(string Name, Type? Type);

    /// <summary>The row type gives the columns that the table must have; none allows any.</summary>
    public static string Normalize(string pText, Type? pRowType, ICollection<Error> pErrors)
    {
        var output = new StringBuilder(pText.Length + 64);
        Column[]? columns = null;
        var number = 0;
        foreach (var line in pText.TrimStart('\uFEFF').Replace("\r\n", "\n").Split('\n', '\r'))
        {
            number++;
            if (line.Length == 0) continue;
            if (SplitLine(line) is not { } cells)
            {
                pErrors.Add(new(number, "a quote without its end, or text beside one"));
                continue;
            }
            if (columns == null) columns = ReadHeader(cells, pRowType, number, pErrors);
            else CheckCells(cells, columns, number, pRowType == typeof(EventServerData), pErrors);
            if (pRowType == null) cells = cells.ConvertAll(cell => FillFigures(cell, number, pErrors));
            output.AppendJoin(',', cells.Select(Quote)).Append("\r\n");
        }
        if (columns == null) pErrors.Add(new(1, "no header"));
        return output.ToString();
    }

    [GeneratedRegex(@"\{(\w+)\.(\w+)\}")]
    private static partial Regex Figure();

    /// <summary>A text names a figure of the rules, "{ClanRules.cHoles}", so that all languages and the server have the same.</summary>
    static string FillFigures(string pCell, int pLine, ICollection<Error> pErrors) => Figure().Replace(pCell, mark =>
    {
        if (typeof(TableText).Assembly.GetType($"{nameof(TeeSurge)}.{mark.Groups[1]}")?.GetField(mark.Groups[2].Value) is { IsLiteral: true } figure) return $"{figure.GetRawConstantValue()}";
        pErrors.Add(new(pLine, $"there is no figure {mark}"));
        return mark.Value;
    });

    static Column[] ReadHeader(List<string> pCells, Type? pRowType, int pLine, ICollection<Error> pErrors)
    {
        if (pRowType == null) return [.. pCells.Select(c => new Column(c, null))];
        var known = CsvColumns.Of(pRowType).ToDictionary(c => c.Name, c => c.Property.PropertyType);
        foreach (var missing in known.Keys.Except(pCells)) pErrors.Add(new(pLine, $"column \"{missing}\" is missing"));
        foreach (var unknown in pCells.Except(known.Keys).Where(c => !c.StartsWith('_'))) pErrors.Add(new(pLine, $"unknown column \"{unknown}\""));
        foreach (var twice in pCells.CountBy(c => c).Where(c => c.Value > 1)) pErrors.Add(new(pLine, $"column \"{twice.Key}\" stands there twice"));
        return [.. pCells.Select(c => new Column(c, known.GetValueOrDefault(c)))];
    }

    /// <param name="pMayCount">The server puts the numbers of its cycles in place of braces.</param>
    static void CheckCells(List<string> pCells, Column[] pColumns, int pLine, bool pMayCount, ICollection<Error> pErrors)
    {
        if (pCells.Count != pColumns.Length) pErrors.Add(new(pLine, $"{pCells.Count} cells under {pColumns.Length} headers"));
        foreach (var (cell, column) in pCells.Zip(pColumns))
        {
            // Only the events' JSON has quotes, and its reader knows that they stay doubled.
            if (cell.Contains('"') && column.Name != "content") pErrors.Add(new(pLine, $"a quote in column \"{column.Name}\""));
            if (cell.Length > 0 && !(pMayCount && cell is ['{', .., '}']) && !Fits(cell, column.Type)) pErrors.Add(new(pLine, $"\"{cell}\" is no number for column \"{column.Name}\""));
        }
    }

    static bool Fits(string pCell, Type? pType)
    {
        const NumberStyles whole = NumberStyles.AllowLeadingSign, real = whole | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent;
        if (pType == typeof(int)) return int.TryParse(pCell, whole, CultureInfo.InvariantCulture, out _);
        if (pType == typeof(long)) return long.TryParse(pCell, whole, CultureInfo.InvariantCulture, out _);
        if (pType == typeof(float) || pType == typeof(double)) return double.TryParse(pCell, real, CultureInfo.InvariantCulture, out _);
        return true;
    }

    /// <summary>A cell as it stands in a file.</summary>
    public static string Quote(string pCell) => pCell.AsSpan().ContainsAny(',', '"') ? $"\"{pCell.Replace("\"", "\"\"")}\"" : pCell;

    static List<string>? SplitLine(string pLine)
    {
        var cells = new List<string>();
        for (var at = 0; ; at++)
        {
            int end;
            if (at < pLine.Length && pLine[at] == '"')
            {
                end = at + 1;
                while (end < pLine.Length && (pLine[end] != '"' || (end + 1 < pLine.Length && pLine[end + 1] == '"')))
                    end += pLine[end] == '"' ? 2 : 1;
                if (end >= pLine.Length) return null;
                cells.Add(pLine[(at + 1)..end].Replace("\"\"", "\""));
                end++;
                if (end < pLine.Length && pLine[end] != ',') return null;
            }
            else
            {
                end = pLine.IndexOf(',', at);
                if (end < 0) end = pLine.Length;
                cells.Add(pLine[at..end]);
                if (cells[^1].Contains('"')) return null;
            }
            if (end == pLine.Length) return cells;
            at = end;
        }
    }
}
