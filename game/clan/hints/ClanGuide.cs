namespace TeeSurge;

/// <summary>Leads through a clan page at the first visit, one control after the other.</summary>
public sealed class ClanGuide : GuideOverlay
{
    /// <summary>The mark that it was seen, and what its texts begin with; they are numbered.</summary>
    public string vSeen = "", vKey = "";
    public Rect[] vTargets = [];
    /// <summary>The last step shows what a clan is good for.</summary>
    public bool vEndsWithBenefits;
    public Text vText = null!;
    public Node vToolTip = null!, vHand = null!;

    ClanBenefitPopup? mBenefits;
    Node? mPage;

    /// <returns>Whether it runs now.</returns>
    public bool Begin()
    {
        if (SeenOnce.Is(vSeen) || TutorialHooks.IsAny || FrontPopupMgr.aIsOpen || !Node.ActiveInTree) return false;
        SeenOnce.Mark(vSeen);
        Show();
        return true;
    }

    void Show()
    {
        vSteps = [.. vTargets.Select(target => new GuideStep { vTarget = target, vDelay = 0.3f, vToolTip = vToolTip, vHand = vHand })];
        if (vEndsWithBenefits) vSteps.Add(new() { vDelay = 0.3f, vToolTip = vToolTip });
        Start(Leave);
    }

    protected override void ShowStep(int pStep)
    {
        vText.Value = Words.Of($"{vKey}_{pStep + 1}");
        if (pStep >= vTargets.Length) ShowBenefits(vSteps[pStep]);
    }

    /// <summary>The guide goes over the popups meanwhile.</summary>
    void ShowBenefits(GuideStep step)
    {
        if (FrontPopupMgr.ShowClanBenefitPopup() is not { } popup || !popup) return;
        mBenefits = popup;
        step.vTarget = popup.vFrame;
        if (FrontPopupMgr.aPopupRoot is not { Parent: { } layer }) return;
        mPage = Node.Parent;
        Node.SetParent(layer, false);
    }

    void Leave()
    {
        if (mBenefits) mBenefits!.OnClickOK();
        if (mPage) Node.SetParent(mPage, false);
        else if (mPage is not null) EngineObject.Destroy(Node);
        (mBenefits, mPage) = (null, null);
    }

    /// <summary>Over the popups it doesn't notice by itself that its page has gone.</summary>
    protected override void EachFrame()
    {
        if (mPage is not null && (!mPage || !mPage.ActiveInTree)) End();
    }

    /// <summary>Whoever leaves the page has seen enough.</summary>
    protected override void WhenDisabled() => End();

    public void Sample(int step)
    {
        Show();
        Run(Go());

        System.Collections.IEnumerator Go()
        {
            while (aStep < step)
            {
                yield return null;
                Next();
            }
        }
    }
}
