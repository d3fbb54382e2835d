using Server.Master;
using Server.Wire;

namespace Server.Play;

/// <summary>One command on its way through the server: who sent it, what came with it, and the reply being written.</summary>
public sealed class Call(PostValues post, PlayerRecord player, MasterData master, DateTime now)
{
    public PostValues Post { get; } = post;

    /// <summary>The sender's state. What a command changes here is stored when it ends well, and dropped when it fails.</summary>
    public PlayerRecord Player { get; } = player;

    public MasterData Master { get; } = master;

    /// <summary>The server's clock, which stands still while one command runs.</summary>
    public DateTime Now { get; } = now;

    /// <summary>The map that the client finds under "RESULT".</summary>
    public Reply Reply { get; } = new();
}
