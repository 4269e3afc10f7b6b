/*
 * Converts the bytes of a table cell and stores them in one property of a row object.
 * RowSerializer makes one RowColumn for each property through Make, then offers cells to ReadAhead
 * first. That finds the cell's end and its number in one pass; when it answers -1, the parser cuts
 * out the cell and Read converts it. Instances hold only their setter or converter, so they are
 * shared by all rows of a type.
 */
using System.ComponentModel;
using System.Numerics;
using System.Reflection;
using System.Text;
using TeeSurge;

namespace NewCSVTable.Serializers;

/// <summary>Turns the cells of one column into values of a row's property.</summary>
abstract class RowColumn<T> where T : class
{
    public abstract void Read(T pRow, ReadOnlySpan<byte> pCell);

    /// <summary>Reads a cell that is a short, plain number together with finding its end. Answers the place of the mark behind it, or -1.</summary>
    public virtual int ReadAhead(T pRow, byte[] pBytes, int pAt, int pEnd) => -1;

    /// <summary>
    /// The type must match exactly; enums, nullable numbers and the like fall through to Other.
    /// </summary>
    public static RowColumn<T> Make(PropertyInfo pProperty)
    {
        var type = pProperty.PropertyType;
        if (type == typeof(int)) return new Int32(Setter<int>(pProperty));
        if (type == typeof(string)) return new Text(Setter<string>(pProperty));
        if (type == typeof(float)) return new Float(Setter<float>(pProperty));
        if (type == typeof(double)) return new Double(Setter<double>(pProperty));
        if (type == typeof(bool)) return new Switch(Setter<bool>(pProperty));
        if (type == typeof(long)) return new Integer<long>(Setter<long>(pProperty));
        if (type == typeof(ulong)) return new Integer<ulong>(Setter<ulong>(pProperty));
        if (type == typeof(uint)) return new Integer<uint>(Setter<uint>(pProperty));
        if (type == typeof(short)) return new Integer<short>(Setter<short>(pProperty));
        if (type == typeof(ushort)) return new Integer<ushort>(Setter<ushort>(pProperty));
        if (type == typeof(sbyte)) return new Integer<sbyte>(Setter<sbyte>(pProperty));
        if (type == typeof(byte)) return new Integer<byte>(Setter<byte>(pProperty));
        return new Other(pProperty, TypeDescriptor.GetConverter(type));
    }

    /// <summary>
    /// Binding the setter once as a typed delegate spares reflection and boxing for each cell.
    /// </summary>
    static Action<T, V> Setter<V>(PropertyInfo pProperty) => pProperty.SetMethod!.CreateDelegate<Action<T, V>>();

    sealed class Int32(Action<T, int> pSet) : RowColumn<T>
    {
        /// <summary>
        /// A number too large for int keeps its low 32 bits instead of throwing.
        /// </summary>
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pSet(pRow, unchecked((int)Strtol.Number(pCell)));

        public override int ReadAhead(T pRow, byte[] pBytes, int pAt, int pEnd)
        {
            var mark = ShortNumber.Read(pBytes, pAt, pEnd, ShortNumber.MostInteger, out var digits, out var decimals);
            // A number with decimals is left to Read. Nothing has been set by then, so the row is
            // unchanged when -1 is answered.
            if (mark < 0 || decimals > 0) return -1;
            pSet(pRow, digits);
            return mark;
        }
    }

    sealed class Text(Action<T, string> pSet) : RowColumn<T>
    {
        /// <summary>
        /// Takes the bytes as they come, so quotes doubled inside a quoted cell are stored doubled,
        /// unlike in Document.
        /// </summary>
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pSet(pRow, Encoding.UTF8.GetString(pCell));
    }

    sealed class Float(Action<T, float> pSet) : RowColumn<T>
    {
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pSet(pRow, StringUtil.ParseFloat(pCell));

        public override int ReadAhead(T pRow, byte[] pBytes, int pAt, int pEnd)
        {
            var mark = ShortNumber.Read(pBytes, pAt, pEnd, ShortNumber.MostFloat, out var digits, out var decimals);
            // The number comes as whole digits and a count of decimals: 1.25 is 125 with 2. The
            // cast makes this a float division.
            if (mark >= 0) pSet(pRow, digits / (float)ShortNumber.Powers[decimals]);
            return mark;
        }
    }

    sealed class Double(Action<T, double> pSet) : RowColumn<T>
    {
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pSet(pRow, StringUtil.ParseDouble(pCell));

        public override int ReadAhead(T pRow, byte[] pBytes, int pAt, int pEnd)
        {
            var mark = ShortNumber.Read(pBytes, pAt, pEnd, ShortNumber.MostDouble, out var digits, out var decimals);
            // Works as in Float, but with its own limit for the digits and without narrowing the
            // divisor.
            if (mark >= 0) pSet(pRow, digits / ShortNumber.Powers[decimals]);
            return mark;
        }
    }

    sealed class Switch(Action<T, bool> pSet) : RowColumn<T>
    {
        /// <summary>
        /// ParseBool gets an array, so the cell is copied.
        /// </summary>
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pSet(pRow, StringUtil.ParseBool(pCell.ToArray()));
    }

    sealed class Integer<V>(Action<T, V> pSet) : RowColumn<T> where V : IBinaryInteger<V>
    {
        /// <summary>
        /// Truncates to the width of V: 300 for a byte property is stored as 44.
        /// </summary>
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pSet(pRow, V.CreateTruncating(Strtol.Number(pCell)));
    }

    /// <summary>
    /// The slow way for types without a reader of their own: the cell becomes a string, is
    /// converted with invariant culture and set by reflection.
    /// </summary>
    sealed class Other(PropertyInfo pProperty, TypeConverter pConverter) : RowColumn<T>
    {
        public override void Read(T pRow, ReadOnlySpan<byte> pCell) => pProperty.SetValue(pRow, pConverter.ConvertFromInvariantString(Encoding.UTF8.GetString(pCell)));
    }
}
