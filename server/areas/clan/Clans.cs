/*
 * Answers the packets that show, search and recommend clans, and hands out the clan road, whose
 * steps are unlocked by the points of a week. Register queues the work for the start and binds the
 * handlers, those of members and chat included. Look ends finished weeks and lets guests in before
 * it reads a clan, while Peek just reads. WithClosed goes through the clans in the store and All
 * keeps the active ones; searches and name checks build on these. Steps taken or sent are marked
 * in ClanRoad, which belongs to the week in ClanRoadSeason, so SendLeftBehind has to run before
 * the marks are read.
 */
namespace TeeSurge.Server;

/// <summary>Clans with their members, requests and chat.</summary>
public sealed partial class Clans : Area
{
    const int MostShown = 60, Recommended = 30, DivisionsPerClass = 3;

    public override void Register()
    {
        World.Post(Found);
        World.Post(Remember);
        // Requests to house clans that are still waiting at the start are handed to AcceptLater
        // again, as Ask does with new ones.
        World.Post(() =>
        {
            foreach (var clan in All().Where(clan => clan.IsHouse))
                foreach (var request in clan.Requests.Where(request => request.aState == eClanMailState.REQUEST)) AcceptLater(clan.Clan.aID, request.aGSN);
        });
        RegisterMembers();
        RegisterChat();
        On<HttpPacketClanInfo>((me, packet) =>
        {
            if (me.Info.aClanId == 0) throw new GameError(ERRCODE.CLAN_INVALID);
            // Look ends finished weeks first, so ClanWeekEnd and the history are up to date before
            // TellResult reads them.
            var clan = Look(me.Info.aClanId);
            // The events that the game has read go no further; it reads them again and asks anew.
            if (Week - Calendar.Cycle(WeekDays, me.Info.aLoginDate) >= EventCalendar.Repeats) packet.vSeasonChanged = 1;
            else
            {
                // First, since the battle's bag holds clan points.
                TellResult(me, packet);
                World.Area<ClanBattles>().TellResult(me, packet);
            }
            (packet.vClan, packet.vClanUsers, packet.vClanUserProfiles, packet.vDetailClanUserProfiles) = (Shown(clan), clan.Members, Profiles(clan), Details(clan));
            (packet.vClanChatLastIdx, packet.vClanMails, packet.vMailClans) = (clan.LastChat, Mails(clan), [Shown(clan)]);
            packet.vClanMailUsers = Mails(clan).ConvertAll(request => MailUser(request.aGSN));
            (packet.vClanLeague, packet.vClanLeagueUsers, packet.vClanLeagueRank) = (League(clan), Earned(clan), Rank(clan));
            (packet.vClanQuestRewards, packet.vClanQuestPoint) = (Road(me), Points(me));
        });
        Reads<HttpPacketOtherClanInfo>((_, packet) =>
        {
            var clan = Look(packet.vClanId);
            (packet.vClan, packet.vClanUsers, packet.vClanUserProfiles, packet.vDetailClanUserProfiles) = (Shown(clan), clan.Members, Profiles(clan), Details(clan));
            (packet.vClanLeague, packet.vClanLeagueUsers) = (League(clan), Earned(clan));
        });
        Reads<HttpPacketClanDetailInfo>((_, packet) =>
        {
            var clan = Look(packet.vClanId);
            // A closed clan is shown only if the packet asks for it. It is in no table any more,
            // so League gives null and its rank becomes 0.
            if (clan.Clan.aState != eClanState.CLAN_ACTIVE && !packet.vIncludeDisband) throw new GameError(ERRCODE.ERRCODE_CLAN_DISBAND);
            (packet.vClan, packet.vLeagueSeason, packet.vLeagueRanking, packet.vClanLeague) = (Shown(clan), Season, League(clan)?.aFinalRank ?? 0, clan.History);
        });
        Reads<HttpPacketClanLeagueInfo>((_, packet) =>
        {
            var clan = Look(packet.vClanId);
            (packet.vClanLeague, packet.vClanLeagueUsers) = (League(clan), Earned(clan));
        });
        Reads<HttpPacketClanLeagueRank>((me, packet) =>
        {
            var rank = Rank(Look(me.Info.aClanId));
            (packet.vClanId, packet.vLeagueSeason, packet.vDivision, packet.vLeagueRanking) = (rank.vClanId, rank.vLeagueSeason, rank.vDivision, rank.vLeagueRanking);
            (packet.vTopRank, packet.vPromotionRank, packet.vNearRank, packet.vRelegationRank) = (rank.vTopRank, rank.vPromotionRank, rank.vNearRank, rank.vRelegationRank);
            (packet.vClanLeagues, packet.vClans) = (rank.vClanLeagues, rank.vClans);
        });
        Reads<HttpPacketCheckClan>((me, packet) => (packet.vHasClan, packet.vClanUserProfileDetail) = (me.Info.aClanId != 0, Detail(me.Gsn)));
        Reads<HttpPacketRecommendClan>((me, packet) =>
        {
            if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_MEMBER);
            Settle();
            var clans = All().Where(HasRoom).ToArray();
            // The seed is made of the golfer's number and the day: golfer 100 gets 3105 on day 5
            // and 3106 on day 6. His order thus stays the same for a day, as long as the same
            // clans have room.
            new Random(unchecked((int)me.Gsn * 31 + Calendar.Cycle(1, Now))).Shuffle(clans);
            // OrderBy leaves equals in their order, so the shuffle survives within each group:
            // clans with persons, then low ones that take anybody at once, then the rest.
            packet.vClans = [.. clans.OrderBy(clan => clan.HasPerson ? 0 : clan is { Level: < 2, Clan.aJoinType: Clan_Jointype.Auto } ? 1 : 2).Take(Recommended).Select(Shown)];
            (packet.vClanMails, packet.vMailClans) = Requests(me);
        });
        Reads<HttpPacketSearchClan>((me, packet) =>
        {
            Settle();
            // Zero in a field means no limit, and an empty name fits every clan. Levels are
            // grouped by threes: 0 to 2 are class 1, 3 to 5 are class 2.
            packet.vClans = [.. All().Where(clan => clan.Clan.aName!.Contains(packet.vName.Trim(), StringComparison.OrdinalIgnoreCase) && (packet.vNation == 0 || clan.Clan.aNation == packet.vNation)
                && (packet.vCharacter == 0 || (int)clan.Clan.aCharacter == packet.vCharacter) && (packet.vDivisionClass == 0 || clan.Level / DivisionsPerClass + 1 == packet.vDivisionClass)
                && (packet.vJoinable == 0 || HasRoom(clan))).OrderBy(clan => clan.HasPerson ? 0 : 1).Take(MostShown).Select(Shown)];
            packet.vClanMails = Requests(me).Mails;
        });
        Reads<HttpPacketCheckClanName>((_, packet) => packet.vClanExist = Exists(packet.vClanName));
        On<HttpPacketGainClanQuestGoods>((me, packet) =>
        {
            var step = Road(me).Find(step => step.aID == packet.vQuestId) ?? throw new GameError(ERRCODE.ERROR_QUEST_INVALID_SPEC);
            if (step.aItemGet != 0) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
            if (step.aClanPoint > Points(me)) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_GAIN);
            // The mark makes aItemGet 1 from now on, so a step is given out once in a week.
            me.ClanRoad.Add(step.aID);
            packet.vClanQuestId = step.aID;
            Fill(packet, me, Grants.Give(me, step.aReward));
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        // Has to come before SendLeftBehind, which pays from ClanWeeks: that list gets a finished
        // week only when End has run.
        Settle();
        SendLeftBehind(me);
        SendHouseGift(me);
        if (World.Settings.Everything) me.Info.aMaxDivision = Math.Max(me.Info.aMaxDivision, ClanRules.cFoundingLeague);
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        me.Language = to.vLanguage;
        to.vClanUserProfileDetail = Detail(me.Gsn);
        if (me.Info.aClanId == 0) return;
        // What happened in the battle is in the chat by then.
        World.Area<ClanBattles>().Look(me);
        var clan = Look(me.Info.aClanId);
        (to.vClan, to.vClanUser, to.vClanChatLastIdx) = (Shown(clan), clan.Member(me.Gsn) ?? new(), clan.LastChat);
        to.vClanLeagueUser = Earned(clan).Find(user => user.aGSN == me.Gsn) ?? new();
    }

    int Points(Player me) => (int)(World.Clans.Peek(me.Info.aClanId)?.League.Find(user => user.aGSN == me.Gsn)?.aPoint ?? 0);

    /// <summary>What the points of a week unlock.</summary>
    List<ClanQuestReward> Road(Player me)
    {
        // Asking for the road can therefore send mail and empty ClanRoad. Without this, marks of a
        // former week would show steps of the new one as taken.
        SendLeftBehind(me);
        return Steps(me);
    }

    /// <summary>
    /// A row of clanroad holds whole numbers: the step's number, its points, then type, code and
    /// count of the reward; other text makes int.Parse throw. SendSteps uses this instead of Road,
    /// which would lead back to SendLeftBehind.
    /// </summary>
    List<ClanQuestReward> Steps(Player me) =>
    [
        .. World.Tables.Rows("clanroad").Select(row => Array.ConvertAll(row, cell => int.Parse(cell, System.Globalization.CultureInfo.InvariantCulture)))
            .Select(n => new ClanQuestReward { aID = n[0], aClanPoint = n[1], aReward = Fitting(me, new((REWARD_TYPE)n[2], n[3], n[4])), aItemGet = me.ClanRoad.Contains(n[0]) ? 1 : 0 })
    ];

    /// <summary>Coins are written for tour 1, and the last bag by its grade; a golfer gets what his highest tour has.</summary>
    public static RewardData Fitting(Player me, RewardData reward) => reward.aRewardType switch
    {
        REWARD_TYPE.COIN => new(reward.aRewardType, 0, GolfTourSpecTable.get.InFeesOf(me.HighestTour, reward.aCount)),
        REWARD_TYPE.TROPHY_QUEST_LEGEND => new(reward.aRewardType, GolfBagTypeSpecTable.get.GetSpec(reward.aCode, me.HighestTour)?.aGolfBagID ?? 0, reward.aCount),
        _ => reward,
    };

    /// <summary>What was earned in weeks that are over and not taken lies in the inbox.</summary>
    void SendLeftBehind(Player me)
    {
        if (me.ClanRoadSeason == Season) return;
        // ClanWeeks has the newest week first, so Reverse pays the oldest first. A golfer whose
        // ClanRoadSeason is 0 is sent nothing and starts with the running week.
        foreach (var week in me.ClanWeeks.Where(week => me.ClanRoadSeason != 0 && week.aSeason >= me.ClanRoadSeason && week.aSeason != Season).Reverse())
        {
            // The marks hold for the week in ClanRoadSeason and no other. If steps 1 and 2 were
            // taken in it and its points reach step 3, only 3 is sent; for a later week the list
            // is emptied and all steps reached are sent.
            if (week.aSeason != me.ClanRoadSeason) me.ClanRoad = [];
            SendSteps(me, week.aPoint);
        }
        (me.ClanRoadSeason, me.ClanRoad) = (Season, []);
    }

    void SendSteps(Player me, long points)
    {
        // Reaching the exact number is enough: of steps at 50, 100 and 200, 100 points send the
        // first two.
        foreach (var step in Steps(me).Where(step => step.aItemGet == 0 && step.aClanPoint <= points))
        {
            me.Send(new() { aTitle = MailTitle.Of(MailTitle.cClanRoad), aRewardData = step.aReward }, Now);
            me.ClanRoad.Add(step.aID);
        }
    }

    ClanState Peek(long id) => World.Clans.Peek(id) ?? throw new GameError(ERRCODE.CLAN_NOT_EXIST);
    /// <summary>A clan as it is now: weeks that are over have ended, guests have come.</summary>
    ClanState Look(long id)
    {
        // An unknown number is refused before any work is done. The clan is read again at the end,
        // as Settle and Welcome may have changed it.
        Peek(id);
        Settle();
        Welcome(id);
        return Peek(id);
    }

    /// <summary>
    /// Clans are read one by one as the result is walked through, which is why DropRequests makes a
    /// list before it changes any.
    /// </summary>
    IEnumerable<ClanState> WithClosed() => World.Store.Rows("SELECT id FROM clan").Select(row => Peek((long)row[0]));
    public IEnumerable<ClanState> All() => WithClosed().Where(clan => clan.Clan.aState == eClanState.CLAN_ACTIVE);
    /// <summary>
    /// aMemMax follows the division, so a clan that has moved down can hold more members than that;
    /// it then has no room.
    /// </summary>
    static bool HasRoom(ClanState clan) => clan.Members.Count < clan.Clan.aMemMax;
    /// <summary>
    /// Only active clans count, so the name of a closed one is free again; upper and lower case
    /// make no difference.
    /// </summary>
    bool Exists(string name) => All().Any(clan => string.Equals(clan.Clan.aName, name, StringComparison.OrdinalIgnoreCase));
    UserInfo Public(long gsn) => World.Area<Account>().ProfileOf(gsn).aUserInfo!;
    List<ClanUserProfile> Profiles(ClanState clan) => clan.Members.ConvertAll(member => new ClanUserProfile(World.Area<Account>().ProfileOf(member.aGSN)));

    List<DetailClanUserProfile> Details(ClanState clan) => clan.Members.ConvertAll(member => Detail(member.aGSN));
    /// <summary>A golfer with his clan; one without a clan has a profile all the same.</summary>
    DetailClanUserProfile Detail(long gsn) => new() { vProfile = World.Area<Account>().ProfileOf(gsn), vClanBattleUserSeasonHistory = BattlesOf(gsn) };

    public List<ClanBattleUserSeason> BattlesOf(long gsn) => World.Area<ClanBattles>().SeasonsOf(gsn, Of(gsn));

    /// <summary>The clan of a golfer as his profile shows it, with his points of this week and the last ones.</summary>
    public ClanInfo InfoOf(long gsn)
    {
        if (Of(gsn) is not { } clan || clan.Member(gsn) is not { } member) return new();
        return new() { aClan = Shown(clan), aClanUser = member, aClanLeague = League(clan), aClanLeagueUsers = [Earned(clan).Find(user => user.aGSN == gsn)!, .. Before(clan, member)] };
    }

    /// <summary>
    /// Persons carry their clan's number in their own record; for house golfers it is looked up in
    /// Homes. Null means no clan.
    /// </summary>
    ClanState? Of(long gsn) => gsn < 0 ? Homes.TryGetValue(gsn, out var home) ? Peek(home) : null : World.Players.Peek(gsn) is { Info.aClanId: not 0 } player ? Peek(player.Info.aClanId) : null;

    ClanMailUser MailUser(long gsn)
    {
        var profile = World.Area<Account>().ProfileOf(gsn);
        return new()
        {
            aGSN = gsn, aNickname = profile.aUserInfo!.aNickname, aProfileImageUrl = profile.aUserInfo.aProfileImageUrl, aCurrentLeague = profile.aUserInfo.aCurrentLeague,
            aTrophy = profile.aAccumRecord!.aTotalTrophies,
        };
    }

    (List<ClanMail> Mails, List<Clan> Clans) Requests(Player me)
    {
        // Lets letters about being kicked through, which Mails leaves out: they are for the
        // golfer, not for the clan.
        bool Concerns(ClanMail mail) => mail.aGSN == me.Gsn && Lasts(mail);
        // A clan's answer outlives it.
        var asked = WithClosed().Where(clan => clan.Requests.Exists(mail => Concerns(mail) && (clan.Clan.aState == eClanState.CLAN_ACTIVE || mail.aState != eClanMailState.REQUEST))).ToList();
        return ([.. asked.SelectMany(clan => clan.Requests.FindAll(Concerns))], asked.ConvertAll(Shown));
    }
}
