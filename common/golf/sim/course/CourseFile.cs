/*
 * Turns a hole into bytes and back. After a plain head come blocks, each with its length in front
 * and none with a name, so Read must take them in just the order in which Write puts them. Grids
 * of metres and pictures pass through Pack and Unpack, which both lean on Expect to foretell a
 * value from those before it; lists pass through List and ReadList. Read checks sizes before it
 * uses them and reports damage as InvalidDataException.
 */
using System.IO.Compression;
using System.Numerics;

namespace TeeSurge;

/// <summary>
/// Stores a hole as whole numbers, each less what its neighbours let expect, in zlib. What is read back is
/// rounded, so whoever checks a hole checks the one that was read.
/// </summary>
public static class CourseFile
{
    /// <summary>
    /// The low byte is written first, so the file begins with these letters in this order.
    /// </summary>
    const uint Mark = 0x53524354; // "TCRS"
    /// <summary>
    /// Read takes this version alone, so any change to the order or form of the blocks needs a new
    /// number.
    /// </summary>
    const int Version = 1, LargestSide = 4096, LargestList = 100_000;

    // Steps per metre.
    const float HeightSteps = 1000, HillSteps = 100, DistanceSteps = 32;

    public static byte[] Write(CourseLayers hole)
    {
        var buffer = new MemoryStream();
        using var to = new BinaryWriter(buffer);
        to.Write(Mark);
        to.Write(Version);
        to.Write(hole.Grid.Left);
        to.Write(hole.Grid.Near);
        to.Write(hole.Grid.Columns);
        to.Write(hole.Grid.Rows);
        to.Write(hole.Bounds);
        WriteBlock(to, hole.Theme.Write());

        // A value may miss its expectation by four times the limit, and the sign doubles that:
        // 2000 * 1000 * 8 = 16,000,000, just under the 16,777,216 that three bytes hold. A finer
        // step or a higher limit would overflow them.
        WriteBlock(to, Pack(hole.Height, hole.Grid.Columns, HeightSteps, 2000));
        // Distances are cut at the limit, so a point 250 metres from a fairway reads back as 100
        // metres away.
        WriteBlock(to, Pack(hole.Fairway, hole.Grid.Columns, DistanceSteps, 100));
        WriteBlock(to, Pack(hole.Green, hole.Grid.Columns, DistanceSteps, 30));
        WriteBlock(to, Pack(hole.Bunker, hole.Grid.Columns, DistanceSteps, 30));
        WriteBlock(to, Pack(hole.Water, hole.Grid.Columns, DistanceSteps, 60));
        foreach (var picture in new[] { hole.Shadow, hole.Hollow, hole.Path, hole.TallGrass }) WriteBlock(to, Pack(picture, hole.Grid.DetailColumns));
        // Only the heights are stored; Read gets the columns and rows of the outer ground from the
        // grid again.
        WriteBlock(to, Pack(hole.Outer.Heights, hole.Outer.X.Length, HillSteps, 2000));

        WriteBlock(to, List(hole.Line.Points, (p, w) => { w.Write(p.X); w.Write(p.Y); }));
        WriteBlock(to, List(hole.Waters, (p, w) => { w.Write(p.Left); w.Write(p.Near); w.Write(p.Right); w.Write(p.Far); w.Write(p.Level); }));
        WriteBlock(to, List(hole.Props, WriteProp));
        return buffer.ToArray();
    }

    /// <exception cref="InvalidDataException">The file is damaged or of another kind; the text says where.</exception>
    public static CourseLayers Read(byte[] file)
    {
        try
        {
            using var from = new BinaryReader(new MemoryStream(file));
            if (from.ReadUInt32() != Mark) throw new InvalidDataException("this is no course file");
            int version = from.ReadInt32();
            if (version != Version) throw new InvalidDataException($"the file has version {version}, the game reads {Version}");
            // Arguments are evaluated from left to right, so the four numbers are read in the
            // order in which they were written.
            var grid = new CourseGrid(from.ReadInt32(), from.ReadInt32(), from.ReadInt32(), from.ReadInt32());
            // The cast to long comes first because Math.Abs throws on the lowest int.
            if (grid.Columns is < 33 or > LargestSide || grid.Rows is < 33 or > LargestSide || Math.Abs((long)grid.Left) > 100_000 || Math.Abs((long)grid.Near) > 100_000)
                throw new InvalidDataException("the size of the ground makes no sense");
            float bounds = from.ReadSingle();
            // Put as a negated range so that NaN, which lies in no range, is refused too.
            if (!(bounds is > 0 and < 10_000)) throw new InvalidDataException("the bounds make no sense");
            var theme = CourseTheme.Read(ReadBlock(from));

            // Each call takes the next block from the file, so the order of the calls below is
            // part of the format.
            float[] Metres(float steps) => Unpack(ReadBlock(from), grid.Columns, grid.Count, steps);
            byte[] Picture() => Unpack(ReadBlock(from), grid.DetailColumns, grid.DetailCount);
            float[] height = Metres(HeightSteps), fairway = Metres(DistanceSteps), green = Metres(DistanceSteps), bunker = Metres(DistanceSteps), water = Metres(DistanceSteps);
            byte[] shadow = Picture(), hollow = Picture(), path = Picture(), tall = Picture();
            // Made only to learn how many columns and heights the outer ground of this grid has,
            // which Unpack needs to know.
            var plain = new CourseOuterGround(grid);
            var outer = new CourseOuterGround(grid, Unpack(ReadBlock(from), plain.X.Length, plain.Heights.Length, HillSteps));

            // The members are set in the order written here, and the last three read from the file
            // as they are set. Moving Line, Waters or Props would read the wrong block.
            return new()
            {
                Grid = grid, Bounds = bounds, Theme = theme, Outer = outer,
                Height = height, Fairway = fairway, Green = green, Bunker = bunker, Water = water,
                Shadow = shadow, Hollow = hollow, Path = path, TallGrass = tall,
                Line = new(ReadList(from, r => new Vector2(Finite(r), Finite(r)))),
                Waters = ReadList(from, r => new CourseWater(Finite(r), Finite(r), Finite(r), Finite(r), Finite(r))),
                Props = ReadList(from, ReadProp),
            };
        }
        catch (Exception e) when (e is EndOfStreamException or ArgumentException or OverflowException or System.Text.Json.JsonException)
        {
            // Puts the errors of damaged input into the one kind that callers are promised. An
            // InvalidDataException from above is not in the filter and passes with its own text.
            throw new InvalidDataException($"the course file is damaged: {e.Message}", e);
        }
    }

    /// <summary>
    /// ReadProp takes the same fields in the same order and widths. The scale is stored in half
    /// precision and so comes back slightly rounded.
    /// </summary>
    static void WriteProp(CourseProp prop, BinaryWriter to)
    {
        to.Write((byte)prop.Kind);
        to.Write(prop.Place.X);
        to.Write(prop.Place.Y);
        to.Write(prop.Place.Z);
        to.Write((Half)prop.Scale);
        to.Write(prop.Seed);
    }

    static CourseProp ReadProp(BinaryReader from)
    {
        byte kind = from.ReadByte();
        if (!Enum.IsDefined((PropKind)kind)) throw new InvalidDataException($"unknown prop kind {kind}");
        // A scale beyond 0.05 to 10 is brought to the nearer limit, while a place that is not
        // finite stops the reading.
        return new((PropKind)kind, new(Finite(from), Finite(from), Finite(from)), Math.Clamp((float)from.ReadHalf(), 0.05f, 10), from.ReadInt32());
    }

    static float Finite(BinaryReader from) =>
        from.ReadSingle() is var value && float.IsFinite(value) ? value : throw new InvalidDataException("a number in the course file is not finite");

    static void WriteBlock(BinaryWriter to, byte[] bytes)
    {
        to.Write(bytes.Length);
        to.Write(bytes);
    }

    static byte[] ReadBlock(BinaryReader from)
    {
        int length = from.ReadInt32();
        // ReadBytes would quietly return fewer bytes at the end of the file. The check also keeps
        // a damaged length from asking for a huge array.
        if (length < 0 || length > from.BaseStream.Length - from.BaseStream.Position) throw new InvalidDataException("a block of the course file is cut off");
        return from.ReadBytes(length);
    }

    static byte[] List<T>(IReadOnlyList<T> items, Action<T, BinaryWriter> write)
    {
        var plain = new MemoryStream();
        using var to = new BinaryWriter(plain);
        to.Write(items.Count);
        foreach (var item in items) write(item, to);
        return Deflate(plain.ToArray());
    }

    static T[] ReadList<T>(BinaryReader from, Func<BinaryReader, T> read)
    {
        using var items = new BinaryReader(new ZLibStream(new MemoryStream(ReadBlock(from)), CompressionMode.Decompress));
        int count = items.ReadInt32();
        // Checked before the array is made, since the count comes from the file. A list written
        // with more than LargestList items cannot be read back.
        if (count is < 0 or > LargestList) throw new InvalidDataException("a list of the course file is too long");
        var list = new T[count];
        for (int i = 0; i < count; i++) list[i] = read(items);
        return list;
    }

    /// <summary>All low bytes, then all higher ones: those are nearly all 0 and cost nothing.</summary>
    static byte[] Pack(float[] values, int columns, float steps, float limit)
    {
        var whole = new int[values.Length];
        // Rounding comes before the differences, so both sides foretell from the same whole
        // numbers and errors do not add up. At 32 steps, -1.6 becomes -51 and reads back as
        // -1.59375.
        for (int i = 0; i < whole.Length; i++) whole[i] = (int)MathF.Round(Math.Clamp(values[i], -limit, limit) * steps);
        var bytes = new byte[whole.Length * 3];
        for (int i = 0; i < whole.Length; i++)
        {
            // Puts the sign into the lowest bit, so that small differences of either sign give
            // small codes: 0, -1, 1, -2 become 0, 1, 2, 3.
            int rest = whole[i] - Expect(whole, i, columns), code = (rest << 1) ^ (rest >> 31);
            for (int part = 0; part < 3; part++) bytes[part * whole.Length + i] = (byte)(code >> (part * 8));
        }
        return Deflate(bytes);
    }

    static float[] Unpack(byte[] packed, int columns, int count, float steps)
    {
        var bytes = Inflate(packed, count * 3);
        var whole = new int[count];
        var values = new float[count];
        for (int i = 0; i < count; i++)
        {
            int code = bytes[i] | bytes[count + i] << 8 | bytes[count * 2 + i] << 16;
            // Undoes the sign: code 3 gives 1 ^ -1 = -2. Expect reads values already restored, so
            // the loop must run upwards.
            whole[i] = Expect(whole, i, columns) + ((code >> 1) ^ -(code & 1));
            values[i] = whole[i] / steps;
        }
        return values;
    }

    /// <summary>
    /// The first value expects 0, the first row its left neighbour, the first column the one above.
    /// Elsewhere left plus above less the one between them is exact on an even slope: 1002 + 1005 -
    /// 1000 = 1007, so a value of 1006 leaves only -1.
    /// </summary>
    static int Expect(int[] v, int i, int columns) =>
        i < columns ? i > 0 ? v[i - 1] : 0 : i % columns == 0 ? v[i - columns] : v[i - 1] + v[i - columns] - v[i - columns - 1];

    static byte[] Pack(byte[] picture, int columns)
    {
        var rest = new byte[picture.Length];
        // The difference wraps around at 256 and loses nothing: 3 where 250 was expected is stored
        // as 9, and 250 + 9 wraps back to 3.
        for (int i = 0; i < rest.Length; i++) rest[i] = (byte)(picture[i] - Expect(picture, i, columns));
        return Deflate(rest);
    }

    static byte[] Unpack(byte[] packed, int columns, int count)
    {
        var picture = Inflate(packed, count);
        // Works in place: the values before i are already restored, while i still holds its
        // difference.
        for (int i = 0; i < count; i++) picture[i] += (byte)Expect(picture, i, columns);
        return picture;
    }

    /// <summary>
    /// The sum is an int and may leave the range of a byte, such as 200 + 200 - 100 = 300. Both
    /// callers wrap it in the same way.
    /// </summary>
    static int Expect(byte[] v, int i, int columns) =>
        i < columns ? i > 0 ? v[i - 1] : 0 : i % columns == 0 ? v[i - columns] : v[i - 1] + v[i - columns] - v[i - columns - 1];

    static byte[] Deflate(byte[] plain)
    {
        var packed = new MemoryStream();
        // The stream must be closed before the bytes are taken, because it writes its last part
        // only then.
        using (var zlib = new ZLibStream(packed, CompressionLevel.SmallestSize)) zlib.Write(plain);
        return packed.ToArray();
    }

    static byte[] Inflate(byte[] packed, int length)
    {
        var plain = new byte[length];
        using var zlib = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress);
        // Throws EndOfStreamException when the block holds less than the grid calls for, which
        // Read reports as damage.
        zlib.ReadExactly(plain);
        return plain;
    }
}
