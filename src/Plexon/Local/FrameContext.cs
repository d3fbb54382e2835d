using System.Collections.Concurrent;

namespace Plexon.Local;

/// <summary>Keeps the services on the game's main thread: their continuations run in the next frame.</summary>
sealed class FrameContext : SynchronizationContext
{
    readonly ConcurrentQueue<Action> _waiting = [];

    public override void Post(SendOrPostCallback callback, object? state) => Post(() => callback(state));

    public void Post(Action action) => _waiting.Enqueue(action);

    /// <summary>
    /// Runs the continuations that were queued when the frame began; those that they queue wait for the next frame.
    /// </summary>
    public void RunFrame()
    {
        if (_waiting.IsEmpty)
            return;
        Run(() =>
        {
            for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var action); left--)
                RunOne(action);
        });
    }

    /// <summary>Starts work that is to go on in later frames.</summary>
    public void Run(Action work)
    {
        var outer = Current;
        SetSynchronizationContext(this);
        try
        {
            work();
        }
        finally
        {
            SetSynchronizationContext(outer);
        }
    }

    static void RunOne(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            PlexonLog.Report(error);
        }
    }
}
