/*
 * Wraps, compares and blends angles in radians and degrees, and measures angles and distances
 * between vectors, points and lines. The radian and degree versions share Wrap and Vector and
 * differ in the length of a turn. Lerp and Approach methods for angles take the signed shorter way
 * from Vector, add a part of it to the source and wrap the sum.
 */
namespace TeeSurge;

/// <summary>Angles as floats.</summary>
public static partial class MathUtil
{
    const float cDegree = cPI / 180;

    public static float AbsRadian(float pRadian) => Wrap(pRadian, cTwoPI);
    public static float AbsDegree(float pDegree) => Wrap(pDegree, 360);
    /// <summary>
    /// Truncation drops whole turns but keeps the sign, hence the extra turn for negatives: -400
    /// becomes -40 and then 320.
    /// </summary>
    static float Wrap(float pValue, float pTurn) => pValue < 0 ? pValue - MathF.Truncate(pValue / pTurn) * pTurn + pTurn : pValue >= pTurn ? pValue - MathF.Truncate(pValue / pTurn) * pTurn : pValue;

    public static float RadianVector(float pSrc, float pDst) => Vector(pSrc, pDst, cTwoPI);
    public static float DegreeVector(float pSrc, float pDst) => Vector(pSrc, pDst, 360);

    /// <summary>The shorter way round, from minus half a turn up to half a turn.</summary>
    static float Vector(float pSrc, float pDst, float pTurn)
    {
        float src = Wrap(pSrc, pTurn), dst = Wrap(pDst, pTurn);
        // From 10 to 350 the difference is 340, so the answer is 350 - 370 = -20. An exact half
        // turn gives minus half a turn in either direction.
        if (src < dst) return dst - src >= pTurn / 2 ? dst - (src + pTurn) : dst - src;
        return src - dst > pTurn / 2 ? dst + pTurn - src : dst - src;
    }

    /// <summary>
    /// The factor isn't limited. In degrees, halfway from 350 to 10 is 350 + 10 = 360, which wraps
    /// to 0.
    /// </summary>
    public static float LerpRadian(float pSrc, float pDst, float pF) => AbsRadian(AbsRadian(pSrc) + RadianVector(pSrc, pDst) * pF);
    public static float LerpDegree(float pSrc, float pDst, float pF) => AbsDegree(AbsDegree(pSrc) + DegreeVector(pSrc, pDst) * pF);

    public static float ApproachRadian(float pSrc, float pDst, float pStep)
    {
        var v = RadianVector(pSrc, pDst);
        return MathF.Abs(v) <= pStep ? AbsRadian(pDst) : AbsRadian(pSrc + MathF.CopySign(pStep, v));
    }

    public static float ApproachDegree(float pSrc, float pDst, float pStep)
    {
        var v = DegreeVector(pSrc, pDst);
        // On arrival the target is returned as given, so 370 stays 370; ApproachRadian wraps it.
        return MathF.Abs(v) <= pStep ? pDst : AbsDegree(pSrc + MathF.CopySign(pStep, v));
    }

    public static float ApproachValue(float pSrc, float pDst, float pStep) =>
        MathF.Abs(pDst - pSrc) <= pStep ? pDst : pSrc + MathF.CopySign(pStep, pDst - pSrc);

    /// <summary>Degrees between two unit vectors.</summary>
    public static float GetAngle(Vector2 pA, Vector2 pB) => MathF.Acos(Vector2.Dot(pA, pB)) / cDegree;

    /// <summary>The heading on the ground: 0 along +z, 90 along +x.</summary>
    public static float GetDirectionY(Vector3 pV) => MathF.Atan2(pV.X, pV.Z) / cDegree;
    /// <summary>
    /// Measured from +x towards +z, so +x is 0 and +z is 90, the reverse of GetDirectionY.
    /// </summary>
    public static float GetDirectionY_(Vector3 pV) => MathF.Atan2(pV.Z, pV.X) / cDegree;
    public static Quaternion GetDirectionYRotation(Vector3 pV) => Turn.FromAngles(new(0, GetDirectionY(pV), 0));

    /// <summary>The angle from source to target as seen along the pivot, 0 to 360.</summary>
    public static float ContAngle(Vector3 pSource, Vector3 pTarget, Vector3 pPivot)
    {
        var size = MathF.Sqrt(pSource.LengthSquared() * pTarget.LengthSquared());
        // A vector of almost no length gives 0 instead of a division by zero. The clamp is needed
        // because rounding can push the quotient just past 1, where Acos gives NaN.
        var angle = size < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(pSource, pTarget) / size, -1, 1)) / cDegree;
        // Acos can't tell the two sides apart; the pivot does. From +x to +y is 90 with the pivot
        // along +z and 270 with it along -z.
        if (_AngleDir(pSource, pTarget, pPivot) < 0) angle = 360 - angle;
        return angle > 359.9999f ? angle - 360 : angle;
    }

    public static float _AngleDir(Vector3 pSource, Vector3 pTarget, Vector3 pPivot) => MathF.Sign(Vector3.Dot(pPivot, Vector3.Cross(pSource, pTarget)));

    /// <summary>
    /// The line is pA * x + pB * y + pC = 0; pA and pB must not both be 0.
    /// </summary>
    public static float PointToLineDistance(float pX, float pY, float pA, float pB, float pC) => MathF.Abs(pA * pX + pB * pY + pC) / MathF.Sqrt(pA * pA + pB * pB);

    public static float PointToLineSegmentDistance(float pX, float pY, float pX1, float pY1, float pX2, float pY2)
    {
        Vector2 p = new(pX, pY), a = new(pX1, pY1), way = new Vector2(pX2, pY2) - a;
        var length = way.LengthSquared();
        // The clamp keeps the nearest point on the segment: for (5,3) and the segment (0,0) to
        // (4,0) the factor 1.25 becomes 1, so the distance is to (4,0). A segment without length
        // counts as its first point.
        return Vector2.Distance(p, length == 0 ? a : a + way * Math.Clamp(Vector2.Dot(p - a, way) / length, 0, 1));
    }
}
