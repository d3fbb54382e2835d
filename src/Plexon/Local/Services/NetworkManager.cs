namespace Plexon.Local;

/// <summary>Sends requests for whoever asks. It keeps no answers, so each one comes from the network.</summary>
sealed class NetworkManager(PlatformSettings settings) : LocalObject
{
    readonly HttpClient _http = new() { Timeout = Timeout.InfiniteTimeSpan };

    public static NetworkManager? GetSharedNetworkManager() => LocalPlatform.RunningOrNone?.Network;

    /// <summary>Does nothing: failures are reported in the responses.</summary>
    public void SetDebugLevel(DebugLevel level) { }

    public Task<NetworkResponse> Send(NetworkRequest request)
    {
        var copy = request.Copy();
        return settings.InBackground(() => Exchange(copy));
    }

    async Task<NetworkResponse> Exchange(NetworkRequest request)
    {
        try
        {
            using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(request.Timeout), settings.Clock);
            using var message = request.AsMessage();
            using var answer = await _http.SendAsync(message, timeout.Token);
            return await NetworkResponse.Read(answer, timeout.Token);
        }
        catch (Exception error)
        {
            return new() { ErrorMessage = error.Message };
        }
    }
}
