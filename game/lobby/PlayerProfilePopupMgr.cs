namespace TeeSurge;

/// <summary>Where a popup is placed.</summary>
public sealed record StretchInfo(Vector3 pPos, Vector3 pScale);

/// <summary>Shows who a player is.</summary>
public partial class PlayerProfilePopupMgr : Singleton<PlayerProfilePopupMgr>
{
    public bool aIsPopup { get; private set; }
    public void ShowPlayerProfile(GameNetworkProtocol.UserProfile? pProfile, StretchInfo pStretchInfo) { }
    public void PopupClose() => aIsPopup = false;
}
