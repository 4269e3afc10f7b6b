using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>The library opens the device once and never notices that its server is gone: its streams stand still from then on.</summary>
sealed partial class RaylibSounds
{
    /// <summary>Rounds of the feeder, about a second of them.</summary>
    const int cLook = 100;
    /// <summary>So many looks in a row a server that came back must have answered: what it plays on comes a moment after it, and the library would wait half a minute for that.</summary>
    const int cSteady = 4;

    /// <summary>The library's lines to its server; none where it plays without one.</summary>
    HashSet<string> mLines = [];
    readonly bool mHasServer = SoundServer.IsExpected;
    bool mIsOpen, mIsGone;
    int mAnswers, mWait = cSteady;

    void OpenDevice()
    {
        var before = SoundServer.Lines();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;
        // A server that has gone again meanwhile leaves none, and is followed by those that it had.
        if (SoundServer.Lines().Except(before).ToHashSet() is { Count: > 0 } lines) mLines = lines;
        Raylib.SetAudioStreamBufferSizeDefault(cAhead);
        mIsOpen = true;
        mOpened(this);
    }

    /// <summary>Where there is neither card nor server, asking would only print a page of complaints.</summary>
    static bool CanOpen()
    {
        if (!OperatingSystem.IsLinux()) return true;
        var hasCard = Directory.Exists("/dev/snd");
        return (hasCard || SoundServer.IsExpected) && SoundServer.Answers() is { } answers && (answers || hasCard);
    }

    /// <summary>A busy machine lets the library's own buffer of a few hundredths of a second run dry again and again. Only the environment sets a longer one, and only native code sees it there.</summary>
    static void AskForLatency()
    {
        if (OperatingSystem.IsLinux()) _ = SetVariable("PULSE_LATENCY_MSEC", "60", 0);
    }

    /// <summary>
    /// Opens the device once its server is there, or there again; all sounds go on where they stood. The old one can't be closed, since the
    /// library would wait for its thread. That has let go of its line by the second look and sleeps for good: nobody else wakes it, so it never
    /// touches the new device. A server that only pauses keeps the line and would wake it, and two of them end the game.
    /// </summary>
    void FollowServer()
    {
        mIsGone = !mIsOpen || mLines.Count > 0 && !SoundServer.Lines().Overlaps(mLines);
        if (!mIsGone) (mAnswers, mWait) = (0, cSteady);
        else if (!mIsOpen && !SoundServer.IsExpected || SoundServer.Answers() != true) mAnswers = 0;
        else if (++mAnswers == mWait)
        {
            Log.Info("The sound server answers again");
            lock (mLock) OpenDevice();
            // One that has nothing to play on is asked less and less.
            (mIsGone, mAnswers, mWait) = (false, 0, mWait * 2);
        }
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replace);
}
