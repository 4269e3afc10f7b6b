/*
 * Leads through the end of a hole played by two or alone. Init drives it as a coroutine:
 * GetOutcome settles who stands left and right, Measure sets the distances, ShowPage builds the
 * fitting layout, then trophies and coins are counted with pauses between. A draw leaves early and
 * posts WinningShotMsg. Otherwise Init ends by raising aEndAnimate, for which LeavingOther and
 * RecvRematch wait before they touch the page. Left and Right read mPage, so ShowPage must run
 * before them. The stage's emoticon button is borrowed meanwhile and must go home before the page
 * is destroyed.
 */
using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>
/// The end of a match of two, or of a hole played alone: who has won, what it brought, and what to do next. Everything comes at its own time;
/// what the other golfer does meanwhile is shown once all has been told.
/// </summary>
public partial class UIMatchResult : MatchResultScreen
{
    /// <summary>
    /// cCovering is part of cDrawTime: a draw stands for 3.5 - 0.35 = 3.15 s before the fade
    /// begins. ShowPassPoints reads the frame's height back and compares it with cBothRows, so
    /// cOneRow + cNotice (428) must stay below cBothRows (670).
    /// </summary>
    const float cFarAway = 650, cDrawTime = 3.5f, cCovering = 0.35f, cClosing = 0.2f, cOfflineButtonsAfter = 1.4f, cBothRows = 670, cOneRow = 384, cNotice = 44, cUsual = -15, cHigher = 14, cHurry = 3;
    const int cBehaviour = 1002; // the next number is that of a defeat

    /// <summary>Holds the page of this match.</summary>
    public Node vHolder = null!;

    MatchResultPage? mPage;
    /// <summary>
    /// Doubles as the flag of the loan: not null while the emoticon button hangs in the page, and
    /// then the parent to which it returns.
    /// </summary>
    Node? mEmoticonHome;
    Vector2 mEmoticonAt;
    GolfTourSpec? mTour;
    /// <summary>The player has asked for a rematch.</summary>
    bool aReuqestRematch;

    MatchResultUser Left => mPage!.vLeftUser;
    MatchResultUser Right => mPage!.vRightUser;

    public override void SetActive(bool pActive)
    {
        if (!pActive) LowerEmoticons();
        base.SetActive(pActive);
    }

    /// <summary>How a match went, as seen from the left golfer.</summary>
    sealed record Outcome(GolfHole? Left, GolfHole? Right, GolfHole? Winner, MatchResultMsg.UserRewardInfo? LeftReward, MatchResultMsg.UserRewardInfo? RightReward)
    {
        /// <summary>
        /// A golfer alone without a winner is no draw: LeftWins and RightWins are then both false,
        /// and he gets the page of a defeat.
        /// </summary>
        public bool IsDraw => Winner == null && Right != null;
        /// <summary>
        /// Compared by user id, not by hole. Giving up outweighs the id, so a left golfer who gave
        /// up doesn't win even if he is named as the winner.
        /// </summary>
        public bool LeftWins => Winner != null && Left != null && Winner.aGolfer.aUserStatus.vID == Left.aGolfer.aUserStatus.vID && LeftReward is not { vIsGiveup: true };
        /// <summary>
        /// Takes what is left over: with two golfers exactly one of IsDraw, LeftWins and RightWins
        /// holds.
        /// </summary>
        public bool RightWins => !IsDraw && Right != null && !LeftWins;
        public bool IsForfeit => LeftReward is { vIsGiveup: true } || RightReward is { vIsGiveup: true };
    }

    /// <summary>
    /// Left is the hole under the player's own control, or the winner's when two play at one
    /// device. Failing that it is the winner's, then the first of the list. Right is the first hole
    /// that isn't Left, and so null for a golfer alone.
    /// </summary>
    Outcome GetOutcome(GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewards)
    {
        // At one device both are at home, so the one who wins stands in the own place.
        var left = (StageDataBridge.aTwoPlayers ? pWinner : aGolfHoles.Find(h => h.aControlType == Golfer.ECONTROL_TYPE.CONTROL)) ?? pWinner ?? aGolfHoles.FirstOrDefault();
        var right = aGolfHoles.Find(h => h != left);
        return new(left, right, pWinner, Of(left), Of(right));

        // Rewards are keyed by the golfer's index. A golfer without an entry gets null, which the
        // readers below count as zero trophies and zero coins.
        MatchResultMsg.UserRewardInfo? Of(GolfHole? hole) => hole == null ? null : pRewards.GetValueOrDefault(hole.aGolfer.aIndex);
    }

    public override IEnumerator Init(GolfMapSpec? pMap, GolfTourSpec? pTour, ChampionShipAssetSpec? pAsset, GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo,
                                     bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage)
    {
        if (!Open()) yield break;
        (aReuqestRematch, mTour) = (false, pTour);
        var end = GetOutcome(pWinner, pRewardInfo);
        // Must come before ShowPage, because ShowShot prints and compares the distances set here.
        Measure(end.Left, end.LeftReward);
        Measure(end.Right, end.RightReward);
        ShowPage(end);
        Run(PlayResultSound(end.LeftWins, end.IsDraw));
        // A draw ends in this branch: no trophies, coins or pass points are counted, and
        // aEndAnimate isn't raised here.
        if (end.IsDraw)
        {
            // Black before the page goes, or the old hole would flash up under it.
            yield return Wait.Seconds(cDrawTime - cCovering);
            if (aView is { } view) view.SetFade(true);
            yield return Wait.Seconds(cCovering);
            SetActive(false);
            yield return Wait.Seconds(cClosing);
            Post(new WinningShotMsg());
            yield break;
        }
        // A missing tour counts as offline, too. OfferHoles runs beside this coroutine, so its
        // buttons appear after 1.4 s while the counting still goes on.
        if (aGolfTour is not { aIsOnline: true }) Run(OfferHoles());
        if (end.LeftWins && mTour is { aTour: >= 2, IsChampionShipTour: false }) ReviewManager.instance.SetTrigger(ReviewManager.TriggerType.ConsecutiveWin);
        if (end.LeftWins) ShowPassPoints(pAddTierPoint, pAddBonusPoint, pAddEventPoint);
        NewGolfPassMgr.instance.AddTempHiddenPoint(GolfPassMgr.PassPointType.Tour, pMessage.aAddHiddenPoint);
        var feedBack = new FeedBackEventMsg();
        feedBack.SetEventCode(FeedBackEventMsg.EEventCode.EBehaviour, end.LeftWins ? cBehaviour : cBehaviour + 1);
        Post(feedBack);
        if (end.LeftReward is { vIsGiveup: true })
        {
            Left.SetForfeit();
            Left.vAnimAddTrophy.Active = false;
        }
        else if (end.RightReward is { vIsGiveup: true }) Right.SetForfeit();
        yield return Wait.Seconds(0.1f);

        if (end is { LeftWins: true, LeftReward.vBox: > 0 })
        {
            // ShowPassPoints has brought up the points already, so they get 0.9 s more before they
            // give way to the bag.
            if (pAddTierPoint > 0 || aGolfTour is { aPassSeasonType: SeasonType.Old }) yield return Wait.Seconds(0.9f);
            mPage!.vAnimPassQuestPoint.Show(false);
            ShowBox(end.LeftReward.vBox);
        }
        FuncUIMatchResult.GetInstance().CommunityRecommend(pMessage, aView?.vCommunityMessage, OnClickReturnToLobby);

        yield return Wait.Seconds(1);
        // The flag says whether this side has won, so the amount goes in without its sign. The
        // right side starts a frame before the left one.
        Right.SetTrophyAnimate(end.RightWins, Math.Abs(end.RightReward?.vTrohpies ?? 0));
        yield return null;
        CountTrophies(end);
        yield return Wait.Seconds(1);
        yield return null;
        CountCoins(end, pAddEventCoin);
        yield return Wait.Seconds(0.5f);
        if (end.Right != null && (end.LeftWins ? end.LeftReward : end.RightReward) is { vCoins: > 0 }) Sounds.Play("BE_result_match_coin");
        yield return Wait.Seconds(1);
        if (aGolfTour is not { aIsOnline: true })
        {
            aEndAnimate = true;
            yield break;
        }
        var again = MayPlayAgain(end);
        if (end.Right != null && aGolfTour is not { aTourInfo.aChampionShipTour: true }) LiftEmoticons();
        if (again) OfferRematch(end.LeftWins);
        yield return Wait.Seconds(1);
        (again ? mPage!.vButtonToLobby : mPage!.vOnlyToLobby).Show(true);
        yield return Wait.Seconds(0.3f);
        // Raised last, after about 4.9 s of waits, or 5.8 s with the pause for pass points.
        // RecvRematch tells by vOnlyToLobby whether a rematch is on offer, so the choice of button
        // must be settled before.
        aEndAnimate = true;
    }

    /// <summary>After the first match of all the lobby has something to show.</summary>
    static bool MayPlayAgain(Outcome pEnd) => pEnd is { IsForfeit: false, Right: not null } && !TutorialHooks.IsAny;

    IEnumerator OfferHoles()
    {
        yield return Wait.Seconds(cOfflineButtonsAfter);
        mPage!.vOfflineButtons.Show(true);
    }

    /// <summary>A ball that was never struck lies as far away as the tee does.</summary>
    void Measure(GolfHole? pHole, MatchResultMsg.UserRewardInfo? pReward)
    {
        // The hole keeps its own distance when there is no reward, or when none was reported and
        // the tour doesn't compare what remains.
        if (pHole == null || pReward == null) return;
        if (!pReward.vContainRemainDistance && aGolfTour is not { aPlay.aComparesRest: true }) return;
        var yards = pReward.vContainRemainDistance ? pReward.vRemainDistance : cFarAway;
        // 650 or more, reported or assumed, is replaced by the way from tee to cup, cut to two
        // decimals: 412.678 becomes 412.67. If the stage lacks cup or tee, the number stays.
        if (yards >= cFarAway && aView is { vGoalPos: { } cup } view && view.vStartPos.Child("TeeOffset/BallPos") is { } tee)
            yards = MathF.Floor(FuncUIMatchResult.GetInstance().GetYards(cup.Position, tee.Position, 100) * 100) / 100;
        pHole.SetRemainDistance(yards);
    }

    static IEnumerator PlayResultSound(bool pWin, bool pDraw)
    {
        yield return Wait.Seconds(0.7f);
        if (SoundManager.main is not { } sound || !sound) yield break;
        var (number, ending) = pDraw ? (24, "draw") : pWin ? (22, "win") : (23, "lose");
        sound.PlayVox(number, 1, ending, 0, 0);
    }

    void ShowPage(Outcome pEnd)
    {
        // The button may hang in the old page, so it must go home before DestroyNow or it would be
        // destroyed along with it.
        LowerEmoticons();
        if (mPage) DestroyNow(mPage.Node);
        // Gives draw, won, lost, won_alone or lost_alone. A layout with a MatchResultPage must
        // exist under the name, since the next line doesn't allow for null.
        var name = pEnd.IsDraw ? "draw" : (pEnd.LeftWins ? "won" : "lost") + (pEnd.Right == null ? "_alone" : "");
        mPage = Layouts.Create($"stage/result/{name}", vHolder)!.Get<MatchResultPage>()!;
        mPage.Node.Active = true;
        mPage.vTitle.Value = GetTitle(pEnd);
        int left = Math.Abs(pEnd.LeftReward?.vTrohpies ?? 0), right = Math.Abs(pEnd.RightReward?.vTrohpies ?? 0);
        Left.Init(pEnd.Left, pEnd.LeftWins, left, pEnd.LeftReward?.vClanAdditionalTrophies ?? 0, pEnd.IsDraw || pEnd.Right == null);
        Right.Init(pEnd.Right, pEnd.RightWins, right, pEnd.RightReward?.vClanAdditionalTrophies ?? 0, pEnd.IsDraw);
        // Whoever gives up before the other has played leaves nothing to compare.
        if (pEnd.IsForfeit && (pEnd.Winner == null || (pEnd.LeftWins ? pEnd.LeftReward : pEnd.RightReward) is not { vShotCount: > 0 })) mPage.vScore.Active = false;
        ShowShot(mPage.vLeftShot, pEnd.Left, pEnd.LeftReward, pEnd);
        ShowShot(mPage.vRightShot, pEnd.Right, pEnd.RightReward, pEnd);
        if (pEnd.LeftWins) ShowRewards(pEnd, left);
    }

    static string GetTitle(Outcome pEnd)
    {
        if (pEnd.IsDraw) return Words.Of("Stage_Result_Draw");
        if (pEnd.LeftReward is { vIsGiveup: true }) return Words.Of("Stage_Result_Lost");
        if (pEnd.Right == null) return pEnd.Left?.GetHoleInTypeString() ?? "";
        // Left can't be null here: GetOutcome finds a Right only in a list that also had a hole
        // for Left. An empty name falls through to the usual title.
        if (StageDataBridge.aTwoPlayers && pEnd.Left!.aGolfer.aUserStatus.vName is { Length: > 0 } name) return Words.Of("Stage_Result_Winner", name);
        return Words.Of(pEnd.LeftWins ? "Stage_Result_Win" : "Stage_Result_Lose");
    }

    void ShowShot(MatchResultPage.Shot pShot, GolfHole? pHole, MatchResultMsg.UserRewardInfo? pReward, Outcome pEnd)
    {
        pShot.vObj.Active = pHole != null;
        if (pHole == null) return;
        if (pReward is { vIsGiveup: true })
        {
            (pShot.vValue.Value, pShot.vWord.Value) = ("–", Words.Of("MatchResult_GaveUp"));
            return;
        }
        if (aGolfTour is { aPlay.aComparesRest: true })
        {
            // Two balls that lie as close are told apart by the time their golfers took.
            var isQuicker = pHole == pEnd.Winner && pEnd is { IsForfeit: false, Left: { } left, Right: { } right } && Yards(left) == Yards(right);
            (pShot.vValue.Value, pShot.vWord.Value) = (Yards(pHole), Words.Of(isQuicker ? "MatchResult_Quicker" : "MatchResult_Yards"));
            return;
        }
        // A match ends after as many strokes of both, so whoever has lost still had one to play.
        var lost = pEnd is { Winner: not null, IsForfeit: false } && pHole != pEnd.Winner;
        // A reported count of 3 shows as 3 for the winner and as 4 for the loser. Without a
        // reported count the hole's own turns are taken as they are.
        var shots = pReward is { vContainShotCount: true } ? pReward.vShotCount + (lost ? 1 : 0) : pHole.aTurnCount;
        var score = pHole.aGolfRule.GetHoleInType(shots);
        pShot.vValue.Value = $"{shots}";
        pShot.vWord.Value = score == GolfRule.EHOLEIN_TYPE.None || pEnd.IsForfeit ? Words.Of("BE_Shots") : Words.Of($"HoleInType_{score}").TrimEnd('!');
    }

    /// <summary>
    /// Two decimals at most, with a point in whatever language: 12.5, not 12.50. ShowShot also
    /// compares these texts, so 12.341 and 12.344 are a tie at 12.34.
    /// </summary>
    static string Yards(GolfHole pHole) => pHole.aRemainDistance.ToString("0.##", CultureInfo.InvariantCulture);

    void ShowRewards(Outcome pEnd, int pTrophies)
    {
        var page = mPage!;
        // A match of two that was won in a tour without a single trophy is taken to mean that the
        // tour has no more to give.
        var most = pTrophies == 0 && pEnd.Right != null && mTour != null;
        page.vCoins.Show(pEnd.LeftReward is { vCoins: > 0 });
        page.vTrophies.Show(pTrophies > 0 || most);
        page.vMaxTrophyIcon.Show(most);
        var full = pEnd is { LeftWins: true, Right: not null, LeftReward: null or { vBox: 0 } } && mTour != null && GameUserData.main.aGolfBox is { } bags && Array.TrueForAll(bags.aArrBoxId, bag => bag != 0);
        page.vMaxTrophyText.Show(most || full);
        if (page.vTrophiesWon) page.vTrophiesWon.Value = most ? Words.Of(mTour!.aMaxTrophy) : "+0";
        if (full && page.vMaxTrophyText) page.vMaxTrophyText.Value = Words.Of("ChampsResult_Full_Text");
        else if (most && page.vMaxTrophyText)
        {
            var more = GolfTourSpecTable.get.FindTrophies(GameUserData.main.aUserTourDic) is { } other ? " " + Words.Of("BE_Result_MoreTrophies", other.aTour) : "";
            page.vMaxTrophyText.Value = Words.Of("BE_Result_MaxTrophy", mTour!.aTour, Words.Of(mTour.aMaxTrophy)) + more;
        }
        // Comes last, because FitRewards reads which of the rows above were switched on.
        FitRewards(pEnd.LeftReward is { vBox: > 0 });
    }

    /// <summary>The frame holds what was won, and is left out when that is nothing.</summary>
    void FitRewards(bool pBag)
    {
        var page = mPage!;
        if (page.vRewards is not { } frame || !frame) return;
        frame.Active = pBag || page.vCoins is { Active: true } || page.vTrophies is { Active: true } || page.vPassPoints is { Active: true };
        var notice = page.vMaxTrophyText is { Node.Active: true } ? cNotice : 0;
        frame.Rect!.Size = frame.Rect.Size with { Y = (pBag ? cBothRows : cOneRow) + notice };
        // Between the golfers and the buttons.
        frame.Rect.Position = frame.Rect.Position with { Y = pBag && notice > 0 ? cHigher : cUsual };
    }

    /// <summary>
    /// Books and shows the points of a victory. An old season takes one sum from the tour;
    /// otherwise tier and bonus are added for the text but booked apart, so 30 and 10 read as 40.
    /// </summary>
    void ShowPassPoints(int pTier, int pBonus, int pEvent)
    {
        var page = mPage!;
        var old = aGolfTour is { aPassSeasonType: SeasonType.Old };
        var points = old ? FuncUIMatchResult.GetInstance().GetPassQuestPoint(false, mTour?.aTour ?? 0) : pTier + pBonus;
        if (points <= 0) return;
        NewGolfPassMgr.instance.AddTempPassPoint(default, old ? points : pTier); // a match of a tour
        if (!old) NewGolfPassMgr.instance.AddTempBonusPoint(default, pBonus);
        if (page.vTextPassQuestPoint) page.vTextPassQuestPoint.Value = Words.Of("MatchResult_PassPoints", points);
        page.vIconBoostEvent.Show(!old && pEvent > 0);
        page.vPassPoints.Show(true);
        page.vAnimPassQuestPoint.Show(true);
        // Whether there is a bag is read back from the height that ShowRewards has set: 670 or 714
        // means a bag, 384 or 428 none. ShowPage must therefore have run.
        FitRewards(page.vRewards!.Rect!.Size.Y >= cBothRows);
    }

    void ShowBox(int pBox)
    {
        if (GolfBoxSpecTable.get.GetSpec(pBox) is not { } box || mPage is not { } page || !page) return;
        if (page.vBox) page.vBox.Value = box.GetBoxName();
        if (page.vBoxImg && CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } picture) page.vBoxImg.Sprite = picture;
        page.vAnimBox.Show(true);
    }

    void CountTrophies(Outcome pEnd)
    {
        var won = Math.Abs(pEnd.LeftReward?.vTrohpies ?? 0);
        var tile = mPage!.vTrophiesWon;
        var counter = Left.vTrophyTextAnim;
        // The tile shows what was won less what the counter still has to add. With 30 won, an end
        // of 1230 and 1210 on show, that is 30 - 20, so +10.
        Left.SetTrophyAnimate(pEnd.LeftWins, won, () => { if (tile && pEnd.LeftWins) tile.Value = $"+{won - (counter.aEndVal - counter.aShown)}"; });
    }

    /// <summary>
    /// Shows the coins of whoever has won, on his side; a defeat alone shows none. The player's own
    /// account is credited just for a win online against another golfer.
    /// </summary>
    void CountCoins(Outcome pEnd, int pEventCoins)
    {
        var coins = pEnd.LeftReward?.vCoins ?? 0;
        if (!pEnd.LeftWins)
        {
            if (pEnd.Right == null) return;
            Right.vAnimAddTrophy.Active = false;
            Right.SetGoldAnimate(true, (pEnd.RightReward?.vCoins ?? 0) + pEventCoins);
            GameUserData.main.AddShopLegendClubLoseCount();
            return;
        }
        Left.vAnimAddTrophy.Active = false;
        Left.SetGoldAnimate(true, coins + pEventCoins, () => ShowEventCoins(pEventCoins, coins));
        if (pEnd.Right == null || aGolfTour is not { aIsOnline: true }) return; // without a server nothing is paid out
        var user = GameUserData.main;
        user.AddTempCoin(coins + pEventCoins);
        user.AddTempTrophy(pEnd.LeftReward?.vTrohpies ?? 0);
        user.ClearShopLegendClubLoseCount();
    }

    void ShowEventCoins(int pEventCoins, int pCoins)
    {
        if (pEventCoins < 1 || pCoins < 1 || mPage is not { vTextEventCoinAmount: { } text } || !text) return;
        // The share of the coins without the event's, cut to whole per cent: 25 on 150 gives +16%.
        // 100L keeps the product from overflowing an int.
        text.Value = $"+{pEventCoins * 100L / pCoins}%";
        mPage.vEventCoinObj.Show(true);
    }

    void OfferRematch(bool pWon)
    {
        var page = mPage!;
        if (!page.vRematch || !page.vRematchBreath) return;
        if (page.vRematchFee) page.vRematchFee.Value = Words.Of(GetFee());
        page.vRematch.Show(true);
        page.vRematchGlow.Show(!pWon);
        if (!pWon) page.vRematchBreath.Play();
    }

    int GetFee() => mTour == null ? 0 : GameUserData.main.GetTourPrice(mTour).Fee;

    /// <summary>The stage's own button and its choice lie over the page as long as that is up.</summary>
    void LiftEmoticons()
    {
        if (aView is not { } view || mPage is not { vEmoticonPlace: { } place } || !place) return;
        var button = view.vUIEmoticonButton;
        // Home and place are noted once. Noting them again while the button hangs in the page
        // would make the page its home.
        if (mEmoticonHome == null)
        {
            (mEmoticonHome, mEmoticonAt) = (button.Node.Parent, button.Node.Rect!.Position);
            button.Node.SetParent(place, false);
            button.Node.Rect.Position = default;
            button.vEmoticonSub.Node.SetParent(vHolder, false);
        }
        button.Node.Active = true;
        button.ShowButton(true);
    }

    void LowerEmoticons()
    {
        if (mEmoticonHome is not { } home) return;
        mEmoticonHome = null;
        if (!home || aView is not { } view) return;
        view.vUIEmoticonButton.Node.SetParent(home, false);
        view.vUIEmoticonButton.Node.Rect!.Position = mEmoticonAt;
        view.vUIEmoticonButton.vEmoticonSub.Node.SetParent(home, false);
    }

    public override IEnumerator LeavingOther()
    {
        // The page is checked after the wait, not before, as it may have gone meanwhile. A golfer
        // alone has nobody on the right to speak.
        yield return Wait.Until(() => aEndAnimate);
        if (!mPage || Right.aGolfHole == null) yield break;
        GrayRematch();
        Right.SetBubbleText(Words.Of("MatchResult_BubbleMsg_Leave"));
    }

    /// <summary>
    /// With pAgreed false the other golfer is asking; with true the rematch stands and this screen
    /// is left for it.
    /// </summary>
    public override IEnumerator RecvRematch(bool pAgreed)
    {
        yield return Wait.Until(() => aEndAnimate);
        // With the lone lobby button up no rematch was on offer, so the message is dropped.
        if (!mPage || mPage.vOnlyToLobby is { Active: true }) yield break;
        Right.SetBubbleText(Words.Of("MatchResult_BubbleMsg_RecvRematch"));
        if (!pAgreed)
        {
            if (aReuqestRematch || mPage.vRematchBreath is not { } breath || !breath) yield break;
            breath.Speed = cHurry;
            breath.Play();
            mPage.vRematchGlow.Show(true);
            yield break;
        }
        if (!BeginLeaving()) yield break;
        GrayRematch();
        if (mPage.vToLobbyButton) mPage.vToLobbyButton.SetButtonActive(false, true);
        // The mode must be set before ReturnToFrontMsg goes out, so that whoever handles it finds
        // EREMATCH.
        if (GameManager.main is { } game && game) game.SetPlayMode(E_PLAY_MODE.EREMATCH);
        yield return SendMessage(new ReturnToFrontMsg());
    }

    void GrayRematch()
    {
        if (mPage is not { vRematchButton: { } button } || !button) return;
        if (mPage.vRematchBreath) mPage.vRematchBreath.Stop();
        mPage.vRematchGlow.Show(false);
        button.SetButtonActive(false, true);
    }

    public override void OnRecvEmoticon(int pIndex, int pCode)
    {
        if (!GetActiveSelf() || !mPage) return;
        var user = Left.aGolfHole?.aGolfer.aIndex == pIndex ? Left : Right;
        if (user.aGolfHole != null) user.RecvEmoticon(pCode);
    }

    public void OnClickRematch()
    {
        if (aReuqestRematch || aIsLeaving) return;
        // Set before the coins are checked, so a second click does nothing, even after a refusal.
        aReuqestRematch = true;
        GrayRematch();
        if (GameUserData.main.aTotalCoins < GetFee())
        {
            RefuseRematch();
            return;
        }
        Left.SetBubbleText(Words.Of("MatchResult_BubbleMsg_ReqRematch"));
        var message = new RematchMsg();
        message.SetRequest(true);
        Run(SendMessage(message));
    }

    /// <summary>The other golfer may have agreed in this moment, and the server have made the match.</summary>
    protected override void WhenLeaving()
    {
        if (aReuqestRematch && GameNetworkManager.sMain is { } network && network) network.vCenterIOClient.OnRequestQuitChannel(true);
    }

    /// <summary>One of the two can't pay for it.</summary>
    public override void RefuseRematch() => Ask("Rematch_Fail_Popup_Title", GameUserData.main.aTotalCoins < GetFee() ? "Rematch_Fail_Popup_Desc" : "Rematch_Fail_Other", "Rematch_Fail_Popup_Btn");

    /// <summary>Without a server the hole begins anew.</summary>
    public void OnClickAgain() => StageEntry.aCurrent?.Open();

    public void OnClickNext()
    {
        StageSettings.NextMap();
        // NextMap has moved StageSettings on; the copy takes the new map and keeps the rest of the
        // current entry.
        if (StageEntry.aCurrent is { } entry) (entry with { aMap = StageSettings.aMap }).Open();
    }
}
