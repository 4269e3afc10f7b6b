namespace TeeSurge;

/// <summary>Three buttons for the Google sign-in, and all that the library logs meanwhile.</summary>
public sealed class BrumeGoogleHandler : Component
{
    static readonly Action<Task<GoogleSignInUser>> sLogin = t => Tell(t, () => $"Success\nUserId: {t.Result.UserId}\nName: {t.Result.DisplayName}\nEmail: {t.Result.Email}");
    static readonly Action<Task> sLogout = t => Tell(t, () => "Logout Success"), sDisconnect = t => Tell(t, () => "Disconnect Success");

    public Rect vControls = null!;
    public SampleLog vLog = null!;

    protected override void WhenStarted()
    {
        BrumeLogger.LogLevel = BrumeLogger.Level.Debug;
        BrumeLogger.Write += OnLoggerWrite;
        var upright = Host.Screen.X < Host.Screen.Y;
        Place(vControls, upright ? new(0, 0.5f) : new(0, 0), upright ? new(1, 1) : new(0.5f, 1));
        Place(vLog.Node.Rect!, upright ? new(0, 0) : new(0.5f, 0), upright ? new(1, 0.5f) : new(1, 1));

        static void Place(Rect rect, Vector2 low, Vector2 high) => (rect.AnchorMin, rect.AnchorMax) = (low, high);
    }

    protected override void WhenDestroyed() => BrumeLogger.Write -= OnLoggerWrite;

    protected override void EachFrame()
    {
        if (Input.Down(Key.Escape) && !PlatformSheet.IsOpen) Host.Quit();
    }

    public void LoginAsync() => BrumeGoogle.LoginAsync().ContinueWithOnSyncContext(sLogin);
    public void LogoutAsync() => BrumeGoogle.LogoutAsync().ContinueWithOnSyncContext(sLogout);
    public void DisconnectAsync() => BrumeGoogle.DisconnectAsync().ContinueWithOnSyncContext(sDisconnect);

    static void Tell(Task pTask, Func<string> pSuccess)
    {
        if (pTask.InnerException() is { } failure) BrumeLogger.Error($"[Sample][{failure.GetType().Name}]\n{failure.Message}");
        else BrumeLogger.Info("[Sample] " + pSuccess());
    }

    void OnLoggerWrite(BrumeLogger.Level pLevel, string pMessage) => DebugLog($"{pLevel}\t{pMessage}");
    public void DebugLog(string pEntry) => vLog.Add(pEntry);
}
