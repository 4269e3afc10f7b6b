/*
 * Shows the road as a list with one row for each step, and lets the player jump to a step or take
 * its gift. Show builds the rows and works out mNow, then FindGifts sets mCurrent and mLegend; the
 * jump buttons and scrolling read only these indices. A tap on a row comes back through Claim or
 * Tell, and a claim that succeeds runs FindGifts again. Until Init or a Sample has filled the
 * rows, the indices lead to no row and the buttons stay hidden.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The road of the week: own points unlock one gift after the other.</summary>
public sealed class ClanInnerPoint : Component
{
    public ListState vList = null!;
    public Text vTrophyCount = null!;
    public Countdown vTime = null!;
    public UITooltip vTooltip = null!;
    /// <summary>To the first gift that wasn't taken, to where the points stand, and to the legendary one; each while that is out of sight.</summary>
    public Node vGotoCurrentBtn = null!, vGotoNowBtn = null!, vLegendBtn = null!;
    /// <summary>Seconds in which the list runs to a step.</summary>
    public float vScrollingTargetTime = 0.6f;
    /// <summary>Seconds that a tapped gift jumps before it is asked for.</summary>
    public float vRequestWaitTime = 0.25f;

    Action? mTaken;
    /// <summary>By step.</summary>
    ClanQuestListItem[] mRows = [];
    /// <summary>
    /// Places in mRows, counted from the road's start; -1 stands for none.
    /// </summary>
    int mCurrent = -1, mNow = -1, mLegend = -1;

    /// <summary>Something waits to be taken.</summary>
    public static bool aIsReady => GameUserData.main is { aClanQuestSortedtList: { } steps } user && steps.aList.Exists(step => step.aItemGet == 0 && step.aClanPoint <= user.aClanQuestPoint);

    /// <param name="taken">Runs after each gift.</param>
    /// <param name="seeks">The list goes to the first gift that wasn't taken.</param>
    public void Init(Action? taken, bool seeks)
    {
        mTaken = taken;
        // Without steps the rows and the countdown stay as they are.
        if (GameUserData.main.aClanQuestSortedtList is not { } steps) return;
        Show(steps, GameUserData.main.aClanQuestPoint, seeks);
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE) is { } league) vTime.Begin(league.aActiveEndDate);
    }

    void Show(GameUserData.ClanQuestRewardSortedList steps, int points, bool seeks = true)
    {
        vTrophyCount.Value = Words.Of("Clan_Road_Points", points);
        mRows = new ClanQuestListItem[steps.Count];
        mNow = steps.FindClanQuestIndex(points);
        // The first row filled takes the last step: of 12 steps, it gets index 11 and the twelfth
        // row index 0. The entry that the list hands over is ignored for that reason.
        var i = steps.Count;
        vList.Fill(steps.aList, (row, _) =>
        {
            i--; // the last step is on top
            mRows[i] = row.Get<ClanQuestListItem>()!;
            // The gauge starts at the points of the step before. With 200 points, the row from 190
            // to 230 is filled to 10 / 40, a quarter.
            mRows[i].Set(steps[i]!, i == 0 ? 0 : steps[i - 1]!.aClanPoint, points, i == mNow);
        });
        // Comes before the scroll, which needs the new mCurrent.
        FindGifts(steps);
        if (seeks) WhenEnabled();
    }

    void FindGifts(GameUserData.ClanQuestRewardSortedList steps) =>
        (mCurrent, mLegend) = (steps.FindCurrentRewardIdx(), steps.aList.FindIndex(step => step.aItemGet == 0 && ClanQuestListItem.IsLegend(step)));

    /// <summary>
    /// An index outside the rows, -1 included, gives null, so callers need no check of their own.
    /// </summary>
    ClanQuestListItem? RowAt(int step) => mRows.ElementAtOrDefault(step) is { } row && row ? row : null;

    protected override void WhenEnabled()
    {
        vTooltip.Node.Active = false;
        // Once every gift is taken mCurrent is -1, and the list goes to the last step instead.
        if (RowAt(mCurrent >= 0 ? mCurrent : mRows.Length - 1) is { } row) vList.ScrollTo(row.Node);
    }

    protected override void EachFrame()
    {
        vGotoCurrentBtn.Active = IsAway(mCurrent);
        // Where two targets are the same step only one button shows: the gift to take goes before
        // the current place, and that before the legendary one.
        vGotoNowBtn.Active = mNow != mCurrent && IsAway(mNow);
        vLegendBtn.Active = mLegend != mCurrent && mLegend != mNow && IsAway(mLegend);
    }

    bool IsAway(int step) => RowAt(step) is { } row && !vList.IsSeen(row.Node);

    public void OnClickGotoCurrent() => Run(Scroll(mCurrent));
    public void OnClickGotoNow() => Run(Scroll(mNow));
    public void StartFindLegendReward() => Run(Scroll(mLegend));

    IEnumerator Scroll(int step)
    {
        using var hold = GameLock.Hold("QuestScrolling", this);
        if (hold == null || RowAt(step) is not { } row) yield break;
        vList.ScrollTo(row.Node, vScrollingTargetTime);
        // The lock is held until this wait is over; without it the lock would end as soon as the
        // scroll began.
        yield return Wait.Seconds(vScrollingTargetTime);
    }

    /// <summary>Why a gift can't be taken.</summary>
    public void Tell(ClanQuestListItem item, ClanQuestReward step) =>
        vTooltip.Tell(step.aItemGet != 0 ? Words.Of("Quest_Tooltip_AlreadyRecv") : Words.Of("Clan_Quest_Tooltip_Require", Words.Of(step.aClanPoint)), item.Node, item.vTooltipRef.Position);

    /// <summary>One claim at a time; a failed one is ready again.</summary>
    public void Claim(ClanQuestListItem item, ClanQuestReward step) => Run(Take(item, step));

    IEnumerator Take(ClanQuestListItem item, ClanQuestReward step)
    {
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE) is not GMEventClanLeague league)
        {
            Logger.LogError("lClanLeagueEvent is null");
            yield break;
        }
        using var ask = this.Ask(server => server.RequestGainClanQuestGoods(league.aClanSeason, step.aID), vRequestWaitTime);
        // Leaves before the gift starts to jump, so nothing has to be stopped.
        if (!ask.aIsSent) yield break;
        item.ShowTaking(true);
        yield return ask;
        // Stops the jump before the reply is looked at, so that a failure ends it too. The step is
        // then still untaken and can be tapped again.
        item.ShowTaking(false);
        if (ask.aReply is not { } reply) yield break;
        // Has to come before ShowState and FindGifts, which both read it.
        step.aItemGet = 1;
        item.ShowState();
        if (GameUserData.main.aClanQuestSortedtList is { } steps) FindGifts(steps);
        TrophyQuestPopup.Give(ClanQuestListItem.Opened(step.aReward), reply);
        mTaken?.Invoke();
    }

    public void Sample() => Sample(190);

    /// <summary>
    /// Fills the road without the user's data. Steps below the points count as taken, one that
    /// equals them stays ready: 190 gives six taken, one ready and five ahead, while 200 gives
    /// seven taken and none ready.
    /// </summary>
    public void Sample(int points)
    {
        (int Points, REWARD_TYPE Type, int Code, int Count)[] steps =
        [
            (15, REWARD_TYPE.COIN, 0, 100), (35, REWARD_TYPE.GOLFBALL, 2002, 3), (60, REWARD_TYPE.GEM, 0, 5), (90, REWARD_TYPE.COIN, 0, 200), (120, REWARD_TYPE.GOLFBOX_RATE, 2, 1), (155, REWARD_TYPE.GOLFBALL, 2004, 3),
            (190, REWARD_TYPE.GEM, 0, 10), (230, REWARD_TYPE.COIN, 0, 300), (270, REWARD_TYPE.GOLFBOX_RATE, 3, 1), (310, REWARD_TYPE.GOLFBALL, 2004, 5), (350, REWARD_TYPE.GEM, 0, 15), (400, REWARD_TYPE.TROPHY_QUEST_LEGEND, GolfBagTypeSpecTable.get.GetSpec(4, 1)?.aGolfBagID ?? 0, 1),
        ];
        Show(new(steps.Select((step, i) => new ClanQuestReward { aID = i + 1, aClanPoint = step.Points, aReward = new(step.Type, step.Code, step.Count), aItemGet = step.Points < points ? 1 : 0 })), points);
    }
}
