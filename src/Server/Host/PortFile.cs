using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Server.Host;

/// <summary>
/// Tells the client where the server listens. A server that starts again takes its old port if it can, so that a
/// running game finds it under the same address.
/// </summary>
static class PortFile
{
    public static void Write(string dataFolder, int port) =>
        WholeFile.Write(PathIn(dataFolder), port.ToString(CultureInfo.InvariantCulture));

    /// <summary>The last port, or 0 for any.</summary>
    public static int ReadIfFree(string dataFolder)
    {
        var path = PathIn(dataFolder);
        return
            File.Exists(path)
            && ushort.TryParse(File.ReadAllText(path), CultureInfo.InvariantCulture, out var port)
            && IsFree(port)
            ? port
            : 0;
    }

    static bool IsFree(int port)
    {
        try
        {
            using var probe = new TcpListener(IPAddress.Loopback, port);
            probe.Start();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    static string PathIn(string dataFolder) => Path.Combine(dataFolder, "server.port");
}
