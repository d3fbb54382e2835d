namespace Tamrin.Ralto.Network;

/// <summary>Reads the server's replies one after the other on a thread of its own, so that no frame waits for it.</summary>
public sealed class ResponseParser : IDisposable
{
    readonly BackgroundThread _worker = new("Reply parser", ThreadPriority.BelowNormal);

    public AsyncResponseParse ParseAsync(string operation, byte[] response, CryptKeys? keys)
    {
        var job = new AsyncResponseParse(operation, response, keys);
        _worker.Add(job.Run);
        return job;
    }

    /// <summary>Ends the thread when it has read what it was given.</summary>
    public void Dispose() => _worker.Dispose();
}
