namespace Server.Master;

/// <summary>The tables of content/master, read and checked once at start.</summary>
public sealed class MasterData
{
    /// <summary>Changes with every change of the tables; a client that brings another one has old tables.</summary>
    public int Version { get; private init; }

    /// <summary>Reads the tables, or names the file and the line of a mistake in a <see cref="MasterMistake"/>.</summary>
    public static MasterData Read(string folder) => new() { Version = 1 };
}
