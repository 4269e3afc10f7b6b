/*
 * Runs the hole card of a clan battle round. Init copies both clans' rounds and the open holes
 * from ClanMatchData.main through TakeData, gathers the hole pieces once and draws them. While the
 * popup is active, Renew asks the server every 20 seconds and RefreshScore redraws, as it does
 * after a rival's score was opened. A click on a hole fills vClanMatchPreStartPopup, and one on a
 * covered score offers to open it. The drawing methods rely on TakeData having returned true.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The card of the running round: 18 holes of both clans, and below it the hole that was chosen.</summary>
public sealed class ClanHoleSelectPopup : BasePopup
{
    public const string sClanMatchHoleTutorialPref = "ClanMatchHoleTutorial", cClanMatchSeasonRoundKey = "ClanMatchSeasonRoundKey", cClanMatchRoundScore = "ClanMatchRoundScore",
        cDefaultClanMatchScore = "-,-,-,-,-,-,-,-,-,-,-,-,-,-,-,-,-,-";
    /// <summary>
    /// Packs season and round into one number: season 6 and round 4 give 604. Rounds have to stay
    /// below 100 to keep the numbers apart.
    /// </summary>
    const int cSeasonPlace = 100;
    const float cRenewAfter = 20;

    public Text vTitle = null!;
    public Countdown vTime = null!;
    public ClanHoleSelectAccScore vMine = null!, vTheirs = null!;
    public ClanEmblemIcon[] vMyScoreEmblems = [], vTargetScoreEmblems = [];
    public Node vSearchRoot = null!;
    public Text vWinPoint = null!, vLoseDrawPoint = null!;
    public ClanMatchReward vBallReward = null!;
    public ClanMatchPreStartPopup vClanMatchPreStartPopup = null!;

    /// <summary>
    /// The three lists run in parallel: index i is hole i + 1 in each.
    /// </summary>
    List<ClanScorePieceHole> vHoleList = [];
    List<ClanScorePieceMy> vMyScore = [];
    List<ClanScorePieceOther> vOtherScore = [];
    ClanBattleRound? mMyClanBattleRound, mOtherClanBattleRound;
    List<int> mOpenHoleList = [];
    Action? mLeave;
    int mRound;

    static ClanMatchData Data => ClanMatchData.main;

    /// <param name="pLeave">Leads from the battle's home back to the page.</param>
    public void Init(int pRound, Action? pLeave)
    {
        (mRound, mLeave) = (pRound, pLeave);
        // Without the rounds of both clans nothing is drawn or opened.
        if (!TakeData()) return;
        var battle = EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) as GMEventClanBattle;
        vTitle.Value = $"{Words.Of("ClanMatch_Rule_Round")} {pRound}";
        if (battle?.GetCurrentSchedule() is { } now) vTime.Begin(now.aBattleEndTime, () => Run(End()));
        ShowPoints();
        if (ClanBattleAssetSpecTable.get.GetRunning(pRound) is { } asset) vBallReward.SetData(asset.aWinRewardCode, asset.aWinRewardCount);
        Collect();
        // The pieces stay from one opening to the next, so they are told to forget before this
        // round's scores go in.
        foreach (var piece in vOtherScore) piece.Forget();
        Show();
        FETopInfo.UpdatePrevClickDelegate(OnClickClose);
        // Has to follow Show, since First looks at the try and retry marks that SetScore sets.
        // With neither mark found it falls back to hole 1.
        OnClickHolePoint(First());
        // Ends a Renew left from an earlier Init, so that two loops don't ask the server side by
        // side.
        StopAll();
        Run(Renew());
        // The rules open by themselves only once, and only when the card was opened with a way
        // back.
        if (pLeave == null || Preferences.GetInt(sClanMatchHoleTutorialPref) != 0) return;
        Preferences.Set(sClanMatchHoleTutorialPref, 1);
        OnClickTutorial();
    }

    /// <summary>A hole that opens at this moment still finds its card.</summary>
    IEnumerator End()
    {
        while (MatchingFlow.aCurrent) yield return null;
        // OnClickClose does nothing while a MatchingFlow is current, so without the wait before it
        // the card would stay open after the round's end.
        OnClickClose();
    }

    void ShowPoints()
    {
        vWinPoint.Value = Words.Of(ClanBattleMatchSpecTable.get.GetValue("RoundWinClanPoint"));
        vLoseDrawPoint.Value = Words.Of(ClanBattleMatchSpecTable.get.GetValue("RoundLoseClanPoint"));
    }

    /// <summary>Others play meanwhile.</summary>
    IEnumerator Renew()
    {
        while (aActiveStatus && HttpClient.main is { } server)
        {
            var reply = server.RequestClanBattleMainInfo();
            yield return reply;
            // The popup may have been closed while the request ran, so its status is tested again.
            // A reply for another round is dropped, as the card shows only mRound.
            if (reply.aCode == ERRCODE.NONE && aActiveStatus && reply.vRound == mRound)
            {
                Data.SetClanMatchData(reply);
                RefreshScore();
            }
            yield return Wait.Seconds(cRenewAfter);
        }
    }

    void Show()
    {
        ShowClans();
        SetScore();
        Node.Active = true;
        ActivePopup();
    }

    public void Sample(int pRound)
    {
        mRound = pRound;
        TakeData();
        Collect();
        Show();
        vTitle.Value = $"{Words.Of("ClanMatch_Rule_Round")} {pRound}";
        ShowPoints();
        vBallReward.SetData(2004, 2);
        vTime.Begin(TimeUtil.UtcNow.AddHours(5.2));
        vClanMatchPreStartPopup.Sample(pRound, 8);
    }

    /// <summary>
    /// Reads the shared data anew, so it has to be called after each change of it. False means that
    /// one of the two clans has no entry for this round.
    /// </summary>
    bool TakeData()
    {
        (mMyClanBattleRound, mOtherClanBattleRound) = (Data.GetMyClanBattleRound(mRound), Data.GetOtherClanBattleRound(mRound));
        mOpenHoleList = Data.aClanBattleMainInfo?.vScoreOpenHoles ?? [];
        return mMyClanBattleRound != null && mOtherClanBattleRound != null;
    }

    /// <summary>A hole that nobody has played, else one where the others are better.</summary>
    int First() => 1 + (vMyScore.FindIndex(piece => piece.vTryObj.Active) is >= 0 and var free ? free : Math.Max(0, vMyScore.FindIndex(piece => piece.vRetryObj.Active)));

    void ShowClans()
    {
        ClanInfoData? mine = ClanNameNationEmblemItem.aMine ?? ClanBattleSamples.Mine, other = ClanNameNationEmblemItem.Of(Data.GetOtherClan(mRound));
        vMine.Set(mine);
        vMine.SetMinusScore($"{mMyClanBattleRound!.aTotalScore}");
        vTheirs.Set(other);
        // The rival's total would give away covered holes, so it stays a question mark until all
        // scores are open.
        if (Data.aIsAllOpenScore) vTheirs.SetMinusScore($"{mOtherClanBattleRound!.aTotalScore}");
        else vTheirs.SetQuestionScore("");
        foreach (var emblem in vMyScoreEmblems) emblem.Init(mine.aEmblemValues);
        if (other == null) return;
        foreach (var emblem in vTargetScoreEmblems) emblem.Init(other.aEmblemValues);
    }

    void Collect()
    {
        // The pieces are searched and wired up only the first time; later openings reuse them.
        if (vHoleList.Count > 0) return;
        Take(vHoleList = vSearchRoot.AllBelow<ClanScorePieceHole>(true), OnClickHolePoint);
        Take(vMyScore = vSearchRoot.AllBelow<ClanScorePieceMy>(true), OnClickHolePoint);
        Take(vOtherScore = vSearchRoot.AllBelow<ClanScorePieceOther>(true), OnClickTargetPoint);
        for (var i = 0; i < vHoleList.Count; i++) vHoleList[i].SetHoleText(i + 1);

        static void Take<T>(List<T> pPieces, Action<int> pAction) where T : ClanScorePiece
        {
            for (var i = 0; i < pPieces.Count; i++)
            {
                // A piece gets its hole number from its position in the search result, so the
                // order of the pieces in the tree matters.
                pPieces[i].SetHole(i + 1);
                pPieces[i].SetAction(pAction);
            }
        }
    }

    /// <param name="pAgain">The card was on the screen already: what is new stays marked.</param>
    void SetScore(bool pAgain = false)
    {
        string[] mine = Split(mMyClanBattleRound), theirs = Split(mOtherClanBattleRound);
        for (var i = 0; i < vMyScore.Count; i++) vMyScore[i].SetScoreText(i < mine.Length ? mine[i] : "-");
        var key = mRound + mMyClanBattleRound!.aSeason * cSeasonPlace;
        var mySeen = GolfPlayerPref.aAccount;
        // The remembered scores count only for the same season and round. Otherwise all 18 are
        // dashes, and whatever the rival has played so far is marked as new.
        var seen = (mySeen?.GetInt(cClanMatchSeasonRoundKey) == key ? mySeen.GetText(cClanMatchRoundScore) : cDefaultClanMatchScore).Split(',');
        for (var i = 0; i < vOtherScore.Count; i++)
        {
            var piece = vOtherScore[i];
            if (i < theirs.Length && i < seen.Length)
            {
                // An empty entry counts as a dash, so that an unplayed hole isn't taken for a
                // change.
                var now = theirs[i] == "" ? "-" : theirs[i];
                piece.SetScoreText(now);
                // The first drawing has already stored the new score as seen, so a redraw finds no
                // difference. With pAgain a dot that is lit stays lit.
                piece.SetRedDot(seen[i] != now || pAgain && piece.vRedDot.Active);
                seen[i] = now;
            }
            else piece.SetScoreText("-");
            // Comes after both scores and the dot are set, because Mark reads the scores and takes
            // the dot off open holes.
            Mark(vMyScore[i], piece, mOpenHoleList.Contains(i + 1));
        }
        // Without an account nothing is remembered, and the next drawing compares with dashes
        // again.
        mySeen?.Set(cClanMatchSeasonRoundKey, key);
        mySeen?.Set(cClanMatchRoundScore, string.Join(',', seen));

        static string[] Split(ClanBattleRound? pRound) => pRound is { aScores.Length: > 0 } ? pRound.aScores.Split(',') : [];
    }

    /// <summary>
    /// Fewer strokes win. On an open hole 0 against -1 offers a retry, and -1 against 0 shows the
    /// lead. On a covered hole neither shows, as that would betray the rival's score; only an
    /// unplayed hole gets its try mark.
    /// </summary>
    static void Mark(ClanScorePieceMy pMine, ClanScorePieceOther pOther, bool pIsOpen)
    {
        pOther.SetHide(!pIsOpen);
        if (pIsOpen) pOther.SetRedDot(false);
        int mine = pMine.GetScore(), theirs = pOther.GetScore();
        pMine.vLeadObj.Active = pIsOpen && mine < theirs;
        if (mine == ClanScorePiece.cNone) pMine.SetTryObj(true);
        else if (pIsOpen && theirs < mine) pMine.SetRetryObj(true);
        else pMine.SetOffObj();
    }

    /// <summary>After somebody has looked under one of the covers.</summary>
    public void RefreshScore()
    {
        // If the shared data no longer holds both rounds, the card keeps what it shows.
        if (!TakeData()) return;
        ShowClans();
        SetScore(true);
        vClanMatchPreStartPopup.Refresh();
    }

    public void OnClickHolePoint(int pHole) => vClanMatchPreStartPopup.Init(mMyClanBattleRound!.aSeason, mRound, pHole);

    /// <summary>The panel has changed its hole.</summary>
    public void Choose(int pHole)
    {
        for (var i = 0; i < vMyScore.Count; i++) vMyScore[i].vChosen.Active = i + 1 == pHole;
    }

    public void OnClickTargetPoint(int pHole)
    {
        if (mOpenHoleList.Contains(pHole)) OnClickHolePoint(pHole); // nothing is left to pay for
        else FrontPopupMgr.ShowClanScoreOpen(mRound, pHole, TakeOpened);
    }

    public void TakeOpened(ERRCODE pCode)
    {
        // Any other code closes the card instead of leaving old scores on it.
        if (pCode == ERRCODE.NONE) RefreshScore();
        else OnClickClose();
    }

    public void OnClickTutorial() => FrontPopupMgr.ShowClanMatchHoleRules();
    public void OnClickTargetClan() => ShowProfile(this, ClanNameNationEmblemItem.Of(Data.GetOtherClan(mRound)));
    public void OnClickMyClan() => ShowProfile(this, ClanNameNationEmblemItem.aMine);

    public static void ShowProfile(Component pOwner, ClanInfoData? pClan)
    {
        // Clans without a positive id have no profile to ask for, so the click does nothing.
        if (pClan is { aClanID: > 0 }) pOwner.Run(ClanMembership.ShowLeagueProfile(pOwner, pClan.aClanID, true));
    }

    /// <summary>Back to the rounds, but not while a hole that is paid for opens.</summary>
    public override void OnClickClose()
    {
        if (!aActiveStatus || !Node.Active || MatchingFlow.aCurrent) return;
        base.OnClickClose();
        vTime.End();
        FETopInfo.UpdatePrevClickDelegate(mLeave);
    }

    /// <summary>With the screen below it.</summary>
    public void Hide()
    {
        // Unlike OnClickClose this doesn't wait for a MatchingFlow, and it also closes the score
        // opening popup. A second call does nothing.
        if (!Node.Active) return;
        vTime.End();
        FrontPopupMgr.CloseClanScoreOpen();
        Node.Active = false;
        if (mLeave != null) FETopInfo.UpdatePrevClickDelegate(mLeave);
    }
}

/// <summary>Balls or points that a round brings.</summary>
public sealed class ClanMatchReward : Component
{
    [Optional] public Image? vIcon;
    public Text vCount = null!;

    int mBall;

    public void SetData(int pBall, int pCount)
    {
        mBall = pBall;
        // The picture stays as it was if the ball or its sprite is unknown; the count is written
        // all the same.
        if (GolfBallSpecTable.get.GetSpec(pBall) != null && vIcon && GolfBallSpecTable.get.GetSpecSprite(pBall, $"{pBall}") is { } picture) vIcon.Sprite = picture;
        vCount.Value = $"x{pCount}";
    }

    /// <summary>
    /// Sets only the text. On a reward that never had a ball mBall stays 0, and a click on it does
    /// nothing.
    /// </summary>
    public void SetData(int pPoints) => vCount.Value = $"+{Words.Of(pPoints)}";

    /// <summary>How good the ball is.</summary>
    public void OnClickBall()
    {
        if (mBall != 0 && !GameLock.GetInstance().aIsLock) FrontPopupMgr.ShowShopBallInfoPopup(mBall, null);
    }
}
