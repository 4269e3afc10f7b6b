/*
 * Checks the start panel of the long-drive mode: its shot count, the season's end, the next day's
 * free drives, the clubs button and the best score. The constructor gives the panel an inactive
 * tour node with a prepared LongDriveMode and sets aOnline to 1, which Dispose puts back together
 * with the server offset. Each test first stores shots or rankings through SetLDInfo; all but the
 * last then call Init and read what the panel shows.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class AttemptPanelTests : UiFixture
{
    readonly UILongDriverStart mPanel;

    public AttemptPanelTests()
    {
        LoadTables();
        Preferences.KeepInMemory();
        GameUserData.main.CreateDummyData();
        ChampsScreens.Stand(0, 1, 0);
        var tour = new Node("Match") { Active = false }.Add<GolfTour>();
        LongDriveMode mode = new();
        tour.aMode = mode;
        mode.Prepare();
        mPanel = Make<UILongDriverStart>("stage/events/drive_start");
        mPanel.aTour = tour;
        GameConfig.get.aOnline = 1;
    }

    public override void Dispose()
    {
        TimeUtil.SetServerOffset(0);
        GameConfig.get.aOnline = 0;
        base.Dispose();
    }

    [Theory]
    [InlineData(2, 5, "Free\nx2")]
    [InlineData(0, 5, "x5")]
    public void FreeDrivesAreCountedBeforeThoseThatWereBought(int free, int bought, string shown)
    {
        // With 2 free and 5 bought drives the text names the free ones alone; the bought 5 appear
        // only once no free drive is left.
        GameUserData.main.SetLDInfo(new() { aFreeShot = free, aPayShot = bought }, []);
        mPanel.Init(true);
        Assert.Equal(shown, mPanel.vTextShotCount.Value);
    }

    [Fact]
    public void ASeasonThatEndsBeforeOnesEyesSaysSo()
    {
        GameUserData.main.SetLDInfo(new() { aFreeShot = 1 }, []);
        mPanel.Init(true);
        Frames(2);
        // A local function, so that the text is read anew after the frames in between.
        string Time() => mPanel.vTime.Node.Get<Text>()!.Value;
        Assert.NotEqual("Season over", Time());
        // Four days lead past the season's end. The panel has to notice within two frames, without
        // a second Init.
        TimeUtil.SetServerOffset(TimeSpan.FromDays(4).TotalMilliseconds);
        Frames(2);
        Assert.Equal((AttemptStartPanel.EEVENT_STATE.E_TIME_DONE, "Season over"), (mPanel.aEventState, Time()));
    }

    /// <summary>The panel stood there over midnight, and offered for money what the new day had given.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoIsThereOnTheNextDayIsToldOfItsFreeDrives(bool sleeps)
    {
        using StandInServer server = new() { Answer = (_, _) => (200, """{"errcode":0,"ld_user":{"free_shot":3,"pay_shot":0}}""") };
        GameNetworkManager.ServerAddress = server.Address;
        new Node("Network").Add<GameNetworkManager>();
        GameUserData.main.SetLDInfo(new(), []);
        mPanel.Init(true);
        Seconds(1);
        Assert.True(mPanel.vBtn02Root.Active);
        if (sleeps)
        {
            Loop.Tell(Hook.Paused, true);
            Loop.Tell(Hook.Paused, false);
        }
        else TimeUtil.SetServerOffset(TimeSpan.FromDays(1).TotalMilliseconds);
        // The answer comes over a real connection, so real time must pass: up to 500 turns of one
        // frame and 10 ms, about five seconds, cut short once vBtn02Root is hidden.
        for (var i = 0; i < 500 && mPanel.vBtn02Root.Active; i++, Thread.Sleep(10)) Frames(1);
        Assert.Equal((true, "Free\nx3"), (mPanel.vBtn01Root.Active, mPanel.vTextShotCount.Value));
    }

    /// <summary>Whoever thinks of buying more drives wants to know what they are played with.</summary>
    [Fact]
    public void TheClubsAreShownWhenNoDriveIsLeft()
    {
        GameUserData.main.SetLDInfo(new(), []);
        mPanel.Init(true);
        Seconds(1);
        Assert.Equal(AttemptStartPanel.EEVENT_STATE.E_NEED_SHOT_CNT, mPanel.aEventState);
        Assert.NotNull(Sight.Reach(mPanel.Node.AllBelow<BaseButton>(true).Find(button => button.Node.Name == "Clubs")!.Node));
    }

    /// <summary>Also before his first drive, when this device remembers nothing yet.</summary>
    [Fact]
    public void TheBestDriveIsThatOfTheLeader()
    {
        GameUserData.main.SetLDInfo(new(), [new() { aGSN = -5, aRank = 1, aScore = 342_740 }, new() { aGSN = GameUserData.main.aGSN, aRank = 2, aScore = 301_400 }]);
        var info = mPanel.aTour.aLongDriverInfo!;
        // Nothing is remembered on the device, so both scores have to come from the list stored
        // above: 301,400 from the player's own row, 342,740 from rank 1.
        info.SetBestScore(0);
        Assert.Equal((301_400, 342_740), (info.GetMyScore(), info.GetBestScore()));
    }
}
