/*
 * Sums up the draft on the wizard's last page and lets single settings be edited from there. An
 * edit opens a popup with the current draft; what it returns goes through Change to the wizard and
 * is then drawn here.
 */
namespace TeeSurge;

/// <summary>All that was chosen, to be changed once more.</summary>
public sealed class ClanCreateFinalCheck : ClanCreateBase
{
    public NationFlag vFlag = null!;
    public Text vNationText = null!, vTendency = null!, vJoinType = null!, vIntroduce = null!;
    public Image vTendencyIcon = null!, vJoinTypeIcon = null!;

    protected override void ShowValue(ClanDraft draft)
    {
        vFlag.SetFlag(NationSpecTable.get.GetIconName(draft.aNation));
        vTendencyIcon.Sprite = Assets.Load<Sprite>(ClanChoices.StyleIcon(draft.aTendency));
        vJoinTypeIcon.Sprite = Assets.Load<Sprite>(ClanChoices.JoinIcon(draft.aJoinType));
        (vNationText.Value, vTendency.Value, vJoinType.Value, vIntroduce.Value) =
            (ClanChoices.NationName(draft.aNation), new ClanTendencyInfo(draft.aTendency).GetText(), new ClanJoinTypeInfo(draft.aJoinType).GetText(), draft.aIntroduce);
    }

    /// <summary>
    /// The button's number is cast straight to ClanSetting, so the two must agree.
    /// </summary>
    public void OnClickEdit(int setting) => FrontPopupMgr.EditClan((ClanSetting)setting, aDraft!, draft =>
    {
        Change(draft);
        ShowValue(draft);
    });
}
