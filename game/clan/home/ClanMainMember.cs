using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clan page of a member: his clan and who plays in it.</summary>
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

    Routine? mLoading;

    public List<ClanUserInfoData> aClanUserList { get; set; } = [];

    public bool HasClanMember(long gsn) => aClanUserList.Exists(member => member.aGSN == gsn);

    public void Init()
    {
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { } clan) return;
        GolfPlayerPref.SetGlobalPrefIntVal(cJoinNotices, cEnoughNotices); // whoever has been here needs no hint any more
        ShowHead(clan, 0);
        if (!HasClanMember(GameUserData.main.aGSN)) vMember.vList.Load();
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
        if (reply.aCode != ERRCODE.NONE || reply.vClan == null) yield break;
        aClanUserList = ClanInnerMember.Join(reply.vClanUsers, reply.vClanUserProfiles, reply.vClanLeagueUsers);
        Show(new(reply.vClan), reply.vClanLeagueRank?.vLeagueRanking ?? 0, gsn => GameUserData.main.GetDetailClanUserProfile(gsn)?.aDetailProfileData.vProfile);
    }

    void Show(ClanInfoData clan, int place, Func<long, UserProfile?> profileOf)
    {
        ShowHead(clan, place);
        vMail.Active = aClanUserList.Find(member => member.aGSN == GameUserData.main.aGSN)?.aAuth is eClanUserAuth.MASTER or eClanUserAuth.MANAGER;
        vMember.Init(aClanUserList, clan.aMemberMax, profileOf);
    }

    void ShowHead(ClanInfoData clan, int place)
    {
        (vSeason.Value, vPointText.Value, vMembers.Value) = (clan.aClanName, clan.aPointText, clan.aClanMemberCountText);
        vEmblem.Init(clan.aEmblemValues);
        vFlag.SetFlag(clan.aNationIconName);
        vLeague.Value = place > 0 ? $"{clan.aClanLeague.GetText()}, {Words.Of("Clan_Profile_Desc_Rank", place)}" : clan.aClanLeague.GetText();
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
        var clan = ClanScreens.Record(1);
        clan.aMemNo = aClanUserList.Count;
        Show(new(clan), 3, gsn => profiles.Find(profile => profile.vProfile?.aUserInfo?.aGSN == gsn)?.vProfile);
    }
}
