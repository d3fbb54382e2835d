namespace Lumo;

/// <summary>
/// The commands of one of the server's controllers, a method each. A method queues its command and returns the connect
/// id, which a <see cref="ServerCall"/> waits for.
/// </summary>
public abstract class ControllerAccessor(string controller)
{
    protected const NetManager.ConnectionOptions CanRetry = NetManager.ConnectionOptions.CanRetry;

    protected static NetManager Net => NetManager.Inst;
    protected static DataAdapter Data => Common.Inst.Data;

    protected string Controller => controller;

    /// <summary>Queues a command. Neither action runs if the server refuses it.</summary>
    /// <param name="take">Reads the reply's "RESULT" into the player's state.</param>
    /// <param name="callback">The caller's: it then gets "RESULT", or null if the reply has none.</param>
    protected int Send(
        string op,
        PostTable post,
        Action<DBResult>? take,
        Action<DBResult?>? callback,
        NetManager.ConnectionOptions options = CanRetry
    )
    {
        return Net.LoadStart(controller, op, post, OnReply, options);

        void OnReply(DBResult reply)
        {
            if (reply.GetValue("RESULT_CODE", 0) != 0)
                return;
            var result = reply.GetNestResult("RESULT");
            if (result is not null)
                take?.Invoke(result);
            callback?.Invoke(result);
        }
    }
}
