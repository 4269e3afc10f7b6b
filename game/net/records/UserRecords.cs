/*
 * Describes a player's account, statistics, clan and goods, and derives the championship figures
 * from a few raw fields. Coins and Gems are Stocks, so UserProfile.UpdateUserInfo can tell an
 * older purse from a newer one, and FinalAfterReward uses the same types. aCurrentLeague stays
 * text and goes through LeagueId when a division is asked for; that division and aShard then
 * decide the championship division and the shard. AfterRead resets the clan details of players
 * without a clan.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>One player's account and standing. Purse, sanctions and other private members come only with the player's own record.</summary>
    public partial class UserInfo : IWireHook
    {
        /// <summary>
        /// Shards up to and including 100 are taken as they are; above that the division decides.
        /// aMaxDivisionForChamps and GetShard must draw this line at the same place.
        /// </summary>
        public const int cFixedShardLimit = 100;

        public class Coins : Stock
        {
            [Key("coins")] public long aCoins { get; set; }
            [Key("pay_coins")] public long aPayCoins { get; set; }

            public long aTotal => aCoins + aPayCoins;
            /// <summary>
            /// Only asks and takes nothing off. With 30 and 20 coins, 50 can be paid (50 - 50 = 0)
            /// and 51 can't.
            /// </summary>
            public bool CanPay(long pAmount) => aTotal - pAmount >= 0;
            public override string ToString() => $"Coins:{aCoins},PayCoins:{aPayCoins}";
        }

        public class Gems : Stock
        {
            [Key("gems")] public long aGems { get; set; }
            [Key("pay_gems")] public long aPayGems { get; set; }

            public long aTotal => aGems + aPayGems;
            public bool CanPay(long pAmount) => aTotal - pAmount >= 0;
            public override string ToString() => $"Gems:{aGems},PayGems:{aPayGems}";
        }

        [Key("gsn")] public long aGSN { get; set; }
        [Key("nickname")] public string? aNickname { get; set; }
        public string? aProfileImageUrl { get; set; }
        /// <summary>
        /// Both directions look at aGSN at that moment, so aGSN has to be set before the picture.
        /// </summary>
        [Key("profile_image_url")] internal string? WirePicture { get => PictureUrl.Encode(aProfileImageUrl, aGSN > 0); set => aProfileImageUrl = PictureUrl.Decode(value, aGSN > 0); }
        [Key("clan_id", Need.Quiet)] public long aClanId { get; set; }
        [Key("clan_name")] public string? aClanName { get; set; }
        [Key("clan_emblem_list", Need.Quiet, As.Text)] public List<int> aClanEmblemList { get; set; } = [];
        public int aWinStreak { get; set; }
        /// <summary>
        /// Two keys feed one value, and the larger wins whichever comes first: 3 here and 5 under
        /// win_streak give 5. Setting it through a key therefore can't lower a streak.
        /// </summary>
        [Key("profile_win_streak", Need.Quiet)] internal int WireProfileStreak { get => aWinStreak; set => aWinStreak = Math.Max(aWinStreak, value); }
        [Key("win_streak", Need.Quiet)] internal int WireStreak { get => aWinStreak; set => aWinStreak = Math.Max(aWinStreak, value); }
        [Key("current_league")] public string? aCurrentLeague { get; set; }
        [Key("login_date", Need.Quiet)] public DateTime aLoginDate { get; set; }
        [Key("connected", Need.Quiet, As.One)] public bool aConnected { get; set; }

        [Key("sanctions", Need.Quiet)] public int Sanctions { get; set; }
        [Key("sanctions_start", Need.Quiet)] public DateTime SanctionsStart { get; set; }
        [Key("sanctions_end", Need.Quiet)] public DateTime SanctionsEnd { get; set; }
        [Key("membership_type", Need.Quiet)] public int aMembershipType { get; set; }
        [Key("profile_image_toggle", Need.Quiet)] public int aProfileImageToggle { get; set; }
        /// <summary>
        /// Null when the record has no purse, which makes UserProfile.UpdateUserInfo keep the known
        /// one. The same goes for aGems.
        /// </summary>
        [Key("", how: As.Same)] public Coins? aCoins { get; set; }
        [Key("", how: As.Same)] public Gems? aGems { get; set; }
        [Key("last_league")] public string? aLastLeague { get; set; }
        [Key("last_champs")] public string? aLastChamps { get; set; }
        [Key("current_champs")] public string? aCurrentChamps { get; set; }
        [Key("max_division", Need.Quiet)] public int aMaxDivision { get; set; }
        [Key("max_trophies", Need.Quiet)] public int aMaxTrophies { get; set; }
        [Key("champs_shard", Need.Quiet)] public int aShard { get; set; }
        [Key("rewarded_video_cnt", Need.Quiet)] public int aRewardedVideoCount { get; set; }
        [Key("rewarded_video_date", Need.Quiet)] public DateTime aRewardedVideoWatched { get; set; } = TimeUtil.InitDateTime;
        [Key("time_zone", Need.Quiet)] public int aTimeZoneOffset { get; set; }
        [Key("join_date", Need.Quiet)] public DateTime aJoinDate { get; set; }
        [Key("reviewed", Need.Quiet)] public int aReviewed { get; set; }
        [Key("quest_version", Need.Quiet)] public int aQuestVersion { get; set; }
        [Key("tutorial_reward", Need.Quiet)] public int aTutorialReward { get; set; }

        void IWireHook.AfterRead(bool pHadObject)
        {
            // Clan id 0 means no clan, so name and emblems are reset whatever was read, and the
            // emblem list isn't null then.
            if (aClanId != 0) return;
            aClanName = "";
            aClanEmblemList = [];
        }

        public void SetMaxDivision(int pMaxDivision) => aMaxDivision = pMaxDivision;
        public void SetTutorialReward(int pTutorialReward) => aTutorialReward = pTutorialReward;

        /// <summary>
        /// Parsed anew on each call, so it follows aCurrentLeague. A league that is null or has
        /// fewer than three parts gives 0.
        /// </summary>
        int Division => new LeagueId(aCurrentLeague).aDivision;

        /// <summary>
        /// In a fixed shard the division is capped at 1002: shard 40 with division 1008 gives 1002,
        /// while shard 102 gives 1008.
        /// </summary>
        public int aMaxDivisionForChamps => aShard > cFixedShardLimit ? Division : Math.Min(Division, 1002);
        /// <summary>
        /// The arms are tried from the first on, so 1008 to 1010 gives 3, 1005 to 1007 gives 2 and
        /// less gives 1. With the cap of 1002, a fixed shard comes out as 1.
        /// </summary>
        public int aDivisionForChamps => aMaxDivisionForChamps switch { > 1010 => 4, > 1007 => 3, >= 1005 => 2, _ => 1 };

        /// <summary>
        /// A fixed shard is at least 1, so an unset 0 becomes 1. Above the limit the stored number
        /// is dropped and the uncapped division picks: 1004 gives 101, 1005 to 1007 gives 102, 1008
        /// gives 103.
        /// </summary>
        public int GetShard() => aShard <= cFixedShardLimit ? Math.Max(aShard, 1) : Division switch { < 1005 => 101, > 1007 => 103, _ => 102 };

        public int GetChampsSeason() => new ChampsInfo(aCurrentChamps).aSeason;
        public int GetChampsEventUid() => new ChampsInfo(aCurrentChamps).aEventUid;
        public int GetChampsDivision() => new ChampsInfo(aCurrentChamps).aDivision;
    }

    /// <summary>A place in the leagues, written as "season,division,number".</summary>
    public class LeagueId
    {
        public int aSeason { get; }
        public int aDivision { get; }
        public int aNo { get; }

        public LeagueId(string? pLeagueIdStr)
        {
            // "12,1006,3" gives season 12, division 1006 and number 3, and further parts are
            // ignored. Null or "12,1006" doesn't match, so all three stay 0 and nothing is thrown.
            if (pLeagueIdStr?.Split(',') is not [var season, var division, var no, ..]) return;
            (aSeason, aDivision, aNo) = (Number(season), Number(division), Number(no));
        }

        /// <summary>
        /// The cast unboxes, so ParseUtil.Strict has to return exactly an int for typeof(int).
        /// </summary>
        static int Number(string pPiece) => pPiece == "" ? 0 : (int)ParseUtil.Strict(pPiece, typeof(int))!;
    }

    /// <summary>Lifetime statistics of a player.</summary>
    public class AccumulatedRecord
    {
        [Key("total_earned")] public long aTotalEarned { get; set; }
        [Key("total_games")] public long aTotalGames { get; set; }
        [Key("trophies")] public int aTotalTrophies { get; set; }
        [Key("win")] public long aWin { get; set; }
        [Key("lose")] public long aLose { get; set; }
        [Key("longest_drive")] public int aLongestDrive { get; set; }
        [Key("holes_in_one")] public int aHolesInOne { get; set; }
        [Key("albatross")] public int aAlbatross { get; set; }
        [Key("eagles")] public int aEagles { get; set; }
        [Key("birdies")] public int aBirdies { get; set; }
    }

    /// <summary>The clan part of a profile.</summary>
    public class ClanInfo
    {
        [Key("clan", Need.MustOrNull)] public Clan? aClan { get; set; }
        [Key("clanuser", Need.MustOrNull)] public ClanUser? aClanUser { get; set; }
        [Key("clanleague", Need.MustOrNull)] public ClanLeague? aClanLeague { get; set; }
        [Key("clanleagueusers", Need.MustOrNull)] public List<ClanLeagueUser>? aClanLeagueUsers { get; set; }
    }

    /// <summary>What the player owns after a reward or a purchase: totals, not differences. What didn't change is absent.</summary>
    public class FinalAfterReward
    {
        [Key("coins", Need.Quiet)] public UserInfo.Coins? aCoins { get; set; }
        [Key("gems", Need.Quiet)] public UserInfo.Gems? aGems { get; set; }
        [Key("golfclubs", Need.Quiet)] public GolfClubDic? aGolfClubDic { get; set; }
        [Key("golfballs", Need.Quiet)] public GolfBallDic? aGolfBallDic { get; set; }
        /// <summary>
        /// An int can't be null like its neighbours, so 0 is what stands here when no bag was set.
        /// </summary>
        [Key("bag_id", Need.Quiet)] public int aBagID { get; set; }
        [Key("golfshotguide", Need.Quiet)] public GolfShotGuide? aGolfShotGuide { get; set; }

        public FinalAfterReward() { }
        public FinalAfterReward(int pBagID) => aBagID = pBagID;

        /// <summary>
        /// Coins made outside Stock.Read carry the newest known order, so they don't count as older
        /// than what the server said before.
        /// </summary>
        public void SetHackCoin(UserInfo.Coins pCoins) => aCoins = pCoins;
        public void SetHackGem(UserInfo.Gems pGems) => aGems = pGems;
    }

    /// <summary>The state of a request to delete the account.</summary>
    public class AccountDelete
    {
        [Key("gsn")] public long gsn { get; set; }
        [Key("started_at")] public DateTime started_at { get; set; }
        [Key("reserved_at")] public DateTime reserved_at { get; set; }
        /// <summary>
        /// An unset date is default(DateTime), not null, so test against that to see whether there
        /// was a cancellation.
        /// </summary>
        [Key("canceled_at")] public DateTime canceled_at { get; set; }
        [Key("step")] public int step { get; set; }
    }

    public class AccountDeleteConfig
    {
        /// <summary>
        /// Like the three below a plain int, so an unset value and a 0 look alike.
        /// </summary>
        [Key("cannot_play_before_delete")] public int cannot_play_before_delete { get; set; }
        [Key("cannot_purchase_before_delete")] public int cannot_purchase_before_delete { get; set; }
        [Key("delete_after_cancel")] public int delete_after_cancel { get; set; }
        [Key("real_delete_after")] public int real_delete_after { get; set; }
    }
}
