/*
 * Answers the requests about an account: login, profile, nickname, linking and deletion. Register
 * ties packet types to handlers. LobbyLogin has Open find or create the player and check his
 * secret, offers a running match again, and lets LoginData collect his state. Create gives a new
 * player number, money, clubs and bag. The areas then add their own parts, through NewPlayer at
 * creation and through Login at each login, so both loops come after the basic data is in place.
 */
namespace TeeSurge.Server;

/// <summary>Logins, profiles and what belongs to an account as a whole.</summary>
public sealed class Account : Area
{
    public const string Region = "local";

    const long FirstNumber = 1_000_001;
    public const int PlainBall = 2001;
    const int StarterDriver = 1101, StartCoins = 1000, StartGems = 100;
    /// <summary>Minutes that a player's clock can differ from UTC.</summary>
    const int LargestZone = 14 * 60;
    /// <summary>Letters of a device's id, which is stored for ever.</summary>
    const int LongestLogin = 500;
    const int Guest = 0, FirstLinkBag = 11400001, BagsPerTour = 100, LinkRating = 4;

    readonly Lazy<HashSet<string?>> portraits;

    /// <summary>
    /// The folder is read at the first lookup and the names are kept, so a picture added later is
    /// unknown to this object. Lazy also keeps a failure: if the folder can't be read, each later
    /// lookup throws the same exception.
    /// </summary>
    public Account() => portraits = new(() => [.. Directory.EnumerateFiles(Path.Combine(World.Settings.ContentFolder, "cdn/BotPicture")).Select(Path.GetFileNameWithoutExtension)]);

    public override void Register()
    {
        Reads<HttpPacketAlive>((_, _) => { });
        OnOpen<HttpPacketCheckTester>(_ => { if (!World.Settings.Tester) throw new GameError(ERRCODE.DBERROR); });
        OnOpen<HttpPacketRegion>(packet => packet.vRegion = Region);
        // A type asked for twice would make ToDictionary throw, hence Distinct.
        OnOpen<HttpPacketServerSpecData>(packet => packet.vServerDataDic = packet.vTypes.Distinct().ToDictionary(key => key, World.Tables.Data));
        OnOpen<HttpPacketLobbyLogin>(LobbyLogin);
        // Uses Find and not Open, so that asking about an unknown id creates no account. Unknown
        // and deleted ids get the same empty answer.
        Reads<HttpGetUserInfo>((_, packet) => packet.vUserInfo = Find(packet.vId) is { Deleted: false } known ? known.Info : new());
        Reads<HttpPacketProfile>((_, packet) => (packet.vProfile, packet.vClanBattleUserSeasonHistory) = (ProfileOf(packet.vTarget), World.Area<Clans>().BattlesOf(packet.vTarget)));
        On<HttpPacketPlatformProfileInfo>((me, packet) =>
        {
            // The game may send this packet again and again; the Linked flag keeps the gift to
            // one.
            if (packet.vMembershipType != Guest) ThankForLinking(me);
            (me.Info.aMembershipType, me.Info.aProfileImageToggle) = (packet.vMembershipType, packet.vProfileImageToggle);
            // Everybody's game fetches it: an address of his choice would send them all there.
            me.Info.aProfileImageUrl = portraits.Value.Contains(packet.vProfileImageUrl) ? packet.vProfileImageUrl : "";
            (packet.vTarget, packet.vOpen) = (me.Gsn, packet.vProfileImageToggle);
        });
        On<HttpPacketChangeNickname>((me, packet) =>
        {
            if (!Nickname.IsAllowed(packet.vNewNickname)) throw new GameError(ERRCODE.DBERROR);
            packet.vNickname = me.Info.aNickname = packet.vNewNickname;
        });
        // The clan check comes before any change, so a refusal leaves the account as it was. The
        // account is marked, not removed: Find still knows its login, and Open refuses it instead
        // of creating a new one.
        On<HttpPacketAccountDeleteStart>((me, packet) =>
        {
            // A clan must not keep a member who is nobody.
            if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ACCOUNTDELETE_HALCY_API_FAIL);
            (packet.started_at, packet.reserved_at, packet.step) = (Now, Now, 1);
            (me.Deleted, me.Info.aNickname, me.Info.aProfileImageUrl) = (true, "Former golfer", "");
            World.Area<Matchmaker>().Forget(me);
            World.Area<Clans>().DropRequests(me.Gsn);
            // At once: his next request may be in the queue already.
            World.OnFailure(World.Sessions.End(me.Gsn));
        });
        Reads<SocketRequestAliveAck>((me, _) => World.Tell(me.Gsn, new SocketResponseAliveAck()));
        // Each is told once, when it is reached.
        On<SocketRequestSocialAchv>((me, message) =>
        {
            // A player without a quest list for his version has no goals, and then nothing he
            // reports is stored.
            var goals = QuestSpecTable.get.GetQuestSpecSortedList(me.Info.aQuestVersion)?.aList.FindAll(SocialAchievement.IsGoal) ?? [];
            // The list grows inside the loop, so an achievement that stands twice in one message
            // is also added only once.
            foreach (var told in message.vAchvList.Select(Wire.Read<SocialAchievement>))
                if (goals.Exists(quest => quest.aAOSCode == told.aAchvId) && !me.Achievements.Exists(known => known.GetKey() == told.GetKey())) me.Achievements.Add(told);
        });
        Nothing<HttpPacketAdmobLog>();
        Nothing<HttpPacketAdmobESLog>();
        Nothing<HttpPacketTutorialEsLog>();
    }

    /// <summary>Once, whatever is linked later.</summary>
    void ThankForLinking(Player me)
    {
        if (me.Linked) return;
        me.Linked = true;
        // The bag's number follows the highest tour, held between 1 and 9: tour 3 gives 11400001 +
        // 300 = 11400301, tour 0 counts as 1 and tour 12 as 9.
        me.Send(new()
        {
            aTitle = MailTitle.cKey, aMessage = "Mail_Account_Linked", aRating = LinkRating, aRewardData = new(REWARD_TYPE.GOLFBOX, FirstLinkBag + Math.Clamp(me.HighestTour, 1, 9) * BagsPerTour, 1),
        }, Now);
    }

    void LobbyLogin(HttpPacketLobbyLogin packet)
    {
        // Checked first, so that a game with another protocol neither creates an account nor fixes
        // its secret.
        if (packet.vVersion != LocalServer.Protocol) throw new GameError(ERRCODE.INVALID_PACKETVERSION);
        var me = Open(packet.vId, packet.vSecret, packet.vTimeZone);
        // A match that isn't over is either offered again, with the player's own secret for the
        // room, or cancelled for him. A room that is gone or over is passed by.
        if (me.Room is { } room && World.Rooms.Get(room) is { IsOver: false } match)
        {
            if (World.Area<Rooms>().CanGoOn(match)) packet.vRoom = new() { aUrl = World.Url("room"), aId = room, aSecret = match.SecretOf(me.Gsn) };
            else World.Area<Rooms>().Cancel(match, me.Gsn);
        }
        // The token goes into the answer now, but the session begins with it only in the step
        // given to World.Afterwards.
        var token = packet.vToken = Secret.New();
        World.Afterwards(() =>
        {
            World.Sessions.Begin(me.Gsn, token);
            World.Area<Matchmaker>().EndSearch(me.Gsn);
        });
        (packet.vRegion, packet.vLoginServerData, packet.vCrcServerData, packet.vServerUtc) = (Region, LoginData(me), World.Tables.Checksums, Now);
        packet.vGameServerPingInfos = [new() { aRegion = Region, aUrl = World.Url("ping") }];
        packet.vShot_Guide_Max_Use_Count = 3;
        // After so many defeats in a row a great club is offered, each time once a day.
        (packet.vContinued_defeat_Count1, packet.vContinued_defeat_DailyLimit1, packet.vContinued_defeat_Count2, packet.vContinued_defeat_DailyLimit2) = (Shop.FewDefeats, 1, Shop.ManyDefeats, 1);
    }

    /// <summary>Finds or creates the account of a login id. From the first secret on it opens with no other.</summary>
    /// <param name="zone">Minutes that his clock is ahead of UTC: his days begin by it, wherever the server is.</param>
    public Player Open(string login, string secret, int zone = 0)
    {
        if (login.Length is 0 or > LongestLogin) throw new GameError(ERRCODE.DBERROR);
        var me = Find(login) ?? Create(login);
        // Compared before the next line stores anything, so a wrong secret can't replace the known
        // one. Only the hash is kept.
        if (me.Secret != null && !Secret.Is(me.Secret, Secret.Hash(secret))) throw new GameError(ERRCODE.SESSION_DUPLICATED);
        // An empty secret is not stored: the account stays without one until a login brings
        // another.
        if (secret != "") me.Secret ??= Secret.Hash(secret);
        // Kept within 840 minutes either way: 900 becomes 840.
        me.Info.aTimeZoneOffset = Math.Clamp(zone, -LargestZone, LargestZone);
        // Comes after the secret check, so with a wrong secret even a deleted account answers
        // SESSION_DUPLICATED.
        return me.Deleted ? throw new GameError(ERRCODE.ACCOUNTDELETE_ALREADY_DELETED) : me;
    }

    /// <summary>
    /// The areas come last and complete the answer, as Championship does with its history. This
    /// also changes the player: his login date, a join date that lies ahead, and his tours.
    /// </summary>
    public LoginServerData LoginData(Player me)
    {
        me.Info.aLoginDate = Now;
        // Some gifts count the days from there.
        if (IsAhead(me.Info.aJoinDate)) me.Info.aJoinDate = Now;
        me.OpenTours();
        LoginServerData to = new()
        {
            aUserInfo = me.Info, aUserTourDic = me.Tours, aAccumRecord = me.Accum, aGolfBallDic = me.Balls, aGolfClubDic = me.Clubs, aGolfClubRentalDic = me.Rented,
            aGolfBagDic = me.Bags, aGolfBox = me.Box, aGoldShotGuide = me.Guide, aUserTourTrophyDic = me.TourRewards, aTrophyQuests = me.TrophyQuests,
            aTrainingClubs = me.Training, aItemSelect = me.Choice!, aAdWatchData = me.Videos, aAbuseReports = me.AbuseReports, aSocialAchievements = me.Achievements,
        };
        foreach (var area in World.Areas) area.Login(me, to);
        return to;
    }

    /// <summary>
    /// Deleted accounts are found too; the callers have to look at Deleted themselves.
    /// </summary>
    public Player? Find(string login) => World.Store.One("SELECT gsn FROM player WHERE login = @0", login) is long gsn ? World.Players.Get(gsn) : null;

    Player Create(string login)
    {
        // One above the highest number in the store, but at least FirstNumber. With no players
        // yet, 0 + 1 is raised to 1000001, and the nickname becomes Golfer1.
        var gsn = Math.Max(FirstNumber, (World.Store.One("SELECT MAX(gsn) FROM player") as long? ?? 0) + 1);
        var me = World.Players.Add(gsn, new() { Login = login });
        me.Info = new()
        {
            aGSN = gsn, aNickname = $"Golfer{gsn - FirstNumber + 1}", aProfileImageUrl = "", aCoins = new() { aCoins = StartCoins }, aGems = new() { aGems = StartGems }, aClanName = "",
            aLastLeague = "", aLastChamps = "", aCurrentChamps = "", aQuestVersion = 1, aJoinDate = Now,
        };
        GolfBag bag = new() { aBagId = 1, aBall = PlainBall };
        // One club for each type from driver to putter, both owned and put in the bag. A type
        // without a default club stops the creation, as the bag would have a gap.
        for (var type = (int)GolfClubSpec.ECLUB_TYPE.DRIVER; type <= (int)GolfClubSpec.ECLUB_TYPE.PUTTER; type++)
        {
            if (GolfClubSpecTable.get.GetTourDefaultSpec(type, 0) is not { } starter) throw new InvalidDataException($"There is no starter club of type {type}");
            me.Clubs.aClubDic[starter.aCode] = new(starter.aCode, 1, 0);
            (bag.aClubs[type], bag.aRentalClubs[type]) = (starter.aCode, 0);
        }
        // This driver is owned as well, but the bag keeps the one from the loop. Setting by key
        // does no harm should both have the same code.
        me.Clubs.aClubDic[StarterDriver] = new(StarterDriver, 1, 0);
        me.Bags.aBagDic[bag.aBagId] = bag;
        me.Balls.aBallDic[PlainBall] = new(PlainBall);
        foreach (var area in World.Areas) area.NewPlayer(me);
        return me;
    }

    /// <summary>A person's profile, or a house golfer's for a negative number.</summary>
    public UserProfile ProfileOf(long gsn)
    {
        // Zero and above are looked up as players, and an unknown number is an error. The clan is
        // added below for both kinds.
        var profile = gsn < 0 ? World.HouseGolfers.Profile(gsn) : (World.Players.Peek(gsn) ?? throw new GameError(ERRCODE.CANNOT_FIND_OPPPLAYER)).Profile(World.Sessions.IsOnline(gsn));
        var clans = World.Area<Clans>();
        clans.Sign(profile.aUserInfo!);
        profile.aClanInfo = clans.InfoOf(gsn);
        return profile;
    }
}
