/*
 * Shows one bag in either of two ways. InitWithPass ties the popup to a slot of GolfBoxMgr, while
 * Init shows a bag by its id with no slot behind it. With a slot, CheckTime runs on each frame,
 * compares time, state and queue with what was last drawn, and redraws only on a change. From
 * there the player starts the timer through StartBox or pays gems in OnClickImmediatelyBox, and
 * both talk to the server about mSlot.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Shows what a bag may hold, and starts its timer. Popups without buttons have no foot.</summary>
public partial class GolfBoxPopup : BasePopup
{
    [Optional] public BoxInfo? vInfo;
    [Optional] public SurgePassBoxInfo? vPassInfo;
    [Optional] public Node? vOpenButton, vCostButton;
    [Optional] public Text? vTitle, vTime, vCost, vNote;
    /// <summary>Tells of a holiday's ball in the bag.</summary>
    [Optional] public TourEventInfoChristmasEvent? vChristmasEvent;

    GolfBoxMgr? mMgr;
    int mSlot;
    (int Seconds, int Opening, BOX_STATE State, int Place)? mShown;

    /// <summary>
    /// Looked up anew at each use, so it follows what the manager holds now. It is null without a
    /// manager, which is how CheckTime and the pay button know that there is nothing to act on.
    /// </summary>
    ChestSlotItem? Slot => mMgr ? mMgr.vSlots[mSlot] : null;

    /// <summary>A bag in one of the player's places.</summary>
    public void InitWithPass(int pSlot, GolfBoxMgr pMgr)
    {
        (mSlot, mMgr, mShown) = (pSlot, pMgr, null);
        if (Slot is not { aSpec: { } box })
        {
            Logger.LogError("GolfBoxSpec is NULL!");
            return;
        }
        ActivePopup();
        if (vInfo) vInfo.Show(box, false);
        if (vPassInfo) vPassInfo.Init(this, false, null);
        // Comes after ActivePopup because CheckTime leaves while aActiveStatus is false. mShown
        // was cleared above, so the first pass draws even if the values equal those of the bag
        // shown before.
        CheckTime();
    }

    /// <param name="pIsGuaranteed">With the cards that the bag holds in any case.</param>
    /// <param name="pMore">What comes with the bag.</param>
    public void Init(int pBoxId, string pTitle, bool pIsGuaranteed, params GolfBoxSpec.GuaranteedItem[] pMore)
    {
        // Cuts the tie to a slot from an earlier InitWithPass; otherwise the frame check would
        // write that slot's time over this bag.
        mMgr = null;
        // The badge starts hidden, so SetChristmasEvent has to be called after Init. It also reads
        // from vInfo whether the bag has a special ball.
        if (vChristmasEvent) vChristmasEvent.SetInactiveUI();
        if (GolfBoxSpecTable.get.GetSpec(pBoxId) is not { } box)
        {
            Logger.LogError("GolfBoxSpec is NULL!");
            return;
        }
        ActivePopup();
        if (vTitle) vTitle.Value = pTitle;
        if (vInfo) vInfo.Show(box, pIsGuaranteed, pMore);
    }

    /// <summary>Only a bag with a ball of the season has the badge.</summary>
    public void SetChristmasEvent(string pOpen, string pClose)
    {
        if (vChristmasEvent && vInfo is { aHasSpecialBall: true }) vChristmasEvent.Init(pOpen, pClose, Words.Of("event_christmas_desc"));
    }

    protected override void EachFrame() => CheckTime();

    void CheckTime()
    {
        if (Slot is not { aSpec: { } box } slot || mMgr is not { } places || !aActiveStatus) return;
        // The timer can run out while the popup is open; its buttons then have no more use, so it
        // closes.
        if (slot.aBoxState == BOX_STATE.COMPLETE)
        {
            OnClickClose();
            return;
        }
        var (opening, runs) = (places.GetOpeningBoxIdx(), slot.aBoxState == BOX_STATE.OPENING);
        var seconds = runs ? (int)slot.aTotalSeconds : BoxTimes.Whole(box);
        // The last value is the place in the queue and counts only for AUTO_OPEN, with 0
        // otherwise. It is compared too, so the note is redrawn when the queue moves up though
        // time and state are the same.
        var now = (seconds, opening, slot.aBoxState, slot.aBoxState == BOX_STATE.AUTO_OPEN ? GolfBoxMgr.ReservePlace(mSlot) : 0);
        if (now == mShown) return;
        mShown = now;
        // A negative index means that no bag is opening, so this one may start. With any bag under
        // way, this one included, only the gem button is left.
        if (vOpenButton) vOpenButton.Active = opening < 0;
        if (vCostButton) vCostButton.Active = opening >= 0;
        if (vTime) vTime.Value = StringBuilderUtil.get.GetLengthString(seconds);
        if (vCost) vCost.Value = Words.Of(Costs.SkipBox(seconds));
        if (!vNote) return;
        // The order of the arms matters. A running bag comes first, since its falling seconds
        // would soon pass the test for the pass: with 7200 seconds here against 10800 without the
        // pass, the second arm names the longer time. The added second keeps a remainder of 0 from
        // being told as 0.
        vNote.Value = slot.aBoxState switch
        {
            BOX_STATE.OPENING => Words.Of("BoxPopup_Ready_In", BoxTimes.Of(seconds + 1)),
            _ when opening < 0 && BoxTimes.WithoutPass(box) is var whole && seconds < whole => Words.Of("BoxPopup_Without_Pass", StringBuilderUtil.get.GetLengthString(whole)),
            _ when opening < 0 => Words.Of("BoxPopup_Cards", box.aTotalCardCount),
            BOX_STATE.AUTO_OPEN => places.GetReserveOrderText(mSlot),
            _ => Words.Of("BoxPopup_Other_Opens"),
        };
    }

    public void OnClickStartBox() => Run(StartBox());

    IEnumerator StartBox()
    {
        // The server counts slots from 1, so slot 0 goes out as 1.
        using var ask = this.Ask(server => server.RequestStartBox(mSlot + 1));
        yield return ask;
        // Disposed as soon as the wait is over, before the popup closes. The using disposes it
        // once more at the end, so a second call must do no harm.
        ask.Dispose();
        if (ask.aReply == null) yield break;
        Sounds.Play("FE_unlock_bag");
        // The player may have closed the popup during the wait.
        if (aActiveStatus) OnClickClose();
        TutorialHooks.Do(t =>
        {
            if (t.IsTutorialOn(TutorialManager.eTutorialType.Lobby, true) && t.IsTutorialPhase(TutorialManager.eTutorialPhase.Lobby02)) t.TutorialPhase(TutorialManager.eTutorialPhase.Lobby03, null);
        });
    }

    /// <summary>The price is the one on the button.</summary>
    public void OnClickImmediatelyBox()
    {
        if (Slot is not { aSpec: { } box } slot || HttpClient.main is not { } server) return;
        // Worked out once at the click, by the same rule as in CheckTime. The callback reuses this
        // number, so the price paid and the one handed to Rewards agree though the timer runs on.
        var cost = Costs.SkipBox(slot.aBoxState == BOX_STATE.OPENING ? (int)slot.aTotalSeconds : BoxTimes.Whole(box));
        Pay.Gems(cost, () => server.RequestImmediatelyBox(mSlot + 1), (result, reply) =>
        {
            if (result != PayResult.Done) return;
            // The slot number doubles as the start of the show, where 0 to 3 name the place that
            // the bag comes out of. This runs even if the popup is gone by now; only the closing
            // needs it alive.
            Rewards.Show(reply!, box.aBoxRating, GolfPass.RefreshGolfPassUserInfo, mSlot, cost, box.aID);
            if (this) OnClickClose();
        }, OnClickClose);
    }
}
