using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests;

/// <summary>A server that answers what the test tells it, right or wrong, and remembers what it was asked.</summary>
sealed class FakeServer : IDisposable
{
    readonly HttpListener _listener = new();

    public FakeServer()
    {
        Address = $"http://127.0.0.1:{FindFreePort()}/";
        _listener.Prefixes.Add(Address);
        _listener.Start();
        // Off the test's own thread, which runs the frames.
        Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>What came: the path and the form, or the path alone.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>Answers one request. The default is an empty success.</summary>
    public Func<HttpListenerContext, Task> Answer { get; set; } = Replying("{}");

    public static Func<HttpListenerContext, Task> Replying(string text) => Replying(Encoding.UTF8.GetBytes(text));

    /// <param name="length">How long the reply says it is; it breaks off before if that is more than there is.</param>
    public static Func<HttpListenerContext, Task> Replying(byte[] bytes, int? length = null) =>
        async context =>
        {
            context.Response.ContentLength64 = length ?? bytes.Length;
            await context.Response.OutputStream.WriteAsync(bytes);
            if (length is null)
                context.Response.Close();
            else
                context.Response.Abort();
        };

    public void Dispose() => _listener.Close();

    async Task Listen()
    {
        try
        {
            while (true)
            {
                var context = await _listener.GetContextAsync();
                using var form = new StreamReader(context.Request.InputStream);
                Requests.Add(context.Request.Url!.AbsolutePath + " " + await form.ReadToEndAsync());
                _ = Answer(context);
            }
        }
        catch (Exception) when (!_listener.IsListening) { }
    }

    static int FindFreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
