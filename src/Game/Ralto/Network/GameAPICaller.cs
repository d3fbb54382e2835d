namespace Tamrin.Ralto.Network;

/// <summary>Carries one command to the server and its reply back.</summary>
public sealed class GameAPICaller : Component
{
    NetManager _manager = null!;
    Routine? _execution;
    Download? _download;

    public NetRequest Request { get; private set; } = null!;

    /// <summary>How the attempt ended. It is UNKNOWN, a failed connection, until a reply has been read.</summary>
    public GameAPIResult Result { get; private set; } = new();

    public bool IsComplete => _execution is { HasEnded: true };

    public int RetryCount { get; private set; }

    INetHost Host => _manager.Host;

    internal void Connect(NetManager manager, NetRequest request)
    {
        (_manager, Request) = (manager, request);
        _execution = Start(Execute());
    }

    /// <summary>Sends the same command again, from the beginning.</summary>
    public void Retry(float pause = 0)
    {
        RetryCount++;
        Result = new GameAPIResult();
        _execution = Start(Execute(pause));
    }

    protected override void OnDestroy() => _download?.Dispose();

    IEnumerator<Wait> Execute(float pause = 0)
    {
        if (pause > 0)
            yield return Wait.RealSeconds(pause);
        yield return Start(CheckUpdateAndMaintenance());

        var keys = CreateRequest(out var message);
        _download = new Download(message);
        yield return _download;
        if (_download.HasTimedOut)
            Result.Code = ResultCode.TIME_OUT;
        if (_download.Error is { } error)
        {
            Log.Error($"NetworkAccess failed. <{error}> {Request}");
            yield break;
        }

        var reply = _manager.Parser.ParseAsync(Request.Op, _download.Bytes, keys);
        yield return reply;
        TakeReply(reply);
    }

    /// <summary>Shows an update or maintenance notice, and holds the command back until it is over.</summary>
    IEnumerator<Wait> CheckUpdateAndMaintenance()
    {
        var isAnswered = false;
        IEnumerator<Wait>? notice = null;
        Host.CheckNotices(answer => (isAnswered, notice) = (true, answer));
        yield return Wait.Until(() => isAnswered);
        if (notice is not null)
            yield return Start(notice);
    }

    /// <summary>Makes the request, and tells the keys that it is enciphered with if it is.</summary>
    CryptKeys? CreateRequest(out HttpRequestMessage message)
    {
        var url = Request.HasCheck ? Host.ServerURL : Host.ServerURLWithNoCheck;
        if (!_manager.IsUseEncrypt && RequestForm.CanGoPlain(url))
        {
            message = RequestForm.CreateRequestPlain(url, Request, Host.Versions);
            return null;
        }
        var keys = Host.Session.CryptKeys;
        message = RequestForm.CreateRequestViaRaltoEncrypt(url, Request, Host.Versions, keys);
        return keys;
    }

    /// <summary>
    /// Reads the header and runs the callback. An exception in either is logged and makes the result SERVER_ERROR.
    /// </summary>
    void TakeReply(AsyncResponseParse reply)
    {
        Result = new GameAPIResult { Code = ResultCode.SERVER_ERROR };
        if (reply.Result is not { } map)
            return;
        try
        {
            var result = ReadHeader(map);
            if (reply.NewKeys is { } keys)
                Host.Session.CryptKeys = keys;
            if (IsDelivered(result.Code))
                Request.Callback?.Invoke(map);
            Result = result;
        }
        catch (Exception error)
        {
            Log.Exception(error, Request.ToString());
        }
    }

    GameAPIResult ReadHeader(DBResult map)
    {
        Host.Session.CommitLockToken = map.GetValue<string?>("CL_TOKEN", null);
        if (map.ContainsKey("SERVER_TIME"))
            Host.Session.ServerTime = DateText.Parse(map.GetValue("SERVER_TIME", ""));
        return new GameAPIResult
        {
            Code = (ResultCode)map.GetValue("RESULT_CODE", 0),
            Title = map.GetValue("RESULT_TITLE", ""),
            Body = map.GetValue("RESULT_BODY", ""),
            Dialog = map.GetValue("RESULT_DIALOG", 0),
        };
    }

    static bool IsDelivered(ResultCode code) =>
        code is not (ResultCode.TIME_OUT or ResultCode.UNKNOWN or ResultCode.APP_VERSION_UP or ResultCode.MAINTENANCE);
}
