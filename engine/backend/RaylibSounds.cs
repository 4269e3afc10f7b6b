using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Short sounds are decoded once; recordings, long and looping ones are decoded while they play, by a thread that no slow frame holds up.</summary>
sealed unsafe partial class RaylibSounds : ISoundDevice, IDisposable
{
    const float cLong = 8;
    /// <summary>Twice so many samples wait to be played: a busy machine may let the thread wait for a fifth of a second.</summary>
    const int cAhead = 8192;
    static readonly TimeSpan sPatience = TimeSpan.FromSeconds(2);
    const int cTries = 3;

    sealed class Source
    {
        public string Ending = "";
        public byte* File;
        public int Size;
        public bool Long;
        public Raylib_cs.Sound Decoded;
        public bool IsDecoded;
    }

    sealed class Voice
    {
        public int Source;
        public Raylib_cs.Sound Short;
        public Music Stream;
        public bool IsStream, Paused;
    }

    readonly Lock mLock = new();
    readonly List<Source?> mSources = [null];
    readonly List<Voice?> mVoices = [null];
    readonly Thread mFeeder;
    readonly Action<ISoundDevice> mOpened;
    volatile bool mClosed;

    /// <param name="opened">Hears when there is something to play on: at once as a rule, and later where the sound server comes later.</param>
    public RaylibSounds(Action<ISoundDevice> opened)
    {
        mOpened = opened;
        AskForLatency();
        if (CanOpen()) OpenDevice();
        mFeeder = new(Feed) { IsBackground = true, Name = "Sound" };
        mFeeder.Start();
    }

    void Feed()
    {
        for (var round = 1; !mClosed; round++)
        {
            lock (mLock)
                foreach (var voice in mVoices)
                    if (voice is { IsStream: true, Paused: false }) Raylib.UpdateMusicStream(voice.Stream);
            if (round % cLook == 0 && OperatingSystem.IsLinux()) FollowServer();
            Thread.Sleep(10);
        }
    }

    public int Load(string ending, ReadOnlySpan<byte> file, float seconds)
    {
        var copy = (byte*)NativeMemory.Alloc((nuint)Math.Max(1, file.Length));
        file.CopyTo(new(copy, file.Length));
        lock (mLock) return Keep(mSources, new() { Ending = ending, File = copy, Size = file.Length, Long = seconds > cLong || ending == ".ogg" });
    }

    public int Play(int sound, float volume, bool loop)
    {
        lock (mLock)
        {
            if (mSources[sound] is not { } source) return 0;
            var voice = source.Long || loop ? Stream(source, loop) : Short(source);
            if (voice == null) return 0;
            voice.Source = sound;
            SetVolume(voice, volume);
            if (voice.IsStream) Raylib.PlayMusicStream(voice.Stream);
            else Raylib.PlaySound(voice.Short);
            return Keep(mVoices, voice);
        }
    }

    static Voice? Stream(Source source, bool loop)
    {
        if (source.Ending == ".qoa") Unpack(source);
        Music music;
        fixed (byte* ending = Ending(source)) music = Raylib.LoadMusicStreamFromMemory((sbyte*)ending, source.File, source.Size);
        if (!Raylib.IsMusicValid(music)) return null;
        music.Looping = loop;
        return new() { Stream = music, IsStream = true };
    }

    /// <summary>The library turns this kind into noise while it streams, though it reads it well as a whole.</summary>
    static void Unpack(Source source)
    {
        const int head = 44;
        Wave wave;
        fixed (byte* ending = Ending(source)) wave = Raylib.LoadWaveFromMemory((sbyte*)ending, source.File, source.Size);
        if (!Raylib.IsWaveValid(wave)) return;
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
        source.Ending = ".wav";
        source.File = file;
        source.Size = head + size;
    }

    static Voice? Short(Source source)
    {
        if (!source.IsDecoded)
        {
            Wave wave;
            fixed (byte* ending = Ending(source)) wave = Raylib.LoadWaveFromMemory((sbyte*)ending, source.File, source.Size);
            source.Decoded = Raylib.LoadSoundFromWave(wave);
            Raylib.UnloadWave(wave);
            // Without a device it fails, and may do so only for now.
            source.IsDecoded = Raylib.IsSoundValid(source.Decoded);
        }
        return source.IsDecoded ? new() { Short = Raylib.LoadSoundAlias(source.Decoded) } : null;
    }

    static byte[] Ending(Source source) => System.Text.Encoding.ASCII.GetBytes(source.Ending + "\0");

    public void Volume(int voice, float volume)
    {
        lock (mLock)
            if (mVoices[voice] is { } v) SetVolume(v, volume);
    }

    static void SetVolume(Voice voice, float volume)
    {
        if (voice.IsStream) Raylib.SetMusicVolume(voice.Stream, volume);
        else Raylib.SetSoundVolume(voice.Short, volume);
    }

    public void Pause(int voice, bool paused)
    {
        lock (mLock)
        {
            if (mVoices[voice] is not { } v || v.Paused == paused) return;
            v.Paused = paused;
            if (v.IsStream && paused) Raylib.PauseMusicStream(v.Stream);
            else if (v.IsStream) Raylib.ResumeMusicStream(v.Stream);
            else if (paused) Raylib.PauseSound(v.Short);
            else Raylib.ResumeSound(v.Short);
        }
    }

    public void Stop(int voice)
    {
        lock (mLock)
        {
            if (mVoices[voice] is not { } v) return;
            mVoices[voice] = null;
            if (v.IsStream)
            {
                Raylib.StopMusicStream(v.Stream);
                Raylib.UnloadMusicStream(v.Stream);
                return;
            }
            Raylib.StopSound(v.Short);
            Raylib.UnloadSoundAlias(v.Short);
        }
    }

    public void Unload(int sound)
    {
        lock (mLock)
        {
            if (mSources[sound] is not { } source) return;
            for (var i = 1; i < mVoices.Count; i++)
                if (mVoices[i] is { } voice && voice.Source == sound) Stop(i);
            mSources[sound] = null;
            if (source.IsDecoded) Raylib.UnloadSound(source.Decoded);
            NativeMemory.Free(source.File);
        }
    }

    static int Keep<T>(List<T?> list, T item) where T : class
    {
        var free = list.IndexOf(null, 1);
        if (free < 0)
        {
            list.Add(item);
            return list.Count - 1;
        }
        list[free] = item;
        return free;
    }

    public void Dispose()
    {
        mClosed = true;
        mFeeder.Join();
        for (var i = 1; i < mSources.Count; i++) Unload(i);
        if (!mIsOpen || mIsGone) return;
        var closing = Task.Run(Raylib.CloseAudioDevice);
        // What the program ends next would be taken from under it. Only a sound server that is gone, pauses, or has ended this game's sound alone would be waited for without end.
        for (var tries = 0; !closing.Wait(sPatience) && (!mHasServer || tries < cTries && SoundServer.Answers() == true); tries++) { }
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
        var samples = new ReadOnlySpan<short>(wave.Data, count * channels).ToArray();
        Raylib.UnloadWave(wave);
        return [.. Enumerable.Range(0, channels).Select(c => Enumerable.Range(0, count).Select(i => samples[i * channels + c] / 32768f).ToArray())];
    }
}
