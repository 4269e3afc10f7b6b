namespace TeeSurge;

/// <summary>How a place for a bag looks. It changes only when there is something new to tell.</summary>
public sealed class ChestSlotLook : Component
{
    readonly record struct Shown(BOX_STATE State, int Box, int Seconds, bool IsFree, bool IsNext, bool IsCalling, int Place);

    public Image vFrame = null!, vBag = null!, vGlow = null!;
    public Animator vMotion = null!;
    public Node vClock = null!, vLine = null!, vOpen = null!, vCost = null!, vArrow = null!;
    public PanelGroup vLock = null!;
    public Text vText = null!, vCostText = null!, vOpenText = null!, vName = null!, vTour = null!;
    /// <summary>By state.</summary>
    public Sprite[] vFrames = [];
    /// <summary>Of a bag that is ready, by its grade.</summary>
    public Color[] vGlows = [];

    const float cDim = 0.5f, cFaint = 0.6f;

    Shown? mShown;
    BOX_STATE mPrevState;
    float mArrival;

    /// <summary>A page that opens again begins with what is there.</summary>
    protected override void WhenDisabled() => (mShown, mPrevState, mArrival) = (null, BOX_STATE.NONE, 0);

    /// <summary>The bag falls into its place.</summary>
    public void Arrive(float pWait)
    {
        vBag.Node.Active = false;
        mArrival = Clock.Now + pWait;
    }

    /// <param name="pIsFree">Another one can be started.</param>
    /// <param name="pIsNext">It is time to start another one: no bag opens, and none waits to be taken out.</param>
    /// <param name="pIsCalling">If it can be started, it shines.</param>
    /// <param name="pPlace">In the line of those that start by themselves.</param>
    public void Show(ChestSlotItem pSlot, bool pIsFree, bool pIsNext, bool pIsCalling, int pPlace)
    {
        var state = pSlot.aBoxState;
        Shown now = new(state, pSlot.aSpec?.aID ?? 0, state == BOX_STATE.OPENING ? (int)MathF.Ceiling(pSlot.aTotalSeconds) : 0, pIsFree, pIsNext, pIsCalling, pPlace);
        if (now != mShown || mPrevState != state) Show(now, pSlot);
        if (mArrival > 0 && Clock.Now >= mArrival) Land();
    }

    void Land()
    {
        mArrival = 0;
        vBag.Node.Active = true;
        vMotion.Trigger("GetNewBag");
        Sounds.Play("FE_get_bag");
    }

    void Show(Shown pNow, ChestSlotItem pSlot)
    {
        mShown = pNow;
        var (state, box) = (pNow.State, pSlot.aSpec);
        vFrame.Sprite = vFrames[(int)state];
        if (mArrival == 0) vBag.Node.Active = box != null;
        if (box != null && CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } bag) vBag.Sprite = bag;
        var (isReady, canStart) = (state == BOX_STATE.COMPLETE, state == BOX_STATE.NOT_OPEN && pNow.IsFree);
        vGlow.Node.Active = isReady || canStart && pNow.IsCalling;
        var glow = vGlows[Math.Clamp(pSlot.aBoxGrade, 1, vGlows.Length) - 1];
        vGlow.Color = isReady ? glow : glow with { A = cFaint };
        vOpen.Active = isReady || canStart;
        vOpenText.Value = Words.Of(isReady ? "GolfBag_Open" : "GolfBag_Start");
        vLock.Node.Active = state == BOX_STATE.NOT_OPEN;
        vLock.Alpha = pNow.IsNext ? 1 : cDim;
        vArrow.Active = isReady || state == BOX_STATE.NOT_OPEN && pNow.IsNext;
        vLine.Active = state is BOX_STATE.OPENING or BOX_STATE.AUTO_OPEN || state == BOX_STATE.NOT_OPEN && !pNow.IsFree;
        (vName.Value, vTour.Value) = (box?.GetBoxName() ?? "", box?.GetTourName() ?? "");
        vName.Node.Parent!.Active = vTour.Node.Parent!.Active = box != null;
        vClock.Active = vCost.Active = state == BOX_STATE.OPENING;
        vText.Value = state == BOX_STATE.OPENING ? BoxTimes.Of(pNow.Seconds) : state == BOX_STATE.AUTO_OPEN ? Words.Of("GolfBag_Reserve_Wait_Text", pNow.Place) : box == null ? "" : StringBuilderUtil.get.GetLengthString(BoxTimes.Whole(box));
        if (state == BOX_STATE.OPENING) vCostText.Value = Words.Of(Costs.SkipBox((int)pSlot.aTotalSeconds));
        if (mPrevState != state) Move(state);
    }

    void Move(BOX_STATE pState)
    {
        var phase = (mPrevState, pState) switch
        {
            (BOX_STATE.OPENING or BOX_STATE.COMPLETE, BOX_STATE.NONE) => null,
            (_, BOX_STATE.NONE) => "InitNull",
            (BOX_STATE.NOT_OPEN, BOX_STATE.OPENING) => "UnlockBag",
            (_, BOX_STATE.OPENING) => "InitBagUnLock",
            (BOX_STATE.OPENING, BOX_STATE.COMPLETE) => "OpenBag",
            (_, BOX_STATE.COMPLETE) => "InitBagOpen",
            _ => "InitBagLock",
        };
        if (phase != null) vMotion.Trigger(phase);
        mPrevState = pState;
    }
}

/// <summary>The times of bags, as they are read.</summary>
public static class BoxTimes
{
    /// <summary>Two parts, the largest first.</summary>
    public static string Of(int seconds) => StringBuilderUtil.get.GetTimeLeft(TimeSpan.FromSeconds(seconds));

    /// <summary>What the player has to wait for this bag from its start, in seconds.</summary>
    public static int Whole(GolfBoxSpec box) => GolfPassMgr.main.CalcBoxCoolTime(WithoutPass(box));

    public static int WithoutPass(GolfBoxSpec box) => Waits.Box(box, (int)(GameUserData.main.aProfile?.aAccumRecord?.aTotalGames ?? 0), 0);
}
