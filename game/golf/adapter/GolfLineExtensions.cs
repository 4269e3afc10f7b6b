namespace TeeSurge;

/// <summary>Shot maths that needs the golfer's own club and ball.</summary>
public static class GolfLineExtensions
{
    extension(GolfLine pLine)
    {
        /// <summary>How much of the club's reach a drag asks for.</summary>
        public float GetDragBallPowerRate(GolfCustomClub pClub, GolfCustomBall? pBall, int pForceMilli, Vector3 pStart, Vector3 pTarget, bool pPutting)
        {
            float power = pClub.aGolfClubSpec.aPower;
            if (!pPutting && pBall != null) power *= 1 + pBall.aGolfBallSpec.aPowerValue / 100f;
            if (power <= 0) return 0;
            var distance = pLine.FloorNumber(pLine.Distance(pLine.ProjectionVector(pStart), pLine.ProjectionVector(pTarget)) * pForceMilli / 1000);
            return MathF.Round(distance / power * 100) / 100;
        }
    }
}
