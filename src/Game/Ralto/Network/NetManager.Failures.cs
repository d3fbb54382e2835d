using System.Globalization;

namespace Tamrin.Ralto.Network;

public sealed partial class NetManager
{
    /// <summary>The message for a broken connection. The hub shows it too.</summary>
    public const string NetworkError =
        "ネットワークエラーが発生しました\n通信環境が不安定です\n時間をおいてもう一度お試しください";

    const int RETRY_COUNT_MAX = 3;

    /// <summary>Seconds between silent retries. Three of them give a crashed server the time to restart.</summary>
    const float RetryDelay = 0.5f;

    /// <summary>The dialog with nothing but a close button.</summary>
    const int CloseOnly = 1;

    const int MaxDialogKind = 3;

    /// <summary>The messages for failures in which no reply came that could carry one.</summary>
    static readonly Dictionary<ResultCode, string> ConnectionFailures = new()
    {
        [ResultCode.TIME_OUT] = "タイムアウトエラー\n時間をおいてもう一度お試しください",
        [ResultCode.UNKNOWN] = NetworkError,
    };

    /// <summary>What the log calls the failures that are no fault of the command.</summary>
    static readonly Dictionary<ResultCode, string> LogNames = new()
    {
        [ResultCode.UNKNOWN] = "何かしらの通信エラー(通信環境が悪かったり、接続に失敗したりなど)",
        [ResultCode.APP_VERSION_UP] = "VersionUp !!",
        [ResultCode.MAINTENANCE] = "Maintenance !!",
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
        Log.Warning($"{caller.Request} ended with {(int)code} {LogNames.GetValueOrDefault(code, code.ToString())}");
        if (!ConnectionFailures.TryGetValue(code, out var message))
            ShowRefusal(caller);
        else if (caller.RetryCount < RETRY_COUNT_MAX && caller.Request.Options.HasFlag(ConnectionOptions.CanRetry))
            caller.Retry(RetryDelay);
        else
            ShowConnectionFailure(caller, message);
    }

    /// <summary>
    /// Whether a code says that the account, the app or its data are out of date, which only the title can mend.
    /// </summary>
    static bool LeadsToTitle(ResultCode code) =>
        code
            is >= ResultCode.APP_VERSION_UP
                and <= ResultCode.DORV_API_ERROR
                or >= ResultCode.MASTER_DATA_VERSION_UP
                and <= ResultCode.INVALID_APP_TOKEN
                or ResultCode.TOKEN_INVALID;

    /// <summary>Shows the server's refusal. The answer ends the command, or leads to the title.</summary>
    void ShowRefusal(GameAPICaller caller)
    {
        ShowError(caller, caller.Result.Dialog, caller.Result.Body, isCurrent =>
        {
            if (isCurrent)
                End(caller);
            if (LeadsToTitle(caller.Result.Code))
            {
                State = ConnectionState.Halt;
                Host.ReturnToTitle();
            }
            else
                Host.Resume(sendsAgain: false);
        });
    }

    /// <summary>Shows a failed connection. Closing the dialog sends the command again.</summary>
    void ShowConnectionFailure(GameAPICaller caller, string message)
    {
        if (caller.Result.Code == ResultCode.UNKNOWN && Host.IsErrorOpen)
        {
            End(caller);
            State = ConnectionState.Idle;
            return;
        }
        ShowError(caller, CloseOnly, message, isCurrent =>
        {
            if (isCurrent)
            {
                State = ConnectionState.Connecting;
                caller.Retry();
            }
            Host.Resume(sendsAgain: isCurrent);
        });
    }

    /// <summary>
    /// Opens the error dialog and holds the queue until it is answered. The callback is told whether the command is
    /// still the current one: a change of scene may have dropped it.
    /// </summary>
    void ShowError(GameAPICaller caller, int kind, string message, Action<bool> onAnswer)
    {
        State = ConnectionState.Idle;
        // An unknown kind would leave the player without a button.
        if (kind is < 0 or > MaxDialogKind)
            kind = CloseOnly;
        var code = ((int)caller.Result.Code).ToString(CultureInfo.InvariantCulture);
        Host.ShowError(kind, code, message, () => onAnswer(_caller == caller));
    }
}
