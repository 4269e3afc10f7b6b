/*
 * Fills the panels for league, trophy road and season pass from the user's data, and counts the
 * pass gauge up after a gain. Init with pPrev shows the pass as it stood before the gain; Init
 * without it works out the gain, uses up the temporary points in Pass and starts the gauge. The
 * call with pPrev therefore has to come first. The component also listens for the pass point event
 * and hands it to the pass panel.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The three panels below the top bar: league, trophy road, season pass.</summary>
public partial class FEUserInfo : Component, IPlayPromotionEventListener
{
    const int cFillsAtLeast = 28;

    /// <summary>Seconds before the gauge counts, and between two points.</summary>
    public float vNewFirstStartTime = 0.6f, vNewIntervalTime = 0.3f;
    [Optional] public Image? vLeague;
    [Optional] public Text? vRank, vTrophyText;
    [Optional] public Node? vIconRankArrowUp, vIconRankArrowDown, vTrophyFill;
    [Optional] public TrophyQuestUserInfo? vTrophyQuest;
    [Optional] public NewPassLobbyInfo? vNewPassInfo;

    Routine? mGauge;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <param name="pPrev">The pass as it stood before the last gain, which counts up later.</param>
    public void Init(bool pPrev)
    {
        var user = GameUserData.main;
        // Without user info the panels keep what they show.
        if (user.aProfile?.aUserInfo == null) return;
        ShowLeague(user);
        ShowTrophies();
        if (!vNewPassInfo) return;
        vNewPassInfo.SetTextSurgePass(Words.Of(Pass.IsActiveSurgePassDouble() ? "DoublePass_Lobby_Title" : "SurgePass_Main_SurgePsss"));
        vNewPassInfo.SetTextGetPoint();
        if (pPrev) OnlineNewPassPointPrev();
        else CountGain();
    }

    void ShowLeague(GameUserData pUser)
    {
        var league = pUser.aLeagueData;
        vIconRankArrowUp.Show(league.aRankChangeType == GameLeagueData.ERankChangeType.Up);
        vIconRankArrowDown.Show(league.aRankChangeType == GameLeagueData.ERankChangeType.Down);
        // The last two digits of the division, less one and held between 0 and 12, name the
        // picture: 305 gives league_04, and 300 gives league_00.
        if (vLeague) vLeague.Sprite = Assets.Load<Sprite>($"league_{Math.Clamp(league.aCurrentDivision % 100 - 1, 0, 12):D2}");
        // Only places from 1 to 999 are written out.
        if (vRank) vRank.Value = league.aLatestRank is > 0 and < 1000 and var rank ? StringBuilderUtil.get.GetPlace(rank) : "-";
    }

    /// <summary>How far it is to the road's next gift, and what can be taken.</summary>
    public void ShowTrophies()
    {
        if (vTrophyQuest) vTrophyQuest.UpdateTrophyQuest();
        if (!vTrophyText || !vTrophyFill || GolfQuest.aRoad is not { } road) return;
        var (trophies, index) = (GolfQuest.aMaxTrophies, road.FindQuestIndex(GolfQuest.aMaxTrophies));
        // The gauge runs from the previous quest's trophies to those of the next. Without a
        // previous quest it begins at 0; without a next one the last quest of the road is the
        // goal.
        var (from, to) = (road[index - 1]?.aTrophyCount ?? 0, (road[index] ?? road[road.Count - 1])!.aTrophyCount);
        vTrophyText.Value = trophies > to ? Words.Of(trophies) : $"{Words.Of(trophies)} / {Words.Of(to)}";
        // With 150 trophies between 100 and 200 it is half full. If both ends are the same it is
        // simply full, which also avoids a division by zero.
        NewPassLobbyInfo.Fill(vTrophyFill, to > from ? (trophies - from) / (float)(to - from) : 1, cFillsAtLeast);
    }

    public void OnlineNewPassPointPrev()
    {
        var (start, _, _) = Gain();
        // A gift that the gain itself may have brought isn't given away yet: if the points before
        // the gain differ from the present ones, the gauge is shown instead of the gift.
        if (vNewPassInfo && CheckNewPassState() is var state)
            vNewPassInfo.Show(state == E_PASS_LOBBY_STATE.E_GET_REWARD && start != Pass.GetCurrentTierPoint() ? E_PASS_LOBBY_STATE.E_PROGRESS_GAUGE : state, start);
    }

    /// <summary>Where the gauge stood before the gain, where it stops, and whether it runs over there.</summary>
    static (int Start, int Last, bool IsFull) Gain()
    {
        var record = Pass.aSurgePassAchieve;
        // The earlier standing is the present one less the temporary points, so this gives the
        // right start only until CountGain resets them.
        var before = Pass.StandingAt(record.aTierPoint - Pass.aTempAddPoint, record.aBonusPoint - Pass.aTempAddBonusPoint);
        // If the standing before the gain already had bonus points, the bonus gain counts on the
        // gauge, otherwise the tier gain.
        var (start, gain) = (before.Gained, before.BonusPoint >= 1 ? Pass.aTempAddBonusPoint : Pass.aTempAddPoint);
        var rest = Math.Max(0, Pass.vSurgePassMaxTierPoint - start);
        // With a maximum of 10, a start of 7 and a gain of 5, the rest is 3: the gauge stops at 10
        // and has run full. Without earlier bonus points it counts as full only if fewer than two
        // tiers have a gift to take.
        return (start, start + Math.Min(rest, gain), gain >= rest && (before.BonusPoint >= 1 || GetNewPassRewardCount(Pass.GetCurrentTierIndex(), Pass.GetFirstTapToGetTier()) < 2));
    }

    void CountGain()
    {
        // The flight of the points, the state and the gain all come before the resets below, since
        // the sums are gone after them.
        if (Pass.aTempAddPoint + Pass.aTempAddBonusPoint + Pass.aTempAddHiddenPoint is not 0 and var all) Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.PASS_POINT, all);
        var state = CheckNewPassState();
        var (start, last, isFull) = Gain();
        // Nothing counts up between seasons, at a locked tier or without tier or bonus points
        // gained. If a gift can be taken, the gauge runs only when this gain fills it; otherwise
        // the gift is shown at once.
        var counts = state is not (E_PASS_LOBBY_STATE.E_CLOSE_SEASON or E_PASS_LOBBY_STATE.E_TIER_LOCK) && Pass.aTempAddPoint + Pass.aTempAddBonusPoint > 0
            && (state == E_PASS_LOBBY_STATE.E_PROGRESS_GAUGE || isFull);
        Pass.ResetTempPassPoint();
        Pass.ResetTempBonusPoint();
        Pass.ResetTempHiddenPoint();
        // An earlier run is stopped first, or two routines would write to the same gauge.
        Stop(mGauge);
        // A component that isn't live can't play the count, so the final state is set directly.
        if (counts && IsLive) mGauge = Run(AnimateNewPassGaugeDelta(start, last, isFull));
        else vNewPassInfo!.Show(state, Pass.GetCurrentTierPoint());
    }

    IEnumerator AnimateNewPassGaugeDelta(int pStart, int pLast, bool pIsFull)
    {
        vNewPassInfo!.Show(E_PASS_LOBBY_STATE.E_PROGRESS_GAUGE, pStart);
        yield return Wait.Seconds(vNewFirstStartTime);
        // From 7 to 10 this shows 8, 9 and 10, each with its sound and pause. If start and end are
        // equal, no step is made.
        while (pStart < pLast)
        {
            vNewPassInfo.Show(E_PASS_LOBBY_STATE.E_PROGRESS_GAUGE, ++pStart);
            Sounds.Play("Fe_surge_pass_gauge");
            yield return Wait.Seconds(vNewIntervalTime);
        }
        // A gauge that didn't run full stays at its last point; a full one turns into the gift.
        if (!pIsFull) yield break;
        vNewPassInfo.Show(E_PASS_LOBBY_STATE.E_GET_REWARD, pStart);
        if (vNewPassInfo.vAnimPassGet) vNewPassInfo.vAnimPassGet.Play();
        Sounds.Play("Fe_surge_pass_reward");
    }

    /// <summary>
    /// The order decides: the time between seasons hides everything else, and a gift to take goes
    /// before a locked tier.
    /// </summary>
    public static E_PASS_LOBBY_STATE CheckNewPassState() => Pass.aSeasonType == SeasonType.Intermediate ? E_PASS_LOBBY_STATE.E_CLOSE_SEASON
        : Pass.CanGetReward() ? E_PASS_LOBBY_STATE.E_GET_REWARD
        : Pass.IsCurrenTierLocked() ? E_PASS_LOBBY_STATE.E_TIER_LOCK
        : E_PASS_LOBBY_STATE.E_PROGRESS_GAUGE;

    /// <summary>Tiers with a gift to take, both ends included.</summary>
    public static int GetNewPassRewardCount(int pCurrentTierIndex, int pFirstTapToGetTier)
    {
        var count = 0;
        // Goes down from the current tier to the first one with a gift, but not below 0: 5 and 3
        // check the tiers 5, 4 and 3. A tier counts once, however many of its gifts are open, and
        // the kind with index 2 is asked for only with the new pass type. If the current tier lies
        // below the first, the count is 0.
        for (var tier = pCurrentTierIndex; tier >= Math.Max(0, pFirstTapToGetTier); tier--)
            if (Pass.CanGetReward(tier, 0) || Pass.CanGetReward(tier, 1) || Pass.IsNewPassType && Pass.CanGetReward(tier, 2)) count++;
        return count;
    }

    public void OnClickRank()
    {
        GolfRanking.ShowRanking();
        ShowLeague(GameUserData.main);
    }

    public void OnClickTrophyQuest() => GolfQuest.ShowTrophyQuest();

    public void OnClickPassMain()
    {
        // The pattern also fails if there is no pass panel, so the tap then does nothing.
        if (vNewPassInfo is { vPassLobbyState: not E_PASS_LOBBY_STATE.E_CLOSE_SEASON }) GolfPass.ShowGolfPassMain();
    }

    /// <summary>The mark of doubled points comes with the watcher's word.</summary>
    internal void Listen(bool pOn)
    {
        // The mark is cleared whether listening starts or ends, so that an old event doesn't stay
        // on the panel; OnRecvPlayPromotionEvent sets it again.
        if (vNewPassInfo) vNewPassInfo.SetPassPointPromotionEvent(null);
        if (GameManager.main is not { aGamePlayPromotionEvent: { } watcher } || !watcher) return;
        if (pOn) watcher.AddListener(this);
        else watcher.ClearListener(aListenerName);
    }

    public string aListenerName => "FEUserInfo";
    public IReadOnlyList<GameNetworkProtocol.eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.PASS_POINT];

    public void OnRecvPlayPromotionEvent(GameNetworkProtocol.UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        // An expired event is passed on as null, which takes the mark away as Listen does.
        if (pPlayPromotionEvent.event_type == GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.PASS_POINT && vNewPassInfo) vNewPassInfo.SetPassPointPromotionEvent(pIsExpired ? null : pPlayPromotionEvent);
    }
}
