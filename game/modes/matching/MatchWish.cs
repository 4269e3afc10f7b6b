namespace TeeSurge;

/// <summary>What kind of match to ask for, and where.</summary>
public readonly record struct MatchWish(GAMEMODE aMode, int aChannel)
{
    const int cThousand = 1000, cDivisions = 10, cChampsChannel = 10000;

    /// <summary>The hole of a clan battle comes before the tour that was chosen.</summary>
    public static MatchWish FromSession()
    {
        var user = GameUserData.main;
        if (user.aClanMatchPlayHole != 0) return new(GAMEMODE.CLANBATTLE, user.aClanMatchPlayHole);
        var tour = user.aSelectedTour;
        return tour >= GolfTourSpecTable.cChampionShipChannelStart ? new(GAMEMODE.CHAMPIONSHIP, tour / cThousand % cDivisions * cChampsChannel) : new(GAMEMODE.TOUR, tour);
    }

    /// <summary>The last one may be used up.</summary>
    public static int BallFromSession() =>
        GameUserData.main.aMatchedBall is { aIsPlayable: true } chosen ? chosen.aBallCode : GolfCustomBall.cDefaultBall;
}
