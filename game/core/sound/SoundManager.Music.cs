/*
 * Plays music on separate speakers: vBgmAudio, two lobby tracks and one for effects. Only the
 * lobby tracks fade: PlayFEBgm and StopFEBgm pass FadeIn or FadeOut to Fade, which stops the
 * track's former routine before it runs the new one. An entry in mFades means that a fade in
 * either direction is under way, and the routines remove it when they finish.
 */
using System.Collections;

namespace TeeSurge;

public sealed partial class SoundManager
{
    const float cFadeSpeed = 1.7f;
    readonly Dictionary<Speaker, Routine> mFades = [];

    public void PlayBgm(string pName)
    {
        if (LoadOrWarn(pName, SOUND_CATEGORY.BE) is not { } clip) return;
        vBgmAudio.Clip = clip;
        vBgmAudio.Play();
    }

    public void StopBgm() => vBgmAudio.Stop();
    public bool IsPlayBgm() => vBgmAudio.Playing;

    public void PauseBgm(float pSeconds)
    {
        Run(Pause());

        IEnumerator Pause()
        {
            vBgmAudio.Pause();
            yield return Wait.Seconds(pSeconds);
            vBgmAudio.Resume();
        }
    }

    public void LoadFEBgm()
    {
        if (!vFEMainBgmAudio.Clip) vFEMainBgmAudio.Clip = LoadOrWarn("BGM_01", SOUND_CATEGORY.BGM);
        if (!vFESecondBgmAudio.Clip) vFESecondBgmAudio.Clip = LoadOrWarn("BGM_02", SOUND_CATEGORY.BGM);
    }

    /// <summary>How loud a speaker of music or air is meant to be: the lobby's songs lie below its voices.</summary>
    public float GetMusicVolume(Speaker pSpeaker) => pSpeaker == vFEMainBgmAudio || pSpeaker == vFESecondBgmAudio ? vBGMVolume * aMusicVolume : aMusicVolume;

    Speaker Track(bool pIsMain) => pIsMain ? vFEMainBgmAudio : vFESecondBgmAudio;

    /// <summary>Fades a lobby track in, also one that is just fading out.</summary>
    public void PlayFEBgm(bool pIsMain)
    {
        var track = Track(pIsMain);
        // Playing without a fade means that the track is already fully in. One with a fade gets a
        // new FadeIn from its present volume.
        if (track.Playing && !mFades.ContainsKey(track)) return;
        Fade(track, FadeIn(track));
    }

    public void StopFEBgm(bool pIsMain, bool pIsForce)
    {
        var track = Track(pIsMain);
        if (!track || !track.Playing) return;
        if (!pIsForce)
        {
            Fade(track, FadeOut(track));
            return;
        }
        // The routine has to stop as well, or a running FadeIn would go on changing the volume.
        Stop(mFades.GetValueOrDefault(track));
        mFades.Remove(track);
        track.Stop();
    }

    void Fade(Speaker pTrack, IEnumerator pSteps)
    {
        Stop(mFades.GetValueOrDefault(pTrack));
        mFades.Remove(pTrack);
        var fade = Run(pSteps);
        // A fade may end within Run, for example when the target volume is 0. Its own Remove is
        // then already past, and storing it would leave an entry for a fade that is over.
        if (!fade.Ended) mFades[pTrack] = fade;
    }

    // Both step by the fixed time once a drawn frame, which is how long the fades were tuned to be.
    IEnumerator FadeIn(Speaker pTrack)
    {
        // Only a silent track starts from 0; one caught while fading out rises from where it is,
        // without a jump.
        if (!pTrack.Playing)
        {
            pTrack.Volume = 0;
            pTrack.Play();
        }
        while (true)
        {
            // Read anew each frame, so the fade follows a music volume changed meanwhile. With a
            // StepTime of 0.02 a frame adds 0.034, and a target of 1 takes 30 steps from silence.
            var target = GetMusicVolume(pTrack);
            pTrack.Volume = Math.Min(target, pTrack.Volume + Clock.StepTime * cFadeSpeed);
            if (pTrack.Volume >= target) break;
            yield return null;
        }
        mFades.Remove(pTrack);
    }

    IEnumerator FadeOut(Speaker pTrack)
    {
        while ((pTrack.Volume -= Clock.StepTime * cFadeSpeed) > 0) yield return null;
        pTrack.Stop();
        mFades.Remove(pTrack);
    }

    public void LoadPlayFEFXBgm(string pName, SOUND_CATEGORY pCategory)
    {
        if (LoadOrWarn(pName, pCategory) is not { } clip) return;
        vFEFxBgmAudio.Clip = clip;
        PlayFEFXBgm();
    }

    public void PlayFEFXBgm()
    {
        if (vFEFxBgmAudio) vFEFxBgmAudio.Play();
        else Log.Warning("vFxBgmAudio is empty PlayFXBgm() - " + Node.Name);
    }

    public void StopFEFXBgm() => vFEFxBgmAudio.Stop();
}
