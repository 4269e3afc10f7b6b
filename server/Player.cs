namespace TeeSurge.Server;

/// <summary>One account: the records that the client knows, and what only the server keeps. Stored as it is written here.</summary>
public sealed class Player
{
    /// <summary>A mail waits so long.</summary>
    public const int MailDays = 30;

    /// <summary>What the device signs in with; none for a former account.</summary>
    [Key("login")] public string? Login { get; set; }
    /// <summary>The hash of what the device proves that id with; none before the first login that brings one.</summary>
    [Key("secret", Need.Quiet)] public string? Secret { get; set; }
    [Key("deleted", Need.Quiet)] public bool Deleted { get; set; }

    [Key("info")] public UserInfo Info { get; set; } = new();
    [Key("accum")] public AccumulatedRecord Accum { get; set; } = new();
    [Key("tours")] public UserTourDic Tours { get; set; } = new();
    [Key("tour_rewards")] public UserTourTrophyDic TourRewards { get; set; } = new();
    [Key("clubs")] public GolfClubDic Clubs { get; set; } = new();
    [Key("rented")] public GolfClubRentDic Rented { get; set; } = new();
    [Key("balls")] public GolfBallDic Balls { get; set; } = new();
    [Key("bags")] public GolfBagDic Bags { get; set; } = new();
    [Key("guide")] public GolfShotGuide Guide { get; set; } = new();
    [Key("box")] public GolfBox Box { get; set; } = new();
    /// <summary>The highest tour and the last weekend for which the golfer has borrowed a club.</summary>
    [Key("rent_tour", Need.Quiet)] public int RentTour { get; set; }
    [Key("rent_weekend", Need.Quiet)] public DateTime RentWeekend { get; set; }
    [Key("choice", Need.Quiet)] public ItemSelectData? Choice { get; set; }
    /// <summary>The gift for linking an account was sent.</summary>
    [Key("linked", Need.Quiet)] public bool Linked { get; set; }
    [Key("mails")] public List<Mail> Mails { get; set; } = [];
    /// <summary>The latest that ran out unopened: once the clock is right again they may not have.</summary>
    [Key("old_mails", Need.Quiet)] public List<Mail> OldMails { get; set; } = [];
    [Key("last_mail", Need.Quiet)] public long LastMail { get; set; }
    /// <summary>The last one that he has heard of.</summary>
    [Key("told_mail", Need.Quiet)] public long ToldMail { get; set; }
    [Key("trophy_quests")] public List<TrophyQuest> TrophyQuests { get; set; } = [];
    [Key("training")] public TrainingClubs Training { get; set; } = new();
    [Key("training_slots")] public BuyTrainingSlot TrainingSlots { get; set; } = new() { endDate = TimeUtil.InitDateTime, endDate2 = TimeUtil.InitDateTime };
    [Key("videos")] public AdWatchList Videos { get; set; } = new();
    [Key("abuse", Need.Quiet)] public List<long> AbuseReports { get; set; } = [];
    [Key("achievements", Need.Quiet)] public List<SocialAchievement> Achievements { get; set; } = [];

    /// <summary>Coins won in matches of the week.</summary>
    [Key("league_score", Need.Quiet)] public long LeagueScore { get; set; }
    /// <summary>The highest prize of this week, and that of the last one played.</summary>
    [Key("league_best", Need.Quiet)] public int LeagueBest { get; set; }
    [Key("league_unit", Need.Quiet)] public int LeagueUnit { get; set; }
    /// <summary>The result of the last league week, until it was sent.</summary>
    [Key("league_result", Need.Quiet)] public UserLeague? LeagueResult { get; set; }

    [Key("pass", Need.Quiet)] public SurgePassAchieve? Pass { get; set; }
    /// <summary>Taken rewards of the season pass, as tier × 10 + slot.</summary>
    [Key("pass_taken", Need.Quiet)] public List<int> PassTaken { get; set; } = [];
    /// <summary>The season before, which goes on if only a wrong clock had ended it.</summary>
    [Key("pass_before", Need.Quiet)] public SurgePassAchieve? PassBefore { get; set; }
    [Key("pass_taken_before", Need.Quiet)] public List<int> PassTakenBefore { get; set; } = [];
    [Key("quests", Need.Quiet)] public QuestAchieve Quests { get; set; } = new();
    [Key("quest_day", Need.Quiet)] public QuestDaily QuestDay { get; set; } = new();

    [Key("ld", Need.Quiet)] public LDUser LongDrive { get; set; } = new() { aFreeShot = 1 };
    [Key("drives", Need.Quiet)] public DriveSeason Drives { get; set; } = new();
    /// <summary>The last season, until its result was told.</summary>
    [Key("last_drives", Need.Quiet)] public DriveSeason? LastDrives { get; set; }
    /// <summary>The key of the attempt under way, 0 for none.</summary>
    [Key("ld_key", Need.Quiet)] public int LongDriveKey { get; set; }
    /// <summary>When the last attempt of each event began.</summary>
    [Key("ld_begun", Need.Quiet)] public DateTime LongDriveBegun { get; set; }
    [Key("putt_begun", Need.Quiet)] public DateTime PuttBegun { get; set; }
    [Key("special_begun", Need.Quiet)] public DateTime SpecialBegun { get; set; }
    /// <summary>The last attempt of each event was bought.</summary>
    [Key("ld_bought", Need.Quiet)] public bool LongDriveBought { get; set; }
    [Key("putt_bought", Need.Quiet)] public bool PuttBought { get; set; }
    [Key("special_bought", Need.Quiet)] public bool SpecialBought { get; set; }
    [Key("putt_user", Need.Quiet)] public PuttUser PuttShots { get; set; } = new() { aFreeShot = 1 };
    [Key("putt", Need.Quiet)] public Putt Putt { get; set; } = new();
    [Key("putt_key", Need.Quiet)] public int PuttKey { get; set; }
    /// <summary>The day of the last free attempts.</summary>
    [Key("ld_today", Need.Quiet)] public int LongDriveToday { get; set; }
    [Key("putt_today", Need.Quiet)] public int PuttToday { get; set; }
    /// <summary>When a play was last recommended: the day in the lobby, the number of the match after one.</summary>
    [Key("hint_day", Need.Quiet)] public DateTime HintDay { get; set; }
    [Key("hint_match", Need.Quiet)] public int HintMatch { get; set; }
    [Key("coupons", Need.Quiet)] public List<string> Coupons { get; set; } = [];
    [Key("promotions", Need.Quiet)] public List<PromotionUse> PromotionUses { get; set; } = [];
    [Key("special", Need.Quiet)] public UserSpecialShot SpecialShot { get; set; } = new();
    [Key("special_key", Need.Quiet)] public int SpecialKey { get; set; }
    /// <summary>The difficulty that it was given for.</summary>
    [Key("special_level", Need.Quiet)] public int SpecialLevel { get; set; }

    [Key("clan_road", Need.Quiet)] public List<int> ClanRoad { get; set; } = [];
    [Key("clan_road_season", Need.Quiet)] public int ClanRoadSeason { get; set; }
    /// <summary>The week of the last gift from a house golfer.</summary>
    [Key("clan_gift", Need.Quiet)] public int ClanGiftWeek { get; set; }
    /// <summary>The last weeks of the clan league, the newest first.</summary>
    [Key("clan_weeks", Need.Quiet)] public List<ClanLeagueUser> ClanWeeks { get; set; } = [];
    /// <summary>How the last week ended for his clan, until he was told.</summary>
    [Key("clan_week_end", Need.Quiet)] public ClanLeague? ClanWeekEnd { get; set; }
    /// <summary>The week of the last bonus for a first match.</summary>
    [Key("clan_bonus", Need.Quiet)] public int ClanBonusWeek { get; set; }
    [Key("left_clan", Need.Quiet)] public DateTime LeftClan { get; set; }
    /// <summary>In which he reads what house golfers say.</summary>
    [Key("language", Need.Quiet)] public int Language { get; set; }
    /// <summary>The day on which his clan last heard what he had won.</summary>
    [Key("coins_told", Need.Quiet)] public DateTime CoinsTold { get; set; }
    /// <summary>How the last season of the battle ended for his clan, until he was told.</summary>
    [Key("battle_end", Need.Quiet)] public ClanBattleSeasonResult? BattleEnd { get; set; }
    /// <summary>His last seasons of the battle, the newest first.</summary>
    [Key("battle_weeks", Need.Quiet)] public List<ClanBattleUserSeason> BattleWeeks { get; set; } = [];
    /// <summary>The clan that the battle's round is played for.</summary>
    [Key("battle_clan", Need.Quiet)] public long BattleClan { get; set; }
    [Key("battle_day", Need.Quiet)] public DateTime BattleDay { get; set; }
    [Key("battle_plays", Need.Quiet)] public int BattlePlays { get; set; }
    [Key("champs_entry", Need.Quiet)] public ChampsEntry? Champs { get; set; }
    /// <summary>As the stage that ended last left it.</summary>
    [Key("champs_last", Need.Quiet)] public ChampsEntry? LastChamps { get; set; }
    [Key("champs_history", Need.Quiet)] public List<ChampsHistory> ChampsHistory { get; set; } = [];
    /// <summary>Places whose bag waits to be fetched.</summary>
    [Key("champs_rewards", Need.Quiet)] public List<ChampsHistory> ChampsRewards { get; set; } = [];
    /// <summary>Results of the last championships, each a count for every kind.</summary>
    [Key("champs_results", Need.Quiet)] public List<List<int>> ChampsResults { get; set; } = [];

    [Key("welcome", Need.Quiet)] public UserWelcome Welcome { get; set; } = new();
    [Key("welcome_day", Need.Quiet)] public DateTime WelcomeDay { get; set; }
    [Key("packages", Need.Quiet)] public List<UserDailyReward> Packages { get; set; } = [];
    /// <summary>When the free package can be begun and taken, and from how many trophies on.</summary>
    [Key("free_package", Need.Quiet)] public DailyRewardEvent? FreePackage { get; set; }
    [Key("packages_day", Need.Quiet)] public DateTime PackagesDay { get; set; }
    [Key("visit_day", Need.Quiet)] public DateTime VisitDay { get; set; }
    /// <summary>Until when it is known whether the player had the best play.</summary>
    [Key("best_day", Need.Quiet)] public DateTime BestDay { get; set; }
    [Key("feed_day", Need.Quiet)] public DateTime FeedDay { get; set; }
    [Key("free_fee", Need.Quiet)] public DateTime FreeFee { get; set; }
    [Key("shop", Need.Quiet)] public ShopDay Shop { get; set; } = new();

    /// <summary>The room of the match under way.</summary>
    [Key("room", Need.Quiet)] public string? Room { get; set; }
    [Key("matches", Need.Quiet)] public int Matches { get; set; }
    [Key("bags_won", Need.Quiet)] public int BagsWon { get; set; }
    [Key("first_bag", Need.Quiet)] public bool HasFirstBag { get; set; }
    [Key("last_house", Need.Quiet)] public long LastHouseGolfer { get; set; }
    /// <summary>The form of the next house golfer, which follows the player's: better after a victory, worse after a defeat.</summary>
    [Key("house_form", Need.Quiet)] public int HouseForm { get; set; } = 1;
    [Key("lost_in_row", Need.Quiet)] public int LostInRow { get; set; }
    /// <summary>The map of his last match.</summary>
    [Key("last_hole", Need.Quiet)] public int LastHole { get; set; }

    public long Gsn => Info.aGSN;
    public int HighestTour => Tours.aUserTourDic.Keys.Where(tour => tour < GolfTourSpecTable.cChampionShipChannelStart).DefaultIfEmpty(1).Max();

    /// <summary>A tour that was reached once stays open, whatever is lost later.</summary>
    public void OpenTours()
    {
        foreach (var tour in GolfTourSpecTable.get.GetAllSpec())
            if (tour is { IsChampionShipTour: false, aCourses.Count: > 0 } && TourPrice.IsOpen(tour, Accum.aTotalTrophies, false)) Tours.aUserTourDic.TryAdd(tour.aTour, 0);
    }

    /// <summary>Balls that are sold are used up; the plain one never is.</summary>
    public bool HasBall(int code) => Balls.aBallDic.GetValueOrDefault(code) is { } ball && (ball.aCount > 0 || code == Account.PlainBall);

    /// <summary>After a match against another golfer.</summary>
    public void Fared(bool won)
    {
        (LostInRow, HouseForm) = won ? (0, Math.Min(HouseGolfer.Best, HouseForm + 1)) : (LostInRow + 1, Math.Max(0, HouseForm - 1));
        if (won) Accum.aWin++;
        else Accum.aLose++;
    }

    public void PayCoins(long amount)
    {
        if (amount < 0 || !Info.aCoins!.CanPay(amount)) throw new GameError(ERRCODE.LACK_COINS);
        // What was bought goes last.
        var free = Math.Min(amount, Info.aCoins.aCoins);
        Info.aCoins.aCoins -= free;
        Info.aCoins.aPayCoins -= amount - free;
    }

    public void PayGems(long amount)
    {
        if (amount < 0 || !Info.aGems!.CanPay(amount)) throw new GameError(ERRCODE.LACK_GEMS);
        var free = Math.Min(amount, Info.aGems.aGems);
        Info.aGems.aGems -= free;
        Info.aGems.aPayGems -= amount - free;
    }

    public void Send(Mail mail, DateTime now)
    {
        (mail.aIdx, mail.aRecvDate, mail.aValidDate, mail.aRewardData) = (++LastMail, now, now.AddDays(MailDays), Grants.Packed(this, mail.aRewardData));
        Mails.Add(mail);
    }

    /// <summary>His photo, if he shows it.</summary>
    public string? Photo => Info.aProfileImageToggle > 0 ? Info.aProfileImageUrl : "";

    /// <summary>What others may see.</summary>
    public UserInfo Public(bool online) => new()
    {
        aGSN = Gsn, aNickname = Info.aNickname, aProfileImageUrl = Photo, aProfileImageToggle = Info.aProfileImageToggle, aClanId = Info.aClanId, aClanName = Info.aClanName,
        aClanEmblemList = Info.aClanEmblemList, aWinStreak = Info.aWinStreak, aCurrentLeague = Info.aCurrentLeague, aLoginDate = Info.aLoginDate, aConnected = online,
    };

    public UserProfile Profile(bool online) => new(Public(online), Accum, new(), ChampsHistory);
}

/// <summary>What the shop offers a player today.</summary>
public sealed class ShopDay
{
    [Key("date", Need.Quiet)] public DateTime Date { get; set; }
    [Key("slots", Need.Quiet)] public List<ShopDataSP> Slots { get; set; } = [];
    [Key("cards", Need.Quiet)] public List<ShopDataClubCard> Cards { get; set; } = [];
    [Key("renewals", Need.Quiet)] public int Renewals { get; set; }
    [Key("offers", Need.Quiet)] public List<ShopDataSpecialOffer> Offers { get; set; } = [];
    [Key("hot", Need.Quiet)] public List<ShopDataSpecialHot> Hot { get; set; } = [];
    [Key("gold", Need.Quiet)] public ShopDataSpecialGold? Gold { get; set; }
    /// <summary>What was bought of this week's limited goods.</summary>
    [Key("limited", Need.Quiet)] public List<ShopDataSpecialLimited> Limited { get; set; } = [];
    /// <summary>When the player was last told of a new offer, and when of the last one that he has seen.</summary>
    [Key("told", Need.Quiet)] public DateTime Told { get; set; }
    [Key("seen", Need.Quiet)] public DateTime Seen { get; set; }
}
