using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    static SoundManager? Music => SoundManager.main is { } sound && sound ? sound : null;

    public void LoadBGM() => With(m => m.LoadFEBgm());
    public void StartMainBGM() => With(m => m.PlayFEBgm(true));
    public void FadeOutStopMainBGM() => With(m => m.StopFEBgm(true, false));
    public void StartSecondBGM() => With(m => m.PlayFEBgm(false));
    public void FadeOutStopSecondBGM() => With(m => m.StopFEBgm(false, false));
    public void StartFrontAMB() => With(m => m.LoadPlayFEFXBgm("AMB_fe", SOUND_CATEGORY.FE));
    public void StopFrontAMB() => With(m => m.StopFEFXBgm());
    public void PlayFrontAMB() => With(m => m.PlayFEFXBgm());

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
            StartMainBGM();
            return;
        }
        StopFrontAMB();
        FadeOutStopMainBGM();
        FadeOutStopSecondBGM();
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
