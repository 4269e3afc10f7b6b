namespace TeeSurge;

/// <summary>A screen on which testers call the platform by hand. No part of the game opens one.</summary>
public abstract class SampleScreen : Component
{
    static readonly Constants.Permission[] sPermissions = [Constants.Permission.CAMERA, Constants.Permission.READ_PHONE_STATE, Constants.Permission.GET_ACCOUNTS];

    protected static QJPlugController Bridge => QJPlugController.Instance;

    protected override void WhenCreated()
    {
        foreach (var list in Node.AllBelow<SampleList>(true)) list.Build();
    }

    /// <summary>Listeners that log the answer below a title, and may do more with it.</summary>
    protected static QJEventHandler Pair(string pSuccess, string pFail, Action<string>? pThen = null, Action<string>? pElse = null) => new(text =>
    {
        QJUtils.Log(pSuccess, text);
        pThen?.Invoke(text);
    }, text =>
    {
        QJUtils.Log(pFail, text);
        pElse?.Invoke(text);
    });

    protected static void AskForPermissions(string pSuccess, string pFail)
    {
        if (Bridge.HasPermissions(sPermissions) is { Length: > 0 } missing) Bridge.GrantPermissions(missing, Pair(pSuccess, pFail));
    }

    protected static PropertyBuilder Properties() =>
        new PropertyBuilder(QuorraLinkSettings.QuorraAppId, QuorraLinkSettings.QuorraAppKey, QuorraLinkSettings.QuorraAppSecret)
            .TargetServer(QuorraLinkSettings.TargetServer).LogLevel(QuorraLinkSettings.LogLevel);

    protected static string Members(params (string, object?)[] pMembers)
    {
        JsonMembers all = [.. pMembers];
        return JSON.ToJson(all);
    }
}

/// <summary>A button that runs the operation of its screen whose name it bears.</summary>
public sealed class SampleButton : Component
{
    public string vArgument = "";

    protected override void WhenStarted()
    {
        if (Node.GetBelow<Text>() is { } text) text.Value = vArgument == "" ? Name : $"{Name} ({vArgument})";
    }

    public void Press()
    {
        if (Node.GetAbove<SampleScreen>() is { } screen) screen.Node.Send(Name, vArgument == "" ? null : vArgument);
    }
}

/// <summary>One of several texts; each tap takes the next.</summary>
public sealed class SampleChoice : Component
{
    public Text vText = null!;
    List<string> mOptions = [];
    int mAt;

    public string Selected => mAt < mOptions.Count ? mOptions[mAt] : "";

    public void SetOptions(IEnumerable<string> pOptions)
    {
        (mOptions, mAt) = ([.. pOptions], 0);
        Node.Active = mOptions.Count > 0;
        vText.Value = Selected;
    }

    public void Next()
    {
        if (mOptions.Count > 0) mAt = (mAt + 1) % mOptions.Count;
        vText.Value = Selected;
    }
}

/// <summary>The client of the push service. Nobody pushes messages to a desktop, so it only tells its own token.</summary>
public static class FirebaseMessaging
{
    public static event Action<string>? TokenReceived, MessageReceived;

    static FirebaseMessaging() => Loop.Resetting += () => (TokenReceived, MessageReceived) = (null, null);

    public static Task<string> CheckAndFixDependenciesAsync()
    {
        Loop.Post(() => TokenReceived?.Invoke(Host.DeviceId));
        return Task.FromResult("Available");
    }

    public static void Deliver(string pMessage) => MessageReceived?.Invoke(pMessage);
}
