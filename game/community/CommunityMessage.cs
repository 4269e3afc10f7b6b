using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A bubble that recommends another golfer's play.</summary>
public partial class CommunityMessage : Component
{
    public enum MessageType { None, Lobby, TourOpen, MatchResult }

    public void Hide() => Node.Active = false;

    /// <param name="pCallback">Hears whether the player wants to see it.</param>
    public void Init(MessageType pType, CommunityRecommend? pRecommend, MatchRecord? pRecord, Action<bool>? pCallback)
    {
        Node.Active = false; // it has no sentences yet
        pCallback?.Invoke(false);
    }
}
