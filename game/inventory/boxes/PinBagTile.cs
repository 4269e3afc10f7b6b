/*
 * Shows how many pins the bag has and how long it is still locked, and opens it when it is full
 * and the wait is over. Each frame compares Pins and Left with what was last drawn; a click checks
 * the same two values afresh, then either explains what is missing in the tooltip or asks the
 * server for the reward.
 */
namespace TeeSurge;

/// <summary>The bag that fills with each hole the player finishes.</summary>
public sealed class PinBagTile : Component
{
    const int cPins = BagRules.Pins;

    public Node vTile = null!, vReady = null!;
    public Text vText = null!;
    public UITooltip vTooltip = null!;

    (int Pins, int Seconds)? mShown;

    /// <summary>Seconds until it may be opened again.</summary>
    static int Left => GameUserData.main.aGolfBox is { } box ? (int)Math.Max(0, Math.Ceiling((box.aPinStartBoxTime_1.AddSeconds(BoxSettingSpecTable.get.GetValue("PinBoxTime")) - TimeUtil.ServerUtcNow).TotalSeconds)) : 0;
    /// <summary>
    /// Capped, so pins beyond the full number still compare as exactly full below. Without box data
    /// there are none.
    /// </summary>
    static int Pins => Math.Min(cPins, GameUserData.main.aGolfBox?.aPinCount ?? 0);

    /// <summary>
    /// Forgets what was drawn, so the next frame draws everything again.
    /// </summary>
    protected override void WhenEnabled() => mShown = null;

    protected override void EachFrame()
    {
        var now = (Pins, Left);
        if (now == mShown) return;
        mShown = now;
        var (pins, left) = now;
        vTile.Active = pins > 0 || left > 0;
        vReady.Active = pins == cPins && left == 0;
        // The countdown shows only for a full bag. With 90 seconds left and 3 pins the text is 3
        // of cPins; with all pins it is the time. vReady was set just above, and this line relies
        // on it.
        vText.Value = left > 0 && pins == cPins ? BoxTimes.Of(left) : vReady.Active ? Words.Of("GolfBag_Open") : $"{pins}/{cPins}";
    }

    public void OnClickPinChest()
    {
        if (GameLock.GetInstance().aIsLock) return;
        // Missing pins are told before missing time, since a bag can lack both.
        if (Pins < cPins || Left > 0)
        {
            vTooltip.vText!.Value = Pins < cPins ? Words.Of("MainMenu_Tooltip_PinGolfbag", cPins - Pins) : Words.Of("BoxPopup_Ready_In", BoxTimes.Of(Left));
            // Off and on again, so that a tooltip already open is enabled anew with the new text.
            vTooltip.Node.Active = false;
            vTooltip.Node.Active = true;
            return;
        }
        HttpClient.main?.RequestPinBox(reply =>
        {
            GolfPass.RefreshGolfPassUserInfo();
            Rewards.Show(reply.vRewardList, reply.vFinalAfterReward, BagRules.PinGrade, isPinBag: true);
        });
    }
}
