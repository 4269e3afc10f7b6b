/*
 * Times the steps of the wind lesson. TutorialPhase starts ShowWindStep, which brings arrow, text,
 * sign and tap one after the other; the tap then leads through OnClickTab to EndWindStep, which
 * clears the screen and ends the phase. Both run as coroutines and share the arrow and the cached
 * guide.
 */
using System.Collections;
using static TeeSurge.TutorialManager;

namespace TeeSurge;

/// <summary>The lesson on wind shows one thing after the other.</summary>
public partial class TutorialDescPanel
{
    const float cStep = 0.3f, cArrowLeaves = 0.9f, cLeaves = 0.1f;
    const int cForce = 4, cSecondLight = 2;

    IEnumerator ShowWindStep(eTutorialPhase pPhase, TutorialDesc pDesc)
    {
        // Its words, what they speak of, and the player's answer.
        var (text, sign, then) = pPhase switch
        {
            eTutorialPhase.WindDesc01 => (1, 1, 4),
            eTutorialPhase.WindDesc02 => (1, 5, 10),
            eTutorialPhase.WindDesc03 => (2, 4, 5),
            _ => (2, 6, 6),
        };
        if (pPhase == eTutorialPhase.WindDesc01)
        {
            vWindArrow.AnimActivate();
            Sounds.Play("BE_alert_wind");
            vWindArrow.SetWindForce(cForce);
            vWindArrow.LightOn(cSecondLight);
            ShowSkip(true);
        }
        else if (pPhase != eTutorialPhase.WindAim01)
        {
            vWindArrow.AnimActivate();
            if (pPhase == eTutorialPhase.WindDesc02) Flicker();
        }
        yield return Wait.Seconds(text * cStep);
        // The phase may have changed during a wait; a stale step must not draw over the new one.
        if (_curTutorialPhase != pPhase) yield break;
        ShowText(pDesc);
        yield return Wait.Seconds((sign - text) * cStep);
        if (_curTutorialPhase != pPhase) yield break;
        if (pPhase == eTutorialPhase.WindDesc02) ShowWindGuide(1);
        else if (pPhase == eTutorialPhase.WindDesc03) Flicker();
        else if (pPhase == eTutorialPhase.WindAim01)
        {
            ShowWindGuide(2);
            ShowDragHand();
            // No tap ends this step, so TabControl isn't opened.
            yield break;
        }
        yield return Wait.Seconds((then - sign) * cStep);
        if (_curTutorialPhase == pPhase) TabControl(true);
    }

    void Flicker()
    {
        vWindArrow.LightOn(1);
        Sounds.Play("BE_tutorial_wind_efx_windicon_flicker");
    }

    IEnumerator EndWindStep(eTutorialPhase pPhase)
    {
        vWindArrow.LightOn(0);
        vTouchHand.Active = false;
        if (pPhase == eTutorialPhase.WindDesc01)
        {
            // The words stay until the arrow is gone.
            vWindArrow.AnimDeactivate();
            yield return Wait.Seconds(cArrowLeaves);
        }
        else HideWindGuide();
        vBoxRoot1.Active = false;
        if (pPhase != eTutorialPhase.WindDesc01) yield return Wait.Seconds(cLeaves);
        EndPhase();
    }

    public void ShowWindGuide(int pTarget)
    {
        if (!TutorialHooks.IsWind || Hole is not { } hole) return;
        if (!_windGuide) _windGuide = hole.Node.Root.GetBelow<UIStageTutorialWind>(true);
        if (_windGuide) _windGuide.Show(pTarget);
        // Targets 1 and 2 have a sound with their number; higher ones stay silent.
        if (pTarget < 3) Sounds.Play("BE_tutorial_wind_efx_target_0" + pTarget);
    }

    public void HideWindGuide()
    {
        if (_windGuide) _windGuide.Hide();
        vWindArrow.Show(false);
    }
}
