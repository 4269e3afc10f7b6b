/*
 * Shows one daily quest in one of three roles, chosen by which Init method the page calls: login,
 * opened bags, or the link to the list of point sources. All three end in Show, which sets the
 * texts and keeps the page and the points for a later claim. The two claim buttons share Take,
 * which sends the request and, on success, hands the points to the page. The page then refreshes
 * its quests, this one included.
 */
using System.Collections;
using PASS_MISSION_TYPE = TeeSurge.PassQuestPointSpecTable.PASS_MISSION_TYPE;

namespace TeeSurge;

/// <summary>A quest of the day, or the way to the list of all that brings points.</summary>
public sealed class PassDailyQuestItem : Component
{
    const int cLogin = 1;

    public Text vPassPoint = null!, vTitle = null!, vSliderText = null!;
    public Slider vSlider = null!;
    public Node vButton = null!, vEffects = null!, vPoints = null!;

    GolfPassMain? mMain;
    /// <summary>
    /// The points last shown; the page subtracts them from the new total so that its counter can
    /// run up.
    /// </summary>
    int mAddPoint;

    static GolfPassMgr Pass => GolfPassMgr.main;

    /// <returns>Whether the day's points were taken.</returns>
    public bool InitLogin(GolfPassMain pMain, int pLoginPoint)
    {
        var points = PassQuestPointSpecTable.get.GetSpec(cLogin)?.aGetPoint ?? 0;
        // Zero login points mean that today's aren't taken yet, so the quest is ready whenever it
        // is visible.
        Show(pMain, Words.Of("Pass_DailyQuest_Desc2"), points, pLoginPoint == 0);
        vSlider.Node.Active = false;
        Node.Active = pLoginPoint == 0;
        return pLoginPoint != 0;
    }

    /// <summary>The first step that can be taken, else the next one to reach.</summary>
    /// <returns>Whether all steps were taken.</returns>
    public bool InitGolfBag(GolfPassMain pMain)
    {
        var opened = Pass.aPassDailyQuest?.aDailyBagCountACC ?? 0;
        var steps = PassQuestPointSpecTable.get.GetTypeSpecList((int)PASS_MISSION_TYPE.OPEN_GOLFBAG) ?? [];
        var ready = Pass.GetUnCompletedDailyQuest(PASS_MISSION_TYPE.OPEN_GOLFBAG);
        // A claimable step goes first, else the first in table order that needs more than was
        // opened. With 3 bags opened and steps at 2 (taken) and 5, the step is 5, the text 3/5 and
        // the slider 0.6.
        var step = ready ?? steps.Find(spec => spec.aCompleteNeedCount > opened);
        Node.Active = step != null;
        if (step == null) return true;
        Show(pMain, Words.Of("Pass_DailyQuest_Desc1", step.aCompleteNeedCount), step.aGetPoint, ready != null);
        vSlider.Node.Active = true;
        vSlider.Value = Math.Clamp(opened / (float)Math.Max(1, step.aCompleteNeedCount), 0, 1);
        vSliderText.Value = $"{opened}/{step.aCompleteNeedCount}";
        return false;
    }

    public void InitTryHarder(bool pActive)
    {
        // The page shows this entry once the login or the bag quest is used up. Zero points and no
        // readiness hide the points, the effects and the button.
        Node.Active = pActive;
        Show(null, Words.Of("Pass_DailyQuest_Detail_Btn"), 0, false);
        vSlider.Node.Active = false;
    }

    void Show(GolfPassMain? pMain, string pTitle, int pPoints, bool pIsReady)
    {
        (mMain, mAddPoint) = (pMain, pPoints);
        (vTitle.Value, vPassPoint.Value) = (pTitle, "+" + pPoints);
        (vPoints.Active, vEffects.Active, vButton.Active) = (pPoints > 0, pIsReady, pIsReady);
    }

    public void OnClickRequestDailyQuestLogin() => GolfPass.WhileSeasonRuns(() => Run(Take(server => server.RequestAddQuestDailyPoint())));
    public void OnClickRequestDailyQuestBag() => GolfPass.WhileSeasonRuns(() => Run(Take(server => server.RequestAddQuestDailyBagPoint())));
    public void OnClickTryHarderBtn() => FrontPopupMgr.ShowPassPointPopup();

    IEnumerator Take(Func<HttpClient, HttpPacket> pRequest)
    {
        using var ask = this.Ask(pRequest);
        if (!ask.aIsSent) yield break;
        yield return ask;
        ask.Dispose();
        if (ask.aCode == ERRCODE.ERROR_QUEST_NEED_REFRESH) HttpClient.main?.RequestQuest((_, _) => GolfPass.RefreshGolfPass());
        else if (ask.aCode != ERRCODE.NONE) GolfPass.ShowMessageBox(ask.aCode);
        else if (mMain)
        {
            // TakePoints runs the Init methods again and so overwrites mAddPoint, but the old
            // value has already been passed as the argument.
            mMain.TakePoints(mAddPoint, Node);
            LocalNotificationMgr.instance.UpdatePassLocalPush();
        }
    }
}
