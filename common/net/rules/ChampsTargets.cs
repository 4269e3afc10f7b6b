namespace TeeSurge;

/// <summary>Which result brings which bag on a hole of a championship: what its popup promises, the server gives.</summary>
public static class ChampsTargets
{
    const int cPar = 5, cWorst = 7;

    /// <summary>A result as the targets name it: 1 hole in one, 2 albatross, 3 eagle, 4 birdie, 5 par, 6 bogey, 7 more.</summary>
    public static int GetScore(int pStrokes, int pPar) => pStrokes == 1 ? 1 : Math.Clamp(pStrokes - pPar + cPar, 2, cWorst);

    /// <summary>The two results to reach, for a golfer with so many trophies.</summary>
    public static IReadOnlyList<int> GetTargets(int pStage, int pRound, int pTrophies) => Find(pStage, pRound, pTrophies).Scores;

    /// <summary>The bag for a result; none for one that reaches no target.</summary>
    /// <param name="pTour">The golfer's highest.</param>
    public static int? GetBag(int pStage, int pRound, int pTrophies, int pTour, int pScore)
    {
        var (scores, types) = Find(pStage, pRound, pTrophies);
        var type = 0;
        for (var i = 0; i < Math.Min(scores.Count, types.Count); i++)
            if (scores[i] != 0 && types[i] != 0 && scores[i] >= pScore) type = types[i];
        return type != 0 && GolfBagTypeSpecTable.get.GetSpec(type, pTour) is { } bag && GolfBoxSpecTable.get.GetSpec(bag.aGolfBagID) != null ? bag.aGolfBagID : null;
    }

    static (IReadOnlyList<int> Scores, IReadOnlyList<int> Types) Find(int pStage, int pRound, int pTrophies)
    {
        if (ChampionShipDefaultSpecTable.get.GetSpec(pStage, pRound) is not { } spec) return ([], []);
        var group = spec.aTrophy.FindIndex(bound => bound > pTrophies);
        if (group < 0) group = spec.aRecord.Count - 1;
        return (spec.aRecord[group], spec.aReward[group]);
    }
}
