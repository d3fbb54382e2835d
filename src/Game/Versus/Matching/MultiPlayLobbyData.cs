namespace Lumo;

/// <summary>The pairing of two players, as the server last told it.</summary>
public sealed class MultiPlayLobbyData : BaseData<MultiPlayLobbyData>
{
    public enum MultiPlayProgress
    {
        Free = -1,
        Entry = 0,
        Matching = 1,
        Matched = 2,
        Prepare = 3,
        Start = 4,
        End = 5,
        Cancel = 90,
        Timeout = 91,
    }

    public int PoolID { get; private set; }
    public int GameID { get; private set; }

    /// <summary>The address of the battle's socket. It holds the player's token, and must not be logged.</summary>
    public string? ServerURL { get; private set; }

    /// <summary>The kind of entry that the server has noted.</summary>
    public int Type { get; private set; } = -1;
    public MultiPlayProgress Progress { get; set; } = MultiPlayProgress.Free;
    public int OpponentUserID { get; private set; }
    public string? OpponentMID { get; private set; }

    public override MultiPlayLobbyData SetData(DBResult r)
    {
        PoolID = r.GetValue("POOL_ID", 0);
        GameID = r.GetValue("GAME_ID", 0);
        ServerURL = r.GetValue<string?>("SERVER_URL", null);
        Type = r.GetValue("TYPE", 0);
        Progress = r.GetEnumValue("PROGRESS", MultiPlayProgress.Entry);
        OpponentUserID = r.GetValue("OPPONENT_USER_ID", 0);
        OpponentMID = r.GetValue<string?>("OPPONENT_MID", null);
        return this;
    }

    public void Clean()
    {
        SetData(new DBResult([]));
        (Type, Progress) = (-1, MultiPlayProgress.Free);
    }
}
