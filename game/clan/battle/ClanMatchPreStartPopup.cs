/*
 * Shows one hole of a clan battle round and starts the match on it. Init looks up the hole's stage
 * and map, Show writes what is fixed for the hole, and Refresh writes what can change: best
 * golfer, scores, rewards and price. The arrows run Init again with the neighbouring hole.
 * OnClickClanMatch checks time and gems, then hands over to the matching screen. Season, round and
 * hole are kept in fields that the click handlers read, so Init or Sample must come first.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>One hole of the round before it is played: the course, who was best, what it brings, and the way to the tee.</summary>
public sealed class ClanMatchPreStartPopup : Component
{
    const int cMinHole = 1, cMaxHole = ClanRules.cHoles, cHolesPerCourse = 10, cSampleMap = 411;

    public Text vTitle = null!, vTourMapName = null!, vBestName = null!, vBestScore = null!;
    public HoleMap vMap = null!;
    public UIWeatherIcon vWeather = null!;
    public CommonUserSlot vBestSlot = null!;
    public Node vEmptyPlayer = null!, vBestPlayer = null!;
    public ClanHoleSelectAccScore vMine = null!, vTheirs = null!;
    public Node vCostButton = null!;
    public ClanMatchReward vBall = null!, vPoints = null!;
    public NewUIButton vFreeBtn = null!, vGemBtn = null!;
    public Text vFree = null!, vGem = null!;
    public PopupSideArrow vSideArrow = null!;
    [Optional] public BtnTooltipChristmasEvent? vBtnTooltipChristmasEvent;

    int mSeason, mRound, mHole;

    static ClanMatchData Data => ClanMatchData.main;
    static ClanBattleUserSeason? Mine => Data.aClanBattleMainInfo?.vUserSeason;
    /// <summary>
    /// Free plays allowed less those used; with no season entry for the golfer none count as used.
    /// </summary>
    static int FreeLeft => ClanBattleMatchSpecTable.get.GetValue("FreePlayCount") - (Mine?.aFreeCount ?? 0);
    /// <summary>
    /// Depends on how many paid plays the golfer has already had.
    /// </summary>
    static int PlayCost => ClanRules.PlayCost(Mine?.aPayCount ?? 0);

    protected override void WhenCreated() => vSideArrow.Init(OnClickLeft, OnClickRight);

    /// <summary>Once with the card, and not again with each hole.</summary>
    protected override void WhenEnabled() => ClanHoliday.Show(vBtnTooltipChristmasEvent, 1);

    public void Init(int pSeason, int pRound, int pHole)
    {
        // Holes outside the range move to the nearest end, so hole 0 becomes 1.
        var hole = Math.Clamp(pHole, cMinHole, cMaxHole);
        var asset = ClanBattleAssetSpecTable.get.GetRunning(pRound);
        // Stages count from 0, so hole 9 reads aStages[8]. All lookups come before any field is
        // changed; a failed one leaves the former hole on show.
        if (asset == null || hole > asset.aStages.Count || ClanBattleStageSpecTable.get.GetSpec(asset.aStages[hole - 1]) is not { } stage
            || GolfMapSpecTable.get.GetSpec(stage.GetMapNo) is not { } map)
        {
            Logger.LogError($"ClanMatchPreStartPopup: round {pRound} has no hole {hole}");
            return;
        }
        (mSeason, mRound) = (pSeason, pRound);
        vBall.SetData(asset.aAttendRewardCode, asset.aAttendRewardCount);
        Show(hole, map, stage.aWeather);
        vMap.Init(map);
    }

    void Show(int hole, GolfMapSpec map, int weather)
    {
        // Must be set before Refresh, which reads the hole from this field.
        mHole = hole;
        vTitle.Value = FuncUIMatchResult.GetInstance().GetHoleParText(hole, map.aPar, 0);
        vTourMapName.Value = $"{Words.Of("Pass_Popup_Tour", map.aCourse / cHolesPerCourse)} {Words.Of(map.aMapNameKey)}";
        vWeather.Init(weather);
        vPoints.SetData(ClanBattleMatchSpecTable.get.GetValue("RoundAttendClanPoint"));
        // An arrow disappears at its end of the round, the left one on the first hole and the
        // right one on the last.
        vSideArrow.vLeft.Active = hole > cMinHole;
        vSideArrow.vRight.Active = hole < cMaxHole;
        Refresh();
        // Lets the surrounding card mark the same hole; outside a card there is nothing to tell.
        if (Node.GetAbove<ClanHoleSelectPopup>() is { } card) card.Choose(hole);
    }

    /// <summary>What other golfers can change.</summary>
    public void Refresh()
    {
        SetBestPlayer();
        var isOpen = Data.IsHoleScoreOpened(mHole);
        vMine.Set(ClanNameNationEmblemItem.aMine ?? ClanBattleSamples.Mine);
        vMine.SetMinusScore(Data.GetMyRoundScore(mRound, mHole));
        vTheirs.Set(ClanNameNationEmblemItem.Of(Data.GetOtherClan(mRound)));
        // The other clan's score is read only once the hole is uncovered; until then a question
        // mark's look stands in its place, and the button for uncovering shows.
        if (isOpen) vTheirs.SetMinusScore(Data.GetOtherRoundScore(mRound, mHole));
        else vTheirs.SetQuestionScore("");
        vCostButton.Active = !isOpen;
        // The golfer's first result of a round alone brings them; a hole that he gave up doesn't.
        vBall.Node.Active = vPoints.Node.Active = Data.aClanBattleMainInfo is not { vUserRoundHoles.Count: > 0 };
        SetButton();
    }

    void SetBestPlayer()
    {
        // Null while the hole has no best golfer; then the empty place shows instead of the slot.
        var best = Data.GetRoundBestPlayer(mHole);
        vEmptyPlayer.Active = best == null;
        vBestPlayer.Active = best != null;
        (vBestName.Value, vBestScore.Value) = (best?.aNickname ?? "", best == null ? "" : CommunityLogic.GetGolfScoreText(best.aGolfScore));
        // Falls back to number and picture from the record when the golfer's profile isn't held.
        if (best != null) vBestSlot.Init(GameUserData.main.GetDetailClanUserProfile(best.aGSN)?.aDetailProfileData.vProfile ?? new() { aUserInfo = new() { aGSN = best.aGSN, aProfileImageUrl = best.aProfileImageUrl } }, false);
    }

    void SetButton()
    {
        // Just one of the two buttons shows: with 3 free plays and 1 used, the free one says 2; at
        // 0 or below, the one with the gem price takes over.
        var free = FreeLeft;
        vFreeBtn.Show(free > 0);
        vGemBtn.Show(free <= 0);
        if (free > 0) vFree.Value = Words.Of("Clan_Match_FreeShot", free);
        else vGem.Value = Words.Of(PlayCost);
    }

    public void OnClickLeft() => Init(mSeason, mRound, mHole - 1);
    public void OnClickRight() => Init(mSeason, mRound, mHole + 1);
    public void OnClickDetailMember() => FrontPopupMgr.ShowClanHoleRanking(mSeason, mRound, mHole);

    public void OnClickTargetPoint()
    {
        // TakeOpened runs when the confirming popup reports back, so the card can take up the
        // changed data.
        if (Node.GetAbove<ClanHoleSelectPopup>() is { } card) FrontPopupMgr.ShowClanScoreOpen(mRound, mHole, card.TakeOpened);
    }

    /// <summary>To the tee. The server takes the price.</summary>
    public void OnClickClanMatch()
    {
        // Turns the golfer away when the round's end is too near, before price or matching are
        // considered.
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is GMEventClanBattle battle && battle.GetCurrentSchedule() is { } now && ClanRules.IsTooLate(TimeUtil.UtcNow, now.aBattleEndTime))
        {
            UIPopupComm.MessageBox("", "ClanMatch_TooLate");
            return;
        }
        // Gems matter only when no free play is left; too few lead to the offer to visit the shop.
        if (FreeLeft <= 0 && GameUserData.main.aTotalGems < PlayCost)
        {
            UIPopupComm.MessageBox("", "LowOnGems_Text", pOKCallback: _ => ToGems(), pTitle: Words.Of("LowOnGems_Title"), pButtonText: Words.Of("LowOnGems_Button"));
            return;
        }
        if (UIPrefabLoader.instance is not { } loader || !loader || loader.Get_SilentMatching() is not { } matching) return;
        using var hold = GameLock.Hold(MatchingFlow.cLock, this);
        // No hold means that the lock couldn't be had, and the press is dropped.
        if (hold == null) return;
        // Set before matching begins; the callback given to matching puts it back to 0.
        GameUserData.main.aClanMatchPlayHole = mHole;
        matching.ActiveMatching(() => GameUserData.main.aClanMatchPlayHole = 0);
        // Passes the lock on to the matching screen, since the using would otherwise release it
        // when this method ends.
        hold.GiveTo(matching);
    }

    public void Sample(int pRound, int pHole)
    {
        (mSeason, mRound) = (6, pRound);
        vBall.SetData(2002, 3);
        // Takes a fixed map and weather, past the lookups for round and stage in Init.
        var map = GolfMapSpecTable.get.GetSpec(cSampleMap)!;
        Show(pHole, map, 1);
        vMap.Init(map);
    }

    void ToGems()
    {
        // Leaves the battle before the shop's gem page opens.
        if (Node.GetAbove<MenuClan>() is { } page) page.CloseBattle();
        if (GolfFront.sMain is { } front && front) front.StartMenu(EMainMenu.EShop, EMainMenuEnableType.EShopMenuGems, EMainMenuJumpType.ENone, false, 0);
    }
}
