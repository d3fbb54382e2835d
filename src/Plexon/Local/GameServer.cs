using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Plexon.Local;

/// <summary>The game server as the platform knows it: where it listens, and the secret that they share.</summary>
sealed class GameServer(PlatformSettings settings)
{
    static readonly HttpClient Http = new(new SocketsHttpHandler { UseProxy = false });
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);

    SharedSettings? _shared;
    string? _root;

    public string GameUrl => Root + "app/";
    public string PackageUrl => Root + "asset/";

    /// <summary>How far a developer has moved the world's time forward. A world that is just being made has no file yet.</summary>
    public TimeSpan Ahead =>
        (_shared is not null || File.Exists(SharedFile)) && Shared.Developer
            ? TimeSpan.FromHours(Shared.HoursAhead)
            : TimeSpan.Zero;

    /// <summary>The server's address, read anew each time: a restarted server may have another port.</summary>
    string Root
    {
        get
        {
            try
            {
                var port = File.ReadAllText(Path.Combine(settings.WorldFolder, "server.port")).Trim();
                _root = $"http://127.0.0.1:{port}/";
            }
            catch (Exception error) when (_root is not null && PlayerStore.IsFromDisk(error))
            {
                // The last one may still hold.
            }
            return _root;
        }
    }

    SharedSettings Shared => _shared ??= Json.Read<SharedSettings>(SharedFile);
    string SharedFile => Path.Combine(settings.WorldFolder, "server.json");

    public string PictureUrl(string name) => $"{Root}pictures/{name}";

    /// <summary>
    /// Signs the parts with the shared secret, so that the server can tell that they come from the platform.
    /// </summary>
    public string Sign(params string[] parts) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Shared.Secret, Encoding.UTF8.GetBytes(string.Join('\n', parts))));

    /// <summary>Waits until the server answers, which takes a moment at a world's first start.</summary>
    public Task WaitUntilStarted(CancellationToken end) =>
        Retry(
            async stop =>
            {
                using var answer = await Http.GetAsync(Root + "alive", HttpCompletionOption.ResponseHeadersRead, stop);
                using var reader = new StreamReader(await answer.Content.ReadAsStreamAsync(stop));
                if (await reader.ReadLineAsync(stop) != Shared.World)
                    throw new HttpRequestException("Another world's server answers.");
                return true;
            },
            end
        );

    /// <summary>Reports a paid order until the server answers, and gives the code that it answers with.</summary>
    public Task<int> Report(PaidOrder order, CancellationToken end) =>
        Retry(
            async stop =>
            {
                var (user, id, product) = (order.UserKey, order.OrderId, order.ProductId);
                var form = new FormUrlEncodedContent([
                    new("MID", user),
                    new("ORDER_ID", id),
                    new("PRODUCT_ID", product),
                    new("SIGNATURE", Sign("paid", user, id, product)),
                ]);
                using var answer = await Http.PostAsync(Root + order.Report, form, stop);
                var reply = await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync(stop);
                return (int?)JsonNode.Parse(reply)!["RESULT_CODE"] ?? 0;
            },
            end
        );

    /// <summary>Tries again while the server is away, for as long as the settings allow.</summary>
    async Task<T> Retry<T>(Func<CancellationToken, Task<T>> call, CancellationToken end)
    {
        using var timeout = new CancellationTokenSource(settings.RequestTimeout, settings.Clock);
        using var ending = end.Register(timeout.Cancel);
        while (true)
        {
            try
            {
                return await settings.InBackground(() => call(timeout.Token));
            }
            // A server that dies while it is being connected to leaves a bare SocketException.
            catch (Exception error) when (error is HttpRequestException or IOException or SocketException)
            {
                await Task.Delay(Pause, settings.Clock, timeout.Token);
            }
        }
    }

    /// <summary>What the platform needs of the server's settings.</summary>
    sealed class SharedSettings
    {
        public string World { get; init; } = "";
        public byte[] Secret { get; init; } = [];
        public bool Developer { get; init; }
        public int HoursAhead { get; init; }
    }
}
