namespace Server.Features;

/// <summary>Somebody in a battle, as the other side's screens show them.</summary>
public sealed record Contestant(int UserId, string Mid, string Name, int Leader, long Best)
{
    /// <summary>The client reads scores of a battle's screens as 32 bits.</summary>
    public int ShownScore => int.CreateSaturating(Best);

    public static Contestant Of(PlayerRecord player) =>
        new(player.UserId, player.Mid, player.Name, player.Leader, player.Scores.Best);

    public static Contestant Of(IFriend friend) =>
        new(friend.UserId, friend.Mid, friend.Name, friend.Leader, friend.Best);

    /// <summary>A made-up player, about as good as the sender.</summary>
    public static Contestant Stranger(Call call)
    {
        var tables = call.Master.Versus;
        var leaders = call.Master.Characters.Values.Where(character => character.From <= call.Today).ToArray();
        var best = Math.Max(call.Player.Scores.Best, tables.MinStrangerScore) * (0.7 + 0.6 * call.Random.NextDouble());
        return new(UserId: 0, Mid: "", call.Pick(tables.Strangers), call.Pick(leaders).Id, (long)best);
    }

    public Reply AsReply(Call call) =>
        new()
        {
            ["MID"] = Mid,
            ["NAME"] = Name,
            ["ICON_URL"] = call.Portrait(Leader),
            ["MAIN_ID"] = Leader,
        };
}
