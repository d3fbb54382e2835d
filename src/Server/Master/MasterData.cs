namespace Server.Master;

/// <summary>The tables of content/master, read and checked once at start.</summary>
public sealed class MasterData;
