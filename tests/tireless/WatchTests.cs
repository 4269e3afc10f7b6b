namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class WatchTests : UiFixture
{
    readonly string mFolder = Directory.CreateTempSubdirectory("watch-").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(mFolder, true);
    }

    [Theory, InlineData(false, 12, "lock: LeftBehind is locked for over 10 s"), InlineData(true, 12, ""), InlineData(false, 8, "")]
    public void ALockThatIsLeftBehindIsReported(bool isFreed, int seconds, string fault)
    {
        using PlayerReport report = new(mFolder);
        using Watch watch = new(report);
        GameLock.GetInstance().GetLock("LeftBehind");
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            if (isFreed && frame == 300) GameLock.GetInstance().ReleaseLock();
            if (isFreed && frame == 301) GameLock.GetInstance().GetLock("LeftBehind");
            Frames();
            watch.Frame();
        }
        Assert.Equal(fault, string.Join('\n', report.Faults));
    }
}
