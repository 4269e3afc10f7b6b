/*
 * Checks what GamePlayPromotionEvent tells its listeners as time goes by. Grant stores promotions
 * in the shared user data and has the watcher add them, Pass moves the clock and the loop, and a
 * Listener collects what it hears until Take empties it. The loop is shared with other tests, so
 * it is reset before and after each one.
 */
namespace TeeSurge.Tests;

/// <summary>What screens hear of promotions.</summary>
[Collection("Loop")]
public sealed class PromotionTests : IDisposable
{
    sealed class Listener(string name, params eUSER_GAME_EVENT_TYPE[] types) : IPlayPromotionEventListener
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Runs inside the watcher's call, which lets a test change the registrations while
        /// listeners are being told.
        /// </summary>
        public Action? OnHeard;
        public string aListenerName => name;
        public IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType => types;

        public void OnRecvPlayPromotionEvent(UserGameEvent promotion, bool isExpired)
        {
            Heard.Add($"{promotion.event_type}{(isExpired ? " over" : "")}");
            OnHeard?.Invoke();
        }

        /// <summary>
        /// Emptying the list makes each assertion see only what came since the one before; an empty
        /// text means silence.
        /// </summary>
        public string Take()
        {
            var heard = string.Join(',', Heard);
            Heard.Clear();
            return heard;
        }
    }

    static readonly eUSER_GAME_EVENT_TYPE fee = eUSER_GAME_EVENT_TYPE.TOUR_FEE, gold = eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD, drive = eUSER_GAME_EVENT_TYPE.LONG_DRIVE;

    readonly GamePlayPromotionEvent watcher;
    DateTime now = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    public PromotionTests()
    {
        Loop.Reset();
        // The lambda reads the field at each call, so a later change of now takes effect at once.
        TimeUtil.aDeviceUtcNow = () => now;
        watcher = new Node("Promotion").Add<GamePlayPromotionEvent>();
        Loop.Step(0.1f);
    }

    public void Dispose() => Loop.Reset();

    /// <summary>
    /// Starts an hour ago and is therefore running. With uses at 0 there is no limit; with uses at
    /// 2 and left at 0 it is used up and told as over, however many seconds remain.
    /// </summary>
    UserGameEvent Promotion(eUSER_GAME_EVENT_TYPE type, double seconds, int uses = 0, int left = 0) =>
        new() { event_type = type, start_date = now.AddHours(-1), end_date = now.AddSeconds(seconds), max_count = uses, count = left };

    void Grant(params List<UserGameEvent> promotions)
    {
        GameUserData.main.SetUserGameEventList(new() { aUserEventList = promotions });
        watcher.AddPlayPromotionEvent();
    }

    /// <summary>
    /// Clock and loop move by the same amount, which keeps end dates in step with the watcher's
    /// rhythm of one second.
    /// </summary>
    void Pass(float seconds)
    {
        now = now.AddSeconds(seconds);
        Loop.Step(seconds);
    }

    [Fact]
    public void ARunningPromotionIsToldEachSecondAndItsEndOnce()
    {
        // The fee ends after 1.5 seconds. The assertions fall at 0.1, 0.2, 1.2, 2.2 and 3.2
        // seconds: it is still running at the third, told as over at the fourth and gone at the
        // fifth. The used-up drive is told as over each time, and gold, though listened for, isn't
        // told.
        Grant(Promotion(fee, 1.5), Promotion(gold, 60), Promotion(drive, 60, 2));
        Listener all = new("all", fee, gold, drive), none = new("none");
        watcher.AddListener(all);
        watcher.AddListener(none);
        Pass(0.1f);
        Assert.Equal("TOUR_FEE,LONG_DRIVE over", all.Take());
        Pass(0.1f);
        Assert.Equal("", all.Take());
        for (var i = 0; i < 10; i++) Pass(0.1f);
        Assert.Equal("TOUR_FEE,LONG_DRIVE over", all.Take());
        for (var i = 0; i < 10; i++) Pass(0.1f);
        Assert.Equal("TOUR_FEE over,LONG_DRIVE over", all.Take());
        for (var i = 0; i < 10; i++) Pass(0.1f);
        Assert.Equal(("LONG_DRIVE over", ""), (all.Take(), none.Take()));
    }

    /// <summary>Its drives would be refused, while others are left.</summary>
    [Fact]
    public void BeforeItsDayThereIsNoPromotionEither()
    {
        Grant(Promotion(drive, 90_000));
        Listener all = new("all", drive);
        watcher.AddListener(all);
        string Second()
        {
            for (var i = 0; i < 10; i++) Pass(0.1f);
            return all.Take();
        }
        // How many tellings fall into the first second is left open here; each later second must
        // bring exactly one.
        Assert.StartsWith("LONG_DRIVE", Second());
        // The start lay an hour back, so a day earlier is about 23 hours before it.
        now = now.AddDays(-1);
        Assert.Equal("LONG_DRIVE over", Second());
        now = now.AddDays(1);
        Assert.Equal("LONG_DRIVE", Second());
    }

    [Fact]
    public void ANameBelongsToOneListenerUntilItIsCleared()
    {
        Grant(Promotion(drive, 60));
        Listener first = new("drive", drive), second = new("drive", drive);
        watcher.AddListener(first);
        watcher.AddListener(second);
        Pass(0.1f);
        Assert.Equal(("LONG_DRIVE", ""), (first.Take(), second.Take()));
        // Adding the same listener again doesn't double it, but it hears at the very next step
        // instead of a second after the last telling.
        watcher.AddListener(first);
        Pass(0.1f);
        Assert.Equal("LONG_DRIVE", first.Take());
        watcher.ClearListener("drive");
        watcher.AddListener(second);
        // The listener removes its own name while it is being told. The watcher must bear that,
        // and the full second that follows must bring nothing more.
        second.OnHeard = () => watcher.ClearListener("drive");
        Pass(0.1f);
        Pass(1);
        Assert.Equal(("", "LONG_DRIVE"), (first.Take(), second.Take()));
    }
}
