namespace TeeSurge;

/// <summary>One line of a league's table: a clan, where clans go up or down, or places that are left out.</summary>
/// <param name="aRank">Of a clan; of a gap how many places lie between.</param>
public sealed record ClanInnerLeagueData(ClanInnerLeagueData.Kind aType, int aRank = 0, ClanInfoData? aClanInfoData = null, ClanLeague? aClanLeague = null)
{
    public enum Kind { Clan, Promotion, Relegation, Gap }

    /// <summary>Clans of all listed places, each once, with the lines between them.</summary>
    public static List<ClanInnerLeagueData> Sort(ClanLeagueRank data)
    {
        List<int> up = data.vPromotionRank ?? [], down = data.vRelegationRank ?? [];
        List<ClanInnerLeagueData> rows = [], shown = [];
        // For joined and sorted queries of plain numbers the runtime would compile methods while the page opens.
        List<int> ranks = [.. data.vTopRank ?? []];
        ranks.AddRange(up);
        ranks.AddRange(data.vNearRank ?? []);
        ranks.AddRange(down);
        ranks.Sort();
        for (var i = 0; i < ranks.Count; i++)
        {
            var rank = ranks[i];
            if (i > 0 && rank == ranks[i - 1]) continue;
            var league = data.vClanLeagues?.Find(league => league.aFinalRank == rank);
            if (league != null && data.vClans?.Find(clan => clan.aID == league.aClanID) is { } clan) rows.Add(new(Kind.Clan, rank, new(clan), league));
            else Logger.LogWarning($"There is no clan in place {rank}");
        }
        foreach (var row in rows)
        {
            var isLine = false;
            if (IsLastUp())
            {
                shown.Add(new(Kind.Promotion));
                isLine = true;
            }
            if (down.Count > 0 && row.aRank == down[0])
            {
                shown.Add(new(Kind.Relegation));
                isLine = true;
            }
            if (!isLine && shown.Count > 0 && row.aRank - shown[^1].aRank is > 1 and var gap) shown.Add(new(Kind.Gap, gap));
            shown.Add(row);
        }
        if (IsLastUp()) shown.Add(new(Kind.Promotion));
        return shown;

        bool IsLastUp() => up.Count > 0 && shown.Count > 0 && shown[^1].aRank == up[^1];
    }
}
