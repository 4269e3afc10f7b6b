namespace TeeSurge;

/// <summary>Times that a button shows and the server keeps, in seconds.</summary>
public static class Waits
{
    /// <summary>The one that the first match brings.</summary>
    public const int cFirstBox = 11100101;
    const int cFirstBoxSeconds = 3;
    /// <summary>So much longer than its clock shows a turn lasts for the server: a shot travels.</summary>
    public const int cTurnMargin = 3;
    /// <summary>A place for training that was bought stays open so long.</summary>
    public const int cTrainingPlaceDays = 30;

    /// <param name="pTotalGames">The first bag of all opens at once, so that nobody has to wait for it.</param>
    public static int Box(GolfBoxSpec pBox, int pTotalGames, int pFasterPercent) =>
        pBox.aID == cFirstBox && pTotalGames < 2 ? cFirstBoxSeconds : Faster(pBox.GetCoolTime(), pFasterPercent);

    public static int Training(int pTableSeconds, int pPremiumPercent, int pPassPercent) => Faster(Faster(pTableSeconds, pPremiumPercent), pPassPercent);
    public static int Faster(int pSeconds, int pPercent) => Costs.Less(pSeconds, pPercent);
}
