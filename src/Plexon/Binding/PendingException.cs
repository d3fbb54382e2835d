namespace Plexon;

/// <summary>The errors that a library has reported and no proxy has thrown yet, one at most for each thread.</summary>
sealed class PendingException
{
    readonly ThreadLocal<Exception?> pendingException = new();
    int numExceptionsPending;

    public bool Pending => numExceptionsPending >= 1 && pendingException.Value is not null;

    public void Set(Exception exception)
    {
        pendingException.Value = exception;
        Interlocked.Increment(ref numExceptionsPending);
    }

    /// <summary>Takes this thread's error out.</summary>
    public Exception? Retrieve()
    {
        if (!Pending)
            return null;
        var exception = pendingException.Value;
        pendingException.Value = null;
        Interlocked.Decrement(ref numExceptionsPending);
        return exception;
    }
}
