using System.Collections.Concurrent;

namespace Plexon.Local;

/// <summary>Keeps the services on the game's main thread: what they wait for goes on when the next frame comes.</summary>
sealed class FrameContext : SynchronizationContext
{
    readonly ConcurrentQueue<Action> _waiting = [];

    public override void Post(SendOrPostCallback callback, object? state) => Post(() => callback(state));

    public void Post(Action action) => _waiting.Enqueue(action);

    /// <summary>Runs what was waiting when the frame began; what that brings up waits for the next one.</summary>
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
        catch (Exception wrong)
        {
            PlexonLog.Write(wrong.Message);
        }
    }
}
