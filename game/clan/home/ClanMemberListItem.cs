using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>One golfer of a clan: place, face, position, when he was last here, points of the week.</summary>
public sealed class ClanMemberListItem : Component
{
    const int cMedals = 3;

    public Image vBG = null!, vMedal = null!, vPositionIcon = null!;
    public Text vName = null!, vRank = null!, vPoint = null!, vPosition = null!;
    public ClanLastConnect vConnect = null!;
    public CommonUserSlot vSlot = null!;

    Action<long>? mAction;

    public ClanUserInfoData? mUser { get; private set; }

    /// <param name="index">From 0.</param>
    /// <param name="profile">For the face; it may be missing.</param>
    public void Init(ClanUserInfoData user, int index, UserProfile? profile, Action<long>? action)
    {
        (mUser, mAction) = (user, action);
        var isOwn = user.aGSN == GameUserData.main.aGSN;
        vBG.Sprite = Assets.Load<Sprite>(isOwn ? "row_own" : "row");
        vName.Value = user.aProfile?.aNickname ?? "";
        // Nobody wins a medal by coming early in the week.
        var hasMedal = index < cMedals && user.aPoint > 0;
        vRank.Value = hasMedal ? "" : $"{index + 1}";
        vMedal.Show(hasMedal);
        if (hasMedal) vMedal.Sprite = Assets.Load<Sprite>($"medal_{index + 1}");
        vPoint.Value = user.aPointText;
        vPosition.Value = user.aClanUserAuthText;
        vPositionIcon.Sprite = Assets.Load<Sprite>(PositionIcon(user.aAuth));
        vSlot.InitExclusiveChampsHistory(profile, OnClick);
        vConnect.Init(user.aProfile?.aLoginDate ?? default, isOwn || user.aProfile?.aConnected == true);
    }

    public static string PositionIcon(eClanUserAuth auth) => auth switch { eClanUserAuth.MASTER => "position_master", eClanUserAuth.MANAGER => "position_manager", _ => "position_member" };

    public void OnClick()
    {
        if (mUser != null) mAction?.Invoke(mUser.aGSN);
    }
}
