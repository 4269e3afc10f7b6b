using System.Collections;

namespace TeeSurge;

/// <summary>Normal tours from the content packs, championship and clan battle tours from the server.</summary>
public sealed class GolfTourSpecTable : CSVTableSingleton<int, GolfTourSpec, GolfTourSpecTable>
{
    public static readonly int cChampionShipChannelStart = 1000;
    public static readonly string cCSVTablePath = "GolfTourCSV";

    OrderedDictionary<int, GolfTourSpec>? mChampionShipTourSpecs;
    OrderedDictionary<int, GolfTourSpec>? mClanBattleTourSpecs;

    public GolfTourSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>A championship's channel numbers all lead to its tour, which is a multiple of 1000.</summary>
    public GolfTourSpec? GetSpec(int pTour)
    {
        if (pTour >= cChampionShipChannelStart && mChampionShipTourSpecs != null &&
            mChampionShipTourSpecs.TryGetValue(pTour / 1000 * 1000, out var championship)) return championship;
        return Find(pTour) ?? mClanBattleTourSpecs?.GetValueOrDefault(pTour);
    }

    /// <summary>Coins that tables name for the first tour, in fees of another one.</summary>
    public int InFeesOf(int pTour, int pCoins) => GetSpec(pTour) is { } tour && GetSpec(1) is { aEntryFee: > 0 } first ? pCoins * tour.aEntryFee / first.aEntryFee : pCoins;

    public GolfTourSpec? GetChampionShipTourSpec(int pEventId, int pDivision) => GetSpec(pEventId * 10000 + pDivision * 1000);
    public GolfTourSpec? GetClanBattleTourSpec(int pAssetId, int pRound) => GetSpec(pAssetId * 100 + pRound);
    public List<GolfTourSpec> GetAllSpec() => [.. aSpecs.Values];

    /// <summary>The last tour that is open to a golfer and still has trophies for him.</summary>
    public GolfTourSpec? FindTrophies(IReadOnlyDictionary<int, int> pTrophiesOfTours) =>
        aSpecs.Values.LastOrDefault(tour => pTrophiesOfTours.TryGetValue(tour.aTour, out var trophies) && trophies < tour.aMaxTrophy);

    public override void DeserializeServerCSV(string pCSVText)
    {
        mChampionShipTourSpecs = [];
        DeserializeServerCSV(pCSVText, bytes =>
            Fill<ChampionshipTourData>(bytes, r => new(r), s => s.aTour, RepeatedKey.KeepLast, pInto: mChampionShipTourSpecs));
    }

    public void DeserializeServerCSVClanBattle(string pCSVText)
    {
        mClanBattleTourSpecs = [];
        DeserializeServerCSV(pCSVText, bytes =>
            Fill<ClanBattleTourData>(bytes, r => new(r), s => s.aTour, RepeatedKey.KeepLast, pInto: mClanBattleTourSpecs));
    }

    protected override IList ReadByPosition(string? pText) => RowsByPosition<ChampionshipTourData>(pText, "Tour,,EntryFee,Prize,,,,,RuleTee,RuleWindMin,RuleWindMax,RuleArrowSpeed,RuleSpin");

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfTourData>(pBytes, r => new(r), s => s.aTour, RepeatedKey.KeepFirst);
}
