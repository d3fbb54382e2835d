namespace Plexon.Local;

/// <summary>Who is signed in. Times are whole seconds since 1970 on the game server's clock.</summary>
sealed record SignIn(AuthProvider Provider, string UserKey, long Created)
{
    const long Century = 36_500L * 24 * 60 * 60;

    /// <summary>
    /// No absence ends a sign-in. This is worked out, so that those which earlier builds have stored last as long.
    /// </summary>
    public long Expires => Created + Century;
}
