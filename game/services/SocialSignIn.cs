namespace TeeSurge;

/// <summary>Sign-in and sharing through a social network.</summary>
public partial class GameFaceBook : Component
{
    public string aProvider => "FB";
    public string aAccessToken => "";
    public string aAccessTokenSecret => "";
    public string aLoginId => "";
    public string aNickname => "";

    public void RequestLoginWithReadPermissions(Action<bool, string> pAnswer) => pAnswer(false, "");
    public string GetProfileImageURL(string pId) => "";
    public void RequestLogout() { }
}

/// <summary>Sign-in with the account of one phone platform.</summary>
public partial class GameApple : Component
{
    public enum CredentialState { Revoked, Authorized, NotFound, Transferred }

    public string aProvider => "APPLE";

    public void CheckCredentialStatusForUserId(string pUserId, Action<CredentialState> pAnswer) => pAnswer(CredentialState.NotFound);
    public void QuickLogin(Action<bool, string> pAnswer) => pAnswer(false, "");
}

/// <summary>Sign-in with the account of the other phone platform.</summary>
public partial class GameGoogle : Component
{
    public string Provider => "GOOGLE";

    public void LoginAsync(Action<bool, string> pAnswer) => pAnswer(false, "");
    public void Logout() { }
}
