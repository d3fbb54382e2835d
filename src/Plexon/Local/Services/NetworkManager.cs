namespace Plexon.Local;

/// <summary>Sends requests for whoever asks. It keeps no answers, so each one comes from the network.</summary>
sealed class NetworkManager(PlatformSettings settings) : LocalObject
{
    readonly HttpClient _http = new() { Timeout = Timeout.InfiniteTimeSpan };

    public static NetworkManager? GetSharedNetworkManager() => LocalPlatform.RunningOrNone?.Network;

    /// <summary>What goes wrong is told in the answer.</summary>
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
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(request.Timeout), settings.Clock);
            using var message = request.AsMessage();
            using var answer = await _http.SendAsync(message, patience.Token);
            return await NetworkResponse.Read(answer, patience.Token);
        }
        catch (Exception wrong)
        {
            return new() { ErrorMessage = wrong.Message };
        }
    }
}
