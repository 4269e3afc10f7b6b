namespace TeeSurge.Tests;

/// <summary>Two golfers at one device, or one and the computer, in front of the view that a test adds to the stage.</summary>
public abstract class MatchFixture : IDisposable
{
    private protected Node mStage { get; }
    /// <summary>What the view has noted.</summary>
    private protected abstract List<string> Seen { get; }

    protected MatchFixture()
    {
        TestTables.Load();
        Loop.Reset();
        Loop.ThrowErrors = true;
        (GameConfig.get.aOnline, GameConfig.get.aGolferCount) = (0, 2);
        mStage = new Node("Stage");
    }

    public void Dispose()
    {
        StageDataBridge.aTwoPlayers = false;
        StageDataBridge.aOpenRoom = null;
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    private protected GolfTour Start(bool pTwoPlayers = true)
    {
        StageDataBridge.aTwoPlayers = pTwoPlayers;
        return mStage.Add<GolfTour>();
    }

    private protected string Play(float pSeconds, string? pUntil = null)
    {
        for (var t = 0f; t < pSeconds; t += 0.05f)
        {
            Loop.Step(0.05f);
            if (pUntil != null && Seen.Exists(s => s.StartsWith(pUntil))) break;
        }
        return string.Join(' ', Seen);
    }
}
