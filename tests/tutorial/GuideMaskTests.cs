/*
 * Checks that GuideMask takes the taps meant for its target and holds back the others, and that a
 * GuideOverlay tour leads through its steps on such a mask. The tests open the mask on a control,
 * pass time with Frames or Seconds, then tap or strike the back key. Counters tell where the input
 * went. Time matters, as a window takes no tap while it grows, and the lock and the popup manager
 * are reached through statics, so their state has to be right before each tap.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class GuideMaskTests : UiFixture
{
    /// <summary>
    /// The buttons raise mBelow and the mask raises the other two, so a tap that the mask takes
    /// shows in mTapped while mBelow stays as it was.
    /// </summary>
    int mBelow, mTapped, mLost;

    Node Button(string name, float x)
    {
        var node = new Node(name, PopupLayer);
        node.Add<Picture>();
        (node.Rect!.AnchorMin, node.Rect.AnchorMax, node.Rect.Size, node.Rect.Position) = (new(0.5f), new(0.5f), new(120, 80), new(x, 0));
        node.Add<BaseButton>().onClickEvent.Add(() => mBelow++);
        return node;
    }

    [Fact]
    public void OnlyTheChosenControlCanBeTapped()
    {
        Node chosen = Button("Chosen", -200), other = Button("Other", 200);
        var mask = Make<GuideMask>("tutorial/mask");
        mask.Tapped.Add(() => mTapped++);
        mask.Lost.Add(() => mLost++);
        Frames(2);
        Tap(other);
        Assert.Equal((1, 0), (mBelow, mTapped)); // a closed mask is in nobody's way

        mask.Run(mask.Open(new() { vTarget = chosen.Rect, vGrowTime = 0.2f }));
        Frames(2);
        Tap(chosen); // the window still grows
        Seconds(0.4f);
        Tap(other);
        Assert.Equal((1, 0), (mBelow, mTapped));
        Tap(chosen);
        Assert.Equal((1, 1), (mBelow, mTapped));

        // The window follows its control, and the global lock silences it.
        (chosen.Rect!.Position, other.Rect!.Position) = (other.Rect!.Position, chosen.Rect!.Position);
        Frames(2);
        // Other now lies at x -200, where the window was at first; a window that had stayed there
        // would count this tap.
        Tap(other);
        Assert.Equal(1, mTapped);
        Tap(chosen);
        Assert.Equal(2, mTapped);
        GameLock.GetInstance().GetLock("Test");
        Tap(chosen);
        GameLock.GetInstance().ReleaseLock();
        Assert.Equal((1, 2, 0), (mBelow, mTapped, mLost));

        // Without its control it gives up and lets the player go.
        chosen.Active = false;
        // After 9.5 s the mask still holds back taps; the further second takes it past its limit,
        // and Lost is raised once.
        Seconds(9.5f);
        Tap(other);
        Assert.Equal((1, 0), (mBelow, mLost));
        Seconds(1);
        Tap(other);
        Assert.Equal((2, 2, 1), (mBelow, mTapped, mLost));
    }

    [Fact]
    public void TheBackKeyLeadsPastNoGuide()
    {
        BackButtonStackManager.Init();
        var back = Button("Back", 0);
        back.Add<BackButtonManager>();
        var mask = Make<GuideMask>("tutorial/mask");
        mask.Run(mask.Open(new() { vTarget = back.Rect }));
        Seconds(0.3f);
        Strike(Key.Escape);
        Assert.Equal(0, mBelow);
        mask.Close();
        Strike(Key.Escape);
        Assert.Equal(1, mBelow);
    }

    /// <summary>It had been opened a moment before the guide began.</summary>
    [Fact]
    public void AGuideWaitsWhileAPopupLiesOverItsPage()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        var below = Button("Below", 0);
        var mask = Make<GuideMask>("tutorial/mask");
        mask.Tapped.Add(() => mTapped++);
        mask.Lost.Add(() => mLost++);
        mask.Run(mask.Open(new() { vTarget = below.Rect }));
        FrontPopupMgr.ShowCouponPopup();
        // Longer than the 10.5 s in which the mask gave up a missing control above: time spent
        // under a popup must not raise Lost.
        Seconds(11);
        Tap(below);
        Assert.Equal((false, 0, 0), (GuideMask.aIsOpen, mTapped, mLost));
        Strike(Key.Escape);
        Seconds(0.5f);
        Assert.Equal((false, true), (FrontPopupMgr.aIsOpen, GuideMask.aIsOpen));
        Tap(below);
        Assert.Equal(1, mTapped);
    }

    /// <summary>The guide to a popup's own button, and another popup over both.</summary>
    [Fact]
    public void AGuideWithinAPopupWaitsForWhatLiesOverThat()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        FrontPopupMgr.ShowCouponPopup();
        Seconds(0.5f);
        var mask = Make<GuideMask>("tutorial/mask");
        // The target sits inside the coupon popup, so that popup must not close the guide; the
        // achievements popup over it must.
        mask.Run(mask.Open(new() { vTarget = Node.FindAny<UIPopupCoupon>()!.vInput.Node.Rect }));
        Seconds(0.5f);
        Assert.True(GuideMask.aIsOpen);
        FrontPopupMgr.ShowAchievements(() => { });
        Seconds(0.5f);
        Assert.False(GuideMask.aIsOpen);
        Node.FindAny<UIPopupAchievements>()!.OnClickClose();
        Seconds(0.5f);
        Assert.Equal((true, true), (FrontPopupMgr.aIsOpen, GuideMask.aIsOpen));
    }

    /// <summary>
    /// Records the steps it is told to show and gives a second window to step 1 alone.
    /// </summary>
    sealed class Tour : GuideOverlay
    {
        public readonly List<int> Shown = [];
        public GuideStep? Second;
        protected override void ShowStep(int pStep) => Shown.Add(pStep);
        protected override GuideStep? SecondOf(int pStep) => pStep == 1 ? Second : null;
    }

    [Fact]
    public void ATourGoesOnWithEachTapAndLocksOnlyWhileItOpens()
    {
        Node first = Button("First", -200), second = Button("Second", 200);
        var mask = Make<GuideMask>("tutorial/mask");
        // Inactive until mask and steps are set, so that the overlay does not become active
        // without them.
        var holder = new Node("Tour", PopupLayer) { Active = false };
        var tour = holder.Add<Tour>();
        tour.vMask = mask;
        tour.vSteps = [new() { vTarget = first.Rect, vGrowTime = 0.2f }, new() { vTarget = first.Rect, vGrowTime = 0.2f }];
        tour.Second = new() { vTarget = second.Rect, vGrowTime = 0.4f };
        holder.Active = true;
        var ended = 0;
        tour.Start(() => ended++);
        Seconds(0.4f);
        Tap(second); // a tap anywhere counts
        Assert.Equal([0, 1], tour.Shown);
        Assert.True(GameLock.GetInstance().aIsLock);
        Tap(second); // too early
        // 0.3 s into step 1 the first window, with 0.2 s to grow, is done, but the second needs
        // 0.4 s.
        Seconds(0.3f);
        Assert.True(GameLock.GetInstance().aIsLock); // the second window still grows
        Seconds(0.3f);
        Assert.False(GameLock.GetInstance().aIsLock);
        Tap(first);
        // The tap that ends the last step runs the callback and sets the step to -1, but does not
        // reach the button beneath; the next tap does.
        Assert.Equal((1, 0, -1, false), (ended, mBelow, tour.aStep, GameLock.GetInstance().aIsLock));
        Tap(first);
        Assert.Equal(1, mBelow);
    }
}
