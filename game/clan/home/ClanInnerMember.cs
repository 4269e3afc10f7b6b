using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The golfers of a clan, the most points first.</summary>
public sealed class ClanInnerMember : Component
{
    public Text vColumnClanMember = null!;
    public ListState vList = null!;

    /// <summary>Sorting by several plain values would have the runtime compile methods for each kind of them while the page opens.</summary>
    static readonly Comparer<ClanUserInfoData> sOrder = Comparer<ClanUserInfoData>.Create((a, b) =>
    {
        if (a.aProfile != null != (b.aProfile != null)) return a.aProfile != null ? 1 : -1;
        return a.aPoint != b.aPoint ? a.aPoint.CompareTo(b.aPoint) : Nullable.Compare(a.aProfile?.aLoginDate, b.aProfile?.aLoginDate);
    });

    /// <summary>With equal points the later visit is first; whoever has no profile comes last.</summary>
    public static void Sort(List<ClanUserInfoData> members)
    {
        var sorted = members.OrderByDescending(member => member, sOrder).ToList();
        members.Clear();
        members.AddRange(sorted);
    }

    /// <param name="profileOf">The faces, and what a tap shows.</param>
    /// <param name="enters">The rows come in. Those that are being read only change.</param>
    public void Init(List<ClanUserInfoData> members, int limit, Func<long, DetailClanUserProfile?> profileOf, bool enters = true)
    {
        Sort(members);
        vColumnClanMember.Value = Words.Of("Clan_Member_Title_Member", members.Count, limit);
        var place = 0;
        vList.Fill(members, (row, member) =>
        {
            row.Get<ClanMemberListItem>()!.Init(member, place, profileOf(member.aGSN)?.vProfile, gsn => PlayerProfilePopupMgr.ShowPlayerProfile(profileOf(gsn)?.vProfile, pBattles: profileOf(gsn)?.vClanBattleUserSeasonHistory));
            if (enters) ClanOffers.Enter(row, place);
            place++;
        });
    }

    public static List<ClanUserInfoData> Join(List<ClanUser>? users, List<ClanUserProfile>? profiles, List<ClanLeagueUser>? points) =>
        (users ?? []).ConvertAll(user => new ClanUserInfoData(user, profiles?.Find(profile => profile.aGSN == user.aGSN), points));
}
