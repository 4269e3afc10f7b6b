namespace TeeSurge.Server;

/// <summary>Store purchases. Each receipt counts once.</summary>
public sealed class Receipts(World world)
{
    /// <summary>Takes a receipt for one of the products; says which.</summary>
    public string Take(Player me, PurchaseManager.PurchaseResultInfo receipt, params ReadOnlySpan<string> products)
    {
        // The store's token begins with what was bought.
        var bought = receipt.vPurchaseToken?.Split(':')[0] ?? "";
        if (string.IsNullOrEmpty(receipt.vTransactionId) || bought == "" || !products.Contains(bought)) throw new GameError(ERRCODE.DBERROR);
        if (world.Store.One("SELECT 1 FROM receipt WHERE id = @0", receipt.vTransactionId) != null) throw new GameError(ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN);
        world.Write("INSERT INTO receipt VALUES(@0, @1, @2, @3)", receipt.vTransactionId, me.Gsn, bought, ParseUtil.Text(world.Now));
        return bought;
    }

    /// <summary>What is paid in gems comes without a receipt.</summary>
    public static void None(PurchaseManager.PurchaseResultInfo receipt)
    {
        if (!string.IsNullOrEmpty(receipt.vTransactionId)) throw new GameError(ERRCODE.DBERROR);
    }
}
