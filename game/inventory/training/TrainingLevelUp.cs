namespace TeeSurge;

/// <summary>A club comes back from its training: its badge turns over, and its arrow gets slower.</summary>
public sealed class TrainingLevelUp : GolfBagUpgradeClub
{
    public TrainingClub vTrainingClub = null!;
    public Text vGain = null!;
    /// <summary>A day on which a training gives two levels.</summary>
    public Node vBonus = null!;

    GolfCustomClub? mBefore;

    public override void ActiveSound() => Sounds.Play("FE_club_training_efx");
    protected override string aRowSound => "FE_club_training_efx_progress";

    public void ShowClubUpgrade(GolfCustomClub pPrevClub, GolfCustomClub pClub, Action? pCallback)
    {
        mBefore = pPrevClub;
        vGain.Value = "+" + TrainingMainSlot.Value(Math.Max(0, pClub.GetImpactUI() - pPrevClub.GetImpactUI()));
        vGain.Node.Active = vBonus.Active = false;
        ShowClubUpgrade(pClub, pCallback);
    }

    protected override GolfCustomClub GetBefore(GolfCustomClub pClub) => mBefore ?? pClub;
    protected override void ShowCard(GolfCustomClub pClub) => vTrainingClub.UpdateForLevelUp(pClub);

    /// <summary>What was gained comes with the bar, not before.</summary>
    protected override bool RaiseRow(GolfBagInfoSlider pRow)
    {
        vGain.Node.Active = true;
        vBonus.Active = GameUserData.main.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS) != null;
        return pRow.UpgradeValue(true, false, 0);
    }

    protected override void PrepareRows(GolfCustomClub pBefore, GolfCustomClub pClub)
    {
        vRows[0].SetText(pClub.GetImpactUI(), pBefore.GetImpactUI(), true, true);
        vRows[0].SetUpgradeSlide(pClub.GetMaxImpactSlideValue(vRows[0]), pClub.GetImpactSlideValue(vRows[0]), pBefore.GetImpactSlideValue(vRows[0]));
    }
}
