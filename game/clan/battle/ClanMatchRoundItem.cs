/*
 * Draws one round of a clan battle as a row with four looks, and a separate card that announces
 * the next opponent. ClanMatchRoundItem.Init only stores the data, so it has to run before one of
 * the ActiveObject methods. Each of those goes through Show, which ends the old loop, turns on one
 * look, sizes the row to it and fills in the round number and clans. The look of the running round
 * also starts a loop that follows the battle's schedule and calls back when the round has changed.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>One look of a round in the list, with the clans that it is between.</summary>
public abstract class ClanMatchRoundBase : Component
{
    public Text vRound = null!;
    public ClanNameNationEmblemItem vMine = null!;
    /// <summary>
    /// Looks that leave this unset show no opponent; Init skips it then.
    /// </summary>
    [Optional] public ClanNameNationEmblemItem? vTheirs;

    public void Init(int pRound, Clan? pOther = null)
    {
        vRound.Value = $"{Words.Of("ClanMatch_Rule_Round")} {pRound}";
        vMine.Set(ClanNameNationEmblemItem.aMine ?? ClanBattleSamples.Mine);
        if (vTheirs) vTheirs.Set(ClanNameNationEmblemItem.Of(pOther));
    }

    public void SetActiveRoot(bool pShown) => Node.Active = pShown;
}

/// <summary>A round that is still to come.</summary>
public sealed class ClanMatchRoundOff : ClanMatchRoundBase;

/// <summary>A round without the player's clan.</summary>
public sealed class ClanMatchRoundNotJoin : ClanMatchRoundBase;

/// <summary>The running round.</summary>
public sealed class ClanMatchRoundOn : ClanMatchRoundBase
{
    public Text vRemainTime = null!;
    public Node vActiveObj = null!, vTallyingObj = null!;
}

/// <summary>A round that is over.</summary>
public sealed class ClanMatchRoundFinish : ClanMatchRoundBase
{
    public Node vWin = null!, vLose = null!, vDraw = null!;
    public Text vLoseText = null!;

    public void Show(ClanBattleRound.RESULT pResult) => ShowResult(pResult, vWin, vLose, vLoseText, vDraw);

    /// <summary>
    /// Static, with the parts handed in, so it needs no finished look to work on. A result that is
    /// none of the four named here turns all three nodes off.
    /// </summary>
    public static void ShowResult(ClanBattleRound.RESULT pResult, Node pWin, Node pLose, Text pLoseText, Node pDraw)
    {
        pWin.Active = pResult == ClanBattleRound.RESULT.WIN;
        // Giving up a round shows the same node as losing it; the text set below tells the two
        // apart.
        pLose.Active = pResult is ClanBattleRound.RESULT.LOSE or ClanBattleRound.RESULT.ABSTAIN;
        pLoseText.Value = Words.Of(pResult == ClanBattleRound.RESULT.ABSTAIN ? "ClanRoundAbstain" : "ClanRoundLose");
        pDraw.Active = pResult == ClanBattleRound.RESULT.DRAW;
    }
}

/// <summary>A round in the battle's list.</summary>
public sealed class ClanMatchRoundItem : Component
{
    /// <summary>
    /// Seconds between two looks at the schedule.
    /// </summary>
    const float cLookAgain = 0.5f;

    public ClanMatchRoundOn vNowObj = null!;
    public ClanMatchRoundOff vWaitObj = null!;
    public ClanMatchRoundFinish vResultObj = null!;
    public ClanMatchRoundNotJoin vNotJoinObj = null!;

    GMEventClanBattle? mEvent;
    ClanBattleRound? mRound, mTargetRound;
    Clan? mClan;
    /// <summary>
    /// Counts from 0, while aRound counts from 1: index 2 is round 3. A click hands over the index,
    /// not the round.
    /// </summary>
    int mIdx;
    Action<int>? mAction;

    public int aRound => mIdx + 1;

    public void Init(GMEventClanBattle? pEvent, ClanBattleRound? pMine, ClanBattleRound? pOther, Clan? pClan, int pIdx) => (mEvent, mRound, mTargetRound, mClan, mIdx) = (pEvent, pMine, pOther, pClan, pIdx);
    public void SetAction(Action<int>? pAction) => mAction = pAction;
    public void OnClickAction() => mAction?.Invoke(mIdx);

    public void ActiveObjectNotJoin() => Show(vNotJoinObj);
    public void ActiveObjectOff() => Show(vWaitObj);

    public void ActiveObjectNow(Action pRefresh)
    {
        Show(vNowObj);
        // Has to come after Show, which stops all loops of this row and would end this one too.
        Run(FollowRound(pRefresh));
    }

    public void ActiveObjectResult()
    {
        Show(vResultObj);
        // Without a round the look still appears, but its win, lose and draw nodes stay as they
        // were.
        if (mRound != null) vResultObj.Show((ClanBattleRound.RESULT)mRound.aResult);
    }

    void Show(ClanMatchRoundBase pLook)
    {
        // Ends the loop of a running look; otherwise it would go on asking for refreshes after the
        // row shows something else.
        StopAll();
        foreach (var look in (ClanMatchRoundBase[])[vNowObj, vWaitObj, vResultObj, vNotJoinObj]) look.SetActiveRoot(look == pLook);
        Node.Rect!.Size = pLook.Node.Rect!.Size;
        pLook.Init(aRound, mClan);
    }

    IEnumerator FollowRound(Action pRefresh)
    {
        while (true)
        {
            if (mEvent is { } battle)
            {
                var now = battle.GetCurrentSchedule();
                // A row for round 2 calls back once the schedule says 3, and also when there is no
                // schedule any more, as null differs from 2. The call comes again on each pass
                // while the two differ.
                if (now?.aRound != mRound?.aRound) pRefresh();
                // No current schedule counts as tallying, just like the arranging time.
                var counting = now == null || now.IsArrangeTime();
                vNowObj.vActiveObj.Active = !counting;
                vNowObj.vTallyingObj.Active = counting;
                var left = StringBuilderUtil.get.GetTimeLeft(now?.GetRemainBattleTIme() ?? default);
                if (vNowObj.vRemainTime.Value != left) vNowObj.vRemainTime.Value = left;
            }
            yield return Wait.Seconds(cLookAgain);
        }
    }
}

/// <summary>Whom the clan meets in a new round.</summary>
public sealed class ClanMatchRoundMatch : Component
{
    public Text vSeason = null!, vRound = null!;
    public ClanNameNationEmblemItem vMine = null!, vTheirs = null!;
    /// <summary>Seconds until it goes by itself.</summary>
    public float vDuration = 2.5f;

    public void Init(Clan? pOther, int pSeason, int pRound)
    {
        vMine.Set(ClanNameNationEmblemItem.aMine ?? ClanBattleSamples.Mine);
        vTheirs.Set(ClanNameNationEmblemItem.Of(pOther));
        (vSeason.Value, vRound.Value) = (Words.Of("BE_ClanMatch_Result_Season", pSeason), Words.Of("BE_ClanMatch_Result_Round", pRound));
        Node.Active = true;
        Sounds.Play("CLAN_match_efx");
        // Ends the timer of an earlier showing. With 2.5 seconds, a second Init after 2 seconds
        // would otherwise be hidden half a second later.
        StopAll();
        Run(End());
    }

    IEnumerator End()
    {
        yield return Wait.Seconds(vDuration);
        Node.Active = false;
    }

    public void OnClickSkip() => Node.Active = false;
    public void Sample() => Init(ClanScreens.Record(3), 6, 4);
}
