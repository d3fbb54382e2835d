namespace Lumo;

/// <summary>The data of one play: it fetches the start record, draws the pieces, and reports the play at its end.</summary>
public sealed partial class PuzzleDataAdapter : Component
{
    /// <summary>The token that came with the start. The end report carries it, whatever was sent in between.</summary>
    public string? PuzzleToken { get; private set; }

    /// <summary>Empty until the play is loaded.</summary>
    public PuzzleStartData StartData { get; private set; } = new();
    public PuzzleData Puzzle { get; } = new();
    public PieceData Piece { get; } = new();
    public bool IsLoaded { get; private set; }

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Starts the play on the server. If that fails, the scene is left.</summary>
    public IEnumerator<Wait> Load()
    {
        var call = ServerCall.SendQuietly(NetManager.Inst.Puzzle.Start(TakeStart));
        yield return call;
        if (!IsLoaded && PuzzleLaunchManager.Inst is { } launch)
            yield return launch.Start(launch.LeaveAfterRefusal());
    }

    /// <summary>Builds the tables and the kinds of pieces from a start record.</summary>
    public void Init(PuzzleStartData startData)
    {
        StartData = startData;
        Puzzle.Init(startData);
        Piece.Init(startData);
        IsLoaded = true;
    }

    static void TakeHearts(UserData paid)
    {
        var user = Data.User;
        (user.AP, user.APTime, user.APCountedAt) = (paid.AP, paid.APTime, paid.APCountedAt);
        (user.APRecoverRestTime, user.APRecoverSecond) = (paid.APRecoverRestTime, paid.APRecoverSecond);
    }

    void TakeStart(DBResult? result)
    {
        if (result is null)
            return;
        PuzzleToken = Data.CommitLockToken;
        if (result.GetRecord<UserData>("USER") is { } user)
            TakeHearts(user);
        Init(new PuzzleStartData().SetData(result));
    }
}
