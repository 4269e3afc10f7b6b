/*
 * Plays one ambient clip for as long as the component is enabled. Enabling notes the speaker's
 * volume and starts Play, which gets the clip from SoundManager and either loops it or repeats it
 * at intervals; rain also swells up from silence. Disabling ends the routines and puts the volume
 * back.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>An ambient sound of the course: it loops, or comes back after one interval drawn at the start.</summary>
public sealed class SoundObject : Component
{
    public enum SOUND_TYPE { BIRD, WATERFALL, SEND_WIND, CRICKETS, RAIN, SNOW }

    public Speaker vAudioSource = null!;
    public SOUND_TYPE vType;
    public string vAudioClipName = "";
    /// <summary>
    /// Both at 0 mean a continuous loop.
    /// </summary>
    public float vStartMinRand, vStartMaxRand;
    const float cBegin = 1, cSwell = 1;
    /// <summary>
    /// Below 0 means not drawn yet. Once drawn, the interval survives disabling and enabling.
    /// </summary>
    float mInterval = -1, mVolume;

    protected override void WhenEnabled()
    {
        mVolume = vAudioSource.Volume;
        Run(Play());
    }

    protected override void WhenDisabled()
    {
        // The routines end first, so that SwellUp can't write to the volume after it is restored.
        StopAll();
        vAudioSource.Stop();
        vAudioSource.Volume = mVolume; // which may still swell
    }

    public void SetPlaySound(bool pActive) => vAudioSource.Mute = !pActive;

    IEnumerator SwellUp()
    {
        // Starts at -1, so the volume stays 0 for the first second and then climbs: at time 0.25
        // it is a quarter of mVolume.
        for (var time = -cBegin; time < cSwell; time += Clock.Delta)
        {
            vAudioSource.Volume = mVolume * Math.Max(time, 0) / cSwell;
            yield return null;
        }
        // The last step of the loop falls short of the full volume.
        vAudioSource.Volume = mVolume;
    }

    IEnumerator Play()
    {
        if (SoundManager.main is not { } sound || sound.LoadSound(vAudioClipName) is not { } clip)
        {
            Logger.LogError("Can't Load Sound! : " + vAudioClipName);
            yield break;
        }
        if (vType == SOUND_TYPE.RAIN || vStartMinRand == 0 && vStartMaxRand == 0)
        {
            vAudioSource.Clip = clip;
            vAudioSource.Loop = true;
            vAudioSource.Play(cBegin);
            if (vType == SOUND_TYPE.RAIN) yield return SwellUp();
            yield break;
        }
        // A range of 5 to 15 with a draw of 0.5 gives 10 seconds.
        if (mInterval < 0) mInterval = float.Lerp(vStartMinRand, vStartMaxRand, Random.Shared.NextSingle());
        Wait interval = Wait.Seconds(mInterval), length = Wait.Seconds(clip.Length);
        while (true)
        {
            // Waiting comes first, so enabling is followed by silence. With an interval of 10 and
            // a clip of 3 seconds, the sound starts every 13.
            yield return interval;
            vAudioSource.PlayOnce(clip);
            yield return length;
        }
    }
}
