namespace Server.Features;

/// <summary>Brings two players together for a battle. Nothing of it is stored: after a restart a search is cancelled.</summary>
public sealed partial class MultiPlayController(Lobby lobby)
{
    /// <param name="highScore">Only repeats what the server knows.</param>
    public void Entry(Call call, EntryType type, long highScore, int opponentUserId) =>
        lobby.Enter(call, type, type == EntryType.Random ? 0 : call.Friends.Need(opponentUserId).UserId);

    public void Check(Call call)
    {
        var entry = lobby.Visit(call);
        var progress = entry is null ? Progress.Cancelled : lobby.Search(call, entry);
        var seat = entry?.Seat;
        call.Reply["LOBBY"] = new Reply
        {
            ["POOL_ID"] = Battle.PoolId,
            ["GAME_ID"] = seat?.Battle.Id ?? 0,
            ["SERVER_URL"] = seat is null ? "" : $"ws{call.Root["http".Length..]}battle/{seat.Token}",
            ["TYPE"] = (int?)entry?.Type ?? 0,
            ["PROGRESS"] = (int)progress,
            ["OPPONENT_USER_ID"] = seat?.Other.Who.UserId ?? 0,
            ["OPPONENT_MID"] = seat?.Other.Who.Mid ?? "",
        };
    }

    public void GetOpponentUserInfo(Call call)
    {
        if (lobby.Visit(call)?.Seat?.Other.Who is { } opponent)
            call.Reply["OPPONENT_USER"] = new Reply { ["MAIN_ID"] = opponent.Leader, ["SCORE"] = opponent.ShownScore };
    }

    public void Prepare(Call call) => lobby.Visit(call)?.IsPrepared = true;

    /// <summary>The board is loaded, and the socket about to open.</summary>
    public void Start(Call call) => lobby.Visit(call);

    /// <summary>Takes the sender out of everything, and is answered also if the sender was in nothing.</summary>
    public void Cancel(Call call)
    {
        lobby.Leave(call);
        _challenges.Leave(call);
        GetFriendInfo(call);
    }
}
