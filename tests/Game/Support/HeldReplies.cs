namespace Game.Tests;

/// <summary>
/// A slow line. From now until it is disposed, commands and downloads reach the server and are carried out, but their
/// replies wait. Frames go on meanwhile, and time-outs run by them.
/// </summary>
sealed class HeldReplies : DelegatingHandler
{
    readonly TaskCompletionSource _release = new();

    public HeldReplies()
        : base(Download.Line) => Download.Line = this;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var reply = await base.SendAsync(request, cancel);
        await Background.Idle(_release.Task.WaitAsync(cancel));
        return reply;
    }

    /// <summary>Lets the replies through. The line below stays open.</summary>
    protected override void Dispose(bool disposing) => _release.TrySetResult();
}
