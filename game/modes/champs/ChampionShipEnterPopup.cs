/*
 * Asks once more before a player enters a championship division, with the round, the time left and
 * the fee. Init keeps the division and fills the popup; ChampionShipEntry calls ShowFee again
 * whenever its own fee is drawn anew. OnClickEnter either tells the player to wait or runs Enter,
 * which sends the request, closes the popup and then deals with the answer.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The last look before the entry fee is taken.</summary>
public sealed class ChampionShipEnterPopup : BasePopup
{
    const int cWrongDivision = (int)ERRCODE.INVALID_CHAMPIONSHIP_DIVISION;

    public Text vRound = null!, vEntryFee = null!, vEntryFeeEventPrincipal = null!;
    public Countdown vTimer = null!;
    public ChampionShipIcon vDivisionIcon = null!;
    public ChampionShipRoundHighlightLine vRoundHighlight = null!;
    public Node vEntryFeeEventIcon = null!;

    /// <summary>
    /// Zero until Init has run; ShowFee does nothing while it is zero.
    /// </summary>
    int mSelectDivision;

    public void Init(int pDivision)
    {
        ActivePopup();
        mSelectDivision = pDivision;
        vDivisionIcon.Init(pDivision);
        vRoundHighlight.Init();
        ShowFee();
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        vRound.Value = current.GetRoundName(0, 0);
        // A round that is already over gives zero seconds, not an end in the past.
        vTimer.Begin(TimeUtil.ServerUtcNow.AddSeconds(Math.Max(0, current.GetRoundRemainTime())));
    }

    public void ShowFee()
    {
        // ChampionShipEntry may call this on a popup that isn't open or has no division yet.
        if (!aActiveStatus || mSelectDivision == 0) return;
        var fee = ChampionShipEntry.GetFee(mSelectDivision);
        vEntryFee.Value = StringBuilderUtil.get.GetCoinKM(fee.Now);
        vEntryFeeEventPrincipal.Value = StringBuilderUtil.get.GetCoinKM(fee.Full);
        vEntryFeeEventIcon.Active = fee.Discount > 0;
    }

    public void OnClickEnter()
    {
        // So close to the end of a session the server takes nobody in.
        if (EventSpecTable.get.GetActiveChampionShipEvent() is { } current && ChampsClock.IsCounting(current, TimeUtil.UtcNow)) UIPopupComm.MessageBox("", "Championship_Popup_CalMsg");
        else Run(Enter());
    }

    /// <summary>The server takes the fee; that the player is in comes as a message of its own, which fills the page anew.</summary>
    IEnumerator Enter()
    {
        var manager = ChampsManager.instance;
        using var ask = this.Ask(server =>
        {
            // Set inside the callback, together with the request that it belongs to.
            manager.SetEnterDelayCallback(true);
            return server.RequestChampionShipEnter(mSelectDivision);
        });
        // Nothing went out, so the popup stays open for another try.
        if (!ask.aIsSent) yield break;
        yield return ask;
        AppsFlyerManager.instance.SendChampsEnterEvent(mSelectDivision);
        OnClickClose();
        // A reply alone doesn't mean that the player is in: this waits until the manager has
        // finished entering, and only then are the figures at the top drawn anew.
        if (ask.aReply != null)
        {
            while (manager.aIsEntering) yield return null;
            FETopInfo.UpdateUserInfo();
            yield break;
        }
        // Without a reply no entry will follow, so the flag set for the request is taken back
        // here.
        manager.SetEnterDelayCallback(false);
        // A wrong division sends the player back to loading. Other codes are shown with their
        // number, except NO_SERVER and NOT_SENT, which get no message here.
        if ((int)ask.aCode == cWrongDivision) UIPopupComm.MessageBoxGoToLoading(Words.Of("Championship_Invalid_Division"));
        else if (ask.aCode is not (ERRCODE.NO_SERVER or ERRCODE.NOT_SENT)) UIPopupComm.MessageBox(Words.Of("Championship_Enter_Error", (int)ask.aCode));
    }

    public void Sample() => Init(2);
}
