namespace TeeSurge;

/// <summary>One kind of ball with the number held.</summary>
public class GolfCustomBall
{
    public const int cDefaultBall = 2001;

    public GolfBallSpec aGolfBallSpec { get; private init; } = null!;
    public int aBallCount { get; private set; }
    public int aBallCode => aGolfBallSpec.aCode;
    public bool aIsDefaultBall => aBallCode == cDefaultBall;

    public static GolfCustomBall? GetInstance(int pBallCode, int pCount = 0) =>
        GolfBallSpecTable.get.GetSpec(pBallCode) is { } spec ? new() { aGolfBallSpec = spec, aBallCount = pCount } : null;

    public void UpdateBall(int pCount) => aBallCount = pCount;
}
