/*
 * Keeps one button's text in step with the center socket and lets that text decide what a tap
 * does: Login starts the network and logs in, Logout stops HTTP and both sockets. Socket replies
 * refresh the text through UpdateButton, as do the start and a logout. The login's answer comes
 * back to LobbyLogin, which opens the center socket. The tour dropdown writes straight into the
 * shared user data.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>A developer's panel: logs in and out without the loading scene, and asks the server for test rewards and boxes.</summary>
public sealed class LobbyNetworkButton : Component, ISocketResponseListener
{
    const string cLogin = "Login", cLogout = "Logout", cTour = "Tour ";
    static readonly int[] sTours = [1, 3, 4];

    public ConnectionServer vConnectionServer = ConnectionServer.Local;
    public Text vText = null!;
    public CommunityDropDown vTourDropdown = null!;
    /// <summary>Shown while logged in.</summary>
    public Node vButtons = null!;
    public int vTestTargetTour = 1;

    static GameNetworkManager? Network => GameNetworkManager.sMain;

    protected override void WhenStarted()
    {
        if (Network is { } network) network.AddSocketResponseListener(this);
        // Tour 3 becomes the entry "Tour 3" with the value 3 and the string tour_03.
        vTourDropdown.Init(null, [.. sTours.Select(tour => new CommunityDropDown.DropDownInfo(cTour + tour, tour, $"tour_{tour:D2}"))], _ => OnClickTour());
        vTourDropdown.SetSelectedValue(GameUserData.main.aSelectedTour);
        UpdateButton();
    }

    protected override void WhenDestroyed()
    {
        if (Network is { } network) network.RemoveISocketResponseListener(this);
    }

    public void UpdateButton()
    {
        // False as well while there is no network, so the button then offers the login.
        var connected = Network is { vCenterIOClient.IsConnected: true };
        vText.Value = connected ? cLogout : cLogin;
        vButtons.Active = connected;
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => UpdateButton();

    public void OnClickLogin()
    {
        if (vText.Value == cLogin)
        {
            // There may be no network manager yet, so one is made here on a node of its own.
            var network = Network is { } there ? there : new Node(nameof(GameNetworkManager)).Add<GameNetworkManager>();
            (network.vConnectionServer, network.vAllowLog) = (vConnectionServer, true);
            network.StartHttpNetwork(); // a logout stopped it
            network.StartLogin(this, LobbyLogin);
            return;
        }
        if (Network is not { } root) return;
        root.StopHttpNetwork();
        root.StopCenterSocketIO(false);
        root.StopGameSocketIO(false);
        UpdateButton();
    }

    void LobbyLogin(HttpPacketLobbyLogin pPacket)
    {
        if (pPacket.vLoginServerData == null || Network is not { } network) return;
        network.StartCenterSocketIO();
        if (string.IsNullOrEmpty(pPacket.vRoomId)) return;
        // OK sends the login again with this same method as its callback, so the question returns
        // as long as the reply names a room.
        UIPopupComm.MessageBox("", "Match_RoomFound", pOKCallback: _ => network.vHttpClient.RequestLobbyLogin(GameUserData.main.aLoginId, LobbyLogin));
    }

    /// <param name="pRewardType">One of <see cref="REWARD_TYPE"/>.</param>
    public void OnClickTesterReward(int pRewardType)
    {
        if (Network is { } network) network.vCenterIOClient.OnRequestTesterReward((REWARD_TYPE)pRewardType);
    }

    public void OnClickTesterBox()
    {
        if (Network is { } network) network.vHttpClient.RequestTestBox(_ => Logger.Log("RequestTest Box is Success"));
    }

    /// <summary>
    /// The tour comes from vTestTargetTour, not from the dropdown.
    /// </summary>
    public void OnClickOrderTestBox()
    {
        if (Network is { } network) network.vHttpClient.RequestCreateOrderTestBox(vTestTargetTour, _ => Logger.Log("RequestTest Box is Success"));
    }

    /// <summary>
    /// Reads the number back from the shown text: "Tour 4" loses "Tour " and gives 4. The text must
    /// keep that form, or int.Parse throws.
    /// </summary>
    public void OnClickTour() => GameUserData.main.aSelectedTour = int.Parse(vTourDropdown.vSelectedText.Value.Replace(cTour, ""), CultureInfo.InvariantCulture);
}
