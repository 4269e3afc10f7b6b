/*
 * Runs a cycle of three states: wait, collect, sleep. OnEvent keeps some events by chance, and the
 * first one kept starts the collecting. Update advances the time; when the collecting time is
 * over, Answer sends at most one emoticon through the tour, and the sleep that follows ignores
 * events.
 */
namespace TeeSurge;

/// <summary>Lets a computer golfer answer what happens with an emoticon now and then, in a manner drawn for the match.</summary>
public sealed class EmoticonBot
{
    readonly StateManager mStates = new();
    readonly List<FeedBackEventMsg> mEvents = [];
    readonly SyncRandom mRandom = new();
    readonly GolfTour mGolfTour;
    readonly GolfHole mGolfHole;
    readonly bool mGentle;
    readonly int mReactMilli;
    readonly FeedBackTendencySpec? mTendency;

    public EmoticonBot(GolfTour pGolfTour, GolfHole pGolfHole)
    {
        (mGolfTour, mGolfHole) = (pGolfTour, pGolfHole);
        mRandom.Randomize();
        // A setting of 300 makes about 30% of the bots gentle.
        mGentle = mRandom.Range(1000) < GameConfig.get.aFeedBackGentlePercentMilli;
        var levels = FeedBackLevelSpecTable.get;
        var ids = levels.aSortedKey;
        // The weights are drawn against 1000, so if they add up to less, the draw can miss and the
        // level with the last key steps in.
        var level = Pick([.. ids.Select(id => levels.GetSpec(id)!)], l => l.aPickPercentMilli, 1000) ?? (ids.Count > 0 ? levels.GetSpec(ids[^1]) : null);
        mReactMilli = level?.aFeedBackPercentMilli ?? 0;
        var tendencies = FeedBackTendencySpecTable.get;
        // Drawn against the sum of the weights, so the last tendency is needed only when this
        // manner has no weighted rows.
        mTendency = Pick(tendencies.GetSpecs(mGentle ? 1 : 2), t => t.aPickPercentMilli)
            ?? (tendencies.aSortedKey.Count > 0 ? tendencies.GetSpec(tendencies.aSortedKey[^1]) : null);

        EmoticonBotState wait = EmoticonBotState.Create(EmoticonBotEState.EWaitEvent), active = EmoticonBotState.Create(EmoticonBotEState.EActiveEvent);
        var sleep = EmoticonBotState.Create(EmoticonBotEState.ESleepEvent);
        wait.MakeTransition("Active", active);
        active.MakeTransition("Sleep", sleep);
        sleep.MakeTransition("Wait", wait);
        // Clearing waits until here because Answer still reads the events on leaving the active
        // state.
        wait.EnterAction = mEvents.Clear;
        active.UpdateAction = () => { if (active.aElapsedTime >= GameConfig.get.aCollectFeedBackTimeMilli) mStates.RecvTransition("Sleep"); };
        active.ExitAction = Answer;
        sleep.UpdateAction = () => { if (sleep.aElapsedTime >= GameConfig.get.aSleepFeedBackTimeMilli) mStates.RecvTransition("Wait"); };
        mStates.Init(wait);
    }

    EmoticonBotEState State => ((EmoticonBotState)mStates.aCurrentState!).aState;

    public void OnEvent(FeedBackEventMsg pEvent)
    {
        // A reaction rate of 0 drops every event.
        if (State == EmoticonBotEState.ESleepEvent || mRandom.Range(1000) >= mReactMilli) return;
        mEvents.Add(pEvent);
        // Later events only join the list; they don't start the collecting again.
        if (mEvents.Count == 1) mStates.RecvTransition("Active");
    }

    public void Update(double pMilliseconds) => mStates.OnUpdate(pMilliseconds);

    void Answer()
    {
        // The sort is stable, so events of equal rank stay in order of arrival.
        foreach (var e in mEvents.OrderBy(Rank))
        {
            var answers = FeedBackDefSpecTable.get.GetSpecs((int)e.aEventCode, e.aSubCode);
            // An event without an answer passes the chance on to the next one.
            if (Pick(answers, a => mGentle ? a.aGentlePercentMilli : a.aRudePercentMilli) is not { } answer) continue;
            var emoticon = new EmoticonMsg();
            emoticon.SetEmoticon(mGolfHole.aGolfer.aIndex, true, answer.aFeedBackCode);
            mGolfTour.OnRecvMsg(emoticon);
            return;
        }
    }

    int Rank(FeedBackEventMsg pEvent)
    {
        var code = (int)pEvent.aEventCode;
        // Without a tendency all events rank 0, which leaves the order of arrival.
        return mTendency == null || code == mTendency.aFirst ? 0 : code == mTendency.aSecond ? 1 : code == mTendency.aThird ? 2 : 3;
    }

    /// <summary>A choice by weight; none without weights, or when the draw goes beyond their sum.</summary>
    T? Pick<T>(List<T> pRows, Func<T, int> pWeight, int pRange = 0) where T : class
    {
        var range = pRange > 0 ? pRange : pRows.Sum(pWeight);
        if (range <= 0) return null;
        // Weights 200 and 300 with range 1000: a draw of 250 drops to 50, then -250, and takes the
        // second row; 700 ends at 200 and takes none.
        var draw = mRandom.Range(range);
        foreach (var row in pRows)
            if ((draw -= pWeight(row)) < 0) return row;
        return null;
    }
}
