namespace TeeSurge;

/// <summary>Decides when to ask for a review.</summary>
public partial class ReviewManager : MonoSingleton<ReviewManager>
{
    /// <summary>Coins for a review that haven't been shown yet.</summary>
    public HttpPacketGetReviewGold? aRecvPacket { get; set; }
}
