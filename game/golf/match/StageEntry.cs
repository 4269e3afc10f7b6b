namespace TeeSurge;

/// <summary>How somebody came to the stage.</summary>
public enum StageReason
{
    /// <summary>From the lobby, to play what was chosen there.</summary>
    Match,
    /// <summary>Past the lobby, or without an opponent: nobody has chosen a match.</summary>
    Practice,
    /// <summary>Back to what the last run of the game left open.</summary>
    Resume,
}

/// <summary>
/// What the stage is opened for; it goes with the change of scene. The same hole again, the next one, a rematch and a replay are the same call
/// with another record. An online match learns its map and golfers from its room.
/// </summary>
public sealed record StageEntry(MatchKind aMode, int aMap = 0, int aGolfers = 2, bool aOnline = true, StageReason aReason = StageReason.Match)
{
    /// <summary>What is played, or what the next stage will play; none in the lobby.</summary>
    public static StageEntry? aCurrent { get; set; }

    static StageEntry() => Loop.Resetting += () => aCurrent = null;

    public void Open()
    {
        aCurrent = this;
        // A scene for developers is none of the game's own, between which the manager changes.
        if (GameManager.main is { } game && game.aSceneManager.aCurrentState is { aState: not SceneEState.EDefault }) game.ChangeScene(SceneEState.EStage);
        else Scenes.Load("Stage");
    }

    /// <summary>Nothing is played any more: the next match is found in the lobby.</summary>
    public static void Leave()
    {
        aCurrent = null;
        (GameConfig.get.aOnline, GameConfig.get.aGolferCount, StageDataBridge.aTwoPlayers) = (1, 2, false);
    }

    /// <summary>Sets the switches that follow from it. Tables that were read meanwhile have reset them, so the stage does it when it opens.</summary>
    public void Apply(StageTester? pTester)
    {
        (GameConfig.get.aOnline, GameConfig.get.aGolferCount) = (aOnline ? 1 : 0, aGolfers);
        StageDataBridge.aTwoPlayers = aReason == StageReason.Practice && !StageSettings.aComputer;
        if (!pTester || aOnline || aMap <= 0) return;
        (pTester.vMapNo, pTester.vTourNo) = (aMap, Math.Max(1, aMap / 100));
        if (aReason == StageReason.Practice) pTester.vWeatherType = StageSettings.aWeather;
    }
}
