using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>A screen in memory, for machines without a display. It ends with the program.</summary>
public sealed class VirtualScreen : IDisposable
{
    readonly Process _server;

    VirtualScreen(Process server) => _server = server;

    /// <summary>Whether windows can only open on a virtual screen.</summary>
    public static bool IsNeeded => !XServer.CanOpenWindows;

    /// <summary>Starts a screen and has the next window open on it; none if this machine has no such thing.</summary>
    public static VirtualScreen? Start()
    {
        try
        {
            string[] arguments = ["-displayfd", "1", "-screen", "0", "1280x1400x24", "-nolisten", "tcp", "-terminate"];
            var server = Process.Start(
                new ProcessStartInfo("Xvfb", arguments) { RedirectStandardOutput = true, RedirectStandardError = true }
            )!;
            var number = server.StandardOutput.ReadLine();
            if (number is null)
                return null;
            NativeEnvironment.Set("DISPLAY", ":" + number, overwrite: true);
            // The server ends with the last connection to it, so that nothing is left behind even if the program is killed.
            XServer.Connect();
            return new VirtualScreen(server);
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    public void Dispose()
    {
        if (!_server.HasExited)
        {
            _server.Kill();
            _server.WaitForExit();
        }
        _server.Dispose();
    }
}
