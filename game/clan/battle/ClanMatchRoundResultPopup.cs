/*
 * Fills the result card of a finished round from the two sides' records of it. Init sets title,
 * names, totals, crowns and emblems, then SetScore writes the holes and SetReward the gains, and
 * only then does the popup open. The pieces for the holes are looked up once and kept for later
 * calls.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A finished round: both cards, who won, and what that brought.</summary>
public sealed class ClanMatchRoundResultPopup : BasePopup
{
    public Text vTitle = null!, vRound = null!;
    public ClanHoleSelectAccScore vMine = null!, vTheirs = null!;
    public Node vCrown = null!, vTheirCrown = null!, vSearchRoot = null!, vWinObject = null!;
    public ClanEmblemIcon[] vMyScoreEmblems = [], vTargetScoreEmblems = [];
    public Text vWinPoint = null!;
    public ClanMatchReward vBallReward = null!;

    /// <summary>
    /// Filled by the first SetScore and read side by side: the same index in all three lists is the
    /// same hole. There must be at least as many score pieces of each side as hole pieces.
    /// </summary>
    List<ClanScorePieceHole> vHoles = [];
    List<ClanScorePieceMy> vMyScore = [];
    List<ClanScorePieceOther> vOtherScore = [];

    public void Init(ClanBattleRound pMine, ClanBattleRound pOther, Clan? pClan)
    {
        var result = (ClanBattleRound.RESULT)pMine.aResult;
        // Whatever is not a win, a draw or giving up gets the title of a loss.
        vTitle.Value = Words.Of(result switch
        {
            ClanBattleRound.RESULT.WIN => "ClanRound_Won", ClanBattleRound.RESULT.DRAW => "ClanRound_Draw", ClanBattleRound.RESULT.ABSTAIN => "ClanRoundAbstain", _ => "ClanRound_Lost",
        });
        vRound.Value = Words.Of("ClanMatch_Result_Title", pMine.aRound);
        ClanInfoData? mine = ClanNameNationEmblemItem.aMine ?? ClanBattleSamples.Mine, other = ClanNameNationEmblemItem.Of(pClan);
        vMine.Set(mine);
        vTheirs.Set(other);
        vMine.SetMinusScore($"{pMine.aTotalScore}");
        vTheirs.SetMinusScore($"{pOther.aTotalScore}");
        vCrown.Active = result == ClanBattleRound.RESULT.WIN;
        // Read from the other side's own record, not taken as the reverse of the player's result.
        vTheirCrown.Active = (ClanBattleRound.RESULT)pOther.aResult == ClanBattleRound.RESULT.WIN;
        foreach (var emblem in vMyScoreEmblems) emblem.Init(mine.aEmblemValues);
        foreach (var emblem in vTargetScoreEmblems)
            if (other != null) emblem.Init(other.aEmblemValues);
        SetScore(pMine, pOther);
        SetReward(result, pMine);
        ActivePopup();
        Sounds.Play(result == ClanBattleRound.RESULT.WIN ? "BE_result" : "BE_result_draw");
    }

    void SetScore(ClanBattleRound pMine, ClanBattleRound pOther)
    {
        if (vHoles.Count == 0) (vHoles, vMyScore, vOtherScore) = (vSearchRoot.AllBelow<ClanScorePieceHole>(true), vSearchRoot.AllBelow<ClanScorePieceMy>(true), vSearchRoot.AllBelow<ClanScorePieceOther>(true));
        // A missing text becomes one empty entry, so each hole then shows "-".
        string[] mine = (pMine.aScores ?? "").Split(','), theirs = (pOther.aScores ?? "").Split(',');
        for (var i = 0; i < vHoles.Count; i++)
        {
            vHoles[i].SetHoleText(i + 1);
            vMyScore[i].SetScoreText(Entry(mine, i));
            vOtherScore[i].SetScoreText(Entry(theirs, i));
            vOtherScore[i].SetHide(false);
            vOtherScore[i].SetRedDot(false);
            // Clears the try mark, which the comparison below does not touch; lead and retry are
            // set there.
            vMyScore[i].SetOffObj();
            // The lower score leads. A hole without a readable score counts as 999, so -1 against
            // "-" gives the lead to -1. Equal scores, or two unplayed holes, show neither mark.
            int own = vMyScore[i].GetScore(), other = vOtherScore[i].GetScore();
            (vMyScore[i].vLeadObj.Active, vMyScore[i].vRetryObj.Active) = (own < other, other < own);
        }

        // "-1,,2" gives "-1", "-" and "2", and "-" for holes past the end.
        static string Entry(string[] pScores, int pIdx) => pIdx < pScores.Length && pScores[pIdx] != "" ? pScores[pIdx] : "-";
    }

    void SetReward(ClanBattleRound.RESULT pResult, ClanBattleRound pMine)
    {
        vWinObject.Active = pResult == ClanBattleRound.RESULT.WIN;
        vWinPoint.Value = $"+{Words.Of(ClanRules.RoundPoints(pResult, pMine.aTotalScore))}";
        // Without a running asset for the round the ball reward keeps what it showed before.
        if (ClanBattleAssetSpecTable.get.GetRunning(pMine.aRound) is { } asset) vBallReward.SetData(asset.aWinRewardCode, asset.aWinRewardCount);
    }

    public void Sample()
    {
        var info = ClanBattleSamples.Info();
        Init(info.vRoundInfos[0], info.vTargetRoundInfos[0], info.vTargetClanInfos[0]);
        // Comes after Init so that it replaces the reward Init may have set.
        vBallReward.SetData(2004, 2);
    }
}
