/*
 * Holds one clan reply and reads the league part of it; when that part is missing, season and
 * ranking come out as 0 and lookups as null.
 */
namespace TeeSurge;

/// <summary>The last reply about the player's clan.</summary>
public partial class ClanInfoMgr(HttpPacketClanInfo pData)
{
    public HttpPacketClanInfo mData { get; } = pData;

    public ClanLeagueRank? GetClanLeagueRank => mData.vClanLeagueRank;
    public int aCurrentLeagueSeason => mData.vClanLeagueRank?.vLeagueSeason ?? 0;
    public int aMyLeagueRanking => mData.vClanLeagueRank?.vLeagueRanking ?? 0;

    public DetailClanInfo? GetDetailClanInfo(long pClanId) => mData.vClanLeagueRank?.vDetailClanInfos?.Find(info => info.vClan?.aID == pClanId);
}
