/*
 * Fills the shared member list with another clan's golfers before it opens the popup; each profile
 * is searched by golfer number, and a row whose profile is missing still appears.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Who plays in another clan.</summary>
public sealed class ClanMemberListPopup : BasePopup
{
    public ClanInnerMember vMembers = null!;

    public void Init(List<ClanUserInfoData> members, List<DetailClanUserProfile> profiles, int limit)
    {
        vMembers.Init(members, limit, gsn => profiles.Find(profile => profile.vProfile?.aUserInfo?.aGSN == gsn));
        ActivePopup();
    }

    public void Sample()
    {
        var (members, profiles) = ClanScreens.Members();
        Init(members, profiles, 12);
    }
}
