/*
 * Builds the samples for the special shot, the long drive and the putt challenge, each with a
 * start panel and a result panel. Attempt puts the event's mode on the shared tour, prepares it
 * and creates the panel. For a start panel the user's free shots are then written and Start opens
 * it; a result panel gets a made-up result through Init. The order matters, because the event
 * specs on mTour are read only after Attempt has prepared the mode.
 */
namespace TeeSurge;

/// <summary>What stands before and after the attempts of an event.</summary>
public sealed partial class HudViewer
{
    /// <summary>Seconds after which each ring has its stamp.</summary>
    const float cAllStamps = 1.8f;

    static GameUserData User => GameUserData.main;

    IEnumerable<Sample> MakeAttempts() =>
    [
        new("special-shot", Side.Green, () => StartSpecial(1), cAllStamps),
        new("special-shot-bags", Side.Green, () => StartSpecial(1).vTabs.Choose(1, true)),
        new("special-shot-none-left", Side.Green, () => StartSpecial(0)),
        new("special-shot-all-won", Side.Green, () => StartSpecial(1, true), cAllStamps),
        new("special-shot-cup", Side.Green, () => EndSpecial(0, 0), cAllStamps),
        new("special-shot-ring", Side.Green, () => EndSpecial(3, 8.4), cAllStamps),
        new("special-shot-missed", Side.Green, () => EndSpecial(SpecialRings.cNone, 23.1)),
        new("drive", Side.Sky, () => StartDrive(2).vTabs.Choose(0, true)),
        new("drive-ranking", Side.Sky, () => StartDrive(2).vTabs.Choose(1, true)),
        new("drive-none-left", Side.Sky, () => StartDrive(0)),
        new("drive-record", Side.Landing, () => EndDrive(331_420, 1)),
        new("drive-climb", Side.Landing, () => EndDrive(331_420, -1).ShowClimb(50, 44)),
        new("drive-short", Side.Landing, () => EndDrive(214_060, -1)),
        new("putt-start", Side.Green, () => StartPutt(2)),
        new("putt-none-left", Side.Green, () => StartPutt(0)),
        new("putt-holed", Side.Green, () => EndPutt(true)),
        new("putt-missed", Side.Green, () => EndPutt(false)),
    ];

    /// <summary>The outer two rings have no bag left.</summary>
    UISpecialShotStart StartSpecial(int pFree, bool pAllWon = false)
    {
        var panel = Attempt<UISpecialShotStart>(new SpecialShotMode(), "special_start");
        var all = mTour.aSpecialShotInfo!.aSpecialShotAssetSpec!.aGetItemBoxMaxCount;
        // Rings count from zero, so rings 3 and 4 are at their maximum. For the others half is
        // taken, rounded down: a maximum of 5 gives 2.
        int Taken(int ring) => pAllWon || ring > 2 ? all[ring] : all[ring] / 2;
        // Written before Start, because Init runs there and this is the user data it should find.
        User.aUserSpecialShot = new() { aFreeShot = pFree, aFreeShotDate = TimeUtil.ServerUtcNow, aSP = 18, aItemBox1 = Taken(0), aItemBox2 = Taken(1), aItemBox3 = Taken(2), aItemBox4 = Taken(3), aItemBox5 = Taken(4) };
        return Start(panel);
    }

    void EndSpecial(int pRing, double pAway)
    {
        var panel = Attempt<UISpecialShotResult>(new SpecialShotMode(), "special_result");
        var (bags, points) = (mTour.aSpecialShotInfo!.aSpecialShotRewardSpec!.aItemBoxID, mTour.aSpecialShotInfo.aSpecialShotStageSpec!.aGetPoint);
        // A miss carries only its distance. For a hit the ring is the index into both bags and
        // points, so it must exist in both lists.
        panel.Init(pRing == SpecialRings.cNone ? new(false, aAway: pAway) : new(true, aBag: bags[pRing], aRing: pRing, aPoints: points[pRing], aAway: pAway));
    }

    UILongDriverStart StartDrive(int pFree)
    {
        var panel = Attempt<UILongDriverStart>(new LongDriveMode(), "drive_start");
        // The call takes the free shots and the rankers together, so the present rankers are read
        // first and handed back in a new list.
        User.SetLDInfo(new() { aFreeShot = pFree }, [.. User.GetLastRankers()]);
        Samples.Holiday(pFree > 0);
        return Start(panel);
    }

    UILongDriverResult EndDrive(int pRecord, int pRing)
    {
        var panel = Attempt<UILongDriverResult>(new LongDriveMode(), "drive_result");
        // A ring of -1 means no record, and ElementAtOrDefault then gives the default instead of
        // throwing. Ring 1 takes the second item box.
        panel.Init(new(true, pRecord, pRing >= 0, mTour.aLongDriverInfo!.aLongDriverRewardSpec!.aItemBox.ElementAtOrDefault(pRing)));
        return panel;
    }

    void StartPutt(int pFree)
    {
        var panel = Attempt<UIPuttChallengeStart>(new PuttChallengeMode(), "putt_start");
        User.SetPuttChallengeInfo(new() { aFreeShot = pFree }, User.putt);
        Samples.Holiday(pFree > 0);
        Start(panel);
    }

    void EndPutt(bool pHoled) => Attempt<UIPuttChallengeResult>(new PuttChallengeMode(), "putt_result").Init(new(pHoled, aPutt: mTour.aPuttChallengeInfo!.aPuttAssetSpec));

    /// <summary>
    /// Creates the panel below the current HUD, so Open must have made one. The panel comes back
    /// with its tour set but not yet initialised: callers write their sample data first and then
    /// call Init or Start.
    /// </summary>
    T Attempt<T>(AttemptMode pMode, string pLayout) where T : Component
    {
        ShowLabels(false);
        // Offline, AttemptMode finds no server, so nothing that a panel starts is paid for or sent
        // there.
        GameConfig.get.aOnline = 0;
        ChampsScreens.Stand(0, 1, 0);
        mTour.aMode = pMode;
        pMode.Prepare();
        var panel = Layouts.Create("stage/events/" + pLayout, mHud)!.Get<T>()!;
        if (panel is AttemptStartPanel start) start.aTour = mTour;
        if (panel is AttemptResultPanel result) result.aTour = mTour;
        return panel;
    }

    /// <summary>
    /// Online holds just for the length of Init. It goes back to 0 before the panel is returned, so
    /// later taps find AttemptMode without a server.
    /// </summary>
    static T Start<T>(T pPanel) where T : AttemptStartPanel
    {
        GameConfig.get.aOnline = 1; // without a server attempts never run out
        pPanel.Init(true);
        GameConfig.get.aOnline = 0;
        return pPanel;
    }
}
