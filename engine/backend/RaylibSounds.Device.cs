using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>
/// The library opens the device once, and never notices that its sound server is gone or that a mixer has ended the game's sound: nobody takes
/// samples any more. A silent stream shows it; then the device is opened again, and what played goes on where it stood.
/// </summary>
sealed unsafe partial class RaylibSounds
{
    static readonly TimeSpan sLook = TimeSpan.FromSeconds(1), sPatience = TimeSpan.FromSeconds(8);
    /// <summary>So many looks in a row somebody must answer while nobody takes samples. Who only paused takes them again by then.</summary>
    const int cSteady = 3;
    /// <summary>At most so many where opening it didn't help: a headset that is plugged in is heard within a minute or so.</summary>
    const int cSeldom = 60;

    readonly short[] mSilence = new short[cAhead];
    AudioStream mTaken;
    bool mIsOpen, mHasServer, mStands;
    int mLooks, mWait = cSteady;
    /// <summary>Where a server has nothing to play on, that takes half a minute.</summary>
    volatile bool mOpens;

    /// <summary>The library's threads, perhaps with others that began meanwhile.</summary>
    int[] mThreads = [];
    Task mClosing = Task.CompletedTask;
    /// <summary>Nobody wants to hear this signal. It is one that wakes threads only because somebody listens.</summary>
    readonly PosixSignalRegistration? mWake = OperatingSystem.IsLinux() ? PosixSignalRegistration.Create(PosixSignal.SIGWINCH, _ => { }) : null;

    /// <summary>A busy machine lets the library's own buffer of a few hundredths of a second run dry again and again. Only the environment sets a longer one.</summary>
    static void AskForLatency()
    {
        if (OperatingSystem.IsLinux()) NativeEnvironment.Set("PULSE_LATENCY_MSEC", "60", replaces: false);
    }

    /// <summary>
    /// Where there is neither card nor server, asking would only print a page of complaints. Who has played through a server leaves the card to it
    /// while it restarts.
    /// </summary>
    bool CanOpen()
    {
        if (!OperatingSystem.IsLinux()) return true;
        var hasCard = !mHasServer && Directory.Exists("/dev/snd");
        if (!hasCard && !mHasServer && !SoundServer.IsExpected) return false;
        var answers = SoundServer.Answers();
        mHasServer |= answers == true;
        return answers == true || answers == false && hasCard;
    }

    void Open()
    {
        var before = Threads();
        mOpens = true;
        Raylib.InitAudioDevice();
        mOpens = false;
        mIsOpen = Raylib.IsAudioDeviceReady();
        if (!mIsOpen) return;
        mThreads = [.. Threads().Except(before)];
        Raylib.SetAudioStreamBufferSizeDefault(cAhead);
        mTaken = Raylib.LoadAudioStream(44100, 16, 1);
        Raylib.PlayAudioStream(mTaken);
        _ = IsTaken(); // it begins as if it had been
        foreach (var voice in mVoices.Values) Begin(voice);
    }

    void Follow()
    {
        mStands = !IsTaken();
        if (!mStands) (mLooks, mWait) = (0, cSteady);
        else if (!mClosing.IsCompleted) Wake();
        else if (!CanOpen()) mLooks = 0;
        else if (++mLooks >= mWait)
        {
            Log.Info("The sound device is opened again");
            if (mIsOpen) Close();
            if (mClosing.IsCompleted) Open();
            // One that has nothing to play on is asked less and less.
            (mLooks, mWait) = (0, Math.Min(mWait * 2, cSeldom));
        }
    }

    bool IsTaken()
    {
        if (!mIsOpen || !Raylib.IsAudioStreamProcessed(mTaken)) return false;
        // It has two halves.
        for (var i = 0; i < 2 && Raylib.IsAudioStreamProcessed(mTaken); i++)
            fixed (short* silence = mSilence) Raylib.UpdateAudioStream(mTaken, silence, mSilence.Length);
        return true;
    }

    /// <summary>The next device may want another number of samples a second, so nothing that was made for this one stays.</summary>
    void Close()
    {
        foreach (var (number, voice) in mVoices)
        {
            if (voice.IsStream && (voice.Paused || Raylib.IsMusicStreamPlaying(voice.Stream)))
            {
                voice.Place = Raylib.GetMusicTimePlayed(voice.Stream);
                Silence(voice);
            }
            else End(number);
        }
        foreach (var source in mSources.Values) Forget(source);
        Raylib.UnloadAudioStream(mTaken);
        mIsOpen = false;
        mClosing = Task.Run(Raylib.CloseAudioDevice);
        // What the program ends next would be taken from under a device that plays. Only a server that hangs just now is left alone.
        var patience = mStands ? sPatience / 4 : sPatience / 2;
        for (var began = Stopwatch.GetTimestamp(); !mClosing.Wait(50) && Stopwatch.GetElapsedTime(began) < patience;) Wake();
    }

    /// <summary>Closing waits for the library's thread, and that for a server that may never call again. A signal lets it see that it shall end.</summary>
    void Wake()
    {
        const int windowSize = 28;
        if (!OperatingSystem.IsLinux()) return;
        foreach (var thread in mThreads) _ = Signal(Environment.ProcessId, thread, windowSize);
    }

    static int[] Threads() => OperatingSystem.IsLinux()
        ? [.. Directory.EnumerateDirectories("/proc/self/task").Select(t => int.Parse(Path.GetFileName(t), CultureInfo.InvariantCulture))] : [];

    [LibraryImport("libc", EntryPoint = "tgkill")]
    private static partial int Signal(int process, int thread, int signal);
}
