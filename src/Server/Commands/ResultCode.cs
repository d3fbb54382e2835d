namespace Server.Commands;

/// <summary>
/// How a command ended, as the number that the client knows. Those here belong to no single feature and have the
/// client's names. A feature names its own beside its commands, from 401 on.
/// </summary>
public readonly record struct ResultCode(int Number)
{
    public static readonly ResultCode Success = new(0);

    // These lead to the title.
    public static readonly ResultCode AppVersionUp = new(201);
    public static readonly ResultCode ResourceVersionUp = new(202);
    public static readonly ResultCode InvalidAccount = new(204);
    public static readonly ResultCode MasterDataVersionUp = new(207);
    public static readonly ResultCode InvalidAccess = new(208);
    public static readonly ResultCode ExceptionAbort = new(209);
    public static readonly ResultCode TokenInvalid = new(10001);

    /// <summary>The client shows the message and stays where it is.</summary>
    public static readonly ResultCode BadValue = new(302);
}
