namespace Server.Features;

/// <summary>
/// Keeps a place free for a new bond by forgetting the least of those with real players: first with players who have
/// left the friend list, and of these the least intimate.
/// </summary>
sealed class OldBonds : ICatchUp
{
    public void CatchUp(Call call)
    {
        var player = call.Player;
        if (player.Friends.Count < PlayerRecord.MostBonds)
            return;
        var forgotten = player
            .Friends.Where(pair => !call.Master.FriendProfiles.ContainsKey(pair.Key) && pair.Value.IsIdle(call.Now))
            .OrderBy(pair => (player.ListedPlayers.Contains(pair.Key), pair.Value.Intimacy))
            .Take(player.Friends.Count - PlayerRecord.MostBonds + 1);
        foreach (var (friend, _) in forgotten.ToArray())
            player.Friends.Remove(friend);
    }
}
