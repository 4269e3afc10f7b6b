/*
 * Checks how long a Speaker plays and how loud, in steps of a tenth of a second. Ear is the sound
 * device and keeps the volume of each voice that has not been stopped; without a device the clip
 * has to run just as long. Speaker.Device is static, so Dispose takes it away again.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class SpeakerTests : IDisposable
{
    /// <summary>Notes what is heard.</summary>
    sealed class Ear : ISoundDevice
    {
        public readonly Dictionary<int, float> Voices = [];
        int mNext;
        public int Load(string ending, ReadOnlySpan<byte> file, float seconds) => 1;
        public void Unload(int sound) { }
        public int Play(int sound, float volume, bool loop)
        {
            Voices[++mNext] = volume;
            return mNext;
        }
        public void Volume(int voice, float volume) => Voices[voice] = volume;
        public void Pause(int voice, bool paused) { }
        public void Stop(int voice) => Voices.Remove(voice);
    }

    readonly Speaker mSpeaker;

    public SpeakerTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        Speaker.MasterVolume = 1;
        mSpeaker = new Node("Speaker").Add<Speaker>();
        Loop.Step(0.1f);
    }

    public void Dispose()
    {
        Speaker.Device = null;
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    /// <summary>Silence of 8000 bytes a second.</summary>
    static Sound Silence(float seconds)
    {
        using MemoryStream file = new();
        using BinaryWriter w = new(file);
        var size = (int)(seconds * 8000);
        w.Write("RIFF"u8);
        // 36 counts the header after this field: 4 for WAVE, 24 for the format chunk and 8 for the
        // head of the data.
        w.Write(36 + size);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)1);
        w.Write(8000);
        w.Write(8000);
        w.Write((short)1);
        w.Write((short)8);
        w.Write("data"u8);
        w.Write(size);
        w.Write(new byte[size]);
        return new(".wav", file.ToArray());
    }

    bool PlaysAfter(float seconds)
    {
        // Rounded, as seconds * 10 may come out just above a whole number and add a step.
        for (var i = 0; i < MathF.Round(seconds * 10); i++) Loop.Step(0.1f);
        return mSpeaker.Playing;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClipEndsWithItsLengthWhetherHeardOrNot(bool heard)
    {
        var ear = new Ear();
        if (heard) Speaker.Device = ear;
        mSpeaker.Clip = Silence(1);
        // The clip of 1 second starts after a delay of 0.5, so no voice is there yet and the end
        // is at 1.5: it plays at 1.3, stands still for the pause of 3, plays at 1.4 and is over at
        // 1.7.
        mSpeaker.Play(0.5f);
        Assert.Empty(ear.Voices);
        Assert.True(PlaysAfter(1.3f));
        Assert.Equal(heard ? 1 : 0, ear.Voices.Count);
        mSpeaker.Pause();
        Assert.False(PlaysAfter(3));
        mSpeaker.Resume();
        Assert.True(PlaysAfter(0.1f));
        Assert.False(PlaysAfter(0.3f));
        Assert.Empty(ear.Voices);

        mSpeaker.Loop = true;
        mSpeaker.Play();
        Assert.True(PlaysAfter(5));
        mSpeaker.Stop();
        Assert.False(mSpeaker.Playing);
    }

    [Fact]
    public void ShortSoundsOverlapAndFollowTheVolume()
    {
        var ear = new Ear();
        Speaker.Device = ear;
        var sound = Silence(1);
        mSpeaker.Clip = sound;
        mSpeaker.Play();
        mSpeaker.Play();
        // The second Play replaces the first, while PlayOnce adds a voice each time: three voices
        // in all, each at the volume set afterwards.
        mSpeaker.PlayOnce(sound);
        mSpeaker.PlayOnce(sound);
        mSpeaker.Volume = 0.5f;
        Loop.Step(0.1f);
        Assert.Equal([0.5f, 0.5f, 0.5f], ear.Voices.Values);
        // No step is run: switching the node off silences it at once.
        mSpeaker.Node.Active = false;
        Assert.Empty(ear.Voices);
    }
}
