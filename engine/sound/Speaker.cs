namespace Engine;

/// <summary>
/// Plays one sound that can be stopped, and any number of short ones over each other. What plays and when it ends follows
/// from the clock, so that it is the same where nothing can be heard.
/// </summary>
public sealed class Speaker : Component
{
    sealed class Note
    {
        public required Sound Sound;
        public double Start;
        public bool IsClip, Loop;
        public int Voice;
        public bool HasEnded => !Loop && Clock.RealNow >= Start + Sound.Length;
    }

    readonly List<Note> mNotes = [];
    Sound? mClip;
    double mPausedAt = -1;
    float mLevel;

    /// <summary>None where nothing can be heard.</summary>
    internal static ISoundDevice? Device { get; set; }
    public static float MasterVolume { get; set; } = 1;

    /// <summary>Another clip ends the one that plays.</summary>
    public Sound? Clip
    {
        get => mClip;
        set
        {
            if (ReferenceEquals(mClip, value)) return;
            mClip = value;
            End(true);
        }
    }

    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }
    public bool Mute { get; set; }

    /// <summary>Anything plays, or will after its delay; not while it is paused.</summary>
    public bool Playing
    {
        get
        {
            if (mPausedAt >= 0) return false;
            foreach (var note in mNotes)
                if (!note.HasEnded) return true;
            return false;
        }
    }

    float Level => Mute ? 0 : Math.Clamp(Volume, 0, 1) * Math.Clamp(MasterVolume, 0, 1);

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play(float delay = 0)
    {
        End(true);
        if (mClip) Begin(new() { Sound = mClip, Start = Clock.RealNow + delay, IsClip = true, Loop = Loop });
    }

    public void PlayOnce(Sound s)
    {
        if (s) Begin(new() { Sound = s, Start = Clock.RealNow });
    }

    void Begin(Note note)
    {
        if (!IsLive) return;
        Resume();
        mNotes.Add(note);
        Sing(note);
    }

    void Sing(Note note)
    {
        if (note.Voice != 0 || note.Start > Clock.RealNow || Device is not { } device) return;
        note.Voice = device.Play(note.Sound.NumberOn(device), Level, note.Loop);
        if (note.Voice == 0) note.Voice = -1; // it can't be heard, and needn't be tried again
    }

    public void Pause()
    {
        if (mPausedAt >= 0) return;
        mPausedAt = Clock.RealNow;
        Hold(true);
    }

    public void Resume()
    {
        if (mPausedAt < 0) return;
        foreach (var note in mNotes) note.Start += Clock.RealNow - mPausedAt;
        mPausedAt = -1;
        Hold(false);
    }

    void Hold(bool paused)
    {
        foreach (var note in mNotes)
            if (note.Voice > 0 && Device is { } device) device.Pause(note.Voice, paused);
    }

    public void Stop()
    {
        End(false);
        mPausedAt = -1;
    }

    void End(bool onlyClip)
    {
        for (var i = mNotes.Count - 1; i >= 0; i--)
            if (mNotes[i].IsClip || !onlyClip) Remove(i);
    }

    void Remove(int i)
    {
        if (mNotes[i].Voice > 0 && Device is { } device) device.Stop(mNotes[i].Voice);
        mNotes.RemoveAt(i);
    }

    protected override void WhenDisabled() => Stop();

    protected override void EachFrame()
    {
        if (mNotes.Count == 0 || mPausedAt >= 0) return;
        var level = Level;
        for (var i = mNotes.Count - 1; i >= 0; i--)
        {
            if (mNotes[i].HasEnded || !mNotes[i].Sound) Remove(i);
            else if (mNotes[i].Voice == 0) Sing(mNotes[i]);
            else if (level != mLevel && mNotes[i].Voice > 0 && Device is { } device) device.Volume(mNotes[i].Voice, level);
        }
        mLevel = level;
    }
}
