namespace TeeSurge;

/// <summary>Sign-in through a social network, as it is on the desktop: two made-up people to choose from, of whom the device remembers the last.</summary>
public sealed class GameFaceBook : Component
{
    static readonly (string Id, string Name, string Picture)[] sPeople = [("carla", "Carla", "golfer_13"), ("david", "David", "golfer_20")];

    public string aProvider => "FB";
    public string aAccessToken => "";
    public string aAccessTokenSecret => "";
    public string aLoginId { get; private set; } = "";
    /// <summary>A golfer keeps the name that he has.</summary>
    public string aNickname => GameUserData.main.aNickname;

    public void RequestLoginWithReadPermissions(Action<bool, string> pAnswer)
    {
        var remembered = PlatformState.Read().This.SocialUser;
        if (Array.Exists(sPeople, person => person.Id == remembered))
        {
            Take(remembered);
            return;
        }
        PlatformSheet.Ask(LaunchBox.Text("Platform_Choose_Account", "Choose an account"), LaunchBox.Text("Platform_Keeps_Game", "It keeps your game for all your devices."), [.. sPeople.Select(person => person.Name)], choice =>
        {
            if (choice < 0) pAnswer(false, "");
            else Take(sPeople[choice].Id);
        });

        void Take(string id)
        {
            PlatformState.Change(state => state.This.SocialUser = aLoginId = id);
            GameUserData.main.aGolfAccountPref.SetProviderId(id);
            pAnswer(true, "");
        }
    }

    /// <summary>Today it brings a gift.</summary>
    public static bool aCanShare => GameUserData.main is { aShowFeed: true, aMemberShipType: 1 };

    public Action<bool>? OnFeedShareCallback { get; set; }

    /// <summary>Always answers.</summary>
    public void RequestFeedShare()
    {
        if (PlatformState.Read().This.SocialUser is "" or null) OnFeedShareCallback?.Invoke(false);
        else PlatformSheet.Ask(Words.Of("Feed_Share_Title"), Words.Of("Feed_Share_Text"), [Words.Of("Feed_Share_Ok")], choice => OnFeedShareCallback?.Invoke(choice == 0), pCancel: Words.Of("Feed_Share_No"));
    }

    /// <summary>The name of a portrait that the content server has; empty for nobody.</summary>
    public string GetProfileImageURL(string pId) => Array.Find(sPeople, person => person.Id == pId).Picture ?? "";

    public void RequestLogout() => PlatformState.Change(state => state.This.SocialUser = aLoginId = "");
}
