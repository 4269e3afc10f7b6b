namespace TeeSurge;

/// <summary>Stands where the price would be while goods wait for a tour: one may look at them, but not buy them.</summary>
public sealed class TourLock : Component
{
    public Node vBuy = null!;
    public Text vText = null!;

    /// <param name="tour">That opens the goods; 0 for what is open.</param>
    public void Show(int tour)
    {
        (Node.Active, vBuy.Active) = (tour > 0, tour == 0);
        vText.Value = Words.Of("GolfBags_Club_TourLock", tour);
    }
}
