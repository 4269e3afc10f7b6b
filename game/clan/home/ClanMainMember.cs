using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clan page of a member: his clan, its gifts, its golfers and its league.</summary>
public sealed partial class ClanMainMember : Component
{
    const string cJoinNotices = "clan_join_notice_count_pref";
    const int cEnoughNotices = 10;

    public Text vSeason = null!, vPointText = null!, vMembers = null!, vLeague = null!;
    public Image vDivision = null!;
    public ClanEmblemIcon vEmblem = null!;
    public NationFlag vFlag = null!;
    public ClanInnerMember vMember = null!;
    /// <summary>For those who decide about requests.</summary>
    public Node vMail = null!;
    public TabStrip vTabs = null!;
    /// <summary>By tab.</summary>
    public Node[] vInnerObjs = [];
    public ClanInnerPoint vPoint = null!;
    public ClanInnerLeague vLeaguePage = null!;
    public ClanGuide vGuide = null!;
    public ClanBattleBanner vBattle = null!;
    /// <summary>A gift waits on the road.</summary>
    public Node vClanPointEffect = null!;
    [Optional] public BtnTooltipChristmasEvent? vBtnTooltipChristmasEvent;

    const int cMembersTab = 1, cLeagueTab = 2, cChatTab = 3;
    const float cSettled = 0.2f, cLookAgain = 1;

    Routine? mLoading;
    /// <summary>The tab that comes back when the chat can't be shown.</summary>
    int mBeforeChat = cLeagueTab;
    bool mIsTelling;
    /// <summary>The home opens, or a new week begins: the lists go to the player's own place. While he reads them they stay.</summary>
    bool mOpens;
    /// <summary>Somebody talks whom the list doesn't know.</summary>
    bool vNeedMemberUpdate;

    public List<ClanUserInfoData> aClanUserList { get; set; } = [];

    public bool HasClanMember(long gsn) => aClanUserList.Exists(member => member.aGSN == gsn);
    public void CheckMemberUpdate(long gsn) => vNeedMemberUpdate |= !HasClanMember(gsn);

    public void Init()
    {
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan) return;
        GolfPlayerPref.SetGlobalPrefIntVal(cJoinNotices, cEnoughNotices); // whoever has been here needs no hint any more
        ClanHoliday.Show(vBtnTooltipChristmasEvent, 1);
        ShowHead(clan, 0);
        vTabs.Choose(cLeagueTab, true);
        if (!HasClanMember(GameUserData.main.aGSN))
        {
            vMember.vList.Load();
            vLeaguePage.vList.Load();
        }
        mOpens = true;
        Refresh();
    }

    /// <summary>Members came, went or have another position.</summary>
    public void Refresh()
    {
        Stop(mLoading);
        mLoading = Run(Load());
    }

    IEnumerator Load()
    {
        if (HttpClient.main is not { } server) yield break;
        HttpPacketClanInfo reply;
        while (true)
        {
            reply = server.RequestClanInfo(0);
            yield return reply;
            if (reply.aCode != ERRCODE.NOT_SENT) break;
            yield return null; // somebody else has the lock
        }
        if (reply.aCode != ERRCODE.NONE || reply.vClan == null)
        {
            // A server that doesn't answer has its own box, and what was there before stays.
            foreach (var list in new[] { vMember.vList, vLeaguePage.vList })
                if (list.vLoading.Active) list.Show(false, false, false);
            if (reply.aCode is not (ERRCODE.NO_SERVER or ERRCODE.CLAN_INVALID or ERRCODE.SESSION_EXPIRED) && !HasClanMember(GameUserData.main.aGSN)) UIPopupComm.MessageBox("", "Clan_Home_Fail");
            yield break;
        }
        // The game begins anew with a new season, and he may have left meanwhile: then the session has nothing to show.
        if (reply.vSeasonChanged == 1 || GameUserData.main.aClanInfoMgr == null) yield break;
        aClanUserList = ClanInnerMember.Join(reply.vClanUsers, reply.vClanUserProfiles, reply.vClanLeagueUsers);
        vNeedMemberUpdate = false;
        ClanInfoData clan = new(reply.vClan);
        ShowHead(clan, reply.vClanLeagueRank?.vLeagueRanking ?? 0);
        vLeaguePage.Init(mOpens);
        // All rows of the three lists in one frame would hold the picture up.
        yield return null;
        ShowMembers(clan, gsn => GameUserData.main.GetDetailClanUserProfile(gsn)?.aDetailProfileData, mOpens);
        yield return null;
        vPoint.Init(UpdateClanQuestButton, mOpens);
        mOpens = false;
        UpdateClanQuestButton();
        if (!mIsTelling) Run(ShowNews(clan));
        // The banner shows whom the clan meets.
        var battle = server.RequestClanBattleMainInfo();
        yield return battle;
        if (battle.aCode == ERRCODE.NONE) ClanMatchData.main.SetClanMatchData(battle);
    }

    public void OnClickTab(int tab)
    {
        if (tab != cChatTab) mBeforeChat = tab;
        for (var i = 0; i < vInnerObjs.Length; i++) vInnerObjs[i].Active = i == tab;
        if (tab == cMembersTab && vNeedMemberUpdate) Refresh();
    }

    public void LeaveChat() => vTabs.Choose(mBeforeChat);

    void UpdateClanQuestButton() => vClanPointEffect.Active = ClanInnerPoint.aIsReady;

    protected override void WhenEnabled() => Run(FollowWeek());

    protected override void WhenDisabled() => mIsTelling = false;

    /// <summary>Whoever is here as the league's week ends learns how it ended, and sees the next one.</summary>
    IEnumerator FollowWeek()
    {
        while (true)
        {
            yield return Wait.Seconds(cLookAgain);
            if (IsInSight && !mIsTelling && mLoading is not { Ended: false } && GameUserData.main.aClanInfoMgr is { aCurrentLeagueSeason: not 0 } shown
                && EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE) is { } now && now.aEventIdx != shown.aCurrentLeagueSeason)
            {
                mOpens = true;
                Refresh();
            }
        }
    }

    /// <summary>Nothing lies over the home, nor is about to, and nobody writes there.</summary>
    bool IsInSight => !vInnerObjs[cChatTab].Active && !FrontPopupMgr.aIsOpen && !vBattle.aIsEntering && Node.GetAbove<MenuClan>() is not { aHasSub: true };

    /// <summary>What has happened since the player was last here, one show after the other.</summary>
    IEnumerator ShowNews(ClanInfoData clan)
    {
        mIsTelling = true;
        for (var free = 0f; free < cSettled; free = IsInSight ? free + Clock.Delta : 0) yield return null;
        vGuide.Begin();
        while (vGuide.aStep >= 0) yield return null;
        if (ClanSeasonEnd.aBattle is { } battle)
        {
            yield return GolfRanking.Closed(FrontPopupMgr.ShowClanBattleSeason(battle, clan));
            yield return GolfRanking.Closed(FrontPopupMgr.ShowClanBattleSeasonRanking(battle));
            ClanSeasonEnd.ForgetBattle();
            if (battle.aRewardList != null)
            {
                var isOpened = false;
                ClanSeasonEnd.OpenBag(battle, () => isOpened = true);
                while (!isOpened) yield return null;
            }
        }
        if (ClanSeasonEnd.aLeague is { } end)
        {
            yield return GolfRanking.Closed(FrontPopupMgr.ShowClanLeagueResultPopup(end.vClanleagueTallyingSeason, end.vClanTallying!, end.vPrevClanLeagueTallying!, clan.aClanID));
            yield return GolfRanking.Closed(FrontPopupMgr.ShowClanLeagueDivisionChange(end.vClanleagueTallyingPrevDivision, end.vClanleagueTallyingNextDivision, clan));
            ClanSeasonEnd.ForgetLeague();
            GameUserData.main.aGolfClanPointPref.SetClanPointInfo(clan.aClanID, 0);
        }
        yield return GolfRanking.Closed(ShowGetPointPopup(clan));
        mIsTelling = false;
    }

    /// <summary>None when he has earned nothing since.</summary>
    BasePopup? ShowGetPointPopup(ClanInfoData clan)
    {
        var (user, seen) = (GameUserData.main, GameUserData.main.aGolfClanPointPref);
        var own = (int)(aClanUserList.Find(member => member.aGSN == user.aGSN)?.aPoint ?? 0);
        if (seen.aPrefClanId != clan.aClanID) seen.SetClanPointInfo(clan.aClanID, own);
        var earned = own - seen.aPrefMyClanPoint;
        seen.SetClanPointInfo(clan.aClanID, own);
        return earned > 0 && clan.aPoint >= own && user.aProfile is { } profile ? FrontPopupMgr.ShowClanGetPointPopup(clan, profile, earned, clan.aPoint) : null;
    }

    void ShowMembers(ClanInfoData clan, Func<long, DetailClanUserProfile?> profileOf, bool enters = true)
    {
        vMail.Active = aClanUserList.Find(member => member.aGSN == GameUserData.main.aGSN)?.aAuth is eClanUserAuth.MASTER or eClanUserAuth.MANAGER;
        vMember.Init(aClanUserList, clan.aMemberMax, profileOf, enters);
    }

    void ShowHead(ClanInfoData clan, int place)
    {
        (vSeason.Value, vPointText.Value, vMembers.Value) = (clan.aClanName, clan.aPointText, clan.aClanMemberCountText);
        vEmblem.Init(clan.aEmblemValues);
        vFlag.SetFlag(clan.aNationIconName);
        vLeague.Value = place > 0 ? $"{clan.aClanLeague.GetText()}, {Words.Of("Clan_Profile_Desc_Rank", place, StringBuilderUtil.get.GetPostfixOrdinal(place))}" : clan.aClanLeague.GetText();
        ClanEmblemIcon.Draw(vDivision, new SpriteAtlas("Clan").GetSprite(clan.aClanLeague.GetSpriteName()));
    }

    public void OnClickMyClanProfile()
    {
        var user = GameUserData.main;
        if (user.aMyDetailClanUserProfile?.aClanInfoData is { } clan && user.aClanInfoMgr?.GetDetailClanInfo(clan.aClanID) is { } detail)
            FrontPopupMgr.ShowClanProfilePopup(clan, null, detail.vLeagueSeason, detail.vLeagueRanking, detail.vClanLeague);
    }

    public void Sample()
    {
        (aClanUserList, var profiles) = ClanScreens.Members();
        var record = ClanScreens.Record(1);
        record.aMemNo = aClanUserList.Count;
        ClanInfoData clan = new(record);
        vLeaguePage.Sample();
        vPoint.Sample();
        vTabs.Choose(1, true);
        ShowHead(clan, 3);
        ShowMembers(clan, gsn => profiles.Find(profile => profile.vProfile?.aUserInfo?.aGSN == gsn));
        vBattle.Sample(ClanBottomState.OPEN);
    }
}
