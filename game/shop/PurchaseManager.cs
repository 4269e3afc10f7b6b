namespace TeeSurge;

/// <summary>Purchases through the store.</summary>
public partial class PurchaseManager : MonoSingleton<PurchaseManager>
{
    public void ForceResetUnfinishedPurchase() { }
}
