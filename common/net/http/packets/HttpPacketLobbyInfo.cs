/*
 * Asks for the lobby's state and reads one of two replies. The caller sets the Form fields, and
 * Parse then looks at lobby_login in the reply. With 1, the base class fills every Key field:
 * quests, pass, shop, contests, clan and the rest. Otherwise only vLobbyInfo is filled, and all
 * other fields stay as they were. Code that uses them must therefore check first which reply came.
 */
namespace TeeSurge;

/// <summary>What the lobby shows. The short reply ends after the news.</summary>
[Route("lobbyinfo")]
public class HttpPacketLobbyInfo : HttpPacket
{
    [Form("wait")] public int vWait = 1;
    /// <summary>1 asks for the full reply.</summary>
    [Form("lobby_login")] public int vWantLobbyLogin;
    [Form("prev_champs")] public int vPrevChamps;
    [Form("language")] public int vLanguage;
    [Form("limitedtimeoffergoodscrc")] public string vLimitedTimeOfferGoodsCrc = "";
    [Form("consumed")] public int vConsumed;
    /// <summary>The season in which the last long drive's result was shown. Until then the news repeat it.</summary>
    [Form("ld_shown")] public int vShownDrives;
    /// <summary>The mark of the new offer that was shown last. Until then the news repeat it: not every answer is shown.</summary>
    [Form("offer_shown")] public string vShownOffer = "";

    /// <summary>
    /// The empty key with As.Same reads the members of LobbyInfo from the top level of the reply,
    /// not from a nested object. vShopData does the same, so the keys of both types and of this
    /// class share one level and must not collide.
    /// </summary>
    [Key("", how: As.Same)] public LobbyInfo vLobbyInfo = new();
    /// <summary>
    /// The server's answer, kept apart from the wish in vWantLobbyLogin. In a new packet it stays 0
    /// after a short reply, because Parse then doesn't fill it.
    /// </summary>
    [Key("lobby_login", Need.Quiet)] public int vLobbyLogin;

    /// <summary>
    /// Belongs to the full reply only, like all that follows. Parse keeps a short reply away from
    /// base.Parse, which would look for these required keys.
    /// </summary>
    [Key("quest_goods", Need.Must)] public QuestGoodsList? vQuestGoods;
    [Key("quest_achieve", Need.Must)] public QuestAchieve? vQuestAchieve;
    [Key("quest_daily", Need.Must)] public QuestDaily? vQuestDaily;
    [Key("pointreserve", Need.Must)] public QuestReservedPointList? vReservedPoints;

    [Key("pass_op_type", Need.Quiet)] public int vPassOpType;
    [Key("pass_op_date", Need.Quiet)] public PassOpDateList? vPassOpDateList;
    [Key("newpass_achieve", Need.Quiet)] public SurgePassAchieve? vSurgePassAchieve;
    [Key("newpass_goods", Need.Quiet)] public SurgePassGoodsList? vSurgePassGoods;
    /// <summary>
    /// This and the next four numbers start as 10, 50, 20, 20 and 40, the same as in
    /// HttpPacketPassNumbers. Change both places together, or the pass would start from different
    /// numbers depending on which packet is read.
    /// </summary>
    [Key("newpass_point_per_tier", Need.Quiet)] public int vMaxSurgePassPointPerTier = 10;
    [Key("newpass_max_bonus_box_count", Need.Quiet)] public int vMaxSurgePassBounsBoxCount = 50;
    [Key("newpass_bonus_gem_amount", Need.Quiet)] public int vSurgePassBonusGemAmount = 20;
    [Key("newpass_bonus_gem_amount_a", Need.Quiet)] public int vSurgePassBonusGemAmountA = 20;
    [Key("newpass_bonus_gem_amount_b", Need.Quiet)] public int vSurgePassBonusGemAmountB = 40;
    [Key("newpass_season_title", Need.Quiet)] public string? vSurgePassSeasonTitleKey = "";

    [Key("recommends", Need.Quiet)] public List<CommunityRecommend> vRecommends = [];
    [Key("matches", Need.Quiet)] public List<MatchRecord> vMatchRecords = [];
    [Key("basematches", Need.Quiet)] public List<MatchRecord> vBaseMatchRecords = [];
    [Key("", how: As.Same)] public ShopData vShopData = new();
    [Key("communitycheck_recommends", Need.Quiet)] public List<CommunityRecommend> vCommunityCheckRecommends = [];
    [Key("communitycheck_matches", Need.Quiet)] public List<MatchRecord> vCommunityCheckMatchRecords = [];

    [Key("groups", Need.Quiet)] public ChampsScoreDic? aChampsScores;
    [Key("champsid", Need.Quiet)] public string? aCurrentChamps;
    [Key("myChamps", Need.Quiet)] public List<ChampsScore>? vMyChamps;
    /// <summary>
    /// Starts as an empty object, while the champs fields above it start as null.
    /// </summary>
    [Key("statistics", Need.Quiet)] public JsonObj? aStatistics = [];
    [Key("open", Need.Quiet)] public bool aOpen;

    /// <summary>
    /// The bare key season is not the only season here: putt_season and clanleague_tallying_season
    /// fill fields of their own.
    /// </summary>
    [Key("season", Need.Quiet)] public int vSeason;
    [Key("no", Need.Quiet)] public int vNo;
    [Key("reward_box_id", Need.Quiet)] public int vRewadBoxId;
    /// <summary>
    /// Rewards and final may be null here even in a full reply, unlike in HttpPacketReward, which
    /// marks both as Need.Must. Check before granting or showing them.
    /// </summary>
    [Key("rewards", Need.MustOrNull)] public GolfRewardList? vRewardList;
    [Key("final", Need.MustOrNull)] public FinalAfterReward? vFinalAfterReward;
    [Key("rankers", Need.Quiet)] public List<LDRankerProfile>? vRankers;
    [Key("ld_user", Need.Must)] public LDUser? vLDUser;
    [Key("tallying", Need.Quiet)] public int vTallying;
    [Key("ld_max_ranker_count", Need.Quiet)] public int vLDMaxRankerCount;
    [Key("putt_season", Need.Quiet)] public int vPuttSeason;
    [Key("putt", Need.Must)] public Putt? vPutt;
    [Key("putt_user", Need.Must)] public PuttUser? vPuttUser;
    [Key("userspecialshot", Need.Quiet)] public UserSpecialShot? vUserSpecialShot;

    [Key("arrow_balance", Need.Quiet)] public int vArrowBalance;
    [Key("tutorial_reward_amount", Need.Quiet)] public int vTutorialRewardAmount;
    [Key("user_welcome", Need.Quiet)] public UserWelcome? vUserWelcome;
    [Key("welcome_asset", Need.Quiet)] public WelcomeAsset? vWelcomeAsset;
    [Key("user_dailyreward", Need.Quiet)] public List<UserDailyReward>? vUserDailyReward;
    [Key("dailyreward_event", Need.Quiet)] public DailyRewardEvent? dailyRewardEvent;
    [Key("usergameeventlist", Need.Quiet)] public UserGameEventList vUserGameEventList = new();
    [Key("trainingslot", Need.Quiet)] public BuyTrainingSlot? vBuyTrainingSlot;
    [Key("pass_tier_buff_point", Need.Quiet)] public int vPassTierBuffPoint;
    [Key("surgepass_double_pass_start_season", Need.Quiet)] public int vSurgepassDoublePassStartSeason;
    [Key("surgepass_season_personal", Need.Quiet)] public int vSurgepassSeasonPersonal;
    [Key("surgepass_season_days", Need.Quiet)] public int vSurgepassSeasonDays;
    [Key("surgepass_tier_per_day", Need.Quiet)] public int vSurgepassTierPerDay;
    [Key("club_rent", Need.Quiet)] public ClubRentInfo? vClubRentalInfo;

    [Key("clan", Need.Quiet)] public Clan? vClan;
    /// <summary>
    /// This and vClanLeagueUser start as objects, but vClan starts as null. A null check on these
    /// two therefore doesn't tell whether clan data has arrived.
    /// </summary>
    [Key("clan_user", Need.Quiet)] public ClanUser vClanUser = new();
    [Key("clanleague_user", Need.Quiet)] public ClanLeagueUser vClanLeagueUser = new();
    [Key("clan_user_profile_detail", Need.Quiet)] public DetailClanUserProfile? vClanUserProfileDetail;
    [Key("clanleagues_tallying", Need.Quiet)] public List<ClanLeague>? vPrevClanLeagueTallying;
    [Key("clanleague_tallying_season", Need.Quiet)] public int vClanleagueTallyingSeason;
    [Key("clanchatlastidx", Need.Quiet)] public long vClanChatLastIdx;

    /// <summary>
    /// Converts vMyChamps again at each read, so keep the result in a local when it is needed
    /// repeatedly. Before a full reply the list is null, and that null is passed on to ToResults.
    /// </summary>
    public Dictionary<string, CHAMPS_RESULT>? aChampsMyScores => ChampsScore.ToResults(vMyChamps);

    public override void Parse(JsonObj pReply)
    {
        // The reply decides, not the request: a short answer to a full request is still read as
        // short. GetValueOrDefault lets the key be absent without an exception.
        if (ParseUtil.Text(pReply.GetValueOrDefault("lobby_login")) == "1")
        {
            base.Parse(pReply);
            return;
        }
        // Nothing but vLobbyInfo is passed on, so a packet that is used again keeps its earlier
        // quests, shop and clan after a short reply.
        Wire.Fill(vLobbyInfo, pReply);
    }
}
