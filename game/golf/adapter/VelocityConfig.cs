namespace TeeSurge;

/// <summary>The scene's numbers for launch speeds. Of them the simulation reads the two distances and their initial bounds.</summary>
public sealed record VelocityConfig(Curve? Velocity, Curve? SoftCurve, float CurveWeight, float ShorterDistance, float ShorterMinVelocity, float ShortestDistance,
                                    float ShortestMaxVelocity, float ShortestMinVelocity, float ShortestInitMaxVelocity, float ShortestInitMinVelocity,
                                    float ShorterInitMaxVelocity, float ShorterInitMinVelocity, float MultipleWeight, float SoftVelocity)
{
    public SimConfig Apply(SimConfig pConfig) => pConfig with
    {
        ShorterDistance = ShorterDistance, ShorterMin = ShorterInitMinVelocity, ShorterMax = ShorterInitMaxVelocity,
        ShortestDistance = ShortestDistance, ShortestMin = ShortestInitMinVelocity, ShortestMax = ShortestInitMaxVelocity,
    };
}
