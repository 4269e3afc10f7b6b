/*
 * Keeps the last slot purchase given to SetBuyTrainingSlot; each call replaces the one before, and
 * null clears it.
 */
namespace TeeSurge;

/// <summary>The training slots that were bought.</summary>
public partial class TrainingPurchaseManager : Singleton<TrainingPurchaseManager>
{
    public GameNetworkProtocol.BuyTrainingSlot? aBuyTrainingSlot { get; private set; }
    public void SetBuyTrainingSlot(GameNetworkProtocol.BuyTrainingSlot? pSlot) => aBuyTrainingSlot = pSlot;
}
