namespace TeeSurge;

/// <summary>A part of the picture, which reaches from 0,0 at its lower left to 1,1.</summary>
public sealed class RainDropArea
{
    public Vector2 posXYMin, posXYMax;

    public Vector2 GetRandomPos() => posXYMin + (posXYMax - posXYMin) * new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle());
}
