using System.Runtime.CompilerServices;

namespace Tamrin.Ralto.Network;

/// <summary>An HTTP transfer that goes on beside the game; a routine can wait for it.</summary>
public sealed class Download : Wait, IDisposable
{
    const int BufferSize = 64 << 10;

    readonly CancellationTokenSource _cancel = new(IdleTimeout, Time.Provider);
    readonly Task<byte[]> _transfer;

    /// <summary>Fetches a file. The time-out restarts whenever data arrives.</summary>
    public Download(string url)
    {
        _transfer = Background.Run(() => Transfer(new HttpRequestMessage(HttpMethod.Get, url), isFile: true));
    }

    /// <summary>Sends a request whose whole answer has to be there in time.</summary>
    public Download(HttpRequestMessage request)
    {
        _transfer = Background.Run(() => Transfer(request, isFile: false));
    }

    /// <summary>How long a transfer may bring nothing before it counts as failed.</summary>
    public static TimeSpan IdleTimeout { get; } = TimeSpan.FromSeconds(10);

    /// <summary>Carries all transfers. It uses no proxy, which would be asked for this machine's own server too.</summary>
    internal static HttpMessageHandler Line { get; set; } = new SocketsHttpHandler { UseProxy = false };

    /// <summary>Whether the transfer has come to an end, good or bad.</summary>
    public override bool IsOver => _transfer.IsCompleted;

    public bool HasTimedOut =>
        _transfer is { IsCompleted: true, IsCompletedSuccessfully: false } && _cancel.IsCancellationRequested;

    /// <summary>What went wrong, or none.</summary>
    public string? Error => HasTimedOut ? "Timeout" : _transfer.Exception?.GetBaseException().Message;

    /// <summary>What came, once the transfer is over without an error.</summary>
    public byte[] Bytes => _transfer.Result;

    /// <summary>Lets background work await the bytes.</summary>
    public TaskAwaiter<byte[]> GetAwaiter() => Background.Idle(_transfer).GetAwaiter();

    /// <summary>Breaks the transfer off if it still runs.</summary>
    public void Dispose() => _cancel.Cancel();

    async Task<byte[]> Transfer(HttpRequestMessage request, bool isFile)
    {
        using var client = new HttpMessageInvoker(Line, disposeHandler: false);
        using var response = await client.SendAsync(request, _cancel.Token);
        response.EnsureSuccessStatusCode();
        await using var content = await response.Content.ReadAsStreamAsync(_cancel.Token);
        var bytes = new MemoryStream();
        var buffer = new byte[BufferSize];
        while (await content.ReadAsync(buffer, _cancel.Token) is > 0 and var length)
        {
            bytes.Write(buffer, 0, length);
            if (isFile)
                _cancel.CancelAfter(IdleTimeout);
        }
        return bytes.ToArray();
    }
}
