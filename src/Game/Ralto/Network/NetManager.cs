namespace Tamrin.Ralto.Network;

/// <summary>
/// Sends the game's commands to its server, one at a time and in order. The sender gets a connect id, waits while
/// <see cref="IsLoading"/>, and then reads the outcome with <see cref="PopResultCode"/>.
/// </summary>
public sealed partial class NetManager : Component
{
    static NetManager? _inst;

    readonly Queue<NetRequest> _requests = [];

    /// <summary>How each command ended, from its call until somebody asks.</summary>
    readonly Dictionary<int, ResultCode> _results = [];
    readonly Dictionary<Type, object> _accessors = [];
    int _lastConnectID = -1;

    /// <summary>The command that is under way, or that failed and waits for the player's answer.</summary>
    GameAPICaller? _caller;

    /// <summary>What a command allows.</summary>
    [Flags]
    public enum ConnectionOptions
    {
        None = 0,

        /// <summary>The player hears of a broken connection only after three more attempts.</summary>
        CanRetry = 2,
    }

    public enum ConnectionState
    {
        Idle = 0,
        Connecting = 1,

        /// <summary>The game is returning to the title. Queued commands are dropped with the scene.</summary>
        Halt = 2,
    }

    public static NetManager Inst => Manager.Find(ref _inst);

    public INetHost Host { get; set; } = null!;

    /// <summary>Whether commands travel enciphered. They do in any case where others could read them.</summary>
    public bool IsUseEncrypt { get; set; }

    public bool Initialized { get; private set; }

    public ConnectionState State
    {
        get;
        private set
        {
            if (value != field)
                Log.Info($"State={value}");
            field = value;
        }
    }

    /// <summary>Whether any command is on its way or waits for its turn.</summary>
    public bool IsLoading => _caller is not null || _requests.Count > 0;

    internal ResponseParser Parser { get; private set; } = null!;

    /// <summary>The one accessor of a class. Each feature makes its own a property of the queue, by an extension.</summary>
    public T GetAccessor<T>()
        where T : class, new()
    {
        if (!_accessors.TryGetValue(typeof(T), out var accessor))
            _accessors[typeof(T)] = accessor = new T();
        return (T)accessor;
    }

    /// <summary>Sends a command. Its callback gets the reply's map, also with most error codes.</summary>
    public int LoadStart(
        string controller,
        string op,
        PostTable post,
        Action<DBResult>? callback = null,
        ConnectionOptions options = ConnectionOptions.None
    ) => AddRequest(controller, op, post, hasCheck: true, callback, options);

    /// <summary>Sends a command that needs no commit-lock token: those of the title screen and of the platform.</summary>
    public int LoadStartWithNoCheck(
        string controller,
        string op,
        PostTable post,
        Action<DBResult>? callback = null,
        ConnectionOptions options = ConnectionOptions.None
    ) => AddRequest(controller, op, post, hasCheck: false, callback, options);

    /// <summary>How a command ended. It can be asked once; before the end, and for an unknown number, it is UNKNOWN.</summary>
    public ResultCode PopResultCode(int connectID) =>
        _results.Remove(connectID, out var code) ? code : ResultCode.UNKNOWN;

    /// <summary>Drops the command that is under way; those behind it are still sent, unless the queue is halted.</summary>
    public void ResetConnector()
    {
        if (State == ConnectionState.Halt)
            _requests.Clear();
        Release();
        State = ConnectionState.Idle;
    }

    protected override void OnCreate() => Parser = new ResponseParser();

    protected override void OnStart() => Initialized = true;

    protected override void OnUpdate()
    {
        if (State == ConnectionState.Idle && _caller is null)
            ConnectNext();
        else if (State == ConnectionState.Connecting && _caller is { IsComplete: true } caller)
            Finish(caller);
    }

    protected override void OnDestroy() => Parser.Dispose();

    int AddRequest(
        string controller,
        string op,
        PostTable post,
        bool hasCheck,
        Action<DBResult>? callback,
        ConnectionOptions options
    )
    {
        post.TryAdd("MID", Host.MID);
        post.TryAdd("DORV_TOKEN", Host.AccessToken);
        var request = new NetRequest(++_lastConnectID, controller, op, post, hasCheck, callback, options);
        _requests.Enqueue(request);
        _results[request.ConnectID] = ResultCode.UNKNOWN;
        return request.ConnectID;
    }

    void ConnectNext()
    {
        if (!_requests.TryDequeue(out var request))
        {
            State = ConnectionState.Idle;
            return;
        }
        // Only now: with the token of the time when it was queued, the second of two equal commands would pass for the first
        // one sent again, and not be carried out.
        if (request.HasCheck && Host.Session.CommitLockToken is { Length: > 0 } token)
            request.Post.TryAdd("CL_TOKEN", token);
        State = ConnectionState.Connecting;
        _caller = new SceneObject(nameof(GameAPICaller), Object).Add<GameAPICaller>();
        _caller.Connect(this, request);
    }

    /// <summary>Records the command's result code and releases it.</summary>
    void End(GameAPICaller caller)
    {
        var id = caller.Request.ConnectID;
        if (_results.ContainsKey(id))
            _results[id] = caller.Result.Code;
        Release();
    }

    void Release()
    {
        _caller?.Object.Destroy();
        _caller = null;
    }
}
