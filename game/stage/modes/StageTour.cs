namespace TeeSurge;

/// <summary>The match as the stage knows it.</summary>
public static class StageTour
{
    extension(GolfTour pTour)
    {
        /// <summary>None where a panel is only looked at.</summary>
        internal ViewGolfHole? aHoleView => pTour.aView as ViewGolfHole;
        internal PlayMode aPlay => (PlayMode)pTour.aMode;
    }
}
