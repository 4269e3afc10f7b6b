namespace TeeSurge;

/// <summary>Tells of the special shot as long as a free attempt waits, like the long drive's tile.</summary>
public sealed class SpecialShotBannerBtn : Component, IBannerEnable
{
    public Node vButton = null!;
    [Optional] public MenuPlay? vMenuPlay;

    public bool CheckBannerEnable() => GameUserData.main is { aMaxTour: >= EventCard.cLeastTour, aUserSpecialShot.aFreeShot: > 0 } && EventSpecTable.get.GetActiveSpecialShotEvent() != null;

    public void BannerEnable() => vButton.Active = CheckBannerEnable();
    public void BannerDisable() => vButton.Active = false;
    public bool GetHoldBanner() => false;
    public Node GameObj() => vButton;

    public void OnClickBanner()
    {
        if (vMenuPlay) vMenuPlay.OnClickPlay();
    }

    public void Sample()
    {
        GameUserData.main.aUserSpecialShot = new() { aFreeShot = 1 };
        vButton.Active = true;
    }
}
