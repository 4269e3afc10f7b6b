namespace TeeSurge;

/// <summary>A failure of the base library or one of its modules. Of several failures the first is kept.</summary>
public class BrumeException : Exception
{
    public BrumeException(string message) : base(message) { }
    public BrumeException(Exception e) : base(e.Message, e) { }
    public BrumeException(string message, Exception? e) : base(message, e) { }
    public BrumeException(AggregateException e) : this(e.Message, e) { }
    public BrumeException(string message, AggregateException e) : base(message, e.InnerExceptions.FirstOrDefault()) { }
}

public sealed class BrumeTimeoutException() : BrumeException("Timeout");

public sealed class BrumeCancelException(string message = "Cancel") : BrumeException(message);

public static class BrumeExceptionExtension
{
    /// <summary>The failure inside of any number of wrappings.</summary>
    public static Exception? InnerException(this AggregateException aggregateException)
    {
        var inner = aggregateException.InnerException;
        while (inner is AggregateException wrapped) inner = wrapped.InnerException;
        return inner;
    }
}
