/*
 * Asks AppleAuthManager for a credential and answers one callback with success or failure.
 * SignInWithApple and QuickLogin both keep their callback in the same field, and SetAuthInfo turns
 * the credential into the stored login before OnRecvResponse reports it. The manager is set from
 * outside and has its Update called once a frame from here. GolfLoading first asks for the
 * credential's state and signs in quickly only when none is found.
 */
using System.Text;

namespace TeeSurge;

/// <summary>Sign-in with an Apple account. Where the phone has none, every sign-in fails at once.</summary>
public sealed class GameApple : Component
{
    public enum CredentialState { Revoked, Authorized, NotFound, Transferred }

    /// <summary>Where the code lies that the deletion of an account needs.</summary>
    public const string AUTH_CODE = "AUTH_CODE";

    [Optional] public GameManager? vManager;
    /// <summary>
    /// One field for both ways to sign in: a second call before the first answer replaces the
    /// callback, and both answers then go to the newer one.
    /// </summary>
    Action<bool, string>? mResponseDelegate;

    public AppleAuthManager? aAppleAuthManager { get; set; }
    public bool aIsInit => aAppleAuthManager != null;
    public bool aIsCurrentPlatformSupported => AppleAuthManager.IsCurrentPlatformSupported;
    public string aProvider => "APPLE";
    public string aLoginId { get; private set; } = "";
    public string aNickname { get; private set; } = "";

    protected override void WhenCreated()
    {
        if (!vManager) Logger.LogError($"{this}vManager is empty");
    }

    /// <summary>
    /// Passes the frame on to the manager; while none is set, nothing happens.
    /// </summary>
    protected override void EachFrame() => aAppleAuthManager?.Update();

    public void OnRecvResponse(bool pSuccess, string pText) => mResponseDelegate?.Invoke(pSuccess, pText);

    public void SignInWithApple(Action<bool, string>? pCallback)
    {
        mResponseDelegate = pCallback;
        if (aAppleAuthManager is not { } manager)
        {
            OnRecvResponse(false, "");
            return;
        }
        manager.LoginWithAppleId(AppleAuthManager.LoginOptions.IncludeEmail | AppleAuthManager.LoginOptions.IncludeFullName, credential =>
        {
            Logger.LogWarning($"{this}SignInWithApple() = success: ");
            OnRecvResponse(SetAuthInfo(credential), "");
        }, error =>
        {
            Logger.LogWarning($"{this}SignInWithApple() = failed: {error}");
            OnRecvResponse(false, "");
        });
    }

    /// <summary>Signs in with what the phone already knows, without a window.</summary>
    public void QuickLogin(Action<bool, string>? pCallback)
    {
        mResponseDelegate = pCallback;
        if (aAppleAuthManager is not { } manager)
        {
            OnRecvResponse(false, "");
            return;
        }
        manager.QuickLogin(credential =>
        {
            Logger.LogWarning($"{this}QuickLogin() = success: ");
            OnRecvResponse(SetAuthInfo(credential), "");
        }, error =>
        {
            Logger.LogWarning($"{this}QuickLogin() = failed: {error}");
            // Unlike SignInWithApple, the error text reaches the caller here.
            OnRecvResponse(false, error);
        });
    }

    /// <summary>
    /// True only for an Apple ID credential that brings an authorization code. The user id is
    /// stored before that test, so the provider id is set even when this returns false.
    /// </summary>
    bool SetAuthInfo(AppleCredential pCredential)
    {
        (aLoginId, aNickname) = (pCredential.User, GameUserData.main.aNickname);
        GameUserData.main.aGolfAccountPref.SetProviderId(aLoginId);
        if (pCredential is not { IsAppleId: true, AuthorizationCode: { } code })
        {
            Logger.LogWarning("Apple SetAuthInfo() = failed: " + (pCredential.IsAppleId ? "appleIdCredential.AuthorizationCode is null " : "appleIdCredential is null "));
            return false;
        }
        // The code comes as bytes and is kept as UTF-8 text under AUTH_CODE.
        MemPlayerPrefs.instance.SetString(AUTH_CODE, Encoding.UTF8.GetString(code));
        Logger.LogWarning("Apple SetAuthInfo() = success: ");
        return true;
    }

    /// <summary>
    /// Without a manager the answer is NotFound, given before this method returns. A failed query
    /// gives NotFound too, so a caller can't tell an error from a missing credential.
    /// </summary>
    public void CheckCredentialStatusForUserId(string pUserId, Action<CredentialState> pCallback)
    {
        void Fail(string error)
        {
            Logger.LogWarning($"CheckCredentialStatusForUserId() = failed: {error}, - {this}");
            pCallback(CredentialState.NotFound);
        }

        if (aAppleAuthManager is { } manager) manager.GetCredentialState(pUserId, pCallback, Fail);
        else Fail("not supported");
    }
}
