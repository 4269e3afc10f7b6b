namespace TeeSurge;

/// <summary>The putt challenge's card, with the cups that the player has reached.</summary>
public sealed class ModeSelectPuttChallenge : AttemptCard
{
    public bool aIsFreePuttChallenge => aIsFree;

    protected override NewAssetBundleMgr.ChannelType aChannel => NewAssetBundleMgr.ChannelType.PuttChallenge;
    /// <summary>Whoever has holed all putts of the season needs no more attempts.</summary>
    protected override EventUser? aUser =>
        FindSeason() is { } season && User.putt is { } putt && putt.aSeason == season.aEventUid && putt.aSuccessCount >= Spec(season)?.aPosMaxCount
            ? null : User.puttUser;
    /// <summary>One waits in a season that the player hasn't entered yet.</summary>
    protected override int aFreeShot => User.putt is { } putt && FindSeason() is GMEventPuttChallenge season && putt.aSeason != season.aEventUid ? Math.Max(1, base.aFreeShot) : base.aFreeShot;
    protected override (string, string, string) aHoliday => (GameConfig.get.aChristmas_Event_Long_Putting_Opendate, GameConfig.get.aChristmas_Event_Long_Putting_Closedate, "event_christmas_tooltip01");
    /// <summary>There is no table to count.</summary>
    protected override string aOverKey => "EventCard_Next";
    /// <summary>Without a free attempt it counts what is left to win.</summary>
    protected override string aRecord => User.putt is not { } putt || Spec(FindSeason()) is not { } green ? ""
        : aFreeShot > 0 ? putt.aSuccessCount > 0 ? $"{putt.aSuccessCount} / {green.aPosMaxCount}" : ""
        : aGemsLeft > 0 ? Words.Of("EventCard_GemsLeft", aGemsLeft) : Words.Of("EventCard_AllWon");
    protected override int aGemsLeft => User.putt is { } putt && aFreeShot < 1 ? Math.Max(0, putt.aTotalRewardCount - putt.aGainRewardCount) : 0;

    static PuttAssetSpec? Spec(GMEventSpec? pSeason) => pSeason is GMEventPuttChallenge season ? PuttAssetSpecTable.get.GetSpec(season.aID) : null;

    protected override GMEventSpec? FindSeason() => EventSpecTable.get.GetAvailablePuttChallengeEvent() ?? EventSpecTable.get.GetActivePuttChallengeEvent();
    protected override (int, int) FindMap(GMEventSpec pSeason) => Spec(pSeason) is { } green ? (green.aCourse, green.aHole) : default;
    protected override HttpPacket Enter(HttpClient pServer) => pServer.RequestPuttEnterSeason();
    protected override AttemptMode NewMode() => new PuttChallengeMode();
}
