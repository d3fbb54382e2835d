using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Server.Host;

/// <summary>Where games open the web socket of a battle. The address ends in the token of their seat.</summary>
sealed class BattleEndpoint(Relay relay, IHostApplicationLifetime server)
{
    public async Task Serve(HttpContext http)
    {
        // Browsers name the page that opens a socket, and let any page try. A game names none.
        if (!http.WebSockets.IsWebSocketRequest || http.Request.Headers.Origin.Count > 0)
        {
            http.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        using var peer = new SocketPeer(socket, server.ApplicationStopping);
        var seat = relay.Connect($"{http.Request.RouteValues["token"]}", peer);
        try
        {
            await peer.Run(frame => seat?.Battle.Receive(seat, peer, frame.Span));
        }
        finally
        {
            seat?.Battle.Disconnect(seat, peer);
        }
    }
}
