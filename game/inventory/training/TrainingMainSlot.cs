/*
 * Runs one training place and chooses what it shows. Init ties it to an index and a popup; then
 * EachFrame brings the training data up to date, asks getState, sets up the page when the state
 * has changed, and refreshes the numbers. The state comes from the player's training slot, from
 * the purchase or pass, and from vClubCode, which alone knows a chosen club. While
 * mIsUpdateBlocked is set, EachFrame does nothing.
 */
namespace TeeSurge;

/// <summary>One place for a club in training: to buy, free, with a club that was only chosen, training, or ready.</summary>
public sealed partial class TrainingMainSlot : Component
{
    /// <summary>
    /// The order counts: the values index vStateObj and sGrounds, and from Selected on there is a
    /// club to show.
    /// </summary>
    public enum UIState { Empty, Locked, Selected, Training, Complete }

    /// <summary>
    /// Ids of rows in PassBuffSpecTable, not percentages; Buff looks up the value.
    /// </summary>
    internal const int cPassBuff = 8, cPremiumBuff = 9;
    const int cFirstPassSeason = 2, cPremium = 2;
    /// <summary>
    /// One for each UIState in its order, so a new state needs an entry here as well.
    /// </summary>
    static readonly string[] sGrounds = ["panel_night", "panel_night", "panel_sky", "panel_sky", "panel_sun"];

    /// <summary>What is seen in each state.</summary>
    public Node[] vStateObj = [];
    /// <summary>The club with its numbers, in the last three of them.</summary>
    public Node vClubPart = null!, vGlow = null!, vChange = null!;
    public Image vGround = null!;
    public TrainingClub vClub = null!;
    public Text vClubName = null!, vNow = null!, vNext = null!, vNowLevel = null!, vNextLevel = null!, vChangeText = null!, vChosenTime = null!, vTime = null!, vPrice = null!, vLockTitle = null!, vLockText = null!, vBoughtTime = null!;
    public TrainingGauge vGauge = null!;
    public UITrainingDecreaseIcon[] vDecreaseIcons = [];
    public UITooltip vDecreaseTooltip = null!;

    int mSlot, mShownClub;
    /// <summary>
    /// The second written last, or -1 to have the next update write the times again, even for 0.
    /// </summary>
    long mShownSecond = -1;
    TrainingMainPopup? mPopup;

    public UIState mState { get; private set; }
    /// <summary>0 for none. A club that is chosen but doesn't train yet is known only here.</summary>
    public int vClubCode { get; private set; }
    /// <summary>A show runs over it.</summary>
    public bool mIsUpdateBlocked { get; private set; }

    static GameUserData User => GameUserData.main;
    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;
    Training.TrainingSlot? Model => User.aTraining.vTrainingSlot[mSlot];
    GolfCustomClub? Club => vClubCode == 0 ? null : User.aGolfInven.GetClub(vClubCode);

    public void Init(int pIndex, TrainingMainPopup pPopup)
    {
        (mSlot, mPopup, mIsUpdateBlocked) = (pIndex, pPopup, false);
        // Must come before Model is read, so that the state used below is the present one.
        User.aTraining.UpdateTrainingState();
        // For a place without training this forgets a club that was only chosen.
        vClubCode = Model is { IsEmpty: false } slot ? slot.vCode : 0;
        InitText();
        resetStatePage();
    }

    protected override void EachFrame()
    {
        // Before Init there is no popup, and mSlot doesn't yet say which place this is.
        if (!mPopup || mIsUpdateBlocked) return;
        User.aTraining.UpdateTrainingState();
        var state = getState();
        if (state != mState)
        {
            // Sounds only when the change happens in view; resetStatePage sets mState directly, so
            // a training that ended earlier stays silent when the popup opens.
            if (state == UIState.Complete) Sounds.Play("FE_training_complete");
            mState = state;
            initStatePage();
        }
        updateStatePage();
        updateAdTraining();
    }

    void resetStatePage()
    {
        mState = getState();
        initStatePage();
        updateStatePage();
        updateAdTraining();
    }

    /// <summary>
    /// Not a pure question: for a filled slot it also sets vClubCode. The slot is asked before the
    /// lock, so a club goes on training in a place whose purchase has run out; the lock appears
    /// after the slot is empty. A chosen club counts only in an open place.
    /// </summary>
    UIState getState()
    {
        if (Model is { IsEmpty: false } slot)
        {
            vClubCode = slot.vCode;
            return slot.vState == Training.TrainingState.Complete ? UIState.Complete : UIState.Training;
        }
        return !IsOpen(mSlot) ? UIState.Locked : vClubCode != 0 ? UIState.Selected : UIState.Empty;
    }

    /// <summary>In the first season the passes opened the second place.</summary>
    public static bool IsOpen(int pSlot) => Pass.GetSeasonId() >= cFirstPassSeason ? pSlot == 0 || TrainingPurchaseManager.instance.HasBoughtTrainingSlot(pSlot)
        : pSlot != 1 || Pass.IsActivePass2() || Pass.IsActiveSurgePass();

    void initStatePage()
    {
        for (var i = 0; i < vStateObj.Length; i++) vStateObj[i].Active = i == (int)mState;
        vClubPart.Active = mState >= UIState.Selected;
        vGlow.Active = mState == UIState.Complete;
        vChange.Active = mState != UIState.Complete;
        vChangeText.Value = Words.Of(mState == UIState.Training ? "Training_Clubinfo_Btn" : "Training_SlotPopup_ClubChangeBtn");
        vGround.Sprite = Assets.Load<Sprite>(sGrounds[(int)mState]);
        (mShownClub, mShownSecond) = (0, -1);
    }

    void updateStatePage()
    {
        // Written once for each club. initStatePage sets mShownClub to 0, so a new state writes it
        // again, which it needs because ShowClub chooses the tap action by state.
        if (mState >= UIState.Selected && Club is { } club && mShownClub != club.aClubCode) ShowClub(club);
        // During training its own clock sets the pace and otherwise that of the purchase;
        // updateTimer runs on either.
        var left = mState == UIState.Training && Model is { } slot ? slot.aLeft : TrainingPurchaseManager.instance.GetRemainTime(mSlot);
        // Rounded up, so 0.4 seconds still counts as 1 and 0 is reached only at the end.
        var second = (long)Math.Ceiling(left.TotalSeconds);
        if (second == mShownSecond) return;
        mShownSecond = second;
        updateTimer();
        if (mState == UIState.Training && Model is { } running) ShowTime(running);
    }

    void ShowClub(GolfCustomClub pClub)
    {
        mShownClub = pClub.aClubCode;
        // Only a club that was merely chosen can be tapped to choose another.
        vClub.UpdateClubForSlot(pClub, mState == UIState.Selected ? _ => OnSelectClub() : null);
        vClubName.Value = pClub.aClubName;
        vNow.Value = Value(pClub.GetImpactUI());
        vNext.Value = Value(pClub.GetNextImpactUI());
        vNowLevel.Value = Words.Of("Info_Lv", pClub.aImpactLevel);
        vNextLevel.Value = Words.Of("Info_Lv", pClub.aNextImpactLevel);
        // The plain time from the table for the next level, without any buff; empty where the
        // table has no such level.
        vChosenTime.Value = TrainingClubSpecTable.get.GetSpec(pClub.aClubCode, pClub.aNextImpactLevel) is { } level ? StringBuilderUtil.get.GetLengthString(level.aTimeS) : "";
    }

    void ShowTime(Training.TrainingSlot pSlot)
    {
        var (isPremium, hasPass) = (mSlot == cPremium, Pass.IsActiveSurgePassB());
        vTime.Value = StringBuilderUtil.get.GetTimeLeft(TimeSpan.FromSeconds(Math.Ceiling(pSlot.aLeft.TotalSeconds)));
        vGauge.Show(pSlot.aDone, isPremium, hasPass);
        vPrice.Value = Words.Of(pSlot.GetGemCost());
        // The pass icon stays visible and turns gray without the pass, while the premium icon
        // belongs to the premium place alone.
        vDecreaseIcons[0].SetActive(hasPass, false);
        vDecreaseIcons[1].Node.Active = isPremium;
        if (isPremium) vDecreaseIcons[1].SetActive(true, true);
    }

    /// <summary>How long a bought place stays open.</summary>
    void updateTimer()
    {
        var left = TrainingPurchaseManager.instance.GetRemainTime(mSlot);
        // Hides the whole box around the text. The first place has no end date, so it shows none.
        vBoughtTime.Node.Parent.Show(left > TimeSpan.Zero);
        if (left > TimeSpan.Zero) vBoughtTime.Value = StringBuilderUtil.get.GetTimeLeft(left);
    }

    /// <summary>
    /// The fixed culture keeps the decimal point in every language: 12.34 becomes 12.3.
    /// </summary>
    internal static string Value(float pImpact) => pImpact.ToString("0.0", System.Globalization.CultureInfo.InvariantCulture);
    /// <summary>
    /// A missing row counts as no buff.
    /// </summary>
    internal static int Buff(int pId) => PassBuffSpecTable.get.GetSpec(pId)?.aValue ?? 0;

    public void OnClickDecreaseTooltip()
    {
        string Line(string name, string text, int buff) => $"{Words.Of(name)} {Words.Of("ClanLeagueBenefit")} {Words.Of(text, Buff(buff))}";
        var text = Line("SurgePass2_Bnt_Title", "Premium_Slot_Shop_Msg05", cPassBuff);
        // The premium buff works only in the premium place, so only there is it listed beside that
        // of the pass.
        if (mSlot == cPremium) text += "\n" + Line("Premium_Slot_Shop_Msg07", "Premium_Slot_Shop_Msg06", cPremiumBuff);
        vDecreaseTooltip.vText!.Value = text;
        vDecreaseTooltip.Node.Active = true;
    }

    public void OnClickHelp()
    {
        using var hold = GameLock.Hold("help", this);
        // No hold means the lock wasn't granted, and the tap is dropped.
        if (hold != null) FrontPopupMgr.ShowGolfBagClubStatPopup(GolfBagClubStatPopup.E_STAT.E_CONSISTENCY);
    }
}
