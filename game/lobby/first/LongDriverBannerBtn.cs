namespace TeeSurge;

/// <summary>Tells of the long drive as long as the day's free attempts wait. It leads to the modes, where the event is entered.</summary>
public sealed class LongDriverBannerBtn : Component, IBannerEnable
{
    const int cAboveTour = 2;

    public Node vButton = null!;
    public MenuPlay vMenuPlay = null!;

    public bool CheckBannerEnable()
    {
        var user = GameUserData.main;
        return user.aMaxTour > cAboveTour && EventSpecTable.get.GetAvailableLongDriverEvent() != null && user.aUserLongDriver is { aFreeShot: >= 1 } && user.aLongDriverEventInfo is { vSeason: not 0 };
    }

    public void BannerEnable() => vButton.Active = true;
    public void BannerDisable() => vButton.Active = false;
    public bool GetHoldBanner() => false;
    public Node GameObj() => vButton;

    public void OnClickBanner() => vMenuPlay.OnClickPlay();
}
