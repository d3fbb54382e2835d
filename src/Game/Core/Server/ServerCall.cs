namespace Lumo;

/// <summary>A command on its way. A routine waits for it, and then reads how it ended.</summary>
/// <example>
/// <code>
/// var call = ServerCall.Send(NetManager.Inst.Home.GetUserData());
/// yield return call;
/// if (call.Failed)
///     yield break;
/// </code>
/// </example>
public sealed class ServerCall
{
    readonly Routine _waiting;

    // The routine belongs to the NetManager, so it lasts as long as the command even if the caller is destroyed.
    ServerCall(int connectID, bool isQuiet) => _waiting = NetManager.Inst.Start(WaitForQueue(connectID, isQuiet));

    /// <summary>How the command ended. By then its callback has run, and the player has closed any error dialog.</summary>
    public ResultCode Code { get; private set; } = ResultCode.UNKNOWN;

    public bool Failed => Code != ResultCode.SUCCESS;
    public bool IsOver => _waiting.HasEnded;

    public static implicit operator Wait(ServerCall call) => call._waiting;

    /// <summary>Waits behind the connecting sign, with the screen <see cref="Busy"/>.</summary>
    /// <param name="connectID">What the accessor's method returned.</param>
    public static ServerCall Send(int connectID) => new(connectID, isQuiet: false);

    /// <summary>Waits without the sign, and leaves the screen in use.</summary>
    public static ServerCall SendQuietly(int connectID) => new(connectID, isQuiet: true);

    IEnumerator<Wait> WaitForQueue(int connectID, bool isQuiet)
    {
        using var busy = isQuiet ? null : new Busy();
        yield return Wait.While(static () => NetManager.Inst.IsLoading);
        Code = NetManager.Inst.PopResultCode(connectID);
    }
}
