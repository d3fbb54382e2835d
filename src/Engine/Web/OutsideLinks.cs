using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>Opens addresses in the player's own browser.</summary>
public static class OutsideLinks
{
    /// <summary>Brings an address to the browser. Tests put something of their own in its place.</summary>
    public static Func<Uri, bool> Opener { get; set; } = OpenInBrowser;

    /// <summary>Opens an address outside the game; refuses everything but http and https.</summary>
    public static bool Open(string address)
    {
        var isWeb = Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https";
        if (!isWeb)
            Log.Warning("a link was refused that leads to no web page");
        return isWeb && Opener(uri!);
    }

    static bool OpenInBrowser(Uri address)
    {
        var program =
            OperatingSystem.IsWindows() ? "explorer"
            : OperatingSystem.IsMacOS() ? "open"
            : "xdg-open";
        try
        {
            // The address is handed over as one argument; no command line is ever put together from it.
            using var process = Process.Start(new ProcessStartInfo(program, [address.AbsoluteUri]));
            return process is not null;
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"no browser can be opened: {exception.Message}");
            return false;
        }
    }
}
