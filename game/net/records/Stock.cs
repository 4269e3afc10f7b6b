namespace TeeSurge;

/// <summary>
/// Something that the player owns, as one answer of the server told it. Shows tell of it later, perhaps after a newer answer:
/// whatever the server said last counts.
/// </summary>
public abstract class Stock
{
    /// <summary>In each answer and message: the later it was given, the higher.</summary>
    public const string cOrder = "order";

    [ThreadStatic] static long sReading;
    static long sNewest;
    static Stock() => Loop.Resetting += () => sNewest = 0;

    /// <summary>What the game reckons by itself is as new as all that it knows.</summary>
    long Order { get; } = sReading != 0 ? sReading : sNewest;

    public bool IsOlderThan(Stock? pKnown) => pKnown != null && Order < pKnown.Order;

    /// <summary>All stocks that are made meanwhile come from this answer.</summary>
    public static void Read(JsonObj? pAnswer, Action pRead)
    {
        sReading = pAnswer?.GetValueOrDefault(cOrder) is { } order ? (long)ParseUtil.Strict(order, typeof(long))! : 0;
        sNewest = Math.Max(sNewest, sReading);
        try
        {
            pRead();
        }
        finally
        {
            sReading = 0;
        }
    }
}
