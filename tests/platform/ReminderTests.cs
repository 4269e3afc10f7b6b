/*
 * Checks which reminders are planned, for what time, and what the platform is then told. The plan
 * tests give ReminderPlan.Make a ReminderState and read the result by id. The others go through
 * LocalNotificationMgr, whose changes reach the platform at the next Loop.Step, where Recorder
 * notes them in place of a real platform. Time stands still at sNoon unless a test moves it.
 */
namespace TeeSurge.Tests;

/// <summary>What the game hands to the platform to remind the player of.</summary>
[Collection("Loop")]
public sealed class ReminderTests : IDisposable
{
    sealed class Recorder : QJFacade
    {
        public readonly Dictionary<int, (long Delay, string Text)> Alarms = [];

        public override object? Call(string pMethod, params object?[] pArgs)
        {
            // Alarms are kept by id, so registering an id again replaces it. The casts unbox, so
            // the id must come as int and the delay as long, or the call throws.
            if (pMethod == "registerAlarm") Alarms[(int)pArgs[0]!] = ((long)pArgs[1]!, (string)pArgs[2]!);
            if (pMethod == "cancelAlarm") Alarms.Remove((int)pArgs[0]!);
            return null;
        }
    }

    static readonly DateTime sNoon = new(2026, 5, 12, 12, 0, 0);

    readonly Recorder mPlatform = new();
    readonly LocalNotificationMgr mReminders;

    public ReminderTests()
    {
        Loop.Reset();
        TestTables.Load();
        TimeUtil.aDeviceUtcNow = () => sNoon;
        QJPlugController.qjFacade = mPlatform;
        mReminders = LocalNotificationMgr.instance;
        mReminders.aIsPushAllow = true;
        mReminders.aIsNightPush = false;
    }

    public void Dispose() => Loop.Reset();

    /// <summary>It is noon, and the night lasts from nine to nine.</summary>
    static ReminderState State => new() { UtcNow = sNoon, Zone = TimeZoneInfo.Utc, Morning = TimeSpan.FromHours(9), Night = TimeSpan.FromHours(21) };

    /// <summary>
    /// ToDictionary throws on a repeated id, so a plan read this way is also checked for unique
    /// ids.
    /// </summary>
    static Dictionary<int, LocalNotificationInfo> Plan(ReminderState pState) => ReminderPlan.Make(pState).ToDictionary(info => info.id);

    /// <summary>Without those for who stays away for days.</summary>
    static string Times(ReminderState pState) =>
        string.Join(' ', ReminderPlan.Make(pState).Where(info => info.id is not (>= 700 and < 750 or >= 1800 and < 1900)).OrderBy(info => info.id).Select(info => $"{info.id}:{info.aTargetTime:d.HHmm}"));

    /// <summary>
    /// A time that is already now is not planned, one minute ahead is. From noon, 539 minutes lead
    /// to 20:59 and are kept, 540 to 21:00 and are dropped unless nights are allowed; 1259 lead to
    /// 8:59 and are dropped, 1260 to 9:00 and are kept.
    /// </summary>
    [Theory]
    [InlineData(0, false, false), InlineData(1, false, true)]
    [InlineData(9 * 60 - 1, false, true), InlineData(9 * 60, false, false), InlineData(9 * 60, true, true)] // until 21:00
    [InlineData(21 * 60 - 1, false, false), InlineData(21 * 60, false, true)] // from 9:00
    public void NobodyIsWokenAtNight(int pMinutes, bool pNights, bool pIsSet)
    {
        var plan = Plan(State with { IsAllowedAtNight = pNights, FreeBags = (sNoon.AddMinutes(pMinutes), 1) });
        Assert.Equal(pIsSet, plan.ContainsKey(600));
        if (pIsSet) Assert.Equal(sNoon.AddMinutes(pMinutes), plan[600].aTargetTime);
    }

    [Fact]
    public void WhoWantsNoneGetsNone() => Assert.Empty(ReminderPlan.Make(State with { IsAllowed = false, HasPassPoints = true }));

    /// <summary>Noon, seven and nine o'clock: what still waits is said again.</summary>
    [Fact]
    public void OneGolfersReminders() => Assert.Equal(
        "201:13.0700 321:13.0000 322:15.0000 380:16.1200 501:12.1500 1200:13.1200 1201:14.1200 1202:15.1200 1206:12.1900 1208:13.1900 1210:14.1900 1302:12.1300",
        Times(State with
        {
            IsAllowedAtNight = true, Tour = 3, HasFreeDrive = true, LongDriveEnd = sNoon.AddHours(4),
            Trainings = [new(1, sNoon, sNoon.AddHours(3), 0), new(2, sNoon, sNoon.AddMinutes(29), 0)],
            Championship = ([sNoon.AddHours(2), sNoon.AddHours(22)], "Noti_Champs_Remain_Qualifying"), Pass = (sNoon.AddHours(84), SeasonType.New, true),
        }));

    /// <summary>
    /// Times writes id:day.HHmm. The bag is ready at 15:00; free bags 59 minutes later are joined
    /// with it as 110 at 15:59, while a full hour leaves 100 at 15:00 and 600 at 16:00.
    /// </summary>
    [Theory]
    [InlineData(59, "110:12.1559")] // both at the later time
    [InlineData(60, "100:12.1500 600:12.1600")]
    public void ReadyAndFreeBagsComeTogether(int pMinutes, string pTimes) => Assert.StartsWith(pTimes, Times(State with
    {
        Bags = [new("Green bag", sNoon, sNoon.AddHours(3))], FreeBags = (sNoon.AddHours(3).AddMinutes(pMinutes), 0),
    }));

    /// <summary>A day of another offset shifts nothing.</summary>
    [Fact]
    public void SummerTimeIsThatOfTheDay()
    {
        // The zone is UTC with an hour more from 13 May, the day after sNoon. Noon UTC on that day
        // is 13:00 there, so the target must use the offset of its own day; today's would give
        // 12:00.
        var zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.Zero, "", "", "", [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 5, 13), TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 10, 13))]);
        var plan = Plan(State with { Zone = zone, IsAllowedAtNight = true, FreeBags = (sNoon.AddDays(1), 0) });
        Assert.Equal(sNoon.AddDays(1).AddHours(1), plan[600].aTargetTime);
    }

    [Fact]
    public void ThePlatformHoldsWhatIsStillTrue()
    {
        mPlatform.Alarms[1903] = mPlatform.Alarms[380] = default; // left by an earlier run
        GameUserData.main.aUserTourDic[2] = new();
        GameUserData.main.aTraining.vTrainingSlot[1] = new() { vState = Training.TrainingState.Training, vStartDate = sNoon, vEndDate = sNoon.AddHours(3) };
        mReminders.SetNotification();
        Loop.Step(0.01f);
        Assert.Equal(2, mPlatform.Alarms.Count); // the player's data isn't there yet
        mReminders.aIsRecvPacket = true;
        Loop.Step(0.01f);
        Assert.Equal(3 * 3_600_000, mPlatform.Alarms[501].Delay);
        Assert.Contains(701, mPlatform.Alarms.Keys);
        // Ids 380 and 1903 aren't in the plan and are cancelled though this run never set them;
        // 520, for a day without training, doesn't apply while one runs.
        Assert.DoesNotContain(mPlatform.Alarms.Keys, id => id is 380 or 520 or 1903);
        GameUserData.main.aTraining.vTrainingSlot[1] = null;
        // With the slot empty, the next step swaps 501 for 520.
        mReminders._SetTrainingNoti();
        Loop.Step(0.01f);
        Assert.DoesNotContain(501, mPlatform.Alarms.Keys);
        Assert.Contains(520, mPlatform.Alarms.Keys);
        mReminders.aIsPushAllow = false;
        Loop.Step(0.01f);
        Assert.Empty(mPlatform.Alarms);
    }

    /// <summary>The lobby stays open behind other windows, and goes on looking whether anything has changed.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void OnlyForWhoIsHereTheTimeBeginsAnew(bool pIsInFront)
    {
        GolfFront.sMain = new Node("Lobby") { Active = false }.Add<GolfFront>();
        GameUserData.main.aUserTourDic[2] = new();
        mReminders.aIsRecvPacket = true;
        mReminders.SetNotification();
        Loop.Step(0.01f);
        Assert.Contains(520, mPlatform.Alarms.Keys); // a day without training
        // Emptied so that 520 can come back just by being registered anew.
        mPlatform.Alarms.Clear();
        Loop.Tell(Hook.Focused, pIsInFront);
        TimeUtil.aDeviceUtcNow = () => sNoon.AddMinutes(10);
        // 3100 steps of 0.1 are 310 seconds, a little past the five minutes. In front, 520 is
        // counted from the new time and registered again; behind other windows nothing new is sent
        // for it.
        for (var i = 0; i < 3100; i++) Loop.Step(0.1f); // a look every five minutes
        Assert.Equal(pIsInFront, mPlatform.Alarms.ContainsKey(520));
    }
}
