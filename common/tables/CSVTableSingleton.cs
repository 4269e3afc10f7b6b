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

    public void LoadAdd(string pCSVTablePath) => ReadRows(aFuncLoadCSVText?.Invoke(pCSVTablePath), aCSVReaderDelegate);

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

    /// <summary>Reads rows, makes their specs and files them, here or in a map of the table's own.</summary>
    protected void Fill<R>(byte[]? pBytes, Func<R, Obj> pMake, Func<Obj, Key> pKey, RepeatedKey pRepeated,
        Action<Obj>? pAdded = null, OrderedDictionary<Key, Obj>? pInto = null) where R : class, new()
    {
        var rows = new CsvSerializer().Deserialize<R>(pBytes);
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
