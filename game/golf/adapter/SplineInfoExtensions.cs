namespace TeeSurge;

/// <summary>What a path tells only together with the tables.</summary>
public static class SplineInfoExtensions
{
    extension(SplineInfo pPath)
    {
        /// <summary>The ground on which the path ends.</summary>
        public GolfGroundSpec? aGroundSpec => GolfGroundSpecTable.get.GetSpec(pPath.aGroundType);

        /// <summary>The part of a putt that the putt challenge shows.</summary>
        public List<Vector3> GetRatePoint(GolfLine pGolfLine)
        {
            var points = pPath.aPoints;
            if (points.Count <= 1) return points;
            var shown = new List<Vector3>();
            var sum = 0f;
            for (var i = 0; i < points.Count - 1; i++)
            {
                sum += MathF.Floor(Vector3.Distance(points[i], points[i + 1]) * 1.094f * 100) / 100;
                shown.Add(points[i]);
                if (sum >= GameConfig.get.aPuttChallengeCanShotYard) break;
            }
            return shown;
        }

        /// <summary>Fits the guide's length to another club.</summary>
        public void ResamplePoints(GolfCustomClub pClub)
        {
            if (pPath.aHitPointIndex.Count == 0) return;
            pPath.aLastIndex = GolfSim.GuideIndex(pPath.aHitPointIndex[0], pClub.aGolfClubSpec.aGuide, ShotData.Config);
            pPath.aTotalDistance = GolfSim.PathLength(pPath.aPoints, pPath.aLastIndex);
        }
    }
}
