using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Whose game is played on this device. Nothing is stored before the platform has agreed, and each change leads through the loading scene, which signs in anew.</summary>
public static class AccountLink
{
    public const string cGuest = "GUEST", cSocial = "FB", cPlayer = "GOOGLE";
    const string cTitle = "FE_Account_Continue_Title";
    const int cGuestType = 0;
    /// <summary>Seconds for each answer of platform or server.</summary>
    const float cPatience = 20;

    static GolfAccountPref Stored => GameUserData.main.aGolfAccountPref;
    static GameManager? Game => GameManager.main is { } game && game ? game : null;
    static int TypeOf(string pProvider) => pProvider switch { cGuest => cGuestType, cSocial => 1, _ => 3 };

    public static bool aIsGuest => Stored.aPrefMemberShipType == cGuestType;

    public static bool aIsSocial => Stored.aPrefMemberShipType == TypeOf(cSocial);

    /// <summary>This device has an earlier game than the linked one.</summary>
    public static bool aHasOtherGuest => !aIsGuest && Stored.aPrefGuestMemberID is not "" and var guest
                                         && guest != (Stored.aPrefMemberShipType == TypeOf(cSocial) ? Stored.aPrefFaceBookMemberID : Stored.PrefGoogleMemberId);

    /// <summary>The golfer with the accounts that would keep him.</summary>
    public static void Offer()
    {
        if (aIsGuest && GameUserData.main.aProfile is { } own) FrontPopupMgr.ShowOptionAccountUserPopup(own, cTitle, "Connect_Account", "Connect_Logout", AccountBindType.ToBind, "", "");
    }

    /// <summary>Shows the game that began on this device, or says that there is none.</summary>
    public static IEnumerator FindGuest(string pTitleKey)
    {
        if (aIsGuest) yield break;
        using var hold = GameLock.Hold("FindGuest", FrontPopupMgr.sMain!);
        if (hold == null) yield break;
        UserProfile? found = null;
        yield return Look(Stored.aPrefGuestMemberID, profile => found = profile, Fail);
        hold.Dispose();
        if (found == null) yield break;
        if (found.aUserInfo is { aGSN: > 0 }) FrontPopupMgr.ShowOptionAccountUserPopup(found, pTitleKey, "Find_Guest_Content", "Recover_Logout", AccountBindType.ToRecover, cGuest, Stored.aPrefGuestMemberID);
        else FrontPopupMgr.ShowOptionAccountLinikingFail(pTitleKey, "Fail_Recover_Guest");
    }

    /// <summary>The player chooses an account. A free one keeps his golfer from then on; for any other he is asked whether he wants to play as its golfer.</summary>
    internal static IEnumerator Connect(string pProvider)
    {
        using var hold = GameLock.Hold("AccountLink", FrontPopupMgr.sMain!);
        if (hold == null || Game is not { } game) yield break;
        (bool Success, string Text)? answer = null;
        void Hear(bool success, string text) => answer = (success, text);
        // The platform's window stays as long as the player likes.
        if (pProvider == cSocial && game.aGameFaceBook is { } social && social) social.RequestLoginWithReadPermissions(Hear);
        else if (pProvider == cPlayer && game.GameGoole is { } google && google) google.LoginAsync(Hear);
        else Hear(false, "");
        while (answer == null) yield return null;
        if (!answer.Value.Success)
        {
            Fail();
            yield break;
        }
        var login = Stored.aPrefProviderID;
        var waiting = FrontPopupMgr.ShowOptionNetworkWaitingFacebook(cTitle, "Connect_Account_Profile_Reconnecting");
        answer = null;
        game.aHalcyController.ConflictCheck(Hear, pProvider, login);
        yield return Answered(() => answer != null);
        var isFree = answer is { Success: true };
        UserProfile? other = null;
        if (isFree && game.aHalcyController is { aIsConflict: true, aConflictId: var member }) yield return Look(member, profile => other = profile, () => isFree = false);
        // Who never played leaves the account to this golfer.
        if (isFree && other is not { aUserInfo.aGSN: > 0 })
        {
            yield return SwitchTo(TypeOf(pProvider), pProvider, login, hold, true);
            waiting.Close();
            yield break;
        }
        waiting.Close();
        hold.Dispose();
        if (isFree) FrontPopupMgr.ShowOptionAccountUserPopup(other!, cTitle, "Connect_Account_Msg06", "Recover_Logout", AccountBindType.ToRecover, pProvider, login);
        else
        {
            SignOut();
            Fail();
        }
    }

    public static IEnumerator SwitchTo(string pProvider, string pLoginId)
    {
        using var hold = GameLock.Hold("SwitchAccount", FrontPopupMgr.sMain!);
        if (hold == null) yield break;
        var waiting = FrontPopupMgr.ShowOptionNetworkWaitingFacebook(cTitle, "Connect_Account_Profile_Reconnecting");
        yield return SwitchTo(TypeOf(pProvider), pProvider, pLoginId, hold, false);
        waiting.Close();
    }

    /// <param name="pIsLink">The golfer stays the same.</param>
    static IEnumerator SwitchTo(int pType, string pProvider, string pLoginId, Hold pHold, bool pIsLink)
    {
        if (Game is not { } game) yield break;
        bool? answer = null;
        game.aHalcyController.LoginByProviderSNS((success, _) => answer = success, pProvider, pLoginId, "", "");
        yield return Answered(() => answer != null);
        if (answer != true)
        {
            Fail();
            yield break;
        }
        var member = game.aHalcyController.aMemberShipId;
        AppsFlyerManager.instance.SendLoginEvent();
        if (pType == cGuestType)
        {
            SignOut();
            Stored.SetGuestMemberID(member);
        }
        else if (pProvider == cSocial) Stored.SetFaceBookMemberID(member);
        else Stored.SetGoogleMemberId(member);
        if (pType != cGuestType) Stored.SetProviderId(pLoginId);
        Stored.SetMemberShipType(pType);
        if (pIsLink) Stored.SetChangeNickname(1);
        Preferences.Save();
        TableBuilder.InitTable();
        pHold.Dispose();
        game.ChangeScene(SceneEState.ELoading);
    }

    /// <summary>The golfer of a member; without a number if the member never played.</summary>
    static IEnumerator Look(string pMember, Action<UserProfile> pFound, Action pFailed)
    {
        if (HttpClient.main is not { } server)
        {
            pFailed();
            yield break;
        }
        var info = server.RequestUserInfo(pMember, null);
        yield return Answered(() => info.aEnded);
        if (info is { aEnded: true, aCode: ERRCODE.NONE, vUserInfo: not { aGSN: > 0 } })
        {
            pFound(new());
            yield break;
        }
        var profile = info is { aEnded: true, aCode: ERRCODE.NONE } ? server.RequestProfile(info.vUserInfo!.aGSN) : null;
        if (profile != null) yield return Answered(() => profile.aEnded);
        if (profile is { aEnded: true, aCode: ERRCODE.NONE, vProfile: { } found }) pFound(found);
        else pFailed();
    }

    static IEnumerator Answered(Func<bool> pIsDone)
    {
        var end = Clock.RealNow + cPatience;
        while (!pIsDone() && Clock.RealNow < end) yield return null;
    }

    /// <summary>The next time the platform asks again who plays.</summary>
    internal static void SignOut()
    {
        if (Game is not { } game) return;
        if (game.aGameFaceBook is { } social && social) social.RequestLogout();
        if (game.GameGoole is { } google && google) google.Logout();
        game.aHalcyController.LogoutByProviderSNS();
    }

    static void Fail() => FrontPopupMgr.ShowOptionAccountLinikingFail(cTitle, "Connect_Account_Profile_Failedtolink");

    static void Close(this BasePopup? pPopup)
    {
        if (pPopup) pPopup.OnClickClose();
    }
}
