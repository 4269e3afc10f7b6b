/*
 * Creates empty messages from their type number, using a table that is built once on first use.
 */
namespace TeeSurge;

public static class GolfMessageFactory
{
    /// <summary>
    /// Each maker runs once here just to ask its message for the number, and that instance is
    /// dropped. Two classes with the same number make ToDictionary throw, so the whole class fails
    /// to initialize. A type left out of this list yields null from GetInstance.
    /// </summary>
    static readonly Dictionary<int, Func<IGolfMessage>> sMakers = new Func<IGolfMessage>[]
    {
        () => new ForceVectorMsg(), () => new TurnMsg(), () => new BallDragMsg(), () => new BallSpinMsg(), () => new AimMarkerMsg(),
        () => new CamSyncMsg(), () => new GolfBagChangeMsg(), () => new GolfBallChangeMsg(), () => new TurnStartMsg(), () => new PlaySummaryMsg(),
        () => new ConnectStateMsg(), () => new TurnTimeOverMsg(), () => new RoomAliveMsg(), () => new EmoticonMsg(), () => new FeedBackEventMsg(),
        () => new ForfeitMsg(), () => new RematchMsg(), () => new RollBackMsg(), () => new MatchResultMsg(), () => new SpecialShotStartMsg(),
        () => new SpecialShotResetMsg(), () => new LongDriverStartMsg(), () => new LongDriverResetMsg(), () => new PuttChallengeStartMsg(),
        () => new PuttChallengeResetMsg(), () => new TutorialShotStartMsg(), () => new ShotGuideMsg(), () => new WinningShotMsg(),
        () => new ReturnToFrontMsg(), () => new AliveMsg(), () => new ToggleViewMsg(), () => new GolfResetMsg(),
    }.ToDictionary(make => make().aMessageType);

    /// <summary>A new message of the type, none for a number without one.</summary>
    public static IGolfMessage? GetInstance(int pType) => sMakers.GetValueOrDefault(pType)?.Invoke();
}
