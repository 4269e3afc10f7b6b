/*
 * Holds the records of the clan league: a clan's or a member's season, a clan with its former
 * seasons, and the standings of a division. They carry data and have no logic of their own.
 * DetailClanInfo and ClanLeagueRank gather the smaller records for a whole view.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    public enum eClanLeagueState { NONE, IN, OUT }
    /// <summary>
    /// Has the same names and numbers as eClanLeagueState but is a separate type, so a clan's state
    /// and a member's can't be mixed up without a cast.
    /// </summary>
    public enum eClanLeagueUserState { NONE, IN, OUT }

    /// <summary>One clan in one season of the clan league.</summary>
    public class ClanLeague
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("clan_id")] public long aClanID { get; set; }
        [Key("point")] public long aPoint { get; set; }
        [Key("battle_point")] public long aBattlePoint { get; set; }
        [Key("final_rank")] public int aFinalRank { get; set; }
        [Key("division")] public eClanDivision aDivision { get; set; }
        [Key("next_division")] public eClanDivision aNextDivision { get; set; }
        [Key("state")] public eClanLeagueState aState { get; set; }
    }

    /// <summary>One member in one season of the clan league.</summary>
    public class ClanLeagueUser
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("gsn")] public long aGSN { get; set; }
        [Key("clan_id")] public long aClanID { get; set; }
        [Key("point")] public long aPoint { get; set; }
        [Key("state")] public eClanLeagueUserState aState { get; set; }
    }

    /// <summary>A clan with its place in the league and its former seasons.</summary>
    public class DetailClanInfo
    {
        /// <summary>
        /// Null until set, so check it before reading the clan's data; the season and the ranking
        /// are 0 in that case.
        /// </summary>
        [Key("clan", Need.Quiet)] public Clan? vClan { get; set; }
        [Key("season", Need.Quiet)] public int vLeagueSeason { get; set; }
        [Key("ranking", Need.Quiet)] public int vLeagueRanking { get; set; }
        [Key("clanleague", Need.Quiet)] public List<ClanLeague>? vClanLeague { get; set; }
    }

    /// <summary>The standings of the player's division.</summary>
    public class ClanLeagueRank
    {
        [Key("clan_id", Need.Quiet)] public int vClanId { get; set; }
        [Key("season", Need.Quiet)] public int vLeagueSeason { get; set; }
        /// <summary>
        /// A bare number, so comparing it with ClanLeague.aDivision takes a cast; DIVISION_1 is
        /// 1002, not 1.
        /// </summary>
        [Key("division", Need.Quiet)] public int vDivision { get; set; }
        [Key("clan_ranking", Need.Quiet)] public int vLeagueRanking { get; set; }
        /// <summary>
        /// This list and those below start as null, not empty, so code that loops over them must
        /// check first.
        /// </summary>
        [Key("top_rank", Need.Quiet)] public List<int>? vTopRank { get; set; }
        [Key("promotion_rank", Need.Quiet)] public List<int>? vPromotionRank { get; set; }
        [Key("near_rank", Need.Quiet)] public List<int>? vNearRank { get; set; }
        [Key("relegation_rank", Need.Quiet)] public List<int>? vRelegationRank { get; set; }
        [Key("clanleagues", Need.Quiet)] public List<ClanLeague>? vClanLeagues { get; set; }
        [Key("clans", Need.Quiet)] public List<Clan>? vClans { get; set; }
        [Key("detail_claninfos", Need.Quiet)] public List<DetailClanInfo>? vDetailClanInfos { get; set; }
    }
}
