/*
 * Signs the player in and out with GoogleSignIn and keeps the user's id in BrumeDataCacheManager.
 * LoginAsync configures the sign-in, tries the silent way and, if that fails, shows the choice of
 * accounts, whose outcome TakeAnswer turns into a user or one of the library's exceptions.
 * LogoutAsync and DisconnectAsync share LeaveAsync. The web client id has to be in BrumeSettings
 * before the first of these calls, or Init throws.
 */
namespace TeeSurge;

public static class BrumeGoogleData
{
    const string BrumeGoogleUserId = "brume_google_user_id";

    public static string? GoogleUserId
    {
        get => BrumeDataCacheManager.GetString(BrumeGoogleUserId, null);
        set
        {
            // An empty id is stored as no key at all, so the getter gives null after a logout.
            if (string.IsNullOrEmpty(value)) BrumeDataCacheManager.Delete(BrumeGoogleUserId);
            else BrumeDataCacheManager.PutString(BrumeGoogleUserId, value);
        }
    }
}

public static class BrumeGoogleSetup
{
    const string BrumeGoogleWebClientId = "brume_google_web_client_id";

    /// <summary>
    /// BrumeSettings.Set ignores null, so a null here leaves the earlier id in place.
    /// </summary>
    public static string? WebClientId { get => BrumeSettings.Get(BrumeGoogleWebClientId); set => BrumeSettings.Set(BrumeGoogleWebClientId, value); }
}

public sealed class BrumeGoogleException : BrumeException
{
    public BrumeGoogleException(string message) : base(message) => Status = GoogleSignInStatusCode.DeveloperError;
    public BrumeGoogleException(GoogleSignInException e) : base(e) => Status = e.Status;

    public GoogleSignInStatusCode Status { get; }
}

/// <summary>Sign-in with a Google account: silently if the phone remembers one, else the player is asked.</summary>
public static class BrumeGoogle
{
    public static bool IsLoggedIn => !string.IsNullOrEmpty(BrumeGoogleData.GoogleUserId);

    public static void Init()
    {
        if (BrumeGoogleSetup.WebClientId is not { Length: > 0 } client) throw new BrumeGoogleException("Google web client id is empty, assets/layouts/platform/settings.xml");
        // The configuration may be set once and throws the second time, so it is left alone if it
        // is there. That lets Init run before each login and logout.
        GoogleSignIn.Configuration ??= new(client) { RequestAuthCode = true, RequestEmail = true, RequestIdToken = true };
    }

    public static async Task<GoogleSignInUser> LoginAsync()
    {
        BrumeLogger.Debug("[Google] Login");
        Init();
        try
        {
            // The await has to stay inside of the try: returning the bare task would let its
            // failure pass by the catches below.
            return await GoogleSignIn.DefaultInstance.SignInSilently();
        }
        catch (OperationCanceledException)
        {
            throw new BrumeCancelException();
        }
        catch (Exception e)
        {
            BrumeLogger.Debug("[Google] SignInSilently error, " + e.Message);
        }
        GoogleSignIn.DefaultInstance.EnableDebugLogging(BrumeLogger.LogLevel == BrumeLogger.Level.Debug);
        return await GoogleSignIn.DefaultInstance.SignIn().ContinueWithOnSyncContext<GoogleSignInUser, GoogleSignInUser>(TakeAnswer);
    }

    static GoogleSignInUser TakeAnswer(Task<GoogleSignInUser> pAnswer)
    {
        // A cancelled task has no exception and would look like a success in the switch, where
        // reading its Result throws. So this test comes first.
        if (pAnswer.IsCanceled) throw new BrumeCancelException();
        switch (pAnswer.InnerException())
        {
            case null:
                BrumeGoogleData.GoogleUserId = pAnswer.Result.UserId;
                return pAnswer.Result;
            // This platform reports a general error when the player turns away.
            case GoogleSignInException { Status: GoogleSignInStatusCode.Canceled or GoogleSignInStatusCode.Error }: throw new BrumeCancelException();
            case GoogleSignInException e: throw new BrumeGoogleException(e);
            case { } other: throw other;
        }
    }

    public static Task LogoutAsync() => LeaveAsync("[Google] Logout", false);
    public static Task DisconnectAsync() => LeaveAsync("[Google] Disconnect", true);

    static async Task LeaveAsync(string pLog, bool pDisconnects)
    {
        BrumeLogger.Debug(pLog);
        Init();
        try
        {
            // A failure here is logged and doesn't stop the leaving: the stored id is cleared and
            // SignOut is called either way.
            await GoogleSignIn.DefaultInstance.SignInSilently();
        }
        catch (Exception e)
        {
            BrumeLogger.Debug("[Google] SignInSilently error, " + e.Message);
        }
        BrumeGoogleData.GoogleUserId = "";
        if (pDisconnects) GoogleSignIn.DefaultInstance.Disconnect();
        GoogleSignIn.DefaultInstance.SignOut();
    }
}
