/*
 * Looks up grounds by their number, passes the weather on to them, and works out how fast the shot
 * arrow moves for a ground and a club.
 */
using System.Collections;

namespace TeeSurge;

public sealed class GolfGroundSpecTable : CSVTableSingleton<int, GolfGroundSpec, GolfGroundSpecTable>
{
    public static readonly string cCSVTablePath = "GolfGroundCSV";

    public GolfGroundSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfGroundSpec? GetSpec(int pGroundType) => Find(pGroundType);

    public void SetWeather(int pWeather)
    {
        // Only specs loaded by now are reached. New ones start in good weather, so call this again
        // after a load.
        foreach (var spec in aSpecs.Values) spec.SetWeather(pWeather);
    }

    /// <summary>A tee shot ignores the given ground.</summary>
    public float GetArrowSpeed(int pGroundType, int pClubType, bool pIsTeeShot)
    {
        // The row holds hundredths, so 150 gives 1.5. Club types count from 1 to 8, and others
        // throw.
        if (GetSpec(pIsTeeShot ? (int)GolfGroundSpec.EGROUND_TYPE.Tee : pGroundType) is { } spec) return spec.aListArrowSpeed[pClubType - 1] * 0.01f;
        Logger.LogError(pIsTeeShot ? "GetArrowSpeed - TeeGroundSpec is NULL!" : "GetArrowSpeed - lGroundSpec is NULL!");
        return 0;
    }

    protected override IList ReadByPosition(string? pText) => RowsByPosition<GolfGroundData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfGroundData>(pBytes, r => new(r), s => s.aGroundType, RepeatedKey.KeepFirst);
}
