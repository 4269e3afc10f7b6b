/*
 * Shows the clan page of a golfer's profile. SetClanInfo switches between the clan view and the
 * no-clan view, fills the texts and emblem, and lets ShowButtons decide what the viewing player
 * may do. Fill then serves both season lists, league and clan battle, with the running season
 * apart from the past ones. The golfer and clan stay in fields, because the click handlers run
 * later and pass them on to ClanMembership.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A golfer's clan in his profile: his place there, his seasons, and what the one who looks may do.</summary>
public sealed class PlayerProfileClanInfo : Component
{
    /// <summary>
    /// Rows in each list of past seasons. Shorter histories are padded with empty rows up to this
    /// number, and records beyond it aren't shown.
    /// </summary>
    public int vItemMaxCount = 9;
    public Node vInfo = null!, vNoClan = null!;
    public Text vClanName = null!, vUserName = null!, vPosition = null!, vPoint = null!, vLeaveText = null!;
    public ClanEmblemIcon vClanEmblemIcon = null!;
    public Image vPositionIcon = null!;
    public ClanLastConnect vConnect = null!;
    public CommonUserSlot vClanUserSlot = null!;
    public Node vChangePositionBtn = null!, vExileBtn = null!, vLeaveBtn = null!;
    public PlayerProfileClanSeasonItem vSeasonNow = null!;
    public PlayerProfileClanMatchItem vClanMatchNow = null!;
    public ListState vSeasonPointRoot = null!, vClanLeagueRoot = null!;

    ClanUserInfoData? mMember;
    Clan? mClan;

    public void SetClanInfo(UserProfile profile, List<ClanBattleUserSeason>? battles)
    {
        mClan = profile.aClanInfo?.aClan;
        vInfo.Active = mClan != null;
        vNoClan.Active = mClan == null;
        if (mClan == null) return;
        var member = mMember = new(profile);
        vClanUserSlot.InitExclusiveChampsHistory(profile, null);
        (vClanName.Value, vUserName.Value, vPosition.Value, vPoint.Value) = (mClan.aName ?? "", member.aProfile?.aNickname ?? "", member.aClanUserAuthText, member.aPointText);
        vClanEmblemIcon.Init(mClan.aEmblem01, mClan.aEmblem02, mClan.aEmblem03, mClan.aEmblem04);
        vPositionIcon.Sprite = Assets.Load<Sprite>(ClanMemberListItem.PositionIcon(member.aAuth));
        vConnect.Init(member.aProfile?.aLoginDate ?? default, member.aProfile?.aConnected == true);
        ShowButtons(member);
        Fill(member.aLeagueUserList, season => season.aSeason, GMEVENT.CLANLEAGUE, vSeasonPointRoot, (season, i) => vSeasonNow.Init(season, i), (row, season, i) => row.Get<PlayerProfileClanSeasonItem>()!.Init(season, i));
        Fill(battles, season => season.aSeason, GMEVENT.CLANBATTLE, vClanLeagueRoot, (season, i) => vClanMatchNow.Init(season, i), (row, season, i) => row.Get<PlayerProfileClanMatchItem>()!.Init(season, i));
    }

    /// <summary>
    /// Compares the golfer on show with the player who looks. All three buttons need a scene other
    /// than "Stage".
    /// </summary>
    void ShowButtons(ClanUserInfoData member)
    {
        var user = GameUserData.main;
        var isLobby = Scenes.Active != "Stage";
        var isOwn = member.aGSN == user.aGSN;
        var isLast = user.aMyDetailClanUserProfile?.aClanInfoData?.aIsLastOne == true;
        // A master can't walk away from a clan that still has others: he gets the button only as
        // the last one, and its text then speaks of dissolving. Anyone else sees it on his own
        // profile at once.
        vLeaveBtn.Active = isLobby && isOwn && (member.aAuth != eClanUserAuth.MASTER || isLast);
        vLeaveText.Value = Words.Of(member.aAuth == eClanUserAuth.MASTER ? "Clan_Dissolve_Btn" : "Clan_Leave_Btn");
        // Only a master gets these, never on his own profile, and only if his own data knows the
        // golfer's number. A master who looks at a golfer missing there sees neither button.
        vChangePositionBtn.Active = vExileBtn.Active = isLobby && !isOwn && user.aMyDetailClanUserProfile is { aAuth: eClanUserAuth.MASTER } && user.GetDetailClanUserProfile(member.aGSN) != null;
    }

    /// <summary>The running season stands apart, above the others.</summary>
    void Fill<T>(List<T>? records, Func<T, int> seasonOf, GMEVENT kind, ListState list, Action<T?, int> now, Action<Node, T?, int> fill) where T : class
    {
        // Null when no such event runs. No season number equals null, so the slot for the running
        // season gets null and every record counts as past.
        var running = EventSpecTable.get.GetActiveEvent(kind)?.aEventIdx;
        var current = records?.Find(record => seasonOf(record) == running);
        // Called even without a record, so that the slot doesn't keep the season of the golfer
        // shown before. The index -1 marks it as no row of the list.
        now(current, -1);
        List<T> past = [.. (records ?? []).Where(record => record != current)];
        // Back to the top, or the list would open where it was last scrolled to.
        list.vRows.Rect!.Position = list.vRows.Rect.Position with { Y = 0 };
        // With two past seasons rows 0 and 1 get them and rows 2 to 8 get null; with twelve the
        // last three are left out. Without any past season there are no rows at all.
        list.Fill(past.Count == 0 ? [] : Enumerable.Range(0, vItemMaxCount).ToList(), (row, i) => fill(row, past.ElementAtOrDefault(i), i));
    }

    public void OnClickClanInfoBtn()
    {
        if (mClan is { } clan) Run(ClanMembership.ShowLeagueProfile(this, clan.aID, false));
    }

    public void OnClickChangePosition()
    {
        if (mMember is { } member) ClanMembership.ChangePosition(member.aGSN, member.aAuth, PlayerProfilePopupMgr.PopupClose);
    }

    public void OnClickExile()
    {
        if (mMember is { } member) ClanMembership.Exile(member.aGSN, PlayerProfilePopupMgr.PopupClose);
    }

    public void OnClickLeave() => ClanMembership.Leave(PlayerProfilePopupMgr.PopupClose);

    public void Sample()
    {
        var clan = ClanScreens.Record(1);
        // Seasons run from 5 down to 1. For i = 1 that is season 5 with 260 + 7919 % 900 = 979
        // points.
        var points = Enumerable.Range(1, 5).Select(i => new ClanLeagueUser { aSeason = 6 - i, aPoint = 260 + i * 7919 % 900, aGSN = 7 }).ToList();
        SetClanInfo(new() { aUserInfo = new() { aGSN = 7, aNickname = "Mia", aLoginDate = TimeUtil.UtcNow.AddMinutes(-5), aCurrentLeague = "1,1003,1" }, aClanInfo = new() { aClan = clan, aClanUser = new() { aGSN = 7, aAuth = eClanUserAuth.MANAGER }, aClanLeagueUsers = points } },
            [.. Enumerable.Range(1, 5).Select(i => new ClanBattleUserSeason { aSeason = 6 - i, aEagles = i % 4, aBirdies = 3 + i * 5 % 9, aPars = 4 + i * 3 })]);
        // Must come after SetClanInfo, whose ShowButtons sets both by the rights of the real
        // player.
        vChangePositionBtn.Active = vExileBtn.Active = true;
    }
}
