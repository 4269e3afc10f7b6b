/*
 * Signs in with the stored membership and ends in a lobby login. SignIn picks the way, the social
 * ones first ask their own service and then the platform through LoginByProvider, and most
 * failures before that fall back to GuestLogin. Finish settles which member id counts, saves it
 * and starts the lobby login, whose answer goes to LobbyLogin. Each wait is guarded by Watch, with
 * its own number for the message.
 */
using static TeeSurge.StartLogManager;

namespace TeeSurge;

/// <summary>The sign-in with the membership that is stored on the device.</summary>
public sealed partial class GolfLoading
{
    /// <summary>Seconds.</summary>
    const float cSignInPatience = 10;

    /// <summary>
    /// The numbers 0 to 3 are stored on the device and cast back in SignIn, so the order must stay
    /// and new ones belong at the end.
    /// </summary>
    enum Membership { Guest, Facebook, Apple, Google }

    static HalcyController Platform => GameManager.main!.aHalcyController;
    static GolfAccountPref Account => User.aGolfAccountPref;

    void SignIn()
    {
        switch ((Membership)Account.aPrefMemberShipType)
        {
            case Membership.Guest: GuestLogin(); break;
            case Membership.Facebook: FaceBookLogin(); break;
            case Membership.Apple: AppleLogin(); break;
            case Membership.Google: GoogleLogin(); break;
        }
    }

    /// <summary>An answer that comes after the player was asked to start again is ignored.</summary>
    static Action<bool, string> Watched(string pNumber, Action<bool, string> pAnswer)
    {
        // The watch starts when the callback is wrapped, which is before the request is made, as
        // arguments are evaluated first.
        var counts = Watch(pNumber);
        return (success, text) =>
        {
            if (counts()) pAnswer(success, text);
        };
    }

    static Func<bool> Watch(string pNumber)
    {
        // The number goes into both the text key and the fallback: "01" gives Loading_Error_01 and
        // "[01]Login failed".
        var watchdog = RestartManager.instance.AddRestarter(new("Loading_Error_" + pNumber, $"[{pNumber}]Login failed", SceneEState.ELoading, cSignInPatience));
        return () =>
        {
            // The player already sees the restart message, so the answer no longer counts.
            // Otherwise the watch is cleared and the answer goes through; without a watchdog,
            // answers count as well.
            if (watchdog is { mIsPopupShowing: true }) return false;
            watchdog?.Clear();
            return true;
        };
    }

    /// <summary>
    /// Also the way out when a social sign-in isn't possible. Finish then stores the guest type, so
    /// the next start signs in as guest directly.
    /// </summary>
    public void GuestLogin()
    {
        Times.SetStartTime(TimeType.QuorraLogin);
        Platform.LoginByGuest(Watched("01", (success, id) =>
        {
            EndPlatformLogin();
            if (success) AppsFlyerManager.instance.SendEvent("af_CreateId");
            Finish(Membership.Guest, success, id);
        }));
    }

    void EndPlatformLogin()
    {
        Times.SetEndTime(TimeType.QuorraLogin);
        SetLoadingSlider(GameManager.cGaugeHalcy);
    }

    void EndSocialLogin()
    {
        Times.SetEndTime(TimeType.FacebookLogin);
        SetLoadingSlider(GameManager.cGaugeFacebook);
    }

    public void FaceBookLogin()
    {
        if (Game is not { aGameFaceBook: { } social } || !social)
        {
            GuestLogin();
            return;
        }
        Times.SetStartTime(TimeType.FacebookLogin);
        // The outcome is ignored: Continue decides by the stored provider id. The tokens are read
        // inside the callback, when the login is over.
        social.RequestLoginWithReadPermissions(Watched("02", (_, _) =>
        {
            EndSocialLogin();
            Continue(Membership.Facebook, "03", social.aProvider, social.aAccessToken, social.aAccessTokenSecret);
        }));
    }

    public void GoogleLogin()
    {
        if (Game is not { GameGoole: { } social } || !social)
        {
            GuestLogin();
            return;
        }
        // Google shares the timer and the step of the loading bar with Facebook, as EndSocialLogin
        // closes both.
        Times.SetStartTime(TimeType.FacebookLogin);
        social.LoginAsync(Watched("06", (success, text) =>
        {
            Logger.Log($"GoogleLogin: {success}");
            EndSocialLogin();
            // A failed login goes on too, with the provider id stored earlier if there is one.
            // After a success, GameGoogle has stored the new id before this runs.
            Continue(Membership.Google, "07", social.Provider, "", "");
        }));
    }

    void Continue(Membership pType, string pNumber, string pProvider, string pToken, string pSecret)
    {
        // The provider id is what the platform login needs; without it only a guest login is
        // possible.
        if (Account.aPrefProviderID != "") LoginByProvider(pType, pNumber, pProvider, pToken, pSecret);
        else GuestLogin();
    }

    /// <param name="pIsSure">The account was just confirmed: a new member takes the place of the last one.</param>
    void LoginByProvider(Membership pType, string pNumber, string pProvider, string pToken, string pSecret, bool pIsSure = false)
    {
        Times.SetStartTime(TimeType.QuorraLogin);
        Platform.LoginByProviderSNS(Watched(pNumber, (success, id) =>
        {
            EndPlatformLogin();
            Finish(pType, success, id, pIsSure);
        }), pProvider, Account.aPrefProviderID, pToken, pSecret);
    }

    public void AppleLogin()
    {
        Times.SetStartTime(TimeType.FacebookLogin);
        // No fallback to a guest here: without a stored provider id or the component, the error is
        // reported and the sign-in ends.
        if (Account.aPrefProviderID == "" || Game is not { aGameApple: { } social } || !social)
        {
            if (Network is { } network) network.OnRecvErrorCode(ERRCODE.NO_PLATFORM);
            return;
        }
        // Guards only the query for the state. Once answered it is cleared, and QuickLogin gets a
        // watch of its own with a fresh ten seconds under the same number.
        var counts = Watch("04");
        social.CheckCredentialStatusForUserId(Account.aPrefProviderID, state =>
        {
            if (!counts()) return;
            // Authorized goes on with the stored id. NotFound tries a quick login, which also
            // answers the case without a manager by failing at once. Revoked and Transferred lead
            // to the guest.
            if (state == GameApple.CredentialState.Authorized) AppleLoginAuthorized();
            else if (state == GameApple.CredentialState.NotFound)
                social.QuickLogin(Watched("04", (success, _) =>
                {
                    // The quick login has just stored the provider id it confirmed, hence true:
                    // Finish may accept a different member.
                    if (success) AppleLoginAuthorized(true);
                    else GuestLogin();
                }));
            else GuestLogin();
        });
    }

    public void AppleLoginAuthorized(bool pIsSure = false)
    {
        EndSocialLogin();
        LoginByProvider(Membership.Apple, "05", Game is { aGameApple: { } social } && social ? social.aProvider : "APPLE", "", "", pIsSure);
    }

    /// <summary>
    /// A platform that names another member than the last one may only have lost its records. The golfer is still on the game
    /// server, which alone says whether an account was deleted.
    /// </summary>
    void Finish(Membership pType, bool pSuccess, string pId, bool pIsSure = false)
    {
        (string stored, Action<string> store) = pType switch
        {
            Membership.Facebook => (Account.aPrefFaceBookMemberID, Account.SetFaceBookMemberID),
            Membership.Apple => (Account.aPrefAppleMemberID, Account.SetAppleMemberID),
            Membership.Google => (Account.PrefGoogleMemberId, Account.SetGoogleMemberId),
            _ => (Account.aPrefGuestMemberID, (Action<string>)Account.SetGuestMemberID),
        };
        // Without a network nothing is stored and no login starts.
        if (Network is not { } network) return;
        if (pSuccess)
        {
            AppsFlyerManager.instance.SendLoginEvent();
            // With "A" stored and "B" answered, the platform is set back to "A", unless the
            // account was just confirmed; then "B" may replace it.
            if (!pIsSure && stored != "" && stored != pId) Platform.SetMemberShipId(stored);
            store(Platform.aMemberShipId);
        }
        else if (stored == "")
        {
            // Neither an answer nor an earlier member: there is nobody to log in. With a stored id
            // the login goes on even though the platform failed.
            network.OnRecvErrorCode(ERRCODE.NO_HALCY_SERVER);
            return;
        }
        else Platform.SetMemberShipId(stored);
        if (pType == Membership.Guest) Account.SetMemberShipType(0);
        // Saved before the lobby login starts, so the chosen member is kept even if that fails.
        Preferences.Save();
        network.StartLogin(this, LobbyLogin);
    }

    /// <summary>
    /// Both answers of the box do the same, so the player can't stay with the deleted account.
    /// </summary>
    void TellDeleted(string pCode) =>
        LaunchBox.Ask(LaunchBox.Text("Loby_account_Delete_Complete", "This account was deleted. A new game begins.") + pCode, AppleDeleteAndNewStart, AppleDeleteAndNewStart);

    public void AppleDeleteAndNewStart()
    {
        HttpClient.AppleDeleteAndNewStart();
        SetLoadingSlider(1, true);
    }
}
