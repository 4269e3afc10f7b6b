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
        if (HttpClient.main is not { } server) yield break;
        using var hold = GameLock.Hold("RequestClanJoin", owner);
        if (hold == null) yield break;
        var reply = server.RequestJoinClan(clan.aClanID);
        yield return reply;
        hold.Dispose();
        if (reply.aCode != ERRCODE.NONE) yield break;
        if (reply.vClan != null) Enter();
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

    /// <summary>All about a clan, with what the player can do about it.</summary>
    public static IEnumerator ShowProfile(Component owner, ClanInfoData clan, ClanMail? mail)
    {
        if (HttpClient.main is not { } server) yield break;
        using var hold = GameLock.Hold("RequestClanDeatilInfo", owner);
        if (hold == null) yield break;
        var reply = server.RequestClanDeatilInfo(clan.aClanID, false);
        yield return reply;
        if (reply.aCode == ERRCODE.NONE) FrontPopupMgr.ShowClanProfilePopup(clan, mail, reply.vLeagueSeason, reply.vLeagueRanking, reply.vClanLeague);
        else if (reply.aCode == ERRCODE.ERRCODE_CLAN_DISBAND) UIPopupComm.MessageBox("", "Clan_Already_Disband");
    }

    /// <summary>The player is in a clan from now on.</summary>
    public static void Enter()
    {
        Change();
        UIPopupComm.MessageBox("", "Clan_Join_Msg", pTitle: Words.Of("Clan_Join_Congratulation"));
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
        if (HttpClient.main is not { } server) yield break;
        using var hold = GameLock.Hold("RequestLeaveClan", question);
        if (hold == null) yield break;
        var reply = server.RequestLeaveClan(clan.aClanID);
        yield return reply;
        hold.Dispose();
        if (reply.aCode != ERRCODE.NONE) yield break;
        GameUserData.main.RemoveClanInfo();
        Change();
        question.OnClickClose();
        left?.Invoke();
        UIPopupComm.MessageBox("", clan.aIsLastOne ? "Clan_Dissolution_Desc_3" : "Clan_Member_Secession_Desc_4");
    }

    /// <summary>What other members did, or a clan that the player had asked.</summary>
    public static void TakeNews(SocketResponseClanChange news)
    {
        var user = GameUserData.main;
        if (news.vGSNTarget != user.aGSN)
        {
            if (Page is { } page && page.vClanMember.Node.ActiveInTree) page.vClanMember.Refresh();
        }
        else if (news.vChangeReason == CLAN_CHANGE_REASON.JOIN_ACCEPT)
        {
            if (Page is { } page && page.Node.ActiveInTree) Enter();
            else if (IsLobby) user.RequestClanInfo(null); // his home waits for him, the top bar shows the emblem
        }
        else if (news.vChangeReason is CLAN_CHANGE_REASON.KICK_USER or CLAN_CHANGE_REASON.SYSTEM_KICK)
        {
            var name = user.aMyDetailClanUserProfile?.aClanInfoData?.aClanName;
            user.RemoveClanInfo();
            Change();
            if (IsLobby && name != null) UIPopupComm.MessageBox(Words.Of("Clan_Member_Exile_Notice_1", name));
        }
    }

    static bool IsLobby => Scenes.Active == "Lobby";

    /// <summary>Nothing of the former clan stays; the page asks for the new one.</summary>
    static void Change()
    {
        ClanMatchData.main.aClanBattleMainInfo = null;
        if (Page is { } page && page.Node.ActiveInTree) page.Init();
    }
}
