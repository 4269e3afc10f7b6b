namespace TeeSurge;

/// <summary>What the phone knows of an Apple account after a sign-in.</summary>
public sealed record AppleCredential(string User, byte[]? AuthorizationCode, bool IsAppleId = true);

/// <summary>Sign-in with an Apple account. Android has none, so there is no such manager on it.</summary>
public abstract class AppleAuthManager
{
    [Flags]
    public enum LoginOptions { None, IncludeEmail = 1, IncludeFullName = 2 }

    public static bool IsCurrentPlatformSupported => Host.Platform == "IPhone";

    public abstract void LoginWithAppleId(LoginOptions pOptions, Action<AppleCredential> pSuccess, Action<string> pError);
    public abstract void QuickLogin(Action<AppleCredential> pSuccess, Action<string> pError);
    public abstract void GetCredentialState(string pUserId, Action<GameApple.CredentialState> pSuccess, Action<string> pError);

    /// <summary>Delivers the answers that came since the last frame.</summary>
    public abstract void Update();
}
