namespace Plexon;

/// <summary>The errors that a library has reported and no proxy has thrown yet, one at most for each thread.</summary>
sealed class PendingException
{
    readonly ThreadLocal<Exception?> _pendingException = new();
    int _numExceptionsPending;

    public bool Pending => _numExceptionsPending >= 1 && _pendingException.Value is not null;

    public void Set(Exception exception)
    {
        _pendingException.Value = exception;
        Interlocked.Increment(ref _numExceptionsPending);
    }

    /// <summary>Takes this thread's error out.</summary>
    public Exception? Retrieve()
    {
        if (!Pending)
            return null;
        var exception = _pendingException.Value;
        _pendingException.Value = null;
        Interlocked.Decrement(ref _numExceptionsPending);
        return exception;
    }
}
