using System.Net.NetworkInformation;

namespace Lumo;

/// <summary>Whether the game's server can be reached at all.</summary>
public static class Network
{
    /// <summary>Tells whether this machine has a network. Tests replace it.</summary>
    public static Func<bool> Probe { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>A server on this machine needs no network.</summary>
    public static bool IsReachable =>
        Uri.TryCreate(App.Environment.RootURL, UriKind.Absolute, out var root) && root.IsLoopback || Probe();
}
