namespace TeeSurge.Tests;

/// <summary>Events, bags and offers go by the highest tour that a golfer has opened.</summary>
public sealed class TourOpeningTests : LocalWorld
{
    [Fact]
    public void ATourThatWasReachedStaysOpen()
    {
        Begin();
        var needed = GolfTourSpecTable.get.GetSpec(3)!.aTourOpenTrophy;
        Assert.Equal([2, 3, 3], new[] { needed - 1, needed, needed - 20 }.Select(With));
    }

    int With(int trophies)
    {
        var highest = 0;
        Do(() =>
        {
            Me.Accum.aTotalTrophies = trophies;
            Me.OpenTours();
            highest = Me.HighestTour;
        });
        return highest;
    }
}
