/*
 * Plays sounds through Raylib on one background thread. Load, Unload, Play and the calls for a
 * voice queue an action and wake that thread; Run carries them out in order, so sources and voices
 * need no lock. Begin gives a voice either an alias of the decoded sound or a music stream of its
 * own. The file's bytes stay in native memory, for streams read from them and a reopened device
 * needs them again. Dispose ends the loop, which closes the device on its way out.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>
/// Short sounds are decoded once; recordings, long and looping ones while they play. All of it happens on a thread of its own, which takes orders:
/// no slow frame holds up a sound, and no frame waits for a sound server.
/// </summary>
sealed unsafe partial class RaylibSounds : ISoundDevice, IDisposable
{
    const float cLong = 8;
    /// <summary>Twice so many samples wait to be played: a busy machine may let the thread wait for a fifth of a second.</summary>
    const int cAhead = 8192;
    /// <summary>A short sound that comes later fits nothing on the screen.</summary>
    static readonly TimeSpan sLate = TimeSpan.FromSeconds(1);

    sealed class Source
    {
        public string Ending = "";
        /// <summary>
        /// Owned by the source: Unpack may replace it, and Unload frees it once no voice reads from
        /// it.
        /// </summary>
        public byte* File;
        public int Size;
        public bool Long;
        public Raylib_cs.Sound Decoded;
    }

    sealed class Voice
    {
        public required Source Source;
        public bool IsStream, Loop, Paused;
        public float Volume;
        /// <summary>
        /// Only one of these two is in use, told by IsStream; both are empty while there is no
        /// device.
        /// </summary>
        public Raylib_cs.Sound Short;
        public Music Stream;
        /// <summary>Seconds into it, from which it goes on with the next device.</summary>
        public float Place;
    }

    readonly ConcurrentQueue<Action> mOrders = [];
    readonly AutoResetEvent mOrdered = new(false);
    readonly Dictionary<int, Source> mSources = [];
    readonly Dictionary<int, Voice> mVoices = [];
    readonly Thread mThread;
    int mLastSource, mLastVoice;
    volatile bool mClosed;

    public RaylibSounds()
    {
        // Must come before the thread starts, for that thread opens the device.
        AskForLatency();
        mThread = new(Run) { IsBackground = true, Name = "Sound" };
        mThread.Start();
    }

    void Run()
    {
        if (CanOpen()) Open();
        // An order ends the wait early; without one, streams are still refilled about every 10 ms.
        for (var looked = Stopwatch.GetTimestamp(); !mClosed; mOrdered.WaitOne(10))
        {
            while (mOrders.TryDequeue(out var order)) order();
            foreach (var voice in mVoices.Values)
                if (voice is { IsStream: true, Paused: false } && mIsOpen) Raylib.UpdateMusicStream(voice.Stream);
            if (!OperatingSystem.IsLinux() || Stopwatch.GetElapsedTime(looked) < sLook) continue;
            Follow();
            looked = Stopwatch.GetTimestamp();
        }
        if (mIsOpen) Close();
    }

    void Order(Action order)
    {
        mOrders.Enqueue(order);
        mOrdered.Set();
    }

    /// <summary>
    /// The voice is looked up when the order runs, so one that has ended or never began is passed
    /// over.
    /// </summary>
    void Order(int voice, Action<Voice> order) => Order(() =>
    {
        if (mVoices.TryGetValue(voice, out var v)) order(v);
    });

    public int Load(string ending, ReadOnlySpan<byte> file, float seconds)
    {
        // The span is valid only during this call, while the order runs later, hence the copy. An
        // .ogg is streamed however short it is.
        Source source = new() { Ending = ending, File = (byte*)NativeMemory.Alloc((nuint)Math.Max(1, file.Length)), Size = file.Length, Long = seconds > cLong || ending == ".ogg" };
        file.CopyTo(new(source.File, file.Length));
        var number = ++mLastSource;
        Order(() => mSources[number] = source);
        return number;
    }

    public void Unload(int sound) => Order(() =>
    {
        if (!mSources.Remove(sound, out var source)) return;
        // Voices end first, because their streams read the bytes freed below and their aliases
        // share the decoded samples.
        foreach (var (number, voice) in mVoices)
            if (voice.Source == source) End(number);
        Forget(source);
        NativeMemory.Free(source.File);
    });

    public int Play(int sound, float volume, bool loop)
    {
        var number = ++mLastVoice;
        var asked = Stopwatch.GetTimestamp();
        Order(() =>
        {
            if (!mSources.TryGetValue(sound, out var source)) return;
            Voice voice = new() { Source = source, IsStream = source.Long || loop, Loop = loop, Volume = volume };
            // If opening the device takes three seconds, a short sound asked for at its start is
            // dropped, but a stream is kept; without a device it stays in mVoices until Open
            // begins it.
            if (!voice.IsStream && (!mIsOpen || Stopwatch.GetElapsedTime(asked) > sLate)) return;
            mVoices[number] = voice;
            if (mIsOpen) Begin(voice);
        });
        return number;
    }

    public void Volume(int voice, float volume) => Order(voice, v =>
    {
        v.Volume = volume;
        SetVolume(v);
    });

    public void Pause(int voice, bool paused) => Order(voice, v =>
    {
        // Kept also for Run, which doesn't feed a paused stream, and for BeginStream, which pauses
        // it again on the next device.
        v.Paused = paused;
        if (v.IsStream && paused) Raylib.PauseMusicStream(v.Stream);
        else if (v.IsStream) Raylib.ResumeMusicStream(v.Stream);
        else if (paused) Raylib.PauseSound(v.Short);
        else Raylib.ResumeSound(v.Short);
    });

    public void Stop(int voice) => Order(() => End(voice));

    /// <summary>Without a device, or with a damaged file, the library plays nothing, and takes all further orders for it.</summary>
    static void Begin(Voice voice)
    {
        if (voice.IsStream) BeginStream(voice);
        else
        {
            // Decoded at the first play only. An alias has its own volume and position, so one
            // sound can overlap itself.
            if (!Raylib.IsSoundValid(voice.Source.Decoded)) Decode(voice.Source);
            if (Raylib.IsSoundValid(voice.Source.Decoded)) voice.Short = Raylib.LoadSoundAlias(voice.Source.Decoded);
            Raylib.PlaySound(voice.Short);
        }
        SetVolume(voice);
    }

    static void BeginStream(Voice voice)
    {
        var source = voice.Source;
        if (source.Ending == ".qoa") Unpack(source);
        fixed (byte* ending = Ending(source)) voice.Stream = Raylib.LoadMusicStreamFromMemory((sbyte*)ending, source.File, source.Size);
        voice.Stream.Looping = voice.Loop;
        Raylib.PlayMusicStream(voice.Stream);
        if (voice.Place > 0) Raylib.SeekMusicStream(voice.Stream, voice.Place);
        if (voice.Paused) Raylib.PauseMusicStream(voice.Stream);
    }

    static void SetVolume(Voice voice)
    {
        if (voice.IsStream) Raylib.SetMusicVolume(voice.Stream, voice.Volume);
        else Raylib.SetSoundVolume(voice.Short, voice.Volume);
    }

    void End(int number)
    {
        if (mVoices.Remove(number, out var voice)) Silence(voice);
    }

    /// <summary>
    /// Close calls this alone to keep a stream's voice for the next device. The handles are
    /// emptied, for orders may still come before then.
    /// </summary>
    static void Silence(Voice voice)
    {
        if (voice.IsStream) Raylib.UnloadMusicStream(voice.Stream);
        else Raylib.UnloadSoundAlias(voice.Short);
        (voice.Stream, voice.Short) = (default, default);
    }

    /// <summary>The library turns this kind into noise while it streams, though it reads it well as a whole.</summary>
    static void Unpack(Source source)
    {
        const int head = 44;
        Wave wave;
        fixed (byte* ending = Ending(source)) wave = Raylib.LoadWaveFromMemory((sbyte*)ending, source.File, source.Size);
        if (!Raylib.IsWaveValid(wave)) return;
        // Bytes of one sample across all channels: 16-bit stereo gives 2 * 16 / 8 = 4, so 1000
        // samples take 4000 bytes, the file 4044, and the RIFF length, which leaves out its first
        // 8, is 4036.
        int block = (int)(wave.Channels * wave.SampleSize / 8), size = (int)wave.SampleCount * block;
        var file = (byte*)NativeMemory.Alloc((nuint)(head + size));
        var to = new Span<byte>(file, head);
        "RIFF    WAVEfmt "u8.CopyTo(to);
        BinaryPrimitives.WriteInt32LittleEndian(to[4..], head - 8 + size);
        BinaryPrimitives.WriteInt32LittleEndian(to[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(to[20..], 1); // plain numbers
        BinaryPrimitives.WriteInt16LittleEndian(to[22..], (short)wave.Channels);
        BinaryPrimitives.WriteInt32LittleEndian(to[24..], (int)wave.SampleRate);
        BinaryPrimitives.WriteInt32LittleEndian(to[28..], (int)wave.SampleRate * block);
        BinaryPrimitives.WriteInt16LittleEndian(to[32..], (short)block);
        BinaryPrimitives.WriteInt16LittleEndian(to[34..], (short)wave.SampleSize);
        "data"u8.CopyTo(to[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(to[40..], size);
        NativeMemory.Copy(wave.Data, file + head, (nuint)size);
        Raylib.UnloadWave(wave);
        NativeMemory.Free(source.File);
        // The new block now belongs to the source. Ending, bytes and size must change together,
        // since the library picks its decoder by the ending.
        source.Ending = ".wav";
        source.File = file;
        source.Size = head + size;
    }

    static void Decode(Source source)
    {
        Wave wave;
        fixed (byte* ending = Ending(source)) wave = Raylib.LoadWaveFromMemory((sbyte*)ending, source.File, source.Size);
        // The sound has its own copy of the samples, so the wave can go. From a damaged file it
        // stays invalid, and the next play tries again.
        source.Decoded = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
    }

    static void Forget(Source source)
    {
        Raylib.UnloadSound(source.Decoded);
        source.Decoded = default;
    }

    static byte[] Ending(Source source) => System.Text.Encoding.ASCII.GetBytes(source.Ending + "\0");

    public void Dispose()
    {
        mClosed = true;
        mOrdered.Set();
        // Opening can take long, so then only 2 seconds are waited instead of 8; a background
        // thread doesn't keep the process alive.
        mThread.Join(mOpens ? sPatience / 4 : sPatience);
    }

    /// <summary>From one kind of file to another, told by their endings.</summary>
    internal static bool Convert(string from, string to)
    {
        var wave = Raylib.LoadWave(from);
        var good = Raylib.IsWaveValid(wave) && Raylib.ExportWave(wave, to);
        Raylib.UnloadWave(wave);
        return good;
    }

    /// <summary>The samples of a whole sound file, -1 to 1, one row for each channel.</summary>
    internal static float[][] Decode(string ending, byte[] file)
    {
        var wave = Raylib.LoadWaveFromMemory(ending, file);
        int channels = (int)wave.Channels, count = (int)wave.SampleCount;
        // Channels alternate: in stereo, sample 3 of the second channel is samples[3 * 2 + 1].
        // 16384 becomes 0.5, and -32768 exactly -1.
        var samples = new ReadOnlySpan<short>(wave.Data, count * channels).ToArray();
        Raylib.UnloadWave(wave);
        return [.. Enumerable.Range(0, channels).Select(c => Enumerable.Range(0, count).Select(i => samples[i * channels + c] / 32768f).ToArray())];
    }
}
