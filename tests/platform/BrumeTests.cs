/*
 * Tests the callback manager, the settings, the request parameters and the Google and Apple
 * sign-ins. Google runs through the real choice sheet, which is tapped in the loop, while Apple
 * gets a fake manager that answers at once. Both sign-ins leave the provider id in the account
 * preferences of GameUserData.main, which is where the tests look for it.
 */
namespace TeeSurge.Tests;

/// <summary>The base library and the Google sign-in that stands on it.</summary>
[Collection("Loop")]
public sealed class BrumeTests : UiFixture
{
    [Fact]
    public void CallbacksFireByNumberAndSingleOnesOnce()
    {
        List<string> heard = [];
        var one = BrumeCallbackManager.AddCallback(true, t => heard.Add("one " + t));
        var many = BrumeCallbackManager.AddCallback(false, t =>
        {
            heard.Add("many " + t);
            // Numbers are handed out in sequence, so one + 1 is this callback itself; the variable
            // many has no value yet inside its own initializer.
            if (t == "c") BrumeCallbackManager.Schedule(one + 1, "d"); // runs in the same pass
        });
        Assert.Equal(one + 1, many);
        BrumeCallbackManager.Schedule(one, "a");
        // Once its call is scheduled, the single callback can neither be removed nor executed
        // directly, so "lost" is never heard. The scheduled "a" still arrives.
        Assert.Throws<BrumeException>(() => BrumeCallbackManager.Remove(one));
        BrumeCallbackManager.ExecuteCallback(one, "lost");
        BrumeCallbackManager.ExecuteCallback(many, "b");
        BrumeCallbackManager.Schedule(many, "c");
        BrumeCallbackManager.ExecutePendingCallbacks();
        BrumeCallbackManager.Remove(many);
        // ExecuteCallback runs at once, which puts "b" first. The others wait for the pending pass
        // and keep the order in which they were scheduled.
        Assert.Equal(["many b", "one a", "many c", "many d"], heard);
        Assert.Equal("Can't add a null Message Callback.", Assert.Throws<BrumeException>(() => BrumeCallbackManager.AddCallback(true, null!)).Message);
    }

    [Fact]
    public void SettingsTellOfRealChangesOnly()
    {
        var changes = 0;
        void Count() => changes++;
        BrumeSettings.RegisterChangeEventCallback(Count);
        BrumeSettings.Set("a", "1");
        BrumeSettings.Set("a", "1");
        // Neither an equal value nor null counts as a change, and null does not delete: "a" still
        // reads "1".
        BrumeSettings.Set("a", null);
        BrumeSettings.UnregisterChangeEventCallback(Count);
        Assert.Equal((1, "1", "local"), (changes, BrumeSettings.Get("a"), BrumeGoogleSetup.WebClientId));
        var stored = new BrumeStringSerializedDictionary { keyData = ["x", "y", "x"], valueData = ["1", "2", "3"] };
        // The key x occurs twice in the stored lists. The later value wins, which leaves two
        // entries.
        stored.OnAfterDeserialize();
        Assert.Equal(("3", 2), (stored["x"], stored.Count));
    }

    [Fact]
    public void AnAccountIsChosenOnceAndRememberedUntilSignOut()
    {
        var google = new Node("Google").Add<GameGoogle>();
        List<bool> answers = [];
        // A null choice means that no sheet is expected, so the answer must already be there when
        // LoginAsync returns. Otherwise the sheet gets half a second to open before the tap.
        void Login(string? choice)
        {
            google.LoginAsync((success, _) => answers.Add(success));
            if (choice == null) return;
            Seconds(0.5f);
            Tap(Node.Find("PlatformSheet")!.Child("Panel/" + choice)!);
            Frames(5);
        }

        Frames(1);
        Login("Cancel");
        Assert.Equal((false, ""), (answers[^1], google.LoginId));
        Login("Second");
        Assert.Equal((true, "ben", "Ben"), (answers[^1], google.LoginId, google.NickName));
        // Clears the id in memory but not the stored one, as after a restart of the game.
        google.SetInfo("", "");
        Login(null); // the id of the last run is taken
        Assert.Equal((3, "ben"), (answers.Count, google.LoginId));
        Assert.Equal("ben", GameUserData.main.aGolfAccountPref.aPrefProviderID);
        google.Logout();
        Assert.Equal(("", false), (google.LoginId, BrumeGoogle.IsLoggedIn));
    }

    /// <summary>
    /// Plays the phone's part: mKnown is the credential it offers, and null makes the sign-in fail
    /// with "none".
    /// </summary>
    sealed class Phone : AppleAuthManager
    {
        public AppleCredential? mKnown;

        public override void LoginWithAppleId(LoginOptions pOptions, Action<AppleCredential> pSuccess, Action<string> pError) => QuickLogin(pSuccess, pError);
        public override void GetCredentialState(string pUserId, Action<GameApple.CredentialState> pSuccess, Action<string> pError) => pSuccess(GameApple.CredentialState.Transferred);
        public override void Update() { }

        public override void QuickLogin(Action<AppleCredential> pSuccess, Action<string> pError)
        {
            if (mKnown is { } known) pSuccess(known);
            else pError("none");
        }
    }

    [Fact]
    public void AnAppleSignInNeedsAPhoneAndACode()
    {
        var apple = new Node("Apple").Add<GameApple>();
        List<(bool, string)> answers = [];
        void Hear(bool success, string text) => answers.Add((success, text));
        // No manager is set yet, which gives a plain false without text.
        apple.SignInWithApple(Hear);
        Phone phone = new();
        apple.aAppleAuthManager = phone;
        apple.QuickLogin(Hear);
        // A credential without a code is refused as well. The next one has its code, which is
        // stored as text along with the id.
        phone.mKnown = new("u1", null);
        apple.QuickLogin(Hear);
        phone.mKnown = new("u2", "code"u8.ToArray());
        apple.SignInWithApple(Hear);
        Assert.Equal([(false, ""), (false, "none"), (false, ""), (true, "")], answers);
        Assert.Equal(("u2", "code"), (GameUserData.main.aGolfAccountPref.aPrefProviderID, MemPlayerPrefs.instance.GetString(GameApple.AUTH_CODE)));
        apple.CheckCredentialStatusForUserId("u2", state => Assert.Equal(GameApple.CredentialState.Transferred, state));
    }

    [Fact]
    public void RequestsCarryWhatWasSet()
    {
        Assert.Empty(new QJParams().ToDictionary());
        // False is a value and is sent, in two spellings: "N" for checkFirst and "False" for use.
        // An empty provider is kept, but an empty udid is dropped.
        Assert.Equal(new() { ["check_first_yn"] = "N", ["use"] = "False", ["provider"] = "", ["option2"] = "b", ["option4"] = "d" },
            new QJParams { option4 = "d", option2 = "b", provider = "", use = false, checkFirst = false, udid = "" }.ToDictionary());
        // Both codes in one request are refused with an exception.
        Assert.Throws<ArgumentException>(() => new QJParams { code = "a", appleAuthCode = "b" }.ToDictionary());
        // Device and locale are filled in although nobody set them here.
        Assert.Equal(new() { ["access_token"] = "t", ["device_cd"] = "IPHONE", ["locale"] = "KR", ["app_friend_only"] = "0" },
            new ParamBuilder("t").AppFriendOnly(false).Udid("").Build());
    }
}
