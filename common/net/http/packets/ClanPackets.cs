/*
 * Declares the requests for viewing, finding, founding, joining and running a clan. Each packet
 * carries one exchange: the caller fills the Form members, and the inherited Parse fills the Key
 * members when the reply is a success. Most of the reply members are marked Quiet and nullable, so
 * a successful aCode alone doesn't show that a given part is there. Several replies carry the same
 * data under different wire names or shapes, which matters when a member is copied from one class
 * to another. The one piece of logic is the flag conversion in HttpPacketCheckClanName.
 */
namespace TeeSurge;

/// <summary>
/// Gathers clan, members, chat position, join requests, league, battle and quest state in one
/// reply. The parts are marked Quiet one by one, so check each before use instead of inferring one
/// from another.
/// </summary>
[Route("claninfo", Asks = true)]
public class HttpPacketClanInfo : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    [Key("clanusers", Need.Quiet)] public List<ClanUser>? vClanUsers;
    [Key("clanuserprofiles", Need.Quiet)] public List<ClanUserProfile>? vClanUserProfiles;
    [Key("detailclanuserprofiles", Need.Quiet)] public List<DetailClanUserProfile>? vDetailClanUserProfiles;
    /// <summary>
    /// Numbers such as this one can't be null: 0 is also what they hold when nothing was read.
    /// </summary>
    [Key("clanchatlastidx", Need.Quiet)] public long vClanChatLastIdx;
    [Key("clanjoinrequest", Need.Quiet)] public List<ClanMail>? vClanMails;
    [Key("mail_clans", Need.Quiet)] public List<Clan>? vMailClans;
    [Key("mail_users", Need.Quiet)] public List<ClanMailUser>? vClanMailUsers;
    /// <summary>
    /// One league here, but a list under the same wire name in HttpPacketClanDetailInfo.
    /// </summary>
    [Key("clanleague", Need.Quiet)] public ClanLeague? vClanLeague;
    [Key("clanleagueusers", Need.Quiet)] public List<ClanLeagueUser>? vClanLeagueUsers;
    [Key("clanleaguerank", Need.Quiet)] public ClanLeagueRank? vClanLeagueRank;
    [Key("clanleague_tallying_season", Need.Quiet)] public int vClanleagueTallyingSeason;
    [Key("clanleague_tallying_prev_division", Need.Quiet)] public int vClanleagueTallyingPrevDivision;
    [Key("clanleague_tallying_next_division", Need.Quiet)] public int vClanleagueTallyingNextDivision;
    [Key("clanleagues_tallying", Need.Quiet)] public List<ClanLeague>? vPrevClanLeagueTallying;
    [Key("clan_tallying", Need.Quiet)] public List<Clan>? vClanTallying;
    [Key("clanbattle", Need.Quiet)] public ClanBattleSeasonResult? vClanBattleSeasonResult;
    /// <summary>
    /// Kept as a number, unlike vHasClan in HttpPacketCheckClan, which is turned into a bool
    /// through As.One.
    /// </summary>
    [Key("season_changed", Need.Quiet)] public int vSeasonChanged;
    [Key("clanquest_list", Need.Quiet)] public List<ClanQuestReward>? vClanQuestRewards;
    [Key("clanquest_point", Need.Quiet)] public int vClanQuestPoint;
}

/// <summary>
/// Reads a subset of the claninfo members under the same wire names. Join requests, chat position
/// and quest state have no member here.
/// </summary>
[Route("otherclaninfo", Asks = true)]
public class HttpPacketOtherClanInfo : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    [Key("clanusers", Need.Quiet)] public List<ClanUser>? vClanUsers;
    [Key("clanuserprofiles", Need.Quiet)] public List<ClanUserProfile>? vClanUserProfiles;
    [Key("detailclanuserprofiles", Need.Quiet)] public List<DetailClanUserProfile>? vDetailClanUserProfiles;
    [Key("clanleague", Need.Quiet)] public ClanLeague? vClanLeague;
    [Key("clanleagueusers", Need.Quiet)] public List<ClanLeagueUser>? vClanLeagueUsers;
}

[Route("getdetailclaninfo", Asks = true)]
public class HttpPacketClanDetailInfo : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Form("include_disband", As.One)] public bool vIncludeDisband;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    [Key("season", Need.Quiet)] public int vLeagueSeason;
    [Key("ranking", Need.Quiet)] public int vLeagueRanking;
    [Key("clanleague", Need.Quiet)] public List<ClanLeague>? vClanLeague;
}

[Route("changeclanuserauth")]
public class HttpPacketChangeClanUserAuth : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Form("gsn_target")] public long vTargetGSN;
    [Form("auth")] public int vAuth;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    /// <summary>
    /// This and vClanUser_target start as blank objects, not null, so a null test doesn't tell
    /// whether the reply was read. Use aCode for that.
    /// </summary>
    [Key("clanuser_req", Need.Quiet)] public ClanUser vClanUser_req = new();
    [Key("clanuser_target", Need.Quiet)] public ClanUser vClanUser_target = new();
}

[Route("gainclanquestgoods")]
public class HttpPacketGainClanQuestGoods : HttpPacketReward
{
    [Form("season")] public int vSeason;
    [Form("clanquest_id")] public int vQuestId;
    /// <summary>
    /// The quest named in the reply, kept apart from the requested vQuestId although both travel as
    /// "clanquest_id".
    /// </summary>
    [Key("clanquest_id")] public int vClanQuestId;
}

[Route("checkclan", Asks = true)]
public class HttpPacketCheckClan : HttpPacket
{
    /// <summary>
    /// False until a reply is read, so a failed request looks the same as having no clan. Check
    /// aCode first.
    /// </summary>
    [Key("has_clan", Need.Quiet, As.One)] public bool vHasClan;
    [Key("clan_user_profile_detail", Need.Quiet)] public DetailClanUserProfile? vClanUserProfileDetail;
}

[Route("getrecommendclan", Asks = true)]
public class HttpPacketRecommendClan : HttpPacket
{
    [Key("clans", Need.Quiet)] public List<Clan>? vClans;
    [Key("clanjoinrequest", Need.Quiet)] public List<ClanMail>? vClanMails;
    /// <summary>
    /// The clans and users that go with join requests have the prefix "mail_" here, because "clans"
    /// already names the recommended ones.
    /// </summary>
    [Key("mail_clans", Need.Quiet)] public List<Clan>? vMailClans;
    [Key("mail_users", Need.Quiet)] public List<ClanMailUser>? vClanMailUsers;
}

/// <summary>0 and an empty name stand for any.</summary>
[Route("searchclan", Asks = true)]
public class HttpPacketSearchClan : HttpPacket
{
    /// <summary>
    /// A new packet already searches without a filter, as the name starts empty and the numbers at
    /// 0. Set just the members that should narrow the search.
    /// </summary>
    [Form("name")] public string vName = "";
    [Form("nation")] public int vNation;
    [Form("character")] public int vCharacter;
    [Form("division_class")] public int vDivisionClass;
    [Form("joinable")] public int vJoinable;
    [Key("clans", Need.Quiet)] public List<Clan>? vClans;
    [Key("clanjoinrequest", Need.Quiet)] public List<ClanMail>? vClanMails;
}

[Route("checkclanname", Asks = true)]
public class HttpPacketCheckClanName : HttpPacket
{
    [Form("clan_name")] public string vClanName = "";
    /// <summary>
    /// The flag for callers. It has no Key of its own and is set through WireExist. It is false
    /// before the reply is read, so without a look at aCode a failed check would pass for a free
    /// name.
    /// </summary>
    public bool vClanExist;
    /// <summary>
    /// Converts between the number on the wire and the flag. A reply of 1 or 2 sets the flag to
    /// true, and 0 or -1 sets it to false. Reading it back gives just 1 or 0, so a received 2 comes
    /// back as 1.
    /// </summary>
    [Key("clan_exist", Need.Quiet)] internal int WireExist { get => vClanExist ? 1 : 0; set => vClanExist = value > 0; }
}

[Route("createclan")]
public class HttpPacketCreateClan : HttpPacket
{
    [Form("name")] public string vName = "";
    [Form("nation")] public int vNation;
    [Form("character")] public int vCharacter;
    [Form("join_type")] public int vJoinType;
    [Form("msg")] public string vMsg = "";
    [Form("emblem1")] public int vEmblem1;
    [Form("emblem2")] public int vEmblem2;
    [Form("emblem3")] public int vEmblem3;
    [Form("emblem4")] public int vEmblem4;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    [Key("clanusers", Need.Quiet)] public List<ClanUser>? vClanUsers;
    [Key("clanleague", Need.Quiet)] public ClanLeague? vClanLeague;
    /// <summary>
    /// Nullable and marked MustOrNull, so test it before replacing the player's gems with it.
    /// </summary>
    [Key("gems", Need.MustOrNull)] public UserInfo.Gems? vGems;
}

/// <summary>
/// Sends the same settings as createclan, with the clan's id in place of a name, so a clan can't be
/// renamed through it. Settings that should stay as they are must be filled in too, since a new
/// packet holds 0 and empty text.
/// </summary>
[Route("changeclaninfo")]
public class HttpPacketChangeClanInfo : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Form("nation")] public int vNation;
    [Form("character")] public int vCharacter;
    [Form("join_type")] public int vJoinType;
    [Form("msg")] public string vMsg = "";
    [Form("emblem1")] public int vEmblem1;
    [Form("emblem2")] public int vEmblem2;
    [Form("emblem3")] public int vEmblem3;
    [Form("emblem4")] public int vEmblem4;
    [Key("clan", Need.Quiet)] public Clan? vClan;
}

[Route("tryclanjoin")]
public class HttpPacketTryClanJoin : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    /// <summary>
    /// Reads "join_clan", not the "clan" used by most of the other replies here.
    /// </summary>
    [Key("join_clan", Need.Quiet)] public Clan? vClan;
    [Key("clanuser", Need.Quiet)] public ClanUser? vClanUser;
    /// <summary>
    /// Spelled "clan_join_request" on this route and "clanjoinrequest" on the others, so the two
    /// keys can't be swapped.
    /// </summary>
    [Key("clan_join_request", Need.Quiet)] public ClanMail? vClanMail;
    /// <summary>
    /// Has its own member beside vClanMail, so one reply can report both a former request and the
    /// present one.
    /// </summary>
    [Key("prev_clan_join_request", Need.Quiet)] public ClanMail? vPrevClanMail;
    [Key("clan_name")] public string? vClanName;
    [Key("prev_clan_name")] public string? vPrevClanName;
}

[Route("cancelclanjoin")]
public class HttpPacketCancelClanJoin : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    /// <summary>
    /// A single request, whereas accepting and rejecting read a list under this same name.
    /// </summary>
    [Key("clanjoinrequest", Need.Quiet)] public ClanMail? vClanMail;
}

[Route("acceptclanjoin")]
public class HttpPacketAcceptClanJoin : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    /// <summary>
    /// The player is sent as "gsn_accept" here and as "gsn_reject" in HttpPacketRejectClanJoin. The
    /// two classes otherwise match, so take care with this name when copying.
    /// </summary>
    [Form("gsn_accept")] public long vAllowedGSN;
    [Key("clanjoinrequest", Need.Quiet)] public List<ClanMail>? vClanMails;
}

[Route("rejectclanjoin")]
public class HttpPacketRejectClanJoin : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Form("gsn_reject")] public long vRejectGSN;
    [Key("clanjoinrequest", Need.Quiet)] public List<ClanMail>? vClanMails;
}

[Route("leaveclan")]
public class HttpPacketLeaveClan : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    [Key("clanusers", Need.Quiet)] public List<ClanUser>? vClanUsers;
}

[Route("kickclanuser")]
public class HttpPacketKickClanUser : HttpPacket
{
    [Form("clan_id")] public long vClanId;
    [Form("gsn_kick")] public long vKickGSN;
    [Form("reason")] public int vReason;
    [Key("clan", Need.Quiet)] public Clan? vClan;
    [Key("clanusers", Need.Quiet)] public List<ClanUser>? vClanUsers;
}

/// <summary>
/// Takes no Form members beyond the inherited ones.
/// </summary>
[Route("getclanjoinrequest", Asks = true)]
public class HttpPacketClanMail : HttpPacket
{
    [Key("clanjoinrequest", Need.Quiet)] public List<ClanMail>? vClanMails;
    /// <summary>
    /// Plain "clans" and "users" on this route, where claninfo and getrecommendclan say
    /// "mail_clans" and "mail_users".
    /// </summary>
    [Key("clans", Need.Quiet)] public List<Clan>? vClans;
    [Key("users", Need.Quiet)] public List<ClanMailUser>? vClanMailUsers;
}
