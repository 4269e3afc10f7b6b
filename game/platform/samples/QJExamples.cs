/*
 * Gives each platform a component with operations to try by hand, which call the plugin's bridge
 * or only write to the log. The shared base starts nothing, so work begins only when an operation
 * is called from outside. Android asks for permissions, WSA sends a GET request and logs either
 * answer through Pair, and iOS adds nothing of its own. The Windows operations all end in Refuse,
 * which logs the name and a warning.
 */
namespace TeeSurge;

/// <summary>The example as each platform has it: nothing starts by itself, and some operations are added.</summary>
public abstract class QJPlatformExample : QJExampleBase
{
    protected override void WhenStarted() { }
    public override void OnDestory() { }
}

public sealed class QJAndroidExample : QJPlatformExample
{
    public void GrantPermissions()
    {
        QJUtils.Log("QJ::GrantPermissions");
        // Requests only what HasPermissions returns; if that is empty, nothing is requested and
        // neither title is logged.
        AskForPermissions("GrantPermissions succ: ", "GrantPermissions fail: ");
    }
}

public sealed class QJIOSExample : QJPlatformExample;

public sealed class QJWSAExample : QJPlatformExample
{
    static readonly string QJ_REQ_RANK_LIST = string.Format("/apps/{0}/leaderboards/{1}/@default/@default/friendsAll", "555", "51613");
    static readonly string QJ_REQ_RANK_LIST_PARAM = Members((Constants.Params.APP_FRIEND_ONLY, "1"));

    public void PockerFriendsAll()
    {
        QJUtils.Log("QJ::PockerFriendsAll");
        Bridge.Request(QJ_REQ_RANK_LIST, QJ_REQ_RANK_LIST_PARAM, "GET", true, "", Pair("Request succ:", "Request fail:"));
    }
}

public sealed class QJWindowsExample : QJPlatformExample
{
    /// <summary>
    /// getUrl's upper bound is exclusive, so these three entries give index 0 or 1.
    /// </summary>
    static readonly string[] urls = ["https://example.com/", "https://example.org/", "https://example.net/"];

    /// <summary>Never the last one.</summary>
    public static string getUrl() => urls[Random.Shared.Next(0, urls.Length - 1)];

    /// <summary>
    /// Only the fixed label is logged, not the token.
    /// </summary>
    public void LoginByQuorraWeb(string pAccessToken) => Refuse("LoginByQuorraWeb - accessToken:");
    public void UpdateProfileImage() => Refuse(nameof(UpdateProfileImage));
    public void InitWebBrowser() => Refuse(nameof(InitWebBrowser));
    public void NavigateModal1() => Refuse(nameof(NavigateModal1));
    public void NavigateModal2(string pAddress) => Refuse(nameof(NavigateModal2));
    public void Navigate1() => Refuse(nameof(Navigate1));
    public void Navigate2(string pAddress) => Refuse(nameof(Navigate2));
    public void MessageBox() => Refuse(nameof(MessageBox));

    static void Refuse(string pName)
    {
        QJUtils.Log("QJ::" + pName);
        QJUtils.LogWarning("Only Windows works");
    }
}

/// <summary>Follows the finger that drags it.</summary>
public sealed class SampleWindow : Component, IDrag
{
    public void Drag(PointerEvent e)
    {
        if (Node.Get<Rect>() is { } rect) rect.Position += e.Delta;
    }
}
