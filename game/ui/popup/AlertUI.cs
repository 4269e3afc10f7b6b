/*
 * Puts one notice line up for a stretch of real time. The static call makes the kept instance from
 * its layout if there is none, then starts a routine that raises and lowers the animator's flag;
 * whether a notice is up is read from that routine.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A line from the server over every screen. A new one takes the place of the last.</summary>
public sealed class AlertUI : KeptSingleton<AlertUI>
{
    const string cTemplate = "Prefab/AlertUI";
    const float cShownFor = 60;

    public Animator vInlineNoticeAnim = null!;
    public Text vInlineNoticeMsg = null!;
    Routine? mInlineNoticeCoroutine;

    public static bool aIsShown => sMain && sMain.mInlineNoticeCoroutine is { Ended: false };

    public static void ShowInlineNotice(string pMessage, float pShownFor = cShownFor)
    {
        if (!sMain) ObjectUtil.InstantiateComponentObject<AlertUI>(cTemplate);
        if (!sMain) return;
        // Left running, the last routine would take the new notice down: a second one, 50 seconds
        // after a first of 60, would be gone after 10.
        sMain.Stop(sMain.mInlineNoticeCoroutine);
        sMain.mInlineNoticeCoroutine = sMain.Run(sMain.Show(pMessage, pShownFor));
    }

    IEnumerator Show(string pMessage, float pShownFor)
    {
        vInlineNoticeMsg.Value = pMessage;
        vInlineNoticeAnim.Set("Notice", true);
        yield return Wait.RealSeconds(pShownFor);
        vInlineNoticeAnim.Set("Notice", false);
    }
}
