namespace Tamrin.Ralto.Network;

/// <summary>A command on its way to the server.</summary>
/// <param name="HasCheck">Whether the endpoint is the one that checks the commit-lock token.</param>
/// <param name="Callback">Gets the reply's map.</param>
public sealed record NetRequest(
    int ConnectID,
    string Controller,
    string Op,
    PostTable Post,
    bool HasCheck,
    Action<DBResult>? Callback,
    NetManager.ConnectionOptions Options
)
{
    // The generated ToString would write the player's tokens to the log.
    public override string ToString() => $"{Controller}/{Op}";
}
