/*
 * Tries out BrumeGoogle by hand. A button starts an operation, whose task ends in Tell on the main
 * loop; Tell writes to BrumeLogger, and this component listens there and adds the line to the log
 * on screen. Messages from inside of the library take the same way.
 */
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
        // The library's sign-in steps are logged at Debug, which the default level Info would
        // drop.
        BrumeLogger.LogLevel = BrumeLogger.Level.Debug;
        BrumeLogger.Write += OnLoggerWrite;
    }

    /// <summary>
    /// BrumeLogger is static and would keep calling this component after its end if the handler
    /// stayed.
    /// </summary>
    protected override void WhenDestroyed() => BrumeLogger.Write -= OnLoggerWrite;

    protected override void EachFrame()
    {
        // Both halves are placed again in each frame, so they follow when the screen is turned or
        // resized.
        GUIDisplayLog();
        GUIDisplayControls();
        if (Input.Down(Key.Escape) && !PlatformSheet.IsOpen) Host.Quit();
    }

    static bool IsUpright => Host.Screen.X < Host.Screen.Y;

    /// <summary>The lower or right half.</summary>
    public void GUIDisplayLog() => Place(vLog.Node.Rect!, IsUpright ? new(0, 0) : new(0.5f, 0), IsUpright ? new(1, 0.5f) : new(1, 1));
    /// <summary>The upper or left half.</summary>
    public void GUIDisplayControls() => Place(vControls, IsUpright ? new(0, 0.5f) : new(0, 0), IsUpright ? new(1, 1) : new(0.5f, 1));

    static void Place(Rect pRect, Vector2 pLow, Vector2 pHigh) => (pRect.AnchorMin, pRect.AnchorMax) = (pLow, pHigh);

    public void LoginAsync() => BrumeGoogle.LoginAsync().ContinueWithOnSyncContext(sLogin);
    public void LogoutAsync() => BrumeGoogle.LogoutAsync().ContinueWithOnSyncContext(sLogout);
    public void DisconnectAsync() => BrumeGoogle.DisconnectAsync().ContinueWithOnSyncContext(sDisconnect);

    /// <summary>
    /// The text comes as a function, because reading the Result of a failed task would throw. A
    /// refused login arrives as a failure too and is logged as [Sample][BrumeCancelException] with
    /// "Cancel" below it.
    /// </summary>
    static void Tell(Task pTask, Func<string> pSuccess)
    {
        if (pTask.InnerException() is { } failure) BrumeLogger.Error($"[Sample][{failure.GetType().Name}]\n{failure.Message}");
        else BrumeLogger.Info("[Sample] " + pSuccess());
    }

    void OnLoggerWrite(BrumeLogger.Level pLevel, string pMessage) => DebugLog($"{pLevel}\t{pMessage}");
    public void DebugLog(string pEntry) => vLog.Add(pEntry);
}
