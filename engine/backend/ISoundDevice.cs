namespace Engine;

/// <summary>Plays sounds. Everything is a small number, 0 for none; a voice is one playing copy of a sound, and stays until it is stopped.</summary>
public interface ISoundDevice
{
    /// <summary>Takes a whole sound file (WAV, OGG or QOA, told by its ending).</summary>
    int Load(string ending, ReadOnlySpan<byte> file, float seconds);
    void Unload(int sound);
    int Play(int sound, float volume, bool loop);
    void Volume(int voice, float volume);
    void Pause(int voice, bool paused);
    void Stop(int voice);
}
