using System.Collections.Concurrent;

namespace Tamrin.Ralto.Network;

/// <summary>Reads the server's replies one after the other on a thread of its own, so that no frame waits for it.</summary>
public sealed class ResponseParser : IDisposable
{
    readonly BlockingCollection<AsyncResponseParse> _jobs = [];
    readonly Thread _worker;

    public ResponseParser()
    {
        _worker = new Thread(Work)
        {
            Name = "Reply parser",
            IsBackground = true,
            Priority = ThreadPriority.BelowNormal,
        };
        _worker.Start();
    }

    public AsyncResponseParse ParseAsync(string operation, byte[] response, CryptKeys? keys)
    {
        var job = new AsyncResponseParse(operation, response, keys);
        _jobs.Add(job);
        return job;
    }

    /// <summary>Ends the thread when it has read what it was given.</summary>
    public void Dispose()
    {
        _jobs.CompleteAdding();
        _worker.Join();
    }

    void Work()
    {
        foreach (var job in _jobs.GetConsumingEnumerable())
            job.Run();
    }
}
