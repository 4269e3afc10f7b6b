namespace TeeSurge;

/// <summary>Where a match is played and by which rules.</summary>
public sealed class TourInfo
{
    /// <summary>1 to 99 tours, from 1000 championships.</summary>
    public int aTourNo { get; init; }
    public int aMapNo { get; set; }
    public GolfMapSpec? aGolfMapSpec { get; set; }
    public GolfTourSpec? aGolfTourSpec { get; init; }
    public int aChampsStageId { get; init; }
    public bool aChampionShipTour { get; init; }
    public ChampionShipAssetSpec? aChampionShipAssetSpec { get; init; }
    public GameNetworkProtocol.MatchInfo.MatchClanBattle? aMatchClanBattle { get; init; }
    /// <summary>Results on this hole in percent, by "score_0" to "score_6".</summary>
    public Dictionary<string, object?> aStatistics { get; init; } = [];
}
