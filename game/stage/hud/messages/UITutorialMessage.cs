/*
 * Shows a hint when the sand wedge is chosen: ShowTutorial activates the node and starts a routine
 * that waits, raises the animator's Active flag and lowers it again, while StopTutorial ends it
 * early.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Tells once what the sand wedge is for.</summary>
public sealed class UITutorialMessage : Component
{
    const string sLocalizingKeySandWedge = "BE_Tutorial_Sand";

    public Animator vAnimator = null!;
    public Text vText = null!;
    public float vStartDelayTime = 1, vShowTime = 3;
    Routine? mShowCoroutine;

    public void ShowTutorial(GolfClubSpec.ECLUB_TYPE pClubType)
    {
        if (pClubType != GolfClubSpec.ECLUB_TYPE.SAND_WEDGE) return;
        Node.Active = true;
        // A second call starts the delay anew; otherwise the earlier routine would lower the flag
        // in the middle of the new showing.
        Stop(mShowCoroutine);
        vText.Value = Words.Of(sLocalizingKeySandWedge);
        mShowCoroutine = Run(Show());
    }

    IEnumerator Show()
    {
        yield return Wait.Seconds(vStartDelayTime);
        vAnimator.Set("Active", true);
        yield return Wait.Seconds(vShowTime);
        vAnimator.Set("Active", false);
    }

    public void StopTutorial()
    {
        Stop(mShowCoroutine);
        Node.Active = false;
    }
}
