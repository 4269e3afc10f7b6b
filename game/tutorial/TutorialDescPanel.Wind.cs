using System.Collections;
using static TeeSurge.TutorialManager;

namespace TeeSurge;

/// <summary>The lesson on wind shows one thing after the other.</summary>
public partial class TutorialDescPanel
{
    const float cStep = 0.3f;
    const int cForce = 4, cSecondLight = 2;

    IEnumerator ShowWindStep(eTutorialPhase pPhase, TutorialDesc pDesc)
    {
        var (text, then) = pPhase switch
        {
            eTutorialPhase.WindDesc01 => (1, 4),
            eTutorialPhase.WindDesc02 => (1, 10),
            eTutorialPhase.WindDesc03 => (2, 5),
            _ => (2, 6),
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
            vWindArrow.LightOn(1);
            Sounds.Play("BE_tutorial_wind_efx_windicon_flicker");
        }
        yield return Wait.Seconds(text * cStep);
        if (_curTutorialPhase != pPhase) yield break;
        ShowText(pDesc);
        if (pPhase == eTutorialPhase.WindDesc02) ShowWindGuide(1);
        yield return Wait.Seconds((then - text) * cStep);
        if (_curTutorialPhase != pPhase) yield break;
        if (pPhase == eTutorialPhase.WindAim01)
        {
            ShowWindGuide(2);
            ShowDragHand();
        }
        else TabControl(true);
    }

    IEnumerator EndWindStep(eTutorialPhase pPhase)
    {
        vWindArrow.LightOn(0);
        if (pPhase == eTutorialPhase.WindDesc01) vWindArrow.AnimDeactivate();
        else HideWindGuide();
        vBoxRoot1.Active = vTouchHand.Active = false;
        yield return Wait.Seconds(0.1f);
        EndPhase();
    }

    public void ShowWindGuide(int pTarget)
    {
        if (!TutorialHooks.IsWind || Hole is not { } hole) return;
        if (!_windGuide) _windGuide = hole.Node.Root.GetBelow<UIStageTutorialWind>(true);
        if (_windGuide) _windGuide.Show(pTarget);
        if (pTarget < 3) Sounds.Play("BE_tutorial_wind_efx_target_0" + pTarget);
    }

    public void HideWindGuide()
    {
        if (_windGuide) _windGuide.Hide();
        vWindArrow.Show(false);
    }
}
