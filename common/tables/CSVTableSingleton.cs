using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using TeeSurge.Csv;

namespace TeeSurge;

/// <summary>What happens to a row whose key the table already holds.</summary>
public enum RepeatedKey { KeepFirst, KeepLast, Fail }

/// <summary>
/// The base of every table. A load from a content pack puts a new table in place of the old one, so
/// callers go through <see cref="get"/> each time; a row they keep stays as it was.
/// </summary>
public abstract class CSVTableSingleton<Key, Obj, T>
    where Key : notnull
    where T : CSVTableSingleton<Key, Obj, T>, new()
{
    static T? sInstance;
    IList? mRowsByPosition;

    public Func<string, string?>? aFuncLoadCSVText { get; set; }
    public Func<string, byte[]?>? aFuncLoadCSVBytes { get; set; }

    /// <summary>In the order of the file.</summary>
    public OrderedDictionary<Key, Obj> aSpecs { get; private set; } = [];

    public Action<Row, int>? aCSVReaderDelegate { get; protected set; }
    public Action<byte[]?>? aCSVDeserializerDelegate { get; protected set; }

    public static T get => sInstance ?? CreateSingleton();
    public static T CreateSingleton() => sInstance = new T();

    /// <summary>Puts a new table in place and fills it.</summary>
    public static void Rebuild(TableSource pSource, string pCSVTablePath)
    {
        var table = CreateSingleton();
        table.aFuncLoadCSVText = pSource.LoadText;
        table.aFuncLoadCSVBytes = pSource.LoadBytes;
        if (table.aCSVDeserializerDelegate != null) table.DeserializeCSV(pCSVTablePath);
        else table.Load(pCSVTablePath);
    }

    public virtual void Clear() => aSpecs = [];

    public void Load(string pCSVTablePath)
    {
        Clear();
        LoadAdd(pCSVTablePath);
    }

    public void LoadAdd(string pCSVTablePath)
    {
        var text = aFuncLoadCSVText?.Invoke(pCSVTablePath);
        if (!ByPosition(text, () => aCSVDeserializerDelegate?.Invoke(null))) ReadRows(text, aCSVReaderDelegate);
    }

    public void DeserializeCSV(string pCSVTablePath)
    {
        Clear();
        DeserializeAddCSV(pCSVTablePath);
    }

    public void DeserializeAddCSV(string pCSVTablePath) => aCSVDeserializerDelegate?.Invoke(aFuncLoadCSVBytes?.Invoke(pCSVTablePath));

    /// <summary>Refills the table with what the server sent.</summary>
    public virtual void DeserializeServerCSV(string pCSVText)
    {
        Clear();
        DeserializeServerCSV(pCSVText, aCSVDeserializerDelegate);
    }

    /// <summary>Refills the table with what the server sent, whatever its columns are called.</summary>
    public void LoadFromServerCSV(string pCSVText)
    {
        if (!ByPosition(WithFullLineEnds(pCSVText), () => DeserializeServerCSV(""))) throw new NotSupportedException($"{typeof(T).Name} has no order of columns");
    }

    public void LoadFromServerCSV(string? pCSVText, Action<Row, int>? pReaderDelegate) => ReadRows(WithFullLineEnds(pCSVText), pReaderDelegate);

    public void DeserializeServerCSV(string? pCSVText, Action<byte[]?>? pReaderDelegate) =>
        pReaderDelegate?.Invoke(WithFullLineEnds(pCSVText) is { } text ? Encoding.UTF8.GetBytes(text) : null);

    /// <summary>Two numbers in one key: two digits for the second, more when it needs them.</summary>
    internal static int CombineKey(int pFirst, int pSecond) => pFirst * (pSecond < 100 ? 100 : 1000) + pSecond;

    /// <summary>Puts a value into its group's list, which keeps the order of the file.</summary>
    protected static void Group<G>(IDictionary<G, List<Obj>> pGroups, G pGroup, Obj pSpec) where G : notnull
    {
        if (!pGroups.TryGetValue(pGroup, out var list)) pGroups[pGroup] = list = [];
        list.Add(pSpec);
    }

    /// <summary>The store's product ids, which are Android's on every machine.</summary>
    protected List<string> StoreKeys(Func<Obj, string> pProductId) => [.. aSpecs.Values.Select(pProductId).Where(id => id != "")];

    protected Obj? Find(Key pKey) => aSpecs.TryGetValue(pKey, out var spec) ? spec : default;

    /// <summary>The rows of a text whose columns stand in a fixed order; none where the table has no such order.</summary>
    protected virtual IList? ReadByPosition(string? pText) => null;

    protected bool aIsByPosition => mRowsByPosition != null;

    bool ByPosition(string? pText, Action pFill)
    {
        if (ReadByPosition(pText) is not { } rows) return false;
        mRowsByPosition = rows;
        try
        {
            pFill();
        }
        finally
        {
            mRowsByPosition = null;
        }
        return true;
    }

    /// <param name="pColumns">Their names in order, empty where one isn't read; without it all of the row type, as they are declared.</param>
    protected static List<R> RowsByPosition<R>(string? pText, string? pColumns = null) where R : class, new()
    {
        var known = CsvColumns.Of(typeof(R)).ToArray();
        PropertyInfo?[] columns = pColumns == null ? [.. known.Select(c => c.Property)] : [.. pColumns.Split(',').Select(name => name == "" ? null : known.First(c => c.Name == name).Property)];
        List<R> rows = [];
        ReadRows(pText, (cells, _) =>
        {
            var row = new R();
            for (var i = 0; i < columns.Length; i++) columns[i]?.SetValue(row, Value(cells.GetStringValue(i, ""), columns[i]!.PropertyType));
            rows.Add(row);
        });
        return rows;
    }

    static object Value(string pCell, Type pType)
    {
        if (pType == typeof(string)) return pCell;
        double.TryParse(pCell, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number);
        if (pType == typeof(int)) return (int)number;
        if (pType == typeof(long)) return (long)number;
        return pType == typeof(float) ? (object)(float)number : number;
    }

    /// <summary>The rows to fill the table from.</summary>
    protected List<R> Read<R>(byte[]? pBytes) where R : class, new() =>
        mRowsByPosition == null ? new CsvSerializer().Deserialize<R>(pBytes) : mRowsByPosition as List<R> ?? [];

    /// <summary>Reads rows, makes their specs and files them, here or in a map of the table's own.</summary>
    protected void Fill<R>(byte[]? pBytes, Func<R, Obj> pMake, Func<Obj, Key> pKey, RepeatedKey pRepeated,
        Action<Obj>? pAdded = null, OrderedDictionary<Key, Obj>? pInto = null) where R : class, new()
    {
        var rows = Read<R>(pBytes);
        var specs = pInto ?? aSpecs;
        specs.EnsureCapacity(specs.Count + rows.Count);
        for (var i = 0; i < rows.Count; i++)
        {
            var spec = Make(rows[i], i + 2, pMake);
            var key = pKey(spec);
            if (!specs.TryAdd(key, spec))
            {
                CsvSerializer.OnRepeatedKey?.Invoke($"{typeof(T).Name}: row {i + 2} repeats the key {key}");
                if (pRepeated == RepeatedKey.KeepFirst) continue;
                if (pRepeated == RepeatedKey.Fail) throw new ArgumentException($"row {i + 2} repeats the key {key}");
                specs[key] = spec;
            }
            pAdded?.Invoke(spec);
        }
    }

    static Obj Make<R>(R pRow, int pNumber, Func<R, Obj> pMake)
    {
        try
        {
            return pMake(pRow);
        }
        catch (Exception e)
        {
            e.Data["Place"] = $"row {pNumber}";
            throw;
        }
    }

    /// <summary>The first row is the header; the last is what the last line end leaves behind.</summary>
    static void ReadRows(string? pText, Action<Row, int>? pReader)
    {
        var rows = Document.Load(pText).Rows;
        for (var i = 1; i < rows.Count - 1; i++) pReader?.Invoke(rows[i], i);
    }

    static string? WithFullLineEnds(string? pText) =>
        string.IsNullOrEmpty(pText) || TableSource.aHasFullLineEnds?.Invoke() != true
            ? pText
            : pText.Replace("\r\n", "\n").Replace("\n", "\r\n");
}
