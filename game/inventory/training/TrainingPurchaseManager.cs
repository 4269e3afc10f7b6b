/*
 * Tells from the purchase record set last how long a training place stays bought, so a place
 * closes by itself when the server's clock passes its end date.
 */
namespace TeeSurge;

/// <summary>Until when the second and the third place for training are bought.</summary>
public partial class TrainingPurchaseManager : Singleton<TrainingPurchaseManager>
{
    public GameNetworkProtocol.BuyTrainingSlot? aBuyTrainingSlot { get; private set; }
    public void SetBuyTrainingSlot(GameNetworkProtocol.BuyTrainingSlot? pSlot) => aBuyTrainingSlot = pSlot;

    public bool HasBoughtTrainingSlot(int slot) => GetRemainTime(slot) > TimeSpan.Zero;

    public TimeSpan GetRemainTime(int slot)
    {
        var end = slot switch { 1 => aBuyTrainingSlot?.endDate, 2 => aBuyTrainingSlot?.endDate2, _ => null };
        // A comparison with null is false, so a missing record, an open date or the first place
        // gives zero, never a negative time.
        return end > TimeUtil.ServerUtcNow ? end.Value - TimeUtil.ServerUtcNow : TimeSpan.Zero;
    }
}
