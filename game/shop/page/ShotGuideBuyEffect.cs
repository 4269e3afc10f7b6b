/*
 * Shows how many tickets were bought and lets the total count up from what the player had before.
 * Init fills the texts and starts Show, which plays the animation under a lock; after that it
 * stays until OnClickContinue closes it.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Bought tickets, with their number counting up.</summary>
public sealed class ShotGuideBuyEffect : Component
{
    /// <summary>
    /// Both limits belong to the smaller picture: 29 tickets show the first, 30 to 49 the second,
    /// 50 the third.
    /// </summary>
    const int cSome = 29, cMany = 49;
    const float cCountAfter = 0.2f;

    public UIAnimControl vAnimControl = null!;
    public Image vIcon = null!;
    public Text vGetCount = null!;
    public UITextNumAnim vTotalCount = null!;
    /// <summary>Seconds until a tap closes it.</summary>
    public float vClickWaitTime = 1;

    public void Init(int pGetCount)
    {
        vIcon.Sprite = Assets.Load<Sprite>(pGetCount > cMany ? "N_shop_icon_shot_03" : pGetCount > cSome ? "N_shop_icon_shot_02" : "N_shop_icon_shot_01");
        vGetCount.Value = "+" + Words.Of(pGetCount);
        // The session must already hold the new total: with 32 now and 20 bought the count begins
        // at 12. Without ticket data it begins at 0.
        vTotalCount.SetAnimate(false, pGetCount, (GameUserData.main.aGolfShotGuide?.aTotalCount ?? pGetCount) - pGetCount, cCountAfter);
        Node.Active = true;
        Run(Show());
    }

    IEnumerator Show()
    {
        yield return null;
        using var hold = GameLock.Hold("ShowShotGuideBuyEffect", this);
        vAnimControl.ActivateAnim();
        Sounds.Play("FE_buy_clubcard");
        yield return Wait.Seconds(vClickWaitTime);
    }

    /// <summary>
    /// Overwrites the session's ticket data to have something to show.
    /// </summary>
    public void Sample()
    {
        GameUserData.main.aGolfShotGuide = new(32, 0);
        Init(20);
    }

    public void OnClickContinue()
    {
        if (vAnimControl.aActivate) vAnimControl.DeactivateAnim();
    }
}
