using System.Collections;

namespace TeeSurge;

/// <summary>The road of the week: own points unlock one gift after the other.</summary>
public sealed class ClanInnerPoint : Component
{
    const float cGlide = 0.4f;

    public ListState vList = null!;
    public Text vTrophyCount = null!;
    public Countdown vTime = null!;
    /// <summary>Back to the gift that comes next, while it is out of sight.</summary>
    public Node vGotoCurrentBtn = null!;

    Action? mTaken;
    Node? mFocus;
    /// <summary>By step.</summary>
    Node[] mRows = [];
    /// <summary>There is a gift that wasn't taken yet.</summary>
    bool mLeads;

    /// <summary>Something waits to be taken.</summary>
    public static bool aIsReady => GameUserData.main is { aClanQuestSortedtList: { } steps } user && steps.aList.Exists(step => step.aItemGet == 0 && step.aClanPoint <= user.aClanQuestPoint);

    /// <param name="taken">Runs after each gift.</param>
    public void Init(Action? taken)
    {
        mTaken = taken;
        if (GameUserData.main.aClanQuestSortedtList is not { } steps) return;
        Show(steps, GameUserData.main.aClanQuestPoint);
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE) is { } league) vTime.Begin(league.aActiveEndDate);
    }

    void Show(GameUserData.ClanQuestRewardSortedList steps, int points)
    {
        vTrophyCount.Value = Words.Of("Clan_Road_Points", points);
        mRows = new Node[steps.Count];
        var i = steps.Count;
        vList.Fill(steps.aList, (row, _) =>
        {
            i--; // the last step is on top
            row.Get<ClanQuestListItem>()!.Set(steps[i]!, i == 0 ? 0 : steps[i - 1]!.aClanPoint, points);
            mRows[i] = row;
        });
        FindNext(steps, points);
        WhenEnabled();
    }

    /// <summary>The first gift to take, else the one that comes next.</summary>
    void FindNext(GameUserData.ClanQuestRewardSortedList steps, int points)
    {
        var next = steps.aList.FindIndex(step => step.aItemGet == 0 && step.aClanPoint <= points) is >= 0 and var ready ? ready : Math.Min(steps.FindClanQuestIndex(points), steps.Count - 1);
        (mFocus, mLeads) = (mRows.ElementAtOrDefault(next), steps[next]?.aItemGet == 0);
    }

    protected override void WhenEnabled()
    {
        if (mFocus is { } row && row) vList.ScrollTo(row);
    }

    protected override void EachFrame() => vGotoCurrentBtn.Active = mLeads && mFocus is { } row && row && !vList.IsSeen(row);

    public void OnClickGotoCurrent()
    {
        if (mFocus is { } row && row) vList.ScrollTo(row, cGlide);
    }

    /// <summary>One claim at a time; a failed one is ready again.</summary>
    public void Claim(ClanQuestListItem item, ClanQuestReward step) => Run(Take(item, step));

    IEnumerator Take(ClanQuestListItem item, ClanQuestReward step)
    {
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE) is not GMEventClanLeague league)
        {
            Logger.LogError("lClanLeagueEvent is null");
            yield break;
        }
        using var ask = this.Ask(server => server.RequestGainClanQuestGoods(league.aClanSeason, step.aID));
        yield return ask;
        if (ask.aReply is not { } reply) yield break;
        step.aItemGet = 1;
        item.ShowState();
        if (GameUserData.main.aClanQuestSortedtList is { } steps) FindNext(steps, GameUserData.main.aClanQuestPoint);
        TrophyQuestPopup.Give(ClanQuestListItem.Opened(step.aReward), reply);
        mTaken?.Invoke();
    }

    public void Sample() => Sample(190);

    public void Sample(int points)
    {
        (int Points, REWARD_TYPE Type, int Code, int Count)[] steps =
        [
            (15, REWARD_TYPE.COIN, 0, 100), (35, REWARD_TYPE.GOLFBALL, 2002, 3), (60, REWARD_TYPE.GEM, 0, 5), (90, REWARD_TYPE.COIN, 0, 200), (120, REWARD_TYPE.GOLFBOX_RATE, 2, 1), (155, REWARD_TYPE.GOLFBALL, 2004, 3),
            (190, REWARD_TYPE.GEM, 0, 10), (230, REWARD_TYPE.COIN, 0, 300), (270, REWARD_TYPE.GOLFBOX_RATE, 3, 1), (310, REWARD_TYPE.GOLFBALL, 2004, 5), (350, REWARD_TYPE.GEM, 0, 15), (400, REWARD_TYPE.GOLFBOX_RATE, 4, 1),
        ];
        Show(new(steps.Select((step, i) => new ClanQuestReward { aID = i + 1, aClanPoint = step.Points, aReward = new(step.Type, step.Code, step.Count), aItemGet = step.Points < points ? 1 : 0 })), points);
    }
}
