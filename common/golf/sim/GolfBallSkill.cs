namespace TeeSurge;

/// <summary>What a ball's skills change.</summary>
public sealed class GolfBallSkill
{
    /// <summary>Extra metres of carry.</summary>
    public int GetDistance(float pClubPower, int pBallPercent) => (int)(pBallPercent * pClubPower / 100);

    /// <summary>The wind that the ball feels.</summary>
    public float GetWindResistance(float pWindForce, int pPercent) => MathF.Round((int)(pWindForce * 1000) * (100 - pPercent) / 100000f * 10) / 10;

    public float GetWindForce(float pWindForce) => MathF.Round(pWindForce * 10) / 10;
}
