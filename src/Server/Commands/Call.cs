namespace Server.Commands;

/// <summary>One command on its way through the server: who sent it, what came with it, and the reply being written.</summary>
public sealed class Call(PostValues post, PlayerRecord player, MasterData master, DateTime now)
{
    public PostValues Post { get; } = post;

    /// <summary>
    /// The sender's state. What a command changes here is stored when it ends well, and dropped when it fails. User id 0:
    /// the sender has no account, and nothing is stored.
    /// </summary>
    public PlayerRecord Player { get; set; } = player;

    public MasterData Master { get; } = master;

    /// <summary>The server's clock, which stands still while one command runs.</summary>
    public DateTime Now { get; } = now;

    /// <summary>For what is drawn once and then stored, like a gacha's prize. Tests seed it.</summary>
    public required Random Random { get; init; }

    /// <summary>The map that the client finds under "RESULT".</summary>
    public Reply Reply { get; } = new();

    /// <summary>The few values that the client wants beside "RESULT".</summary>
    public Reply Envelope { get; } = new();

    /// <summary>The address under which this client reaches the server, with a "/" at its end.</summary>
    public string Root { get; init; } = "/";

    /// <summary>The full address of a picture, named by its path below the picture folder without the file's ending.</summary>
    public string PictureUrl(string name) => $"{Root}pictures/{name}";
}
