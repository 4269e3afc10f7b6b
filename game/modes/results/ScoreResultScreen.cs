using System.Collections;

namespace TeeSurge;

/// <summary>The word for the score of a hole, in the colours of how good it is.</summary>
public class HoleResultWord
{
    public Node vObj = null!;
    public Text vText = null!;
    public UITextEffectSwitch vEffectSwitch = null!;

    public void SetInfo(int pEffectLevel, string pHoleInTypeString)
    {
        vEffectSwitch.SetEffectData(pEffectLevel);
        vText.Value = pHoleInTypeString;
        vObj.Active = true;
    }
}

/// <summary>
/// The end of a hole that was played alone and whose score counts among those of others. Heirs fill header, cards and reward;
/// order, forfeit, a play that came too late and the way out are the same for all.
/// </summary>
public abstract class ScoreResultScreen : MatchResultScreen
{
    /// <summary>Par and all that is worse.</summary>
    const int cLowestLevel = 4;
    const float cPause = 0.5f;

    public Node vPage = null!, vForfeit = null!, vConfetti = null!;
    public HoleResultWord vResultInfo = new();
    public NewUIButton vButtonToLobby = null!;
    /// <summary>The highlight moves onto the hole, then its score appears, then the total.</summary>
    public float vEffTime = 0.7f, vScoreTime = 0.5f, vTotalTime = 0.5f;

    /// <summary>The own golfer's.</summary>
    protected GolfHole? aGolfHole { get; private set; }

    /// <summary>What a hole brought.</summary>
    protected sealed record Outcome(GolfHole Hole, GolfMapSpec? Map, ChampionShipAssetSpec? Asset, MatchResultMsg.UserRewardInfo Reward)
    {
        public int Score => Hole.aTurnCount - Hole.aGolfRule.aPar;
    }

    /// <summary>Fills header and cards, and begins to enter the new score.</summary>
    /// <returns>False when the server no longer counted the play.</returns>
    protected abstract bool ShowScore(Outcome pEnd);
    protected abstract IEnumerator ShowReward(Outcome pEnd);
    /// <summary>The play came too late.</summary>
    protected abstract string aLateText { get; }
    protected virtual IEnumerator AfterLate() { yield break; }
    protected virtual void Recommend(MatchResultMsg pMessage) { }
    /// <summary>All that is shown later, or only sometimes.</summary>
    protected virtual void Clear() { }

    public override void SetGolfHole(GolfHole pGolfHole)
    {
        if (pGolfHole.aControlType != Golfer.ECONTROL_TYPE.CONTROL)
        {
            Logger.LogError("SetGolfHole() = Champs invaild pGolfHole = " + pGolfHole.aControlType);
            return;
        }
        (aGolfTour, aGolfHole) = (pGolfHole.aGolfTour, pGolfHole);
    }

    public override void SetActive(bool pActive)
    {
        if (pActive || !GetActiveSelf())
        {
            base.SetActive(pActive);
            return;
        }
        aInit = false;
        vAnimControl.SetClearAnimState(true);
        vPage.Active = false;
    }

    public override IEnumerator Init(GolfMapSpec? pMap, GolfTourSpec? pTour, ChampionShipAssetSpec? pAsset, GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo,
                                     bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage)
    {
        if (!Open()) yield break;
        vResultInfo.vObj.Active = vForfeit.Active = vConfetti.Active = false;
        var way = vButtonToLobby.Node.Parent!.Parent!;
        way.Active = false;
        Clear();
        vPage.Active = true;
        if (aGolfHole is { } hole)
        {
            Outcome end = new(hole, pMap, pAsset, pRewardInfo.GetValueOrDefault(hole.aGolfer.aIndex) ?? new());
            if (end.Reward.vContainShotCount) hole.SetTurnCount(end.Reward.vShotCount);
            var counts = ShowScore(end);
            vForfeit.Active = end.Reward.vIsGiveup;
            if (counts && !end.Reward.vIsGiveup)
            {
                vResultInfo.SetInfo(Math.Clamp((int)hole.GetHoleInType(), 0, cLowestLevel), hole.GetHoleInTypeStringChampsResult());
                vConfetti.Active = end.Score < 0;
            }
            if (!end.Reward.vIsGiveup) yield return ShowReward(end);
            yield return Wait.Seconds(cPause);
            if (!counts)
            {
                yield return Wait.Seconds(cPause); // the card is seen before a box covers it
                yield return Tell(aLateText);
                yield return AfterLate();
            }
        }
        Recommend(pMessage);
        way.Active = true;
        yield return Wait.Seconds(cPause);
        aEndAnimate = true;
    }

    static IEnumerator Tell(string pKey)
    {
        var read = false;
        if (UIPopupComm.MessageBox("", pKey, pOKCallback: _ => read = true, pCancelCallback: _ => read = true)) yield return Wait.Until(() => read);
    }

    public override IEnumerator LeavingOther() { yield return null; }
    public override IEnumerator RecvRematch(bool pAgreed) { yield return null; }
}
