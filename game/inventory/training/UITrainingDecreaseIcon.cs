namespace TeeSurge;

/// <summary>How much faster a training is for one reason, and for which, gray while the player lacks it.</summary>
public sealed class UITrainingDecreaseIcon : Component
{
    public Text vDecrease = null!, vRibbon = null!;
    public PanelGroup vLook = null!;

    public void SetActive(bool bActive, bool bPremium)
    {
        Node.Active = true;
        vLook.Alpha = bActive ? 1 : 0.5f;
        vRibbon.Value = Words.Of(bPremium ? "Premium_Slot_Shop_Msg08" : "Premium_Slot_Shop_Msg09");
        vDecrease.Value = Words.Of("Premium_Slot_Shop_Msg10", TrainingMainSlot.Buff(bPremium ? TrainingMainSlot.cPremiumBuff : TrainingMainSlot.cPassBuff));
    }
}
