/*
 * Opens the community screen from the Play page and gives it one way back, which hides the screen
 * before the page leaves its sub-screen.
 */
namespace TeeSurge;

/// <summary>The Play page's way to other golfers' best plays.</summary>
public sealed class CommunityMain : Component
{
    public MainPage vPage = null!;

    public void OnClickCommunity()
    {
        if (UIPrefabLoader.instance is not { } screens || !screens || screens.Get_Community_Main() is not { } community) return;
        Action back = () =>
        {
            community.HideCommunity();
            vPage.LeaveSub();
        };
        if (vPage.EnterSub(back)) community.ShowCommunity(back);
    }
}
