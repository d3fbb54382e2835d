using static Lumo.MultiPlayLobbyData;

namespace Lumo;

/// <summary>Keeps the player in the server's lobby, and asks how the search goes until it is prepared or cancelled.</summary>
public sealed class MultiPlayManager : Component
{
    /// <summary>Counted down by one physics step a frame, which makes about 1.7 seconds.</summary>
    public const float CHECK_INTERVAL = 2;

    float _checkCountDown = CHECK_INTERVAL;
    bool _isPolling;
    ServerCall? _check;

    public enum EntryType
    {
        Random = 1,
        Nominator = 2,
        Nominee = 3,
    }

    public MultiPlayLobbyData LobbyData { get; } = new();

    public MultiPlayUserProfile? MineUserProfile { get; set; }

    public MultiPlayUserProfile? OpponentUserProfile { get; set; }

    static MultiPlayControlerAccessor Commands => NetManager.Inst.MultiPlay;

    /// <param name="opponentUserID">0 for anybody.</param>
    public IEnumerator<Wait> Entry(EntryType type, long highScore, int opponentUserID)
    {
        LobbyData.Clean();
        yield return ServerCall.SendQuietly(Commands.Entry(type, highScore, opponentUserID));
        _isPolling = true;
    }

    /// <param name="callback">Gets the rival's leader and best score; both are 0 if the server doesn't tell.</param>
    public IEnumerator<Wait> GetOpponentUserInfo(Action<int, int> callback)
    {
        DBResult? opponent = null;
        yield return ServerCall.SendQuietly(
            Commands.GetOpponentUserInfo(result => opponent = result?.GetNestResult("OPPONENT_USER"))
        );
        callback(opponent?.GetValue("MAIN_ID", 0) ?? 0, opponent?.GetValue("SCORE", 0) ?? 0);
    }

    public IEnumerator<Wait> Prepare()
    {
        StopPolling();
        yield return ServerCall.SendQuietly(Commands.Prepare(_ => LobbyData.Progress = MultiPlayProgress.Prepare));
    }

    public IEnumerator<Wait> Cancel(Action<DBResult?>? callback = null)
    {
        StopPolling();
        yield return ServerCall.SendQuietly(
            Commands.Cancel(result =>
            {
                LobbyData.Progress = MultiPlayProgress.Cancel;
                callback?.Invoke(result);
            })
        );
    }

    /// <summary>Also for a search that ends with its scene: the manager outlives it.</summary>
    public void StopPolling() => _isPolling = false;

    protected override void OnUpdate()
    {
        if (!_isPolling || (_checkCountDown -= Time.Step) >= 0)
            return;
        _checkCountDown = CHECK_INTERVAL;
        if (_check is not { IsOver: false })
            _check = ServerCall.SendQuietly(Commands.Check(TakeLobby));
    }

    void TakeLobby(DBResult? result)
    {
        if (result?.GetNestResult("LOBBY") is { } lobby)
            LobbyData.SetData(lobby);
    }

    /// <summary>A player as the battle's screens show them. A stranger has neither name nor picture.</summary>
    public sealed record MultiPlayUserProfile(string Name, string IconURL, int MainCharacterID, long AllHighScore);
}
