using System.Collections.Concurrent;

namespace Engine;

/// <summary>A thread of its own for <see cref="Background"/> jobs, which it does one after the other.</summary>
public sealed class BackgroundThread : IDisposable
{
    readonly BlockingCollection<Action> _jobs = [];
    readonly Thread _thread;

    public BackgroundThread(string name, ThreadPriority priority = ThreadPriority.Normal)
    {
        _thread = new Thread(Work)
        {
            Name = name,
            IsBackground = true,
            Priority = priority,
        };
        _thread.Start();
    }

    /// <summary>Lines up a job, which has to catch its own exceptions. A frame asks whether it is done and never blocks.</summary>
    public void Add(Action job)
    {
        if (Background.LockStep is null)
            _jobs.Add(job);
        else
            Background.Run(job);
    }

    /// <summary>Ends the thread when it has done what it was given.</summary>
    public void Dispose()
    {
        _jobs.CompleteAdding();
        _thread.Join();
    }

    void Work()
    {
        foreach (var job in _jobs.GetConsumingEnumerable())
            job();
    }
}
