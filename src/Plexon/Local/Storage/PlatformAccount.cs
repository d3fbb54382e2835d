namespace Plexon.Local;

/// <summary>An account of the platform, and the user of the game that belongs to it.</summary>
sealed record PlatformAccount(string Key, string UserKey);
