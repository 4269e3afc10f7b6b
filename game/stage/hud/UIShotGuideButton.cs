/*
 * Runs the shot guide button: it counts tickets, decides whether a guide may be used and shows the
 * reason when it may not. A tap that passes the checks sends a ShotGuideMsg to the tour. The count
 * changes only when such a message arrives through OnRecvMsg and EachFrame takes it from the
 * queue. Init has to run first, because before it messages are finished unread and the button
 * stays hidden.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Spends a ticket for the line that shows how the wind will bend the shot.</summary>
public sealed class UIShotGuideButton : Component, IStagePanel
{
    const string cLimit = "shot_guide_max_use_count", cUsed = "shot_guide_be_Info_text01", cNoTicket = "shot_guide_be_Info_text02",
        cNotNow = "shot_guide_be_Info_text03", cAllUsed = "shot_guide_be_Info_text04";
    const int cUsualLimit = 3;
    static readonly Wait sRead = Wait.Seconds(3);

    public UIAnimControl vAnimControl = null!, vMsgAnimControl = null!;
    public Node vLock = null!, vOn = null!, vOff = null!, vEffect = null!, vCount = null!;
    public Text vUseCount = null!, vMsgText = null!;
    readonly Queue<IGolfMessage> aGolfMsgQueue = [];
    GolfTour? vGolfTour;
    /// <summary>
    /// Once aIsUseShotGuideReplay is set it stays set, and SetInterUseTicketThisTurn then leaves
    /// the turn's flag alone.
    /// </summary>
    bool aIsInit, aIsUseShotGuideReplay;

    /// <summary>
    /// True from the tap or the message until ResetUseTicket or a resumed turn clears it; while it
    /// is true a tap does nothing.
    /// </summary>
    public bool aIsUseTIcket { get; private set; }
    /// <summary>Guides used in this match.</summary>
    public int aUseTicketCount { get; private set; }

    /// <summary>A hole that was opened directly has no server to ask.</summary>
    static int Limit => GameUserData.main.aServerCommonSpecDict.GetValueOrDefault(cLimit) is > 0 and var limit ? limit : cUsualLimit;
    /// <summary>
    /// Free guides come from the user's event and owned ones from the inventory; a missing entry
    /// counts as 0 in both.
    /// </summary>
    static int Free => GameUserData.main.GetUserGameEvent(eUSER_GAME_EVENT_TYPE.SHOTGUIDE)?.count ?? 0;
    static int Owned => GameUserData.main.aGolfShotGuide?.aTotalCount ?? 0;
    ViewGolfHole? View => vGolfTour ? vGolfTour.aHoleView : null;

    protected override void WhenCreated() => vGolfTour = Node.FindAny<GolfTour>();

    public void Init()
    {
        aGolfMsgQueue.Clear();
        aIsInit = true;
    }

    public void OnRecvMsg(IGolfMessage pMessage)
    {
        // The "or" belongs to the type pattern, so aIsInit is needed for both kinds. A message
        // that isn't queued is finished at once, a queued one in EachFrame.
        if (aIsInit && pMessage is ShotGuideMsg or RollBackMsg) aGolfMsgQueue.Enqueue(pMessage);
        else pMessage.DoneMessage();
    }

    protected override void EachFrame()
    {
        // Empties the whole queue in one frame. A RollBackMsg changes nothing here and is only
        // finished.
        while (aGolfMsgQueue.TryDequeue(out var message))
        {
            // What the other golfer spends is not counted here.
            if (message is ShotGuideMsg && View is { aIsControl: true })
            {
                aIsUseTIcket = true;
                ShowUsable(false);
                ShowShotGuideMsg(cUsed);
                UpdateTicket(aUseTicketCount + 1);
            }
            message.DoneMessage();
        }
    }

    public void SetUseTicket() => aIsUseTIcket = true;
    public void ResetUseTicket() => aIsUseTIcket = false;
    public void SetReplayShotGuide() => aIsUseTIcket = aIsUseShotGuideReplay = true;

    /// <summary>Whether a guide was used in this turn already, which a resumed turn knows. The server has counted that one.</summary>
    public void SetInterUseTicketThisTurn(bool pUseTicket)
    {
        if (aIsUseShotGuideReplay) return;
        aIsUseTIcket = pUseTicket;
        if (pUseTicket) ShowUsable(false);
    }

    public void SetInteruptShotGuideTotalCount(int pUseCount)
    {
        // The larger count wins, so a late or lower number can't give back guides that were
        // counted here: 2 used and 1 reported stays 2.
        aUseTicketCount = Math.Max(aUseTicketCount, pUseCount);
        if (View is { } view) CheckUpdateButton(view.aMode, view.aPuttingShot);
    }

    public void CheckUpdateButton(PlayMode pMode, bool pPuttingShot)
    {
        if (!pMode.Has(this))
        {
            Node.Active = false;
            return;
        }
        vLock.Active = !pMode.aAllowsGuide || pPuttingShot;
        SetActiveShotGuideButton(!pPuttingShot);
        UpdateTicket(aUseTicketCount);
        // Needs all three: no guide yet this turn, the match limit not reached, and a ticket left.
        // With limit 3, one free, one owned and two used, 1 + 1 - 2 is 0 and the button goes off.
        ShowUsable(!aIsUseTIcket && aUseTicketCount < Limit && Free + Owned - aUseTicketCount > 0);
    }

    public void SetActiveObj(bool pActive) => Node.Active = pActive;

    public void SetActiveShotGuideButton(bool pActive)
    {
        // Only the golfer in control sees the button, and only after Init; CheckUpdateButton
        // relies on this when it passes just the putting state.
        Node.Active = pActive && aIsInit && View is { aIsControl: true };
        vAnimControl.Show(true);
    }

    public void MoveButton(bool pActive) => vAnimControl.Show(pActive);
    public void SetLock() => vLock.Active = true;
    public void SetUnlock() => vLock.Active = false;
    public void SetOn() => ShowUsable(true);
    public void SetOff() => ShowUsable(false);

    void ShowUsable(bool pOn)
    {
        vOn.Active = vEffect.Active = pOn;
        vOff.Active = !pOn;
    }

    public void UpdateTicket(int pUseTicketCnt)
    {
        aUseTicketCount = pUseTicketCnt;
        // Shows what can still be used, bounded by both the limit and the tickets: limit 3 with
        // five tickets and one used shows 2. It never falls below 0.
        vUseCount.Value = Math.Max(0, Math.Min(Limit, Free + Owned) - pUseTicketCnt).ToString();
        vCount.Active = Limit > 1;
    }

    public void OnClickUseShotGuide()
    {
        if (View is not { aIsControl: true } view || aIsUseTIcket) return;
        // The first reason that fits is shown, so the mode comes before the match limit, the limit
        // before missing tickets, and the state of the button's own nodes comes last.
        var refusal = !view.aMode.aAllowsGuide ? cNotNow
            : aUseTicketCount >= Limit ? cAllUsed
            : Free == 0 && Owned - aUseTicketCount <= 0 ? cNoTicket
            : vLock.Active || vOff.Active ? cNotNow
            : null;
        if (refusal != null) ShowShotGuideMsg(refusal);
        else
        {
            aIsUseTIcket = true; // a second tap comes before the message has gone its way
            vGolfTour!.OnRecvMsg(new ShotGuideMsg());
        }
    }

    public void ShowShotGuideMsg(string pKey)
    {
        // Ends the message that still runs, or its closing step would hide the new text too early.
        StopAll();
        vMsgAnimControl.Node.Active = true;
        vMsgText.Value = Words.Of(pKey);
        Run(ShowMessage());
    }

    IEnumerator ShowMessage()
    {
        vMsgAnimControl.Restart();
        yield return sRead;
        vMsgAnimControl.Show(false);
    }

    /// <summary>A message whose time can't run on must not wait for the next turn.</summary>
    protected override void WhenDisabled()
    {
        if (vMsgAnimControl) vMsgAnimControl.Node.Active = false;
    }

    public void BeginTurn(ViewGolfHole pHole) => SetActiveObj(false);

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        if (pShow) CheckUpdateButton(pHole.aMode, pHole.aPuttingShot);
        else SetActiveObj(false);
    }
}
