namespace TeeSurge;

/// <summary>The picture of a player.</summary>
public partial class CommonUserSlot : Component
{
    const int cPictures = 6;

    [Optional] public Image? vPicture;

    /// <summary>Who has no picture gets one of the game's own, always the same.</summary>
    public void Init(GameNetworkProtocol.UserProfile? pProfile, bool pShowHistory, bool pIsBot)
    {
        var account = pProfile?.aUserInfo?.aGSN ?? -1;
        if (vPicture) vPicture.Sprite = Assets.Load<Sprite>($"avatar_{(account < 0 ? 1 - account : account) % cPictures + 1}");
    }
}
