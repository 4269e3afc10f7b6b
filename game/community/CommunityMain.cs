namespace TeeSurge;

/// <summary>The Play page's way to other golfers' best plays.</summary>
public sealed partial class CommunityMain : Component
{
    public MainPage vPage = null!;

    public void OnClickCommunity()
    {
        if (UIPrefabLoader.instance is not { } screens || !screens || screens.Get_Community_Main() is not { } community) return;
        vPage.EnterSub(() =>
        {
            community.HideCommunity();
            vPage.LeaveSub();
        });
        community.ShowCommunity();
    }
}
