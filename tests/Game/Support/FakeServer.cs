using System.Text;

namespace Game.Tests;

/// <summary>
/// A server that answers what the test tells it, right or wrong, and remembers what it was asked. It takes the transfers to
/// its address for the rest of the test, without a socket.
/// </summary>
sealed class FakeServer : DelegatingHandler
{
    public FakeServer()
        : base(Download.Line) => Download.Line = this;

    public string Address { get; } = "http://127.0.0.1:2/";

    /// <summary>What came: the path and the form, or the path alone.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>Gives the reply for a path. The default is an empty success.</summary>
    public Func<string, FakeReply> Answer { get; set; } = Replying("{}");

    public static Func<string, FakeReply> Replying(string text) => Replying(Encoding.UTF8.GetBytes(text));

    public static Func<string, FakeReply> Replying(byte[] bytes) => _ => new FakeReply(bytes);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        if (request.RequestUri?.OriginalString.StartsWith(Address) != true)
            return await base.SendAsync(request, cancel);
        var path = request.RequestUri.AbsolutePath;
        Requests.Add($"{path} {(request.Content is { } form ? await form.ReadAsStringAsync(cancel) : "")}");
        return new HttpResponseMessage { Content = new StreamContent(Answer(path)) };
    }
}
