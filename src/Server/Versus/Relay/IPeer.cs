namespace Server.Features;

/// <summary>The game at the other end of a socket. Both methods are called under a battle's lock, and must not wait.</summary>
public interface IPeer
{
    void Send(byte[] frame);

    /// <summary>Ends the connection, after what was sent before.</summary>
    void Close();
}
