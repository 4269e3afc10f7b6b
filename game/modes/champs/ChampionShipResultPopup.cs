namespace TeeSurge;

/// <summary>How a round ended for the player: into the next one, out, or a place in the final.</summary>
public sealed class ChampionShipResultPopup : BasePopup
{
    public Text vRound = null!, vTitle = null!, vRank = null!;
    public ChampionShipIcon vDivisionIcon = null!;
    /// <summary>The sign of the round that was reached, or missed; the final's place has a medal.</summary>
    public Image vRoundIcon = null!;
    public Image vMedal = null!;
    public ChampionShipRankList vRankList = null!;
    /// <summary>Light and confetti of a success; the calm ground of a defeat.</summary>
    public Node vEffectSuccess = null!, vFailure = null!;
    public Node vPassObj = null!;
    public Text vPassPoint = null!;

    public void Init()
    {
        ActivePopup();
        var champs = GameUserData.main.aChampsData;
        if (champs.aPrevChampsInfo is not { } last) return;
        var isFinal = last.aRound == ChampsClock.cFinal;
        var isPassed = !isFinal && last.aCalculateResult == (int)CHAMPS_RESULT.PASS;
        var rank = champs.aMyRank;
        vDivisionIcon.Init(Math.Max(1, last.aDivision));
        var skipsOpening = EventSpecTable.get.GetActiveChampionShipEvent() is { aOpeningActivate: false };
        var round = last.aRound == ChampsClock.cQualifying && !skipsOpening ? ChampsClock.cOpening : ChampsClock.cFinal;
        vRound.Value = Words.Of("Championship_PopupRule_Round" + round);
        vRoundIcon.Show(!isFinal);
        vRoundIcon.Sprite = Assets.Load<Sprite>($"champ_round_icon_{round:D2}{(isPassed ? "" : "_dis")}");
        vTitle.Look = isFinal || isPassed ? "hero" : "play";
        vTitle.Value = isFinal ? StringBuilderUtil.get.GetPlace(rank) : Words.Of(isPassed ? "Championship_Prom_Suc" : "Championship_Prom_Fail");
        vEffectSuccess.Active = isPassed || isFinal && rank <= 3;
        vFailure.Active = !isPassed && !isFinal;
        vMedal.Show(rank is > 0 and <= 3);
        if (rank is > 0 and <= 3) vMedal.Sprite = Assets.Load<Sprite>($"medal_{rank}");
        // The line of those who go on is no golfer.
        var golfers = Enumerable.Range(0, champs.aSortedListCount).Count(i => champs.GetSortedChampsInfo(i)?.aChampsInfo != null);
        vRank.Value = Words.Of("Championship_PlaceOf", StringBuilderUtil.get.GetPlace(rank), golfers, rank);
        vRankList.InitList(champs.aSortedListCount);
        vPassObj.Active = isFinal && GolfPassMgr.main.aSeasonType == SeasonType.Old;
        if (vPassObj.Active) SetChampsPassPoint(rank);
    }

    void SetChampsPassPoint(int pRank)
    {
        var type = (int)PassQuestPointSpecTable.PASS_MISSION_TYPE.CHAMPS_RANK;
        if (PassQuestPointSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.aMissionType == type && row.aCondition1 >= pRank) is { } points) vPassPoint.Value = $"+{points.aGetPoint}";
    }
}

/// <summary>Which rounds there are, and where the player stands among them.</summary>
public sealed class ChampionShipRoundPopup : BasePopup
{
    public ChampionShipProgressRound vProgRound = null!;

    public void Init()
    {
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        ActivePopup();
        vProgRound.Init(current, Math.Max(GameUserData.main.aChampsData.aRound, GameUserData.main.aChampsData.aPrevChampsInfo?.aRound ?? 0));
    }
}
