/*
 * Sends sign-in, sign-out, account linking and general request calls to the platform by method
 * name. A typical method stores the listener in the field of its family, registers it under a
 * fresh key and passes that key along. The answer then finds the listener through OnEvent by key,
 * or through OnMain by field when it carries the main key. The Firebase methods ask
 * CanUseCredentials first and send nothing when the setting is off.
 */
namespace TeeSurge;

public sealed partial class QJPlugController
{
    /// <summary>
    /// The assignment inside the argument yields the listener itself, so OnLogin is set before the
    /// call goes out. A null listener clears the field, which drops an earlier login listener, and
    /// sends an empty key.
    /// </summary>
    public void LoginByProviderSNS(string provider, string providerUserSrl, string accessToken, string accesstokenSecret, string appleAuthCode, QJEventHandler? callback) =>
        Call("QJ::LoginByProviderSNS", "LoginByProviderSNS", registerCallback(OnLogin = callback), provider, providerUserSrl, accessToken, accesstokenSecret);

    public void LogoutByProviderSNS() => Call("QJ::LoginByProviderSNS UDID Cache Delete", "LogoutByProviderSNS");

    /// <summary>
    /// No family field is set here, so the listener is reached by its key alone; an answer under
    /// the main key would go to OnConflict instead.
    /// </summary>
    public void ConflictCheck(string provider, string providerUserSrl, QJEventHandler? callback) =>
        Call("QJ::ConflictCheck", "ConflictCheck", registerCallback(callback), provider, providerUserSrl);

    public void SwapMemberGuestToSNS(string provider, string providerUserSrl, QJEventHandler? callback) =>
        Call("QJ::SwapMemberGuestToSNS", "swapMemberGuestToSNS", registerCallback(OnLogin = callback), provider, providerUserSrl);

    public void LoginByGamePlayIdGuest(QJEventHandler? callback) => Call("QJ::LoginByGamePlayIdGuest", "loginByGamePlayIdGuest", registerCallback(OnLogin = callback));

    /// <summary>
    /// Hands back the platform's direct return value besides registering the listener. Anything
    /// other than a text becomes an empty one, so the caller never gets null.
    /// </summary>
    public string LoginByGamePlayIdGuestCache(QJEventHandler? callback) =>
        Call("QJ::LoginByGamePlayIdGuestCache", "loginByGamePlayIdGuestCache", registerCallback(OnLogin = callback)) as string ?? "";

    public void LoginByGlobalGuest(QJEventHandler? callback) => Call("QJ::LoginByGamePlayIdGuest", "loginByGlobalGuest", registerCallback(OnLogin = callback));
    public void LogoutWithGooglePlay(QJEventHandler? callback) => Call("QJ::LogoutWithGooglePlay", "logoutWithGooglePlay", registerCallback(OnLogin = callback));

    public void CheckOldMember(string username, string password, QJEventHandler? callback) =>
        Call("QJ::checkOldMember", "checkOldMember", registerCallback(GetMemberId = callback), username, password);

    /// <summary>
    /// The key goes last here, not first as in the login calls. WithoutSecrets touches the logged
    /// jsonParam only; the platform gets the text unchanged.
    /// </summary>
    public void Request(string path, string jsonParam, string method, bool requireAccessToken, string extraInfo, QJEventHandler? callback) =>
        Call($"QJ::Request - path:{path}, jsonParam: {QJUtils.WithoutSecrets(jsonParam)}, method:{method}, requireAccessToken:{requireAccessToken}, extraInfo: {extraInfo}",
            "request", path, jsonParam, method, requireAccessToken, extraInfo, registerCallback(callback));

    public void CheckAuthCredential() => QJUtils.Log("QJ::checkAuthCredential");

    public void LoginByFirebaseAuth(string provider, QJEventHandler? callback)
    {
        // A refusal skips the assignment too: OnLogin keeps its earlier listener, and the new one
        // is neither stored nor told.
        if (CanUseCredentials("QJ::LoginByFirebaseAuth"))
            Call("QJ::AOS loginByFirebaseAuth", "loginByFirebaseAuth", registerCallback(OnLogin = callback), provider);
    }

    public void LogoutByFirebaseAuth(QJEventHandler? callback)
    {
        if (CanUseCredentials("QJ::LogoutByFirebaseAuth"))
            Call("QJ::AOS logoutByFirebaseAuth", "logoutByFirebaseAuth", registerCallback(OnLogout = callback));
    }

    public void AutoLoginWithFirebaseAuth(QJEventHandler? callback)
    {
        if (CanUseCredentials("QJ::AutoLoginWithFirebaseAuth"))
            Call("QJ::AOS autoLoginWithFirebaseAuth", "autoLoginWithFirebaseAuth", registerCallback(OnLogin = callback));
    }

    public void LinkSNSWithFirebaseAuth(string provider, QJEventHandler? callback)
    {
        if (CanUseCredentials("QJ::LinkSNSWithFirebaseAuth"))
            Call("QJ::AOS linkSNSWithFirebaseAuth", "linkSNSWithFirebaseAuth", registerCallback(OnLink = callback), provider);
    }

    public void UnlinkSNSFromAuth(string provider, QJEventHandler? callback)
    {
        if (CanUseCredentials("QJ::UnlinkSNSFromAuth"))
            Call("QJ::AOS unlinkSNSFromAuth", "unlinkSNSFromAuth", registerCallback(OnUnlink = callback), provider);
    }

    public void FirebaseMemberForSwap(string conflictMemberId, string provider, string providerSNSSrl, QJEventHandler? callback)
    {
        if (CanUseCredentials("QJ::FirebaseMemberForSwap"))
            Call("QJ::AOS firebaseMemberForSwap", "firebaseMemberForSwap", registerCallback(OnSwap = callback), conflictMemberId, provider, providerSNSSrl);
    }

    public void LeaveMember(int delayDay, QJEventHandler? callback)
    {
        if (CanUseCredentials("QJ::LeaveNowMember"))
            Call("QJ::AOS leaveMember", "leaveMember", registerCallback(OnLeave = callback), delayDay);
    }

    /// <summary>
    /// Logs the name before it reads the setting, so a refused call leaves a trace as well.
    /// Registration has to stay behind this test, or a refused call would leave an entry in
    /// handlerMap that no answer removes.
    /// </summary>
    static bool CanUseCredentials(string pLog)
    {
        QJUtils.Log(pLog);
        if (QuorraLinkSettings.FirebaseAuthUse) return true;
        QJUtils.Log("QJ::Set Firebase Auth Use Property for use Firebase Auth API");
        return false;
    }
}
