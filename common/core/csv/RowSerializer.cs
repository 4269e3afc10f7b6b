using TeeSurge;

namespace NewCSVTable.Serializers;

/// <summary>Reads every table: the properties of the row type and their column names say how.</summary>
public abstract class RowSerializer<T> : ISerializer<T> where T : class, new()
{
    readonly struct Receiver(RowSerializer<T> pRows) : CsvSerializer.IReceiver
    {
        public int ReadAhead(byte[] pBytes, int pAt, int pEnd, ref int pCol) => pRows.ReadAhead(pBytes, pAt, pEnd, ref pCol);
        public void OnValueEnd(ArraySegment<byte> pValue, int pRow, int pCol) => pRows.OnValueEnd(pValue, pRow, pCol);
        public void OnEntryEnd(int pRow) => pRows.OnEntryEnd(pRow);
    }

    /// <summary>
    /// Built once for each row type. Two properties with the same column name make ToDictionary
    /// throw.
    /// </summary>
    static readonly Dictionary<string, RowColumn<T>> sColumns = CsvColumns.Of(typeof(T)).ToDictionary(c => c.Name, c => RowColumn<T>.Make(c.Property));

    public readonly List<string> headerColumns = [];
    public readonly List<T> rows = new(32);
    public T? currentInst;

    // By column number, once the header has been read; null where the row type doesn't know the name.
    RowColumn<T>?[] mColumns = [];

    /// <summary>Whether an empty cell leaves the property as the row's constructor made it.</summary>
    protected virtual bool aKeepsDefaults => false;

    public List<T> Deserialize(byte[] pData)
    {
        var parser = new CsvSerializer.Parser();
        try
        {
            parser.Parse(pData, 0, pData.Length, new Receiver(this));
        }
        catch (Exception e) when (e is ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            // The parser still stands at the failing cell, so its row and column tell the place. A
            // line with more cells than the header ends up here too, through the index into
            // mColumns.
            e.Data["Place"] = $"row {parser.Row}, column {parser.Col} ({headerColumns.ElementAtOrDefault(parser.Col - 1) ?? "beyond the header"})";
            throw;
        }
        return rows;
    }

    public void OnValueEnd(ArraySegment<byte> pCell, int pRow, int pCol)
    {
        if (pRow == 1)
        {
            headerColumns.Add(StringUtil.MakeString(pCell)!);
            return;
        }
        currentInst ??= new();
        var column = mColumns[pCol - 1];
        // Cells of unknown columns are dropped. Where defaults aren't kept, an empty cell also
        // goes to Read.
        if (column != null && !(aKeepsDefaults && StringUtil.IsEmpty(pCell))) column.Read(currentInst, pCell);
    }

    public void OnEntryEnd(int pRow)
    {
        // A blank line between others counts as one empty cell, so it adds a record as well.
        if (pRow > 1) rows.Add(currentInst!);
        else mColumns = [.. headerColumns.Select(sColumns.GetValueOrDefault)];
        currentInst = null;
    }

    int ReadAhead(byte[] pBytes, int pAt, int pEnd, ref int pCol)
    {
        var columns = mColumns;
        // There are no columns until the header line has ended, so its names go through
        // OnValueEnd.
        if (columns.Length == 0) return -1;
        var row = currentInst ??= new();
        var read = -1;
        // Reads neighbouring numbers in one go until a column is unknown or declines. If columns 3
        // and 4 succeed and 5 is text, pCol becomes 4 and the mark behind it is returned; the
        // parser steps to 5 from there.
        for (var i = pCol - 1; i < columns.Length && columns[i] is { } column; i++)
        {
            var mark = column.ReadAhead(row, pBytes, pAt, pEnd);
            if (mark < 0) break;
            read = mark;
            pCol = i + 1;
            // Any mark but a comma ends the line, which the parser must handle itself.
            if (pBytes[mark] != ',') break;
            pAt = mark + 1;
        }
        return read;
    }
}

/// <summary>Reads row types that no resolver is registered for.</summary>
public sealed class PlainRowSerializer<T> : RowSerializer<T> where T : class, new()
{
    /// <summary>
    /// Here an empty cell leaves the value that the constructor gave.
    /// </summary>
    protected override bool aKeepsDefaults => true;
}

public abstract class RowResolver<S> : ISerializerResolver where S : ISerializer, new()
{
    /// <summary>
    /// A new serializer for each call, because a used one still holds the rows of its table.
    /// </summary>
    public ISerializer Resolve() => new S();
}
