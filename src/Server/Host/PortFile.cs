using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

namespace Server.Host;

/// <summary>
/// Tells the client where the server listens. A server that starts again takes its old port if it can, so that a
/// running game finds it under the same address.
/// </summary>
static class PortFile
{
    /// <summary>Leaves a file alone that says so already: games read it all the time, and Windows refuses to replace it then.</summary>
    public static void Write(string dataFolder, int port)
    {
        if (Read(dataFolder) != port)
            WholeFile.Write(PathIn(dataFolder), Encoding.ASCII.GetBytes(port.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>The last port, or 0 for any.</summary>
    public static int Read(string dataFolder)
    {
        var path = PathIn(dataFolder);
        return File.Exists(path) && ushort.TryParse(File.ReadAllText(path), CultureInfo.InvariantCulture, out var port)
            ? port
            : 0;
    }

    public static void Delete(string dataFolder) => File.Delete(PathIn(dataFolder));

    /// <summary>Takes any port if somebody else has the last one by now.</summary>
    public static Socket Bind(EndPoint last)
    {
        try
        {
            return SocketTransportOptions.CreateDefaultBoundListenSocket(last);
        }
        catch (SocketException)
        {
            return SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(((IPEndPoint)last).Address, 0));
        }
    }

    static string PathIn(string dataFolder) => Path.Combine(dataFolder, "server.port");
}
