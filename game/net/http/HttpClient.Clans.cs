/*
 * Sends the requests for finding, joining, running and leaving clans. Most of them build their
 * rule with OfClan and use a with expression to add what differs: a Done handler that updates
 * User, or a table of boxes for certain error codes. RequestClanInfo and RequestCheckClan replace
 * a handler instead, since they decide themselves when User changes and when the caller is told.
 * Clan state lives in User, and requests without a Done handler leave its upkeep to the caller.
 */
namespace TeeSurge;

/// <summary>Clans: membership and management.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// Adapts the two-argument callback to Success, so pCallback only ever gets NONE and failures
    /// reach pFailed alone. Code placed in pCallback to handle errors would not run.
    /// </summary>
    static Rule<T> OfClan<T>(string pName, Action<ERRCODE, T>? pCallback, Action<ERRCODE>? pFailed) where T : HttpPacket =>
        new(pName) { Free = Free.First, Label = pName, Failed = pFailed, Success = p => pCallback?.Invoke(ERRCODE.NONE, p) };

    /// <summary>
    /// OfClan gets null for the callback because Success is replaced below and calls pCallback
    /// itself.
    /// </summary>
    public HttpPacketClanInfo RequestClanInfo(long pClanID, Action<ERRCODE, HttpPacketClanInfo>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketClanInfo { vClanId = pClanID }, OfClan<HttpPacketClanInfo>("RequestClanInfo", null, pFailed) with
        {
            Success = p =>
            {
                // After a change of season nothing from the answer is stored and neither callback
                // runs. The box with ToLoading is the only way on, so a caller must not wait for a
                // reply here.
                if (p.vSeasonChanged == 1)
                {
                    Box("Clan_Restart_Popup_Desc", ToLoading);
                    return;
                }
                // The manager is replaced before the members and mails are updated, so those calls
                // work beside the new clan and not the old one.
                User.aClanInfoMgr = new(p);
                ClanSeasonEnd.Keep(p);
                User.UpdateMyClanInfo(p.vDetailClanUserProfiles);
                User.UpdateClanMail(p.vClanMails, p.vMailClans, p.vClanMailUsers);
                // An answer without quest rewards keeps the rewards and points already in User.
                if (p.vClanQuestRewards != null) User.SetClanQuest(p.vClanQuestRewards, p.vClanQuestPoint);
                // Called last, so the caller finds User up to date.
                pCallback?.Invoke(ERRCODE.NONE, p);
            },
        });

    public HttpPacketOtherClanInfo RequestOtherClanInfo(long pClanID, Action<ERRCODE, HttpPacketOtherClanInfo>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketOtherClanInfo { vClanId = pClanID }, OfClan("RequestOtherClanInfo", pCallback, pFailed));

    /// <summary>
    /// Uses Buying where the neighbouring requests use OfClan. The spelling of the method is
    /// repeated in the rule's name, so change both together.
    /// </summary>
    public HttpPacketClanDetailInfo RequestClanDeatilInfo(long pClanID, bool pIncludeDisband, Action<ERRCODE, HttpPacketClanDetailInfo>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketClanDetailInfo { vClanId = pClanID, vIncludeDisband = pIncludeDisband }, Buying("RequestClanDeatilInfo", pCallback, pFailed));

    public HttpPacketChangeClanUserAuth RequestChangeClanUserAuth(long pClanID, long pTargetGSN, int pAuth, Action<ERRCODE, HttpPacketChangeClanUserAuth>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketChangeClanUserAuth { vClanId = pClanID, vTargetGSN = pTargetGSN, vAuth = pAuth }, OfClan("RequestChangeClanUserAuth", pCallback, pFailed));

    /// <summary>
    /// The reward is marked by the quest id in the answer, not by pClanQuestId.
    /// </summary>
    public HttpPacketGainClanQuestGoods RequestGainClanQuestGoods(int pSeason, int pClanQuestId, Action<ERRCODE, HttpPacketGainClanQuestGoods>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketGainClanQuestGoods { vSeason = pSeason, vQuestId = pClanQuestId },
             OfClan("RequestGainClanQuestGoods", pCallback, pFailed) with { Done = p => User.UpdateClanQuestReward(p.vClanQuestId) });

    /// <summary>
    /// Buying gets null for the callback, as Always below calls pCallback for success and failure
    /// alike.
    /// </summary>
    public HttpPacketCheckClan RequestCheckClan(Action<ERRCODE, HttpPacketCheckClan>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCheckClan(), Buying<HttpPacketCheckClan>("RequestCheckClan", null, pFailed, null) with
        {
            Always = (code, p) =>
            {
                // Without an answer the player is in the clan he was in.
                if (code < ERRCODE.NO_SERVER)
                {
                    // The old clan is removed first, then the profile from the answer is set. With
                    // no profile the list is empty, which leaves the player without a clan. Error
                    // codes below NO_SERVER take this path too.
                    User.RemoveClanInfo();
                    User.UpdateMyClanInfo(p.vClanUserProfileDetail == null ? [] : [p.vClanUserProfileDetail]);
                }
                // Runs even when the clan was left untouched, so the caller must look at the code
                // before trusting a change.
                pCallback?.Invoke(code, p);
            },
        });

    /// <summary>
    /// A player who turns out to be a member already is sent to loading by the box, since the
    /// recommendations no longer fit his state. Mails from the answer are stored by Done.
    /// </summary>
    public HttpPacketRecommendClan RequestRecommendClan(Action<ERRCODE, HttpPacketRecommendClan>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketRecommendClan(), OfClan("RequestRecommendClan", pCallback, pFailed) with
        {
            Quiet = [ERRCODE.ERRCODE_CLANUSER_ALREADY_MEMBER], Boxes = new() { [ERRCODE.ERRCODE_CLANUSER_ALREADY_MEMBER] = ("Clan_Restart_Popup_Desc", ToLoading) },
            Done = p => User.UpdateClanMail(p.vClanMails, p.vMailClans, p.vClanMailUsers),
        });

    /// <summary>The upper division isn't sent: the server takes the class alone.</summary>
    public HttpPacketSearchClan RequestSearchClan(string pName, int pNation, int pCharacter, int pDivisionClass, int pToDivision, int pJoinable,
                                                  Action<ERRCODE, HttpPacketSearchClan>? pCallback, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketSearchClan { vName = pName, vNation = pNation, vCharacter = pCharacter, vDivisionClass = pDivisionClass, vJoinable = pJoinable }, Buying("RequestSearchClan", pCallback, pFailed));

    /// <summary>
    /// Only asks about the name; User isn't changed, and creating the clan is a request of its own.
    /// </summary>
    public HttpPacketCheckClanName RequestCheckClanName(string pClanName, Action<ERRCODE, HttpPacketCheckClanName>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCheckClanName { vClanName = pClanName }, OfClan("RequestCheckClanName", pCallback, pFailed));

    /// <summary>
    /// Someone who left a clan recently gets a box without a follow-up action, so he stays where he
    /// is. The new clan isn't put into User here.
    /// </summary>
    public HttpPacketCreateClan RequestCreateClan(string pName, int pNation, int pCharacter, int pJoinType, string pMsg, int pEmblem1, int pEmblem2, int pEmblem3, int pEmblem4,
                                                  Action<ERRCODE, HttpPacketCreateClan>? pCallback, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCreateClan
        {
            vName = pName, vNation = pNation, vCharacter = pCharacter, vJoinType = pJoinType, vMsg = pMsg, vEmblem1 = pEmblem1, vEmblem2 = pEmblem2, vEmblem3 = pEmblem3, vEmblem4 = pEmblem4,
        }, OfClan("RequestCreateClan", pCallback, pFailed) with { Boxes = new() { [ERRCODE.ERRCODE_CLANUSER_LEAVE_CLAN_RECENTLY] = ("Clan_Member_Secession_Desc_5", null) } });

    /// <summary>
    /// Takes no name, so a clan can't be renamed through this request. The other settings are sent
    /// together, so the caller must also supply those that stay the same.
    /// </summary>
    public HttpPacketChangeClanInfo RequestChangeClanInfo(long pClanID, int pNation, int pCharacter, int pJoinType, string pMsg, int pEmblem1, int pEmblem2, int pEmblem3, int pEmblem4,
                                                          Action<ERRCODE, HttpPacketChangeClanInfo>? pCallback, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketChangeClanInfo
        {
            vClanId = pClanID, vNation = pNation, vCharacter = pCharacter, vJoinType = pJoinType, vMsg = pMsg, vEmblem1 = pEmblem1, vEmblem2 = pEmblem2, vEmblem3 = pEmblem3, vEmblem4 = pEmblem4,
        }, OfClan("RequestChangeClanInfo", pCallback, pFailed));

    /// <summary>
    /// The rule is named RequestClanJoin, unlike the method; search for that name when tracing it.
    /// Of the refusals listed, only being in a clan already leads to loading, because the local
    /// clan state is then out of date. The others just show their text.
    /// </summary>
    public HttpPacketTryClanJoin RequestJoinClan(long pClanID, Action<ERRCODE, HttpPacketTryClanJoin>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketTryClanJoin { vClanId = pClanID }, OfClan("RequestClanJoin", pCallback, pFailed) with
        {
            Boxes = new()
            {
                [ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST] = ("Clan_Join_Already", ToLoading), [ERRCODE.ERRCODE_CLANUSER_LEAVE_CLAN_RECENTLY] = ("Clan_Member_Secession_Desc_5", null),
                [ERRCODE.ERRCODE_CLANUSER_TOO_MANY] = ("Clan_Mailbox_Exception_Desc_1", null), [ERRCODE.CLANJOINRQUEST_ALREADY_EXIST] = ("Clan_Mailbox_Exception_Desc_4", null),
                [ERRCODE.CLANJOINRQUEST_TOO_MANY] = ("Clan_Mailbox_Exception_Desc_3", null), [ERRCODE.ERRCODE_CLAN_DISBAND] = ("Clan_Already_Disband", null),
            },
        });

    /// <summary>
    /// Two refusals mean that there is nothing left to cancel: the player is in a clan by now,
    /// which leads to loading, or the join request is gone, which only shows a text.
    /// </summary>
    public HttpPacketCancelClanJoin RequestCancelJoinClan(long pClanID, Action<ERRCODE, HttpPacketCancelClanJoin>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketCancelClanJoin { vClanId = pClanID }, OfClan("RequestCancelJoinClan", pCallback, pFailed) with
        {
            Quiet = [ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST, ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST],
            Boxes = new() { [ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST] = ("Clan_Join_Already", ToLoading), [ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST] = ("Clan_Mailbox_Exception_Desc_5", null) },
        });

    /// <summary>
    /// The same codes as for joining, but they now concern the applicant. So ALREADY_EXIST has no
    /// ToLoading here, and TOO_MANY has a text of its own.
    /// </summary>
    public HttpPacketAcceptClanJoin RequestAcceptClanJoin(long pClanID, long pAllowedGSN, Action<ERRCODE, HttpPacketAcceptClanJoin>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketAcceptClanJoin { vClanId = pClanID, vAllowedGSN = pAllowedGSN }, OfClan("RequestAcceptClanJoin", pCallback, pFailed) with
        {
            Quiet = [ERRCODE.ERRCODE_CLANUSER_TOO_MANY, ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST, ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST],
            Boxes = new()
            {
                [ERRCODE.ERRCODE_CLANUSER_TOO_MANY] = ("Clan_Mailbox_Exception_Desc_2", null), [ERRCODE.ERRCODE_CLANUSER_ALREADY_EXIST] = ("Clan_Join_Already", null),
                [ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST] = ("Clan_Mailbox_Exception_Desc_5", null),
            },
        });

    /// <summary>
    /// A join request that is already gone gets the same text as in accepting and cancelling.
    /// </summary>
    public HttpPacketRejectClanJoin RequestRejectClanJoin(long pClanID, long pRejectGSN, Action<ERRCODE, HttpPacketRejectClanJoin>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketRejectClanJoin { vClanId = pClanID, vRejectGSN = pRejectGSN }, OfClan("RequestRejectClanJoin", pCallback, pFailed) with
        {
            Quiet = [ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST], Boxes = new() { [ERRCODE.ERRCODE_CLANJOINRQUEST_NOT_EXIST] = ("Clan_Mailbox_Exception_Desc_5", null) },
        });

    /// <summary>
    /// Done saves the latest mail index if there is mail info, and skips it otherwise. The clan
    /// itself isn't removed from User here.
    /// </summary>
    public HttpPacketLeaveClan RequestLeaveClan(long pClanID, Action<ERRCODE, HttpPacketLeaveClan>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketLeaveClan { vClanId = pClanID }, OfClan("RequestLeaveClan", pCallback, pFailed) with { Done = _ => User.aClanMailInfo?.SaveLatestClanMailIdx() });

    /// <summary>
    /// The member list in User isn't touched, so the caller has to refresh it after a success.
    /// </summary>
    public HttpPacketKickClanUser RequestKickClanUser(long pClanID, long pKickGSN, int pReason, Action<ERRCODE, HttpPacketKickClanUser>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketKickClanUser { vClanId = pClanID, vKickGSN = pKickGSN, vReason = pReason }, OfClan("RequestKickClanUser", pCallback, pFailed));

    /// <summary>
    /// This packet carries its clans in vClans, where the clan info and recommendation packets use
    /// vMailClans.
    /// </summary>
    public HttpPacketClanMail RequestClanMail(Action<ERRCODE, HttpPacketClanMail>? pCallback = null, Action<ERRCODE>? pFailed = null) =>
        Send(new HttpPacketClanMail(), OfClan("RequestClanMail", pCallback, pFailed) with { Done = p => User.UpdateClanMail(p.vClanMails, p.vClans, p.vClanMailUsers) });
}
