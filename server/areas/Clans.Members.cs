/*
 * Creates clans, changes their details and ranks, and moves players in and out of them. Handlers
 * that act on a clan resolve it through Own, Led or World.Clans.Get, which end in a GameError when
 * the clan or the right is missing, and then change the state and fill the reply. Membership is
 * kept twice, in the clan's Members and in the player's Info, and Join and Leave change both
 * together. Requests wait in clan.Requests until Take removes them. Tell passes a change on to the
 * members and to the player it concerns.
 */
namespace TeeSurge.Server;

/// <summary>Founding, joining and leaving.</summary>
public sealed partial class Clans
{
    void RegisterMembers()
    {
        On<HttpPacketCreateClan>((me, packet) =>
        {
            var name = Account.Clean(packet.vName);
            if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST);
            if (name == "" || Exists(name)) throw new GameError(ERRCODE.DBERROR);
            // The gems are taken after the checks above, so a refused name or an existing
            // membership costs nothing.
            me.PayGems(Price);
            // With ids 1 to 40 stored the new clan gets 41; with an empty table COALESCE gives 0
            // and the id is 1.
            var id = (long)World.Store.One("SELECT COALESCE(MAX(id), 0) FROM clan")! + 1;
            var clan = World.Clans.Add(id, new()
            {
                Clan = new()
                {
                    aID = id, aName = name, aNation = packet.vNation, aEmblem01 = packet.vEmblem1, aEmblem02 = packet.vEmblem2, aEmblem03 = packet.vEmblem3, aEmblem04 = packet.vEmblem4,
                    aDivision = (eClanDivision)LowestDivision, aMemMax = MostMembers, aRegDate = Now, aDisbandDate = TimeUtil.InitDateTime, aMsg = packet.vMsg, aMaster = me.Gsn,
                    aCharacter = (Clan_Tendency)packet.vCharacter, aJoinType = (Clan_Jointype)packet.vJoinType, aState = eClanState.CLAN_ACTIVE,
                },
            });
            // Join sets aMemNo and the founder's own clan fields, which the initialiser leaves
            // out, so it has to run before the reply is filled.
            Join(clan, me, eClanUserAuth.MASTER);
            (packet.vClan, packet.vClanUsers, packet.vClanLeague, packet.vGems) = (clan.Clan, clan.Members, League(clan), me.Info.aGems);
        });
        On<HttpPacketChangeClanInfo>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, true).Clan;
            (clan.aNation, clan.aCharacter, clan.aJoinType, clan.aMsg) = (packet.vNation, (Clan_Tendency)packet.vCharacter, (Clan_Jointype)packet.vJoinType, packet.vMsg);
            (clan.aEmblem01, clan.aEmblem02, clan.aEmblem03, clan.aEmblem04) = (packet.vEmblem1, packet.vEmblem2, packet.vEmblem3, packet.vEmblem4);
            packet.vClan = clan;
        });
        On<HttpPacketChangeClanUserAuth>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, true);
            var target = clan.Member(packet.vTargetGSN) ?? throw new GameError(ERRCODE.CLAN_INVALID);
            target.aAuth = (eClanUserAuth)packet.vAuth;
            // Handing the master's rank to another lowers the caller to NONE and moves aMaster, so
            // two masters never result from it. The second condition keeps a master who names
            // himself from being lowered.
            if (target.aAuth == eClanUserAuth.MASTER && target.aGSN != me.Gsn) (clan.Member(me.Gsn)!.aAuth, clan.Clan.aMaster) = (eClanUserAuth.NONE, target.aGSN);
            (packet.vClan, packet.vClanUser_req, packet.vClanUser_target) = (clan.Clan, clan.Member(me.Gsn)!, target);
            Tell(clan, me.Gsn, target.aGSN, CLAN_CHANGE_REASON.AUTH_CHANGE);
        });
        On<HttpPacketTryClanJoin>(Ask);
        On<HttpPacketCancelClanJoin>((me, packet) =>
        {
            var clan = World.Clans.Get(packet.vClanId) ?? throw new GameError(ERRCODE.CLAN_NOT_EXIST);
            packet.vClanMail = Take(clan, me.Gsn);
        });
        On<HttpPacketAcceptClanJoin>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, false);
            // Take throws when that player has no open request, so nobody can be accepted who did
            // not ask.
            var request = Take(clan, packet.vAllowedGSN);
            var other = World.Players.Get(packet.vAllowedGSN);
            // The pattern refuses an unknown player as well as one with a clan. He may have
            // founded or joined another since asking, because a direct join leaves older requests
            // where they are.
            if (other is not { Info.aClanId: 0 }) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST);
            Join(clan, other, eClanUserAuth.NONE);
            request.SetState(eClanMailState.ACCEPTED);
            packet.vClanMails = [request];
            Tell(clan, me.Gsn, other.Gsn, CLAN_CHANGE_REASON.JOIN_ACCEPT);
        });
        On<HttpPacketRejectClanJoin>((me, packet) =>
        {
            var request = Take(Led(me, packet.vClanId, false), packet.vRejectGSN);
            request.SetState(eClanMailState.REJECTED);
            packet.vClanMails = [request];
        });
        Reads<HttpPacketClanMail>((me, packet) =>
        {
            // Without a clan the player sees the requests he has sent; with one he sees those sent
            // to his clan, the askers' profiles in the same order.
            if (me.Info.aClanId == 0) (packet.vClanMails, packet.vClans) = Requests(me);
            else
            {
                var clan = Peek(me.Info.aClanId);
                (packet.vClanMails, packet.vClans, packet.vClanMailUsers) = (clan.Requests, [clan.Clan], clan.Requests.ConvertAll(request => MailUser(request.aGSN)));
            }
        });
        On<HttpPacketLeaveClan>((me, packet) =>
        {
            var clan = Own(me, packet.vClanId);
            // Leave goes first, so the others hear of it when he is already gone; Tell still
            // reaches him because it appends the target.
            Leave(clan, me);
            Tell(clan, me.Gsn, me.Gsn, CLAN_CHANGE_REASON.LEAVE_CLAN);
            (packet.vClan, packet.vClanUsers) = (clan.Clan, clan.Members);
        });
        On<HttpPacketKickClanUser>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, false);
            // The master cannot be kicked, so a kick never sets off the change of master in Leave.
            if (packet.vKickGSN == clan.Clan.aMaster || clan.Member(packet.vKickGSN) == null) throw new GameError(ERRCODE.CLAN_INVALID);
            Tell(clan, me.Gsn, packet.vKickGSN, CLAN_CHANGE_REASON.KICK_USER);
            Leave(clan, World.Players.Get(packet.vKickGSN)!);
            (packet.vClan, packet.vClanUsers) = (clan.Clan, clan.Members);
        });
    }

    /// <summary>
    /// The id from the packet has to be the caller's own clan, so a request cannot name another
    /// one.
    /// </summary>
    ClanState Own(Player me, long id) => id == me.Info.aClanId && World.Clans.Get(id) is { } clan ? clan : throw new GameError(ERRCODE.CLAN_INVALID);

    /// <summary>The player's clan, if he may decide for it.</summary>
    ClanState Led(Player me, long id, bool alone)
    {
        var clan = Own(me, id);
        // A master passes in either case, a manager only when alone is false. A plain member or a
        // missing entry matches neither pattern and ends in the error.
        return clan.Member(me.Gsn)?.aAuth is eClanUserAuth.MASTER || !alone && clan.Member(me.Gsn)?.aAuth is eClanUserAuth.MANAGER ? clan : throw new GameError(ERRCODE.CLAN_INVALID);
    }

    /// <summary>
    /// A request ends in one of three ways: an Auto clan takes the player at once, a house clan
    /// takes him after a delay, and in others it waits for the accept or reject handler.
    /// </summary>
    void Ask(Player me, HttpPacketTryClanJoin packet)
    {
        if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST);
        var clan = World.Clans.Get(packet.vClanId) ?? throw new GameError(ERRCODE.CLAN_NOT_EXIST);
        if (clan.Clan.aState != eClanState.CLAN_ACTIVE) throw new GameError(ERRCODE.ERRCODE_CLAN_DISBAND);
        if (clan.Members.Count >= clan.Clan.aMemMax) throw new GameError(ERRCODE.ERRCODE_CLANUSER_TOO_MANY);
        if (clan.Requests.Exists(request => request.aGSN == me.Gsn)) throw new GameError(ERRCODE.CLANJOINRQUEST_ALREADY_EXIST);
        packet.vClanName = clan.Clan.aName;
        if (clan.Clan.aJoinType == Clan_Jointype.Auto)
        {
            Join(clan, me, eClanUserAuth.NONE);
            (packet.vClan, packet.vClanUser) = (clan.Clan, clan.Member(me.Gsn));
            Tell(clan, me.Gsn, me.Gsn, CLAN_CHANGE_REASON.JOIN_CLAN);
            return;
        }
        // One request at a time.
        foreach (var old in All().Where(other => other.Requests.Exists(request => request.aGSN == me.Gsn)).Select(other => other.Clan.aID).ToList())
            (packet.vPrevClanMail, packet.vPrevClanName) = (Take(World.Clans.Get(old)!, me.Gsn), Peek(old).Clan.aName);
        // Numbers count per clan, and the same object is stored and sent back, so the client sees
        // the request as it was filed.
        clan.Requests.Add(packet.vClanMail = new() { aIdx = ++clan.LastRequest, aGSN = me.Gsn, aClanID = clan.Clan.aID, aRegDate = Now, aState = eClanMailState.REQUEST });
        if (!clan.IsHouse) return;
        // The callback keeps just the two ids and looks clan and player up again, since both may
        // have changed by the time it runs.
        var (id, gsn) = (clan.Clan.aID, me.Gsn);
        World.Later(HouseAcceptsAfter, () =>
        {
            var now = World.Clans.Get(id)!;
            // Zero removed means that the request was cancelled or replaced meanwhile. The removal
            // runs before the player is checked, so the request also disappears when he has found
            // another clan.
            if (now.Requests.RemoveAll(request => request.aGSN == gsn) == 0 || World.Players.Get(gsn) is not { Info.aClanId: 0 } player) return;
            Join(now, player, eClanUserAuth.NONE);
            Tell(now, now.Clan.aMaster, gsn, CLAN_CHANGE_REASON.JOIN_ACCEPT);
        });
    }

    /// <summary>
    /// Removes and returns the player's request, or throws; callers can use the result without a
    /// null check.
    /// </summary>
    static ClanMail Take(ClanState clan, long gsn)
    {
        var request = clan.Requests.Find(request => request.aGSN == gsn) ?? throw new GameError(ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST);
        clan.Requests.Remove(request);
        return request;
    }

    /// <summary>
    /// Expects a player without a clan; the callers check Info.aClanId beforehand.
    /// </summary>
    void Join(ClanState clan, Player player, eClanUserAuth auth)
    {
        clan.Members.Add(new() { aGSN = player.Gsn, aClanID = clan.Clan.aID, aRegDate = Now, aAuth = auth });
        clan.Clan.aMemNo = clan.Members.Count;
        (player.Info.aClanId, player.Info.aClanName) = (clan.Clan.aID, clan.Clan.aName);
        player.Info.aClanEmblemList = [clan.Clan.aEmblem01, clan.Clan.aEmblem02, clan.Clan.aEmblem03, clan.Clan.aEmblem04];
    }

    /// <summary>The last one out disbands the clan; a master's place goes to the oldest member.</summary>
    void Leave(ClanState clan, Player player)
    {
        // The removal comes first, so that the last member leaves an empty list and a leaving
        // master is not his own successor. Join appends, which makes Members[0] the
        // longest-serving of the rest.
        clan.Members.RemoveAll(member => member.aGSN == player.Gsn);
        clan.Clan.aMemNo = clan.Members.Count;
        (player.Info.aClanId, player.Info.aClanName, player.Info.aClanEmblemList) = (0, "", []);
        // All() passes over disbanded clans, so this also takes the clan out of search and ranking
        // and frees its name.
        if (clan.Members.Count == 0) (clan.Clan.aState, clan.Clan.aDisbandDate) = (eClanState.CLAN_DISBAND, Now);
        else if (clan.Clan.aMaster == player.Gsn) (clan.Clan.aMaster, clan.Members[0].aAuth) = (clan.Members[0].aGSN, eClanUserAuth.MASTER);
    }

    void Tell(ClanState clan, long who, long target, CLAN_CHANGE_REASON reason)
    {
        // The target is appended because he may have left Members already, and Distinct keeps him
        // from hearing it twice when he has not. GSNs of zero or below, such as house golfers, get
        // no message.
        foreach (var gsn in clan.Members.Select(member => member.aGSN).Append(target).Where(gsn => gsn > 0).Distinct())
            World.Tell(gsn, new SocketResponseClanChange { vClanId = clan.Clan.aID, vGSN = who, vGSNTarget = target, vChangeReason = reason });
    }
}
