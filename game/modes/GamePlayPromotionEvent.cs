namespace TeeSurge;

/// <summary>A screen that shows promotions.</summary>
public interface IPlayPromotionEventListener
{
    /// <summary>No two listeners of the same time share it.</summary>
    string aListenerName { get; }
    IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; }
    void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired);
}

/// <summary>Tells the screens once a second which promotions run, and once when one is over.</summary>
public sealed class GamePlayPromotionEvent : Component
{
    /// <summary>As <see cref="GameUserData.GetUserGameEvent"/> gives them, fees and prizes of tours never come together.</summary>
    static readonly eUSER_GAME_EVENT_TYPE[] sWatched =
        [eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD, eUSER_GAME_EVENT_TYPE.CHAMS_FEE, eUSER_GAME_EVENT_TYPE.LONG_DRIVE, eUSER_GAME_EVENT_TYPE.PASS_POINT];

    readonly List<UserGameEvent> mEvents = [];
    /// <summary>A callback may add or remove listeners.</summary>
    readonly List<IPlayPromotionEventListener> mTold = [];
    float mElapsedTime;
    bool mHasNew;

    public Dictionary<string, IPlayPromotionEventListener> aEvtListener { get; } = [];

    /// <summary>Looks anew at what the server has granted. Listeners hear of it with the next pass.</summary>
    public void AddPlayPromotionEvent()
    {
        mEvents.Clear();
        foreach (var type in sWatched)
            if (GameUserData.main.GetUserGameEvent(type) is { } promotion) mEvents.Add(promotion);
    }

    /// <summary>The next frame tells all, also who is there already and has been filled anew. A name that is taken stays with its listener.</summary>
    public void AddListener(IPlayPromotionEventListener pPlayPromotionEventListener)
    {
        mHasNew = true;
        var name = pPlayPromotionEventListener.aListenerName;
        if (aEvtListener.TryGetValue(name, out var present) && IsThere(present)) return;
        aEvtListener[name] = pPlayPromotionEventListener;
    }

    public void ClearListener(string pPlayPromotionEventListenerName) => aEvtListener.Remove(pPlayPromotionEventListenerName);
    public void ClearAllListener() => aEvtListener.Clear();

    static bool IsThere(IPlayPromotionEventListener pListener) => pListener is not EngineObject part || part;

    protected override void EachFrame()
    {
        mElapsedTime += Clock.Delta;
        if (!mHasNew && mElapsedTime < 1) return;
        mElapsedTime %= 1;
        mHasNew = false;
        Tell();
    }

    void Tell()
    {
        var now = TimeUtil.UtcNow;
        for (var i = 0; i < mEvents.Count; i++)
        {
            var promotion = mEvents[i];
            var isOver = now >= promotion.end_date;
            if (isOver) mEvents.RemoveAt(i--);
            mTold.Clear();
            mTold.AddRange(aEvtListener.Values);
            foreach (var listener in mTold)
                if (IsThere(listener) && listener.aListenEventType.Contains(promotion.event_type)) listener.OnRecvPlayPromotionEvent(promotion, isOver || now < promotion.start_date || promotion is { max_count: > 0, count: <= 0 });
        }
        mTold.Clear();
    }
}
