/*
 * Finds boxes by id in either of two maps, or by rating and tour through a scan of the packs' map
 * alone. DeserializeServerCSV fills only the second map and leaves the first as it is.
 */
namespace TeeSurge;

/// <summary>Boxes from the content packs; those that the server sends serve only ids that the packs lack.</summary>
public sealed class GolfBoxSpecTable : CSVTableSingleton<int, GolfBoxSpec, GolfBoxSpecTable>
{
    public static readonly string cCSVTablePath = "GolfBagCSV";

    OrderedDictionary<int, GolfBoxSpec>? mServerSpecs;

    public GolfBoxSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfBoxSpec? GetSpec(int pBoxId) => Find(pBoxId) ?? mServerSpecs?.GetValueOrDefault(pBoxId);

    /// <summary>
    /// Rating and tour don't form a key, so several boxes may fit; the first in the map's order is
    /// returned.
    /// </summary>
    public GolfBoxSpec? GetSpec(int pRating, int pTour)
    {
        foreach (var spec in aSpecs.Values)
            if (spec.aBoxRating == pRating && spec.aTourLevel == pTour) return spec;
        return null;
    }

    public GolfBoxSpec? GetSpecByRating(int pRating)
    {
        foreach (var spec in aSpecs.Values)
            if (spec.aBoxRating == pRating) return spec;
        return null;
    }

    public override void DeserializeServerCSV(string pCSVText)
    {
        mServerSpecs = [];
        // Without pInto the rows would go to the packs' map. A repeated id keeps its last row
        // here, but its first in _DeserializeSpec.
        DeserializeServerCSV(pCSVText, bytes => Fill<ItemBoxData>(bytes, r => new(r), s => s.aID, RepeatedKey.KeepLast, pInto: mServerSpecs));
    }

    void _DeserializeSpec(byte[]? pBytes) => Fill<ItemBoxData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
