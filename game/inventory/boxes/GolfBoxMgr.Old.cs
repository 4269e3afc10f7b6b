/*
 * Shows two panels, a free bag that comes back with time and a bag earned with pins, and sends the
 * request when one is tapped. EachFrame calls ShowOld on every frame if either panel has a root,
 * so all that is visible is derived anew from the player's record. Only the ends of the two
 * countdowns are remembered, in mFreeEnd and mPinEnd. The click handlers check the conditions
 * again themselves before they ask the server.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The free bag and the one for pins, as they were in the seasons of old.</summary>
public sealed partial class GolfBoxMgr
{
    public sealed class FreeBox
    {
        [Optional] public Node? vRoot, vOpen, vLock;
        [Optional] public Text? vCount;
        [Optional] public Countdown? vCoolTime;
    }

    public sealed class PinBox
    {
        [Optional] public Node? vRoot, vOpen, vProgress, vLock;
        [Optional] public Text? vPins;
        [Optional] public Image? vGauge;
        [Optional] public Countdown? vCoolTime;
        [Optional] public UITooltip? vTooltip;
    }

    const int cPins = BagRules.Pins;

    public FreeBox vFreeBox = new();
    public PinBox vPinBox = new();

    DateTime mFreeEnd, mPinEnd;

    static GolfBox? Box => GameUserData.main.aGolfBox;

    void ShowOld(bool pIsOld)
    {
        vFreeBox.vRoot.Show(pIsOld);
        vPinBox.vRoot.Show(pIsOld);
        // Out of season, or without a record, only the roots are switched and the rest keeps its
        // last state.
        if (!pIsOld || Box is not { } box) return;
        var free = GameUserData.main.GetFreeBoxCount();
        vFreeBox.vOpen.Show(free > 0);
        vFreeBox.vLock.Show(free == 0);
        if (vFreeBox.vCount) vFreeBox.vCount.Value = Words.Of(free);
        Begin(vFreeBox.vCoolTime, box.aFreeStartBoxTime.AddSeconds(BoxSettingSpecTable.get.GetValue("FreeBoxTime")), ref mFreeEnd);

        var isReady = IsRested(box);
        // Exactly one of the three is on: rested with enough pins, rested with too few, or still
        // resting, whatever the pins.
        vPinBox.vOpen.Show(isReady && box.aPinCount >= cPins);
        vPinBox.vProgress.Show(isReady && box.aPinCount < cPins);
        vPinBox.vLock.Show(!isReady);
        if (vPinBox.vPins) vPinBox.vPins.Value = $"{box.aPinCount}/{cPins}";
        if (vPinBox.vGauge) vPinBox.vGauge.ShowShare((float)box.aPinCount / cPins);
        Begin(vPinBox.vCoolTime, box.aPinStartBoxTime_1.AddDays(1), ref mPinEnd);
    }

    static void Begin(Countdown? pTime, DateTime pEnd, ref DateTime rShown)
    {
        // As this runs every frame, a countdown begins only when its end has moved; otherwise it
        // would be restarted all the time.
        if (!pTime || pEnd == rShown) return;
        rShown = pEnd;
        pTime.Begin(pEnd);
    }

    public void OnClickFreeChest()
    {
        if (!GameLock.GetInstance().aIsLock && GameUserData.main.GetFreeBoxCount() > 0) HttpClient.main?.RequestFreeBox(reply => Rewards.ShowFree(reply, BagRules.FreeGrade, GolfPass.RefreshGolfPassUserInfo));
    }

    static bool IsRested(GolfBox pBox) => (TimeUtil.ServerUtcNow - pBox.aPinStartBoxTime_1).TotalSeconds >= BoxSettingSpecTable.get.GetValue("PinBoxTime");

    public void OnClickPinChest()
    {
        // While the bag rests a tap does nothing; the tooltip with the missing pins is only for a
        // rested bag.
        if (GameLock.GetInstance().aIsLock || Box is not { } box || !IsRested(box)) return;
        if (box.aPinCount >= cPins) HttpClient.main?.RequestPinBox(reply => Rewards.Show(reply.vRewardList, reply.vFinalAfterReward, BagRules.PinGrade, GolfPass.RefreshGolfPassUserInfo, isPinBag: true));
        else if (vPinBox.vTooltip is { } tooltip && tooltip)
        {
            tooltip.vText!.Value = Words.Of("MainMenu_Tooltip_PinGolfbag", cPins - box.aPinCount);
            // Off and on again, so that a tooltip that is still open begins anew with the new
            // number.
            tooltip.Node.Active = false;
            tooltip.Node.Active = true;
        }
    }

    /// <summary>The panels for a look, whatever season it is.</summary>
    public void SampleOld()
    {
        // Without this flag the next EachFrame would hide the panels again in any other season.
        mIsSample = true;
        ShowOld(true);
    }
}
