using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>How the player comes into a clan and out of it, from whichever screen.</summary>
public static class ClanMembership
{
    static MenuClan? Page => UIPrefabLoader.instance is { } loader && loader && loader.Peek_Clan_Main() is { } page && page ? page : null;

    /// <summary>Joins at once, or asks where the clan wants to be asked.</summary>
    /// <param name="joined">Runs once either is done.</param>
    public static IEnumerator Join(Component owner, ClanInfoData clan, Action? joined = null)
    {
        using var ask = owner.Ask(server => server.RequestJoinClan(clan.aClanID));
        yield return ask;
        ask.Dispose();
        if (ask.aReply is not { } reply) yield break;
        if (reply.vClan is { } entered) Enter(new(entered), "Clan_Join");
        else if (reply.vClanMail is { } request)
        {
            if (reply.vPrevClanMail is { } previous)
            {
                UIPopupComm.MessageBox(Words.Of("Clan_Member_Secession_Desc_7", reply.vPrevClanName, reply.vClanName));
                Forget(previous);
            }
            if (Page is { } page)
                foreach (var list in page.aOffers) list.UpdateResult(request);
        }
        joined?.Invoke();
    }

    /// <summary>A request to join is no more.</summary>
    public static void Forget(ClanMail request)
    {
        if (Page is { } page)
            foreach (var list in page.aOffers) list.DeleteResult(request);
    }

    /// <summary>The player's own requests as they stand now.</summary>
    public static void UpdateRequests(List<ClanMail> requests)
    {
        if (GameUserData.main.aIsInClan || Page is not { } page) return;
        foreach (var list in page.aOffers) requests.ForEach(list.UpdateResult);
    }

    /// <summary>All about a clan, with what the player can do about it.</summary>
    public static IEnumerator ShowProfile(Component owner, ClanInfoData clan, ClanMail? mail)
    {
        using var ask = owner.Ask(server => server.RequestClanDeatilInfo(clan.aClanID, false));
        yield return ask;
        if (ask.aReply is { } reply) FrontPopupMgr.ShowClanProfilePopup(clan, mail, reply.vLeagueSeason, reply.vLeagueRanking, reply.vClanLeague);
        else if (ask.aCode == ERRCODE.ERRCODE_CLAN_DISBAND) UIPopupComm.MessageBox("", "Clan_Already_Disband");
    }

    /// <summary>A clan as league and battle know it, also one that has closed.</summary>
    public static IEnumerator ShowLeagueProfile(Component owner, long clan, bool looksOnly)
    {
        using var ask = owner.Ask(server => server.RequestClanDeatilInfo(clan, true));
        yield return ask;
        if (ask.aReply is { } reply) FrontPopupMgr.ShowClanLeagueProfilePopup(new(reply.vClan!), reply.vLeagueSeason, reply.vLeagueRanking, reply.vClanLeague, looksOnly);
    }

    /// <summary>The player is in a clan from now on.</summary>
    /// <param name="how">What the cheer's texts begin with.</param>
    public static void Enter(ClanInfoData clan, string how)
    {
        Change();
        FrontPopupMgr.ShowClanCreateSuccessPopup(clan, $"{how}_Congratulation", $"{how}_Msg");
    }

    /// <summary>The master's home, mailbox and table show what he has changed.</summary>
    public static void Refresh()
    {
        if (Page is { } page && page.vClanMember.Node.ActiveInTree) page.vClanMember.Refresh();
        else GameUserData.main.RequestClanInfo(null);
    }

    /// <summary>Somebody talks in the chat: the list of golfers is old if it doesn't know him.</summary>
    public static void CheckMember(long gsn)
    {
        if (Page is { } page) page.vClanMember.CheckMemberUpdate(gsn);
    }

    /// <summary>Sends a member away, after the reason and a question.</summary>
    public static void Exile(long gsn, Action? gone = null) =>
        FrontPopupMgr.ShowClanChoicePopup("Clan_Exile_Why", [1, 2, 3, 4], 0, ExileReason, _ => null, reason =>
        {
            if (FrontPopupMgr.ShowClanCommPopup() is not { } question || !question) return;
            question.SetExileReason(ExileReason(reason));
            question.Init(ClanCommPopup.ePopupKind.Exile, () => question.Run(Decide(question, (server, clan) => server.RequestKickClanUser(clan, gsn, reason), gone)));
        }, true);

    public static string ExileReason(int reason) => Words.Of($"Clan_Member_Exile_Reason_{(reason is >= 1 and <= 3 ? reason : 4)}");

    /// <summary>Gives a member another position. A new master takes the player's own place.</summary>
    public static void ChangePosition(long gsn, eClanUserAuth now, Action? done = null) =>
        FrontPopupMgr.ShowClanChoicePopup("Clan_Position_Title", [(int)eClanUserAuth.MASTER, (int)eClanUserAuth.MANAGER, (int)eClanUserAuth.NONE], (int)now,
            auth => Words.Of($"Clan_Member_Position_{PositionOf(auth)}"), auth => ClanMemberListItem.PositionIcon((eClanUserAuth)auth), auth =>
            {
                if (FrontPopupMgr.ShowClanCommPopup() is not { } question || !question) return;
                question.SetChangePosition(Words.Of($"Clan_Member_Appointment_Position{PositionOf(auth)}_Confirm"), ClanMemberListItem.PositionIcon((eClanUserAuth)auth));
                question.Init(ClanCommPopup.ePopupKind.PositionChange, () => question.Run(Decide(question, (server, clan) => server.RequestChangeClanUserAuth(clan, gsn, auth), done)));
            }, true);

    /// <summary>The texts count from the top.</summary>
    static int PositionOf(int auth) => (eClanUserAuth)auth switch { eClanUserAuth.MASTER => 1, eClanUserAuth.MANAGER => 2, _ => 3 };

    static IEnumerator Decide(ClanCommPopup question, Func<HttpClient, long, HttpPacket> request, Action? done)
    {
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan) yield break;
        using var ask = question.Ask(server => request(server, clan.aClanID));
        if (!ask.aIsSent) yield break;
        yield return ask;
        ask.Dispose();
        question.OnClickClose();
        // Refused: somebody else was faster, or the golfer has left.
        if (ask.aReply != null || ask.aIsRefused)
        {
            FrontPopupMgr.CloseClanChoicePopup();
            done?.Invoke();
        }
        if (ask.aIsRefused) UIPopupComm.MessageBox("", "Clan_Restart_Refused");
        Refresh();
    }

    /// <summary>Asks first; the last member closes the clan.</summary>
    public static void Leave(Action? left = null)
    {
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan || FrontPopupMgr.ShowClanCommPopup() is not { } question || !question) return;
        if (clan.aIsLastOne) question.SetCommonText(Words.Of("Clan_Dissolution_Desc_1"));
        else question.SetLeaveTime(Words.Of("Clan_Member_Secession_Desc_2", ClanBattleMatchSpecTable.get.GetValue("ClanReJoinTime")));
        question.Init(clan.aIsLastOne ? ClanCommPopup.ePopupKind.Common : ClanCommPopup.ePopupKind.Leave, () => question.Run(Go(question, clan, left)));
    }

    static IEnumerator Go(ClanCommPopup question, ClanInfoData clan, Action? left)
    {
        using var ask = question.Ask(server => server.RequestLeaveClan(clan.aClanID));
        yield return ask;
        ask.Dispose();
        if (ask.aReply is not { } reply) yield break;
        GameUserData.main.RemoveClanInfo();
        GameUserData.main.aLeftClan = TimeUtil.UtcNow;
        Change();
        question.OnClickClose();
        left?.Invoke();
        // Somebody may have come or left since the question.
        UIPopupComm.MessageBox("", reply.vClan?.aState == eClanState.CLAN_DISBAND ? "Clan_Dissolution_Desc_3" : "Clan_Member_Secession_Desc_4", pOKCallback: _ => ClanSeasonEnd.Leave(), pCancelCallback: _ => ClanSeasonEnd.Leave());
    }

    /// <summary>What other members did, or a clan that the player had asked.</summary>
    public static void TakeNews(SocketResponseClanChange news)
    {
        var user = GameUserData.main;
        if (news.vGSNTarget == user.aGSN && news.vChangeReason == CLAN_CHANGE_REASON.JOIN_ACCEPT)
        {
            // Elsewhere his home waits for him, and the top bar shows the emblem.
            if (IsLobby) user.RequestClanInfo(() =>
            {
                if (Page is { } page && page.Node.ActiveInTree && user.aMyDetailClanUserProfile?.aClanInfoData is { } clan) Enter(clan, "Clan_Join");
                else Change();
            });
        }
        else if (news.vGSNTarget == user.aGSN && news.vChangeReason is (CLAN_CHANGE_REASON.KICK_USER or CLAN_CHANGE_REASON.SYSTEM_KICK))
        {
            var wasMember = user.aIsInClan;
            user.RemoveClanInfo();
            Change();
            // Whoever does something else meanwhile finds a letter.
            if (wasMember && news.vChangeReason == CLAN_CHANGE_REASON.KICK_USER && IsLobby && Page is { } page && page.Node.ActiveInTree)
                UIPopupComm.MessageBox("", "Clan_Member_Exile_Notice_4", pOKCallback: CloseAll, pCancelCallback: CloseAll);
        }
        else if (news.vGSNTarget == user.aGSN && news.vChangeReason == CLAN_CHANGE_REASON.NONE && !user.aIsInClan)
        {
            // A clan that he had asked has declined.
            if (IsLobby && HttpClient.main is { } server) server.WhenFree(() => server.RequestClanMail((_, reply) => UpdateRequests(reply.vClanMails ?? [])));
        }
        // Whoever joins or leaves by himself hears it from his own reply.
        else if (user.aIsInClan && IsLobby && (news.vGSNTarget != user.aGSN || news.vChangeReason is not (CLAN_CHANGE_REASON.LEAVE_CLAN or CLAN_CHANGE_REASON.JOIN_CLAN))) Refresh();
    }

    /// <summary>What is still open is about the former clan.</summary>
    static void CloseAll(UIPopupState state)
    {
        BackButtonStackManager.instance.AllClose();
        ClanSeasonEnd.Leave();
    }

    static bool IsLobby => Scenes.Active == "Lobby";

    /// <summary>Nothing of the former clan stays; the page asks for the new one.</summary>
    internal static void Change()
    {
        ClanMatchData.main.aClanBattleMainInfo = null;
        if (ClanChatNetwork.aExists) ClanChatNetwork.instance.Forget();
        if (Page is not { } page) return;
        page.vClanMember.aClanUserList = [];
        if (page.Node.ActiveInTree) page.Init();
    }
}
