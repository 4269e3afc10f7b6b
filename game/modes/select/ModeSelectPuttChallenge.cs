namespace TeeSurge;

/// <summary>The putt challenge's card, with the cups that the player has reached.</summary>
public sealed class ModeSelectPuttChallenge : AttemptCard
{
    /// <summary>Also a new season that the player hasn't entered yet begins with a free one.</summary>
    public bool aIsFreePuttChallenge => aIsFree;

    protected override NewAssetBundleMgr.ChannelType aChannel => NewAssetBundleMgr.ChannelType.PuttChallenge;
    protected override EventUser? aUser => User.puttUser;
    protected override string aRecord => User.putt is { aSuccessCount: > 0 } putt && Spec(FindSeason()) is { } green ? $"{putt.aSuccessCount} / {green.aPosMaxCount}" : "";

    static PuttAssetSpec? Spec(GMEventSpec? pSeason) => pSeason is GMEventPuttChallenge season ? PuttAssetSpecTable.get.GetSpec(season.aID) : null;

    protected override GMEventSpec? FindSeason() => EventSpecTable.get.GetAvailablePuttChallengeEvent() ?? EventSpecTable.get.GetActivePuttChallengeEvent();
    protected override (int, int) FindMap(GMEventSpec pSeason) => Spec(pSeason) is { } green ? (green.aCourse, green.aHole) : default;
    protected override HttpPacket Enter(HttpClient pServer) => pServer.RequestPuttEnterSeason();
    protected override AttemptMode NewMode() => new PuttChallengeMode();
}
