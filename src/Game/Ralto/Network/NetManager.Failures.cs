using System.Globalization;

namespace Tamrin.Ralto.Network;

public sealed partial class NetManager
{
    /// <summary>What the player hears of a broken connection, also where no command has met it.</summary>
    public const string NetworkError =
        "ネットワークエラーが発生しました\n通信環境が不安定です\n時間をおいてもう一度お試しください";

    const int RETRY_COUNT_MAX = 3;

    /// <summary>A server that has died is back after three of these.</summary>
    const float PauseBeforeRetry = 0.5f;

    /// <summary>The dialog with nothing but a close button.</summary>
    const int CloseOnly = 1;

    const int MostDialogKind = 3;

    /// <summary>The connection's own failures, which the server can't word.</summary>
    static readonly Dictionary<ResultCode, string> ConnectionFailures = new()
    {
        [ResultCode.TIME_OUT] = "タイムアウトエラー\n時間をおいてもう一度お試しください",
        [ResultCode.UNKNOWN] = NetworkError,
    };

    void Finish(GameAPICaller caller)
    {
        var code = caller.Result.Code;
        if (code == ResultCode.SUCCESS)
        {
            End(caller);
            ConnectNext();
            return;
        }
        Log.Warning($"{caller.Request} ended with {(int)code} {code}");
        if (!ConnectionFailures.TryGetValue(code, out var message))
            ShowRefusal(caller);
        else if (caller.RetryCount < RETRY_COUNT_MAX && caller.Request.Options.HasFlag(ConnectionOptions.CanRetry))
            caller.Retry(PauseBeforeRetry);
        else
            ShowConnectionFailure(caller, message);
    }

    /// <summary>The account, the app or its data are no longer what the server wants: everything begins anew.</summary>
    static bool LeadsToTitle(ResultCode code) =>
        code
            is >= ResultCode.APP_VERSION_UP
                and <= ResultCode.DORV_API_ERROR
                or >= ResultCode.MASTER_DATA_VERSION_UP
                and <= ResultCode.INVALID_APP_TOKEN
                or ResultCode.TOKEN_INVALID;

    /// <summary>The command is over: its sender gets the code.</summary>
    void ShowRefusal(GameAPICaller caller)
    {
        Ask(caller, caller.Result.Dialog, caller.Result.Body, isCurrent =>
        {
            if (isCurrent)
                End(caller);
            if (LeadsToTitle(caller.Result.Code))
            {
                State = ConnectionState.Halt;
                Host.ReturnToTitle();
            }
            else
                Host.GoOn(sendsAgain: false);
        });
    }

    /// <summary>The command is sent again as often as the player closes the dialog.</summary>
    void ShowConnectionFailure(GameAPICaller caller, string message)
    {
        if (caller.Result.Code == ResultCode.UNKNOWN && Host.IsErrorOpen)
        {
            End(caller);
            State = ConnectionState.Idle;
            return;
        }
        Ask(caller, CloseOnly, message, isCurrent =>
        {
            if (isCurrent)
            {
                State = ConnectionState.Connecting;
                caller.Retry();
            }
            Host.GoOn(sendsAgain: isCurrent);
        });
    }

    /// <summary>No other command starts before the answer. A change of scene may have dropped this one by then.</summary>
    void Ask(GameAPICaller caller, int kind, string message, Action<bool> onAnswer)
    {
        State = ConnectionState.Idle;
        // An unknown kind would leave the player without a button.
        if (kind is < 0 or > MostDialogKind)
            kind = CloseOnly;
        var code = ((int)caller.Result.Code).ToString(CultureInfo.InvariantCulture);
        Host.ShowError(kind, code, message, () => onAnswer(_caller == caller));
    }
}
