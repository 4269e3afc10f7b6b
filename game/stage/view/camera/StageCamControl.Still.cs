/*
 * Swaps the live course view for a texture captured from the main camera, and groups the course's
 * sound sources by type. FindStill must run first to bind the picture and fade panel; without them
 * the later steps skip the missing parts. Captures wait for the end of a frame, then CaptureCamera
 * fills camRend and ShowStill turns off the main camera. ShowLive undoes this, and isCaptured
 * records which of the two is on.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Shows a still in place of the course while nothing moves, and picks the nearest of the course's sounds.</summary>
public partial class StageCamControl
{
    /// <summary>Never shows a still.</summary>
    public bool vNoStill;

    readonly Dictionary<SoundObject.SOUND_TYPE, List<SoundObject>> mSoundDicts = [];
    Picture? rendImg;
    Material? rendImgMat;
    PanelGroup? CamRendFade;
    Texture? camRend;
    bool aSoundInit, mIsRaining;

    /// <summary>The still shows, and the course isn't drawn.</summary>
    public bool isCaptured { get; private set; }

    void FindStill()
    {
        if (Node.Find("CamRendFade") is { } fade && fade)
        {
            CamRendFade = fade.Get<PanelGroup>();
            fade.Active = false;
        }
        if (Node.Find("CamRendImage") is not { } node || !node || node.Get<Picture>() is not { } picture) return;
        rendImg = picture;
        // Blur writes its radius and tint to this new instance, not to the material the picture
        // came with.
        rendImgMat = new(picture.Material ? picture.Material : new Material("stage/still"));
        picture.Material = rendImgMat;
        picture.Enabled = false;
    }

    bool IsOwnTurn => viewGolfHole && viewGolfHole.aGolfHole is { aControlType: Golfer.ECONTROL_TYPE.CONTROL };

    /// <summary>Around the pull on the ball.</summary>
    public void SwarpCamDrag(bool pOn)
    {
        if (vNoStill || !IsOwnTurn || viewGolfHole!.aMode.aTeaches) return;
        if (pOn) CamCapture(true, false);
        else ShowLive();
    }

    /// <summary>
    /// Shows only a still that was already taken; with none in camRend the live view stays.
    /// </summary>
    void CamDragModeOnOff(bool on)
    {
        if (vNoStill || !IsOwnTurn) return;
        if (!on) ShowLive();
        else if (camRend) ShowStill();
    }

    void ShowLive()
    {
        // Comes before the early return, so that a capture still waiting for its frame end can't
        // cover the live view afterwards.
        mCapture?.Stop();
        if (mainCam.Enabled && beUICam.Enabled && !isCaptured) return;
        beUICam.Enabled = mainCam.Enabled = true;
        if (rendImg) rendImg.Enabled = false;
        SetFlagMark(true);
        isCaptured = false;
    }

    void ShowStill()
    {
        if (isCaptured) return;
        if (rendImg) rendImg.Enabled = true;
        mainCam.Enabled = false;
        SetFlagMark(false);
        isCaptured = true;
    }

    void SetFlagMark(bool on)
    {
        if (viewGolfHole && viewGolfHole.vStageFlag) viewGolfHole.vStageFlag.FlagMarkOnOff(on);
    }

    /// <summary>
    /// The one running capture or game-end blur; starting another or going live stops it.
    /// </summary>
    Routine? mCapture;

    void CamCapture(bool on, bool gameEnd)
    {
        mCapture?.Stop();
        mCapture = Run(Capturing(on, gameEnd));
    }

    IEnumerator Capturing(bool on, bool gameEnd)
    {
        yield return Wait.FrameEnd;
        // Clears what an earlier game-end blur left: radius 0 and tint 1.
        Blur(0);
        if (!on)
        {
            ShowLive();
            yield break;
        }
        if (!vNoStill)
        {
            // An existing still is reused, so a fresh view needs CaptureCamera, which drops the
            // old one first.
            if (!camRend) CaptureCamera();
            ShowStill();
        }
        if (!gameEnd) yield break;
        if (CamRendFade) CamRendFade.Node.Active = true;
        // Grows by the frame's share of the duration: with 2 seconds, a quarter is reached after
        // 0.5. Without stills the panel's alpha rises instead of the blur.
        var part = 0f;
        while (part < 1)
        {
            yield return null;
            part = Part(part + Clock.Delta / controlSetup.GameEndCamBlurDuration);
            if (!vNoStill) Blur(part);
            else if (CamRendFade) CamRendFade.Alpha = part;
        }
    }

    void Blur(float part)
    {
        if (!rendImgMat) return;
        rendImgMat.Set("radius", part * controlSetup.GameEndCamBlurAmount);
        rendImgMat.Set("_Tint", float.Lerp(1, controlSetup.GameEndCamBlurTintMin, part));
    }

    void CaptureCamera()
    {
        if (vNoStill) return;
        DropStill();
        camRend = mainCam.Capture();
        if (rendImg) rendImg.Texture = camRend;
    }

    void DropStill()
    {
        if (!camRend) return;
        // The picture lets go of the texture before it is destroyed.
        if (rendImg) rendImg.Texture = null;
        Destroy(camRend);
        camRend = null;
    }

    /// <summary>Takes a still of what is shown at the end of this frame.</summary>
    public void CamptureCamData()
    {
        if (!vNoStill) Run(AtFrameEnd());

        IEnumerator AtFrameEnd()
        {
            yield return Wait.FrameEnd;
            CaptureCamera();
        }
    }

    public void RestoreCamCapture()
    {
        if (!vNoStill) CamCapture(false, false);
    }

    /// <summary>
    /// Goes live at once, whereas RestoreCamCapture waits for the frame's end. It ignores vNoStill
    /// because the fade panel is also used without stills.
    /// </summary>
    public void ResetCamCaptureOff()
    {
        if (CamRendFade) CamRendFade.Node.Active = false;
        ShowLive();
    }

    /// <summary>Learns the sound sources of a new course. In rain there are neither birds nor crickets.</summary>
    public void InitSounds(bool pIsRaining)
    {
        mIsRaining = pIsRaining;
        mSoundDicts.Clear();
        foreach (var sound in Node.FindAll<SoundObject>())
        {
            if (!mSoundDicts.TryGetValue(sound.vType, out var kind)) mSoundDicts[sound.vType] = kind = [];
            kind.Add(sound);
            // Silenced sources stay in their lists.
            if (IsHiding(sound)) sound.SetPlaySound(false);
        }
        aSoundInit = true;
    }

    /// <summary>
    /// The "or" belongs to the type pattern, so rain is required for both kinds.
    /// </summary>
    bool IsHiding(SoundObject pSound) => mIsRaining && pSound.vType is SoundObject.SOUND_TYPE.BIRD or SoundObject.SOUND_TYPE.CRICKETS;
}
