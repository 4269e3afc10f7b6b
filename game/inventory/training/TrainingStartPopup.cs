/*
 * Shows what the next level of a club brings and how long it takes, and asks the server to begin.
 * Init fills the popup; RequestStartTraining or StartBesideGuide sends the request, and both end
 * in End, which passes the reply on and closes. Leaving by OnClickOK or OnClickClose reports null
 * instead. Tell keeps the promise of a single answer.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>What a training gives and how long it takes, before it begins.</summary>
public sealed class TrainingStartPopup : BasePopup
{
    const int cPremium = 2, cPremiumBuff = 9;

    public TrainingClub vClub = null!;
    public Text vClubName = null!, vNowLevel = null!, vNextLevel = null!, vTime = null!, vWholeTime = null!;
    public GolfBagInfoSlider vImpact = null!;
    public Node vStart = null!;
    /// <summary>How much the training pass would save.</summary>
    [Optional] public SurgePassBoxInfo? vPassInfo;

    int mSlot;
    GolfCustomClub? mClub;
    Action<HttpPacketTrainingStart?>? mCallback;

    public override void ActiveSound() => Sounds.Play("FE_efx_progress");

    /// <param name="pCallback">The server's reply, or none when it is closed without a start; once.</param>
    public void Init(int pSlot, GolfCustomClub pClub, Action<HttpPacketTrainingStart?>? pCallback)
    {
        (mSlot, mClub, mCallback) = (pSlot, pClub, pCallback);
        ActivePopup();
        vClub.UpdateClubForSlot(pClub, _ => ClubPopups.Open(pClub, true));
        vClubName.Value = pClub.aClubName;
        (vNowLevel.Value, vNextLevel.Value) = (Words.Of("Info_Lv", pClub.aImpactLevel), Words.Of("Info_Lv", pClub.aNextImpactLevel));
        vImpact.SetText(pClub.GetNextImpactUI(), pClub.GetImpactUI(), true, false);
        vImpact.Init(pClub.GetMaxImpactSlideValue(vImpact), pClub.GetNextImpactSlideValue(vImpact), pClub.GetImpactSlideValue(vImpact), 0, true);
        var whole = TrainingClubSpecTable.get.GetSpec(pClub.aClubCode, pClub.aNextImpactLevel)?.aTimeS ?? 0;
        var real = GetTime(pSlot, whole);
        vTime.Value = StringBuilderUtil.get.GetLengthString(real);
        // The plain time appears only beside a shorter one: 3000 of 3600 seconds shows both, while
        // equal times show one.
        vWholeTime.Node.Parent.Show(real < whole);
        vWholeTime.Value = StringBuilderUtil.get.GetLengthString(whole);
        // When the pass box calls back, the time is reckoned anew. The check matters because Init
        // activates the popup and would bring a closed one back.
        if (vPassInfo) vPassInfo.Init(null, true, () =>
        {
            if (this && aActiveStatus) Init(pSlot, pClub, pCallback);
        });
    }

    /// <summary>In seconds, as the server reckons it.</summary>
    public static int GetTime(int pSlot, int pWhole)
    {
        // Without an active pass there is no row, and its share is 0. The premium share counts for
        // the third place only.
        var pass = PassSpecTable.get.GetSpec(NewGolfPassMgr.instance.GetActiveSurgePassBID());
        return Waits.Training(pWhole, pSlot == cPremium ? TrainingMainSlot.Buff(cPremiumBuff) : 0, pass?.GetBuffValue((int)ePASSBUFFTYPE.TRAINING_SPEED) ?? 0);
    }

    public void RequestStartTraining()
    {
        // Refuses a place that already has a club, and a club that is missing or at its highest
        // level. A null slot counts as free.
        if (GameUserData.main.aTraining.vTrainingSlot[mSlot] is { IsEmpty: false } || mClub is not { aClubCode: > 0, aIsMaxImpactLevel: false } club) return;
        Run(Start(club));
    }

    /// <summary>While a guide, which holds the lock, goes on to its next step.</summary>
    public void StartBesideGuide()
    {
        // Sends directly instead of through Run and the checks of RequestStartTraining; End
        // receives the reply.
        if (mClub is { } club && HttpClient.main is { } server) server.RequestTrainingStart(mSlot, club.aClubCode, club.aNextImpactLevel, true, End);
    }

    void End(HttpPacketTrainingStart pReply)
    {
        // Answering first clears the callback, so closing can't report null after a real reply.
        Tell(pReply);
        if (this && aActiveStatus) base.OnClickOK();
    }

    IEnumerator Start(GolfCustomClub pClub)
    {
        using var ask = this.Ask(server => server.RequestTrainingStart(mSlot, pClub.aClubCode, pClub.aNextImpactLevel, false));
        yield return ask;
        // Released before End, so that the callback and the closing don't run while the request is
        // still held. Without a reply the popup stays open and the callback waits.
        ask.Dispose();
        if (ask.aReply is { } reply) End(reply);
    }

    public void OnClickHelp() => FrontPopupMgr.ShowGolfBagClubStatPopup(GolfBagClubStatPopup.E_STAT.E_CONSISTENCY);

    void Tell(HttpPacketTrainingStart? pReply)
    {
        // Cleared before the call, so a callback that closes this popup can't cause a second
        // answer.
        var callback = mCallback;
        mCallback = null;
        callback?.Invoke(pReply);
    }

    public override void OnClickOK()
    {
        Tell(null);
        base.OnClickOK();
    }

    public override void OnClickClose()
    {
        // Ignores a close while the popup isn't active, which would otherwise use up the callback.
        if (!Node.Active || !aActiveStatus) return;
        Tell(null);
        base.OnClickClose();
    }
}
