/*
 * Shows how a hole of a clan battle ended: both clans' cards, the result just played and the ball
 * it brings. UIMatchResultClan overrides the steps of ScoreResultScreen: ShowScore draws emblems
 * and cards from vResultClanBattle and starts the animation of the hole, ShowReward fills the
 * reward. Holes count from 1 in the result and from 0 among the pieces of the card, so the code
 * converts where the two meet. Without a clan result neither score nor reward is shown.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Season and round of the battle.</summary>
public sealed class ClanBattleInfo
{
    public Text vSeason = null!, vRound = null!;

    public void SetInfo(int pSeason, int pRound) => (vSeason.Value, vRound.Value) = (Words.Of("BE_ClanMatch_Result_Season", pSeason), Words.Of("BE_ClanMatch_Result_Round", pRound));
}

/// <summary>Both clans' results of the round. What nobody has opened stays covered.</summary>
public sealed class ClanBattleScoreCardInfo
{
    public Node vObj = null!;

    public void SetScoreCard(List<string>? pScore, List<string>? pTargetScore, List<int> pTargetOpen)
    {
        vObj.Active = true;
        // The three lists are walked in step, so the card needs a piece of mine and of theirs for
        // each hole; a shorter list would fail on its index.
        var holes = vObj.AllBelow<ClanScorePieceHole>(true);
        var mine = vObj.AllBelow<ClanScorePieceMy>(true);
        var theirs = vObj.AllBelow<ClanScorePieceOther>(true);
        for (var i = 0; i < holes.Count; i++)
        {
            holes[i].SetHoleText(i + 1);
            mine[i].SetScoreText(Read(pScore, i));
            mine[i].SetOffObj();
            mine[i].vLeadObj.Active = mine[i].vChosen.Active = false;
            theirs[i].SetScoreText(Read(pTargetScore, i));
            theirs[i].SetHide(!pTargetOpen.Contains(i + 1));
            theirs[i].SetRedDot(false);
        }

        // A missing list, a list that ends too early and an entry that isn't a number read as a
        // dash.
        static string Read(List<string>? pScores, int pIdx) => pScores != null && pIdx < pScores.Count && int.TryParse(pScores[pIdx], out var score) ? $"{score}" : "-";
    }

    /// <summary>The hole lights up; a new best result falls onto it.</summary>
    public IEnumerator SetCurrentScoreCard(int pIndex, int pScore, float pEffTime, float pScoreTime, bool pNewScore)
    {
        // An index outside the card, -1 included, gives null and ends the animation before it
        // begins.
        if (vObj.AllBelow<ClanScorePieceMy>(true).ElementAtOrDefault(pIndex) is not { } piece) yield break;
        yield return Wait.Seconds(pEffTime);
        piece.vChosen.Active = true;
        yield return Wait.Seconds(pScoreTime);
        if (!pNewScore) yield break;
        piece.SetScoreText($"{pScore}");
        piece.vLeadObj.Active = true;
        piece.vFall.Play();
        Sounds.Play("FE_efx_coin");
    }
}

/// <summary>What a golfer gets for his first hole of the round.</summary>
public sealed class ClanBattleRewardInfo
{
    public Node vBall = null!;
    public Image vIcon = null!;
    public Text vBallName = null!, vBallCount = null!, vClanPointCount = null!;

    public void SetReward(int pBallCode, int pBallCount, int pClanPoint)
    {
        // A code below 1 means no ball, and the reward stays hidden, clan points included. A ball
        // the table doesn't know keeps the old name and picture, yet the counts are shown.
        if (pBallCode < 1) return;
        if (GolfBallSpecTable.get.GetSpec(pBallCode) is { } ball)
        {
            vBallName.Value = ball.GetBallNameString();
            if (GolfBallSpecTable.get.GetSpecSprite(pBallCode, $"{pBallCode}") is { } picture) vIcon.Sprite = picture;
        }
        (vBallCount.Value, vClanPointCount.Value) = ($"x{pBallCount}", $"x{pClanPoint}");
        vBall.Active = true;
    }
}

/// <summary>The end of a clan battle's hole.</summary>
public sealed class UIMatchResultClan : ScoreResultScreen
{
    public ClanBattleInfo vClanBattleInfo = new();
    public ClanBattleScoreCardInfo vScoreCard = new();
    public ClanBattleRewardInfo vClanBattleRewardInfo = new();
    /// <summary>The clan's best result of the hole, or only one more.</summary>
    public Node vNewRecord = null!, vMyRecord = null!;
    public ClanEmblemIcon[] vTargetEmblemIcon = [], vMyEmblemIcon = [];

    protected override string aLateText => GameUserData.main.aIsInClan ? "GameResult_ClanMatch_Error" : "GameResult_ClanMatch_Left";

    protected override void Clear() => vScoreCard.vObj.Active = vClanBattleRewardInfo.vBall.Active = vNewRecord.Active = vMyRecord.Active = false;

    protected override bool ShowScore(Outcome pEnd)
    {
        if (aGolfTour is { } tour && tour && tour.aTourInfo.aMatchClanBattle is { } battle) vClanBattleInfo.SetInfo(battle.aSeason, battle.aRound);
        if (pEnd.Reward.vResultClanBattle is not { } result) return false;
        Draw(vMyEmblemIcon, result.aMyClan.aClanEmblemList);
        Draw(vTargetEmblemIcon, result.aTargetClan.aClanEmblemList);
        vScoreCard.SetScoreCard(result.aMyClan.aScores, result.aTargetClan.aScores, result.aScoreOpenHoles);
        // After a timeout the cards are drawn but the method reports false. Giving up doesn't
        // light the hole either, yet it reports true, since the card itself stands.
        if (result.aTimeOut) return false;
        if (pEnd.Reward.vIsGiveup) return true;
        vNewRecord.Active = result.aNewRecord;
        vMyRecord.Active = !result.aNewRecord;
        // aHole counts from 1, so hole 3 is the piece at index 2.
        Run(vScoreCard.SetCurrentScoreCard(result.aHole - 1, pEnd.Score, vEffTime, vScoreTime, result.aNewRecord));
        return true;
    }

    protected override IEnumerator ShowReward(Outcome pEnd)
    {
        if (pEnd.Reward.vResultClanBattle is { } result) vClanBattleRewardInfo.SetReward(result.aRewardCode, result.aRewardCount, pEnd.Reward.vClanPoint);
        yield break;
    }

    static void Draw(ClanEmblemIcon[] pPlaces, List<int> pEmblem)
    {
        // One emblem fills several places; an emblem without parts hides them.
        foreach (var place in pPlaces)
        {
            place.Show(pEmblem.Count > 0);
            if (pEmblem.Count > 0) place.Init([.. pEmblem]);
        }
    }
}
