namespace Tamrin.Ralto.Network;

/// <summary>Goes with every command, so that the server can refuse a client that is out of date.</summary>
public readonly record struct ClientVersions(string App, int MasterData, string AssetBundles);
