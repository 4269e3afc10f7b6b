/*
 * Holds a hole's par and tee and turns a stroke count into a named result.
 */
namespace TeeSurge;

/// <summary>Par and tee of a hole, and the name of a score.</summary>
public sealed class GolfRule
{
    public enum ETEE_TYPE { Lady = 1, Regular, Champion }
    public enum EHOLEIN_TYPE { HoleInOne, Albatross, Eagle, Birdie, Par, Bogey, DoubleBogey, TripleBogey, None }

    public int aPar { get; private init; }
    public ETEE_TYPE aTeeType { get; private init; }

    public static GolfRule GetInstance(int pPar, ETEE_TYPE pTeeType) => new() { aPar = pPar, aTeeType = pTeeType };

    public EHOLEIN_TYPE GetHoleInType(int pStrokes)
    {
        if (pStrokes < 2) return EHOLEIN_TYPE.HoleInOne;
        var over = pStrokes - aPar;
        // Relies on the enum's order around Par: 3 strokes on a par 4 give Par - 1, Birdie.
        return over is < -3 or > 3 ? EHOLEIN_TYPE.None : EHOLEIN_TYPE.Par + over;
    }
}
