namespace TeeSurge.Server;

/// <summary>Store purchases. Each receipt counts once, and a genuine one is never refused: its goods are paid.</summary>
public sealed class Receipts(World world)
{
    /// <summary>A store's are a few dozen letters long; they are kept for ever.</summary>
    const int LongestNumber = 500;

    /// <summary>Books a receipt and hands out what it is for.</summary>
    /// <param name="product">What the request is about; the receipt must be for the same.</param>
    public Grants.Given Deliver(Player me, PurchaseResultInfo receipt, string product)
    {
        if (product == "" || ProductOf(receipt) != product) throw new GameError(ERRCODE.DBERROR);
        return Deliver(me, receipt, new Grants.Given());
    }

    /// <summary>For a delivery that the game never saw: the goods go to the inbox.</summary>
    public Deal DeliverLate(Player me, PurchaseResultInfo receipt)
    {
        var deal = Deal.OfProduct(ProductOf(receipt), receipt.vUserPayload) ?? throw new GameError(ERRCODE.DBERROR);
        Deliver(me, receipt, new Grants.Given { Late = deal });
        return deal;
    }

    Grants.Given Deliver(Player me, PurchaseResultInfo receipt, Grants.Given given)
    {
        var product = ProductOf(receipt);
        if (receipt.vTransactionId is not { Length: > 0 and <= LongestNumber } || product == "") throw new GameError(ERRCODE.DBERROR);
        if (world.Store.One("SELECT 1 FROM receipt WHERE id = @0", receipt.vTransactionId) != null) throw new GameError(ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN);
        world.Write("INSERT INTO receipt VALUES(@0, @1, @2, @3)", receipt.vTransactionId, me.Gsn, product, ParseUtil.Text(world.Now));
        if (!world.Areas.Any(area => area.Deliver(me, product, receipt.vUserPayload ?? "", given))) throw new GameError(ERRCODE.DBERROR);
        if (Deal.OfProduct(product, receipt.vUserPayload) is { } deal) world.Area<Clans>().Gift(me, deal);
        return given;
    }

    /// <summary>The store's token begins with what was bought.</summary>
    static string ProductOf(PurchaseResultInfo receipt) => receipt.vPurchaseToken?.Split(':')[0] ?? "";

    /// <summary>What is paid in gems comes without a receipt.</summary>
    public static void None(PurchaseResultInfo receipt)
    {
        if (!string.IsNullOrEmpty(receipt.vTransactionId)) throw new GameError(ERRCODE.DBERROR);
    }
}
