using System.Collections;

namespace TeeSurge;

/// <summary>Leads to the next great tier below. It goes down with the old one and comes up with the new one.</summary>
public sealed class SurgePassButtonNext : Component
{
    const float cSlide = 0.3f, cBelow = -206;

    public Image vPicture = null!;
    public Text vBtnText = null!, vGift = null!;

    /// <summary>The tier that is wanted; the one that the button names follows it after a slide.</summary>
    int mWanted = -1;
    float mHome;
    Routine? mChange;

    public int aTarget { get; private set; } = -1;

    protected override void WhenCreated() => mHome = Node.Rect!.Position.Y;
    protected override void WhenDisabled() => SetBookmarkDown();

    /// <param name="pTargetTier">-1: no great tier follows.</param>
    public void PlayChangeBookmark(int pTargetTier)
    {
        mWanted = pTargetTier;
        if (pTargetTier < 0) SetBookmarkDown();
        else if (pTargetTier != aTarget && mChange == null) mChange = Run(Change());
    }

    /// <summary>Parked below the screen at once.</summary>
    public void SetBookmarkDown()
    {
        Stop(mChange);
        (mChange, aTarget, mWanted) = (null, -1, -1);
        Put(cBelow);
    }

    IEnumerator Change()
    {
        while (mWanted != aTarget)
        {
            if (aTarget >= 0) yield return Slide(mHome, cBelow);
            ShowTier(mWanted);
            yield return Slide(cBelow, mHome);
        }
        mChange = null;
    }

    void ShowTier(int pTier)
    {
        aTarget = pTier;
        if (NewGolfPassMgr.instance.GetGoods(pTier) is not { } tier) return;
        var gift = PassGift.Of(tier, pTier == NewGolfPassMgr.instance.GetMaxTierIndex() ? 0 : NewGolfPassMgr.instance.IsNewPassType ? 2 : 1);
        vBtnText.Value = Words.Of("SurgePass_Tier", pTier);
        vGift.Value = gift.Name;
        vPicture.Sprite = gift.Picture;
    }

    IEnumerator Slide(float pFrom, float pTo)
    {
        var (part, began) = (0f, Clock.Now);
        while (part < 1)
        {
            yield return null;
            part = SurgePassRewardList.Part(began, cSlide);
            Put(pFrom + (pTo - pFrom) * part);
        }
    }

    void Put(float pHeight)
    {
        if (Node.Rect is { } rect) rect.Position = rect.Position with { Y = pHeight };
    }
}
