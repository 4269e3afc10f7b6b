/*
 * Plays the phone's Google sign-in on the desktop. SignInSilently looks up the account that
 * PlatformState remembers, and SignIn asks the player through PlatformSheet and remembers the
 * choice. Both report failure as a GoogleSignInException with a status inside of the task, which
 * is how BrumeGoogle tells a refusal from an error.
 */
namespace TeeSurge;

public sealed record GoogleSignInUser(string UserId, string DisplayName, string Email);

public sealed record GoogleSignInConfiguration(string WebClientId)
{
    public bool RequestAuthCode { get; init; }
    public bool RequestEmail { get; init; }
    public bool RequestIdToken { get; init; }
}

public enum GoogleSignInStatusCode
{
    /// <summary>
    /// The numbers count up from -1, so Success is 0 and Canceled is 2. A new member in the middle
    /// would shift those after it.
    /// </summary>
    SuccessCache = -1, Success, ServiceNotConnected, Canceled, Interrupted, InvalidAccount, Timeout, DeveloperError, InternalError, NetworkError, Error,
}

public sealed class GoogleSignInException(GoogleSignInStatusCode pStatus) : Exception(pStatus.ToString())
{
    public GoogleSignInStatusCode Status => pStatus;
}

/// <summary>The phone's accounts, as they are on the desktop: two made-up ones to choose from, of which the device remembers the last.</summary>
public sealed class GoogleSignIn
{
    static readonly GoogleSignInUser[] sUsers = [new("anna", "Anna", "anna@example.com"), new("ben", "Ben", "ben@example.com")];
    static GoogleSignInConfiguration? sConfiguration;

    static GoogleSignIn() => Loop.Resetting += () => sConfiguration = null;

    public static GoogleSignIn DefaultInstance { get; } = new();

    /// <summary>May be set once.</summary>
    public static GoogleSignInConfiguration? Configuration
    {
        get => sConfiguration;
        // Once a configuration is there, even setting null throws. A reset of the loop clears the
        // field directly and so allows a new one.
        set => sConfiguration = sConfiguration == null ? value : throw new InvalidOperationException("The sign-in is configured already");
    }

    public bool IsDebugLogging { get; private set; }
    public void EnableDebugLogging(bool flag) => IsDebugLogging = flag;

    public Task<GoogleSignInUser> SignInSilently()
    {
        var remembered = PlatformState.Read().This.GoogleUser;
        // With no remembered user, or an unknown one, the task fails with InvalidAccount, and
        // BrumeGoogle.LoginAsync goes on to ask the player.
        return Array.Find(sUsers, u => u.UserId == remembered) is { } user
            ? Task.FromResult(user)
            : Task.FromException<GoogleSignInUser>(new GoogleSignInException(GoogleSignInStatusCode.InvalidAccount));
    }

    public Task<GoogleSignInUser> SignIn()
    {
        TaskCompletionSource<GoogleSignInUser> answer = new();
        // The buttons are in the order of sUsers, so the choice is an index into it: 1 is Ben. A
        // negative choice means that none was taken.
        PlatformSheet.Ask(LaunchBox.Text("Platform_Choose_Account", "Choose an account"), LaunchBox.Text("Platform_Keeps_Game", "It keeps your game for all your devices."), [.. sUsers.Select(u => u.DisplayName)], choice =>
        {
            if (choice < 0)
            {
                answer.SetException(new GoogleSignInException(GoogleSignInStatusCode.Canceled));
                return;
            }
            // Remembered before the result is set, because setting it may run waiting code at
            // once.
            Remember(sUsers[choice].UserId);
            answer.SetResult(sUsers[choice]);
        });
        return answer.Task;
    }

    public void SignOut() => Remember("");
    public void Disconnect() => Remember("");

    static void Remember(string pUser) => PlatformState.Change(state => state.This.GoogleUser = pUser);
}
