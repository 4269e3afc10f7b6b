namespace TeeSurge;

/// <summary>The login id where no platform gives one.</summary>
public static class UserLoginInfo
{
    const string cKey = "editor_login_id";

    /// <summary>Lets several players use one device folder.</summary>
    const string cSetting = "TEESURGE_LOGIN_ID";

    /// <summary>Random, since the id is all that the server asks for; stored, so that the account stays.</summary>
    public static string MakeEditorLoginId()
    {
        if (Environment.GetEnvironmentVariable(cSetting) is { Length: > 0 } set) return set;
        var id = Preferences.GetString(cKey);
        if (id != "") return id;
        id = Guid.NewGuid().ToString("N");
        Preferences.Set(cKey, id);
        Preferences.Save();
        return id;
    }
}
