/*
 * Fills the profile popup from a UserProfile and decides what may be changed in it. Init stores
 * the profile and the clan mail callbacks, then draws the figures, clan, history, buttons and
 * photo switch in turn. Two conditions steer most of it: whether the golfer is the player himself,
 * and whether the stage scene is active. Changes to name and photo are written through
 * GameUserData or the server, and the open popup is updated in place.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>One golfer: face, record, clan, championships. The own one can be changed in the lobby.</summary>
public sealed partial class PlayerProfilePopup : BasePopup
{
    /// <summary>The record in figures.</summary>
    public sealed class ProfileInfo
    {
        public CommonUserSlot vUserSlot = null!;
        public Text vNickName = null!, vNumber = null!, vTrophies = null!, vTotalEarned = null!, vTotalGames = null!, vWon = null!, vWonPercentage = null!, vLongestDrive = null!, vWinStreak = null!,
            vHolesInOneCnt = null!, vAlbatrossCnt = null!, vEaglesCnt = null!, vBirdiesCnt = null!;
        [Optional] public Text? vClanName, vCoins;
        /// <summary>What others have in their purse isn't told.</summary>
        [Optional] public Node? vMyCoin;
        [Optional] public ClanEmblemIcon? vClanEmblemIcon;
    }

    public ProfileInfo vProfileInfo = new();
    public Node vRenameBtn = null!, vPhotoBtn = null!, vClan = null!, vHistory = null!, vHistoryRow = null!, vClanMailAccept = null!, vAccountBind = null!, vAccountRecover = null!;
    [Optional] public Node? vNoClan, vNoHistory, vToClan;
    public Node vPhotoOn = null!, vPhotoOff = null!;

    public TabStrip vTabs = null!;
    public Node vGolfer = null!;
    public PlayerProfileClanInfo vClanInfo = null!;

    /// <summary>
    /// The last profile given to Init. IsMine and ShowPhoto read it, so it must be set before
    /// anything is drawn.
    /// </summary>
    UserProfile? mTargetProfile;
    Action? mOnClanAccept, mOnClanReject;

    static bool IsStage => Scenes.Active == "Stage";
    /// <summary>
    /// With no profile or no user info this is false, since null equals no number.
    /// </summary>
    bool IsMine => mTargetProfile?.aUserInfo?.aGSN == GameUserData.main.aGSN;

    public void Init(UserProfile pProfile, bool pIsClanMail = false, Action? pAccept = null, Action? pReject = null, List<ClanBattleUserSeason>? pBattles = null)
    {
        (mTargetProfile, mOnClanAccept, mOnClanReject) = (pProfile, pAccept, pReject);
        ActivePopup();
        // The user info must not be null. A missing record is shown as a new, empty one.
        Show(pProfile, pProfile.aUserInfo!, pProfile.aAccumRecord ?? new());
        ShowClan(pProfile);
        vClanInfo.SetClanInfo(pProfile, pBattles);
        vTabs.Choose(0, true);
        // The clan page is out of reach on the stage, so this comes after the golfer's tab has
        // been chosen.
        if (IsStage) CloseTabs();
        vToClan.Show(!IsStage);
        var history = new CustomHistoryDataList(pProfile.aChampsHistory).vCustomHistoryList;
        vHistory.Active = history.Count > 0;
        // A clan request shows no notice about an empty history.
        vNoHistory.Show(!vHistory.Active && !pIsClanMail);
        // A vertical position of 1 is the top, so each golfer's list opens at its beginning.
        if (vHistoryRow.GetAbove<ScrollView>() is { } cups) cups.Normalized = new(0, 1);
        // The first entry of the list is drawn larger than the others.
        Rows.Fill(vHistoryRow, history, (row, cup) => row.Get<ChampsHistoryItem>()!.Init(cup, cup == history[0]));
        // Changing needs the own profile, the lobby and no clan request. The photo switch also
        // needs an image address, and the account buttons depend on AccountLink as well.
        var mayChange = IsMine && !IsStage && !pIsClanMail;
        vRenameBtn.Active = mayChange;
        vPhotoBtn.Active = mayChange && !string.IsNullOrEmpty(GameUserData.main.aProfile?.aUserInfo?.aProfileImageUrl);
        vClanMailAccept.Active = pIsClanMail;
        (vAccountBind.Active, vAccountRecover.Active) = (mayChange && AccountLink.aIsGuest, mayChange && AccountLink.aHasOtherGuest);
        ShowPhoto();
    }

    /// <summary>Between two shots nobody looks at clans, and the page needs less room.</summary>
    void CloseTabs()
    {
        // The popup is used again for other golfers. This check makes the space be taken away only
        // once, not at each Init.
        if (!vTabs.Node.Active) return;
        vTabs.Node.Active = false;
        var page = vGolfer.Rect!;
        // The parent must shrink before the offset is cleared. With an upper offset of -60 it
        // loses 60 in height, and the page then gains those 60 at its top.
        vGolfer.Parent!.Rect!.Size += page.UpperOffset;
        page.UpperOffset = default;
    }

    void Show(UserProfile pProfile, UserInfo pUser, AccumulatedRecord pRecord)
    {
        var view = vProfileInfo;
        view.vUserSlot.Init(pProfile, false);
        view.vNickName.Value = pUser.aNickname ?? "";
        // A negative number is shown without its sign: -57 appears as 57.
        view.vNumber.Value = Words.Of("PlayerProfile_Number", Words.Of(Math.Abs(pUser.aGSN)));
        view.vTrophies.Value = Words.Of(pRecord.aTotalTrophies);
        view.vMyCoin.Show(IsMine);
        // This is the player's own purse whoever is shown, while vMyCoin appears only on the own
        // profile.
        if (view.vCoins) view.vCoins.Value = Words.Of(GameUserData.main.aTotalCoins);
        view.vTotalEarned.Value = Words.Of(pRecord.aTotalEarned);
        view.vTotalGames.Value = Words.Of(pRecord.aTotalGames);
        view.vWon.Value = Words.Of("PlayerProfile_Won", Words.Of(pRecord.aWin));
        // 239 wins in 412 games give 58%, 1 in 8 is 12.5 and gives 12%, and no games give 0%
        // without a division.
        view.vWonPercentage.Value = WinRate(pRecord.aWin, pRecord.aTotalGames);
        view.vLongestDrive.Value = pRecord.aLongestDrive + "yds";
        view.vWinStreak.Value = pUser.aWinStreak.ToString();
        view.vHolesInOneCnt.Value = Words.Of(pRecord.aHolesInOne);
        view.vAlbatrossCnt.Value = Words.Of(pRecord.aAlbatross);
        view.vEaglesCnt.Value = Words.Of(pRecord.aEagles);
        view.vBirdiesCnt.Value = Words.Of(pRecord.aBirdies);
    }

    /// <summary>Halves go to the even neighbour.</summary>
    public static string WinRate(long pWon, long pGames) => pGames == 0 ? "0%" : $"{MathF.Round((float)pWon / pGames * 100, MidpointRounding.ToEven):0}%";

    void ShowClan(UserProfile pProfile)
    {
        var clan = pProfile.aClanInfo?.aClan;
        // The clan's own record goes first and yields four emblem parts. Without it the list in
        // the user info serves, and an empty list there means no clan.
        var emblem = clan != null ? [clan.aEmblem01, clan.aEmblem02, clan.aEmblem03, clan.aEmblem04] : pProfile.aUserInfo!.aClanEmblemList.ToArray();
        vClan.Active = emblem.Length > 0;
        vNoClan.Show(!vClan.Active);
        if (vProfileInfo.vClanName) vProfileInfo.vClanName.Value = (clan != null ? clan.aName : pProfile.aUserInfo!.aClanName) ?? "";
        // The icon is left alone when there are no parts to draw, since vClan is hidden then.
        if (vProfileInfo.vClanEmblemIcon && emblem.Length > 0) vProfileInfo.vClanEmblemIcon.Init(emblem);
    }

    /// <summary>The golfer himself, or his clan.</summary>
    public void OnTab(int pTab) => (vGolfer.Active, vClanInfo.Node.Active) = (pTab == 0, pTab == 1);

    public void OnClickClan()
    {
        if (!IsStage) vTabs.Choose(1);
    }

    void ShowPhoto()
    {
        // In the lobby the own switch is read from GameUserData, where OnToggleProfilePhoto writes
        // it. For others, and on the stage, the profile's number counts; a missing one means off.
        var isShown = IsMine && !IsStage ? GameUserData.main.aProfileImageToggle : mTargetProfile?.aUserInfo?.aProfileImageToggle > 0;
        (vPhotoOn.Active, vPhotoOff.Active) = (isShown, !isShown);
    }

    public void OnToggleProfilePhoto()
    {
        if (!IsMine || IsStage) return;
        var user = GameUserData.main;
        // The switch is turned first, because the photo buttons, the slot and the face in the top
        // bar are redrawn from it.
        user.SetProfileImageToggle(!user.aProfileImageToggle);
        ShowPhoto();
        vProfileInfo.vUserSlot.Init(user.aProfile, false);
        FETopInfo.ShowFace();
        // Below 1 the change stays local and no request is sent.
        if (GameConfig.get.aOnline < 1) return;
        HttpClient.main?.RequestPlatformProfileInfo(user.aGSN, user.aLoginId, user.aMemberShipType, user.aProfile?.aUserInfo?.aProfileImageUrl ?? "", user.aProfileImageToggle ? 1 : 0, (code, _) =>
        {
            // The clan is refreshed only after the server has accepted the change.
            if (code == ERRCODE.NONE && user.aIsInClan) ClanMembership.Refresh();
        });
    }

    public void OnClickAccountBind() => AccountLink.Offer();

    public void OnClickRecoverGuest()
    {
        // The lobby runs the routine, not this popup. Without a lobby nothing happens.
        if (FrontPopupMgr.sMain is { } lobby) lobby.Run(AccountLink.FindGuest("Connect_Account_Profile_Msg07"));
    }

    /// <summary>Names are the server's, so the connection must stand.</summary>
    public void OnClickChangeNickname()
    {
        if (GameNetworkManager.sMain is not { vCenterIOClient: { IsConnected: true } }) return;
        FrontPopupMgr.ShowRenamePopup()?.Init(() =>
        {
            // The name stands on both tabs, so both texts are set at once without a new Init.
            vProfileInfo.vNickName.Value = vClanInfo.vUserName.Value = GameUserData.main.aNickname;
            if (GameUserData.main.aIsInClan) ClanMembership.Refresh();
        });
    }

    public void OnClickClanAccept() => Answer(mOnClanAccept);
    public void OnClickClanReject() => Answer(mOnClanReject);

    /// <summary>
    /// Both answers close the popup, with or without a callback. The callback runs first, while the
    /// popup is still open.
    /// </summary>
    void Answer(Action? pAnswer)
    {
        pAnswer?.Invoke();
        OnClickClose();
    }

    public void SampleClan()
    {
        // Sample goes first because its Init fills the clan page and chooses the first tab, which
        // the next two lines then replace.
        Sample();
        vClanInfo.Sample();
        vTabs.Choose(1);
    }

    public void Sample()
    {
        // The own profile must be loaded. Its user info is used again, so IsMine holds and the
        // sample shows the own view.
        var own = GameUserData.main.aProfile!;
        Init(new(own.aUserInfo, new() { aTotalGames = 412, aWin = 239, aTotalTrophies = 1240, aLongestDrive = 318, aBirdies = 1204, aEagles = 86, aAlbatross = 2, aHolesInOne = 3, aTotalEarned = 1_400_000 },
            own.aClanInfo, [new(1, 1, 2, 2, 3), new(2, 2, 2, 14, 2), new(3, 3, 3, 1, 3), new(4, 1, 3, 4, 3), new(5, 1, 1, 2, 3)]));
    }
}
