namespace TeeSurge;

/// <summary>Decides when to ask for a review.</summary>
public partial class ReviewManager : MonoSingleton<ReviewManager>
{
    /// <summary>Shows the game's page in the store.</summary>
    public static void GotoMarket() { }

    /// <summary>Asks, if it is time to.</summary>
    public void ShowReviewPopup() { }

    /// <summary>Coins for a review that haven't been shown yet.</summary>
    public HttpPacketGetReviewGold? aRecvPacket { get; set; }
}
