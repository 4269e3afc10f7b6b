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
            if (pMethod == "registerAlarm") Alarms[(int)pArgs[0]!] = ((long)pArgs[1]!, (string)pArgs[2]!);
            if (pMethod == "cancelAlarm") Alarms.Remove((int)pArgs[0]!);
            return null;
        }
    }

    static readonly DateTime sNoon = DateTime.Today.AddHours(12);

    readonly Recorder mPlatform = new();
    readonly LocalNotificationMgr mReminders;

    public ReminderTests()
    {
        TestTables.Load();
        TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.BOX, ContentCheckTests.ReadServerTable("box"));
        Loop.Reset();
        TimeUtil.aDeviceUtcNow = () => sNoon.ToUniversalTime();
        QJPlugController.qjFacade = mPlatform;
        mReminders = LocalNotificationMgr.instance;
        mReminders.aIsPushAllow = true;
        mReminders.aIsNightPush = false;
    }

    public void Dispose() => Loop.Reset();

    [Theory]
    [InlineData(0, false, false), InlineData(1, false, true)]
    [InlineData(9 * 60 - 1, false, true), InlineData(9 * 60, false, false), InlineData(9 * 60, true, true)] // until 21:00
    [InlineData(21 * 60 - 1, false, false), InlineData(21 * 60, false, true)] // from 9:00
    public void NobodyIsWokenAtNight(int pMinutes, bool pNights, bool pIsSet)
    {
        mReminders.aIsNightPush = pNights;
        Assert.Equal(pIsSet, mReminders._CreateLocalPushData(100, sNoon.AddMinutes(pMinutes), "text") != null);
        Assert.Equal(pIsSet, mPlatform.Alarms.ContainsKey(100));
        if (pIsSet) Assert.Equal(pMinutes * 60_000L, mPlatform.Alarms[100].Delay);
    }

    [Fact]
    public void AReminderIsReplacedAndTakenBack()
    {
        mReminders._CreateLocalPushData(100, sNoon.AddHours(1), "old");
        mReminders._CreateLocalPushData(100, sNoon.AddHours(2), "new", pColor: new("1", "2", "3"));
        Assert.Equal("""{"type":"game","title":"GameTitle","content":"new","title_color":"1","content_color":"2","noti_bg_color":"3","priority":"low"}""", mPlatform.Alarms[100].Text);
        mReminders._SetCancelBagNoti();
        Assert.Single(mPlatform.Alarms); // the player's data isn't there yet
        mReminders.aIsRecvPacket = true;
        mReminders._SetCancelBagNoti();
        Assert.Empty(mPlatform.Alarms);
        mPlatform.Alarms[1903] = default; // left by an earlier run
        mReminders.aIsPushAllow = false;
        mReminders.SetNotification();
        Assert.Empty(mPlatform.Alarms);
    }

    [Fact]
    public void BoxesAndTrainingsRemindOfThemselves()
    {
        var now = TimeUtil.UtcNow;
        var box = GolfBoxSpecTable.get.aSpecs.Values.First(b => b.aBoxRating > 1).aID;
        GameUserData.main.SetGolfBox(new() { aFreeStartBoxTime = now });
        GameUserData.main.SetGolfBox([box, box, 0, 0], [now, now.AddMinutes(-5), default, default], [now.AddHours(3), now.AddHours(1), default, default], 0);
        mReminders.aIsRecvPacket = true;
        mReminders.SetNotification();
        Assert.Equal(3 * 3_600_000, mPlatform.Alarms[100].Delay); // the one that was started last
        Assert.Contains("Noti_Bag_AllOpen", mPlatform.Alarms[100].Text);
        Assert.Contains(600, mPlatform.Alarms.Keys);
        Assert.Equal(LocalPushSpecTable.get.aSpecs.Count, mPlatform.Alarms.Keys.Count(id => id is > 700 and < 710));
        Assert.DoesNotContain(500, mPlatform.Alarms.Keys);
    }
}
