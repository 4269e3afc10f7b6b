namespace TeeSurge;

/// <summary>Cuts a text into a grid of cells, indexed by column and row; a cell that a line doesn't reach is null.</summary>
public static class CSVReader
{
    public static string?[,] SplitCsvGrid(string csvText) => MakeGrid(csvText.Split('\n').Select(SplitCsvLine).ToArray(), 0);

    /// <summary>The lines up to the header stay out of the grid, though they count for its width.</summary>
    public static string?[,] SplitCsvGrid(string csvText, int headerRow, out string[] header)
    {
        var lines = csvText.Split('\n').Select(SplitCsvLine).ToArray();
        header = lines[headerRow];
        return MakeGrid(lines, headerRow + 1);
    }

    static string?[,] MakeGrid(string[][] pLines, int pFirst)
    {
        var grid = new string?[pLines.Max(l => l.Length), pLines.Length - pFirst];
        for (var row = pFirst; row < pLines.Length; row++)
            for (var column = 0; column < pLines[row].Length; column++)
                grid[column, row - pFirst] = pLines[row][column].Replace("\"\"", "\"");
        return grid;
    }

    /// <summary>A line that ends in a carriage return has one empty field more.</summary>
    public static string[] SplitCsvLine(string line)
    {
        var fields = new List<string>();
        var at = 0;
        while (at < line.Length)
        {
            var start = at;
            if (line[at] is ',' or '\r' or '\n') fields.Add("");
            else if (line[at] == '"' && FindClosingQuote(line, at + 1) is var close and > 0)
            {
                fields.Add(line[(at + 1)..close]);
                at = close + 1;
            }
            else
            {
                var end = line.AsSpan(at).IndexOfAny(',', '\r', '\n');
                at = end < 0 ? line.Length : at + end;
                fields.Add(line[start..at]);
            }
            if (at < line.Length && line[at] == ',') at++;
            if (at == start) at++;
        }
        return [.. fields];
    }

    /// <summary>Without a lone quote the first half of the last pair closes the field. An empty field isn't closed at all.</summary>
    static int FindClosingQuote(string pLine, int pFrom)
    {
        var pair = -1;
        for (var i = pFrom; i < pLine.Length; i++)
        {
            if (pLine[i] != '"') continue;
            if (i + 1 == pLine.Length || pLine[i + 1] != '"') return i > pFrom ? i : -1;
            if (i > pFrom) pair = i;
            i++;
        }
        return pair;
    }
}
