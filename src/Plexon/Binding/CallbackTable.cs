namespace Plexon;

/// <summary>The callbacks of one class that wait for an answer, by the number that travels with the request.</summary>
sealed class CallbackTable
{
    readonly Lock _callbacksLock = new();
    readonly Dictionary<int, (Delegate? Callback, StringMarshal[] Kept)> _pendingCallbacks = [];
    int _callbackContextId;

    /// <summary>
    /// Stores a callback and returns its context number. The texts' buffers are freed when the answer has come.
    /// </summary>
    public nint Register(Delegate? callback, params StringMarshal[] kept)
    {
        lock (_callbacksLock)
        {
            var id = _callbackContextId;
            _callbackContextId = unchecked(id + 1);
            _pendingCallbacks.Add(id, (callback, kept));
            return id;
        }
    }

    /// <summary>Gives an answer to the callback that waits for it; one that nobody waits for is dropped.</summary>
    public void Answer<TCallback>(nint context, Action<TCallback> call, params IDisposable?[] copies)
        where TCallback : Delegate
    {
        (Delegate? Callback, StringMarshal[] Kept) pending;
        bool isAwaited;
        lock (_callbacksLock)
            isAwaited = _pendingCallbacks.Remove((int)context, out pending);
        if (!isAwaited)
        {
            foreach (var copy in copies)
                copy?.Dispose();
            return;
        }
        try
        {
            if (pending.Callback is not null)
                call((TCallback)pending.Callback);
        }
        finally
        {
            foreach (var text in pending.Kept)
                text.Dispose();
        }
    }
}
