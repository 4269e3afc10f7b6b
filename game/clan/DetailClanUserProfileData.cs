/*
 * Wraps a member's profile and builds his ClanInfoData once, in the constructor, while number and
 * rank are read through the wrapped profile at the time of asking.
 */
namespace TeeSurge;

/// <summary>A clan member's profile. The player's own exists without a clan too; then it holds none.</summary>
public partial class DetailClanUserProfileData
{
    public DetailClanUserProfile aDetailProfileData { get; }
    public ClanInfoData? aClanInfoData { get; }

    public DetailClanUserProfileData(DetailClanUserProfile pData)
    {
        aDetailProfileData = pData;
        // A missing profile or clan info is logged, but a null aClan is not.
        if (pData.vProfile == null) Logger.LogError("DetailClanUserProfileData mData.vProfile is NULL!");
        else if (pData.vProfile.aClanInfo == null) Logger.LogError("DetailClanUserProfileData mData.vProfile.aClanInfo is NULL!");
        else if (pData.vProfile.aClanInfo.aClan is { } clan) aClanInfoData = new(clan);
    }

    public long aGSN => aDetailProfileData.vProfile?.aClanInfo?.aClanUser?.aGSN ?? 0;
    public eClanUserAuth aAuth => aDetailProfileData.vProfile?.aClanInfo?.aClanUser?.aAuth ?? eClanUserAuth.NONE;
}
