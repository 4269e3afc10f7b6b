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
