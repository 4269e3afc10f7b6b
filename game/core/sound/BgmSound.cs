/*
 * Sets the speaker's volume when enabled and again whenever SoundManager reports a new music
 * volume, until disabled.
 */
namespace TeeSurge;

/// <summary>Keeps a speaker at the music volume.</summary>
public sealed class BgmSound : Component
{
    [Optional] public Speaker? vAudioSource;

    protected override void WhenCreated()
    {
        if (!vAudioSource) vAudioSource = Node.Get<Speaker>();
        if (!vAudioSource) Logger.LogError("vAudioSource is empty - " + Node.Name);
    }

    protected override void WhenEnabled()
    {
        // Without a manager at this moment nothing is subscribed until the next enabling.
        if (SoundManager.main is not { } sound) return;
        SetVolume(sound.aMusicVolume);
        sound.aOnUpdateMusicVolumeDelegate += SetVolume;
    }

    protected override void WhenDisabled()
    {
        if (SoundManager.main is { } sound) sound.aOnUpdateMusicVolumeDelegate -= SetVolume;
    }

    /// <summary>
    /// The reported value is ignored because GetMusicVolume scales it differently for the lobby's
    /// tracks.
    /// </summary>
    void SetVolume(float _)
    {
        if (vAudioSource && SoundManager.main is { } sound) vAudioSource.Volume = sound.GetMusicVolume(vAudioSource);
    }
}
