namespace Server.Commands;

/// <summary>
/// The codes of refusals that belong to no single feature. A feature names its own beside its commands.
/// </summary>
public static class ResultCode
{
    public const int Success = 0;
    public const int AppVersionUp = 201;
    public const int ResourceVersionUp = 202;
    public const int InvalidAccount = 204;

    /// <summary>
    /// The client shows the message and stays where it is; the other codes from 201 to 210 lead to the title.
    /// </summary>
    public const int BadValue = 206;
    public const int MasterDataVersionUp = 207;
    public const int InvalidAccess = 208;
    public const int ExceptionAbort = 209;
    public const int TokenInvalid = 10001;
}
