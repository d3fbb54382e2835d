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
        // The address is handed over whole; no command line is ever put together from it.
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        try
        {
            using var process = Process.Start(start);
            // A browser that is open already takes the page without a process of its own.
            return process is not null || start.UseShellExecute;
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"no browser can be opened: {exception.Message}");
            return false;
        }
    }
}
