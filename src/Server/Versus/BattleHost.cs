namespace Server.Features;

/// <summary>Starts the play of a battle. It costs nothing, and has items of its own.</summary>
sealed class BattleHost(Lobby lobby) : IPlayHost, IPlayShare
{
    public PlayMode Mode => PlayMode.Versus;

    public Lobby Lobby { get; } = lobby;

    public void Admit(Call call)
    {
        if (Lobby.Visit(call)?.Seat is null)
            throw PuzzleController.NoBattle();
    }

    public void AddToStart(Call call, OpenPlay play)
    {
        if (play.Mode != Mode)
            return;
        StartReplies.AddItems(call, call.Master.Versus.Items);
        // The leader's points multiply every attack. With the same for everybody a battle goes by skill, not by levels.
        foreach (var character in call.Reply.Values.OfType<Reply>().Where(map => map.ContainsKey("POINT")))
            character["POINT"] = call.Master.Versus.Point;
    }
}
