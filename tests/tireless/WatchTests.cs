/*
 * Runs a Watch frame by frame and reads what it left in the faults of a PlayerReport. One test
 * holds a GameLock for some simulated seconds, the other opens three popups with or without a
 * press for each. Both then pass time with Frames before each call of watch.Frame, and the
 * report's folder is deleted after the test.
 */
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
            // The loop counts 60 frames a second. Freed at 5 s and taken again a frame later, the
            // lock is held for the last 419 frames, about 7 s, so the 10 s must count anew.
            if (isFreed && frame == 300) GameLock.GetInstance().ReleaseLock();
            if (isFreed && frame == 301) GameLock.GetInstance().GetLock("LeftBehind");
            Frames();
            watch.Frame();
        }
        Assert.Equal(fault, string.Join('\n', report.Faults));
    }

    /// <summary>Somebody may look at one thing after the other; what comes by itself comes alone.</summary>
    [Theory, InlineData(true, ""), InlineData(false, "popups: 3 at once: FreeGoldPopup, PopupRewardBall, PopupPlayerRename")]
    public void ManyPopupsAreReportedUnlessEachWasTapped(bool isTapped, string fault)
    {
        LoadTables();
        Samples.Player();
        using PlayerReport report = new(mFolder);
        using Watch watch = new(report);
        foreach (var layout in (string[])["popup/FreeGoldPopup", "Prefab/NewPopup/N_Popup_Quest_reward_ball", "Prefab/NewPopup/N_Popup_Player_Rename"])
        {
            Make<BasePopup>(layout, FrontPopupMgr.aLayer).ActivePopup();
            // The press is still down when the watch looks, and is let go only after that.
            if (isTapped) Press(20, 20);
            watch.Frame();
            Release();
        }
        for (var frame = 0; frame < 30; frame++)
        {
            Frames();
            watch.Frame();
        }
        Assert.Equal(fault, string.Join('\n', report.Faults));
    }
}
