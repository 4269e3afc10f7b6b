using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    static SoundManager? Music => SoundManager.main is { } sound && sound ? sound : null;
    bool mIsMainSong = true;

    public void LoadBGM() => With(m => m.LoadFEBgm());
    public void StartMainBGM() => With(m => m.PlayFEBgm(true));
    public void FadeOutStopMainBGM() => With(m => m.StopFEBgm(true, false));
    public void StartSecondBGM() => With(m => m.PlayFEBgm(false));
    public void FadeOutStopSecondBGM() => With(m => m.StopFEBgm(false, false));
    public void StartFrontAMB() => With(m => m.LoadPlayFEFXBgm("AMB_fe", SOUND_CATEGORY.FE));
    public void StopFrontAMB() => With(m => m.StopFEFXBgm());
    public void PlayFrontAMB() => With(m => m.PlayFEFXBgm());

    /// <summary>The pages have the main song; modes, tours and the versus page have the second one.</summary>
    public void ChangeSong(bool pIsMain)
    {
        mIsMainSong = pIsMain;
        if (pIsMain)
        {
            FadeOutStopSecondBGM();
            StartMainBGM();
        }
        else
        {
            FadeOutStopMainBGM();
            StartSecondBGM();
        }
    }

    public void StopBGM() => With(m =>
    {
        m.StopFEBgm(true, true);
        m.StopFEBgm(false, true);
    });

    static void With(Action<SoundManager> pDo)
    {
        if (Music is { } music) pDo(music);
    }

    /// <summary>While somebody needs quiet, neither music nor air is heard.</summary>
    void HearQuiet()
    {
        if (!Quiet.aIsQuiet)
        {
            StartFrontAMB();
            ChangeSong(mIsMainSong);
            return;
        }
        StopFrontAMB();
        FadeOutStopMainBGM();
        FadeOutStopSecondBGM();
    }

    /// <summary>To a hole that needs no opponent. From elsewhere than the lobby it opens at once.</summary>
    public static void ToStage(StageEntry pEntry)
    {
        if (sMain is { } front && front) front.Run(front.GoToStage(pEntry));
        else pEntry.Open();
    }

    IEnumerator GoToStage(StageEntry pEntry)
    {
        // The change of scene takes the lock.
        using (GameLock.Hold("StartStageIntro", this)) yield return StartStageIntro();
        pEntry.Open();
    }

    /// <summary>The way to the stage: the scene loads, the lobby falls silent, the tips cover it. Wait for it, then change the scene.</summary>
    public IEnumerator StartStageIntro()
    {
        if (GameManager.main is { } game && game && game.GetAsyncSceneOperation() == null) game.PreLoadScene(SceneEState.EStage);
        StopFrontAMB();
        FadeOutStopMainBGM();
        FadeOutStopSecondBGM();
        if (vNewPopupLoadingToolTip is not { } cover || !cover) yield break;
        cover.Node.Active = true;
        cover.StartIn();
        yield return Wait.Step;
        while (cover && !cover.aEndFreeAnim) yield return null;
    }
}
