namespace TeeSurge;

/// <summary>Plays recorded turns: their messages come again when their time has come.</summary>
public sealed partial class GolfTour
{
    const double cReplayExtraTime = 3000, cFirstPlay = 500, cLongestPause = 1000;
    /// <summary>How long the golfer seems to think, and from the second shot on.</summary>
    const double cLongestThought = 800, cShortThought = 500;

    readonly Queue<(double Time, IGolfMessage Message)> mReplay = [];

    /// <summary>The turn being replayed.</summary>
    public GolfRecordData? aRecordData { get; private set; }

    public void SetRecordData(List<GolfBehaviour> pBehaviours, int pRandomSeed, GolfHole pGolfHole, bool pShotGuide)
    {
        aRecordData = new GolfRecordData
        {
            aGolfer = pGolfHole.aGolfer.aUserStatus.vID, aGolfBags = pGolfHole.aGolfer.aGolfBags, aBallCode = pGolfHole.aGolfer.aCurrentBallCode,
            aMapNo = GetMapNo(), aRandomSeed = pRandomSeed, aShotGuide = pShotGuide, aBehaviours = pBehaviours,
        };
        mReplay.Clear();
        List<double> times = [];
        double time = 0, before = pBehaviours.Count > 0 ? pBehaviours[0].aDeltaTime : 0;
        foreach (var behaviour in pBehaviours)
        {
            // Recorded times contain the intro, and golfers think for a long time.
            times.Add(time += Math.Clamp(behaviour.aDeltaTime - before, 0, cLongestPause));
            before = behaviour.aDeltaTime;
        }
        var pace = Math.Min(1, (ReplayPlayer.aCurrent > 0 ? cShortThought : cLongestThought) / Math.Max(1, time));
        for (var i = 0; i < times.Count; i++) mReplay.Enqueue((cFirstPlay + times[i] * pace, pBehaviours[i].aGolfMessage));
    }

    void UpdateReplay()
    {
        if (aCurrentGolfHole is not { CanChangeView: true } hole) return;
        while (mReplay.TryPeek(out var next) && next.Time <= hole.aElasedTime)
        {
            mReplay.Dequeue();
            OnRecvMsg(next.Message);
        }
    }
}
