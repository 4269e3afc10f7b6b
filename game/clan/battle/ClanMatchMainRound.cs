/*
 * Shows a round's number in one of three looks and, for a finished round, its result.
 * ClanMainMatch calls Init for each mark, and a press goes back to it with the stored round
 * number.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>One look of a round's mark.</summary>
public sealed class MatchRoundInspector : Component
{
    public Text vRound = null!;

    public void SetActiveRoot(bool pShown) => Node.Active = pShown;
    public void SetRoundText(int pRound) => vRound.Value = $"{pRound}";
}

/// <summary>A round's mark above the path, and how the round ended.</summary>
public sealed class ClanMatchMainRound : Component
{
    /// <summary>A finished round, the running one, a coming one.</summary>
    public MatchRoundInspector vFinished = null!, vRunning = null!, vComing = null!;
    public Node vWin = null!, vLose = null!, vDraw = null!, vAbstain = null!;
    int mRound;

    /// <param name="pNow">The running round.</param>
    public void Init(int pRound, ClanBattleRound? pRecord, int pNow)
    {
        mRound = pRound;
        // With round 4 running, round 3 is finished and round 5 coming; a pNow of 0 makes each
        // round a coming one.
        MatchRoundInspector shown = pNow == 0 || pNow < pRound ? vComing : pNow == pRound ? vRunning : vFinished;
        foreach (var look in (MatchRoundInspector[])[vFinished, vRunning, vComing])
        {
            look.SetRoundText(pRound);
            look.SetActiveRoot(look == shown);
        }
        // A running round's record is held back, so its mark shows no result yet.
        SetResultText(pNow > pRound ? pRecord : null);
    }

    public void SetResultText(ClanBattleRound? pRecord)
    {
        // No record counts as NONE, which matches none of the four nodes and hides them all.
        var result = (ClanBattleRound.RESULT)(pRecord?.aResult ?? (int)ClanBattleRound.RESULT.NONE);
        vWin.Active = result == ClanBattleRound.RESULT.WIN;
        vLose.Active = result == ClanBattleRound.RESULT.LOSE;
        vDraw.Active = result == ClanBattleRound.RESULT.DRAW;
        vAbstain.Active = result == ClanBattleRound.RESULT.ABSTAIN;
    }

    public void OnClickQuickRound()
    {
        // Does nothing when the mark doesn't lie below a ClanMainMatch.
        if (Node.GetAbove<ClanMainMatch>() is { } home) home.OnClickQuickRound(mRound);
    }
}
