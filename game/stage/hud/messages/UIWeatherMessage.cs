/*
 * Fades a weather remark in and out at most once until Init is called again. Show prepares an
 * invisible panel and starts the routine that steps the animator through its triggers.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The caddie's word on the weather, once on each stage.</summary>
public sealed class UIWeatherMessage : Component
{
    public Animator vAni = null!;
    public Text vText = null!;
    public float vStartDelay = 1.5f, vFadeInDuration = 3, vFadeOutDuration = 3;
    bool mAlreadyShown;

    public void Init() => mAlreadyShown = false;

    public void Show(int pWeatherType)
    {
        // Weather 0, a repeat or a missing PanelGroup only hides the node; none of them uses up
        // the one showing.
        if (pWeatherType == 0 || mAlreadyShown || Node.Get<PanelGroup>() is not { } group)
        {
            Node.Active = false;
            return;
        }
        mAlreadyShown = true;
        Node.Active = true;
        // With the animator off and alpha at 0 nothing is seen during the start delay; the routine
        // switches the animator on afterwards.
        vAni.Enabled = false;
        group.Alpha = 0;
        vText.Value = pWeatherType switch { 1 => Words.Of("Caddie_msg_02"), 2 => Words.Of("Caddie_msg_03"), _ => "" };
        StopAll();
        Run(FadeInAndOut(group));
    }

    IEnumerator FadeInAndOut(PanelGroup pGroup)
    {
        yield return Wait.Seconds(vStartDelay);
        vAni.Enabled = true;
        vAni.Trigger("Reset");
        yield return Wait.Seconds(vFadeInDuration);
        vAni.Trigger("isOut");
        yield return Wait.Seconds(vFadeOutDuration);
        pGroup.Alpha = 0;
    }
}
