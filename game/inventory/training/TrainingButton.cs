/*
 * Draws the training button anew once a second of server time, as EachFrame compares the current
 * second with the one last drawn. Each drawing first brings the training model up to date, then
 * picks what to show: a finished club goes before a running one, and that before the plain
 * invitation. Setting mShown to -1 forces a drawing on the next frame.
 */
namespace TeeSurge;

/// <summary>The way to the training ground: which clubs train there and for how long, or that one could.</summary>
public sealed class TrainingButton : Component
{
    const int cLeastTour = 2;

    public Image vActiveBG = null!;
    public TrainingButtonPlace[] vPlaces = [];
    public Node vActiveRoot = null!, vDisabledRoot = null!, vGauge = null!, vInvite = null!, vReady = null!, vEventMark = null!;
    public Text vState = null!, vTime = null!;
    public Slider vBar = null!;
    public BaseButton vButton = null!;
    /// <summary>How long a training gives two levels; it comes once with the page.</summary>
    public UIShopTooltip vEventTooltip = null!;

    long mShown = -1;
    /// <summary>
    /// Set once the tooltip has been shown, so that the drawing of every second doesn't open it
    /// again.
    /// </summary>
    bool mIsEventTold;

    static GameUserData User => GameUserData.main;

    static UserGameEvent? Bonus => User.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS);

    /// <summary>
    /// Enabling the button draws it on the next frame and lets the event tooltip come once more.
    /// </summary>
    protected override void WhenEnabled() => (mShown, mIsEventTold) = (-1, false);

    protected override void EachFrame()
    {
        var second = TimeUtil.ServerUtcNow.Ticks / TimeSpan.TicksPerSecond;
        if (second == mShown) return;
        mShown = second;
        updateTraining();
    }

    void updateTraining()
    {
        var training = User.aTraining;
        // Must come before the queries below, or a training that has just run out would still
        // count as running.
        training.UpdateTrainingState();
        var isOpen = User.aMaxTour >= cLeastTour;
        (vActiveRoot.Active, vDisabledRoot.Active, vButton.Enabled) = (isOpen, !isOpen, isOpen);
        vEventMark.Active = isOpen && Bonus != null;
        if (vEventMark.Active && !mIsEventTold) OnClickEvent();
        // Of several running trainings, the gauge and the clock follow the one with the earliest
        // end date.
        var (ready, running) = (training.GetSlot(Training.TrainingState.Complete), training.GetSlotByRemainTime(true));
        vReady.Active = isOpen && ready != null;
        vActiveBG.Sprite = Assets.Load<Sprite>(!isOpen ? "button_stone" : ready != null ? "button_leaf" : "button_coral");
        // While the button is closed, the parts below keep whatever they last showed.
        if (!isOpen) return;
        // One place more than a player has from the start: the button invites to that one, too.
        vInvite.Active = ready == null && User.aGolfInven.aHasUntrained && training.CountSlot(Training.TrainingState.Training) < (TrainingMainSlot.IsOpen(1) ? 3 : 2);
        vState.Value = Words.Of(ready != null ? "Training_Btn_03" : running != null ? "Training_Btn_02" : "Training_Btn_01");
        vGauge.Active = ready == null && running != null;
        // The index also goes into the model's array, so vPlaces may have no more than
        // cMaxTrainingSlot entries.
        for (var i = 0; i < vPlaces.Length; i++) vPlaces[i].Init(training.vTrainingSlot[i], TrainingMainSlot.IsOpen(i));
        if (!vGauge.Active) return;
        // The gauge is only active with a running training, so it can't be null here.
        vBar.Value = running!.aDone;
        vTime.Value = StringBuilderUtil.get.GetTimeLeft(running.aLeft);
    }

    public void OnClickEvent()
    {
        if (Bonus is not { } running) return;
        mIsEventTold = true;
        vEventTooltip.vText!.Value = $"{Words.Of("trainingEvent_Text01")}\n{Words.Of("ShopSpecialTime", StringBuilderUtil.get.GetTimeLeft(running.end_date - TimeUtil.ServerUtcNow))}";
        vEventTooltip.Node.Active = true;
    }

    /// <summary>
    /// Closing the popup calls this back, so that changes made there show on the next frame instead
    /// of the next second.
    /// </summary>
    public void OnClickTrainingOpen() => FrontPopupMgr.ShowTrainingMainPopup(null, () => mShown = -1);
}
