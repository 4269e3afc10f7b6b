/*
 * Shows a tip about training while the Play page is free for it. Restart picks the slot once when
 * the page opens; EachFrame then counts its time down through Write, or hides the tip as soon as
 * CanShowTooltip says no. A tap sets aShowTrainingPopup and goes to the golf bags.
 */
namespace TeeSurge;

/// <summary>Tells on the Play page how the training goes: a club is ready, one needs some more time, or none trains.</summary>
public sealed class TrainingTooltip : Component
{
    const int cLeastTour = 2;

    public UIShopTooltip vTooltip = null!;
    public Text vText = null!;
    public Image vIcon = null!;
    public Node vGo = null!;
    [Optional] public ClanTooltip? vClan;

    Training.TrainingSlot? mSlot;
    /// <summary>
    /// Seconds written last: -1 for nothing yet, 0 for a ready club or none in training.
    /// </summary>
    int mShown = -1;

    static GameUserData User => GameUserData.main;

    /// <summary>The way to the bags was taken to see the training.</summary>
    public static bool aShowTrainingPopup { get; set; }

    /// <summary>
    /// A static value outlives the page, so a reset of the loop has to clear it.
    /// </summary>
    static TrainingTooltip() => Loop.Resetting += () => aShowTrainingPopup = false;

    /// <summary>
    /// Asked at the opening and again in every frame the tip is visible, so a popup or guide that
    /// appears later removes it. The clan's tip goes first.
    /// </summary>
    bool CanShowTooltip() => User.aMaxTour >= cLeastTour && !TutorialHooks.IsAny && !TrainingTutorialManager.instance.mIsTutorialOn && TrainingTutorialManager.IsDone
        && !FrontPopupMgr.aIsOpen && vTooltip.aHasPlace && !(vClan && vClan.CanShowTooltip())
        && GolfFront.GetInstance() is { vPlayMenuBlocked: false } front && front.GetNowMenu() == EMainMenu.EPlay && !GolfFront.isPlaySubActive();

    /// <summary>The page has just opened.</summary>
    public void Restart()
    {
        if (!CanShowTooltip()) return;
        User.aTraining.UpdateTrainingState();
        // A ready club comes before one in training, which is looked up by its time left.
        mSlot = User.aTraining.GetSlot(Training.TrainingState.Complete) ?? User.aTraining.GetSlotByRemainTime(true);
        // With no slot to tell of, the tip is an invitation to train, which needs a club not yet
        // trained.
        if (mSlot == null && !User.aGolfInven.aHasUntrained) return;
        mShown = -1;
        Write();
    }

    protected override void EachFrame()
    {
        if (!vTooltip.Node.Active) return;
        if (CanShowTooltip()) Write();
        else vTooltip.HideTooltip();
    }

    void Write()
    {
        // Rounded up, so the tip doesn't call a club ready during its last second. A slot that is
        // null or not training gives 0.
        var left = mSlot is { vState: Training.TrainingState.Training } ? (int)Math.Ceiling(mSlot.aLeft.TotalSeconds) : 0;
        if (left == mShown) return;
        // A club has just become ready: there is time to read it.
        if (left == 0 && mShown > 0) vTooltip.Node.Active = false;
        vTooltip.Node.Active = true;
        mShown = left;
        // OnClickComplete checks this node, so the tap leads on only while a training has time
        // left.
        vGo.Active = left > 0;
        var club = mSlot == null ? null : GolfClubSpecTable.get.GetSpec(mSlot.vCode, 1);
        // The icon comes from the player's own club, while the table row at level 1 serves for the
        // name.
        vIcon.Sprite = club == null ? Assets.Load<Sprite>("training") : new SpriteAtlas("Club").GetSprite(User.aGolfInven.GetClub(mSlot!.vCode)?.aClubIconName ?? "");
        vText.Value = club == null ? Words.Of("Training_LobyMsg_01")
            : left == 0 ? Words.Of("Training_LobyMsg_02", club.GetClubNameString()) : Words.Of("Training_LobyMsg_TimeInfo", club.GetClubNameString(), StringBuilderUtil.get.GetTimeLeft(TimeSpan.FromSeconds(left)));
    }

    public void OnClickComplete()
    {
        if (!vGo.Active || GolfFront.GetInstance() is not { } front || TutorialHooks.IsAny) return;
        // Set before the menu changes, so it is already there when the golf bags open.
        aShowTrainingPopup = true;
        front.StartMenu(EMainMenu.EGolfBags, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
    }
}
