/*
 * Signs in and out through BrumeGoogle and keeps the id and name of the current account.
 * LoginAsync ends in Take, which stores the account and then reports through responseDelegate; a
 * failure is only logged and reported. Logout and Disconnect share Leave, which forgets the
 * account at once and reports to nobody.
 */
namespace TeeSurge;

/// <summary>Sign-in with a Google account.</summary>
public sealed class GameGoogle : Component
{
    string googleId = "", googleName = "";
    Action<bool, string>? responseDelegate;

    public string Provider => "GOOGLE";
    public string LoginId => googleId;
    public string NickName => googleName;

    protected override void WhenCreated()
    {
        BrumeLogger.LogLevel = BrumeLogger.Level.Debug;
        // Write outlives this component, so WhenDestroyed must take Note off again, or the handler
        // would keep the dead component in use.
        BrumeLogger.Write += Note;
    }

    protected override void WhenDestroyed() => BrumeLogger.Write -= Note;

    void Note(BrumeLogger.Level pLevel, string pMessage) => Logger.Log($"{Name} {pLevel}\t{pMessage}");

    public void SetInfo(string id, string name) => (googleId, googleName) = (id, name);

    public void OnRecvResponse(bool success, string text) => responseDelegate?.Invoke(success, text);

    public void LoginAsync(Action<bool, string>? callback)
    {
        responseDelegate = callback;
        // Already signed in: the callback runs before LoginAsync returns, with the name held so
        // far, which is empty if none was set.
        if (BrumeGoogle.IsLoggedIn)
        {
            Take(BrumeGoogleData.GoogleUserId!, googleName);
            return;
        }
        BrumeGoogle.LoginAsync().ContinueWithOnSyncContext((Task<GoogleSignInUser> login) =>
        {
            // The failure is looked at first, because reading Result of a failed task throws.
            if (login.InnerException() is { } failure)
            {
                Logger.LogError($"{this}{failure.GetType().Name} {failure.Message}");
                OnRecvResponse(false, "");
                return;
            }
            Logger.Log($"{this}LoginAsync {login.Result.UserId} {login.Result.DisplayName}");
            Take(login.Result.UserId, login.Result.DisplayName);
        });
    }

    void Take(string pId, string pName)
    {
        SetInfo(pId, pName);
        // Stored before the callback runs, since GolfLoading decides by the stored provider id and
        // not by the success flag.
        GameUserData.main.aGolfAccountPref.SetProviderId(pId);
        OnRecvResponse(true, "");
    }

    public void Logout() => Leave(BrumeGoogle.LogoutAsync());
    /// <summary>Also takes back what the account allowed the game.</summary>
    public void Disconnect() => Leave(BrumeGoogle.DisconnectAsync());

    void Leave(Task pLeaving)
    {
        // Emptied without waiting for the task, so id and name are gone even if leaving fails.
        SetInfo("", "");
        pLeaving.ContinueWithOnSyncContext(left =>
        {
            if (left.InnerException() is { } failure) Logger.LogError($"{this}{failure.GetType().Name} {failure.Message}");
        });
    }
}
