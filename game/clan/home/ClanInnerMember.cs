using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The golfers of a clan, the most points first.</summary>
public sealed class ClanInnerMember : Component
{
    public Text vColumnClanMember = null!;
    public ListState vList = null!;

    /// <summary>With equal points the later visit is first; whoever has no profile comes last.</summary>
    public static void Sort(List<ClanUserInfoData> members)
    {
        var sorted = members.OrderByDescending(member => member.aProfile != null).ThenByDescending(member => member.aPoint).ThenByDescending(member => member.aProfile?.aLoginDate).ToList();
        members.Clear();
        members.AddRange(sorted);
    }

    /// <param name="profileOf">The faces, and what a tap shows.</param>
    public void Init(List<ClanUserInfoData> members, int limit, Func<long, DetailClanUserProfile?> profileOf)
    {
        Sort(members);
        vColumnClanMember.Value = Words.Of("Clan_Member_Title_Member", members.Count, limit);
        vList.Fill(members.Index().ToList(), (row, member) =>
        {
            row.Get<ClanMemberListItem>()!.Init(member.Item, member.Index, profileOf(member.Item.aGSN)?.vProfile, gsn => PlayerProfilePopupMgr.ShowPlayerProfile(profileOf(gsn)?.vProfile, pBattles: profileOf(gsn)?.vClanBattleUserSeasonHistory));
            ClanOffers.Enter(row, member.Index);
        });
    }

    public static List<ClanUserInfoData> Join(List<ClanUser>? users, List<ClanUserProfile>? profiles, List<ClanLeagueUser>? points) =>
        (users ?? []).ConvertAll(user => new ClanUserInfoData(user, profiles?.Find(profile => profile.aGSN == user.aGSN), points));
}
