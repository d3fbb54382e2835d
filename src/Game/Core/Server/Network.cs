using System.Net.NetworkInformation;

namespace Lumo;

/// <summary>Whether the game's server can be reached at all.</summary>
public static class Network
{
    /// <summary>Asks this machine whether it has a network.</summary>
    public static Func<bool> Probe { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>A server on this machine needs no network.</summary>
    public static bool IsReachable =>
        Uri.TryCreate(App.Environment.RootURL, UriKind.Absolute, out var root) && root.IsLoopback || Probe();
}
