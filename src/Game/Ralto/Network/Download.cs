namespace Tamrin.Ralto.Network;

/// <summary>An HTTP transfer that goes on beside the game; a routine can wait for it.</summary>
public sealed class Download : Wait, IDisposable
{
    // A proxy set up for the browser would be asked for this machine's own server too.
    static readonly HttpClient Client = new(new SocketsHttpHandler { UseProxy = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly CancellationTokenSource _cancel = new();
    readonly Task<byte[]> _transfer;

    public Download(string url)
        : this(new HttpRequestMessage(HttpMethod.Get, url)) { }

    public Download(HttpRequestMessage request) => _transfer = Task.Run(() => Transfer(request, _cancel.Token));

    /// <summary>Whether the transfer has come to an end, good or bad.</summary>
    public override bool IsOver => _transfer.IsCompleted;

    /// <summary>What went wrong, or none.</summary>
    public string? Error => _transfer.Exception?.GetBaseException().Message;

    /// <summary>What came, once the transfer is over without an error.</summary>
    public byte[] Bytes => _transfer.Result;

    /// <summary>Breaks the transfer off if it still runs.</summary>
    public void Dispose() => _cancel.Cancel();

    static async Task<byte[]> Transfer(HttpRequestMessage request, CancellationToken cancel)
    {
        using var response = await Client.SendAsync(request, cancel);
        return await response.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(cancel);
    }
}
