/*
 * Shows or hides the button and its alert by the welcome data in GameUserData and opens the popup
 * on a tap unless GameLock is locked; the popup calls UpdateIcon after its request.
 */
namespace TeeSurge;

/// <summary>The Play page's way to the welcome gifts, until the last one is taken.</summary>
public sealed class WelcomeEventMainIcon : Component
{
    public Node vButton = null!, vAlert = null!;
    public Image vClubIcon = null!;

    public void Init()
    {
        var user = GameUserData.main;
        vButton.Active = user is { aUserWelcome: { aAssetId: > 0, aReward3Status: < UIPopupWelcomeEvent.cTaken }, aWelcomeAsset: not null };
        vAlert.Active = user.IsOpenWelcomeEventPopup();
        // An active button implies an asset, which is what the ! relies on.
        if (vButton.Active && WelcomeRewardSpecTable.get.GetSpec(user.aWelcomeAsset!.aReward3) is { } last && WelcomeEventSlot.Picture(last) is { } picture) vClubIcon.Sprite = picture;
    }

    public void OnClickWelcome()
    {
        if (!GameLock.GetInstance().aIsLock) FrontPopupMgr.ShowWelcomeEventPopup(null);
    }

    public static void UpdateIcon()
    {
        if (GolfFront.sMain is { vMenuPlay: { vWelcome: { } icon } } && icon) icon.Init();
    }
}
