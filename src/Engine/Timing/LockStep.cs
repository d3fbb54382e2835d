using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Does the <see cref="Background"/> work between two frames, on the thread that runs them. What one frame begins is done
/// in the next, never sooner or later, so the same test takes the same frames on any machine.
/// </summary>
public sealed class LockStep : SynchronizationContext
{
    /// <summary>Real time, and only for work that hangs.</summary>
    static readonly TimeSpan HangTimeout = TimeSpan.FromMinutes(1);

    readonly BlockingCollection<Action> _due = [];

    /// <summary>How many pieces of work have begun and are neither done nor idle.</summary>
    int _busy;

    /// <summary>Returns when all work is done or idle.</summary>
    public void Finish()
    {
        var outer = Current;
        SetSynchronizationContext(this);
        try
        {
            while (_due.TryTake(out var step, _busy > 0 ? HangTimeout : TimeSpan.Zero))
                step();
        }
        finally
        {
            SetSynchronizationContext(outer);
        }
        if (_busy > 0)
            throw new TimeoutException("Background work hangs. A wait for later frames needs Background.Idle.");
    }

    public override void Post(SendOrPostCallback callback, object? state) => _due.Add(() => callback(state));

    internal Task<T> Run<T>(Func<Task<T>> work)
    {
        var begun = new TaskCompletionSource<Task<T>>();
        _due.Add(() => begun.SetResult(CountAsBusy(work)));
        return begun.Task.Unwrap();
    }

    internal async Task Idle(Task wait)
    {
        _busy--;
        try
        {
            await wait;
        }
        finally
        {
            _busy++;
        }
    }

    async Task<T> CountAsBusy<T>(Func<Task<T>> work)
    {
        _busy++;
        try
        {
            return await work();
        }
        finally
        {
            _busy--;
        }
    }
}
