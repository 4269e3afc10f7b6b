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
        Loop.Reset();
        TestTables.Load();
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
    public void ATrainingRemindsOfItsEndAndPlayersWhoStayAwayOfTheGame()
    {
        var now = TimeUtil.UtcNow;
        GameUserData.main.aUserTourDic[2] = new();
        GameUserData.main.aTraining.vTrainingSlot[1] = new() { vState = Training.TrainingState.Training, vStartDate = now, vEndDate = now.AddHours(3) };
        GameUserData.main.aTraining.vTrainingSlot[2] = new() { vState = Training.TrainingState.Training, vStartDate = now, vEndDate = now.AddMinutes(29) };
        mReminders.aIsRecvPacket = true;
        mReminders.SetNotification();
        Assert.Equal(3 * 3_600_000, mPlatform.Alarms[501].Delay);
        Assert.DoesNotContain(mPlatform.Alarms.Keys, id => id is 502 or 520);
        Assert.Contains(701, mPlatform.Alarms.Keys);
        GameUserData.main.aTraining.vTrainingSlot[1] = null;
        mReminders._SetTrainingNoti();
        Assert.DoesNotContain(501, mPlatform.Alarms.Keys);
        Assert.Contains(520, mPlatform.Alarms.Keys);
    }
}
