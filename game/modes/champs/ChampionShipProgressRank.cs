/*
 * Works out from the active event and the player's saved state whether he may play, which hole
 * comes next and what the play button says, then fills one card for each hole. Init sets the tour
 * and the stage that ShowHole reads, so it has to run before a click on play or a return from a
 * best play can open anything. ShowHole fetches the replays first and opens the hole's popup after
 * them. ShowList fills the standings on its own path.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The player's holes of this round, the standings, and the button that leads to the next hole.</summary>
public sealed class ChampionShipProgressRank : Component
{
    public ChampionShipRankList vRankList = null!;
    public Text vResult = null!, vPlay = null!;
    public NewUIButton vPlayBtn = null!;
    public Node vHole = null!;
    public ScrollView vHoles = null!;

    GolfTourSpec? mTourSpec;
    ChampionShipStageSpec? mStage;

    static GameChampsData Champs => GameUserData.main.aChampsData;

    /// <summary>What the play button of the hole's popup does.</summary>
    public Action? aPlayDelegate { get; set; }

    /// <summary>The hole that comes next, and who plays it.</summary>
    public void Init(int pDivision)
    {
        (mTourSpec, mStage) = (null, null);
        // Tour and stage were emptied just before, so without an active event a click on play
        // finds nothing to open.
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        var status = Champs.aChampsStatus;
        var isOut = pDivision == 0 || status is CHAMPS_STATUS.QUALIFYING_FAIL or CHAMPS_STATUS.OPENING_FAIL;
        vResult.Show(isOut);
        vResult.Value = Words.Of(pDivision == 0 ? "Championship_Prom_NoQual" : "Championship_Prom_Fail");
        // An event without assets, or a division without an entry, ends as an empty list: no cards
        // and no next stage.
        var stages = ChampionShipAssetSpecTable.get.GetSpec(current.aId)?.aStages.GetValueOrDefault((ChampionShipAssetSpecTable.EDivision)pDivision) ?? [];
        if (!isOut)
        {
            mTourSpec = GolfTourSpecTable.get.GetChampionShipTourSpec(current.aId, pDivision);
            // The count of holes played is also the index of the next one: after two holes,
            // stages[2] is the third. Once all are played the stage stays null.
            if (Champs.aPlayed < stages.Count) mStage = ChampionShipStageSpecTable.get.GetSpec(stages[Champs.aPlayed]);
        }
        var holes = current.GetCurrentHole();
        var canPlay = !isOut && holes > 0 && status != CHAMPS_STATUS.CHAMPS_END && IsReached(current) && Champs.aPlayed < holes;
        // With 2 of 9 holes played the button names hole 3 of 9. When he can't play, it tells
        // whether he is out, has done his part for now, or the championship is over.
        vPlay.Value = isOut ? Words.Of("Championship_Rank_Btn_01")
            : canPlay ? Words.Of("Championship_Btn_Play", Champs.aPlayed + 1, holes)
            : Words.Of(holes > 0 && status != CHAMPS_STATUS.CHAMPS_END ? "Championship_Btn_Complete" : "Championship_FinalRoundEnd");
        vPlayBtn.SetButtonActive(canPlay, true);
        ShowHoles(stages, isOut ? 0 : holes, canPlay);
    }

    /// <summary>Who has passed a session waits until the next round.</summary>
    static bool IsReached(GMEventChampionShip pEvent) => Champs.aRound > pEvent.aRound || Champs.aRound == pEvent.aRound && Champs.aSession >= pEvent.aSession;

    void ShowHoles(List<int> pStages, int pHoles, bool pCanPlay)
    {
        // A player without a rank has no scores to look up; the empty list makes his cards count
        // as not yet played.
        var scores = (Champs.aMyRank > 0 ? Champs.GetSortedMyChampsInfo() : null)?.aChampsInfo?.aScoreDic.GetValueOrDefault(Champs.aRound) ?? [];
        vHoles.Node.Active = pHoles > 0;
        // The event's hole count and the list of stages may differ; the smaller one keeps
        // pStages[i] within its range.
        Rows.Fill(vHole, Enumerable.Range(0, Math.Min(pHoles, pStages.Count)), (card, i) =>
            card.Get<ChampsHoleCard>()!.Init(i + 1, ChampionShipStageSpecTable.get.GetSpec(pStages[i]), i < scores.Count ? scores[i] : null, pCanPlay && i == Champs.aPlayed));
        if (vHoles.Node.ActiveInTree) Run(ShowNext(pHoles));
    }

    /// <summary>
    /// Waits a frame and rebuilds the layout before it scrolls, so that the position is applied to
    /// the new cards and not to the old ones.
    /// </summary>
    IEnumerator ShowNext(int pHoles)
    {
        const int seen = 3;
        yield return null;
        Canvas.RebuildNow();
        // Puts the last played hole first in view and the next one beside it: with 5 of 9 played,
        // (5 - 1) / (9 - 3) is 0.67, which passes four cards. Before the first hole the value is
        // below 0 and is clamped. The condition also keeps the divisor above zero.
        if (pHoles > seen) vHoles.Normalized = new(Math.Clamp((Champs.aPlayed - 1f) / (pHoles - seen), 0, 1), 1);
    }

    /// <summary>
    /// The count takes in the line of those who go on, where there is one, and not just golfers.
    /// </summary>
    public void ShowList() => vRankList.InitList(Champs.aSortedListCount);

    public void OnClickPlay()
    {
        if (mStage == null || mTourSpec == null) return;
        Run(ShowHole());
    }

    IEnumerator ShowHole()
    {
        // The locals hold on to this hole while the replays are fetched, even if Init changes the
        // fields meanwhile.
        if (mStage is not { } stage || mTourSpec is not { } tour) yield break;
        yield return ChampsReplayManager.instance.GetChampsReplay(stage.aStageID, Champs.aRound);
        // The page may have been left during the wait; then no popup may open over another screen.
        if (Node.ActiveInTree && GolfMapSpecTable.get.GetSpec(stage.GetMapNo) is { } map)
            FrontPopupMgr.ShowChampsPlayPopup(tour, map, stage.aStageID, Champs.aRound, stage.aWeather, vPlay.Value, aPlayDelegate);
    }

    /// <summary>Back from a best play: its hole opens again, once the packs are here.</summary>
    public IEnumerator ShowChampsPlayPopup()
    {
        yield return null;
        var isHere = true;
        // LoadMapForActiveEvent clears the flag through its callback, and then the hole isn't
        // opened.
        if (EventSpecTable.get.GetActiveChampionShipEvent() is { } current) yield return ModeSelectChampionShip.LoadMapForActiveEvent(current, () => isHere = false);
        if (isHere) yield return ShowHole();
    }

    public void ClosePopupPlayHole()
    {
        if (FrontPopupMgr.PeekChampsPlayPopup() is { aActiveStatus: true } popup) popup.OnClickClose();
    }
}

/// <summary>A hole of the round: played, next, or still closed.</summary>
public sealed class ChampsHoleCard : Component
{
    public HoleMap vMap = null!;
    public Text vNumber = null!, vResult = null!, vPar = null!;
    public Node vStamp = null!, vNow = null!, vLock = null!;

    /// <param name="pScore">Beside par; none for a hole not yet played.</param>
    public void Init(int pNumber, ChampionShipStageSpec? pStage, int? pScore, bool pIsNext)
    {
        vNumber.Value = pNumber.ToString();
        (vStamp.Active, vNow.Active, vLock.Active) = (pScore != null, pIsNext, pScore == null && !pIsNext);
        // A missing stage is looked up as map 0. The marks are set before this, so they show the
        // hole's state even when no map is found.
        if (GolfMapSpecTable.get.GetSpec(pStage?.GetMapNo ?? 0) is not { } map) return;
        vMap.Init(map);
        vPar.Value = $"{Words.Of("HoleInType_Par")} {map.aPar}";
        // The score is relative to par, so par is added to get strokes: -1 on a par 4 is passed as
        // 3 and 4.
        var word = pScore is { } score ? CommunityLogic.GetGolfScoreText((GolfScore)ChampsTargets.GetScore(map.aPar + score, map.aPar)).TrimEnd('!') : "";
        // The next hole has precedence, then two or more over par are shown as a number; the rest
        // get their word, which is empty for an unplayed hole.
        vResult.Value = pIsNext ? Words.Of("Championship_Next") : pScore > 1 ? ChampionShipScoreCardItem.ToPar(pScore.Value) : word;
    }
}
