/*
 * Handles how golfers get into a clan, what its leaders may change and how members get out.
 * Handlers for leaders start with Led, which ends finished weeks before it checks the rank.
 * Founding, direct joining and acceptance all pass through Join, leaving and kicking through
 * Leave; these two keep the member list, its count and the clan fields in persons' own records in
 * step. Requests and answers are mails in the clan's Requests list: Write adds them, Waiting finds
 * an open one, Lasts decides how long they stay. Positive numbers belong to persons, negative ones
 * to house golfers.
 */
namespace TeeSurge.Server;

/// <summary>Founding, joining and leaving.</summary>
public sealed partial class Clans
{
    /// <summary>How long an answer can be read, and how long a house golfer waits for one.</summary>
    static readonly TimeSpan mailsStay = TimeSpan.FromDays(2);

    void RegisterMembers()
    {
        On<HttpPacketCreateClan>((me, packet) =>
        {
            // Comes first because the clan below is given the running week. Founded while other
            // clans were still in an older week, it would be ranked by End in weeks when it didn't
            // exist.
            Settle();
            if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST);
            CheckWait(me);
            Clan clan = new()
            {
                aName = packet.vName, aNation = packet.vNation, aEmblem01 = packet.vEmblem1, aEmblem02 = packet.vEmblem2, aEmblem03 = packet.vEmblem3, aEmblem04 = packet.vEmblem4,
                aDivision = eClanDivision.DIVISION_1, aMemMax = Places(eClanDivision.DIVISION_1), aRegDate = Now, aDisbandDate = TimeUtil.InitDateTime, aMsg = packet.vMsg, aMaster = me.Gsn,
                aCharacter = (Clan_Tendency)packet.vCharacter, aJoinType = (Clan_Jointype)packet.vJoinType, aState = eClanState.CLAN_ACTIVE,
            };
            Check(clan);
            if (ClanRules.NameFault(clan.aName, out _) != null || Exists(clan.aName)) throw new GameError(ERRCODE.DBERROR);
            if (!ClanRules.CanFound(Math.Max(me.Info.aMaxDivision, new LeagueId(me.Info.aCurrentLeague).aDivision))) throw new GameError(ERRCODE.DBERROR);
            me.PayGems(ClanRules.cFounding);
            // One above the highest number in the table: 42 after 41, and 1 in an empty table.
            // Disbanded clans still have their rows, so their numbers count, too.
            var id = clan.aID = (long)World.Store.One("SELECT COALESCE(MAX(id), 0) FROM clan")! + 1;
            var founded = World.Clans.Add(id, new() { Clan = clan, Week = Week, NextGuest = Now + guestsAfter[0] });
            Join(founded, me.Gsn, eClanUserAuth.MASTER);
            World.Afterwards(() => World.Post(() => AwaitGuests(id)));
            (packet.vClan, packet.vClanUsers, packet.vGems) = (clan, founded.Members, me.Info.aGems);
            packet.vClanLeague = new() { aSeason = Season, aClanID = id, aDivision = clan.aDivision, aNextDivision = clan.aDivision, aState = eClanLeagueState.IN };
        });
        On<HttpPacketChangeClanInfo>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, true);
            // The changes go to a copy, so that a refusal by Check leaves the clan's record as it
            // was.
            var changed = clan.Clan.Copy();
            (changed.aNation, changed.aCharacter, changed.aJoinType, changed.aMsg) = (packet.vNation, (Clan_Tendency)packet.vCharacter, (Clan_Jointype)packet.vJoinType, packet.vMsg);
            (changed.aEmblem01, changed.aEmblem02, changed.aEmblem03, changed.aEmblem04) = (packet.vEmblem1, packet.vEmblem2, packet.vEmblem3, packet.vEmblem4);
            Check(changed);
            clan.Clan = changed;
            Sign(clan);
            Tell(clan, me.Gsn, me.Gsn, CLAN_CHANGE_REASON.AUTH_CHANGE);
            packet.vClan = Shown(clan);
        });
        On<HttpPacketChangeClanUserAuth>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, true);
            var auth = (eClanUserAuth)packet.vAuth;
            // A master only steps back when another takes his place.
            if (packet.vTargetGSN == me.Gsn || !Enum.IsDefined(auth)) throw new GameError(ERRCODE.CLAN_INVALID);
            var target = clan.Member(packet.vTargetGSN) ?? throw Gone;
            // Handing over takes the caller's rank away and moves aMaster; the next line gives the
            // target his rank. This keeps a single master, and it works because the target was
            // found above and can't be the caller.
            if (auth == eClanUserAuth.MASTER) (clan.Member(me.Gsn)!.aAuth, clan.Clan.aMaster) = (eClanUserAuth.NONE, target.aGSN);
            target.aAuth = auth;
            (packet.vClan, packet.vClanUser_req, packet.vClanUser_target) = (Shown(clan), clan.Member(me.Gsn)!, target);
            Tell(clan, me.Gsn, target.aGSN, CLAN_CHANGE_REASON.AUTH_CHANGE);
        });
        On<HttpPacketTryClanJoin>(Ask);
        On<HttpPacketCancelClanJoin>((me, packet) =>
        {
            var clan = World.Clans.Get(packet.vClanId) ?? throw new GameError(ERRCODE.CLAN_NOT_EXIST);
            clan.Requests.Remove(packet.vClanMail = Waiting(clan, me.Gsn) ?? throw new GameError(ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST));
            Tell(clan, me.Gsn, clan.Clan.aMaster, CLAN_CHANGE_REASON.NONE);
        });
        On<HttpPacketAcceptClanJoin>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, false);
            var request = Waiting(clan, packet.vAllowedGSN) ?? throw new GameError(ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST);
            if (Of(packet.vAllowedGSN) != null) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST);
            if (!HasRoom(clan)) throw new GameError(ERRCODE.ERRCODE_CLANUSER_TOO_MANY);
            Join(clan, packet.vAllowedGSN, eClanUserAuth.NONE);
            // Join has just removed all mail of this golfer, this request included. It is put back
            // and marked as accepted, so that the answer can be read until Lasts lets go of it.
            clan.Requests.Add(request);
            request.SetState(eClanMailState.ACCEPTED);
            packet.vClanMails = [request];
            Tell(clan, me.Gsn, packet.vAllowedGSN, CLAN_CHANGE_REASON.JOIN_ACCEPT);
        });
        On<HttpPacketRejectClanJoin>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, false);
            var request = Waiting(clan, packet.vRejectGSN) ?? throw new GameError(ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST);
            Decline(clan, request);
            packet.vClanMails = [request];
        });
        Reads<HttpPacketClanMail>((me, packet) =>
        {
            if (me.Info.aClanId == 0) (packet.vClanMails, packet.vClans) = Requests(me);
            else
            {
                var clan = Look(me.Info.aClanId);
                (packet.vClanMails, packet.vClans, packet.vClanMailUsers) = (Mails(clan), [Shown(clan)], Mails(clan).ConvertAll(mail => MailUser(mail.aGSN)));
            }
        });
        On<HttpPacketLeaveClan>((me, packet) =>
        {
            var clan = Own(me, packet.vClanId);
            Leave(clan, me.Gsn);
            // Starts the wait that CheckWait looks at. Kicking doesn't touch this time, so being
            // sent away brings no wait of its own.
            me.LeftClan = Now;
            Tell(clan, me.Gsn, me.Gsn, CLAN_CHANGE_REASON.LEAVE_CLAN);
            (packet.vClan, packet.vClanUsers) = (Shown(clan), clan.Members);
        });
        On<HttpPacketKickClanUser>((me, packet) =>
        {
            var clan = Led(me, packet.vClanId, true);
            if (packet.vKickGSN == me.Gsn) throw new GameError(ERRCODE.CLAN_INVALID);
            if (clan.Member(packet.vKickGSN) == null) throw Gone;
            Leave(clan, packet.vKickGSN);
            // Has to follow Leave, which removes all mail of the golfer from this clan and would
            // take the letter with it. A house golfer gets none.
            if (packet.vKickGSN > 0) Write(clan, packet.vKickGSN, Now, eClanMailState.KICKED).aReason = (eClanUserKickReason)packet.vReason;
            Tell(clan, me.Gsn, packet.vKickGSN, CLAN_CHANGE_REASON.KICK_USER);
            (packet.vClan, packet.vClanUsers) = (Shown(clan), clan.Members);
        });
    }

    /// <summary>He has left by himself, which a master who has his profile open doesn't see. It doesn't end his session, as an invalid clan does.</summary>
    static GameError Gone => new(ERRCODE.DBERROR);

    /// <summary>
    /// Serves founding and changes alike; the name is checked by founding alone, as a change can't
    /// touch it. The packet's numbers are cast to enums unseen, hence the tests for known values.
    /// </summary>
    static void Check(Clan clan)
    {
        if (!ClanRules.IsEmblem(clan.aEmblem01, clan.aEmblem02, clan.aEmblem03, clan.aEmblem04) || ClanRules.IntroductionFault(clan.aMsg ?? "", out _) != null
            || NationSpecTable.get.GetSpec(clan.aNation) == null || !Enum.IsDefined(clan.aCharacter) || clan.aJoinType is not (Clan_Jointype.Auto or Clan_Jointype.Confirm)) throw new GameError(ERRCODE.DBERROR);
    }

    /// <summary>Whoever leaves a clan by himself waits before he joins the next.</summary>
    void CheckWait(Player me)
    {
        // With a ClanReJoinTime of 24, who left at 10:00 may join again from 10:00 on the next
        // day. A time of leaving for which IsAhead holds is passed over and makes nobody wait.
        if (me.LeftClan.AddHours(ClanBattleMatchSpecTable.get.GetValue("ClanReJoinTime")) > Now && !IsAhead(me.LeftClan)) throw new GameError(ERRCODE.ERRCODE_CLANUSER_LEAVE_CLAN_RECENTLY);
    }

    ClanState Own(Player me, long id) => id != 0 && id == me.Info.aClanId && World.Clans.Get(id) is { } clan ? clan : throw new GameError(ERRCODE.CLAN_INVALID);

    /// <summary>The player's clan, if he may decide for it.</summary>
    ClanState Led(Player me, long id, bool alone)
    {
        Settle();
        var clan = Own(me, id);
        // With alone set only the master passes; without it managers do, too, as for answering
        // requests. Someone missing from the member list has no rank and is refused.
        return clan.Member(me.Gsn)?.aAuth is eClanUserAuth.MASTER || !alone && clan.Member(me.Gsn)?.aAuth is eClanUserAuth.MANAGER ? clan : throw new GameError(ERRCODE.CLAN_INVALID);
    }

    /// <summary>
    /// Ends in one of two ways: a clan with Auto takes the golfer at once, any other gets a request
    /// that waits for an answer. The refusals come first, so a failed attempt leaves earlier
    /// requests alone.
    /// </summary>
    void Ask(Player me, HttpPacketTryClanJoin packet)
    {
        Settle();
        if (me.Info.aClanId != 0) throw new GameError(ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST);
        CheckWait(me);
        var clan = World.Clans.Get(packet.vClanId) ?? throw new GameError(ERRCODE.CLAN_NOT_EXIST);
        if (clan.Clan.aState != eClanState.CLAN_ACTIVE) throw new GameError(ERRCODE.ERRCODE_CLAN_DISBAND);
        if (!HasRoom(clan)) throw new GameError(ERRCODE.ERRCODE_CLANUSER_TOO_MANY);
        if (Waiting(clan, me.Gsn) != null) throw new GameError(ERRCODE.CLANJOINRQUEST_ALREADY_EXIST);
        packet.vClanName = clan.Clan.aName;
        if (clan.Clan.aJoinType == Clan_Jointype.Auto)
        {
            Join(clan, me.Gsn, eClanUserAuth.NONE);
            (packet.vClan, packet.vClanUser) = (Shown(clan), clan.Member(me.Gsn));
            Tell(clan, me.Gsn, me.Gsn, CLAN_CHANGE_REASON.JOIN_CLAN);
            return;
        }
        // One request at a time.
        if (All().FirstOrDefault(other => Waiting(other, me.Gsn) != null) is { } before)
        {
            (packet.vPrevClanMail, packet.vPrevClanName) = (Waiting(before, me.Gsn), before.Clan.aName);
            // Comes after the packet has taken over the old request. The clan was found by Peek,
            // for reading, and is fetched with Get before it is changed, as in DropRequests.
            World.Clans.Get(before.Clan.aID)!.Requests.RemoveAll(mail => mail.aGSN == me.Gsn);
        }
        packet.vClanMail = Write(clan, me.Gsn, Now, eClanMailState.REQUEST);
        Tell(clan, me.Gsn, clan.Clan.aMaster, CLAN_CHANGE_REASON.NONE);
        if (clan.IsHouse) AcceptLater(clan.Clan.aID, me.Gsn);
    }

    /// <summary>
    /// The mail stays in the list as the answer; Lasts lets it go two days after its new date. The
    /// master counts as the sender, even when a manager has declined.
    /// </summary>
    void Decline(ClanState clan, ClanMail request)
    {
        request.SetState(eClanMailState.REJECTED);
        request.aRegDate = Now; // an old request, too, has an answer that can be read for a while
        Tell(clan, clan.Clan.aMaster, request.aGSN, CLAN_CHANGE_REASON.NONE);
    }

    /// <summary>
    /// Only open requests count, so after a rejection the golfer may ask the same clan again.
    /// </summary>
    static ClanMail? Waiting(ClanState clan, long gsn) => clan.Requests.Find(mail => mail.aGSN == gsn && mail.aState == eClanMailState.REQUEST);

    /// <summary>Answers can be read for a while. Who was sent away finds out whenever he comes back, until he is in another clan.</summary>
    bool Lasts(ClanMail mail) => mail.aState is eClanMailState.REQUEST or eClanMailState.KICKED || mail.aRegDate + mailsStay > Now;

    /// <summary>What there is to read for a clan.</summary>
    List<ClanMail> Mails(ClanState clan) => clan.Requests.FindAll(mail => mail.aState != eClanMailState.KICKED && Lasts(mail));

    /// <summary>A new mail takes the place of the golfer's last one. Golfers remember the highest number that they have read, whichever clan it came from.</summary>
    ClanMail Write(ClanState clan, long gsn, DateTime at, eClanMailState state)
    {
        clan.Requests.RemoveAll(mail => mail.aGSN == gsn || !Lasts(mail));
        // Numbers run across all clans, the closed ones included. If the highest so far are 7, 12
        // and 9, the next mail gets 13 whichever clan writes it; counting by clan could give a
        // number that the golfer has already read past.
        clan.LastRequest = WithClosed().Append(clan).Max(other => other.LastRequest) + 1;
        ClanMail written = new() { aIdx = clan.LastRequest, aGSN = gsn, aClanID = clan.Clan.aID, aRegDate = at, aState = state };
        clan.Requests.Add(written);
        return written;
    }

    /// <summary>
    /// Takes mail in any state, so a letter about being kicked goes, too, once the golfer is in
    /// another clan. ToList finds all the clans before the first one is changed.
    /// </summary>
    public void DropRequests(long gsn)
    {
        foreach (var other in WithClosed().Where(other => other.Requests.Exists(mail => mail.aGSN == gsn)).ToList()) World.Clans.Get(other.Clan.aID)!.Requests.RemoveAll(mail => mail.aGSN == gsn);
    }

    /// <summary>
    /// Callers check for room and for another membership beforehand; Join doesn't. The date in at,
    /// or now without one, is where HousePoints starts to count for a house golfer.
    /// </summary>
    void Join(ClanState clan, long gsn, eClanUserAuth auth, DateTime? at = null)
    {
        if (World.Players.Peek(gsn) is { Deleted: true }) throw new GameError(ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST);
        DropRequests(gsn);
        // Guests come for the sake of persons only.
        if (gsn > 0 && clan is { IsHouse: true, HasPerson: false }) clan.NextGuest = Now + guestsAfter[0];
        clan.Members.Add(new() { aGSN = gsn, aClanID = clan.Clan.aID, aRegDate = at ?? Now, aAuth = auth });
        if (gsn < 0) ForgetHomes();
        clan.Clan.aMemNo = clan.Members.Count;
        Sign(clan);
    }

    /// <summary>The members' own records carry the clan's name and emblem.</summary>
    void Sign(ClanState clan)
    {
        foreach (var member in clan.Members)
        {
            if (member.aGSN < 0 || World.Players.Get(member.aGSN) is not { } player) continue;
            (player.Info.aClanId, player.Info.aClanName) = (clan.Clan.aID, clan.Clan.aName);
            player.Info.aClanEmblemList = [clan.Clan.aEmblem01, clan.Clan.aEmblem02, clan.Clan.aEmblem03, clan.Clan.aEmblem04];
        }
    }

    /// <summary>What he has earned stays, and gifts that he hasn't fetched lie in his inbox. A master's place goes to a manager, else to the person with the most points, else to a house golfer; the last one out disbands the clan.</summary>
    void Leave(ClanState clan, long gsn)
    {
        // Weeks that are over have to end while he is still a member: End writes a week's points
        // only to persons on the member list.
        Settle();
        var earned = Earned(clan).Find(user => user.aGSN == gsn)?.aPoint ?? 0;
        // Once he is off the member list, Earned counts him by what is stored here. With 5 points
        // stored and 60 worked out by HousePoints, a house golfer leaves 65, and the clan's total
        // stays the same.
        if (earned > 0) (Entry(clan, gsn).aPoint, Entry(clan, gsn).aState) = (earned, eClanLeagueUserState.OUT);
        clan.Members.RemoveAll(member => member.aGSN == gsn);
        if (gsn < 0) ForgetHomes();
        clan.Requests.RemoveAll(mail => mail.aGSN == gsn);
        clan.Clan.aMemNo = clan.Members.Count;
        if (gsn > 0 && World.Players.Get(gsn) is { } player)
        {
            // Order matters: SendLeftBehind deals with finished weeks and empties ClanRoad when a
            // new one has begun, then SendSteps adds the steps reached in this week. These stay
            // marked, so joining again in the same week doesn't bring them twice.
            SendLeftBehind(player);
            SendSteps(player, earned);
            (player.Info.aClanId, player.Info.aClanName, player.Info.aClanEmblemList) = (0, "", []);
        }
        // An empty clan is closed, not deleted, so that its answers can still be read. FindAll
        // makes a list of its own, which lets Write remove mail from Requests during the loop.
        if (clan.Members.Count == 0)
        {
            (clan.Clan.aState, clan.Clan.aDisbandDate) = (eClanState.CLAN_DISBAND, Now);
            // A new letter, so that also those who have looked since they asked find a badge.
            foreach (var asker in clan.Requests.FindAll(mail => mail.aState == eClanMailState.REQUEST && mail.aGSN > 0)) Decline(clan, Write(clan, asker.aGSN, Now, eClanMailState.REJECTED));
        }
        else if (clan.Clan.aMaster == gsn)
        {
            // Earned has an entry for each member, even one without points, so the lookup below
            // finds them all.
            var points = Earned(clan).ToDictionary(user => user.aGSN, user => user.aPoint);
            // The keys decide in turn: a person with 10 points comes before a house golfer with
            // 300, and among persons rank goes before points. The old master is already off the
            // list.
            var next = clan.Members.OrderByDescending(member => member.aGSN > 0).ThenByDescending(member => member.aAuth).ThenByDescending(member => points[member.aGSN]).First();
            (clan.Clan.aMaster, next.aAuth) = (next.aGSN, eClanUserAuth.MASTER);
        }
    }

    void Tell(ClanState clan, long who, long target, CLAN_CHANGE_REASON reason, DateTime? at = null)
    {
        Write(clan, who, target, reason, at);
        // The target is added because he may not be a member, as after a kick or a rejection;
        // Distinct keeps a member from being told twice.
        foreach (var gsn in clan.Members.Select(member => member.aGSN).Append(target).Where(gsn => gsn > 0).Distinct())
            World.Tell(gsn, new SocketResponseClanChange { vClanId = clan.Clan.aID, vGSN = who, vGSNTarget = target, vChangeReason = reason });
    }
}
