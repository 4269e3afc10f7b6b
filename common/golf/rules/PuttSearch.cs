namespace TeeSurge;

/// <summary>How computer golfers find a putt, on the device and on the server.</summary>
public static class PuttSearch
{
    const double cLeastForce = 0.1;

    /// <summary>Direction in degrees and force in the middle of what drops: first a coarse look around, then a fine one. Where nothing drops, what ends nearest.</summary>
    public static (double Degrees, double Force) Find(V3 pCup, Func<double, double, SplineInfo> pTry)
    {
        var coarse = Look((0, 1), 1, 0.1, 6, pCup, pTry);
        return Look(coarse, 0.2, 0.02, 5, pCup, pTry);
    }

    static (double Degrees, double Force) Look((double Degrees, double Force) pMiddle, double pDegreeStep, double pForceStep, int pSteps, V3 pCup, Func<double, double, SplineInfo> pTry)
    {
        (double Degrees, double Force) best = pMiddle, sum = default;
        var nearest = double.MaxValue;
        var drops = 0;
        for (var i = -pSteps; i <= pSteps; i++)
            for (var j = -pSteps; j <= pSteps; j++)
            {
                double degrees = pMiddle.Degrees + i * pDegreeStep, force = Math.Max(cLeastForce, pMiddle.Force + j * pForceStep);
                var path = pTry(degrees, force);
                if (path.aHoleIn.aHoleIn)
                {
                    sum = (sum.Degrees + degrees, sum.Force + force);
                    drops++;
                }
                var miss = ((V3)path.aPoints[^1] - pCup).Flat;
                if (miss >= nearest) continue;
                (nearest, best) = (miss, (degrees, force));
            }
        return drops > 0 ? (sum.Degrees / drops, sum.Force / drops) : best;
    }
}
