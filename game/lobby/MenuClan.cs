using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The lobby's clan page. The server says each time which of its two homes the player sees.</summary>
public partial class MenuClan : MainPage
{
    public ClanMainNonMember vClanNonMember = null!;
    public ClanMainMember vClanMember = null!;
    /// <summary>These two lie over the homes.</summary>
    public ClanSearchResult vSearchResult = null!;
    public ClanCreatePopup vCreate = null!;

    const float cPatience = 2;

    Routine? mAsking;

    /// <summary>All lists of clans to join.</summary>
    public ClanOffers[] aOffers => [vClanNonMember, vSearchResult];
    /// <summary>Something lies over its home.</summary>
    public bool aHasSub => vSearchResult.Node.Active || vCreate.Node.Active || aBattle is { vAnimControl.aActivate: true };
    public override EMainMenu aMenu => EMainMenu.EClan;
    public override int aAlarmSort => 5;

    protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        Init();
        yield break;
    }

    protected override IEnumerator Leave()
    {
        CloseSub();
        yield break;
    }

    /// <summary>After each change of clan as well.</summary>
    public void Init()
    {
        CloseSub();
        Stop(mAsking);
        mAsking = Run(Ask());
    }

    IEnumerator Ask()
    {
        if (HttpClient.main is not { } server) yield break;
        HttpPacketCheckClan reply;
        // Somebody else may have the lock.
        while ((reply = server.RequestCheckClan()) is { aEnded: true, aCode: ERRCODE.NOT_SENT }) yield return null;
        for (var end = Clock.RealNow + cPatience; !reply.aEnded && Clock.RealNow < end;) yield return null;
        // Without an answer the player is in the clan he was in.
        var (isAnswered, wasMember) = (reply.aEnded, GameUserData.main.aIsInClan);
        ForceInit();
        if (isAnswered) yield break;
        yield return reply;
        if (GameUserData.main.aIsInClan != wasMember) ForceInit();
    }

    /// <summary>Shows the home that fits what the game knows.</summary>
    public void ForceInit()
    {
        var isMember = GameUserData.main.aIsInClan;
        vClanMember.Node.Active = isMember;
        vClanNonMember.Node.Active = !isMember;
        if (isMember) vClanMember.Init();
        else vClanNonMember.Init();
    }

    public void OnClickSearchClan() => FrontPopupMgr.ShowClanSearchPopup(Search);

    void Search(ClanSearch search)
    {
        if (Enter(vSearchResult.Node)) vSearchResult.Init(search);
    }

    /// <summary>Whoever has left the lowest league may found a clan.</summary>
    public void OnClickCreateClan()
    {
        var highest = GameUserData.main.aProfile?.aUserInfo?.aMaxDivision ?? 0;
        if (!ClanRules.CanFound(highest != 0 ? highest : GameUserData.main.aLeagueData.aCurrentDivision))
        {
            UIPopupComm.MessageBox("", "Clan_Create_Rule");
            return;
        }
        if (GameUserData.main.aMustWaitForClan)
        {
            UIPopupComm.MessageBox("", "Clan_Member_Secession_Desc_5");
            return;
        }
        if (Enter(vCreate.Node)) vCreate.Init(clan =>
        {
            GameUserData.main.aGolfClanPointPref.SetClanPointInfo(clan.aID, 0);
            ClanMembership.Enter(new(clan), "Clan_Create");
        });
    }

    bool Enter(Node screen) => screen.Active = screen.Active || EnterSub(CloseSub);

    void CloseSub()
    {
        CloseBattle();
        if (!vSearchResult.Node.Active && !vCreate.Node.Active) return;
        vSearchResult.Node.Active = vCreate.Node.Active = false;
        LeaveSub();
    }

    /// <summary>Both homes with lively clans and no server.</summary>
    public void Sample(bool isMember)
    {
        vClanMember.Node.Active = isMember;
        vClanNonMember.Node.Active = !isMember;
        if (isMember) vClanMember.Sample();
        else vClanNonMember.Sample();
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
    }

    public void Sample() => Sample(false);

    public void SampleFound()
    {
        vSearchResult.Node.Active = true;
        vSearchResult.Sample();
    }

    public void SampleCreate(int page)
    {
        vCreate.Node.Active = true;
        vCreate.Sample(page);
    }
}
