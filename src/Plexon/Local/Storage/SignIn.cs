namespace Plexon.Local;

/// <summary>Who is signed in. Times are whole seconds since 1970 on the game server's clock.</summary>
sealed record SignIn(AuthProvider Provider, string UserKey, long Created, long Expires);
