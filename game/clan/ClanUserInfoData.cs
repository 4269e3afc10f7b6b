/*
 * Joins a member's ClanUser record, profile and league rows for the clan screens. The getters are
 * computed at the time of reading, so a record swapped in by UpdateClanUser shows at once. Rank,
 * icon and position text go through Known, which logs an error when the record is missing; the
 * other getters fall back quietly.
 */
namespace TeeSurge;

/// <summary>One member of a clan as the screens show him.</summary>
public sealed class ClanUserInfoData
{
    ClanUser? mClanUser;

    public ClanUserProfile? aProfile { get; set; }
    /// <summary>The points of all members.</summary>
    public List<ClanLeagueUser>? aLeagueUserList { get; set; }

    public ClanUserInfoData(ClanUser? pClanUser, ClanUserProfile? pProfile, List<ClanLeagueUser>? pLeagueUsers) => (mClanUser, aProfile, aLeagueUserList) = (pClanUser, pProfile, pLeagueUsers);

    public ClanUserInfoData(UserProfile? pProfile)
    {
        // A player without a clan leaves the record, profile and list null, and the getters then
        // answer NONE, empty text or 0.
        if (pProfile?.aClanInfo is not { } clan) return;
        (mClanUser, aProfile, aLeagueUserList) = (clan.aClanUser, new(pProfile), clan.aClanLeagueUsers);
    }

    public eClanUserAuth aAuth => Known?.aAuth ?? eClanUserAuth.NONE;
    /// <summary>
    /// Ranks other than MASTER and MANAGER, NONE included, take the plain user's icon.
    /// </summary>
    public string aAuthIconName => Known is { } user ? $"clan_user_grade_{user.aAuth switch { eClanUserAuth.MASTER => "master", eClanUserAuth.MANAGER => "manager", _ => "user" }}" : "";
    public string aClanUserAuthText => Known is { } user ? Words.Of($"Clan_Member_Position_{user.aAuth switch { eClanUserAuth.MASTER => 1, eClanUserAuth.MANAGER => 2, _ => 3 }}") : "";
    public ClanLeagueUser? aClanLeagueUser => aLeagueUserList?.Find(user => user.aGSN == aGSN);
    public long aPoint => aClanLeagueUser?.aPoint ?? 0;
    public string aPointText => Words.Of(aPoint);
    public long aKeepPoint => mClanUser?.aKeepPoint ?? 0;
    public long aGSN => mClanUser?.aGSN ?? 0;

    public void UpdateClanUser(ClanUser pClanUser) => mClanUser = pClanUser;

    ClanUser? Known
    {
        get
        {
            if (mClanUser == null) Logger.LogError("ClanUserInfoData - mClanUser is null!");
            return mClanUser;
        }
    }
}
