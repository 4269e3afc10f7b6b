namespace TeeSurge;

/// <summary>Where the clan battle stands.</summary>
public enum ClanBottomState
{
    /// <summary>A round runs.</summary>
    OPEN,
    /// <summary>Its cards are being counted.</summary>
    ROUND_TALLY,
    /// <summary>All rounds are over.</summary>
    CLANMATCH_SEASON_TALLY,
    NEXT_SEASON,
    NO_CLAN_MATCH,
}
