/*
 * Turns CSV bytes into row objects. The parser calls OnValueEnd for each cell and OnEntryEnd for
 * each line: the first line picks a store by each header, and later lines run those stores on a
 * new row. Stores are made once per row type from its properties, so reading a cell needs no look
 * at types. Headers and rows pile up in the instance, so each file needs its own serializer.
 */
using System.ComponentModel;
using System.Numerics;
using System.Reflection;
using System.Text;
using TeeSurge;

namespace NewCSVTable.Serializers;

/// <summary>Reads every table: the properties of the row type and their column names say how.</summary>
public abstract class RowSerializer<T> : ISerializer<T> where T : class, new()
{
    delegate void Store(T pRow, ReadOnlySpan<byte> pCell);

    /// <summary>
    /// A static of a generic class exists once for each T, so the properties are looked up once per
    /// row type.
    /// </summary>
    static readonly Dictionary<string, Store> sColumns = Bind();

    public readonly List<string> headerColumns = [];
    public readonly List<T> rows = new(32);
    /// <summary>
    /// Set from a row's first cell until its end, and null in between.
    /// </summary>
    public T? currentInst;

    // By column number; null where the row type doesn't know the header.
    readonly List<Store?> mStores = [];

    /// <summary>Whether an empty cell leaves the property as the row's constructor made it.</summary>
    protected virtual bool aKeepsDefaults => false;

    public List<T> Deserialize(byte[] pData)
    {
        var parser = new CsvSerializer.Parser { OnValueEnd = OnValueEnd, OnEntryEnd = OnEntryEnd };
        try
        {
            parser.Parse(pData, 0, pData.Length);
        }
        catch (ArgumentOutOfRangeException e)
        {
            // A row with more cells than the header has runs past mStores and ends up here; the
            // column then has no name to report. TableBuilder puts the place into its message.
            var column = headerColumns.ElementAtOrDefault(parser.Col - 1) ?? "beyond the header";
            e.Data["Place"] = $"row {parser.Row}, column {parser.Col} ({column})";
            throw;
        }
        return rows;
    }

    public void OnValueEnd(ArraySegment<byte> pCell, int pRow, int pCol)
    {
        // Rows and columns count from 1, and row 1 is the header.
        if (pRow == 1)
        {
            headerColumns.Add(StringUtil.MakeString(pCell)!);
            mStores.Add(sColumns.GetValueOrDefault(headerColumns[^1]));
            return;
        }
        if (pCol == 1) currentInst = new T();
        var store = mStores[pCol - 1];
        // Without aKeepsDefaults an empty cell still goes to the store, and its parser decides the
        // value.
        if (store == null || (aKeepsDefaults && StringUtil.IsEmpty(pCell))) return;
        store(currentInst!, pCell);
    }

    public void OnEntryEnd(int pRow)
    {
        if (pRow > 1) rows.Add(currentInst!);
        currentInst = null;
    }

    static Dictionary<string, Store> Bind()
    {
        var columns = new Dictionary<string, Store>();
        // Add throws when two properties claim the same column name.
        foreach (var (name, property) in CsvColumns.Of(typeof(T))) columns.Add(name, Make(property));
        return columns;
    }

    static Store Make(PropertyInfo pProperty)
    {
        var type = pProperty.PropertyType;
        if (type == typeof(int))
        {
            var set = Setter<int>(pProperty);
            // Keeps the low 32 bits of a number that is too large, without an exception.
            return (row, cell) => set(row, unchecked((int)Strtol.Number(cell)));
        }
        if (type == typeof(string))
        {
            var set = Setter<string>(pProperty);
            return (row, cell) => set(row, Encoding.UTF8.GetString(cell));
        }
        if (type == typeof(float))
        {
            var set = Setter<float>(pProperty);
            return (row, cell) => set(row, StringUtil.ParseFloat(cell));
        }
        if (type == typeof(double))
        {
            var set = Setter<double>(pProperty);
            return (row, cell) => set(row, StringUtil.ParseDouble(cell));
        }
        if (type == typeof(bool))
        {
            var set = Setter<bool>(pProperty);
            return (row, cell) => set(row, StringUtil.ParseBool(cell.ToArray()));
        }
        if (type == typeof(long)) return MakeInteger<long>(pProperty);
        if (type == typeof(ulong)) return MakeInteger<ulong>(pProperty);
        if (type == typeof(uint)) return MakeInteger<uint>(pProperty);
        if (type == typeof(short)) return MakeInteger<short>(pProperty);
        if (type == typeof(ushort)) return MakeInteger<ushort>(pProperty);
        if (type == typeof(sbyte)) return MakeInteger<sbyte>(pProperty);
        if (type == typeof(byte)) return MakeInteger<byte>(pProperty);
        // Other types, such as enums, go through their converter and reflection, which is slower
        // and throws on text that doesn't fit.
        var converter = TypeDescriptor.GetConverter(type);
        return (row, cell) => pProperty.SetValue(row, converter.ConvertFromInvariantString(Encoding.UTF8.GetString(cell)));
    }

    static Store MakeInteger<V>(PropertyInfo pProperty) where V : IBinaryInteger<V>
    {
        var set = Setter<V>(pProperty);
        // Truncating drops the high bits: 300 in a byte column becomes 44.
        return (row, cell) => set(row, V.CreateTruncating(Strtol.Number(cell)));
    }

    /// <summary>
    /// Binds the setter as a delegate, which spares each cell a reflection call. V must be exactly
    /// the property's type, and the property needs a setter.
    /// </summary>
    static Action<T, V> Setter<V>(PropertyInfo pProperty) => pProperty.SetMethod!.CreateDelegate<Action<T, V>>();
}

/// <summary>Reads row types that no resolver is registered for.</summary>
public sealed class PlainRowSerializer<T> : RowSerializer<T> where T : class, new()
{
    protected override bool aKeepsDefaults => true;
}

/// <summary>
/// Gives a new serializer each time, as the state it gathers belongs to one file.
/// </summary>
public abstract class RowResolver<S> : ISerializerResolver where S : ISerializer, new()
{
    public ISerializer Resolve() => new S();
}
