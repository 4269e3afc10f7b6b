/*
 * Holds the bytes of a sound until a device asks for them, and then only the number the device
 * gave. The length is read from the file's headers at construction, so it is known even where no
 * device ever loads the sound.
 */
using System.Buffers.Binary;

namespace Engine;

/// <summary>A sound file. The device gets it when it is first heard.</summary>
public sealed class Sound : EngineObject
{
    readonly string mEnding;
    byte[]? mFile;
    ISoundDevice? mDevice;
    int mNumber;

    internal Sound(string ending, byte[] file)
    {
        mEnding = ending;
        mFile = file;
        Length = Measure(ending, file);
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    internal int NumberOn(ISoundDevice device)
    {
        // Once the bytes are handed over, only the device that took them gets a number; another
        // gets 0.
        if (mFile is not { } file) return ReferenceEquals(device, mDevice) ? mNumber : 0;
        // Dropped before loading, so if Load throws, later calls return 0 and don't try again.
        mFile = null;
        mDevice = device;
        return mNumber = device.Load(mEnding, file, Length);
    }

    protected override void Release()
    {
        mFile = null;
        if (mNumber != 0 && ReferenceEquals(mDevice, Speaker.Device)) mDevice!.Unload(mNumber);
    }

    /// <summary>
    /// For ".qoa" the sample count is divided by the low 24 bits of the next word, the rate; at
    /// least 1 keeps a zero from dividing.
    /// </summary>
    static float Measure(string ending, ReadOnlySpan<byte> file) => ending switch
    {
        ".wav" => MeasureWav(file),
        ".ogg" => MeasureOgg(file),
        ".qoa" => BinaryPrimitives.ReadUInt32BigEndian(file[4..]) / (float)Math.Max(1, BinaryPrimitives.ReadUInt32BigEndian(file[8..]) & 0xffffff),
        _ => throw new InvalidDataException($"{ending} is no kind of sound"),
    };

    static float MeasureWav(ReadOnlySpan<byte> file)
    {
        var bytesPerSecond = 0u;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            if (file[at..].StartsWith("fmt "u8)) bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 16)..]);
            if (file[at..].StartsWith("data"u8) && bytesPerSecond > 0) return Math.Min(size, file.Length - at - 8) / (float)bytesPerSecond;
            // Chunks are padded to even sizes: one of 5 bytes moves on by 8 + 5 + 1 = 14. A size
            // too large for an int throws here instead of turning the position negative.
            at = checked(at + 8 + (int)(size + (size & 1)));
        }
        throw new InvalidDataException("there is no sound in it");
    }

    /// <summary>The last page tells how many samples came before its end.</summary>
    static float MeasureOgg(ReadOnlySpan<byte> file)
    {
        int head = file.IndexOf("\u0001vorbis"u8), last = file.LastIndexOf("OggS"u8);
        if (head < 0 || last < 0) throw new InvalidDataException("there is no sound in it");
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(file[(head + 12)..]);
        // The position lies 6 bytes into the page: 96000 samples at a rate of 48000 give 2
        // seconds.
        return BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]) / (float)Math.Max(1, rate);
    }
}
